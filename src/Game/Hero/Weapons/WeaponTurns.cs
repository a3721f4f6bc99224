using Kestrin.Holdfast;
using Tavrel.Game.Core;

namespace Tavrel.Game.Hero;

/// <summary>
/// Which weapon of the bag the key draws. Pressed again and again, it goes through all that the hero carries: first those that he has fought with, the last one
/// first, then the others from the strongest down. Only a blow changes that order, so that one press leads back to the weapon before this.
/// </summary>
public sealed class WeaponTurns(PlayerMainCharacterController hero)
{
    private const string FoughtWithKey = "WeaponsHeld";

    /// <summary>Handed to him for what comes now, and he hasn't held it yet.</summary>
    private InventoryItemBase? offered;

    private bool hasBroken;

    public InventoryItemBase? Next { get; private set; }

    public bool IsOffered => offered != null && Next == offered;

    /// <summary>What he could hold in place of the weapon that has broken in his hand, which is empty since.</summary>
    public InventoryItemBase? Spare => hasBroken ? Next : null;

    /// <summary>Beside what he holds he carries something that is no mere tool.</summary>
    public bool HasOther => hero.currentInventoryWeapon != null && Next is { } next && !IsTool(next);

    /// <summary>The kinds of weapons that he has fought with, the latest first. A weapon that comes back out of a box is still his.</summary>
    private static int[] FoughtWith
    {
        get => PlayerPrefsX.GetIntArray(FoughtWithKey);
        set => PlayerPrefsX.SetIntArray(FoughtWithKey, value);
    }

    /// <param name="weapon">None for bare hands.</param>
    public void Hold(InventoryItemBase? weapon)
    {
        if (weapon != null) hasBroken = false;
        if (weapon == offered) offered = null;
        Choose();
    }

    /// <summary>He has struck or shot somebody with it.</summary>
    public void Fight(InventoryItemBase weapon)
    {
        int[] before = FoughtWith;
        int kind = (int)weapon.ID;
        if (before is [var last, ..] && last == kind) return;
        FoughtWith = [kind, .. before.Where(other => other != kind)];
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

    /// <summary>After each change in his bag. A tool is a weapon once he has fought with it, or while his hand is empty.</summary>
    public void Choose()
    {
        int[] before = FoughtWith;
        var inHand = hero.currentInventoryWeapon;
        InventoryItemBase[] others = [.. InventoryManager.GetItemInventory().Where(own => own is EquippableInventoryItem { weaponType: not WeaponType.None, DurabilityPercentage: > 0 }
            && (inHand == null || !IsTool(own) || before.Contains((int)own.ID)))];
        uint[] round = [.. others.Concat(inHand == null ? [] : [inHand])
            .OrderBy(own => Array.IndexOf(before, (int)own.ID) is >= 0 and var place ? place : int.MaxValue)
            .ThenBy(IsTool)
            .ThenByDescending(InventoryManager.DamageInASecond)
            .ThenBy(static own => own.ID) // wherever in his bag they lie
            .Select(static own => own.ID).Distinct()];
        int now = inHand == null ? -1 : Array.IndexOf(round, inHand.ID);
        Next = others.OrderByDescending(own => own == offered)
            .ThenBy(own => (Array.IndexOf(round, own.ID) - now - 1 + round.Length) % round.Length) // another of the same kind comes last
            .FirstOrDefault();
    }

    private bool IsTool(InventoryItemBase own) => hero.WorkOf(own) != null;
}
