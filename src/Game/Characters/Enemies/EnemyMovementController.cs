using Tavrel.Game.Hero;
using Tavrel.Game.Locations;
using Tavrel.Game.Weather;

namespace Tavrel.Game.Characters;

/// <summary>How an enemy notices the hero and hunts him. Once it has begun, it goes on until one of the two is dead.</summary>
public partial class EnemyMovementController : BaseMovementController
{
    private const float SeenWithin = 20, InvisibleRange = 1, AtHisPost = 0.5f;

    /// <summary>Half the angle in which it sees a hero who walks low.</summary>
    public const float HalfOfView = 45;

    /// <summary>How far it notices the hero, on foot.</summary>
    public float SearchRange = 8;

    /// <summary>Times the range.</summary>
    public float searchMultiplayer = 1;

    /// <summary>Until then it notices nobody, however near. Whoever hurts it is hunted all the same.</summary>
    public double NoticesNobodyUntil;

    /// <summary>While it lies in wait: how near it lets the hero come before it breaks out.</summary>
    public float BreaksOutWithin;
    public bool ReturnToSpawnPosition = true, shouldReturnToStart = true;

    /// <summary>Whether the enemy was hurt, which is reason enough to hunt.</summary>
    public bool HasTakenDamage;
    public bool isHunting;

    /// <summary>Shown only near the hero, or near what the picture shows in his place.</summary>
    public Creature? RenderVisuals;
    public BaseCharacterController characterController = null!;
    public EnemyAudioController? enemyAudioController;

    /// <summary>The hero, or a companion who stands nearer.</summary>
    public BaseCharacterController? characterToHunt;
    public float distanceToHunt;

    public override bool IsOnHunt => isHunting;

    public bool NoticesNobody => GameTime.Now < NoticesNobodyUntil;

    /// <summary>Where no day passes it is always night.</summary>
    public DayStages currentStage => DayNightController.Instance?.currentStage ?? DayStages.Night;

    /// <summary>One step of the hunt.</summary>
    public virtual void HauntPlayer(BaseCharacterController characterToHunt, float distanceToHunt)
    {
        EndAttack();
        if (!Engages()) return;
        FaceWay(characterToHunt);
        if (distanceToHunt > CloseAttackRange && IsFree ? Chase(characterToHunt) : Fight(characterToHunt, distanceToHunt)) HeroSpotted();
    }

    public void HeroSpotted()
    {
        if (isHunting || State == CharacterState.Dead) return;
        BeginHunt();
        enemyAudioController?.PlayHeroSpotted();
    }

    /// <summary>The hero is gone, though he may stand before it. A blow that is under way hits nobody.</summary>
    public void LoseSight()
    {
        animator.SetBool("Dodged", true);
        HasTakenDamage = false;
        GiveUp();
    }

    public override void ChangeState(CharacterState newState)
    {
        if (newState == State) return;
        base.ChangeState(newState);
        if (newState != CharacterState.Dead) return;
        isHunting = false;
        Ring?.Release(navAgent);
        CloseRangeAttack(false);
        animator.SetTrigger("Dead");
        RenderVisuals?.Enabled = true;
        foreach (var special in SpecialAttacksList) if (special.isPerforming) special.CancelAttack();
    }

    protected bool IsFree => State is CharacterState.Idle or CharacterState.Moving;

    protected override void Created()
    {
        base.Created();
        characterController = Object.Need<BaseCharacterController>();
        enemyAudioController = Object.Get<EnemyAudioController>();
    }

    protected override void Started() => Stop();

    protected override void Frame()
    {
        base.Frame();
        if (State == CharacterState.Dead || PlayerMainCharacterController.Instance is not { } hero) return;
        shootCDTimer -= GameTime.Delta;
        Think(hero);
        if (isHunting)
        {
            ComeOutIntoTheOpen();
            StepAside();
        }
        else if (hero.IsDead) StandBack(hero);
        StepOutOfOthers();
        RenderVisuals?.Enabled = distanceToPlayer <= SeenWithin
            || CameraController.Instance?.Elsewhere is { } shown && Vector3.Distance(shown, Position) <= SeenWithin;
    }

