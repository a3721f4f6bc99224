namespace Tavrel.Content.Loot;

/// <summary>Makes the loot tables out of tables.tsv and pools.tsv, each for every tier.</summary>
public static class LootTables
{
    public const int HighestTier = 5;

    /// <summary>A draw begins at 1 and not at 0; with weights as large as this, that is unfair to nobody.</summary>
    private const uint Grain = 1000;

    /// <param name="table">As in tables.tsv, or the key of the container that has it.</param>
    public static string Key(string table, int tier = 1) => $"Loot/{table[(table.LastIndexOf('/') + 1)..]} T{Math.Clamp(tier, 1, HighestTier)}";

    public static LootGeneratorSettings Of(string table, int tier = 1) =>
        Catalogue.Find<LootGeneratorSettings>(Key(table, tier)) ?? throw new InvalidDataException($"There is no loot table \"{table}\".");

    /// <summary>For what stands in a scene whoever comes: the tier that the place's other loot has for that hero.</summary>
    public static LootLevelDependingSettings ByHero(string table, Islands island = Islands.First) => new()
    {
        Loot = [.. Enum.GetValues<Tier>().Select(hero => new LootLevelDepending(hero, Of(table, (int)Bestiary.TierFor(hero, island))))],
    };

    /// <summary>How many stacks a line of tables.tsv gives, on average.</summary>
    internal static double Slots(TableRow draw, int tier) => draw["slots"].Split(' ') is { Length: > 1 } each
        ? double.Parse(each[tier - 1], CultureInfo.InvariantCulture) : draw.Number("slots");

    public static void Register()
    {
        LootGeneratorSettings.OfThePlace.Value = Assortment.Draw;
        var pools = new Lazy<ILookup<string, TableRow>>(() => Read("pools.tsv").ToLookup(row => row["pool"]));
        foreach (var table in Read("tables.tsv").GroupBy(row => row["table"]))
        foreach (int tier in Enumerable.Range(1, HighestTier))
            Catalogue.Add(Key(table.Key, tier), () => Make(table, pools.Value, tier));
    }

    private static IEnumerable<TableRow> Read(string file) => Table.ReadAll(file);

    private static LootGeneratorSettings Make(IEnumerable<TableRow> groups, ILookup<string, TableRow> pools, int tier)
    {
        var table = new LootGeneratorSettings();
        foreach (var group in groups)
        {
            double slots = Slots(group, tier);
            if (slots == 0) continue;
            uint id = (uint)table.LootGroups.Count;
            var entries = pools[group["pool"]].Where(row => Span(row, "tiers") is var (from, to) && from <= tier && tier <= to)
                .SelectMany(row => row["items"].Split(' ').Select(name => Entry(row, name, id))).ToList();
            if (entries.Count == 0) throw group.Wrong($"the pool \"{group["pool"]}\" has nothing at tier {tier}");
            table.LootGroups.Add(new() { LootGroupID = id, LootGroupCells = Cells(slots) });
            table.LootItems.AddRange(entries);
        }
        return table;
    }

    /// <summary>The two whole numbers around it, weighted so that it is their mean.</summary>
    private static List<CellSettings> Cells(double slots)
    {
        float more = (float)(slots % 1) * Grain;
        return [new((uint)slots, Grain - more), new((uint)slots + 1, more)];
    }

    private static ItemSettings Entry(TableRow row, string name, uint group)
    {
        var item = row.Known<ItemName>(name);
        var amount = Span(row, "amount");
        var left = Span(row, "left", 100);
        var mods = Span(row, "mods");
        return new()
        {
            DatabaseItem = ItemManager.database[item], LootGroupID = group, DropWeight = (uint)row.Whole("weight") * Grain,
            StackSizeMin = amount.From, StackSizeMax = amount.To + 1, CountOfModsMin = mods.From, CountOfModsMax = mods.To + 1,
            DurabilityPercentageMin = left.From, DurabilityPercentageMax = left.To,
        };
    }

    /// <summary>"2" or "2-4", both ends included.</summary>
    private static (uint From, uint To) Span(TableRow row, string column, uint otherwise = 0)
    {
        if (row[column].Length == 0) return (otherwise, otherwise);
        string[] ends = row[column].Split('-');
        return uint.TryParse(ends[0], out uint from) && uint.TryParse(ends[^1], out uint to) && from <= to
            ? (from, to) : throw row.Wrong($"\"{row[column]}\" is no span");
    }
}
