/*
 * Reads the tables of a folder and makes one ItemLine of each row of items.tsv. The constructor
 * loads families, curves and worths first, since Item looks things up in all three. Item then
 * works in a fixed order: the family's stats grown to the tier, the row's own stats over them, and
 * last the numbers that are derived from the result. Values travel as text, because not each of
 * them need be a number.
 */
namespace Tavrel.Content.Items;

/// <summary>
/// Works out every item: the numbers of its family, grown to its tier, then what is special about it. Food and medicine are worth what they
/// do for whoever takes them.
/// </summary>
public sealed class ItemTables
{
    private readonly Dictionary<string, Family> families = [];
    private readonly Dictionary<string, Curve> curves = [];
    private readonly Dictionary<string, double> worth = [];

    private ItemTables(string folder)
    {
        foreach (var row in Table.Read(Path.Combine(folder, "families.tsv")))
            families.Add(row["family"], new(row["kind"], row.Whole("stack"), [.. Stats(row)], [.. Traits(row)]));
        // One row of curves.tsv may serve several stats, which then share its step and factors. A
        // stat named twice throws.
        foreach (var row in Table.Read(Path.Combine(folder, "curves.tsv")))
        foreach (string stat in row["stats"].Split(", "))
            curves.Add(stat, new(row.Number("step"), row));
        foreach (var row in Table.Read(Path.Combine(folder, "stats.tsv")))
            worth.Add(row["name"], row["worth"] is "" ? 0 : row.Number("worth"));
    }

    /// <summary>All items, in the order of their ids.</summary>
    public static IReadOnlyList<ItemLine> Read(string folder)
    {
        var tables = new ItemTables(folder);
        return [.. Table.Read(Path.Combine(folder, "items.tsv")).Select(tables.Item)];
    }

    private ItemLine Item(TableRow row)
    {
        if (!families.TryGetValue(row["family"], out var family)) throw row.Wrong($"there is no family \"{row["family"]}\"");
        var stats = new Dictionary<string, string>();
        // A stat without a curve keeps the family's text as it is, at any tier.
        foreach (var (stat, value) in family.Stats)
            stats[stat] = curves.TryGetValue(stat, out var curve) ? Text(curve.At(row["tier"], Number(value))) : value;
        // A plain value replaces the family's; one with % changes what has just been worked out,
        // so 40 with "+10%" becomes 44.
        foreach (var (stat, value) in Stats(row)) stats[stat] = value.EndsWith('%') ? Changed(row, stat, stats, value) : value;
        // Asks the family's traits, not the row's. Such a family or row must give Damage, or this
        // throws. The product is cut, not rounded, and replaces any Stealth Damage already there.
        if (family.Traits.Any(trait => trait.Key == "hands"))
            stats["Stealth Damage"] = Text((int)(Number(stats["Damage"]) * PlayerMainCharacterController.SneakFactor));
        // Stands after all other stats, as it adds up their worth. A price written in either table
        // is kept.
        if (family.Kind == "Consumable" && !stats.ContainsKey("Coins")) stats["Coins"] = Text(Worth(row, stats));

        var traits = new Dictionary<string, string>(family.Traits);
        foreach (var (trait, value) in Traits(row)) traits[trait] = value;
        // Taken out of the traits, so that "stack" ends up only in the line's Stack.
        int stack = traits.Remove("stack", out var own) ? int.Parse(own) : family.Stack;
        return new(row.Whole("id"), row["name"], row["category"], row.Whole("tier"), row["icon"], row["family"], family.Kind, stack, stats, traits);
    }

    /// <summary>"+10%" of what the family gives, rounded as the family's own number is.</summary>
    private string Changed(TableRow row, string stat, Dictionary<string, string> stats, string percent)
    {
        if (!stats.TryGetValue(stat, out var before)) throw row.Wrong($"the family has no {stat} that could change by {percent}");
        return Text(Curve.Round(Number(before) * (1 + Number(percent[..^1]) / 100), curves.TryGetValue(stat, out var curve) ? curve.Step : 0.05));
    }

    private double Worth(TableRow row, Dictionary<string, string> stats)
    {
        double sum = 0;
        foreach (var (stat, value) in stats)
            sum += worth.TryGetValue(stat, out double each) ? each * Number(value) : throw row.Wrong($"there is no stat \"{stat}\"");
        // A sum of 1.23 becomes 1.25; nothing costs less than 0.05.
        return Math.Max(0.05, Curve.Round(sum, 0.05));
    }

    private static IEnumerable<KeyValuePair<string, string>> Stats(TableRow row)
    {
        foreach (string entry in row["stats"].Split("; ", StringSplitOptions.RemoveEmptyEntries))
        {
            // The last space parts name and value, since names may have spaces: "Attack Speed 1.5"
            // is "Attack Speed" and "1.5".
            int gap = entry.LastIndexOf(' ');
            if (gap < 0) throw row.Wrong($"\"{entry}\" has no value");
            yield return new(entry[..gap], entry[(gap + 1)..]);
        }
    }

    private static IEnumerable<KeyValuePair<string, string>> Traits(TableRow row) =>
        row["traits"].Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(trait => trait.Split('=', 2))
            .Select(trait => KeyValuePair.Create(trait[0], trait.ElementAtOrDefault(1) ?? ""));

    private static double Number(string text) => double.TryParse(text, CultureInfo.InvariantCulture, out double number) ? number : 0;
    /// <summary>
    /// Two decimals also hide what is left over from multiplying by a step: 3 * 0.05 is a little
    /// more than 0.15 and is written "0.15".
    /// </summary>
    private static string Text(double number) => number.ToString("0.##", CultureInfo.InvariantCulture);

    private sealed record Family(string Kind, int Stack, KeyValuePair<string, string>[] Stats, KeyValuePair<string, string>[] Traits);

    private sealed record Curve(double Step, TableRow Factors)
    {
        /// <summary>
        /// The tier's text is the name of a column: 10 with a factor of 1.52 and a step of 0.5
        /// gives 15.2, rounded to 15.
        /// </summary>
        public double At(string tier, double first) => Round(first * Factors.Number(tier), Step);
        public static double Round(double number, double step) => Math.Round(number / step) * step;
    }
}
