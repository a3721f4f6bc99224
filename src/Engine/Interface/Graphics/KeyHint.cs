namespace Tavrel.Engine.Interface;

/// <summary>A key and what it does. The key of an <see cref="Action"/> follows the player's settings and the device in hand.</summary>
public sealed class KeyHint : Graphic, IHasContent
{
    private string text = "", action = "";
    private Key key;

    public KeyHint() => TakesPointer = false;

    public string Text
    {
        get => text;
        set => Fit(ref text, value);
    }

    public Key Key
    {
        get => action.Length > 0 ? Controls.Actions.Shown(action) : key;
        set => Fit(ref key, value);
    }

    /// <summary>An action of <see cref="Controls.Actions"/>, in place of a certain key.</summary>
    public string Action
    {
        get => action;
        set => Fit(ref action, value);
    }

    private TextStyle Lettering => TextStyle.Caption with { Size = MathF.Round(TextStyle.Caption.Size * (Area.Canvas?.Letters ?? 1)) };

    (float Least, float Wanted, float Stretch) IHasContent.Measure(int axis, float width)
    {
        float size = axis == 1 ? Sizes.Key : Painter.KeyWidth(Key.Cap()) + 9 + MathF.Ceiling(Painter.Measure(text, Lettering));
        return (size, size, 0);
    }

    protected override void SetTerm(string words) => Text = words;

    protected internal override void Paint(Painter painter, SKRect box) => painter.Hint(Key.Cap(), text, box.Left, box.MidY, Lettering);
}
