/*
 * Turns a whole number into Roman numerals by taking off the largest value that fits, again and
 * again.
 */
namespace Tavrel;

public static class Utility
{
    /// <summary>
    /// Must stay in falling order, pairs such as IX included: 9 then gives "IX" and not "VIIII".
    /// </summary>
    private static readonly (int Value, string Letters)[] numerals =
    [
        (1000, "M"), (900, "CM"), (500, "D"), (400, "CD"), (100, "C"), (90, "XC"), (50, "L"), (40, "XL"),
        (10, "X"), (9, "IX"), (5, "V"), (4, "IV"), (1, "I"),
    ];

    /// <summary>Roman numerals, as they stand on the tiers of items; nothing for 0.</summary>
    public static string ToRoman(int number)
    {
        if (number is < 0 or >= 4000) throw new ArgumentOutOfRangeException(nameof(number), "Insert value betwheen 1 and 3999");
        string text = "";
        foreach (var (value, letters) in numerals)
            for (; number >= value; number -= value) text += letters;
        return text;
    }
}
