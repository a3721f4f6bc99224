using Kestrin.Holdfast;

namespace Tavrel.Game.Quests;

/// <summary>
/// On its message, hides the item of a timed event in a box of the place. The event's counter "State" is 1 from then on, until the quest
/// moves it; a place that no longer has the item meanwhile gets it again.
/// </summary>
public abstract class HiddenItemController(string eventQuest, string message, ItemName item) : QuestScript
{
    private const string State = "State";
    private const int Hidden = 1;

    public string questName = eventQuest;

    protected override Listening Listens => Listening.FromCreation;

    public void AddItem() => After(1, () => HiddenItem.Put(item));

    protected override void Describe()
    {
        var quest = Journal(questName);
        AtStart.If(quest.Active & quest.Counts(State, state => state == Hidden)).Wait(1).Do(() => HiddenItem.PutIfGone(item));
        // Jill's board sends the same message for each thing that it asked for.
        On(message).If(quest.Present & quest.Counts(State, state => state < Hidden))
            .Do(() => quest.Copy!.GetCounter(State)?.Value = Hidden).Do(AddItem);
    }
}

public sealed class BiogelForTony_Controller() : HiddenItemController("Event_BiogelForTony", "AddBiogel", ItemName.Heal_BiogelObservers);

public sealed class JillIsOnTouch_Controller() : HiddenItemController("Event_JillIsOnTouch", "AddItem", ItemName.Weapons_AlienShockBaton);
