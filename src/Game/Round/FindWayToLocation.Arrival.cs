/*
 * Ends a journey and makes this place the hero's. Frame calls SetCurLocationReset once the time is
 * up; it clears the stored journey, writes the new place and only then has the chart mark it.
 * SendLocationNeirbNameToGM reads the stored name back, so that must be written before the call.
 */
using GlobalMap;
using Kestrin.General;
using Tavrel.Game.Backend;
using Tavrel.Game.Core;

namespace Tavrel.Game.Round;

/// <summary>What is stored when the hero gets there.</summary>
public sealed partial class FindWayToLocation
{
    private const string Suburbs = "Suburbs", HomeDateKey = "TimeAtHome", BunkerKey = "ArrivaledToBunker";

    /// <summary>The bunker, the radar stations and the suburbs.</summary>
    private static readonly int[] bunkers = [8, 10, 12];

    /// <summary>At a neighbour's, the game knows whose place it is.</summary>
    public static void SendLocationNeirbNameToGM()
    {
        // At "Lucky Joe" the name comes from NairborName1. Elsewhere the current neighbour becomes
        // empty, while NairborLast keeps the one visited before.
        string? key = CurrentLocation.StoredName switch
        {
            "Lucky Joe" => "NairborName1",
            "Grumpy Ed" => "NairborName2",
            _ => null,
        };
        string name = key == null ? "" : PlayerPrefsExtend.GetString(key);
        GameManager.Instance?.CurrentNeighbor = name;
        if (key != null) PlayerPrefsExtend.SetString("NairborLast", name);
    }

    /// <summary>The hero stands here now.</summary>
    public void SetCurLocationReset()
    {
        route.Points = [];
        markerPoint.SetActive(false);
        Forget();
        PlayerPrefsExtend.SetString("LockNameWhereRun", "");
        CurrentLocation.StoredName = nameID;
        PlayerPrefsExtend.SetString("LocNameForeDie", nameID);
        GameManager.SetCurrentLocationName(locationName);
        SendLocationNeirbNameToGM();
        if (nameID != Suburbs) EnterCurrentLocation.ForgetFloor();
        if (nameID == CurrentLocation.AtHome) GameManager.WriteTimestamp(HomeDateKey, TrustedClock.UtcNow);
        else PlayerPrefsExtend.DeleteKey(HomeDateKey);
        if (bunkers.Contains((int)locationName)) PlayerPrefsExtend.SetInt(BunkerKey, 1);

        // This clears Journey, so IsWorking turns false and the next Frame doesn't arrive a second
        // time.
        currLocation.SetLocationToMain(this);
        GameAnaliticsManager.Instance?.MapLocationReach(nameID);
        AudioManager.AudioPlayOneShot(Audio.Info("message"));
        PlayerPrefsExtend.Save();
        MapStatus.Instance?.ShowWhenFree(this);
    }
}
