namespace Tavrel.Game.LiveOps;

/// <summary>The tables of daily play and the season. Without them there are no tasks, no calendar and no season.</summary>
public sealed record LiveOpsConfig(BaseTaskTemplate[] TaskTemplatesList, BattlePassConfig BattlePass, DailyRewardModel Calendar)
{
    public static readonly PerRun<Func<LiveOpsConfig>?> Source = new(() => null);

    /// <summary>The clock of all stored dates, so that tasks, season and calendar agree about the day.</summary>
    internal static DateTime Now => TrustedClock.Now;

    /// <summary>Makes the controllers, once in a run.</summary>
    public static void Begin()
    {
        if (DailyTasksController.Instance != null || Source.Value?.Invoke() is not { } config) return;
        var holder = new SceneObject("LiveOps");
        Scenes.Keep(holder);
        holder.Add<DailyTasksController>(daily => daily.TaskTemplatesList = config.TaskTemplatesList);
        holder.Add<BattlePassController>(season => season.config = config.BattlePass);
        holder.Add<BattlePassServerConfig>();
        holder.Add<DailyRewardController>(calendar => calendar.model = config.Calendar);
    }
}
