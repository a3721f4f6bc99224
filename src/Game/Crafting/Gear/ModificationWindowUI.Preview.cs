/*
 * Draws the chosen weapon together with the modifications on trial. RepaintCurrentWeapon runs
 * after each change of currentItem or chooseModifications and rebuilds the model, the slots and
 * the numbers from those two, so nothing here has to be kept in step by hand. The numbers add the
 * trial bonuses to the weapon's present stats, and CanInstall uses the same two sums to decide
 * whether the result may be installed. Clicking a slot takes its trial modification off again and
 * starts another refresh.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Crafting;
using Tavrel.Game.Hero;
using Tavrel.Game.Items;

namespace Tavrel.Inventory;

/// <summary>The weapon as it would be: its model, its slots and its numbers.</summary>
public sealed partial class ModificationWindowUI
{
    public readonly record struct WeaponStats(float attackRange, float attackSpeed, float damage, float durability)
    {
        /// <summary>
        /// The numbers follow the order of statRows; whatever is not 0, 1 or 2 reads durability.
        /// </summary>
        public float this[int row] => row switch { 0 => attackRange, 1 => attackSpeed, 2 => damage, _ => durability };

        public WeaponStats With(WeaponModificationSettings bonus) =>
            new(attackRange + bonus.Range, attackSpeed + bonus.AttackSpeed, damage + bonus.Damage, durability + bonus.Durability);
    }

    public sealed record StatRow(Label baseValue, Label changeValue, Label resultValue, SceneObject line);

    public Label repairItemName = null!;
    public ModelView cameraForVisual = null!;

    /// <summary>One for each of <see cref="SettingsForModificationWindow.sequenceSlots"/>.</summary>
    public List<UI_ModificationSlot> slots = [];

    /// <summary>In the order of <see cref="WeaponStats"/>.</summary>
    public List<StatRow> statRows = [];
    private SceneObject? modelWeaponForVisual;

    /// <summary>The weapon's maximum durability already holds that of its modifications, so that is not added again.</summary>
    public WeaponStats GetStatsOfWeapon() => currentItem is not { } weapon ? default : new(
        WeaponModificationSettings.GetWeaponRangeStat(weapon), WeaponModificationSettings.GetWeaponAttackSpeedStat(weapon),
        WeaponModificationSettings.GetWeaponDamageStat(weapon), weapon.MaxDurability - weapon.durability);

    /// <summary>
    /// A modification for which the weapon has no settings adds nothing, and an empty trial gives
    /// zeros.
    /// </summary>
    public WeaponStats GetStatsFromModifications() =>
        chooseModifications.Select(SettingsOf).OfType<WeaponModificationSettings>().Aggregate(default(WeaponStats), (sum, bonus) => sum.With(bonus));

    private void RepaintCurrentWeapon()
    {
        RepaintWeaponModelUI();
        RepaintSlotsUI();
        RepaintStatsUI();
    }

    private void RepaintWeaponModelUI()
    {
        // This window owns the copy, so the last one must go before its field is overwritten, or
        // old models would pile up.
        modelWeaponForVisual.OrNone()?.Destroy();
        repairItemName.Text = currentItem?.nameWithTier ?? "";
        // Stays null without a weapon or a template, and the view is then shown null.
        modelWeaponForVisual = currentItem == null ? null
            : Catalogue.Template(EquipmentHandler.Templates + (ItemName)currentItem.ID)?.Copy(Object, copy => copy.SetActive(false));
        if (modelWeaponForVisual?.Get<WeaponController>() is { } model)
        {
            // A model exists only where currentItem does, which is why the null check can be
            // waived here.
            model.EnableModificationVisuals(currentItem!.InstalledWeaponModifications);
            foreach (var chosen in chooseModifications) model.EnableModificationVisual(chosen.WeaponModificationType);
        }
        cameraForVisual.Show(modelWeaponForVisual);
    }

    private void RepaintSlotsUI()
    {
        foreach (var (index, view) in slots.Index())
        {
            // Slot views and sequenceSlots are matched by position, so there must be no more views
            // than entries.
            var slot = SettingsForModificationWindow.sequenceSlots[index];
            view.Object.SetActive(currentItem?.AvailableWeaponModificationSlots.Contains(slot) == true);
            // A place that the weapon lacks stays hidden and is left as it was. Past this line
            // currentItem is not null.
            if (!view.Object.IsActiveSelf) continue;
            var installed = GetInstalledItemInSlot(currentItem!, slot);
            // What is installed takes the place, so a trial modification shows only in an empty
            // one.
            var chosen = view.choosenMod = installed != null ? null : chooseModifications.Find(item => Fits(item.WeaponModificationType, slot));
            view.face.Item = (installed ?? chosen)?.Face() is { } face ? face with { Amount = "" } : null;
            view.face.Ghost = settings.weaponModificationSlotDisable[index];
            view.face.IsSelected = chosen != null;
            // Set anew at each repaint, so that it holds the modification shown now. A click on an
            // installed or empty slot does nothing.
            view.face.Clicked = () =>
            {
                if (chosen != null && chooseModifications.Remove(chosen)) Refresh(settings.clipCancelModification);
            };
        }
    }

    private void RepaintStatsUI()
    {
        WeaponStats current = GetStatsOfWeapon(), bonuses = GetStatsFromModifications();
        foreach (var (index, row) in statRows.Index())
        {
            // With 80 durability left and a bonus of -30, the row reads 80, -30 and 50. Only a
            // gain needs its sign added; a loss brings its own minus.
            float change = bonuses[index], result = current[index] + change;
            row.baseValue.Text = Number(current[index]);
            row.changeValue.Text = (change > 0 ? "+" : "") + Number(change);
            row.resultValue.Text = Number(result);
            row.resultValue.Color = result < 0 ? settings.redColor : settings.greenColor;
            row.changeValue.Enabled = row.resultValue.Enabled = change != 0;
            row.line.SetActive(change != 0);
        }
    }

    /// <summary>
    /// The weapon stores only kinds, so the item to show is looked up in the database by kind and
    /// by the weapon's own rarity. Null if nothing is installed there.
    /// </summary>
    private static InventoryItemBase? GetInstalledItemInSlot(InventoryItemBase weapon, WeaponModificationSlot slot) =>
        (weapon.InstalledWeaponModifications ?? []).Where(kind => Fits(kind, slot))
        .Select(kind => ItemManager.database.items.FirstOrDefault(item => item.WeaponModificationType == kind && item.rarity == weapon.rarity))
        .FirstOrDefault();

    /// <summary>
    /// A kind missing from matchModSlots fits nowhere.
    /// </summary>
    private static bool Fits(WeaponModification kind, WeaponModificationSlot slot) =>
        SettingsForModificationWindow.matchModSlots.TryGetValue(kind, out var place) && place == slot;

    private static string Number(float value) => FormattableString.Invariant($"{value:0.##}");
}
