namespace Tavrel.Content.Tests.Map;

/// <summary>A hero who has the map open, after his hours of free running.</summary>
public abstract class OnTheMap : IDisposable
{
    private protected readonly Playthrough game =
        new("MapScene", onDisk: true, prepare: () => PlayerPrefsExtend.SetInt("FreeEnergyForOldPlayers", 0));

    protected static GameManager State => GameManager.Instance!;
    protected static long Now => GameManager.CurrentDate;
    protected static TravelWindow Card => MapStatus.Instance!.LocationWindow;
    protected MapPath Journey => game.Map.Journey;
    protected LocationNameKey? HeroAt => game.Map.GetCurrentLocation()?.Key;

    public void Dispose()
    {
        game.Dispose();
        GC.SuppressFinalize(this);
    }

    protected BaseLocation? Shown(LocationNameKey key) => game.Map.AllLocations.SingleOrDefault(place => place.Key == key);

    /// <summary>What its label counts down; none without a countdown.</summary>
    protected long? SecondsLeft(LocationNameKey key) =>
        game.Map.GlobalMapMarkers.GetMarker(Shown(key)!).Timer.timer is { IsActive: true } timer ? timer.Seconds : null;

    /// <summary>The game is closed meanwhile.</summary>
    protected void ComeBackAfter(double seconds)
    {
        game.Date.Pass(seconds);
        game.Restart();
    }

    /// <summary>The window is minimised meanwhile.</summary>
    protected void PutAside(double seconds)
    {
        World.Pause(true);
        game.Date.Pass(seconds);
        World.Pause(false);
        game.Step();
    }

    protected void StandAt(LocationNameKey key)
    {
        GlobalMapHandle.Instance.SetCurrentLocationOnTheMap(key);
        game.Restart();
    }
}
