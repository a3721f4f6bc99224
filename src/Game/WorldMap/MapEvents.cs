namespace Tavrel.Game.WorldMap;

/// <summary>What the map hears and says on the typed bus.</summary>
public static class MapEvents
{
    public const string UPDATE_COIN_ENERGY = "UPDATE_COIN_ENERGY";
    public const string UPDATED_ENERGY = "UPDATED_ENERGY";
}
