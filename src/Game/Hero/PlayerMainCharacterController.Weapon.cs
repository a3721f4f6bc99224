/*
 * Works out what the hero holds and how hard, fast and far he strikes with it. A change of weapon
 * goes through OnWeaponSwitch, which ends a swing, reads the item and its modifications, chooses
 * the type, applies the perks and then tells the HUD and the movement controller.
 * CalculateWeaponStats can repeat the perk step alone, from the equippedWeapon fields that Read
 * has filled. FollowWeaponObject tracks the object in his hand separately, frame by frame, so for
 * a while it may not match the item.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Arms = Tavrel.Game.Interface.UIWeaponDurabilityController.WeaponType;
using CharacterState = Tavrel.Game.Characters.BaseMovementController.CharacterState;

namespace Tavrel.Game.Hero;

/// <summary>The weapon in his hand, and the numbers that he fights with.</summary>
public sealed partial class PlayerMainCharacterController
{
    public const int BaseUnarmedDamage = 6, BaseUnarmedStealthDamage = 12;
    public const float BaseUnarmedRange = 1.5f, BaseUnarmedAttackSpeed = 1.2f, ShootingRange = 8;
    private const float HeadshotsPerModification = 0.1f;

    // The weapon's own numbers, with all that is screwed on.
    private int equippedWeaponDamage, equippedWeaponStealthDamage;
    /// <summary>
    /// All four keep the last weapon's values when the hand is empty; the unarmed case takes the
    /// Base constants instead.
    /// </summary>
    private float equippedWeaponRange, equippedWeaponAttackSpeed;

    /// <summary>The picture for bare hands.</summary>
    public string NoWeaponSprite = "icon_fight";

    public InventoryItemBase? currentInventoryWeapon { get; private set; }
    public SceneObject? currentWeaponGO { get; private set; }
    public Arms currentWeaponType { get; private set; }

    // Which clips go with it.
    public int currentWeaponFirstType { get; private set; } = -1;
    public int currentWeaponSecondType { get; private set; }
    public WeaponSubtype currentWeaponSubtype { get; private set; } = WeaponSubtype.None;

    // The numbers with his perks.
    public int currentDamage { get; private set; } = BaseUnarmedDamage;
    public int currentStealthDamage { get; private set; }
    /// <summary>
    /// For guns this is ShootingRange, whatever the item and its modifications say;
    /// equippedWeaponRange counts for melee alone.
    /// </summary>
    public float currentWeaponRange { get; private set; } = BaseUnarmedRange;
    public float currentAttackSpeed { get; private set; } = BaseUnarmedAttackSpeed;
    public float currentHeadshotChance { get; private set; }

    private IWeapon? WeaponInHand => currentWeaponGO.OrNone()?.Get<IWeapon>();

    public void OnWeaponSwitch()
    {
        if (State == CharacterState.Attacking)
        {
            movementController.hitPerformed = true;
            animator.SetBool("Attacking", false);
        }
        Relax();
        ResetAttackTriggers();

        var weapon = currentInventoryWeapon = InventoryManager.GetCurrentEquippableItem(EquipmentName.Weapon);
        // Read leaves the types alone when the item's text can't be parsed, and only adds to the
        // headshot chance. Without this reset the last weapon would show through.
        currentWeaponFirstType = -1;
        currentWeaponSecondType = 0;
        currentHeadshotChance = 0;
        currentWeaponSubtype = weapon?.WeaponSubtype ?? WeaponSubtype.None;
        if (weapon != null) Read(weapon);
        // Types 6 and 8 are ranged. Another weapon counts as melee, even one without a readable
        // type, which stays at -1. CalculateWeaponStats picks its case by this, so it must come
        // after.
        currentWeaponType = weapon == null ? Arms.Unarmed : currentWeaponFirstType is 6 or 8 ? Arms.Range : Arms.Melee;
        CalculateWeaponStats();

        Status.Instance?.SetWeaponIcon(weapon?.icon ?? NoWeaponSprite, weapon != null);
        Status.Instance?.ModificationVisuals?.SetModState(weapon);
        UpdateWeaponUI();

        // Who works, lies or gets up finishes that first.
        bool isFree = State is not (CharacterState.Interacting or CharacterState.Dead);
        movementController.SetWeapon(currentWeaponFirstType, currentWeaponSecondType, currentWeaponSubtype, force: isFree);
    }

    /// <summary>Perks are for the arm: guns gain nothing from them.</summary>
    public void CalculateWeaponStats()
    {
        (currentDamage, currentStealthDamage, currentAttackSpeed, currentWeaponRange) = currentWeaponType switch
        {
            Arms.Range => (equippedWeaponDamage, equippedWeaponStealthDamage, equippedWeaponAttackSpeed, ShootingRange),
            Arms.Melee => (Stronger(equippedWeaponDamage), (int)(perk_MeleeWeaponStealthDamageIncrease * equippedWeaponStealthDamage),
                equippedWeaponAttackSpeed * perk_MeleeWeaponAttackSpeedIncrease, equippedWeaponRange),
            _ => (Stronger(perk_UnarmedFlatDamageIncrease + BaseUnarmedDamage), Stronger(perk_UnarmedFlatDamageIncrease + BaseUnarmedStealthDamage),
                BaseUnarmedAttackSpeed, BaseUnarmedRange),
        };
        animator.SetFloat("AttackSpeed", currentAttackSpeed);
        // Read falls back on statDamage and statAttackSpeed, so the results go to other stats;
        // otherwise perks could be applied twice.
        StatOf(Stats.statDamage2)?.SetCurrentValueRaw(currentDamage);
        StatOf(Stats.statAttackSpeed2)?.SetCurrentValueRaw(currentAttackSpeed);

        // The fraction is cut off after the perk: at a factor of 1.1, a weapon's 25 gives 27.5 and
        // so 27, and bare hands with a flat 2 give (2 + 6) * 1.1 = 8.8 and so 8.
        int Stronger(int damage) => (int)(perk_MeleeDamageIncrease * damage);
    }

    public void UpdateWeaponUI() => Status.Instance?.UpdateWeaponDurability(
        currentInventoryWeapon.OrNone()?.DurabilityPercentage ?? 0, currentWeaponType, currentInventoryWeapon == null);

    /// <summary>What the item doesn't say of itself is taken from his own stats.</summary>
    private void Read(InventoryItemBase weapon)
    {
        equippedWeaponDamage = (int)Number(Stats.statDamage);
        // His own stats don't stand in here, as they do in Number: an item that names no stealth
        // damage has 0.
        equippedWeaponStealthDamage = weapon.Decorator(Stats.statStealthDamage)?.intValue ?? 0;
        equippedWeaponAttackSpeed = Number(Stats.statAttackSpeed);
        equippedWeaponRange = Number(Stats.statAttackRange);
        ReadTypes(weapon.Decorator(Stats.statWeaponType)?.value ?? "");
        ApplyWeaponModifications(weapon);

        float Number(StatDefinition? stat) => weapon.Decorator(stat)?.floatValue ?? StatOf(stat)?.currentValue ?? 0;
    }

    private void ApplyWeaponModifications(InventoryItemBase weapon)
    {
        // The bonuses add up, before any perk: two modifications make a headshot chance of 0.2. Of
        // several that switch the type, the last readable one stays, and the subtype changes only
        // together with it.
        foreach (var mod in WeaponModificationSettings.InstalledOn(weapon))
        {
            equippedWeaponDamage += mod.Damage;
            equippedWeaponAttackSpeed += mod.AttackSpeed;
            equippedWeaponRange += mod.Range;
            currentHeadshotChance += HeadshotsPerModification;
            if (mod.SwitchWeaponType && ReadTypes(mod.NewWeaponType)) currentWeaponSubtype = mod.NewWeaponSubtype;
        }
    }

    /// <param name="text">"8", or a pair: "7-11".</param>
    private bool ReadTypes(string text)
    {
        // "7-11" gives 7 and 11. "8" leaves the second type as it was, so a modification with one
        // number keeps the weapon's second. "0" becomes -1, for no type. "1-2-3" is refused with
        // nothing changed, and so is "-1", because the split leaves its first part empty.
        string[] parts = text.Split('-');
        if (parts.Length > 2 || !int.TryParse(parts[0], out int first)) return false;
        currentWeaponFirstType = first == 0 ? -1 : first;
        if (parts.Length == 2 && int.TryParse(parts[1], out int second)) currentWeaponSecondType = second;
        return true;
    }

    private void ShowWeapon(bool isShown) => currentWeaponGO.OrNone()?.SetActive(isShown);

    /// <summary>Each frame: the equipment may have put another thing into his hand.</summary>
    private void FollowWeaponObject()
    {
        if (attackPrepare && State != CharacterState.Attacking) Relax();
        var held = hand.currentItem.OrNone();
        if (ReferenceEquals(held, currentWeaponGO)) return;
        // Set before the visuals, since WeaponInHand looks the weapon up through this field. From
        // the next frame on, the same object ends the method above.
        currentWeaponGO = held;
        if (held == null || currentInventoryWeapon.OrNone() is not { } weapon) return;
        WeaponInHand?.EnableModificationVisuals(weapon.InstalledWeaponModifications);
        // The angles are assigned, not added, so the last modification that switches the type
        // decides. An object without children isn't turned.
        foreach (var mod in WeaponModificationSettings.InstalledOn(weapon))
            if (mod.SwitchWeaponType && held.Children is [var model, ..]) model.LocalAngles = mod.NewWeaponRotation;

        // A tool has the hand meanwhile. Who lies beside a tree has none out.
        if (State == CharacterState.Interacting && !forcedOut && interactionObject.OrNone()?.interactionType
            is InteractionType.Mining or InteractionType.Felling or InteractionType.WreckingWalls or InteractionType.WreckingInterior)
            ShowWeapon(false);
    }
}
