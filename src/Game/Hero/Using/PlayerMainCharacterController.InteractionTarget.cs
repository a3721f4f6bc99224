using Kestrin.General;
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;
using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Game.Hero;

/// <summary>
/// What the use key would act on, and what its label says: of all the things around him the nearest, unless the player has read another name
/// and means that. And why not the one that he stands at.
/// </summary>
public sealed partial class PlayerMainCharacterController
{
    /// <summary>Nobody reads a label and presses the key sooner than this: until then the press is for what was named before.</summary>
    private const float SecondsToReact = 0.25f, AnInstant = 0.1f;

    /// <summary>
    /// From farther than this, a tap leads him only to a body, or to what a task asks for and doesn't grow. The label of anything else says that the
    /// key has to be held.
    /// </summary>
    private const float FarthestTap = 5;

    /// <summary>So long the label of what wants a longer press stands in a fight.</summary>
    private const float SecondsToReadIt = 1.6f;

    private ThingsAround Around => field ??= new(this);

    private ResourceController? marked;
    private InteractionObject? toldWhyNot;
    private (InteractionObject? Thing, Refusal Why) prompted;
    private string? promptedVerb;
    private bool isPromptHidden, isPromptFarOff;
    private InteractionObject? namedBefore;
    private double namedAt;
    private InteractionObject? readUnderWindow;
    private bool wasCovered;
    private (Vector3 Place, double Since) standing;

    private (InteractionObject? Thing, double Until) tappedInVain;

    /// <summary>What the label last offered, and when such a thing went away, though he hadn't used it.</summary>
    private InteractionObject? offered;
    private double offerEndedAt = double.NegativeInfinity;

    public float resourcesSearchRange = 10;
    public SceneObject? interactionTarget;

    /// <summary>Whether the hero keeps his target until he is done with it.</summary>
    public bool LockInteractionTarget;

    /// <summary>Until then a task wants him to stay where he is, so nothing is offered to which he would have to walk.</summary>
    public double WaitsUntil { get; set; } = double.NegativeInfinity;

    private bool IsToWait => !AutoFlag && GameTime.Now < WaitsUntil;

    public AudioClipInfo? RefusalSound;

    /// <summary>
    /// A tap of the use key may still be for a talk that has just closed, until he takes a step, or for what the label named a moment ago and is gone. Whoever holds the key means what he stands at.
    /// </summary>
    public bool IgnoresTaps => PausesThePlayer.IsAnyOn || PageTurns.ExpectsOneMore || prompted.Why == Refusal.None && GameKeys.Rests(offerEndedAt);

    private void FindInteractionTarget()
    {
        Around.Follow(isFindOpen: InventoryManager.instance?.box?.Shown.OrNone() != null);
        if (QuestWindows.IsAnyVisible)
        {
            marked.OrNone()?.Marked(false);
            marked = null;
            return;
        }

        // A fight may have begun to steer his legs.
        IsMovingToInteract &= State == CharacterState.Moving && !IsMovingToAttack;
        bool isAtWork = State == CharacterState.Interacting && InteractionFlag;
        if (isAtWork || (IsMovingToInteract || LockInteractionTarget && !AutoFlag) && interactionTarget != null) return;

        if (movementController.IsSteered || Vector3.Distance(Position, standing.Place) > Reach.StandPointSlack) standing = (Position, GameTime.Now);
        if (movementController.IsSteered)
        {
            PageTurns.Forget();
            Around.Forget();
        }
        var target = Around.Nearest();
        bool isAway = !AutoFlag && target is { IsAskedFor: false, IsFreshBody: false } && (!target.IsNear || IsFarOff(target));
        if (target != null && Around.HasJustEmptied(target)) target = null;
        bool isForABody = EmptyBodies.HasOneJustFallen;
        if (isAway && (isForABody || HasToRun || Around.Refused.Why == Refusal.Lack)) target = null; // the key is for what he stands at
        if (isForABody && target is { IsRisky: true, IsErrand: false }) target = null;
        if (IsToWait && target is { IsAskedFor: false, IsFreshBody: false, IsAtHand: false }) target = null;
        var refused = Around.Refused;
        bool isBusy = State == CharacterState.Interacting || interactionObject.OrNone() is { isInteracting: true };

        // What doesn't fit is told before the key takes an empty box, or what a task doesn't ask for.
        bool isPoor = IsHardlyMeant(target) || refused.Why == Refusal.NoRoom
            && (target is { IsSpent: true } || target is { IsGathered: true, IsSought: false } && refused.Thing is { IsSought: true, IsFaced: true });
        bool isForAMoment = refused.Thing is { IsErrand: true, Lack: (_, null) }; // the key stays with it, whatever else is near
        bool isRefused = !isBusy && (isForAMoment || IsAtRest && refused.Thing != null && !GivesWay(refused.Thing, isPoor ? null : target)
            && (target == null || refused.Thing != toldWhyNot));
        var named = isRefused ? refused.Thing : target;
        if (isRefused && refused.Why == Refusal.NoTool) named = null; // a tree without an axe is nothing to use
        Choose(target, InventoryManager.instance?.box?.Shown.OrNone()?.Object.Get<InteractionObject>() ?? named);
        ShowIconOf(target is { IsNear: true } ? target : null);
        if (isBusy) Prompt(default);
        else if (isRefused) Prompt(refused);
        else if (!IsAtRest)
        {
            toldWhyNot = null;
            Prompt((target != null && (TakesATap(target) || IsTappedInVain(target)) ? target : null, Refusal.None));
        }
        else Prompt((target, Refusal.None)); // a far one too: the key would take him there
        RememberUnderWindow();
        FollowOffer();
    }

