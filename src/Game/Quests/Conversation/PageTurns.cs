using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>How the player goes through talks with the use key. Whoever taps his way through them may tap once more before he sees a question.</summary>
public static class PageTurns
{
    /// <summary>
    /// Nobody has read what comes up by itself sooner, so until then no page turns, whichever key is pressed.
    /// </summary>
    public const double SecondsToNotice = 0.75;

    private const double AMoment = 0.35;

    /// <summary>Whoever taps again within so long isn't reading.</summary>
    private const double Rhythm = 1.2;

    /// <summary>Whoever taps once too often after the last page means nothing by it. After that the key is for the game again.</summary>
    private const double SecondsOfRest = 0.5;

    private static readonly PerRun<double> lastTap = new(() => double.NegativeInfinity), ended = new(() => double.NegativeInfinity);
    private static readonly PerRun<bool> isHasty = new(() => false);

    /// <summary>The player taps faster than anybody reads.</summary>
    internal static bool IsHasty => isHasty.Value;

    /// <summary>For so long after a page a tap of the use key may have been meant for another one.</summary>
    public static double SecondsForOneMore => isHasty.Value ? Rhythm : AMoment;

    /// <summary>A talk or film has only just ended, and a tap of the use key is still for that.</summary>
    public static bool HasJustEnded => GameTime.RealNow - ended.Value < SecondsOfRest;

    /// <summary>The player has pressed something to go on.</summary>
    internal static void Add()
    {
        if (Controls.Actions[GameKeys.Interact].Contains(Controls.FirstPressed)) (isHasty.Value, lastTap.Value) = (GameTime.RealNow - lastTap.Value < Rhythm, GameTime.RealNow);
        else (isHasty.Value, lastTap.Value) = (false, double.NegativeInfinity);
    }

    /// <summary>There is nothing more to tap through, or to watch.</summary>
    internal static void End() => ended.Value = GameTime.RealNow;
}
