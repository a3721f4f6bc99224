using Tavrel.Game.Interaction;

namespace Tavrel.Game.Crafting;

/// <summary>The smith notices whoever comes to her fire, and the search for her is over.</summary>
public sealed class SmitAnimationController : HeroTrigger
{
    protected override void HeroEntered()
    {
        SmithOrders.Instance?.CompliteFindQuestAndAlert();
        QuestBus.Send(this, SmithOrders.SmithTrigger);
    }
}
