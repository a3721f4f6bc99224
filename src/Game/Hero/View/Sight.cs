namespace Tavrel.Game.Hero;

/// <summary>
/// Whether somebody can be seen from a place: things, people, the ground or a wall may be in the way. It knows what stood round there when it
/// was made, and serves for one choice of a view.
/// </summary>
internal sealed class Sight
{
    /// <summary>A ray begins clear of the body's own clothes, and ends short of the lens, which looks past what touches it.</summary>
    private const float OwnBody = 0.4f, BeforeTheLens = 1, HalfABody = 0.32f, HalfAFace = 0.2f, Height = 1.8f;

    /// <summary>Spots beside somebody in the picture, to the right and upwards, and the share of the way to them on which things stand before him.</summary>
    private static readonly Vector2[] beside =
        [new(-1.2f, -1.6f), new(1.2f, -1.6f), new(-2.6f, -1.6f), new(2.6f, -1.6f), new(-1.4f, -0.4f), new(1.4f, -0.4f), new(-3, 0), new(3, 0), new(-2, 1.6f), new(2, 1.6f)];
    private const float BeforeHim = 0.85f;

    /// <summary>Metres from his feet towards the camera, and aside.</summary>
    private static readonly (float Ahead, float Aside)[] groundBefore = [(0.5f, 0), (1.3f, 0), (1, -0.7f), (1, 0.7f), (2, 0)];

    private readonly List<(Prop Thing, Vector3 Middle, float Radius, Matrix4x4 ToModel)> things = [];
    private readonly List<Vector3> people = [];
    private readonly Terrain? ground = World.Find<Terrain>();

    public Sight(Vector3 around, float reach)
    {
        foreach (var thing in World.FindAll<Prop>())
        {
            if (thing.Fade > 0.5f || thing.Object.Layer == PhysicsQuery.HiddenLayer || thing.Model?.Mesh is not { Radius: > 0.3f } mesh) continue;
            var scale = thing.Object.Scale;
            var matrix = thing.Object.Matrix;
            var middle = Vector3.Transform(mesh.Middle, matrix);
            float radius = mesh.Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));
            if (Vector3.Distance(middle, around) < reach + radius && Matrix4x4.Invert(matrix, out var toModel)) things.Add((thing, middle, radius, toModel));
        }
        foreach (var creature in World.FindAll<Creature>())
            if (creature.Fade < 0.5f && Vector3.Distance(creature.Position, around) < reach) people.Add(creature.Position);
    }

    /// <summary>How much of him is hidden, from 0 to 1. His face counts for most, and leaves have gaps.</summary>
    public float Hidden(Vector3 person, Vector3 eye)
    {
        var aside = Vector3.Normalize(Vector3.Cross(eye - person, Vector3.UnitY)) * HalfAFace;
        return (IsHidden(person, 1.6f, eye) ? 0.3f : 0) + (IsHidden(person, 1.7f, eye, aside) ? 0.15f : 0)
            + (IsHidden(person, 1.7f, eye, -aside) ? 0.15f : 0) + (IsHidden(person, 1.1f, eye) ? 0.3f : 0) + (IsHidden(person, 0.5f, eye) ? 0.1f : 0);
    }

    /// <summary>How much of the picture round him is taken by things that stand before him, from 0 to 1.</summary>
    public float Crowded(Vector3 person, Vector3 eye)
    {
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, person - eye));
        int taken = 0;
        foreach (var spot in beside)
        {
            var way = person + right * spot.X + Vector3.UnitY * (1 + spot.Y) - eye;
            float length = way.Length() * BeforeHim;
            way = Vector3.Normalize(way);
            if (things.Exists(thing => IsBehind(thing, eye, way, length))) taken++;
        }
        return (float)taken / beside.Length;
    }

    /// <summary>Whether something covers the ground on which somebody stands, on the side of the camera.</summary>
    public bool HidesGroundBefore(Vector3 person, Vector3 eye)
    {
        const int Enough = 2;
        var near = Vector3.Normalize((eye - person) with { Y = 0 });
        var right = Vector3.Cross(near, Vector3.UnitY);
        int hidden = 0;
        foreach (var (ahead, aside) in groundBefore)
        {
            var way = person + near * ahead + right * aside + Vector3.UnitY * 0.2f - eye;
            float length = way.Length() - OwnBody;
            way = Vector3.Normalize(way);
            if (things.Exists(thing => IsBehind(thing, eye, way, length))) hidden++;
        }
        return hidden >= Enough;
    }

    /// <summary>Whether something stands before a point of his body, which may lie anywhere.</summary>
    public bool Covers(Vector3 person, Vector3 point, Vector3 eye) => IsHidden(person, 0, eye, point - person);

    private bool IsHidden(Vector3 person, float above, Vector3 eye, Vector3 aside = default)
    {
        var from = person + Vector3.UnitY * above + aside;
        var way = Vector3.Normalize(eye - from);
        float length = Vector3.Distance(eye, from) - BeforeTheLens;
        return PhysicsQuery.Ray(from, way, MathF.Min(length, 9), out _) || IsBehindPeople(person, from, way, length)
            || IsBehindGround(from, way, length) || things.Exists(thing => IsBehind(thing, from, way, length));
    }

    private static bool IsBehind((Prop Thing, Vector3 Middle, float Radius, Matrix4x4 ToModel) thing, Vector3 from, Vector3 way, float length)
    {
        float along = Math.Clamp(Vector3.Dot(thing.Middle - from, way), 0, length);
        return Vector3.Distance(from + way * along, thing.Middle) < thing.Radius && thing.Thing.Model!.Mesh.IsHit(
            Vector3.Transform(from + way * OwnBody, thing.ToModel), Vector3.TransformNormal(way, thing.ToModel), length - OwnBody);
    }

    private bool IsBehindPeople(Vector3 person, Vector3 from, Vector3 way, float length)
    {
        foreach (var other in people)
        {
            if (Vector3.Distance(other, person) < OwnBody) continue;
            var to = other - from;
            float level = way.X * way.X + way.Z * way.Z, along = (to.X * way.X + to.Z * way.Z) / MathF.Max(level, 0.01f);
            if (along < 0 || along > length) continue;
            var passes = from + way * along - other;
            if (new Vector2(passes.X, passes.Z).Length() < HalfABody && passes.Y is > 0 and < Height) return true;
        }
        return false;
    }

    private bool IsBehindGround(Vector3 from, Vector3 way, float length)
    {
        if (ground is not { Relief: not null }) return false;
        for (float along = 1; along < length; along++)
        {
            var at = from + way * along;
            if (ground.Height(at.X, at.Z) > at.Y) return true;
        }
        return false;
    }
}
