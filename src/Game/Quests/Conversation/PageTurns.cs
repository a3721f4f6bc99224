using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>
/// How the player taps his way through talks. One tap too many comes by the same key and in the same rhythm. Any other press is already for what comes
/// after the talk.
/// </summary>
public static class PageTurns
{
    private const double Quickest = 0.35, Slowest = 1.25, Hesitation = 1.3;

    private static readonly PerRun<(double Before, double Last, bool ByUseKey)> turns = new(() => (double.NegativeInfinity, double.NegativeInfinity, false));

    /// <summary>For so long after a talk a tap of the use key may have been meant for another page.</summary>
    public static double SecondsForOneMore
    {
        get
        {
            var (before, last, isByUseKey) = turns.Value;
            double beat = last - before;
            return isByUseKey && beat <= Slowest ? Math.Clamp(beat * Hesitation, Quickest, Slowest) : Quickest;
        }
    }

    /// <summary>The player has pressed something to go on.</summary>
    internal static void Add() =>
        turns.Value = (turns.Value.Last, GameTime.RealNow, Controls.Actions[GameKeys.Interact].Contains(Controls.FirstPressed));
}
