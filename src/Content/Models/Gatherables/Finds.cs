/*
 * Builds the small pickups from simple shapes. Each method starts a MeshKit of its own under a
 * fixed number, chains paint and shape calls on it and hands it back, so no state passes between
 * methods. Paint applies to the shapes chained after it, and a using over kit.At moves, turns or
 * scales what is built within its scope.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>Small things that lie about to be picked up.</summary>
public static class Finds
{
    public static MeshKit Sticks()
    {
        var kit = new MeshKit(250);
        // The four sticks rise by 0.035 and shift by 0.07 along z, from -0.1 to 0.11, so they lie
        // as a loose heap.
        for (int i = 0; i < 4; i++)
            using (kit.At(new(0, 0.05f + i * 0.035f, i * 0.07f - 0.1f), new(0, kit.Dice(-35, 35), 0)))
                kit.Paint(Heartwood * kit.Dice(0.8f, 1.05f), 0.08f).Tube(new(-0.45f, 0, 0), new(0.45f, 0.02f, 0), 0.045f, 0.028f, 5)
                    .Tube(new(0.1f, 0, 0), new(0.34f, 0.06f, 0.17f), 0.026f, 0.014f, 4);
        return kit;
    }

    /// <summary>A pit prop that fell off the cart, with the forester's ring still on it.</summary>
    public static MeshKit Log() => new MeshKit(251)
        .Paint(Timberwood.PineBark, 0.12f).Tube(new(-0.5f, 0.14f, 0), new(0.5f, 0.14f, 0), 0.15f, 0.14f, 7)
        .Paint(Heartwood * 1.1f).Tube(new(-0.51f, 0.14f, 0), new(0.51f, 0.14f, 0), 0.12f, 0.115f, 7)
        .Paint(Linen * 1.1f, 0.02f).Tube(new(0.1f, 0.14f, 0), new(0.3f, 0.14f, 0), 0.155f, 0.153f, 7);

    public static MeshKit Stones()
    {
        var kit = new MeshKit(252);
        // Three stones lie close to the ground and the fourth, at 0.24, rests in the middle on top
        // of them.
        ReadOnlySpan<Vector3> places = [new(-0.15f, 0.09f, -0.05f), new(0.17f, 0.08f, -0.08f), new(0.03f, 0.08f, 0.18f), new(0, 0.24f, 0)];
        foreach (var place in places) kit.Paint(Outcrops.Sandstone * kit.Dice(0.9f, 1.1f), 0.08f).Blob(place, new(0.34f, 0.25f, 0.3f), 0.2f, 0);
        return kit.Occlude(0.5f, 0.3f);
    }

    public static MeshKit Mushrooms()
    {
        var kit = new MeshKit(253);
        // As i also scales the distance, the first stands in the middle at size 1.15 and the last,
        // farthest out, has 0.67.
        for (int i = 0; i < 4; i++)
            using (kit.At(new(MathF.Cos(i * 2.1f) * i * 0.1f, 0, MathF.Sin(i * 2.1f) * i * 0.11f), new(i * 5, i * 90, 0), 1.15f - i * 0.16f))
                kit.Paint(Linen * 1.1f).Lathe(5, (0, 0.07f), (0.24f, 0.05f))
                    .Paint(Rgb(0xE39A48), 0.07f).Lathe(7, (0.22f, 0.2f), (0.3f, 0.16f), (0.35f, 0.06f));
        return kit;
    }

    public static MeshKit Scrap()
    {
        var kit = new MeshKit(254);
        for (int i = 0; i < 4; i++)
            using (kit.At(new(i * 0.13f - 0.2f, 0.07f + i % 2 * 0.03f, 0), new(8, 0, i % 2 * 50 - 25)))
                kit.Paint(i == 2 ? Rust * 1.2f : Steel, 0.06f).Box(default, new(0.16f, 0.02f, 0.6f));
        return kit.Paint(Rust * 1.2f, 0.1f).Tube(new(-0.35f, 0.1f, 0.3f), new(0.38f, 0.22f, -0.1f), 0.045f, 0.045f, 5)
            .Paint(Iron).Tube(new(0.25f, 0.02f, 0.3f), new(0.27f, 0.1f, 0.32f), 0.15f, 0.15f, 6);
    }

    public static MeshKit Bottle()
    {
        var kit = new MeshKit(255);
        // The bottle is modelled upright and then tipped by 62 degrees. Its label has radius 0.105
        // against 0.1 for the glass, or it would vanish inside.
        using (kit.At(new(-0.15f, 0.08f, 0), new(0, 0, -62)))
            kit.Paint(Glass * 1.15f, 0.08f).Lathe(6, (0, 0.1f), (0.3f, 0.1f), (0.38f, 0.04f), (0.52f, 0.04f))
                .Paint(Paper).Lathe(6, (0.08f, 0.105f), (0.22f, 0.105f));
        return kit;
    }
}
