using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>
/// How the player goes through talks with the use key. Whoever taps his way through taps on until he sees that the talk is over, and for so long the key
/// rests. Whoever has read the last page doesn't, and for him it works again at once.
/// </summary>
public static class PageTurns
{
    /// <summary>Nobody sees sooner than this that a talk is over.</summary>
    private const double AMoment = 0.35;

    /// <summary>Whoever taps again within so long isn't reading.</summary>
    private const double Rhythm = 1.2;

    /// <summary>Whoever taps so long after a talk means what he stands at.</summary>
    private const double LongestRest = 2.5;

    private static readonly PerRun<double> lastTap = new(() => double.NegativeInfinity);
    private static readonly PerRun<bool> isHasty = new(() => false);

    /// <summary>For so long after a page a tap of the use key may have been meant for another one.</summary>
    public static double SecondsForOneMore => isHasty.Value ? Rhythm : AMoment;

    /// <summary>A tap of the use key may still be for the talk that has just ended.</summary>
    public static bool IsKeyResting =>
        PausesThePlayer.SecondsSince is var ended && (ended < AMoment || isHasty.Value && ended < LongestRest && GameTime.RealNow - lastTap.Value < Rhythm);

    /// <summary>The use key was tapped for a page, be it one too many.</summary>
    public static void Tap() => (isHasty.Value, lastTap.Value) = (GameTime.RealNow - lastTap.Value < Rhythm, GameTime.RealNow);

    /// <summary>The player has pressed something to go on.</summary>
    internal static void Add()
    {
        if (Controls.Actions[GameKeys.Interact].Contains(Controls.FirstPressed)) Tap();
        else (isHasty.Value, lastTap.Value) = (false, double.NegativeInfinity);
    }
}
