using Kestrin.Holdfast;

namespace Tavrel.Game.Locations;

/// <summary>Fills a container that has no generator of its own, such as the bench of a raided house.</summary>
public static class ExternalLootGenerator
{
    /// <summary>A grouped table adds to what is there; a flat one replaces it.</summary>
    public static void GenerateLoot(LootGeneratorSettings? GeneratorSettings, IInventoryItemContainer container)
    {
        if (GeneratorSettings is not null) container.items = [.. GeneratorSettings.IsNewTable ? container.items : [], .. GeneratorSettings.Draw()];
    }
}

/// <summary>Draws from a flat table without making anything.</summary>
public static class GroupBaseLootGenerator
{
    /// <returns>How many of each item.</returns>
    public static Dictionary<uint, uint> GenerateLoot(LootGeneratorSettings table)
    {
        var counts = new Dictionary<uint, uint>();
        foreach (var (entry, amount) in table.DrawEntries(LootGeneratorSettings.ChooseNumberCells(table.CellChanceArray)))
            counts[entry.itemId] = counts.GetValueOrDefault(entry.itemId) + amount;
        return counts;
    }
}
