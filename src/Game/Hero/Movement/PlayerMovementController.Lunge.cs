namespace Tavrel.Game.Hero;

/// <summary>A raised blow carries the hero on after whoever walks away from it: otherwise it would always land behind him.</summary>
public sealed partial class PlayerMovementController
{
    private const float LongestLunge = 1, LungingSpeed = 5;

    /// <summary>So far inside his reach he keeps whom he follows, who goes on until the blow lands.</summary>
    private const float WellInReach = 0.2f;

    private float lungeLeft;

    public void EndLunge() => lungeLeft = 0;

    private void Lunge()
    {
        if (lungeLeft <= 0 || !IsSwinging || hero.WhomHeFollows is not { } foe) return;
        var way = Euler.Direction(Position, foe.Position);
        bool isSteeredAway = IsSteered && Vector3.Dot(Steering, way) < 0, walksAway = Vector3.Dot(foe.Object.Forward, way) > 0;
        float missing = hero.GapTo(foe) - hero.currentWeaponRange + WellInReach;
        if (missing <= 0 || isSteeredAway || !walksAway) return;
        float step = MathF.Min(missing, MathF.Min(LungingSpeed * GameTime.Delta, lungeLeft));
        lungeLeft -= step;
        navAgent.Move(way * step);
    }
}
