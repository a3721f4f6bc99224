namespace Tavrel.Game.Backend;

/// <summary>Starts the platform's analytics service and tells it of the launch.</summary>
public sealed class AnalyticsSdkInit : Component
{
    protected override void Started() => GameAnaliticsManager.Guarded(AnalyticsService.Launch, () =>
    {
        PlatformServices.Analytics.Start(AnalyticsService.Launch);
        PlatformServices.Analytics.Report(AnalyticsService.Launch, "app_launch", []);
    });
}

/// <summary>Starts the platform's service that finds out where an installation came from.</summary>
public sealed class AttributionSdkInit : Component
{
    protected override void Started() =>
        GameAnaliticsManager.Guarded(AnalyticsService.Attribution, () => PlatformServices.Analytics.Start(AnalyticsService.Attribution));
}
