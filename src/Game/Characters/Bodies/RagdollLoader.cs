namespace Tavrel.Game.Characters;

/// <summary>Stands beside a <see cref="Creature"/> and knows its ragdoll.</summary>
public sealed class RagdollLoader : Component
{
    /// <summary>Where the blow that fells it takes hold.</summary>
    public Bone[] bodyWithForce = [Bone.Chest, Bone.Head];

    /// <summary>Whether it falls as an animal does, which folds its legs and rolls over.</summary>
    public bool isOnFours;

    public Ragdoll Ragdoll => Object.GetOrAdd<Ragdoll>();
}
