using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Quests;

/// <summary>What Tony's quests leave on the beach, the pier and the ship.</summary>
internal static class TonysProps
{
    /// <summary>Striped, with two towels in its lee.</summary>
    public static readonly Model Windbreak = new(() =>
    {
        var kit = new MeshKit(2301);
        kit.Repeat(4, 1, (x, _) => kit.Paint(Plank).Column(x, 0, 0, 1.35f, 0.04f, 4));
        kit.Repeat(5, 0.2f, (y, i) => kit.Paint(i % 2 == 0 ? Teal : Paper).Cuboid(0, 0.6f + y, 0, 3, 0.2f, 0.03f));
        return kit.Repeat(2, 3.2f, (x, i) => kit.Paint(i == 0 ? Pink : Mustard).Cuboid(x, 0, 1.3f, 0.7f, 0.04f, 1.6f)
            .Paint(Paper).Cuboid(x, 0, 1.8f, 0.71f, 0.05f, 0.14f));
    }, loose: true);

    /// <summary>Of the mail boat, as far as it sticks out of the sand. The right height to sit on.</summary>
    public static readonly Model BuriedEngine = new(() => new MeshKit(2306).Paint(Iron).Cuboid(0, 0, -0.04f, 0.5f, 0.34f, 0.44f, 0.04f)
        .Paint(Red * 0.8f).Cuboid(0, 0.34f, -0.04f, 0.42f, 0.07f, 0.36f, 0.02f), loose: true);

    /// <summary>With the lines of its court, and the score.</summary>
    public static readonly Model VolleyballNet = new(() =>
    {
        var kit = new MeshKit(2302);
        kit.Repeat(2, 4.4f, (x, _) => kit.Paint(PlankDark).Column(x, 0, 0, 2.2f, 0.11f).Paint(Paints.Sky).Cuboid(x, 0, 0, 0.08f, 0.04f, 7));
        kit.Repeat(2, 7, (z, _) => kit.Cuboid(0, 0, z, 4.4f, 0.04f, 0.08f));
        kit.Paint(Paper).Repeat(4, 0.22f, (y, i) => kit.Rod(new(-2.2f, 1.7f + y, 0), new(2.2f, 1.7f + y, 0), i == 3 ? 0.04f : 0.014f));
        return kit.Repeat(17, 0.25f, (x, _) => kit.Column(x, 1.37f, 0, 0.66f, 0.014f, 3));
    }, loose: true);

    public static readonly Model PassengerBook = new(() => Book(Navy), loose: true), Notebook = new(() => Book(Red), loose: true);

    /// <summary>A wind-up box on a stand, under a loudspeaker shaped like a cornet.</summary>
    public static readonly Model Chimes = new(() => new MeshKit(2304).Paint(Iron).Legs(0.2f, 0.2f, 0.7f)
        .Rod(new(0.3f, 0.9f, 0), new(0.5f, 0.9f, 0), 0.03f).Rod(new(0.5f, 0.9f, 0), new(0.5f, 1.12f, 0), 0.03f)
        .Paint(Pink).Cuboid(0, 0.7f, 0, 0.6f, 0.4f, 0.5f, 0.04f)
        .Paint(Heartwood).Lathe(8, (1.1f, 0.04f), (1.8f, 0.26f)).Paint(Paper).Blob(new(0, 1.92f, 0), new(0.56f)), loose: true);

    private static MeshKit Book(Vector3 cover) => new MeshKit(2303).Paint(PlankDark).Cuboid(0, 0, 0, 0.6f, 0.4f, 0.5f, 0.03f)
        .Paint(Paper).Cuboid(0.01f, 0.41f, 0, 0.42f, 0.07f, 0.32f).Paint(cover).Cuboid(0, 0.48f, 0, 0.46f, 0.03f, 0.36f);
}
