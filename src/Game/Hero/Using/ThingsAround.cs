using Kestrin.Holdfast;
using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;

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
    private const float SomeWay = 5;

    /// <summary>Whoever stays for so long after somebody's last words, or after a find has closed, may want it again. A tap before that is one too many.</summary>
    private const float SecondsToPart = 1.5f;

    /// <summary>Of the half turn that it takes him to look at a thing behind him: up to here, 45 degrees, he still looks at it.</summary>
    private const float HalfRight = 0.15f;

    /// <summary>A held key goes on to nothing that lies so near to somebody who is alive.</summary>
    private const float BesideAnEnemy = 5;

    private static readonly Comparison<InteractionObject> byDistance = static (one, other) => one.DistanceToPlayer.CompareTo(other.DistanceToPlayer),
        byRemoteness = static (one, other) => (one.Remoteness, one.DistanceToPlayer).CompareTo((other.Remoteness, other.DistanceToPlayer));

    private readonly List<InteractionObject> all = [];

    /// <summary>The first that he stands at and can't use.</summary>
    public (InteractionObject? Thing, Refusal Why) Refused { get; private set; }

    /// <summary>What a task asks for can't be used just at this moment.</summary>
    public bool HasToWait => Refused.Thing is { IsErrand: true, Lack: (_, null) };

    /// <summary>Something there doesn't fit into his bag.</summary>
    public bool IsShortOfRoom { get; private set; }

    /// <summary>What he has just used, until he takes a step.</summary>
    public InteractionObject? Used { get; private set; }

    /// <summary>What there was to take of it. It may be gone.</summary>
    private Harvest harvest;

    /// <summary>When a find was last open, or there was still something in the one that he has used.</summary>
    private double lookedIntoIt = double.NegativeInfinity;

    /// <summary>Each frame.</summary>
    public void Follow(bool isFindOpen)
    {
        if (isFindOpen || Used.OrNone() is ContainerObject { boxTrigger.IsEmpty: false }) lookedIntoIt = GameTime.RealNow;
    }

    public void Remember(InteractionObject used) => (Used, harvest) = (used, used.Harvest);

    /// <summary>He has taken a step.</summary>
    public void Forget() => (Used, harvest) = (null, Harvest.None);

    public bool Contains(InteractionObject thing) => all.Contains(thing);

    public bool IsUsable(InteractionObject thing) => thing.CanInteract && WhyNot(thing) == Refusal.None && hero.Reach.CanGetTo(thing);

    /// <summary>The first that he can use and get to.</summary>
    public InteractionObject? Nearest()
    {
        LookRound();
        if (hero.AutoFlag || Used.OrNone() is not { OnlySaysNo: true, IsErrand: false } refusing || !all.Remove(refusing)) return First();
        return First() is { IsNear: true } other ? other : refusing; // he has been told, and means something else
    }

    /// <summary>Whom a task or news waits with behind a wall, all the way round it, comes after what he stands at. What a roof hides comes last,
    /// and in auto mode what lies on the other side of a house or of its door.</summary>
    private InteractionObject? First()
    {
        InteractionObject? roundAWall = null, underARoof = null;
        foreach (var thing in all)
        {
            if (WhyNot(thing) is not Refusal.None and var why)
            {
                Refuse(thing, why);
                continue;
            }
            if (hero.Reach.HasFairWayTo(thing)) return thing.IsAtHand ? thing : roundAWall ?? thing;
            if ((thing.IsErrand || thing.HasNews) && hero.Reach.CanGetTo(thing)) roundAWall ??= thing;
            if (hero.Reach.HasFairWayUnderARoof(thing)) underARoof ??= thing;
        }
        return roundAWall ?? underARoof ?? (hero.AutoFlag ? all.Find(thing => WhyNot(thing) == Refusal.None && hero.Reach.CanGetTo(thing)) : null);
    }

    private void Refuse(InteractionObject thing, Refusal why)
    {
        IsShortOfRoom |= why == Refusal.NoRoom;
        if (thing is ThrowInteractionObject && hero.IsHunted) return; // nobody fetches something to throw in the middle of a fight
        bool isBeforeHim = why == Refusal.NoRoom ? thing.IsNear : thing.IsAtHand;
        if (isBeforeHim && Refused.Thing is null && !hero.Reach.IsWalledOff(thing)) Refused = (thing, why);
    }

    /// <summary>He has just had his talk with that person or his look into that box, or knows that there is nothing in it.</summary>
    private bool IsDoneWith(InteractionObject thing) =>
        thing is ContainerObject { boxTrigger: { IsEmpty: true } things } box && (box.IsCheked || !things.isLoot)
        || thing == Used && thing is NPC_InteractionObject or ContainerObject;

    /// <summary>He has just read what that person had to say, and has taken no step since: one tap too many would begin it again.</summary>
    public bool HasJustHeardOut(InteractionObject thing) =>
        thing == Used && thing is NPC_InteractionObject { HasNews: false } && PausesThePlayer.SecondsSince < SecondsToPart;

    /// <summary>He has taken all that he found there, and has neither taken a step since nor stayed for long. The key is for something else.</summary>
    private bool HasJustEmptied(InteractionObject thing) =>
        thing == Used && thing is ContainerObject { IsErrand: false, boxTrigger: { isLoot: true, IsEmpty: true } } && GameTime.RealNow - lookedIntoIt < SecondsToPart;

    /// <summary>Of what he has just taken all, or all that he wants. None once he has taken a step.</summary>
    public Harvest JustTaken =>
        Used.OrNone() is null or { IsGathered: true, CanInteract: false } or ContainerObject { IsCheked: true } ? harvest : Harvest.None;

    /// <summary>Whoever has taken something, only looked at it or been told why he can't use it, and holds the key on, wants more to take. After all else it rests.</summary>
    public bool IsForMore => Used is null || JustTaken != Harvest.None || Used.OrNone() is { IsToRead: true, IsDevice: false };

    /// <summary>
    /// What a held key goes on to: with a tool in his hand more of what he has worked at, then what a task asks for, then the first that its label would name.
    /// </summary>
    public InteractionObject? Next()
    {
        var worked = JustTaken;
        return (worked is Harvest.Trees or Harvest.Rocks ? all.Find(thing => thing.Harvest == worked && IsNext(thing)) : null)
            ?? all.Find(thing => thing.IsSought && IsNext(thing)) ?? all.Find(IsNext);
    }

    /// <summary>Whoever holds the key goes on from that thing to another.</summary>
    public bool HasMoreThan(InteractionObject first) => all.Exists(thing => thing != first && IsToTake(thing) && !IsLeftForRoom(thing));

    /// <summary>Why a held key leaves what its label names: for want of room, or because of who or what would see him on the way.</summary>
    public (InteractionObject? Thing, bool IsForRoom, Component? Watcher) WhyLeft()
    {
        if (all.Find(IsToTake) is not { } thing) return default;
        return IsLeftForRoom(thing) ? (thing, true, null) : (thing, false, KnownWatcherOf(thing));
    }

    /// <summary>Who or what the player can be told about. Whoever lies in wait isn't given away, unless a task has said that he lies there.</summary>
    public Component? KnownWatcherOf(InteractionObject thing)
    {
        var watcher = WatcherOf(thing);
        return watcher is EnemyCharacterController enemy && !IsKnown(enemy) ? null : watcher;
    }

    private static bool IsKnown(EnemyCharacterController enemy) =>
        enemy.movementController is { Enabled: true } legs && (legs.BreaksOutWithin == 0 || enemy.QuestName.Length > 0);

    private bool IsNext(InteractionObject thing) => IsToTake(thing) && !IsLeftForRoom(thing) && WatcherOf(thing) == null;

    /// <summary>Something may be in it, or he can pick it up and nothing comes of it but that. He works with a tool only at more of what he has just worked at.</summary>
    private bool IsToTake(InteractionObject thing) => thing.OrNone() is { CanInteract: true, WantsAPress: false }
        && (thing is ContainerObject { IsFind: true } ? thing != Used : thing is { IsGathered: true, IsRisky: false, IgnoreAuto: false })
        && (thing.Harvest is Harvest.Finds or Harvest.Pickings || thing.Harvest == JustTaken)
        && WhyNot(thing) == Refusal.None && hero.Reach.HasFairWayTo(thing);

    /// <summary>The last few slots of his bag are for what he chooses.</summary>
    private static bool IsLeftForRoom(InteractionObject thing) =>
        thing is { IsSought: false, IsErrand: false, TakesASlot: true } && InventoryManager.IsNearlyFull;

    /// <summary>
    /// A companion, who is always near, isn't what a tap is for: not from some steps away, nor after a find, until the hero takes a step, nor beside something
    /// that he can't use.
    /// </summary>
    public bool IsOnlyBeside(InteractionObject thing) => thing is { IsCompanion: true, IsErrand: false, HasNews: false } && thing != Used
        && (!thing.IsAtHand || harvest != Harvest.None || Refused.Thing != null);

    /// <summary>Somebody strong who suspects nothing, and would notice the hero there.</summary>
    public BaseCharacterController? StrongWatcherOf(InteractionObject thing)
    {
        foreach (var one in LocationSettings.Instance!.EnemyBaseControllers)
            if (one is EnemyCharacterController enemy && hero.IsBestLeftAlone(enemy) && Watches(enemy, thing, thing.Position)) return enemy;
        return null;
    }

    /// <summary>Who or what would see the hero there, or on the way there. A step or two lead him nowhere, so for those only cameras count.</summary>
    private Component? WatcherOf(InteractionObject thing)
    {
        if (thing.IsAtHand) return null;
        var way = hero.Reach.PathTo(thing);
        if (!thing.IsNear)
            foreach (var one in LocationSettings.Instance!.EnemyBaseControllers)
                if (one is EnemyCharacterController enemy && Watches(enemy, thing, way.NearestTo(enemy.Position))) return enemy;
        return WatchedGround.On(way, hero.Position);
    }

    /// <summary>The ground of a camera that lies before a thing, and not round it.</summary>
    public WatchedGround? WatchedBefore(InteractionObject thing) =>
        !thing.IsAtHand && WatchedGround.On(hero.Reach.PathTo(thing), hero.Position) is { } ground && !ground.Holds(thing.Position) ? ground : null;

    /// <param name="nearest">Where the hero would come nearest to him. Whoever lies in wait counts only beside the thing.</param>
    private bool Watches(EnemyCharacterController enemy, InteractionObject thing, Vector3 nearest)
    {
        if (enemy is not { IsDead: false, CanWait: false, movementController: { } legs }) return false;
        if (Vector3.Distance(enemy.Position, thing.Position) < BesideAnEnemy || legs.WouldNotice(hero, thing.Position)) return true;
        return legs.BreaksOutWithin == 0 && Vector3.Distance(enemy.Position, nearest) < enemy.DistanceToPlayer - AStep && legs.WouldNotice(hero, nearest);
    }

    /// <summary>What hardly anybody wants right now: the same talk again, an empty box, a seat, what there is to read.</summary>
    private bool IsHardlyWanted(InteractionObject thing) => thing is { IsErrand: false, IsSought: false, HasNews: false }
        && (IsDoneWith(thing) || thing.CanWait || thing is { IsToRead: true, IsDevice: false });

    private Refusal WhyNot(InteractionObject thing)
    {
        if (!hero.CanInteract(thing)) return Refusal.NoTool;
        return thing.CheckInventory() ? Refusal.None : Refusal.NoRoom;
    }

    private void LookRound()
    {
        Vector3 here = hero.Position, ahead = hero.Object.Forward;
        all.Clear();
        IsShortOfRoom = false;
        Refused = default;
        bool isNoTimeToRest = hero.HuntingEnemiesCount > 0 || hero.EmptyBodies.HasOneJustFallen;
        bool hasTaken = JustTaken != Harvest.None; // the next press is for more of that, and neither for a seat beside it nor for a bench some steps off
        foreach (var thing in LocationSettings.Instance!.Interactables)
        {
            var lack = thing.CanInteract ? null : thing.Lack;
            if (!thing.CanInteract && lack == null || hero.AutoFlag && !IsForAuto(thing) || HasJustEmptied(thing)
                || thing.IsForARest && (isNoTimeToRest || hasTaken && !thing.HasNews)) continue;
            float atHand = Reach.To(thing);
            thing.DistanceToPlayer = Vector3.Distance(here, thing.Position);
            if (lack != null)
            {
                if (thing.DistanceToPlayer <= atHand + AStep) Refused = (thing, Refusal.Lack);
                continue;
            }
            thing.IsAtHand = thing.DistanceToPlayer <= atHand;
            thing.IsAside = thing.DistanceToPlayer > 0 ? (1 - Vector3.Dot(thing.Position - here, ahead) / thing.DistanceToPlayer) / 2 : 0;
            thing.IsFaced = thing.IsAtHand && thing.IsAside < HalfRight;
            if (hasTaken && thing is BenchObject { IsErrand: false, IsNear: false }) continue;
            if (thing.DistanceToPlayer < FarthestOf(thing, atHand)) all.Add(thing);
        }
        if (all.Find(static thing => thing.IsDying && thing.DistanceToPlayer < SomeWay) is { } dying)
        {
            all.Clear();
            all.Add(dying);
            Refused = default;
        }
        if (hero.AutoFlag) all.Sort(byDistance);
        else SortByRemoteness();
    }

    /// <summary>From how far away a thing is offered.</summary>
    private float FarthestOf(InteractionObject thing, float atHand)
    {
        if (thing is { IsSpent: true, IsScenery: true }) return 0; // a click beside it still opens it
        if (thing.IsSpent) return thing is ContainerObject ? thing.MaximumInteractionDistance - Reach.ArrivalSlack : atHand; // nearer than the key has led him there
        if (thing.IsByTheWay || thing.IsSight || thing.IsEmptyAtHome || thing is { IsRisky: true, IsErrand: false } && !hero.AutoFlag)
            return atHand + AStep;
        return thing.DistanceToPlayer < hero.resourcesSearchRange && thing is { IsErrand: false, OnlySaysNo: true } ? atHand + AStep : hero.resourcesSearchRange;
    }

    private void SortByRemoteness()
    {
        bool hasErrand = all.Exists(static thing => thing.IsErrand);
        bool isHunted = hero.IsHunted;
        bool isByATask = all.Exists(static thing => thing.IsErrand && (thing.IsNear || Preference.AwayFrom(thing) < SomeWay));
        bool isAwaited = all.Exists(static thing => thing is NPC_InteractionObject { IsErrand: true, DistanceToPlayer: < SomeWay });
        foreach (var thing in all)
        {
            // A box of his own may be opened again for something forgotten, unless a task waits for something else.
            bool comesLate = (hasErrand || thing is NPC_InteractionObject) && IsHardlyWanted(thing)
                || thing == Used && thing is ContainerObject { IsCheked: true, boxTrigger.isLoot: true }
                || isHunted && thing is NPC_InteractionObject { HasNews: false } && thing != Used
                || thing.IsEmptyAtHome && thing == hero.interactionObject;
            thing.Remoteness = Preference.RemotenessOf(thing, comesLate, isByATask, isAwaited, thing == hero.Named);
        }
        all.Sort(byRemoteness);
    }

    /// <summary>In auto mode the hero gathers things, but neither opens nor breaks anything.</summary>
    private static bool IsForAuto(InteractionObject thing) =>
        !thing.IgnoreAuto && thing.interactionType is < InteractionType.Interacting or > InteractionType.WreckingInterior;
}
