using Tavrel.Game.Backend;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;

namespace Tavrel.Inventory;

/// <summary>What is counted by the day: purchases for credits, and adverts. A day begins with the first of them.</summary>
public sealed partial class CapUI
{
    private const int REWARD_INTERVAL = 180, OneDayInSeconds = 86400;
    private const int PlainCreditTrades = 3, FirstExtraPay = 20, ExtraPayStep = 5;
    private const string CreditDayKey = "CreditTradeData", CreditTradesKey = "CountCreditTradeADay", ExtraPayKey = "ExtraPay";
    private const string AdsDayKey = "TimeWhenTenCoinsGot", AdsKey = "TimesAddCoinsADay", LastAdKey = "RewardCapTime";

    public int adsRewardInGold = 5, timesLimitADayToGetAdsReward = 8;

    /// <summary>Seconds until the next advert is offered.</summary>
    public static int AdsLock => (int)Math.Clamp(PlayerPrefsExtend.GetDate(LastAdKey) + REWARD_INTERVAL - Now, 0, REWARD_INTERVAL);

    public bool CanWatchAdvert => AdsLock == 0 && AdsToday < timesLimitADayToGetAdsReward;

    /// <summary>The credits that come on top of the next purchase.</summary>
    public int DueExtraPay => TypeShop == TypeShop.CreditShop && CreditTrades >= PlainCreditTrades ? ExtraPay : 0;

    private static long Now => GameManager.CurrentDate;
    private static int CreditTrades => PlayerPrefsExtend.GetInt(CreditTradesKey);
    private static int ExtraPay => PlayerPrefsExtend.GetInt(ExtraPayKey, FirstExtraPay);

    /// <summary>These two keys stay on this machine. The date is read as unsigned, like all stored dates.</summary>
    private static int AdsToday => Now - (uint)Preferences.GetInt(AdsDayKey) >= OneDayInSeconds ? 0 : Preferences.GetInt(AdsKey);

    private static string ExtraPayMessage =>
        Translations.Fill(Translations.Format("Trader/CreditShop/ExtraPay"), ("times", CreditTrades), ("credits", ExtraPay));

    public static void ResetData4AdsReward() => CountAds(since: 0, count: 0);

    public static void ResetData4ExtraPay() => CountCreditTrades(since: Now, count: 1, FirstExtraPay);

    public void ClickOnAdsButton()
    {
        if (CanWatchAdvert) AdManager.ShowVideo(AdManager.RewardType.AddCoins4Ads);
    }

    public void GiveReward4Ads()
    {
        CountAds(AdsToday == 0 ? Now : (uint)Preferences.GetInt(AdsDayKey), AdsToday + 1);
        PlayerPrefsExtend.SetDate(LastAdKey, Now);
        if (window.isVisible) Paying?.Invoke(Operation.AdsReward);
        Game.SaveGold(Game.gold + adsRewardInGold);
        GameAnaliticsManager.ads_viewing_gold += adsRewardInGold;
        RepaintLayout();
    }

    private static void CountAds(long since, int count)
    {
        Preferences.SetInt(AdsDayKey, (int)since);
        Preferences.SetInt(AdsKey, count);
    }

    private static void CountCreditTrades(long since, int count, int extraPay)
    {
        PlayerPrefsExtend.SetDate(CreditDayKey, since);
        PlayerPrefsExtend.SetInt(CreditTradesKey, count);
        PlayerPrefsExtend.SetInt(ExtraPayKey, extraPay);
    }

    /// <summary>A clock that was set back begins the lock anew, so that it doesn't last for good.</summary>
    private static void CheckAdsLock()
    {
        if (Now < PlayerPrefsExtend.GetDate(LastAdKey)) PlayerPrefsExtend.SetDate(LastAdKey, Now);
    }

    private static void EndExpiredCreditDay()
    {
        if (Now >= PlayerPrefsExtend.GetDate(CreditDayKey) + OneDayInSeconds) CountCreditTrades(since: 0, count: 0, FirstExtraPay);
    }

    private void ExtraPayCalculate()
    {
        EndExpiredCreditDay();
        int count = CreditTrades + 1;
        bool costsMore = count >= PlainCreditTrades;
        CountCreditTrades(count == 1 ? Now : PlayerPrefsExtend.GetDate(CreditDayKey), count, ExtraPay + (costsMore ? ExtraPayStep : 0));
        if (costsMore) Message = ExtraPayMessage;
    }
}
