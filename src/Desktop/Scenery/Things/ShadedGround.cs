namespace Tavrel.Desktop.Scenery;

/// <summary>Where somebody keeps the light from the ground: under all of him if he lies, otherwise round him, and closely under each foot.</summary>
/// <param name="Along">From the middle to its end.</param>
/// <param name="HalfWide">Metres from the middle to each side.</param>
/// <param name="Share">How dark it is there, from 0 to 1.</param>
internal readonly record struct ShadedGround(Vector3 Middle, Vector3 Along, float HalfWide, float Share)
{
    /// <summary>Whoever has his head no higher than the first above his feet lies, and whoever has it above the second is up.</summary>
    private const float Lying = 0.55f, Up = 1.1f;

    /// <summary>Metres of a body that lie below its joints.</summary>
    private const float Flesh = 0.1f;

    /// <summary>How dark it is round one who stands, and how far before and behind him.</summary>
    private const float RoundFeet = 0.85f, Foot = 0.3f;

    /// <summary>Metres by which that ends softly beyond him, and to each side.</summary>
    private const float PastTheEnds = 0.3f, Aside = 0.5f;

    /// <summary>Under a foot: half its length and breadth, how far before the ankle its middle is, and how high it is lifted when no shadow is left.</summary>
    private const float Sole = 0.26f, Breadth = 0.17f, Toes = 0.07f, Lifted = 0.22f;

    /// <summary>Higher above his place than this, feet don't stand on it.</summary>
    private const float InTheAir = 0.5f;

    private static readonly Bone[] feet = [Bone.FootL, Bone.FootR, Bone.HandL, Bone.HandR];

    /// <summary>None for a limb without a body, and for whoever hangs upright in the air.</summary>
    public static void AddOf(Creature creature, List<ShadedGround> all)
    {
        if (creature.HasLost(Bone.Hips) || creature.Model is not { } model) return;
        Vector3 head = creature.Joint(Bone.Head), hips = creature.Joint(Bone.Hips), feet = (creature.Joint(Bone.FootL) + creature.Joint(Bone.FootR)) / 2;
        float lowest = MathF.Min(hips.Y, MathF.Min(head.Y, feet.Y));
        float lies = Math.Clamp((Up - MathF.Max(head.Y, hips.Y) + lowest) / (Up - Lying), 0, 1);
        bool stands = creature.HeldBy == null && MathF.Abs(feet.Y - creature.Position.Y) < InTheAir;
        if (lies == 0 && !stands) return;
        Vector3 forward = creature.Object.Forward, upright = ((feet + hips) / 2) with { Y = creature.Position.Y };
        float back = MathF.Min(hips.Y, head.Y); // feet that stand on the ground are lower
        Vector3 middle = ((head + feet) / 2) with { Y = back - Flesh }, along = Vector3.Lerp(forward * Foot, ((head - feet) / 2) with { Y = 0 }, lies);
        float half = along.Length();
        if (half > 0.1f)
            all.Add(new(Vector3.Lerp(upright, middle, lies), along * (1 + PastTheEnds / half), Aside, float.Lerp(stands ? RoundFeet : 0, 1, lies)));
        if (stands) AddFeet(creature, model, forward, all);
    }

    /// <summary>Hands too, for those who go on them.</summary>
    private static void AddFeet(Creature creature, CreatureModel model, Vector3 forward, List<ShadedGround> all)
    {
        foreach (var bone in feet)
        {
            var foot = creature.Joint(bone);
            float ankle = model.Skeleton.Joints[(int)(bone.IsLeg() ? bone : Bone.FootL)].Y * model.Size, lifted = foot.Y - creature.Position.Y - ankle;
            if (lifted < Lifted * model.Size)
                all.Add(new(foot with { Y = creature.Position.Y } + forward * (Toes * model.Size), forward * (Sole * model.Size), Breadth * model.Size, 1 - MathF.Max(0, lifted) / (Lifted * model.Size)));
        }
    }
}
