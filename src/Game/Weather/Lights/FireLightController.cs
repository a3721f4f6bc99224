namespace Tavrel.Game.Weather;

/// <summary>Makes the light of a fire flicker: its range and intensity wander together around their first values.</summary>
public sealed class FireLightController : Component
{
    /// <summary>The light's own range and intensity.</summary>
    private Vector2 initial;

    /// <summary>The range and intensity that it comes from.</summary>
    private Vector2 previous;

    /// <summary>The range and intensity that it goes to.</summary>
    private Vector2 next;

    private float _targetTime = 1, _targetCounterTime = 1;

    public PointLight _light = null!;
    public float _dMaxRange = 0.5f, _dMaxIntensity = 0.5f, _maxStepTime = 1;

    protected override void Started()
    {
        initial = previous = next = new(_light.Reach, _light.Intensity);
        _targetTime = _maxStepTime;
    }

    protected override void Frame()
    {
        _targetCounterTime -= GameTime.Delta;
        var now = Vector2.Lerp(previous, next, _targetTime == 0 ? 0 : Math.Clamp(1 - _targetCounterTime / _targetTime, 0, 1));
        _light.Reach = now.X;
        _light.Intensity = now.Y;
        if (_targetCounterTime > 0) return;

        _targetTime = _targetCounterTime = Share(_maxStepTime);
        previous = now;
        next = initial + new Vector2(Share(_dMaxRange), Share(_dMaxIntensity)) * (Random.Shared.Next(2) * 2 - 1);
    }

    /// <summary>Flicker changes no outcome, so it leaves the game's own dice alone.</summary>
    private static float Share(float most) => most * (0.25f + 0.75f * Random.Shared.NextSingle());
}
