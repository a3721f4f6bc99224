using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Characters;

/// <summary>A hostile creature: what it is, and how it takes a blow.</summary>
public partial class EnemyCharacterController : CreatureCharacterController
{
    private string? cName, language;

    public Tier EnemyTier = Tier.T1;
    public string EnemyLevel = "";
    public int HitDamage, Experience = 10;
    public float HitAttackSpeed = 1;

    /// <summary>The share of a blow that is held back, in percent.</summary>
    public int Armor;

    /// <summary>So many percent are seen in the numbers, so the player is told of them.</summary>
    private const int ArmorWorthTelling = 10;

    /// <summary>Whether the hero's blade can cut something off.</summary>
    protected virtual bool LosesLimbs => true;

    public int ShownArmor => HeldBack >= ArmorWorthTelling ? HeldBack : 0;

    /// <summary>Percent of a blow that its armour stops.</summary>
    protected virtual int HeldBack => Math.Min(Armor, MostArmor);

    /// <summary>What its common blow or shot does.</summary>
    public virtual int BlowDamage => HitDamage;

    /// <summary>What the heaviest of its attacks does, or else its common one.</summary>
    public int HeaviestDamage
    {
        get
        {
            int most = BlowDamage;
            if (movementController != null) foreach (var special in movementController.SpecialAttacksList) most = Math.Max(most, special.Damage);
            return most;
        }
    }

    public virtual DamageType BlowKind => DamageType.Hit;

    /// <summary>How many gaits its clips know.</summary>
    public int MovingPatternsCount = 1;

    /// <summary>How many ways to stand about they know.</summary>
    public int IdlesCount = 1;

    /// <summary>Always this way to stand about; 0 for any.</summary>
    public int OverridedIdleNum;

    /// <summary>Whether a quest has called the enemy up; that quest is told of its death.</summary>
    public bool QuestEnemy;
    public string QuestName = "";

    public EnemyMovementController? movementController;
    public EnemyVisualDecorations? EVD;
    public DismemberEnemyController? dismemberController;
    public EnemyAudioController? enemyAudioController;
    public WeaponController? weaponController;

    /// <summary>Over its head, for signs.</summary>
    public SceneObject? DetectedIconPoint;

    /// <summary>The enemy's kind and level.</summary>
    public override string Name
    {
        get
        {
            if (language != Translations.Language)
            {
                language = Translations.Language;
                cName = null;
            }
            return cName ??= KindName + EnemyLevel + Translations.Find("DefaultPattern/LVL");
        }
    }

    public static string ConvertTierInLvl(Tier tier) => tier switch
    {
        Tier.T0 => " 1 ",
        Tier.T1 => $" {Chance.Range(7, 11)} ",
        >= Tier.T2 and <= Tier.T6 => $" {(int)tier * 10 + Chance.Range(-3, 0)} ",
        _ => "",
    };

    public override int TakeDamage(int damage, DamageType tDamage, bool playSound = true, bool isPlayerHit = false, float headshotChance = 0)
    {
        if (IsDead) return 0;
        bool cuts = isPlayerHit && LosesLimbs;
        damage = AfterArmor(Armor, damage, tDamage);
        Health -= damage;
        ShowBlow(damage, tDamage, isPlayerHit);
        if (isPlayerHit && tDamage == DamageType.Hit) movementController?.Reel();
        if (Health > 0 && movementController != null) foreach (var special in movementController.SpecialAttacksList) special.Hurt(damage, tDamage);
        if (cuts) DismemberEnemy(tDamage, damage);

        if (Health <= 0)
        {
            Die();
            if (cuts) dismemberController?.DismemberPartsActiveOnDie();
            if (cuts && Chance.Unit < headshotChance) dismemberController?.DismemberHead();
        }
        else if (playSound && enemyAudioController != null)
        {
            enemyAudioController.PlayTakeDamage();
            movementController?.HasTakenDamage = true;
        }

        Save();
        EVD?.PlayeVisualEffect();
        return damage;
    }

    /// <summary>Whether such a blow would be its last.</summary>
    public bool FallsTo(int damage) => Health <= AfterArmor(Armor, damage, DamageType.Hit);

    public void Recover(int health)
    {
        Health += health;
        FloatingTextController.CreateFloatingText($"+{health}", Object);
        Save();
    }

    public void DismemberEnemy(DamageType type, int damage)
    {
        if (type != DamageType.Hit || !DismemberEnemyController.CanWeaponDismembering()) return;
        TakenDamageFromHit += damage;
        dismemberController?.DismemberParts(TakenDamageFromHit, StartHealth);
    }

    /// <summary>The end of a clip in which it stands about: on to the next.</summary>
    public void IdleCompleted()
    {
        if (MovementController.State != BaseMovementController.CharacterState.Idle || animator.IsInTransition || !animator.HasParameter("Idle"))
            return;

        // An enemy who waits for his turn to reach the hero doesn't go back to his idle work meanwhile.
        if (OverridedIdleNum >= 1) animator.SetInt("Idle", OverridedIdleNum);
        else animator.SetInt("Idle", MovementController.IsOnHunt ? 1 : Chance.Range(1, IdlesCount + 1));
        animator.SetTrigger("IdleChangeTrigger");
    }

    public void JumpLanded() => enemyAudioController?.PlayJumpLand();

    protected override void Created()
    {
        base.Created();
        movementController = Object.Get<EnemyMovementController>();
        EVD = Object.Get<EnemyVisualDecorations>();
        weaponController = Object.Get<WeaponController>();
        dismemberController = Object.Get<DismemberEnemyController>();
        enemyAudioController = Object.Get<EnemyAudioController>();
        EnemyLevel = ConvertTierInLvl(EnemyTier);
    }

    protected override void Started()
    {
        base.Started();
        animator.SetFloat("AttackSpeedMultiplayer", HitAttackSpeed);
        if (MovingPatternsCount > 1) animator.SetInt("MovingPattern", Chance.Range(1, MovingPatternsCount + 1));
        StartRoutine(movementController != null ? CalculateDistanceToPlayer() : StationaryCalculateDistanceToPlayer());
        Armor += LocationSettings.Instance?.EnemyArmorChange ?? 0;
        JoinRecord();

        // A scene-placed enemy's lost limbs are known only after its record is read.
        if (!IsDestroyed) dismemberController?.DismemberParts(TakenDamageFromHit, StartHealth);
    }

    protected override void AddTo(Enemy_LocationDataSO record)
    {
        record.searchRange = movementController?.SearchRange ?? 0;
        record.questEnemy = QuestEnemy;
        record.questName = QuestName;
    }

    protected override void TakeFrom(Enemy_LocationDataSO record)
    {
        QuestEnemy = record.questEnemy;
        QuestName = record.questName;
        if (record.searchRange != 0) movementController?.SearchRange = record.searchRange;
    }
}
