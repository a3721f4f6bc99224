namespace Tavrel.Desktop.Scenery;

/// <summary>
/// The things that hide the hero, or whatever else the player has to see. It decides of each, as <see cref="SightLines"/> sees it, whether it fades or
/// opens, how much of it is left, and when it comes back.
/// </summary>
internal sealed class Occluders
{
    /// <summary>Seconds in which a thing makes way.</summary>
    private const float SecondsToClear = 0.3f;

    /// <summary>Seconds for which it waits before it comes back. In a fight they are more, or a tree would come and go with each step.</summary>
    private const float Patience = 0.5f, PatienceInAFight = 2.5f;

    /// <summary>The same while the hero hasn't gone this many metres: a little later it would hide him again, or the next who comes.</summary>
    private const float PatienceOnTheSpot = 8, Spot = 1;

    /// <summary>The most while no fight is near the hero, and for what is large.</summary>
    private const float PatienceInPeace = 2.5f, PatienceOfTheLarge = 0.6f;

    /// <summary>The most in a talk, a film and at a death, which have views of their own: what was in the way before them comes back.</summary>
    private const float PatienceInANewView = 0.8f;

    /// <summary>In a talk things become whole again this much faster, before the camera has settled.</summary>
    private const float QuickerInATalk = 3;

    /// <summary>While the camera of a film has moved by no more metres, what has made way stays away, though people pass behind it.</summary>
    private const float SameShot = 5;

    /// <summary>In the first frames after a cut all is looked at, and what is in the way isn't seen to go: it isn't there.</summary>
    private const int FramesToClearTheShot = 6;

    /// <summary>How much is left of what fades.</summary>
    internal const float Veil = 0.2f;

    /// <summary>The same of what the hero could use or fell: its outline has something in it.</summary>
    private const float VeilOfTheOffered = 0.55f;

    /// <summary>The same of a doorway: the wall beside it fades, and the player still sees where to go in.</summary>
    private const float VeilOfADoorway = 0.8f;

    /// <summary>What grows no higher bows to a fight that it touches in the picture, also from behind: its blossoms would be part of a head.</summary>
    private const float HeightOfFlowers = 1.4f;

    /// <summary>Half the length of houses, of which nothing goes as a whole.</summary>
    private const float SmallestHouse = 5.5f;

    /// <summary>The same of what is large, such as a lorry: less is left of it, or it would lie over much of the picture.</summary>
    private const float LargeThing = 2;

    /// <summary>What is no longer than twice this hides nobody for long, and stays whole unless it belongs to something that makes way.</summary>
    private const float SmallThing = 0.7f;

    /// <summary>Sight lines are slow to follow, so each thing is looked at once in so many frames, or in less time than this when they are long.</summary>
    private const int Rounds = 4;
    private const float SecondsOfARound = 0.14f;

    private List<PropInstance> inTheWay = [], wereInTheWay = [], following = [], wereFollowing = [];

    /// <summary>What fills much of the picture now, and did in the last one. The foot of the great dish thins with its bowl, and a window's panes with its wall.</summary>
    private List<PropInstance> fillingTheLens = [], filledTheLens = [];

    private SightLines sight = null!;
    private CameraView view;
    private Creature? hero;
    private float seconds;
    private Vector3 lastEye;
    private int round, rounds, framesOfShot = FramesToClearTheShot;
    private bool isStaged, isTalk;

    private bool IsNewShot => isStaged && framesOfShot < FramesToClearTheShot;

    /// <summary>Begins a frame. <see cref="Follow"/> is then called for everything in view.</summary>
    public void Begin(in CameraView view, Creature? hero, SightLines sight, float seconds)
    {
        (this.view, this.hero, this.sight, this.seconds) = (view, hero, sight, seconds);
        (inTheWay, wereInTheWay) = (wereInTheWay, inTheWay);
        (following, wereFollowing) = (wereFollowing, following);
        (fillingTheLens, filledTheLens) = (filledTheLens, fillingTheLens);
        fillingTheLens.Clear();
        inTheWay.Clear();
        following.Clear();
        round++;
        isStaged = SightLines.IsStaged;
        framesOfShot = Vector3.DistanceSquared(lastEye, view.Eye) > SameShot * SameShot ? 0 : framesOfShot + 1;
        lastEye = view.Eye;
        rounds = IsNewShot ? 1 : Math.Clamp((int)(SecondsOfARound / MathF.Max(seconds, 0.001f)), 1, sight.IsUrgent ? 2 : Rounds);
        isTalk = !isStaged && QuestWindows.IsTalk;
        sight.IsWayBlocked = false;
    }

