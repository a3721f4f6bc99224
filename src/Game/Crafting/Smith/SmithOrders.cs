using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Crafting;

/// <summary>All that is stored of the smith. The date is in seconds since 1970.</summary>
public sealed class SavingSmithData
{
    /// <summary>-1 without an order.</summary>
    public int ordered_ID = -1;
    public long orderTime;

    /// <summary>The hero hasn't met her yet.</summary>
    public bool isUnKnown = true;
    public QuestState findQuestState, orderQuestState;
}

/// <summary>The search for the smith, and the one order that she holds: it lapses after five days. It lives as long as the game.</summary>
public sealed class SmithOrders : Component, ISmithWindow, IShowsQuestItems, IQuestListener
{
    public const string keySavingPP = "keySavingPP", findSmithQuest = "Smith_Find", smithOrderQuest = "Smith_Order",
        SmithTrigger = "SmithTrigger", SmithHasFound = "SmithHasFound";

    public const int questLifeLimit = 432000;

    private const string alertPath = "Alchemist/Smith/Alerts/", Arrived = "LocationManagerLoaded";
    private const int Greetings = 5;

    private static readonly InstanceHolder<SmithOrders> only = new();

    private SavingSmithData saving = new();
    private CraftingBlueprint[]? plans;
    private bool isAlerted;

    /// <summary>What she makes. Each has its parts in the blueprints for weapons.</summary>
    public ItemName[] craftingItemsCatalog = [];

    public static SmithOrders? Instance => only.Value;

    public CraftingBlueprint[] Plans => plans ??= [.. craftingItemsCatalog.Select(item =>
        InventoryManager.GetBlueprints(BlueprintCategory.Weapons).First(plan => plan.resultItem?.ID == (uint)item))];

    public CraftingBlueprint? Ordered => Array.Find(Plans, plan => plan._ID == saving.ordered_ID);

    private static string Listed(IEnumerable<ItemAmountRow> rows) =>
        string.Concat(rows.Select(row => $"\n{row.item.nameLocalize} ({row.amount});"));

    public void Show() => ItemWindows.Get<SmithWindowUI>()?.window.Show();

    // ---- The search ----

    /// <summary>The hero has neither met her nor set out to find her.</summary>
    public bool IsUnheardOf => saving.isUnKnown && saving.findQuestState != QuestState.Active;

    public void StartFindQuest()
    {
        QuestHelper.ShowAllert(alertPath + "FindSmith");
        Begin(findSmithQuest);
        saving.findQuestState = QuestState.Active;
        Save();
    }

    public void CompliteFindQuestAndAlert()
    {
        if (saving.findQuestState != QuestState.Active) return;
        QuestHelper.ShowAllert(alertPath + SmithHasFound);
        saving.findQuestState = QuestState.Successful;
        Save();
        End(findSmithQuest);
    }

    // ---- The order ----

    public void Order(CraftingBlueprint plan)
    {
        saving.ordered_ID = plan._ID;
        saving.orderTime = GameManager.CurrentDate;
        saving.orderQuestState = QuestState.Active;
        Save();
    }

    public void Cancel()
    {
        Forget();
        QuestJournal.Instance?.DeleteQuest(smithOrderQuest);
    }

    /// <summary>Notes what the hero has bought. If it is what the smith held for him, the order is done.</summary>
    public void Bought(CraftingBlueprint plan)
    {
        if (plan._ID != saving.ordered_ID) return;
        Forget();
        End(smithOrderQuest);
    }

    /// <summary>Puts the order into the journal, with what it takes. Its texts follow each visit.</summary>
    public void Start_OrderQuest()
    {
        if (Ordered is not { resultItem: { } item } plan || LapseIfDue() || Begin(smithOrderQuest) is not { } quest) return;
        quest.SetTag("{0}", Listed(plan.requiredItems));
        quest.SetTag("{resultItemName}", item.nameLocalize);
    }

    public void ShowQuestItemsInJournal(string questID)
    {
        if (questID != smithOrderQuest) return;
        if (Ordered is { } plan) World.Find<QuestItemsJournalController>()?.Display(plan.requiredItems, "SmithOrderedItems");
        else
        {
            QuestJournal.Instance?.DeleteQuest(smithOrderQuest);
            Log.Warn("SmithWindowUI.ShowQuestItemsInJournal(true) but ordered == null");
        }
    }

    public void Heard(QuestMessage message)
    {
        if (message.Name == Arrived) CheckOrder();
        else if (message.Name == SmithHasFound) CompliteFindQuestAndAlert();
        else Greet();
    }

    protected override void Created()
    {
        if (!only.Keep(this)) return;
        saving = StoredRecord.Read(keySavingPP, JsonHelper.ReadRecord<SavingSmithData>) ?? new();
        foreach (string message in (string[])[SmithTrigger, SmithHasFound, Arrived]) QuestBus.Listen(this, message);
    }

    protected override void Destroyed() => QuestBus.Leave(this);

    private static Quest? Begin(string id)
    {
        QuestJournal.Instance?.DeleteQuest(id);
        return QuestJournal.Instance?.StartQuest(QuestDatabase.FindAnywhere(id));
    }

    /// <summary>Pays the quest's reward, and takes it out of the journal.</summary>
    private static void End(string id)
    {
        QuestJournal.Instance?.FindQuest(id)?.SetState(QuestState.Successful);
        QuestJournal.Instance?.DeleteQuest(id);
    }

    /// <summary>Whoever quits at her counter has ordered too, though the journal doesn't hold it yet.</summary>
    private void CheckOrder()
    {
        if (QuestJournal.Instance?.FindQuest(smithOrderQuest) == null) Start_OrderQuest();
        else LapseIfDue();
    }

    private bool LapseIfDue()
    {
        if (Ordered is not { resultItem: { } item } || GameManager.CurrentDate - saving.orderTime < questLifeLimit) return false;
        Cancel();
        QuestUtilities.ShowAllert([Translations.Fill(Translations.Format(alertPath + "Lapsed"), ("item", item.nameLocalize))]);
        return true;
    }

    /// <summary>Once a session.</summary>
    private void Greet()
    {
        if (saving.isUnKnown)
        {
            QuestHelper.ShowAllert(alertPath + "Greeting_0");
            saving.isUnKnown = false;
            Save();
        }
        else if (!isAlerted) QuestHelper.ShowAllert(alertPath + "Greeting_" + Chance.Range(1, Greetings + 1));
        isAlerted = true;
    }

    private void Forget()
    {
        saving.ordered_ID = -1;
        saving.orderTime = 0;
        saving.orderQuestState = QuestState.WaitingToStart;
        Save();
    }

    private void Save() => PlayerPrefsExtend.SetString(keySavingPP, JsonHelper.WriteRecord(saving));
}
