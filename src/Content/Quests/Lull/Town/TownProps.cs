using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Quests;

/// <summary>The things of the quests in and around Port Lull.</summary>
internal static partial class QuestProps
{
    /// <summary>The cabinet has a reader for cards, and a drawer for each letter but one.</summary>
    public static readonly Model ClaimsCabinet = new(() =>
    {
        var kit = new MeshKit(2560).Paint(Slate).Cuboid(0, 0, 0, 0.8f, 1.5f, 0.55f, 0.02f);
        kit.Repeat(4, 0.34f, (y, _) => kit.Paint(Slate * 1.3f).Cuboid(0, 0.58f + y, 0.28f, 0.68f, 0.28f, 0.03f)
            .Paint(Steel).Cuboid(0, 0.72f + y, 0.31f, 0.2f, 0.03f, 0.03f));
        return kit.Paint(Charcoal).Cuboid(0.5f, 0.95f, 0.2f, 0.16f, 0.26f, 0.12f).Shine(Mint, 0.8f).Cuboid(0.5f, 1.14f, 0.27f, 0.05f, 0.03f, 0.02f);
    }, loose: true);

    /// <summary>One night report, folded six times.</summary>
    public static readonly Model FoldedHat = new(() =>
    {
        var kit = new MeshKit(2561).Shine(Rgb(0xF4E08C), 0.3f).Cuboid(0, 0, 0, 0.56f, 0.12f, 0.3f, 0.02f).Shine(Rgb(0xE8C860), 0.2f);
        foreach (float side in (float[])[-0.1f, 0.1f])
            kit.Face(new(-0.26f, 0.12f, side), new(0.26f, 0.12f, side), new(0, 0.48f, 0))
                .Face(new(0.26f, 0.12f, side), new(-0.26f, 0.12f, side), new(0, 0.48f, 0));
        return kit;
    }, loose: true);

    /// <summary>Put down the right way up, out of the wet.</summary>
    public static readonly Model MarinesCap = new(() => Cap(new MeshKit(2562)), loose: true);

    /// <summary>Clean, and long enough.</summary>
    public static readonly Model Canvas = new(() =>
    {
        var kit = new MeshKit(2563).Paint(Linen, 0.04f).Rod(new(-0.7f, 0.13f, 0), new(0.7f, 0.13f, 0), 0.13f, 9)
            .Cuboid(0, 0, 0.4f, 1.4f, 0.025f, 0.8f);
        foreach (float x in (float[])[-0.4f, 0.4f]) kit.Paint(Sacking).Rod(new(x - 0.02f, 0.13f, 0), new(x + 0.02f, 0.13f, 0), 0.14f, 9);
        return kit;
    }, loose: true);

    /// <summary>A man in canvas, on his back, with his head to the north, and tied in three places.</summary>
    public static readonly Model Wrapped = new(() => InCanvas(hangs: 0), loose: true);

    /// <summary>The same man over a shoulder, which is at the origin.</summary>
    public static readonly Model WrappedOnAShoulder = new(() => InCanvas(hangs: 36), loose: true);

    /// <summary>Dug straight, with the spade left standing.</summary>
    public static readonly Model DugGrave = new(() => new MeshKit(2564).Paint(Rgb(0x3C2E20)).Cuboid(0, 0.01f, 0, 0.9f, 0.02f, 2)
        .Paint(Rgb(0x6C5438), 0.1f).Blob(new(0.9f, 0.1f, 0), new(0.7f, 0.5f, 1.9f), 0.15f, 1)
        .Paint(Plank).Rod(new(0.95f, 0.2f, 0.6f), new(1.05f, 1.4f, 0.7f), 0.03f, 6).Rod(new(0.93f, 1.4f, 0.7f), new(1.17f, 1.4f, 0.7f), 0.03f, 6)
        .Paint(Steel).Cuboid(0.95f, 0.2f, 0.6f, 0.24f, 0.3f, 0.03f), loose: true);

    /// <summary>Two planks of the pier, and his cap.</summary>
    public static readonly Model RicksGrave = new(() =>
    {
        var kit = new MeshKit(2565).Paint(Rgb(0x6C5438), 0.08f).Blob(new(0, 0.02f, 0), new(1.05f, 0.3f, 2), 0.05f, 2).Paint(Stone, 0.06f);
        for (int stone = 0; stone < 14; stone++)
        {
            var (sine, cosine) = MathF.SinCos(stone * MathF.Tau / 14);
            kit.Blob(new(sine * 0.62f, 0.05f, cosine * 1.1f), new(0.22f, 0.18f, 0.24f), 0.12f, 0);
        }
        kit.Paint(Weathered).Cuboid(0, 0, 0.85f, 0.14f, 1.25f, 0.06f).Cuboid(0, 0.78f, 0.88f, 0.7f, 0.13f, 0.05f);
        using (kit.At(new(0, 1.22f, 0.85f), new(0, 0, 0))) Cap(kit);
        return kit;
    }, loose: true);

