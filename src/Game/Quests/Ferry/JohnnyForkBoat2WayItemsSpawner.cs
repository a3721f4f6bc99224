/*
 * Goes once through Johnny's loads after the place has initialised, hides the goods of those
 * active loads whose place tag names the current scene, and reports each success on the quest bus.
 */
using Tavrel.Game.Locations;
using Tavrel.Inventory;

namespace Tavrel.Game.Quests;

/// <summary>Hides the goods of Johnny's loads in the place that his sheet names.</summary>
public sealed class JohnnyForkBoat2WayItemsSpawner : Component
{
    private const float Delay = 3;

    protected override void Started() => StartRoutine(HideGoods());

    private IEnumerator<Wait> HideGoods()
    {
        yield return Wait.Until(() => LocationManager.Instance is { isInitializationCompleted: true });
        yield return Wait.Seconds(Delay);
        foreach (string id in JohnnyFork2WayObject.quests)
        {
            if (QuestJournal.Instance?.FindQuest(id) is not { State: QuestState.Active } load) continue;
            if (load.GetTag(JohnnyFork2WayObject.PlaceTag) != Scenes.Active.Name || JohnnyFork2WayObject.DemandOf(load) is not { } goods) continue;
            bool isHidden = AdventurerQuestsItemsSpawner.IsHidden(load, (int)goods.item, QuestItems.Has([goods], withHome: true));
            // Only a successful Hide is announced; a load that fails here isn't tried again until
            // the component starts anew.
            if (isHidden || !AdventurerQuestsItemsSpawner.Hide((int)goods.item, (uint)goods.amount)) continue;
            QuestBus.Send(this, $"{id}:{AdventurerQuestsItemsSpawner.SpawnItem}");
        }
    }
}
