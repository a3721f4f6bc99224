namespace Tavrel.Game.Weather;

/// <summary>Lets a quest bring on a weather for a while, by the message "ChangeWeather".</summary>
public sealed class WeatherHelper : Component, IQuestListener
{
    public WeatherType Weather = null!;

    /// <summary>In minutes.</summary>
    public int WeatherDuration;

    public void Heard(QuestMessage message)
    {
        if (Object.Get<EnvironmentController>() is { } environment) StartRoutine(Hold(environment));
    }

    protected override void Created() => QuestBus.Listen(this, "ChangeWeather");

    protected override void Destroyed() => QuestBus.Leave(this);

    private IEnumerator<Wait> Hold(EnvironmentController environment)
    {
        environment.SetWeather(Weather, true);
        yield return Wait.RealSeconds(WeatherDuration * 60);
        environment.SetWeather(environment.defaultWeather, true);
    }
}
