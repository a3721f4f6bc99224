/*
 * Walks one enemy of a wave towards a point taken from the wave's control, and removes it near
 * there. Think picks between a hunt and the march, while two timers run beside it: LookForWalls
 * keeps the touched list and deals the blows to buildings, and CheckProgress lays a detour when
 * the march stalls. A touched part slows the walk and holds detours back. InheritorCharController
 * lands blows on the hero by asking this controller whether he is in reach.
 */
using Tavrel.Game.Building;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>One of a wave at home: marches straight across, batters what is built in its way, and hunts the hero only while he is near.</summary>
public sealed class AdditionalControllerZombieWave : EnemyMovementController
{
    private const float GoneWithin = 5, GoneUnseenWithin = 20, UnseenFrom = 50, BatteringSpeed = 0.3f, SecondsBetweenBlows = 1.5f;
    private const float StuckAfter = 2, LeastProgress = 0.5f, DetourSeconds = 5;
    private const int WallDamage = 7, OwnDamage = 5, OwnDamageOnStakes = 10;

    private readonly List<SceneObject> touched = [];
    private ZombieWaveControl zmbScript = null!;
    private Vector3 _curentPos;
    private float tmpSpeed, lastDistance = float.MaxValue;
    private double nextBlow, detourEnds;

    /// <summary>Whether the enemy is within arm's length of the hero.</summary>
    public bool isPlayer => PlayerMainCharacterController.Instance is { } hero && distanceToPlayer <= CloseAttackRange + Lunge && Sees(hero);

    private float distanceToDestroy => Vector3.Distance(Position, _curentPos);

    protected override void Started()
    {
        zmbScript = World.Find<ZombieWaveControl>()!;
        _curentPos = zmbScript.tmpPointDirection;
        shouldReturnToStart = ReturnToSpawnPosition = false;
        tmpSpeed = Chance.Range(0.7f, 1.1f);
        SetPace(tmpSpeed / MovingSpeed);
        characterController.OnDeath += _ => zmbScript.ClearListEnemies(Object);
        Every(Destructibles.LookEvery, LookForWalls, Chance.Range(0, Destructibles.LookEvery));
        Every(StuckAfter, CheckProgress);
    }

    protected override void Think(PlayerMainCharacterController hero)
    {
        distanceToPlayer = Vector3.Distance(Position, hero.Position);
        EndAttack();
        // Within 5 of its goal it goes at once; within 20 only if it is free and the hero is over
        // 50 away. At 12 from the goal it vanishes with him 60 away, but walks on with him 40
        // away.
        if (distanceToDestroy <= GoneWithin || distanceToDestroy <= GoneUnseenWithin && distanceToPlayer > UnseenFrom && IsFree)
        {
            Vanish();
            return;
        }

        bool hunts = distanceToPlayer <= SearchRange && !hero.IsDead && characterController.isPathToPlayerAvailable;
        if (hunts || State == CharacterState.Attacking)
        {
            movementVector = default;
            if (hunts) HeroSpotted();
            base.Think(hero);
        }
        else March();
        // Set after both branches, so a hunt keeps this pace too.
        navAgent.Speed = touched.Count > 0 ? BatteringSpeed : tmpSpeed;
    }

    private void March()
    {
        isHunting = false;
        // Heading straight for the goal again would undo the detour, so its path is left alone
        // until time runs out, the path ends or something built is touched.
        if (GameTime.Now < detourEnds && touched.Count == 0 && State == CharacterState.Moving && navAgent.HasPath) return;
        ChangeState(CharacterState.Moving);
        Move(_curentPos - Position);
    }

    private void Vanish()
    {
        zmbScript.ClearListEnemies(Object);
        Object.Destroy();
    }

    private void LookForWalls()
    {
        if (State == CharacterState.Dead) return;
        Destructibles.UpdateTouched(Position, touched);
        if (touched is not [var wall, ..] || GameTime.Now < nextBlow || wall.GetInParent<BuildingController>() is not { } bc) return;

        // Blows fall only on a look, so half an interval comes off: the next is due from 1.4
        // seconds on.
        nextBlow = GameTime.Now + SecondsBetweenBlows - Destructibles.LookEvery / 2;
        Batter();
        if (Destructibles.Breakable(wall) is { } item)
        {
            BuildingAssistant.Instance?.BringDamageBuilding(item, WallDamage);
            enemyAudioController?.PlayAtack(true);
        }
        string name = wall.Name + bc.Name;
        // The blow costs it health even when the wall can't be broken.
        characterController.TakeDamage(name.Contains("Stakes") || name.Contains("Trap") ? OwnDamageOnStakes : OwnDamage, DamageType.Hit);
    }

    /// <summary>What it can't batter it walks round, or the wave would never end.</summary>
    private void CheckProgress()
    {
        // From 30 to 29.7 is 0.3 gained, so it is stuck. The first check never finds that, as the
        // last distance starts at the greatest float.
        bool isStuck = lastDistance - distanceToDestroy < LeastProgress && !isHunting && touched.Count == 0 && IsFree && GameTime.Now >= detourEnds;
        lastDistance = distanceToDestroy;
        if (!isStuck) return;
        var way = new NavPath();
        NavQuery.Find(Position, _curentPos, way, navAgent.Areas);
        if (way.Status == NavPathStatus.Invalid) return;
        Run(way, 0.1f);
        detourEnds = GameTime.Now + DetourSeconds;
    }
}

/// <summary>One of the wave. Blows that it deals to a wall never hurt a hero who is out of reach.</summary>
public sealed class InheritorCharController : EnemyCharacterController
{
    /// <summary>
    /// Reach is judged as the blow lands, so a hero who has stepped away is spared.
    /// </summary>
    public override void Hit()
    {
        if (movementController is AdditionalControllerZombieWave { isPlayer: true, IsAtAThing: false } && !IsDead
            && PlayerMainCharacterController.Instance is { IsDead: false } hero)
        {
            enemyAudioController?.PlayAtack(true);
            Wound(hero);
        }
    }
}
