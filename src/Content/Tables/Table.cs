namespace Tavrel.Content.Tables;

/// <summary>
/// A table written by hand: the names of its columns, then a line for each row, with tabs between. Lines that begin with # are remarks.
/// Cells at the end of a line may be left out.
/// </summary>
public static class Table
{
    /// <summary>A table and its continuations in other folders: "pools.tsv", then every "*.pools.tsv". Each names its own columns.</summary>
    public static IEnumerable<TableRow> ReadAll(string name) => ContentFolder.Named(name).SelectMany(Read);

    public static IEnumerable<TableRow> Read(string file)
    {
        string[]? columns = null;
        int number = 0;
        foreach (string line in File.ReadLines(file))
        {
            number++;
            if (line.Length == 0 || line[0] == '#') continue;
            string[] cells = line.Split('\t');
            if (columns is null) columns = cells;
            else yield return new(file, number, columns, cells);
        }
    }
}

/// <summary>Reads cells by the name of their column, and says where a wrong one stands.</summary>
public sealed record TableRow(string File, int Line, string[] Columns, string[] Cells)
{
    public string this[string column]
    {
        get
        {
            int at = Array.IndexOf(Columns, column);
            if (at < 0) throw Wrong($"there is no column \"{column}\"");
            return at < Cells.Length ? Cells[at] : "";
        }
    }

    /// <summary>Empty where the table has no such column.</summary>
    public string Optional(string column) => Columns.Contains(column) ? this[column] : "";

    public int Whole(string column) => int.TryParse(this[column], out int number) ? number : throw Wrong($"\"{this[column]}\" is no whole number");

    public double Number(string column) =>
        double.TryParse(this[column], CultureInfo.InvariantCulture, out double number) ? number : throw Wrong($"\"{this[column]}\" is no number");

    public float Real(string column) => (float)Number(column);

    public T Word<T>(string column) where T : struct, Enum => Known<T>(this[column]);

    /// <summary>Reads one of several words of a cell as a value of that enum.</summary>
    public T Known<T>(string word) where T : struct, Enum =>
        Enum.TryParse(word, ignoreCase: true, out T known) ? known : throw Wrong($"\"{word}\" is no {typeof(T).Name}");

    public InvalidDataException Wrong(string what) => new($"{File}:{Line}: {what}.");
}
