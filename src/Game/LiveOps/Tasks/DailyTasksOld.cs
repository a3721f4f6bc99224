using System.Xml.Serialization;
using Kestrin.Holdfast;
using Tavrel.Game.Backend;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;

namespace Tavrel.Game.LiveOps;

public enum DailyTaskType { None, Video, CollectItems, Craft }

public enum DailyTaskStatus { None, Agree, Reward, Success }

public sealed class DailyTask
{
    /// <summary>The number of the list that it was drawn from.</summary>
    [XmlAttribute]
    public int index;
    public string message = "";
    public DailyTaskType type;
    public int itemID, count, countFact;
    public DailyTaskStatus status;
    public int reward;

    public int Progress => type is DailyTaskType.CollectItems or DailyTaskType.Craft ? (int)InventoryManager.GetItemCount((uint)itemID) : countFact;
    public bool CanTake => type == DailyTaskType.Video ? status == DailyTaskStatus.Reward : status == DailyTaskStatus.Agree && Progress >= count;
}

/// <summary>The older daily tasks: carry so many of three items, for gold. The daily tasks have replaced them in the game's scenes.</summary>
public sealed class DailyTasksOld : Component
{
    [XmlRoot("DailyTasks")]
    public sealed class Record
    {
        [XmlArray("Tasks"), XmlArrayItem("task")]
        public List<DailyTask> tasks = [];
    }

    private sealed record GenItem(int itemID, int count);

    private const string TasksKey = "DailyTasks", TimeKey = "DailyTaskTimeNext";
    private const int TasksADay = 3;

    private static readonly (int Message, GenItem[] Items)[] candidates =
    [
        (2, [.. Of([24, 38, 42, 59, 63, 71, 80, 82, 83, 84, 88, 94], 2, 4), .. Of([25, 28], 6, 8, 10), .. Of([27], 16, 20), .. Of([29], 10, 20),
            .. Of([122], 3, 5)]),
        (3, [.. Of([31, 15, 254], 10, 20), .. Of([4, 5, 12, 13, 14], 3, 5), .. Of([9], 4, 8), .. Of([18], 2, 4), .. Of([20], 2, 5),
            .. Of([95, 253], 5, 10)]),
        (4, [.. Of([98, 287, 288, 289, 290, 291, 299, 300, 301, 302], 2, 3)]),
        (11, [new(21, 5), new(22, 2), .. Of([275, 276, 277, 278, 271], 1)]),
        (5, [.. Of([.. Enumerable.Range(308, 25), .. Enumerable.Range(338, 14)], 1)]),
        (6, [.. Of([.. Enumerable.Range(292, 7), .. Enumerable.Range(303, 5)], 1), new(298, 2)]),
    ];

    public List<DailyTask> taskList = [];

    /// <summary>Seconds until they are drawn anew.</summary>
    public float totalTime;

    public event Action? Changed;

    public static DailyTasksOld? Instance => World.Find<DailyTasksOld>();

    public int NumberTasks() => taskList.Count(task => task.status is DailyTaskStatus.Agree or DailyTaskStatus.Reward);

    /// <summary>The items stay in the bag.</summary>
    public void GetReward(DailyTask task)
    {
        if (task.CanTake) Pay(task);
    }

    public bool ReclameFunc(DailyTask task) => AdManager.ShowVideo(AdManager.RewardType.DailyTask, () => Pay(task));

    public void GenDailyTasksList()
    {
        UtilityDateTime.SetDateTimeToPrefs(TimeKey, TrustedClock.UtcNow.AddDays(1));
        SetTotalTime();
        taskList = [.. candidates.Select((candidate, i) => Draw(i + 1, candidate.Message, Chance.Of(candidate.Items)))];
        while (taskList.Count > TasksADay) taskList.Remove(Chance.Of(taskList));
        SaveDailyTasksList();
    }

    protected override void Created()
    {
        SetTotalTime();
        if (totalTime >= 0 && StoredRecord.Read(TasksKey, XMLHelper.Deserialize<Record>) is { } stored) taskList = stored.tasks;
        else GenDailyTasksList();
    }

    protected override void Frame()
    {
        if ((totalTime -= GameTime.Delta) < 0) GenDailyTasksList();
    }

    private static IEnumerable<GenItem> Of(int[] items, params int[] targets) =>
        items.SelectMany(_ => targets, (item, target) => new GenItem(item, target));

    private static DailyTask Draw(int index, int message, GenItem row) => new()
    {
        index = index, message = "Quest_Popup/DailyQuest_" + message, itemID = row.itemID, count = row.count, status = DailyTaskStatus.Agree,
        type = index == candidates.Length ? DailyTaskType.Craft : DailyTaskType.CollectItems, reward = index == candidates.Length ? 10 : 5,
    };

    private void Pay(DailyTask task)
    {
        if (task.status == DailyTaskStatus.Success || GameManager.Instance is not { } game) return;
        task.status = DailyTaskStatus.Success;
        game.EarnGold(QuestRewardManager.ScaleGoldReward(task.reward));
        SaveDailyTasksList();
    }

    private void SaveDailyTasksList()
    {
        PlayerPrefsExtend.SetString(TasksKey, XMLHelper.Serialize(new Record { tasks = taskList }));
        Changed?.Invoke();
    }

    private void SetTotalTime()
    {
        DateTime now = TrustedClock.UtcNow, next = PlayerPrefsExtend.HasKey(TimeKey) ? UtilityDateTime.GetDateTimeFromPrefs(TimeKey) : default;
        if (next > now.AddDays(1)) UtilityDateTime.SetDateTimeToPrefs(TimeKey, next = now.AddDays(1));
        totalTime = (float)(next - now).TotalSeconds;
    }
}
