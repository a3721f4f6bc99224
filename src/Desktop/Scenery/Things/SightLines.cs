namespace Tavrel.Desktop.Scenery;

/// <summary>
/// From the camera to the hero, to where he will be in a moment, to whom he talks with and to those he fights. What hides most of such a
/// body, or the head alone, makes way as a whole; what only covers his legs stays as it is, and covers them.
/// While two talk, posts that stand in the picture of both make way.
/// </summary>
public sealed partial class SightLines
{
    private const int Bodies = 6, Points = 5, AllPoints = (1 << Points) - 1, BeforeTalkers = 1 << Bodies * Points;

    /// <summary>Some of a body's points. What is held high may cover the brow and leave the face.</summary>
    private const int Face = 0b1, Chest = 0b10, FaceAndChest = Face | Chest, Brow = 0b10000;

    /// <summary>Metres from the hero within which whoever he fights or talks with is kept in sight too.</summary>
    private const float InAFight = 9;

    /// <summary>Whoever hunts him is kept in sight from so far on, where nobody nearer needs it.</summary>
    private const float OnTheHunt = 16;

    /// <summary>From so far away the use key names what the hero could search, and nothing hides that.</summary>
    private const float WithinCall = 10;

    /// <summary>
    /// Of a body's points, so many have to be hidden before anything makes way. Fewer are enough with the chest, or for it to stay so, but never the
    /// legs alone. Of the hero, and of whoever he talks with, the chest is enough: people stand behind tables.
    /// </summary>
    private const int Many = 3, Some = 2, Hips = 0b100, Knees = 0b1000, Legs = Hips | Knees, HerosKnees = 3;

    /// <summary>Of everybody but the hero where his way leads. The chest comes just before them.</summary>
    private const int HipsOfAll = Hips | Hips << 2 * Points | Hips << 3 * Points | Hips << 4 * Points | Hips << 5 * Points;

    /// <summary>The first is the hero, and the second is he again, where his way will have taken him: soon, and a little later.</summary>
    private const int Ahead = 1, Others = 2, Soon = FaceAndChest, Later = FaceAndChest << 2;

    /// <summary>
    /// Seconds by which he is seen ahead of himself, the most metres that makes, and the speed of somebody who stands. Who fights turns back after
    /// a step or two, and things make way faster.
    /// </summary>
    private const float LeadSoon = 0.4f, Lead = 0.75f, LeadInAFight = 0.45f, MostAhead = 4, Still = 0.4f;

    /// <summary>Faster than he runs: he has been thrown. Nobody is as fast as the last: he has been put somewhere else.</summary>
    private const float Thrown = 7, Moved = 40;

    private readonly Creature?[] bodies = new Creature?[Bodies];
    private readonly Vector3[] points = new Vector3[Bodies * Points];
    private readonly bool[] isHidden = new bool[Bodies], isFoe = new bool[Bodies];
    private List<Creature> everybody = [];
    private List<Vector3> warned = [], coming = [];
    private Vector3 eye, before, speed, wayAhead;
    private Vector3? speaker, offered;
    private SceneObject? guide;
    private float reachAhead, offeredHiddenFor;
    private int covered;

    /// <summary>Whether somebody near the hero hunts him, or is his target.</summary>
    public bool IsInAFight { get; private set; }

    /// <summary>Whether the hero is hidden already, in a fight or flying through the air, so that whatever hides him has to go at once.</summary>
    public bool IsUrgent { get; private set; }

    /// <summary>Where the hero is.</summary>
    public Vector3 Spot { get; private set; }

    /// <summary>Whom a film is about, and the hero when he is dead. Nothing stands before him then.</summary>
    public Creature? Subject { get; private set; }

    /// <summary>Whom the hero fights, of those who are kept in sight.</summary>
    public List<Creature> Foes { get; } = [];

    /// <summary>What the hero could use now, if it is to be kept in sight.</summary>
    public SceneObject? Offered { get; set; }

    /// <summary>What the hero works at, if anything.</summary>
    public SceneObject? InHand { get; set; }

    /// <summary>Something covers the hero that hasn't made way yet.</summary>
    public bool IsHeroHidden => isHidden[0] && IsWayBlocked;

    /// <summary>Whether anything that is to make way is still nearly whole.</summary>
    public bool IsWayBlocked { get; set; }

