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

    /// <summary>So long after a talk or a film each tap is still for that, and a single one for longer, if he has tapped in it.</summary>
    private const double SecondsToSeeTheEnd = 0.5, Habit = 1.5;

    /// <summary>Whoever gives each page about as long as the last taps in that rhythm. Nobody who reads for longer does.</summary>
    private const double SlowestRhythm = 3, Sway = 1.2;

    private static readonly PerRun<double> lastTap = new(() => double.NegativeInfinity), ended = new(() => double.NegativeInfinity);
    private static readonly PerRun<double> habit = new(() => Habit);
    private static readonly PerRun<bool> isHasty = new(() => false), hasOneMore = new(() => false);

    /// <summary>The player taps faster than anybody reads.</summary>
    internal static bool IsHasty => isHasty.Value;

    /// <summary>For so long after a page a tap of the use key may have been meant for another one.</summary>
    public static double SecondsForOneMore => isHasty.Value ? Rhythm : AMoment;

    /// <summary>A talk or film has just ended, and a tap of the use key would still be for that.</summary>
    public static bool ExpectsOneMore => GameTime.RealNow - ended.Value < (hasOneMore.Value ? habit.Value : SecondsToSeeTheEnd);

    /// <summary>The player has pressed something to go on.</summary>
    /// <param name="read">For how many seconds he had the page before him.</param>
    internal static void Add(double read)
    {
        habit.Value = read < SlowestRhythm ? Math.Max(read * Sway, Habit) : Habit;
        if (Controls.Actions[GameKeys.Interact].Contains(Controls.FirstPressed)) (isHasty.Value, lastTap.Value) = (GameTime.RealNow - lastTap.Value < Rhythm, GameTime.RealNow);
        else (isHasty.Value, lastTap.Value) = (false, double.NegativeInfinity);
    }

    /// <summary>There is nothing more to tap through, or to watch.</summary>
    /// <param name="isTapped">He has gone through it with the use key.</param>
    internal static void End(bool isTapped = true) => (ended.Value, hasOneMore.Value) = (GameTime.RealNow, isTapped);

    /// <summary>The use key was tapped: whether that was still for the talk.</summary>
    internal static bool TakesTap()
    {
        bool isTaken = ExpectsOneMore;
        hasOneMore.Value = false;
        return isTaken;
    }

    /// <summary>The player has gone on to something else.</summary>
    internal static void Forget() => (ended.Value, habit.Value) = (double.NegativeInfinity, Habit);
}
