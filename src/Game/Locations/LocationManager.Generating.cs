namespace Tavrel.Game.Locations;

/// <summary>Fills a place that begins anew.</summary>
public sealed partial class LocationManager
{
    public void GenerateDynamicObjects(LocationSpawnSettings? settings) { }
}
