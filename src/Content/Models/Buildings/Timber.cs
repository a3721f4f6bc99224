/*
 * Makes the parts of a wooden house and hands their builders to HouseParts as one set. Outside is
 * -Z and inside is +Z. Panel fills whatever stretch of wall it is given, so Wall, Window, Door and
 * LowWall differ mainly in the stretches they ask for and the timber they lay over the edges.
 * Walls end 0.9 m from the middle, which leaves 0.1 m at either end of a two-metre piece.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>A wooden house: boards outside, plaster over a painted dado inside.</summary>
public static class Timber
{
    /// <summary>
    /// Told apart by position alone: Wall, Window, LowWall and Sill have the same signature. The
    /// short post ends at 0.38, a centimetre above the cap of LowWall.
    /// </summary>
    public static readonly HouseParts Parts =
        HouseParts.Of(Boards, Tiles, Wall, Window, Door, LowWall, Sill, () => Post(House.Height, PlankDark * 0.92f),
            () => Post(0.36f, House.CutFace(Weathered)));

    private static MeshKit Boards()
    {
        var kit = new MeshKit(20);
        for (int i = 0; i < 6; i++)
        {
            // Each row is two boards that meet at split, with 3 cm between them: one ends at split
            // - 0.015, the other starts at split + 0.015.
            float split = kit.Dice(-0.6f, 0.6f), z = -1 + (i + 0.5f) / 3;
            kit.Paint(Plank * 0.98f, 0.09f).Box(new((split - 1) / 2, 0.03f, z), new(split + 0.97f, 0.06f, 0.3f), 0.006f);
            kit.Box(new((split + 1) / 2, 0.03f, z), new(0.97f - split, 0.06f, 0.3f), 0.006f);
        }
        // Its top is at 0.05, a centimetre below the boards, so the gaps show as dark seams.
        return kit.Paint(Plank * 0.6f, 0).Box(new(0, 0.025f, 0), new(2, 0.05f, 2));
    }

    private static MeshKit Tiles()
    {
        var kit = new MeshKit(21).Paint(StoneDark, 0).Box(new(0, 0.02f, 0), new(2, 0.04f, 2));
        // Adding the row, i / 4, shifts the colours by one in each row; without it there would be
        // stripes instead of a chequerboard.
        for (int i = 0; i < 16; i++)
            kit.Paint((i + i / 4) % 2 == 0 ? Rgb(0xD5CDB8) : Rgb(0x86A39A), 0.04f)
                .Box(new(-0.75f + i % 4 * 0.5f, 0.03f, -0.75f + i / 4 * 0.5f), new(0.48f, 0.06f, 0.48f), 0.008f);
        return kit;
    }

    /// <summary>
    /// The extra 0.04 reaches 2 cm below the floor and 2 cm above the given height, so a post's top
    /// is not level with the beams, which end at House.Height.
    /// </summary>
    private static MeshKit Post(float height, Vector3 paint) => new MeshKit(22)
        .Paint(paint).Box(new(0, height / 2, 0), new(0.24f, height + 0.04f, 0.24f), 0.03f).Occlude(0.5f, 0.5f);

    private static MeshKit Wall()
    {
        var kit = new MeshKit(23);
        // The panel's lower and upper edges end inside the beams, which cover 0 to 0.18 and the
        // last 0.14 m.
        Panel(kit, -0.9f, 0.9f, 0.1f, House.Height - 0.1f);
        return Beams(kit).Occlude(0.6f, 0.6f);
    }

    /// <summary>Upright boards outside; inside plaster over a wooden dado. Boards lie close, and are told apart by their colours.</summary>
    private static void Panel(MeshKit kit, float from, float to, float low, float high)
    {
        // Boards are stretched to fit: 1.8 m gives 7 of 0.257 m, 0.35 m gives one. At least one,
        // or a narrow strip would divide by zero.
        int count = Math.Max(1, (int)MathF.Round((to - from) / 0.26f));
        float width = (to - from) / count, middle = (low + high) / 2, height = high - low;
        for (int i = 0; i < count; i++)
            kit.Paint(Weathered * 1.02f, 0.10f).Box(new(from + (i + 0.5f) * width, middle, -0.055f), new(width, height, 0.06f));
        kit.Paint(Plaster, 0.02f).Box(new((from + to) / 2, middle, 0.035f), new(to - from, height, 0.09f));
        // The dado has fixed heights, up to about 0.8, so only panels that span them get it: below
        // a window and beside a door, but not in LowWall.
        if (low > 0.5f || high < 0.8f) return;
        for (int i = 0; i < count; i++)
            kit.Paint(Teal * (0.89f + i % 2 * 0.06f), 0.04f).Box(new(from + (i + 0.5f) * width, 0.42f, 0.085f), new(width, 0.68f, 0.03f));
        kit.Paint(PlankDark).Box(new((from + to) / 2, 0.78f, 0.09f), new(to - from, 0.05f, 0.06f));
    }

    private static MeshKit Beams(MeshKit kit) => kit.Paint(PlankDark, 0.05f)
        .Box(new(0, 0.09f, 0), new(1.8f, 0.18f, 0.2f), 0.02f).Box(new(0, House.Height - 0.07f, 0), new(1.8f, 0.14f, 0.22f), 0.025f);

    private static MeshKit Window()
    {
        var kit = new MeshKit(24);
        // Four panels leave a hole 1.1 m wide, from 0.85 to 1.8. The glass is a little smaller,
        // and its edges end inside the frame.
        Panel(kit, -0.9f, 0.9f, 0.1f, 0.85f);
        Panel(kit, -0.9f, -0.55f, 0.85f, 1.8f);
        Panel(kit, 0.55f, 0.9f, 0.85f, 1.8f);
        Panel(kit, -0.9f, 0.9f, 1.8f, House.Height - 0.1f);
        kit.Paint(Linen, 0.03f).Box(new(0, 0.86f, 0), new(1.24f, 0.07f, 0.30f), 0.015f).Box(new(0, 1.80f, 0), new(1.2f, 0.07f, 0.22f), 0.015f);
        kit.Both(() => kit.Box(new(0.55f, 1.33f, 0), new(0.07f, 0.9f, 0.22f)));
        kit.Box(new(0, 1.33f, 0), new(0.045f, 0.9f, 0.05f)).Box(new(0, 1.33f, 0), new(1.05f, 0.045f, 0.05f));
        kit.Paint(Rgb(0xBFE0E4), 0.03f).Box(new(0, 1.33f, 0), new(1.05f, 0.9f, 0.015f));
        return Beams(kit).Occlude(0.6f, 0.6f);
    }

    private static MeshKit Door(bool withLeaf)
    {
        var kit = new MeshKit(25);
        Panel(kit, -0.9f, -0.5f, 0.1f, 2.0f);
        Panel(kit, 0.5f, 0.9f, 0.1f, 2.0f);
        Panel(kit, -0.9f, 0.9f, 2.0f, House.Height - 0.1f);
        kit.Both(() => kit.Paint(PlankDark).Box(new(0.5f, 1.0f, 0), new(0.08f, 2.0f, 0.22f)));
        if (withLeaf) kit.Add(Joinery.Leaf(Teal), new(-0.45f, 0, 0.02f), new(0, 62, 0));
        // Only the upper beam of Beams is repeated here, since the lower one would lie across the
        // doorway. Keep its measures equal to those in Beams.
        return kit.Paint(PlankDark, 0.05f).Box(new(0, House.Height - 0.07f, 0), new(1.8f, 0.14f, 0.22f), 0.025f).Occlude(0.6f, 0.6f);
    }

    private static MeshKit LowWall()
    {
        var kit = new MeshKit(26);
        Panel(kit, -0.9f, 0.9f, 0.1f, 0.30f);
        return kit.Paint(PlankDark, 0.05f).Box(new(0, 0.09f, 0), new(1.8f, 0.18f, 0.2f), 0.02f)
            .Paint(House.CutFace(Weathered), 0).Box(new(0, 0.33f, 0), new(1.8f, 0.08f, 0.18f), 0.015f).Occlude(0.5f, 0.4f);
    }

    /// <summary>
    /// The stubs run from 0.54 to 0.9 on either side, so they end where the walls do, and the sill
    /// reaches 1 cm into each.
    /// </summary>
    private static MeshKit Sill() => new MeshKit(27).Paint(PlankDark, 0.06f).Box(new(0, 0.05f, 0), new(1.1f, 0.10f, 0.26f), 0.02f)
        .Paint(Weathered).Box(new(-0.72f, 0.2f, 0), new(0.36f, 0.36f, 0.18f), 0.02f).Box(new(0.72f, 0.2f, 0), new(0.36f, 0.36f, 0.18f), 0.02f)
        .Paint(Rgb(0xA5583E), 0.05f).Box(new(0, 0.02f, 0.75f), new(1.0f, 0.035f, 0.6f));
}
