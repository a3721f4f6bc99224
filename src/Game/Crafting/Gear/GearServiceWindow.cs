using Kestrin.Holdfast;

namespace Tavrel.Inventory;

/// <summary>A list of weapons and clothes beside the name, picture and stats of the chosen one.</summary>
public abstract class GearServiceWindow : GearListWindow
{
    public Label itemName = null!;
    public Picture itemIcon = null!;
    public SceneObject statContainer = null!;

    /// <summary>Makes a row in the given parent.</summary>
    public Func<SceneObject, RepairStat> statPrefab = null!;

    public virtual void RepaintLayout()
    {
        Highlight(item => item == currentItem);
        itemName.Text = currentItem?.nameLocalize ?? "";
        itemIcon.Image = currentItem?.icon;
        itemIcon.Enabled = currentItem != null;
        SetStats();
    }

    /// <summary>Lists those that can be worn or held and are no bag, and chooses the first.</summary>
    protected void Offer(IEnumerable<InventoryItemBase?> items)
    {
        InventoryItemBase[] gear = [.. items.OfType<EquippableInventoryItem>().Where(item => item.extendBySlots == 0).Distinct()];
        ShowList(gear, Choose);
        currentItem = gear.FirstOrDefault();
        RepaintLayout();
    }

    protected virtual void Choose(InventoryItemBase item)
    {
        currentItem = item;
        RepaintLayout();
    }

    /// <summary>The text of a stat's row, where it is not the stat's own value.</summary>
    protected virtual string? StatText(InventoryItemBase item, StatDecorator stat) => null;

    protected static bool IsOf(InventoryItemBase? item, ItemNameCategory category) => item?.categoryName == $"{category}";

    private void SetStats()
    {
        foreach (var row in statContainer.Children.ToArray()) row.Destroy();
        if (currentItem is not { } item) return;
        foreach (var stat in item.stats.Where(static stat => stat is { stat.icon.Length: > 0, floatValue: > 0 }))
        {
            var row = statPrefab(statContainer);
            row.Show(stat, StatText(item, stat));
            if (stat.stat == ItemManager.database.Hero.statDurability) row.statName.Term = "Inventory/HitsWhenNew"; // gauges show what is left of it
        }
    }
}
