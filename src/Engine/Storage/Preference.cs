namespace Tavrel.Engine.Storage;

public enum PreferenceKind { None, Int, Float, Text }

/// <summary>A stored value of one of three kinds; the default is "nothing stored".</summary>
public readonly record struct Preference(PreferenceKind Kind, int Int = 0, float Float = 0, string Text = "")
{
    /// <summary>As it stands in the database, whose own types tell the kinds apart. It knows no "not a number" and stores null for it.</summary>
    internal object ToColumn() => Kind switch
    {
        PreferenceKind.Int => (long)Int,
        PreferenceKind.Float => float.IsNaN(Float) ? DBNull.Value : (double)Float,
        _ => Text,
    };

    internal static Preference FromColumn(object column) => column switch
    {
        long number => new(PreferenceKind.Int, Int: unchecked((int)number)),
        double number => new(PreferenceKind.Float, Float: (float)number),
        string text => new(PreferenceKind.Text, Text: text),
        _ => new(PreferenceKind.Float, Float: float.NaN),
    };
}
