namespace Tavrel.Content.Screens;

/// <summary>The plain label that the screens' own kinds are made from.</summary>
internal static class LabelFactory
{
    /// <summary>The size down to which a text shrinks where its box is tight.</summary>
    public const float SmallestLegible = 14;

    public static Label PutLabel(this Component parent, string name, TextStyle style, SKColor color, Vector2 side, string? term = null,
        Action<Label>? setup = null) => parent.Put<Label>(name, label =>
    {
        label.Style = style;
        label.Color = color;
        label.Alignment = side;
        label.Term = term;
        setup?.Invoke(label);
    });

    /// <summary>One on a slip of paper, which is a little larger than its rectangle.</summary>
    public static Label PutNote(this Component parent, string name, TextStyle style, Vector2 side)
    {
        var slip = parent.Put<Surface>(name, slip => { slip.Kind = SurfaceKind.Slip; slip.Around = 8; slip.TakesPointer = false; });
        return slip.Object.Add<Label>(label => { label.Style = style; label.Alignment = side; label.Wraps = true; label.Smallest = 15; });
    }

    /// <summary>One whose text shrinks to fit.</summary>
    public static Label PutFittingLabel(this Component parent, string name, TextStyle style, SKColor color, Vector2 side, string? term = null) =>
        parent.PutLabel(name, style, color, side, term, label => label.Smallest = SmallestLegible);
}
