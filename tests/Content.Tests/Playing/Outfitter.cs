/*
 * Puts a hero into the middle of the story without playing up to it. WriteProgress only fills the
 * stored preferences, so it has to run before the scene begins; Begin passes it to the Playthrough
 * as its preparation and then moves the launched quest on to a step. Equip and Hand work on the
 * live inventory instead, so they need a game that is already running, and Begin leaves calling
 * them to the test.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Playing;

/// <summary>Hands a hero the level, the earlier quests and the gear that he would have when a quest starts.</summary>
internal static class Outfitter
{
    public static void WriteProgress(QuestStory story)
    {
        PlayerPrefsExtend.SetFloat("LVL", story.Level);
        PlayerPrefsExtend.SetInt(MiniQuestsController.TutorialVersion, QuestStory.TutorialVersion);
        PlayerPrefsExtend.SetString("CurrentLocation", "Home");
        PlayerPrefsX.SetBool("FlagTutorial", false);
        PlayerPrefsX.SetBool("flagClothesStart", false);
        PlayerPrefsX.SetBool("isHomeLocationFirstExit", story.Start == QuestStart.FirstDays);

        // A FirstDays story with the Plane opening gets false here and true for NewTutorial; with
        // another opening it gets true here.
        PlayerPrefsX.SetBool("FlagTutorialHome", story.Start == QuestStart.FirstDays && story.Opening != Openings.Plane);
        PlayerPrefsX.SetBool("NewTutorial", story is BackToRowFourteen || story.Opening == Openings.Plane);
        if (story is TonysQuest and not HoleNumberOne) PlayerPrefsExtend.SetString(TonysLine.Name, story.After!);
        if (story is ItCoughs) PlayerPrefsExtend.SetInt("PierRepaired", 1);
        // Quests that this one demands as finished count too, since their places must be within
        // reach as well. Spots without a scene decide nothing.
        var errands = story.Definition.Nodes.Select(node => node.Objective).OfType<Objective.Finish>().SelectMany(finish => finish.Quests);
        bool isAcross = errands.Select(id => QuestBook.Find(id)!).Append(story)
            .SelectMany(quest => quest.Things.Select(thing => thing.Spot).Concat(quest.Spots))
            .Any(spot => spot.Scene is { } scene && Atlas.IslandOf(scene) == Islands.Second);
        if (isAcross) PlayerPrefsExtend.SetInt("Bridge1Repaired", 1);
        if (QuestBook.Before(story).Any(earlier => earlier is BadSignal)) PlayerPrefsX.SetBool(GroundLocationMarkerBehaviour.RadarKey, true);

        var journal = new QuestListContainer();
        foreach (var earlier in QuestBook.Before(story))
        {
            var quest = journal.AddQuest(earlier.Definition)!;
            // Set silently, so that no listener reacts to quests that were never played.
            quest.SetState(QuestState.Successful, informListeners: false);
            foreach (var node in quest.Nodes.Where(node => node.Kind != QuestNodeKind.Failure)) node.SetState(QuestNodeState.True, false);
        }
        // The journal lives only in memory until this record is written, so it comes after the
        // loop.
        PlayerPrefsExtend.SetString(QuestJournal.Key, journal.ToRecord());
    }

    /// <summary>A game at home, in which the quest has come to that step.</summary>
    public static Playthrough Begin(string id, string step, int seed = 1)
    {
        var game = new Playthrough("Home", seed, story: true, prepare: () => WriteProgress(QuestBook.Find(id)!));
        new LaunchQuestQuestAction(id).Execute();
        new Newcomer(game, isCareful: true).Settle();
        var quest = QuestBook.Find(id)!.Running!;
        // Goes by the order of the nodes: with a, b, c and the step c, a and b become true and c
        // active. Nodes without an objective keep their state.
        foreach (var node in quest.Nodes.Where(node => node.Objective != null).TakeWhile(node => node.Id != step))
            node.SetState(QuestNodeState.True, informListeners: false);
        quest.GetNode(step)!.SetState(QuestNodeState.Active, informListeners: false);
        return game;
    }

    /// <summary>The best of his tier that can be found, tools, and a day's food, drink and dressings.</summary>
    public static void Equip()
    {
        // A Tier of 0 gives 1, and 4 or more gives 5. Items without a rarity fail the comparison
        // below and drop out.
        int tier = Math.Clamp((int)GameManager.Instance!.Tier + 1, 1, 5);
        var gear = ItemSources.Loot(GameManager.Instance.LVL).Select(item => ItemManager.database[item]).OfType<EquippableInventoryItem>()
            .Where(item => item.rarity?.ID <= tier && item.equipmentType != null && item.weaponType != WeaponType.Range);
        // A place that is already filled keeps what it has.
        foreach (var place in gear.GroupBy(item => item.equipmentType!.equipmentName).OrderByDescending(place => place.Key))
            if (InventoryManager.GetCurrentEquippableItem(place.Key) == null) Wear((ItemName)place.MaxBy(Newcomer.Worth)!.ID);
        // Tops up only: with 5 bandages in the bag, 7 are added.
        foreach (var set in (ItemSet[])[Weapons_IronAx, Weapons_IronPickaxe, (Heal_Bandages, 12), (Food_WaterBottle, 4), (Food_CannedFish, 4)])
            Hand(set with { amount = set.amount - Count(set.item) });
    }

    public static void Hand(ItemSet set) => HoldfastUtility.AddItem($"{(int)set.item}", set.amount);
}
