using Tavrel.Content.Tests.Bag;

namespace Tavrel.Content.Tests.Trading;

/// <summary>A hero with an empty bag, and the windows of the traders.</summary>
public abstract class AtTheCounter : AtTheBag
{
    protected static GameManager State => GameManager.Instance!;
    protected static CapUI Shop => InventoryManager.instance!.capShop!;

    /// <summary>Opens a shop that has just these, and puts them all into the basket.</summary>
    protected void Choose(TypeShop kind, params CapShopItem[] offers)
    {
        var stock = kind switch { TypeShop.CapShop => State.capShop, TypeShop.CreditShop => State.creditShop, _ => State.bar };
        stock.Clear();
        foreach (var (slot, offer) in offers.Index()) stock[slot] = offer;
        Shop.Show(kind);
        game.Until(() => game.Sees("Offers/Slot 1"), 1);
        for (int slot = 1; slot <= offers.Length; slot++)
        {
            Pause();
            game.Do($"double Offers/Slot {slot}");
        }
    }
}
