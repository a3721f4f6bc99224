namespace Tavrel.Engine.Models;

/// <summary>One cross-section of a lofted shape. Square 0 is an ellipse, 1 a rectangle.</summary>
public readonly record struct Ring(float Y, float Width, float Depth, float Square = 0, float X = 0, float Z = 0);

/// <summary>The shapes that models are made of.</summary>
public sealed partial class MeshKit
{
    /// <summary>A flat face; corners run clockwise, seen from outside.</summary>
    public MeshKit Face(params ReadOnlySpan<Vector3> rim)
    {
        if (!whole) part++;
        var tone = colour * (1 + vary * Dice(-1, 1));
        var centre = Vector3.Transform(softCentre, frame);
        var first = Shift(rim[0]);
        for (int i = 2; i < rim.Length; i++)
        {
            Vector3 b = Shift(rim[i - 1]), c = Shift(rim[i]);
            var cross = Vector3.Cross(b - first, c - first);
            if (cross.LengthSquared() < 1e-12f) continue;
            var flat = Vector3.Normalize(cross);
            Emit(first); Emit(b); Emit(c);

            void Emit(Vector3 place) => Corners.Add(new Corner
            {
                Place = place, Colour = tone, Glow = glow, Sway = sway, Bone = bone, Part = part,
                Normal = soft == 0 ? flat : Vector3.Normalize(Vector3.Lerp(flat, Vector3.Normalize(place - centre), soft)),
            });
        }
        return this;
    }

    /// <summary>A box with a bevelled upper edge, the one that catches the light. Taper is the size of the top.</summary>
    public MeshKit Box(Vector3 centre, Vector3 size, float bevel = 0, float taper = 1)
    {
        using var shape = Whole();
        var h = size / 2;
        Vector3 P(float x, float y, float z) => centre + new Vector3(x, y, z);
        Span<Vector3> low = stackalloc Vector3[4], high = stackalloc Vector3[4], top = stackalloc Vector3[4];
        for (int i = 0; i < 4; i++)
        {
            float x = i is 0 or 3 ? -1 : 1, z = i < 2 ? 1 : -1;
            low[i] = P(x * h.X, -h.Y, z * h.Z);
            high[i] = P(x * h.X * taper, h.Y - bevel, z * h.Z * taper);
            top[i] = P(x * (h.X * taper - bevel), h.Y, z * (h.Z * taper - bevel));
        }
        for (int i = 0, j = 1; i < 4; i++, j = (i + 1) % 4)
        {
            Face(low[i], low[j], high[j], high[i]);
            if (bevel > 0) Face(high[i], high[j], top[j], top[i]);
        }
        Face(top[0], top[1], top[2], top[3]);
        return Face(low[3], low[2], low[1], low[0]);
    }

    /// <summary>A skin over cross-sections from bottom to top (or top to bottom), closed at both ends.</summary>
    public MeshKit Loft(int sides, params ReadOnlySpan<Ring> rings)
    {
        using var shape = Whole();
        bool down = rings[0].Y > rings[^1].Y;
        var before = new Vector3[sides];
        var now = new Vector3[sides];
        for (int r = 0; r < rings.Length; r++)
        {
            var ring = rings[down ? rings.Length - 1 - r : r];
            for (int i = 0; i < sides; i++)
            {
                var (z, x) = MathF.SinCos((i + 0.5f) * MathF.Tau / sides);
                now[i] = new(ring.X + Bulge(x, ring.Square) * ring.Width / 2, ring.Y, ring.Z + Bulge(z, ring.Square) * ring.Depth / 2);
            }
            if (r == 0) Face(now);
            else for (int i = 0; i < sides; i++)
            {
                int j = (i + 1) % sides;
                Face(before[i], now[i], now[j], before[j]);
            }
            (before, now) = (now, before);
        }
        Array.Reverse(before);
        return Face(before);
    }

    /// <summary>A turned shape: pairs of height and radius.</summary>
    public MeshKit Lathe(int sides, params ReadOnlySpan<(float Y, float Radius)> profile)
    {
        var rings = new Ring[profile.Length];
        for (int i = 0; i < rings.Length; i++) rings[i] = new(profile[i].Y, profile[i].Radius * 2, profile[i].Radius * 2);
        return Loft(sides, rings);
    }

    /// <summary>A straight limb, branch, pipe or log.</summary>
    public MeshKit Tube(Vector3 from, Vector3 to, float radiusFrom, float radiusTo, int sides = 6)
    {
        var up = to - from;
        float length = up.Length();
        up /= length;
        var side = Vector3.Normalize(Vector3.Cross(up, MathF.Abs(up.Z) > 0.9f ? Vector3.UnitX : Vector3.UnitZ));
        var front = Vector3.Cross(side, up);
        var place = new Matrix4x4(
            side.X, side.Y, side.Z, 0, up.X, up.Y, up.Z, 0, front.X, front.Y, front.Z, 0, from.X, from.Y, from.Z, 1);
        using (Within(place)) return Lathe(sides, (0, radiusFrom), (length, radiusTo));
    }

    /// <summary>A limb that bends through its joints without a kink.</summary>
    public MeshKit Bow(int sides, params ReadOnlySpan<(Vector3 At, float Radius)> joints) => Bend(sides, 4, joints);

    /// <summary>A limb that is straight from one joint to the next, such as a finger.</summary>
    public MeshKit Jointed(int sides, params ReadOnlySpan<(Vector3 At, float Radius)> joints) => Bend(sides, 1, joints);

