using Tavrel.Game.Core;
using Tavrel.Game.Items;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;

namespace Kestrin.Holdfast;

/// <summary>Runs the requests of the alchemist and of the medic, as far as their exchange window needs it.</summary>
public interface ISupplyRequests
{
    /// <summary>Anybody but the alchemist means the medic.</summary>
    TypeCharacter character { get; }

    /// <summary>Each with the requested amount as its stack size.</summary>
    IReadOnlyList<InventoryItemBase> QuestItems { get; }

    /// <summary>In seconds.</summary>
    int TimeLeft { get; }
    List<uint> GotRewardID { get; }

    void SuccessefulExchange();
    void UpdateQuestItemsToContinueQuest(TypeCharacter character);
    void ShowAllert(params string[] terms);
}

/// <summary>Exchanges the requested items for a sealed reward. Gold can make up for those that are missing, but not for all.</summary>
public sealed class AlchimistUI : ItemCollectionBase
{
    private const int MostDraws = 200, HighestTier = 6;

    private InventoryItemBase? alchemistReward, medicReward;
    private string rewardName = "";

    public ISupplyRequests? controller;

    /// <summary>The alchemist's reward tables, by key: for the tiers 1 and 2, 3 and 4, 5 and 6.</summary>
    public string[] chemist_reward = [];

    /// <summary>The medic's, for the same tiers.</summary>
    public string[] medic_reward = [];

    /// <summary>What the window shows has changed.</summary>
    public event Action? Repainted;

    /// <summary>This has gone into the bag.</summary>
    public event Action<InventoryItemBase>? Rewarded;

    public float missingQuestItemsValue { get; private set; }
    public float requiredQuestItemsValue { get; private set; }

    /// <summary>The gold that replaces the missing items; -1 without a request.</summary>
    public int surchargeValue { get; private set; } = -1;

    /// <summary>Each of the two has one on offer, out of tables of his own.</summary>
    private ref InventoryItemBase? currentReward => ref IsAlchemist ? ref alchemistReward : ref medicReward;

    public bool IsAlchemist => controller?.character == TypeCharacter.Alchemist;
    public int TimeLeft => controller?.TimeLeft ?? 0;
    public IReadOnlyList<InventoryItemBase> Requested => TimeLeft > 0 ? controller!.QuestItems : [];

    /// <summary>All has been handed over, and the next list is told as soon as the window closes.</summary>
    public bool IsNextListDue => controller is { QuestItems.Count: 0, TimeLeft: > 0 };

    public bool CanExchange => Requested.Count > 0 && Requested.All(item => Lacking(item) == 0);
    public bool OffersSurcharge => missingQuestItemsValue > 0 && missingQuestItemsValue < requiredQuestItemsValue;
    public bool CanPaySurcharge => OffersSurcharge && GameManager.Instance?.gold >= surchargeValue;

    public string Message
    {
        get
        {
            if (rewardName.Length > 0) return Translations.Fill(Translations.Format("Alchemist/Reward_Text_UI"), ("replace", rewardName));
            return Translations.Format(TimeLeft > 0 ? "Alchemist/ExchangeTextUI_0" : "Alchemist/Time_Left_UI_Message");
        }
    }

    public string TimeLeftText => TimeLeft <= 0 ? ""
        : Translations.Fill(Translations.Format("Alchemist/Time_Left"), ("replace", $" {TimeLeft / 3600} : {TimeLeft / 60 % 60} : {TimeLeft % 60} "));

    /// <summary>The reward on offer. It is drawn when first wanted, among those that have not been given yet.</summary>
    public InventoryItemBase? GetRewardItem()
    {
        if (currentReward != null || controller == null) return currentReward;
        int tier = Math.Clamp((int)(GameManager.Instance?.Tier ?? Tier.T1), 1, HighestTier);
        if (Catalogue.Find<LootGeneratorSettings>((IsAlchemist ? chemist_reward : medic_reward)[(tier - 1) / 2]) is not { } table) return null;
        var given = controller.GotRewardID;
        if (table.LootItems.TrueForAll(entry => given.Contains(entry.DatabaseItem.ID))) given.Clear();
        for (int draw = 0; draw < MostDraws && (currentReward == null || given.Contains(currentReward.ID)); draw++)
        {
            currentReward.OrNone()?.Object.Destroy();
            var drawn = table.GetLoot();
            currentReward = drawn.FirstOrDefault();
            foreach (var spare in drawn.Skip(1)) spare.Object.Destroy();
        }
        return currentReward;
    }

    /// <param name="rewardName">Of what he has just been given; empty otherwise.</param>
    public void UpdateData(string rewardName = "")
    {
        this.rewardName = rewardName;
        missingQuestItemsValue = Requested.Sum(item => (float)item.Coins * Lacking(item));
        requiredQuestItemsValue = Requested.Sum(item => (float)item.Coins * item.currentStackSize);
        surchargeValue = requiredQuestItemsValue > 0 && GetRewardItem() is { } reward
            ? Math.Max(1, (int)(missingQuestItemsValue / requiredQuestItemsValue * reward.Coins)) : -1;
        Repainted?.Invoke();
    }

    public void Exchange() => HandOver(isSurcharge: false);

    public void Surcharge() => HandOver(isSurcharge: true);

    protected override void Created()
    {
        base.Created();
        window.OnShow += () =>
        {
            QuestItems.TakeOutOfPocket(Requested.Select(item => new ItemSet((ItemName)item.ID, (int)item.currentStackSize)));
            UpdateData();
        };
        window.OnHide += AskAgain;
    }

    private static uint Lacking(InventoryItemBase item) =>
        item.currentStackSize - Math.Min(item.currentStackSize, InventoryManager.GetItemCount(item.ID));

    /// <summary>Payment and reward change hands in one step, so that no save falls between them.</summary>
    private void HandOver(bool isSurcharge)
    {
        UpdateData();
        if (!(isSurcharge ? CanPaySurcharge : CanExchange) || GetRewardItem() is not { } reward) return;
        if (!InventoryManager.HasRoomFor([ItemAmountRow.Whole(reward)], Requested.Select(ItemAmountRow.Whole)))
        {
            InventoryManager.SayFull(reward);
            return;
        }

        string name = reward.nameLocalize;
        currentReward = null;
        controller!.GotRewardID.Add(reward.ID);
        foreach (var item in Requested.ToArray()) InventoryManager.RemoveItem(item.ID, item.currentStackSize);
        if (isSurcharge) GameManager.Instance!.SpendGold(surchargeValue);
        Rewarded?.Invoke(reward);
        InventoryManager.AddItem(reward);
        controller.SuccessefulExchange();
        UpdateData(name);
    }

    private void AskAgain()
    {
        missingQuestItemsValue = requiredQuestItemsValue = 0;
        if (!IsNextListDue) return;
        string terms = IsAlchemist ? "Alchemist/" : "Alchemist/Medic/";
        controller!.UpdateQuestItemsToContinueQuest(controller.character);
        controller.ShowAllert(terms + "AfterExchange", terms + "Quest");
    }
}

/// <summary>Nothing is laid into the exchange window: its buttons take from the bag.</summary>
public sealed class AlchimistRules(AlchimistUI exchange) : WindowRules(exchange)
{
    public override bool TakesItems => false;
}
