using System.Globalization;

namespace Tavrel.Game.Interface;

/// <summary>How the interface writes numbers.</summary>
public static class Figures
{
    /// <summary>Thousands set apart by a narrow gap.</summary>
    public static string Grouped(int number) => number.ToString("#,0", CultureInfo.InvariantCulture).Replace(',', '\u2009');
}
