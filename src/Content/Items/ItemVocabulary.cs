/*
 * Makes the objects that items refer to, one for each name, out of the tables and the enum of
 * places. ItemMaker looks them up here, and ItemWorkshop puts the same ones into the database.
 * Both must therefore use one instance: a second would read the tables again and make objects of
 * its own.
 */
namespace Tavrel.Content.Items;

/// <summary>What the lines of items.tsv refer to by name or number.</summary>
internal sealed class ItemVocabulary
{
    /// <summary>The tiers' names by number; 0 is no tier, 9 the special one.</summary>
    private static readonly string[] tierNames = ["", "I", "II", "III", "IV", "V", "VI", "VII", "VIII", "IX"];

    public Dictionary<string, StatDefinition> Stats { get; } = Read("stats").Select(Stat).ToDictionary(stat => stat.statName);

    public Dictionary<string, ItemCategory> Categories { get; } = Read("categories")
        .Select(row => new ItemCategory((uint)row.Whole("id"), row["name"], row["icon"], row.Real("cooldown")))
        .ToDictionary(category => category.name);

    public Dictionary<string, TableRow> Modifications { get; } = Read("modifications").ToDictionary(row => row["modification"]);

    /// <summary>
    /// The place in the array is the tier's number, so the names must stay in order.
    /// </summary>
    public ItemRarity[] Tiers { get; } = [.. tierNames.Select((name, tier) => new ItemRarity((uint)tier, name, Colour(tier)))];

    /// <summary>Where gear is worn.</summary>
    public Dictionary<string, EquipmentType> Places { get; } =
        Enum.GetValues<EquipmentName>().ToDictionary(place => place.ToString(), place => new EquipmentType(place.ToString(), place, []));

    public CurrencyDefinition Gold { get; } = new()
    {
        ID = 0, singleName = "gold", pluralName = "gold", icon = "coins", allowFractions = false, autoConvertFractions = false,
    };

    private static IEnumerable<TableRow> Read(string table) => Table.Read(Path.Combine(ContentFolder.Of("Items"), table + ".tsv"));

    /// <summary>
    /// Tiers 6 to 8 share the colour of 5, and 9 takes Palette.Tier(0).
    /// </summary>
    private static uint Colour(int tier) => (uint)(tier switch { 0 => Palette.Dust, 9 => Palette.Tier(0), _ => Palette.Tier(Math.Min(tier, 5)) });

    /// <summary>
    /// An empty icon becomes null, and only a 1 under "shown" shows the stat.
    /// </summary>
    private static StatDefinition Stat(TableRow row) => new()
    {
        ID = row.Whole("id"), statName = row["name"], category = row["group"], icon = row["icon"] is "" ? null : row["icon"],
        showInUI = row.Whole("shown") == 1, baseValue = row.Real("start"), maxValue = row.Real("most"),
    };
}
