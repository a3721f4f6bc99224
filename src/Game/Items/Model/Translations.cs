namespace Kestrin.Holdfast;

/// <summary>Texts by their terms, for items.</summary>
internal static class Translations
{
    public static string? Find(string term) => null;
}
