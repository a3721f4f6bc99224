using Tavrel.Game.Characters;
using Tavrel.Game.Locations;
using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Game.Hero;

/// <summary>
/// Whom the mouse is for: whoever is nearest to the pointer, if it is on him or right beside him, or else the first on the way there.
/// </summary>
public sealed partial class PlayerMainCharacterController
{
    /// <summary>So many degrees to either side of where the player points, an enemy still stands that way.</summary>
    private const float HalfOfTheWay = 55;

    /// <summary>And a click is for one who hunts the hero, though he has moved on since the player took aim.</summary>
    private const float BesideAHunter = 25;

    /// <summary>The attack was begun with the mouse, so the pointer chooses whom it is for, as long as it lasts.</summary>
    private bool isGuidedByPointer;

    /// <summary>Whom the player has chosen with the pointer, and where on the screen it was then.</summary>
    private BaseCharacterController? picked;
    private Vector2 pickedAt;

    /// <summary>A click has led him to an enemy, and is still held.</summary>
    private bool strikesOn;

    /// <summary>A click that finds nothing to do is no blow either, unless it is for somebody or in a fight.</summary>
    public bool HasNobodyToStrikeAtPointer => HuntingEnemiesCount == 0 && !LocationSettings.Instance!.EnemyBaseControllers
        .Exists(enemy => enemy is { IsDead: false } && EnemyTag.Contains(enemy.Object.Tag) && PointsAt(enemy));

    /// <summary>A click has set him to break it. He strikes on until it is broken, as he does at a tree, or until something else comes up.</summary>
    private BreakableController? toBreak;

    public bool PointsAt(BaseCharacterController foe) => Camera.Main is { } camera && IsMeant(foe, new(camera.Ray(Controls.Pointer)));

    /// <summary>Whoever points right beside somebody, and at nothing else, means him.</summary>
    private static bool IsMeant(BaseCharacterController foe, Pointing pointing) => pointing.IsOn(foe, beside: RadiusOf(foe)) && !IsUnseen(foe, pointing);

    /// <summary>Nobody strikes at whoever suspects nothing and stands behind the tree that he points at.</summary>
    private static bool IsUnseen(BaseCharacterController foe, Pointing pointing) => !foe.MovementController.IsOnHunt && pointing.IsBehindSomething(foe);

    /// <summary>With somebody to strike, no click is for a tree.</summary>
    private bool IsForABlow => LocationSettings.Instance!.EnemyBaseControllers.Exists(CanBeTarget);

    private bool IsThatWay(BaseCharacterController enemy, Vector3 way, float within = HalfOfTheWay) =>
        Vector3.Dot(way, Euler.Direction(Position, enemy.Position)) >= MathF.Cos(within * Euler.Degree);

    /// <summary>Nobody walks up to whoever is after him with a click: one in his direction is a blow.</summary>
    private bool IsTowardsAHunter(Vector3 place) => Vector3.Distance(place, Position) > AtHisFeet && LocationSettings.Instance!.EnemyBaseControllers.Exists(enemy =>
        CanBeTarget(enemy) && enemy.MovementController.IsOnHunt && IsThatWay(enemy, Euler.Direction(Position, place), BesideAHunter));

    private bool IsOnAnEnemy(Pointing pointing) => LocationSettings.Instance!.EnemyBaseControllers.Exists(enemy =>
        CanBeTarget(enemy) && pointing.IsOn(enemy) && !IsUnseen(enemy, pointing));

    /// <summary>A shot is for the player to ask for.</summary>
    private void IsToBreak(BaseCharacterController? thing) => toBreak = Shoots || thing is GunController ? null : thing as BreakableController;

    private void BreakOn()
    {
        if (toBreak is null || State != CharacterState.Idle || IsMovingToAttack || AttackFlag) return;
        if (toBreak.OrNone() is { isBroken: false } thing && HuntingEnemiesCount == 0 && !AutoFlag && CanBeTarget(thing) && !IsSpared(thing)) StrikeNow(thing);
        else toBreak = null;
    }

