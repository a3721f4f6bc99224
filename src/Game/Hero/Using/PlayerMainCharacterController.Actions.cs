using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;
using Tavrel.Game.Quests;
using static Tavrel.Game.Characters.BaseMovementController;
using static Tavrel.Game.Core.RequiredInstrument;

namespace Tavrel.Game.Hero;

/// <summary>What the hero does at a thing, by its kind, and how each action ends. The ends are events of his clips.</summary>
public sealed partial class PlayerMainCharacterController
{
    /// <summary>The tag of the animator's state in which the hero searches something. He may walk away from it at any time.</summary>
    public const string SearchingTag = "Searching";

    private const string Working = "Interacting";
    private const float SecondsToOpen = 0.25f;
    private const int IdleVariations = 5;

    private InteractionObject? iteractedObject;
    private DelayedCall? endOfAction;
    private int prevIdle;
    private double tendsUntil = double.NegativeInfinity;
    private Routine? afterABlow;

    public bool IsPickingUp => State == CharacterState.Interacting && iteractedObject.OrNone() is { interactionType: InteractionType.PickUp };

    /// <summary>He works at something by hand, and has to finish that movement. A bar that runs on after it ends with his next step or blow.</summary>
    public bool HasHisHandsFull => State == CharacterState.Interacting && iteractedObject.OrNone() is { interactionType: InteractionType.Interacting };

    /// <summary>He dresses somebody's wound, or kneels by him.</summary>
    public bool IsTending => GameTime.Now < tendsUntil;

    /// <summary>Nothing gets him up before the time is over.</summary>
    public void KneelBy(SceneObject patient, float seconds)
    {
        tendsUntil = GameTime.Now + seconds;
        movementController.Interact(patient, "KneelTrigger", shouldLock: true, patient, disableLookAt: false);
        currentWeaponGO.OrNone()?.SetActive(false);
        endOfAction = After(seconds, EndAction);
    }

    /// <summary>He speaks to somebody as soon as what is raised at him has landed, if the player wants nothing else until then.</summary>
    private IEnumerator<Wait> BeginAfterABlow(InteractionObject person)
    {
        while (IsNoTimeFor(person))
        {
            if (IsWantedElsewhere()) yield break;
            yield return Wait.Frame;
        }
        if (State == CharacterState.Idle && CanBeAsked && person.OrNone() is { CanInteract: true } && Reach.IsReadyFor(person, Reach.ArrivalSlack)) BeginAction(person);
    }

    private void BeginAction(InteractionObject thing)
    {
        movementController.Stop();
        if (IsNoTimeFor(thing))
        {
            InteractionFlag = IsMovingToInteract = false;
            afterABlow = StartRoutine(BeginAfterABlow(thing));
            return;
        }
        if (!AutoFlag && QuestAlertUI.Instance?.TellsBefore(thing, () => GoBackTo(thing)) == true)
        {
            InteractionFlag = IsMovingToInteract = false;
            return;
        }
        InteractionFlag = AutoFlag || !IsMovingToInteract || !DelayedDisableInteractFlag;
        IsMovingToInteract = false;
        iteractedObject = thing;
        HasJustPicked = thing.IsPickedUp;
        Around.Remember(thing);
        LockInteractionTarget = true;
        EndPrompt();
        switch (thing.interactionType)
        {
            case InteractionType.PickUp when thing.CheckInventory():
                Play(thing, "PickupTrigger");
                thing.ApplyInteraction();
                ShowGatheringHints();
                break;
            case InteractionType.PickUp:
                Status.Instance?.AddMessage(InteractionObject.BagIsFull);
                InteractionFlag = LockInteractionTarget = false;
                break;
            case InteractionType.Interacting:
                Play(thing, thing.Gesture);
                thing.ApplyInteraction();
                endOfAction = After(thing.GestureSeconds, PickUpOrInteractionCompleted);
                break;
            case InteractionType.Chest: Open(thing); break;
            case InteractionType.None:
                LockInteractionTarget = false;
                if (thing is NPC_InteractionObject) Object.Get<TalkStance>()?.Greet(thing.Position);
                thing.ApplyInteraction();
                break;
            case InteractionType.InteractingELock: Play(thing, "ActivatePult"); break;
            case InteractionType.Sit: SitDown(thing); break;
            default: BeginWork(thing); break;
        }
    }

    /// <summary>He has been told something on the way.</summary>
    private void GoBackTo(InteractionObject thing)
    {
        if (IsDead || State != CharacterState.Idle || thing != interactionObject.OrNone()) return;
        DelayedDisableInteractFlag = IsMovingToInteract = true;
        ArriveAtThing();
    }

