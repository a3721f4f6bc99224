/*
 * Reads flags and name=value pairs out of one cell of a table; a missing value gives the caller's
 * default, a malformed one an exception from the row.
 */
namespace Tavrel.Content.Crafting;

/// <summary>A cell of words with blanks between, some with a value: "found order=2". The column may be left out.</summary>
internal readonly struct Traits(TableRow row, string column)
{
    private readonly string[] words = row.Optional(column).Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// Compares whole words, so "order=2" doesn't count as having "order".
    /// </summary>
    public bool Has(string name) => Array.IndexOf(words, name) >= 0;

    public string Text(string name) => Array.Find(words, word => word.StartsWith(name + "="))?[(name.Length + 1)..] ?? "";

    public float Number(string name, float otherwise = 0)
    {
        if (Text(name) is not { Length: > 0 } text) return otherwise;
        // The invariant culture keeps "1.5" the same number on every system.
        if (float.TryParse(text, CultureInfo.InvariantCulture, out float number)) return number;
        throw row.Wrong($"{name}={text} is no number");
    }

    /// <summary>
    /// Cuts off a fraction: 2.9 becomes 2.
    /// </summary>
    public int Whole(string name, int otherwise = 0) => (int)Number(name, otherwise);

    public T Word<T>(string name, T otherwise) where T : struct, Enum
    {
        if (Text(name) is not { Length: > 0 } text) return otherwise;
        if (Enum.TryParse(text, out T word)) return word;
        throw row.Wrong($"\"{text}\" is no {typeof(T).Name}");
    }
}
