namespace Tavrel.Game.Characters;

/// <summary>Has the feet of a body step while it is moved on or turned without walking, or they would slide.</summary>
public sealed class SmallSteps
{
    /// <summary>Steps for each metre, and the metres that a turn by one degree is worth.</summary>
    private const float AMetre = 2.4f, Degree = 0.006f;

    /// <summary>Metres a second below which nobody sees it slide, and above which it has been put somewhere else.</summary>
    private const float Slowest = 0.15f, Fastest = 6;

    private const float Thigh = 26, Shin = 46;

    private Vector3 stood;
    private float faced, stepping, stride;

    /// <param name="stands">Whether its legs have nothing else to do.</param>
    public void Follow(Vector3 place, float yaw, bool stands, float seconds)
    {
        float way = ((place - stood) with { Y = 0 }).Length() + MathF.Abs(Euler.Between(faced, yaw)) * Degree;
        (stood, faced) = (place, yaw);
        if (seconds <= 0) return;
        bool isMoved = stands && way / seconds is > Slowest and < Fastest;
        stepping = Math.Clamp(stepping + (isMoved ? 10 : -6) * seconds, 0, 1);
        if (isMoved) stride += way * AMetre * MathF.PI;
    }

    public void Show(Pose pose, bool isOnFours = false)
    {
        if (stepping <= 0) return;
        float left = MathF.Max(0, MathF.Sin(stride)) * stepping, right = MathF.Max(0, -MathF.Sin(stride)) * stepping;
        pose[Bone.LegL] += new Bend(Thigh * left, 0, 0);
        pose[Bone.KneeL] += new Bend(Shin * left, 0, 0);
        pose[Bone.LegR] += new Bend(Thigh * right, 0, 0);
        pose[Bone.KneeR] += new Bend(Shin * right, 0, 0);
        if (!isOnFours) return;
        pose[Bone.ArmL] += new Bend(Thigh * right, 0, 0);
        pose[Bone.ArmR] += new Bend(Thigh * left, 0, 0);
    }
}
