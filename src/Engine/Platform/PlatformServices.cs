namespace Tavrel.Engine.Platform;

/// <summary>
/// Everything outside the game that it talks to. What stands here by itself works on any desktop; a platform or a test puts its own in.
/// </summary>
public static class PlatformServices
{
    private static readonly PerRun<IDevice> device = new(() => new DesktopDevice());
    private static readonly PerRun<IWeb> web = new(() => new HttpWeb());
    private static readonly PerRun<ISavedGames> savedGames = new(() => new FolderOfSavedGames(Path.Combine(Device.DataFolder, "saved-games")));
    private static readonly PerRun<IStore> store = new(() => new ClosedStore());
    private static readonly PerRun<IAdverts> adverts = new(() => new NoAdverts());
    private static readonly PerRun<INotifications> notifications = new(() => new NotificationList());
    private static readonly PerRun<IAnalytics> analytics = new(() => new NoAnalytics());
    private static readonly PerRun<IReviews> reviews = new(() => new NoReviews());
    private static readonly PerRun<string> serverAddress = new(() => "");

    public static IDevice Device { get => device.Value; set => device.Value = value; }
    public static IWeb Web { get => web.Value; set => web.Value = value; }
    public static ISavedGames SavedGames { get => savedGames.Value; set => savedGames.Value = value; }
    public static IStore Store { get => store.Value; set => store.Value = value; }
    public static IAdverts Adverts { get => adverts.Value; set => adverts.Value = value; }
    public static INotifications Notifications { get => notifications.Value; set => notifications.Value = value; }
    public static IAnalytics Analytics { get => analytics.Value; set => analytics.Value = value; }
    public static IReviews Reviews { get => reviews.Value; set => reviews.Value = value; }

    /// <summary>Where <see cref="Web"/> finds the game's server, ending in a slash. While it is empty, nothing is sent.</summary>
    public static string ServerAddress { get => serverAddress.Value; set => serverAddress.Value = value; }
}
