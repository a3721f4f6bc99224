namespace Tavrel.Game.Hero;

/// <summary>How a camera looks at its target: from how low, from how far, and how much of it at once.</summary>
/// <param name="Height">Of the point that it looks at, above the target's feet.</param>
/// <param name="Aside">How far from the target that point lies.</param>
/// <param name="Turn">Degrees away from the scene's own side.</param>
public readonly record struct Lens(float Pitch, float Distance, float FieldOfView, float Height = 0.9f, Vector3 Aside = default, float Turn = 0)
{
    /// <summary>Where the camera stands, as seen from its target.</summary>
    public Vector3 Offset(float yaw) => Aside + Height * Vector3.UnitY - Vector3.Transform(Vector3.UnitZ, Direction(yaw)) * Distance;

    public Quaternion Direction(float yaw) => Euler.Of(new Vector3(Pitch, yaw + Turn, 0));

    public Lens Towards(Lens other, float share) => new(float.Lerp(Pitch, other.Pitch, share), float.Lerp(Distance, other.Distance, share),
        float.Lerp(FieldOfView, other.FieldOfView, share), float.Lerp(Height, other.Height, share), Vector3.Lerp(Aside, other.Aside, share),
        float.Lerp(Turn, other.Turn, share));

    /// <summary>From another distance, and no smaller for it.</summary>
    public Lens From(float distance) =>
        this with { Distance = distance, FieldOfView = 2 * MathF.Atan(MathF.Tan(FieldOfView / 2 * Euler.Degree) * Distance / distance) / Euler.Degree };

    /// <summary>Looks at the middle between its target and somebody else, and is as wide as it takes to see both beside the windows of a talk.</summary>
    /// <param name="way">From the target to the other.</param>
    public Lens Spanning(Vector3 way, float yaw)
    {
        const float Chest = 0.9f, FreeAcross = 0.6f, FreeUpwards = 0.44f, Widest = 2.4f;
        var turn = Direction(yaw);
        float half = MathF.Tan(FieldOfView / 2 * Euler.Degree), seen = 2 * half * Distance;
        float across = MathF.Abs(Vector3.Dot(way, Vector3.Transform(Vector3.UnitX, turn))) / (seen * FreeAcross);
        float upwards = MathF.Abs(Vector3.Dot(way, Vector3.Transform(Vector3.UnitY, turn))) / (seen * FreeUpwards);
        float width = Math.Clamp(MathF.Max(across, upwards), 1, Widest);
        return this with
        {
            FieldOfView = 2 * MathF.Atan(half * width) / Euler.Degree, Height = Chest - (Chest - Height) * width, Aside = way / 2,
        };
    }
}

/// <summary>A change of lens while it follows the hero. The scene's own lens is what remains when nothing else is wanted.</summary>
public sealed partial class CameraController
{
    /// <summary>The pitch from which one looks into a room.</summary>
    private const float OverWalls = 50;

    /// <summary>How far two have to stand apart in the picture, so that neither hides the other.</summary>
    private const float OfTwoPeople = 1.1f;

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

    private bool HasOwnLens => wanted == null && changed >= 1;

    private Lens Own
    {
        get
        {
            float distance = -Vector3.Dot(offset, Vector3.Transform(Vector3.UnitZ, Euler.Of(Rotation)));
            return new(Rotation.X, distance, FOV, offset.Y - distance * MathF.Sin(Rotation.X * Euler.Degree));
        }
    }

    private Lens Present => HasOwnLens ? Own : from.Towards(wanted ?? Own, changed * changed * (3 - 2 * changed));

    /// <summary>The lens of a talk at those places, from where it sees both, and no crown fills the picture: from aside, from higher up, or from nearer by.</summary>
    /// <param name="speaker">None if he isn't here.</param>
    public Lens? TalkLensFor(Vector3 hero, Vector3? speaker)
    {
        if (TalkLens is not { } talk) return null;
        var sight = new Sight(hero, talk.Distance);
        var (best, least) = (talk, float.MaxValue);
        foreach (var (lens, price) in from pitch in (float[])[talk.Pitch, 38, OverWalls]
                                      from nearness in (float[])[1, 0.6f, 0.36f]
                                      from turn in (float[])[0, 25, -25, 45, -45, 65, -65]
                                      let price = (pitch - talk.Pitch) * 0.012f + MathF.Abs(turn) * 0.008f + (1 - nearness) * 0.5f
                                      orderby price
                                      select ((talk with { Pitch = pitch, Turn = turn }).From(talk.Distance * nearness), price))
        {
            if (price >= least) break; // the rest can only be worse
            var framed = speaker is { } other ? lens.Spanning(other - hero, Rotation.Y) : lens;
            float cost = price + Cost(framed);
            if (cost < least) (best, least) = (framed, cost);
        }
        return best;

        float Cost(Lens lens)
        {
            var eye = hero + lens.Offset(Rotation.Y);
            float cost = 4 * sight.Hidden(hero, eye) + 2 * sight.Crowded(hero, eye);
            if (speaker is not { } place) return cost;
            float beside = MathF.Abs(Vector3.Dot(place - hero, Vector3.Transform(Vector3.UnitX, lens.Direction(Rotation.Y))));
            return cost + 5 * sight.Hidden(place, eye) + MathF.Max(0, 1 - beside / OfTwoPeople) * 2;
        }
    }

    /// <summary>Whether something stands between that lens and somebody.</summary>
    public bool IsBlocked(Lens lens, Vector3 person) =>
        new Sight(person, lens.Distance).Hidden(person, person + lens.Offset(Rotation.Y)) > 0.5f;

    /// <param name="lens">None for the scene's own.</param>
    public void Use(Lens? lens, float seconds)
    {
        if (lens == wanted) return;
        from = Present;
        wanted = lens;
        changed = 0;
        secondsOfChange = seconds;
    }

    /// <summary>At once, for whoever takes the camera away from the hero.</summary>
    private void DropLens()
    {
        wanted = null;
        changed = 1;
    }

    /// <summary>What the player has chosen with the wheel counts for every lens.</summary>
    private void Focus(float fieldOfView)
    {
        lastFieldOfView = fieldOfView;
        if (mainCamera == null) return;
        float narrowness = MathF.Max(1, NarrowestAspect * Camera.Screen.Y / MathF.Max(Camera.Screen.X, 1));
        float width = narrowness * lens.Value;
        mainCamera.FieldOfView = width == 1 ? fieldOfView : 2 * MathF.Atan(MathF.Tan(fieldOfView / 2 * Euler.Degree) * width) / Euler.Degree;
    }
}
