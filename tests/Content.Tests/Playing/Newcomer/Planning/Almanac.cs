/*
 * Estimates how many of an item a visit to a scene brings in. Yield looks the scene up under the
 * current tier and has Survey work it out the first time. Survey reads the spawn settings and adds
 * up three sources: things to gather, boxes and what enemies carry. Each is an average count of
 * spawns times an average yield, with Draws doing the sum for loot tables.
 */
namespace Tavrel.Content.Tests.Playing;

/// <summary>What one visit to a place yields on average: from what grows there, its boxes and its enemies.</summary>
internal sealed class Almanac
{
    /// <summary>
    /// Entries are parted by "; ", and a number after an item is a percentage: "X 25" gives 0.25 of
    /// X, while a bare "X" takes the row's count, or 1 if that is empty.
    /// </summary>
    private static readonly Dictionary<string, (ItemName Item, float Amount)[]> gatherables = Gatherables.Rows.ToDictionary(row => row["name"],
        row => row["gives"].Split("; ").Select(entry => entry.Split(' ')).Select(words => (Enum.Parse<ItemName>(words[0]), AmountOf(words, row))).ToArray());

    /// <summary>
    /// The tier is part of the key, so a survey made at one tier isn't used at another.
    /// </summary>
    private readonly Dictionary<(SceneName, Tier), Dictionary<ItemName, float>> yields = [];

    private static float AmountOf(string[] words, TableRow row)
    {
        if (words.Length > 1) return int.Parse(words[1]) / 100f;
        return row["count"] is "" ? 1 : row.Whole("count");
    }

    /// <summary>Nothing for a thing that isn't one to gather.</summary>
    public static IEnumerable<ItemName> Gives(InteractionObject thing) =>
        gatherables.GetValueOrDefault(thing.ObjectName.Replace("Thing/", ""), []).Where(gift => gift.Amount >= 0.2f).Select(gift => gift.Item);

    public float Yield(SceneName scene, ItemName item)
    {
        var key = (scene, GameManager.Instance!.Tier);
        if (!yields.TryGetValue(key, out var known)) yields[key] = known = Survey(scene);
        return known.GetValueOrDefault(item);
    }

    private static Dictionary<ItemName, float> Survey(SceneName scene)
    {
        // A scene without spawn settings yields nothing, and that empty result is remembered too.
        if (GlobalSettingsLocations.Instance!.GetSettingLocation(scene)?.GetActualSpawnSettings() is not { } plan) return [];
        var grown = from setting in plan.settingsResources
            from gift in gatherables.GetValueOrDefault(setting.template.Split('/')[^1], [])
            select (gift.Item, Amount: gift.Amount * Mean(setting));
        var boxed = plan.settingsBoxes.SelectMany(box => Draws(Catalogue.Find<LootGeneratorSettings>(box.lootGenerator), Mean(box)));
        var carried = plan.settingsEnemy.SelectMany(enemy => Draws(Catalogue.Template(enemy.template)?.Get<CreatureCharacterController>()
            ?.LootContainer?.Get<InventoryItemPercentageLootGenerator>()?.GeneratorSettings, Mean(enemy)));
        // An item may come from several sources, so its amounts are summed into one entry.
        return grown.Concat(boxed).Concat(carried).GroupBy(find => find.Item).ToDictionary(like => like.Key, like => like.Sum(find => find.Amount));
    }

    private static float Mean(SpawnSetting setting) => (setting.minCount + setting.maxCount) / 2f;

    /// <summary>
    /// With 3 boxes, cell counts 1 and 3 equally likely (2 slots), a weight of 1 in 4 and stack
    /// sizes 1 and 4, the result is 3 * 2 * 0.25 * (1 + 4 - 1) / 2 = 3. The upper stack size is
    /// thus taken as one past the largest. No table gives no items.
    /// </summary>
    private static IEnumerable<(ItemName Item, float Amount)> Draws(LootGeneratorSettings? table, float times) =>
        from pool in table?.LootGroups ?? []
        let slots = pool.LootGroupCells.Sum(cell => cell.CellsCount * cell.ProbabilityWeight)
            / pool.LootGroupCells.Sum(cell => cell.ProbabilityWeight)
        let entries = table!.LootItems.FindAll(entry => entry.LootGroupID == pool.LootGroupID)
        let total = entries.Sum(entry => (float)entry.DropWeight)
        from entry in entries
        select ((ItemName)entry.DatabaseItem.ID, times * slots * entry.DropWeight / total * (entry.StackSizeMin + entry.StackSizeMax - 1) / 2);
}
