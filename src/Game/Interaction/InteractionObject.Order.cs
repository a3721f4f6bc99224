using Tavrel.Game.Core;

namespace Tavrel.Game.Interaction;

/// <summary>
/// What the use key takes first, when several things are near: the nearest, but some count as nearer or farther than they are, and what there is
/// to read comes after bodies that nobody has searched yet.
/// </summary>
public abstract partial class InteractionObject
{
    /// <summary>Metres by which a task's thing counts as nearer, and what can wait as farther.</summary>
    private const float Lead = 2;

    /// <summary>Metres by which it counts as farther while it is out of reach and the hero has his back to it.</summary>
    private const float Behind = 2;

    /// <summary>So near, a body to search comes before something to read.</summary>
    private const float SomeSteps = 4;

    /// <summary>The least is chosen first.</summary>
    public float Remoteness
    {
        get
        {
            if (this is ThrowInteractionObject) return DistanceToPlayer - MaximumInteractionDistance; // in a fight, before all else
            float ahead = MathF.Min(DistanceToPlayer - Lead, 2 * MaximumInteractionDistance); // before all that isn't near either
            if (IsErrand || IsSought && IsAtHand) return ahead;
            if (IsSought) return MathF.Max(ahead, MaximumInteractionDistance); // whoever stands at a chest wants that
            return DistanceToPlayer + (IsBehindHero ? Behind : 0) + Handicap;
        }
    }

    /// <summary>Metres that are added for the kind of thing.</summary>
    private float Handicap => this switch
    {
        ContainerObject { IsCheked: true, boxTrigger.isLoot: true } => Lead, // he has seen what is in it, and left it there
        BenchObject { IsAtHand: false } => Lead,
        SitObject => Lead,
        NPC_FollowerInteractable { characterController.isDied: false } => Lead, // he comes along, and can be asked at any time
        _ => 0,
    };

    /// <summary>Notes, boards, and what there is to look at.</summary>
    public bool IsToRead =>
        this is Callboard_IteractionObject or LetterObject or SimpleInteractionObject { interactionType: InteractionType.None, singleUse: false };

    /// <summary>Whether the other thing can wait for this one, though it is nearer.</summary>
    public bool ComesBefore(InteractionObject other) =>
        other is { IsToRead: true, IsErrand: false } && this is MonsterLootObject { IsCheked: false } && DistanceToPlayer < SomeSteps;
}
