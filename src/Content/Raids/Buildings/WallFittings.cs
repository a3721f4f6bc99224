/*
 * Draws what hangs on walls and keeps it in All by name, with the smugglers' version and the light
 * where there is one. RaidParts joins every entry with every wall row and puts the chosen model
 * under the wall's own, so a new entry here becomes a new set of parts. The builders work in the
 * wall's coordinates, from the floor up and from Face outward in z. Shelves is shared: it sets up
 * the boards and lets a function such as Tins or Files fill them.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Raids;

/// <summary>What hangs on a wall and comes down with it. It is on the wall's +Z side, and too shallow to be in the way.</summary>
internal static class WallFittings
{
    /// <param name="Smugglers">What the smugglers have in its place.</param>
    /// <param name="Light">None for what doesn't shine.</param>
    public sealed record Fitting(Model Model, Model? Smugglers = null, Vector3 Light = default);

    /// <summary>
    /// Face lies 0.02 before a tiled wall, whose surface is at 0.08. Out is the middle of a shelf:
    /// 0.1 + 0.28 / 2 = 0.24, so boards reach from 0.1 to 0.38.
    /// </summary>
    private const float Face = 0.1f, Deep = 0.28f, Out = Face + Deep / 2;

    public static readonly Dictionary<string, Fitting> All = new()
    {
        ["Tins"] = new(Hung(() => Shelves(Tins)), Hung(() => Shelves(Parcels))),
        ["Bottles"] = new(Hung(() => Shelves(Bottles))),
        ["Files"] = new(Hung(() => Shelves(Files)), Hung(() => Shelves(Bottles))),
        ["Coats"] = new(Hung(() => Coats(Slate, Mustard, 0.95f)), Hung(() => Coats(Orange, Linen, 0.6f))),
        ["Tools"] = new(Hung(Tools), Hung(Oars)),
        ["Chart"] = new(Hung(Chart)),
        ["Hams"] = new(Hung(Hams)),
        ["Badge"] = new(Hung(Chevrons), Hung(Anchor)),
        ["Bulb"] = new(Hung(Bulb), Light: new(2.6f, 1.8f, 0.8f)),
        ["Strip"] = new(Hung(Strip), Light: new(1f, 1.3f, 1.6f)),
        ["Pipes"] = new(Hung(Pipes)),
        ["Tally"] = new(Hung(Tally)),
    };

    private static Model Hung(Func<MeshKit> build) => new(build, tall: true, loose: true);

    /// <param name="put">Puts one thing at the origin of a board, and says how wide it is.</param>
    private static MeshKit Shelves(Func<MeshKit, int, float> put)
    {
        var kit = new MeshKit(3);
        kit.Paint(PlankDark).Both(() => kit.Block(0.8f, 0, Out, 0.06f, 1.9f, Deep));
        for (int board = 0; board < 3; board++)
        {
            // Boards at 0.3, 0.88 and 1.46. They are 0.05 thick, which is why things are put 0.05
            // higher.
            float y = 0.3f + board * 0.58f;
            kit.Paint(Plank).Block(0, y, Out, 1.6f, 0.05f, Deep);
            // The loop has no step of its own: put says how much room its thing took, and must
            // return more than zero or the loop won't end. Tins take 0.25, so they stand at -0.62,
            // -0.37 and so on to 0.63, six to a board.
            for (float x = -0.62f; x < 0.66f;)
                using (kit.At(new(x, y + 0.05f, Out)))
                    x += put(kit, board);
        }
        return kit;
    }

    /// <summary>
    /// The label's colour tells the boards apart, counted from the bottom. It sits 0.005 before the
    /// tin's radius of 0.1, or it would be lost in the steel.
    /// </summary>
    private static float Tins(MeshKit kit, int board)
    {
        kit.Paint(Steel).Lathe(5, (0, 0.1f), (0.28f, 0.1f))
            .Paint(board switch { 0 => Olive, 1 => Red, _ => Mustard }).Mark(new(0, 0.14f, 0.105f), 0.17f, 0.17f);
        return 0.25f;
    }

    private static float Parcels(MeshKit kit, int board)
    {
        // Kept because the label is placed at half the parcel's height.
        float height = kit.Dice(0.2f, 0.42f);
        kit.Paint(kit.Dice(0, 1) < 0.3f ? Teal : Sacking * kit.Dice(0.9f, 1.3f)).Block(0, 0, 0, 0.33f, height, 0.24f)
            .Paint(board == 1 ? Red : Paper).Mark(new(0, height / 2, 0.125f), 0.15f, 0.1f);
        return 0.41f;
    }

    private static float Bottles(MeshKit kit, int board)
    {
        var rare = board == 1 ? Berry : Brass;
        kit.Paint(kit.Dice(0, 1) < 0.6f ? PineLight : rare).Lathe(4, (0, 0.09f), (0.24f, 0.09f), (0.42f, 0.025f));
        // A bottle is 0.18 wide, so even the smallest step of 0.2 keeps two from touching, while
        // the uneven gaps make the row look used.
        return kit.Dice(0.2f, 0.3f);
    }

    /// <summary>
    /// A file is 0.16 wide and takes 0.18, which leaves a narrow gap. The middle board has another
    /// usual colour, and now and then the dice put in a Mustard one.
    /// </summary>
    private static float Files(MeshKit kit, int board)
    {
        var usual = board == 1 ? Navy * 1.3f : Slate;
        kit.Paint(kit.Dice(0, 1) < 0.2f ? Mustard : usual).Block(0, 0, 0, 0.16f, 0.4f, 0.24f)
            .Paint(Paper).Mark(new(0, 0.27f, 0.125f), 0.1f, 0.12f);
        return 0.18f;
    }

    private static MeshKit Coats(Vector3 cloth, Vector3 band, float length)
    {
        var kit = new MeshKit(4).Paint(PlankDark).Block(0, 1.72f, Face + 0.02f, 1.6f, 0.12f, 0.05f);
        // The coat's middle is worked out from its length so that its top stays at 1.75. A length
        // of 0.95 ends at 0.8 and one of 0.6 at 1.15, and the band at 1.35 falls on both. The
        // boots stand below.
        foreach (float x in (ReadOnlySpan<float>)[-0.52f, 0, 0.52f])
            kit.Paint(cloth, 0.1f).Box(new(x, 1.75f - length / 2, Face + 0.1f), new(0.44f, length, 0.16f), 0.04f, taper: 0.7f)
                .Paint(band).Block(x, 1.35f, Face + 0.1f, 0.42f, 0.09f, 0.17f)
                .Paint(Tyre).Block(x - 0.08f, 0.06f, Out, 0.11f, 0.3f, 0.24f).Block(x + 0.08f, 0.06f, Out, 0.11f, 0.3f, 0.24f);
        return kit;
    }

    private static MeshKit Tools()
    {
        var kit = new MeshKit(5).Paint(Khaki).Block(0, 0.7f, Face, 1.5f, 1.2f, 0.05f);
        for (int i = 0; i < 4; i++)
        {
            // Handles get shorter, 0.95, 0.81, 0.67 and 0.53, but all end at 1.78 because their
            // foot is set at 1.78 - length. Only the first has its iron at the lower end.
            float x = i * 0.34f - 0.51f, length = 0.95f - i * 0.14f;
            kit.Paint(i % 2 == 0 ? Red : PlankDark).Block(x, 1.78f - length, Face + 0.05f, 0.06f, length, 0.05f)
                .Paint(Iron).Block(x, i == 0 ? 0.75f : 1.66f, Face + 0.06f, 0.25f, i == 0 ? 0.3f : 0.12f, 0.07f);
        }
        return kit;
    }

    private static MeshKit Oars()
    {
        var kit = new MeshKit(6);
        // One oar is drawn, in two pieces, and Both mirrors it, so the pair crosses behind the
        // ring.
        kit.Both(() => kit.Paint(Plank).Tube(new(-0.7f, 0.5f, 0.14f), new(0.45f, 1.7f, 0.14f), 0.03f, 0.03f, 4)
            .Paint(Teal).Tube(new(0.4f, 1.65f, 0.14f), new(0.75f, 2, 0.14f), 0.06f, 0.1f, 4));
        // Eight straight pieces, each from one point to the next. The last one ends at OnRing(8),
        // a full turn, which closes the ring. OnRing(2) is a quarter turn: x = 0, y = 1.25 + 0.3 =
        // 1.55.
        for (int i = 0; i < 8; i++) kit.Paint(i % 2 == 0 ? Orange : Linen).Tube(OnRing(i), OnRing(i + 1), 0.08f, 0.08f, 5);
        return kit;

        static Vector3 OnRing(int eighth) => new(0.3f * MathF.Cos(eighth * MathF.PI / 4), 1.25f + 0.3f * MathF.Sin(eighth * MathF.PI / 4), 0.22f);
    }

    /// <summary>
    /// The board's front is at 0.125. Sea, land and the red spot follow at 0.13, 0.135 and 0.14,
    /// since marks in one plane would flicker where they overlap.
    /// </summary>
    private static MeshKit Chart() => new MeshKit(7).Paint(PlankDark).Block(0, 0.95f, Face, 1.5f, 0.95f, 0.05f)
        .Paint(Glass).Mark(new(0.2f, 1.42f, 0.13f), 0.98f, 0.8f)
        .Paint(Leaf).Mark(new(0.44f, 1.4f, 0.135f), 0.26f, 0.42f).Mark(new(0.03f, 1.45f, 0.135f), 0.42f, 0.54f)
        .Paint(Red).Mark(new(0.46f, 1.32f, 0.14f), 0.08f, 0.08f)
        .Paint(Paper).Mark(new(-0.52f, 1.62f, 0.13f), 0.26f, 0.34f).Mark(new(-0.5f, 1.2f, 0.13f), 0.26f, 0.34f);

    private static MeshKit Hams()
    {
        var kit = new MeshKit(8).Paint(Iron).Block(0, 1.9f, 0.2f, 1.6f, 0.05f, 0.05f);
        // Only the lower end is left to the dice, so the hams differ in length but all hang from
        // 1.7, where the cord goes on up to the rail.
        for (int i = 0; i < 4; i++)
            using (kit.At(new(i * 0.4f - 0.6f, 0, 0.24f)))
                kit.Paint(i == 2 ? Mustard : Rust).Lathe(5, (kit.Dice(1.05f, 1.2f), 0.07f), (1.35f, 0.16f), (1.7f, 0.05f))
                    .Paint(Linen).Lathe(4, (1.7f, 0.03f), (1.9f, 0.02f));
        return kit;
    }

    /// <summary>
    /// The ground for both badges. The coloured field is 0.98 on a board of 1.1, which leaves a
    /// linen border of 0.06. Its colour comes from RaidParts.ColourOf, so badge and roof match;
    /// emblems have to lie beyond z = 0.125.
    /// </summary>
    private static MeshKit Board(RaidFactions faction) =>
        new MeshKit().Paint(Linen).Block(0, 0.85f, Face, 1.1f, 1.1f, 0.04f)
            .Paint(RaidParts.ColourOf(faction), 0).Mark(new(0, 1.4f, 0.125f), 0.98f, 0.98f);

    private static MeshKit Chevrons()
    {
        var kit = Board(RaidFactions.AGR).Paint(Mustard, 0).Mark(new(0, 1.72f, 0.13f), 0.98f, 0.13f);
        // Each tube is one arm that starts at the middle, and Both adds the other arm to make the
        // V.
        return kit.Both(() => kit.Tube(new(0, 1.3f, 0.12f), new(0.34f, 1.52f, 0.12f), 0.06f, 0.06f, 4)
            .Tube(new(0, 1.05f, 0.12f), new(0.28f, 1.23f, 0.12f), 0.06f, 0.06f, 4));
    }

    private static MeshKit Anchor()
    {
        var kit = Board(RaidFactions.Smuggler).Paint(Linen, 0).Mark(new(0, 1.42f, 0.13f), 0.09f, 0.74f).Mark(new(0, 1.6f, 0.13f), 0.4f, 0.08f);
        return kit.Both(() => kit.Tube(new(0, 1.04f, 0.12f), new(0.33f, 1.28f, 0.12f), 0.05f, 0.05f, 4));
    }

    /// <summary>
    /// The arm reaches from z = 0.09 to 0.39, and the bulb hangs near its outer end. The light
    /// itself is a separate object, which RaidParts.Hang places further into the room.
    /// </summary>
    private static MeshKit Bulb() => new MeshKit().Paint(Iron).Block(0, 0.2f, Face, 0.04f, 1.8f, 0.03f).Block(0, 1.96f, 0.24f, 0.05f, 0.05f, 0.3f)
        .Paint(Linen).Block(0, 1.1f, Face, 0.14f, 0.2f, 0.08f).Shine(LampLight).Blob(new(0, 1.85f, 0.36f), new(0.2f, 0.24f, 0.2f), 0, 0);

    private static MeshKit Strip() =>
        new MeshKit().Paint(Iron).Block(0, 1.84f, Face, 1.6f, 0.2f, 0.06f).Shine(Neon).Block(0, 1.89f, Face + 0.08f, 1.5f, 0.1f, 0.12f);

    private static MeshKit Pipes()
    {
        var kit = new MeshKit(9);
        for (int i = 0; i < 4; i++)
            kit.Paint(Titanium).Tube(new(-0.9f, 0.9f + i * 0.26f, 0.17f), new(0.9f, 0.9f + i * 0.26f, 0.17f), 0.06f, 0.06f, 5);
        // Icicles hang from the lowest pipe, at 0.9, and taper to a point. The dice give at least
        // 0.14 a step, so the loop ends, and at most 0.3, so no long stretch stays bare.
        for (float x = -0.75f; x < 0.8f; x += kit.Dice(0.14f, 0.3f))
            kit.Paint(Neon).Tube(new(x, 0.88f, 0.18f), new(x, kit.Dice(0.35f, 0.7f), 0.18f), 0.05f, 0.005f, 3);
        return kit.Paint(Red).Tube(new(0.4f, 1.3f, 0.2f), new(0.4f, 1.3f, 0.28f), 0.15f, 0.15f);
    }

    private static MeshKit Tally()
    {
        var kit = new MeshKit(10).Paint(Charcoal, 0);
        // Twelve strokes to a row, in groups of four with 0.14 more between groups. Day 17 is
        // stroke 5 of the second row: x = 0.6 - 5 * 0.08 - 5 / 4 * 0.14 = 0.06, where 5 / 4 is a
        // whole-number 1, and y = 1.75 - 0.32 = 1.43.
        for (int day = 0; day < 24; day++)
            kit.Mark(new(0.6f - day % 12 * 0.08f - day % 12 / 4 * 0.14f, 1.75f - day / 12 * 0.32f, Face + 0.01f), 0.035f, kit.Dice(0.18f, 0.24f));
        return kit;
    }
}
