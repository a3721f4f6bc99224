using GlobalMap;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Round;

/// <summary>
/// On a fixed pin: some time after the hero has gone in there, the place is as new. It is the hour that the printed map shows for that place.
/// </summary>
public sealed class LocationReloader : Component
{
    public StaticMapLocationConfiguration place = null!;

    /// <summary>Holds the date at which the place forgets his visit. Its ground is dry until then.</summary>
    private string VisitKey => Name + "LocationReloadTime";

    /// <summary>The hero goes in. While it is counting already, that goes on.</summary>
    public void TimeEnterWthrite()
    {
        if (place.IsDue) place.UpdateDate = GameManager.CurrentDate + place.updateDelay;
        PlayerPrefsExtend.SetDate(VisitKey, place.UpdateDate);
    }

    protected override void SwitchedOn()
    {
        long due = place.UpdateDate;
        if (due == 0 || due != PlayerPrefsExtend.GetDate(VisitKey)) PlayerPrefsExtend.DeleteKey(VisitKey); // the printed map has renewed it
        if (due > 0) StartRoutine(CountDown());
    }

    private IEnumerator<Wait> CountDown()
    {
        // Where the hero has never been, nothing grows back.
        Object.Need<FindWayToLocation>().marker.Timer.Init(place.UpdateDate, isTold: LocationManager.IsSaveOf(place.sceneToLoad) && !place.IsKept);
        while (!place.IsDue) yield return Wait.RealSeconds(1);
        PlayerPrefsExtend.DeleteKey(VisitKey);
        place.Renew();
        place.UpdateDate = 0;
    }
}
