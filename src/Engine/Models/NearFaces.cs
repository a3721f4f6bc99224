using System.Runtime.CompilerServices;

namespace Tavrel.Engine.Models;

/// <summary>The faces around a place, laid out so that a ray is tried against eight of them at once.</summary>
internal sealed class NearFaces
{
    [ThreadStatic] private static NearFaces? own;

    // A corner of each face and its two sides, by coordinate.
    private float[][] numbers = [.. Enumerable.Range(0, 9).Select(_ => new float[64])];
    private int count;

    /// <summary>Good until the next call on the same thread.</summary>
    public static NearFaces Around(List<MeshKit.Corner> corners, Vector3 place, float distance)
    {
        var near = own ??= new();
        near.count = 0;
        for (int i = 0; i < corners.Count; i += 3)
        {
            Vector3 a = corners[i].Place, ab = corners[i + 1].Place - a, ac = corners[i + 2].Place - a;
            float far = distance + MathF.Sqrt(MathF.Max(ab.LengthSquared(), ac.LengthSquared()));
            if (Vector3.DistanceSquared(a, place) < far * far) near.Add(a, ab, ac);
        }
        // The last row is filled up with faces that nothing can hit.
        while (near.count % Vector<float>.Count != 0) near.Add(default, default, default);
        return near;
    }

    private void Add(Vector3 a, Vector3 ab, Vector3 ac)
    {
        if (count == numbers[0].Length) numbers = Array.ConvertAll(numbers, row => { Array.Resize(ref row, count * 2); return row; });
        for (int axis = 0; axis < 3; axis++)
        {
            numbers[axis][count] = a[axis];
            numbers[3 + axis][count] = ab[axis];
            numbers[6 + axis][count] = ac[axis];
        }
        count++;
    }

    /// <summary>How far a ray gets, at most <paramref name="far"/>, and whether it meets the back of a face there.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // all models are built in the first second, long before it would be found worth it
    public (float Far, bool Back) Meet(Vector3 eye, Vector3 ray, float far)
    {
        Vector<float> zero = Vector<float>.Zero, one = Vector<float>.One, nearest = new(far), side = one;
        Vector<float> rx = new(ray.X), ry = new(ray.Y), rz = new(ray.Z), ex = new(eye.X), ey = new(eye.Y), ez = new(eye.Z);
        for (int i = 0; i < count; i += Vector<float>.Count)
        {
            Vector<float> bx = new(numbers[3], i), by = new(numbers[4], i), bz = new(numbers[5], i);
            Vector<float> cx = new(numbers[6], i), cy = new(numbers[7], i), cz = new(numbers[8], i);
            Vector<float> px = ry * cz - rz * cy, py = rz * cx - rx * cz, pz = rx * cy - ry * cx;
            var area = bx * px + by * py + bz * pz;
            var share = one / area;
            Vector<float> tx = ex - new Vector<float>(numbers[0], i), ty = ey - new Vector<float>(numbers[1], i),
                tz = ez - new Vector<float>(numbers[2], i);
            var u = (tx * px + ty * py + tz * pz) * share;
            Vector<float> qx = ty * bz - tz * by, qy = tz * bx - tx * bz, qz = tx * by - ty * bx;
            var v = (rx * qx + ry * qy + rz * qz) * share;
            var at = (cx * qx + cy * qy + cz * qz) * share;
            var hit = Vector.GreaterThan(Vector.Abs(area), new Vector<float>(1e-9f)) & Vector.GreaterThanOrEqual(u,
                zero) & Vector.GreaterThanOrEqual(v, zero)
                & Vector.LessThanOrEqual(u + v, one) & Vector.GreaterThan(at, new Vector<float>(1e-4f)) & Vector.LessThan(at, nearest);
            nearest = Vector.ConditionalSelect(hit, at, nearest);
            side = Vector.ConditionalSelect(hit, area, side);
        }
        bool back = false;
        for (int lane = 0; lane < Vector<float>.Count; lane++)
            if (nearest[lane] < far)
            {
                far = nearest[lane];
                back = side[lane] < 0;
            }
        return (far, back);
    }
}
