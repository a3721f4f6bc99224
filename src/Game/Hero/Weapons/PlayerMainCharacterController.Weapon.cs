using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Inventory;
using Arms = Tavrel.Game.Interface.UIWeaponDurabilityController.WeaponType;
using CharacterState = Tavrel.Game.Characters.BaseMovementController.CharacterState;

namespace Tavrel.Game.Hero;

/// <summary>The weapon in the hero's hand, and the numbers that he fights with.</summary>
public sealed partial class PlayerMainCharacterController
{
    public const int BaseUnarmedDamage = 6, BaseUnarmedStealthDamage = 12;
    public const float BaseUnarmedRange = 1.5f, BaseUnarmedAttackSpeed = 1.2f, ShootingRange = 8;
    private const float HeadshotsPerModification = 0.1f;

    /// <summary>The weapon's own numbers, with all that is screwed on.</summary>
    private WeaponStats equipped = new(0, 0, 0, FirstType: -1);

    /// <summary>The picture for bare hands.</summary>
    public string NoWeaponSprite = "icon_fight";

    public InventoryItemBase? currentInventoryWeapon { get; private set; }
    public SceneObject? currentWeaponGO { get; private set; }
    public Arms currentWeaponType { get; private set; }

    // Which clips go with it.
    public int currentWeaponFirstType => equipped.FirstType;
    public int currentWeaponSecondType => equipped.SecondType;
    public WeaponSubtype currentWeaponSubtype => equipped.Subtype;

    // The numbers with his perks.
    public int currentDamage { get; private set; } = BaseUnarmedDamage;
    public int currentStealthDamage { get; private set; }
    public float currentWeaponRange { get; private set; } = BaseUnarmedRange;
    public float currentAttackSpeed { get; private set; } = BaseUnarmedAttackSpeed;
    public float currentHeadshotChance => equipped.Modifications * HeadshotsPerModification;

    private int changesInTheBag;

    private IWeapon? WeaponInHand => currentWeaponGO.OrNone()?.Get<IWeapon>();

    /// <summary>Who changes weapons in the bag a second time is told of the key for it, once it is closed.</summary>
    private void NameTheShorterWay()
    {
        if (InventoryWindow.Instance is { window.isVisible: true } && ++changesInTheBag == 2)
            Status.Instance?.AddQuestMessage(Translations.Fill(Translations.Format("Hud/DrawsNext"), ("key", Controls.Actions.Shown(GameKeys.Draw).Cap())));
    }

    public void OnWeaponSwitch()
    {
        if (State == CharacterState.Attacking)
        {
            movementController.hitPerformed = true;
            animator.SetBool("Attacking", false);
        }
        Relax();
        ResetAttackTriggers();

        var before = currentInventoryWeapon;
        var weapon = currentInventoryWeapon = InventoryManager.GetCurrentEquippableItem(EquipmentName.Weapon);
        if (before != null && weapon != null && before != weapon) NameTheShorterWay();
        equipped = weapon == null ? new(0, 0, 0, FirstType: -1) : Read(weapon);
        if (weapon == null) currentWeaponType = Arms.Unarmed;
        else currentWeaponType = equipped.IsRanged ? Arms.Range : Arms.Melee;
        WeaponTurns.Hold(weapon);
        CalculateWeaponStats();

        Status.Instance?.SetWeaponIcon(weapon?.icon ?? NoWeaponSprite, weapon != null);
        Status.Instance?.ModificationVisuals?.SetModState(weapon);
        UpdateWeaponUI();

        // While the hero works, lies or gets up, he finishes that before he changes his stance.
        bool isFree = State is not (CharacterState.Interacting or CharacterState.Dead);
        movementController.SetWeapon(currentWeaponFirstType, currentWeaponSecondType, currentWeaponSubtype, force: isFree);
    }

    /// <summary>Perks only help with weapons that are swung: guns gain nothing from them.</summary>
    public void CalculateWeaponStats()
    {
        (currentDamage, currentStealthDamage, currentAttackSpeed, currentWeaponRange) = currentWeaponType switch
        {
            Arms.Range => (equipped.Damage, equipped.StealthDamage, equipped.AttackSpeed, ShootingRange),
            Arms.Melee => (Stronger(equipped.Damage), (int)(perk_MeleeWeaponStealthDamageIncrease * equipped.StealthDamage),
                Quicker(equipped.AttackSpeed), equipped.Range),
            _ => (Stronger(perk_UnarmedFlatDamageIncrease + BaseUnarmedDamage), Stronger(perk_UnarmedFlatDamageIncrease + BaseUnarmedStealthDamage),
                BaseUnarmedAttackSpeed, BaseUnarmedRange),
        };
        animator.SetFloat("AttackSpeed", currentAttackSpeed);
        StatOf(Stats.statDamage2)?.SetCurrentValueRaw(currentDamage);
        StatOf(Stats.statAttackSpeed2)?.SetCurrentValueRaw(currentAttackSpeed);
    }

    /// <summary>The product of the two figures that his panel shows once a blade of that damage and speed is in his hand.</summary>
    public float DamageInASecond(int damage, float speed) => Stronger(damage) * Quicker(speed);

    /// <summary>What a blade of that damage does at one blow to somebody who suspects nothing.</summary>
    public float DamageFromHiding(int damage) => Stronger(damage) * SneakFactor * perk_MeleeWeaponStealthDamageIncrease;

    private int Stronger(int damage) => (int)(perk_MeleeDamageIncrease * damage);
    private float Quicker(float speed) => speed * perk_MeleeWeaponAttackSpeedIncrease;

    public void UpdateWeaponUI() => Status.Instance?.UpdateWeaponDurability(
        currentInventoryWeapon.OrNone()?.DurabilityPercentage ?? 0, currentWeaponType, currentInventoryWeapon == null);

    /// <summary>What the item doesn't say of itself is taken from his own stats.</summary>
    private WeaponStats Read(InventoryItemBase weapon)
    {
        return WeaponStats.Of(weapon, new((int)Own(Stats.statDamage), Own(Stats.statAttackSpeed), Own(Stats.statAttackRange)));

        float Own(StatDefinition? stat) => StatOf(stat)?.currentValue ?? 0;
    }

    private void ShowWeapon(bool isShown) => currentWeaponGO.OrNone()?.SetActive(isShown);

    /// <summary>Each frame: the equipment may have put another thing into his hand.</summary>
    private void FollowWeaponObject()
    {
        if (attackPrepare && State != CharacterState.Attacking) Relax();
        var held = hand.currentItem.OrNone();
        if (ReferenceEquals(held, currentWeaponGO)) return;
        currentWeaponGO = held;
        if (held == null || currentInventoryWeapon.OrNone() is not { } weapon) return;
        WeaponStats.ShowModifications(weapon, held);

        // The weapon is hidden while the hero uses a tool, but not while he lies on the ground.
        if (State == CharacterState.Interacting && !forcedOut && interactionObject.OrNone()?.interactionType
            is InteractionType.Mining or InteractionType.Felling or InteractionType.WreckingWalls or InteractionType.WreckingInterior)
            ShowWeapon(false);
    }
}
