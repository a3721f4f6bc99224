using Kestrin.General;

namespace Tavrel.Game.Quests;

/// <summary>While a quest window is on, the game nearly stands still and the hero hears no key.</summary>
public sealed class PausesThePlayer : Component
{
    private const float SecondsToComeBack = 1;

    private static readonly PerRun<int> open = new(() => 0);
    private static readonly PerRun<double> ended = new(() => double.NegativeInfinity);

    public static bool IsAnyOn => open.Value > 0;

    /// <summary>The player has only just got his hands back, so nobody strikes at the hero yet.</summary>
    public static bool HasJustEnded => GameTime.Now - ended.Value < SecondsToComeBack;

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
        ended.Value = GameTime.Now;
        QuestBus.Send(Object, TimeScaleForMessage.Unpause);
    }
}
