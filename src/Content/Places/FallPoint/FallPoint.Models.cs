/*
 * Builds the plane's wreckage for the FallPoint class, which keeps these models to itself. Each
 * field holds a recipe that draws solids into a seeded MeshKit, with a footprint beside it where
 * the model goes through Stock. The tail and the nose both extend a body made by Fuselage, and the
 * three panels differ only in the colour given to Panel. The palette and the two measures at the
 * top are shared by the recipes.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>The pieces of the plane. Each lies along its Z, nose forwards.</summary>
internal sealed partial class FallPoint
{
    /// <summary>
    /// The seats' spacing, and the body's radius. Three seats make the 2.1 that seatRow states as
    /// its width, so the two go together.
    /// </summary>
    private const float SeatWidth = 0.7f, Radius = 1.6f;

    /// <summary>
    /// They have to come before panels, which passes hull and livery on as soon as it is
    /// initialised.
    /// </summary>
    private static readonly Vector3 hull = Rgb(0xDADFE0), livery = Rgb(0x2F6FA8), soot = Rgb(0x2A2A2E);

    private static readonly Model cushions = new(() =>
    {
        var kit = new MeshKit(2348);
        // The index shifts each cushion sideways by 0.05 and lightens it by 0.08, with the middle
        // one exactly in line.
        return kit.Repeat(3, 0.58f, (z, i) => kit.Paint(livery * (0.9f + i * 0.08f), 0.03f).Cuboid(i * 0.05f - 0.05f, 0, z, 0.62f, 0.11f, 0.54f, 0.04f));
    }, shade: 1);

    private static readonly Model tail = Stock.Tall(() =>
    {
        // The taper picks up the body's end at z 0.5 with the same radius; a gap would open if
        // only one of them were moved.
        var kit = Fuselage(321, from: 0.5f, to: 4).Paint(hull).Tube(new(0, 1.3f, 0.5f), new(0, 2, -4.2f), Radius, 0.35f, 12);
        // The fin is drawn flat in two coordinates, and this quarter turn sets it along the plane.
        using (kit.At(new(0, 2.2f, -1.6f), new(0, 90, 0)))
        {
            kit.Paint(livery, 0.02f).Slab(0.22f, new(-1.6f, 0), new(2.2f, 0), new(3, 3.7f), new(1.6f, 3.7f));
            // The outline again, backwards, so that this slab is wound against the first. Keep the
            // corners of both alike.
            kit.Paint(livery, 0.02f).Slab(0.22f, new(1.6f, 3.7f), new(3, 3.7f), new(2.2f, 0), new(-1.6f, 0));
            kit.Paint(Mustard, 0).Rod(new(1.45f, 1.9f, -0.14f), new(1.45f, 1.9f, 0.14f), 0.62f, 12);
        }
        return kit.Both(() => kit.Paint(hull).Box(new(1.5f, 2.1f, -3.2f), new(2.6f, 0.12f, 1.2f), 0.04f)).Occlude(0.5f, 0.6f);
    }, 3, 3, 8);

    private static readonly Model nose = Stock.Tall(() =>
    {
        // The radius falls from 1.6 to 1 here, and the sooty tip goes on from 1 to 0.25; each
        // starts where the last one stopped.
        var kit = Fuselage(322, from: -5, to: 2.4f).Paint(hull).Tube(new(0, 1.3f, 2.4f), new(0, 1, 4.2f), Radius, 1, 12);
        kit.Paint(soot).Tube(new(0, 1, 4.2f), new(0, 0.7f, 5.2f), 1, 0.25f, 12);
        return kit.Paint(Glass * 0.5f).Box(new(0, 2.3f, 3.1f), new(1.6f, 0.5f, 0.9f), 0.2f, 0.7f).Occlude(0.5f, 0.6f);
    }, 3, 3, 10);

    /// <summary>One side of the cabin, with its windows, along X.</summary>
    private static readonly Model cabinWall = Stock.Low(() =>
    {
        var kit = new MeshKit(323);
        return kit.Repeat(11, 1, (x, i) =>
        {
            // The first and last of the eleven pieces, 0 and 10, stay at 0.9 and get no window.
            // The nine between are diced from 1.8 upwards, which clears the window's top at 1.56.
            kit.Paint(hull).Cuboid(x, 0, 0, 1, i is 0 or 10 ? 0.9f : kit.Dice(1.8f, 2.5f), 0.2f).Paint(livery, 0).Cuboid(x, 0.5f, 0, 1, 0.25f, 0.24f);
            if (i is > 0 and < 10) kit.Paint(Glass * 0.5f, 0).Cuboid(x, 1.1f, 0, 0.36f, 0.46f, 0.24f, 0.08f);
        }).Occlude(0.5f, 0.5f);
    }, 11, 2, 0.4f);

    private static readonly Model seatRow = Stock.Low(() =>
    {
        var kit = new MeshKit(324).Paint(Steel).Legs(0.9f, 0.2f, 0.32f);
        return kit.Repeat(3, SeatWidth, (x, _) => kit.Paint(livery).Cuboid(x, 0.3f, 0, 0.62f, 0.16f, 0.56f, 0.05f)
            .Cuboid(x, 0.42f, -0.3f, 0.62f, 0.78f, 0.14f, 0.05f).Paint(Linen).Cuboid(x, 0.98f, -0.3f, 0.4f, 0.24f, 0.17f)).Occlude(0.5f, 0.4f);
    }, 2.1f, 1, 0.6f);

    /// <summary>As narrow as the aisle: three drawers at its end, and what is left of the bar on top.</summary>
    private static readonly Model drinksTrolley = Stock.Low(() =>
    {
        // The top surface is at 0.98 + 0.05 = 1.03, the height at which the bottles and cups below
        // are set down.
        var kit = new MeshKit(327).Paint(hull, 0.02f).Cuboid(0, 0.14f, 0, 0.42f, 0.84f, 0.86f, 0.02f).Paint(livery).Cuboid(0, 0.98f, 0, 0.46f, 0.05f, 0.9f);
        kit.Both(() =>
        {
            foreach (float z in (ReadOnlySpan<float>)[-0.34f, 0.34f])
                kit.Paint(Tyre).Tube(new(0.14f, 0.07f, z), new(0.19f, 0.07f, z), 0.07f, 0.07f, 7);
        });
        for (int drawer = 0; drawer < 3; drawer++)
            kit.Paint(Steel * 0.8f).Cuboid(0, 0.2f + drawer * 0.26f, 0.44f, 0.36f, 0.22f, 0.03f).Paint(livery).Cuboid(0, 0.32f + drawer * 0.26f, 0.46f, 0.16f, 0.03f, 0.03f);
        // A bottle's body is 0.2 tall, so its neck begins at 1.23.
        foreach (var (x, z, paint) in new[] { (-0.12f, -0.3f, Rgb(0x2E6B3C)), (0.02f, -0.32f, Rgb(0x8A4A22)), (0.13f, -0.22f, Red), (-0.1f, -0.12f, Mustard) })
            kit.Paint(paint).Column(x, 1.03f, z, 0.2f, 0.04f, 7).Column(x, 1.23f, z, 0.09f, 0.018f, 6);
        for (int cup = 0; cup < 3; cup++) kit.Paint(Linen).Column(-0.1f + cup * 0.1f, 1.03f, 0.22f, 0.1f, 0.035f, 7);
        return kit.Occlude(0.5f, 0.4f);
    }, 0.5f, 1, 0.9f);

    private static readonly Model wing = Stock.Low(() =>
    {
        var kit = new MeshKit(325);
        // Without this turn the wing would stand upright, since its rings are stacked by height.
        using (kit.At(new(0, 0.4f, -4), new(86, 0, 0)))
        {
            kit.Paint(hull, 0.03f).Loft(8, new(0, 3, 0.6f, 0.3f), new(7, 1.5f, 0.3f, 0.3f, X: 0.6f));
            // It repeats the ring at 7 from the line above, so that the blue tip joins on without
            // a step.
            kit.Paint(livery, 0.03f).Loft(8, new(7, 1.5f, 0.3f, 0.3f, X: 0.6f), new(8.2f, 0.9f, 0.15f, 0.3f, X: 0.9f));
        }
        return kit.Occlude(0.5f, 0.5f);
    }, 2.4f, 1, 8);

    private static readonly Model engine = Stock.Low(() => new MeshKit(326).Paint(hull * 0.8f)
        .Tube(new(0, 0.8f, -1.2f), new(0, 0.85f, 1), 0.6f, 0.9f, 10)
        .Paint(soot).Rod(new(0, 0.85f, 1), new(0, 0.85f, 1.03f), 0.76f, 10).Paint(Steel).Tube(new(0, 0.85f, 1), new(0, 0.85f, 1.4f), 0.25f, 0.02f),
        1.8f, 1.6f, 2.4f);

    private static readonly Model slide = Stock.Low(() =>
    {
        var kit = new MeshKit(327);
        // The tilt brings the front end down to about 0.13 and lifts the back to about 1.57, with
        // the middle at 0.85.
        using (kit.At(new(0, 0.85f, -0.6f), new(19, 0, 0)))
        {
            kit.Paint(Mustard).Box(default, new(1.2f, 0.12f, 4.4f));
            kit.Both(() => kit.Paint(Orange).Rod(new(0.7f, 0.1f, -2.2f), new(0.7f, 0.1f, 2.2f), 0.22f, 8));
        }
        return kit;
    }, 1.8f, 1, 3.4f);

    private static readonly Model[] panels = [Panel(hull), Panel(livery), Panel(hull * 0.6f)];

    private static Model Panel(Vector3 colour) =>
        new(() => new MeshKit(328).Rough(0.12f).Paint(colour).Box(new(0, 0.1f, 0), new(1.3f, 0.08f, 0.8f)), shade: 0.6f);

    /// <summary>A length of the body, dark at its torn ends, with windows and a stripe on either side.</summary>
    private static MeshKit Fuselage(int seed, float from, float to)
    {
        var kit = new MeshKit(seed).Paint(hull, 0.03f).Rod(new(0, 1.3f, from), new(0, 1.3f, to), Radius, 12);
        // It sticks out by 0.03 at both ends and is hidden by the hull in between, which makes the
        // breaks look burnt.
        kit.Paint(soot).Rod(new(0, 1.3f, from - 0.03f), new(0, 1.3f, to + 0.03f), Radius - 0.18f, 12);
        return kit.Both(() =>
        {
            kit.Paint(livery, 0).Box(new(Radius - 0.06f, 1.2f, (from + to) / 2), new(0.16f, 0.3f, to - from));
            // Windows start 0.6 in and stop 0.3 short of the end. The nose, from -5 to 2.4, gets
            // nine on each side, the last at 2.
            for (float z = from + 0.6f; z < to - 0.3f; z += 0.8f)
                kit.Paint(Glass * 0.5f, 0).Box(new(Radius - 0.2f, 1.85f, z), new(0.24f, 0.36f, 0.32f));
        });
    }
}
