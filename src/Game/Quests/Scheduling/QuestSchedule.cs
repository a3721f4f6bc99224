using GlobalMap;
using Tavrel.Game.Core;
using Tavrel.Inventory;

namespace Tavrel.Game.Quests;

/// <summary>A quest of the first days at home.</summary>
/// <param name="trainingOnly">Left out for a player who has declined the training.</param>
/// <param name="version">The tutorial version that it belongs to.</param>
public sealed record QuestOption(Quest quest, bool trainingOnly = false, int version = 0);

public enum PositionOfElements { None, First, Middle, Last }

/// <summary>A main quest and the rules by which it starts at home.</summary>
public sealed record QuestStartOption(Quest quest, int heroLVL = 0)
{
    /// <summary>The id of a quest that must be successful first.</summary>
    public string? startAfterQuest { get; init; }

    /// <summary>The id of a quest whose presence in the journal, in any state, stops this one from starting.</summary>
    public string? stopAfterQuest { get; init; }
    public int addTimeForSpawnBoss { get; init; }
    public bool flagNotSpawnBoss { get; init; }

    /// <summary>No event is scheduled in these while the quest is active.</summary>
    public SceneName[] scenesStoppingEventsList { get; init; } = [];
    public string chapterDiaryID { get; init; } = "";
    public PositionOfElements positionInSubList { get; init; }
    public bool superBonus { get; init; }
}

/// <summary>A timed quest in one place, which comes up by chance while the hero is on the map.</summary>
public sealed record ScenesNameEvent
{
    public const int FullWeight = 10;

    public string questID = "";
    public SceneName nameScene;
    public DateTime lastSpawn;
    public LocationNameKey mapKey = LocationNameKey.None;
    public int secondsSceneActivity = 1800;

    /// <summary>The id of a step after which the quest no longer runs out, though its place still leaves the map.</summary>
    public string keepsAfter = "";

    /// <summary>The lowest level at which it starts.</summary>
    public int heroLVL;

    /// <summary>The highest one; 0 or less is no limit.</summary>
    public int heroLVLMax;

    public string startAfterQuestID = "", stopAfterQuestID = "";

    /// <summary>The quest's share in the draw. 0 once it has been drawn, until all the others have been too.</summary>
    public int weight = FullWeight;
    public bool dontTalkAdventurer;

    /// <summary>Whether the quest only comes up while one of Jill's sales runs.</summary>
    public bool needsSale;

    /// <summary>Whether the quest fails when the hero moves on after reaching its place.</summary>
    public bool clearWhenMoveOnMap;
    public bool notStartedAfterReparedATV;
    public int addTimeForSpawnBoss;
    public bool flagNotSpawnBoss;
}

/// <summary>The stored weight of an event.</summary>
public sealed class EventState
{
    public string questID = "";
    public int weight;
}

/// <summary>Which quests start by themselves, and in what order. The content fills it.</summary>
public sealed class QuestSchedule
{
    public readonly List<QuestOption> Starting = [], StartingNew = [], StartingNewHome = [];
    public readonly List<QuestStartOption> Main = [];
    public readonly List<Quest> Crafts = [], Location = [], LocationWithCondition = [], SingingCave = [], Bunker = [];
    public readonly List<ScenesNameEvent> Events = [];

    /// <summary>What may hang on the notice board, in its order.</summary>
    public readonly List<Announcement> Announcements = [];

    /// <summary>Each stands at its number less one.</summary>
    public readonly List<ShareData> Sales = [];

    /// <summary>Raiders offer their bargain.</summary>
    public bool HasRaiders;

    /// <summary>Marauders come.</summary>
    public bool HasMarauders;

    public static QuestSchedule Current { get; set; } = new();

    public bool IsOfFirstDays(string questID)
    {
        return Starting.Exists(Is) || StartingNew.Exists(Is) || StartingNewHome.Exists(Is);
        bool Is(QuestOption option) => option.quest.Id == questID;
    }
}
