using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Hero;

/// <summary>
/// The hero strikes while it is held. A tap that comes a little early isn't lost. What was pressed for a talk or fight that has just ended counts only if it
/// is held on.
/// </summary>
internal sealed class AttackKey
{
    /// <summary>
    /// Whoever taps his way through a talk doesn't mean to strike with the last tap. An enemy may be waiting for the end of the words, so this is shorter
    /// than what things wait.
    /// </summary>
    private const float SecondsUntilHeStrikes = 0.35f;

    /// <summary>Nobody sees sooner than this that his last enemy has fallen: until then the key may still be for that fight.</summary>
    private const float SecondsToSeeAFall = 0.45f;

    /// <summary>So long after a fall he strikes where he stands, rather than go for somebody calm or strike the air.</summary>
    private const float SecondsOnGuard = 1.5f;

    /// <summary>The second half of a double click asks for no second blow.</summary>
    private const float SecondsOfADoubleClick = 0.2f;

    /// <summary>Whoever holds the key for longer sees when he lets go, and means that he has had enough.</summary>
    private const float LongestTap = 0.25f;

    /// <summary>A tap counts so long after it, if the hero was still busy with his hands, getting up or running up to his enemy.</summary>
    private const float SecondsAheadOfTime = 0.3f;

    /// <summary>The hero has been told to strike, and not yet to stop.</summary>
    private bool isDown;

    /// <summary>Whether the key went down right after a talk or a won fight. It counts if it is still held a moment later.</summary>
    private bool isDue;

    /// <summary>Whether the key was tapped a little too early for a first blow.</summary>
    private bool isFirstBlowDue;

    /// <summary>
    /// The swing during which it was pressed. A tap that came too early for the next blow isn't lost: the key counts as held until that blow begins, unless
    /// the player walks away from it.
    /// </summary>
    private int? swingBefore;

    /// <summary>Whether the key is still held though its target has fallen. It goes on to whoever hunts the hero, but not to somebody calm.</summary>
    private bool isHeldOn;

    /// <summary>Nobody whom he would strike is after him.</summary>
    private bool isCalm;

    private BaseCharacterController? foe;
    private double pressed = double.NegativeInfinity, fallen = double.NegativeInfinity;

    /// <summary>Whether the key is still held though there is nobody left to strike.</summary>
    public bool IsHeldInVain => isHeldOn && isCalm;

    /// <summary>A talk has just ended, and a tap or click would still be for that.</summary>
    public static bool MayBeForATalk => PausesThePlayer.SecondsSince < SecondsUntilHeStrikes;

    private static bool IsHeld => Controls.IsHeld(GameKeys.Attack);

    /// <summary>Each frame.</summary>
    /// <param name="isClick">The pointer chooses whom it is for.</param>
    public void Follow(PlayerMainCharacterController hero, bool isOffered, bool isClick)
    {
        FollowFight(hero);
        bool isWon = IsForAWonFight(hero);
        bool isMeant = isOffered && (Controls.WasPressed(GameKeys.Attack) || isHeldOn && !isCalm && !isDown);
        isDue &= IsHeld;
        if (isWon || MayBeForATalk) isDue |= isMeant;
        else if (isOffered && (isMeant || isDue && (foe != null || GameTime.Now - fallen > SecondsOnGuard))) Press(hero, isClick);

        bool isBlowDue = FollowTap(hero);
        if (isDown && (isWon || !isOffered || !IsHeld && !isBlowDue)) Release(hero, isWon);
        if (isDown) StrikeOn(hero);
        isFirstBlowDue &= hero.RunsAtAnEnemy ? hero.movementController.State != BaseMovementController.CharacterState.Attacking
            : hero.movementController.State == BaseMovementController.CharacterState.Interacting;
    }

    private void FollowFight(PlayerMainCharacterController hero)
    {
        if (foe is { IsDead: true } or { Object.Tag: SceneObject.Untagged }) // a gun breaks, and nobody in it dies
        {
            fallen = GameTime.Now;
            if (!foe.CanWait) hero.OnGuardUntil = fallen + SecondsOnGuard; // also after one who never saw him
            isHeldOn |= isDown;
            swingBefore = null;
        }
        foe = hero.enemyTargetCharacterController.OrNone();
        isCalm = foe is not { MovementController.IsOnHunt: true };
        isHeldOn &= IsHeld;
    }

    /// <summary>Somebody calm near by has no part in it.</summary>
    private bool IsForAWonFight(PlayerMainCharacterController hero) =>
        IsHeldInVain || hero.HuntingEnemiesCount == 0 && GameTime.Now - fallen < SecondsToSeeAFall;

    /// <returns>Whether a tap still brings a blow: the next one of this fight, or a first one that came too early.</returns>
    private bool FollowTap(PlayerMainCharacterController hero)
    {
        if (IsHeld && GameTime.Now - pressed > LongestTap) swingBefore = null;
        bool isHunted = !isCalm && hero.Heading == default;
        if (isFirstBlowDue && (hero.forcedOut || hero.HasHisHandsFull && isHunted)) pressed = GameTime.Now; // it waits until he is up, or done
        else isFirstBlowDue &= GameTime.Now - pressed < SecondsAheadOfTime && (hero.RunsAtAnEnemy || isHunted);
        return isFirstBlowDue || hero.movementController.IsSwinging && swingBefore == hero.movementController.SwingsBegun && hero.Heading == default;
    }

    private void StrikeOn(PlayerMainCharacterController hero)
    {
        // Whoever presses it anew right after a fight, and doesn't let go, means the next one, though he is calm, but never an animal or a plant.
        if (GameTime.Now < hero.OnGuardUntil && foe != null)
        {
            if (foe.CanWait) hero.OnGuardUntil = Math.Max(hero.OnGuardUntil, GameTime.Now + 2 * GameTime.Delta);
            else if (IsHeld && GameTime.Now - pressed > LongestTap) hero.OnGuardUntil = GameTime.Now;
        }

        // A key that is held while the hero lies or works counts once he is up and done, and on the run as soon as he comes up to an enemy.
        if (!hero.AutoFlag && (hero.movementController.State == BaseMovementController.CharacterState.Idle || hero.RunsUpToAnEnemy))
            hero.Attack(true, true);
    }

    private void Press(PlayerMainCharacterController hero, bool isClick)
    {
        if (!hero.movementController.IsSwinging) swingBefore = null;
        else if (GameTime.Now - pressed > SecondsOfADoubleClick) swingBefore = hero.movementController.SwingsBegun;
        pressed = GameTime.Now;
        isDue = false;
        isDown = isFirstBlowDue = true;
        hero.BeginToAim(isGuided: isClick);
        if (Status.Instance is { } hud) hud.OnAttackButtonDown();
        else hero.Attack(true, true);
    }

    private void Release(PlayerMainCharacterController hero, bool isWon)
    {
        isDown = false;
        if (isWon) hero.StopMovingToEnemy();
        if (isCalm && GameTime.Now - pressed > LongestTap) hero.DropsWaitingBlow(); // the gun wasn't ready, and he is spared
        if (Status.Instance is { } hud) hud.OnAttackButtonUp();
        else hero.StopAttack();
    }
}
