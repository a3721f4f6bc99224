using Kestrin.General;
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;
using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Game.Hero;

/// <summary>
/// What the use key is for: the nearest thing that he can use, unless that is out of the question now, or he is told first why he can't use what he stands at.
/// </summary>
public sealed partial class PlayerMainCharacterController
{
    private ThingsAround Around => field ??= new(this);

    internal Watchers Watchers => field ??= new(this);

    /// <summary>Metres that nobody minds walking, nor would be surprised by.</summary>
    internal const float AFewSteps = 5;

    public AudioClipInfo? RefusalSound;

    private ResourceController? marked;

    /// <summary>Why he can't use that one he has been told.</summary>
    private InteractionObject? toldWhyNot;

    /// <summary>Where he last stood still, and since when.</summary>
    private (Vector3 Place, double Since) standing;

    public float resourcesSearchRange = 10;
    public SceneObject? interactionTarget;

    /// <summary>Whether the hero keeps his target until he is done with it.</summary>
    public bool LockInteractionTarget;

    /// <summary>Until then a task wants him to stay where he is, so nothing is offered to which he would have to walk.</summary>
    public double WaitsUntil { get; set; } = double.NegativeInfinity;

    private bool IsToWait => !AutoFlag && GameTime.Now < WaitsUntil;

    /// <summary>When he was last busy with something.</summary>
    private double busyAt = double.NegativeInfinity;

    /// <summary>
    /// A tap turns a page, or may still be for what the label named a moment ago and is gone, and none leads him off in the instant in which he is done with something.
    /// Whoever holds the key means it.
    /// </summary>
    public bool IgnoresTaps => PausesThePlayer.IsAnyOn || PageTurns.HasJustEnded
        || prompted.Why == Refusal.None && (GameKeys.Rests(offerEndedAt) || prompted.Thing.OrNone() is { IsNear: false } && GameKeys.Rests(busyAt));

    /// <summary>A press of the use key would begin nothing, nor end what he does.</summary>
    internal bool HasNothingToUse => !AutoFlag && State != CharacterState.Interacting && interactionTarget == null;

    /// <summary>The key has been held for a while though nothing was in reach: the player wants him to leave his enemies, or the lit fuse, for whatever is nearest.</summary>
    internal bool Insists { get; set; }

    /// <summary>An enemy is coming for him and not far away.</summary>
    internal bool IsHunted
    {
        get
        {
            foreach (var enemy in LocationSettings.Instance?.EnemyBaseControllers ?? [])
                if (enemy != null && !enemy.IsDead && enemy is { MovementController.IsOnHunt: true, isPathToPlayerAvailable: true }
                    && Vector3.Distance(enemy.Position, Position) < resourcesSearchRange) return true;
            return false;
        }
    }

    /// <summary>Also after his last blow or shot.</summary>
    private bool IsAtRest => State == CharacterState.Idle || State == CharacterState.Attacking && !IsHunted;

    private void FindInteractionTarget()
    {
        var open = InventoryManager.instance?.box?.Shown.OrNone();
        Around.FollowKeys();
        bool listens = QuestWindows.IsAnyVisible || CutScene.IsPlaying;
        if (listens || open != null || Controls.IsInWindow || State == CharacterState.Interacting)
        {
            Around.NoteBusy(listens);
            busyAt = GameTime.Now;
        }
        if (QuestWindows.IsAnyVisible)
        {
            Outline(null);
            offered = null; // what goes away meanwhile was not taken from under his finger
            namedAt = GameTime.Now; // nobody sees the label
            return;
        }

        IsMovingToInteract &= State == CharacterState.Moving && !IsMovingToAttack; // a fight may have begun to steer his legs
        if (KeepsHisTarget) return;
        FollowSteps();
        var target = Around.Nearest();
        if (target != null && IsOutOfTheQuestion(target)) target = null;
        bool isBusy = State == CharacterState.Interacting || interactionObject.OrNone() is { isInteracting: true };
        var refused = !isBusy && IsToldWhyNotBefore(target) ? Around.Refused : default;

        var named = refused.Why switch
        {
            Refusal.None => target,
            Refusal.NoTool => null, // a tree without an axe is nothing to use
            _ => refused.Thing,
        };
        Choose(target, open?.Object.Get<InteractionObject>() ?? named);
        ShowIconOf(target is { IsNear: true } ? target : null);
        if (isBusy) Prompt(default);
        else if (refused.Thing != null) Prompt(refused);
        else PromptFor(target);
        FollowOffer();
    }

    /// <summary>He works at it, is on his way there, or isn't done with it.</summary>
    private bool KeepsHisTarget => State == CharacterState.Interacting && InteractionFlag
        || (IsMovingToInteract || LockInteractionTarget && !AutoFlag) && interactionTarget != null;

    /// <summary>What he has just heard or used doesn't count any more once he has taken a step.</summary>
    private void FollowSteps()
    {
        if (movementController.IsSteered || Vector3.Distance(Position, standing.Place) > Reach.StandPointSlack) standing = (Position, GameTime.Now);
        if (movementController.IsSteered) Around.Forget();
    }

    /// <summary>
    /// Though it is the nearest, no press can be for it now, so no label names it. None leads him away from his enemies, nor on the run to what isn't right there, nor
    /// in a fight to what no label names. Only a key held on does.
    /// </summary>
    private bool IsOutOfTheQuestion(InteractionObject thing)
    {
        if (AutoFlag || Insists) return false;
        bool isForABody = EmptyBodies.HasOneJustFallen;
        if (isForABody && thing is { IsRisky: true, IsErrand: false }) return true;
        if ((IsHunted || IsOverlooked(thing)) && !thing.IsForTheFight && !(thing.IsGathered ? thing.IsAtHand : thing.IsNear)) return true;
        if (thing.IsAskedFor || thing.IsFreshBody) return false;
        if (HasToRun) return thing is not DoorObject;
        if (IsToWait && !thing.IsAtHand) return true;
        return !thing.IsNear && (isForABody || movementController.IsSteered || Around.Refused.Why == Refusal.Lack || WayAtHisFeet != null);
    }

    /// <summary>
    /// The label says why he can't use what he stands at, rather than name what he can use. That never comes before what a task asks for, nor before
    /// what he can use within a few steps, unless a task asks for what he has no room for.
    /// </summary>
    private bool IsToldWhyNotBefore(InteractionObject? target)
    {
        if (Around.HasToWait) return true;
        if (Around.Refused is not ({ } thing, var why) || !IsAtRest) return false;
        if (target == null) return true;
        if (target.IsErrand || thing == toldWhyNot || why == Refusal.NoRoom && thing is { IsNear: false, IsSought: false }) return false;
        if (target.CanWait || HasToRun) return true;
        return target.DistanceToPlayer >= (target.IsFreshBody ? AFewSteps : ThingsAround.NearBy)
            || why == Refusal.NoRoom && thing.IsSought && target is { IsGathered: true, IsSought: false };
    }

    private void Choose(InteractionObject? target) => Choose(target, target);

    /// <param name="outlined">What the label names, or what is open beside him.</param>
    private void Choose(InteractionObject? target, InteractionObject? outlined)
    {
        interactionTarget = target?.Object;
        var thing = CutScene.IsPlaying || IgnoresTaps ? null : outlined?.GetResourceController; // an outline promises that the key works
        Outline(thing);
        if (thing == null) return;
        thing.IsOverlooked = IsOverlooked(outlined);
        thing.Marked(true);
    }

    private void Outline(ResourceController? thing)
    {
        if (marked != thing) marked.OrNone()?.Marked(false);
        marked = thing;
    }
}
