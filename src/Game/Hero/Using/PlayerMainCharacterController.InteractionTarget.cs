using Kestrin.Holdfast;
using Tavrel.Game.Interaction;
using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Game.Hero;

/// <summary>
/// What the use key is for: the nearest thing that he can use, unless that is out of the question now, or he is told first why he can't use what he stands at.
/// </summary>
public sealed partial class PlayerMainCharacterController
{
    private ThingsAround Around => field ??= new(this);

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

    /// <summary>Also after his last blow or shot.</summary>
    private bool IsAtRest => State == CharacterState.Idle || State == CharacterState.Attacking && !IsHunted;

    private void FindInteractionTarget()
    {
        var open = InventoryManager.instance?.box?.Shown.OrNone();
        Around.FollowKeys();
        if (open != null || Controls.IsInWindow || QuestWindows.IsAnyVisible || State == CharacterState.Interacting) Around.NoteBusy();
        if (QuestWindows.IsAnyVisible)
        {
            Outline(null);
            offered = null; // what goes away meanwhile was not taken from under his finger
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

    /// <summary>Though it is the nearest, no press can be for it now.</summary>
    private bool IsOutOfTheQuestion(InteractionObject thing)
    {
        bool isForABody = EmptyBodies.HasOneJustFallen;
        if (isForABody && thing is { IsRisky: true, IsErrand: false }) return true;
        if (thing.IsAskedFor || thing.IsFreshBody) return false;
        if (IsToWait && !thing.IsAtHand) return true;
        if (!AutoFlag && thing is BenchObject { IsNear: false } && IsHunted) return true; // nobody leaves a fight to cook
        return !AutoFlag && !thing.IsNear && (isForABody || HasToRun || Around.Refused.Why == Refusal.Lack || WayAtHisFeet != null);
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
        return target.DistanceToPlayer >= (target.IsFreshBody ? FarthestTap : ThingsAround.NearBy)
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
