/*
 * Ties gifts and decoration to the calendar and to places. The New Year gift and the pumpkin go by
 * the date of LiveOpsConfig.Now, whereas HelloweenController acts wherever it is placed, whatever
 * the date. It runs a routine that greets first and then watches the enemy count until the chest
 * may open.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Characters;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;

namespace Tavrel.Game.LiveOps;

/// <summary>A tree and chocolate, mailed once to whoever plays between 15 December and 7 January.</summary>
public static class NewYearGiftPopup
{
    private const string GivenKey = "WasGiftGivenForNewYear_21_22";
    private static readonly StoreItem[] storeItems = [new(ItemName.Furniture_ChristmasTree), new(ItemName.Food_Chocolate, 10)];

    /// <summary>
    /// False also for a newcomer, who has been sent the gift but hears of it later.
    /// </summary>
    public static bool TryShow()
    {
        // The stored flag has no year of its own, so a player who has it gets nothing in later
        // winters either.
        if (PlayerPrefsExtend.GetInt(GivenKey) == 1 || LiveOpsConfig.Now is not ({ Month: 12, Day: >= 15 } or { Month: 1, Day: <= 7 })) return false;
        PlayerPrefsExtend.SetInt(GivenKey, 1);
        foreach (var entry in storeItems) Rewards.Send(entry.item, entry.number);
        Store.Commit();
        return RewardsPopup.Mention("NewYearGiftPopup", "Celebrate/NewYear/Title", "Celebrate/NewYear/Message", "Celebrate/NewYear/Sender", storeItems);
    }
}

/// <summary>Shows a decoration from 31 October to 6 November.</summary>
public sealed class PumpkinToHallowen : Component
{
    public SceneObject Pumkit = null!;

    /// <summary>
    /// Decided once at the start; a place that stays open past midnight keeps what it shows.
    /// </summary>
    protected override void Started() => Pumkit.SetActive(LiveOpsConfig.Now is { Month: 10, Day: 31 } or { Month: 11, Day: <= 6 });
}

/// <summary>Of a place decked out for Halloween: it lights the hero's lamps, greets him once a run, and says when one enemy is left.</summary>
public sealed class HelloweenController : Component
{
    public const string GreetingTemplate = "UI/HelloweenPopup";
    private const float Interval = 2;
    private static readonly PerRun<bool> hasGreeted = new(() => false);

    public bool OpenChest { get; private set; }

    protected override void Started()
    {
        PlayerMainCharacterController.Instance?.FlashlightState(true, true);
        StartRoutine(CheckEnemys());
    }

    protected override void Destroyed() => PlayerMainCharacterController.Instance?.FlashlightState(false, false);

    private IEnumerator<Wait> CheckEnemys()
    {
        // The count is first read after this wait; fewer than two enemies at that point would open
        // the chest at once.
        yield return Wait.For(WaveSpawner.UntilPlaceIsReady(Interval));
        if (!hasGreeted.Value) OfferController.Open(GreetingTemplate);
        hasGreeted.Value = true;
        while (LocationSettings.Instance?.EnemiesLeft >= 2) yield return Wait.Seconds(Interval);
        // Reached with one enemy or none left, or without location settings, since a null count
        // ends the loop as well. With three left, it looks again every two seconds.
        OpenChest = true;
        Status.Instance?.AddQuestMessage("Celebrate/Helloween/AllWereKilled");
    }
}
