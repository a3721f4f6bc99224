using Kestrin.Holdfast;
using Arms = Tavrel.Game.Interface.UIWeaponDurabilityController.WeaponType;

namespace Tavrel.Game.Hero;

/// <summary>
/// Which weapon of the bag comes next. What the hero held last comes back first, so that two take turns; whoever goes on at once comes to the others.
/// </summary>
public sealed class WeaponTurns(PlayerMainCharacterController hero)
{
    private const float SecondsToGoOn = 2;
    private const int MostRemembered = 8;

    /// <summary>What he has held, the latest first.</summary>
    private readonly List<InventoryItemBase> known = [];

    /// <summary>What has had its turn since he began to go through them, the latest last.</summary>
    private readonly List<InventoryItemBase> passed = [];

    /// <summary>The kind of the weapon that has broken in his hand, which is empty since.</summary>
    private Arms? lost;
    private double drawn;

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

    /// <summary>He is about to draw the next one.</summary>
    public void Pass()
    {
        drawn = GameTime.Now;
        if (hero.currentInventoryWeapon is not { } old) return;
        passed.Remove(old);
        passed.Add(old);
    }

    /// <summary>
    /// Of those that he hasn't held yet, the strongest that no task wants: a gun beside a blade, a blade beside a gun, and the like of one that has
    /// broken. Tools come last, and only into an empty hand.
    /// </summary>
    public void Choose()
    {
        bool isGunWanted = lost is { } kind ? kind == Arms.Range : hero.currentWeaponType == Arms.Melee;
        Next = InventoryManager.GetItemInventory()
            .Where(own => own is EquippableInventoryItem { weaponType: not WeaponType.None, DurabilityPercentage: > 0 }
                && (known.Contains(own) || !IsWanted(own) && (hero.currentInventoryWeapon == null || !IsTool(own))))
            .Select(static own => (Item: own, Stats: WeaponStats.Of(own)))
            .OrderBy(own => passed.IndexOf(own.Item))
            .ThenBy(own => IsTool(own.Item))
            .ThenBy(own => known.IndexOf(own.Item) is >= 0 and var place ? place : MostRemembered)
            .ThenByDescending(own => own.Stats.IsRanged == isGunWanted)
            .ThenByDescending(static own => own.Stats.Damage * own.Stats.AttackSpeed)
            .FirstOrDefault().Item;

        static bool IsWanted(InventoryItemBase own) => InventoryManager.instance?.box?.IsWanted((ItemName)own.ID) == true;
    }

    /// <summary>Each frame: soon after he has drawn one, the turns begin anew.</summary>
    internal void Settle()
    {
        if (passed.Count == 0 || GameTime.Now < drawn + SecondsToGoOn) return;
        passed.Clear();
        Choose();
    }

    private bool IsTool(InventoryItemBase own) => hero.Instruments.Exists(tool => tool.InstrumentBase.ID == own.ID);
}
