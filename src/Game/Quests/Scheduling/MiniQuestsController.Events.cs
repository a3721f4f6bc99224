using GlobalMap;
using Tavrel.Game.Core;
using Tavrel.Game.Items;

namespace Tavrel.Game.Quests;

/// <summary>Timed events: which comes next, and when it is over.</summary>
public sealed partial class MiniQuestsController
{
    public const string ConstMiniQuestsLastSpawn = "MiniQuestsLastSpawn";
    public const string ConstMiniQuestsLastSpawnCompletionTime = "MiniQuestsLastSpawnCompletionTime";
    public const string TierTag = "Tier";

    private const string WeightsKey = "MiniQuestsSaveState", FirstEventKey = "MiniQuestsFirstEventStated";

    /// <summary>Between two tiers, the share of events that get the lower one.</summary>
    private const float LowerTierShare = 0.5f;

    /// <summary>The least time between any two events.</summary>
    public int minutesAfterSpawn = 40;

    /// <summary>The least time between two runs of the same event.</summary>
    public int minutesAfterSpawnScene = 240;

    /// <summary>Repairs the story where it can be stuck; otherwise starts an event, when one is due.</summary>
    public bool CheckRuntEventQuests(SceneName scene)
    {
        if (questJournal == null) return false;
        if (FixBadSignal() || FixQuestSteelBrackets() || CheckTonyPickaceQuest(scene)) return true;

        LoadEventState();
        var now = TrustedClock.UtcNow;
        if (GameManager.ReadTimestamp(ConstMiniQuestsLastSpawn, default) > now) PlayerPrefsExtend.DeleteKey(ConstMiniQuestsLastSpawnCompletionTime);
        var last = ReadPastDate(ConstMiniQuestsLastSpawn);
        var end = GameManager.ReadTimestamp(ConstMiniQuestsLastSpawnCompletionTime, last);
        if ((now - last).TotalMinutes <= minutesAfterSpawn || now <= end) return false;
        if (!QuestPace.IsCalm || QuestUtilities.IsAwaitedInStory || scenesNameEventList.Exists(known => known.nameScene == scene)) return false;

        var candidates = scenesNameEventList.FindAll(IsEligible);
        if (candidates.Count == 0)
        {
            foreach (var known in scenesNameEventList) known.weight = ScenesNameEvent.FullWeight;
            SaveEventState();
            return false;
        }

        SpawnLocationEvent(candidates[GetRandomIndexEvent(candidates)].questID);
        PlayerPrefsX.SetBool(FirstEventKey, true);
        SaveEventState();
        return true;
    }

    public static int GetRandomIndexEvent(List<ScenesNameEvent> events)
    {
        float draw = events.Sum(known => (float)known.weight) * Chance.Unit;
        for (int i = 0; i < events.Count; i++)
        {
            if (events[i].weight > draw) return i;
            draw -= events[i].weight;
        }
        return events.Count - 1;
    }

    /// <summary>Starts the event's quest afresh and brings its place onto the map.</summary>
    public void SpawnLocationEvent(string questID)
    {
        var records = scenesNameEventList.FindAll(known => known.questID == questID);
        var spawned = records.LastOrDefault() ?? new() { secondsSceneActivity = 0 };
        var now = TrustedClock.UtcNow;
        foreach (var record in records)
        {
            record.weight = 0;
            record.lastSpawn = now;
        }
        GameManager.WriteTimestamp(ConstMiniQuestsLastSpawn, now);
        GameManager.WriteTimestamp(ConstMiniQuestsLastSpawnCompletionTime, now.AddSeconds(spawned.secondsSceneActivity));
        GameManager.WriteTimestamp(SpawnKey(spawned.nameScene.ToString()), now);
        GameManager.WriteTimestamp(SpawnKey(questID), now);

        if (spawned.mapKey != LocationNameKey.None)
            DynamicLocationsSpawnList.AddLocationToList(spawned.mapKey, GameManager.CurrentDate, spawned.secondsSceneActivity);
        if (spawned.nameScene == SceneName.Adventurer) QuestBus.Send(this, $"ShowLocation:SaltyWitch:{spawned.secondsSceneActivity}");

        questJournal?.DeleteQuest(questID);
        if (questJournal?.AddQuest(QuestDatabase.FindAnywhere(questID)) is { } copy)
        {
            string tier = DrawEventTier().ToString();
            PlayerPrefsExtend.SetString("TempEventTier", tier);
            copy.SetTag(TierTag, tier);
            copy.SetState(QuestState.Active);
        }

        // A map that is still opening empties the queue by itself.
        if (GlobalMap.GlobalMap.Instance is { IsInit: true } map) map.DynamicLocationController.SpawnEventLocations();
    }

