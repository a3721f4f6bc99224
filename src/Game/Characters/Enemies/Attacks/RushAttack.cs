using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Characters;

/// <summary>What follows when the hero steps out of the lane of a run.</summary>
public enum RunTrick
{
    /// <summary>It runs past him, and over its own feet.</summary>
    None,

    /// <summary>It turns round for another run, and falls only after that.</summary>
    RunsBack,

    /// <summary>It stops beside him, and strikes.</summary>
    KeepsItsFeet,
}

/// <summary>
/// A slam that runs down a straight lane to its end, and strikes once, whoever stands there. The lane lies still from the moment in which it is
/// shown. It overtakes a hero who steps back; what a step aside is worth depends on its <see cref="Trick"/>. Whoever has been shot runs farther,
/// after a hero who walks back between two shots.
/// </summary>
public sealed class RushAttack : SlamAttack, IRunsALane
{
    /// <summary>Metres of the lane, of that after a shot, and half of the width of each with the hero's own.</summary>
    public const float Shortest = 5.5f, Longest = 8.5f, HalfWidth = 0.8f;

    /// <summary>Metres a second.</summary>
    public const float Pace = 13;

    /// <summary>From middle to middle where it runs into somebody, unless its muzzle is far ahead of its feet.</summary>
    private const float Touch = 0.7f;

    /// <summary>So far from him it comes to a stand after that, and how fast it is thrown back: one sees who lies there, and whom to strike.</summary>
    private const float Rebound = 1.6f, ReboundPace = 5;

    /// <summary>So much free ground ahead it needs to fall on, or it lies in the wall, and so far ahead of its feet is the middle of one who lies.</summary>
    private const float RoomToFall = 1.5f, Fall = 0.8f;

    /// <summary>And so much on either side, or a limb lies in whatever stands there.</summary>
    private const float RoomBeside = 0.5f;

    /// <summary>So far behind it the hero is when it falls, if he has stepped aside; but it never runs less than that. So he can get at it while it lies.</summary>
    private const float Past = 1.8f;

    /// <summary>The same for one who keeps his feet: he stops where his arm reaches the hero.</summary>
    private const float StopsPast = 0.3f;

    /// <summary>Of a step that a wall or a piece of furniture leaves it: with less it has run against something.</summary>
    private const float Stopped = 0.8f;

    /// <summary>On one side of the lane at least, the hero needs so much free ground.</summary>
    private const float WayOut = HalfWidth + 0.6f;

    /// <summary>
    /// Of a wind-up that takes its time: the first that the player ever sees, so that he can read what he is told of it, one at a hero between a
    /// bed and a wall, who has to leave the lane at its end, and one at a hero whose player looks into a window and sees no lane.
    /// </summary>
    private const float SlowTempo = 0.4f;

    /// <summary>The clip in which it catches itself after a run that has missed, and turns round for another.</summary>
    public const string Turns = "Turns";

    private const float TurnsASecond = 9;

    private Routine? run;
    private bool isSlow, wasShot;

    /// <summary>It runs only at whoever has shot it.</summary>
    public bool IsAnswer;

    public RunTrick Trick;

    /// <summary>Its foot on the ground, by which it is told from a blow.</summary>
    public SoundClip? Scrapes;

    /// <summary>Somebody runs, or is about to.</summary>
    public static bool IsAnyUnderWay => LocationSettings.Instance is { } place
        && place.EnemyBaseControllers.Exists(static enemy => enemy is { IsDead: false } && enemy.Object.Get<RushAttack>() is { isPerforming: true });

    /// <summary>Somebody runs, or is about to, and doesn't lie there yet.</summary>
    public static bool IsAnyToCome => LocationSettings.Instance is { } place && place.EnemyBaseControllers.Exists(static enemy =>
        enemy is { IsDead: false, animator.StateTag: not "Open" } && enemy.Object.Get<RushAttack>() is { isPerforming: true });

    public float Length { get; private set; } = Shortest;

    public float ToRun { get; private set; }

    /// <summary>Where it will lie in a moment, or lies already: its whole length beyond its feet. None unless it runs or is about to.</summary>
    public Vector3? End => isPerforming ? Position + Object.Forward * ((run == null ? Length : ToRun) + Fall) : null;

    public RushAttack() => SlamMaxDistance = Shortest;

