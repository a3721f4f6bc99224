/*
 * Keeps running totals in the preferences and turns them into progression events at each level-up.
 * Each counter is stored under its own name through Read and Write, so the totals outlast a
 * restart. LevelUp leads the way: SetCurrencyBalanceWhenLevelUp reports the totals of the level
 * just ended, clears them and opens the next level, and then LevelUp reports the hero's balances.
 * ChangeShopCurrencyForItems adds to the totals between level-ups.
 */
using System.Runtime.CompilerServices;
using Tavrel.Game.Core;

namespace Tavrel.Game.Backend;

/// <summary>What the hero has spent and earned since his last level. Callers add to the counters; without an instance that does nothing.</summary>
public sealed partial class GameAnaliticsManager
{
    /// <summary>
    /// The property's name is its storage key, so renaming one abandons the total saved under the
    /// old name.
    /// </summary>
    public static int gold_spent { get => Read(); set => Write(value); }
    public static int gold_earned { get => Read(); set => Write(value); }
    public static int ads_viewing_gold { get => Read(); set => Write(value); }
    public static int points_spent { get => Read(); set => Write(value); }
    public static int points_earned { get => Read(); set => Write(value); }
    public static int cap_spent { get => Read(); set => Write(value); }
    public static int cap_earned { get => Read(); set => Write(value); }
    public static int skill_points_spent { get => Read(); set => Write(value); }
    public static int skill_points_earned { get => Read(); set => Write(value); }
    public static int reputation_spent { get => Read(); set => Write(value); }
    public static int reputation_earned { get => Read(); set => Write(value); }
    public static int credit_spent { get => Read(); set => Write(value); }
    public static int credit_extraPay { get => Read(); set => Write(value); }
    public static int credit_earned { get => Read(); set => Write(value); }
    public static int gold_surcharge_spent { get => Read(); set => Write(value); }

    /// <summary>
    /// Gold from adverts is counted in with the rest: 100 earned and 20 from adverts give 120.
    /// </summary>
    private static (string Key, object? Value)[] Earned =>
    [
        ("Gold", gold_earned + ads_viewing_gold), ("Points", points_earned), ("Cap", cap_earned), ("Skill Points", skill_points_earned),
        ("Reputation", reputation_earned), ("Credit", credit_earned),
    ];

    /// <summary>
    /// Extra pay and surcharge stand both alone and within their currency's sum, so adding up the
    /// entries would count them twice: 30 credits and 5 extra give Credit 35 and Credit ExtraPay 5.
    /// </summary>
    private static (string Key, object? Value)[] Spent =>
    [
        ("Gold", gold_spent + gold_surcharge_spent), ("Points", points_spent), ("Cap", cap_spent), ("Skill Points", skill_points_spent),
        ("Reputation", reputation_spent), ("Credit", credit_spent + credit_extraPay), ("Credit ExtraPay", credit_extraPay),
        ("Surcharge Gold", gold_surcharge_spent),
    ];

    /// <summary>
    /// The first match from the top wins, so the bounds must fall: 12 is tier 1, 13 is tier 2, and
    /// 5 or less is tier 0.
    /// </summary>
    public static int GetTierForLevel(int level) => level switch { > 52 => 6, > 42 => 5, > 32 => 4, > 22 => 3, > 12 => 2, > 5 => 1, _ => 0 };

    public static (string Key, object? Value)[] GetProgressionEventParams() =>
    [
        .. Spent.Select(entry => ("Spent " + entry.Key, entry.Value)),
        .. Earned.Append(("AdsViewingGold", ads_viewing_gold)).Select(entry => ("Earned " + entry.Item1, entry.Item2)),
    ];

    public static void ResetLevelParameters()
    {
        gold_spent = gold_earned = ads_viewing_gold = gold_surcharge_spent = points_spent = points_earned = cap_spent = cap_earned = 0;
        skill_points_spent = skill_points_earned = reputation_spent = reputation_earned = credit_spent = credit_extraPay = credit_earned = 0;
    }

