using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Hero;

/// <summary>Why he can't use what he stands at.</summary>
internal enum Refusal
{
    None,
    NoTool,
    NoRoom,
    Lack,

    /// <summary>He would be seen there, or on the way. Asked once more, he goes.</summary>
    Watched,
}

/// <summary>What the hero could use from where he is, and which of it the use key takes.</summary>
internal sealed class ThingsAround(PlayerMainCharacterController hero)
{
    /// <summary>Whoever is so much short of a thing stands beside it all the same.</summary>
    public const float AStep = 0.8f;

    /// <summary>Within so much, nobody stops for anything beside somebody who is dying.</summary>
    private const float BesideTheDying = 5;

    /// <summary>For so long after a deed, or until he takes a step, nothing is offered that can wait.</summary>
    private const float SecondsToPart = 1.5f;

    /// <summary>One hold takes what lies so far round the first.</summary>
    private const float FarthestNext = 7;

    /// <summary>What is named already is so much nearer, so that the label stands still.</summary>
    private const float AsNear = 0.25f;

    /// <summary>A few steps.</summary>
    public const float NearBy = 4;

    private static readonly Comparison<InteractionObject> byDistance = static (one, other) => one.DistanceToPlayer.CompareTo(other.DistanceToPlayer);

    /// <summary>By distance.</summary>
    private readonly List<InteractionObject> all = [];

    private Predicate<InteractionObject>? isOpenToHim, isUnderARoof;

    /// <summary>The first that he stands at and can't use.</summary>
    public (InteractionObject? Thing, Refusal Why) Refused { get; private set; }

    /// <summary>What a task asks for can't be used just at this moment.</summary>
    public bool HasToWait => Refused.Thing is { IsErrand: true, Lack: (_, null) };

    /// <summary>Something there doesn't fit into his bag.</summary>
    public bool IsShortOfRoom { get; private set; }

    /// <summary>What he has just used, until he takes a step.</summary>
    public InteractionObject? Used { get; private set; }

    /// <summary>What he used last, however far he has gone since. Once it is empty, he means another.</summary>
    private InteractionObject? last;

    /// <summary>An enemy is at his throat. Whoever presses then means what he can take or pull, and talks only if there is nothing of that.</summary>
    private bool isFighting;

    /// <summary>What there was to take of it. It may be gone.</summary>
    private Harvest harvest;

    /// <summary>Where he stood when the held key went on for the first time.</summary>
    private Vector3 middle;

    /// <summary>A task asked for that.</summary>
    private bool wasSought;

    /// <summary>Until when he was busy. None once he has taken a step.</summary>
    private double busyUntil = double.NegativeInfinity;

    /// <summary>Since when he has neither taken a step nor done anything.</summary>
    private double lingersSince = double.NegativeInfinity;

    /// <summary>The use key was pressed last. Whoever has closed a window with another means the next press.</summary>
    private bool mayTapOnceMore;
    private bool isBusy;

    /// <summary>What he was busy with last was a talk or a film.</summary>
    private bool hasListened;

    /// <summary>He uses something, looks into it, listens or has just been told why not.</summary>
    public void NoteBusy(bool listens = false) => (isBusy, hasListened, busyUntil, lingersSince) = (true, listens, GameTime.RealNow, GameTime.RealNow);

    /// <summary>Each frame.</summary>
    public void FollowKeys()
    {
        bool wasBusy = isBusy;
        isBusy = false;
        if (Controls.FirstPressed is Key.None) return;
        bool isUseKey = Controls.Actions[GameKeys.Interact].Contains(Controls.FirstPressed);
        if (isUseKey && !mayTapOnceMore) busyUntil = double.NegativeInfinity;
        mayTapOnceMore = isUseKey || mayTapOnceMore && !wasBusy;
    }

    public void Remember(InteractionObject used)
    {
        wasSought = used.IsSought || wasSought && used == Used;
        if (!(hero.HasGoneOn && used.Harvest == Harvest.Finds && harvest == Harvest.Pickings)) harvest = used.Harvest; // after the finds he goes on to pick
        Used = used;
        last = used;
        NoteBusy();
    }

    /// <summary>He has taken a step.</summary>
    public void Forget() => (Used, harvest, busyUntil, lingersSince) = (null, Harvest.None, double.NegativeInfinity, GameTime.RealNow);

    /// <summary>He is in another place.</summary>
    public void ForgetLast() => last = null;

    public bool Contains(InteractionObject thing) => all.Contains(thing);

    public bool IsUsable(InteractionObject thing) => thing.CanInteract && WhyNot(thing) == Refusal.None && hero.Reach.CanGetTo(thing);

    /// <summary>The first that he can use and get to. What a roof hides comes last, and in auto mode what lies on the other side of a house or of its door.</summary>
    public InteractionObject? Nearest()
    {
        LookRound();
        return NearestOf(isOpenToHim ??= IsOpenToHim) ?? NearestOf(isUnderARoof ??= IsUnderARoof)
            ?? (hero.AutoFlag ? all.Find(thing => WhyNot(thing) == Refusal.None && hero.Reach.CanGetTo(thing)) : null);
    }

