using Tavrel.Game.Locations;

namespace Tavrel.Game.Interaction;

/// <summary>Somebody found at a discovered site, who can be spoken to once. "RemoveSave" makes the place forget the site.</summary>
public sealed class NPCFount : EventOnApplyInteraction, IQuestListener
{
    public override void OnApply()
    {
        Object.Get<NPC_InteractionObject>()?.Close();
        Object.GetInChildren<MapMarker>()?.Enabled = false;
    }

    public void Heard(QuestMessage message) => Object.GetInParent<SaverLoaderInterestPlace>()?.Remove();

    protected override void SwitchedOn() => QuestBus.Listen(this, "RemoveSave");

    protected override void SwitchedOff() => QuestBus.Leave(this);
}
