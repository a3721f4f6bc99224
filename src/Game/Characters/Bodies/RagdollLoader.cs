namespace Tavrel.Game.Characters;

/// <summary>Stands beside a <see cref="Creature"/> and knows its ragdoll.</summary>
public sealed class RagdollLoader : Component
{
    /// <summary>Where the blow that fells it takes hold.</summary>
    public Bone[] bodyWithForce = [Bone.Chest, Bone.Head];

    /// <summary>What is knocked from under it meanwhile, so that it doesn't come to rest on its feet.</summary>
    public Bone[] sweptAway = [];

    public Ragdoll Ragdoll => Object.GetOrAdd<Ragdoll>();
}
