namespace Tavrel.Game.Hero;

/// <summary>How a camera looks at its target: from how low, from how far, and how much of it at once.</summary>
/// <param name="Height">Of the point that it looks at, above the target's feet.</param>
/// <param name="Aside">How far from the target that point lies.</param>
/// <param name="Turn">Degrees away from the scene's own side.</param>
public readonly record struct Lens(float Pitch, float Distance, float FieldOfView, float Height = 0.9f, Vector3 Aside = default, float Turn = 0)
{
    /// <summary>With a hat, and some air above it.</summary>
    public const float Person = 2.1f;

    /// <summary>The share of the picture's height that the bars of a film leave.</summary>
    public const float BetweenBars = 0.77f;

    /// <summary>What the bars of a film leave free of the picture, from its middle (0) to each of its edges (1).</summary>
    private static readonly Vector2 FreeInAFilm = new(0.6f, 0.66f);

    /// <summary>A film may show so much less round two people than a talk.</summary>
    private const float NearerInAFilm = 0.65f;

    /// <summary>Where the camera stands, as seen from its target.</summary>
    public Vector3 Offset(float yaw) => Aside + Height * Vector3.UnitY - Vector3.Transform(Vector3.UnitZ, Direction(yaw)) * Distance;

    public Quaternion Direction(float yaw) => Euler.Of(new Vector3(Pitch, yaw + Turn, 0));

    public Lens Towards(Lens other, float share) => new(float.Lerp(Pitch, other.Pitch, share), float.Lerp(Distance, other.Distance, share),
        float.Lerp(FieldOfView, other.FieldOfView, share), float.Lerp(Height, other.Height, share), Vector3.Lerp(Aside, other.Aside, share),
        float.Lerp(Turn, other.Turn, share));

    /// <summary>How much of the ground is seen to each side of its target.</summary>
    public float HalfWidth => Across * MathF.Min(Camera.Aspect * 9 / 16, 1);

    /// <summary>The same in a window as wide as most.</summary>
    public float Across => Distance * MathF.Tan(FieldOfView / 2 * Euler.Degree) * 16 / 9;

    /// <summary>How many times as much it shows of the ground so far ahead of its target: less of what is nearer to it.</summary>
    public float Breadth(float ahead) => 1 + ahead * MathF.Cos(Pitch * Euler.Degree) / Distance;

    /// <summary>How far ahead of its target something of that height is seen at such a height of the picture.</summary>
    /// <param name="seen">From the middle (0) to the upper edge (1) or the lower one (-1).</param>
    public float Ground(float seen, float height)
    {
        var (sine, cosine) = MathF.SinCos(Pitch * Euler.Degree);
        float slope = seen * MathF.Tan(FieldOfView / 2 * Euler.Degree), above = height - Height;
        return (slope * (Distance - above * sine) - above * cosine) / (sine - slope * cosine);
    }

    /// <summary>From another distance, and no smaller for it.</summary>
    public Lens From(float distance) =>
        this with { Distance = distance, FieldOfView = 2 * MathF.Atan(MathF.Tan(FieldOfView / 2 * Euler.Degree) * Distance / distance) / Euler.Degree };

    /// <summary>
    /// Sees its target and somebody else whole, with their heads in the free part of the picture. It is wider the further apart they are.
    /// </summary>
    /// <param name="way">From the target to the other.</param>
    /// <param name="height">Of the other.</param>
    /// <param name="zoom">The share of its field of view that is shown.</param>
    /// <param name="part">None for what the windows of a talk leave free.</param>
    public Lens Spanning(Vector3 way, float yaw, float height = Person, float zoom = 1, FreePart? part = null)
    {
        const float Knees = 0.5f, Shoulder = 0.3f, Widest = 0.6f;
        var turn = Direction(yaw);
        Vector3 right = Vector3.Transform(Vector3.UnitX, turn), up = Vector3.Transform(Vector3.UnitY, turn), ahead = Vector3.Transform(Vector3.UnitZ, turn);
        var free = new Vector2(MathF.Min(Camera.Aspect, 16 / 9f), 1);
        var open = part ?? FreePart.InATalk;
        var (from, to, nearer) = CutScene.IsPlaying ? (-FreeInAFilm * free, FreeInAFilm * free, NearerInAFilm)
            : (-new Vector2(open.Left, open.Down) * free, new Vector2(open.Right, open.Up) * free, 1);
        Span<Vector3> bodies = [Vector3.UnitY * Knees, Vector3.UnitY * Person, way + Vector3.UnitY * Knees, way + Vector3.UnitY * height];
        float least = MathF.Tan(FieldOfView / 2 * Euler.Degree) * zoom * nearer, half = least;
        var middle = way / 2 + Vector3.UnitY;
        for (int step = 0; step < 5; step++) // whoever is nearer is larger, so it takes some steps
        {
            Vector2 low = new(float.MaxValue), high = new(float.MinValue);
            foreach (var point in bodies)
            {
                var seen = point - middle;
                float depth = MathF.Max(Distance + Vector3.Dot(seen, ahead), 1);
                var at = new Vector2(Vector3.Dot(seen, right), Vector3.Dot(seen, up)) / depth;
                low = Vector2.Min(low, at - new Vector2(Shoulder / depth, 0));
                high = Vector2.Max(high, at + new Vector2(Shoulder / depth, 0));
            }
            var needed = (high - low) / (to - from);
            half = Math.Clamp(MathF.Max(needed.X, needed.Y), least, Widest);
            var off = (low + high) / 2 - (from + to) / 2 * half;
            middle += (right * off.X + up * off.Y) * Distance;
        }
        return this with { FieldOfView = 2 * MathF.Atan(half / zoom) / Euler.Degree, Height = 0, Aside = middle };
    }
}

