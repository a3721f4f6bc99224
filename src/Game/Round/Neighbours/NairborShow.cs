using Tavrel.Game.Core;
using Tavrel.Game.Locations;
using Tavrel.Game.Raids;

namespace Tavrel.Game.Round;

/// <summary>
/// The two neighbours on the chart. They are there once the radio at home can hear them, and whoever lives in a finished house moves out as
/// soon as the hero has gone elsewhere: the next one builds at another spot.
/// </summary>
public sealed class NairborShow : Component
{
    public const string ShownKey = "NeirbAll", RadioKey = "isRadioImproved", LastKey = "NairborLast";

    private static readonly string[] spotKeys = ["randomeNumb1", "randomeNumb2"];

    /// <summary>The pins of both.</summary>
    public NeirbornModelAndName[] NeirborGameobject = [];

    /// <summary>Where they can be, as all places lie on the chart. There have to be at least as many as neighbours.</summary>
    public Vector3[] positionForNeirborn = [];

    public void ShowNierbLock()
    {
        if (PlayerPrefsExtend.GetInt(ShownKey) == 1 || PlayerPrefsX.GetBool(RadioKey))
        {
            InstantiateNeirbornLock();
            PlayerPrefsExtend.SetInt(ShownKey, 1);
            return;
        }
        foreach (var pin in NeirborGameobject) pin.Object.SetActive(false);
        foreach (string key in spotKeys) PlayerPrefsExtend.DeleteKey(key);
    }

    /// <summary>Each stays where he is. Who has no spot yet gets one that the other doesn't have.</summary>
    public void InstantiateNeirbornLock()
    {
        List<int> free = [.. Enumerable.Range(0, positionForNeirborn.Length)];
        int[] spots = Array.ConvertAll(spotKeys, key => PlayerPrefsExtend.GetInt(key, -1) is var spot && free.Remove(spot) ? spot : -1);
        foreach (var (index, pin) in NeirborGameobject.Index())
        {
            if (spots[index] < 0) free.Remove(spots[index] = Chance.Of(free));
            PlayerPrefsExtend.SetInt(spotKeys[index], spots[index]);
            pin.Object.LocalPosition = positionForNeirborn[spots[index]];
            pin.Object.SetActive(true);
        }
        FogOfWarPE2D.UpdateFogMapAction();
    }

    protected override void Started()
    {
        ShowNierbLock();
        FindWayToLocation.SendLocationNeirbNameToGM();
        if (GameManager.Instance is not { CurrentNeighbor: "" }) return;
        foreach (var pin in NeirborGameobject) pin.ShowRandomeHouseAndAddName();

        string last = PlayerPrefsExtend.GetString(LastKey);
        int place = Array.FindIndex(NeirborGameobject, pin => PlayerPrefsExtend.GetString(pin.KeyPrefsName) == last);
        if (place < 0 || !NeighborLocation.IsCompletelyPassed(last) || IsAwaited(NeirborGameobject[place])) return;
        NeirborGameobject[place].Forget();
        PlayerPrefsExtend.DeleteKey(spotKeys[place]);
        ShowNierbLock();
        NeirborGameobject[place].ShowRandomeHouseAndAddName();
        PlayerPrefsExtend.DeleteKey(RaidFlag.Key(last));
        NeighborLocation.RemoveNeighborLocationSaves(last);
    }

    /// <summary>The hero is on his way there, or has left his things there.</summary>
    private static bool IsAwaited(NeirbornModelAndName pin) => pin.Object.Need<FindWayToLocation>() is var place
        && (CurrentLocation.HasHero(place.nameID) || LocationManager.HoldsRemains(place.GetConfiguration.sceneToLoad));
}
