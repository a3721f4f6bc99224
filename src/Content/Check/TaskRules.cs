namespace Tavrel.Content.Check;

/// <summary>A task is drawn for every hero of its tier, so the least of them must be able to do it.</summary>
public sealed class EveryTaskCanBeDoneAtItsTier : Rule
{
    /// <summary>The first level of each tier. A newcomer is at the third within his first day.</summary>
    private static readonly Dictionary<Tier, int> firstLevels =
        new() { [Tier.T0] = 3, [Tier.T1] = 6, [Tier.T2] = 13, [Tier.T3] = 23, [Tier.T4] = 33, [Tier.T5] = 43 };

    public override IEnumerable<Fault> Check()
    {
        var tables = LiveOpsTables.Read();
        var economy = new Economy();
        int[] levels = economy.Levels(withAwaited: false);
        return from task in tables.TaskTemplatesList.Concat(tables.BattlePass.LongTermTaskTemplateList)
               let tier = task.tierAmountsList.Min(row => row.tier)
               let needed = LevelFor(task, economy, levels)
               where needed > firstLevels[tier]
               select Fault.In("tasks.tsv", task.id, $"{task.id} is asked at {tier}, but can be done only from level {needed}");
    }

    private static int LevelFor(BaseTaskTemplate task, Economy economy, int[] levels) => task.taskType switch
    {
        // The first is a sure yield; chance finds are listed after those.
        TaskType.MinedResources => new GatheringSupplier().Supplies().Where(supply => supply.Item == task.itemName)
            .Select(supply => supply.Level).FirstOrDefault(Economy.Never),
        TaskType.CraftItems or TaskType.CookFood or TaskType.Grow or TaskType.CraftMedicine => economy.Steps
            .Where(step => step.Blueprint.resultItem!.ID == (uint)task.itemName)
            .Select(step => Math.Max(step.Blueprint.accessLevel, Economy.LevelOfNeeds(step, levels).Level)).Append(Economy.Never).Min(),
        _ => DailyTaskFactory.Get(task.taskType) switch
        {
            ItemTask => levels[(int)task.itemName],
            PlaceTask => Atlas.Places.FirstOrDefault(place => place.Scene == task.sceneName)?.MinLevel ?? Economy.Never,
            _ => 0,
        },
    };
}
