using Kestrin.Holdfast;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;

namespace Tavrel.Game.LiveOps;

/// <summary>A season may be replaced by the next before its end message was shown. What it still owed outlives its keys.</summary>
public sealed partial class BattlePassController
{
    private const string UnclaimedKey = "BP_Unclaimed";

    private static bool HasUnclaimed => PlayerPrefsExtend.GetString(UnclaimedKey) != "";

    /// <summary>Works on the stored keys alone: at the start of the game there is no controller yet.</summary>
    private static void KeepUnclaimed()
    {
        if (BP_Level == 0 || LiveOpsConfig.Source.Value?.Invoke() is not { } tables) return;
        var states = StoredList<BattlePassRewardState>("BP_reward");
        var owed = StoredList<DR_StackItem>(UnclaimedKey);
        owed.AddRange(
            from reward in tables.BattlePass.battlePassRewardList
            where reward.level <= BP_Level
            from entry in reward.Unclaimed(states.Find(state => state.level == reward.level) ?? new(), BP_Premium)
            select new DR_StackItem { idItem = (int)entry.item, count = entry.number });
        if (owed.Count > 0) PlayerPrefsExtend.SetString(UnclaimedKey, JsonHelper.ToJson([.. owed]));
    }

    private void HandOverUnclaimed()
    {
        var owed = StoredList<DR_StackItem>(UnclaimedKey).ConvertAll(entry => new StoreItem((ItemName)entry.idItem, entry.count));
        PlayerPrefsExtend.DeleteKey(UnclaimedKey);
        HandOver(owed.FindAll(entry => Enum.IsDefined(entry.item)));
    }
}