    /// <param name="steps">From one joint to the next.</param>
    private MeshKit Bend(int sides, int steps, ReadOnlySpan<(Vector3 At, float Radius)> joints)
    {
        using var shape = Whole();
        var before = new Vector3[sides];
        var now = new Vector3[sides];
        var side = Vector3.Zero;
        int last = (joints.Length - 1) * steps;
        for (int step = 0; step <= last; step++)
        {
            var (at, radius) = On(joints, step);
            var along = Vector3.Normalize(On(joints, Math.Min(step + 1, last)).At - On(joints, Math.Max(step - 1, 0)).At);
            if (step == 0) side = Vector3.Cross(along, MathF.Abs(along.Z) > 0.9f ? Vector3.UnitX : Vector3.UnitZ);
            side = Vector3.Normalize(side - along * Vector3.Dot(side, along));
            var front = Vector3.Cross(side, along);
            for (int i = 0; i < sides; i++)
            {
                var (z, x) = MathF.SinCos((i + 0.5f) * MathF.Tau / sides);
                now[i] = at + (side * x + front * z) * radius;
            }
            if (step == 0) Face(now);
            else for (int i = 0, j = 1; i < sides; i++, j = (i + 1) % sides) Face(before[i], now[i], now[j], before[j]);
            (before, now) = (now, before);
        }
        Array.Reverse(before);
        return Face(before);

        (Vector3 At, float Radius) On(ReadOnlySpan<(Vector3 At, float Radius)> joints, int step)
        {
            int i = Math.Min(step / steps, joints.Length - 2);
            float t = step / (float)steps - i;
            Vector3 from = joints[i].At, to = joints[i + 1].At, earlier = i > 0 ? joints[i - 1].At : from * 2 - to,
                later = i + 2 < joints.Length ? joints[i + 2].At : to * 2 - from;
            var place = 0.5f * (2 * from + (to - earlier) * t + (2 * earlier - 5 * from + 4 * to - later) * (t * t)
                + (3 * from - earlier - 3 * to + later) * (t * t * t));
            return (place, float.Lerp(joints[i].Radius, joints[i + 1].Radius, t));
        }
    }

    /// <summary>A lumpy ball: foliage, stones, smoke. Detail 0 has 20 faces, 1 has 80.</summary>
    public MeshKit Blob(Vector3 centre, Vector3 size, float lumps = 0.15f, int detail = 1)
    {
        using var shape = Whole();
        float salt = Dice(0, 100);
        foreach (var (a, b, c) in Ball.Faces(detail)) Face(P(a), P(b), P(c));
        return this;

        Vector3 P(Vector3 unit) => centre + unit * size / 2 * (1 + lumps * Hash(unit * 7 + new Vector3(salt)).X);
    }

    /// <summary>A plate cut to an outline in the XY plane (clockwise, seen from +Z), with a thickness along Z.</summary>
    public MeshKit Slab(float thickness, params ReadOnlySpan<Vector2> outline)
    {
        using var shape = Whole();
        int n = outline.Length;
        var front = new Vector3[n];
        var back = new Vector3[n];
        for (int i = 0; i < n; i++)
        {
            front[i] = new(outline[i], thickness / 2);
            back[n - 1 - i] = new(outline[i], -thickness / 2);
        }
        Face(front);
        Face(back);
        for (int i = 0, j = 1; i < n; i++, j = (i + 1) % n) Face(front[i], back[n - 1 - i], back[n - 1 - j], front[j]);
        return this;
    }

    /// <summary>A flat mark on something, facing +Z: an eye, a button, a label.</summary>
    public MeshKit Mark(Vector3 centre, float width, float height)
    {
        Vector3 x = new(width / 2, 0, 0), y = new(0, height / 2, 0);
        return Face(centre - x - y, centre + x - y, centre + x + y, centre - x + y);
    }

    /// <summary>A single thin leaf, blade or rag, seen from both sides.</summary>
    public MeshKit Blade(Vector3 left, Vector3 right, Vector3 tip) => Face(left, right, tip).Face(right, left, tip);

    // ---- Inner workings ----

    /// <summary>All faces until the end of the block are one part.</summary>
    public Shape Whole()
    {
        part++;
        var before = whole;
        whole = true;
        return new Shape(this, before);
    }

    public readonly struct Shape(MeshKit kit, bool before) : IDisposable
    {
        public void Dispose() => kit.whole = before;
    }

    private Vector3 Shift(Vector3 place) => Vector3.Transform(rough == 0 ? place : place + Hash(place) * rough, frame);

    private static float Bulge(float x, float square) => square == 0 ? x : MathF.Sign(x) * MathF.Pow(MathF.Abs(x), 1 - square * 0.999f);

    /// <summary>Three numbers from -1 to 1 that depend on the place alone, so that touching corners agree.</summary>
    private static Vector3 Hash(Vector3 place)
    {
        int x = (int)MathF.Round(place.X * 256), y = (int)MathF.Round(place.Y * 256), z = (int)MathF.Round(place.Z * 256);
        uint h = (uint)(x * 73856093 ^ y * 19349663 ^ z * 83492791);
        return new(Next(), Next(), Next());

        float Next()
        {
            h = (h ^ (h >> 15)) * 0x2C1B3C6Du + 0x9E3779B9u;
            h ^= h >> 13;
            return (h & 0xFFFF) / 32767.5f - 1;
        }
    }
}
