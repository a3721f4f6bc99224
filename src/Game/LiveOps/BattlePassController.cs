using Tavrel.Game.Core;

namespace Tavrel.Game.LiveOps;

/// <summary>The season, as far as the start of the game has to do with it.</summary>
public static class BattlePassController
{
    private static readonly string[] keys =
    [
        "BP_Level", "BP_Points", "BP_tasks", "BP_reward", "BP_SeasonNumber", "BP_StartDate", "BP_EndDate", "BP_premium", "BP_DateEndDailyTasks",
        "BP_StartMessageIsShown", "BP_BeforeEndMessageIsShown", "BP_EndMessageIsShown",
    ];

    /// <summary>Forgets all that was reached in the last season.</summary>
    public static void ClearSave() => Array.ForEach(keys, PlayerPrefsExtend.DeleteKey);
}
