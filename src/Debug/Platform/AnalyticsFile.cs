namespace Tavrel.Debug;

/// <summary>Writes what the analytics services would be told into analytics.txt in the data folder.</summary>
public sealed class AnalyticsFile : IAnalytics
{
    private readonly string file = Path.Combine(Directory.CreateDirectory(PlatformServices.Device.DataFolder).FullName, "analytics.txt");

    public AnalyticsFile() => File.Delete(file);

    public void Start(AnalyticsService service) => Report(service, "started", []);

    public void Report(AnalyticsService service, string name, IReadOnlyList<(string Key, object? Value)> parameters) =>
        File.AppendAllText(file, $"{service}\t{name}\t{string.Join(", ", parameters.Select(entry => $"{entry.Key}={entry.Value}"))}\n");
}
