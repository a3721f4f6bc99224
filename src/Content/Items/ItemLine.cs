namespace Tavrel.Content.Items;

/// <summary>An item as the tables describe it, with its numbers worked out.</summary>
/// <param name="Kind">Equippable, Consumable, Pouch or Plain.</param>
/// <param name="Stats">Values by the names of stats.tsv.</param>
/// <param name="Traits">Values by name; a trait that is only a word has an empty value.</param>
public sealed record ItemLine(
    int Id, string Name, string Category, int Tier, string Icon, string Family, string Kind, int Stack,
    IReadOnlyDictionary<string, string> Stats, IReadOnlyDictionary<string, string> Traits)
{
    /// <summary>0 for a stat that the item doesn't have.</summary>
    public double Number(string stat) =>
        Stats.TryGetValue(stat, out var value) && double.TryParse(value, CultureInfo.InvariantCulture, out double number) ? number : 0;

    /// <summary>What a trait lists: "takes=Barrel,Optics".</summary>
    public string[] List(string trait) => Traits.TryGetValue(trait, out var value) ? value.Split(',', StringSplitOptions.RemoveEmptyEntries) : [];

    /// <summary>A number among the traits: "room=5".</summary>
    public uint Count(string trait, uint otherwise) =>
        Traits.TryGetValue(trait, out var value) ? uint.Parse(value, CultureInfo.InvariantCulture) : otherwise;

    public T[] Words<T>(string trait) where T : struct, Enum => Array.ConvertAll(List(trait), Known<T>);

    public T Word<T>(string trait, T otherwise) where T : struct, Enum => Traits.TryGetValue(trait, out var word) ? Known<T>(word) : otherwise;

    private static T Known<T>(string word) where T : struct, Enum => (T)Enum.Parse(typeof(T), word);
}
