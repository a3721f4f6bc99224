namespace Tavrel.Desktop.Scenery;

/// <summary>
/// From the camera to the hero, to where he will be in a moment, to whoever is close to him and to those he fights. What hides most of such a
/// body, or the head alone, makes way as a whole; what only covers his legs stays as it is, and covers them.
/// While two talk, posts that stand in the picture of both make way.
/// </summary>
public sealed class SightLines
{
    private const int Bodies = 6, Points = 5, AllPoints = (1 << Points) - 1, BeforeTalkers = 1 << Bodies * Points;

    /// <summary>Some of a body's points. What is held high may cover the brow and leave the face.</summary>
    private const int Face = 0b1, Chest = 0b10, FaceAndChest = Face | Chest, Brow = 0b10000;

    /// <summary>Metres from the hero within which others are kept in sight too: anybody but animals, and whoever he fights.</summary>
    private const float Close = 4.5f, InAFight = 9;

    /// <summary>A line begins clear of the body itself, so that branches which it brushes don't count; at his head they do.</summary>
    private const float Clearance = 0.25f, ClearanceOfHead = 0.15f;

    /// <summary>
    /// Of a body's points, so many have to be hidden before anything makes way. Fewer are enough with the chest, or for it to stay so, and any
    /// one but the knees of the hero in a fight.
    /// </summary>
    private const int Many = 3, Some = 2, Hips = 0b100, Knees = 0b1000, HerosKnees = 3;

    /// <summary>The first is the hero, and the second is he again, where his way will have taken him: soon, and a little later.</summary>
    private const int Ahead = 1, Others = 2, Soon = FaceAndChest, Later = FaceAndChest << 2;

    /// <summary>
    /// Seconds by which he is seen ahead of himself, the most metres that makes, and the speed of somebody who stands. Who fights turns back after
    /// a step or two, and things make way faster.
    /// </summary>
    private const float LeadSoon = 0.4f, Lead = 0.85f, LeadInAFight = 0.45f, MostAhead = 4, Still = 0.4f;

    /// <summary>Faster than he runs: he has been thrown. Nobody is as fast as the last: he has been put somewhere else.</summary>
    private const float Thrown = 7, Moved = 40;

    /// <summary>What is no wider than this, such as a bar or a pole, hides nobody.</summary>
    private const float Narrow = 0.09f;

    /// <summary>Nor does a lamp post, with an arm that is no longer than this.</summary>
    private const float LongestArm = 1.4f, ThickestPost = 0.35f;

    /// <summary>Whoever stands within something lower than this looks out of it.</summary>
    private const float HeightOfACage = 3.2f;

    /// <summary>The height of what one can stand under, half its length, and how high its roof is at least.</summary>
    private const float LowestShelter = 1.9f, LargestShelter = 4, OverHeads = 2.05f;

    /// <summary>Boards, gates and arches: how high they are at least, how thick at most, and half the length of the largest.</summary>
    private const float LowestBoard = 1.5f, ThickestBoard = 1, LargestBoard = 5.5f;

    /// <summary>Of the middle of what lies about.</summary>
    private const float HeightOfThings = 0.3f;

    /// <summary>Places on the ground that are kept in sight at once.</summary>
    private const int MostWarned = 48;

    /// <summary>Whoever lies or kneels has his head below this, and a roof over him that is so much higher than he is.</summary>
    private const float HeadOfALyingOne = 1.15f, OverALyingOne = 1.1f;

    /// <summary>What is higher is no seat.</summary>
    private const float HeightOfASeat = 1.6f;

    /// <summary>Seconds in which the opening round the hero widens for a fight or a talk, and closes again.</summary>
    private const float SecondsToWiden = 0.3f, SecondsToNarrow = 2;

    /// <summary>Metres round the hero that are clear, round him in a fight, and round anybody or anything else; and how high above their feet that is.</summary>
    private const float Opening = 1.7f, OpeningInAFight = 3.4f, OpeningOfOthers = 1.2f, HeightOfOpenings = 0.95f;

