namespace Tavrel.Debug;

/// <summary>Puts a task of any template into the season, in place of the first of its kind.</summary>
public sealed class DebugBattlePassContoller : DebugListWindow
{
    public override string Title => "Season";
    protected override string Prefix => "task__";

    public static void Restart(BaseTaskTemplate task)
    {
        if (BattlePassController.Instance is not { } season) return;
        var old = season.TaskList.FindAll(other => other.isDailyTask == task.isDailyTask);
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