    /// <summary>
    /// In a film, and while the hero lies dead, the view has been chosen, and nobody walks about in it. There things stay whole, or are gone as a whole.
    /// </summary>
    public static bool IsStaged => CutScene.IsPlaying || IsHeDead;

    private static bool IsHeDead => PlayerMainCharacterController.Instance is { IsDead: true };

    /// <summary>Whether the hero could use it, or works at it.</summary>
    public bool IsOffered(SceneObject thing) => Offered.OrNone() is { } one && thing.IsWithin(one);

    /// <summary>Whether it is a tree that falls, or that the hero strikes without being hidden by it. The player has to see that.</summary>
    /// <param name="covers">What <see cref="Covers"/> said of it.</param>
    public bool IsBeingFelled(SceneObject thing, int covers) =>
        thing.Get<TreeFelling>() is { } tree && (tree.flagFall || InHand.OrNone() is { } one && thing.IsWithin(one) && !HidesSomebody(covers));

    /// <summary>Whether the hero follows it for a task. It hides nobody for long, and has to be seen itself.</summary>
    public bool IsFollowed(SceneObject thing) => guide is { } one && thing.IsWithin(one);

    /// <summary>Before each picture, which then says what covers the points.</summary>
    public void Follow(Vector3 camera, Creature? hero, List<Creature> inSight, float seconds)
    {
        eye = camera;
        (warned, coming) = (coming, warned);
        coming.Clear();
        everybody = inSight;
        bodies[0] = hero;
        Spot = hero?.Position ?? default;
        speaker = PartnerOf(hero);
        Subject = IsHeDead && hero != null ? hero : Filmed(inSight);
        offered = PlaceOffered(hero, inSight);
        guide = CameraController.Instance?.Guide.OrNone();
        LookAhead(hero, seconds);
        FindOthers(hero, inSight);
        Foes.Clear();
        for (int i = 0; i < Bodies; i++)
        {
            isHidden[i] = IsBodyHidden(i);
            isFoe[i] = bodies[i] is { } body && IsFoe(body);
            if (isFoe[i] && i >= Others) Foes.Add(bodies[i]!);
            PutPoints(i);
        }
        covered = 0;
        FollowOpenings(hero, seconds);
    }

    private static Creature? Filmed(List<Creature> inSight)
    {
        if (CutScene.InView is not { } subject) return null;
        foreach (var one in inSight)
            if (one.Object.IsWithin(subject)) return one;
        return null;
    }

    /// <summary>Where he stands who talks with the hero.</summary>
    private static Vector3? PartnerOf(Creature? hero) => QuestWindows.IsTalk && hero != null && TalkStance.Partner is Component partner
        && Vector3.Distance(partner.Position, hero.Position) < InAFight ? partner.Position : null;

    /// <summary>
    /// Where what he could use is seen only by its tips, it is hidden. People are looked for at their chests: they sit behind tables. Nothing is used in a talk.
    /// </summary>
    private Vector3? PlaceOffered(Creature? hero, List<Creature> inSight)
    {
        if (IsInAFight || QuestWindows.IsTalk || hero == null || Offered.OrNone() is not { } thing
            || Vector3.Distance(thing.Position, hero.Position) >= WithinCall) return null;
        foreach (var one in inSight)
            if (one != hero && one.Object.IsWithin(thing)) return Vector3.Lerp(one.Joint(Bone.Hips), one.Joint(Bone.Head), 0.5f);
        return thing.Position;
    }

    /// <summary>In the last picture too much of that body was covered.</summary>
    private bool IsBodyHidden(int i)
    {
        if (bodies[i] is not { } body) return false;
        int of = covered >> i * Points & AllPoints;
        if (i == Ahead) return (of & Soon) != 0 || IsAll(of, Later);
        if ((of & (Face | Brow)) != 0) return true;
        if (i == 0 || IsSpeaker(body)) return (of & ~Legs) != 0;
        int enough = isHidden[i] || IsAll(of, Chest) ? Some : Many;
        return BitOperations.PopCount((uint)of) >= enough && (of & ~Legs) != 0;
    }