    private readonly Creature?[] bodies = new Creature?[Bodies];
    private readonly Vector3[] points = new Vector3[Bodies * Points];
    private readonly Vector4[] openings = new Vector4[Bodies + 1];
    private readonly float[] widths = new float[Bodies + 1];
    private readonly bool[] isHidden = new bool[Bodies], isFoe = new bool[Bodies];
    private List<Creature> everybody = [];
    private List<Vector3> warned = [], coming = [];
    private Vector3 eye, before, speed;
    private Vector3? speaker, offered;
    private float reachAhead;
    private int covered, watchers;

    /// <summary>Whether somebody near the hero hunts him, or is his target.</summary>
    public bool IsInAFight { get; private set; }

    /// <summary>Whether the hero is hidden already, in a fight or flying through the air, so that whatever hides him has to go at once.</summary>
    public bool IsUrgent { get; private set; }

    /// <summary>Where large things open: the middle of whoever is to be seen, the hero first, and how many metres round him are clear.</summary>
    public ReadOnlySpan<Vector4> Openings => openings.AsSpan(0, watchers);

    /// <summary>From 0, when only what is right before them needs to make way, to 1, when all around the hero has to be seen.</summary>
    public float Breadth { get; private set; }

    /// <summary>Where the hero is.</summary>
    public Vector3 Spot { get; private set; }

    /// <summary>What the hero could use now, if it is to be kept in sight.</summary>
    public SceneObject? Offered { get; set; }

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

    public void Follow(Vector3 camera, Creature? hero, List<Creature> inSight, float seconds)
    {
        eye = camera;
        (warned, coming) = (coming, warned);
        coming.Clear();
        everybody = inSight;
        speaker = QuestWindows.IsTalk && hero != null && TalkStance.Partner is Component one && Vector3.Distance(one.Position, hero.Position) < InAFight ? one.Position : null;
        offered = !IsInAFight && hero != null && Offered.OrNone() is { } thing && Vector3.Distance(thing.Position, hero.Position) < Close
            ? thing.Position + Vector3.UnitY * HeightOfThings : null;
        bodies[0] = hero;
        Spot = hero?.Position ?? default;
        LookAhead(hero, seconds);
        for (int i = Others; i < Bodies; i++)
            if (IsHeDead || !IsClose(bodies[i], hero, slack: 1) || !inSight.Contains(bodies[i]!)) bodies[i] = null;
        Find(hero, inSight, onlyFoes: true);
        Find(hero, inSight, onlyFoes: false);
        for (int i = 0; i < Bodies; i++)
        {
            int of = covered >> i * Points & AllPoints, hidden = BitOperations.PopCount((uint)of);
            isFoe[i] = false;
            int enough = isHidden[i] || IsAll(of, Chest) ? Some : Many;
            bool isEnough = IsInAFight && i == 0 ? (of & ~Knees) != 0 : i != Ahead && hidden >= enough;
            bool isHeadHidden = i == Ahead ? IsAll(of, Soon) || IsAll(of, Later) : (of & (Face | Brow)) != 0;
            isHidden[i] = bodies[i] != null && (isEnough || isHeadHidden);
            if (bodies[i] is not { } body) continue;
            isFoe[i] = IsFoe(body);
            Vector3 head = body.Joint(Bone.Head), hips = body.Joint(Bone.Hips), feet = (body.Joint(Bone.FootL) + body.Joint(Bone.FootR)) / 2;
            Vector3 face = head + (head - hips) * 0.15f, chest = Vector3.Lerp(hips, head, 0.5f);
            var at = points.AsSpan(i * Points, Points);
            if (i == Ahead)
            {
                var later = WayOf(body);
                var soon = later * MathF.Min(1, LeadSoon * speed.Length() / MathF.Max(later.Length(), 0.01f));
                reachAhead = Vector3.Distance(soon, later);
                (at[0], at[1], at[2], at[3], at[4]) = (face + soon, chest + soon, face + later, chest + later, hips + soon);
            }
            else (at[0], at[1], at[2], at[3], at[4]) = (face, chest, hips, Vector3.Lerp(hips, feet, 0.55f), head + (head - hips) * 0.45f);
        }
        covered = 0;
        Breadth = Math.Clamp(Breadth + (IsInAFight || speaker != null ? seconds / SecondsToWiden : -seconds / SecondsToNarrow), 0, 1);
        watchers = 0;
        if (hero == null) return;
        Open(hero.Position, float.Lerp(Opening, OpeningInAFight, Breadth));
        for (int i = Others; i <= Bodies; i++)
        {
            var place = i < Bodies ? bodies[i]?.Position : offered;
            bool isOpen = place != null && (i == Bodies || isHidden[i]);
            widths[i] = place == null ? 0 : Math.Clamp(widths[i] + (isOpen ? seconds : -seconds) / SecondsToWiden, 0, 1);
            if (widths[i] > 0) Open(place!.Value, widths[i] * OpeningOfOthers);
        }

        void Open(Vector3 place, float width) => openings[watchers++] = new(place + Vector3.UnitY * HeightOfOpenings, width);
    }

