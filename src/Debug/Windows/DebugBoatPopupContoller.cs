/*
 * Lets a tester set and read the state of the boat and the pier. Entries turns the public methods
 * into buttons, many of which write PlayerPrefsExtend keys directly. MoveTo stores the scene where
 * the boat lies, and ArriveAt builds on it by also making the boat the means of travel, both in
 * the running game and in the stored keys. Permission to repair is a stored key for the pier, but
 * for the boat it goes through BoatController.
 */
namespace Tavrel.Debug;

/// <summary>
/// The boat and the pier at home: where the boat lies, how far both are repaired, and whether they may be. The buttons write what is
/// stored, so most of it shows when a place is next entered.
/// </summary>
public sealed class DebugBoatPopupContoller : DebugListWindow
{
    /// <summary>
    /// SceneKey holds a SceneName as its number: MoveTo writes it and GetBoatLocation casts it
    /// back. Changing the numbers of SceneName would therefore change what a stored value means.
    /// </summary>
    private const string SceneKey = "TravelTransportScene_1", PierKey = "PierRepaired", BoatKey = "BoatRepaired";

    public override string Title => "Boat and pier";

    public void RemoveBoatArriveInformation()
    {
        GameManager.Instance?.travelTransport = Transport.None;
        foreach (string key in (string[])["TravelTransport", "TravelTransportName", SceneKey, "WeDrive"]) PlayerPrefsExtend.DeleteKey(key);
    }

    public void GetBoatLocation()
    {
        // With nothing stored, as after RemoveBoatArriveInformation, the bay is the fallback, so
        // the report names the bay although no scene has been written.
        int scene = PlayerPrefsExtend.GetInt(SceneKey, (int)SceneName.Second_Isle_Smugglers_bay);
        Log.Info($"{scene}");
        Report($"{(SceneName)scene}");
    }

    public void BoatAtHome() => MoveTo(SceneName.Home);
    public void BoatAtBay() => MoveTo(SceneName.Second_Isle_Smugglers_bay);
    public void BoatArrivenToHome() => ArriveAt(SceneName.Home);
    public void BoatArrivenToBay() => ArriveAt(SceneName.Second_Isle_Smugglers_bay);

    public void SendMessBoatRepairAvailable() => QuestBus.Send(this, $"{BoatController.Message_AllowRepair}:Boat");

    /// <summary>
    /// 1 allows the repair and 0 forbids it. Unlike AllowBoatRepair, this writes the key without
    /// telling an object in the scene to check again.
    /// </summary>
    public void SetPierRepairAvailable() => PlayerPrefsExtend.SetInt(HomePierController.AllowedKey, 1);
    public void SetPierRepairNotAvailable() => PlayerPrefsExtend.SetInt(HomePierController.AllowedKey, 0);
    public void SetBoatRepairAvailable() => AllowBoatRepair(1);
    public void SetBoatRepairNotAvailable() => AllowBoatRepair(0);

    public void SetPierRepairedLevel(int level) => PlayerPrefsExtend.SetInt(PierKey, level);
    /// <summary>
    /// The level is stored as given. Entries passes -1 and then 0 to 3 for the boat, but 0 to 3 for
    /// the pier, since Range(0, 4) counts four values from 0.
    /// </summary>
    public void SetBoatRepairedLevel(int level) => PlayerPrefsExtend.SetInt(BoatKey, level);

    public void GetBoatReapierdLevel() => Report($"BoatRepairedLevel: {PlayerPrefsExtend.GetInt(BoatKey)}");
    public void GetPierReapierdLevel() => Report($"PierRepairedLevel: {PlayerPrefsExtend.GetInt(PierKey)}");

    protected override IEnumerable<DebugEntry> Entries() =>
    [
        new("RemoveBoatArriveInformation", RemoveBoatArriveInformation), new("GetBoatLocation", GetBoatLocation),
        new("BoatAtHome", BoatAtHome), new("BoatAtBay", BoatAtBay),
        new("BoatArrivenToHome", BoatArrivenToHome), new("BoatArriveenToBay", BoatArrivenToBay),
        new("SendMessBoatRepairAvailable", SendMessBoatRepairAvailable),
        new("SetPierRepairAvailable", SetPierRepairAvailable), new("SetPierRepairNotAvailable", SetPierRepairNotAvailable),
        new("SetBoatRepairAvailable", SetBoatRepairAvailable), new("SetBoatRepairNotAvailable", SetBoatRepairNotAvailable),
        .. Enumerable.Range(0, 4).Select(level => new DebugEntry($"SetPierRepairedLV_{level}", () => SetPierRepairedLevel(level))),
        new("SetBoatRepairedLV__1", () => SetBoatRepairedLevel(-1)),
        .. Enumerable.Range(0, 4).Select(level => new DebugEntry($"SetBoatRepairedLV_{level}", () => SetBoatRepairedLevel(level))),
        new("GetBoatReapierdLevel", GetBoatReapierdLevel), new("GetPierReapierdLevel", GetPierReapierdLevel),
    ];

    private static void MoveTo(SceneName scene) => PlayerPrefsExtend.SetInt(SceneKey, (int)scene);

    /// <summary>
    /// The live field and the stored key get the same Transport.Boat, so that the running game and
    /// a later read of the preferences agree. Without a GameManager the live field is skipped and
    /// the keys are still written.
    /// </summary>
    private static void ArriveAt(SceneName scene)
    {
        GameManager.Instance?.travelTransport = Transport.Boat;
        PlayerPrefsExtend.SetInt("TravelTransport", (int)Transport.Boat);
        PlayerPrefsExtend.SetString("TravelTransportName_1", "Boat 1000");
        MoveTo(scene);
    }

    private static void AllowBoatRepair(int isAllowed)
    {
        // The permission is set before the boat is told to check its state, or the check would run
        // on the old value. With no boat in the scene the value is still set.
        BoatController.CanRepairBoat = isAllowed;
        World.Find<BoatController>()?.CheckCanInteractState();
    }
}
