/*
 * Builds the meshes of walls, windows, doorways, arches and door leaves for each level. The pieces
 * of wall cover the space around their opening with calls to Sheet, which fills one rectangle in
 * the material of the level, and then go through Framed for posts and beams. Leaf stands apart: it
 * has no frame and fits the doorway through the shared Opening and Lintel. Every helper adds to
 * the kit it is given and returns it, with its last paint still set.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Building;

/// <summary>
/// Walls of the five levels: bamboo, painted boards, brick; then sheet iron and steel plate in the enamel of a post office.
/// They run along X and are alike on both faces.
/// </summary>
internal static class Walls
{
    public const float Height = 2.25f, Jamb = 0.35f, ArchPost = 0.12f;

    /// <summary>
    /// Half stops short of the posts, which are centred at 1, yet ends inside them: at level 1 a
    /// post begins at 1 - 0.117 = 0.883, so no gap shows. Opening is half the width of the doorway,
    /// 0.65, and gives Leaf its width too.
    /// </summary>
    private const float Half = 0.92f, Lintel = 1.95f, Opening = 1 - Jamb, Sill = 0.9f;

    public static readonly Vector3 Cane = Vector3.Lerp(Khaki, Mustard, 0.35f);

    private static Vector3 Trim(int level) =>
        level switch { 1 => PlankDark, 2 => Teal * 0.85f, 3 => Stone * 1.15f, 4 => Red * 0.72f, _ => Brass };

    public static MeshKit Wall(int level) => Framed(Sheet(new MeshKit(level), level, -Half, Half, 0, Height), level);

    public static MeshKit Window(int level)
    {
        const float sill = Sill, head = 1.8f, side = 0.52f;
        // Four sheets leave the hole free: one below, one above and one at either side. As the
        // lower one ends at Sill and the others start at or above it, none is split in two by
        // Sheet.
        var kit = Sheet(Sheet(new MeshKit(level), level, -Half, Half, 0, sill), level, -Half, Half, head, Height);
        kit.Both(() => Sheet(kit, level, side, Half, sill, head).Paint(Linen).Block(side, sill, 0, 0.08f, head - sill, 0.22f));
        kit.Both(() => kit.Paint(level == 1 ? Red : Trim(level)).Block(side + 0.2f, sill + 0.04f, 0, 0.26f, head - sill - 0.06f, 0.24f));
        kit.Paint(Linen).Block(0, sill - 0.04f, 0, 1.2f, 0.08f, 0.34f).Block(0, head, 0, 1.14f, 0.07f, 0.22f)
            .Block(0, sill, 0, 0.05f, head - sill, 0.07f).Block(0, 1.33f, 0, 1, 0.05f, 0.07f);
        // The pane is 0.02 thick and the bars 0.07, so the bars stand out on both faces.
        return Framed(kit.Shine(LampLight * 0.72f, 0.3f).Block(0, sill, 0, 1, head - sill, 0.02f), level);
    }

    public static MeshKit Door(int level)
    {
        var kit = Sheet(new MeshKit(level), level, -Half, Half, Lintel, Height);
        kit.Both(() => Sheet(kit, level, Opening, Half, 0, Lintel).Paint(Linen).Block(Opening + 0.03f, 0, 0, 0.09f, Lintel, 0.24f));
        return Framed(kit.Block(0, Lintel, 0, 2 * Opening + 0.16f, 0.09f, 0.26f), level, hasFoot: false);
    }

    /// <summary>As wide as its piece allows: people pass it at a slant.</summary>
    public static MeshKit Arch(int level)
    {
        var kit = Sheet(new MeshKit(level), level, -Half, Half, Lintel, Height);
        // A brace runs from 1.5 up on each side to the lintel at 0.45 from the middle. There are
        // no sheets beside the opening, which leaves the way free from post to post.
        kit.Paint(Trim(level)).Both(() => kit.Tube(new(Half, 1.5f, 0), new(0.45f, Lintel, 0), 0.08f, 0.08f, 4));
        return Framed(kit, level, hasFoot: false);
    }

    /// <summary>With its hinge at the origin.</summary>
    public static MeshKit Leaf(int level)
    {
        const float width = 2 * Opening;
        var paint = level switch { 1 => Red, 2 => Teal, 3 => Navy * 1.2f, 4 => Plaster, _ => Teal * 0.8f };
        var kit = new MeshKit(level);
        // The boards run from x = 0 to 1.3 instead of around the middle, so a turn about the
        // origin swings the leaf on its edge. They end at 0.03 + 1.91 = 1.94, which clears the
        // lintel by 0.01.
        for (int i = 0; i < 5; i++) kit.Paint(paint * (0.96f + i % 2 * 0.08f), 0.04f).Block((i + 0.5f) * width / 5, 0.03f, 0, width / 5, Lintel - 0.04f, 0.05f);
        kit.Paint(level == 1 ? Cane : paint * 0.7f).Block(Opening, 0.35f, 0, width - 0.06f, 0.12f, 0.1f)
            .Block(Opening, 1.5f, 0, width - 0.06f, 0.12f, 0.1f);
        return kit.Paint(Brass).Block(Opening, 1.05f, 0, 0.36f, 0.09f, 0.08f).Blob(new(width - 0.14f, 0.95f, 0), new(0.1f, 0.1f, 0.22f), 0, 0);
    }

    /// <summary>Posts of a higher level are a little stouter, so that at a shared corner one hides the other.</summary>
    private static MeshKit Framed(MeshKit kit, int level, bool hasFoot = true)
    {
        float post = 0.22f + level * 0.014f;
        kit.Paint(Trim(level), 0).Both(() => kit.Block(1, -0.06f, 0, post, Height + 0.16f + level * 0.01f, post, 0.03f));
        kit.Block(0, Height - 0.08f, 0, 1.8f, 0.12f, 0.22f, 0.025f);
        // The foot rises to 0.16 across the whole width, so pieces that people walk through leave
        // it out.
        if (hasFoot) kit.Block(0, -0.06f, 0, 1.8f, 0.22f, 0.2f);
        return kit.Tone(new(0.74f), new(1.06f));
    }

    private static MeshKit Sheet(MeshKit kit, int level, float from, float to, float low, float high)
    {
        // Enamelled levels change colour at Sill, so a sheet that crosses it is built as two. Each
        // half has Sill as its upper or lower bound and fails this test, which ends the recursion
        // after one step.
        if (level > 3 && low < Sill && high > Sill)
        {
            Sheet(Sheet(kit, level, from, to, low, Sill), level, from, to, Sill, high);
            kit.Paint(Brass).Block((from + to) / 2, Sill - 0.03f, 0, to - from, 0.06f, 0.2f);
            // Studs 0.21 deep show on both faces, as the plates are at most 0.18. A full wall gets
            // five, from -0.8 to 0.8.
            for (float at = from + 0.12f; at < to; at += 0.4f) kit.Block(at, Sill - 0.2f, 0, 0.05f, 0.05f, 0.21f);
            return kit;
        }
        float width = to - from, height = high - low, middle = (from + to) / 2;
        var dado = level == 4 ? Red * 0.92f : Teal;
        var enamel = low < Sill ? dado : Linen;
        bool isUpright = level is 1 or 4;
        float boards = level switch { 1 or 4 => width / 0.17f, 5 => height / 0.75f, _ => height / 0.28f };
        // Rounding makes whole boards fill the space exactly: a full wall of level 1 has 1.84 /
        // 0.17 = 10.8, so 11 boards. The strip over a level 5 door gives 0.3 / 0.75 = 0.4, which
        // rounds to 0; the minimum of 1 prevents a division by zero below.
        int count = Math.Max(1, (int)MathF.Round(boards));
        float step = (isUpright ? width : height) / count;
        for (int i = 0; i < count; i++)
        {
            float x = from + (i + 0.5f) * step, y = low + i * step;
            if (level == 1) kit.Paint(Cane * kit.Dice(0.88f, 1.1f), 0.03f).Post(x, low, 0, step * 0.708f, height, 4); // they touch
            else if (level == 4) kit.Paint(enamel, 0.02f).Block(x, low, 0, step, height, i % 2 == 0 ? 0.15f : 0.1f);
            else if (level == 2) kit.Paint(Plaster * kit.Dice(0.94f, 1.05f), 0.01f).Block(middle, y, 0, width, step, 0.15f, 0.025f);
            else if (level == 5) kit.Paint(enamel, 0.01f).Block(middle, y, 0, width, step, 0.18f, 0.03f);
            else
                for (float left = from - i % 2 * 0.3f; left < to - 0.01f; left += 0.61f)
                {
                    // Bricks are 0.58 long with a joint of 0.03, and odd courses start 0.3 earlier
                    // for the bond. Clipping keeps them within the sheet: in a full wall the first
                    // odd brick would run from -1.22 to -0.64 and is cut to start at -0.92.
                    float start = MathF.Max(left, from), end = MathF.Min(left + 0.58f, to);
                    kit.Paint(Brick * kit.Dice(0.85f, 1.1f), 0);
                    foreach (int face in (int[])[1, -1])
                        using (kit.At(new((start + end) / 2, y + step / 2, 0), new(0, 90 - 90 * face, 0)))
                            kit.Mark(new(0, 0, 0.082f), end - start, step - 0.03f);
                }
        }
        // The mortar is one slab whose faces lie at 0.075, just behind the bricks at 0.082, so it
        // shows only in the joints.
        if (level == 3) kit.Paint(Plaster * 0.85f).Block(middle, low, 0, width, height, 0.15f);
        if (level == 1 && height > 0.8f) kit.Paint(Sacking * 0.75f).Block(middle, low + height * 0.5f, 0, width, 0.06f, 0.21f);
        return kit;
    }
}
