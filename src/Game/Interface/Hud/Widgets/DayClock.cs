using Tavrel.Game.Core;

namespace Tavrel.Game.Interface;

/// <summary>The time of day, beside a sun or a moon.</summary>
public sealed class DayClock : Graphic
{
    private const int DawnHour = 6, DuskHour = 20;

    private WorldTime shown = new() { Hours = -1 };
    private string time = "";

    public string Time => time;

    protected override void Frame()
    {
        if (GameManager.Instance is { } game && Show(ref shown, game.LocalTime)) time = shown.ToString();
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        bool isDay = shown.Hours is >= DawnHour and < DuskHour;
        painter.Glyph(isDay ? "sun" : "moon", box.Left + 10, box.MidY, 20, isDay ? Palette.Energy : Palette.Chalk);
        painter.Text(time, box, TextStyle.Count, Palette.Bone, Align.Right);
    }
}
