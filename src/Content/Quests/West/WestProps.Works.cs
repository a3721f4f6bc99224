using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Quests;

/// <summary>The things of the Alchemist's, Larson's and the Tower's quests.</summary>
internal static partial class QuestProps
{
    /// <summary>A loop of tape runs out of it and round two mugs.</summary>
    public static readonly Model TowerComputer = new(() =>
    {
        var kit = new MeshKit(52).Paint(Ivory * 0.8f).Cuboid(0, 0, 0, 1.3f, 1.7f, 0.6f, 0.04f)
            .Paint(Charcoal).Cuboid(0, 0.95f, 0.3f, 1.15f, 0.65f, 0.03f).Paint(Steel).Cuboid(0, 0.7f, 0.55f, 1.3f, 0.05f, 0.55f);
        foreach (float x in (float[])[-0.3f, 0.3f])
            kit.Paint(Tin).Tube(new(x, 1.28f, 0.32f), new(x, 1.28f, 0.37f), 0.24f, 0.24f, 12).Paint(Rust)
                .Rod(new(x, 1.1f, 0.37f), new(x * 1.6f, 0.84f, 0.7f), 0.015f)
                .Paint(x < 0 ? Red : Teal).Column(x * 1.6f, 0.75f, 0.66f, 0.16f, 0.08f, 8);
        kit.Paint(Rust).Rod(new(-0.48f, 0.84f, 0.74f), new(0.48f, 0.84f, 0.74f), 0.015f);
        return kit.Repeat(5, 0.2f, (x, i) => kit.Shine(i == 1 ? Red : Neon).Mark(new(x, 0.5f, 0.31f), 0.08f, 0.08f));
    }, loose: true);

    /// <summary>A standpipe with a red wheel, and a gauge that is only drawn.</summary>
    public static readonly Model ReactorValve = new(() =>
    {
        var kit = new MeshKit(53).Paint(Copper).Column(0, 0, 0, 1, 0.14f, 8).Rod(new(0, 0.6f, 0), new(0, 0.6f, -0.6f), 0.12f)
            .Paint(Paper).Tube(new(0, 0.72f, 0.12f), new(0, 0.74f, 0.18f), 0.2f, 0.2f, 10).Paint(Charcoal)
            .Rod(new(0, 0.74f, 0.19f), new(-0.1f, 0.84f, 0.19f), 0.012f).Paint(Red);
        return kit.Around(8, _ => kit.Rod(new(-0.15f, 1.08f, 0.36f), new(0.15f, 1.08f, 0.36f), 0.035f)
            .Rod(new(0, 1.02f, 0), new(0, 1.08f, 0.36f), 0.015f));
    }, loose: true);

    /// <summary>On a small desk, under a lamp that says when it is live.</summary>
    public static readonly Model Microphone = new(() => new MeshKit(54).Paint(Iron).Legs(0.34f, 0.24f, 0.8f).Paint(Navy)
        .Cuboid(0, 0.8f, 0, 0.85f, 0.06f, 0.6f, 0.02f).Paint(Charcoal).Column(0, 0.86f, 0, 0.04f, 0.14f, 8).Paint(Steel)
        .Rod(new(0, 0.88f, 0), new(0, 1.25f, 0.08f), 0.02f).Paint(Tin).Blob(new(0, 1.32f, 0.12f), new(0.18f, 0.26f, 0.18f), 0)
        .Shine(Red).Cuboid(0.26f, 0.86f, -0.15f, 0.24f, 0.12f, 0.1f), loose: true);

    /// <summary>A field radio with its handset off the hook.</summary>
    public static readonly Model FieldRadio = new(() => new MeshKit(55).Paint(Olive).Cuboid(0, 0, 0, 0.55f, 0.42f, 0.3f, 0.03f)
        .Shine(Flame).Mark(new(-0.1f, 0.28f, 0.155f), 0.22f, 0.08f).Paint(Steel).Rod(new(0.2f, 0.4f, 0), new(0.32f, 1.5f, -0.05f), 0.015f)
        .Paint(Charcoal).Cuboid(-0.2f, 0, 0.5f, 0.32f, 0.08f, 0.09f, 0.02f)
        .Rod(new(-0.2f, 0.15f, 0.15f), new(-0.1f, 0.03f, 0.48f), 0.015f), loose: true);

