using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Interaction;

/// <summary>A note that lies about. It goes into the journal.</summary>
public class LetterObject : InteractionObject
{
    private const float SecondsUntilGone = 0.5f;

    public int noteID;

    /// <summary>In auto mode he passes it by: nobody wants pages before his eyes then.</summary>
    public LetterObject() => (interactionType, IgnoreAuto) = (InteractionType.PickUp, true);

    protected override void Used()
    {
        if (!CanInteract) return;
        CanInteract = false;
        Status.Instance?.OnNote(noteID, isAsked: true);
        DoActionsOnApplyInteraction();
        Read();
        Object.Destroy(SecondsUntilGone);
    }

    protected virtual void Read() { }

    protected override void Created() => Object.Tag = "Resource";
}

/// <summary>A note with which a quest begins.</summary>
public sealed class LetterObjectWithQuest : LetterObject
{
    /// <summary>The quest's id.</summary>
    public string firstQuestt = "";

    protected override void Read() => QuestHelper.AddQuest(QuestJournal.Instance, QuestDatabase.FindAnywhere(firstQuestt));
}
