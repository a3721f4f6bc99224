/*
 * Runs the follow-up work after a scene change, with the current scene and the popup flag as
 * shared state. Enter sets both first, then does the work of the map or of home, and ends with
 * quests and the story recap. A popup shown on the way makes Enter hold back the quests and, on
 * the map, the recap too. StartEventsQuests picks up the map's share of that later.
 */
using GlobalMap;
using RaiderEventSystem;
using SaveToCloud;
using Tavrel.Game.Backend;
using Tavrel.Game.Commerce;
using Tavrel.Game.Crafting;
using Tavrel.Game.Interface;
using Tavrel.Game.LiveOps;
using Tavrel.Game.Quests;
using Tavrel.Game.Round;

namespace Tavrel.Game.Core;

/// <summary>What happens each time a scene has been entered.</summary>
public sealed partial class GameManager
{
    /// <summary>Something has opened by itself since the scene was entered. One is enough for a visit.</summary>
    public bool isPopupShown { get; set; }

    /// <summary>A popup has closed: on the map, the event that it had held back may start.</summary>
    public void StartEventsQuests() => After(0.5f, () =>
    {
        // Asked after the half second, not at the call, as the map may be left or another popup
        // opened by then. Without an offer controller the test passes.
        if (CurrentSceneName == SceneName.MapScene && OfferController.Instance is not { CountActivePopup: > 0 })
        {
            MiniQuestsController.Instance?.CheckRuntEventQuests(CurrentSceneName);
            StoryRecap.Tell(onMap: true);
        }
    });

    /// <summary>The first that is due, and no other.</summary>
    private static bool ShowMapPopup()
    {
        // The order is the priority: a call that returns true ends the search, and the later ones
        // are not tried.
        if (BattlePassController.Instance?.ShowBattlePassStartPopup() == true) return true;
        if (DailyRewardController.Instance is { } calendar && (calendar.SignIn() || NewYearGiftPopup.TryShow())) return true;
        return OfferController.Instance?.ActivateOffersOnEnterGlobalMap() == true || RateUsOnFivePopup.TryShow() || GiftForSocialPopup.TryShow();
    }

    private void Enter(Scene entered)
    {
        var scene = CurrentSceneName = ConvertToSceneName(entered.Name);
        isPopupShown = false;
        if (!unGameableSceneName.Contains(scene)) LiveOpsConfig.Begin();
        if (scene == SceneName.MapScene)
        {
            OffersCondition.CountEnterOnGlobalMap++;
            isPopupShown = ShowMapPopup();
            RaiderEventManager.Instance?.CheckOnGlobalMap();
            MiniQuestsController.Instance?.CallTheShip();
            // The flag is static and outlasts scenes, so it is cleared below to serve one visit to
            // the map only.
            if (MiniQuestsController.clearLocationQuest) MiniQuestsController.Instance?.DeactiveteLocationQuests();
            MiniQuestsController.clearLocationQuest = false;
            ServerManager.Instance?.OnMapEntered();
            CloudSaveController.SaveGame(true);
        }
        if (scene == SceneName.Home)
        {
            OpenMap.ForgetWayBack();
            ThreatOfAttack.EndWhenOver();
            CraftingEffectController.Create();
            // Offers are tried only if the raiders' call did not return true, and only while the
            // charge is not 0.
            isPopupShown = RaiderEventManager.Instance?.DoActionsOnEnterAtHome() == true
                || OffersCondition.ChargeUnshackled != 0 && OfferController.Instance?.ActivateOffersOnEnterHome() == true;
            MiniQuestsController.Instance?.DeactiveteLocationQuests();
        }
        if (OpenMap.WayBack == nameof(SceneName.MapScene)) // the chart leads to other bargains
        {
            if (scene == SceneName.LarsonShop) RaiderEventManager.Instance?.DoActionsOnEnterRaiderCamp();
            if (scene == SceneName.TipOffFromRaiders) RaiderEventManager.Instance?.DoActionsOnEnterRobberyLocation();
        }
        if (scene == SceneName.Small_Cave_4_T1_CopyToQuest) OffersCondition.WasEnteredInKarstCave = true;
        Status.Instance?.UpdateLocationName();
        if (unGameableSceneName.Contains(scene)) return;
        StoreMailBox.UpdateMailInfo();
        if (!isPopupShown) MiniQuestsController.Instance?.OnSceneLoaded(scene);
        // Away from the map, the recap is tried even after a popup.
        if (scene != SceneName.MapScene) StoryRecap.Tell(onMap: false);
        else if (!isPopupShown) isPopupShown = StoryRecap.Tell(onMap: true);
    }
}
