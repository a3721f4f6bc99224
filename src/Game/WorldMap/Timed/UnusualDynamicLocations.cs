using Tavrel.Game.Core;
using Tavrel.Game.Quests;

namespace GlobalMap;

/// <summary>A place that opens with a quest. It stays as it is while that is active, and renews itself afterwards.</summary>
public sealed class UnusualDynamicLocations : Component
{
    /// <summary>From this level on it is enough that the journal holds the quest.</summary>
    private const int OpenFromLevel = 20;

    public DynLocTemplate loc = null!;
    public string questID = "New_Main_CacheOfTheDeadSergeant", questID_alternative = "Main_adv_CacheOfTheDeadSergeant";

    public void Init()
    {
        if (loc.IsHeld) loc.Show();
        if ((QuestJournal.Instance?.FindQuest(questID) ?? QuestJournal.Instance?.FindQuest(questID_alternative)) is not { } quest) return;
        if (quest.State is not (QuestState.Active or QuestState.Successful) && GameManager.Instance!.LVL < OpenFromLevel) return;
        loc.Show();

        // The map refreshes it with the other places at the end of its opening.
        if (quest.State != QuestState.Active && loc.Location.GetConfiguration is StaticMapLocationConfiguration { updateDelay: > 0 } place)
            place.canUpdate = true;
    }
}
