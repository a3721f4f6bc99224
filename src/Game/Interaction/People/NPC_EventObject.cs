/*
 * Runs an NPC whose presence hangs on one quest: at his start he removes himself and his saved
 * state if there is a journal and the quest isn't active in it. While switched on, he listens for
 * messages that clear that state or block and unblock him. A talk either tells the quest in two
 * messages, a frame apart, or falls back on small talk.
 */
using Tavrel.Game.Characters;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Interaction;

/// <summary>Somebody who is only there while his quest is active.</summary>
public sealed class NPC_EventObject : NpcTalk, IQuestListener
{
    public const string MESSAGE_ClearObjectSave = "MESSAGE_ClearObjectSave";

    public string questID = "";
    public bool isCameraAnimate = true;

    public NPC_EventObject() => delayBeforeDialogue = 0.25f;

    protected override string TalkID => questID;
    protected override bool MovesCamera => isCameraAnimate;

    private bool IsQuestActive => QuestJournal.Instance?.FindQuest(questID)?.State == QuestState.Active;

    public void Heard(QuestMessage message)
    {
        // Saved state is matched by quest, blocking by the NPC's name.
        if (message.Name == MESSAGE_ClearObjectSave && message.Parameter == questID) ClearObjectSave();
        else if (message.Name == NpcEvents.BLOCK_INTERACTION && message.Parameter == npcName) npcInteractionObject.OrNone()?.Close();
        else if (message.Name == NpcEvents.UNBLOCK_INTERACTION && message.Parameter == npcName) npcInteractionObject.OrNone()?.Open();
    }

    public void ClearObjectSave() => Object.Get<LocationSavingObject>()?.RemoveSavedState();

    protected override void Begin()
    {
        if (IsQuestActive) StartRoutine(StartTalk());
        else ShowNoQuestDialogue();
    }

    protected override void SwitchedOn()
    {
        // The base listens for the events that begin and end talks.
        base.SwitchedOn();
        foreach (string message in (string[])[MESSAGE_ClearObjectSave, NpcEvents.BLOCK_INTERACTION, NpcEvents.UNBLOCK_INTERACTION])
            QuestBus.Listen(this, message);
    }

    protected override void SwitchedOff()
    {
        base.SwitchedOff();
        QuestBus.Leave(this);
    }

    protected override void Started()
    {
        // Without a journal IsQuestActive is false as well, so that case is asked first and he
        // stays.
        if (QuestJournal.Instance == null || IsQuestActive) return;
        ClearObjectSave();
        Object.Destroy();
    }

    private IEnumerator<Wait> StartTalk()
    {
        yield return Wait.Seconds(Beat);
        SetUsable(false);
        CloseUp();
        // Lets the close-up finish: 0.25 + 0.05 seconds by default.
        if (isCameraAnimate) yield return Wait.Seconds(delayBeforeDialogue + Beat);
        Tell("StartInteraction");
        yield return Wait.EndOfFrame;
        Tell("PostStartInteraction");
        // Has no effect on somebody who was blocked meanwhile, since SetUsable respects IsClosed.
        SetUsable(true);
    }
}
