/*
 * Shows and changes the time, the day-stage mode and the weather of the open place. Build creates
 * the fixed controls and an empty weather grid. When the window is switched on,
 * FillWeatherContainer fills the grid from the scene's environment, and MarkCurrent then follows
 * weather changes until the window is switched off. Build has to come first, as it makes the
 * toggle and the group that the filling uses.
 */
namespace Tavrel.Debug;

/// <summary>The date, the time of day, the day-stage mode, and every weather of the open place.</summary>
public sealed class DebugEnviromentController : DebugWindow
{
    private const string Date = "Debug/Date";

    private readonly Dictionary<WeatherType, Toggle> weatherToggles = [];
    private Toggle dayStageToggle = null!;
    private ToggleGroup weatherTypesGroup = null!;

    public override string Title => "Weather";
    private static EnvironmentController? Environment => World.Find<EnvironmentController>();

    public static void ToggleDayStage(bool val)
    {
        if (Environment is { } environment && environment.IsOnDayStageMode != val) environment.IsOnDayStageMode = val;
    }

    public static void ChangeWeather(bool val, WeatherType wt)
    {
        // A toggle that goes off arrives with false and is ignored. The comparison keeps
        // MarkCurrent, which turns on the toggle of a weather already set, from setting that
        // weather again.
        if (val && Environment is { } environment && environment.currWeatherType != wt) environment.SetWeather(wt, isToggleSmooth: true);
    }

    public void FillWeatherContainer()
    {
        // The old toggles and their dictionary entries go together, and before the test for an
        // environment, so a place without one shows an empty grid and not the weathers of the last
        // place.
        DestroyChildren(weatherTypesGroup.Object);
        weatherToggles.Clear();
        if (Environment is not { } environment) return;
        dayStageToggle.IsOn = environment.IsOnDayStageMode;
        foreach (var type in environment.weatherTypes)
        {
            var toggle = weatherToggles[type] = PutTab(weatherTypesGroup, type.name);
            // The state is set before Changed is attached, so marking the current weather does not
            // call ChangeWeather.
            toggle.IsOn = type == environment.currWeatherType;
            toggle.Changed = isOn => ChangeWeather(isOn, type);
        }
    }

    protected override void Build()
    {
        Translations.Add("English", Date, "{[dateTime]}");
        var date = AddLine("dateText");
        date.Term = Date;
        date.Object.Add<TimeUpdate>();
        AddLine("dayTimeText").Object.Add<WorldTimeText>();
        Body.Put<Slider>("dayTimeSlider").Object.Add<CurrentTimeSlider>();
        dayStageToggle = Body.Put<Toggle>("dayStageToggle", toggle => { toggle.Text = "Day stages"; toggle.Changed = ToggleDayStage; });
        weatherTypesGroup = PutGrid(Body, "weatherTypesGroup", 4).Object.Add<ToggleGroup>();
    }

    protected override void SwitchedOn()
    {
        FillWeatherContainer();
        TypedBus.Listen(EnvironmentEvents.WEATHER_CHANGED, MarkCurrent);
    }

    protected override void SwitchedOff() => TypedBus.Leave(EnvironmentEvents.WEATHER_CHANGED, MarkCurrent);

    private void MarkCurrent()
    {
        // Nothing happens without an environment, or when its weather has no toggle in the grid.
        if (Environment?.currWeatherType is { } current && weatherToggles.GetValueOrDefault(current) is { } toggle) toggle.IsOn = true;
    }
}
