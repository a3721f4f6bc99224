namespace Tavrel.Content.Crafting;

/// <summary>One way to get an item.</summary>
/// <param name="Level">Of the hero, from which it can be had so.</param>
/// <param name="Tip">The term of a sentence whose {0} stands for the sources: "TipsPartsFind/InLoot".</param>
/// <param name="Source">The term of the container, shop or place.</param>
public readonly record struct Supply(ItemName Item, int Level, string Tip, string Source);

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

    public override IEnumerable<Supply> Supplies()
    {
        var pools = Table.ReadAll("pools.tsv").ToLookup(row => row["pool"]);
        return from draw in Table.ReadAll("tables.tsv")
               let box = "BoxTitle/" + draw["table"]
               let isBox = Translations.Find(box) != null
               from row in pools[draw["pool"]]
               from name in row["items"].Split(' ')
               orderby draw.Number("slots") descending
               select new Supply(row.Known<ItemName>(name), tierLevels[row["tiers"][0] - '0'],
                   isBox ? "TipsPartsFind/InLoot" : "TipsPartsFind/OnEnemies", isBox ? box : "NPCs/" + draw["table"]);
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
