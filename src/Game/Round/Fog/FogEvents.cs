namespace Tavrel.Game.Round;

/// <summary>What the damp on the chart hears on the <see cref="TypedBus"/>.</summary>
public static class FogEvents
{
    public const string UpdateFogSpots = "UPDATE_FOG_SPOTS", UpdateFogMapSettings = "UPDATE_FOG_MAP_SETTINGS", UpdateFogMap = "UPDATE_FOG_MAP";
}
