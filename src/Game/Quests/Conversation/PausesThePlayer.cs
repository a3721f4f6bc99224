using Kestrin.General;

namespace Tavrel.Game.Quests;

/// <summary>While a quest window is on, the game nearly stands still and the hero hears no key.</summary>
public sealed class PausesThePlayer : Component
{
    private static readonly PerRun<int> open = new(() => 0);

    public static bool IsAnyOn => open.Value > 0;

    protected override void SwitchedOn()
    {
        open.Value++;
        InputManager.LimitPlayerInputTo(Object);
        QuestBus.Send(Object, TimeScaleForMessage.Pause);
    }

    protected override void SwitchedOff()
    {
        InputManager.RemovePlayerLimitInput(Object);
        if (--open.Value == 0) QuestBus.Send(Object, TimeScaleForMessage.Unpause);
    }
}