    /// <summary>Whether somebody sits on it.</summary>
    public bool IsSeat(Model model, in Matrix4x4 matrix, Vector3 middle, float radius)
    {
        if (model.Mesh.High.Y - model.Mesh.Low.Y > HeightOfASeat || !Matrix4x4.Invert(matrix, out var toModel)) return false;
        foreach (var one in everybody)
        {
            if (Vector3.Distance(one.Position, middle) > radius + 1 || !Sits(one)) continue;
            var hips = (one.Joint(Bone.LegL) + one.Joint(Bone.LegR)) / 2;
            var down = Vector3.TransformNormal(new(0, -0.5f, 0), toModel);
            if (model.Mesh.IsHit(Vector3.Transform(hips + new Vector3(0, 0.15f, 0), toModel), down, 1)) return true;
        }
        return false;
    }

    /// <returns>A bit for each point of each body that the thing hides.</returns>
    public int Covers(SceneObject thing, Model model, in Matrix4x4 matrix, Vector3 middle, float radius)
    {
        int found = IsBeforeTalkers(thing, model, matrix) ? BeforeTalkers : 0;
        if (IsLampPost(model.Mesh)) return found;
        for (int i = 0; i < Bodies; i++)
        {
            if (bodies[i] is not { } body) continue;
            Vector3 chest = points[i * Points + 1], way = Vector3.Normalize(eye - chest), to = middle - chest;
            if ((to - way * MathF.Max(Vector3.Dot(to, way), 0)).Length() > radius + 0.6f + (i == Ahead ? reachAhead : 0) || thing.IsWithin(body.Object)
                || !Matrix4x4.Invert(matrix, out var toModel) || i >= Others && !isFoe[i] && IsWithin(Vector3.Transform(body.Position, toModel), model.Mesh)) continue;
            var side = Vector3.TransformNormal(Vector3.Normalize(Vector3.Cross(Vector3.UnitY, way)) * Narrow, toModel);
            way = Vector3.TransformNormal(way, toModel);
            float length = Vector3.Distance(eye, chest);
            for (int point = i * Points; point < (i + 1) * Points; point++)
            {
                var from = Vector3.Transform(points[point], toModel) + way * (point % Points is 0 or Points - 1 ? ClearanceOfHead : Clearance);
                if (IsHit(model.Mesh, from, way, side, length)) found |= 1 << point;
            }
        }
        return found;
    }

    /// <param name="covers">What <see cref="Covers"/> said of a thing.</param>
    public bool IsInTheWay(int covers)
    {
        covered |= covers;
        if ((covers & BeforeTalkers) != 0) return speaker != null;
        for (int i = 0; covers != 0; i++, covers >>= Points)
            if (isHidden[i] && (covers & AllPoints) != 0) return true;
        return false;
    }

    /// <summary>Whether it hides anybody where he is, and not only where the hero's way leads.</summary>
    public bool HidesSomebody(int covers)
    {
        for (int i = 0; i < Bodies; i++)
            if (i != Ahead && isHidden[i] && (covers >> i * Points & AllPoints) != 0) return true;
        return false;
    }

