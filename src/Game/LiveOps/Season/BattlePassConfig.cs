using Tavrel.Game.Commerce;
using Tavrel.Game.Core;

namespace Tavrel.Game.LiveOps;

public enum BattlePassState { None, NotStartedYet, Active, Completed }

public sealed record BattlePassReward(int level, StoreItem[] itemListFree, StoreItem[] itemListPremium)
{
    public IEnumerable<StoreItem> Unclaimed(BattlePassRewardState state, bool hasPremium) =>
        [.. state.freeRewardTaken ? [] : itemListFree, .. hasPremium && !state.premiumRewardTaken ? itemListPremium : []];
}

/// <summary>The rewards of the season's levels, and the tasks that last the whole season.</summary>
public sealed record BattlePassConfig(BattlePassReward[] battlePassRewardList, BaseTaskTemplate[] LongTermTaskTemplateList)
{
    public const int MAX_LEVEL = 25, COIN_PRICE_PREMIUM = 250, COIN_PRICE_RESET_TASK = 50;
    public const string productID_buyPremium = "pack_130_1", productID_buyPremium_10LVL = "pack_131_1", productID_buyLevel = "pack_132_1";
}

/// <summary>What has been claimed of one level, as it is stored.</summary>
public sealed class BattlePassRewardState
{
    public int level;
    public bool freeRewardTaken, premiumRewardTaken;
}

/// <summary>One task of the season as it is stored, field by field in this order.</summary>
public sealed class BattlePassTaskSaveData
{
    public string id = "";
    public TaskType taskType;
    public Tier tier;
    public int amountCurrent;
    public GameTaskState state;
    public bool isDailyTask, isPremium;
}
