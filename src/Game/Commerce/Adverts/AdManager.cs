/*
 * Keeps a clock of the session, summed up frame by frame, and uses it to space the adverts on
 * loading screens, which come through an event of LocationLoader. Adverts for a reward take
 * another path: ShowVideo starts one and hands its task to the Watch routine, which gives the
 * reward once the task has ended with true. Neither path holds back the other, as only the
 * loading-screen adverts look at the clock.
 */
using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;
using Tavrel.Inventory;

namespace Tavrel.Game.Commerce;

/// <summary>Plays adverts where the platform has any: one for a reward when the player asks, and now and then one on the loading screen.</summary>
public sealed class AdManager : Singleton<AdManager>
{
    public enum RewardType { SecretBox, Energy, DailyTask, Craft, AddCoins4Ads, QuestReward, SlotMachine }

    private const int EnergyUnitPlus = 20;
    private const float initialDelaySeconds = 300, cooldownSeconds = 480;
    /// <summary>
    /// The negative start keeps the cooldown from delaying the first advert: at 300 seconds, 300 +
    /// 480 = 780 have passed by this count. Starting from 0, it would wait until 480.
    /// </summary>
    private float sessionTime, lastAdShowTime = -cooldownSeconds;

    /// <summary>Without them, buttons for adverts are left out.</summary>
    public static bool HasAdverts => PlatformServices.Adverts is not NoAdverts;

    /// <summary>The reward comes later, and only if the advert is watched to its end.</summary>
    /// <returns>Whether one has begun.</returns>
    public static bool ShowVideo(RewardType rewardType, Action? rewarded = null)
    {
        if (!PlatformServices.Adverts.IsReady(Advert.Rewarded) || Instance is not { } manager) return false;
        manager.StartRoutine(Watch(PlatformServices.Adverts.Show(Advert.Rewarded), rewardType, rewarded));
        return true;
    }

    public static void Reward(RewardType rewardType)
    {
        // DailyTask and SlotMachine have no case, so for them only the callback given to ShowVideo
        // can act.
        switch (rewardType)
        {
            case RewardType.SecretBox: StoreSecretBox.OpenRewardSecretBox(); break;
            case RewardType.Energy: GameManager.Instance!.Energy += EnergyUnitPlus; break;
            case RewardType.Craft: EventManager.TriggerEvent("ReclamaCraftRevarded"); break;
            case RewardType.AddCoins4Ads: ItemWindows.Get<CapUI>()?.GiveReward4Ads(); break;
            case RewardType.QuestReward: EventManager.TriggerEvent("ReclamaQuestReward"); break;
        }
    }

    public bool TryShowInterstitial()
    {
        // After an advert at 300 seconds, a call at 700 is refused (400 < 480) and one at 780
        // passes.
        if (sessionTime < initialDelaySeconds || sessionTime - lastAdShowTime < cooldownSeconds) return false;
        if (!PlatformServices.Adverts.IsReady(Advert.BetweenScenes)) return false;
        // The outcome isn't awaited, so the cooldown counts from the request, even if the advert
        // then fails.
        _ = PlatformServices.Adverts.Show(Advert.BetweenScenes);
        lastAdShowTime = sessionTime;
        return true;
    }

    protected override void SwitchedOn() => LocationLoader.IntermediateScreenShown += OnLoadingScreen;

    /// <summary>
    /// The event belongs to the type, so without this it would go on calling a manager that is
    /// switched off.
    /// </summary>
    protected override void SwitchedOff() => LocationLoader.IntermediateScreenShown -= OnLoadingScreen;

    protected override void Frame() => sessionTime += GameTime.RealDelta;

    private static IEnumerator<Wait> Watch(Task<bool> watched, RewardType rewardType, Action? rewarded)
    {
        yield return Wait.Until(() => watched.IsCompleted);
        // Result is read only from a task that succeeded, as it would throw on a failed or
        // cancelled one.
        if (watched is not { IsCompletedSuccessfully: true, Result: true }) yield break;
        Reward(rewardType);
        if (rewardType == RewardType.SecretBox) GameAnaliticsManager.Instance?.WatchVideo();
        GameAnaliticsManager.Instance?.RewardedVideo(rewardType == RewardType.AddCoins4Ads ? "CapShop" : $"{rewardType}");
        rewarded?.Invoke();
    }

    private void OnLoadingScreen() => TryShowInterstitial();
}
