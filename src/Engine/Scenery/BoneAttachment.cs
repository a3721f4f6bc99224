namespace Tavrel.Engine.Scenery;

/// <summary>
/// Its object, with all below it, follows a bone of the nearest creature above: a hat, a weapon, a flame.
/// It moves when the picture is drawn, or when somebody needs to know and calls <see cref="Settle"/>.
/// </summary>
public sealed class BoneAttachment : Component
{
    private Creature? creature;

    public Bone Bone { get; set; } = Bone.HandR;

    /// <summary>Where the object is on the body at rest.</summary>
    public Vector3 Place { get; set; }
    public Quaternion Turned { get; set; } = Quaternion.Identity;

    /// <summary>Whether whoever has it is shown. What he holds is not seen without him.</summary>
    public bool IsCarriedInSight => creature.OrNone() is null or { Enabled: true };

    public void Settle()
    {
        if ((creature = creature.OrNone() ?? Object.GetInParent<Creature>()) == null) return;
        var bone = creature!.Skeleton[(int)Bone];
        Object.Position = Vector3.Transform(Place, bone);
        if (Matrix4x4.Decompose(bone, out _, out var turn, out _)) Object.Rotation = turn * Turned;
    }
}
