/*
 * Sends the hero to a camp where marauders guard a box of his own goods, and ends once that loot
 * is no longer on record. Both events hand their camp to Recover, which sets the event's terms and
 * writes the steps in order: travel, fight, search. The box comes from a template that
 * StolenGoodsBox registers in the catalogue, so Register has to run before a camp can be furnished
 * with it.
 */
namespace Tavrel.Content.Quests;

/// <summary>Marauders rest somewhere with what they have taken from the hero's boxes. Only a robbery starts it.</summary>
internal abstract class StolenGoodsEvent(string id, SceneName scene, LocationNameKey mapKey) : QuestStory(id)
{
    private const int Hours = 4;

    protected void Recover(Spot camp, Spot? tent = null)
    {
        StartsByScript("Event", EventsReturnStolenController.LeastLevel);
        // The place stays open for 4 * 3600 = 14400 seconds. NeverByLevel goes in as the hero's
        // level, so that reaching a level doesn't bring the event about.
        StartsAsEvent(new()
        {
            nameScene = scene, mapKey = mapKey, heroLVL = NeverByLevel, secondsSceneActivity = Hours * 3600, flagNotSpawnBoss = true,
        });
        Go("Location", scene);
        var box = Box("Goods", StolenGoodsBox.Key, camp);
        var fight = Kill("Marauders", camp, Squad.Armed(Breed.Marauder, 1), (Breed.Marauder, 2)).With(box);
        if (tent != null) fight.With(Scenery(Stock.Tent, tent));
        // Searching is tied to the saved loot: this condition stays false as long as LootKey
        // exists in PlayerPrefs.
        Search("TakeBack", box).Node.Conditions.Add(new TestQuestCondition(_ => !PlayerPrefsExtend.HasKey(EventsReturnStolenController.LootKey)));
        Reward(experience: 400, gold: 0, (ItemName.Resources_Credit, 250));
    }
}

internal sealed class CautionFragile() : StolenGoodsEvent(QuestID, SceneName.LevelJungleEasy, LocationNameKey.Forest)
{
    /// <summary>
    /// Takes its value from the controller, so that the quest and the code that starts it share one
    /// id.
    /// </summary>
    public const string QuestID = EventsReturnStolenController.FirstEvent;

    protected override void Write() =>
        Recover(new(SceneName.LevelJungleEasy) { Ground = new(-34, 10) }, new(SceneName.LevelJungleEasy) { Ground = new(-32, 6.6f), Turn = 100 });
}

internal sealed class SecondNotice() : StolenGoodsEvent(QuestID, SceneName.LevelRocksMedium, LocationNameKey.CurveRock)
{
    public const string QuestID = EventsReturnStolenController.SecondChance;

    protected override void Write() => Recover(new(SceneName.LevelRocksMedium) { Point = "IronCut" });
}

[ContentModule]
internal static class StolenGoodsBox
{
    public const string Key = "Containers/StolenGoods";

    public static void Register() => Catalogue.Add(Key, () =>
    {
        var box = Containers.Storage("StolenGoods", slots: 15);
        Containers.Dress(box, ContainerShapes.SupplyCrate);
        box.Add<StolenGoods>();
        return box;
    });
}
