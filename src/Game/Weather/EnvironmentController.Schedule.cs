/*
 * Chooses the weather, times it and stores its state. InitWeather restores the stored names and
 * dates, then continues that weather or draws a new one. SetWeather carries out the change: it
 * stores it, starts WeatherTimer, sends WEATHER_CHANGED and calls ToggleWeather for what is seen
 * and heard. The timer waits until the weather ends or a tornado is due, then calls SetNewWeather
 * or RunTornado, which lead back to SetWeather. The time left is worked out from stored dates, so
 * time spent away from the game counts too.
 */
using System.Globalization;
using Tavrel.Game.Core;

namespace Tavrel.Game.Weather;

/// <summary>Which weather there is, and for how long. It is stored, so it goes on from place to place and from run to run.</summary>
public sealed partial class EnvironmentController
{
    private const string PrevKey = "PrevWeatherType", CurrKey = "CurrWeatherType", ChangeKey = "LastDateChangeWeather",
        TornadoKey = "TornadoAppearTime";

    private Routine? weatherTimer;

    /// <summary>In minutes.</summary>
    public float tornadoLifeTime = 5;
    public WeatherType[] weatherTypes = [];
    public WeatherType defaultWeather = null!;

    public WeatherType? prevWeatherType { get; private set; }
    public WeatherType? currWeatherType { get; private set; }

    public DateTime LastDateChangeWeather
    {
        get => ReadDate(ChangeKey, TimeSpan.Zero);
        set => WriteDate(ChangeKey, value);
    }

    public DateTime tornadoAppearTime
    {
        get => ReadDate(TornadoKey, TimeSpan.FromHours(2));
        set => WriteDate(TornadoKey, value);
    }

    private WeatherType? PrevWeatherType
    {
        // Null, as Named gives for a name that is not in weatherTypes, becomes defaultWeather.
        set => PlayerPrefsExtend.SetString(PrevKey, (prevWeatherType = value ?? defaultWeather).name);
    }

    private WeatherType? CurrWeatherType
    {
        set => PlayerPrefsExtend.SetString(CurrKey, (currWeatherType = value ?? defaultWeather).name);
    }

    public void SetWeather(string name, bool isToggleSmooth)
    {
        if (Named(name) is { } weather) SetWeather(weather, isToggleSmooth);
    }

    public void SetWeather(WeatherType weather, bool isToggleSmooth)
    {
        weatherTimer?.Stop();
        // The same weather keeps its dates, and so its remaining time, but still gets a new timer
        // and a new effect. The previous type is stored first, since it is taken from the current
        // one.
        if (weather != currWeatherType)
        {
            PrevWeatherType = currWeatherType;
            CurrWeatherType = weather;
            LastDateChangeWeather = TrustedClock.UtcNow;
            if (weather.IsTornado) tornadoAppearTime = TrustedClock.UtcNow;
        }
        weatherTimer = StartRoutine(WeatherTimer(weather));
        TypedBus.Send(EnvironmentEvents.WEATHER_CHANGED);
        ToggleWeather(isToggleSmooth);
    }

    public void SetNewWeather(bool isToggleSmooth)
    {
        // Special types are not drawn by chance; with no candidate the weather stays and no timer
        // is started.
        var candidates = Array.FindAll(weatherTypes, type => !type.isSpecial && (type != prevWeatherType || type != currWeatherType));
        if (candidates.Length > 0) SetWeather(Chance.Of(candidates), isToggleSmooth);
    }

    public void RunTornado(bool isToggleSmooth)
    {
        if (Named(WeatherType.TornadoName) is { } tornado) SetWeather(tornado, isToggleSmooth);
        else SetNewWeather(isToggleSmooth);
    }

    private void InitWeather()
    {
        PrevWeatherType = Named(PlayerPrefsExtend.GetString(PrevKey, defaultWeather.name));
        CurrWeatherType = Named(PlayerPrefsExtend.GetString(CurrKey, defaultWeather.name));
        // A tornado younger than its life goes on, whatever name was stored. A date still ahead
        // gives a negative age and fails the test.
        if (Since(tornadoAppearTime) is >= 0 and var since && since < tornadoLifeTime * 60) CurrWeatherType = Named(WeatherType.TornadoName);

        var weather = currWeatherType!;
        // An ordinary weather of 10 minutes set 4 minutes ago goes on for 6, because SetWeather
        // finds it already current and leaves its date alone.
        if (!weather.isSpecial && Since(LastDateChangeWeather) > weather.lifeTime * 60) SetNewWeather(false);
        else SetWeather(weather, false);
    }

    private IEnumerator<Wait> WeatherTimer(WeatherType weather)
    {
        float delay = weather.IsTornado ? Left(tornadoAppearTime, tornadoLifeTime) : Left(LastDateChangeWeather, weather.lifeTime);
        float untilTornado = -Since(tornadoAppearTime);
        // The tornado cuts in only if it is due before this weather ends: with 600 seconds left
        // and a tornado due in 200, the wait is 200. A date in the past brings none, and special
        // weather is not interrupted.
        bool tornadoComes = !weather.isSpecial && untilTornado > 0 && untilTornado < delay;
        yield return Wait.Seconds(tornadoComes ? untilTornado : delay);
        // These calls stand last, as SetWeather stops the very routine they run in.
        if (tornadoComes) RunTornado(true);
        else SetNewWeather(true);

        static float Left(DateTime start, float minutes) => Since(start) is >= 0 and var passed ? MathF.Max(0, minutes * 60 - passed) : 0;
    }

    private WeatherType? Named(string name) => Array.Find(weatherTypes, type => type.name == name);

    private static float Since(DateTime date) => (float)(TrustedClock.UtcNow - date).TotalSeconds;

    /// <summary>A date that is missing or unreadable is stored anew, so long from now.</summary>
    private static DateTime ReadDate(string key, TimeSpan fromNow)
    {
        // The stored text names no time zone; these styles read it as UTC, so WriteDate must be
        // given UTC.
        const DateTimeStyles utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        if (DateTime.TryParse(PlayerPrefsExtend.GetString(key), CultureInfo.InvariantCulture, utc, out var date)) return date;
        date = TrustedClock.UtcNow + fromNow;
        WriteDate(key, date);
        return date;
    }

    private static void WriteDate(string key, DateTime date) =>
        PlayerPrefsExtend.SetString(key, date.ToString("M/d/yyyy h:mm:ss tt", CultureInfo.InvariantCulture));
}
