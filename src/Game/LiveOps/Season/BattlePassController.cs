/*
 * Keeps the season's points, premium flag, dates, tasks and claims in stored preferences, and
 * works out level and state from them on each read. The static members need no controller, while
 * the instance holds task and reward lists built from the store. When the stored season number
 * changes or first tasks are owed, the next FollowSeason rebuilds those lists through
 * InitVariables. Save writes them back, and Save and AddPoints both notify listeners.
 */
using Tavrel.Game.Core;

namespace Tavrel.Game.LiveOps;

/// <summary>
/// The season: points, levels and the premium row. Its number and dates come from outside at any time, so everything that changes
/// its progress first makes sure that it still holds the stored season.
/// </summary>
public sealed partial class BattlePassController : TaskOwner
{
    public const int points_per_level = 20;
    public const string SeasonKey = "BP_SeasonNumber", StartKey = "BP_StartDate", EndKey = "BP_EndDate", FirstTasksKey = "BP_firstInitTask";
    private static readonly InstanceHolder<BattlePassController> instance = new();

    /// <summary>
    /// What ClearSave deletes. A new key that belongs to one season must be added here, or its
    /// value carries over into the next. UnclaimedKey stays out, because those rewards must outlive
    /// the season.
    /// </summary>
    private static readonly string[] keys =
    [
        "BP_Level", "BP_Points", "BP_tasks", "BP_reward", SeasonKey, StartKey, EndKey, "BP_premium", "BP_DateEndDailyTasks",
        StartShownKey, BeforeEndShownKey, EndShownKey,
    ];

    /// <summary>
    /// Must be set before Created runs, since InitVariables reads its rewards and templates.
    /// </summary>
    public BattlePassConfig config = null!;

    public static BattlePassController? Instance => instance.Value;
    public static int BP_Points => (int)MathF.Round(StoredRecord.ReadNumber("BP_Points", 0, 0, int.MaxValue / 2));
    /// <summary>
    /// With 47 points the level is 2, with 7 points towards the next. From 500 points on it stays
    /// 25, though points still add up.
    /// </summary>
    public static int BP_Level => Math.Min(BP_Points / points_per_level, BattlePassConfig.MAX_LEVEL);
    public static int Current_BP_level_Points => BP_Points % points_per_level;
    public static bool BP_Premium => PlayerPrefsX.GetBool("BP_premium");
    public static DateTime StartDate => UtilityDateTime.GetDateTimeFromPrefs(StartKey);
    public static DateTime EndDate => UtilityDateTime.GetDateTimeFromPrefs(EndKey);
    public string SeasonNumber { get; private set; } = "";
    public List<BattlePassRewardState> BP_RewardStateList { get; } = [];
    protected override bool IsBattlePass => true;
    protected override string DateKey => "BP_DateEndDailyTasks";

    /// <summary>The state of the season. Without stored dates it is over.</summary>
    public static BattlePassState GetBattlePassState()
    {
        // Both ends belong to the season: it is active at the very moment of StartDate and of
        // EndDate.
        if (LiveOpsConfig.Now < StartDate) return BattlePassState.NotStartedYet;
        if (LiveOpsConfig.Now <= EndDate) return BattlePassState.Active;
        return BattlePassState.Completed;
    }

    /// <summary>Forgets all that was reached in the last season. Its unclaimed rewards are kept for its end message.</summary>
    public static void ClearSave()
    {
        // Has to come first, because it reads the level, claims and premium flag that the next
        // line deletes.
        KeepUnclaimed();
        Array.ForEach(keys, PlayerPrefsExtend.DeleteKey);
    }

    public static void AddPoints(int deltaPoints)
    {
        if (deltaPoints < 0) return;
        PlayerPrefsExtend.SetFloat("BP_Points", BP_Points + deltaPoints);
        // Worked out from the points stored just above, so the order matters.
        PlayerPrefsExtend.SetFloat("BP_Level", BP_Level);
        Instance?.NotifyChanged();
    }

    public override void Save()
    {
        // Writes the lists as they stand without comparing seasons, so they must already belong to
        // the stored one.
        PlayerPrefsExtend.SetString("BP_tasks", JsonHelper.ToJson([.. TaskList.Select(task => new BattlePassTaskSaveData
        {
            id = task.id, taskType = task.taskType, tier = task.tier, amountCurrent = task.amountCurrent, state = task.state,
            isDailyTask = task.isDailyTask, isPremium = task.isPremium,
        })]));
        PlayerPrefsExtend.SetString("BP_reward", JsonHelper.ToJson([.. BP_RewardStateList]));
        NotifyChanged();
    }

    /// <summary>Reads the stored season anew if another one has begun.</summary>
    /// <returns>Whether it is still the one that it held.</returns>
    public bool FollowSeason()
    {
        // InitVariables copies the number and deletes the flag, so the next call returns true. On
        // false, tasks that a caller still holds are no longer in TaskList.
        if (SeasonNumber == PlayerPrefsExtend.GetString(SeasonKey) && !PlayerPrefsX.GetBool(FirstTasksKey)) return true;
        InitVariables();
        return false;
    }

    protected override void Created()
    {
        instance.Claim(this);
        InitVariables();
    }

    protected override void CheckDay()
    {
        FollowSeason();
        if (GetBattlePassState() != BattlePassState.Completed) base.CheckDay();
    }

    private static List<T> StoredList<T>(string key) => [.. StoredRecord.Read(key, JsonHelper.FromJson<T>)?.OfType<T>() ?? []];

    private void InitVariables()
    {
        SeasonNumber = PlayerPrefsExtend.GetString(SeasonKey);
        LoadDay();
        TaskList.Clear();
        // The premium mark is restored separately: DrawDailyTasks gives it to a daily task whose
        // template may not have it.
        foreach (var entry in StoredList<BattlePassTaskSaveData>("BP_tasks"))
            Restore(GetTaskTemplate(entry.id), entry.tier, entry.state, entry.amountCurrent)?.isPremium = entry.isPremium;
        SortBattlePassTasks();
        BP_RewardStateList.Clear();
        BP_RewardStateList.AddRange(StoredList<BattlePassRewardState>("BP_reward"));
        // Gives each level a state, which StateOf relies on when it looks one up.
        foreach (var reward in config.battlePassRewardList)
            if (!BP_RewardStateList.Exists(state => state.level == reward.level)) BP_RewardStateList.Add(new() { level = reward.level });
        // The flag is deleted only after the draw, so a draw that fails is tried again.
        if (PlayerPrefsX.GetBool(FirstTasksKey)) FirstInitTasks();
        PlayerPrefsExtend.DeleteKey(FirstTasksKey);
        NotifyChanged();
    }
}
