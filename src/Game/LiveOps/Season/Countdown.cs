using Tavrel.Game.Core;

namespace Tavrel.Game.LiveOps;

/// <summary>Writes the time that is left until a moment of the device's clock into the label beside it.</summary>
public sealed class Countdown : Component
{
    private long shown = -1;

    public Func<DateTime> target = null!;

    protected override void LateFrame()
    {
        long left = Math.Max(0, (long)(target() - LiveOpsConfig.Now).TotalSeconds);
        if (left == shown) return;
        shown = left;
        var label = Object.Need<Label>();
        if (label.Term is null) label.Text = UtilityDateTime.FormatDateTime(left);
        else label.SetValue("timer", UtilityDateTime.FormatDateTime(left));
    }
}
