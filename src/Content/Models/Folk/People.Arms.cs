namespace Tavrel.Content.Models;

/// <summary>The right arm, with its hand. The left one is its mirror image.</summary>
public static partial class People
{
    private static void Arm(MeshKit kit, Outfit o)
    {
        using var side = kit.At(new(ArmShift(o.Figure), 0, 0));
        if (o.Dead) DeadArm(kit, o, o.Figure.UpperArms, o.Figure.Forearms);
        else LivingArm(kit, o, o.Figure.UpperArms, o.Figure.Forearms);
    }

    /// <summary>Shoulder, elbow and wrist are round, so that no gap opens however they bend.</summary>
    private static void LivingArm(MeshKit kit, Outfit o, float u, float l)
    {
        Vector3 upper = o.Sleeves > 0 ? o.Shirt : o.Skin, lower = o.Sleeves > 1 ? o.Shirt : o.Skin;
        float loose = o.Sleeves > 0 ? u : u * 0.92f, elbow = o.Sleeves > 0 ? l : l * 0.92f;
        kit.On(Bone.ArmR).Paint(upper, 0).Loft(8, [Round(1.01f, 0.07f, 0.275f), .. upperArm.Select(ring => Thick(ring, loose))]);
        kit.On(Bone.ElbowR).Paint(lower, 0).Loft(8, Round(1.11f, 0.05f, 0.275f), Round(1.07f, 0.112f * elbow, 0.275f),
            Round(1f, 0.124f * elbow, 0.278f), o.Sleeves > 1 ? Round(0.89f, 0.096f * l, 0.282f) : Round(0.8f, 0.074f * l, 0.286f));
        if (o.Sleeves > 1)
            kit.Paint(o.Shirt * 0.8f, 0).Loft(8, Round(0.85f, 0.08f * l, 0.283f), Round(0.855f, 0.106f * l, 0.283f), Round(0.9f, 0.112f * l, 0.281f),
                Round(0.905f, 0.09f * l, 0.281f));
        else if (o.Sleeves == 1)
            kit.On(Bone.ArmR).Paint(o.Shirt * 0.8f, 0).Loft(8, Round(1.035f, 0.1f * loose, 0.275f), Round(1.04f, 0.138f * loose, 0.275f),
                Round(1.09f, 0.143f * loose, 0.273f), Round(1.095f, 0.11f * loose, 0.273f));
        if (o.Sleeves > 1) kit.On(Bone.ElbowR).Paint(o.Skin, 0).Loft(6, Round(0.88f, 0.085f * l, 0.283f), Round(0.8f, 0.078f * l, 0.286f));
        kit.On(Bone.HandR).Paint(o.Skin, 0).Blob(new(0.286f, 0.803f, 0.004f), new(0.076f * l), 0, 0);
    }

    /// <summary>
    /// From the elbow to a shoulder that slopes on from the neck. It is broadest below the joint, and from there on it tapers: with its weight at the top it
    /// would be a ball on a tube.
    /// </summary>
    private static readonly Ring[] upperArm =
        [Round(1.07f, 0.116f, 0.274f), Round(1.18f, 0.132f, 0.266f), Round(1.29f, 0.15f, 0.25f), Round(1.378f, 0.13f, 0.229f), Round(1.408f, 0.08f, 0.215f)];

    private static Ring Round(float y, float width, float x) => new(y, width, width * 1.06f, 0, x);

    private static Ring Thick(Ring ring, float times) => ring with { Width = ring.Width * times, Depth = ring.Depth * times };

    /// <summary>What is worn round the right upper arm from one height to another, so far above the sleeve.</summary>
    public static void Band(MeshKit kit, Figure figure, float low, float high, float above)
    {
        using var side = kit.On(Bone.ArmR).At(new(ArmShift(figure), 0, 0));
        kit.Loft(8, [At(low), .. upperArm.Where(ring => ring.Y > low && ring.Y < high).Select(ring => At(ring.Y)), At(high)]);

        Ring At(float y)
        {
            var ring = Thick(Between(upperArm, y), figure.UpperArms);
            return ring with { Width = ring.Width + above * 2, Depth = ring.Depth + above * 2 };
        }
    }

    /// <summary>On top of the right shoulder, along its slope.</summary>
    public static MeshKit.Placing OnShoulder(MeshKit kit, Figure figure) => kit.On(Bone.Chest).At(new(0.185f * figure.Shoulders, 1.432f, 0), new(0, 0, -20));

    private static void DeadArm(MeshKit kit, Outfit o, float u, float l)
    {
        kit.On(Bone.ArmR).Paint(o.Sleeves > 0 ? o.Shirt : o.Skin)
            .Loft(6, new(1.41f, 0.08f * u, 0.10f * u, 0, 0.22f), new(1.35f, 0.165f * u, 0.18f * u, 0, 0.242f),
            new(1.23f, 0.16f * u, 0.17f * u, 0, 0.262f), new(1.04f, 0.115f * u, 0.12f * u, 0, 0.275f));
        kit.On(Bone.ElbowR).Paint(o.Sleeves > 1 ? o.Shirt : o.Skin)
            .Loft(6, new(1.10f, 0.115f * l, 0.12f * l, 0, 0.275f), new(1.00f, 0.14f * l, 0.145f * l, 0, 0.278f),
            new(0.90f, 0.125f * l, 0.13f * l, 0, 0.28f));
        if (o.Sleeves > 1)
            kit.Paint(o.Shirt * 0.8f, 0).Loft(6, new(0.885f, 0.15f * l, 0.155f * l, 0, 0.281f), new(0.94f, 0.155f * l, 0.16f * l, 0, 0.279f));
        else if (o.Sleeves == 1)
            kit.On(Bone.ArmR).Paint(o.Shirt * 0.8f, 0).Loft(6, new(1.03f, 0.14f * u, 0.145f * u, 0, 0.275f), new(1.085f, 0.15f * u, 0.155f * u, 0, 0.273f)).On(Bone.ElbowR);
        kit.Paint(o.Skin).Loft(6, new(0.93f, 0.105f * l, 0.115f * l, 0, 0.28f), new(0.79f, 0.085f * l, 0.095f * l, 0, 0.285f, 0.01f));
    }

    /// <summary>Larger than life, as they say much of what people do.</summary>
    private static void Hand(MeshKit kit, Outfit o, bool isOpen)
    {
        using var side = kit.At(new(ArmShift(o.Figure), 0, 0));
        using var hand = Grown(kit, Wrist, (o.Dead ? 1.2f : 1.12f) * MathF.Sqrt(o.Figure.Limbs));
        kit.On(Bone.HandR).Paint(o.Skin, Mottle(o));
        switch (o is { Dead: true, IsSeenClose: false }, isOpen)
        {
            case (true, true): Hands.DeadOpen(kit); break;
            case (true, false): Hands.DeadClosed(kit); break;
            case (false, true): Hands.Open(kit, o.Skin); break;
            default: Hands.Closed(kit, o.Skin); break;
        }
    }
}