/// <summary>A change of lens while it follows the hero. The scene's own lens is what remains when nothing else is wanted.</summary>
public sealed partial class CameraController
{
    /// <summary>The pitch from which one looks into a room.</summary>
    private const float OverWalls = 50;

    /// <summary>How far two have to stand apart in the picture, so that neither hides the other.</summary>
    private const float OfTwoPeople = 1.1f;

    /// <summary>What it costs a view to show people half as large.</summary>
    private const float Smallness = 0.4f;

    /// <summary>What it costs a view to see whoever speaks from behind, and how far he has to turn his face to it: 1 is straight ahead.</summary>
    private const float BackOfAHead = 1.2f, ThreeQuarters = 0.35f;

    /// <summary>What it costs a view that things stand before the hero's feet, and before who lies there.</summary>
    private const float FeetInGrass = 0.8f;

    /// <summary>Beyond this, faces at the edges are drawn out.</summary>
    private const float WideAngle = 36;

    /// <summary>How far to the right of a dead hero the camera looks, so that his card doesn't lie over him.</summary>
    private const float BesideTheCard = 1.2f;

    /// <summary>None for the scene's own.</summary>
    private Lens? wanted;

    /// <summary>How it looked when the change began.</summary>
    private Lens from;

    /// <summary>The share of the change that is done.</summary>
    private float changed = 1;
    private float secondsOfChange = 1;
    private float lastFieldOfView;

    /// <summary>The lens of a talk, where the hero and whom he talks to are seen together.</summary>
    public Lens? TalkLens;

    /// <summary>The change of lens waits, so that the player hits what he clicks on.</summary>
    public bool IsHeldStill;

    /// <summary>Whether the camera is still on its way to the last lens that it was given.</summary>
    public bool IsChangingLens => changed < 1;

    /// <summary>Whether it sees the place as in play, and no moment has a lens of its own.</summary>
    public bool IsAsInPlay => wanted == null;

    private bool HasOwnLens => wanted == null && changed >= 1;

    /// <summary>How many times as much the scene's lens shows, while somebody to be seen stands far from the hero.</summary>
    public float Breadth = 1;

