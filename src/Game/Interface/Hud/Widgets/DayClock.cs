using Tavrel.Game.Core;
using Tavrel.Game.Weather;

namespace Tavrel.Game.Interface;

/// <summary>The time of day, beside a sun, a moon, or the cloud that it rains from. Where it is always the same hour, there is none to tell.</summary>
public sealed class DayClock : Graphic
{
    private const int DawnHour = 6, DuskHour = 20;

    private static readonly WorldTime none = new() { Hours = -1 };

    private WorldTime shown = none;
    private string time = "";
    private bool isRaining;

    public string Time => time;

    /// <summary>Whether it is always the same hour in this place.</summary>
    public static bool StandsStill => World.Find<EnvironmentController>() is null && World.Find<Daylight>() is not null
        && World.Find<UndegroundHeroLightControll>() is null;

    protected override void Frame()
    {
        Show(ref isRaining, World.Find<Downpour>() is not null);
        if (GameManager.Instance is { } game && Show(ref shown, StandsStill ? none : game.LocalTime)) time = shown == none ? "" : shown.ToString();
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        if (time == "") return;
        var (sign, colour) = isRaining ? ("rain", Palette.Water)
            : shown.Hours is >= DawnHour and < DuskHour ? ("sun", Palette.Energy) : ("moon", Palette.Chalk);
        painter.Glyph(sign, box.Left + 10, box.MidY, 20, colour);
        painter.Text(time, box, TextStyle.Count, Palette.Bone, Align.Right);
    }
}
