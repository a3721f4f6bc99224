using Kestrin.Holdfast;
using Tavrel.Game.Core;

namespace Tavrel.Game.Hero;

/// <summary>
/// Which weapon of the bag the key draws: of the other sort, near or far, the one that the hero held last. If he carries only one sort, the one before this.
/// What he finds, stores, mends or breaks changes nothing, unless that weapon is gone.
/// </summary>
public sealed class WeaponTurns(PlayerMainCharacterController hero)
{
    private const string HeldKey = "WeaponsHeld";

    /// <summary>Handed to him for what comes now, and he hasn't held it yet.</summary>
    private InventoryItemBase? offered;

    private bool hasBroken;

    public InventoryItemBase? Next { get; private set; }

    public bool IsOffered => offered != null && Next == offered;

    /// <summary>What he could hold in place of the weapon that has broken in his hand, which is empty since.</summary>
    public InventoryItemBase? Spare => hasBroken ? Next : null;

    /// <summary>Beside what he holds he carries something that is no mere tool.</summary>
    public bool HasOther => hero.currentInventoryWeapon != null && Next is { } next && !IsTool(next);

    /// <summary>The kinds of weapons that he has held, the latest first. A weapon that comes back out of a box is still his.</summary>
    private static int[] Held
    {
        get => PlayerPrefsX.GetIntArray(HeldKey);
        set => PlayerPrefsX.SetIntArray(HeldKey, value);
    }

    /// <param name="weapon">None for bare hands.</param>
    public void Hold(InventoryItemBase? weapon)
    {
        if (weapon != null)
        {
            hasBroken = false;
            if (weapon == offered) offered = null;
            int kind = (int)weapon.ID;
            Held = [kind, .. Held.Where(other => other != kind)];
        }
        Choose();
    }

    /// <summary>Handed to him for what comes now, so it is the next.</summary>
    public void Offer(InventoryItemBase? weapon)
    {
        if (weapon == hero.currentInventoryWeapon) return;
        offered = weapon;
        Choose();
    }

    /// <summary>The key puts the next one into his hand.</summary>
    public void Draw() => Next?.Use();

    public void Lose() => hasBroken = true;

    /// <summary>
    /// After each change in his bag. Of what he has never held, what the key has been showing stays, and an empty hand gets the strongest: but nothing that a task
    /// wants to have, and a tool only where there is nothing else.
    /// </summary>
    public void Choose()
    {
        int[] held = Held;
        var inHand = hero.currentInventoryWeapon;
        var sort = (inHand ?? (held is [var last, ..] ? ItemManager.database[(ItemName)last] : null))?.weaponType ?? WeaponType.Melee;
        Next = InventoryManager.GetItemInventory()
            .Where(own => own is EquippableInventoryItem { weaponType: not WeaponType.None, DurabilityPercentage: > 0 }
                && (held.Contains((int)own.ID) || !IsWanted((ItemName)own.ID) && (inHand == null || !IsTool(own))))
            .OrderByDescending(own => own == offered)
            .ThenByDescending(own => own.weaponType != sort)
            .ThenBy(own => own.ID != inHand?.ID && Array.IndexOf(held, (int)own.ID) is >= 0 and var place ? place : int.MaxValue)
            .ThenBy(IsTool)
            .ThenByDescending(own => inHand != null && own == Next)
            .ThenByDescending(InventoryManager.DamageInASecond)
            .FirstOrDefault();
    }

    private static bool IsWanted(ItemName item) => InventoryManager.instance?.box is { } box && box.IsWanted(item) && !box.IsToBeUsed(item);

    private bool IsTool(InventoryItemBase own) => hero.WorkOf(own) != null;
}
