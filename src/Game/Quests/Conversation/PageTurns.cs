using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>How the player goes through talks. Whoever turns the pages with the use key may tap it once too often, or several times.</summary>
public static class PageTurns
{
    private const double ByTheUseKey = 1.75, ByAnother = 0.35;

    /// <summary>Who taps again after such a pause has seen that the talk is over.</summary>
    private const double Pause = 1.2;

    /// <summary>Whoever taps so long after a talk means what he stands at, be it the same talk.</summary>
    private const double LongestRest = 2.5;

    private static readonly PerRun<bool> isByUseKey = new(() => false);
    private static readonly PerRun<double> tappedOn = new(() => double.NegativeInfinity);

    /// <summary>For so long after a page a tap of the use key may have been meant for another one.</summary>
    public static double SecondsForOneMore => isByUseKey.Value ? ByTheUseKey : ByAnother;

    /// <summary>
    /// Whether a tap of the use key may still be for a talk that is over: until the player has had time to see that, and as long as he taps on.
    /// </summary>
    /// <param name="isSameTalk">The key would begin the same talk anew.</param>
    public static bool MayBeForOneMore(bool isSameTalk)
    {
        double ended = PausesThePlayer.SecondsSince, tapped = GameTime.RealNow - tappedOn.Value;
        if (ended >= LongestRest) return false;
        return isSameTalk || (tapped < ended ? tapped < Pause : ended < SecondsForOneMore);
    }

    /// <summary>The use key was tapped after the last page, as if there were another one.</summary>
    public static void TapOn() => tappedOn.Value = GameTime.RealNow;

    /// <summary>The player has pressed something to go on.</summary>
    internal static void Add() => isByUseKey.Value = Controls.Actions[GameKeys.Interact].Contains(Controls.FirstPressed);
}