    public void StartSelectedEvent(int index)
    {
        if (scenesNameEventList.Count > 0) SpawnLocationEvent(scenesNameEventList[index].questID);
    }

    /// <summary>Quests whose time is up go back to waiting, but no event in the place where the hero is or is going.</summary>
    public void CheckScenesActivity()
    {
        if (questJournal is not { } journal) return;
        var now = TrustedClock.UtcNow;
        foreach (var known in scenesNameEventList)
        {
            if ((now - known.lastSpawn).TotalSeconds <= known.secondsSceneActivity) continue;
            if (journal.FindQuest(known.questID) is not { State: not QuestState.WaitingToStart } quest) continue;
            if (IsKept(known)) continue;
            LapsedTasks.Add(quest);
            quest.ResetNodes();
            quest.SetState(QuestState.WaitingToStart);
        }

        for (int i = 0; i < journal.Quests.Count; i++)
        {
            if (journal.Quests[i] is not { State: QuestState.Active } quest || !(quest.GetDate(QuestDates.TimeExpired) < now)) continue;
            LapsedTasks.Add(quest);
            quest.SetState(QuestState.WaitingToStart);
        }
    }

    /// <summary>In seconds; 0 for a quest without a deadline.</summary>
    public double GetTimeLeft(string questID) => Deadline(questID, 0) is { } end ? (end - TrustedClock.UtcNow).TotalSeconds : 0;

    /// <summary>
    /// With fewer seconds left than these a quest is about to run out: a fifth of its time, or the last quarter of an hour. 0 once it can't, and for the story,
    /// which hurries nobody: what lapses of it comes again by itself.
    /// </summary>
    public double GetLastSeconds(string questID)
    {
        const double Usual = 900, Share = 0.2;
        if (GetQuestFromJournal(questID) is { } quest && QuestUtilities.IsOfStory(quest)) return 0;
        if (scenesNameEventList.Find(known => known.questID == questID) is not { } known) return Usual;
        return IsKept(known) ? 0 : known.secondsSceneActivity * Share;
    }

    /// <summary>Whether an event whose time is up may come up another day.</summary>
    public bool ComesAgain(string questID) => scenesNameEventList.Exists(known => known.questID == questID
        && HeroLevel >= known.heroLVL && (known.heroLVLMax <= 0 || HeroLevel <= known.heroLVLMax));

    public DateTime GetTimeExpired(string questID) => Deadline(questID, 1) ?? DateTime.MinValue;

    public bool IsActiveEventOnLocation(SceneName scene) => FindActiveEvent(scene) != null;

    /// <returns>The id of its quest.</returns>
    public string? FindActiveEvent(SceneName scene) =>
        scenesNameEventList.Find(known => known.nameScene == scene && IsActiveQuest(known.questID))?.questID;

    /// <returns>The seconds by which the active quests delay a place's mini-boss, or -1 when one of them forbids him.</returns>
    public int GetTimeNotSpawnBoss()
    {
        int seconds = 0;
        foreach (var quest in questJournal?.ActiveQuests ?? [])
        {
            var known = scenesNameEventList.Find(known => known.questID == quest.Id && (known.addTimeForSpawnBoss > 0 || known.flagNotSpawnBoss));
            var option = mainQuestsList.Find(option => option.quest.Id == quest.Id);
            if (known is { flagNotSpawnBoss: true } || option is { flagNotSpawnBoss: true }) return -1;
            seconds = Math.Max(seconds, Math.Max(known?.addTimeForSpawnBoss ?? 0, option?.addTimeForSpawnBoss ?? 0));
        }
        return seconds;
    }

    public void DeactiveEventWhenMovingOnMap()
    {
        foreach (var known in scenesNameEventList)
            if (known.clearWhenMoveOnMap && GetQuestFromJournal(known.questID) is { State: QuestState.Active } quest
                && quest.GetNode("Location")?.State == QuestNodeState.True)
                quest.SetState(QuestState.Failed);
    }

