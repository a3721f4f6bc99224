/*
 * Draws a random selection from a list in which each entry has its own chance, and can put it into
 * a container. The component hands its entries to a new generator when it is created, and replaces
 * the contents of the container beside it with the result. Fewer items than asked for may come
 * out, because entries that fail their roll are not tried again.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Items;

namespace Tavrel.Inventory;

/// <summary>Goes through a shuffled list, and takes each item by its own chance until it has enough.</summary>
public sealed class PercentageItemLootGenerator
{
    public InventoryItemGeneratorItem[] items { get; set; } = [];
    public InventoryItemBase[] result { get; private set; } = [];

    public void SetItems(IEnumerable<InventoryItemBase> kinds, float chance) =>
        items = [.. kinds.Select(kind => new InventoryItemGeneratorItem(kind, chance))];

    /// <summary>
    /// With no game manager or location, the multiplier is looked up under an empty name.
    /// </summary>
    public static float GetLootMultiplier() => LootMultiplierManager.GetLocationMultiplier(GameManager.Instance?.CurrentLocation ?? "");

    public InventoryItemBase[] Generate(int amount, bool createInstances) => Generate(amount, amount, createInstances);

    /// <param name="createInstances">Otherwise it gives the definitions.</param>
    public InventoryItemBase[] Generate(int minAmount, int maxAmount, bool createInstances)
    {
        int amount = Chance.Range(minAmount, maxAmount + 1);
        // Shuffles a copy, so the order of the configured list stays as it was.
        var deck = items.ToArray();
        Chance.Shuffle(deck);
        // Lazy: rolls happen while the result is built and stop once enough are taken. A factor of
        // 0.25 with a multiplier of 2 passes on a roll below 0.5.
        var taken = deck.Where(entry => Chance.Unit < entry.chanceFactor * GetLootMultiplier()).Take(amount);
        return result = [.. taken.Select(entry => createInstances ? Make(entry) : entry.item)];

        static InventoryItemBase Make(InventoryItemGeneratorItem entry) =>
            ItemPieces.Stack(entry.item, (uint)Chance.Range((float)entry.minStackSize, entry.maxStackSize));
    }
}

/// <summary>Fills the box beside it from such a list, as soon as it is there.</summary>
public sealed class InventoryItemPercentageLootGenerator2 : Component, IInventoryItemContainerGenerator
{
    public InventoryItemGeneratorItem[] items = [];
    public bool generateAtGameStart = true;
    public int minAmountTotal, maxAmountTotal;

    public IInventoryItemContainer? container => Object.Get<IInventoryItemContainer>();

    protected override void Created()
    {
        // Asks for instances, so entries arrive as stacks with a rolled size.
        if (generateAtGameStart && container is { } box)
            box.items = [.. new PercentageItemLootGenerator { items = items }.Generate(minAmountTotal, maxAmountTotal, true)];
    }
}