    private void Play(InteractionObject thing, string trigger, bool shouldLock = true, bool disableLookAt = false)
    {
        var lookPoint = Reach.StandPointOf(thing, Reach.ArrivalSlack)?.LookAtPoint.OrNone() ?? thing.GetObjectPoint;
        movementController.Interact(thing.Object, trigger, shouldLock, lookPoint, disableLookAt);
    }

    private void Open(InteractionObject thing)
    {
        thing.ApplyInteraction();
        if (thing.InteractionTime > 0 && thing is not (ContainerObject { IsCheked: true } or TimedInteractionObject { isInteracting: false }))
        {
            animator.SetFloat("InteractionSpeed", 1 / thing.InteractionTime);
            Play(thing, "SurveyTrigger", shouldLock: false);
            LockInteractionTarget = false;
            return;
        }

        animator.SetBool(Working, true);
        endOfAction = After(SecondsToOpen, PickUpOrInteractionCompleted);
    }

    private void BeginWork(InteractionObject thing)
    {
        if (!CanInteract(thing, out var tool) || SwingFor(thing.interactionType, tool) is not { } swing)
        {
            InteractionFlag = LockInteractionTarget = false;
            return;
        }

        animator.SetBool(Working, true);
        if (InstrumentOf(tool) is { } held)
        {
            ActivateInstument(held);
            if (tool == FlameCutter)
                held.InstrumentObject?.Call(thing.interactionType == InteractionType.WreckingInterior ? "StartLowAnimation" : "StartAnimation");
        }

        Play(thing, swing);
    }

    private static string? SwingFor(InteractionType work, RequiredInstrument tool) => (work, tool) switch
    {
        (InteractionType.Mining, _) => "MiningTrigger",
        (InteractionType.Felling, _) => "FellingTrigger",
        (InteractionType.Throw, _) => tool == DevilsBrew ? "ThrowTrigger" : null,
        (InteractionType.WreckingWalls, CircularSaw) => "CircularSawWreckingTrigger",
        (InteractionType.WreckingWalls, FlameCutter) => "FlameCutterWreckingTrigger",
        (InteractionType.WreckingWalls, StonePickaxe or IronPickaxe or FirePickaxe or CopperPickaxe or SteelPickaxe or TitanPickaxe
            or LegendarySteelPickaxe or LegendaryTitanPickaxe) => "PickAxeWreckingTrigger",
        (InteractionType.WreckingWalls, _) => "AxeWreckingTrigger",
        (_, CircularSaw) => "CircularSawWreckingInteriorTrigger",
        (_, FlameCutter) => "FlameCutterWreckingInteriorTrigger",
        _ => "InteriorWreckingTrigger",
    };

    // ---- Events of his clips ----

    /// <summary>The end of a swing with a tool: another one follows, or he puts it away.</summary>
    public void AttackCompleted()
    {
        if (forcedOut || State != CharacterState.Interacting) return;
        var thing = iteractedObject.OrNone();
        if (InteractionFlag && !isSitting && thing is { CanInteract: true } && CanInteract(thing) && thing.CheckInventory()) ShowIconOf(thing);
        else EndAction();
    }

    public void PickUpOrInteractionCompleted()
    {
        endOfAction?.Cancel();
        InteractionFlag = LockInteractionTarget = false;
        animator.SetBool(Working, false);
        if (State == CharacterState.Interacting) movementController.hitPerformed = true;
    }

    /// <summary>
    /// The hero changes the way he stands. If he still counts as working although he only stands there, the work was cut short and ends here.
    /// </summary>
    public void IdleCompleted()
    {
        if (IsArriving || IsDead || animator.IsInTransition) return;
        int next = Chance.Range(0, IdleVariations);
        prevIdle = next == prevIdle ? 0 : next;
        if (State == CharacterState.Idle || !AutoFlag)
        {
            animator.SetInt("Idle", prevIdle);
            animator.SetTrigger("IdleChangeTrigger");
        }

        if (State is not (CharacterState.Interacting or CharacterState.Attacking)) return;
        AttackFlag = false;
        DropWork();
        movementController.hitPerformed = true;
    }

    /// <summary>Ends at once whatever the hero was doing: he was knocked down, has died or is in another place.</summary>
    public void DropWork()
    {
        IsMovingToInteract = false;
        animator.ResetTrigger("MiningTrigger");
        animator.ResetTrigger("FellingTrigger");
        GetUp();
        EndAction();
        Choose(null);
        EndPrompt();
    }

    private void EndAction()
    {
        PickUpOrInteractionCompleted();
        isSitting = false;
        movementController.SetWeapon(currentWeaponFirstType, currentWeaponSecondType, currentWeaponSubtype, force: false);
        HideInteractionItems();
        currentBodyController.OrNone()?.WeaponMountSlotPosition.SetActive(true);
        currentWeaponGO.OrNone()?.SetActive(true);
    }
}
