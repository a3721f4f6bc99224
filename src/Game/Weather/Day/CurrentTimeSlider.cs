using Tavrel.Game.Core;

namespace Tavrel.Game.Weather;

/// <summary>A slider that shows the time of day, and sets it.</summary>
public sealed class CurrentTimeSlider : Component
{
    private Slider slider = null!;

    protected override void Created()
    {
        slider = Object.Need<Slider>();
        slider.Changed += time => GameManager.Instance?.CurrentTimeOfDay = time;
    }

    protected override void LateFrame()
    {
        if (GameManager.Instance is { } game) slider.Value = game.CurrentTimeOfDay;
    }
}

/// <summary>Keeps the time of day in its label.</summary>
public sealed class WorldTimeText : Component
{
    private WorldTime? shown;

    protected override void Frame()
    {
        if (GameManager.Instance is not { } game || shown == game.LocalTime) return;
        shown = game.LocalTime;
        Object.Need<Label>().Text = game.LocalTime.ToString();
    }
}
