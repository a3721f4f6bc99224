using GlobalMap;
using Kestrin.General;
using Tavrel.Game.Backend;
using Tavrel.Game.Core;

namespace Tavrel.Game.Round;

/// <summary>The journey to this place: in a straight line, and in real time.</summary>
public sealed partial class FindWayToLocation : IJourney
{
    private Vector3 start;

    public MapLine route = null!;
    public PlayerMarker playerMarker = null!;

    /// <summary>Seconds under way, and how many the whole way takes.</summary>
    private float ElapsedTime, fullTime;

    public bool IsWorking => ReferenceEquals(currLocation.Journey, this);
    public PlayerPathType Type { get; private set; }
    public SceneObject markerPoint => currLocation.markerPoint;
    public int SecondsLeft => (int)(fullTime - ElapsedTime);
    public int EnergyForTheRest => EnergyFor(Distance(markerPoint.LocalPosition, Here));

    public void WalkLocationSet() => Departure.Walk(() => SetOut(PlayerPathType.Walk));

    public void RunLocationSet() => Departure.Run(RunningCost.For(Costs.EnergyRun), () => SetOut(PlayerPathType.Run));

    public void DriveLocationSet(Transport vehicle) => Departure.Drive(vehicle, Costs.DriveFuel, this, () => SetOut(PlayerPathType.ATV));

    /// <summary>He runs the rest of a walk.</summary>
    public void SpeedUp()
    {
        start = markerPoint.LocalPosition;
        Begin(PlayerPathType.Run, 0);
    }

    /// <summary>He has arrived.</summary>
    public void SetCurLocationReset()
    {
        route.Points = [];
        markerPoint.SetActive(false);
        CurrentLocation.StoredName = nameID;
        PlayerPrefsExtend.SetString("LockNameWhereRun", "");
        PlayerPrefsExtend.SetString("LocNameForeDie", nameID);
        GameManager.SetCurrentLocationName(locationName);
        Forget();
        currLocation.SetLocationToMain(this);
        GameAnaliticsManager.Instance?.MapLocationReach(nameID);
        AudioManager.AudioPlayOneShot(Audio.Info("message"));
        MapStatus.Instance?.ShowWhenFree(this);
    }

    protected override void Frame()
    {
        if (!IsWorking) return;
        ElapsedTime += GameTime.RealDelta;
        if (ElapsedTime >= fullTime) SetCurLocationReset();
        else markerPoint.LocalPosition = Vector3.Lerp(start, Here, ElapsedTime / fullTime);
    }

    private void SetOut(PlayerPathType type)
    {
        start = currLocation.local;
        Begin(type, 0);
    }

    private void Begin(PlayerPathType type, float elapsed)
    {
        Type = type;
        ElapsedTime = elapsed;
        float distance = Distance(start, Here);
        fullTime = type switch
        {
            PlayerPathType.Walk => distance * WalkToDevide,
            PlayerPathType.Run => distance / RunToDevide,
            _ => distance / DriveToDevide,
        };
        markerPoint.LocalPosition = start;
        markerPoint.SetActive(true);
        route.Points = [Object.Parent!.ToWorld(start), Position];
        if (!IsWorking) currLocation.Leave(this);
        playerMarker.StartWorkMarker(this);
        Store();
    }
}
