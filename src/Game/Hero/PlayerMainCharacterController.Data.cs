namespace Tavrel.Game.Hero;

/// <summary>What the hero knows of himself.</summary>
public sealed partial class PlayerMainCharacterController
{
    public const int BaseUnarmedDamage = 6, BaseUnarmedStealthDamage = 12;
    public const float BaseUnarmedRange = 1.5f, BaseUnarmedAttackSpeed = 1.2f, ShootingRange = 8, ShootingFalloffMultiplayer = 0.15f;

    public delegate void DamageDealDelegate(BaseCharacterController target, int totalDamageDealt, InventoryItemBase? weapon, bool isSneaking);
    public delegate void EqippedArmorListDelegate(Dictionary<EquipmentName, InventoryItemBase?> equippedArmorFactionParts);

    private static readonly PerRun<Action> damageTaken = new(() => delegate { }), weaponBroke = new(() => delegate { });
    private static readonly PerRun<bool> isArriving = new(() => false), isInvisible = new(() => false);

    /// <summary>Damage has reached his health.</summary>
    public static new Action OnDamageTaken { get => damageTaken.Value; set => damageTaken.Value = value; }
    public static Action OnActiveWeaponBreak { get => weaponBroke.Value; set => weaponBroke.Value = value; }

    /// <summary>He rides in or sleeps, and does nothing else meanwhile.</summary>
    public static bool IsArriving { get => isArriving.Value; set => isArriving.Value = value; }
    public static bool IsInvisibleGenomActive { get => isInvisible.Value; set => isInvisible.Value = value; }

    public event Action OnReanimate = delegate { }, OnReanimateCompleted = delegate { };

    /// <summary>What he offered a target, and what it took of that.</summary>
    public event DamageDealDelegate OnDamageDealtTotal = delegate { }, OnDamageDealtActual = delegate { };
    public event EqippedArmorListDelegate OnArmorEquipped = delegate { };

    // ---- His parts ----
    public PlayerMovementController movementController = null!;
    public PlayerAudioController? playerAudioController;
    public SoundSource? PlayerAudioSource;
    public Player inventoryPlayer = null!;
    public InventoryPlayer iPlayer = null!;
    public PlayerCharacterBodyController? currentBodyController;

    // ---- Targets ----
    public List<string> EnemyTag = [HostileTag];
    public float targetSearchRange = 7.5f;
    public SceneObject? enemyTarget;
    public BaseCharacterController? enemyTargetCharacterController;

    // ---- What he is at ----
    public bool AutoFlag, AutoHintDone;
    public bool AttackFlag, DelayedDisableAttackFlag, IsMovingToAttack;

    /// <summary>He lies knocked down.</summary>
    public bool forcedOut;
    public bool attackPrepare;

    // ---- His weapon ----
    public SceneObject? currentWeaponGO;
    public InventoryItemBase? currentInventoryWeapon;
    public float currentWeaponRange = BaseUnarmedRange, currentAttackSpeed = 1.8f;
    public int currentWeaponFirstType = -1, currentWeaponSecondType;
    public WeaponSubtype currentWeaponSubtype = WeaponSubtype.None;

    // ---- Hints ----
    public bool Hint_FirstCraft_AxePickaxe_done, Hint_Building_done;
    public int takeAllTutorialState;
}
