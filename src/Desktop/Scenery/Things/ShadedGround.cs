namespace Tavrel.Desktop.Scenery;

/// <summary>Where somebody keeps the light from the ground: under all of him if he lies, otherwise round his feet.</summary>
/// <param name="Along">From the middle to the head, or to his toes.</param>
/// <param name="Share">How dark it is there, from 0 to 1.</param>
internal readonly record struct ShadedGround(Vector3 Middle, Vector3 Along, float Share)
{
    /// <summary>Whoever has his head no higher than the first above his feet lies, and whoever has it above the second is up.</summary>
    private const float Lying = 0.55f, Up = 1.1f;

    /// <summary>Metres of a body that lie below its joints.</summary>
    private const float Flesh = 0.1f;

    /// <summary>How dark it is round the feet of one who stands, and how far before and behind him.</summary>
    private const float RoundFeet = 0.85f, Foot = 0.3f;

    /// <summary>Higher above his place than this, feet don't stand on it.</summary>
    private const float InTheAir = 0.5f;

    /// <returns>None for a limb without a body, and for whoever hangs upright in the air.</returns>
    public static ShadedGround? Of(Creature creature)
    {
        if (creature.HasLost(Bone.Hips)) return null;
        Vector3 head = creature.Joint(Bone.Head), hips = creature.Joint(Bone.Hips), feet = (creature.Joint(Bone.FootL) + creature.Joint(Bone.FootR)) / 2;
        float lowest = MathF.Min(hips.Y, MathF.Min(head.Y, feet.Y));
        float lies = Math.Clamp((Up - MathF.Max(head.Y, hips.Y) + lowest) / (Up - Lying), 0, 1);
        bool stands = creature.HeldBy == null && MathF.Abs(feet.Y - creature.Position.Y) < InTheAir;
        if (lies == 0 && !stands) return null;
        var upright = new ShadedGround(((feet + hips) / 2) with { Y = creature.Position.Y }, creature.Object.Forward * Foot, stands ? RoundFeet : 0);
        float back = MathF.Min(hips.Y, head.Y); // feet that stand on the ground are lower
        var (middle, along) = (((head + feet) / 2) with { Y = back - Flesh }, ((head - feet) / 2) with { Y = 0 });
        return new(Vector3.Lerp(upright.Middle, middle, lies), Vector3.Lerp(upright.Along, along, lies), float.Lerp(upright.Share, 1, lies));
    }
}
