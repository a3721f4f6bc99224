using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;
using CharacterState = Tavrel.Game.Characters.BaseMovementController.CharacterState;

namespace Tavrel.Game.Hero;

/// <summary>Auto mode: the hero fights and gathers by himself until nothing is left.</summary>
public sealed partial class PlayerMainCharacterController
{
    private const float EnemiesInSight = 7.5f, ThingsInSight = 10, WholePlace = 500, LongestDetour = 12;

    /// <summary>Whoever stands for longer can't get to what he has seen, such as a goat in a way out.</summary>
    private const float LongestHalt = 1;

    /// <summary>Whoever takes more of his blows is no foe by the way.</summary>
    private const int MostBlowsByTheWay = 6;

    private Routine? autoRoutine;
    private double toldWhereAt = double.NegativeInfinity;

    public bool AutoFlag { get; private set; }

    /// <summary>The key of what has ended last although the player hasn't pressed it again, and when that was.</summary>
    public (string Key, double At) LeftOff { get; internal set; } = ("", double.NegativeInfinity);

    /// <summary>The key was to end what has just ended by itself.</summary>
    internal bool HasJustLeftOff(string key) => LeftOff.Key == key && GameKeys.Rests(LeftOff.At);

    /// <summary>Work can wait when somebody who is after him has come near.</summary>
    private bool HasToFight => HuntingEnemiesCount > 0 && enemyTargetCharacterController!.DistanceToPlayer < LongestDetour
        && Vector3.Distance(Position, enemyTarget!.Position) <= MathF.Max(EnemiesInSight, currentWeaponRange);

    /// <summary>Auto mode sets out for somebody strong who suspects nothing, or for what lies before his eyes.</summary>
    internal BaseCharacterController? StrongFoeAhead
    {
        get
        {
            if (!AutoFlag || HuntingEnemiesCount > 0) return null;
            if (interactionTarget.OrNone()?.Get<InteractionObject>() is { } thing) return Watchers.StrongOf(thing);
            return Foe is { } foe && IsBestLeftAlone(foe) ? foe : null;
        }
    }

    /// <summary>That one is strong and suspects nothing: a fight for the player to begin.</summary>
    internal bool IsBestLeftAlone(BaseCharacterController foe) => !foe.MovementController.IsOnHunt && foe.Health > MostBlowsByTheWay * Strength;

    public void Auto()
    {
        if (AutoFlag)
        {
            DisableAuto();
            movementController.Stop();
            IsMovingToInteract = IsMovingToAttack = false;
        }
        else if (!IsArriving && State == CharacterState.Idle)
        {
            StopSneaking();
            interactionObject.OrNone()?.BrakeInteraction();
            AutoFlag = true;
            targetSearchRange = WholePlace;
            resourcesSearchRange = WholePlace;
            autoRoutine = StartRoutine(AutoRoutine());
        }

        if (AutoHintDone) return;
        AutoHintDone = true;
        Status.Instance?.DisableAutoHint();
    }

    public void DisableAuto()
    {
        autoRoutine?.Stop();
        wayThroughDoor?.Stop();
        AutoFlag = AttackFlag = InteractionFlag = false;
        autoRoutine = null;
        targetSearchRange = EnemiesInSight;
        resourcesSearchRange = ThingsInSight;
    }

    private static void SayWithAutoKey(string term, string what = "") => Status.Instance?.AddQuestMessage(
        Translations.Fill(Translations.Format(term), ("key", Controls.Actions.Shown(GameKeys.Auto).Cap()), ("what", what)));

    /// <summary>Once he is done here he goes on to wherever there is more, and says so before he is there.</summary>
    private void SayWhereHeGoes()
    {
        const float AnotherPartOfThePlace = 20, SecondsBetweenWords = 20;
        if (HuntingEnemiesCount > 0 || GameTime.Now < toldWhereAt + SecondsBetweenWords) return;
        var thing = interactionTarget.OrNone()?.Get<InteractionObject>();
        float away = thing?.DistanceToPlayer ?? enemyTargetCharacterController.OrNone()?.DistanceToPlayer ?? 0;
        if (away < AnotherPartOfThePlace) return;
        toldWhereAt = GameTime.Now;
        string what = thing?.Title ?? (enemyTargetCharacterController as CreatureCharacterController)?.KindName ?? "";
        if (what.Length > 0) SayWithAutoKey("Fight/AutoFar", what);
    }

    private IEnumerator<Wait> AutoRoutine()
    {
        bool isTold = false;
        double busyAt = GameTime.Now;
        while (AutoFlag)
        {
            FindClosestTargets();
            if (State != CharacterState.Idle || HasToWait) busyAt = GameTime.Now;
            bool isStuck = GameTime.Now - busyAt > LongestHalt;
            if (!isStuck) SayWhereHeGoes();
            if (!isTold && interactionTarget != null && Around.IsShortOfRoom)
            {
                Status.Instance?.AddQuestMessage(OnlyStacksWords);
                isTold = true;
            }
            if (!isStuck && enemyTarget != null && (interactionTarget == null || HasToFight)) Attack(true, false);
            else if (!isStuck && interactionTarget != null)
            {
                if (!attackPrepare && wayThroughDoor is not { IsRunning: true }) Interact();
            }
            else if (isStuck || !InteractionFlag && !AttackFlag)
            {
                Status.Instance?.AddMessage("EventShowMessage/Message_ThatIsForNow");
                if (Around.IsShortOfRoom) Status.Instance?.AddQuestMessage(NoRoomWords);
                LeftOff = (GameKeys.Auto, GameTime.Now);
                DisableAuto();
            }
            yield return Wait.Frame;
        }
    }
}
