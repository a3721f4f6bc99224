using Kestrin.Holdfast;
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

    public static bool TryShow()
    {
        if (PlayerPrefsExtend.GetInt(GivenKey) == 1 || LiveOpsConfig.Now is not ({ Month: 12, Day: >= 15 } or { Month: 1, Day: <= 7 })) return false;
        PlayerPrefsExtend.SetInt(GivenKey, 1);
        foreach (var entry in storeItems) Rewards.Send(entry.item, entry.number);
        Store.Commit();
        RewardsPopup.Show("NewYearGiftPopup", "Celebrate/NewYear/Title", "Celebrate/NewYear/Message", storeItems);
        return true;
    }
}

/// <summary>Shows a decoration from 31 October to 6 November.</summary>
public sealed class PumpkinToHallowen : Component
{
    public SceneObject Pumkit = null!;

    protected override void Started() => Pumkit.SetActive(LiveOpsConfig.Now is { Month: 10, Day: 31 } or { Month: 11, Day: <= 6 });
}

/// <summary>Of a place that is decked out for Halloween: the hero's lights are on, and he is told when only the last enemy is left.</summary>
public sealed class HelloweenController : Component
{
    private const float Interval = 2;

    public bool OpenChest { get; private set; }

    protected override void Started()
    {
        PlayerMainCharacterController.Instance?.FlashlightState(true, true);
        StartRoutine(CheckEnemys());
    }

    protected override void Destroyed() => PlayerMainCharacterController.Instance?.FlashlightState(false, false);

    private IEnumerator<Wait> CheckEnemys()
    {
        do yield return Wait.Seconds(Interval);
        while (LocationSettings.Instance?.EnemyBaseControllers.Count >= 2);
        OpenChest = true;
        Status.Instance?.AddQuestMessage("Celebrate/Helloween/AllWereKilled");
    }
}
