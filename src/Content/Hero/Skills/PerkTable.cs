/*
 * Turns each row of perks.tsv into a PerkData, with Read working out the fields and Rank each
 * entry of the row's ranks, and throws the row's own error for a group, colour, stat or rank that
 * doesn't fit.
 */
namespace Tavrel.Content.Hero;

/// <summary>Reads perks.tsv.</summary>
internal static class PerkTable
{
    /// <summary>The window has room for so many.</summary>
    public const int MostRanks = 5;

    public static IEnumerable<TableRow> Rows => Table.Read(Path.Combine(ContentFolder.Of("Hero"), "Skills", "perks.tsv"));

    public static void Register() => Catalogue.Add(Perks.Table, () => Rows.Select(Read).ToList());

    /// <summary>
    /// Groups count from 1 in the table and from 0 in the enum, so 3 becomes (PerkGroup)2. The stat
    /// is looked up in ItemManager.database, which must be there before this runs.
    /// </summary>
    public static PerkData Read(TableRow row) => new()
    {
        nameKey = row["name"],
        descriptionKey = row["name"] + "_Effect",
        perkGroup = row.Whole("group") is >= 1 and <= 6 and var group ? (Perks.PerkGroup)(group - 1) : throw row.Wrong("groups go from 1 to 6"),
        type = Enum.TryParse(row["colour"], out Perks.PerkColor colour) ? colour : throw row.Wrong($"there is no colour {row["colour"]}"),
        icon = row["icon"],
        stat = ItemManager.database.statDefinitions.FirstOrDefault(stat => stat.statName == row["stat"])
            ?? throw row.Wrong($"there is no stat {row["stat"]}"),
        rankData = row["ranks"].Split(' ') is { Length: <= MostRanks } ranks
            ? [.. ranks.Select(rank => Rank(row, rank))]
            : throw row.Wrong("too many ranks"),
    };

    /// <summary>
    /// "2:0.15" gives level 2 and value 0.15, with a point for decimals whatever the machine's
    /// culture.
    /// </summary>
    private static RankData Rank(TableRow row, string text) =>
        text.Split(':') is [var first, var second] && int.TryParse(first, out int level)
        && float.TryParse(second, CultureInfo.InvariantCulture, out float value)
            ? new(level, value)
            : throw row.Wrong($"\"{text}\" is no rank");
}
