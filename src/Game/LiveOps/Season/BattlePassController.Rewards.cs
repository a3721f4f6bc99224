using Kestrin.Holdfast;
using Tavrel.Game.Backend;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;

namespace Tavrel.Game.LiveOps;

/// <summary>Claiming what the levels give, and buying premium or levels.</summary>
public sealed partial class BattlePassController
{
    /// <summary>How many levels have been reached since the last one that was claimed.</summary>
    public int WaitingLevels => Math.Max(0, BP_Level - BP_RewardStateList
        .Where(state => state.freeRewardTaken || state.premiumRewardTaken && BP_Premium).Select(state => state.level).DefaultIfEmpty().Max());

    /// <summary>Grants a product that was paid with money. It needs no controller, and takes no gold.</summary>
    public static void OnPurchase(string _id)
    {
        if (_id == BattlePassConfig.productID_buyLevel) AddPoints(points_per_level);
        if (_id == BattlePassConfig.productID_buyPremium_10LVL) AddPoints(10 * points_per_level);
        if (_id is BattlePassConfig.productID_buyPremium or BattlePassConfig.productID_buyPremium_10LVL) OnPremiumPurchased();
        Store.Commit();
    }

    public static bool BuyPremiumForGold()
    {
        if (BP_Premium || !Pay(BattlePassConfig.COIN_PRICE_PREMIUM)) return false;
        OnPremiumPurchased();
        Store.Commit();
        return true;
    }

    public BattlePassRewardState StateOf(BattlePassReward reward) => BP_RewardStateList.Find(state => state.level == reward.level)!;

    /// <summary>What is due, level by level.</summary>
    /// <param name="notChageState">Otherwise it counts as claimed.</param>
    public List<StoreItem> CheckRewards(bool notChageState)
    {
        FollowSeason();
        List<StoreItem> due = [];
        foreach (var reward in config.battlePassRewardList.Where(reward => reward.level <= BP_Level))
        {
            var state = StateOf(reward);
            due.AddRange(reward.Unclaimed(state, BP_Premium));
            if (notChageState) continue;
            state.freeRewardTaken = true;
            state.premiumRewardTaken |= BP_Premium;
        }
        return due;
    }

    public void GetAllReward() => HandOver(CheckRewards(notChageState: false));

    private void HandOver(List<StoreItem> earned)
    {
        var due = earned.ConvertAll(entry =>
            entry.item == ItemName.Resources_Gold ? entry with { number = QuestRewardManager.ScaleGoldReward(entry.number) } : entry);
        if (due.Count == 0) return;
        foreach (var entry in due) Rewards.Send(entry.item, entry.number);
        Save();
        Store.Commit();
        RewardsPopup.Show("BattlePassRewardsToMail", "BattlePass/Claimed", "BattlePass/ClaimedWords", due);
    }

    private static void OnPremiumPurchased()
    {
        PlayerPrefsX.SetBool("BP_premium", true);
        Instance?.NotifyChanged();
    }

    /// <summary>Nothing is sold outside the season. Without enough gold, the store opens on its coins.</summary>
    private static bool Pay(int price)
    {
        if (GetBattlePassState() != BattlePassState.Active) return false;
        var game = GameManager.Instance!;
        bool canPay = (int)game.gold >= price;
        if (canPay) game.SaveGold(game.gold - price);
        else game.OpenStore("Battle Pass", "coins");
        return canPay;
    }
}
