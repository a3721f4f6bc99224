namespace Tavrel.Content.Crafting;

/// <summary>A cell of words with blanks between, some with a value: "found order=2". The column may be left out.</summary>
internal readonly struct Traits(TableRow row, string column)
{
    private readonly string[] words = row.Optional(column).Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public bool Has(string name) => Array.IndexOf(words, name) >= 0;

    public string Text(string name) => Array.Find(words, word => word.StartsWith(name + "="))?[(name.Length + 1)..] ?? "";

    public float Number(string name, float otherwise = 0) => Text(name) is not { Length: > 0 } text ? otherwise
        : float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? number : throw row.Wrong($"{name}={text} is no number");

    public int Whole(string name, int otherwise = 0) => (int)Number(name, otherwise);

    public T Word<T>(string name, T otherwise) where T : struct, Enum => Text(name) is not { Length: > 0 } text ? otherwise
        : Enum.TryParse(text, out T word) ? word : throw row.Wrong($"\"{text}\" is no {typeof(T).Name}");
}
