namespace Tavrel.Engine.Timing;

/// <summary>Time that passes only when told to.</summary>
public sealed class SettableTime(DateTime utc) : TimeProvider
{
    private long ticks;

    /// <summary>The device's clock, as its owner may set it.</summary>
    public DateTime Utc { get; set; } = DateTime.SpecifyKind(utc, DateTimeKind.Utc);

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public void Pass(TimeSpan time)
    {
        ticks += time.Ticks;
        Utc += time;
    }

    public void Pass(double seconds) => Pass(TimeSpan.FromSeconds(seconds));

    public override long GetTimestamp() => ticks;

    public override DateTimeOffset GetUtcNow() => new(Utc);
}
