using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Quests;

/// <summary>The things of the strikers' quests.</summary>
internal static partial class QuestProps
{
    /// <summary>Waterproof, open, and weighted with a pencil.</summary>
    public static readonly Model OpenNotebook = new(() =>
    {
        var kit = new MeshKit(2520).Paint(Stone, 0.08f).Blob(new(0, 0.14f, 0), new(0.5f, 0.24f, 0.42f), 0.12f, 0).Paint(Charcoal)
            .Cuboid(0, 0.36f, 0, 0.5f, 0.03f, 0.34f);
        foreach (float x in (float[])[-0.12f, 0.12f]) kit.Shine(Paper, 0.3f).Cuboid(x, 0.39f, 0, 0.22f, 0.02f, 0.3f);
        return kit.Paint(Mustard).Rod(new(-0.1f, 0.43f, -0.08f), new(0.14f, 0.43f, 0.1f), 0.014f, 5);
    }, loose: true);

    /// <summary>Typed, with a clip, under a stone.</summary>
    public static readonly Model StaffList = new(() =>
    {
        var kit = new MeshKit(2521).Paint(PlankDark).Cuboid(0, 0, 0, 0.08f, 0.9f, 0.08f).Paint(Plank).Cuboid(0, 0.9f, 0, 0.7f, 0.05f, 0.5f)
            .Shine(Paper, 0.35f).Cuboid(0, 0.96f, 0, 0.34f, 0.01f, 0.44f);
        return kit.Repeat(6, 0.055f, (z, _) => kit.Paint(Charcoal).Cuboid(0, 0.975f, z, 0.24f, 0.004f, 0.014f))
            .Paint(Steel).Cuboid(0, 0.97f, 0.2f, 0.12f, 0.02f, 0.05f);
    }, loose: true);

    /// <summary>The letterbox opens to the side, for people with parcels.</summary>
    public static readonly Model RoadLetterbox = new(() => new MeshKit(2522).Paint(PlankDark).Cuboid(0, 0, 0, 0.16f, 1, 0.16f).Paint(Red)
        .Cuboid(0, 0.95f, 0, 0.62f, 0.72f, 0.44f, 0.05f).Paint(Charcoal).Cuboid(0, 1.42f, 0.22f, 0.4f, 0.05f, 0.03f).Paint(Paper)
        .Cuboid(0, 1.16f, 0.225f, 0.34f, 0.16f, 0.01f), loose: true);

    /// <summary>Where one will stand, once somebody has put it up.</summary>
    public static readonly Model PostHole = new(() => new MeshKit(2523).Paint(Rgb(0x6C5438), 0.1f)
        .Blob(new(0.35f, 0.05f, 0.1f), new(0.4f, 0.2f, 0.3f), 0.15f, 0)
        .Paint(Pitch).Rod(new(0, 0, 0), new(0, 0.04f, 0), 0.18f, 9)
        .Paint(PlankDark).Rod(new(-0.5f, 0.08f, -0.3f), new(0.4f, 0.08f, -0.4f), 0.07f, 6), loose: true);

    /// <summary>On a stool, with a spoon each.</summary>
    public static readonly Model TeaForTwo = new(() =>
    {
        var kit = new MeshKit(2530).Paint(Red).Legs(0.26f, 0.26f, 0.46f, radius: 0.035f).Paint(PlankDark).Rod(new(0, 0.46f, 0), new(0, 0.52f, 0), 0.3f, 10);
        foreach (float x in (float[])[-0.13f, 0.13f])
            kit.Paint(Paper).Rod(new(x, 0.52f, 0), new(x, 0.66f, 0), 0.085f, 9).Paint(Rgb(0x8A4A20)).Rod(new(x, 0.655f, 0), new(x, 0.668f, 0), 0.068f, 9)
                .Paint(Steel).Rod(new(x + 0.02f, 0.62f, 0), new(x + 0.1f, 0.78f, 0.04f), 0.012f, 4);
        return kit;
    }, loose: true);

    /// <summary>WAIT HERE, on a foot that can be turned.</summary>
    public static readonly Model QueueSign = Lettering.Board("WAIT HERE/THANK YOU", Navy, Paper);

    /// <summary>A wedge, on a rope.</summary>
    public static readonly Model Chock = new(() => new MeshKit(2525).Paint(Mustard)
        .Cuboid(0, 0, 0, 0.5f, 0.16f, 0.34f).Cuboid(0, 0.16f, -0.06f, 0.5f, 0.14f, 0.2f)
        .Paint(Linen).Rod(new(0.25f, 0.1f, 0), new(0.9f, 0.03f, 0.5f), 0.025f, 5), loose: true);

