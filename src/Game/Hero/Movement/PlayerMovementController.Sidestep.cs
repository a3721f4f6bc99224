namespace Tavrel.Game.Hero;

/// <summary>A trunk, a doorpost or a jag in the shore doesn't stop him: where there is a way past within a step, he takes it.</summary>
public sealed partial class PlayerMovementController
{
    private const float LongestSidestep = 1.2f, SidestepGrain = 0.15f;

    /// <summary>He is held up when he gains less than this share of his step.</summary>
    private const float HeldUp = 0.35f;

    /// <summary>So much room must there be ahead of the place that he steps to.</summary>
    private const float WayPast = 0.6f;

    /// <param name="from">Where he stood before this frame's step.</param>
    private void Sidestep(Vector3 from)
    {
        if (IsZero(movementVector) || IsZero(Velocity)) return;
        var ahead = Vector3.Normalize(movementVector);
        float step = navAgent.Speed * GameTime.Delta;
        bool isTurning = Vector3.Dot(Object.Forward, ahead) < 0.9f;
        if (isTurning || Vector3.Dot(Position - from, ahead) >= HeldUp * step) return;

        var right = new Vector3(ahead.Z, 0, -ahead.X);
        var start = Position - ahead * 0.1f;
        for (float aside = SidestepGrain; aside <= LongestSidestep; aside += SidestepGrain)
            for (int side = 1; side >= -1; side -= 2)
            {
                var beside = start + right * (side * aside);
                if (!NavQuery.IsClear(start, beside, out _, navAgent.Areas)) continue;
                if (!NavQuery.IsClear(beside, beside + ahead * WayPast, out _, navAgent.Areas)) continue;
                navAgent.Move(right * (side * MathF.Min(0.8f * step, aside)));
                return;
            }
    }
}
