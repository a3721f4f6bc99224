using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Characters;

/// <summary>Anybody in a place who has health and can be hurt: the hero, his enemies, animals, companions, devices.</summary>
public abstract partial class BaseCharacterController : Component
{
    public const string HostileTag = "Enemy";

    /// <summary>The tag of whoever can wait, while somebody hunts the hero. He aims at nobody who bears it.</summary>
    private const string Bystander = "Bystander";

    private ResourceController? _resourceController;
    private BaseMovementController? _movementController;

    public delegate void DeathAction(BaseCharacterController character);

    public event DeathAction OnDeath = delegate { };
    public event Action OnDamageTaken = delegate { };

    /// <summary>Where it stands when the scene starts; zero for wherever it was put.</summary>
    public Vector3 StartPosition;

    public NavAgent navAgent = null!;
    public NavObstacle? navObstacle;
    public Animator animator = null!;

    /// <summary>False if the health has been loaded already, so that the start leaves it alone.</summary>
    public bool startUpdateHealth = true;
    public int StartHealth = 100;

    /// <summary>The health that it started with, after scaling. For the hero, the health last shown.</summary>
    public int currHP;

    /// <summary>An enemy's health when he is unhurt.</summary>
    public int FullHealth => currHP > 0 ? currHP : Math.Max(StartHealth, Health);

    /// <summary>What it is, and how many of these the player is told.</summary>
    public List<Classification> Classifications = [];
    public int ShowingClassificationsCount;

    /// <summary>The sum of what its attacks would have done to the hero.</summary>
    public int TotalDealtDamage;

    /// <summary>What of that came through his armour.</summary>
    public int TotalDealtPassedDamage;

    public int TakenDamageFromHit;

    public virtual int Health { get; set; }

    public new virtual string Name
    {
        get => Object.Name;
        set => Object.Name = value;
    }

    public virtual BaseMovementController MovementController =>
        _movementController.OrNone() ?? (_movementController = Object.Get<BaseMovementController>())!;

    /// <summary>What marks it while it is the hero's target.</summary>
    public ResourceController? GetResourceController => _resourceController.OrNone() ?? (_resourceController = Object.Get<ResourceController>());

    /// <summary>A harmless animal, or a plant that he only has to keep away from: never whom a key is for that the player pressed for his hunters.</summary>
    public virtual bool CanWait => false;

    /// <summary>Whether the character is dead. Its state tells, not its health: some live on below zero.</summary>
    public bool IsDead => IsDestroyed || MovementController is { State: BaseMovementController.CharacterState.Dead };

    protected override void Created()
    {
        navAgent = Object.Get<NavAgent>()!;
        navObstacle = Object.Get<NavObstacle>();
        animator = Object.Get<Animator>()!;
        if (navAgent != null) navAgent.TurnsItself = false;
    }

    /// <summary>For whoever can wait, in each frame.</summary>
    protected void StandAside(PlayerMainCharacterController hero) => Object.Tag = hero.HuntingEnemiesCount > 0 ? Bystander : HostileTag;

    protected override void Started()
    {
        DistanceToPlayer = Unreachable;
        if (startUpdateHealth) SetStartHealth();
        if (StartPosition.LengthSquared() < 1e-10f) StartPosition = Position;
        else Position = StartPosition;
        if (this is not PlayerMainCharacterController) Register();
    }

    protected override void SwitchedOff() => UnRegister();

    /// <returns>The damage that it really took.</returns>
    public virtual int TakeDamage(int damage, DamageType tDamage, bool playSound = true, bool isPlayerHit = false, float headshotChance = 0)
    {
        OnDamageTaken();
        return damage;
    }

    public virtual void Die()
    {
        OnDeathEvent();
        UnRegister();
    }

    public void OnDeathEvent() => OnDeath(this);

    public virtual void SetStartHealth()
    {
        Health = currHP = EnemyScalingManager.ScaleHealth(StartHealth);
        if (Health != StartHealth && this is not PlayerMainCharacterController)
            Log.Detail($"[Enemy] {Object.Name} health scaled: {StartHealth} -> {Health}");
    }

    public void SetHealth(int value)
    {
        Health = value;
        startUpdateHealth = false;
    }

    /// <summary>The moment of a clip in which a shot goes off.</summary>
    public virtual void Shoot() { }

    /// <summary>The moment of a clip in which a blow lands.</summary>
    public virtual void Hit() { }

    /// <summary>Makes a hostile character known to all who look for one.</summary>
    public void Register()
    {
        if (Object.Tag == HostileTag && LocationSettings.Instance?.EnemyBaseControllers is { } hostile && !hostile.Contains(this)) hostile.Add(this);
    }

    public void UnRegister() => LocationSettings.Instance?.EnemyBaseControllers.Remove(this);

    public bool IsAnimatorContainsHash(string parameter) => animator != null && animator.HasParameter(parameter);
}
