using Kestrin.Holdfast;
using Arms = Tavrel.Game.Interface.UIWeaponDurabilityController.WeaponType;

namespace Tavrel.Game.Hero;

/// <summary>Which weapon of the bag comes next: the one that he held before this, so that one press changes between two and the next changes back.</summary>
public sealed class WeaponTurns(PlayerMainCharacterController hero)
{
    private const int MostRemembered = 8;

    /// <summary>What he has held, the latest first.</summary>
    private readonly List<InventoryItemBase> known = [];

    /// <summary>The kind of the weapon that has broken in his hand, which is empty since.</summary>
    private Arms? lost;

    public InventoryItemBase? Next { get; private set; }

    /// <summary>Handed to him for what comes now, and he hasn't held it yet.</summary>
    private InventoryItemBase? offered;

    public bool IsOffered => offered != null && Next == offered;

    /// <summary>What he could hold in place of the weapon that has broken.</summary>
    public InventoryItemBase? Spare => lost == null ? null : Next;

    /// <summary>Beside what he holds he carries something that is no mere tool.</summary>
    public bool HasOther => hero.currentInventoryWeapon != null && Next is { } next && !IsTool(next);

    /// <param name="weapon">None for bare hands.</param>
    public void Hold(InventoryItemBase? weapon)
    {
        if (weapon != null)
        {
            lost = null;
            if (weapon == offered) offered = null;
            known.Remove(weapon);
            known.Insert(0, weapon);
            if (known.Count > MostRemembered) known.RemoveAt(MostRemembered);
        }
        Choose(keeps: null);
    }

    /// <summary>Handed to him for what comes now, so it is the next.</summary>
    public void Offer(InventoryItemBase? weapon)
    {
        if (weapon == null || weapon == hero.currentInventoryWeapon) return;
        offered = weapon;
        known.Remove(weapon);
        known.Insert(0, weapon);
        Choose(keeps: null);
    }

    /// <summary>The key puts the next one into his hand.</summary>
    public void Draw() => Next?.Use();

    public void Lose(Arms kind) => lost = kind;

    /// <summary>
    /// After each change in his bag. What he has just found doesn't take the place of what the key has been showing, unless that is nearly broken or a mere tool.
    /// </summary>
    public void Choose() => Choose(keeps: lost == null ? Next : null);

    /// <summary>
    /// First what a task wants to see in his hand, then the weapon that he held last, unless it is nearly broken; then those that he hasn't held yet, the strongest that no task wants,
    /// and a gun beside a blade. A tool comes only where there is nothing else. With empty hands it is the best.
    /// </summary>
    private void Choose(InventoryItemBase? keeps)
    {
        bool isGunWanted = lost is { } kind ? kind == Arms.Range : hero.currentWeaponType == Arms.Melee;
        Next = InventoryManager.GetItemInventory()
            .Where(own => own is EquippableInventoryItem { weaponType: not WeaponType.None, DurabilityPercentage: > 0 }
                && (known.Contains(own) || !IsWanted(own) && (hero.currentInventoryWeapon == null || !IsTool(own))))
            .Select(static own => (Item: own, Stats: WeaponStats.Of(own)))
            .OrderByDescending(static own => IsToBeUsed(own.Item))
            .ThenBy(own => IsTool(own.Item))
            .ThenBy(static own => own.Item.DurabilityPercentage < BoxUI.NearlyBroken)
            .ThenBy(own => lost == null && known.IndexOf(own.Item) is >= 0 and var place ? place : MostRemembered)
            .ThenByDescending(own => own.Item == keeps)
            .ThenByDescending(own => own.Stats.IsRanged == isGunWanted)
            .ThenByDescending(static own => own.Stats.Damage * own.Stats.AttackSpeed)
            .FirstOrDefault().Item;

        static bool IsToBeUsed(InventoryItemBase own) => InventoryManager.instance?.box?.IsToBeUsed((ItemName)own.ID) == true;
        static bool IsWanted(InventoryItemBase own) => !IsToBeUsed(own) && InventoryManager.instance?.box?.IsWanted((ItemName)own.ID) == true;
    }

    private bool IsTool(InventoryItemBase own) => hero.WorkOf(own) != null;
}
