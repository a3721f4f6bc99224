/*
 * Builds furniture meshes in which the style, 0 to 3, is both an index into the tables of paints
 * and leg sizes and a factor in many measures. Each public method ends with a MeshKit of its own,
 * filled with painted shapes from the floor up. Sofa and Armchair differ only in what they pass to
 * Seat, while Bed and Chair share Back. Most pieces finish through Done; Lamp and Rug return their
 * kit without it. Paint stays on the kit from one call to the next, so helpers draw in whatever
 * paint their caller set last.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Building;

/// <summary>Ten kinds of furniture in four styles: makeshift crates, white Provence, iron Loft, and the Company's navy and brass.</summary>
internal static class Suites
{
    /// <summary>
    /// These values index the arrays below, so their order must match the order of the entries
    /// there; a style outside 0 to 3 throws on the first lookup.
    /// </summary>
    private const int Makeshift = 0, Provence = 1, Loft = 2, Company = 3;

    private static readonly Vector3[] frame = [Weathered, Linen, Charcoal, Bark], top = [Plank, Mint, Heartwood, Brass], cloth =
        [Red, Paints.Sky, Leather * 1.2f, Navy];
    /// <summary>
    /// Thickness of a leg by style. Other parts scale it, such as chair legs by 0.8, table columns
    /// by 1.6 and lamp poles by 0.4, so a change here alters many pieces.
    /// </summary>
    private static readonly float[] leg = [0.11f, 0.07f, 0.045f, 0.1f];

    public static MeshKit Bed(int style)
    {
        float width = 1 + style * 0.14f;
        var kit = new MeshKit(style).Paint(frame[style]).Legs(width / 2, 0.86f, 0.45f, leg[style]).Block(0, 0.14f, 0, width, 0.14f, 1.75f);
        Back(kit, style, width, 0.2f, 0.75f + style * 0.1f, -0.88f);
        kit.Paint(Linen).Block(0, 0.28f, 0, width - 0.06f, 0.18f, 1.68f, 0.05f).Paint(Linen * 1.07f)
            .Block(0, 0.46f, -0.6f, width - 0.35f, 0.12f, 0.34f, 0.05f);
        // The blanket spans 0.34 to 0.5 and so rises 0.04 above the mattress, which ends at 0.46.
        // It is also 0.03 wider than the frame, and the band across it is wider and higher still,
        // or it would be buried.
        return Done(kit.Paint(cloth[style]).Block(0, 0.34f, 0.26f, width + 0.03f, 0.16f, 1.18f, 0.04f).Paint(top[style])
            .Block(0, 0.36f, 0.55f, width + 0.05f, 0.15f, 0.16f));
    }

    public static MeshKit Chair(int style)
    {
        var kit = new MeshKit(style).Paint(frame[style]).Legs(0.2f, 0.19f, 0.42f, leg[style] * 0.8f);
        Back(kit, style, 0.46f, 0.42f, 0.92f, -0.2f);
        return Done(kit.Paint(style == Makeshift ? Teal : cloth[style]).Block(0, 0.42f, 0, 0.5f, 0.07f, 0.48f, 0.02f));
    }

    public static MeshKit Table(int style)
    {
        var kit = new MeshKit(style).Paint(frame[style]);
        // The first two styles get a round top on a turned column, the others a square one on four
        // legs. Both tops end at 0.72 + 0.06 = 0.78, so what lies on the table needs no case for
        // its shape.
        if (style <= Provence) kit.Lathe(8, (0, 0.34f), (0.08f, 0.3f), (0.12f, leg[style] * 1.6f), (0.72f, leg[style] * 1.6f)).Paint(top[style])
            .Post(0, 0.72f, 0, 0.56f, 0.06f, 12);
        else kit.Legs(0.52f, 0.34f, 0.72f, leg[style]).Paint(style == Loft ? Heartwood : Bark * 1.2f).Block(0, 0.72f, 0, 1.2f, 0.06f, 0.85f, 0.015f);
        if (style == Company) kit.Paint(LeafDark).Block(0, 0.78f, 0, 0.9f, 0.01f, 0.55f);
        return Done(kit.Paint(Paper).Block(-0.18f, 0.79f, 0.08f, 0.3f, 0.02f, 0.22f).Paint(cloth[style]).Post(0.25f, 0.78f, -0.1f, 0.06f, 0.13f));
    }

    public static MeshKit Cabinet(int style)
    {
        float height = 1.3f + style * 0.15f;
        // The body ends at 0.12 + height - 0.18 = height - 0.06, just where the top board starts.
        // That board ends at the full height, where the box stands.
        var kit = new MeshKit(style).Paint(frame[style]).Legs(0.5f, 0.2f, 0.14f, leg[style]).Block(0, 0.12f, 0, 1.1f, height - 0.18f, 0.5f);
        kit.Both(() => kit.Paint(style == Company ? Navy : top[style], 0.1f).Block(0.26f, 0.2f, 0.25f, 0.47f, height - 0.34f, 0.04f)
            .Paint(Brass).Block(0.08f, height / 2, 0.28f, 0.04f, 0.16f, 0.04f));
        return Done(kit.Paint(frame[style] * 1.1f).Block(0, height - 0.06f, 0, 1.2f, 0.06f, 0.6f, 0.02f).Paint(Sacking)
            .Block(0.2f, height, 0, 0.4f, 0.18f, 0.3f));
    }

    public static MeshKit Sofa(int style) => Seat(style, 1.6f, 2);
    public static MeshKit Armchair(int style) => Seat(style, 0.85f, 1);

    public static MeshKit Lamp(int style)
    {
        var kit = new MeshKit(style).Paint(style == Company ? Brass : frame[style]).Post(0, 0, 0, 0.2f, 0.06f, 8)
            .Post(0, 0, 0, leg[style] * 0.4f, 1.35f);
        // Set after the stand and before the bulb or shade, so that the glow falls on the latter
        // alone; the caps that follow set a paint again.
        kit.Shine(style == Company ? Slime * 0.6f : LampLight * 0.8f, 0.7f);
        if (style == Loft) return kit.Blob(new(0, 1.38f, 0), new(0.2f), 0).Paint(Charcoal).Post(0, 1.42f, 0, 0.24f, 0.16f, 8, 0.05f);
        return style == Makeshift ? kit.Post(0, 1.3f, 0, 0.1f, 0.22f).Paint(Rust).Post(0, 1.52f, 0, 0.15f, 0.1f, 6, 0.02f)
            : kit.Post(0, 1.25f, 0, 0.27f, 0.32f, 8, 0.14f);
    }

    public static MeshKit Shelf(int style)
    {
        var kit = new MeshKit(style).Paint(frame[style]).Legs(0.62f, 0.16f, 1.7f, leg[style]);
        if (style is Provence or Company) kit.Block(0, 0.1f, -0.18f, 1.24f, 1.6f, 0.03f);
        for (int board = 0; board < 4; board++)
        {
            kit.Paint(style == Company ? Bark * 1.2f : top[style]).Block(0, 0.15f + board * 0.5f, 0, 1.3f, 0.05f, 0.4f);
            // Three to six books by style, in the cloths of all four styles in turn. Odd boards
            // start 0.25 further right; even there the sixth book is centred at -0.45 + 0.65 +
            // 0.25 = 0.45, within the board's half width of 0.65.
            for (int i = 0; i < 3 + style && board < 3; i++)
                kit.Paint(cloth[(i + board) % 4])
                    .Block(-0.45f + i * 0.13f + board % 2 * 0.25f, 0.2f + board * 0.5f, 0.03f, 0.11f, kit.Dice(0.22f, 0.36f), 0.26f);
        }
        return Done(kit);
    }

    public static MeshKit Rug(int style)
    {
        var field = style switch { Makeshift => Sacking, Provence => Red, Loft => StoneDark, _ => Navy };
        var line = style switch { Makeshift => Sand, Company => Brass, _ => Linen };
        var kit = new MeshKit(style);
        // All four layers start at the floor, and each is smaller and 0.004 thicker than the one
        // before, so that each shows inside the last and no two top faces coincide.
        for (int ring = 0; ring < 4; ring++)
        {
            kit.Paint(ring % 2 == 0 ? field : line, 0.02f);
            float size = ring switch { 0 => 1.7f, 1 => 1.45f, 2 => 1.3f, _ => 0.5f };
            if (style == Makeshift) kit.Post(0, 0, 0, size / 2, 0.01f + ring * 0.004f, 12);
            else using (kit.At(default, new(0, ring == 3 && style != Loft ? 45 : 0, 0))) kit.Block(0, 0, 0, size, 0.01f + ring * 0.004f, size);
        }
        return kit;
    }

    public static MeshKit Sink(int style)
    {
        var kit = new MeshKit(style).Paint(frame[style]).Block(0, 0, 0, 1.3f, 0.82f, 0.58f);
        kit.Both(() => kit.Paint(style == Company ? Navy : top[style], 0.08f).Block(0.32f, 0.1f, 0.29f, 0.56f, 0.62f, 0.03f).Paint(Steel)
            .Block(0.12f, 0.5f, 0.32f, 0.04f, 0.14f, 0.03f));
        // The basin is a solid block that ends at 0.91. The water reaches 0.915, and would be
        // hidden inside the steel if it were any lower than the rim.
        kit.Paint(style == Company ? Ivory : top[style]).Block(0, 0.82f, 0, 1.4f, 0.06f, 0.66f, 0.015f).Paint(Steel)
            .Block(0.25f, 0.88f, 0.03f, 0.6f, 0.03f, 0.44f)
            .Paint(Water).Block(0.25f, 0.9f, 0.03f, 0.5f, 0.015f, 0.34f).Paint(Linen).Post(-0.38f, 0.88f, 0, 0.14f, 0.08f, 8);
        return Done(kit.Paint(Copper).Post(0.25f, 0.88f, -0.25f, 0.025f, 0.32f)
            .Tube(new(0.25f, 1.19f, -0.25f), new(0.25f, 1.14f, 0), 0.025f, 0.025f));
    }

    private static MeshKit Seat(int style, float width, int cushions)
    {
        var kit = new MeshKit(style).Paint(frame[style]).Legs(width / 2 - 0.06f, 0.3f, 0.16f, leg[style]).Block(0, 0.12f, 0, width, 0.16f, 0.76f);
        kit.Both(() => kit.Paint(style is Makeshift or Loft ? frame[style] : cloth[style] * 0.9f)
            .Block(width / 2 - 0.06f, 0.28f, 0, 0.16f, 0.32f, 0.76f, 0.04f));
        // The arms reach 0.14 inwards on either side, hence the 0.28. A sofa has (1.6 - 0.28) / 2
        // = 0.66 for each cushion, with centres at -0.33 and 0.33. The 2f below matters: whole
        // division would make 1 / 2 zero and push the armchair's one cushion off centre.
        float each = (width - 0.28f) / cushions;
        for (int i = 0; i < cushions; i++)
            kit.Paint(style == Makeshift ? Sacking : cloth[style], 0.05f)
                .Block((i + 0.5f - cushions / 2f) * each, 0.28f, 0.06f, each - 0.02f, 0.18f, 0.64f, 0.05f)
                .Block((i + 0.5f - cushions / 2f) * each, 0.4f, -0.29f, each - 0.02f, 0.42f + style * 0.06f, 0.2f, 0.06f);
        return Done(kit.Paint(Mustard).Block(width / 2 - 0.34f, 0.46f, -0.1f, 0.28f, 0.24f, 0.14f, 0.05f));
    }

    /// <summary>The back of a chair or the head of a bed: slats, spindles, bars or a padded board.</summary>
    private static void Back(MeshKit kit, int style, float width, float low, float high, float z)
    {
        // Posts and top rail take the paint the caller left on the kit. The Company board then
        // changes it to Navy, so callers must set a paint again before their next shape.
        kit.Both(() => kit.Block(width / 2 - 0.02f, low, z, leg[style] * 0.8f, high - low, leg[style] * 0.8f))
            .Block(0, high - 0.1f, z, width, 0.1f, 0.05f);
        if (style == Company) kit.Paint(Navy).Block(0, low + 0.1f, z + 0.02f, width - 0.12f, high - low - 0.2f, 0.07f);
        else if (style == Provence) for (int i = -1; i <= 1; i++)
            kit.Post(i * width / 4, low, z, 0.022f, high - low + 0.07f - Math.Abs(i) * 0.07f, 5);
        else kit.Block(0, (low + high) / 2 - 0.05f, z, width, leg[style], 0.04f);
    }

    private static MeshKit Done(MeshKit kit) => kit.Occlude(0.6f, 0.4f);
}
