using Kestrin.Holdfast;
using Tavrel.Game.Items;

namespace Tavrel.Game.Locations;

/// <summary>How likely a group fills so many slots.</summary>
public readonly record struct CellSettings(uint CellsCount, float ProbabilityWeight);

/// <summary>A group of a loot table. The entries with its number are its pool.</summary>
public sealed class ItemsGroupSettings
{
    public uint LootGroupID;
    public List<CellSettings> LootGroupCells = [];

    /// <summary>One, unless it says otherwise.</summary>
    public uint GetCellsCount() =>
        LootGroupCells.Count > 0 && LootGeneratorSettings.Pick(LootGroupCells, cells => cells.ProbabilityWeight) is >= 0 and var taken
        ? LootGroupCells[taken].CellsCount : 1;
}

/// <summary>An entry of a grouped table.</summary>
public sealed record ItemSettings
{
    public required InventoryItemBase DatabaseItem;
    public uint LootGroupID, DropWeight = 1;

    /// <summary>What is left of a single piece; stacks are new.</summary>
    public float DurabilityPercentageMin = 1, DurabilityPercentageMax = 100;

    /// <summary>The greatest values themselves are as good as never drawn.</summary>
    public uint StackSizeMin, StackSizeMax, CountOfModsMin, CountOfModsMax;

    internal InventoryItemBase Make(uint largestStack)
    {
        var item = ItemPieces.Stack(DatabaseItem, Math.Min((uint)Chance.Range((float)StackSizeMin, StackSizeMax), largestStack));
        if (item.currentStackSize == 1)
            LootGeneratorSettings.WearDownTo(item, Math.Clamp(Chance.Range(DurabilityPercentageMin, DurabilityPercentageMax), 1, 100) / 100);
        if (item.categoryName == "Weapons") Modify(item, Chance.Range((int)CountOfModsMin, (int)CountOfModsMax));
        return item;
    }

    /// <summary>At most one for each place on the weapon.</summary>
    private static void Modify(InventoryItemBase weapon, int count)
    {
        var fitting = weapon.WeaponModifications.ToList();
        for (int i = 0; i < count && fitting.Count > 0; i++)
        {
            var chosen = Chance.Of(fitting);
            weapon.AddWeaponModification(chosen.WeaponMod);
            fitting.RemoveAll(other => other.ModificationSlot == chosen.ModificationSlot);
        }
    }
}
