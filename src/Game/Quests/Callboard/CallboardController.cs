using Tavrel.Game.Commerce;
using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>Hangs up to two offers a day on the notice board beside it. The hero takes one at a time.</summary>
public sealed class CallboardController : Component
{
    public const string TimeLastUpdateKey = "Callboard_TimeLastUpdate", QuestsListKey = "Callboard_QuestList";

    /// <summary>The quest with which the board opens.</summary>
    public const string OpeningQuest = "Main_NoticeBoard";

    private const int MostOffers = 2;

    private static readonly InstanceHolder<CallboardController> only = new();

    public static CallboardController? Instance => only.Value;

    public static bool IsOpen => StateOf(OpeningQuest) != QuestState.WaitingToStart;

    public static DateTime NextUpdate => LastUpdate.AddDays(1);

    /// <summary>What hangs there now, in the board's order.</summary>
    public static IEnumerable<Announcement> Offers
    {
        get
        {
            string[] drawn = PlayerPrefsX.GetStringArray(QuestsListKey);
            return Announcements.Where(offer => drawn.Contains(offer.questId) && StateOf(offer.questId) != QuestState.Active);
        }
    }

    private static List<Announcement> Announcements => QuestSchedule.Current.Announcements;
    private static DateTime LastUpdate => UtilityDateTime.GetDateTimeFromPrefs(TimeLastUpdateKey);

    public static int GetCountActiveQuests() => Announcements.Count(offer => StateOf(offer.questId) == QuestState.Active);

    /// <summary>
    /// Draws new offers once a day has passed. A board that is still closed draws none, so that its first ones are there when it opens.
    /// </summary>
    public void UpdateAvaibleAnnouncements()
    {
        var now = TrustedClock.UtcNow;
        if (!IsOpen || LastUpdate <= now && now <= NextUpdate) return;
        var eligible = Announcements.Where(IsEligible).Select(offer => offer.questId).ToArray();
        Chance.Shuffle(eligible);
        PlayerPrefsX.SetStringArray(QuestsListKey, [.. eligible.Take(MostOffers)]);
        UtilityDateTime.SetDateTimeToPrefs(TimeLastUpdateKey, now);
    }

    /// <summary>A hero of the board's level opens it by reading it, even while the story has other things for him to do.</summary>
    public void Show()
    {
        if (!IsOpen && GameManager.Instance?.LVL >= CallboardDynamicContent.LevelNamed) MiniQuestsController.Instance?.AddQuest(OpeningQuest);
        if (!PlayerPrefsExtend.HasKey(TimeLastUpdateKey)) UpdateAvaibleAnnouncements();
        if (World.Find<CallboardUI>() == null) OfferController.Open(CallboardUI.Template);
    }

    /// <summary>Takes an offer down and begins its quest afresh.</summary>
    public static void StartQuest(string questId)
    {
        PlayerPrefsX.SetStringArray(QuestsListKey, [.. PlayerPrefsX.GetStringArray(QuestsListKey).Where(id => id != questId)]);
        new LaunchQuestQuestAction(questId).Execute();
    }

    protected override void Created() => only.Value = this;

    protected override void Started() => UpdateAvaibleAnnouncements();

    private static QuestState StateOf(string? questId) => MiniQuestsController.Instance?.GetJournalQuestState(questId) ?? QuestState.WaitingToStart;

    private static bool IsEligible(Announcement offer)
    {
        bool Holds(string? questId) => questId != null && QuestJournal.Instance?.FindQuest(questId) != null;

        if (offer.runOnce && Holds(offer.questId) && StateOf(offer.questId) != QuestState.Abandoned || Holds(offer.stopAfterQuestStart)) return false;
        if (offer.startAfterQuestSuccessful is { } before && StateOf(before) != QuestState.Successful) return false;
        return GameManager.Instance?.LVL >= offer.heroLVL;
    }
}
