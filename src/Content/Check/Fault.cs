using System.Text.RegularExpressions;

namespace Tavrel.Content.Check;

/// <summary>Something wrong in the content, and where to mend it. Line 0 stands for the whole file.</summary>
public readonly partial record struct Fault(string File, int Line, string Text)
{
    public static Fault In(TableRow row, string text) => new(row.File, row.Line, text);

    public static Fault In(CraftingBlueprint blueprint, string text) => new(blueprint.WrittenAt.File, blueprint.WrittenAt.Line, text);

    public static Fault In(Type type, string text) => In(type.Name + ".cs", "class " + type.Name, text);

    /// <summary>The first line with that word in the files of that name: "items.tsv", or "cs" for all code.</summary>
    public static Fault In(string fileName, string word, string text)
    {
        var whole = new Regex($@"(?<!\w){Regex.Escape(word)}(?!\w)");
        string[] files = [.. ContentFolder.Named(fileName)];
        foreach (string file in files)
            foreach (var (index, line) in System.IO.File.ReadLines(file).Index())
                if (!line.StartsWith('#') && whole.IsMatch(line)) return new(file, index + 1, text);
        return new(files is [var only] ? only : fileName, 0, text);
    }

    /// <summary>The class that makes the scene, where one can tell.</summary>
    public static Fault InScene(string scene, string text)
    {
        if (Atlas.Places.FirstOrDefault(place => GameManager.Scenes[place.Scene] == scene) is { } place) return In(place.GetType(), text);
        var maker = In("cs", $"AddScene(\"{scene}\"", text);
        return maker.Line > 0 ? maker : new(scene, 0, text);
    }

    /// <summary>Where the term has its text. If it has none, the last line that is most like it.</summary>
    public static Fault InTexts(string term, string text)
    {
        Fault nearest = new("src/Content/Texts", 0, text);
        int most = term.IndexOf('/') + 1;
        foreach (string file in ContentFolder.Named("tsv"))
        {
            string heading = "";
            foreach (var (index, line) in System.IO.File.ReadLines(file).Index())
            {
                if (line is ['[', .. var prefix, ']']) heading = prefix;
                string other = line == $"[{heading}]" ? heading : heading + line.Split('\t')[0];
                if (other == term) return new(file, index + 1, text);
                int alike = other.AsSpan().CommonPrefixLength(term);
                if (alike < most) continue;
                most = alike;
                nearest = new(file, index + 1, text);
            }
        }
        return nearest;
    }

    /// <summary>Where an error came from: the line of a table that it names, or else the first line of content that it went through.</summary>
    public static Fault Of(string error, string scene)
    {
        if (TableLine().Match(error) is { Success: true } named) return At(named, named.Groups["text"].Value);
        string text = error.Split('\n')[0].Trim();
        var places = Places().Matches(error);
        var place = places.FirstOrDefault(match => match.Groups["file"].Value.Contains("Content")) ?? places.FirstOrDefault();
        return place is null ? InScene(scene, text) : At(place, text);
    }

    /// <summary>As one finds it in the project, not on this machine.</summary>
    public override string ToString()
    {
        string file = File.Replace('\\', '/');
        int content = file.LastIndexOf("/Content/", StringComparison.Ordinal);
        return $"{(content < 0 ? file : "src" + file[content..])}{(Line > 0 ? $":{Line}" : "")}: {Text}";
    }

    private static Fault At(Match place, string text) => new(place.Groups["file"].Value, int.Parse(place.Groups["line"].Value), text);

    [GeneratedRegex(@" in (?<file>.+):line (?<line>\d+)")]
    private static partial Regex Places();

    /// <summary>As <see cref="TableRow.Wrong"/> writes it.</summary>
    [GeneratedRegex(@"(?<file>[^:\s][^:\n]*\.tsv):(?<line>\d+): (?<text>[^\r\n]+)")]
    private static partial Regex TableLine();
}
