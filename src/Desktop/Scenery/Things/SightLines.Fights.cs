namespace Tavrel.Desktop.Scenery;

/// <summary>Of a fight, the ground is seen as well: where a blow will land.</summary>
public sealed partial class SightLines
{
    /// <summary>The height of what one can stand under, half its length, and how high its roof is at least.</summary>
    private const float LowestShelter = 1.9f, LargestShelter = 4, OverHeads = 2.05f;

    /// <summary>Boards, gates and arches: how high they are at least, how thick at most, and half the length of the largest.</summary>
    private const float LowestBoard = 1.5f, ThickestBoard = 1, LargestBoard = 5.5f;

    /// <summary>Places on the ground that are kept in sight at once.</summary>
    private const int MostWarned = 64;

    /// <summary>
    /// Keeps ground in sight on which a blow will land: all of it, be it a small slice, a wide ring or a long lane. What of it lies in a wall, or in
    /// the next room, doesn't count: the wall stands behind the hero.
    /// </summary>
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
            if (!coming.Exists(other => Vector3.DistanceSquared(other, place) < Apart * Apart) && IsOnHisSide(place)) coming.Add(place);
        }

        static int Places(Vector3 side, in Matrix4x4 matrix) => Math.Clamp((int)MathF.Ceiling(Vector3.TransformNormal(side, matrix).Length() / 0.8f), 1, 6);
    }

    /// <summary>Whether the player sees it touch the hero, or an enemy beside him, before or behind them.</summary>
    public bool IsAtAFighter(Vector3 middle, float radius)
    {
        const float Near = 3, HalfABody = 0.4f;
        for (int i = 0; i < Bodies; i++)
        {
            if (i == Ahead || i > 0 && !isFoe[i] || bodies[i] is not { } body || Vector3.DistanceSquared(body.Position, middle) > Near * Near) continue;
            var way = Vector3.Normalize(points[i * Points + 1] - eye);
            float farther = Vector3.Dot(middle - eye, way) / MathF.Max(Vector3.Dot(body.Position - eye, way), 0.01f);
            Vector3 feet = InThePicture(body.Position), upright = InThePicture(points[i * Points]) - feet, seen = InThePicture(middle) / farther - feet;
            float up = Math.Clamp(Vector3.Dot(seen, upright) / MathF.Max(upright.LengthSquared(), 0.01f), 0, 1);
            if ((seen - upright * up).Length() < HalfABody + radius * 0.7f) return true;

            Vector3 InThePicture(Vector3 place) => place - eye - way * Vector3.Dot(place - eye, way);
        }
        return false;
    }

    private bool IsOnHisSide(Vector3 place)
    {
        const float BesideAWall = 0.2f;
        return NavQuery.IsClear(Spot, place, out var end) || ((end - place) with { Y = 0 }).Length() < BesideAWall;
    }

    /// <summary>Whether it hides ground on which a blow will land.</summary>
    public bool HidesAWarning(Model model, in Matrix4x4 matrix, Vector3 middle, float radius)
    {
        foreach (var place in warned) if (Hides(place, model, matrix, middle, radius)) return true;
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
}
