/*
 * Builds the meshes of chests, safes and rows of stakes from painted blocks and tubes, with sizes
 * and paints picked by level. Each public method starts a MeshKit of its own, adds shapes and
 * returns it; Chest passes its kit on to Rack at level 4. A paint set on the kit holds for the
 * shapes that follow, so the order of the calls decides the colours.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Building;

/// <summary>Boxes, safes and stakes, by their level. Boxes are as large as pieces.tsv says, with a flat top for a sticker.</summary>
internal static class Storage
{
    public static MeshKit Chest(int level)
    {
        var (width, height, depth) =
            level switch { 1 => (0.9f, 0.6f, 0.6f), 2 => (1.1f, 0.7f, 0.65f), 3 => (1.3f, 0.8f, 0.7f), _ => (1.4f, 1.6f, 0.6f) };
        var kit = new MeshKit(level);
        if (level == 4) return Rack(kit, width, height, depth);
        Vector3 wood = level switch { 1 => Plank, 2 => Teal, _ => Navy * 1.15f }, band = level switch { 1 => PlankDark, 2 => Iron, _ => Brass };
        // Each of the three courses is 0.004 lower than its share of the height, which leaves a
        // seam: at level 1 they start at 0, 0.2 and 0.4 and are 0.196 high.
        for (int i = 0; i < 3; i++) kit.Paint(wood, 0.08f).Block(0, i * height / 3, 0, width, height / 3 - 0.004f, depth, 0.02f);
        kit.Paint(band).Both(() => kit.Block(width / 2 - 0.1f, 0, 0, 0.1f, height + 0.015f, depth + 0.04f));
        return kit.Paint(Brass).Block(0, height * 0.55f, depth / 2, 0.12f, 0.16f, 0.05f).Occlude(0.6f, 0.4f);
    }

    public static MeshKit Safe(int level)
    {
        float width = 0.55f + level * 0.15f, height = 0.55f + level * 0.28f;
        var paint = level switch { 1 => Olive, 2 => Slate, _ => Charcoal * 1.2f };
        var kit = new MeshKit(level).Paint(Iron).Legs(width / 2 - 0.08f, 0.24f, 0.1f, 0.1f).Paint(paint)
            .Block(0, 0.08f, 0, width, height - 0.08f, 0.66f, 0.04f);
        kit.Paint(paint * 1.25f).Block(0, 0.18f, 0.33f, width - 0.16f, height - 0.3f, 0.04f).Paint(Brass)
            .Block(0, height - 0.24f, 0.35f, 0.3f, 0.06f, 0.02f);
        return kit.Tube(new(0, height / 2, 0.34f), new(0, height / 2, 0.42f), 0.07f + level * 0.03f, 0.07f + level * 0.03f, 8).Occlude(0.6f, 0.4f);
    }

    public static MeshKit Stakes(int level)
    {
        var paint = level switch { 1 => Walls.Cane, 2 => Plank, 3 => Iron, 4 => Steel, _ => Titanium };
        var kit = new MeshKit(level).Paint(level < 3 ? Bark : Charcoal).Tube(new(-0.88f, 0.4f, 0), new(0.88f, 0.4f, 0), 0.08f, 0.08f);
        int count = 4 + level;
        for (int i = 0; i < count; i++)
            foreach (int side in (int[])[1, -1])
            {
                // Level 1 has five pairs 0.375 apart, from -0.78 to 0.72. The 0.04 parts the two
                // of a pair along X, as both cross z = 0 about 0.4 up, where the rail runs.
                float x = -0.78f + 1.5f * i / (count - 1) + side * 0.04f;
                kit.Paint(paint, 0.1f).Tube(new(x, 0, -side * 0.36f), new(x, 0.75f, side * 0.32f), 0.05f, 0.05f, 5)
                    .Paint(paint * 1.25f).Tube(new(x, 0.75f, side * 0.32f), new(x, 1.02f, side * 0.56f), 0.05f, 0.004f, 5);
            }
        return level == 1 ? kit : kit.Paint(Rust).Tube(new(-0.88f, 0.05f, 0.36f), new(0.88f, 0.05f, 0.36f), 0.05f, 0.05f);
    }

    private static MeshKit Rack(MeshKit kit, float width, float height, float depth)
    {
        kit.Paint(Orange).Legs(width / 2 - 0.03f, depth / 2 - 0.03f, height, 0.06f);
        for (int board = 0; board < 4; board++)
        {
            kit.Paint(Steel).Block(0, 0.06f + board * 0.5f, 0, width, 0.04f, depth);
            // Goods stand on the lower three boards. The tallest ends at 0.1 + 0.38 = 0.48, under
            // the next board at 0.56; the fourth board ends at 1.6, the full height, and stays
            // bare.
            for (int i = -1; i <= 1 && board < 3; i++)
                kit.Paint((i + board) % 2 == 0 ? Sacking : Slate, 0.1f)
                    .Block(i * 0.43f, 0.1f + board * 0.5f, 0.02f, 0.38f, kit.Dice(0.22f, 0.38f), 0.5f);
        }
        return kit.Occlude(0.6f, 0.4f);
    }
}
