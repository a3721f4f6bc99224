namespace Tavrel.Game.Hero;

/// <summary>The last word on where the camera stands: whoever steers the hero sees him in the middle part of the picture, whatever else there is to see.</summary>
public sealed partial class CameraController
{
    /// <summary>Seconds in which he comes in from farther out, where a talk or film has left him.</summary>
    private const float SecondsIn = 0.25f;

    /// <summary>How far outside that part he still may be.</summary>
    private Vector2 beyond;

    private void KeepHero()
    {
        if (mainCamera == null || PlayerMainCharacterController.Instance is not { IsDead: false } hero || !PlayerMainCharacterController.IsInPlace) return;
        var seen = Vector3.Transform(hero.Position + Vector3.UnitY * HerosPlace.Waist - Position, Quaternion.Conjugate(Object.Rotation));
        var half = new Vector2(MathF.Min(Camera.Aspect, 16 / 9f), 1) * (seen.Z * MathF.Tan(mainCamera.FieldOfView / 2 * Euler.Degree));
        var off = HerosPlace.Outside(new Vector2(seen.X, seen.Y) / half);
        if (isLent || QuestWindows.IsAnyVisible || !IsHeBusy) beyond = off;
        else beyond = Vector2.Clamp(off, Vector2.Min(beyond, default), Vector2.Max(beyond, default)) * MathF.Exp(-GameTime.RealDelta / SecondsIn);
        var by = (off - beyond) * half;
        Position += Object.Right * by.X + Object.Up * by.Y;
    }

    /// <summary>By key or click, or in a fight.</summary>
    private static bool IsHeBusy => PlayerMainCharacterController.HasHunters || PlayerMainCharacterController.Instance is
        { movementController: { IsSteered: true } or { State: Characters.BaseMovementController.CharacterState.Moving } };
}
