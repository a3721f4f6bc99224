namespace Tavrel.Game.Weather;

public static class EnvironmentEvents
{
    /// <summary>With the <see cref="DayStages"/> and whether day stages count.</summary>
    public const string DAY_STAGE_CHANGED = "DAY_STAGE_CHANGED";
    public const string WEATHER_CHANGED = "WEATHER_CHANGED";
}
