/*
 * Builds shelves of food, sacks, a smoking pole and a cave entrance. RockShelf and WoodShelf make
 * only the surroundings and then pass their kit to Boards, which adds the same kinds of goods to
 * both and finishes the mesh with Occlude. The remaining methods work alone. Dice are thrown on
 * the kit that is being filled, so the seed passed to a shelf also decides its goods.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>Winter stores, and the rock that keeps them cool.</summary>
public static class Stores
{
    /// <summary>Three boards in a niche of the rock, with jars, cheeses and tins.</summary>
    public static MeshKit RockShelf(int seed)
    {
        var kit = new MeshKit(seed + 170);
        kit.Paint(CaveRock * 1.05f, 0.08f);
        // Three lumps on either side, 0.72 apart but 0.95 high, so that they merge into one wall.
        foreach (float x in (ReadOnlySpan<float>)[-1.12f, 1.12f])
            for (int i = 0; i < 3; i++) kit.Blob(new(x + kit.Dice(-0.05f, 0.05f), 0.4f + i * 0.72f, -0.1f), new(0.62f, 0.95f, 0.85f), 0.2f, 1);
        kit.Blob(new(0, 2.35f, -0.15f), new(2.6f, 0.7f, 0.95f), 0.2f).Paint(CaveRock * 0.55f, 0.05f)
            .Box(new(0, 1.1f, -0.36f), new(2.1f, 2.2f, 0.12f));
        return Boards(kit);
    }

    /// <summary>The same goods in a frame of wood, for a room.</summary>
    public static MeshKit WoodShelf(int seed, Vector3 wood)
    {
        var kit = new MeshKit(seed + 180).Paint(wood, 0.04f).Cuboid(0, 0, -0.32f, 2.2f, 2.2f, 0.08f);
        // The sides leave 1.98 between them, just enough for the boards of 1.95 in Boards. Change
        // the two together.
        kit.Both(() => kit.Cuboid(1.06f, 0, -0.04f, 0.14f, 2.2f, 0.64f, 0.02f));
        return Boards(kit.Cuboid(0, 2.2f, 0, 2.5f, 0.14f, 0.8f, 0.03f));
    }

    /// <summary>Three boards with jars, cheeses and tins.</summary>
    private static MeshKit Boards(MeshKit kit)
    {
        Vector3[] jars = [Berry, Mustard, Leaf, Orange, Linen, Teal];
        for (int board = 0; board < 3; board++)
        {
            float y = 0.35f + board * 0.62f;
            kit.Paint(Plank, 0.07f).Box(new(0, y, -0.02f), new(1.95f, 0.06f, 0.56f), 0.012f);
            // The loop has no step of its own. Each branch moves x on by the room its goods take,
            // and a new branch must do so too or the loop won't end.
            for (float x = -0.8f; x < 0.82f;)
            {
                // One throw picks the goods: a jar below 0.6, a cheese below 0.8, otherwise a tin.
                float sort = kit.Dice(0, 1);
                // Goods stand on the board's upper face, half its thickness of 0.06 above y.
                using (kit.At(new(x, y + 0.03f, kit.Dice(0, 0.08f))))
                    if (sort < 0.6f)
                    {
                        // The cast cuts off the fraction, so 5.99 gives 0 to 5, the six entries of
                        // jars. The limit has to follow the length of that array. The lid starts
                        // at 0.19, where the jar ends.
                        kit.Paint(jars[(int)kit.Dice(0, 5.99f)], 0.1f).Lathe(7, (0, 0.085f), (0.19f, 0.085f))
                            .Paint(Linen, 0.03f).Lathe(7, (0.19f, 0.075f), (0.235f, 0.07f));
                        x += 0.2f;
                    }
                    else if (sort < 0.8f)
                    {
                        kit.Paint(Mustard * 0.95f, 0.05f).Lathe(9, (0, 0.17f), (0.14f, 0.17f));
                        x += 0.38f;
                    }
                    else
                    {
                        // The label is 0.004 wider in radius than the tin, so it shows on the
                        // outside.
                        kit.Paint(Steel, 0.05f).Lathe(7, (0, 0.075f), (0.16f, 0.075f)).Paint(Red, 0.08f).Lathe(7, (0.03f, 0.079f), (0.13f, 0.079f));
                        x += 0.18f;
                    }
            }
        }
        return kit.Occlude(0.6f, 0.5f);
    }

    /// <summary>Sacks of meal; rats have opened one.</summary>
    public static MeshKit Sacks()
    {
        var kit = new MeshKit(175);
        // Two sacks side by side, a third on top of them at 0.50, and the opened one in front,
        // turned almost across.
        ReadOnlySpan<(float X, float Y, float Z, float Turn)> sacks =
            [(-0.45f, 0.18f, 0, 10), (0.42f, 0.18f, 0.05f, -8), (0, 0.50f, 0.02f, 4), (0.1f, 0.18f, 0.62f, 80)];
        foreach (var (x, y, z, turn) in sacks)
            using (kit.At(new(x, y, z), new(0, turn, 0)))
                kit.Paint(Sacking * kit.Dice(0.95f, 1.12f), 0.06f).Blob(default, new(0.92f, 0.40f, 0.60f), 0.1f)
                    .Paint(Red, 0).Box(new(0.1f, 0.17f, 0.05f), new(0.2f, 0.05f, 0.2f));
        // The spilled meal is centred at ground level, so just its upper half shows.
        return kit.Paint(Linen, 0.04f).Blob(new(-0.35f, 0, 0.75f), new(0.7f, 0.14f, 0.5f), 0.25f).Occlude(0.65f, 0.4f);
    }

    /// <summary>Hams and onions on a pole.</summary>
    public static MeshKit SmokePole()
    {
        var kit = new MeshKit(176);
        // Two legs at each end meet at 1.8, and the pole at 1.78 lies in the crotch, reaching 0.15
        // past them.
        foreach (float x in (ReadOnlySpan<float>)[-1.2f, 1.2f])
            kit.Paint(PlankDark, 0.05f).Tube(new(x, 0, -0.3f), new(x, 1.8f, 0), 0.05f, 0.045f, 5)
                .Tube(new(x, 0, 0.3f), new(x, 1.8f, 0), 0.05f, 0.045f, 5);
        kit.Tube(new(-1.35f, 1.78f, 0), new(1.35f, 1.78f, 0), 0.045f, 0.045f, 5);
        for (int i = 0; i < 6; i++)
        {
            float x = -1.0f + i * 0.4f, drop = kit.Dice(0.18f, 0.3f);
            kit.Paint(Linen, 0).Tube(new(x, 1.75f, 0), new(x, 1.75f - drop, 0), 0.018f, 0.018f, 3);
            // Turns 1 and 4 make a string of five onions, each 0.09 below the last and a little
            // out of line. The others make a ham.
            if (i % 3 == 1)
                for (int k = 0; k < 5; k++)
                    kit.Paint(Mustard * 0.9f, 0.08f)
                        .Blob(new(x + kit.Dice(-0.05f, 0.05f), 1.7f - drop - k * 0.09f, kit.Dice(-0.05f, 0.05f)), new(0.13f), 0.1f, 0);
            else kit.Paint(Rust * 1.1f, 0.08f).Loft(6, new(1.28f - drop, 0.20f, 0.16f), new(1.45f - drop, 0.32f, 0.26f),
                new(1.62f - drop, 0.18f, 0.15f), new(1.76f - drop, 0.06f, 0.06f));
        }
        return kit.Occlude(0.5f, 0.4f);
    }

    /// <summary>A rock face with a dark way in, framed by three props. The way faces +Z.</summary>
    public static MeshKit CaveMouth()
    {
        var kit = new MeshKit(177);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            kit.Paint(Stone * 0.95f, 0.08f).Blob(new(side * 2.3f, 1.0f, -0.6f), new(2.6f, 3.4f, 2.8f), 0.22f)
                .Blob(new(side * 3.9f, 0.5f, -0.9f), new(2.4f, 2.2f, 2.4f), 0.24f)
                .Blob(new(side * 2.0f, 0.2f, 0.9f), new(1.1f, 1.0f, 1.1f), 0.25f, 0);
        }
        kit.Blob(new(0, 3.0f, -1.0f), new(4.6f, 1.9f, 2.8f), 0.2f).Blob(new(0.3f, 1.6f, -2.9f), new(5.4f, 4.0f, 2.4f), 0.2f);
        // Done while the kit holds nothing but rock, so the moss and the tone stay off the
        // entrance and the timber added below. Moss takes to faces that point nearly straight up.
        kit.Tone(new(0.86f, 0.88f, 0.96f), new(1.06f, 1.05f, 1.02f)).Stain(Moss, 0.75f, (_, normal) => normal.Y > 0.78f);
        // The way in is no real hole but a nearly black box with its front at -0.8, and a thin
        // dark floor that begins 0.002 above the ground.
        kit.Paint(Charcoal * 0.22f, 0).Box(new(0, 1.1f, -1.1f), new(2.2f, 2.3f, 0.6f)).Box(new(0, 0.012f, -0.2f), new(2.0f, 0.02f, 1.4f));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            kit.Paint(Plank * 0.85f, 0.1f).Tube(new(side * 1.15f, 0, 0.35f), new(side * 1.05f, 2.25f, 0.3f), 0.14f, 0.12f, 6);
        // The beam's underside is at 2.21 and the props end at 2.25, so they reach into it and no
        // gap shows.
        return kit.Paint(Plank * 0.8f, 0.08f).Box(new(0, 2.33f, 0.32f), new(2.9f, 0.24f, 0.26f), 0.03f).Occlude(0.6f, 0.7f);
    }
}
