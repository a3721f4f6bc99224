using Kestrin.Holdfast;
using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Items;
using Tavrel.Game.Quests;

namespace Tavrel.Inventory;

public enum TraderState { Away = -1, None, NewDealDue, OnOffer }

/// <summary>One deal, paid straight from the bag: Mr Penny's swap, or the thing that Jill has sent the hero for.</summary>
public sealed class TraderUI : ItemCollectionBase
{
    /// <summary>The two kinds of trader, which are also the names of this collection while it serves them.</summary>
    public const string TraderKind = "Trader", QuestKind = "Quest";

    /// <summary>The quest message for an errand that was paid. Its parameter is the id of the quest whose item was handed in.</summary>
    public const string ErrandPaidMessage = "CloseScavengerQuest";

    public event Action? Repainted;

    /// <summary>An errand is about to be paid in caps.</summary>
    public event Action? PayingCaps;

    /// <summary>None after an errand has been paid.</summary>
    public CraftingBlueprint? currentBlueprint { get; private set; }
    public string MessageTerm { get; private set; } = "";

    public bool IsErrand => collectionName == QuestKind;

    /// <summary>What Mr Penny gives, whatever he asks for.</summary>
    public static ItemAmountRow ForASwap => new(ItemManager.database[ItemName.Resources_GoldBar], 1);

    /// <summary>What the hero gets.</summary>
    public ItemAmountRow? Reward
    {
        get
        {
            if (currentBlueprint?.resultItems is not [var first, ..]) return null;
            if (!IsErrand) return ForASwap;
            return first with { amount = PaysCaps ? (uint)CalculateCap() : 1 };
        }
    }

    private bool PaysCaps => IsErrand && currentBlueprint?.resultItem?.ID == (uint)ItemName.Resources_Cap;

    public static int CapsFor(SceneName scene) => scene switch
    {
        SceneName.LevelRocksEasy or SceneName.LevelJungleEasy => 30,
        SceneName.LevelRocksMedium or SceneName.LevelJungleMedium or SceneName.CaveEntrance2 or SceneName.Adventurer or SceneName.Cargo_Ship
            or SceneName.Event_FallPoint or SceneName.Event_AidFromAbove or SceneName.Event_DroneHunt or SceneName.Event_SeaGifts
            or SceneName.Event_RottenRocks => 40,
        SceneName.Final_boss_fight_on_the_bridge => 50,
        _ => 20,
    };

    /// <summary>The travelling trader's deal as it is stored.</summary>
    public static CraftingBlueprint? StoredDeal() =>
        InventoryManager.GetBlueprints(BlueprintCategory.Trader).FirstOrDefault(deal => deal._ID == GameManager.Instance!.traderBlueprintID);

    public void Show(string kind, CraftingBlueprint deal)
    {
        collectionName = kind;
        currentBlueprint = deal;
        if (!IsErrand) MessageTerm = $"Trader/Trader/Msg_{Chance.Range(1, 5)}";
        else if (TimedSale.Current != null) MessageTerm = "Trader/Adventurer/Msg_Share";
        else MessageTerm = $"Trader/Adventurer/Msg_{Chance.Range(1, 4)}";
        QuestItems.TakeOutOfPocket(deal.requiredItems.Select(row => new ItemSet((ItemName)row.item.ID, (int)row.amount)));
        window.Show();
        RepaintLayout();
    }

    public void RepaintLayout() => Repainted?.Invoke();

    /// <summary>What an errand pays in caps, by the place that it led to.</summary>
    public int CalculateCap()
    {
        string? place = AdventurerGiverController.Instance?.GetCurrentAdveturerQuest()?.GetTag("location");
        if (string.IsNullOrEmpty(place)) return (int)(currentBlueprint?.resultItems.FirstOrDefault().amount ?? 0);
        return CapsFor(Enum.TryParse(place, out SceneName scene) ? scene : default);
    }

    public bool CanTrade() => currentBlueprint?.requiredItems.All(row => InventoryManager.GetItemCount(row.item.ID) >= row.amount) == true;

    /// <summary>After a paid errand the same button asks the board for the next.</summary>
    public void Trade()
    {
        if (IsErrand && currentBlueprint == null)
        {
            window.Hide();
            QuestObject.Instance?.ChekQuestTask();
            return;
        }
        if (!CanTrade() || Reward is not var (reward, amount)) return;
        if (!InventoryManager.RemoveItemsThenAdd(PaysCaps ? [] : [reward], currentBlueprint!.requiredItems))
        {
            InventoryManager.SayFull(reward);
            return;
        }

        var game = GameManager.Instance!;
        if (PaysCaps)
        {
            PayingCaps?.Invoke();
            game.Cap += (int)amount;
            GameAnaliticsManager.cap_earned += (int)amount;
        }
        if (IsErrand)
        {
            currentBlueprint = null;
            ShareManager.Instance?.CountErrand();
            QuestBus.Send(this, ErrandPaidMessage, AdventurerGiverController.Instance?.GetCurrentAdveturerQuest()?.Id ?? "");
        }
        else
        {
            game.GenerateTrader(TraderKind);
            currentBlueprint = StoredDeal();
        }
        game.SaveInventory();
        RepaintLayout();
    }

    protected override void Created()
    {
        base.Created();
        InventoryWindow.Instance!.inventory.Changed += () =>
        {
            if (window.isVisible) RepaintLayout();
        };
    }
}

/// <summary>Nothing is laid into the trade window: its button takes from the bag.</summary>
public sealed class TraderRules(TraderUI trade) : WindowRules(trade)
{
    public override bool TakesItems => false;
}
