/*
 * Splits the text of a transition into parts and parses each into a name, a test and a number,
 * which Holds compares with the current value.
 */
using System.Globalization;

namespace Tavrel.Engine.Animation;

/// <summary>One part of what a transition waits for: <c>Weapon=2</c>, <c>Speed&gt;1</c>, <c>Moving</c> or <c>!Moving</c>.</summary>
internal readonly record struct StateCondition(string Name, char Test, float Than)
{
    public static string[] PartsOf(string when) => when.Split('&', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    public static StateCondition Parse(string part)
    {
        int test = part.IndexOfAny(['=', '>', '<']);
        if (test > 0) return new(part[..test].TrimEnd(), part[test], float.Parse(part[(test + 1)..], CultureInfo.InvariantCulture));
        // "!Moving" becomes Moving = 0, while plain "Moving" gets the test '!', which Holds treats
        // as "not 0". An empty part would fail here, but PartsOf drops those.
        return part[0] == '!' ? new(part[1..], '=', 0) : new(part, '!', 0);
    }

    public bool Holds(float now) => Test switch { '=' => now == Than, '>' => now > Than, '<' => now < Than, _ => now != 0 };
}