    /// <summary>The step says WELCOME, the wrong way round for whoever comes in.</summary>
    public static readonly Model DoorStep = new(() => new MeshKit(2570).Paint(Rgb(0x8C5A3C), 0.05f).Cuboid(0, 0.01f, -0.55f, 0.9f, 0.03f, 0.5f)
        .Paint(Pink).Cuboid(0, 0.04f, -0.55f, 0.6f, 0.005f, 0.14f));

    /// <summary>By somebody who does this for a living.</summary>
    public static readonly Model ThisWay = Lettering.Board("GENERAL/ON FOOT", Red, Paper),
        OneDay = Lettering.Board("ONE DAY", Paper, Red, letters: 0.3f);

    public static readonly Model RedArrow = new(() =>
    {
        var kit = new MeshKit(2569).Paint(Red, 0.05f);
        return kit.OnGround(() => kit.Mark(new(0, -0.35f, 0), 0.3f, 1).Face(new(-0.4f, 0.15f, 0), new(0, 0.8f, 0), new(0.4f, 0.15f, 0)));
    });

    private static MeshKit Cap(MeshKit kit) => kit.Paint(Rgb(0x56623E)).Lathe(9, (0, 0.17f), (0.1f, 0.17f), (0.14f, 0.2f), (0.17f, 0.12f))
        .Paint(Rgb(0x3C4630)).Cuboid(0, 0, 0.2f, 0.26f, 0.025f, 0.16f);

    /// <param name="hangs">Degrees by which both halves of him hang down from the hips.</param>
    private static MeshKit InCanvas(float hangs)
    {
        var kit = new MeshKit(2575);
        using (kit.At(default, new(hangs, 0, 0)))
        {
            kit.Paint(Linen, 0.04f).Blob(new(0, 0.17f, 0.24f), new(0.56f, 0.36f, 1.1f), 0.03f).Blob(new(0, 0.17f, 0.84f), new(0.32f, 0.3f, 0.42f), 0.03f);
            Tie(0.54f, 0.5f, 0.34f);
            Tie(0, 0.52f, 0.35f);
        }
        using (kit.At(default, new(-hangs, 0, 0)))
        {
            kit.Paint(Linen, 0.04f).Blob(new(0, 0.15f, -0.4f), new(0.4f, 0.28f, 1), 0.03f).Blob(new(0, 0.19f, -0.82f), new(0.32f, 0.34f, 0.26f), 0.03f);
            Tie(-0.56f, 0.4f, 0.3f);
        }
        if (hangs > 0) kit.Paint(Linen, 0.04f).Blob(new(0, 0.17f, 0), new(0.52f, 0.36f, 0.56f), 0.03f);
        return kit;

        void Tie(float z, float wide, float high) => kit.Paint(Sacking).Blob(new(0, high / 2, z), new(wide + 0.05f, high + 0.04f, 0.07f), 0);
    }

    /// <summary>With a strap and two buckles, both undone.</summary>
    public static readonly Model Satchel = new(() => new MeshKit(2566).Paint(Leather, 0.05f).Cuboid(0, 0, 0, 0.56f, 0.2f, 0.42f, 0.04f)
        .Cuboid(0, 0.1f, 0.34f, 0.54f, 0.03f, 0.3f).Paint(Brass).Cuboid(-0.15f, 0.12f, 0.46f, 0.05f, 0.02f, 0.06f)
        .Cuboid(0.15f, 0.12f, 0.46f, 0.05f, 0.02f, 0.06f)
        .Paint(Leather * 0.8f).Rod(new(-0.28f, 0.14f, 0), new(-0.8f, 0.03f, -0.4f), 0.025f, 5), loose: true);

    /// <summary>One name, one line, one number.</summary>
    public static readonly Model Page = new(() => Written(new MeshKit(2567), 0, 0), loose: true);

    public static readonly Model PagesUnderAStone = new(() =>
    {
        var kit = new MeshKit(2568);
        foreach (var (sheet, turn) in new[] { -14f, 9, 32 }.Index()) Written(kit, sheet * 0.012f, turn);
        return kit.Paint(Stone, 0.06f).Blob(new(0.04f, 0.09f, 0.05f), new(0.2f, 0.14f, 0.17f), 0.12f, 0);
    }, loose: true);

    private static MeshKit Written(MeshKit kit, float height, float turn)
    {
        using (kit.At(new(0, height + 0.01f, 0), new(0, turn, 0)))
        {
            kit.Shine(Paper, 0.45f).Cuboid(0, 0, 0, 0.44f, 0.01f, 0.6f);
            kit.Repeat(5, 0.09f, (z, line) => kit.Paint(Charcoal)
                .Cuboid(line == 4 ? -0.08f : 0, 0.011f, z, line == 4 ? 0.16f : 0.32f, 0.002f, 0.018f));
        }
        return kit;
    }
}
