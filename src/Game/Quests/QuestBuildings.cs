using Kestrin.Holdfast;

namespace Tavrel.Game.Quests;

/// <summary>What stands at home, as quests count it.</summary>
public static class QuestBuildings
{
    public static int CountByResult(ItemName item) => 0;

    public static int CountByName(string name) => 0;

    /// <returns>Null when no furniture has that unique name.</returns>
    public static float? DurabilityOf(string uniqueName) => null;
}
