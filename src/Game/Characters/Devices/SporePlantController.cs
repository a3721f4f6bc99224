using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Characters;

/// <summary>A rooted plant that puffs spores at a hero in range. It has no loot and no record.</summary>
public sealed class SporePlantController : BaseCharacterController
{
    private const int PuffSound = 0, DeathSound = 1, HitSound = 2;

    public int sporePlantDamage = 6;
    public float TargetingDistance = 10;

    /// <summary>Seconds of wind-up before a puff.</summary>
    public float delayTimeShoot;

    /// <summary>The shortest pause after a puff, in seconds.</summary>
    public float minPeriod;

    /// <summary>The longest one.</summary>
    public float maxPeriod;

    public string LocalizationNameKey = "";
    public List<ParticleEmitter> sporaGazzEffect = [];

    /// <summary>The sounds of a puff, of the plant's death, and of a hit.</summary>
    public SoundClip?[] sporaAudioClips = [];
    public SoundSource? sound;

    /// <summary>Shown at its death.</summary>
    public SceneObject? bloodFX;

    public bool isDead { get; private set; }
    public bool isShooting { get; private set; }

    public override string Name => Translations.Find("NPCs/" + LocalizationNameKey) ?? LocalizationNameKey;
    public override bool CanWait => true;

    public override void SetStartHealth() => SetHealth(StartHealth);

    public override int TakeDamage(int damage, DamageType tDamage, bool playSound = true, bool isPlayerHit = false, float headshotChance = 0)
    {
        if (isDead) return 0;
        Health -= damage;
        FloatingTextController.CreateFloatingText($"{-damage}", Object);
        if (Health < 1) Die();
        else
        {
            animator.SetTrigger("GetHit");
            Play(HitSound);
        }
        return damage;
    }

    public override void Die()
    {
        if (isDead) return;
        DeadBody();
        bloodFX?.SetActive(true);
        Play(DeathSound);
        Status.Instance?.AddZombyMessage(HeroRemarks.Kill, "Plant");
        OnDeathEvent();
        EventManager.TriggerEvent("EnemyDied");
    }

    /// <summary>Dead without a word or a sound.</summary>
    public void DeadBody()
    {
        isDead = true;
        UnRegister();
        GetResourceController?.SetOff();
        Object.Get<MapMarker>()?.hide();
        navObstacle?.Enabled = false;
        MovementController.OrNone()?.Die();
        animator.SetTrigger("Dead");
    }

    protected override void Started()
    {
        base.Started();
        bloodFX?.SetActive(false);
        if (Health < 1) DeadBody();
        else
        {
            navObstacle?.Enabled = true;
            StartRoutine(StationaryCalculateDistanceToPlayer());
        }
    }

    protected override void Frame()
    {
        if (isDead || PlayerMainCharacterController.Instance is not { IsDead: false } hero) return;
        StandAside(hero);
        if (!isShooting && DistanceToPlayer < TargetingDistance) StartRoutine(SporePlantShoot(hero));
    }

    /// <summary>A puff that has begun reaches the hero wherever he is by then.</summary>
    private IEnumerator<Wait> SporePlantShoot(PlayerMainCharacterController hero)
    {
        isShooting = true;
        animator.SetTrigger("Attack1Trigger");
        yield return Wait.Seconds(delayTimeShoot);
        foreach (var spores in sporaGazzEffect) spores.Play();
        Play(PuffSound);
        hero.HurtBy(this, sporePlantDamage);
        yield return Wait.Seconds(Chance.Range(minPeriod, maxPeriod));
        isShooting = false;
    }

    private void Play(int clip) => sound?.PlayOnce(sporaAudioClips.ElementAtOrDefault(clip));
}