    public override bool Marks(Vector3 place) => isPerforming && IsOnLane(place, run == null ? Length : ToRun, HalfWidth);

    public override bool CanPerformAttack() => base.CanPerformAttack() && (wasShot || !IsAnswer)
        && characterController.animator.StateTag is "Idle" or ""
        && PlayerMainCharacterController.Instance is { IsDown: false } hero && IsAlone(hero) && CanRunAt(hero);

    /// <summary>Nothing solid stands on the straight way, or only what his arm reaches over at its end, such as a campfire. Otherwise he walks round it.</summary>
    private bool CanRunAt(PlayerMainCharacterController hero) =>
        NavQuery.IsClear(Position, hero.Position, out var end, characterController.navAgent.Areas)
            || Vector3.Distance(end, hero.Position) <= characterController.movementController!.CloseAttackRange && characterController.movementController.Sees(hero);

    /// <summary>Two at once would leave no side to step to. The blow or shot of somebody else counts as well.</summary>
    private static bool IsAlone(PlayerMainCharacterController hero)
    {
        if (IsAnyUnderWay || LocationSettings.Instance is not { } place) return false;
        foreach (var enemy in place.EnemyBaseControllers)
            if (enemy is EnemyCharacterController { movementController: { } legs } && legs.Threatens(hero)) return false;
        return true;
    }