    public void LoadEventState()
    {
        bool hasHadAny = PlayerPrefsX.GetBool(FirstEventKey);
        foreach (var stored in StoredRecord.Read(WeightsKey, JsonHelper.FromJson<EventState>) ?? [])
        foreach (var known in scenesNameEventList)
        {
            if (known.questID == stored?.questID) known.weight = stored.weight;
            if (!hasHadAny && known.questID == "Event_FallPoint") known.weight = 0;
        }
    }

    public void SaveEventState() => PlayerPrefsExtend.SetString(WeightsKey, JsonHelper.ToJson<EventState>(
        [.. scenesNameEventList.Select(known => new EventState { questID = known.questID, weight = known.weight })]));

    /// <summary>A quest that no longer runs out still has something to be done in that place, which stays on the map until then.</summary>
    public bool NeedsPlace(LocationNameKey place) => scenesNameEventList.Exists(known => known.mapKey == place && IsPastItsTime(known)
        && GetQuestFromJournal(known.questID) is { State: QuestState.Active } quest && QuestUtilities.HasStepIn(quest, GameManager.Scenes[known.nameScene]));

    /// <summary>The hero has got there in time.</summary>
    private bool IsKept(ScenesNameEvent known) => GlobalMap.GlobalMap.CheckCurrentLocation(known.mapKey) || IsPastItsTime(known);

    /// <summary>The hero has got so far with it that it no longer runs out.</summary>
    private bool IsPastItsTime(ScenesNameEvent known) =>
        GetQuestFromJournal(known.questID)?.GetNode(known.keepsAfter)?.State == QuestNodeState.True;

    private static string SpawnKey(string name) => $"MiniQuests{name}Spawn";

    /// <summary>A date that was stored while the clock was ahead is pulled back to now, so that it stops no event for good.</summary>
    private static DateTime ReadPastDate(string key)
    {
        var date = GameManager.ReadTimestamp(key, DateTime.MinValue);
        if (date > TrustedClock.UtcNow) GameManager.WriteTimestamp(key, date = TrustedClock.UtcNow);
        return date;
    }

    private static Tier DrawEventTier() => HeroLevel switch
    {
        < 16 => Tier.T1,
        <= 25 => Chance.Unit > LowerTierShare ? Tier.T2 : Tier.T1,
        <= 40 => Chance.Unit > LowerTierShare ? Tier.T3 : Tier.T2,
        _ => Tier.T3,
    };

    private bool IsEligible(ScenesNameEvent known)
    {
        if (known.weight < 1 || (TrustedClock.UtcNow - known.lastSpawn).TotalMinutes < minutesAfterSpawnScene) return false;
        if (known.needsSale && TimedSale.Current == null || GlobalMapHandle.IsCutOff(known.nameScene)) return false;
        if (HeroLevel < known.heroLVL || known.heroLVLMax > 0 && HeroLevel > known.heroLVLMax) return false;
        if (Holds(known.stopAfterQuestID) || known.notStartedAfterReparedATV && PlayerPrefsX.GetBool("IsTrasportCompleted_ATV")) return false;
        if (known.startAfterQuestID.Length > 0) return GetJournalQuestState(known.startAfterQuestID) == QuestState.Successful;
        return !mainQuestsList.Exists(option => option.scenesStoppingEventsList.Contains(known.nameScene) && IsActiveQuest(option.quest.Id))
            && !QuestSchedule.Current.Announcements.Exists(offer =>
                offer.scenesStoppingEventsList.Contains(known.nameScene) && IsActiveQuest(offer.questId));
    }

    private DateTime? Deadline(string questID, int secondsAfterEvent)
    {
        if (GetQuestFromJournal(questID) is { State: QuestState.Active } quest
            && (quest.GetDate(QuestDates.TimeExpired) ?? quest.GetDate(QuestDates.TimeExpiredWithoutDelete)) is { } tagged) return tagged;
        return scenesNameEventList.Find(known => known.questID == questID) is { } found && !IsPastItsTime(found)
            ? found.lastSpawn.AddSeconds(found.secondsSceneActivity + secondsAfterEvent) : null;
    }
}
