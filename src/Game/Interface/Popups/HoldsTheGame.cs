using Kestrin.General;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Interface;

/// <summary>
/// While any of these is on, time stands still and the hero hears no key, so that he isn't hurt while the player is in the settings.
/// The window beside it closes when a journey begins.
/// </summary>
public sealed class HoldsTheGame : Component
{
    private static readonly PerRun<(int Holders, float ScaleBefore)> held = new(() => (0, 1));

    protected override void SwitchedOn()
    {
        var (holders, before) = held.Value;
        held.Value = (holders + 1, holders == 0 ? GameTime.Scale : before);
        GameTime.Scale = 0;
        InputManager.LimitPlayerInputTo(Object);
        LocationLoader.IntermediateScreenShown += Close;
    }

    protected override void SwitchedOff()
    {
        var (holders, before) = held.Value;
        held.Value = (holders - 1, before);
        if (holders == 1) GameTime.Scale = before;
        InputManager.RemovePlayerLimitInput(Object);
        LocationLoader.IntermediateScreenShown -= Close;
    }

    private void Close() => Object.Get<BasePopup>()?.OnClose();
}
