/*
 * Holds the day's three tasks, counts their progress and sends gold for each that is completed.
 * Created loads the day and then rebuilds the tasks from the save by finding their templates.
 * TaskUpdateState advances a task, rewards and announces its completion, and saves after every
 * call. Drawing, advancing and restoring rely on the base class TaskOwner, which the battle pass
 * shares.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Quests;

namespace Tavrel.Game.LiveOps;

/// <summary>One task as it is stored. The rest follows from its template.</summary>
public class DailyTaskSaveData
{
    public string id = "";
    public TaskType taskType;
    public Tier tier;
    public int amountCurrent;
    public GameTaskState state;
}

/// <summary>Three tasks for each day. Each pays its gold the moment it is done.</summary>
public sealed class DailyTasksController : TaskOwner, IDailyTasks
{
    public sealed class SaveData
    {
        public List<DailyTaskSaveData> dailyTaskSaveDataList = [];
    }

    private const string _keySave = "DailyTasksSave";
    private static readonly InstanceHolder<DailyTasksController> instance = new();

    /// <summary>
    /// Must be filled before Created, which looks up stored tasks in it. BattlePassController draws
    /// its own daily tasks from the same list.
    /// </summary>
    public BaseTaskTemplate[] TaskTemplatesList = [];

    public static DailyTasksController? Instance => instance.Value;
    public int ActiveCount => TaskList.Count(task => task.state == GameTaskState.Active);
    protected override bool IsBattlePass => false;
    protected override string DateKey => "DailyTasks_DateEnd";

    public BaseTaskTemplate? GetTaskTemplate(string id) => Array.Find(TaskTemplatesList, template => template.id == id);

    public override BaseGameTask? AddTask(BaseTaskTemplate template)
    {
        var task = base.AddTask(template);
        // The base may add nothing and return null, and then there is nothing to announce.
        if (task != null) Announce(task);
        return task;
    }

    public override void TaskUpdateState(BaseGameTask task, int amount)
    {
        // A task that is no longer active is not advanced, so later events can't earn its gold
        // again.
        if (task.state == GameTaskState.Active && Advance(task, amount))
        {
            // For these tasks rewardPoints holds the gold of the tier's row, before scaling.
            Rewards.Send(ItemName.Resources_Gold, QuestRewardManager.ScaleGoldReward(task.rewardPoints));
            Tell("DailyTasks/TaskComplete", task);
            Announce(task);
        }
        Save();
    }

    public override void Save()
    {
        var entries = TaskList.Select(task => new DailyTaskSaveData
        {
            id = task.id, taskType = task.taskType, tier = task.tier, amountCurrent = task.amountCurrent, state = task.state,
        });
        PlayerPrefsExtend.SetString(_keySave, JsonHelper.WriteRecord(new SaveData { dailyTaskSaveDataList = [.. entries] }));
        NotifyChanged();
    }

    protected override void Created()
    {
        instance.Claim(this);
        LoadDay();
        // The stored list may be null or hold null entries, whatever its declared type says. Both
        // are passed over below.
        List<DailyTaskSaveData?>? stored = StoredRecord.Read(_keySave, JsonHelper.ReadRecord<SaveData>)?.dailyTaskSaveDataList!;
        foreach (var entry in stored?.OfType<DailyTaskSaveData>() ?? [])
            Restore(GetTaskTemplate(entry.id), entry.tier, entry.state, entry.amountCurrent);
    }

    protected override void DrawDailyTasks()
    {
        // Yesterday's tasks go whether done or not, and unfinished progress goes with them.
        TaskList.Clear();
        ChoiseTasks(TaskTemplatesList, 3);
    }

    private void Announce(BaseGameTask task) => QuestBus.Send(this, ActiveQuestsCounter.DailyTaskStateChangedMessage, task.id);
}
