using System.Globalization;
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Quests;

namespace Tavrel.Inventory;

/// <summary>A kind of errand: one of its items lies somewhere in one of its places.</summary>
/// <param name="startAfterQuestID">Empty, or a quest that the journal must hold, in any state.</param>
public sealed record AdventurerQuest(string questID, SceneName[] nameSceneArray, ItemName[] itemNameArray, string startAfterQuestID = "");

/// <summary>Makes up Jill's errands, and knows what the running one asks for.</summary>
public sealed class AdventurerGiverController : Component, IAdventurerQuests
{
    public const string ErrandQuest = "Adventurer_Errand", GiverId = "Adventurer", ItemTag = "itemID", PlaceTag = "location";

    private const string SteelBrackets = "Main_adv_OperationSteelBrackets_v2";

    private static readonly InstanceHolder<AdventurerGiverController> only = new();

    public List<AdventurerQuest> questsList = [];

    /// <summary>Days for which an errand holds.</summary>
    public double questDayes = 1;

    /// <summary>Days after which the board has six more.</summary>
    public double questNext = 0.5;

    /// <summary>Whether the hero can get to that place as he is now.</summary>
    public Predicate<SceneName> isOpen = _ => true;

    public static AdventurerGiverController? Instance => only.Value;

    private static QuestJournal? questJournal => QuestJournal.Instance;

    /// <summary>The one of her board that the hero has taken. It goes on while the story wants something of her.</summary>
    public Quest? Errand =>
        questsList.Select(kind => questJournal?.FindQuest(kind.questID)).FirstOrDefault(quest => quest?.State == QuestState.Active);

    /// <summary>The story's own errand comes before those of the board.</summary>
    public Quest? GetCurrentAdveturerQuest() =>
        questJournal?.FindQuest(SteelBrackets) is { State: QuestState.Active } story
        && story.GetNode("FindBlueprint2")?.State == QuestNodeState.Active ? story : Errand;

    public bool QuestExist() => GetCurrentAdveturerQuest() != null;

    public int GetCurrentItemID() => GetCurrentAdveturerQuest() is { Id: SteelBrackets } ? (int)ItemName.Heal_FirstAidKit : ItemOf(Errand);

    public bool IsFoundQuestItem(int itemID) => itemID >= 0 && itemID == ItemOf(Errand);

    /// <returns>-1 for a quest that names no item that exists.</returns>
    public static int ItemOf(Quest? quest) =>
        int.TryParse(quest?.GetTag(ItemTag), out int id) && (uint)id < ItemManager.database.items.Length ? id : -1;

    /// <summary>In caps, by the place that it leads to.</summary>
    public static int PayOf(Quest errand) => TraderUI.CapsFor(Enum.TryParse(errand.GetTag(PlaceTag), out SceneName place) ? place : default);

    public void OpenTaskWnd()
    {
        QuestAlertUI.Instance?.ExpectAnswer();
        if (!QuestExist()) GenerateQuest();
    }

    public void OpenDialogWnd(string term)
    {
        QuestAlertUI.Instance?.ExpectAnswer();
        QuestHelper.ShowAllert(term);
    }

    public void GenerateQuest()
    {
        if (MiniQuestsController.IsQuestsUIActive() || questJournal is not { } journal || Errand != null) return;
        var candidates = questsList.FindAll(kind => kind.startAfterQuestID.Length == 0 || journal.FindQuest(kind.startAfterQuestID) != null);
        if (candidates.Count == 0 || Chance.Of(candidates) is not { } template) return;
        if (QuestDatabase.FindAnywhere(template.questID) is not { } definition) return;
        journal.DeleteQuest(template.questID);
        if (journal.AddQuest(definition) is not { } quest) return;

        var now = TrustedClock.UtcNow;
        quest.SetTag(PlaceTag, (Array.FindAll(template.nameSceneArray, isOpen) is [_, ..] places ? Chance.Of(places) : default).ToString());
        quest.SetTag(ItemTag, $"{(template.itemNameArray.Length > 0 ? (int)Chance.Of(template.itemNameArray) : -1)}");
        quest.SetDate(QuestDates.TimeExpired, now.AddDays(questDayes));
        Localize(quest);
        PlayerPrefsExtend.SetString(QuestObject.NextKey, now.AddDays(questNext).ToString(CultureInfo.InvariantCulture));
        PlayerPrefsExtend.SetInt(QuestObject.LimitKey, PlayerPrefsExtend.GetInt(QuestObject.LimitKey) + 1);
        quest.SetState(QuestState.Active);
    }

    public void OnLocalize()
    {
        foreach (var quest in questJournal?.Quests ?? [])
            if (quest.GiverId == GiverId) Localize(quest);
    }

    protected override void Created() => only.Keep(this);

    protected override void Started()
    {
        if (Instance == this) InventoryWindow.Instance?.inventory.OnAddedItem += OnAddQuestItem;
    }

    protected override void SwitchedOn() => Translations.LanguageChanged += OnLocalize;

    protected override void SwitchedOff() => Translations.LanguageChanged -= OnLocalize;

    private static void Localize(Quest quest)
    {
        string place = quest.GetTag(PlaceTag);
        quest.SetTag("{location}",
            Enum.TryParse(place, out SceneName scene) ? Translations.Find(GameManager.GetSceneNameLocalizationKey(scene)) ?? place : place);
        quest.SetTag("{item}", Translations.Find("Items_Name/Item_" + quest.GetTag(ItemTag)) ?? " ");
    }

    private void OnAddQuestItem(IReadOnlyList<InventoryItemBase> items, uint amount, bool cameFromCollection)
    {
        foreach (var item in items)
            if (IsFoundQuestItem((int)item.ID)) QuestBus.Send(this, "AddItem:" + (ItemName)item.ID);
    }
}
