using Tavrel.Game.Core;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;
using Tavrel.Game.WorldMap;

namespace GlobalMap;

/// <summary>The buttons of the card: setting out, and going in.</summary>
public sealed partial class UILocationPreview
{
    private const string ParentSceneKey = "NameNextSceneParent", SubSceneKey = "NameNextSceneSub";

    private static readonly SceneName[] smallCaves =
        [SceneName.Small_Cave_1_T1, SceneName.Small_Cave_2_T2, SceneName.Small_Cave_4_T1, SceneName.Small_Cave_5_T2];

    private bool CanSetOut => selectedLocationData != null && Map.GetCurrentLocation() is { } from && from != selectedLocationData;

    public void OnWalk()
    {
        if (CanSetOut) SetOut(travel.WalkTime, PlayerPathType.Walk);
        OnClose();
    }

    public void OnRun()
    {
        if (CanSetOut && RunningCost.CanPay(travel.EnergyRun))
        {
            if (FreeEnergyController.IsEnergyFree() && !PlayerPrefsExtend.HasKey(FreeEnergyController.PopupShownKey))
            {
                MapStatus.Instance?.ShowFreeEnergyPopup();
                PlayerPrefsExtend.SetInt(FreeEnergyController.PopupShownKey, 1);
            }
            SetOut(travel.RunTime, PlayerPathType.Run, pay: () => RunningCost.Pay(travel.EnergyRun));
        }
        OnClose();
    }

    public void OnDrive()
    {
        var vehicle = State.travelTransport;
        if (vehicle == Transport.None) return;
        if (CanSetOut && State.GetFuel(vehicle) < travel.DriveFuel) MapStatus.Instance?.fuelPopup?.ShowWindow();
        else if (CanSetOut)
        {
            PlayerPrefsExtend.SetInt($"TravelTransportScene_{(int)vehicle}", (int)selectedLocationData!.GetConfiguration.sceneToLoad);
            var type = vehicle switch { Transport.Boat => PlayerPathType.Boat, Transport.ATV => PlayerPathType.ATV, _ => PlayerPathType.Run };
            SetOut(travel.DriveTime, type, isDriving: true, pay: () => State.ChangeFuel(vehicle, -travel.DriveFuel));
        }
        OnClose();
    }

    /// <summary>Into the part of the place where he last was.</summary>
    public void OnEnter()
    {
        if (selectedLocationData?.GetConfiguration is not { } place) return;
        if (PlayerPrefsExtend.GetString(ParentSceneKey).Length > 0) State.LoadScene(PlayerPrefsExtend.GetString(SubSceneKey, "Home"));
        else if (PlayerPrefsExtend.HasKey(GlobalMap.UndergroundKey) && place.nestedLocation is { } below)
            State.LoadScene(GameManager.Scenes[below.sceneToLoad]);
        else State.LoadScene(GameManager.Scenes[place.sceneToLoad]);
        OnClose();
    }

    public static void ClearMiniLocationsSave()
    {
        var kept = LocationManager.LoadUnclearedScenes();
        foreach (var cave in smallCaves.Except(kept)) BaseMapLocationConfiguration.ClearRecord(cave);
        PlayerPrefsExtend.DeleteKey(ParentSceneKey);
        PlayerPrefsExtend.DeleteKey(SubSceneKey);
        PlayerPrefsExtend.DeleteKey("BunkerEnter");
    }

    /// <summary>He pays once the journey has started, and both reach the disk together.</summary>
    private void SetOut(int seconds, PlayerPathType type, bool isDriving = false, Action? pay = null)
    {
        PlayerPrefsExtend.DeleteKey("ExitName" + Map.GetCurrentLocation()!.GetConfiguration.sceneToLoad);
        Map.CreatePath(selectedLocationData!, seconds, type);
        pay?.Invoke();
        State.SaveDriving(isDriving);
        LocationManager.ClearLocationDynamicSave();
        MiniQuestsController.Instance?.DeactiveteLocationQuests();
        ClearMiniLocationsSave();
        PlayerPrefsExtend.Save();
    }
}
