using Kestrin.General.UI;
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Items;

namespace Tavrel.Inventory;

/// <summary>Offers, and a basket to move them into. Both hold copies: the stock itself changes only when something is paid for.</summary>
public abstract class ShopWindow : Component
{
    /// <summary>Sent to the quests after each purchase.</summary>
    public const string PurchaseMessage = "ShopPurchase";

    /// <summary>The shop's offers, basket or message, or the hero's money, have changed.</summary>
    public event Action? Repainted;

    public UIWindow window => Object.GetOrAdd<UIWindow>();
    public ItemCollectionBase shopCollection => field ??= Collection("Shop");
    public ItemCollectionBase selectedItemsCollection => field ??= Collection("Basket");

    /// <summary>The hero's money in the shop's currency.</summary>
    public abstract int Fund { get; }

    /// <summary>The price of the basket.</summary>
    public virtual int Total => selectedItemsCollection.Held.Sum(PriceOf);
    public abstract bool CanBuy { get; }

    protected static GameManager Game => GameManager.Instance!;

    /// <summary>The price of the whole stack.</summary>
    public abstract int PriceOf(InventoryItemBase item);

    public void RepaintLayout() => Repainted?.Invoke();

    protected abstract void OnWindowShown();

    protected override void Created()
    {
        window.OnShow += OnWindowShown;
        shopCollection.Changed += RepaintLayout;
        selectedItemsCollection.Changed += RepaintLayout;
    }

    /// <summary>Empties the basket and lays the stock out. An offer of an item that doesn't exist is passed over.</summary>
    protected void ShopRepaint(IEnumerable<CapShopItem> stock)
    {
        foreach (var copy in shopCollection.Held.Concat(selectedItemsCollection.Held).ToArray())
        {
            copy.itemCollection!.SetItem(copy.index, null);
            copy.Object.Destroy();
        }
        foreach (var (slot, entry) in stock.Where(entry => (uint)entry.ID < ItemManager.database.items.Length).Take(ShopStock.Slots).Index())
            shopCollection.SetItem((uint)slot, ItemPieces.Restore(entry.ID, (uint)entry.amount, entry.durability, entry.repair, null));
        RepaintLayout();
    }

    /// <summary>Hands over whatever of the basket fits into the bag, each thing in one step with its payment. The rest stays.</summary>
    /// <returns>Whether anything was bought.</returns>
    protected bool SellBasket(Action<InventoryItemBase> pay)
    {
        bool hasSold = false;
        foreach (var item in selectedItemsCollection.Held.ToArray())
        {
            bool isReanimator = item.ID == (uint)ItemName.Heal_Reanimator;
            if (!isReanimator && !InventoryManager.CanAddItem(item))
            {
                InventoryManager.SayFull(item);
                continue;
            }
            pay(item);
            selectedItemsCollection.RemoveItem(item);
            item.itemCollection = null;
            if (isReanimator)
            {
                Game.reanimator++;
                item.Object.Destroy();
            }
            else InventoryManager.AddItems([item]);
            hasSold = true;
        }
        if (hasSold) QuestBus.Send(this, PurchaseMessage);
        return hasSold;
    }

    private ItemCollectionBase Collection(string name)
    {
        var collection = new SceneObject(name, Object).Add<ItemCollectionBase>(made => made.collectionName = name);
        collection.Resize(ShopStock.Slots);
        return collection;
    }
}

/// <summary>Things move between offers and basket, or among the hero's own, and never across the counter.</summary>
public sealed class ShopRules(ShopWindow shop) : WindowRules(shop.selectedItemsCollection, shop.window)
{
    public override bool Allows(UIDragModel drag) => IsHeros(drag.startItemCollection) == IsHeros(drag.endItemCollection) && base.Allows(drag);

    public override bool TakesItems => false;

    /// <summary>An offer means nothing but to be bought, so the second click may take its time.</summary>
    public override bool SendsWhatIsChosenAgain(ItemCollectionBase? from) => !IsHeros(from);

    public override bool Release(InventoryItemBase item)
    {
        var other = item.itemCollection == shop.shopCollection ? shop.selectedItemsCollection : shop.shopCollection;
        return other.FindFirstEmptySlot(item) is >= 0 and var slot && item.itemCollection!.SwapOrMerge(item.index, other, (uint)slot);
    }
}
