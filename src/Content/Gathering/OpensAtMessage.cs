namespace Tavrel.Content.Gathering;

/// <summary>
/// Stands beside a door that is worked from elsewhere: by a lever, a code or a quest. These work only once,
/// so it stores that its message has come and opens the door again on the next visit.
/// </summary>
internal sealed class OpensAtMessage : SaverLoaderObjectBase, IQuestListener
{
    private const string Key = "isOpen";

    public string Message = "";

    private DoorObject Door => Object.Need<DoorObject>();

    public void Heard(QuestMessage message)
    {
        Door.OpenDoor();
        Changed();
    }

    public override string SavedDataJson() => ToJson(new() { [Key] = Door.IsOpen.ToString() });

    public override void LoadData(string data) => Door.IsOpen = FromJson(data).GetValueOrDefault(Key) == bool.TrueString;

    protected override void SwitchedOn()
    {
        base.SwitchedOn();
        QuestBus.Listen(this, Message);
    }

    protected override void SwitchedOff()
    {
        base.SwitchedOff();
        QuestBus.Leave(this);
    }
}
