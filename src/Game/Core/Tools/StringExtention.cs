using System.Globalization;

namespace Tavrel.Game.Core;

public static class StringExtention
{
    /// <summary>Puts values in the places of their names: "{who} has {n}" with the rows (who, A) and (n, 3) gives "A has 3".</summary>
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
