using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>What lies underfoot on each roof: it tells from afar who lives there.</summary>
internal sealed partial class LowLull
{
    private const float OnTheBoards = 0.07f;

    /// <summary>The village's inn went down with its sign up. Now it is the kitchen floor.</summary>
    private static readonly Model innSign = new(() =>
    {
        var kit = new MeshKit(2399).Paint(Mustard, 0.02f).Cuboid(0, OnTheBoards - 0.03f, 0, 5.6f, 0.04f, 3.4f)
            .Paint(Teal * 0.8f, 0.02f).Cuboid(0, OnTheBoards - 0.03f, 0, 5.3f, 0.05f, 3.1f);
        return kit.Paint(Paper, 0.02f).OnGround(() => kit.Letters("THE DRY/DOCK", default, 0.78f), OnTheBoards + 0.03f);
    }, loose: true);

    /// <summary>A sheet with a cross, for whoever looks down from above. Nobody has yet.</summary>
    private static readonly Model redCross = new(() => new MeshKit(2400).Paint(Linen, 0.02f).Cuboid(0, OnTheBoards - 0.03f, 0, 2.7f, 0.04f, 2.7f)
        .Paint(Red, 0.02f).Cuboid(0, OnTheBoards, 0, 0.62f, 0.025f, 2).Cuboid(0, OnTheBoards, 0, 2, 0.025f, 0.62f), loose: true);

    /// <summary>The coast as Pierre has it: two islands, his course round both, and a cross where he stands.</summary>
    private static readonly Model seaChart = new(() =>
    {
        const float top = OnTheBoards + 0.015f;
        var kit = new MeshKit(2401).Paint(Paper, 0.02f).Cuboid(0, OnTheBoards - 0.03f, 0, 3.9f, 0.04f, 2.9f)
            .Paint(Rgb(0x8FC0C4), 0.02f).Cuboid(0, OnTheBoards - 0.03f, 0, 3.6f, 0.045f, 2.6f);
        foreach (var (x, z, shore, wood) in new[] { (-0.95f, 0.3f, 0.55f, 0.37f), (0.95f, -0.2f, 0.65f, 0.25f), (0.5f, 0.9f, 0.2f, 0.08f) })
            using (kit.At(new(x, top, z), default))
                kit.Paint(Khaki, 0.03f).Lathe(7, (0.012f, shore), (0.013f, 0)).Paint(Olive, 0.03f).Lathe(6, (0.02f, wood), (0.021f, 0));
        kit.Around(18, number => kit.Paint(Navy, 0).Cuboid(0, top + 0.005f, 1.12f + 0.08f * MathF.Sin(number * 1.4f), 0.2f, 0.012f, 0.05f));
        foreach (float turn in (float[])[45, -45])
            using (kit.At(new(0.15f, top + 0.02f, -0.75f), new(0, turn, 0))) kit.Paint(Red, 0).Cuboid(0, 0, 0, 0.62f, 0.014f, 0.13f);
        return kit;
    }, loose: true);

    /// <summary>Pip's record, in chalk.</summary>
    private static readonly Model catches = Lettering.Stencil("FISH 0/SHOES 1", 0.42f, Paper);
}
