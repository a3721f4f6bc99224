/*
 * Pays out gold at set numbers of spins, once per reward in each round. The spin count and each
 * reward's state are kept in PlayerPrefsExtend, where both classes read them afresh instead of
 * holding copies. Switching the panel on marks the rewards that are due as Reached; taking one
 * marks it Taken, pays, and asks the track whether the round is over.
 */
using Kestrin.General;
using Tavrel.Game.Core;
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Inventory;

/// <summary>Gold for those who spin often. When all three rewards have been taken, it begins anew.</summary>
public sealed class SpinRewardsUI : Component
{
    /// <summary>The numbers of spins that are rewarded, and the gold for each.</summary>
    public static readonly int[] points = [10, 30, 50], gold_rewards = [5, 15, 20];

    public Gauge progress = null!;
    public RewardUI[] reward_items = [];
    public SlotMachineUI machine = null!;

    /// <summary>How many rewards can be taken.</summary>
    public int Waiting => reward_items.Count(reward => reward.IsWaiting);

    public void CheckPoints()
    {
        // A single reward at 0 or Reached keeps the round going. Counter and states are reset
        // together: were 50 spins left standing, all the rewards would be due again at once.
        if (!Array.TrueForAll(reward_items, reward => reward.PointRewarded == RewardUI.Taken)) return;
        PlayerPrefsExtend.SetInt(SlotMachine.SpinCounter, 0);
        foreach (var reward in reward_items) reward.PointRewarded = 0;
    }

    protected override void SwitchedOn()
    {
        progress.Value = PlayerPrefsExtend.GetInt(SlotMachine.SpinCounter);
        foreach (var reward in reward_items) reward.UpdateReward();
    }
}

/// <summary>One of its rewards.</summary>
public sealed class RewardUI : Component
{
    internal const int Reached = 1, Taken = 2;

    public int id;
    public SpinRewardsUI track = null!;
    public Label gold = null!, spinCounter = null!;
    public Button takeButton = null!;

    public int PointRewarded
    {
        get => PlayerPrefsExtend.GetInt($"PointRewarded_{id}");
        set => PlayerPrefsExtend.SetInt($"PointRewarded_{id}", value);
    }

    /// <summary>
    /// State 0 with enough spins counts too, so this holds even before UpdateReward has stored
    /// Reached.
    /// </summary>
    internal bool IsWaiting => PointRewarded == Reached || PointRewarded == 0 && Spins >= Point;

    private static int Spins => PlayerPrefsExtend.GetInt(SlotMachine.SpinCounter);
    private int Point => SpinRewardsUI.points[id];

    public void UpdateReward()
    {
        if (IsWaiting) PointRewarded = Reached;
        gold.Text = $"+{SpinRewardsUI.gold_rewards[id]}";
        // Capped at the goal: 12 spins show as 10/10 and 12/30.
        spinCounter.Text = $"{Math.Min(Spins, Point)}/{Point}";
        takeButton.IsUsable = PointRewarded == Reached;
    }

    public void OnTakeButton()
    {
        if (PointRewarded != Reached) return;
        // Stored before CheckPoints runs, which must find this reward Taken to end the round.
        PointRewarded = Taken;
        GameManager.Instance!.EarnGold(SpinRewardsUI.gold_rewards[id]);
        takeButton.IsUsable = false;
        track.CheckPoints();
        track.machine.StartAnimation(this, Resources_Gold);
        track.machine.ShowMoney();
        AudioManager.AudioPlayOneShot(Audio.Info("coins"));
        PlayerPrefsExtend.Save();
    }
}
