using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Quests;
using Tavrel.Game.Items;

namespace Tavrel.Game.Crafting;

/// <summary>
/// The smith's counter. Who has all the parts pays for her work; who lacks some pays for those as well; and who lacks the gold can order,
/// and bring the parts within five days.
/// </summary>
public sealed class SmithWindowUI : ItemCollectionBase
{
    private const string windowUIPath = "Alchemist/Smith/WindowUI/";
    private const float SecondsToJournal = 0.5f;
    private const int LevelsAhead = 4;

    /// <summary>What the window shows has changed.</summary>
    public event Action? Repainted;

    /// <summary>This goes into the bag now.</summary>
    public event Action<InventoryItemBase>? Sold;

    public SmithOrders Orders => SmithOrders.Instance!;

    /// <summary>What she makes for a hero of his level: a little more than he could make himself.</summary>
    public CraftingBlueprint[] Offers => Array.FindAll(Orders.Plans,
        plan => plan.accessLevel <= GameManager.Instance?.LVL + LevelsAhead || plan == Orders.Ordered);

    /// <summary>What she says.</summary>
    public string printingText { get; private set; } = "";

    /// <summary>The chosen one.</summary>
    public CraftingBlueprint? activeItem { get; private set; }

    public int priseToBuy { get; private set; }

    /// <summary>With the parts that he lacks.</summary>
    public int priceExtraPay { get; private set; }

    public bool CanBuy { get; private set; }
    public bool CanPayExtra { get; private set; }
    public bool HoldsOrder => Orders.Ordered != null;

    private IEnumerable<ItemAmountRow> Missing => (activeItem?.requiredItems ?? [])
        .Where(row => Carried(row) < row.amount).Select(row => row with { amount = row.amount - Carried(row) });

    public void Select(CraftingBlueprint plan)
    {
        activeItem = plan;
        Refresh();
    }

    public void WithoutSupplementOnClick() => PaymenAction(priseToBuy, hasWithResourcesOnClicked: false);

    public void WithSupplementOnClick() => PaymenAction(priceExtraPay, hasWithResourcesOnClicked: true);

    public void OrderOnClick()
    {
        if (activeItem is not { resultItem: { } item } plan || HoldsOrder) return;
        Orders.Order(plan);
        Say("Order", item, string.Join(", ", Missing.Select(row => $"{row.item.nameLocalize} × {row.amount}")));
    }

    public void CanselOrderOnClick()
    {
        if (Orders.Ordered?.resultItem is not { } item) return;
        Orders.Cancel();
        Say("Can\u0441elOrder", item);
    }

    protected override void Created()
    {
        base.Created();
        window.OnShow += () =>
        {
            if (printingText.Length == 0) printingText = Translations.Format(windowUIPath + "Slogan");
            if (activeItem == null) Select(Orders.Ordered ?? Offers.LastOrDefault(Orders.Plans[0]));
            else Refresh();
        };
        window.OnHide += () =>
        {
            if (!HoldsOrder) return;
            Orders.Start_OrderQuest();
            if (!HoldsOrder) return; // it has just lapsed
            After(SecondsToJournal, () => QuestJournalUI.Instance?.ShowQuest(QuestJournal.Instance?.FindQuest(SmithOrders.smithOrderQuest)));
        };
    }

    private static uint Carried(ItemAmountRow row) => InventoryManager.GetItemCount(row.item.ID);

    /// <summary>Payment and weapon change hands in one step, and are on the disk before anything else happens.</summary>
    private void PaymenAction(int price, bool hasWithResourcesOnClicked)
    {
        Refresh();
        if (activeItem is not { resultItem: { } item } plan || !(hasWithResourcesOnClicked ? CanPayExtra : CanBuy)) return;
        if (!InventoryManager.HasRoomFor([ItemAmountRow.Whole(item)], plan.requiredItems))
        {
            InventoryManager.SayFull(item);
            return;
        }

        foreach (var row in plan.requiredItems) InventoryManager.RemoveItem(row.item.ID, Math.Min(row.amount, Carried(row)));
        GameManager.Instance!.SpendGold(price);
        Sold?.Invoke(item);
        InventoryManager.AddItem(item);
        Orders.Bought(plan);
        PlayerPrefsExtend.Save();
        Say("Deal", item);
    }

    private void Say(string term, InventoryItemBase item, string missing = "")
    {
        printingText = Translations.Fill(Translations.Format(windowUIPath + term), ("item", item.nameLocalize), ("missing", missing));
        Refresh();
    }

    private void Refresh()
    {
        if (activeItem?.resultItem is { } item && GameManager.Instance is { } game)
        {
            priseToBuy = (int)Math.Round(item.Coins);
            priceExtraPay = priseToBuy + (int)Missing.Sum(row => Math.Ceiling(row.item.Coins * row.amount));
            CanBuy = !Missing.Any() && game.gold >= item.Coins;
            CanPayExtra = Missing.Any() && game.gold >= priceExtraPay;
        }
        Repainted?.Invoke();
    }
}

/// <summary>Nothing is laid onto her counter: its buttons take from the bag.</summary>
public sealed class SmithRules(SmithWindowUI smith) : WindowRules(smith)
{
    public override bool TakesItems => false;
}
