namespace Tavrel.Engine.Animation;

/// <summary>The bones of every creature, named after the joint that moves them. On four legs the arms are the fore legs.</summary>
public enum Bone : byte
{
    Hips, Chest, Neck, Head, Tail, Lids,
    ArmL, ElbowL, HandL, ArmR, ElbowR, HandR,
    LegL, KneeL, FootL, LegR, KneeR, FootR,
}

public static class Bones
{
    public const int Count = 18;

    private static readonly Bone[] parents =
    [
        Bone.Hips, Bone.Hips, Bone.Chest, Bone.Neck, Bone.Hips, Bone.Head,
        Bone.Chest, Bone.ArmL, Bone.ElbowL, Bone.Chest, Bone.ArmR, Bone.ElbowR,
        Bone.Hips, Bone.LegL, Bone.KneeL, Bone.Hips, Bone.LegR, Bone.KneeR,
    ];

    public static Bone Parent(this Bone bone) => parents[(int)bone];

    public static Bone Mirrored(this Bone bone)
    {
        if (bone.IsLeft()) return bone + 3;
        if (bone.IsRight()) return bone - 3;
        return bone;
    }

    public static bool IsLeft(this Bone bone) => bone is >= Bone.ArmL and <= Bone.HandL or >= Bone.LegL and <= Bone.FootL;
    public static bool IsRight(this Bone bone) => bone is >= Bone.ArmR and <= Bone.HandR or >= Bone.LegR and <= Bone.FootR;
    public static bool IsLeg(this Bone bone) => bone >= Bone.LegL;

    /// <summary>Whether it hangs on the other, or is the other.</summary>
    public static bool IsBelow(this Bone bone, Bone other)
    {
        while (bone != other && bone != Bone.Hips) bone = bone.Parent();
        return bone == other;
    }
}
