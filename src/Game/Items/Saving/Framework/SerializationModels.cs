using Tavrel.Game.Items;

namespace Kestrin.Holdfast;

/// <summary>The stored form of a collection. These records are written field by field, in this order.</summary>
public sealed class ItemCollectionSerializationModel
{
    public InventoryItemSerializationModel[] items = [];
    public CurrencyDecoratorSerializationModel[] currencies = [];

    /// <summary>In place of what it holds, so that loading twice gives nothing twice. Items take the first places that fit.</summary>
    public void ToCollection(ItemCollectionBase collection)
    {
        var old = collection.useReferences ? [] : collection.Held.ToArray();
        collection.Clear();
        foreach (var item in old) item.Object.Destroy();
        collection.Resize((uint)items.Length);
        for (uint i = 0; i < items.Length; i++)
        {
            if (!collection.useReferences) collection.AddItem(items[i].ToItem());
            else if (items[i].FindReferenced() is { } item)
            {
                // The item stays where it is held; this slot only shows it.
                var holder = item.itemCollection;
                var index = item.index;
                collection[i].item = item;
                item.itemCollection = holder;
                item.index = index;
                collection[i].Repaint();
            }
        }
        foreach (var money in currencies) collection.SetCurrencyAmount(money.currencyID, money.amount);
    }
}

public sealed class ItemContainerSerializationModel
{
    public InventoryItemSerializationModel[] items = [];

    public void ToContainer(IInventoryItemContainer container) => container.items = Array.ConvertAll(items, item => item.ToItem());
}

public sealed class InventoryItemSerializationModel
{
    /// <summary>-1 for an empty slot.</summary>
    public int itemID = -1;
    public uint amount;
    public int durability;
    public StatDecoratorSerializationModel[] stats = [];
    public string collectionName = "";

    public static InventoryItemSerializationModel FromItem(InventoryItemBase? item) => item == null ? new() : new()
    {
        itemID = (int)item.ID, amount = item.currentStackSize, durability = item.durability, collectionName =
            item.itemCollection?.collectionName ?? "",
        stats = [.. item.stats.Select(own => new StatDecoratorSerializationModel
            { statID = own.stat?.ID ?? -1, value = own.value, actionEffect = own.actionEffect, isFactor = own.isFactor })],
    };

    /// <summary>None for an empty slot, and for an item that there isn't.</summary>
    public InventoryItemBase? ToItem()
    {
        if (ItemManager.database.items.ElementAtOrDefault(itemID) is not { } kind) return null;
        var item = ItemPieces.Of(kind, amount);
        item.durability = durability;
        item.stats = Array.ConvertAll(stats, stat => stat.ToStat());
        return item;
    }

    internal InventoryItemBase? FindReferenced() =>
        amount == 0 || itemID < 0 ? null : ItemCollectionBase.FindByName(collectionName)?.Find((uint)itemID);
}

public sealed class StatDecoratorSerializationModel
{
    public int statID;
    public string value = "";
    public ActionEffect actionEffect;
    public bool isFactor;

    public StatDecorator ToStat() =>
        new(Array.Find(ItemManager.database.statDefinitions, known => known.ID == statID), value, actionEffect, isFactor);
}

public sealed class CurrencyDecoratorSerializationModel
{
    public uint currencyID;
    public float amount;
}
