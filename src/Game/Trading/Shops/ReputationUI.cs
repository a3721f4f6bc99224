/*
 * Offers each id of the game's reputation stock as a lot of one and takes its price from
 * Game.Reputation. Opening the window fills an empty stock before painting it. A purchase goes
 * through SellBasket, whose callback pays for an item and drops its id from the stock; the
 * inventory is saved only if the sale succeeds.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Backend;

namespace Tavrel.Inventory;

/// <summary>Sells single things for the raiders' good opinion. Its stock is drawn anew only when it is bought out.</summary>
public sealed class ReputationUI : ShopWindow
{
    public override int Fund => Game.Reputation;
    /// <summary>
    /// A total of zero is refused, though any fund would cover it.
    /// </summary>
    public override bool CanBuy => Total > 0 && Fund >= Total;

    public override int PriceOf(InventoryItemBase item) => item.ReputationCoins * (int)item.currentStackSize;

    public void OnExchangeButtonClicked()
    {
        if (!CanBuy) return;
        if (SellBasket(item =>
        {
            Game.Reputation -= PriceOf(item);
            GameAnaliticsManager.reputation_spent += PriceOf(item);
            Game.RemoveItemReputationShop((int)item.ID);
        })) Game.SaveInventory();
        RepaintLayout();
    }

    protected override void OnWindowShown()
    {
        if (Game.reputationShop.Count == 0) Game.GenarateReputationShop();
        ShopRepaint(Game.reputationShop.Values.Select(id => new CapShopItem(id, 1)));
    }
}

public sealed class ReputationTrigger : CounterTrigger<ReputationUI>
{
    protected override string Kind => "ReputationShop";

    protected override void Open(ReputationUI counter) => counter.window.Show();
}
