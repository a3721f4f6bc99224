using Kestrin.General;

namespace Tavrel.Game.Quests;

/// <summary>While a quest window is on, the game nearly stands still and the hero hears no key.</summary>
public sealed class PausesThePlayer : Component
{
    private static readonly PerRun<int> open = new(() => 0);
    private static readonly PerRun<double> ended = new(() => double.NegativeInfinity);

    /// <summary>The player taps his way through it. A window that he closes by its own key leaves nothing to wait for.</summary>
    public bool IsTappedThrough = true;

    public static bool IsAnyOn => open.Value > 0;

    /// <summary>Since the last of those that are tapped through has closed.</summary>
    public static double SecondsSince => IsAnyOn ? 0 : GameTime.RealNow - ended.Value;

    protected override void SwitchedOn()
    {
        open.Value++;
        InputManager.LimitPlayerInputTo(Object);
        QuestBus.Send(Object, TimeScaleForMessage.Pause);
    }

    protected override void SwitchedOff()
    {
        InputManager.RemovePlayerLimitInput(Object);
        if (--open.Value > 0) return;
        if (IsTappedThrough)
        {
            ended.Value = GameTime.RealNow;
            PageTurns.End();
        }
        QuestBus.Send(Object, TimeScaleForMessage.Unpause);
    }
}
