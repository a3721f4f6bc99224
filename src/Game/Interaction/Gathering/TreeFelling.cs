using Tavrel.Game.Hero;

namespace Tavrel.Game.Interaction;

/// <summary>The part of a tree above the cut. It leans, falls ever faster, bounces once and fades.</summary>
public sealed class TreeFelling : Component
{
    private const float LyingAngle = 90, BounceAngle = 7, BounceSeconds = 0.35f, LyingSeconds = 0.25f, FadingSeconds = 0.5f, ShakeOfTheLanding = 0.2f;

    /// <summary>Seconds until the crown meets the ground.</summary>
    public float time = 1;

    /// <summary>How long it is, and what flies up all along it when it lands.</summary>
    public float length = 4;
    public ParticleStyle? leaves;

    /// <summary>The tree with the undersides that nobody saw while it stood.</summary>
    public Model? fallingModel;

    public bool flagFall { get; private set; }

    /// <summary>From the last blow until nothing of it is seen.</summary>
    public float Seconds => time + BounceSeconds + LyingSeconds + FadingSeconds;

    /// <param name="way">Level; without one it falls where it faces.</param>
    public void Fall(Vector3 way)
    {
        if (flagFall) return;
        flagFall = true;
        if (fallingModel != null) Object.Need<Prop>().Model = fallingModel;
        StartRoutine(Falling(way == default ? Object.Forward : way));
    }

    private IEnumerator<Wait> Falling(Vector3 way)
    {
        var upright = Object.Rotation;
        var hinge = Vector3.Cross(Vector3.UnitY, way);
        var parts = Object.GetAllInChildren<IVisible>();
        bool hasLanded = false;
        for (float passed = 0; passed < Seconds; passed += GameTime.Delta)
        {
            if (passed >= time && !hasLanded) Land(way);
            hasLanded = passed >= time;
            Object.Rotation = Quaternion.CreateFromAxisAngle(hinge, AngleAt(passed) * Euler.Degree) * upright;
            foreach (var part in parts) part.Fade = Math.Clamp(1 - (Seconds - passed) / FadingSeconds, 0, 1);
            yield return Wait.Frame;
        }

        Object.SetActive(false);
    }

    private float AngleAt(float passed) => passed < time
        ? LyingAngle * (0.12f * passed / time + 0.88f * MathF.Pow(passed / time, 3.2f))
        : LyingAngle - BounceAngle * MathF.Sin(MathF.PI * MathF.Min(1, (passed - time) / BounceSeconds));

    private void Land(Vector3 way)
    {
        CameraController.Instance?.DoShake(ShakeOfTheLanding);
        for (float along = 1; along < length; along += 0.6f)
        {
            var place = Position + way * along;
            ParticleQueue.Emit(ParticleStyle.Dust, place, 4);
            if (leaves != null && along > length * 0.4f) ParticleQueue.Emit(leaves, place + Vector3.UnitY * 0.3f, 8);
        }
    }
}
