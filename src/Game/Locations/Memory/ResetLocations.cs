/*
 * Goes once through the configured places at the start, clears the records of those whose stored
 * date has passed, and sets their next date.
 */
using GlobalMap;
using Tavrel.Game.Core;

namespace Tavrel.Game.Locations;

/// <summary>On the map: lets places whose time has come begin anew.</summary>
public sealed class ResetLocations : Component
{
    public StaticMapLocationConfiguration?[] locationArray = [];

    protected override void Started()
    {
        foreach (var place in locationArray)
        {
            if (place is not { canUpdate: true }) continue;
            string key = "LocationUpdateTime_" + place.sceneToLoad;
            if (PlayerPrefsExtend.GetDate(key) >= GameManager.CurrentDate) continue;
            LocationSaver.ClearSave(place.sceneToLoad);
            // Moves on even if ClearSave kept the record because of the hero's things.
            PlayerPrefsExtend.SetDate(key, GameManager.CurrentDate + place.updateDelay);
        }
    }
}
