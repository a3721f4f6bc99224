using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>How an enemy gets to its victim, over gaps too, and home again.</summary>
public partial class EnemyMovementController
{
    private const float StopShort = 0.3f, SecondsBetweenTries = 2;

    /// <summary>Times its pace, for whoever is called to a fight, until he is so near.</summary>
    private const float Hurry = 1.8f, HasArrived = 4;

    /// <summary>
    /// Whoever is farther than this from where one can stand is within something solid. He comes out over at most so many metres, and at that speed.
    /// </summary>
    private const float WithinAWall = 0.1f, ThickestWall = 3, ComesOutAt = 4;

    private double nextTryHome;

    /// <summary>Whole jumps a second.</summary>
    public float JumpingSpeed = 2;
    public bool isJumping;

    public override bool MoveTo(Vector3 moveToPosition, float stoppingDistance)
    {
        if (State == CharacterState.Dead || Vector3.Distance(Position, moveToPosition) < stoppingDistance) return false;
        return Jumps() || base.MoveTo(moveToPosition, MathF.Max(stoppingDistance - 0.1f, 0.1f));
    }

    /// <summary>Follows the way that was found when the distance to the hero was measured.</summary>
    /// <returns>Whether it is walking.</returns>
    public virtual bool MoveToPlayer(float stoppingDistance)
    {
        if (State == CharacterState.Dead) return false;
        if (Jumps()) return true;
        if (characterController.isPathToPlayerAvailable) return Run(characterController.PathToPlayer, stoppingDistance);
        ChangeState(CharacterState.Idle);
        return false;
    }

    // ---- The clip of a jump tells when it leaves the ground, and when it can walk again ----

    public void JumpStarted() => StartRoutine(JumpingRoutine());

    public void JumpEnded()
    {
        isJumping = false;
        navAgent.IsStopped = false;
    }

    /// <summary>Somebody has called it to the hero.</summary>
    public void ComeRunning()
    {
        if (isHunting || State == CharacterState.Dead) return;
        HeroSpotted();
        StartRoutine(RunUntilItIsThere());
    }

    private IEnumerator<Wait> RunUntilItIsThere()
    {
        float own = MovingSpeedMultiplayer, hurried = own * Hurry;
        SetPace(hurried);
        while (isHunting && distanceToPlayer > MathF.Max(HasArrived, CloseAttackRange)) yield return Wait.Frame;
        if (MovingSpeedMultiplayer == hurried) SetPace(own); // somebody else may have set it meanwhile
    }

    /// <summary>It will strike from beside him, and walks there by itself.</summary>
    public bool IsOnItsWayTo(BaseCharacterController victim) => isHunting && !Shoots && characterToHunt == victim && State == CharacterState.Moving && navAgent.HasPath;

    protected bool Chase(BaseCharacterController victim)
    {
        if (!(victim is PlayerMainCharacterController ? CloseIn() : MoveTo(victim.Position, StopShort))) return false;
        CloseRangeAttack(false);
        return true;
    }

    protected void FaceWay(BaseCharacterController victim)
    {
        if (performingSpecialAttack || isJumping) return;
        if (State == CharacterState.Moving && navAgent.NextTurn(0.1f) is { } corner) TurnTowards(corner, Nimbleness);
        else if (isHunting) TurnTowards(victim.Position, Nimbleness);
    }

    protected bool Run(NavPath path, float stoppingDistance)
    {
        ChangeState(CharacterState.Moving);
        navAgent.Speed = MovingSpeed * MovingSpeedMultiplayer;
        WalkPath(path, path.Corners[^1].Position, stoppingDistance);
        enemyAudioController?.PlayRun();
        return true;
    }

    protected void GoHome()
    {
        var home = characterController.StartPosition;
        if (GameTime.Now < nextTryHome || Vector3.Distance(Position, home) < StopShort) return;
        if (!MoveTo(home, StopShort)) nextTryHome = GameTime.Now + SecondsBetweenTries;
    }

    /// <summary>
    /// What moves or shuts may run over one who stands, and a charge may end in it. He would strike out of there, and nobody could strike him.
    /// </summary>
    private void ComeOutIntoTheOpen()
    {
        if (isJumping || navAgent is { IsOnMesh: true } || NavQuery.Nearest(Position, WithinAWall, out _, navAgent.Areas)
            || !NavQuery.Nearest(Position, ThickestWall, out var open, navAgent.Areas)) return;
        var way = open - Position;
        Position += way * MathF.Min(1, ComesOutAt * GameTime.Delta / way.Length());
    }

    private bool Jumps()
    {
        if (State != CharacterState.Moving) return isJumping = false;
        if (isJumping || navAgent.Link == null) return isJumping;
        animator.SetTrigger("Jump");
        return isJumping = true;
    }

    private IEnumerator<Wait> JumpingRoutine()
    {
        var start = Position;
        var end = navAgent.JumpEnd;
        for (float progress = 0; progress <= 1 && State != CharacterState.Dead; progress += JumpingSpeed * GameTime.Delta)
        {
            Position = Vector3.Lerp(start, end, progress);
            TurnTowards(end, TurnSpeed);
            yield return Wait.Frame;
        }
        Position = end;
        if (State == CharacterState.Dead) yield break;
        navAgent.CompleteJump();
        navAgent.IsStopped = true;
        animator.SetTrigger("JumpEnd");
    }
}
