using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Round;

namespace GlobalMap;

/// <summary>Shows a place of the raiders' event for one faction. The two managers of a kind share their stored keys.</summary>
public abstract class FactionLocationManager(FactionLocationManager.StoredKeys keys, RaidFactions faction)
    : MovingLocationManager(keys.DeathTime, keys.Number)
{
    /// <param name="NeedShow">1 when the place was asked for while the map was closed.</param>
    public sealed record StoredKeys(string Faction, string NeedShow, string DeathTime, string? Number = null);

    public RaidFactions Faction => faction;

    /// <summary>The stored faction is its own.</summary>
    protected bool IsWanted => PlayerPrefsExtend.GetInt(keys.Faction, (int)RaidFactions.Smuggler) == (int)faction;

    /// <summary>Whether it answers what was asked for while the map was closed.</summary>
    protected virtual bool TakesRequest => true;

    public void CustomStart()
    {
        if (PlayerPrefsExtend.GetInt(keys.NeedShow) == 1 && TakesRequest)
        {
            PlayerPrefsExtend.DeleteKey(keys.NeedShow);
            ShowLocation();
        }
        else Init();
    }

    /// <summary>Starts a new place of this kind.</summary>
    public abstract void ShowLocation();

    /// <summary>Starts a new one, and turns the map to it.</summary>
    public void PointOut()
    {
        ShowLocation();
        World.Find<MapControls>()?.PointOut(Place.Location);
    }

    public void Init()
    {
        if (!IsWanted || Place.ShowUntil(DeathTime)) return;
        var place = Place.Location.GetConfiguration;
        if (!PassingPlace.IsOnChart(place.sceneToLoad)) place.ClearRecords();
    }
}

/// <summary>The raiders' camp, which has one spot.</summary>
public abstract class RaiderCampManager(RaidFactions faction) : FactionLocationManager(CampKeys, faction)
{
    public static readonly StoredKeys CampKeys = new("RaiderLocationFaction", "NeedShowRaiderCamp", "RaiderCampDeathTime");

    public override void ShowLocation()
    {
        DeathTime = Now + GlobalMapHandle.Instance.RaidCamp_TimeToDestroy();
        Init();
    }
}

/// <summary>The place that is pointed out for a robbery. It is somewhere else each time.</summary>
public abstract class TipOffLocationManager(RaidFactions faction) : FactionLocationManager(TipOffKeys, faction)
{
    public static readonly StoredKeys TipOffKeys =
        new("RobberyLocationFaction", "NeedShowTipOffFromRaiders", "TipOffFromRaidersDeathTime", "TipOffFromRaidersLocationNumber");

    protected override bool TakesRequest => IsWanted;

    public override void ShowLocation()
    {
        MoveTo(GetRandomNumberExcept(LocationNumber));
        DeathTime = Now + GlobalMapHandle.Instance.RobberyLocation_TimeToDestroy();
        Init();
    }
}

public sealed class AgrRaiderCampManager() : RaiderCampManager(RaidFactions.AGR);

public sealed class SmugglerRaiderCampManager() : RaiderCampManager(RaidFactions.Smuggler);

public sealed class AgrLocationManager() : TipOffLocationManager(RaidFactions.AGR);

public sealed class SmugglerLocationManager() : TipOffLocationManager(RaidFactions.Smuggler);
