/*
 * Turns a direction on the ground into a translated wind name.
 */
namespace Tavrel.Game.Locations;

/// <summary>The names of the eight directions.</summary>
public static class Winds
{
    private static readonly string[] names = ["North", "NorthEast", "East", "SouthEast", "South", "SouthWest", "West", "NorthWest"];

    public static string Of(Vector3 way)
    {
        // Due west, X = -1, rounds to -2, and (-2 + 8) % 8 is 6, West.
        int eighth = (int)MathF.Round(MathF.Atan2(way.X, way.Z) / (MathF.PI / 4));
        return Translations.Format("Wind/" + names[(eighth + names.Length) % names.Length]);
    }
}
