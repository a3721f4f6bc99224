using Tavrel.Game.Core;
using Tavrel.Game.Quests;

namespace GlobalMap;

/// <summary>A place with its label, both hidden until somebody shows them.</summary>
public sealed record DynLocTemplate(BaseLocation Location, LocationMarker Marker)
{
    public LocationNameKey nameKey => Location.Key;
    public bool IsShown => Location.Object.IsActiveSelf;

    /// <summary>The hero is at a place with its key, or on his way to one.</summary>
    public bool HasHero => GlobalMap.CheckCurrentLocation(nameKey);

    /// <summary>Whether the hero's things lie there, or a task that no longer runs out leads there.</summary>
    public bool IsNeeded => Location.GetConfiguration.HoldsRemains || MiniQuestsController.Instance?.NeedsPlace(nameKey) == true;

    /// <summary>Whether the place must stay: the hero is there or on his way, or it is needed.</summary>
    public bool IsHeld => HasHero || IsNeeded;

    /// <summary>Shows the place, with a countdown to that date or without any.</summary>
    public void Show(long? deathTime = null)
    {
        Location.Object.SetActive(true);
        Marker.Object.SetActive(true);
        if (deathTime is { } death) Marker.Timer.Init(death);
        else Marker.Timer.Hide();
        var all = GlobalMap.Instance!.AllLocations;
        if (!all.Contains(Location)) all.Add(Location);
    }

    /// <summary>With its countdown while it lives, and afterwards only for the sake of the hero and his things.</summary>
    /// <returns>False when it stays hidden.</returns>
    public bool ShowUntil(long deathTime)
    {
        bool isAlive = GameManager.CurrentDate < deathTime;
        if (!isAlive && !IsHeld) return false;
        Show(isAlive ? deathTime : null);
        return true;
    }

    /// <summary>The spot where the hero stands, or that he is heading for, stays.</summary>
    public void Hide()
    {
        var map = GlobalMap.Instance!;
        if (map.GetCurrentLocation() == Location || map.Journey.IsWorking && map.Journey.targetLocation == Location) return;
        MapStatus.Instance?.CloseInfoOf(Location);
        Location.Object.SetActive(false);
        Marker.Object.SetActive(false);
        map.AllLocations.Remove(Location);
    }
}
