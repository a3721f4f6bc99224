namespace Tavrel.Engine.Objects;

/// <summary>Rotations in degrees: x looks down, y turns clockwise seen from above, z rolls.</summary>
public static class Euler
{
    public const float Degree = MathF.PI / 180;

    public static Quaternion Of(Vector3 angles) =>
        Quaternion.CreateFromYawPitchRoll(angles.Y * Degree, angles.X * Degree, angles.Z * Degree);

    public static Quaternion Of(float yaw) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, yaw * Degree);

    public static Vector3 Angles(Quaternion q)
    {
        float sine = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        float pitch = MathF.Asin(sine), yaw, roll = 0;
        if (MathF.Abs(sine) > 0.99999f) yaw = 2 * MathF.Atan2(q.Y, q.W);
        else
        {
            yaw = MathF.Atan2(2 * (q.X * q.Z + q.W * q.Y), 1 - 2 * (q.X * q.X + q.Y * q.Y));
            roll = MathF.Atan2(2 * (q.X * q.Y + q.W * q.Z), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        }
        return new(Whole(pitch / Degree), Whole(yaw / Degree), Whole(roll / Degree));
    }

    /// <summary>The compass direction of a vector.</summary>
    public static float Yaw(Vector3 way) => Whole(MathF.Atan2(way.X, way.Z) / Degree);

    /// <summary>From one place to another, one unit long; no direction at all where the two are the same.</summary>
    public static Vector3 Direction(Vector3 from, Vector3 to) =>
        Vector3.Distance(from, to) is > 1e-5f and var length ? (to - from) / length : default;

    /// <summary>The rotation of somebody who looks that way, head up.</summary>
    public static Quaternion Towards(Vector3 way)
    {
        float flat = MathF.Sqrt(way.X * way.X + way.Z * way.Z);
        return Of(new Vector3(MathF.Atan2(-way.Y, flat) / Degree, flat < 1e-6f ? 0 : Yaw(way), 0));
    }

    /// <summary>The shortest way from one angle to another, from -180 to 180.</summary>
    public static float Between(float from, float to) => (to - from) - 360 * MathF.Round((to - from) / 360);

    private static float Whole(float angle)
    {
        float whole = angle % 360;
        return whole < 0 ? whole + 360 : whole;
    }
}
