namespace Tavrel.Content.Gathering;

/// <summary>Stands beside a door that is worked from elsewhere: by a lever, a code or a quest.</summary>
internal sealed class OpensAtMessage : Component, IQuestListener
{
    public string Message = "";

    public void Heard(QuestMessage message) => Object.Need<DoorObject>().OpenDoor();

    protected override void SwitchedOn() => QuestBus.Listen(this, Message);

    protected override void SwitchedOff() => QuestBus.Leave(this);
}
