using System.Globalization;
using GlobalMap;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;
using Tavrel.Game.Raids;
using Tavrel.Inventory;

namespace Tavrel.Game.Round;

/// <summary>A place that is on the chart for a while, and all that is stored of it.</summary>
/// <param name="Name">Of its pin. What is stored of it has this name in its key.</param>
/// <param name="Words">The term of its announcement on the chart.</param>
/// <param name="Wave">The station that announces it. Those without one are pointed out by the raider at home.</param>
/// <param name="Life">Seconds; none for those that differ each time.</param>
public sealed record PassingPlace(string Name, SceneName Scene, string Words, string Drawing, RadioWave? Wave = null, int? Life = null)
{
    /// <summary>The name of the one that was put onto the chart last, and when that was.</summary>
    public const string LastKey = "LastLocalName", LastDateKey = "DateOfInstallLastLock";

    private const string PendingKey = "RandomeTimeLock";
    private const int LongestLife = 624800;

    public static readonly PassingPlace
        Relief = new("Humanitarian aid", SceneName.Event_AidFromAbove, "Event_Popup/TextOfEvent_Airdrop", "relief", RadioWave.Humanitarian),
        Raider = new("Raider", SceneName.LarsonShop, "Event_Popup/TextOfEvent_Raider", "raiders", Life: 604800),
        TipOff = new("Event", SceneName.TipOffFromRaiders, "Raiders/InfoMessage_NewCoords", "tip-lock", Life: 28800),
        Lorry = new("Car accident", SceneName.Event_SeaGifts, "Event_Popup/TextOfEvent_AutoCrash", "lorry", RadioWave.CarAccident),
        Trader = new("VENDOR", SceneName.PennysPitch, "Event_Popup/TextOfEvent_Vendor", "penny", RadioWave.Trader);

    /// <summary>Stored by index, so the order never changes.</summary>
    public static readonly PassingPlace[] All =
    [
        Relief,
        new("Plane crash", SceneName.Event_FallPoint, "Event_Popup/TextOfEvent_AirCrash", "plane", RadioWave.PlaneCrash),
        Lorry, Trader, Raider, TipOff,
    ];

    /// <summary>The passing place that the next opening of the chart will show. There is one at a time.</summary>
    public static PassingPlace? Pending
    {
        get => PlayerPrefsExtend.HasKey(PendingKey) ? All.ElementAtOrDefault(PlayerPrefsExtend.GetInt(PendingKey)) : null;
        set
        {
            if (value is null) PlayerPrefsExtend.DeleteKey(PendingKey);
            else PlayerPrefsExtend.SetInt(PendingKey, Array.IndexOf(All, value));
        }
    }

    /// <summary>Whether the chart leads to that scene now. The printed map leaves it alone then.</summary>
    public static bool IsOnChart(SceneName scene) => All.Any(place => place.Scene == scene && place.IsPlaced);

    public bool IsPlaced => PlayerPrefsExtend.GetInt("ActiveLockSave" + Name) == 1;

    /// <summary>When it was last put onto the chart. It comes again after a pause.</summary>
    public DateTime? LastPlaced
    {
        get => PlayerPrefsExtend.HasKey(PlacedKey) ? GameManager.ReadTimestamp(PlacedKey, TrustedClock.UtcNow) : null;
        set
        {
            if (value is { } date) GameManager.WriteTimestamp(PlacedKey, date);
            else PlayerPrefsExtend.DeleteKey(PlacedKey);
        }
    }

    /// <summary>The seconds for which the place that was put there last stays in all; 0 if that is not told in advance.</summary>
    public static float LastLife => PlayerPrefsExtend.GetFloat(WholeLifeKey(PlayerPrefsExtend.GetString(LastKey)));

    /// <summary>On the sheet.</summary>
    public Vector3 Spot => Array.ConvertAll(PlayerPrefsExtend.GetString(SpotKey).Split(';'), Read) is [var x, var y, var z] ? new(x, y, z) : default;

    /// <summary>Counted from a date that only this writes, so quitting anywhere adds nothing to it.</summary>
    public double SecondsLeft
    {
        get
        {
            var now = TrustedClock.UtcNow;
            float life = PlayerPrefsExtend.GetFloat(LifeKey);
            if (life > LongestLife) SecondsLeft = life = Life ?? RandomLife();
            double passed = Math.Floor((now - GameManager.ReadTimestamp(CountedKey, now)).TotalSeconds);
            if (passed >= 0) return life - passed;
            SecondsLeft = life; // the clock was put back
            return life;
        }
        set
        {
            PlayerPrefsExtend.SetFloat(LifeKey, (float)value);
            GameManager.WriteTimestamp(CountedKey, TrustedClock.UtcNow);
        }
    }

    /// <summary>The hero is there, on his way there or has just left, or his things lie there.</summary>
    public bool IsHeld =>
        CurrentLocation.HasHero(Name) || PlayerPrefsExtend.GetString("LockNameWhereRun") == Name || LocationManager.HoldsRemains(Scene);

    private string PlacedKey => "TwentyHoursLocation" + Name;
    private string SpotKey => "Position" + Name;
    private string LifeKey => "SecondsTimer" + Name;
    private string CountedKey => "SecondsTimerDate" + Name;

    /// <summary>Notes how long the place will stay, for the journeys, which ask whether it will still be there.</summary>
    public void TellLife(double seconds) => PlayerPrefsExtend.SetFloat("LiveTimeLock" + Name, (float)seconds);

    /// <summary>Puts the place on the chart. Its time begins now.</summary>
    public void Place(Vector3 spot)
    {
        foreach (var place in All) PlayerPrefsExtend.DeleteKey(WholeLifeKey(place.Name));
        PlayerPrefsExtend.SetString(LastKey, Name);
        GameManager.WriteTimestamp(LastDateKey, TrustedClock.UtcNow);
        PlayerPrefsExtend.SetString(SpotKey, string.Create(CultureInfo.InvariantCulture, $"{spot.X};{spot.Y};{spot.Z}"));
        SecondsLeft = Life ?? RandomLife();
        if (Life == null) PlayerPrefsExtend.SetFloat(WholeLifeKey(Name), (float)SecondsLeft);
        PlayerPrefsExtend.SetInt("ActiveLockSave" + Name, 1);
    }

    /// <summary>The place is gone from the chart. What the printed map has of the same scene stays.</summary>
    public void Forget()
    {
        foreach (string key in (string[])["ActiveLockSave", "LiveTimeLock"]) PlayerPrefsExtend.DeleteKey(key + Name);
        foreach (string key in (string[])[SpotKey, LifeKey, CountedKey, WholeLifeKey(Name)]) PlayerPrefsExtend.DeleteKey(key);
        if (this != TipOff) return;
        foreach (string key in (string[])[TipOffName.Key, TipOffName.PictureKey, "isPlayerBeganRaiding"]) PlayerPrefsExtend.DeleteKey(key);
    }

    /// <summary>The next visit finds it untouched, and another building where there is one to rob.</summary>
    public void Renew()
    {
        if (GlobalMapHandle.IsOnPrintedMap(Scene)) return;
        BaseMapLocationConfiguration.ClearRecord(Scene);
        if (this == TipOff) PlayerPrefsExtend.DeleteKey(NeighborLocationFromRaiders.NumberKey);
    }

    private static int RandomLife() => Chance.Range(1000, 3000);

    private static string WholeLifeKey(string name) => "OnceSaveTime" + name;

    private static float Read(string number) => float.TryParse(number, CultureInfo.InvariantCulture, out float value) ? value : 0;
}
