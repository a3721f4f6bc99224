namespace Tavrel.Engine.Interface.Lettering;

/// <summary>Where labels get the text of a term from.</summary>
public static class Translation
{
    /// <summary>The text of a term in the current language, or none.</summary>
    public static Func<string, string?>? Source { get; set; }

    public static string Of(string term) => Source?.Invoke(term) ?? term;

    /// <summary>All labels with a term take it from the new language.</summary>
    public static void LanguageChanged()
    {
        foreach (var label in World.FindAll<Label>(inactiveToo: true)) label.Translate();
    }
}