    public void Follow(PropInstance thing)
    {
        bool goesAsAWhole = (isStaged || isTalk && !thing.IsOfABuilding) && thing.Radius < SmallestHouse;
        ChooseManner(thing, goesAsAWhole);

        bool staysWhole = thing.Model!.StaysWhole || thing.Owner.StaysWhole || thing.IsHeld || sight.IsFollowed(thing.Owner.Object) || CutScene.Shows(thing.Owner.Object);
        if (staysWhole) (thing.Covers, thing.HidesAPlace, thing.IsBeforeTheSubject, thing.Leader) = (0, false, false, null);
        else if ((round + thing.Number) % rounds == 0) Look(thing);

        bool isWanted = hero == null || staysWhole || thing.IsTaken || thing.IsAtWork || thing.Owner.Dissolves;
        thing.Thin(isWanted ? 1 : LeftNearLens(thing), seconds);

        thing.HidesSomebody = sight.HidesSomebody(thing.Covers, onlyFighters: thing.Owner.Dissolves);
        thing.HasHidden = thing.HidesSomebody || thing.HasHidden && thing.Clearing > 0 && !sight.IsInAFight;
        // No house opens for where he goes, nor does its roof, and no lorry fades for that.
        bool isEarly = IsLarge(thing) ? sight.IsInAFight : !thing.Owner.Dissolves;
        bool isBefore = sight.IsInTheWay(thing.Covers) && (thing.HidesSomebody || isEarly);
        bool isInTheWay = (isBefore || thing.HidesAPlace) && !thing.IsTaken || thing.IsBeforeTheSubject;
        JoinOthers(thing, isInTheWay);
        RememberPlaces(thing, isInTheWay);

        float patience = PatienceOf(thing, goesAsAWhole);
        // No roof comes back over a hero who stands, and no wall between two lines of a talk.
        bool isKeptAway = thing.Clearing > 0 && (thing.Owner.Dissolves && IsOnTheSpot(thing) || isTalk && thing.Opens);
        if (isInTheWay || (thing.Follows || isKeptAway) && !thing.IsTaken) thing.MakeWay(IsNewShot ? 1 : seconds / SecondsToClear, patience);
        else thing.ComeBack(isTalk ? seconds * QuickerInATalk : seconds, patience);
        thing.Owner.IsSeenThrough = thing.Fade > 0.5f || thing.IsLow && !thing.IsAtWork;
        sight.IsWayBlocked |= isInTheWay && thing.Clearing < 0.8f;
    }

    /// <summary>Whether it would open or fade, and how much of it would be left.</summary>
    private void ChooseManner(PropInstance thing, bool goesAsAWhole)
    {
        var prop = thing.Owner;
        thing.IsAtWork = sight.IsOffered(prop.Object) || prop.IsMarked && !sight.IsInAFight;
        thing.Opens = !thing.IsAtWork && !goesAsAWhole && !thing.IsBeforeTheSubject && IsOpening(thing);
        bool isHisOwnThought = isTalk && TalkStance.Partner == null && QuestAlertUI.Instance is { IsByRadio: false }; // it may be what he thinks of
        if (goesAsAWhole && !isHisOwnThought || thing.IsBeforeTheSubject || prop.Dissolves) thing.Left = 0;
        else if (thing.Opens) thing.Left = 1;
        else if (thing.IsAtWork || isHisOwnThought) thing.Left = VeilOfTheOffered;
        else if (thing.Model!.IsDoorway && !sight.IsInAFight) thing.Left = VeilOfADoorway;
        else thing.Left = Veil;
    }

    /// <summary>Whether it stands alone and higher than he is, as stalagmites do: he is lost behind it as behind a tree.</summary>
    private static bool IsPillar(PropInstance thing) =>
        !thing.Opens && thing.Pass == PropPass.Solid && thing.Radius < LargeThing && thing.Height > PropInstance.HeightOfBushes;

