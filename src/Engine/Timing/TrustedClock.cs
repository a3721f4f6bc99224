using System.Globalization;

namespace Tavrel.Engine.Timing;

/// <summary>
/// The date that every stored timer relies on. It goes on with real time; setting the device's clock while the game runs does nothing
/// to it, and turning it back between two runs doesn't turn this one back. A date from the network corrects it in both directions.
/// </summary>
public static class TrustedClock
{
    private const string StoredUnder = "TrustedClock";

    private static TimeProvider device = new SteadyTime();
    private static DateTime start;
    private static long startStamp;

    static TrustedClock()
    {
        Preferences.Opened += Start;
        Preferences.Flushing += Remember;
        Start();
    }

    /// <summary>Where time comes from. Tests and scripted games hand in a <see cref="SettableTime"/>.</summary>
    public static TimeProvider Device
    {
        get => device;
        set
        {
            device = value;
            Start();
        }
    }

    public static DateTime UtcNow => start + device.GetElapsedTime(startStamp);

    public static DateTime Now => UtcNow.ToLocalTime();

    public static void Correct(DateTime networkUtc) => Set(networkUtc);

    /// <summary>The last known date, and what the device's clock has moved forward since.</summary>
    private static void Start()
    {
        var now = device.GetUtcNow().UtcDateTime;
        string[] stored = Preferences.GetText(StoredUnder).Split(' ');
        if (stored.Length != 2 || !TryParse(stored[0], out var trusted) || !TryParse(stored[1], out var seen)) Set(now);
        else Set(now > seen ? trusted + (now - seen) : trusted);
    }

    private static void Remember() => Preferences.SetText(StoredUnder, $"{UtcNow:O} {device.GetUtcNow().UtcDateTime:O}");

    private static bool TryParse(string text, out DateTime date) =>
        DateTime.TryParseExact(text, "O", CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out date);

    private static void Set(DateTime utc)
    {
        start = utc;
        startStamp = device.GetTimestamp();
    }
}
