namespace Tavrel.Engine.Interface;

/// <summary>A message that is there for a moment: what was found, learned or lost.</summary>
public sealed class Toast : Graphic
{
    private string title = "", text = "";
    private string? item, icon;
    private SKColor color = Palette.Amber;

    public string Title
    {
        get => title;
        set => Show(ref title, value);
    }

    public string Text
    {
        get => text;
        set => Show(ref text, value);
    }

    /// <summary>The picture of an item; or else an interface icon.</summary>
    public string? Item
    {
        get => item;
        set => Show(ref item, value);
    }

    public string? Icon
    {
        get => icon;
        set => Show(ref icon, value);
    }

    public SKColor Color
    {
        get => color;
        set => Show(ref color, value);
    }

    protected internal override float Bleed => 12;

    protected internal override void Paint(Painter painter, SKRect box) => painter.Toast(box, title, text, item, icon, color);
}
