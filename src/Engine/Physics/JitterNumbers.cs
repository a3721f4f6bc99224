/*
 * Copies each component across unchanged, so both sides share axes, units and handedness, and a
 * value survives the round trip.
 */
using Jitter2.LinearMath;

namespace Tavrel.Engine.Physics;

/// <summary>Between our numbers and those of Jitter2.</summary>
internal static class JitterNumbers
{
    public static JVector ToJitter(this Vector3 vector) => new(vector.X, vector.Y, vector.Z);
    public static Vector3 ToVector(this JVector vector) => new(vector.X, vector.Y, vector.Z);
    /// <summary>
    /// Nothing is normalised here: a turn that isn't of unit length reaches the solver as it is.
    /// </summary>
    public static JQuaternion ToJitter(this Quaternion turn) => new(turn.X, turn.Y, turn.Z, turn.W);
    public static Quaternion ToQuaternion(this JQuaternion turn) => new(turn.X, turn.Y, turn.Z, turn.W);
}
