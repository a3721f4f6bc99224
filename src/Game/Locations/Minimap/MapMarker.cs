namespace Tavrel.Game.Locations.Minimap;

/// <summary>Shows its object on the small map.</summary>
public partial class MapMarker : Component
{
}
