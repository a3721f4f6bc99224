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

    private readonly List<Prop> things = [];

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

    /// <summary>The lens of a talk at those places, from where it sees both: from higher up, or from a little aside.</summary>
    /// <param name="speaker">None if he isn't here.</param>
    public Lens? TalkLensFor(Vector3 hero, Vector3? speaker)
    {
        if (TalkLens is not { } talk) return null;
        var best = (from pitch in (float[])[talk.Pitch, OverWalls]
                    from turn in (float[])[0, 25, -25, 45, -45]
                    select talk with { Pitch = pitch, Turn = turn }).MinBy(Hidden);
        return speaker is { } other ? best.Spanning(other - hero, Rotation.Y) : best;

        float Hidden(Lens lens)
        {
            float hidden = (lens.Pitch - talk.Pitch) * 0.015f + MathF.Abs(lens.Turn) * 0.01f;
            if (IsBlocked(lens, hero)) hidden += 4;
            if (speaker is not { } place) return hidden;
            if (IsBlocked(lens, place)) hidden += 4;
            float beside = MathF.Abs(Vector3.Dot(place - hero, Vector3.Transform(Vector3.UnitX, lens.Direction(Rotation.Y))));
            return hidden + MathF.Max(0, 1 - beside / OfTwoPeople) * 2;
        }
    }

    /// <summary>Whether a wall or a tree stands between that lens and somebody.</summary>
    public bool IsBlocked(Lens lens, Vector3 person)
    {
        const float ToTheLens = 9, Crown = 1.3f;
        Vector3 from = person + Vector3.UnitY * 1.2f, way = Vector3.Normalize(lens.Offset(Rotation.Y));
        if (PhysicsQuery.Ray(from, way, ToTheLens, out _)) return true;
        World.FindAll(things);
        foreach (var thing in things)
        {
            if (thing.Model is not { Tall: true } model) continue;
            var foot = thing.Position - from;
            float along = (foot.X * way.X + foot.Z * way.Z) / (way.X * way.X + way.Z * way.Z);
            if (along is < 0.8f or > ToTheLens) continue;
            var beside = foot - way * along;
            if (new Vector2(beside.X, beside.Z).Length() < Crown && beside.Y + model.Mesh.High.Y * thing.Object.Scale.Y > 0) return true;
        }
        return false;
    }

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
