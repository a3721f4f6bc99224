using Tavrel.Game.Building;
using Tavrel.Game.Core;

namespace Tavrel.Game.Crafting;

/// <summary>The benches at home while the hero is elsewhere. They work on, and what they have done follows from how he left them.</summary>
public static class BenchesLeft
{
    private static readonly PerRun<(Scene? Since, List<(BuildingItem Bench, CraftingEffectState Work)> All)> left = new(() => (null, []));

    /// <summary>Whether any has had something to make since he left.</summary>
    public static bool HaveWorked => Left.Exists(static one => one.Work.PossibleCrafts() > 0);

    private static List<(BuildingItem Bench, CraftingEffectState Work)> Left
    {
        get
        {
            if (left.Value.Since == Scenes.Active) return left.Value.All;
            List<(BuildingItem, CraftingEffectState)> all = [];
            foreach (var piece in GameManager.Instance!.BuildingDataModel.GetBuiltFurniture())
                if (StoredRecord.Read(CraftingEffect.KEY_PREFS + piece.uniqueName, XMLHelper.Deserialize<CraftingEffectState>) is { } work) all.Add((piece, work));
            left.Value = (Scenes.Active, all);
            return all;
        }
    }

    /// <summary>The bench with the most of that item, and how many lie done there by now.</summary>
    public static (string Bench, uint Count) WithMost(uint itemID)
    {
        (string Bench, uint Count) most = ("", 0);
        foreach (var (bench, work) in Left)
            if (work.CountDone(itemID) is var count && count > most.Count) most = (bench.BuildingInventoryItem.resultItem!.nameLocalize, count);
        return most;
    }
}