    /// <summary>The breadth so far: it changes slowly.</summary>
    private float shownBreadth = 1;

    /// <summary>That of the scene.</summary>
    public Lens Own => OwnOf(shownBreadth);

    /// <summary>That of the scene, if it showed so many times as much.</summary>
    public Lens OwnOf(float breadth)
    {
        float distance = -Vector3.Dot(offset, Vector3.Transform(Vector3.UnitZ, Euler.Of(Rotation)));
        return new(Rotation.X, distance, Widened(FOV, breadth), offset.Y - distance * MathF.Sin(Rotation.X * Euler.Degree));
    }

    /// <summary>The lens through which it will look once it has changed.</summary>
    public Lens Coming => wanted ?? Own;

    /// <summary>The lens through which it looks now.</summary>
    public Lens Present => HasOwnLens ? Own : from.Towards(wanted ?? Own, changed * changed * (3 - 2 * changed));

    /// <summary>The lens of a talk at those places, from where it sees both, and no crown fills the picture: from aside, from higher up, or from nearer by.</summary>
    /// <param name="speaker">None if he isn't here.</param>
    /// <param name="height">Of who speaks.</param>
    public Lens? TalkLensFor(Vector3 hero, Vector3? speaker, float height = Lens.Person)
    {
        if (TalkLens is not { } talk) return null;
        var sight = new Sight(hero, talk.Distance);
        var face = speaker is { } somebody ? TalkStance.FaceOf(somebody, hero) : null;
        var (best, least) = (talk, float.MaxValue);
        foreach (var (lens, price) in from pitch in (float[])[talk.Pitch, 38, OverWalls]
                                      from nearness in (float[])[1, 0.6f, 0.36f]
                                      from turn in (float[])[0, 25, -25, 45, -45, 65, -65]
                                      let price = (pitch - talk.Pitch) * 0.012f + PriceOfTurning(MathF.Abs(turn)) + (1 - nearness) * 0.5f
                                      orderby price
                                      select ((talk with { Pitch = pitch, Turn = turn, FieldOfView = FromAbove(pitch) }).From(talk.Distance * nearness), price))
        {
            if (price >= least) break; // the rest can only be worse
            var framed = speaker is { } other ? lens.Spanning(other - hero, Rotation.Y, height, CameraController.lens.Value) : lens;
            float cost = price + Cost(framed) + MathF.Max(0, framed.FieldOfView / lens.FieldOfView - 1) * Smallness
                + MathF.Max(0, framed.FieldOfView - WideAngle) * 0.05f;
            if (cost < least) (best, least) = (framed, cost);
        }
        return best;

        float Cost(Lens lens)
        {
            var eye = hero + lens.Offset(Rotation.Y);
            float cost = 4 * sight.Hidden(hero, eye) + 2 * sight.Crowded(hero, eye) + (sight.HidesGroundBefore(hero, eye) ? FeetInGrass : 0);
            if (speaker is not { } place) return cost;
            float beside = MathF.Abs(Vector3.Dot(place - hero, Vector3.Transform(Vector3.UnitX, lens.Direction(Rotation.Y))));
            if (face is { } ahead) cost += MathF.Max(0, ThreeQuarters - Vector3.Dot(Level(ahead), Level(eye - place))) * BackOfAHead;
            return cost + 5 * sight.Hidden(place, eye) + MathF.Max(0, 1 - beside / OfTwoPeople) * 2;
        }

        // People are seen shorter from higher up, so the view is as much narrower.
        float FromAbove(float pitch) => talk.FieldOfView * MathF.Cos(pitch * Euler.Degree) / MathF.Cos(talk.Pitch * Euler.Degree);

        static Vector3 Level(Vector3 way) => Vector3.Normalize(way with { Y = 0 });
    }

    /// <summary>The player keeps his bearings while the view turns only a little. It turns further only where somebody would be hidden.</summary>
    private static float PriceOfTurning(float degrees) => degrees * 0.008f + MathF.Max(0, degrees - 25) * 0.05f;

