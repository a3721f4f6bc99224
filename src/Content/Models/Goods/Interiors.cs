/*
 * Builds furniture meshes for rooms, each from a fresh MeshKit that the builder fills and returns.
 * Only Cabinets takes parameters; the other pieces have fixed sizes. Heights are chained by hand,
 * so what stands on a surface starts at the sum of the heights beneath it. Flat marks such as
 * screens, labels and paper sit a few millimetres in front of the face they belong to, and must
 * move with it.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>Furniture of offices, laboratories, barracks and bars. Its front is at +Z.</summary>
public static class Interiors
{
    /// <summary>Steel furniture with a grid of doors or drawers.</summary>
    public static MeshKit Cabinets(Vector3 paint, int columns, int rows, float height)
    {
        var kit = new MeshKit(880 + rows).Paint(paint * 0.7f).Cuboid(0, 0, 0, columns * 0.48f, height, 0.5f);
        // Pitch and panel height both derive from height / rows, so the gap between panels is 0.06
        // whatever the row count. There must be at least one row.
        kit.Repeat(columns, 0.47f, (x, _) => kit.Repeat(rows, height / rows - 0.02f, (y, _) =>
        {
            // Only pieces with several rows have drawers, so a single row of doors stays shut. A
            // pulled drawer's back moves from z = -0.03 to 0.22, still inside the carcass front at
            // 0.25, so it doesn't float free.
            float pulled = rows > 1 && kit.Dice(0, 1) < 0.15f ? 0.25f : 0;
            kit.Paint(paint, 0.05f).Box(new(x, height / 2 + y, 0.12f + pulled), new(0.42f, height / rows - 0.08f, 0.3f))
                .Paint(Paper).Mark(new(x, height / 2 + y + 0.06f, 0.275f + pulled), 0.16f, 0.07f);
        }));
        return kit.Occlude(0.5f, 0.3f);
    }

    /// <summary>
    /// The pedestal reaches 0.15 + 0.57 = 0.72, the underside of the top, and everything on the
    /// desk starts at 0.72 + 0.05 = 0.77.
    /// </summary>
    public static MeshKit OfficeDesk() => new MeshKit(881).Paint(Iron).Legs(0.7f, 0.32f, 0.72f).Cuboid(0.5f, 0.15f, 0, 0.42f, 0.57f, 0.66f)
        .Paint(Plank).Cuboid(0, 0.72f, 0, 1.55f, 0.05f, 0.78f).Paint(Plaster).Cuboid(-0.25f, 0.77f, -0.12f, 0.46f, 0.4f, 0.38f, 0.04f)
        .Cuboid(-0.25f, 0.77f, 0.24f, 0.44f, 0.03f, 0.16f).Paint(Paper).Cuboid(0.45f, 0.77f, 0, 0.26f, 0.14f, 0.34f)
        .Shine(Teal, 0.5f).Mark(new(-0.25f, 0.97f, 0.075f), 0.35f, 0.26f).Occlude(0.5f, 0.3f);

    public static MeshKit Console()
    {
        var kit = new MeshKit(882).Paint(Slate).Cuboid(0, 0, 0, 1.9f, 0.85f, 0.8f, 0.05f).Cuboid(0, 0.85f, -0.28f, 1.9f, 0.75f, 0.24f, 0.04f);
        kit.Repeat(3, 0.6f, (x, i) => kit.Shine(i == 1 ? Slime * 0.6f : Teal, 0.6f).Mark(new(x, 1.22f, -0.155f), 0.48f, 0.42f));
        // The remainder binds first, so keys alternate between z = 0.05 and 0.23 in two staggered
        // rows.
        return kit.Repeat(9, 0.19f, (x, i) => kit.Shine(i switch { 0 or 4 or 8 => Red, 3 or 6 => Flame, _ => Steel * 0.5f }, 0.4f)
            .Cuboid(x, 0.85f, i % 2 * 0.18f + 0.05f, 0.09f, 0.03f, 0.09f));
    }

    public static MeshKit LabBench()
    {
        var kit = new MeshKit(883).Paint(Linen).Cuboid(0, 0, 0, 1.8f, 0.84f, 0.7f).Paint(Charcoal).Cuboid(0, 0.84f, 0, 1.9f, 0.05f, 0.8f);
        return kit.Repeat(6, 0.28f, (x, i) =>
        {
            // The factor 0.7 dims whichever colour the switch picks. The neck ends between 0.22
            // and 0.36, so it stays above the shoulder at 0.16 and the profile keeps rising.
            using (kit.At(new(x, 0.89f, kit.Dice(-0.2f, 0.2f))))
                kit.Shine((i % 3) switch { 0 => Slime, 1 => Glass, _ => Violet } * 0.7f, 0.3f)
                    .Lathe(6, (0, 0.1f), (0.16f, 0.035f), (kit.Dice(0.22f, 0.36f), 0.03f));
        });
    }

    public static MeshKit SpecimenTank() => new MeshKit(884).Paint(Iron).Column(0, 0, 0, 0.4f, 0.6f, 8).Column(0, 1.9f, 0, 0.25f, 0.58f, 8)
        .Legs(0.37f, 0.37f, 2, 0.04f).Rod(new(0, 2.1f, 0), new(0, 2.3f, -0.6f), 0.08f).Shine(Rgb(0x4FA884), 0.45f).Column(0, 0.4f, 0, 1.5f, 0.48f, 8);

    public static MeshKit Bunk()
    {
        var kit = new MeshKit(885).Paint(Iron).Legs(0.45f, 0.98f, 1.7f);
        // The pillow starts at 0.94, the mattress's top. The blanket is wider and 0.04 higher than
        // the mattress, so it covers it instead of sinking into it.
        return kit.Repeat(2, 0.95f, (y, _) => kit.Paint(Linen).Cuboid(0, 0.8f + y, 0, 0.88f, 0.14f, 1.95f, 0.04f)
            .Cuboid(0, 0.94f + y, -0.72f, 0.55f, 0.1f, 0.34f, 0.04f)
            .Paint(Olive, 0.08f).Cuboid(0, 0.84f + y, 0.28f, 0.92f, 0.14f, 1.35f, 0.04f)).Occlude(0.5f, 0.4f);
    }

    public static MeshKit Bookcase()
    {
        var kit = new MeshKit(886).Paint(BarkDark).Cuboid(0, 0, -0.16f, 1.4f, 1.9f, 0.06f).Paint(PlankDark).Legs(0.68f, 0.15f, 1.9f, 0.05f);
        // Dice goes up to 4.99 and the cast drops the fraction, so the index stays within 0 to 4.
        // A sixth binding needs a higher limit too.
        Vector3[] bindings = [Red * 0.8f, Navy, Olive, Paper, Mustard];
        // The fifth board is the top of the case and gets a count of 0, hence no books. Boards
        // leave 0.45 - 0.04 = 0.41 between them, enough for the tallest book at 0.36.
        return kit.Repeat(5, 0.45f, (y, shelf) => kit.Paint(PlankDark).Cuboid(0, 0.96f + y, 0, 1.4f, 0.04f, 0.38f)
            .Repeat(shelf < 4 ? 7 : 0, 0.17f, (x, _) =>
            kit.Paint(bindings[(int)kit.Dice(0, 4.99f)]).Cuboid(x, 1 + y, 0.02f, 0.15f, kit.Dice(0.2f, 0.36f), 0.24f))).Occlude(0.5f, 0.3f);
    }

    public static MeshKit Stool() => new MeshKit(887).Paint(PlankDark).Legs(0.14f, 0.14f, 0.35f, 0.03f).Paint(Red * 0.8f)
        .Column(0, 0.35f, 0, 0.07f, 0.22f, 8);

    public static MeshKit Armchair()
    {
        var kit = new MeshKit(888).Paint(Rgb(0x7A3C3A)).Cuboid(0, 0.08f, 0, 0.8f, 0.36f, 0.8f, 0.06f).Cuboid(0, 0.08f, -0.36f, 0.8f, 1, 0.22f, 0.08f);
        // The arms set no paint and take the colour left by the seat and back.
        return kit.Both(() => kit.Cuboid(0.42f, 0.08f, 0, 0.18f, 0.58f, 0.82f, 0.06f)).Paint(Linen).Mark(new(0, 0.86f, -0.245f), 0.36f, 0.22f)
            .Occlude(0.6f, 0.3f);
    }

    /// <summary>
    /// The tub is a solid shape that ends at 0.6. The water's top at 0.605 lies just above it, and
    /// being narrower leaves a pale rim around it.
    /// </summary>
    public static MeshKit Bathtub() => new MeshKit(889).Paint(Brass).Legs(0.25f, 0.55f, 0.2f, 0.05f).Column(0, 0.6f, -0.78f, 0.25f, 0.03f)
        .Paint(Linen * 1.05f, 0.02f).Loft(10, new(0.12f, 0.6f, 1.3f, 0.5f), new(0.6f, 0.82f, 1.7f, 0.5f))
        .Paint(Water * 0.8f, 0).Loft(10, new(0.5f, 0.66f, 1.5f, 0.5f), new(0.605f, 0.68f, 1.52f, 0.5f));

    public static MeshKit Piano()
    {
        var kit = new MeshKit(890).Paint(BarkDark).Cuboid(0, 0, -0.12f, 1.5f, 1.25f, 0.36f, 0.03f).Cuboid(0, 0.6f, 0.18f, 1.5f, 0.1f, 0.3f)
            .Legs(0.68f, 0.26f, 0.6f, 0.05f);
        return kit.Paint(Ivory).Cuboid(0, 0.7f, 0.2f, 1.36f, 0.03f, 0.22f).Paint(Paper).Mark(new(0, 1, 0.065f), 0.42f, 0.28f)
            .Repeat(11, 0.12f, (x, _) => kit.Paint(Charcoal).Cuboid(x, 0.73f, 0.16f, 0.045f, 0.02f, 0.12f));
    }

    public static MeshKit Candles()
    {
        var kit = new MeshKit(891);
        return kit.Around(5, i =>
        {
            // Each candle stands 0.05 further out than the last, from 0.08 to 0.28, which makes a
            // loose spiral of the five. The flame starts at the drawn height, so it follows the
            // candle.
            float tall = kit.Dice(0.12f, 0.4f), z = 0.08f + i * 0.05f;
            kit.Paint(Ivory).Column(0, 0, z, tall, 0.04f, 5).Shine(Flame).Tube(new(0, tall, z), new(0, tall + 0.11f, z), 0.028f, 0, 4);
        });
    }

    public static MeshKit VendingMachine()
    {
        var kit = new MeshKit(892).Paint(Red).Cuboid(0, 0, 0, 1, 1.9f, 0.75f, 0.05f).Shine(Glass * 0.6f, 0.4f)
            .Mark(new(-0.12f, 1.2f, 0.38f), 0.62f, 1.1f);
        // Goods at z = 0.39 lie before the lit pane at 0.38, which lies before the body's front at
        // 0.375. These small steps keep the layers in order.
        return kit.Repeat(3, 0.33f, (y, row) =>
            kit.Repeat(3, 0.18f, (x, _) => kit.Paint(row == 1 ? Mustard : Linen).Mark(new(x - 0.12f, 1.2f + y, 0.39f), 0.1f, 0.2f)))
            .Paint(Charcoal).Mark(new(-0.12f, 0.35f, 0.38f), 0.6f, 0.2f);
    }
}
