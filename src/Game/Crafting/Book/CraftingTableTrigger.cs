using Kestrin.General;
using Kestrin.General.UI;
using Kestrin.Holdfast;
using Tavrel.Game.Crafting;

namespace Tavrel.Inventory;

public enum TableType { Craft, Disassemble, Modify, UniversalAssembly }
public enum LevelTable { Level0, Level1, Level2, Level3, Level4, Level5 }

/// <summary>A desk: it opens the crafting window as its own table. One of level L has L - 1 lines, and makes tiers up to L.</summary>
public sealed class CraftingTableTrigger : Component, ICraftingTable, ITriggerCallbacks, ITriggerWindowContainer
{
    public TableType tableType;
    public CraftingCategory category = null!;

    /// <summary>The kind of weapon that it makes; none for a desk that makes no weapons.</summary>
    public WeaponType weaponType = WeaponType.None;
    public LevelTable level;

    /// <summary>The item that it was built from.</summary>
    public InventoryItemBase item = null!;

    public string uniqueName { get; set; } = "";
    public bool upgradeBox { get; set; }
    public int AssemblyLines => (int)LevelTable.Level5 - 1;
    public UIWindow? window => CraftingStandardUI?.window;

    /// <summary>The id of the desk's item while the desk can still be upgraded, else -1.</summary>
    public int itemID => tableType == TableType.Craft && level < LevelTable.Level5 ? (int)item.ID : -1;

    private static CraftingWindowStandard? CraftingStandardUI => InventoryManager.instance?.craftingStandard;

    /// <summary>Whether such things are made here; a gun desk makes the modifications too.</summary>
    public bool IsFor(InventoryItemBase made) => made.weaponType == weaponType
        || weaponType == WeaponType.Range && made.category?.ID == (uint)ItemNameCategory.Modifiers;

    public void ShowWindow()
    {
        upgradeBox = false;
        CraftingStandardUI?.ShowTable(this);
    }

    public InventoryAssemblyLine[] ReadLines()
    {
        if (tableType != TableType.Craft || Object.Get<ObjectSaverLoader>() is not { } saver) return [];
        InventoryAssemblyLine[] lines =
            [.. Enumerable.Range(0, AssemblyLines).Select(num => new InventoryAssemblyLine(saver, num, num > (int)level - 2))];
        foreach (var line in lines) line.Init();
        return lines;
    }

    public bool OnTriggerUsed(Player? player)
    {
        ShowWindow();
        return false;
    }

    public bool OnTriggerUnUsed(Player? player)
    {
        if (!upgradeBox && CraftingStandardUI is { } shown && ReferenceEquals(shown.table, this)) shown.window.Hide();
        upgradeBox = false;
        return false;
    }

    protected override void Started() => Object.Get<CraftingEffect>()?.StartShowingEffect(uniqueName);
}
