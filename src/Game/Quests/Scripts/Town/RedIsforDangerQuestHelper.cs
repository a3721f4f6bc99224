using Tavrel.Game.Interaction;

namespace Tavrel.Game.Quests;

/// <summary>
/// Somebody sits behind a locked door, and is let out to go to the hospital on his own feet. The door that the quest opens is exchanged for an
/// ordinary one, which stands open, so that nobody can be shut in. The volume is the entrance of the hospital.
/// </summary>
public sealed class RedIsforDangerQuestHelper : StageScript
{
    private const float SecondsUntilExchanged = 5;

    public string SecondQuestMessage = "";
    public SceneObject? Survivor, ussualDoor, eventDoor;

    protected override string EscapeMessage => "Survivor:Escaped";

    protected override void Describe()
    {
        AtStart.If(Staged.Absent).DestroySelf().Stop();
        StartingAt("Location", "Find", "Key").Hide(ussualDoor).Show(eventDoor, Survivor);
        StartingAt("Lead Hospital").Show(ussualDoor).Hide(eventDoor).SetNode(QuestID, "LocationAgain", QuestNodeState.Active);
        StartingAt("Survivor").Show(ussualDoor).Hide(eventDoor);
        StartingAt("Hooospital").Hide(ussualDoor).Show(eventDoor, Survivor);

        On(QuestMessage).Play("Door_Open", eventDoor).Hide(Survivor).Do(() => Object.GetInChildren<NPC_InteractionObject>()?.Close())
            .Wait(SecondsUntilExchanged).Show(ussualDoor).Hide(eventDoor);
        On(SecondQuestMessage).Say(EscapeFromCaveWithCamerasQuestHelper.Announced);
    }
}
