namespace Tavrel.Desktop.Scenery;

/// <summary>Where somebody lies on the ground, or is on his way down or up.</summary>
/// <param name="Along">From the middle to the head.</param>
/// <param name="Share">How far he lies, from 0 to 1.</param>
internal readonly record struct LyingBody(Vector3 Middle, Vector3 Along, float Share)
{
    /// <summary>Whoever has his head no higher than the first above his feet lies, and whoever has it above the second is up.</summary>
    private const float Lying = 0.55f, Up = 1.1f;

    /// <summary>So much of a body is below its joints.</summary>
    private const float Flesh = 0.1f;

    /// <returns>None for whoever is up, and for a limb without a body.</returns>
    public static LyingBody? Of(Creature creature)
    {
        if (creature.HasLost(Bone.Hips)) return null;
        Vector3 head = creature.Joint(Bone.Head), hips = creature.Joint(Bone.Hips), feet = (creature.Joint(Bone.FootL) + creature.Joint(Bone.FootR)) / 2;
        float lowest = MathF.Min(hips.Y, MathF.Min(head.Y, feet.Y));
        float share = (Up - MathF.Max(head.Y, hips.Y) + lowest) / (Up - Lying);
        if (share <= 0) return null;
        float back = MathF.Min(hips.Y, head.Y); // feet that stand on the ground are lower
        return new(((head + feet) / 2) with { Y = back - Flesh }, ((head - feet) / 2) with { Y = 0 }, MathF.Min(share, 1));
    }
}