    /// <summary>The decision of each frame.</summary>
    protected virtual void Think(PlayerMainCharacterController hero)
    {
        if (hero.IsDead) GiveUp();
        else if (!PlayerMainCharacterController.IsArriving)
        {
            ChooseVictim(hero);
            HauntPlayer(characterToHunt!, distanceToHunt);
        }
    }

    protected void BeginHunt()
    {
        isHunting = true;
        characterController.TotalDealtDamage = characterController.TotalDealtPassedDamage = 0;
    }

    /// <returns>False while it has no reason to hunt; it goes back to its place then.</returns>
    protected bool Engages()
    {
        if (isHunting || HasTakenDamage || Notices(PlayerMainCharacterController.Instance!)) return true;
        if (State == CharacterState.Idle && ReturnToSpawnPosition) GoHome();
        return false;
    }

    /// <summary>From how far it would notice him now.</summary>
    public float RangeFor(PlayerMainCharacterController hero)
    {
        if (NoticesNobody) return 0;
        float light = searchMultiplayer < 1 ? 1 : hero.SeenFrom; // whoever dozes doesn't look into the fire
        return PlayerMainCharacterController.IsInvisibleGenomActive ? InvisibleRange : SearchRange * searchMultiplayer * light;
    }

    /// <summary>It suspects nothing, and the hero is within so many metres of where it would notice him.</summary>
    public bool IsNearToNoticing(PlayerMainCharacterController hero, float within) => IsWithinItsRange(hero, distanceToPlayer - within);

    /// <summary>It suspects nothing or lies in wait, and would come for him at that place, or a step from it.</summary>
    public bool WouldNotice(PlayerMainCharacterController hero, Vector3 place)
    {
        const float AStep = 1;
        float distance = Vector3.Distance(Position, place) - AStep;
        return distance < BreaksOutWithin || IsWithinItsRange(hero, distance);
    }

    private bool IsWithinItsRange(PlayerMainCharacterController hero, float distance) =>
        !isHunting && Enabled && State != CharacterState.Dead && RangeFor(hero) is var range and > 0 and < SeenWithin && distance < range;

    private bool Notices(PlayerMainCharacterController hero)
    {
        float radius = RangeFor(hero);

        // The way on foot may have been measured a while ago, so the straight one has to agree.
        if (distanceToPlayer > radius || characterController.DistanceToPlayer > radius) return false;
        var way = Euler.Direction(Position, hero.Position);
        return !hero.movementController.isSneaking || way == default || Vector3.Dot(Object.Forward, way) >= MathF.Cos(HalfOfView * Euler.Degree);
    }

    /// <summary>The first companion in the list who is nearer than the hero draws the attack. That need not be the nearest one.</summary>
    private void ChooseVictim(PlayerMainCharacterController hero)
    {
        characterToHunt = hero;
        distanceToPlayer = distanceToHunt = Vector3.Distance(Position, hero.Position);
        if (LocationSettings.Instance is not { } place) return;
        foreach (var ally in place.AlliesBaseControllers)
        {
            if (ally == null || ally.IsDead || Vector3.Distance(Position, ally.Position) is var distance && distance >= distanceToPlayer) continue;
            characterToHunt = ally;
            distanceToHunt = distance;
            return;
        }
    }

    /// <summary>The hero is dead: back to work.</summary>
    private void GiveUp()
    {
        isHunting = false;
        CloseRangeAttack(false);
        if (isJumping) return;
        EndAttack();
        bool isAway = Vector3.Distance(Position, characterController.StartPosition) > AtHisPost;
        if (shouldReturnToStart && IsFree && isAway && canSwitchAttack) GoHome();
        else ChangeState(CharacterState.Idle);
    }
}
