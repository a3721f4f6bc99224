using Tavrel.Game.Core;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;
using Tavrel.Game.WorldMap;

namespace GlobalMap;

/// <summary>What every journey costs and does to the places behind it, whichever map it crosses.</summary>
public static class Departure
{
    private static GameManager State => GameManager.Instance!;

    public static void Walk(Action start) => SetOut(start);

    /// <returns>False when he lacks the energy; a refill is offered then.</returns>
    public static bool Run(int energy, Action start)
    {
        if (!RunningCost.CanPay(energy)) return false;
        if (FreeEnergyController.IsEnergyFree() && !PlayerPrefsExtend.HasKey(FreeEnergyController.PopupShownKey))
        {
            MapStatus.Instance?.ShowFreeEnergyPopup();
            PlayerPrefsExtend.SetInt(FreeEnergyController.PopupShownKey, 1);
        }
        SetOut(start, pay: () => RunningCost.Pay(energy));
        return true;
    }

    /// <returns>False when the tank doesn't hold enough; he is told so.</returns>
    public static bool Drive(Transport vehicle, int fuel, BaseLocation target, Action start)
    {
        if (State.GetFuel(vehicle) < fuel)
        {
            MapStatus.Instance?.fuelPopup?.ShowWindow();
            return false;
        }
        SetOut(start, isDriving: true, pay: () =>
        {
            State.ChangeFuel(vehicle, -fuel);
            PlayerPrefsExtend.SetInt($"TravelTransportScene_{(int)vehicle}", (int)target.GetConfiguration.sceneToLoad);
        });
        return true;
    }

    /// <summary>The hero pays once the journey has started, and both reach the disk together.</summary>
    private static void SetOut(Action start, bool isDriving = false, Action? pay = null)
    {
        PlayerPrefsExtend.DeleteKey("ExitName" + OpenMap.Instance!.GetCurrentLocation()!.GetConfiguration.sceneToLoad);
        start();
        PlayerPrefsExtend.DeleteKey(GlobalMap.UndergroundKey);
        pay?.Invoke();
        State.SaveDriving(isDriving);
        MiniQuestsController.Instance?.HoldPlacesOfTasks();
        LocationManager.ClearLocationDynamicSave();
        MiniQuestsController.Instance?.DeactiveteLocationQuests();
        UILocationPreview.ClearMiniLocationsSave();
        PlayerPrefsExtend.Save();
    }
}
