using Tavrel.Game.Quests;

namespace Tavrel.Inventory;

/// <summary>Keeps the one quest that announces the running sale and counts its errands.</summary>
public static class ShareQuestManager
{
    public const string shareQuest = "Trader_Sale", Counter = "CountQuest";

    /// <summary>Whose sale it is. Both have their own title and icon.</summary>
    public enum TypeQuest { adventure, larson }

    /// <summary>What the sale is goes into tags, which the journal stores.</summary>
    public static void AddQuest(TypeQuest typeQuest, int index, int durationSeconds, int percent, int needCountQuest)
    {
        DeleteQuest();
        if (QuestJournal.Instance?.AddQuest(QuestDatabase.FindAnywhere(shareQuest)) is not { } quest) return;
        quest.Icon = typeQuest == TypeQuest.larson ? "ui-voucher" : "ui-boat";
        quest.SetTag("{title}", Translations.Format("Trader/Sale/Title_" + typeQuest));
        quest.SetTag("{duration}", ConvertSecondsInTime(durationSeconds));
        quest.SetTag("{percent}", $"{percent}");
        quest.SetTag("{offer}", Translations.Fill(Translations.Format("Trader/Adventurer/Share_" + index), ("percent", percent)));
        quest.SetDate(QuestDates.TimeExpired, TrustedClock.UtcNow.AddSeconds(durationSeconds));
        quest.GetCounter(Counter)?.Max = needCountQuest;
        quest.SetState(QuestState.Active);
    }

    public static void DeleteQuest()
    {
        if (QuestJournal.Instance is { } journal && journal.FindQuest(shareQuest) != null) journal.DeleteQuest(shareQuest);
    }

    /// <summary>Parts that are 0 are left out.</summary>
    public static string ConvertSecondsInTime(int seconds)
    {
        List<string> parts = [];
        if (seconds >= 3600) parts.Add($"{seconds / 3600} {TimeUnits.Hour}");
        if (seconds / 60 % 60 > 0) parts.Add($"{seconds / 60 % 60:00} {TimeUnits.Minute}");
        if (seconds % 60 > 0) parts.Add($"{seconds % 60:00} {TimeUnits.Second}");
        return string.Join(' ', parts);
    }
}