    /// <summary>The nearest by the way he walks, with what its kind adds to that.</summary>
    private InteractionObject? NearestOf(Predicate<InteractionObject> isMeant)
    {
        InteractionObject? nearest = null;
        float least = float.MaxValue;
        foreach (var thing in all)
        {
            float distance = thing.DistanceToPlayer + (hero.AutoFlag ? 0 : Handicap(thing)) - (thing == hero.Named ? AsNear : 0);
            if (distance >= least || !isMeant(thing)) continue;
            float away = distance + (hero.AutoFlag ? 0 : hero.Reach.DetourTo(thing) + Turn(thing));
            if (away < least) (nearest, least) = (thing, away);
        }
        return nearest;
    }

    /// <summary>So many metres farther off than it is a thing counts.</summary>
    private float Handicap(InteractionObject thing) => thing switch
    {
        ThrowInteractionObject or { CanBeHelpedUp: true } => -2,
        NPC_InteractionObject when isFighting => 2,
        _ when IsForATask(thing) => -2,
        ContainerObject { IsSpent: true, IsSought: false } => hero.resourcesSearchRange,
        { IsDoneWith: true } or { IsForARest: true } => 2,
        BenchObject { IsBare: true } or ContainerObject { boxTrigger: { isLoot: false, IsEmpty: true } } when thing == last => 2,
        { IsGathered: true, IsSought: false } => 1.5f,
        { IsSmallTalk: true } or MonsterLootObject { HasJustFallen: false } => 1,
        ContainerObject { boxTrigger: { isLoot: false, IsEmpty: true } } => 0.4f, // of two boxes side by side he means the other
        _ => 0,
    };

    private static bool IsForATask(InteractionObject thing) => thing.IsErrand || thing is { IsSought: true, IsGathered: false };

    /// <summary>Of two things at which he stands, he can choose by turning to one.</summary>
    private float Turn(InteractionObject thing)
    {
        const float HalfAMetre = 0.5f;
        var line = (thing.Position - hero.Position) with { Y = 0 };
        return thing.IsAtHand && line.Length() > Reach.PreciseStop ? HalfAMetre * (1 - Vector3.Dot(Vector3.Normalize(line), hero.Object.Forward)) / 2 : 0;
    }

    private bool IsOpenToHim(InteractionObject thing)
    {
        if (WhyNot(thing) is not Refusal.None and var why)
        {
            Refuse(thing, why);
            return false;
        }
        return hero.Reach.HasFairWayTo(thing) || (thing.IsErrand || thing.HasNews) && hero.Reach.CanGetTo(thing);
    }

    private bool IsUnderARoof(InteractionObject thing) => WhyNot(thing) == Refusal.None && hero.Reach.HasFairWayUnderARoof(thing);

    private void Refuse(InteractionObject thing, Refusal why)
    {
        IsShortOfRoom |= why == Refusal.NoRoom;
        if (thing is ThrowInteractionObject && (hero.IsHunted || hero.IsSneaking)) return; // nobody fetches something to throw in a fight, or as he creeps up
        bool isBeforeHim = why == Refusal.NoRoom ? thing.IsNear || thing.IsSought && thing.DistanceToPlayer < PlayerMainCharacterController.AFewSteps : thing.IsAtHand;
        if (isBeforeHim && Refused.Thing is not { IsNear: true } && !hero.Reach.IsWalledOff(thing)) Refused = (thing, why);
    }

    /// <summary>Of what he has just taken all, or all that he wants. None once he has taken a step.</summary>
    public Harvest JustTaken =>
        Used.OrNone() is null or { IsGathered: true, CanInteract: false } or ContainerObject { IsCheked: true } ? harvest : Harvest.None;

    /// <summary>Whoever has taken something, only looked at it, drunk from it or been told why he can't use it, and holds the key on, wants more to take. After all else it rests.</summary>
    public bool IsForMore => Used is null || JustTaken != Harvest.None || Used.OrNone() is { IsPastime: true };

    /// <summary>What a held key goes on to: bodies and boxes, and then more of the kind with which it began.</summary>
    public InteractionObject? Next()
    {
        if (!hero.HasGoneOn) middle = hero.Position;
        return NearestOf(IsNextFind) ?? NearestOf(IsNext);
    }

    /// <summary>Whoever holds the key goes on from that thing to another.</summary>
    public bool HasMoreThan(InteractionObject? first) => all.Exists(thing => thing != first && IsToTake(thing));

    /// <summary>What a held key leaves because of who or what would see him on the way.</summary>
    public (InteractionObject? Thing, Component? Watcher) LeftUnseen() => all.Find(IsToTake) is { } thing ? (thing, hero.Watchers.KnownOf(thing)) : default;

    private bool IsNextFind(InteractionObject thing) => thing.Harvest == Harvest.Finds && IsNext(thing);

    private bool IsNext(InteractionObject thing) => IsToTake(thing) && hero.Watchers.Of(thing) == null;

