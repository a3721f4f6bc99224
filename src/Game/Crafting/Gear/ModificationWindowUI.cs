/*
 * Runs the bench in two modes that share one list: first the weapons from the bag, then the
 * modifications that fit the chosen weapon. Choices gather in chooseModifications and touch no
 * item until OnInstallChoosenModOnWeapon applies them and takes them out of the bag. Each action
 * changes currentItem or that list and then calls Refresh, which updates highlights, buttons and
 * preview together. Going back or hiding the window drops the trial.
 */
using Kestrin.General;
using Kestrin.Holdfast;

namespace Tavrel.Inventory;

/// <summary>The modification bench's window: choose a weapon, try modifications on it, install them.</summary>
public sealed partial class ModificationWindowUI : GearListWindow
{
    public enum ChooseMode { selectWeapons, selectModificaions }

    /// <summary>On trial: nothing changes on any item before they are installed.</summary>
    public readonly List<InventoryItemBase> chooseModifications = [];
    public SettingsForModificationWindow settings = new();
    public Button chooseWeaponButton = null!, backToChoseWeapon = null!, installModButton = null!;

    public void OnActiveModificationMode()
    {
        if (currentItem == null) return;
        ShowPlayersModificationsUI(currentItem);
        Refresh(settings.clipShowModifications);
    }

    /// <summary>
    /// The trial is emptied because its settings belong to one weapon; the weapon itself stays
    /// chosen.
    /// </summary>
    public void OnBackToWeapons()
    {
        chooseModifications.Clear();
        ShowPlayersWeaponsUI();
        Refresh(settings.clipShowWeapons);
    }

    public void OnChooseModification(InventoryItemBase item)
    {
        if (SettingsOf(item) is not { } wanted) return;
        // One modification for each slot: a second for the same slot is ignored until the first is
        // taken off.
        if (chooseModifications.Exists(chosen => SettingsOf(chosen)?.ModificationSlot == wanted.ModificationSlot)) return;
        chooseModifications.Add(item);
        Refresh(settings.clipChooseModification);
    }

    public void OnInstallChoosenModOnWeapon()
    {
        if (currentItem is not { } weapon || !CanInstall()) return;
        // A modification leaves the bag only if the weapon has accepted it.
        foreach (var modification in chooseModifications.ToArray())
            if (weapon.AddWeaponModification(modification.WeaponModificationType)) InventoryManager.RemoveItem(modification.ID, 1);
        weapon.itemCollection?[weapon.index].Repaint();
        // Must come before Refresh, or the bonuses just installed would be counted a second time
        // as trial ones. The list is filled again because the bag has changed.
        chooseModifications.Clear();
        ShowPlayersModificationsUI(weapon);
        Refresh(settings.clipnIstallModification);
    }

    protected override void Created()
    {
        base.Created();
        window.OnHide += OnWindowHide;
        chooseWeaponButton.Clicked = OnActiveModificationMode;
        backToChoseWeapon.Clicked = OnBackToWeapons;
        installModButton.Clicked = OnInstallChoosenModOnWeapon;
    }

    protected override void OnWindowShown()
    {
        ShowPlayersWeaponsUI();
        Refresh();
    }

    private void OnWindowHide()
    {
        // With both cleared, the repaint also destroys the model copy, and the next opening starts
        // from the first weapon.
        currentItem = null;
        chooseModifications.Clear();
        RepaintCurrentWeapon();
    }

    private void ShowPlayersWeaponsUI()
    {
        InventoryItemBase[] weapons =
            [.. InventoryManager.GetItemInventory().Where(item => item is EquippableInventoryItem { AvailableWeaponModificationSlots.Count: > 0 })];
        // Keeps the weapon chosen before, so coming back from the modifications does not jump to
        // the first.
        currentItem = currentItem.OrNone() ?? weapons.FirstOrDefault();
        ShowList(weapons, weapon =>
        {
            currentItem = weapon;
            Refresh(settings.clipChooseWeapon);
        });
        ActiveVisualMode(ChooseMode.selectWeapons);
    }

    private void ShowPlayersModificationsUI(InventoryItemBase weapon)
    {
        // Equal rarity is required here, and GetInstalledItemInSlot relies on it to find the item
        // again from its kind.
        var fitting = InventoryManager.GetItemInventory()
            .Where(item => item.rarity == weapon.rarity && weapon.CanInstallWeaponModification(item.WeaponModificationType));
        ShowList([.. fitting], OnChooseModification);
        ActiveVisualMode(ChooseMode.selectModificaions);
    }

    private void ActiveVisualMode(ChooseMode mode)
    {
        bool listsWeapons = mode == ChooseMode.selectWeapons;
        chooseWeaponButton.Object.SetActive(listsWeapons);
        backToChoseWeapon.Object.SetActive(!listsWeapons);
        installModButton.Object.SetActive(!listsWeapons);
        nothingListed.Term = listsWeapons ? "Modification/NoWeapons" : "Modification/NoModifications";
    }

    private void Refresh(SoundClip? sound = null)
    {
        Highlight(item => item == currentItem || chooseModifications.Contains(item));
        // Usable while a place is free: 2 installed of 3 will do, 3 of 3 will not. No list of
        // installed ones counts as 0.
        chooseWeaponButton.IsUsable =
            currentItem is { } weapon && (weapon.InstalledWeaponModifications?.Count ?? 0) < weapon.AvailableWeaponModificationSlots.Count;
        chooseWeaponButton.WhyNot = currentItem == null ? "Bag/ChooseFirst" : "WhyNot/FullyFitted";
        installModButton.IsUsable = CanInstall();
        installModButton.WhyNot = chooseModifications.Count == 0 ? "Bag/ChooseFirst" : "WhyNot/TooWorn";
        RepaintCurrentWeapon();
        if (sound != null) AudioManager.AudioPlayOneShot(new() { audioClip = sound });
    }

    /// <summary>
    /// The weapon must keep some durability: with 20 left, a modification of -25 would bring it to
    /// -5 and is refused, as is exactly 0.
    /// </summary>
    private bool CanInstall() => chooseModifications.Count > 0 && GetStatsOfWeapon().durability + GetStatsFromModifications().durability > 0;

    /// <summary>
    /// Bonuses are the weapon's own, so the same modification can give others on another weapon.
    /// Null without a weapon or a matching entry.
    /// </summary>
    private WeaponModificationSettings? SettingsOf(InventoryItemBase modification) =>
        currentItem?.WeaponModifications.Find(setting => setting.WeaponMod == modification.WeaponModificationType);
}
