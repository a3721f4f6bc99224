using Tavrel.Game.Core;
using Tavrel.Game.Crafting;

namespace Tavrel.Game.Interaction;

/// <summary>What there is to take of a thing. Whoever works with a tool goes on to more of the same while the use key is held.</summary>
public enum Harvest
{
    None,

    /// <summary>Pockets, boxes, and what else of the place can be searched.</summary>
    Finds,
    Trees,
    Rocks,

    /// <summary>What grows or lies there and is picked up.</summary>
    Pickings,
}

/// <summary>What kind of thing it is for whoever presses the use key beside it.</summary>
public abstract partial class InteractionObject
{
    /// <summary>It looks like part of the place, and holds something all the same: a car, a shelf, a tent.</summary>
    public bool IsScenery;

    /// <summary>It stands where people pass who want something else, and is offered only at hand.</summary>
    public bool IsByTheWay;

    /// <summary>
    /// It hurts whoever stays beside it, or lets something loose. Only a press right beside it counts, and never one that was for a body.
    /// </summary>
    public bool IsRisky;

    /// <summary>Whoever uses it at the right moment has the better of an enemy. In a fight it is named like what a task asks for.</summary>
    public bool HelpsInAFight;

    /// <summary>Somebody with whom the hero should sit now. Nothing else is offered near him.</summary>
    public bool IsDying;

    /// <summary>Anything else comes before it: a seat, an empty find, somebody who has said all that he has to say or who comes along anyway.</summary>
    public bool CanWait => !IsErrand && (IsSpent || OnlySaysNo || IsByTheWay || IsRisky
        || this is SitObject or NPC_FollowerInteractable { characterController.isDied: false });

    /// <summary>
    /// Whatever is new and about as near comes before it: he has left something in it, it only hands things out and is bare, or the one has told him all or comes
    /// along anyway. What he keeps, has used or has read, what is only there to be looked at, and whatever opens or starts something, is so from afar alone, since
    /// he walks up to that on purpose.
    /// </summary>
    public bool IsDoneWith => !IsErrand && !IsSought && this switch
    {
        ContainerObject { boxTrigger.isLoot: true } find => find.IsLeftForRoom || find.IsLeft && !IsAtHand,
        ContainerObject { boxTrigger: { onlyGives: true, IsEmpty: true } } => true,
        NPC_InteractionObject { IsSpent: true } or NPC_FollowerInteractable { characterController.isDied: false } => true,
        { IsToRead: true, IsDevice: false } => !IsAtHand && (IsSpent || IsSight),
        _ => !IsAtHand && (CanWait || IsMechanism || this is BenchObject or ContainerObject { boxTrigger.onlyGives: false }),
    };

    /// <summary>Somebody who has nothing to tell that matters.</summary>
    public bool IsSmallTalk => this is NPC_InteractionObject { IsErrand: false, HasNews: false };

    /// <summary>
    /// A chat, a seat, a bench, something to mend, to look at or to drink from, which no task asks for. Whoever holds the key on after it wants something to take.
    /// </summary>
    public bool IsPastime => this is { IsAskedFor: false, HasNews: false } and (NPC_InteractionObject or NPC_FollowerInteractable or SitObject or BenchObject
        or RepairObject or Callboard_IteractionObject or SimpleInteractionObject { singleUse: false, interactionType: InteractionType.None });

    /// <summary>Nothing comes of it but what he takes.</summary>
    public bool IsOnlyToTake => this is ContainerObject { IsFind: true } or { IsGathered: true, IsRisky: false, IgnoreAuto: false };

    /// <summary>A free seat, or something to look at or to read, which no task asks for.</summary>
    public bool IsForARest => !IsErrand && !IsSought && (this is SitObject { IsTaken: false } || IsToRead && !IsDevice);

    /// <summary>Somebody of the hero's own is down, and the hero has what gets him up again. In a fight too that comes first.</summary>
    public virtual bool CanBeHelpedUp => false;

    /// <summary>The term by which all of its sort go: bamboo, branches.</summary>
    public string Kind => NameTerm ?? ObjectName;

    public bool IsGathered => !IsNote && interactionType is InteractionType.PickUp or InteractionType.Mining or InteractionType.Felling;

    /// <summary>Bare hands are enough for it, and then it is gone.</summary>
    public bool IsPickedUp => !IsNote && interactionType == InteractionType.PickUp;

    public Harvest Harvest => this switch
    {
        ContainerObject { boxTrigger.isLoot: true } => Harvest.Finds,
        { IsGathered: false } => Harvest.None,
        { interactionType: InteractionType.Felling } => Harvest.Trees,
        { interactionType: InteractionType.Mining } => Harvest.Rocks,
        _ => Harvest.Pickings,
    };

    /// <summary>It goes into the journal, and then it is gone: nobody has read it yet.</summary>
    public bool IsNote => this is LetterObject;

    /// <summary>A step or two away: then the use key names it on the run too.</summary>
    public bool IsNear => DistanceToPlayer <= 2 * MaximumInteractionDistance;

    /// <summary>Boards, what there is to look at, and what can be used again and again.</summary>
    public bool IsToRead => this is Callboard_IteractionObject or SimpleInteractionObject { singleUse: false };

    /// <summary>There is something to look at or to try. It is offered to whoever stands at it.</summary>
    public bool IsSight => !IsErrand && !IsSought && this is SimpleInteractionObject { singleUse: false, interactionType: InteractionType.None };

    /// <summary>Using it does something, such as moving a lever. It gives way only to a body at the hero's feet.</summary>
    public bool IsDevice => this is SimpleInteractionObject { interactionType: not InteractionType.None } or SimpleInteractionObject { DoesSomething: true };

    /// <summary>Using it opens, starts or lets loose something.</summary>
    public bool IsMechanism => IsDevice || this is DoorObject or UseInteractionObject or TimedInteractionObject or KeypadObject or LockpickObject or PuzzleObject;

    /// <summary>Nobody gets up to read something.</summary>
    public bool LeavesHimLow => IsNote || IsToRead && !IsDevice;

    /// <summary>A task or the fight itself asks for it. Whoever fights for his life has no eyes for anything else.</summary>
    public bool IsAskedFor => IsErrand || IsSought && !IsGathered || IsForTheFight;

    /// <summary>A task goes on with it. Plants for a task are only more to take.</summary>
    public bool MovesATaskOn => IsAskedFor && !(IsSought && IsGathered);

    /// <summary>It decides a fight: somebody to help up, what goes off, or what is used against enemies.</summary>
    public bool IsForTheFight => CanBeHelpedUp || HelpsInAFight || this is ThrowInteractionObject or ExplosiveObject;

    /// <summary>Nobody has searched it yet.</summary>
    public bool IsFreshBody => this is MonsterLootObject { IsCheked: false };
}