    public void StartPlayerLevelProgressionEvent(int level)
    {
        int tier = (int)(GameManager.Instance?.Tier ?? Tier.None);
        // When a level-up leads here, the totals sent are 0, for they have just been cleared.
        Progression("Progression start", [("Name", "PlayerLevel_" + level), ("Difficulty", tier), .. GetProgressionEventParams()]);
        Preferences.SetInt("StartedLevelUpProgression", level);
    }

    public void SetCurrencyBalanceWhenLevelUp(int level)
    {
        // For level 8 this closes PlayerLevel_7. It must come before the reset, as must the
        // accruals, since both read the live counters.
        Progression("Progression end", [("Name", "PlayerLevel_" + (level - 1)), ("Success", true), .. GetProgressionEventParams()]);
        // The pattern lets through only an int above 0, so untouched currencies send no event.
        foreach (var (currency, amount) in Earned.Where(entry => entry.Value is > 0)) Accrual(amount, currency, "Earned");
        ResetLevelParameters();
        StartPlayerLevelProgressionEvent(level);
    }

    public void LevelUp(int level)
    {
        // A GameManager must exist here, for its balances are read without a check.
        var game = GameManager.Instance!;
        int gold = (int)game.gold, tier = GetTierForLevel(level);
        SetCurrencyBalanceWhenLevelUp(level);
        Progression("Level up", ("Level", level), ("Gold", gold), ("Points", game.points), ("Cap", game.Cap), ("Skill Points", game.skill_points),
            ("Reputation", game.Reputation), ("Credit", game.Credit));
        Social("fb_level_up", ("fb_level", level));
        Attribution("progress", ("status", "win"), ("level", level));
        // The tier changes at level 13, for example, where 12 gives tier 1 and 13 gives tier 2.
        PendrixSDK.Instance?.TrackEvent("LevelUp", ("level", level), ("tier", tier), ("tierName", $"{(Tier)tier}"),
            ("tierChanged", GetTierForLevel(level - 1) != tier), ("gold", gold));
    }

    /// <summary>The hero has bought a stack from a trader.</summary>
    /// <param name="shopCurrency">"Caps", "Credits" or "Gold".</param>
    public void ChangeShopCurrencyForItems(string item, int amount, string shopCurrency, int value, int surcharge = 0, int extra = 0)
    {
        // For 50 caps with a surcharge of 3, cap_spent rises by 50 and gold_surcharge_spent by 3.
        // With a price in gold only the value is counted.
        if (shopCurrency == "Gold") gold_spent += value;
        else gold_surcharge_spent += surcharge;
        if (shopCurrency == "Caps") cap_spent += value;
        if (shopCurrency == "Credits")
        {
            credit_spent += value;
            credit_extraPay += extra;
        }
        Progression($"Change {shopCurrency} for items",
            Level, ("Item name", item), ("Item amount", amount), ("Item value", value), ("Gold surcharge", surcharge));
        Social($"fb_change_{shopCurrency}_for_items", ("fb_level", Level.Value), ("fb_item_name", item), ("fb_item_number", amount),
            ("fb_gold_surcharge", surcharge), ("shopCurrency", shopCurrency), ("paid_shopCurrency", value), ("paid_surchargeGold", surcharge));
    }

    private static void Accrual(object? amount, string currency, string kind) =>
        Progression("Currency accrual", ("Amount", amount), ("Currency", currency), ("Kind", kind));

    /// <summary>
    /// The compiler fills in the name of the calling property; a call from any other member would
    /// have to pass the key itself.
    /// </summary>
    private static int Read([CallerMemberName] string key = "") => PlayerPrefsExtend.GetInt(key);

    private static void Write(int value, [CallerMemberName] string key = "")
    {
        // Adding 0, or clearing a counter that is 0, leaves the preferences untouched.
        if (Instance != null && value != Read(key)) PlayerPrefsExtend.SetInt(key, value);
    }
}
