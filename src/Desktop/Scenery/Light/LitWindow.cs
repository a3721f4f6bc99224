using Mesh = Tavrel.Engine.Models.Mesh;

namespace Tavrel.Desktop.Scenery;

/// <summary>A window of a model behind which lamps burn. By night it throws a warm patch on the ground before it.</summary>
/// <param name="Middle">Of its panes.</param>
/// <param name="ShinesBothWays">Whether it is in a wall by itself, which doesn't know on which side the room lies.</param>
internal readonly record struct LitWindow(Vector3 Middle, Vector3 Outwards, float Width, bool ShinesBothWays)
{
    /// <summary>Lower and higher ones throw none on the ground nearby; smaller ones are lanterns.</summary>
    private const float Lowest = 0.6f, Highest = 2.2f, Smallest = 0.35f;

    /// <summary>Panes that are no farther apart are one window.</summary>
    private const float Frame = 0.3f;

    /// <summary>The ground below it, seen from above, and the way out.</summary>
    public (Vector2 Foot, Vector2 Outwards) Placed(in Matrix4x4 matrix)
    {
        Vector3 foot = Vector3.Transform(Middle, matrix), outwards = Vector3.TransformNormal(Outwards, matrix);
        return (new(foot.X, foot.Z), Vector2.Normalize(new(outwards.X, outwards.Z)));
    }

    /// <summary>Upright faces that shine warmly, joined to windows.</summary>
    public static LitWindow[] Of(Mesh mesh)
    {
        List<(Vector3 Outwards, float Depth, float From, float To, float Area, float Height)> found = [];
        var corners = mesh.Corners;
        for (int i = 0; i < corners.Length; i += 3)
        {
            if (corners[i].Glow < 0.3f || corners[i].Colour.X < corners[i].Colour.Z * 1.2f) continue;
            Vector3 a = corners[i].Place, b = corners[i + 1].Place, c = corners[i + 2].Place, across = Vector3.Cross(b - a, c - a);
            float area = across.Length() / 2, height = (a.Y + b.Y + c.Y) / 3;
            if (area < 0.01f || MathF.Abs(across.Y) > 0.2f * area || height is < Lowest or > Highest) continue;
            var outwards = Vector3.Normalize(across with { Y = 0 });
            var along = Along(outwards);
            float one = Vector3.Dot(a, along), two = Vector3.Dot(b, along), three = Vector3.Dot(c, along), depth = Vector3.Dot(a, outwards);
            float from = MathF.Min(one, MathF.Min(two, three)), to = MathF.Max(one, MathF.Max(two, three));
            for (int known = found.Count - 1; known >= 0; known--)
            {
                var other = found[known];
                bool isInLine = Vector3.Dot(other.Outwards, outwards) > 0.98f && MathF.Abs(other.Depth - depth) < Frame;
                if (!isInLine || other.From > to + Frame || from > other.To + Frame) continue;
                (from, to) = (MathF.Min(from, other.From), MathF.Max(to, other.To));
                height = (height * area + other.Height * other.Area) / (area + other.Area);
                area += other.Area;
                found.RemoveAt(known);
            }
            found.Add((outwards, depth, from, to, area, height));
        }
        return [.. found.Where(window => window.Area >= Smallest).Select(window =>
        {
            var middle = window.Outwards * window.Depth + Along(window.Outwards) * ((window.From + window.To) / 2) + Vector3.UnitY * window.Height;
            bool hasBack = found.Exists(other => Vector3.Dot(other.Outwards, window.Outwards) < -0.98f && MathF.Abs(other.Depth + window.Depth) < Frame);
            return new LitWindow(middle, window.Outwards, window.To - window.From, hasBack);
        })];
    }

    private static Vector3 Along(Vector3 outwards) => new(outwards.Z, 0, -outwards.X);
}
