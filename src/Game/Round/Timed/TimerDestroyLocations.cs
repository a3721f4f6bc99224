using GlobalMap;
using Tavrel.Game.Core;
using Tavrel.Game.Raids;

namespace Tavrel.Game.Round;

/// <summary>Counts down the life of a place on its pin, and takes the pin away at its end, unless the hero or his things are there.</summary>
public sealed class TimerDestroyLocations : Component
{
    public PassingPlace place = null!;

    protected override void SwitchedOn() => StartRoutine(CountDown());

    private IEnumerator<Wait> CountDown()
    {
        var timer = Object.Need<FindWayToLocation>().marker.Timer;
        if (place.SecondsLeft > 0) timer.Init(GameManager.CurrentDate + (long)place.SecondsLeft);
        else timer.Hide();
        while (place.SecondsLeft > 0 || place.IsHeld || OpenMap.Instance is not { IsInit: true, Destination: null })
        {
            place.TellLife(place.SecondsLeft);
            yield return Wait.RealSeconds(1);
        }
        Expire();
    }

    private void Expire()
    {
        place.Forget();
        place.Renew();
        if (place == PassingPlace.Raider)
        {
            RaiderVisit.EndExpiredDeal();
            QuestOld.Instance?.ClearQuestsRaiders();
        }
        Object.SetActive(false);
    }
}
