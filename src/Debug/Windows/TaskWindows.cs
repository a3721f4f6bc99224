/*
 * Three debug windows over three task systems: the season, today's tasks and the older daily
 * tasks. The first two list templates, and a press hands the template to their Restart; the third
 * lists tasks that haven't reached Success, and a press tries to take the reward. Each Build adds
 * its own controls before base.Build, and Entries copes with a missing controller or game manager
 * by leaving out its tasks.
 */
namespace Tavrel.Debug;

/// <summary>Puts a task of any template into the season, in place of the first of its kind.</summary>
public sealed class DebugBattlePassContoller : DebugListWindow
{
    public override string Title => "Season";
    protected override string Prefix => "task__";

    public static void Restart(BaseTaskTemplate task)
    {
        if (BattlePassController.Instance is not { } season) return;
        // FindAll makes a new list, and does so before AddTask, so the new task isn't in it.
        var old = season.TaskList.FindAll(other => other.isDailyTask == task.isDailyTask);
        // Nothing is removed if AddTask returns null or there was no task of this kind. With old
        // tasks a and b and a new a, the old a goes, while the look into old is there to spare the
        // new one of the same id.
        if (season.AddTask(task) != null && old is [var first, ..]) season.TaskList.RemoveAll(other => other.id == first.id && old.Contains(other));
    }

    protected override void Build()
    {
        foreach (int points in (int[])[5, BattlePassController.points_per_level])
            AddButton($"AddPoints{points}", $"Points +{points}", () => BattlePassController.AddPoints(points));
        AddDestructiveButton("ClearSave", "Clear the season", BattlePassController.ClearSave);
        base.Build();
    }

    protected override IEnumerable<DebugEntry> Entries() => (BattlePassController.Instance?.config.LongTermTaskTemplateList ?? [])
        .Concat(DailyTasksController.Instance?.TaskTemplatesList ?? []).Select(task => new DebugEntry(task.id, () => Restart(task)));
}

/// <summary>Adds a daily task of any template, or draws today's anew.</summary>
public sealed class DebugDailyTasksContoller : DebugListWindow
{
    public override string Title => "Daily tasks";
    protected override string Prefix => "task__";

    public static void Restart(BaseTaskTemplate task)
    {
        DailyTasksController.Instance?.AddTask(task);
        DailyTasksController.Instance?.Save();
    }

    protected override void Build()
    {
        AddButton("resetBtn", "Draw anew", () => DailyTasksController.Instance?.RefreshDailyTasks());
        base.Build();
    }

    protected override IEnumerable<DebugEntry> Entries() =>
        DailyTasksController.Instance?.TaskTemplatesList.Select(task => new DebugEntry(task.id, () => Restart(task))) ?? [];
}

/// <summary>The older daily tasks, which run from the time that this is first opened.</summary>
public sealed class DailyTaskListOld : DebugListWindow
{
    private Label timer = null!;

    public override string Title => "Older daily tasks";
    protected override int Columns => 1;

    /// <summary>
    /// Sits on the parent of this window's object, and is made at the first use if it isn't there.
    /// </summary>
    private DailyTasksOld Holder => Object.Parent!.GetOrAdd<DailyTasksOld>();

    protected override void Build()
    {
        timer = AddLine("timer");
        base.Build();
        Holder.Changed += Refill;
    }

    protected override void Frame() =>
        timer.Text = Translations.Format("Quest_Popup/DailyTasksTimer") + UtilityDateTime.FormatDateTime(Holder.totalTime);

    /// <summary>
    /// With a count of 5 and a progress of 2, "{[countFact]}/{[count]}" becomes "2/5"; the closing
    /// brackets keep the two placeholders apart.
    /// </summary>
    protected override IEnumerable<DebugEntry> Entries() => GameManager.Instance == null ? [] :
        from task in Holder.taskList
        where task.status != DailyTaskStatus.Success
        let text = Translations.Format(task.message).Replace("{[count]}", $"{task.count}").Replace("{[countFact]}", $"{task.Progress}")
        select new DebugEntry($"Task {task.index}", () => Take(task), $"{text}   +{task.reward}", ItemManager.database[(ItemName)task.itemID].icon);

    private void Take(DailyTask task)
    {
        // A task that can't be taken yet goes to ReclameFunc only if its type is Video. The error
        // appears for other types, and when ReclameFunc returns false.
        if (task.CanTake) Holder.GetReward(task);
        else if (task.type != DailyTaskType.Video || !Holder.ReclameFunc(task)) DebugLogError("It is not done yet.");
    }
}
