using Tavrel.Game.Core;

namespace Tavrel.Game.LiveOps;

/// <summary>The tables of daily play and the season. Without them there are no tasks, no calendar and no season.</summary>
public sealed record LiveOpsConfig(BaseTaskTemplate[] TaskTemplatesList, BattlePassConfig BattlePass, DailyRewardModel Calendar)
{
    public static readonly PerRun<Func<LiveOpsConfig>?> Source = new(() => null);

    /// <summary>Tasks and seasons go by the device's own clock.</summary>
    internal static DateTime Now => TrustedClock.Device.GetLocalNow().DateTime;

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

    /// <summary>The earliest of all dates when none is stored, or none that can be read.</summary>
    internal static DateTime StoredDate(string key) =>
        StoredRecord.Read<object>(key, text => UtilityDateTime.FromText(text)) as DateTime? ?? DateTime.MinValue;
}
