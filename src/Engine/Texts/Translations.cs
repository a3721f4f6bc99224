namespace Tavrel.Engine.Texts;

/// <summary>
/// The texts that the player reads, by language and term ("Items_Name/Item_7"). A term without a text gives none, so that the caller
/// can choose another one.
/// </summary>
public static class Translations
{
    private const string StoredUnder = "Language";

    private static readonly PerRun<Action?> languageChanged = new(() => null);
    private static readonly Dictionary<string, Dictionary<string, string>> languages = [];
    private static string current = "English";

    static Translations() => Preferences.Opened += ChooseStored;

    public static event Action? LanguageChanged { add => languageChanged.Value += value; remove => languageChanged.Value -= value; }

    public static IReadOnlyCollection<string> Languages => languages.Keys;

    /// <summary>The name of the language in that language. One that nobody has written texts for changes nothing.</summary>
    public static string Language
    {
        get => current;
        set
        {
            if (!Choose(value)) return;
            Preferences.SetText(StoredUnder, current);
        }
    }

    /// <summary>The international code of the present language, such as "en".</summary>
    public static string LanguageCode => Find("Language/Code") ?? "en";

    public static bool IsRightToLeft => LanguageCode is "ar" or "fa" or "he" or "ur";

    /// <summary>Whether the player, or his computer for him, has ever chosen a language.</summary>
    public static bool WasChosen => Preferences.Has(StoredUnder);

    public static string? Find(string? term) => Find(term, current);

    /// <summary>For what has to be shown in any case: in English where nobody has translated it, and as it stands where it is no term.</summary>
    public static string Format(string term) => Find(term) ?? Find(term, "English") ?? term;

    public static string? Find(string? term, string language) =>
        term != null && languages.TryGetValue(language, out var texts) ? texts.GetValueOrDefault(term) : null;

    /// <summary>How many terms begin with "category/".</summary>
    public static int Count(string category) => Known.Keys.Count(term => term.StartsWith(category + "/", StringComparison.Ordinal));

    /// <summary>All terms with these letters in them, in the order of the files.</summary>
    public static IEnumerable<string> TermsWith(string letters) =>
        Known.Keys.Where(term => term.Contains(letters, StringComparison.OrdinalIgnoreCase));

    /// <summary>The language of that name, or else one that differs only in letter case or in the region behind it: "Português (Brasil)".</summary>
    public static string? FindLanguage(string name) =>
        languages.Keys.FirstOrDefault(known => Same(known, name)) ?? languages.Keys.FirstOrDefault(known => Same(Plain(known), Plain(name)));

    /// <summary>
    /// A name as it reads inside a sentence: "Meat dryer" and "The Tollman" begin small there, "AGR cap", "T-shirt", "Union Gavel" and "Provence sofa"
    /// don't.
    /// </summary>
    public static string InSentence(string name)
    {
        string[] words = name.Split(' ');
        bool isProper = words[0] != "The" && (words[0].Length > 1 && !char.IsLower(words[0][1]) || Find("Language/Names")?.Split(' ').Contains(words[0]) == true
            || words.Skip(1).Any(static word => word.Length > 1 && char.IsUpper(word[0]) && char.IsLower(word[1])));
        return isProper || name.Length == 0 ? name : char.ToLowerInvariant(name[0]) + name[1..];
    }

    /// <summary>Puts values in their places: <c>Fill("{[count]} tins", ("count", 6))</c>.</summary>
    public static string Fill(string text, params ReadOnlySpan<(string Name, object? Value)> values)
    {
        foreach (var (name, value) in values) text = text.Replace($"{{[{name}]}}", FormattableString.Invariant($"{value}"));
        return text;
    }

    /// <summary>
    /// Reads a folder with a folder for each language. A line of its files is a term, a tab and the text, where "\n" begins a new line;
    /// lines that begin with # are skipped.
    /// </summary>
    public static void Read(string folder)
    {
        foreach (string language in Directory.GetDirectories(folder))
        foreach (string file in Directory.GetFiles(language, "*.tsv", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            ReadFile(Path.GetFileName(language), file);

        ChooseStored();
    }

    public static void ReadFile(string language, string file)
    {
        foreach (var (term, text) in Entries(file)) Add(language, term, text);
    }

    /// <summary>Reads a file that has changed, and lets everybody show its texts as if the language had changed.</summary>
    public static void ShowAnew(string language, string file)
    {
        ReadFile(language, file);
        languageChanged.Value?.Invoke();
    }

    /// <summary>The terms of one file. A line such as [Quest/Side_AxeTime/] is put before those below it, and [] ends that.</summary>
    public static IEnumerable<(string Term, string Text)> Entries(string file)
    {
        string prefix = "";
        foreach (string line in File.ReadLines(file))
        {
            if (line is ['[', .. var heading, ']']) prefix = heading;
            else if (!line.StartsWith('#') && line.Split('\t', 2) is [var term, var text]) yield return (prefix + term, text.Replace("\\n", "\n"));
        }
    }

    public static void Add(string language, string term, string text)
    {
        if (!languages.TryGetValue(language, out var texts)) languages[language] = texts = [];
        texts[term] = text;
    }

    private static Dictionary<string, string> Known => languages.GetValueOrDefault(current) ?? [];

    private static void ChooseStored() => Choose(Preferences.GetText(StoredUnder, "English"));

    private static bool Choose(string name)
    {
        if (FindLanguage(name) is not { } language || language == current) return false;
        current = language;
        languageChanged.Value?.Invoke();
        return true;
    }

    private static bool Same(string one, string other) => one.Equals(other, StringComparison.OrdinalIgnoreCase);

    private static string Plain(string language) => language.Split('(', '-')[0].Trim();
}
