/*
 * Turns the held items into a worth, and that into a level and a reward. TotalSumExchange is
 * worked out anew at each read, so level and Reward follow Held at once and must be read before
 * the items are used up. An accepted share or a refusal hides the window and then reports to
 * RaiderEventManager, which settles the deal.
 */
using Kestrin.Holdfast;
using RaiderEventSystem;
using Tavrel.Game.Backend;
using Tavrel.Game.Core;

namespace Tavrel.Inventory;

/// <summary>Where the hero lays down the ally's share. Its worth decides the ally's answer and the credits that he pays.</summary>
public sealed class RaiderShareLootUI : ItemRequestUI
{
    public const int Slots = 8;

    private const int MaxReward = 470, MinReward = 270, RewardStartCoinsValue = 4;
    private const float Koef = 12.5f;

    public RaiderShareLootUI() => initialCollectionSize = Slots;

    public static RaidFactions Faction => RaiderEventManager.Instance?.GetAllyFaction() ?? RaidFactions.AGR;

    public int level => GetLevelState(TotalSumExchange());
    public int Reward => level < 1 ? 0 : RewardFor(TotalSumExchange());
    public string DescriptionTerm => RaiderFactionHelper.Term(Faction, level < 0 ? "ShareTime" : "Share/" + level);

    /// <summary>
    /// Nothing of worth gives -1; 1 to 3 give 0, which is too little to share; 4 gives 1, and 20 or
    /// more give 5.
    /// </summary>
    public static int GetLevelState(int coins) => coins <= 0 ? -1 : Math.Min(5, coins / 4);
    /// <summary>
    /// A total of 4 pays 270, 10 pays 345, and 20 reaches the cap of 470.
    /// </summary>
    public static int RewardFor(int total) => Math.Min(MaxReward, (int)MathF.Floor(Koef * (total - RewardStartCoinsValue) + MinReward));

    /// <summary>What a stack is worth to raiders, by the number of its category.</summary>
    public static int Evaluation(InventoryItemBase item) => (int)((float)item.Coins * item.DurabilityPercentage * item.currentStackSize
        * item.category?.ID switch { 14 => 0, 7 => 0.2f, 5 => 0.6f, 2 or 3 or 4 => 1, _ => 0.7f });

    /// <summary>
    /// Each stack is rounded down by itself, so two worth 0.7 each add nothing.
    /// </summary>
    public int TotalSumExchange() => Held.Sum(Evaluation);

    public void ShareButtonCliked()
    {
        if (level < 1) return;
        int shared = level;
        GameManager.Instance!.Credit += Reward;
        GameAnaliticsManager.credit_earned += Reward;
        foreach (var item in Held.Where(item => Evaluation(item) >= 1))
            GameAnaliticsManager.Instance?.ChangeItemsForCaps(item.name, (int)item.currentStackSize);
        // Goes over a copy, so that using up a stack can't disturb the loop.
        foreach (var item in Held.ToArray()) UseUp(item, item.currentStackSize);
        window.Hide();
        RaiderEventManager.Instance?.Raiders_ShareWith(shared);
    }

    public void NotShareButtonCliked()
    {
        window.Hide();
        RaiderEventManager.Instance?.Raiders_DoNotShareWith();
    }
}
