using Tavrel.Game.Core;

namespace Tavrel.Game.LiveOps;

/// <summary>Says in the label beside it how far off is a moment of the device's clock.</summary>
public sealed class Countdown : Component
{
    private DateTime told;

    public Func<DateTime> target = null!;

    protected override void LateFrame()
    {
        if (LiveOpsConfig.Now < told) return;
        told = LiveOpsConfig.Now.AddSeconds(1);
        string words = UtilityDateTime.Clock((target() - LiveOpsConfig.Now).TotalSeconds);
        var label = Object.Need<Label>();
        if (label.Term is null) label.Text = words;
        else label.SetValue("timer", words);
    }
}