    /// <summary>Of somebody who lies or kneels, the legs count as much as the rest, and they are what stays under a roof.</summary>
    public bool IsOverLyingHero(Model model, in Matrix4x4 matrix, Vector3 middle, float radius) =>
        bodies[0] is { } hero && hero.Joint(Bone.Head).Y - hero.Position.Y < HeadOfALyingOne && radius < LargestShelter
        && (Hides(hero.Joint(Bone.FootL), model, matrix, middle, radius, OverALyingOne) || Hides(points[HerosKnees], model, matrix, middle, radius, OverALyingOne)
            || Hides(hero.Joint(Bone.Hips), model, matrix, middle, radius, OverALyingOne));

    /// <summary>Whether it hides the hero from the hips down. A crate may do that, but a thicket also hides all that he stands among.</summary>
    public static bool HidesHalfTheHero(int covers) => (covers & Hips) != 0;

    /// <summary>Whether it hides what the hero could use.</summary>
    public bool HidesTheOffered(SceneObject thing, Model model, in Matrix4x4 matrix, Vector3 middle, float radius) =>
        offered is { } place && !thing.IsWithin(Offered!) && !Offered!.IsWithin(thing) && Hides(place, model, matrix, middle, radius);

    /// <summary>Keeps ground in sight on which a blow will land: all of it, be it a small slice, a wide ring or a long lane.</summary>
    public void Warn(Mesh ground, in Matrix4x4 matrix)
    {
        const float Apart = 0.5f;
        Vector3 low = ground.Low, size = ground.High - low;
        int across = Places(new(size.X, 0, 0), matrix), along = Places(new(0, 0, size.Z), matrix);
        for (int i = 0; i < across * along && coming.Count < MostWarned; i++)
        {
            var share = new Vector2((i % across + 0.5f) / across, (i / across + 0.5f) / along);
            if ((share - new Vector2(0.5f)).Length() > 0.5f) continue; // a ring has no corners
            var place = Vector3.Transform(low + size * new Vector3(share.X, 0, share.Y), matrix);
            if (!coming.Exists(other => Vector3.DistanceSquared(other, place) < Apart * Apart)) coming.Add(place);
        }

        static int Places(Vector3 side, in Matrix4x4 matrix) => Math.Clamp((int)MathF.Ceiling(Vector3.TransformNormal(side, matrix).Length() / 1.2f), 1, 6);
    }

    /// <summary>Whether it hides ground on which a blow will land.</summary>
    public bool HidesAWarning(Model model, in Matrix4x4 matrix, Vector3 middle, float radius)
    {
        foreach (var place in warned) if (Hides(place, model, matrix, middle, radius)) return true;
        return false;
    }

