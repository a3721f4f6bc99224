using System.Globalization;

namespace Tavrel.Game.Core;

/// <summary>Wraps a text in the tags that labels understand.</summary>
public static class StringExtension
{
    public static string Color(this string str, string clr) => $"<color={clr}>{str}</color>";
    public static string Bold(this string str) => $"<b>{str}</b>";
    public static string Italic(this string str) => $"<i>{str}</i>";
    public static string Size(this string str, int size) => FormattableString.Invariant($"<size={size}>{str}</size>");
}

/// <summary>Fills values into a text by their names. Texts from the tables have <see cref="Translations.Fill"/>.</summary>
public static class StringExtention
{
    /// <summary>"{who} has {n}" with the rows (who, A) and (n, 3) gives "A has 3".</summary>
    public static string Format(string format, object[,] nameValuePairs)
    {
        if (nameValuePairs.GetLength(1) != 2) throw new ArgumentException("Name value pairs array must be [N,2]", nameof(nameValuePairs));
        object[] values = new object[nameValuePairs.GetLength(0)];
        for (int i = 0; i < values.Length; i++)
        {
            format = format.Replace($"{{{nameValuePairs[i, 0]}}}", $"{{{i}}}");
            values[i] = nameValuePairs[i, 1];
        }

        return string.Format(CultureInfo.InvariantCulture, format, values);
    }
}
