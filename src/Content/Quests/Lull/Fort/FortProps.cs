using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Quests;

/// <summary>The things of the quests in Fort Tidy.</summary>
internal static partial class QuestProps
{
    /// <summary>On a stand, for repair. What is wedged into it shines.</summary>
    public static readonly Model KeyInEngine = new(() =>
    {
        var kit = new MeshKit(2610).Paint(Mustard).Legs(0.8f, 0.5f, 0.5f, radius: 0.05f).Cuboid(0, 0.5f, 0, 1, 0.07f, 0.7f)
            .Paint(Iron).Cuboid(0, 0.57f, 0, 0.7f, 0.4f, 0.5f, 0.05f);
        kit.Repeat(3, 0.2f, (x, _) => kit.Paint(Steel).Column(x, 0.97f, 0, 0.12f, 0.07f, 8));
        return kit.Paint(Charcoal).Rod(new(0.35f, 0.75f, 0), new(0.48f, 0.75f, 0), 0.2f, 12)
            .Shine(Brass, 0.7f).Rod(new(0.1f, 0.78f, 0.24f), new(0.1f, 0.9f, 0.5f), 0.025f, 6)
            .Rod(new(0.1f, 0.9f, 0.5f), new(0.1f, 0.93f, 0.54f), 0.08f, 8);
    }, loose: true);

    /// <summary>Between two posts, with room for one shirt.</summary>
    public static readonly Model ShortLine = new(() =>
    {
        var kit = new MeshKit(2611);
        kit.Both(() => kit.Paint(PlankDark).Column(0.9f, 0, 0, 1.7f, 0.05f, 5));
        return kit.Paint(Linen).Rod(new(-0.9f, 1.62f, 0), new(0.9f, 1.62f, 0), 0.012f, 4);
    });

    /// <summary>Hangs as high as the line.</summary>
    public static readonly Model ShirtOnLine = new(() => new MeshKit(2613).Paint(Red).Cuboid(0, 0.95f, 0, 0.52f, 0.66f, 0.05f)
        .Cuboid(-0.36f, 1.36f, 0, 0.26f, 0.24f, 0.05f).Cuboid(0.36f, 1.36f, 0, 0.26f, 0.24f, 0.05f)
        .Paint(Paper).Cuboid(0, 1.2f, 0, 0.53f, 0.1f, 0.06f), loose: true);

    public static readonly Model StoneOutOfRow = new(() => new MeshKit(2612).Paint(Rgb(0xF0F0E8), 0.02f)
        .Blob(new(0, 0.14f, 0), new(0.56f, 0.44f, 0.48f), 0.1f, 0), loose: true);
}
