/*
 * Carries a turret boss through its encounter, from not met through battle to destroyed, and
 * stores each step under UniqName. The encounter opens the pad, raises the turret and then calls
 * StartBossBattle, which lets the attacks begin. TakeDamage breaks the reactors at two health
 * limits and finally calls Die. When the scene is loaded again, Started reads the stored step and
 * either shows the wreck or takes up the battle without the cut scene. The clips call the launch
 * methods, which only play sound and flashes.
 */
using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Characters;

/// <summary>A rocket turret on a pad. Whether it has been met or destroyed is stored; its health is not.</summary>
public sealed partial class TurretBossCharacterController : BaseCharacterController
{
    public enum Encounter { NotMet, Battle, Destroyed }

    public const string StateKey = "CKS_Turret_Encounter";

    /// <summary>
    /// Keeps at least a twentieth of a blow, so that no armor value makes the turret immune.
    /// </summary>
    private const int MostArmor = 95;

    private SoundSource? sound;

    public string UniqName = StateKey, LocalizationNameKey = "TurretBoss";
    public Animator TurretPadAnimator = null!, TurretAnimator = null!;
    public int SecondStageHealthTreshold = 300, ThirdStageHealthTreshold = 200, Armor;
    public SceneObject? DamageTextSpawnPosition;
    public ParticleEmitter? DeathParticles, LeftReactorDead, RightReactorDead, LeftRocket, RightRocket;
    public SoundClip? RocketShootSound, GunShootSound;

    /// <summary>A container that is switched on once it is destroyed.</summary>
    public SceneObject? Loot;

    public static TurretBossCharacterController? Instance => World.Find<TurretBossCharacterController>();

    public static bool IsWrecked => PlayerPrefsExtend.GetInt(StateKey) == (int)Encounter.Destroyed;

    /// <summary>1 whole, 2 without its left reactor, 3 without both.</summary>
    public int stage { get; private set; } = 1;
    public Encounter encounterState { get; private set; }

    public override string Name => Translations.Find("NPCs/" + LocalizationNameKey) ?? LocalizationNameKey;

    public override void SetStartHealth() => SetHealth(StartHealth);

    public override int TakeDamage(int damage, DamageType tDamage, bool playSound = true, bool isPlayerHit = false, float headshotChance = 0)
    {
        if (encounterState == Encounter.Destroyed) return 0;
        // Armor is a percentage of the blow. With an armor of 30, a blow of 50 loses 15 and takes
        // 35.
        damage -= (int)Math.Round(Math.Clamp(Armor, 0, MostArmor) * damage / 100.0);
        Health -= damage;
        FloatingTextController.CreateFloatingText($"{-damage}", DamageTextSpawnPosition ?? Object);
        // Tested one after the other rather than as alternatives, so a single blow from 350 to 150
        // wrecks both reactors. The stage makes sure that each goes only once.
        if (Health < SecondStageHealthTreshold && stage <= 1) Wreck(2, "DestroyedLeft", LeftReactorDead);
        if (Health < ThirdStageHealthTreshold && stage <= 2) Wreck(3, "DestroyedBoth", RightReactorDead);
        if (Health < 1) Die();
        return damage;
    }

    public override void Die()
    {
        if (encounterState == Encounter.Destroyed) return;
        // Stored before the rest, so that a call coming back into Die is turned away at the top,
        // and the turret stays destroyed if the game ends now.
        Store(Encounter.Destroyed);
        base.Die();
        ShowWreck();
        DeathParticles?.Play();
    }

    public void OpenTurretBase() => TurretPadAnimator.SetTrigger("Open");
    public void ShowTurret() => TurretAnimator.SetTrigger("Open");
    public void PreWarmBossBattle() => TurretAnimator.SetBool("InBattle", true);

    /// <summary>
    /// Also called by Started for a battle that was broken off, so it has to work without the cut
    /// scene before it.
    /// </summary>
    public void StartBossBattle()
    {
        Store(Encounter.Battle);
        PreWarmBossBattle();
        attackDelay = 1;
        // Undoes the UnRegister in Started. Until the battle begins the turret isn't registered.
        Register();
    }

    // ---- Events of the turret's clips ----

    public void RocketLaunchL() => Launch(RocketShootSound, LeftRocket);
    public void RocketLaunchR() => Launch(RocketShootSound, RightRocket);
    public void MassiveLaunch() => Launch(RocketShootSound, LeftRocket, RightRocket);
    public void DoubleShoot() => Launch(RocketShootSound);
    public void GunShoot() => Launch(GunShootSound);

    protected override void Started()
    {
        base.Started();
        UnRegister();
        StartRoutine(StationaryCalculateDistanceToPlayer());
        sound = Object.Get<SoundSource>();
        // The order must match the Attack enum, because the drawn index is cast to it and Perform
        // lowers the weight at that same index.
        attackWeight =
            [NoShootAttackWeight, OneShootAttackWeight, TwoShootsAttackWeight, FourShootsAttackWeight, LineShootAttackWeight, GunShootAttackWeight];
        encounterState = (Encounter)PlayerPrefsExtend.GetInt(UniqName);
        if (encounterState == Encounter.Destroyed)
        {
            // The pad goes straight to its last look, since stage starts at 1 and the steps in
            // between aren't played.
            TurretPadAnimator.SetTrigger("DestroyedBoth");
            ShowWreck();
        }
        else if (encounterState == Encounter.Battle)
        {
            OpenTurretBase();
            ShowTurret();
            StartBossBattle();
            // Must come after StartBossBattle, which sets the delay to 1. A hero who loads into
            // the battle gets five seconds instead.
            attackDelay = 5;
        }
    }

    /// <summary>
    /// Keeps the field and the stored value in step, so the state should be changed through here.
    /// </summary>
    private void Store(Encounter state)
    {
        encounterState = state;
        PlayerPrefsExtend.SetInt(UniqName, (int)state);
    }

    private void Wreck(int next, string trigger, ParticleEmitter? smoke)
    {
        stage = next;
        TurretPadAnimator.SetTrigger(trigger);
        smoke?.Play();
    }

    /// <summary>
    /// Shared by a fresh death and by loading a destroyed turret, so it holds only what must be
    /// true both times. The death particles stay in Die.
    /// </summary>
    private void ShowWreck()
    {
        TurretAnimator.SetTrigger("Dead");
        MovementController.State = BaseMovementController.CharacterState.Dead;
        GetResourceController?.SetOff();
        Loot?.SetActive(true);
    }

    /// <summary>
    /// Without flashes, as for DoubleShoot and GunShoot, only the sound plays. There is one sound
    /// source, so each launch replaces the clip of the last.
    /// </summary>
    private void Launch(SoundClip? clip, params ReadOnlySpan<ParticleEmitter?> flashes)
    {
        foreach (var flash in flashes) flash?.Play();
        sound?.Clip = clip;
        sound?.Play();
    }
}

/// <summary>Hands the events of the turret model's clips to the boss.</summary>
public sealed class TurretBossEventTransfer : Component
{
    /// <summary>
    /// Must be set before the first clip event, as the calls below don't check for null.
    /// </summary>
    public TurretBossCharacterController TurretBoss = null!;

    public void RocketLaunchL() => TurretBoss.RocketLaunchL();
    public void RocketLaunchR() => TurretBoss.RocketLaunchR();
    public void MassiveLaunch() => TurretBoss.MassiveLaunch();
    public void DoubleShoot() => TurretBoss.DoubleShoot();
    public void Shoot() => TurretBoss.GunShoot();
}
