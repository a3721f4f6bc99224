using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>Says in a label how long a quest waits yet. Once that is over, the quests are asked every second to expire.</summary>
public class QuestCountdown : Component
{
    private const double Grace = 1, Hour = 3600, Soon = 3 * Hour;

    private DateTime end;
    private double? lastSeconds;
    private long shownSecond;

    public Label timeLeftText = null!;

    /// <summary>Tells hours and minutes from minutes and seconds, where the time is short.</summary>
    public Label? unitText;

    /// <summary>Says nothing before the last hours.</summary>
    public bool isShort;

    public double m_timeLeft { get; private set; }
    public bool timerOn { get; private set; }

    /// <param name="isCalm">Its colour doesn't warn of the end.</param>
    public void Follow(Quest quest, bool isCalm = false)
    {
        var schedule = MiniQuestsController.Instance;
        lastSeconds = isCalm ? 0 : schedule?.GetLastSeconds(quest.Id) ?? 0;
        StartTimer(schedule?.GetTimeLeft(quest.Id) ?? 0);
    }

    /// <summary>A time of 0 or less only empties the label.</summary>
    public void StartTimer(double timeLeft)
    {
        m_timeLeft = timeLeft;
        end = TrustedClock.UtcNow.AddSeconds(timeLeft);
        timerOn = timeLeft > 0;
        Show();
    }

    protected override void Frame()
    {
        if (!timerOn) return;
        m_timeLeft = (end - TrustedClock.UtcNow).TotalSeconds;
        if ((long)Math.Floor(m_timeLeft) == shownSecond) return;
        Show();
        if (m_timeLeft < -Grace) MiniQuestsController.Instance?.CheckScenesActivity();
    }

    private void Show()
    {
        shownSecond = (long)Math.Floor(m_timeLeft);
        if (lastSeconds is { } last) timeLeftText.Color = m_timeLeft < last ? Palette.Bad : Palette.Dust;
        if (!isShort) timeLeftText.Text = UtilityDateTime.Clock(m_timeLeft);
        else timeLeftText.Text = m_timeLeft < Soon ? UtilityDateTime.FormatDateTime4Digits(m_timeLeft) : "";
        unitText?.Text = m_timeLeft is >= Hour and < Soon ? Translations.Format("DefaultPattern/Hour_Char") : "";
    }
}

/// <summary>The time until the marauders come again, beside the three quests that keep them away.</summary>
public sealed class ToRobberyLeftPanel : QuestCountdown
{
    public static readonly string[] Quests = ["OperationSignalJammer", "OperationDistiller", "OperationElectricGenerator"];

    private const string StartKey = "ReturnStolenTimeStartModule";
    private const int Days = 3;

    public void ShowFor(Quest? quest)
    {
        double left = Quests.Contains(quest?.Id) && PlayerPrefsExtend.HasKey(StartKey)
            ? (UtilityDateTime.GetDateTimeFromPrefs(StartKey).AddDays(Days) - TrustedClock.UtcNow).TotalSeconds : 0;
        Object.SetActive(left > 0);
        StartTimer(left);
    }
}
