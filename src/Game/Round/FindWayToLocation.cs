using GlobalMap;
using Tavrel.Game.Core;

namespace Tavrel.Game.Round;

/// <summary>A place on the chart, what the straight way there costs, and the hero's journey to it.</summary>
public sealed partial class FindWayToLocation : BaseLocation
{
    private const int DearestRun = 99, PriceAboveIt = 93;

    private static readonly Vector3 inPlane = new(1, 1, 0);

    public CurrentLocation currLocation = null!;
    public LocationMarker marker = null!;
    public PinConfiguration configuration = null!;

    /// <summary>The name under which the journey is stored: that of its object.</summary>
    public string nameID = "";
    public LocationName locationName;

    /// <summary>1: on foot or by vehicle; 2: only by vehicle.</summary>
    public int NeedTransportInt = 1;

    /// <summary>Seconds that a unit of the sheet is walked.</summary>
    public float WalkToDevide = .02f;

    /// <summary>Units of the sheet that are run or driven in a second.</summary>
    public float RunToDevide = 150, DriveToDevide = 300;

    /// <summary>Units of the sheet for a point of energy, and for one of fuel.</summary>
    public int CalculateEnergyRun = 250, CalculateFuelDrive = 250;

    public override BaseMapLocationConfiguration GetConfiguration => configuration;

    /// <summary>What the way from where the hero stands costs.</summary>
    public TravelInfo Costs { get; private set; }

    private Vector3 Here => Object.LocalPosition;

    /// <summary>Works out what the way there costs him.</summary>
    public void FindVector2()
    {
        PlayerPrefsExtend.SetString("LockNameWhereRun", CurrentLocation.StoredName);
        float distance = Distance(currLocation.local, Here);
        Costs = new(EnergyFor(distance), (int)(distance * WalkToDevide), (int)(distance / RunToDevide),
            (int)MathF.Round(distance) / CalculateFuelDrive, (int)(distance / DriveToDevide));
    }

    /// <summary>
    /// A place that is only there for a while can't be reached when the way takes longer. A drive is always in time, and where the hero's things lie,
    /// the place waits for him.
    /// </summary>
    public bool StaysFor(int seconds) =>
        configuration.HoldsRemains || PlayerPrefsExtend.GetFloat("LiveTimeLock" + nameID, float.MaxValue) > seconds;

    /// <summary>Only the place where he stands shows the way in.</summary>
    internal void ShowHero(bool isHere)
    {
        CurrentLocationMarker?.SetActive(isHere);
        Object.Child("ButtonEnterLocation")?.SetActive(isHere);
    }

    protected override void SwitchedOn()
    {
        currLocation.AllLocations.Add(this);
        marker.Object.SetActive(true);
    }

    protected override void SwitchedOff()
    {
        currLocation.AllLocations.Remove(this);
        MapStatus.Instance?.CloseInfoOf(this);
        marker.OrNone()?.Object.SetActive(false);
    }

    private static float Distance(Vector3 from, Vector3 to) => ((to - from) * inPlane).Length();

    private int EnergyFor(float distance) =>
        (int)MathF.Round(distance) / CalculateEnergyRun is var energy && energy > DearestRun ? PriceAboveIt : energy;
}