    /// <summary>The Institute's: a white box on a stake, and all the paper that it has printed since.</summary>
    public static readonly Model Logger = new(() => new MeshKit(56).Paint(Weathered).Column(0, 0, 0, 1, 0.05f).Paint(Ivory)
        .Cuboid(0, 0.95f, 0, 0.5f, 0.4f, 0.3f, 0.03f).Paint(Mustard).Cuboid(0, 1.35f, 0, 0.58f, 0.05f, 0.38f).Shine(Neon)
        .Mark(new(0.14f, 1.22f, 0.155f), 0.07f, 0.07f).Paint(Paper).Cuboid(-0.05f, 0.1f, 0.17f, 0.2f, 0.95f, 0.01f)
        .Blob(new(-0.05f, 0.08f, 0.4f), new(0.7f, 0.26f, 0.6f), 0.4f), loose: true);

    /// <summary>With one beaker, very clean.</summary>
    public static readonly Model Sink = new(() => new MeshKit(57).Paint(Iron).Legs(0.36f, 0.24f, 0.65f).Paint(Ivory)
        .Cuboid(0, 0.65f, 0, 0.9f, 0.25f, 0.62f, 0.04f).Paint(Shallow).Cuboid(0, 0.9f, 0, 0.72f, 0.01f, 0.44f).Paint(Brass)
        .Rod(new(0, 0.9f, -0.28f), new(0, 1.2f, -0.28f), 0.025f).Rod(new(0, 1.2f, -0.28f), new(0, 1.14f, -0.08f), 0.025f)
        .Shine(Mint, 0.7f).Column(0.36f, 0.9f, 0.22f, 0.2f, 0.07f, 8), loose: true);

    /// <summary>Round and neat, with a rim that still glows.</summary>
    public static readonly Model BurntHole = new(() => new MeshKit(58).Paint(Charcoal).Column(0, 0, 0, 0.03f, 0.85f, 14).Shine(Slime, 0.8f)
        .Column(0, 0, 0, 0.04f, 0.62f, 14).Paint(Pitch * 0.2f, 0).Column(0, 0, 0, 0.05f, 0.55f, 14), loose: true);

    /// <summary>Sheets, pipes and a corner of blanket.</summary>
    public static readonly Model ScrapHeap = new(() =>
    {
        var kit = new MeshKit(59).Paint(Rust, 0.12f).Blob(new(0, 0.2f, 0), new(1.7f, 0.9f, 1.5f), 0.4f);
        return kit.Around(7, i =>
        {
            if (i % 2 == 0) kit.Paint(Steel, 0.15f).Rod(new(0.2f, 0.1f, 0.9f), new(kit.Dice(-0.4f, 0.4f), kit.Dice(0.7f, 1.1f), 0), 0.05f);
            else using (kit.At(new(0, 0.36f, 0.55f), new(35, 0, 0))) kit.Paint(i == 3 ? Red : Tin, 0.15f).Cuboid(0, 0, 0, 0.55f, 0.04f, 0.7f);
        });
    }, loose: true);

    /// <summary>A pit prop with some turns of rope, and a rack for time cards.</summary>
    public static readonly Model Post = new(() => new MeshKit(60).Paint(BarkDark).Column(0, 0, 0, 2.5f, 0.16f, 7).Paint(Sacking)
        .Column(0, 0.95f, 0, 0.28f, 0.2f, 7).Paint(Mustard).Cuboid(0, 2, 0.16f, 0.6f, 0.34f, 0.04f), loose: true);

    /// <summary>A flagstone on a hinge, propped open.</summary>
    public static readonly Model Slab = new(() =>
    {
        var kit = new MeshKit(61).Paint(Pitch).Cuboid(0, 0, 0, 0.8f, 0.03f, 0.8f).Paint(Brass).Cuboid(0.42f, 0, 0, 0.08f, 0.08f, 0.6f);
        using (kit.At(new(0.45f, 0.04f, 0), new(0, 0, -28))) kit.Paint(Stone).Cuboid(-0.45f, 0, 0, 0.9f, 0.1f, 0.9f, 0.02f);
        return kit;
    }, loose: true);
}
