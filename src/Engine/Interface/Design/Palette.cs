namespace Tavrel.Engine.Interface;

/// <summary>Every colour of the interface. Other code takes a colour from here and never writes a value; only maps mix tints of their own.</summary>
public static class Palette
{
    // Surfaces, deepest first. Waxed canvas by lantern light: every dark leans to warm olive, none is grey.
    public static readonly SKColor Ink = SKColor.Parse("#100F0A");        // outlines, shadows, text on amber
    public static readonly SKColor Pocket = SKColor.Parse("#1A1912");     // recesses: slots, tracks, fields
    public static readonly SKColor Canvas = SKColor.Parse("#2C2A1F");     // panels
    public static readonly SKColor CanvasLit = SKColor.Parse("#3E3B2C");  // raised parts, hovered rows
    public static readonly SKColor Webbing = SKColor.Parse("#55523B");    // title straps, plain buttons
    public static readonly SKColor Thread = SKColor.Parse("#BFA56E");     // seams, rivets, rules

    /// <summary>The end of a gradient that fades to nothing. The library's own Transparent is white and would leave a haze.</summary>
    public static readonly SKColor Clear = Ink.WithAlpha(0);

    // Text, from loud to quiet. All three pass 4.5 : 1 on Canvas.
    public static readonly SKColor Bone = SKColor.Parse("#F4EDDB");
    public static readonly SKColor Dust = SKColor.Parse("#C7BEA6");
    public static readonly SKColor Ash = SKColor.Parse("#9D9580");

    // The one accent: what is chosen, what to press next.
    public static readonly SKColor Amber = SKColor.Parse("#F2A63B");
    public static readonly SKColor AmberLit = SKColor.Parse("#FFC767");
    public static readonly SKColor AmberDeep = SKColor.Parse("#A9661B");

    // Drafting paper, for everything that is still a plan
    public static readonly SKColor Sheet = SKColor.Parse("#2A4D60");
    public static readonly SKColor Chalk = SKColor.Parse("#CFE6E8");

    // Printed paper: the map
    public static readonly SKColor Paper = SKColor.Parse("#E2D2A6");
    public static readonly SKColor Print = SKColor.Parse("#2F2111");
    public static readonly SKColor RedPencil = SKColor.Parse("#B3321F");

    // Meanings
    public static readonly SKColor Health = SKColor.Parse("#D54B3A");
    public static readonly SKColor Food = SKColor.Parse("#E28B3C");
    public static readonly SKColor Water = SKColor.Parse("#57AECF");

    /// <summary>Round an enemy who can be struck now.</summary>
    public static readonly SKColor Turn = SKColor.Parse("#3AA8FF");
    public static readonly SKColor Energy = SKColor.Parse("#F0CC4E");
    public static readonly SKColor Experience = SKColor.Parse("#A5C76B");
    public static readonly SKColor Radiation = SKColor.Parse("#B9D43A");
    public static readonly SKColor Good = SKColor.Parse("#97CB66");
    public static readonly SKColor Bad = SKColor.Parse("#EE6B54");

    /// <summary>ItemFace tiers 1 to 5; 0 stands for special finds.</summary>
    public static SKColor Tier(int tier) => Tiers[tier];

    private static readonly SKColor[] Tiers =
    [
        SKColor.Parse("#3FD3B8"), // special: a glow that nothing man-made has
        SKColor.Parse("#A8A28E"), // 1 scavenged: bone grey
        SKColor.Parse("#84B455"), // 2 sturdy: moss
        SKColor.Parse("#559FD0"), // 3 fine: steel blue
        SKColor.Parse("#AF7EDB"), // 4 rare: violet
        SKColor.Parse("#F0613E"), // 5 masterwork: ember
    ];

    /// <summary>Names for inline colours, as in "&lt;color=good&gt;12&lt;/color&gt; of 10"; none for an unknown name.</summary>
    public static SKColor? Named(string name) => name switch
    {
        "bone" or "white" => Bone, "dust" => Dust, "ash" or "grey" => Ash, "amber" or "yellow" or "orange" => Amber,
        "good" or "green" => Good, "bad" or "red" => Bad, "water" or "blue" => Water, "food" => Food, "energy" => Energy,
        "special" => Tier(0), "t1" => Tier(1), "t2" => Tier(2), "t3" => Tier(3), "t4" => Tier(4), "t5" => Tier(5),
        _ => null,
    };

    /// <summary>The ink that stands on paper for a colour of the dark surfaces: black for the pale ones, and the others as deep as it takes to be read.</summary>
    public static SKColor AsInk(this SKColor color)
    {
        const float Deepest = .08f, Dark = .12f; // the red pencil is ink already
        float red = Linear(color.Red), green = Linear(color.Green), blue = Linear(color.Blue);
        float light = .21f * red + .72f * green + .07f * blue;
        if (light <= Dark) return color;
        int most = Math.Max(color.Red, Math.Max(color.Green, color.Blue)), least = Math.Min(color.Red, Math.Min(color.Green, color.Blue));
        if (most - least < most / 4) return Print.Fade((light > .4f ? 1 : .85f) * color.Alpha / 255);
        var full = new SKColor(Full(color.Red), Full(color.Green), Full(color.Blue), color.Alpha); // pale colours would turn grey
        light = .21f * Linear(full.Red) + .72f * Linear(full.Green) + .07f * Linear(full.Blue);
        float share = MathF.Min(1, MathF.Pow(Deepest / light, 1 / 2.2f));
        return new((byte)(full.Red * share), (byte)(full.Green * share), (byte)(full.Blue * share), color.Alpha);

        static float Linear(byte part) => MathF.Pow(part / 255f, 2.2f);
        static byte Full(byte part) => (byte)(part * part / 255);
    }

    public static SKColor Fade(this SKColor color, float opacity) => color.WithAlpha((byte)(color.Alpha * opacity + .5f));

    public static SKColor Mix(this SKColor a, SKColor b, float amount) => new(
        (byte)(a.Red + (b.Red - a.Red) * amount),
        (byte)(a.Green + (b.Green - a.Green) * amount),
        (byte)(a.Blue + (b.Blue - a.Blue) * amount),
        (byte)(a.Alpha + (b.Alpha - a.Alpha) * amount));
}
