using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Round;

namespace GlobalMap;

/// <summary>The raiders' camp, and the place that they point out for a robbery.</summary>
public sealed partial class GlobalMapHandle
{
    /// <summary>Seconds that each has left when it is put on the map. The raiders' event sets these; a new one lasts three hours.</summary>
    public Func<long> RaidCamp_TimeToDestroy = () => 10800, RobberyLocation_TimeToDestroy = () => 10800;

    public void ShowRaiderLocation(RaidFactions faction) => Show<RaiderCampManager>(RaiderCampManager.CampKeys, faction);

    public void HideRaiderLocation()
    {
        PlayerPrefsExtend.SetDate(RaiderCampManager.CampKeys.DeathTime, GameManager.CurrentDate - 5);
        foreach (var camp in World.FindAll<RaiderCampManager>()) camp.Hide();
    }

    public bool GetAbilityToHideRaiderLocation() => CanHide(LocationNameKey.RaiderCamp);

    /// <summary>One robbery at a time: an older address leaves the chart. The camp stays until it is over.</summary>
    public void ShowRobberyLocation(RaidFactions faction)
    {
        PassingPlace.TipOff.Forget();
        PlayerPrefsExtend.SetDate(RaiderCampManager.CampKeys.DeathTime, GameManager.CurrentDate + RaidCamp_TimeToDestroy());
        PlayerPrefsExtend.DeleteKey("BuildingNumberRaiders");
        BaseMapLocationConfiguration.ClearRecord(SceneName.TipOffFromRaiders);
        Show<TipOffLocationManager>(TipOffLocationManager.TipOffKeys, faction);
    }

    public void HideRobberyLocation() => PlayerPrefsExtend.SetDate(TipOffLocationManager.TipOffKeys.DeathTime, GameManager.CurrentDate - 5);

    public bool GetAbilityToHideRobberyLocation() => CanHide(LocationNameKey.SmugglersCache, LocationNameKey.GRA_base);

    /// <summary>The hero is neither there nor on his way there.</summary>
    private static bool CanHide(params LocationNameKey[] places) =>
        PlayerPrefsExtend.GetString(GlobalMap.CurrentLocationKey).Length > 0 && !Array.Exists(places, GlobalMap.CheckCurrentLocation);

    /// <summary>Shows the place at once on the open map, otherwise when the map is next opened.</summary>
    private static void Show<T>(FactionLocationManager.StoredKeys keys, RaidFactions faction) where T : FactionLocationManager
    {
        PlayerPrefsExtend.SetInt(keys.Faction, (int)faction);
        if (GlobalMap.Instance is not { IsInit: true })
        {
            PlayerPrefsExtend.SetInt(keys.NeedShow, 1);
            return;
        }
        foreach (var manager in World.FindAll<T>())
            if (manager.Faction == faction) manager.PointOut();
            else manager.Hide();
    }
}
