using Kestrin.Holdfast;
using Tavrel.Game.Core;

namespace Tavrel.Game.Hero;

/// <summary>
/// Which weapon of the bag the key draws: the one that the hero held before this. Pressed on at once, it goes further down the list. What stays in his hand for
/// longer, or has struck or shot, hit or miss, is then the newest. What he never held follows from the strongest down. Tools, weapons that he has replaced by better
/// ones, and what is about to break come last.
/// </summary>
public sealed class WeaponTurns(PlayerMainCharacterController hero)
{
    private const string HeldKey = "WeaponsHeld";

    /// <summary>So long after he has drawn one, the next press goes on from it.</summary>
    private const float SecondsToGoOn = 1;

    /// <summary>Handed to him for what comes now, and he hasn't held it yet.</summary>
    private InventoryItemBase? offered;

    private bool hasBroken, isKept;
    private double drawnAt;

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
        (isKept, drawnAt) = (weapon == null, GameTime.Now);
        if (weapon != null) hasBroken = false;
        if (weapon == offered) offered = null;
        Choose();
    }

    /// <summary>Each frame.</summary>
    public void Follow()
    {
        if (!isKept && GameTime.Now > drawnAt + SecondsToGoOn) Keep();
    }

    /// <summary>He means to hold what he has in his hand.</summary>
    public void Keep()
    {
        if (isKept || hero.currentInventoryWeapon.OrNone() is not { } weapon) return;
        isKept = true;
        int kind = (int)weapon.ID;
        int[] before = Held;
        if (before is [var last, ..] && last == kind) return;
        Held = [kind, .. before.Where(other => other != kind)];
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

    /// <summary>After each change in his bag. A tool is a weapon once he has held it, or while his hand is empty.</summary>
    public void Choose()
    {
        int[] before = Held;
        var inHand = hero.currentInventoryWeapon;
        InventoryItemBase[] others = [.. InventoryManager.GetItemInventory().Where(own => own is EquippableInventoryItem { weaponType: not WeaponType.None, DurabilityPercentage: > 0 }
            && (inHand == null || !IsTool(own) || before.Contains((int)own.ID)))];
        InventoryItemBase[] all = inHand == null ? others : [.. others, inHand];
        uint[] round = [.. all
            .OrderBy(PlayerMainCharacterController.IsAboutToBreak)
            .ThenBy(own => !IsLatest(own) && (IsTool(own) || IsReplaced(own)))
            .ThenBy(own => PlaceOf(own) is >= 0 and var place ? place : int.MaxValue)
            .ThenByDescending(InventoryManager.DamageInASecond)
            .ThenBy(static own => own.ID) // wherever in his bag they lie
            .Select(static own => own.ID).Distinct()];
        int now = inHand == null ? -1 : Array.IndexOf(round, inHand.ID);
        Next = others.OrderByDescending(own => own == offered)
            .ThenBy(own => (Array.IndexOf(round, own.ID) - now - 1 + round.Length) % round.Length) // another of the same kind comes last
            .FirstOrDefault();

        int PlaceOf(InventoryItemBase own) => Array.IndexOf(before, (int)own.ID);
        bool IsLatest(InventoryItemBase own) => PlaceOf(own) == 0;

        // He has held it, and since then a better blade in place of a blade, or a better gun in place of a gun.
        bool IsReplaced(InventoryItemBase own) => Array.Exists(all, other => PlaceOf(other) >= 0 && PlaceOf(other) < PlaceOf(own)
            && other.weaponType == own.weaponType && other.rarity?.ID > own.rarity?.ID);
    }

    private bool IsTool(InventoryItemBase own) => hero.WorkOf(own) != null;
}
