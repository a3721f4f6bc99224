using Kestrin.General;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Interface;

/// <summary>
/// Reddens the edges of the picture: for a moment with each wound, on the side that it came from, and all around with the beat of the heart
/// while little health is left; before that, wounds show faintly. What hurts him from within, such as radiation or bad air, gives them a green
/// tinge instead.
/// </summary>
public sealed class ScreenEdge : Component
{
    private const float FadeInASecond = 1.6f, SecondsOfABeat = 1.1f, Throb = .45f, Steady = .3f, Faint = .5f;

    private bool throbs;
    private float flash, beat;

    public AudioClipInfo? heartbeat;

    public void Show(bool isLow, int lost)
    {
        throbs = isLow;
        if (lost > 0) flash = MathF.Max(flash, MathF.Min(1, .35f + lost / 30f) * (isLow ? 1 : Faint));
    }

    protected override void Frame()
    {
        flash = MathF.Max(0, flash - GameTime.SceneryDelta * FadeInASecond); // a talk doesn't keep it
        beat = throbs ? beat + GameTime.Delta / SecondsOfABeat : 0;
        if (beat >= 1)
        {
            beat = 0;
            if (GameManager.Instance is { HP: >= 1 }) AudioManager.AudioPlayOneShot(heartbeat);
        }
        if (Camera.Main is not { } camera) return;
        if (GameManager.Instance is { HP: < 1 }) throbs = false;
        var side = SideOfTheWound(camera);
        camera.IsAlarmSickly = !throbs && flash > 0 && PlayerMainCharacterController.Instance is { IsSickened: true };
        camera.AlarmAt = side * flash;
        camera.Alarm = MathF.Max(side == default ? flash : 0, throbs ? Steady + Throb * (1 - beat) * (1 - beat) : 0);
    }

    protected override void SwitchedOff()
    {
        Camera.Main?.Alarm = 0;
        Camera.Main?.AlarmAt = default;
    }

    private static Vector2 SideOfTheWound(Camera camera)
    {
        if (PlayerMainCharacterController.Instance is not { LastWoundFrom: { } place } hero) return default;
        var way = Euler.Direction(hero.Position, place);
        return new(Vector3.Dot(way, camera.Object.Right), Vector3.Dot(way, Vector3.Normalize(camera.Forward with { Y = 0 })));
    }
}