    private void PutPoints(int i)
    {
        if (bodies[i] is not { } body) return;
        Vector3 head = body.Joint(Bone.Head), hips = body.Joint(Bone.Hips), feet = (body.Joint(Bone.FootL) + body.Joint(Bone.FootR)) / 2;
        Vector3 face = head + (head - hips) * 0.15f, chest = Vector3.Lerp(hips, head, 0.5f);
        var at = points.AsSpan(i * Points, Points);
        if (i == Ahead)
        {
            var later = WayOf(body);
            var soon = later * MathF.Min(1, LeadSoon * speed.Length() / MathF.Max(later.Length(), 0.01f));
            (reachAhead, wayAhead) = (Vector3.Distance(soon, later), soon);
            (at[0], at[1], at[2], at[3], at[4]) = (face + soon, chest + soon, face + later, chest + later, hips + soon);
        }
        else (at[0], at[1], at[2], at[3], at[4]) = (face, chest, hips, Vector3.Lerp(hips, feet, 0.55f), head + (head - hips) * 0.45f);
    }

    private bool IsSpeaker(Creature? one) => one != null && speaker is { } place && Vector3.DistanceSquared(one.Position, place) < 0.25f;

    private static bool IsAll(int covered, int points) => (covered & points) == points;

    /// <summary>Whoever is still close stays in the list.</summary>
    private void FindOthers(Creature? hero, List<Creature> inSight)
    {
        for (int i = Others; i < Bodies; i++)
            if (IsHeDead || !IsClose(bodies[i], hero, OnTheHunt + 1) || !inSight.Contains(bodies[i]!)) bodies[i] = null;
        if (IsHeDead) return; // the picture is his alone
        foreach (float within in (ReadOnlySpan<float>)[InAFight, OnTheHunt])
        foreach (var creature in inSight)
        {
            if (!IsClose(creature, hero, within) || Array.IndexOf(bodies, creature) >= 0) continue;
            int free = FindPlace(hero!.Position, isForANearOne: within == InAFight);
            if (free < 0) break;
            bodies[free] = creature;
        }
    }

    private int FindPlace(Vector3 hero, bool isForANearOne)
    {
        int free = Array.IndexOf(bodies, null, Others);
        for (int i = Others; free < 0 && isForANearOne && i < Bodies; i++)
            if (Vector3.Distance(bodies[i]!.Position, hero) > InAFight + 1) free = i;
        return free;
    }

    /// <summary>
    /// Adds the point that the hero is moving towards. It is taken from his last positions, since a blow or a blast moves him as well as his legs.
    /// </summary>
    private void LookAhead(Creature? hero, float seconds)
    {
        bodies[Ahead] = null;
        IsInAFight = Array.IndexOf(isFoe, true, Others) >= 0;
        IsUrgent = false;
        if (hero == null || seconds <= 0) return;
        var hips = hero.Joint(Bone.Hips);
        var now = ((hips - before) with { Y = 0 }) / seconds;
        before = hips;
        speed = now.Length() > Moved ? default : Vector3.Lerp(speed, now, now.Length() > Thrown ? 1 : 0.4f);
        if (speed.Length() > Still) bodies[Ahead] = hero;
        IsUrgent = isHidden[0] || speed.Length() > Thrown || IsInAFight;
    }

    /// <summary>
    /// How far ahead of the hero to look. This ends at walls: walking up to a house doesn't lift its roof, and dodging doesn't open the wall behind
    /// him.
    /// </summary>
    private Vector3 WayOf(Creature hero)
    {
        var way = Vector3.Normalize(speed) * MathF.Min(speed.Length() * (IsInAFight ? LeadInAFight : Lead), MostAhead);
        return NavQuery.IsClear(hero.Position, hero.Position + way, out var end) ? way : (end - hero.Position) with { Y = 0 };
    }

    /// <summary>The dead lie where they like: whoever can be searched is kept in sight like any other thing.</summary>
    private bool IsClose(Creature? creature, Creature? hero, float within)
    {
        if (creature is not { HeldBy: null } || hero == null || creature == hero || creature.Object.Get<BaseCharacterController>() is { IsDead: true }) return false;
        return Vector3.Distance(creature.Position, hero.Position) < within && (IsSpeaker(creature) || IsFoe(creature));
    }

    public static bool IsRaisingABlow(Creature creature) =>
        creature.Object.Get<EnemyMovementController>() is { isHunting: true, characterController.IsDead: false, animator.StateTag: "WindUp" or "Slam" };

    public static bool IsFoe(Creature creature) =>
        creature.Object.Get<BaseCharacterController>() is { } one && PlayerMainCharacterController.Instance is { } hero && hero.IsUpAgainst(one);
}