    /// <summary>While the button is held on an enemy, he strikes on.</summary>
    private void StrikeOnByPointer()
    {
        BreakOn();
        if (!strikesOn) return;
        if (!Controls.PointerIsHeld || Foe == null)
        {
            strikesOn = false;
            StopAttack();
        }
        else if (State == CharacterState.Idle) Attack(true, true);
    }

    private void StrikeNow(BaseCharacterController enemy)
    {
        (picked, pickedAt) = (enemy, Controls.Pointer);
        IsToBreak(enemy);
        enemyTargetCharacterController = enemy;
        enemyTarget = enemy.Object;
        isGuidedByPointer = strikesOn = Controls.PointerIsHeld;
        DelayedDisableAttackFlag = false;
        Attack(true, true);
        if (!strikesOn) StopAttack();
    }

    /// <summary>An attack begins.</summary>
    /// <param name="isGuided">With the mouse. Any other key means the nearest enemy.</param>
    public void BeginToAim(bool isGuided)
    {
        isGuidedByPointer = isGuided;
        DelayedDisableAttackFlag = false;
        if (isGuided)
        {
            picked = PickedBefore();
            PickAtPointer();
        }
        ForgetPointer();
        if (isGuided) IsToBreak(picked);
        if (!isGuided || IsDead || State is not (CharacterState.Idle or CharacterState.Moving)) return;
        AttackFlag = true;
        FindClosestTargets();
        if (enemyTarget != null || PointedPlace() is not { } place || Vector3.Distance(place, Position) < AtHisFeet) return;
        Object.Yaw = Euler.Yaw(place - Position);
    }

    private void PickAtPointer()
    {
        pickedAt = Controls.Pointer;
        if (Camera.Main is { } camera && NearestTo(new(camera.Ray(pickedAt))) is { } pointed) picked = pointed;
    }

    /// <summary>Whoever clicks beside all of them, where the one whom he has just struck stood, means him again.</summary>
    private BaseCharacterController? PickedBefore() => picked != null && picked == struck && GameTime.Now < struckAt + SecondsOfADuel
        && PointedPlace() is { } place && IsThatWay(picked, Euler.Direction(Position, place)) ? picked : null;

    /// <summary>
    /// Whom the mouse has chosen. The attack goes on with him, though he has moved on since, until the player moves it onto another: whoever runs under
    /// a pointer at rest isn't meant.
    /// </summary>
    private BaseCharacterController? PointedEnemy()
    {
        if (!isGuidedByPointer || AutoFlag) return null;
        isGuidedByPointer = IsAttacking;
        if (!isGuidedByPointer) return null;
        if (!IsChosen || Controls.Pointer != pickedAt) PickAtPointer();
        return IsChosen ? picked : FirstOnTheWay();
    }

    private bool IsChosen => picked.OrNone() is { IsDead: false } chosen && CanBeTarget(chosen);

    /// <summary>Of those on whom the pointer is.</summary>
    private BaseCharacterController? NearestTo(Pointing pointing)
    {
        BaseCharacterController? best = null;
        foreach (var enemy in LocationSettings.Instance!.EnemyBaseControllers)
            if (CanBeTarget(enemy) && pointing.IsOn(enemy) && (best is null || pointing.Away(enemy) < pointing.Away(best))) best = enemy;
        return best;
    }

    /// <summary>The nearest enemy between him and where the player points.</summary>
    private BaseCharacterController? FirstOnTheWay()
    {
        if (PointedPlace() is not { } place) return null;
        var way = Euler.Direction(Position, place);
        BaseCharacterController? best = null;
        foreach (var enemy in LocationSettings.Instance!.EnemyBaseControllers)
            if (CanBeTarget(enemy) && enemy is not FaunaCharacterController && IsThatWay(enemy, way) && (best is null || AwayFrom(enemy) < AwayFrom(best)))
                best = enemy;
        return best;
    }
}
