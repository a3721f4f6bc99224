using Kestrin.Holdfast;
using Arms = Tavrel.Game.Interface.UIWeaponDurabilityController.WeaponType;
using CharacterState = Tavrel.Game.Characters.BaseMovementController.CharacterState;

namespace Tavrel.Game.Hero;

/// <summary>
/// Which weapon of the bag comes next. The HUD shows it, and one key puts it into the hero's hand as the bag would. What he held last comes back
/// first, so that two take turns; pressed again at once, the key goes on to the others.
/// </summary>
public sealed partial class PlayerMainCharacterController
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

    public InventoryItemBase? NextWeapon { get; private set; }

    /// <summary>Beside what he holds he carries something that is no mere tool.</summary>
    public bool HasOtherWeapon => currentInventoryWeapon != null && NextWeapon is { } next && !IsTool(next);

    /// <summary>What he could hold in place of the weapon that has broken. The bag opens with it chosen.</summary>
    public InventoryItemBase? Spare => lost == null ? null : NextWeapon;

    /// <summary>The key came in the middle of a blow, and counts when that is spent.</summary>
    public bool IsDrawDue { get; private set; }

    public void DrawNext()
    {
        IsDrawDue = NextWeapon != null && State == CharacterState.Attacking;
        if (IsDrawDue || NextWeapon is not { } next) return;
        if (currentInventoryWeapon is { } old)
        {
            passed.Remove(old);
            passed.Add(old);
        }
        drawn = GameTime.Now;

        // Whoever is on his way to an enemy goes on, and doesn't strike where he stands.
        bool strikesOn = AttackFlag;
        AttackFlag = false;
        next.Use();
        AttackFlag = strikesOn;
    }

    /// <summary>A held attack key goes on with the new weapon.</summary>
    /// <returns>Whether he has drawn one.</returns>
    internal bool DrawBetweenBlows()
    {
        if (!IsDrawDue) return false;
        animator.SetBool("Attacking", false);
        movementController.SetIdle();
        DrawNext();
        if (AttackFlag) Attack(true, !AutoFlag);
        return true;
    }

    /// <summary>
    /// Of those that he hasn't held yet, the strongest that no task wants: a gun beside a blade, a blade beside a gun, and the like of one that has
    /// broken. Tools come last, and only into an empty hand.
    /// </summary>
    public void LookForNextWeapon()
    {
        bool isGunWanted = lost is { } kind ? kind == Arms.Range : currentWeaponType == Arms.Melee;
        NextWeapon = InventoryManager.GetItemInventory()
            .Where(own => own is EquippableInventoryItem { weaponType: not WeaponType.None, DurabilityPercentage: > 0 }
                && (known.Contains(own) || !IsWanted(own) && (currentInventoryWeapon == null || !IsTool(own))))
            .Select(static own => (Item: own, Stats: WeaponStats.Of(own)))
            .OrderBy(own => passed.IndexOf(own.Item))
            .ThenBy(own => IsTool(own.Item))
            .ThenBy(own => known.IndexOf(own.Item) is >= 0 and var place ? place : MostRemembered)
            .ThenByDescending(own => own.Stats.IsRanged == isGunWanted)
            .ThenByDescending(static own => own.Stats.Damage * own.Stats.AttackSpeed)
            .FirstOrDefault().Item;

        static bool IsWanted(InventoryItemBase own) => InventoryManager.instance?.box?.IsWanted((ItemName)own.ID) == true;
    }

    private bool IsTool(InventoryItemBase own) => Instruments.Exists(tool => tool.InstrumentBase.ID == own.ID);

    /// <summary>Each frame.</summary>
    private void FollowDrawing()
    {
        if (IsDead) IsDrawDue = false;
        else if (IsDrawDue && State != CharacterState.Attacking) DrawNext(); // something else has ended the blow
        if (passed.Count == 0 || GameTime.Now < drawn + SecondsToGoOn) return;
        passed.Clear();
        LookForNextWeapon();
    }

    /// <param name="weapon">None for bare hands.</param>
    private void Remember(InventoryItemBase? weapon)
    {
        if (weapon != null)
        {
            lost = null;
            known.Remove(weapon);
            known.Insert(0, weapon);
            if (known.Count > MostRemembered) known.RemoveAt(MostRemembered);
        }
        LookForNextWeapon();
    }

    private void Draw(EquippableInventoryItem weapon)
    {
        if (iPlayer.characterUI is { } worn && Array.FindLast(worn.equippableSlots, slot => slot.Accepts(weapon.equipmentType)) is { } place)
            weapon.itemCollection!.SwapOrMerge(weapon.index, worn, place.index);
    }
}
