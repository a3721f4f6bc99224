using Kestrin.General;
using Kestrin.Holdfast;
using Tavrel.Game.Crafting;
using Tavrel.Game.Hero;

namespace Tavrel.Inventory;

/// <summary>Repairs a weapon or a garment with a kit. Each repair lowers the most durability that the item can have.</summary>
public sealed class RepairKitUI : GearServiceWindow
{
    private const int PercentOfARepair = 10;
    private const float UsedUpOpacity = 0.4f;
    private static readonly EquipmentName[] garments = [EquipmentName.Head, EquipmentName.Body, EquipmentName.Legs, EquipmentName.Boots];
    private bool isWeaponKit;

    /// <summary>Percentage points of the maximum that one repair costs.</summary>
    public int incrementRepair = PercentOfARepair;

    /// <summary>The kit; none when the last is used up.</summary>
    public InventoryItemBase? repairItem;
    public Slot repairKitSlot = null!;
    public Label restoreDescription = null!, loseDescription = null!;

    /// <summary>In order: lost to repairs, durability, lost after this repair, durability after it.</summary>
    public (Gauge Slider, Label Percent)[] readings = [];
    public SceneObject weaponBackground = null!, armorBackground = null!;
    public Button repairButton = null!;
    public AudioClipInfo? repairAudioClip;

    public static bool IsKit(InventoryItemBase? item) =>
        (ItemName?)item?.ID is ItemName.Resources_WeaponRepairKit or ItemName.Resources_ArmorRepairKit;

    public void Open(InventoryItemBase kit)
    {
        repairItem = kit;
        window.Show();
    }

    /// <summary>What mends a weapon in his hand also mends one out of the bag, and a unique one like any other.</summary>
    private static bool IsFor(ItemNameCategory category, InventoryItemBase? item) =>
        IsOf(item, category) || category == ItemNameCategory.Weapons && IsOf(item, ItemNameCategory.WeaponUnique);

    public static ItemName KitFor(InventoryItemBase item) =>
        IsFor(ItemNameCategory.Weapons, item) ? ItemName.Resources_WeaponRepairKit : ItemName.Resources_ArmorRepairKit;

    /// <summary>For what he wears. The kit comes out of a box at home if he carries none.</summary>
    public void OpenFor(InventoryItemBase worn)
    {
        var kit = ItemManager.database[KitFor(worn)]!;
        if (InventoryManager.GetItemCount(kit.ID) == 0) HomeStock.Fetch(kit, 1);
        if (InventoryManager.Find(kit.ID) is not { } own)
        {
            InventoryManager.SayFull(kit);
            return;
        }
        Open(own);
        Choose(worn);
    }

    /// <summary>Whether a repair would leave the chosen item better than it is.</summary>
    public bool CanRepair2() => currentItem is { } item && CanMend(item);

    public bool CanRepair() => CanRepair2() && repairItem != null && repairItem.currentStackSize > 0;

    public void Repair()
    {
        if (!window.isVisible || !CanRepair()) return;
        var item = currentItem!;
        item.repair += incrementRepair;
        item.durability = item.MaxDurability - LeftBy(item, item.repair);
        item.itemCollection?[item.index].Repaint();
        QuestBus.Send(this, "Repaired:" + item.name);
        if (isWeaponKit) PlayerMainCharacterController.Instance?.UpdateWeaponUI();
        else PlayerMainCharacterController.Instance?.UpdateArmorUI();
        UseUpKit(repairItem!);
        RepaintLayout();
        AudioManager.AudioPlayOneShot(repairAudioClip);
        if (!Listed.Any(CanMend)) window.Hide();
    }

    public override void RepaintLayout()
    {
        base.RepaintLayout();
        weaponBackground.SetActive(currentItem != null && isWeaponKit);
        armorBackground.SetActive(currentItem != null && !isWeaponKit);
        repairButton.IsUsable = CanRepair();
        repairButton.WhyNot = WhyNot;
        restoreDescription.Enabled = loseDescription.Enabled = currentItem != null;
        readings[0].Slider.Object.Parent!.SetActive(currentItem != null);
        if (currentItem is not { } item) return;
        float before = 100 * item.DurabilityPercentage, after = 100f * LeftBy(item, item.repair + incrementRepair) / item.MaxDurability;
        repairButton.Kind = IsWorthAKit(item) ? ButtonKind.Main : ButtonKind.Plain;
        if (!CanRepair2()) restoreDescription.Term = "Inventory/NonRepair_Text";
        else restoreDescription.Term = IsWorthAKit(item) ? "Inventory/RepairKitRestore_Text" : "Inventory/PoorRepair_Text";
        restoreDescription.SetValue("restoreDurability", $"+{MathF.Round(after - before)}%");
        loseDescription.Term = CanRepair2() ? "Inventory/RepairKitLose_Text" : "Inventory/MaxDurability_Text";
        loseDescription.SetValue("CategoryName", item.categoryNameLocalize);
        loseDescription.SetValue("loseDurability", $"{MathF.Round(100 - after)}%");
        readings[^1].Slider.Color = after > before ? Palette.Good : Palette.Bad;
        SetRepairInfo(100 - 100f * LeftBy(item, item.repair) / item.MaxDurability, before, 100 - after, after);
    }

