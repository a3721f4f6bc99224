using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Quests;

/// <summary>The things of the quests in and around Port Lull.</summary>
internal static partial class QuestProps
{
    /// <summary>It has a reader for cards, and a drawer for each letter but one.</summary>
    public static readonly Model ClaimsCabinet = new(() =>
    {
        var kit = new MeshKit(2560).Paint(Slate).Cuboid(0, 0, 0, 0.8f, 1.5f, 0.55f, 0.02f);
        kit.Repeat(4, 0.34f, (y, _) => kit.Paint(Slate * 1.3f).Cuboid(0, 0.58f + y, 0.28f, 0.68f, 0.28f, 0.03f)
            .Paint(Steel).Cuboid(0, 0.72f + y, 0.31f, 0.2f, 0.03f, 0.03f));
        return kit.Paint(Charcoal).Cuboid(0.5f, 0.95f, 0.2f, 0.16f, 0.26f, 0.12f).Shine(Mint, 0.8f).Cuboid(0.5f, 1.14f, 0.27f, 0.05f, 0.03f, 0.02f);
    }, loose: true);
}
