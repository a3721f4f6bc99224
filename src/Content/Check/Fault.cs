using System.Text.RegularExpressions;

namespace Tavrel.Content.Check;

/// <summary>Something wrong in the content, and where to mend it.</summary>
public readonly partial record struct Fault(string File, int Line, string Text)
{
    /// <summary>Where an error came from: the first line of content that it went through.</summary>
    public static Fault Of(string error, string otherwise)
    {
        var places = Places().Matches(error);
        var place = places.FirstOrDefault(match => match.Groups["file"].Value.Contains("Content")) ?? places.FirstOrDefault();
        string text = error.Split('\n')[0].Trim();
        return place is null ? new(otherwise, 0, text) : new(place.Groups["file"].Value, int.Parse(place.Groups["line"].Value), text);
    }

    /// <summary>As one finds it in the project, not in the folder of the finished program.</summary>
    public override string ToString()
    {
        string file = File.Replace('\\', '/');
        int content = file.LastIndexOf("/Content/", StringComparison.Ordinal);
        return $"{(content < 0 ? file : "src" + file[content..])}:{Line}: {Text}";
    }

    [GeneratedRegex(@" in (?<file>.+):line (?<line>\d+)")]
    private static partial Regex Places();
}
