using Tavrel.Game.Core;

namespace GlobalMap;

/// <summary>A spot where a timed place may appear.</summary>
public sealed record LocationSpawnPoint(int ID, int GridCellId, Biome Biome, LocationNameKey LocationName)
{
    public bool IsBusy
    {
        get => PlayerPrefsExtend.HasKey(BusyKey);
        set
        {
            if (value) PlayerPrefsExtend.SetInt(BusyKey, 1);
            else PlayerPrefsExtend.DeleteKey(BusyKey);
        }
    }

    private string BusyKey => $"LocationSpawnPoint_{ID}_IsBusy";
}

/// <summary>All spots for timed places. Those of the second island count once the bridge stands.</summary>
public sealed class LocationsSpawnPointsManagerBehaviour : Component
{
    public List<LocationSpawnPoint> FirstIslandLocationsPoints = [], SecondIslandLocationsPoints = [];

    private IEnumerable<LocationSpawnPoint> Points =>
        BridgeManager.IsRepaired ? FirstIslandLocationsPoints.Concat(SecondIslandLocationsPoints) : FirstIslandLocationsPoints;

    public LocationSpawnPoint? GetSpawnPointsById(int id) => Points.FirstOrDefault(point => point.ID == id);

    /// <summary>A free one that is meant for that place, or else a free one that is open to any.</summary>
    public LocationSpawnPoint? GetSpawnPoint(Biome biome, LocationNameKey nameKey) => Free(biome, nameKey) ?? Free(biome, LocationNameKey.None);

    private LocationSpawnPoint? Free(Biome biome, LocationNameKey key) =>
        Points.Where(point => point.Biome == biome && point.LocationName == key && !point.IsBusy).ToList() is { Count: > 0 } free
            ? Chance.Of(free) : null;
}