    /// <summary>Tied up with nine metres of string.</summary>
    public static readonly Model GreatParcel = new(() =>
    {
        var kit = new MeshKit(2524).Paint(Sacking, 0.04f).Cuboid(0, 0, 0, 1, 0.7f, 0.7f, 0.03f).Paint(Linen);
        return kit.Cuboid(0, 0, 0, 0.04f, 0.72f, 0.73f).Cuboid(0, 0.34f, 0, 1.03f, 0.04f, 0.73f)
            .Paint(Red).Cuboid(0.3f, 0.71f, 0.15f, 0.2f, 0.01f, 0.2f);
    }, loose: true);

    /// <summary>In the floor, with light and work below it.</summary>
    public static readonly Model Grating = new(() =>
    {
        var kit = new MeshKit(2526).Shine(Flame * 0.5f, 0.4f).Cuboid(0, 0.01f, 0, 1.3f, 0.01f, 1).Paint(Iron);
        kit.Repeat(7, 0.2f, (x, _) => kit.Cuboid(x, 0.03f, 0, 0.05f, 0.05f, 1.1f));
        return kit.Cuboid(0, 0.03f, 0.55f, 1.5f, 0.07f, 0.09f).Cuboid(0, 0.03f, -0.55f, 1.5f, 0.07f, 0.09f);
    }, loose: true);

    /// <summary>The beam would have come down, if nobody had been there.</summary>
    public static readonly Model FallenBeam = new(() => new MeshKit(2527).Paint(PlankDark, 0.06f)
        .Rod(new(-2.4f, 0.2f, 0.5f), new(2.2f, 1.5f, 0), 0.22f, 7)
        .Paint(Stone * 0.8f, 0.1f).Blob(new(-2.2f, 0.2f, 0.7f), new(0.6f, 0.4f, 0.5f), 0.15f, 0)
        .Blob(new(2.3f, 0.5f, 0.3f), new(0.5f, 0.9f, 0.5f), 0.15f, 0),
        tall: true, loose: true);

    /// <summary>All of it, laid out by size on a cloth, at the height of Tamsin's table.</summary>
    public static readonly Model GunInPieces = new(() =>
    {
        var kit = new MeshKit(2528).Paint(Linen).Cuboid(0, 0.765f, 0, 1.3f, 0.01f, 0.7f).Paint(Iron);
        kit.Repeat(5, 0.22f, (x, i) => kit.Rod(new(x, 0.81f, -0.24f), new(x, 0.81f, i * 0.1f - 0.1f), 0.035f, 6));
        return kit.Paint(Brass).Blob(new(0.5f, 0.82f, 0.26f), new(0.08f), 0, 0).Paint(Red).Cuboid(-0.4f, 0.78f, 0.26f, 0.3f, 0.05f, 0.12f);
    }, loose: true);

    /// <summary>The leak has been on the agenda since it was a damp patch.</summary>
    public static readonly Model Leak = new(() => new MeshKit(2529).Shine(Rgb(0x8A6E4C), 0.2f)
        .Blob(new(0, 0.01f, 0.5f), new(0.9f, 0.03f, 0.7f), 0.1f, 0)
        .Rod(new(0, 1.1f, -0.2f), new(0, 0.5f, 0.25f), 0.07f, 6).Rod(new(0, 0.5f, 0.25f), new(0, 0, 0.36f), 0.06f, 6)
        .Paint(Charcoal).Rod(new(0, 1.1f, -0.24f), new(0, 1.1f, -0.16f), 0.14f, 7), loose: true);

    /// <summary>Enamel, in somebody's hand.</summary>
    public static readonly Model Mug = new(() => new MeshKit(2571).Paint(Paper).Tube(new(-0.05f, -0.06f, 0.03f), new(-0.05f, 0.1f, 0.03f), 0.065f, 0.065f, 8)
        .Paint(Navy).Tube(new(-0.05f, 0.09f, 0.03f), new(-0.05f, 0.105f, 0.03f), 0.068f, 0.068f, 8)
        .Paint(Leather).Tube(new(-0.05f, 0.1f, 0.03f), new(-0.05f, 0.11f, 0.03f), 0.055f, 0.055f, 8), loose: true);
}