    private bool CanStepAside(PlayerMainCharacterController hero)
    {
        var aside = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, Euler.Direction(Position, hero.Position))) * WayOut;
        return NavQuery.IsClear(hero.Position, hero.Position + aside, out _) || NavQuery.IsClear(hero.Position, hero.Position - aside, out _);
    }

    public override void PerformAttack()
    {
        base.PerformAttack();
        characterController.animator.SetBool("Twice", Trick is RunTrick.RunsBack or RunTrick.KeepsItsFeet);
        SoundSource.PlayAt(Scrapes, Position);
        var hero = PlayerMainCharacterController.Instance!;
        Length = wasShot ? Longest : Shortest;
        isSlow = IsExplained || !hero.ListensToKeys || !CanStepAside(hero);
        foreach (var enemy in LocationSettings.Instance!.EnemyBaseControllers) // or his blow would be raised in the same moment
            if (enemy is EnemyCharacterController { animator: { StateTag: "Poised" } other }) other.SetBool("Waits", true);
    }

    /// <summary>
    /// Time to get away is for whoever uses it. One who strikes meanwhile has no more of it than others, unless he has just been told of the run;
    /// one who shoots from afar never has.
    /// </summary>
    public override void Hurt(int damage, DamageType kind)
    {
        if (!IsExplained || kind == DamageType.Shoot) Hasten();
        wasShot |= kind == DamageType.Shoot;
    }

    /// <summary>Clip event: it sets off.</summary>
    public void RushBegun()
    {
        if (isPerforming && run == null) run = StartRoutine(Run());
    }

    /// <summary>Clip event: it has turned round, and runs back or strikes.</summary>
    public void StrikesAgain()
    {
        if (Trick == RunTrick.KeepsItsFeet)
        {
            SpecialCompleted();
            return;
        }
        run?.Stop();
        run = null;
        SoundSource.PlayAt(Scrapes, Position);
    }

    /// <summary>Clip event: it has run past the hero, and over its own feet.</summary>
    public void Fallen()
    {
        SlamEffect?.Play();
        characterController.enemyAudioController?.PlaySpecialAtack(true);
    }

    public override void SpecialCompleted()
    {
        Halt();
        base.SpecialCompleted();
    }

    public override void CancelAttack()
    {
        Halt();
        base.CancelAttack();
    }

    protected override void Frame()
    {
        base.Frame();
        if (!isPerforming || PlayerMainCharacterController.Instance is not { } hero) return;
        var arms = characterController.animator;
        if (isSlow) arms.Speed = arms.StateTag == "Slam" ? SlowTempo : 1;
        if (arms.StateName == Turns)
            Object.Yaw += Euler.Between(Object.Yaw, Euler.Yaw(hero.Position - Position)) * MathF.Min(1, TurnsASecond * GameTime.Delta);
    }

    private void Hasten()
    {
        if (isSlow) characterController.animator.Speed = 1;
        isSlow = false;
    }

    private void Halt()
    {
        Hasten();
        ToRun = 0;
        run?.Stop();
        run = null;
        ReachOut(0);
    }

    /// <summary>Moves the volume in which it strikes so far ahead.</summary>
    private void ReachOut(float ahead) => area.Object.LocalPosition = area.Object.LocalPosition with { Z = ahead };

    private IEnumerator<Wait> Run()
    {
        Vector3 start = Position, way = Object.Forward;
        bool hasHit = false;
        float muzzle = characterController.navAgent.Length, touch = Touch + muzzle, past = Trick == RunTrick.KeepsItsFeet ? StopsPast : Past;
        ReachOut(muzzle);
        characterController.navObstacle?.Enabled = false;
        characterController.navAgent.Enabled = true;
        SlamEffect?.Play();
        for (float gone = 0; gone < Length && !hasHit && !(gone > past && IsHePassed()); gone += Pace * GameTime.Delta)
        {
            var before = Position;
            float step = MathF.Min(Pace * GameTime.Delta, UntilItTouchesHim());
            characterController.navAgent.Move(way * step);
            bool isStopped = Vector3.Dot(Position - before, way) < step * Stopped;
            ToRun = MathF.Max(0, Length - gone - step);
            if (isStopped)
            {
                gone = MathF.Max(gone, Length - 2 * step); // it still strikes whoever stands there
                if (IsHeInReach())
                {
                    ReachOut(characterController.movementController!.CloseAttackRange - HalfWidth);
                    yield return Wait.PhysicsStep;
                }
            }
            if (area.affectedCharacters.Exists(one => !one.IsDead && IsOnTheLane(one.Position - start)))
            {
                hasHit = true;
                SlamPerformed();
                if (area.affectedCharacters.Find(static one => one is PlayerMainCharacterController { IsDead: false })
                    is PlayerMainCharacterController hero) characterController.ThrowDown(hero);
            }
            yield return Wait.Frame;
        }
        ToRun = 0;
        if (!hasHit) characterController.Miss();
        if (Trick == RunTrick.RunsBack && PlayerMainCharacterController.Instance is { } there && !CanRunAt(there)) characterController.animator.SetBool("Twice", false);
        characterController.animator.SetTrigger(hasHit ? "Arrived" : "Tumbles");

        // Off whatever it has run against or past, so that it falls before it, or beside it.
        var off = way * (hasHit ? Touch - Rebound : Free(Position, way, RoomToFall) - RoomToFall);
        if (!hasHit) off += Object.Right * (Free(Position + off, Object.Right, RoomBeside) - Free(Position + off, -Object.Right, RoomBeside));
        float pace = hasHit ? ReboundPace : Pace;
        for (float left = off.Length(); left > 0; left -= pace * GameTime.Delta)
        {
            characterController.navAgent.Move(Vector3.Normalize(off) * MathF.Min(left, pace * GameTime.Delta));
            yield return Wait.Frame;
        }

        // Metres that way on which nothing stands.
        static float Free(Vector3 from, Vector3 way, float room)
        {
            NavQuery.IsClear(from, from + way * room, out var end);
            return MathF.Min(Vector3.Distance(from, end), room);
        }

        float UntilItTouchesHim()
        {
            if (PlayerMainCharacterController.Instance is not { IsDead: false } hero || !IsOnTheLane(hero.Position - start)) return Length;
            float ahead = Vector3.Dot(hero.Position - Position, way), aside = Vector3.Dot(hero.Position - Position, Object.Right);
            return ahead < 0 ? Length : MathF.Max(0, ahead - MathF.Sqrt(MathF.Max(0, touch * touch - aside * aside)));
        }

        bool IsHePassed() => PlayerMainCharacterController.Instance is { } hero && Vector3.Dot(Position - hero.Position, way) > past;

        // A campfire is no shelter.
        bool IsHeInReach() => PlayerMainCharacterController.Instance is { IsDead: false } hero
            && IsOnTheLane(hero.Position - start) && characterController.movementController!.CanReachOver(hero);

        bool IsOnTheLane(Vector3 from) => Vector3.Dot(from, way) is >= 0 and var ahead && ahead <= Length && MathF.Abs(Vector3.Dot(from, Object.Right)) < HalfWidth - Edge;
    }
}
