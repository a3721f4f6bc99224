/*
 * Gives the hero his visible body and keeps his armour and weapon in step with it. Loading a body
 * moves the held things to its mount; BindEquipment registers the hand and its weapon slot, then
 * has the inventory show the weapon. When the armour stat changes, the worn pieces are read afresh
 * from InventoryManager, then the HUD gauges and the listeners of OnArmorEquipped are told.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Game.Items;

namespace Tavrel.Game.Hero;

public delegate void EqippedArmorListDelegate(Dictionary<EquipmentName, InventoryItemBase?> equippedArmorFactionParts);

/// <summary>The hero's body, what he wears on it, and his pocket.</summary>
public sealed partial class PlayerMainCharacterController
{
    private static readonly EquipmentName[] armorPlaces = [EquipmentName.Head, EquipmentName.Body, EquipmentName.Legs, EquipmentName.Boots];

    /// <summary>
    /// Handed to listeners itself, not as a copy: the next armour change alters what they hold. An
    /// empty place has a null entry.
    /// </summary>
    private readonly Dictionary<EquipmentName, InventoryItemBase?> equippedArmorFactionParts = [];
    private readonly EquipmentBinder hand = new();

    public int currentArmorValue { get; private set; }

    public event EqippedArmorListDelegate? OnArmorEquipped;

    private SceneObject? ReanimationGO => currentBodyController.OrNone()?.ReanimationEffectObject;

    /// <summary>What he holds goes over into the new hand.</summary>
    public void LoadCharacterBody(MainCharacterBodyType bodyType)
    {
        var old = currentBodyController.OrNone();
        currentBodyController = Catalogue.Make($"Bodies/{bodyType}", Object)?.Get<PlayerCharacterBodyController>();
        hand.equipTransform = currentBodyController?.WeaponMountSlotPosition;
        // Must come before the old body is destroyed, or the held things would go with it. ToArray
        // keeps the loop steady while SetParent takes children away.
        foreach (var held in old?.WeaponMountSlotPosition.Children.ToArray() ?? []) held.SetParent(hand.equipTransform, keepPlace: false);
        old?.Object.Destroy();
        animator.SetInt("Gender", (int)bodyType);
    }

    public void StatArmorChanged(float armor)
    {
        foreach (var place in armorPlaces) equippedArmorFactionParts[place] = InventoryManager.GetCurrentEquippableItem(place);
        // Halves go to the even number: 12.5 becomes 12, 13.5 becomes 14.
        currentArmorValue = (int)MathF.Round(armor);
        StatOf(Stats.statArmor2)?.SetCurrentValueRaw(currentArmorValue);
        UpdateArmorUI();
        OnArmorEquipped?.Invoke(equippedArmorFactionParts);
    }

    public void UpdateArmorUI()
    {
        if (Status.Instance is not { } hud) return;
        Show(EquipmentName.Head, hud.UpdateHeadDurability);
        Show(EquipmentName.Body, hud.UpdateBodyDurability);
        Show(EquipmentName.Legs, hud.UpdateLegsDurability);
        Show(EquipmentName.Boots, hud.UpdateBootsDurability);

        static void Show(EquipmentName place, Action<float, bool> gauge)
        {
            var piece = InventoryManager.GetCurrentEquippableItem(place);
            // The flag tells an empty place (0, true) from a worn piece with no durability left
            // (0, false).
            gauge(piece?.DurabilityPercentage ?? 0, piece == null);
        }
    }

    public void PocketChange() => Status.Instance?.ShowPocket();

    /// <summary>Shows the hero's weapon. His things may have been there before him.</summary>
    private void BindEquipment()
    {
        iPlayer.equipmentBinders = [hand];
        // Stays null if there is no character UI or none of its slots takes weapons.
        hand.equippableSlot = Array.Find(iPlayer.characterUI?.equippableSlots ?? [],
            slot => Array.Exists(slot.equipmentTypes, type => type.equipmentName == EquipmentName.Weapon));
        InventoryManager.EquipItemVisually();
        foreach (var bag in iPlayer.inventoryCollections) bag.Changed += WeaponTurns.Choose;
    }
}
