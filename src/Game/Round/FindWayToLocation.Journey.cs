/*
 * Moves the hero's marker to this place as real time passes. The walk, run and drive methods hand
 * SetOut to Departure; SetOut, SpeedUp and Resume all go through Begin, which works out the
 * duration, shows the route and stores the journey. Frame then counts up to fullTime and calls
 * SetCurLocationReset. Which place is under way is decided by the chart's Journey alone.
 */
using GlobalMap;
using Tavrel.Game.Core;

namespace Tavrel.Game.Round;

/// <summary>The journey to this place: in a straight line, and in real time.</summary>
public sealed partial class FindWayToLocation : IJourney
{
    private Vector3 start;

    /// <summary>Seconds under way, and how many the whole way takes.</summary>
    private float ElapsedTime, fullTime;

    public MapLine route = null!;
    public PlayerMarker playerMarker = null!;

    public bool IsWorking => ReferenceEquals(currLocation.Journey, this);
    public PlayerPathType Type { get; private set; }
    public SceneObject markerPoint => currLocation.markerPoint;
    public int SecondsLeft => (int)(fullTime - ElapsedTime);
    public int EnergyForTheRest => EnergyFor(Distance(markerPoint.LocalPosition, Here));

    public void WalkLocationSet() => Departure.Walk(() => SetOut(PlayerPathType.Walk));

    public void RunLocationSet() => Departure.Run(RunningCost.For(Costs.EnergyRun), () => SetOut(PlayerPathType.Run));

    /// <summary>The quad bike that stands at home is his from then on.</summary>
    public void DriveLocationSet(Transport vehicle) => Departure.Drive(vehicle, Costs.DriveFuel, this, () =>
    {
        var game = GameManager.Instance!;
        if (game.travelTransport != vehicle) game.SaveTravelTransport(vehicle, PlayerPrefsExtend.GetString($"TravelTransportName_{(int)vehicle}"));
        SetOut(vehicle == Transport.Boat ? PlayerPathType.Boat : PlayerPathType.ATV);
    });

    /// <summary>The hero runs the rest of a walk.</summary>
    public void SpeedUp()
    {
        // Must come before Begin, which measures the way from start and puts the marker there.
        start = markerPoint.LocalPosition;
        Begin(PlayerPathType.Run, 0);
    }

    protected override void Frame()
    {
        if (!IsWorking) return;
        ElapsedTime += GameTime.RealDelta;
        // A way of no length arrives in the first frame, so the division below never meets a zero
        // fullTime.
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
        // With the default rates, 600 units take 12 seconds on foot, 4 at a run and 2 by vehicle.
        fullTime = type switch
        {
            PlayerPathType.Walk => distance * WalkToDevide,
            PlayerPathType.Run => distance / RunToDevide,
            _ => distance / DriveToDevide,
        };
        markerPoint.LocalPosition = start;
        markerPoint.SetActive(true);
        route.Points = [Object.Parent!.ToWorld(start), Position];
        // A walk that turns into a run already is the chart's journey and needn't leave again.
        if (!IsWorking) currLocation.Leave(this);
        playerMarker.StartWorkMarker(this);
        playerMarker.TakeTheViewAlong();
        // Comes last because it writes the type, start and elapsed seconds set above, together
        // with the present date, so that a resumed journey counts no second twice.
        Store();
    }
}
