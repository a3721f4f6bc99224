using Tavrel.Game.Commerce;
using Tavrel.Game.Core;

namespace GlobalMap;

/// <summary>The refill behind the plus of the energy widget. After eight videos it offers none until an hour has passed since the last.</summary>
public sealed class CoinEnergyPlus : Popup_replenish_energy
{
    public const int MaxAdViewsPerTime = 8, AdCounterLifetime = 3600;

    private const string CountKey = "ReclameCount", LastKey = "LastViewingAdsTime";

    protected override bool OffersVideo => base.OffersVideo && PlayerPrefsExtend.GetInt(CountKey) < MaxAdViewsPerTime;

    public override void ShowWindow()
    {
        if (GameManager.CurrentDate - PlayerPrefsExtend.GetDate(LastKey, GameManager.CurrentDate) >= AdCounterLifetime)
        {
            PlayerPrefsExtend.DeleteKey(CountKey);
            PlayerPrefsExtend.DeleteKey(LastKey);
        }
        base.ShowWindow();
    }

    protected override void ShowVideo() => AdManager.ShowVideo(AdManager.RewardType.Energy, CountVideo);

    private static void CountVideo()
    {
        PlayerPrefsExtend.SetInt(CountKey, PlayerPrefsExtend.GetInt(CountKey) + 1);
        PlayerPrefsExtend.SetDate(LastKey, GameManager.CurrentDate);
    }
}
