/*
 * Gives testers two windows for quests and location events. The first picks its entries by the
 * open tab: they restart a quest through LaunchQuest, launch an event through the second window's
 * LaunchEvent, change the callboard, or act on Tony's line through NPC_QuestController. The second
 * window lists just the events. The controllers are fetched through their Instance, and a tab
 * whose controller is absent stays empty.
 */
namespace Tavrel.Debug;

/// <summary>Starts any quest or event afresh, and steps through Tony's line of quests.</summary>
public sealed class DebugCommonQuestContoller : DebugListWindow
{
    private const string All = "All Quests", Events = "Events", Main = "Main Quests", Bar = "Bar Quests", Tony = "Tony Pickaxe Quests",
        Callboard = "Callboard Quests";
    private const string ShowAllKey = "CallboardCheatShowAllQuests";
    private const string BlockingQuest = "Event_CautionFragile";
    private const string TonyLine = HomePierController.questLineName;

    public override string Title => "Quests";
    protected override IEnumerable<string> Tabs => [All, Events, Main, Bar, Tony, Callboard];
    /// <summary>
    /// Gathered anew at each use, so databases registered later are included. A quest held by two
    /// databases appears twice.
    /// </summary>
    private static IEnumerable<Quest> AllQuests => QuestDatabase.Registered.SelectMany(database => database.Quests);

    public static void LaunchQuest(Quest quest)
    {
        // The deletion comes first so that StartQuest does not meet an earlier run under the same
        // id. Without a journal neither call is made.
        QuestJournal.Instance?.DeleteQuest(quest.Id);
        QuestJournal.Instance?.StartQuest(quest);
    }

    /// <summary>
    /// Tony has no arm of its own and falls to the last one, which yields nothing unless both the
    /// controller and the database of his line exist. Under All the numbers are given after the
    /// filter, so three matches read #1 to #3 wherever they stand among all quests.
    /// </summary>
    protected override IEnumerable<DebugEntry> Entries() => Tab switch
    {
        All => AllQuests.Where(quest => Matches(quest.Id)).Select((quest, i) => Launching(quest) with { Text = $"#{i + 1}   {quest.Id}" }),
        Events => MiniQuestsController.Instance?.scenesNameEventList.Select(entry =>
            new DebugEntry(entry.questID, () => DebugEventsContoller.LaunchEvent(entry.questID), $"{entry.questID} (lv.{entry.heroLVL})")) ?? [],
        Main => MiniQuestsController.Instance?.mainQuestsList.Select(option => Launching(option.quest)) ?? [],
        Bar => AllQuests.Where(quest => quest.Id.StartsWith("Bar_")).Select(Launching),
        Callboard =>
        [
            new("Refresh Callboard", RefreshCallboard),
            new(PlayerPrefsX.GetBool(ShowAllKey) ? "Show 2 quests" : "Show all quests", ShowAllQuestsCallboard),
        ],
        _ => NPC_QuestController.Instance is { } lines && lines.GetNpcQuestDatabase(TonyLine) is { } line ? TonyQuests(lines, line) : [],
    };

    /// <summary>As if a month had passed.</summary>
    private static void RefreshCallboard()
    {
        // The time of the last update has to be moved back before the update is called, since that
        // call is meant to find the board overdue. Without a CallboardController the earlier time
        // remains stored.
        UtilityDateTime.SetDateTimeToPrefs(CallboardController.TimeLastUpdateKey, TrustedClock.UtcNow.AddDays(-30));
        CallboardController.Instance?.UpdateAvaibleAnnouncements();
    }

    /// <summary>The board itself always offers two at most.</summary>
    private void ShowAllQuestsCallboard()
    {
        // The flag is flipped before the board is refreshed, so the refresh runs with the new
        // value. Refill comes last because the button's words were chosen from this flag when the
        // list was made: after a change from false to true they read "Show 2 quests".
        PlayerPrefsX.SetBool(ShowAllKey, !PlayerPrefsX.GetBool(ShowAllKey));
        RefreshCallboard();
        Refill();
    }

    private static DebugEntry Launching(Quest quest) => new(quest.Id, () => LaunchQuest(quest));

    private IEnumerable<DebugEntry> TonyQuests(NPC_QuestController lines, NpcQuestDatabase line) =>
    [
        Destructive("ClearQuestLine", () =>
        {
            PlayerPrefsExtend.DeleteKey(TonyLine);
            lines.ClearQuestLine(line);
        }),
        new("ShowTonyQuestSequence", () =>
        {
            // A quest counts as finished when its place in the list is not above the last quest's
            // number. If GetLastQuestID gives 2, the entries 0, 1 and 2 are marked and entry 3 is
            // not; with -1 none is.
            foreach (var (i, essence) in line.questList.Index())
                Log.Info(essence.quest + (lines.GetLastQuestID(line) >= i ? " Finished" : "")
                    + (lines.GetCurrentQuest(TonyLine) == essence ? " Current" : ""));
        }),
        new("GetTonyLastQuest", () =>
        {
            Report(lines.GetLastQuest(TonyLine));
            Log.Info($"{lines.GetLastQuestID(line)}");
        }),
        new("GetTonyCurrentQuest", () => Report(lines.GetCurrentQuest(TonyLine)?.quest ?? "Not active tony quest")),
        new("GetTonyNextQuest", () => Report(lines.GenerateQuestEssance(line)?.quest ?? "Not next quest tony quest")),
        .. line.questList.Select(essence => new DebugEntry("Run " + essence.quest, () =>
        {
            // The line is cleared before the chosen quest is added, so that the quest does not
            // come on top of earlier progress. This makes it possible to run the quests out of
            // order.
            lines.ClearQuestLine(line);
            lines.AddQuestEssence(line, essence);
        })),
        new("AddSceneQuestListToBlockSave", () =>
        {
            foreach (string quest in (string[])[BlockingQuest, "Event_123"])
                MiniQuestsController.AddSceneQuestListToBlockSave(quest, [SceneName.LevelJungleEasy, SceneName.LevelJungleMedium]);
        }),
        new("RemoveSceneQuestListFromBlockSave", () => MiniQuestsController.RemoveSceneQuestListFromBlockSave(BlockingQuest)),
        new("ShowSceneBlockSaveInformation", () =>
        {
            foreach (var (scene, quests) in MiniQuestsController.BlockedSaveSeneQuestList) Log.Info($"{scene}: {string.Join(", ", quests)}");
        }),
    ];
}

/// <summary>Launches a location event at once, in a place that is made anew.</summary>
public sealed class DebugEventsContoller : DebugListWindow
{
    public override string Title => "Events";
    protected override string Prefix => "event__";

    public static void LaunchEvent(string questID)
    {
        if (MiniQuestsController.Instance is not { } scheduler) return;
        // The entry is needed to learn which place the event belongs to. An unknown id ends here,
        // before any save is touched.
        if (scheduler.scenesNameEventList.Find(entry => entry.questID == questID) is not { } found) return;
        // The save is cleared before the event is spawned, so that the event does not have to fit
        // into a place restored from its earlier state.
        LocationSaver.ClearSave(found.nameScene);
        scheduler.SpawnLocationEvent(questID);
    }

    /// <summary>
    /// The list is empty while there is no MiniQuestsController. The lambda keeps the id alone, and
    /// LaunchEvent looks the entry up again at the press.
    /// </summary>
    protected override IEnumerable<DebugEntry> Entries() =>
        MiniQuestsController.Instance?.scenesNameEventList.Select(entry => new DebugEntry(entry.questID, () => LaunchEvent(entry.questID))) ?? [];
}
