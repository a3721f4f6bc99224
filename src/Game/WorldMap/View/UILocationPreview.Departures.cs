/*
 * Each way to travel checks CanSetOut, gives Departure its price and a callback that lays the path
 * on the map, and then closes the card. The clearing of small caves stands apart from this and
 * touches only saved records and keys.
 */
using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace GlobalMap;

/// <summary>The buttons of the card that set out.</summary>
public sealed partial class UILocationPreview
{
    private static readonly SceneName[] smallCaves =
        [SceneName.Small_Cave_1_T1, SceneName.Small_Cave_2_T2, SceneName.Small_Cave_4_T1, SceneName.Small_Cave_5_T2];

    public override void OnWalk()
    {
        // The callback reads the chosen place when it runs, and OnClose empties that, so it has to
        // run before the card is closed.
        if (CanSetOut) Departure.Walk(() => SetOut(travel.WalkTime, PlayerPathType.Walk));
        OnClose();
    }

    public override void OnRun()
    {
        if (CanSetOut) Departure.Run(travel.EnergyRun, () => SetOut(travel.RunTime, PlayerPathType.Run));
        OnClose();
    }

    public override void OnDrive()
    {
        // Without a vehicle the card stays open, as this returns before OnClose.
        if (Vehicle == Transport.None) return;
        var type = Vehicle switch { Transport.Boat => PlayerPathType.Boat, Transport.ATV => PlayerPathType.ATV, _ => PlayerPathType.Run };
        if (CanSetOut) Departure.Drive(Vehicle, travel.DriveFuel, selectedLocationData!, () => SetOut(travel.DriveTime, type));
        OnClose();
    }

    public static void ClearMiniLocationsSave()
    {
        var kept = LocationManager.LoadUnclearedScenes();
        // Only caves that are not among the uncleared scenes lose their record.
        foreach (var cave in smallCaves.Except(kept)) BaseMapLocationConfiguration.ClearRecord(cave);
        PlayerPrefsExtend.DeleteKey(ParentSceneKey);
        PlayerPrefsExtend.DeleteKey(SubSceneKey);
        PlayerPrefsExtend.DeleteKey("BunkerEnter");
    }

    private void SetOut(int seconds, PlayerPathType type) => Map.CreatePath(selectedLocationData!, seconds, type);
}
