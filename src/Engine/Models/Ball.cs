/*
 * Builds a 20-face icosahedron and an 80-face ball split from it once, then hands out those same
 * arrays on each call, so a caller that writes into them changes later blobs.
 */
namespace Tavrel.Engine.Models;

/// <summary>Unit balls of triangles, from which blobs are made.</summary>
public static class Ball
{
    private static readonly (Vector3, Vector3, Vector3)[][] levels = [Icosahedron(), Split(Icosahedron())];

    public static (Vector3 A, Vector3 B, Vector3 C)[] Faces(int detail) => levels[Math.Clamp(detail, 0, 1)];

    private static (Vector3, Vector3, Vector3)[] Icosahedron()
    {
        // Two poles and two belts of five, the upper one turned by half a step.
        Vector3 Belt(int i, float y, float turn)
        {
            var (s, c) = MathF.SinCos((i + turn) * MathF.Tau / 5);
            float r = MathF.Sqrt(1 - y * y);
            return new(c * r, y, s * r);
        }
        // About 0.447, which gives the belts a radius of 0.894 and makes all edges equally long.
        float h = 1 / MathF.Sqrt(5);
        var faces = new List<(Vector3, Vector3, Vector3)>();
        for (int i = 0; i < 5; i++)
        {
            Vector3 a = Belt(i, h, 0), b = Belt(i + 1, h, 0), c = Belt(i, -h, 0.5f), d = Belt(i + 1, -h, 0.5f);
            faces.Add((Vector3.UnitY, b, a));
            faces.Add((a, b, c));
            faces.Add((b, d, c));
            faces.Add((c, d, -Vector3.UnitY));
        }
        return [.. faces];
    }

    private static (Vector3, Vector3, Vector3)[] Split((Vector3 A, Vector3 B, Vector3 C)[] faces)
    {
        // A point halfway along an edge lies inside the ball; normalizing pushes it out to radius
        // 1.
        static Vector3 Middle(Vector3 a, Vector3 b) => Vector3.Normalize(a + b);
        return [.. faces.SelectMany(f =>
        {
            Vector3 ab = Middle(f.A, f.B), bc = Middle(f.B, f.C), ca = Middle(f.C, f.A);
            // All four keep the corner order of f, because MeshKit.Face takes the outward normal
            // from it.
            return new[] { (f.A, ab, ca), (ab, f.B, bc), (ca, bc, f.C), (ab, bc, ca) };
        })];
    }
}
