namespace Tavrel.Desktop.Scenery;

/// <summary>A post hides little of anybody, but it may part the hero, or two who talk.</summary>
public sealed partial class SightLines
{
    /// <summary>Nor does a lamp post, with an arm that is no longer than this.</summary>
    private const float LongestArm = 1.4f, ThickestPost = 0.35f;

    /// <summary>Nor does it hide him who runs past it, but a hero who stops right behind one is parted by it. In a fight his silhouette is seen on it.</summary>
    public bool IsPostBeforeTheHero(SceneObject thing, Model model, in Matrix4x4 matrix)
    {
        const float Beside = 0.32f;
        return !IsInAFight && speed.Length() <= Still && bodies[0] is { Position: var place } && IsPost(model) && !IsCarried(thing)
            && IsBefore(model, matrix, place, Vector3.Normalize(Vector3.Cross(eye - place, Vector3.UnitY)), -Beside, Beside);
    }

    /// <summary>Whether it is upright and thin, whatever hangs from it.</summary>
    public static bool IsPost(Model model)
    {
        const float Thick = 0.6f, Low = 1.2f;
        Vector3 least = model.Mesh.Low, most = model.Mesh.High;
        return most.Y - least.Y > Low && (model.Solid is { X: > 0 and < Thick, Z: < Thick } || (most.X - least.X) * (most.Z - least.Z) < Thick * Thick);
    }

    /// <summary>A post hides little of a body, but it may stand right between two who talk.</summary>
    private bool IsBeforeTalkers(SceneObject thing, Model model, in Matrix4x4 matrix)
    {
        const float Beside = 0.5f;
        if (speaker is not { } other || bodies[0] is not { } hero || !IsPost(model) || IsCarried(thing)) return false;
        var along = (other - hero.Position) with { Y = 0 };
        return IsBefore(model, matrix, hero.Position, Vector3.Normalize(along), -Beside, along.Length() + Beside);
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
}
