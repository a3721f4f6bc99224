namespace Tavrel.Game.Quests;

/// <summary>Somebody who hands out quests, one after the other. A note hangs over him while he has one to ask.</summary>
public abstract class AgendaScript : QuestScript
{
    /// <summary>The ids of what he asks, in their order.</summary>
    public string[] quests = [];
    public SceneObject? exclamationNote;

    /// <summary>Whether the person trusts the hero by now; before that he asks nothing of him.</summary>
    protected virtual bool Trusts => true;

    protected override void Describe()
    {
        AtStart.Do(ShowNote);
        On(QuestMessages.StateChanged).Do(ShowNote);
    }

    private void ShowNote()
    {
        string? next = Array.Find(quests, id => !Journal(id).Successful.Holds);
        exclamationNote.OrNone()?.SetActive(Trusts && next != null && !Journal(next).Active.Holds);
    }
}
