using Tavrel.Game.Core;

namespace Tavrel.Game.Raids;

/// <summary>Hands out the numbers of buildings to rob, none twice before all have come up.</summary>
public static class LocationNumberHandler
{
    public const string ShownKey = "LocationsShown";

    public static readonly int[] Numbers =
        [0, 1, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 26, 27, 28, 29, 32, 33, 34, 36, 37, 39, 40, 48, 50, 51, 52, 53, 54, 57];

    public static int GetRandomStaticNeighborNumber()
    {
        int[] shown = PlayerPrefsX.GetIntArray(ShownKey);
        if (!Numbers.Except(shown).Any()) shown = [];
        return Draw([.. Numbers.Except(shown)], shown);
    }

    internal static int Draw(int[] candidates, int[] shown)
    {
        int number = Chance.Of(candidates);
        PlayerPrefsX.SetIntArray(ShownKey, [.. shown, number]);
        return number;
    }
}

/// <summary>Chooses the prison. It shares its list of shown numbers with the buildings to rob.</summary>
public static class PrisonLocationNumberHandler
{
    public static readonly int[] Numbers = [0, 1, 2];

    public static int GetRandomLocationNumber() =>
        PlayerPrefsX.GetIntArray(LocationNumberHandler.ShownKey) is var shown && shown.Length < Numbers.Length
        ? LocationNumberHandler.Draw([.. Numbers.Except(shown)], shown) : LocationNumberHandler.Draw(Numbers, [shown[^1]]);
}
