namespace GlobalMap;

/// <summary>The label of every place of the map, shown or not.</summary>
public sealed class GlobalMapMarkers : Component
{
    public Dictionary<BaseLocation, LocationMarker> Markers { get; } = [];

    public LocationMarker GetMarker(BaseLocation location) => Markers[location];

    public void EnableMarker(BaseLocation location) => GetMarker(location).Object.SetActive(true);
}
