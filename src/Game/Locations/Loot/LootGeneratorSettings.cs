using Kestrin.Holdfast;

namespace Tavrel.Game.Locations;

/// <summary>
/// A loot table. A grouped one has groups, each of which fills some slots from its own pool; a flat one has one pool, from which
/// nothing is drawn twice. Tables are shared, and no draw changes them.
/// </summary>
public sealed partial class LootGeneratorSettings
{
    private const uint LargestStack = 20;

    /// <summary>Grouped, and not flat.</summary>
    public bool IsNewTable = true;

    /// <summary>What was drawn for one slot of a group isn't drawn for the next.</summary>
    public bool RemoveItemsFromPoolOnDrop = true;
    public List<ItemsGroupSettings> LootGroups = [];
    public List<ItemSettings> LootItems = [];

    /// <summary>Draws what the open place has in the stead of a table that others have too.</summary>
    public static readonly PerRun<Func<LootGeneratorSettings, List<InventoryItemBase>>> OfThePlace = new(static () => static shared => shared.GetLoot());

    /// <summary>New pieces for a container of the open place, by whichever kind of table it is.</summary>
    public List<InventoryItemBase> Draw() => IsNewTable ? OfThePlace.Value(this) : GenerateItems(ChooseNumberCells(CellChanceArray));

    /// <summary>New pieces from the groups.</summary>
    public List<InventoryItemBase> GetLoot() => GetLoot(LargestStack);

    /// <summary>Pieces to be looked at: stacks may be as large as the item allows, and they are gone when the frame ends.</summary>
    public List<InventoryItemBase> GetLootID()
    {
        var loot = GetLoot(uint.MaxValue);
        foreach (var item in loot) item.After(0, item.Object.Destroy);
        return loot;
    }

    /// <summary>The first whose running sum reaches a draw from 1 to the sum of all; so a first weight of 1 all but never wins.</summary>
    /// <returns>-1 for none.</returns>
    internal static int Pick<T>(IReadOnlyList<T> pool, Func<T, float> weightOf)
    {
        float drawn = Chance.Range(1f, pool.Sum(weightOf)), sum = 0;
        for (int i = 0; i < pool.Count; i++)
            if (weightOf(pool[i]) > 0 && (sum += weightOf(pool[i])) >= drawn) return i;
        return -1;
    }

    /// <param name="left">From 0 to 1.</param>
    internal static void WearDownTo(InventoryItemBase item, float left) => item.durability += (int)((1 - left) * Math.Max(0, item.MaxDurability));

    private List<InventoryItemBase> GetLoot(uint largestStack)
    {
        var loot = new List<InventoryItemBase>();
        foreach (var group in LootGroups)
        {
            uint cells = group.GetCellsCount();
            var pool = LootItems.FindAll(entry => entry.LootGroupID == group.LootGroupID);
            for (uint cell = 0; cell < cells; cell++)
            {
                int taken = Pick(pool, entry => entry.DropWeight);
                if (taken < 0) continue;
                loot.Add(pool[taken].Make(largestStack));
                if (RemoveItemsFromPoolOnDrop) pool.RemoveAt(taken);
            }
        }
        return loot;
    }
}