    /// <summary>
    /// It lies within a few steps, or is somebody whom nobody has searched. Something may be in it, or he can pick it up and nothing comes of it but that.
    /// </summary>
    private bool IsToTake(InteractionObject thing) => thing.OrNone() is { CanInteract: true } and not ContainerObject { IsLeft: true }
        && (thing.IsFreshBody || Vector3.Distance(thing.GetObjectPoint.Position, hero.HasGoneOn ? middle : hero.Position) < FarthestNext)
        && thing.IsOnlyToTake && thing is not ContainerObject { IsErrand: true } && !(thing == Used && thing is ContainerObject)
        && IsOfThatKind(thing)
        && WhyNot(thing) == Refusal.None && hero.Reach.HasFairWayTo(thing);

    /// <summary>
    /// Bodies and boxes, and then more of what he has begun with. Whoever works with a tool goes on to more of that alone, and only for as long as the task that
    /// asked for it does.
    /// </summary>
    private bool IsOfThatKind(InteractionObject thing) => thing.Harvest == Harvest.Finds ? harvest is not (Harvest.Trees or Harvest.Rocks)
        : thing.Harvest == harvest && (thing.IsSought || !wasSought || !thing.RequiresTool);

    /// <summary>Whoever presses the key right after a kill means the body, and neither the notice board beside it nor a bystander.</summary>
    private static bool HasSomebodyJustFallen =>
        LocationSettings.Instance!.Interactables.Exists(static thing => thing is MonsterLootObject { HasJustFallen: true, CanInteract: true });

    private Refusal WhyNot(InteractionObject thing)
    {
        if (!hero.CanInteract(thing)) return Refusal.NoTool;
        return thing.CheckInventory() ? Refusal.None : Refusal.NoRoom;
    }

    private void LookRound()
    {
        var here = hero.Position;
        all.Clear();
        IsShortOfRoom = false;
        Refused = default;
        isFighting = hero.IsPressed;
        bool hasJustWon = hero.EmptyBodies.HasOneJustFallen || HasSomebodyJustFallen, isNoTimeToRest = hasJustWon || hero.HuntingEnemiesCount > 0;
        foreach (var thing in LocationSettings.Instance!.Interactables)
        {
            var lack = thing.CanInteract ? null : thing.Lack;
            if (!thing.CanInteract && lack == null || hero.AutoFlag && !IsForAuto(thing) || thing.IsForARest && isNoTimeToRest
                || thing.IsSmallTalk && hasJustWon) continue;
            float atHand = Reach.To(thing);
            thing.DistanceToPlayer = Vector3.Distance(here, thing.Position);
            if (lack != null)
            {
                if (thing.DistanceToPlayer <= atHand + AStep) Refused = (thing, Refusal.Lack);
                continue;
            }
            thing.IsAtHand = thing.DistanceToPlayer <= atHand;
            if (thing.DistanceToPlayer < FarthestOf(thing, atHand) && !IsTooSoonFor(thing)) all.Add(thing);
        }
        if (all.Find(static thing => thing.IsDying && thing.DistanceToPlayer < BesideTheDying) is { } dying)
        {
            all.Clear();
            all.Add(dying);
            Refused = default;
        }
        all.Sort(byDistance);
    }

    /// <summary>From how far away a thing is offered. What hurts, is locked, or stands where people pass, nobody means from afar.</summary>
    private float FarthestOf(InteractionObject thing, float atHand) => thing switch
    {
        _ when hero.AutoFlag || thing.IsErrand || thing.IsSought => hero.resourcesSearchRange,
        { IsScenery: true, IsSpent: true } => 0, // nothing is left of it but its look
        NPC_FollowerInteractable { CanBeHelpedUp: false } => thing.MaximumInteractionDistance, // he is always near
        { IsByTheWay: true } or { IsRisky: true } or { OnlySaysNo: true } or { IsSight: true, IsSpent: true }
            or ContainerObject { IsSpent: true, boxTrigger.isLoot: true } => atHand + AStep,
        _ => hero.resourcesSearchRange,
    };

    /// <summary>The use key was pressed last, and may be tapped once too often.</summary>
    private bool IsRightAfterADeed => !hero.AutoFlag && mayTapOnceMore && GameTime.RealNow - busyUntil < SecondsToPart;

    private bool IsTooSoonFor(InteractionObject thing) => thing switch
    {
        ContainerObject { IsSpent: true, boxTrigger.isLoot: true } when !thing.IsErrand || thing == Used => GameTime.RealNow - lingersSince < SecondsToPart,
        { IsErrand: true } or { HasNews: true } => false,
        _ => IsRightAfterADeed && (thing.CanWait || thing.IsForARest || thing is ContainerObject { boxTrigger.isLoot: false }
            || !thing.IsNear && (hasListened || thing.Harvest == Harvest.None || thing.IsDoneWith)),
    };

    /// <summary>In auto mode the hero gathers things, but neither opens nor breaks anything.</summary>
    private static bool IsForAuto(InteractionObject thing) =>
        !thing.IgnoreAuto && thing.interactionType is < InteractionType.Interacting or > InteractionType.WreckingInterior;
}
