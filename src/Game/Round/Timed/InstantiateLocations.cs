using GlobalMap;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Raids;

namespace Tavrel.Game.Round;

/// <summary>
/// Puts places onto the chart that are there for a while. At one opening of the chart a place is chosen, the radio speaks of it,
/// and the next opening shows it on a free spot.
/// </summary>
public sealed class InstantiateLocations : Component
{
    /// <summary>The level from which on these places turn up.</summary>
    private const int FromLevel = 5;

    /// <summary>Places that chance may choose: the first of <see cref="PassingPlace.All"/>.</summary>
    private const int Chosen = 4;

    private const int Attempts = 10000, ClearOfHome = 400, ClearOfPins = 300, DeathsForNews = 3;

    /// <summary>The corners of the part of the sheet in which a place may lie.</summary>
    public Func<PassingPlace, (Vector2 Min, Vector2 Max)> Ground = null!;

    /// <summary>Minutes before one that chance chooses may come again.</summary>
    public int TimeLocationPause;

    /// <summary>Stands for the raiders until they have had a camp.</summary>
    public SceneObject? FakeRaidersLock;

    protected override void Started()
    {
        FakeRaidersLock?.SetActive(!PlayerPrefsExtend.HasKey("RaidersTrueLockShow"));
        foreach (var place in PassingPlace.All) Restore(place);
        if (!PassingPlace.All.Any(place => place.IsPlaced)) PlayerPrefsExtend.SetString(PassingPlace.LastKey, "");
        StartRoutine(TellNews());
    }

    private static SceneObject Pin(PassingPlace place) => World.FindObject(CurrentLocation.Wrapper)!.Child(place.Name)!;

    private IEnumerator<Wait> TellNews()
    {
        yield return Wait.Until(() => CurrentLocation.Instance is { IsInit: true, IsSpread: true });
        OfferController.Instance?.ActivateOffersOnEnterGlobalMap();
        InstanceLock();
    }

    private void Restore(PassingPlace place)
    {
        if (place.LastPlaced is { } last && (int)(TrustedClock.UtcNow - last).TotalMinutes > TimeLocationPause) place.LastPlaced = null;
        if (place.IsPlaced && (place.IsHeld || !GlobalMapHandle.IsOnPrintedMap(place.Scene))) Show(place);
        else
        {
            place.Forget();
            if (place == PassingPlace.Raider) RaiderVisit.EndExpiredDeal();
        }
    }

    /// <summary>What this opening of the chart brings.</summary>
    private void InstanceLock()
    {
        if (HasThreat("") || HasThreat(PlayerPrefsExtend.GetString("NairborLast")))
        {
            ThreatOfAttack.Open();
            return;
        }
        if (GameManager.Instance is not { LVL: >= FromLevel } game) return;
        if (PassingPlace.Pending is { } pending) Install(pending);
        else if (game.Energy <= 100 && CurrentLocation.Instance!.Journey == null && IsNewsDue()) Choose();
    }

    /// <summary>Whoever was robbed says so once.</summary>
    private static bool HasThreat(string neighbour)
    {
        string key = "isPlayerBeganRaiding" + neighbour;
        if (PlayerPrefsExtend.GetInt(key) != 1) return false;
        PlayerPrefsExtend.SetInt(key, 0);
        return true;
    }

    private void Install(PassingPlace place)
    {
        if (place == PassingPlace.TipOff && GlobalMapHandle.IsOnPrintedMap(place.Scene)) return; // one robbery at a time: this one waits
        PassingPlace.Pending = null;
        InstantHideLocation(place);
    }

    private static bool IsNewsDue()
    {
        if (TakeUp("CoinBuyEnergy", 1) || TakeUp("DieCounts", DeathsForNews)) return true;
        if (PlayerPrefsExtend.GetString(PassingPlace.LastKey).Length == 0 || PassingPlace.LastLife == 0) return true;
        return (TrustedClock.UtcNow - GameManager.ReadTimestamp(PassingPlace.LastDateKey, default)).TotalSeconds >= PassingPlace.LastLife / 2;

        static bool TakeUp(string key, int from)
        {
            if (PlayerPrefsExtend.GetInt(key) < from) return false;
            PlayerPrefsExtend.SetInt(key, 0);
            return true;
        }
    }

    private static void Choose()
    {
        var chosen = PassingPlace.Pending = PassingPlace.All[Chance.Range(0, Chosen)];
        GameManager.Instance!.RadioMsg(chosen.Wave!.Value, 1);
    }

    /// <summary>Puts the place on a free spot of the chart, if there is one.</summary>
    private void InstantHideLocation(PassingPlace place)
    {
        if (place.IsPlaced || place.LastPlaced != null || GlobalMapHandle.IsOnPrintedMap(place.Scene)) return;
        if (FindSpot(Ground(place)) is not { } spot) return;
        if (place.Wave != null) place.LastPlaced = TrustedClock.UtcNow;
        place.Renew(); // what the printed map's last event has left there
        place.Place(spot);
        if (place == PassingPlace.Raider)
        {
            PlayerPrefsExtend.SetInt("RaidersTrueLockShow", 1);
            PlayerPrefsX.SetVector3("RaidersVector3Position", spot);
            FakeRaidersLock?.SetActive(false);
        }
        if (place == PassingPlace.TipOff) TipOffName.Draw();
        if (place == PassingPlace.Trader) GameManager.Instance?.CallTrader();
        Show(place);
        EventPopup.Open(place, Pin(place).Position);
    }

    private static void Show(PassingPlace place)
    {
        var pin = Pin(place);
        pin.LocalPosition = place.Spot;
        pin.SetActive(true);
        if (place == PassingPlace.TipOff) TipOffName.Write(pin.Need<FindWayToLocation>().marker.button);
    }

    /// <summary>Clear of Home, which lies in the middle, and of all other pins.</summary>
    private static Vector3? FindSpot((Vector2 Min, Vector2 Max) ground)
    {
        var taken = CurrentLocation.Instance!.AllLocations;
        for (int i = 0; i < Attempts; i++)
        {
            var spot = new Vector3(Chance.Range(ground.Min.X, ground.Max.X), Chance.Range(ground.Min.Y, ground.Max.Y), 0);
            if (spot.Length() >= ClearOfHome && !taken.Exists(pin => Vector3.Distance(pin.Object.LocalPosition, spot) <= ClearOfPins)) return spot;
        }
        return null;
    }
}
