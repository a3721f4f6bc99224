namespace Tavrel.Content.Crafting;

/// <summary>One way to get an item.</summary>
/// <param name="Level">Of the hero, from which it can be had so.</param>
/// <param name="Tip">The term of a sentence whose {0} stands for the sources: "TipsPartsFind/InLoot".</param>
/// <param name="Source">The term of the container, shop or place.</param>
/// <param name="Often">How many of it come to one of those sources, for a choice among many.</param>
/// <param name="IsRare">The source takes an event, a raid or a quest.</param>
public readonly record struct Supply(ItemName Item, int Level, string Tip, string Source, double Often = 1, bool IsRare = false);

/// <summary>
/// A field that gives items or takes them: loot, a shop, quests, the store. Every class made from this is found by itself.
/// The content check proves the economy by them, and the tips for parts quote them.
/// </summary>
public abstract class Supplier
{
    public virtual IEnumerable<Supply> Supplies() => [];

    /// <summary>What it has a use for.</summary>
    public virtual IEnumerable<ItemName> Demands() => [];
}

internal sealed class GatheringSupplier : Supplier
{
    /// <summary>The level at which a tool of each tier can be made.</summary>
    private static readonly int[] toolLevels = [1, 1, 8, 18, 28, 33];

    public override IEnumerable<Supply> Supplies() =>
        from row in Gatherables.Rows
        from entry in row["gives"].Split("; ")
        let tier = row["tier"] is "" ? 0 : Math.Min(row.Whole("tier"), toolLevels.Length - 1)
        let level = row.Optional("level") is "" ? 1 : row.Whole("level")
        orderby level, entry.Contains(' ')
        select new Supply(row.Known<ItemName>(entry.Split(' ')[0]), Math.Max(level, toolLevels[tier]), "TipsPartsFind/Gathered",
            level == 1 ? "Thing/" + row["name"] : ""); // the map says where the others are
}

internal sealed class LootSupplier : Supplier
{
    /// <summary>The level from which the loot of each tier is met.</summary>
    private static readonly int[] tierLevels = [1, 1, 6, 13, 24, 33];

    /// <summary>What stands and walks in all places, and from which level. Other tables belong to one event, raid or quest.</summary>
    private static readonly Dictionary<string, int> usualTables = new()
    {
        ["tables.tsv"] = 1, ["materials.tables.tsv"] = 1, ["Enemies.tables.tsv"] = 24, ["Searchables.tables.tsv"] = 24,
    };

    public static int LevelOf(int tier) => tierLevels[Math.Min(tier, tierLevels.Length - 1)];

    public override IEnumerable<Supply> Supplies()
    {
        var pools = Table.ReadAll("pools.tsv").ToLookup(row => row["pool"]);
        foreach (var draw in Table.ReadAll("tables.tsv"))
        {
            string box = "BoxTitle/" + draw["table"];
            var (tip, source) = Translations.Find(box) != null ? ("InLoot", box) : ("OnEnemies", "NPCs/" + draw["table"]);
            double total = pools[draw["pool"]].Sum(row => row.Number("weight") * row["items"].Split(' ').Length);
            bool isUsual = usualTables.TryGetValue(Path.GetFileName(draw.File), out int from);
            foreach (var row in pools[draw["pool"]].Where(row => SlotsFor(draw, row) > 0 && LevelOf(row["tiers"][^1] - '0') >= from))
            foreach (string name in row["items"].Split(' '))
                yield return new(row.Known<ItemName>(name), Math.Max(from, LevelOf(row["tiers"][0] - '0')), "TipsPartsFind/" + tip, source,
                    SlotsFor(draw, row) * row.Number("weight") / total, !isUsual);
        }

        static double SlotsFor(TableRow draw, TableRow row) => LootTables.Slots(draw, row["tiers"][^1] - '0');
    }
}

internal sealed class StoreSupplier : Supplier
{
    /// <summary>Later than anything else, so that no blueprint counts on a purchase.</summary>
    private const int Level = 100;

    public override IEnumerable<Supply> Supplies() => StorePacks.Instance.packs.Values.SelectMany(pack => pack.pack).Select(goods => goods.item)
        .Distinct().Select(item => new Supply(item, Level, Tip: "", Source: ""));
}

/// <summary>What is given in one place only, as every "*.sources.tsv" lists it.</summary>
internal sealed class ListedSupplier : Supplier
{
    public override IEnumerable<Supply> Supplies() =>
        from row in Table.ReadAll("sources.tsv")
        from name in row["items"].Split(' ')
        select new Supply(row.Known<ItemName>(name), row.Whole("level"), "TipsPartsFind/FoundAt", row["source"]);
}
