namespace Tavrel.Engine.Platform;

/// <summary>The kinds of outside service that a platform may report events to.</summary>
public enum AnalyticsService { Launch, Progression, Social, Attribution }

public interface IAnalytics
{
    /// <summary>Called once for each service before its first event. Keys and identifiers are the platform's own settings.</summary>
    void Start(AnalyticsService service);

    void Report(AnalyticsService service, string name, IReadOnlyList<(string Key, object? Value)> parameters);
}

/// <summary>Nothing leaves the machine.</summary>
public sealed class NoAnalytics : IAnalytics
{
    public void Start(AnalyticsService service) { }
    public void Report(AnalyticsService service, string name, IReadOnlyList<(string Key, object? Value)> parameters) { }
}
