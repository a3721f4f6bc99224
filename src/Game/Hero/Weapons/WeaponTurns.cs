using Kestrin.Holdfast;
using Arms = Tavrel.Game.Interface.UIWeaponDurabilityController.WeaponType;

namespace Tavrel.Game.Hero;

/// <summary>
/// Which weapon of the bag comes next. They take turns in an order that only a press or a find changes.
/// </summary>
public sealed class WeaponTurns(PlayerMainCharacterController hero)
{
    private const int MostRemembered = 8;

    /// <summary>What he has held, the latest first.</summary>
    private readonly List<InventoryItemBase> known = [];

    /// <summary>The kind of the weapon that has broken in his hand, which is empty since.</summary>
    private Arms? lost;

    public InventoryItemBase? Next { get; private set; }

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
            known.Remove(weapon);
            known.Insert(0, weapon);
            if (known.Count > MostRemembered) known.RemoveAt(MostRemembered);
        }
        Choose();
    }

    public void Lose(Arms kind) => lost = kind;

    /// <summary>
    /// First those that he hasn't held yet, the strongest that no task wants: a gun beside a blade, a blade beside a gun, and the like of one that has
    /// broken. Then the one that he put away longest ago, but after a loss the latest. A tool comes only where there is nothing else.
    /// </summary>
    public void Choose()
    {
        bool isGunWanted = lost is { } kind ? kind == Arms.Range : hero.currentWeaponType == Arms.Melee;
        Next = InventoryManager.GetItemInventory()
            .Where(own => own is EquippableInventoryItem { weaponType: not WeaponType.None, DurabilityPercentage: > 0 }
                && (known.Contains(own) || !IsWanted(own) && (hero.currentInventoryWeapon == null || !IsTool(own))))
            .Select(static own => (Item: own, Stats: WeaponStats.Of(own)))
            .OrderBy(own => IsTool(own.Item))
            .ThenBy(own => Turn(known.IndexOf(own.Item)))
            .ThenByDescending(own => own.Stats.IsRanged == isGunWanted)
            .ThenByDescending(static own => own.Stats.Damage * own.Stats.AttackSpeed)
            .FirstOrDefault().Item;

        static bool IsWanted(InventoryItemBase own) => InventoryManager.instance?.box?.IsWanted((ItemName)own.ID) == true;
    }

    private int Turn(int place)
    {
        if (place < 0) place = MostRemembered;
        return lost == null ? -place : place;
    }

    private bool IsTool(InventoryItemBase own) => hero.Instruments.Exists(tool => tool.InstrumentBase.ID == own.ID);
}
