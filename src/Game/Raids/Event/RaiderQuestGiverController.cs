using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;

namespace RaiderEventSystem;

/// <summary>A number of one item, drawn between both counts, which are included.</summary>
public sealed record ItemsSetData(ItemName item, int minCount, int maxCount);

/// <summary>Puts the quests of the bargain into the journal, each task with a target drawn by chance, and takes them out again.</summary>
public sealed class RaiderQuestGiverController : Component, IQuestSkipPrices
{
    public const string MainQuest = "Raider_Main", Killing = "Raider_Kill", Crafting = "Raider_Craft", FindAndBring = "Raider_Bring";
    public const string Counter = "CountMade", LocationTag = "{location}", ItemTag = "{item_Name}";

    private static readonly Dictionary<string, int> amountGoldSkip = new() { [Killing] = 40, [FindAndBring] = 20, [Crafting] = 30 };

    /// <summary>The place to clear is one of these,</summary>
    public SceneName[] resourcesLocations = [];

    /// <summary>or one of these, if the hero has been there.</summary>
    public SceneName[] staticLocations = [];

    /// <summary>One of these is drawn when the task is given.</summary>
    public Func<ItemsSetData[]> itemsToCraft = static () => [], itemsToBring = static () => [];

    private static QuestJournal? Journal => QuestJournal.Instance;

    public int GetAmountSkipFor(string questID) => amountGoldSkip.GetValueOrDefault(questID);
    public bool AreActiveQuests() => amountGoldSkip.Keys.Any(QuestUtilities.IsQuestActive);
    public bool IsActiveQuest_FindAndBring() => QuestUtilities.IsQuestActive(FindAndBring);
    public ItemSet GetItemPack_FindAndBring() => ItemsOf(Journal!.FindQuest(FindAndBring)!);

    /// <summary>What a task to make or to bring asks for.</summary>
    public static ItemSet ItemsOf(Quest task) => new((ItemName)int.Parse(task.GetTag("itemId", "0")), task.GetCounter(Counter)!.Max);

    public void GiveMainQuest()
    {
        Give(MainQuest, _ => { });
        SetTimerForMainQuest(RaiderEventManager.TIME_LIVE_RAID_CAMP_1);
    }

    public void SetTimerForMainQuest(int seconds) =>
        Journal?.FindQuest(MainQuest)?.SetDate(QuestDates.TimeExpiredWithoutDelete, TrustedClock.UtcNow.AddSeconds(seconds));

    public void GiveQuest_Killing() => Give(Killing, quest =>
    {
        var scene = Chance.Of<SceneName>([.. staticLocations.Where(LocationManager.IsSaveOf), .. resourcesLocations]);
        quest.SetTag(LocationTag, scene.ToString());
        quest.SetTag("location_LocalizeKey", GameManager.GetSceneNameLocalizationKey(scene));
    });

    public void GiveQuest_CraftItem() => GiveQuest_Item(Crafting, itemsToCraft());
    public void GiveQuest_FindAndBringItem() => GiveQuest_Item(FindAndBring, itemsToBring());

    public void DeleteMainQuest() => Journal?.DeleteQuest(MainQuest);

    public void DeleteRaidQuests()
    {
        foreach (string id in amountGoldSkip.Keys) Journal?.DeleteQuest(id);
    }

    public void OnLocalize()
    {
        foreach (string id in (string[])[MainQuest, .. amountGoldSkip.Keys])
            if (Journal?.FindQuest(id) is { } quest) Localize(quest);
    }

    protected override void Started() => OnLocalize();
    protected override void SwitchedOn() => Translations.LanguageChanged += OnLocalize;
    protected override void SwitchedOff() => Translations.LanguageChanged -= OnLocalize;

    private static void GiveQuest_Item(string id, ItemsSetData[] itemSets) => Give(id, quest =>
    {
        var (item, least, most) = Chance.Of(itemSets);
        quest.GetCounter(Counter)!.Max = Chance.Range(least, most + 1);
        quest.SetTag("itemId", $"{(int)item}");
        quest.SetTag(ItemTag, item.ToString());
        quest.SetTag("item_LocalizeKey", ItemManager.database[item].nameKeyLocalize);
    });

    private static void Give(string id, Action<Quest> fill)
    {
        if (Journal?.AddQuest(QuestDatabase.FindAnywhere(id)) is not { } quest) return;
        fill(quest);
        Localize(quest);
        quest.SetState(QuestState.Active);
    }

    /// <summary>Names and pictures, which are not stored with the quest.</summary>
    private static void Localize(Quest quest)
    {
        if (RaiderEventManager.Instance is { } bargain)
        {
            quest.Icon = bargain.GetAllyFactionIcon();
            quest.SetTag("{chief}", Translations.Format(RaiderFactionHelper.GetChiefNameKey(bargain.GetAllyFaction())));
        }
        foreach (string kind in (string[])["location", "item"])
            if (quest.GetTag(kind + "_LocalizeKey") is { Length: > 0 } term) quest.SetTag($"{{{kind}_Localize}}", Translations.Format(term));
        if (quest[QuestState.Active].Journal.OfType<IconContent>().FirstOrDefault() is not { } picture) return;
        picture.Picture = ItemManager.database[ItemsOf(quest).item].icon;
        picture.Count = ItemsOf(quest).amount;
    }
}

/// <summary>Counts the messages whose parameter is one of the quest's tags, until the task's counter is full.</summary>
/// <param name="addsValue">The message's value counts, in place of one.</param>
/// <param name="namedByValue">Another message that counts, if its value is the tag.</param>
public sealed class RaiderTaskCondition(string message, string tag, bool addsValue = false, string? namedByValue = null)
    : QuestCondition, IQuestListener
{
    public void Heard(QuestMessage heard)
    {
        if (heard.Name == namedByValue && heard.Value as string != Quest.GetTag(tag)) return;
        var counter = Quest.GetCounter(RaiderQuestGiverController.Counter)!;
        counter.Value += addsValue && heard.Value is int amount ? amount : 1;
        if (counter.Value >= counter.Max) SetTrue();
    }

    protected override void Start()
    {
        QuestBus.Listen(this, message, Quest.GetTag(tag));
        if (namedByValue != null) QuestBus.Listen(this, namedByValue);
    }
}
