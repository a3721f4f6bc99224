namespace Tavrel.Engine.Interface;

/// <summary>A window of waxed canvas with a sewn edge, held by a strap with its title.</summary>
public sealed class Panel : Graphic
{
    private string? title, icon, note;

    /// <summary>What stands on the strap; a panel without a title has none.</summary>
    public string? Title
    {
        get => title;
        set
        {
            Term = null;
            Show(ref title, value);
        }
    }

    /// <summary>An interface icon before the title.</summary>
    public string? Icon
    {
        get => icon;
        set => Show(ref icon, value);
    }

    /// <summary>A figure at the strap's right end, such as "23 / 30".</summary>
    public string? Note
    {
        get => note;
        set => Show(ref note, value);
    }

    /// <summary>The room inside, clear of the strap and the seam.</summary>
    public Edges Inside => new(Gap.Inside, title is null ? Gap.Inside : 96, Gap.Inside, Gap.Inside);

    /// <summary>Adds the snap that closes the window, and lets Escape do the same whenever the window is on.</summary>
    public Button AddClose(Action close)
    {
        var button = Object.Put<Button>("Close", close =>
        {
            close.Kind = ButtonKind.Round;
            close.Icon = "cross";
            close.Area.Place(Side.TopRight, -64, -26, 36, 36);
        });
        button.Clicked += close;
        Object.Add<ClosesWithEscape>(it => it.Close = close);
        return button;
    }

    protected internal override float Bleed => 40;

    protected override void SetTerm(string words) => Show(ref title, words);

    protected internal override void Paint(Painter painter, SKRect box)
    {
        painter.Panel(box);
        if (title is null) return;
        float end = Object.Child("Close") != null ? 116 : 74;
        painter.TitleStrap(box, title, icon, end + (note is null ? 0 : Painter.Measure(note, TextStyle.Strong) + 14));
        if (note is null) return;
        var room = new SKRect(box.Right - end - Painter.Measure(note, TextStyle.Strong) - 2, box.Top + 16, box.Right - end, box.Top + 16 + Sizes.Strap);
        painter.Text(note, room, TextStyle.Strong, Palette.Dust, Align.Right);
    }
}
