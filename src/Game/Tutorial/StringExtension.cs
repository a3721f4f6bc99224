namespace Tavrel.Game.Tutorial;

/// <summary>Wraps a text in the tags that labels understand.</summary>
public static class StringExtension
{
    public static string Color(this string str, string clr) => $"<color={clr}>{str}</color>";
    public static string Bold(this string str) => $"<b>{str}</b>";
    public static string Italic(this string str) => $"<i>{str}</i>";
    public static string Size(this string str, int size) => FormattableString.Invariant($"<size={size}>{str}</size>");
}