    /// <summary>Whether it lies over a whole room. Whoever stands beyond it is lost as well.</summary>
    private static bool IsCover(PropInstance thing)
    {
        const float Wide = 3;
        return thing.Opens && thing.Pass == PropPass.Solid && MathF.Min(Across(Vector3.UnitX), Across(Vector3.UnitZ)) > Wide;

        float Across(Vector3 side) => Vector3.Dot(thing.Model!.Mesh.High - thing.Model.Mesh.Low, side) * Vector3.TransformNormal(side, thing.Matrix).Length();
    }

    private static bool IsLarge(PropInstance thing) => thing.Opens || thing.Radius > LargeThing && !thing.IsOfAPlant && !thing.Owner.Dissolves;

    /// <summary>
    /// Houses, and what belongs to them. All else fades as a whole: with a piece out of it, it would seem broken, and a tree felled. The roof of a room is there
    /// or gone, as when he steps under it.
    /// </summary>
    private static bool IsOpening(PropInstance thing)
    {
        if (thing.Owner.Dissolves || thing.IsOfAPlant) return false;
        return thing.Leader is { Opens: true } || thing.IsOfABuilding || thing.Radius > SmallestHouse;
    }

    /// <summary>Finds out what it hides, which other thing it belongs to, and whether somebody stands or sits on it.</summary>
    private void Look(PropInstance thing)
    {
        var (prop, model) = (thing.Owner, thing.Model!);
        bool isSmall = thing.Pass == PropPass.Solid && thing.Radius < SmallThing;
        thing.Covers = isSmall ? 0 : sight.Covers(prop.Object, model, thing.Shape, thing.Middle, thing.Radius, thing.IsTree || IsPillar(thing) || IsCover(thing), thing.Opens);
        bool hidesAPlace = thing.Pass == PropPass.Foliage ? HidesAPlaceAsLeaves(thing) : HidesAPlaceAsASolid(thing, isSmall);
        thing.HidesAPlace = hidesAPlace && !isStaged || sight.IsOverLyingHero(model, thing.Shape, thing.Middle, thing.Radius);
        thing.HidesTheMiddle = hero != null && thing.Mesh.HasCrown && NearLens.IsFilledInPlayBy(thing.Crown, view) && HidesAWay(thing.Crown);
        thing.IsBeforeTheSubject = sight.Subject != null && thing.Radius < SmallestHouse && !thing.IsFloor
            && sight.IsBeforeTheSubject(prop.Object, model.Mesh, thing.Shape, thing.Middle);
        thing.Leader = thing.IsFloor ? null : WholeOf(thing) ?? BelowOf(thing);
        thing.IsTaken = (thing.Covers != 0 || thing.Follows || thing.Clearing > 0)
            && (sight.IsBeingFelled(prop.Object, thing.Covers)
                || sight.IsSeat(model, thing.Shape, thing.Middle, thing.Radius)
                || thing.Pass == PropPass.Solid && sight.IsUnderHim(thing.Covers, model, thing.Shape, thing.Middle, thing.Radius));
    }

    /// <summary>What opens comes first: an arch is cut together with its pillars.</summary>
    private PropInstance? WholeOf(PropInstance part)
    {
        PropInstance? whole = null;
        foreach (var thing in wereInTheWay)
            if ((whole == null || thing.Opens && !whole.Opens) && part.IsPartOf(thing)) whole = thing;
        return whole;
    }

    private PropInstance? BelowOf(PropInstance one)
    {
        foreach (var thing in wereFollowing) if (one.LiesOn(thing)) return thing;
        return null;
    }

    private bool HidesAPlaceAsLeaves(PropInstance thing) => sight.IsInAFight && sight.HidesHalfAFighter(thing.Covers)
        || sight.IsInAFight && thing.Height < HeightOfFlowers && sight.IsAtAFighter(thing.Middle, thing.Radius)
        || sight.IsInAFight && thing.IsTree && sight.IsOverTheRing(thing.Crown.Middle, thing.Crown.Radius)
        || sight.HidesTheOffered(thing.Owner.Object, thing.Model!, thing.Shape, thing.Middle, thing.Radius)
        || sight.HidesAWarning(thing.Model!, thing.Shape, thing.Middle, thing.Radius);

