/*
 * Checks that the clock follows elapsed time while the game runs and judges the device's date when
 * it starts again. The fake device is handed to the static TrustedClock, which keeps its state in
 * Preferences, here in a temporary folder. Restart plays the closing and reopening of the game
 * between two device dates. Dispose puts a SteadyTime back so that later tests don't inherit the
 * fake.
 */
namespace Tavrel.Engine.Tests.Timing;

public sealed class TrustedClockTests : IDisposable
{
    private static readonly DateTime Noon = new(2026, 12, 26, 12, 0, 0, DateTimeKind.Utc);

    private readonly TemporaryFolder folder = new();
    private readonly SettableTime device = new(Noon);

    public TrustedClockTests()
    {
        Preferences.Open(folder.Path);
        TrustedClock.Device = device;
    }

    public void Dispose()
    {
        Preferences.Close();
        TrustedClock.Device = new SteadyTime();
        folder.Dispose();
    }

    [Fact]
    public void Setting_the_device_clock_while_playing_changes_nothing()
    {
        device.Pass(60);
        device.Utc = Noon.AddYears(1);
        Assert.Equal(Noon.AddSeconds(60), TrustedClock.UtcNow);
    }

    [Fact]
    public void Turning_it_back_between_two_runs_stops_no_timer_and_later_absences_count_in_full()
    {
        // The argument is evaluated before Restart flushes, so the device is already 30 days back
        // when the old run ends. The absence is then zero and the clock stays at noon.
        Restart(device.Utc = Noon.AddDays(-30));
        Assert.Equal(Noon, TrustedClock.UtcNow);
        Restart(device.Utc.AddHours(8));
        Assert.Equal(Noon.AddHours(8), TrustedClock.UtcNow);
    }

    [Fact]
    public void A_date_from_the_network_is_believed()
    {
        device.Pass(10);
        TrustedClock.Correct(Noon.AddDays(-2));
        Restart(device.Utc.AddHours(1));
        Assert.Equal(Noon.AddDays(-2).AddHours(1), TrustedClock.UtcNow);
    }

    [Fact]
    public void Setting_it_forward_and_back_gains_the_same_day_only_once()
    {
        for (int i = 0; i < 2; i++)
        {
            // The first round gains a day and going back takes nothing away. The second round must
            // not add another, so the sum stays at one day, not two.
            Restart(Noon.AddDays(1));
            Restart(Noon);
        }
        Assert.Equal(Noon.AddDays(1), TrustedClock.UtcNow);
    }

    [Fact]
    public void A_date_that_was_far_ahead_runs_on_and_one_beyond_reason_is_dropped()
    {
        Restart(Noon.AddYears(14));
        Restart(Noon);
        // This correction does not pull the clock back: the three hours that follow are added to
        // the date 14 years ahead.
        TrustedClock.Correct(Noon);
        Restart(Noon.AddHours(3));
        Assert.Equal(Noon.AddYears(14).AddHours(3), TrustedClock.UtcNow);

        Preferences.SetText("TrustedClock", "9999-12-31T00:00:00.0000000Z 2020-01-01T00:00:00.0000000Z");
        TrustedClock.Device = device;
        Assert.Equal(device.Utc, TrustedClock.UtcNow);
    }

    [Fact]
    public void Years_that_only_a_wrong_clock_has_counted_are_no_years()
    {
        Restart(Noon.AddYears(-25)); // a flat battery
        Restart(Noon.AddYears(-25).AddHours(1));
        // The device leaps about 25 years in this step. Adding that to the clock would land near
        // 2051; the expected result is the device's own date, two hours after noon.
        Restart(Noon.AddHours(2));
        Assert.Equal(Noon.AddHours(2), TrustedClock.UtcNow);
        TrustedClock.Correct(Noon.AddYears(3)); // and a server that is just as wrong
        Assert.Equal(Noon.AddHours(2), TrustedClock.UtcNow);
    }

    /// <summary>
    /// The order matters: the flush stores the old run's state while the device still shows the old
    /// time, and opening the folder afterwards begins the new run at the next date.
    /// </summary>
    private void Restart(DateTime next)
    {
        Preferences.Flush();
        device.Utc = next;
        Preferences.Open(folder.Path);
    }
}
