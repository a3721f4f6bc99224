using Tavrel.Game.Interaction;

namespace Tavrel.Game.Quests;

/// <summary>The smugglers who can't get away from the Ghost. The volume is the way out of town.</summary>
public sealed class RescueFromGhostTownController : StageScript
{
    public SceneObject? Smugglers;

    protected override string EscapeMessage => "Smugglers:Escaped";

    protected override void Describe()
    {
        LeaveUnlessRunning();
        StartingAt("Location", "FindHome", "FindNPC", "Ghost").Show(Smugglers);
    }
}

/// <summary>A door that only opens for whoever has talked to it. Some seconds later an ordinary one hangs there, and stands open.</summary>
public sealed class ToThe80sQuestHelper : QuestScript
{
    private const float SecondsUntilReplaced = 5;

    public string QuestMessage = "", quest = "";
    public SceneObject? ussualDoor, eventDoor;

    public void ActivateAnimation()
    {
        eventDoor.OrNone()?.GetInChildren<Animator>()?.Play("Door_Open");
        if (eventDoor.OrNone()?.GetInChildren<InteractionObject>() is not { } talk) return;
        talk.CanInteract = false;
        talk.Enabled = false;
    }

    public void ReplaceDoors()
    {
        ussualDoor.OrNone()?.SetActive(true);
        eventDoor.OrNone()?.SetActive(false);
        ussualDoor.OrNone()?.GetInChildren<DoorObject>()?.OpenDoor();
    }

    protected override void Describe()
    {
        var visit = Journal(quest);
        AtStart.If(!visit.Successful).Hide(ussualDoor).Show(eventDoor);
        AtStart.If(visit.Successful).Show(ussualDoor).Hide(eventDoor);
        On(QuestMessage).Do(ActivateAnimation).Wait(SecondsUntilReplaced).Do(ReplaceDoors);
    }
}