    private void FollowOffer()
    {
        if (offered is not null && !ReferenceEquals(offered, interactionObject) && offered.OrNone() is not { IsActive: true, CanInteract: true }) offerEndedAt = GameTime.Now;
        offered = Named;
    }

    /// <summary>What he can't use comes after whatever he can two steps away, and after the dead. If he doesn't look at it, all comes before it that a tap leads to.</summary>
    private static bool GivesWay(InteractionObject refused, InteractionObject? target) =>
        target is { IsNear: true } || target is { DistanceToPlayer: < FarthestTap } && (target.IsFreshBody || !refused.IsFaced);

    private void Choose(InteractionObject? target) => Choose(target, target);

    /// <param name="outlined">What the label names, or what is open beside him.</param>
    private void Choose(InteractionObject? target, InteractionObject? outlined)
    {
        interactionTarget = target?.Object;
        var next = CutScene.IsPlaying || IgnoresTaps ? null : outlined?.GetResourceController; // an outline promises that the key works
        if (marked != next) marked.OrNone()?.Marked(false);
        marked = next;
        if (next == null) return;
        next.IsOverlooked = IsOverlooked(outlined);
        next.Marked(true);
    }

    /// <summary>
    /// The key takes what is at hand in a fight too, but nothing is named or outlined there except what that or a task needs: it would lie over enemies and
    /// over where they will strike. A door may be the way out. On the run, nothing is named that a tap isn't for.
    /// </summary>
    private bool IsOverlooked(InteractionObject? thing)
    {
        if (thing == null || IsMovingToInteract || IsTappedInVain(thing)) return false;
        if (QuestAlertUI.Instance is { Attention.IsInAFight: true }) return thing is { IsAskedFor: false } and not DoorObject;
        return !TakesATap(thing) && (IsHardlyMeant(thing) || !IsAtRest);
    }

    /// <summary>
    /// A tap isn't for that now, though whoever holds the key means it: nobody goes through pockets beside a lit fuse, has a word with his companion
    /// each time that he has emptied a box, or hears somebody out twice. A door may be the way out.
    /// </summary>
    private bool IsHardlyMeant(InteractionObject? thing) =>
        !AutoFlag && thing is { IsAskedFor: false } && (HasToRun && thing is not DoorObject || Around.IsOnlyBeside(thing) || Around.HasJustHeardOut(thing));

    /// <summary>The use key would lead him off, though a tap can't mean that. Then it has to be held.</summary>
    public bool WouldLeadHimOff => !AutoFlag && !IsMovingToInteract && State != CharacterState.Interacting && prompted.Why == Refusal.None
        && interactionTarget.OrNone()?.Get<InteractionObject>() is { } thing && (!TakesATap(thing) || IsNews(thing));

    /// <summary>It lies some steps off, and its label has come up in the same instant, where there was none. So nobody has pressed the key for that.</summary>
    private bool IsNews(InteractionObject thing) => thing is { IsNear: false, IsAskedFor: false, IsFreshBody: false }
        && GameTime.Now - namedAt < AnInstant && namedBefore.OrNone() == null;

