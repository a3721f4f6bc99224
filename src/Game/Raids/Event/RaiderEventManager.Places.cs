/*
 * Creates and removes the raiders' camp and the place to rob on the map, and tells from savedData
 * where each stands in its life. A status is not stored but worked out by StatusOf from timestamps
 * and flags at each call. Creating a place stamps its time, shows it, saves and starts a watch.
 * The watch checks the status every second while the map is open and calls the removal once it is
 * due; the removal sets a flag and may finish the event.
 */
using GlobalMap;
using Tavrel.Game.Core;

namespace RaiderEventSystem;

/// <summary>The camp and the place to rob on the map. Neither is removed under the hero's feet.</summary>
public sealed partial class RaiderEventManager
{
    /// <summary>A camp with no more seconds than this left is shown anew when the place to rob appears.</summary>
    private const int CampRenewedWithin = 1799;

    private static GlobalMapHandle Map => GlobalMapHandle.Instance;

    /// <summary>
    /// The camp's life is counted from its own creation until the robbery place appears, and from
    /// that moment on with TIME_LIVE_RAID_CAMP_2. The result turns negative once the time is past.
    /// </summary>
    public long RaidCamp_TimeToDestroy() => savedData.timeCreatedRobberyLocation != 0
        ? savedData.timeCreatedRobberyLocation + TIME_LIVE_RAID_CAMP_2 - timeNow : savedData.timeCreatedRaidCamp + TIME_LIVE_RAID_CAMP_1 - timeNow;

    public long RobberyLocation_TimeToDestroy() => savedData.timeCreatedRobberyLocation + TIME_LIVE_ROBBERY_LOCATION - timeNow;

    /// <summary>
    /// A settled deal makes the camp due before its time. While the map does not allow hiding it,
    /// the status stays needDestroyAfterAWhile, so the watch keeps trying.
    /// </summary>
    public LocationStatus RaidCamp_GetStatus() => StatusOf(savedData.offerStatus == RaiderOfferStatus.accepted, savedData.timeCreatedRaidCamp,
        (RaidCamp_TimeToDestroy() < 1 || savedData.wasDealWithRaidersFinished) && Map.GetAbilityToHideRaiderLocation(),
        savedData.wasRaidsCampDestroyed);

    public LocationStatus RobberyLocation_GetStatus() => StatusOf(savedData.wereCoordinatesTaken, savedData.timeCreatedRobberyLocation,
        RobberyLocation_TimeToDestroy() <= 0 && Map.GetAbilityToHideRobberyLocation(), savedData.wasRobberyLocationDestroyed);

    public void RaidCamp_CreateOnGlobalMap()
    {
        DebugLog("Была на карте создана стоянка рейдеров");
        savedData.timeCreatedRaidCamp = timeNow;
        Map.ShowRaiderLocation(savedData.allyFaction);
        Quests.SetTimerForMainQuest(TIME_LIVE_RAID_CAMP_1);
        Save();
        WatchCamp();
        Say("Offer/PlaceOfMeet");
    }

    /// <returns>Whether the deal was still open, and now counts as refused.</returns>
    public bool RaidCamp_DestroyOnGlobalMap()
    {
        DebugLog("Стоянка рейдеров удалена");
        Map.HideRaiderLocation();
        savedData.wasRaidsCampDestroyed = true;
        // Worked out before the calls below, so that the returned value holds even if they change
        // or replace the record.
        bool isForced = savedData.questStatus != RaiderQuestStatus.doNotTake && !savedData.wasDealWithRaidersFinished;
        if (isForced) Raiders_DoNotShareWith();
        // Follows Raiders_DoNotShareWith so that a revenge flag set there counts; the clock of the
        // revenge starts when the camp goes.
        if (savedData.needStartRaidersRevenge) savedData.timeStartRaidersRevenge = timeNow;
        TryToFinishCurrentRaidEvent();
        return isForced;
    }

    public void RobberyLocation_CreateOnGlobalMap()
    {
        DebugLog("Была на карте создана рейд локация");
        savedData.timeCreatedRobberyLocation = timeNow;
        // Counts with TIME_LIVE_RAID_CAMP_1 directly, because the timestamp just set has already
        // switched RaidCamp_TimeToDestroy to the second span. With 1799 seconds left the camp is
        // shown again, with 1800 it is not.
        if (!savedData.wasRaidsCampDestroyed && savedData.timeCreatedRaidCamp + TIME_LIVE_RAID_CAMP_1 - timeNow <= CampRenewedWithin)
            Map.ShowRaiderLocation(savedData.allyFaction);
        Map.ShowRobberyLocation(savedData.enemyFaction);
        Save();
        WatchRobberyLocation();
    }

    public void RobberyLocation_DestroyOnGlobalMap()
    {
        DebugLog("Рейд локация была удалена");
        Map.HideRobberyLocation();
        savedData.wasRobberyLocationDestroyed = true;
        TryToFinishCurrentRaidEvent();
    }

    public void RobberyLocation_EnterOn()
    {
        DebugLog("Зашли на рейд локацию");
        savedData.wasEnteringOnRobberyLocation = true;
        Save();
        QuestBus.Send(this, "RaiderMain:EnterOnRobberyLocation");
    }

    /// <summary>
    /// The order of the tests is the rule: removal outranks creation, and creation outranks the
    /// wish. A place created at 1000 and due is needDestroy even while isWanted is true; with its
    /// removed flag set it is wasDestory.
    /// </summary>
    private static LocationStatus StatusOf(bool isWanted, long created, bool isDue, bool isRemoved)
    {
        if (isRemoved) return LocationStatus.wasDestory;
        if (created != 0) return isDue ? LocationStatus.needDestroy : LocationStatus.needDestroyAfterAWhile;
        if (isWanted) return LocationStatus.needCreate;
        return LocationStatus.dontCreate;
    }

    private void WatchCamp() => WatchPlace(RaidCamp_GetStatus, () => RaidCamp_DestroyOnGlobalMap());
    private void WatchRobberyLocation() => WatchPlace(RobberyLocation_GetStatus, RobberyLocation_DestroyOnGlobalMap);

    private void WatchPlace(Func<LocationStatus> status, Action remove) => Watch(SceneName.MapScene,
        waits: () => status() == LocationStatus.needDestroyAfterAWhile, isDue: () => status() == LocationStatus.needDestroy, remove);

    /// <summary>Looks at once and then every second, until the scene is left or there is nothing more to wait for.</summary>
    private void Watch(SceneName scene, Func<bool> waits, Func<bool> isDue, Action act)
    {
        StartRoutine(Steps());

        IEnumerator<Wait> Steps()
        {
            while (IsIn(scene) && waits()) yield return Wait.Seconds(1);
            // Both are tested again because the wait also ends when the scene is left or the place
            // is already gone, and act must not run then.
            if (IsIn(scene) && isDue()) act();
        }
    }

    private static bool IsIn(SceneName scene) => Scenes.Active.Name == GameManager.Scenes[scene];
}
