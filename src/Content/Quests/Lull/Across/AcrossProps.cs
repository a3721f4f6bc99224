using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Quests;

/// <summary>The things of the quests just across the bridge.</summary>
internal static partial class QuestProps
{
    /// <summary>Taped to a board, in a tidy hand.</summary>
    public static readonly Model TapedNote = new(() => new MeshKit(2500).Paint(Weathered).Cuboid(0, 0, 0, 0.08f, 1.2f, 0.08f)
        .Paint(Plank).Cuboid(0, 0.85f, 0.05f, 0.6f, 0.5f, 0.04f).Shine(Paper, 0.35f).Cuboid(0, 0.92f, 0.09f, 0.42f, 0.36f, 0.01f)
        .Paint(Mustard).Cuboid(-0.2f, 1.22f, 0.1f, 0.16f, 0.06f, 0.01f).Cuboid(0.2f, 1.22f, 0.1f, 0.16f, 0.06f, 0.01f), loose: true);

    /// <summary>A winch in an open cabinet, with its wires hanging out.</summary>
    public static readonly Model DishCrank = new(() =>
    {
        var kit = new MeshKit(2501).Paint(Teal).Cuboid(0, 0, 0, 0.9f, 1.1f, 0.5f, 0.04f).Paint(Charcoal).Cuboid(0, 0.25f, 0.24f, 0.66f, 0.7f, 0.04f)
            .Paint(Steel).Rod(new(0.45f, 0.75f, 0), new(0.75f, 0.75f, 0), 0.05f, 7).Rod(new(0.72f, 0.75f, 0), new(0.72f, 1.2f, 0), 0.04f, 6)
            .Paint(Red).Rod(new(0.68f, 1.2f, 0), new(0.98f, 1.2f, 0), 0.06f, 7);
        return kit.Repeat(3, 0.2f, (x, i) => kit.Paint(i == 1 ? Red : Copper).Rod(new(x, 0.8f, 0.28f), new(x + 0.08f, 0.35f, 0.5f), 0.02f, 4))
            .Shine(Flame).Blob(new(-0.3f, 1.14f, 0), new(0.14f), 0, 0);
    }, loose: true);

    /// <summary>One, striped.</summary>
    public static readonly Model PartyHat = new(() => Hat(new MeshKit(2502), Pink, Mustard), loose: true);

    /// <summary>A box of them, one fallen out.</summary>
    public static readonly Model PaperHats = new(() =>
    {
        var kit = new MeshKit(2503).Paint(Sacking).Cuboid(0, 0, 0, 0.9f, 0.4f, 0.6f, 0.02f);
        foreach (var (index, x) in new[] { -0.25f, 0.05f, 0.3f }.Index())
            using (kit.At(new(x, 0.3f, index * 0.1f - 0.1f), new(index * 12 - 12, 0, 8))) Hat(kit, index == 1 ? Teal : Pink, Mustard);
        using (kit.At(new(0.75f, 0.15f, 0.3f), new(0, 40, 82))) Hat(kit, Red, Paper);
        return kit;
    }, loose: true);

    public static readonly Model StepStool = new(() => new MeshKit(2504).Paint(Plank).Cuboid(0, 0.5f, 0, 0.7f, 0.06f, 0.45f)
        .Cuboid(0, 0.24f, 0.34f, 0.7f, 0.05f, 0.3f).Paint(PlankDark).Cuboid(-0.31f, 0, 0.08f, 0.05f, 0.5f, 0.6f)
        .Cuboid(0.31f, 0, 0.08f, 0.05f, 0.5f, 0.6f), loose: true);

    private static MeshKit Hat(MeshKit kit, Vector3 colour, Vector3 stripe)
    {
        for (int band = 0; band < 4; band++)
            kit.Paint(band % 2 == 0 ? colour : stripe)
                .Tube(new(0, band * 0.16f, 0), new(0, band * 0.16f + 0.16f, 0), 0.24f - band * 0.06f, 0.18f - band * 0.06f, 8);
        return kit.Paint(Paper).Blob(new(0, 0.66f, 0), new(0.14f), 0.1f, 0);
    }
}
