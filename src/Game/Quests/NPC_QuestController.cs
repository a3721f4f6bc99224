using System.Globalization;
using Tavrel.Game.Core;
using static Tavrel.Game.Characters.NpcEvents;

namespace Tavrel.Game.Quests;

/// <summary>One quest of a line, and how many seconds pass before it may be given.</summary>
/// <param name="quest">Its id.</param>
public sealed record QuestEssence(string quest, int launchDelayMin = 0, int launchDelayMax = 3600)
{
    public int launchDelay => Math.Max(launchDelayMin, 0) is var least && launchDelayMax > least ? Chance.Range(least, launchDelayMax) : least;
}

/// <summary>The quests that one NPC gives, in their order.</summary>
/// <param name="questLineName">Also the key under which the id of the quest launched last is stored.</param>
public sealed record NpcQuestDatabase(string questLineName, params QuestEssence[] questList);

/// <summary>Keeps the quest lines: launches a line's next quest when it is due, and begins the talk about its active one.</summary>
public sealed class NPC_QuestController : Component, IQuestListener
{
    /// <summary>A pier that the hero has mended by himself needs no quest.</summary>
    private const string WharfQuest = "TonyPickaxeQuest_ReliableWharf";

    private static readonly InstanceHolder<NPC_QuestController> only = new();
    private static readonly PerRun<List<NpcQuestDatabase>> lines = new(() => []);

    public static NPC_QuestController? Instance => only.Value;

    /// <summary>The content adds its lines here.</summary>
    public static List<NpcQuestDatabase> questDatabases => lines.Value;

    public DateTime DateLastVisit
    {
        get => ReadDate("lastDateVisit");
        set => WriteDate("lastDateVisit", value);
    }

    public NpcQuestDatabase? GetNpcQuestDatabase(string lineName) => questDatabases.Find(line => line.questLineName == lineName);

    public QuestEssence? GetQuestEssence(NpcQuestDatabase line, string questID) => Array.Find(line.questList, essence => essence.quest == questID);

    /// <summary>The id of the quest launched last; empty while the line has never launched.</summary>
    public string GetLastQuest(string lineName) => PlayerPrefsExtend.GetString(lineName);

    public int GetLastQuestID(NpcQuestDatabase line) => Array.FindIndex(line.questList, essence => essence.quest == GetLastQuest(line.questLineName));

    public QuestEssence? GetNextQuestEssence(NpcQuestDatabase line, int index) => line.questList.ElementAtOrDefault(index + 1);

    public QuestEssence? GenerateQuestEssance(NpcQuestDatabase line) => GetNextQuestEssence(line, GetLastQuestID(line));

    /// <summary>Now, when none is stored or it can't be read, or when it was stored while the clock was wrong: no quest waits that long.</summary>
    public DateTime GetQuestLaunchDate(string lineName)
    {
        DateTime date = ReadDate(lineName + "_LaunchDate"), now = TrustedClock.UtcNow;
        var next = GetNpcQuestDatabase(lineName) is { } line ? GenerateQuestEssance(line) : null;
        return next != null && date > now.AddSeconds(Math.Max(next.launchDelayMin, next.launchDelayMax)) ? now : date;
    }

    public QuestEssence? GetCurrentQuest(string lineName) => GetQuestEssenceFromJournal(GetNpcQuestDatabase(lineName), QuestState.Active);

    public QuestEssence? GetQuestEssenceFromJournal(NpcQuestDatabase? line, QuestState state) =>
        line?.questList.FirstOrDefault(essence => QuestHelper.GetQuestFromJounral(QuestJournal.Instance, essence.quest, state) != null);

    /// <summary>The first quest of a line is always due; a later one when none is active and its date has come.</summary>
    public void LaunchIfDue(string lineName)
    {
        if (GetNpcQuestDatabase(lineName) is { } line && (GetLastQuest(lineName).Length == 0 || IsDue(lineName))) LaunchQuestEssance(line);
    }

    public QuestEssence? LaunchQuestEssance(string lineName) => GetNpcQuestDatabase(lineName) is { } line ? LaunchQuestEssance(line) : null;

    public QuestEssence? LaunchQuestEssance(NpcQuestDatabase line)
    {
        if (GenerateQuestEssance(line)?.quest == WharfQuest && PlayerPrefsExtend.GetInt("PierRepaired") > 0)
            PlayerPrefsExtend.SetString(line.questLineName, WharfQuest);
        if (GenerateQuestEssance(line) is not { } next) return null;
        AddQuestEssence(line, next);
        return next;
    }

    /// <summary>Stored before it begins: its first step may already ask for the next quest.</summary>
    public void AddQuestEssence(NpcQuestDatabase line, QuestEssence essence)
    {
        TypedBus.Send(TOGGLE_EXCLAMATION_NOTE, line.questLineName, true);
        PlayerPrefsExtend.SetString(line.questLineName, essence.quest);
        QuestHelper.AddQuest(QuestJournal.Instance, QuestDatabase.FindAnywhere(essence.quest));
    }

    public void ClearQuestLine(NpcQuestDatabase line)
    {
        foreach (var essence in line.questList) QuestJournal.Instance?.DeleteQuest(essence.quest);
        PlayerPrefsExtend.DeleteKey(line.questLineName);
    }

    /// <summary>Every line that has begun and is due.</summary>
    public void LaunchAllDBQuestEssance()
    {
        foreach (var line in questDatabases.Where(line => GetLastQuest(line.questLineName).Length > 0 && IsDue(line.questLineName)))
        {
            LaunchQuestEssance(line);
            TypedBus.Send(TOGGLE_EXCLAMATION_NOTE, line.questLineName, true);
        }
    }

    public void ExecuteQuestEssence(QuestEssence? essence, string npcName, float delay)
    {
        if (essence is null) return;
        TypedBus.Send(START_INTERACTION);
        StartRoutine(PassToNextStep(essence, npcName, delay));
    }

    /// <summary>A quest asks for the next one of its line.</summary>
    public void Heard(QuestMessage message)
    {
        TypedBus.Send(TOGGLE_EXCLAMATION_NOTE, message.Parameter, false);
        if (GetNpcQuestDatabase(message.Parameter) is not { } line || GenerateQuestEssance(line) is not { } next) return;
        int delay = next.launchDelay;
        Log.Detail($"questLine: {line.questLineName} will launch: {delay}");
        WriteDate(line.questLineName + "_LaunchDate", TrustedClock.UtcNow.AddSeconds(delay));
    }

    protected override void Created()
    {
        if (only.Keep(this)) QuestBus.Listen(this, MESSAGE_LaunchQuestEssance);
    }

    private static DateTime ReadDate(string key) =>
        DateTime.TryParse(PlayerPrefsExtend.GetString(key), CultureInfo.InvariantCulture, out var date) ? date : TrustedClock.UtcNow;

    private static void WriteDate(string key, DateTime date) => PlayerPrefsExtend.SetString(key, date.ToString(CultureInfo.InvariantCulture));

    private bool IsDue(string lineName) => GetCurrentQuest(lineName) is null && GetQuestLaunchDate(lineName) <= TrustedClock.UtcNow;

    private IEnumerator<Wait> PassToNextStep(QuestEssence essence, string npcName, float delay)
    {
        yield return Wait.Seconds(delay);
        QuestBus.Send(this, $"StartInteraction:{essence.quest}:{npcName}");
        yield return Wait.EndOfFrame;
        QuestBus.Send(this, $"PostStartInteraction:{essence.quest}:{npcName}");
    }
}
