/*
 * Turns rows of text tables into the crafting categories with their blueprints. Read is the way
 * in: it loads the fuels, groups the blueprint rows by category, and then makes a category out of
 * each page, with Blueprint for its rows. Blueprint calls Amounts, which looks up names through
 * Item and counts fuel by the heat in fuels, so the fuels have to be there first. Bad names and
 * amounts end the reading with an exception made by the row.
 */
namespace Tavrel.Content.Crafting;

/// <summary>Makes the crafting categories out of pages.tsv, fuels.tsv and every "*.blueprints.tsv"; blueprints.tsv explains the columns.</summary>
internal sealed class BlueprintTables(InventoryItemBase[] items, CurrencyDefinition gold)
{
    /// <summary>A blueprint without an id of its own has this, plus a thousand for each category, plus the id of what it makes.</summary>
    private const int FirstDerivedID = 100_000;

    /// <summary>
    /// An item is found by its full name and by what follows the first underscore, so
    /// Resources_Wood is also Wood. If two share the short name, the table has to use the full one.
    /// </summary>
    private readonly ILookup<string, InventoryItemBase> byName = items
        .SelectMany(item => new[] { (Name: item.name, item), (Name: item.name[(item.name.IndexOf('_') + 1)..], item) })
        .ToLookup(entry => entry.Name, entry => entry.item);

    /// <summary>
    /// The order of fuels.tsv counts: the first fuel is the one used for results and for
    /// requiredItems. At least one row is needed.
    /// </summary>
    private (InventoryItemBase Item, int Heat)[] fuels = [];

    public CraftingCategory?[] Read()
    {
        fuels = [.. Table.ReadAll("fuels.tsv").Select(row => (Item(row, row["item"]), row.Whole("heat")))];
        var rows = Table.ReadAll("blueprints.tsv").ToLookup(row => row.Word<BlueprintCategory>("category"));
        // Indexed by the value of the category; values without a page stay null.
        var categories = new CraftingCategory?[(int)Enum.GetValues<BlueprintCategory>().Max() + 1];
        foreach (var page in Table.ReadAll("pages.tsv"))
        {
            var kind = page.Word<BlueprintCategory>("category");
            var traits = new Traits(page, "traits");
            float pace = traits.Number("pace", 1);
            // Rows borrowed from another category are the ones to which pace applies; the page's
            // own rows and the twins keep a pace of 1.
            var borrowed = traits.Text("includes") is "" ? [] : rows[traits.Word("includes", kind)];
            // Rows shown a second time: Found repeats those with a plan from whatever category,
            // Resources repeats those of Salvage.
            var twins = kind switch
            {
                BlueprintCategory.Found => rows.SelectMany(all => all).Where(row => new Traits(row, "traits").Has("plan")),
                BlueprintCategory.Resources => rows[BlueprintCategory.Salvage],
                _ => [],
            };
            // The place counts through borrowed rows, own rows and twins in this order and becomes
            // the blueprint's ID, so a row added in between shifts the later ones.
            categories[(int)kind] = new()
            {
                ID = (int)kind, name = kind.ToString(), icon = page["icon"],
                rows = (uint)traits.Whole("rows", 3), cols = (uint)traits.Whole("cols", 3),
                burnsFuel = traits.Has("burns"), isHotterWithCoal = traits.Has("coal"), leastYield = (uint)traits.Whole("least"),
                successAudioClip = Audio.Info("item-crafted"), craftingAudioClip = Audio.Info("workbench"),
                canceledAudioClip = Audio.Info("paper"), failedAudioClip = Audio.Info("item-breaks"),
                blueprints =
                [
                    .. borrowed.Select(row => (row, pace)).Concat(rows[kind].Concat(twins).Select(row => (row, pace: 1f)))
                        .Select((entry, place) => Blueprint(entry.row, kind, place, entry.pace, hasGrid: traits.Has("grid"))),
                ],
            };
        }
        return categories;
    }

    private CraftingBlueprint Blueprint(TableRow row, BlueprintCategory kind, int place, float pace, bool hasGrid)
    {
        var traits = new Traits(row, "traits");
        var home = row.Word<BlueprintCategory>("category");
        var results = Amounts(row, "makes", fuels[0]);
        // A recipe with fuel gets a layout for each fuel; without it there is one, and the default
        // fuel goes unused.
        var layouts = row["needs"].Contains("fuel ") ? fuels.Select(fuel => Amounts(row, "needs", fuel)).ToArray() : [Amounts(row, "needs", default)];
        // In category 3, a blueprint that makes item 57 gets 100000 + 3000 + 57 = 103057. Two rows
        // of one category that make the same item need an id of their own to differ.
        int ownID = traits.Whole("id"), derivedID = FirstDerivedID + (int)kind * 1000 + (results.Length > 0 ? (int)results[0].item.ID : place);
        // An own id moves by a thousand for each category between home and kind, so a row shown
        // twice has two ids: 12 from category 2 becomes 3012 in category 5. Salvage rows shown
        // elsewhere start unlearned.
        return new()
        {
            WrittenAt = (row.File, row.Line),
            ID = place, _ID = ownID > 0 ? ownID + (kind - home) * 1000 : derivedID, _ID_group = traits.Whole("group"),
            customName = row.Optional("name"), orderBy = traits.Whole("order"),
            resultItems = results, requiredItems = layouts[0],
            blueprintLayouts = hasGrid ? [.. layouts.Select(cells => new CraftingBlueprintLayout([.. cells.Cast<ItemAmountRow?>()]))] : [],
            craftingTimeDuration = MathF.Ceiling(Whole(row, "seconds") * pace), craftingCost = new(gold, traits.Number("gold")),
            accessLevel = Whole(row, "level"), accessPoints = kind == BlueprintCategory.Found ? 0 : Whole(row, "points"),
            playerLearnedBlueprint = !traits.Has("hidden") && !(home == BlueprintCategory.Salvage && kind != home),
            isFinding = kind == BlueprintCategory.Found, specialBlueprint = home == kind && traits.Has("plan"),
        };
    }

    private static int Whole(TableRow row, string column) => row.Optional(column) is "" ? 0 : row.Whole(column);

    /// <summary>"Wood 3; Rope; fuel 4", the last as so much of the given fuel as has that heat.</summary>
    private ItemAmountRow[] Amounts(TableRow row, string column, (InventoryItemBase Item, int Heat) fuel) =>
        Array.ConvertAll(row[column].Split("; ", StringSplitOptions.RemoveEmptyEntries), entry =>
        {
            string[] words = entry.Split(' ');
            uint amount = 1;
            if (words.Length > 1 && !uint.TryParse(words[1], out amount)) throw row.Wrong($"\"{entry}\" has no amount");
            if (words[0] != "fuel") return new ItemAmountRow(Item(row, words[0]), amount);
            // Rounded up so that the heat suffices: 4 at a heat of 3 takes (4 + 3 - 1) / 3 = 2
            // pieces.
            return new(fuel.Item, (uint)((amount + fuel.Heat - 1) / fuel.Heat));
        });

    /// <summary>
    /// An unknown name gives an empty list and a shared one several, and both are refused.
    /// </summary>
    private InventoryItemBase Item(TableRow row, string name) =>
        byName[name].ToArray() is [var only] ? only : throw row.Wrong($"\"{name}\" is not the name of exactly one item");
}
