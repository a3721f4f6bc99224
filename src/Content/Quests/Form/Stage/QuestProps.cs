using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Quests;

/// <summary>Small things that only quests leave lying about. A quest with models of its own adds them in a further file of this class.</summary>
internal static partial class QuestProps
{
    /// <summary>Four, stood in a row by height, and the same with a gap.</summary>
    public static readonly Model Bottles = Row(0, 1, 2, 3), BottlesAndAGap = Row(0, 1, 3);

    /// <summary>A can that stands at the tall end of them.</summary>
    public static readonly Model Beer = new(() =>
    {
        var kit = new MeshKit();
        using (kit.At(new(0.68f, 0, 0)))
            return kit.Paint(Steel).Lathe(9, (0, 0.1f), (0.03f, 0.12f), (0.04f, 0.12f)).Paint(Rgb(0xEA9F3C)).Lathe(9, (0.04f, 0.12f), (0.33f, 0.12f))
                .Paint(Steel).Lathe(9, (0.33f, 0.12f), (0.37f, 0.1f), (0.37f, 0));
    }, loose: true);

    /// <summary>A checked cloth, laid for two.</summary>
    public static readonly Model Picnic = new(() =>
    {
        var kit = new MeshKit();
        for (int square = 0; square < 16; square++)
            kit.Paint((square + square / 4) % 2 == 0 ? Red : Paper)
                .Box(new(square % 4 * 0.34f - 0.51f, 0.03f, square / 4 * 0.34f - 0.51f), new(0.34f, 0.03f, 0.34f));
        foreach (float side in (float[])[-1, 1])
        {
            using (kit.At(new(side * 0.42f, 0.05f, side * 0.2f))) kit.Paint(Steel).Lathe(8, (0, 0.07f), (0.16f, 0.08f));
            kit.Paint(Brass).Box(new(side * 0.1f, 0.11f, side * -0.36f), new(0.34f, 0.12f, 0.22f), bevel: 0.02f);
        }
        return kit;
    }, loose: true);

    private static Model Row(params int[] places) => new(() =>
    {
        var kit = new MeshKit();
        foreach (int i in places)
            using (kit.At(new(i * 0.26f - 0.39f, 0, 0), scale: 1 + i * 0.14f))
            {
                kit.Paint(Rgb(i % 2 == 0 ? 0x3F7D4A : 0x8A5426)).Lathe(7, (0, 0.075f), (0.24f, 0.075f), (0.32f, 0.028f), (0.42f, 0.028f));
                kit.Paint(Paper).Lathe(7, (0.08f, 0.08f), (0.18f, 0.08f));
            }
        return kit;
    }, loose: true);
}