    /// <summary>Whether a crown hides ground that the hero reaches with a step in a fight. Bushes may stand there.</summary>
    public bool HidesGroundInReach(Model model, in Matrix4x4 matrix, Vector3 middle, float radius)
    {
        const int Places = 6;
        const float Step = 1.8f, OverBushes = 1.3f;
        if (!IsInAFight || Vector3.Distance(middle, Spot) > radius + MostAhead * 2) return false;
        for (int i = 0; i < Places; i++)
        {
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / Places);
            if (Hides(Spot + new Vector3(sine, 0, cosine) * Step, model, matrix, middle, radius, OverBushes)) return true;
        }
        return false;
    }

    /// <summary>
    /// Whether it would hide any of a fight: the hero's legs, or ground on which a blow will land. Shelters and arches do so from above, and boards from the
    /// front. What stands on the ground, such as an altar or a house, only makes way when it hides his body.
    /// </summary>
    public bool IsOverAFight(int covers, Model model, in Matrix4x4 matrix, Vector3 middle, float radius)
    {
        var size = model.Mesh.High - model.Mesh.Low;
        if (MathF.Min(size.X, size.Z) < ThickestBoard && size.Y > LowestBoard && radius < LargestBoard)
            return (covers & Knees) != 0 || HidesAWarning(model, matrix, middle, radius);
        if (size.Y < LowestShelter || radius > LargestShelter) return false;
        if (bodies[0] != null && Hides(points[HerosKnees], model, matrix, middle, radius, OverHeads)) return true;
        foreach (var place in warned) if (Hides(place, model, matrix, middle, radius, OverHeads)) return true;
        return false;
    }

    /// <param name="above">Only what is so many metres higher than the place counts.</param>
    private bool Hides(Vector3 place, Model model, in Matrix4x4 matrix, Vector3 middle, float radius, float above = 0)
    {
        var way = Vector3.Normalize(eye - place);
        place += way * (above / MathF.Max(way.Y, 0.1f));
        var to = middle - place;
        if ((to - way * MathF.Max(Vector3.Dot(to, way), 0)).Length() > radius || !Matrix4x4.Invert(matrix, out var toModel)) return false;
        var side = Vector3.TransformNormal(Vector3.Normalize(Vector3.Cross(Vector3.UnitY, way)) * Narrow, toModel);
        way = Vector3.TransformNormal(way, toModel);
        return IsHit(model.Mesh, Vector3.Transform(place, toModel) + way * Clearance, way, side, Vector3.Distance(eye, place));
    }

    /// <summary>With an upright back and a level thigh.</summary>
    private static bool Sits(Creature one)
    {
        Vector3 back = one.Joint(Bone.Neck) - one.Joint(Bone.Hips), thigh = one.Joint(Bone.KneeL) - one.Joint(Bone.LegL);
        return back.Y > 0.6f * back.Length() && MathF.Abs(thigh.Y) < 0.6f * thigh.Length();
    }

    /// <summary>A post hides little of a body, but it may stand right between two who talk.</summary>
    private bool IsBeforeTalkers(SceneObject thing, Model model, in Matrix4x4 matrix)
    {
        const float Beside = 0.5f;
        if (speaker is not { } other || bodies[0] is not { } hero || !IsPost(model) || IsCarried(thing)) return false;
        var along = (other - hero.Position) with { Y = 0 };
        return IsBefore(model, matrix, hero.Position, Vector3.Normalize(along), -Beside, along.Length() + Beside);
    }

    /// <summary>Nor does it hide him who runs past it, but whoever stops or fights right behind one is parted by it.</summary>
    public bool IsPostBeforeSomebody(SceneObject thing, Model model, in Matrix4x4 matrix)
    {
        const float Beside = 0.32f;
        if (!IsPost(model) || IsCarried(thing)) return false;
        for (int i = 0; i < Bodies; i++)
        {
            bool counts = i == 0 ? IsInAFight || speed.Length() <= Still : i != Ahead && isFoe[i];
            if (counts && bodies[i] is { Position: var place }
                && IsBefore(model, matrix, place, Vector3.Normalize(Vector3.Cross(eye - place, Vector3.UnitY)), -Beside, Beside)) return true;
        }
        return false;
    }

    /// <summary>Whether it is upright and thin, whatever hangs from it.</summary>
    public static bool IsPost(Model model)
    {
        const float Thick = 0.6f, Low = 1.2f;
        Vector3 least = model.Mesh.Low, most = model.Mesh.High;
        return most.Y - least.Y > Low && (model.Solid is { X: > 0 and < Thick, Z: < Thick } || (most.X - least.X) * (most.Z - least.Z) < Thick * Thick);
    }

    /// <summary>Whether any of a post is seen before the upright picture that begins at a place and goes on along a line.</summary>
    private bool IsBefore(Model model, in Matrix4x4 matrix, Vector3 place, Vector3 along, float from, float to)
    {
        const float OverTheirHeads = 2.2f;
        const int Steps = 8;
        var across = Vector3.Cross(along, Vector3.UnitY);
        for (int step = 0; step <= Steps; step++)
        {
            var way = Vector3.Transform(model.SolidAt with { Y = float.Lerp(model.Mesh.Low.Y, model.Mesh.High.Y, step / (float)Steps) }, matrix) - eye;
            float times = Vector3.Dot(place - eye, across) / Vector3.Dot(way, across);
            var behind = eye + way * times - place;
            float at = Vector3.Dot(behind, along);
            if (times > 1 && at > from && at < to && behind.Y > 0 && behind.Y < OverTheirHeads) return true;
        }
        return false;
    }

    /// <summary>An open door is as narrow, but no light comes past its middle.</summary>
    private static bool IsLampPost(Mesh mesh)
    {
        const float NarrowestDoor = 0.6f;
        var size = mesh.High - mesh.Low;
        float width = MathF.Max(size.X, size.Z);
        return size.Y > LowestShelter && MathF.Min(size.X, size.Z) < ThickestPost && width < LongestArm
            && !(width > NarrowestDoor && IsFilled(0.25f) && IsFilled(0.75f));

        bool IsFilled(float across)
        {
            var way = size.X < size.Z ? Vector3.UnitX : Vector3.UnitZ;
            var at = mesh.Low + size * new Vector3(across, 0.4f, across);
            return mesh.IsHit(at * (Vector3.One - way) + (mesh.Low - Vector3.One) * way, way, 2 + ThickestPost);
        }
    }

    private static bool IsCarried(SceneObject thing)
    {
        for (var one = thing; one != null; one = one.Parent) if (one.Get<Creature>() != null) return true;
        return false;
    }

    /// <summary>Two lines of three are enough: leaves have gaps.</summary>
    private static bool IsHit(Mesh mesh, Vector3 from, Vector3 way, Vector3 side, float length)
    {
        bool one = mesh.IsHit(from + side, way, length), other = mesh.IsHit(from - side, way, length);
        return one && other || (one || other) && mesh.IsHit(from, way, length);
    }

    private static bool IsAll(int covered, int points) => (covered & points) == points;

    private void Find(Creature? hero, List<Creature> inSight, bool onlyFoes)
    {
        if (IsHeDead) return; // the picture is his alone
        foreach (var creature in inSight)
        {
            if (!IsClose(creature, hero) || onlyFoes && !IsFoe(creature) || Array.IndexOf(bodies, creature) >= 0) continue;
            int free = Array.IndexOf(bodies, null, Others);
            if (free < 0) break;
            bodies[free] = creature;
        }
    }

    /// <summary>His way is taken from where he was, since a blow or a blast moves him as well as his legs.</summary>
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

    /// <summary>It ends at walls: whoever walks up to a house from outside doesn't lift its roof.</summary>
    private Vector3 WayOf(Creature hero)
    {
        var way = Vector3.Normalize(speed) * MathF.Min(speed.Length() * (IsInAFight ? LeadInAFight : Lead), MostAhead);
        return speed.Length() > Thrown || NavQuery.IsClear(hero.Position, hero.Position + way, out var end) ? way : (end - hero.Position) with { Y = 0 };
    }

    /// <summary>Whoever sits in a cage is seen through its bars.</summary>
    private static bool IsWithin(Vector3 place, Mesh mesh) => mesh.High.Y - mesh.Low.Y < HeightOfACage && place.Y < mesh.High.Y - 1
        && place.X > mesh.Low.X && place.X < mesh.High.X && place.Z > mesh.Low.Z && place.Z < mesh.High.Z;

    private static bool IsClose(Creature? creature, Creature? hero, float slack = 0)
    {
        if (creature is not { HeldBy: null } || hero == null || creature == hero) return false;
        float away = Vector3.Distance(creature.Position, hero.Position) - slack;
        return away < Close && creature.Object.Get<FaunaCharacterController>() == null || away < InAFight && IsFoe(creature);
    }

    public static bool IsRaisingABlow(Creature creature) =>
        creature.Object.Get<EnemyMovementController>() is { isHunting: true, characterController.IsDead: false, animator.StateTag: "WindUp" or "Slam" };

    public static bool IsFoe(Creature creature) =>
        creature.Object.Get<BaseCharacterController>() is { } one && PlayerMainCharacterController.Instance is { } hero && hero.IsUpAgainst(one);
}
