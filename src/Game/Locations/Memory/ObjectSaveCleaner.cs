namespace Tavrel.Game.Locations;

/// <summary>Lets a quest have its object forgotten, so that it is new on the next visit.</summary>
public sealed class ObjectSaveCleaner : Component, IQuestListener
{
    public const string MESSAGE_ClearObjectSave = "MESSAGE_ClearObjectSave";

    public string questID = "";

    protected override void SwitchedOn() => QuestBus.Listen(this, MESSAGE_ClearObjectSave, questID);

    protected override void SwitchedOff() => QuestBus.Leave(this);

    public void Heard(QuestMessage message)
    {
        if (message.Parameter == questID) Object.Get<LocationSavingObject>()?.RemoveSavedState();
    }
}
