using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>How the player goes through talks with the use key. Whoever taps his way through them may tap once more before he sees a question.</summary>
public static class PageTurns
{
    private const double AMoment = 0.35;

    /// <summary>Whoever taps again within so long isn't reading.</summary>
    private const double Rhythm = 1.2;

    private static readonly PerRun<double> lastTap = new(() => double.NegativeInfinity);
    private static readonly PerRun<bool> isHasty = new(() => false);

    /// <summary>For so long after a page a tap of the use key may have been meant for another one.</summary>
    public static double SecondsForOneMore => isHasty.Value ? Rhythm : AMoment;

    /// <summary>The player has pressed something to go on.</summary>
    internal static void Add()
    {
        if (Controls.Actions[GameKeys.Interact].Contains(Controls.FirstPressed)) (isHasty.Value, lastTap.Value) = (GameTime.RealNow - lastTap.Value < Rhythm, GameTime.RealNow);
        else (isHasty.Value, lastTap.Value) = (false, double.NegativeInfinity);
    }
}
