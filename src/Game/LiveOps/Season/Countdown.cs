using Tavrel.Game.Core;

namespace Tavrel.Game.LiveOps;

/// <summary>Says in the label beside it when a moment of the device's clock will be.</summary>
public sealed class Countdown : Component
{
    private DateTime told;

    public Func<DateTime> target = null!;

    protected override void LateFrame()
    {
        if (LiveOpsConfig.Now < told) return;
        told = LiveOpsConfig.Now.AddMinutes(1);
        string words = UtilityDateTime.InWords(target(), LiveOpsConfig.Now);
        var label = Object.Need<Label>();
        if (label.Term is null) label.Text = words;
        else label.SetValue("timer", words);
    }
}
