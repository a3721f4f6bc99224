using Tavrel.Game.Interaction;

namespace Tavrel.Game.Quests;

/// <summary>Reports the hero when he first walks in.</summary>
public sealed class UnwelcomeGuestsHelper : HeroTrigger
{
    public bool oneTime { get; private set; }

    protected override void HeroEntered()
    {
        if (oneTime) return;
        oneTime = true;
        QuestBus.Send(this, "ShowDialog_AGR");
    }
}