    private bool HidesAPlaceAsASolid(PropInstance thing, bool isSmall) => sight.IsPostBeforeTheHero(thing.Owner.Object, thing.Model!, thing.Shape)
        || !isSmall && !(thing.Owner.Dissolves && sight.IsRoofOverTheOffered(thing.Owner.Object))
            && sight.HidesTheOffered(thing.Owner.Object, thing.Model!, thing.Shape, thing.Middle, thing.Radius)
        || sight.IsInAFight && sight.IsOverAFight(thing.Covers, thing.Model!, thing.Shape, thing.Middle, thing.Radius);

    /// <summary>Whether one can walk on the ground that a crown hides. Before the depth of a wood it stays whole: behind it are only more leaves.</summary>
    private bool HidesAWay((Vector3 Middle, float Radius) crown)
    {
        var way = crown.Middle - view.Eye;
        var behind = way.Y < 0 ? view.Eye + way * ((sight.Spot.Y - view.Eye.Y) / way.Y) : crown.Middle;
        return NavQuery.Nearest(behind, crown.Radius, out _);
    }

    /// <summary>How much is left of what stands so near to the lens that it fills much of the picture. Before a crown that fades, nothing more is needed.</summary>
    private float LeftNearLens(PropInstance thing)
    {
        var model = thing.Model!;
        if (isTalk && CameraController.Instance is not { IsAsInPlay: true })
            return GoesFromTheLens(thing, !(thing.Mesh.HasCrown && thing.Left > 0) && NearLens.IsFilledBy(model, thing.Shape, thing.Pass == PropPass.Foliage, view)) ? 0 : 1;
        if (isStaged || thing.IsOfABuilding) return 1;
        if (thing.Mesh.HasCrown) return thing.HidesTheMiddle ? Veil : 1;
        if (thing.Pass != PropPass.Solid) return 1;
        if (!GoesFromTheLens(thing, NearLens.IsFilledInPlayBy(model, thing.Shape, view))) return 1;
        return sight.IsInAFight ? 0 : Veil;
    }

    /// <summary>Whether it fills the picture, or belongs to something that does.</summary>
    private bool GoesFromTheLens(PropInstance thing, bool fillsIt)
    {
        if (fillsIt) fillingTheLens.Add(thing);
        else foreach (var whole in filledTheLens) if (thing.IsPartOf(whole)) return true;
        return fillsIt;
    }

    /// <summary>The parts of one thing make way together, and come back together.</summary>
    private void JoinOthers(PropInstance thing, bool isInTheWay)
    {
        if (isInTheWay) inTheWay.Add(thing);
        if (thing.Leader is not { } leader)
        {
            if (thing.Clearing == 0) thing.Whole = null;
            return;
        }
        thing.Whole = leader.Whole ?? leader;
        if (isInTheWay) return;
        following.Add(thing);
        thing.ClearedFor = leader.ClearedFor;
    }

    /// <summary>Where the hero and the camera were when it was last in the way.</summary>
    private void RememberPlaces(PropInstance thing, bool isInTheWay)
    {
        if (isInTheWay && (sight.IsInAFight || thing.HidesAPlace || thing.HidesSomebody)) thing.ClearedFor = sight.Spot;
        if (!isStaged) thing.GoneFrom = null;
        else if (isInTheWay) thing.GoneFrom = view.Eye;
    }

    /// <summary>Whether the hero is still where he was when it last hid somebody.</summary>
    private bool IsOnTheSpot(PropInstance thing) => Vector3.DistanceSquared(thing.ClearedFor, sight.Spot) < Spot * Spot;

    /// <summary>Seconds for which it waits, once it hides nobody, before it comes back.</summary>
    private float PatienceOf(PropInstance thing, bool goesAsAWhole)
    {
        bool isSameShot = thing.GoneFrom is { } eye && Vector3.DistanceSquared(eye, view.Eye) < SameShot * SameShot;
        if (goesAsAWhole && isSameShot) return PatienceOnTheSpot;
        if (thing.IsTaken) return 0;
        float patience = sight.IsInAFight ? PatienceInAFight : Patience;
        if (IsOnTheSpot(thing)) patience = PatienceOnTheSpot;
        if (!sight.IsInAFight) patience = MathF.Min(patience, IsLarge(thing) ? PatienceOfTheLarge : PatienceInPeace);
        if (isStaged || isTalk) patience = MathF.Min(patience, PatienceInANewView);
        return patience;
    }
}