    /// <summary>
    /// A tap is enough for it, and so its label always shows: for what the fight or a task asks for, for whoever has just fallen, and for what is near. Whoever
    /// stands still is also led some steps.
    /// </summary>
    private bool TakesATap(InteractionObject thing) => !HasToBeHeldFor(thing)
        && (thing.IsAskedFor || thing.IsNear || thing is MonsterLootObject { HasJustFallen: true } || IsAtRest);

    /// <summary>Also after his last blow or shot.</summary>
    private bool IsAtRest => State == CharacterState.Idle || State == CharacterState.Attacking && !IsHunted;

    /// <summary>A press of the use key would begin nothing, nor end what he does.</summary>
    internal bool HasNothingToUse => !AutoFlag && State != CharacterState.Interacting && interactionTarget == null;

    /// <summary>
    /// A tap does nothing there, so the label says that the key has to be held: it is far away, not what a tap can be for now, or would take him away from
    /// enemies who are after him.
    /// </summary>
    private bool HasToBeHeldFor(InteractionObject thing) => !AutoFlag && !IsMovingToInteract && !thing.IsForTheFight
        && (IsFarOff(thing) || IsHardlyMeant(thing) || IsHunted && !(thing.IsGathered ? thing.IsAtHand : thing.IsNear));

    /// <summary>With enemies after the hero a tap doesn't take him away from them. It shows what the key would do if it were held.</summary>
    public void NameWhatHoldingIsFor()
    {
        if (interactionTarget.OrNone()?.Get<InteractionObject>() is { } thing && (IsHunted || State == CharacterState.Moving || IsHardlyMeant(thing)))
            tappedInVain = (thing, GameTime.Now + SecondsToReadIt);
    }

    /// <summary>
    /// The key has been held for long enough to lead him off, and a label has said where to. If none has, one does so now, and the key has to be held
    /// on while it is read.
    /// </summary>
    /// <param name="meant">What the label named when the key went down.</param>
    internal bool MayLeadHimOff(InteractionObject? meant)
    {
        bool isNamed = meant.OrNone() is { } thing && Around.Contains(thing) && Around.IsUsable(thing)
            || Named is { } named && named.Object == interactionTarget && GameTime.Now - namedAt >= SecondsToReact;
        if (isNamed || !WouldLeadHimOff) return true;
        NameWhatHoldingIsFor();
        return false;
    }

    private bool IsTappedInVain(InteractionObject? thing) => thing != null && thing == tappedInVain.Thing && GameTime.Now < tappedInVain.Until;

    private bool IsFarOff(InteractionObject thing) =>
        !AutoFlag && !IsMovingToInteract && thing is { IsAskedFor: false, IsFreshBody: false, DistanceToPlayer: > FarthestTap };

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

    /// <summary>
    /// What the player has read, if the label has changed under his finger though the hero stands still. Whom he has just struck down he has waited for.
    /// </summary>
    private InteractionObject? NamedJustBefore() =>
        !AutoFlag && prompted.Thing is not MonsterLootObject { HasJustFallen: true }
        && GameTime.Now - namedAt < SecondsToReact && GameTime.Now - standing.Since >= SecondsToReact
        && namedBefore.OrNone() is { } named && (named.IsNear || named.IsAskedFor) && named != interactionObject
        && Around.Contains(named) && Around.IsUsable(named) ? named : null;

    /// <summary>What the label names for all to see.</summary>
    internal InteractionObject? Named => prompted.Why == Refusal.None && !isPromptHidden ? prompted.Thing.OrNone() : null;

    /// <summary>What a press of the use key is for.</summary>
    internal InteractionObject? Meant => NamedJustBefore() ?? Named;

    /// <summary>The key was pressed for that a moment ago. Meanwhile whoever has died may have come to lie farther off than something else.</summary>
    internal void KeepTo(InteractionObject? meant)
    {
        if (meant.OrNone() is not { } thing || !Around.Contains(thing) || !Around.IsUsable(thing)) return;
        Choose(thing);
        Prompt((thing, Refusal.None));
        namedBefore = null;
    }

    /// <summary>Under a window nobody reads the label. So what it said before still counts a moment after that has closed.</summary>
    private void RememberUnderWindow()
    {
        bool isCovered = Controls.IsInWindow;
        if (isCovered && !wasCovered) readUnderWindow = Named;
        wasCovered = isCovered;
        if (!isCovered || readUnderWindow == null || readUnderWindow == prompted.Thing) return;
        namedBefore = readUnderWindow;
        namedAt = GameTime.Now + SecondsToReact; // he has to find the label again
    }

    // ---- What the player is told ----
}
