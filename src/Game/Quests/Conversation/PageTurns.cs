using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>
/// How the player goes through talks with the use key. Whoever taps his way through them may tap once more before he sees a question, or that they are
/// over: that tap is for nothing else.
/// </summary>
public static class PageTurns
{
    /// <summary>
    /// Nobody has read what comes up by itself sooner. Until then a press was meant for whatever was there before, so it turns no page, whichever key it is.
    /// </summary>
    public const double SecondsToNotice = 0.75;

    private const double AMoment = 0.35;

    /// <summary>Whoever taps again within so long isn't reading.</summary>
    private const double Rhythm = 1.2;

    /// <summary>After the last page, or a film in which he has tapped, one tap more comes within so long. A second one so soon after it belongs to it.</summary>
    private const double Habit = 1.5, InOneGo = 0.25;

    /// <summary>Only then is there a label again, and a tap in the same instant isn't for that.</summary>
    private const double AnInstant = 0.1;

    private static readonly PerRun<double> lastTap = new(() => double.NegativeInfinity), oneMoreUntil = new(() => double.NegativeInfinity);
    private static readonly PerRun<bool> isHasty = new(() => false);

    /// <summary>For so long after a page a tap of the use key may have been meant for another one.</summary>
    public static double SecondsForOneMore => isHasty.Value ? Rhythm : AMoment;

    /// <summary>A talk or film has just ended, and a tap of the use key would still be for that.</summary>
    public static bool ExpectsOneMore => GameTime.RealNow < oneMoreUntil.Value;

    /// <summary>The player has pressed something to go on.</summary>
    internal static void Add()
    {
        if (Controls.Actions[GameKeys.Interact].Contains(Controls.FirstPressed)) (isHasty.Value, lastTap.Value) = (GameTime.RealNow - lastTap.Value < Rhythm, GameTime.RealNow);
        else (isHasty.Value, lastTap.Value) = (false, double.NegativeInfinity);
    }

    /// <summary>There is nothing more to tap through, or to watch.</summary>
    /// <param name="taps">Whether he has tapped in it. Otherwise only a tap in the moment in which he gets the world back isn't for that.</param>
    internal static void End(bool taps = true) => oneMoreUntil.Value = GameTime.RealNow + (taps ? Habit : InOneGo);

    /// <summary>The use key was tapped: whether that was the one tap too many. The next one counts.</summary>
    internal static bool TakesTap()
    {
        if (GameTime.RealNow >= oneMoreUntil.Value + AnInstant) return false;
        oneMoreUntil.Value = Math.Min(oneMoreUntil.Value, GameTime.RealNow + InOneGo);
        return true;
    }

    /// <summary>The player has gone on to something else.</summary>
    internal static void Forget() => oneMoreUntil.Value = double.NegativeInfinity;
}
