namespace Tavrel.Game.Backend;

public static class Nicknames
{
    private const int Longest = 64;

    /// <summary>A name from the server as one line with single blanks. Labels that show one must not read markup.</summary>
    public static string Clean(string? rawName) => string.IsNullOrEmpty(rawName)
        ? Translations.Format("Tournament/Player")
        : string.Join(' ',
            rawName[..Math.Min(rawName.Length, Longest)].Replace("\r", "").Split([' ', '\n', '\t'], StringSplitOptions.RemoveEmptyEntries));
}
