/*
 * Reads three tables into one LiveOpsConfig. Register makes Read the source of the config, and
 * SeasonSupplier calls Read itself; each call reads the tables anew and returns new objects. Rows
 * are first grouped by list or set, then put together in the order of the tables.
 */
namespace Tavrel.Content.LiveOps;

/// <summary>Reads the tasks, the season's rewards and the calendar from the tables beside this file.</summary>
[ContentModule]
internal static class LiveOpsTables
{
    /// <summary>
    /// The place in this array is the place in the amounts column, so the order matters and a row
    /// can have numbers in the first six places only.
    /// </summary>
    private static readonly Tier[] tiers = [Tier.T0, Tier.T1, Tier.T2, Tier.T3, Tier.T4, Tier.T5];

    public static void Register() => LiveOpsConfig.Source.Value = Read;

    public static LiveOpsConfig Read()
    {
        var tasks = Table.ReadAll("tasks.tsv").Select(ReadTask).ToLookup(template => template.isDailyTask);
        var days = Table.ReadAll("calendar.tsv").ToLookup(row => row["set"], ReadDay);
        var levels = Table.ReadAll("season.tsv").Select(row =>
            new BattlePassReward(row.Whole("level"), PackTables.ReadEntries(row["free"]), PackTables.ReadEntries(row["premium"])));
        // Tasks that aren't daily, premium ones among them, go to the season. A set that no row
        // names gives an empty list, not an error.
        return new([.. tasks[true]], new([.. levels], [.. tasks[false]]), new([.. days["first"]], [.. days["other"]]));
    }

    private static BaseTaskTemplate ReadTask(TableRow row)
    {
        var type = row.Word<TaskType>("type");
        // Index comes before Where, so a dash skips its tier without moving the later ones. With
        // amounts "5 - 10" and gold 20, T0 gets 5 and 20, T1 is left out, and T2 gets 10 and 21,
        // since 2 / 2 adds one.
        var amounts = row["amounts"].Split(' ').Index().Where(cell => cell.Item != "-")
            .Select(cell => new TierAmount(tiers[cell.Index], int.Parse(cell.Item), row.Whole("gold") + cell.Index / 2, row.Whole("points")));
        var template = new BaseTaskTemplate(row["id"], type, [.. amounts])
        {
            iconResourcePath = row["icon"], isDailyTask = row["list"] == "daily", isPremium = row["list"] == "premium",
        };
        // The counter is fetched only for its class, which decides how the about column is read; a
        // type without a counter stops the reading with an error.
        return DailyTaskFactory.Get(type) switch
        {
            ItemTask => template with { itemName = row.Word<ItemName>("about") },
            PlaceTask => template with { sceneName = row.Word<SceneName>("about") },
            DailyTaskKillEnemy => template with { classification = [.. row["about"].Split(',').Select(row.Known<Classification>)] },
            null => throw row.Wrong($"nothing counts {type}"),
            _ => template,
        };
    }

    /// <summary>
    /// Each entry is cut at any of the three signs into a name and three whole numbers:
    /// "Name:1-3@50" gives 1, 3 and 50. As the dash is a separator, no number can be negative.
    /// </summary>
    private static DR_SettingDay ReadDay(TableRow row) => new(row.Word<DR_DayCategory>("type"),
    [
        .. from entry in row["items"].Split(' ')
        let cells = entry.Split(':', '-', '@')
        select new DR_SettingItem(row.Known<ItemName>(cells[0]), int.Parse(cells[1]), int.Parse(cells[2]), int.Parse(cells[3])),
    ]);
}