    private string WhyNot
    {
        get
        {
            if (currentItem == null) return "Bag/ChooseFirst";
            return CanRepair2() ? "WhyNot/NoKit" : "Inventory/NonRepair_Text";
        }
    }

    protected override void Started() => repairButton.Clicked = Repair;

    protected override void OnWindowShown()
    {
        if (repairItem is not { } kit) return;
        isWeaponKit = kit.ID == (uint)ItemName.Resources_WeaponRepairKit;
        var category = isWeaponKit ? ItemNameCategory.Weapons : ItemNameCategory.Clothes;
        var pocket = InventoryManager.GetCurrentSkillbarItem();
        InventoryItemBase?[] worn = [.. (isWeaponKit ? [EquipmentName.Weapon] : garments).Select(InventoryManager.GetCurrentEquippableItem)];
        Offer(
        [
            .. InventoryManager.GetItemInventory().Where(item => IsFor(category, item)),
            .. worn,
            IsFor(category, pocket) ? pocket : null,
        ]);
        FetchMore(kit);
        repairItem = kit = InventoryManager.Find(kit.ID) ?? kit; // the one out of a box may just have been fetched
        ShowKit(kit, kit.currentStackSize);
        if (Listed.Where(CanMend).MinBy(item => (!IsWorthAKit(item), !worn.Contains(item), !MendingTip.IsDue(item), -Gain(item))) is { } likely) Choose(likely);
    }

    /// <summary>Out of his boxes at home, so that there is one for everything that is worth it.</summary>
    private void FetchMore(InventoryItemBase kit)
    {
        long lacking = Listed.Count(item => CanMend(item) && IsWorthAKit(item)) - InventoryManager.GetItemCount(kit.ID);
        if (lacking > 0) HomeStock.Fetch(ItemManager.database.items[kit.ID], (uint)lacking);
    }

    protected override string? StatText(InventoryItemBase item, StatDecorator stat)
    {
        if (item.InstalledWeaponModifications is not { Count: > 0 }) return null;
        var stats = ItemManager.database.Hero;
        float? value;
        if (stat.stat == stats.statDamage) value = WeaponModificationSettings.GetWeaponDamageStat(item);
        else if (stat.stat == stats.statAttackSpeed) value = WeaponModificationSettings.GetWeaponAttackSpeedStat(item);
        else if (stat.stat == stats.statAttackRange) value = WeaponModificationSettings.GetWeaponRangeStat(item);
        else value = null;
        return value is { } modified ? FormattableString.Invariant($"{modified:0.##}") : null;
    }

    /// <summary>A repair gives it more than it takes away for good.</summary>
    public static bool IsWorthAKit(InventoryItemBase item) => 100 * Gain(item) > PercentOfARepair;

    private bool CanMend(InventoryItemBase item) => item.repair + incrementRepair < item.maxRepair
        && item.MaxDurability - item.durability < LeftBy(item, item.repair + incrementRepair);

    /// <summary>What a repair brings, from 0 to 1 of what the thing is good for when new.</summary>
    private static float Gain(InventoryItemBase item) =>
        (LeftBy(item, item.repair + PercentOfARepair) - (item.MaxDurability - item.durability)) / (float)Math.Max(1, item.MaxDurability);

    /// <summary>What it is good for after a repair that has brought the loss to so many percent. What has few shots in it loses a whole one.</summary>
    private static int LeftBy(InventoryItemBase item, int repair) => item.MaxDurability * (item.maxRepair - repair) / 100;

    private void UseUpKit(InventoryItemBase kit)
    {
        ShowKit(kit, kit.currentStackSize - 1);
        if (kit.currentStackSize > 1)
        {
            kit.currentStackSize--;
            kit.itemCollection?[kit.index].Repaint();
            return;
        }
        kit.itemCollection?.RemoveItem(kit);
        kit.Object.Destroy();
        repairItem = null;
    }

    private void ShowKit(InventoryItemBase kit, uint count)
    {
        repairKitSlot.Item = kit.Face() with { Amount = $"{count}" };
        repairKitSlot.Object.GetOrAdd<ElementGroup>().Opacity = count > 0 ? 1 : UsedUpOpacity;
    }

    private void SetRepairInfo(params float[] percents)
    {
        foreach (var ((slider, text), percent) in readings.Zip(percents))
        {
            slider.Value = percent / 100;
            text.Text = $"{MathF.Round(percent)}%";
        }
    }
}
