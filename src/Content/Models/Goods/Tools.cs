/*
 * Builds the meshes of hand-held things and wraps their builders in shared Model fields. A builder
 * works in the space of the grip, so moving a shape also moves it in the hand. The axe and pickaxe
 * builders are open to the rest of the assembly, which can take the bare kit without going through
 * a Model.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>Things held in a hand: the grip is at the origin, the shaft runs up +Y, the edge faces +Z.</summary>
public static class Tools
{
    /// <summary>
    /// A Model is given a builder without parameters, so the ladle's two poses are bound by lambdas
    /// around one method.
    /// </summary>
    public static readonly Model Axe = new(MakeAxe, loose: true), Pickaxe = new(MakePickaxe, loose: true), Club = new(MakeClub, loose: true),
        Torch = new(MakeTorch, loose: true), Briefcase = new(MakeBriefcase, loose: true), Ladle = new(() => MakeLadle(0), loose: true),
        IdleLadle = new(() => MakeLadle(-0.36f), loose: true);

    internal static MeshKit MakeAxe()
    {
        var kit = new MeshKit(5);
        kit.Paint(Heartwood).Tube(new(0, -0.16f, 0), new(0, 0.60f, 0), 0.022f, 0.018f, 5);
        // The outlines are drawn with the edge towards +X; the turn of -90 degrees about Y brings
        // it to +Z. Head and blade share the corners at x = 0.05, so they meet without a gap.
        using (kit.At(new(0, 0.53f, 0), new(0, -90, 0)))
            kit.Paint(Red, 0.03f).Slab(0.05f, new(-0.08f, -0.05f), new(0.05f, -0.045f), new(0.05f, 0.045f), new(-0.08f, 0.05f))
               .Paint(Steel).Slab(0.028f, new(0.05f, -0.045f), new(0.17f, -0.10f), new(0.185f, 0), new(0.17f, 0.09f), new(0.05f, 0.045f));
        return kit;
    }

    internal static MeshKit MakePickaxe()
    {
        var kit = new MeshKit(10);
        kit.Paint(Heartwood).Tube(new(0, -0.16f, 0), new(0, 0.62f, 0), 0.022f, 0.02f, 5).Paint(Iron).Box(new(0, 0.58f, 0), new(0.06f, 0.08f, 0.10f));
        // Both arms drop by 0.07 towards their ends. The front one tapers to 0.004, a point, the
        // rear one only to 0.012.
        return kit.Paint(Steel).Tube(new(0, 0.59f, 0.04f), new(0, 0.52f, 0.32f), 0.03f, 0.004f, 4)
            .Tube(new(0, 0.59f, -0.04f), new(0, 0.52f, -0.32f), 0.03f, 0.012f, 4);
    }

    private static MeshKit MakeClub()
    {
        var kit = new MeshKit(6);
        kit.Paint(PlankDark).Lathe(6, (-0.14f, 0.022f), (0.2f, 0.024f), (0.62f, 0.05f), (0.68f, 0.03f));
        kit.Paint(Linen).Lathe(6, (-0.10f, 0.028f), (0.08f, 0.028f));
        for (int i = 0; i < 6; i++)
        {
            // Successive spikes turn by 2.2 radians, about 126 degrees, and climb 0.035, so that
            // six wind round the head from 0.42 to 0.595 and do not line up.
            var (s, c) = MathF.SinCos(i * 2.2f);
            kit.Paint(Steel).Tube(new(0, 0.42f + i * 0.035f, 0), new(c * 0.12f, 0.43f + i * 0.035f, s * 0.12f), 0.008f, 0, 3);
        }
        return kit;
    }

    private static MeshKit MakeTorch()
    {
        var kit = new MeshKit(7);
        kit.Paint(Charcoal).Lathe(6, (-0.07f, 0.028f), (0.12f, 0.028f), (0.17f, 0.045f), (0.20f, 0.045f));
        // The glowing disc ends 0.004 above the cup's rim; any lower than the rim, it would be
        // hidden.
        return kit.Shine(LampLight).Lathe(6, (0.199f, 0.038f), (0.204f, 0.038f));
    }

    /// <summary>Hangs from the hand, so its handle is the origin and the case lies along +Z of the grip.</summary>
    private static MeshKit MakeBriefcase()
    {
        var kit = new MeshKit(8);
        kit.Paint(Leather * 0.8f).Tube(new(0, -0.06f, 0), new(0, 0.06f, 0), 0.016f, 0.016f, 4);
        kit.Paint(Leather * 1.1f, 0.04f).Box(new(0, 0, 0.17f), new(0.10f, 0.42f, 0.28f), 0.015f);
        // The clasps are 0.01 wider than the case and so stand out by 0.005 on both faces.
        return kit.Paint(Brass, 0).Box(new(0, 0.12f, 0.04f), new(0.11f, 0.04f, 0.03f)).Box(new(0, -0.12f, 0.04f), new(0.11f, 0.04f, 0.03f));
    }

    /// <param name="raised">How far it sticks out of the fist, more than when it is swung.</param>
    private static MeshKit MakeLadle(float raised)
    {
        var kit = new MeshKit(9);
        // This placement lasts to the end of the method, and the bowl's own is nested in it. With
        // -0.36 the shaft runs from -0.48 to 0.16 instead of from -0.12 to 0.52.
        using var held = kit.At(new(0, raised, 0));
        kit.Paint(Steel).Tube(new(0, -0.12f, 0), new(0, 0.52f, 0), 0.016f, 0.014f, 4);
        using (kit.At(new(0, 0.55f, 0.06f), new(70, 0, 0)))
            kit.Lathe(9, (-0.085f, 0.03f), (-0.06f, 0.065f), (-0.01f, 0.09f), (0.01f, 0.092f))
                .Paint(Steel * 0.45f, 0).Lathe(9, (0, 0.078f), (0.012f, 0.078f));
        return kit;
    }
}
