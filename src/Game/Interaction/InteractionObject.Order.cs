using Tavrel.Game.Core;

namespace Tavrel.Game.Interaction;

/// <summary>
/// What the use key takes first, when several things are near:
/// <list type="number">
/// <item>in a fight, what he can throw;</item>
/// <item>what a task asks for, and whoever has news, unless he stands before something else and looks at it;</item>
/// <item>a body that nobody has searched yet, within some steps, before plants, notes and all that can wait; right after a search also one at his back;</item>
/// <item>the nearest of all else, where a bench or scenery counts as farther until he stands at it, and so does what lies at his back;</item>
/// <item>what can wait: boxes that he has looked into, seats, companions, and what stands by the way.</item>
/// </list>
/// </summary>
public abstract partial class InteractionObject
{
    /// <summary>Metres by which a task's thing counts as nearer.</summary>
    private const float Lead = 2;

    /// <summary>Metres by which a bench, or scenery, counts as farther until he stands at it, and what can wait while he stands before it.</summary>
    private const float Reserve = 2;

    /// <summary>Metres by which what can wait counts as farther otherwise.</summary>
    private const float LongReserve = 4;

    /// <summary>Metres by which a companion counts as farther whom the hero hasn't turned to: he comes along, and is never meant by accident.</summary>
    private const float AtHisHeels = 10;

    /// <summary>Metres by which it counts as farther while it is out of reach and the hero has his back to it.</summary>
    private const float Behind = 2;

    /// <summary>
    /// So near, a body to search comes before something to read and before what can wait, and if he has it before him, also before what grows.
    /// </summary>
    private const float SomeSteps = 4;

    /// <summary>The least is chosen first.</summary>
    public float Remoteness
    {
        get
        {
            if (this is ThrowInteractionObject) return DistanceToPlayer - MaximumInteractionDistance; // in a fight, before all else
            float ahead = MathF.Min(DistanceToPlayer - Lead, 2 * MaximumInteractionDistance); // before all that isn't near either
            if (IsBehindHero && !IsNear) ahead += Behind; // he has left it
            if (IsErrand || (HasNews || IsSought) && IsAtHand) return ahead;
            if (IsSought) return MathF.Max(ahead, MaximumInteractionDistance); // whoever stands at a chest wants that
            return DistanceToPlayer + (IsBehindHero && !IsFreshBody ? Behind : 0) + Handicap;
        }
    }

    /// <summary>Metres that are added for the kind of thing.</summary>
    private float Handicap
    {
        get
        {
            if (IsCompanion && !IsFaced) return AtHisHeels;
            if (CanWait) return IsFaced && !IsSpent ? Reserve : LongReserve;
            return (this is BenchObject || IsScenery) && !IsAtHand ? Reserve : 0;
        }
    }

    /// <summary>The hero has seen what is in it, and left it there: it is offered only while he stands at it.</summary>
    public bool IsSearched => !IsErrand && !IsSought && (IsSpent || this is ContainerObject { IsFamiliar: true, boxTrigger.isLoot: true });

    /// <summary>It looks like part of the place, and holds something all the same: a car, a shelf, a tent.</summary>
    public bool IsScenery;

    /// <summary>It stands where people pass who want something else, and is offered only at hand.</summary>
    public bool IsByTheWay;

    /// <summary>Anything else comes before what is searched or stands by the way, before a seat, and before whoever comes along anyway.</summary>
    public bool CanWait => IsSearched || !IsErrand && (IsByTheWay || this is SitObject || IsCompanion);

    /// <summary>He is on his feet and goes where the hero goes.</summary>
    public bool IsCompanion => this is NPC_FollowerInteractable { characterController.isDied: false };

    public bool IsGathered => interactionType is InteractionType.PickUp or InteractionType.Mining or InteractionType.Felling;

    /// <summary>A step or two away: then the use key names it on the run too.</summary>
    public bool IsNear => DistanceToPlayer <= 2 * MaximumInteractionDistance;

    /// <summary>Notes, boards, what there is to look at, and what can be used again and again.</summary>
    public bool IsToRead => this is Callboard_IteractionObject or LetterObject or SimpleInteractionObject { singleUse: false };

    /// <summary>He only says something about it. It is offered to whoever stands at it.</summary>
    public bool IsSight => !IsErrand && !IsSought && this is SimpleInteractionObject { singleUse: false, interactionType: InteractionType.None };

    /// <summary>Using it does something, such as moving a lever. It gives way only to a body at the hero's feet.</summary>
    public bool IsDevice => this is SimpleInteractionObject { interactionType: not InteractionType.None };

    /// <summary>A task or the fight itself asks for it. Whoever fights for his life has no eyes for anything else.</summary>
    public bool IsAskedFor => IsErrand || IsSought && !IsGathered || this is ThrowInteractionObject or ExplosiveObject;

    /// <summary>Nobody goes up to it by accident: a person, a box, a bench, a device.</summary>
    public bool IsFixture => !CanWait && !IsSpent && !IsGathered && (!IsToRead || IsDevice);

    /// <summary>Nobody has searched it yet.</summary>
    public bool IsFreshBody => this is MonsterLootObject { IsCheked: false };

    private bool IsUnopenedBox => this is ContainerObject { IsCheked: false };

    /// <summary>Whether the other thing can wait for this one, though it is nearer.</summary>
    public bool ComesBefore(InteractionObject other)
    {
        if (other.IsErrand) return false;
        if (other.IsGathered && IsUnopenedBox && IsAtHand && (IsFaced && !other.IsFaced || DistanceToPlayer < other.DistanceToPlayer)) return true;
        if (other is { IsSought: true, IsGathered: true }) return IsFreshBody && DistanceToPlayer < MathF.Min(other.DistanceToPlayer, SomeSteps);
        if (other.IsGathered && IsFreshBody) return IsAtHand || !IsBehindHero && DistanceToPlayer < SomeSteps; // no flowers first
        if (other.IsCompanion && IsFreshBody) return true;
        if (other.IsToRead || other.CanWait) return IsFreshBody && (IsAtHand || DistanceToPlayer < SomeSteps && !other.IsDevice);
        return CanWait && IsAtHand && !IsSpent && other.IsGathered && !other.IsNear; // a tree over there is no reason to leave it
    }
}
