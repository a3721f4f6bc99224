using System.Globalization;

namespace Tavrel.Engine.Timing;

/// <summary>
/// The date that every stored timer relies on. It goes on with real time; setting the device's clock while the game runs does nothing
/// to it, and turning it back between two runs doesn't turn this one back. It never goes back far, since stored timers would then stand still.
/// </summary>
public static class TrustedClock
{
    private const string StoredUnder = "TrustedClock";

    /// <summary>A clock that is turned back further was plainly wrong before. A smaller step may be meant to gain the same hours twice.</summary>
    private static readonly TimeSpan LongestStepBack = TimeSpan.FromDays(7);

    /// <summary>Later dates are taken for errors. Stored dates reach to the year 2106.</summary>
    private static readonly DateTime Latest = new(2100, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    private static TimeProvider device = new SteadyTime();
    private static DateTime start;
    private static long startStamp;

    /// <summary>The latest reading of the device's clock that has been counted.</summary>
    private static DateTime counted;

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

    /// <summary>
    /// Takes a date from the network, unless it is far from both this clock and the device's: then it is the network that is wrong.
    /// </summary>
    public static void Correct(DateTime networkUtc)
    {
        if ((networkUtc - UtcNow).Duration() <= LongestStepBack || (networkUtc - device.GetUtcNow().UtcDateTime).Duration() <= LongestStepBack
            && networkUtc > UtcNow && networkUtc < Latest) Set(networkUtc);
    }

    /// <summary>The last known date, and what the device's clock has moved forward since.</summary>
    private static void Start()
    {
        var now = device.GetUtcNow().UtcDateTime;
        counted = now;
        string[] stored = Preferences.GetText(StoredUnder).Split(' ');
        if (stored.Length != 2 || !TryParse(stored[0], out var trusted) || !TryParse(stored[1], out var seen) || trusted > Latest.AddYears(5))
        {
            Set(now < Latest ? now : Latest);
            return;
        }

        var away = now - seen;
        bool wasPutRight = trusted - seen > LongestStepBack && away > LongestStepBack; // it was far behind, and nobody has been away for years
        if (wasPutRight) Set(now > trusted && now < Latest ? now : trusted);
        else Set(away > TimeSpan.Zero && away < Latest - trusted ? trusted + away : trusted);
        if (seen > now) counted = seen;
    }

    private static void Remember()
    {
        var now = device.GetUtcNow().UtcDateTime;
        if (now > counted || counted - now > LongestStepBack) counted = now;
        Preferences.SetText(StoredUnder, $"{UtcNow:O} {counted:O}");
    }

    private static bool TryParse(string text, out DateTime date) =>
        DateTime.TryParseExact(text, "O", CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out date);

    private static void Set(DateTime utc)
    {
        start = utc;
        startStamp = device.GetTimestamp();
    }
}
