using Tavrel.Game.Backend;
using Tavrel.Game.Core;

namespace Tavrel.Game.LiveOps;

/// <summary>The tasks that earn points: three a day, and a few that last the season and are replaced as they are done.</summary>
public sealed partial class BattlePassController
{
    private const int countFreeTasks = 2, countPremiumTasks = 1, countDailyTasks = 3;

    private static BaseTaskTemplate[] DailyTemplates => DailyTasksController.Instance?.TaskTemplatesList ?? [];

    public BaseTaskTemplate? GetTaskTemplate(string id) =>
        config.LongTermTaskTemplateList.Concat(DailyTemplates).FirstOrDefault(template => template.id == id);

    public override BaseGameTask? AddTask(BaseTaskTemplate template)
    {
        var task = base.AddTask(template);
        SortBattlePassTasks();
        return task;
    }

    /// <summary>Adds one of another kind in place of a task that is done or given up.</summary>
    public BaseGameTask? AddRandomTask(BaseGameTask old) => AddOneOf((old.isDailyTask ? DailyTemplates : config.LongTermTaskTemplateList)
        .Where(template => template.taskType != old.taskType && (old.isDailyTask || template.isPremium == old.Template.isPremium)));

    public override void TaskUpdateState(BaseGameTask task, int amount)
    {
        if (!FollowSeason() || !TaskList.Contains(task) || task.state != GameTaskState.Active) return;
        if (task.isPremium && !BP_Premium || GetBattlePassState() != BattlePassState.Active) return;
        if (Advance(task, amount))
        {
            AddPoints(task.rewardPoints);
            if (!task.isDailyTask) AddRandomTask(task);
            Tell("BattlePass/BattlePass_TaskComplete", task);
        }
        Save();
    }

    /// <summary>Exchanges a task for another, for gold. Without enough of that, the store opens.</summary>
    /// <returns>The new task, if one was left to draw.</returns>
    public BaseGameTask? OnResetTask(BaseGameTask task)
    {
        if (!FollowSeason() || !TaskList.Contains(task) || !Pay(BattlePassConfig.COIN_PRICE_RESET_TASK)) return null;
        TaskList.Remove(task);
        GameAnaliticsManager.Instance?.BattlePassFinishQuest(PlayerPrefsExtend.GetString(SeasonKey), task.id, "reset");
        var replacement = AddRandomTask(task);
        Save();
        return replacement;
    }

    protected override void DrawDailyTasks()
    {
        TaskList.RemoveAll(task => task.isDailyTask);
        ChoiseTasks(DailyTemplates, countDailyTasks);
        TaskList.FindLast(task => task.isDailyTask)?.isPremium = true;
    }

    private void FirstInitTasks()
    {
        TaskList.RemoveAll(task => !task.isDailyTask);
        ChoiseTasks([.. config.LongTermTaskTemplateList.Where(template => !template.isPremium)], countFreeTasks);
        ChoiseTasks([.. config.LongTermTaskTemplateList.Where(template => template.isPremium)], countPremiumTasks);
        Save();
    }

    private void SortBattlePassTasks()
    {
        BaseGameTask[] sorted = [.. TaskList.OrderBy(task => task.state == GameTaskState.Completed).ThenBy(task => task.isPremium)];
        TaskList.Clear();
        TaskList.AddRange(sorted);
    }
}