    /// <summary>For one who lies on the ground, from where the least stands before him, and clear of the time card, as are those who stand round him.</summary>
    public Lens LensForBody(Lens still, Vector3 owner, IReadOnlyList<Vector3> bystanders, params ReadOnlySpan<Vector3> joints)
    {
        const float UntilTheCard = 2.4f, Hidden = 0.6f;
        var sight = new Sight(joints[0], still.Distance);
        var (best, least) = (still, float.MaxValue);
        foreach (float pitch in (ReadOnlySpan<float>)[34, 45, 58])
            foreach (float turn in (ReadOnlySpan<float>)[0, 25, -25, 50, -50, 75, -75])
            {
                var lens = still with { Pitch = pitch, Turn = turn, Height = 0.2f };
                var right = Vector3.Transform(Vector3.UnitX, lens.Direction(Rotation.Y));
                lens = lens with { Aside = right * BesideTheCard };
                float cost = (pitch - 34) * 0.015f + MathF.Abs(turn) * 0.008f;
                foreach (var one in bystanders) if (Vector3.Dot(one - joints[0], right) > UntilTheCard) cost += Hidden;
                foreach (var joint in joints) if (sight.Covers(owner, joint, joints[0] + lens.Offset(Rotation.Y))) cost++;
                if (cost < least) (best, least) = (lens, cost);
            }
        return best;
    }

    /// <summary>Whether something stands between that lens and somebody, covers the ground before his feet, or fills the picture beside him.</summary>
    public bool IsBlocked(Lens lens, Vector3 person)
    {
        var sight = new Sight(person, lens.Distance);
        var eye = person + lens.Offset(Rotation.Y);
        return sight.Hidden(person, eye) > 0.2f || sight.Crowded(person, eye) > 0.15f || sight.HidesGroundBefore(person, eye);
    }

    /// <summary>Whether walls hide somebody there from a view that isn't turned, even from above.</summary>
    public bool IsBehindWalls(Vector3 person)
    {
        const float Hidden = 0.3f;
        if (TalkLens is not { } talk) return false;
        var lens = talk with { Pitch = OverWalls };
        return new Sight(person, lens.Distance).Hidden(person, person + lens.Offset(Rotation.Y)) > Hidden;
    }

    /// <param name="lens">None for the scene's own.</param>
    /// <param name="seconds">None for a cut.</param>
    public void Use(Lens? lens, float seconds)
    {
        if (lens == wanted) return;
        from = Present;
        wanted = lens;
        changed = seconds > 0 ? 0 : 1;
        secondsOfChange = seconds;
    }

    /// <summary>At once, for whoever takes the camera away from the hero.</summary>
    private void DropLens()
    {
        wanted = null;
        changed = 1;
    }

    /// <summary>For whoever takes the camera over: how much it shows through the scene's own lens.</summary>
    public float OwnFieldOfView => Shown(FOV);

    private void Focus(float fieldOfView)
    {
        lastFieldOfView = fieldOfView;
        if (mainCamera != null) mainCamera.FieldOfView = Shown(fieldOfView);
    }

    /// <summary>The lens as the player sees through it.</summary>
    public static Lens Seen(Lens lens) => lens with { FieldOfView = Shown(lens.FieldOfView) };

    /// <summary>What the player has chosen with the wheel counts for every lens.</summary>
    private static float Shown(float fieldOfView)
    {
        float narrowness = MathF.Max(1, NarrowestAspect * Camera.Screen.Y / MathF.Max(Camera.Screen.X, 1));
        return Widened(fieldOfView, narrowness * lens.Value);
    }

    private static float Widened(float fieldOfView, float by) =>
        by == 1 ? fieldOfView : 2 * MathF.Atan(MathF.Tan(fieldOfView / 2 * Euler.Degree) * by) / Euler.Degree;
}
