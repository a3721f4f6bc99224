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
}
