namespace Tavrel.Content.Online;

/// <summary>Lets the Rest List speak the game's language from the first day that the game has one besides English.</summary>
[ContentModule]
internal static class ListLanguages
{
    public static void Register()
    {
        foreach (string language in Translations.Languages.Where(language => language != "English").ToArray())
            foreach (var (term, text) in Of(language))
                if (string.IsNullOrWhiteSpace(Translations.Find(term, language))) Translations.Add(language, term, text);
    }

    /// <summary>Also by its name or code in English, and with a region behind it. What it lacks is left out.</summary>
    public static IEnumerable<(string Term, string Text)> Of(string language)
    {
        TableRow[] rows = [.. Table.ReadAll("list.languages.tsv")];
        string? column = rows[0].Columns.Skip(1).FirstOrDefault(column => language.StartsWith(column, StringComparison.OrdinalIgnoreCase)
            || rows[0][column].Split(' ').Contains(language, StringComparer.OrdinalIgnoreCase));
        return column == null
            ? [] : rows.Skip(1).Where(row => row[column] != "").Select(row => ("Tournament/" + row["term"], row[column].Replace("\\n", "\n")));
    }
}
