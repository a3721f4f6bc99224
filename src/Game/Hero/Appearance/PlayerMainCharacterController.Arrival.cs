using Tavrel.Game.Core;
using Tavrel.Game.Locations;
using Tavrel.Game.WorldMap;

namespace Tavrel.Game.Hero;

/// <summary>The hero arrives by boat or by quad bike: he rides in, gets out, and only then hears the player.</summary>
public sealed partial class PlayerMainCharacterController
{
    /// <param name="resourceTransportPrefab">The key of its template.</param>
    public sealed record Vehicle(Transport TransportType, string resourceTransportPrefab)
    {
        public SceneObject? TransportPrefab => Catalogue.Template(resourceTransportPrefab);
    }

    private const float LandingReach = 2, SecondsToGetOut = 0.45f;

    /// <summary>What he is on, until he has got out.</summary>
    private VehicleController? tmpvc;
    private bool isGettingOut;

    public List<Vehicle> Vehicles = [];

    public static bool IsRiding => Instance?.tmpvc is not null;

    /// <summary>Begins the ride if the place has a landing for his vehicle. Otherwise he simply stands there, on foot.</summary>
    public void CheckArrival()
    {
        if (tmpvc != null) return;
        IsArriving = false;
        if (LocationSettings.Instance is not { } place) return;
        bool isExitingBunker = LocationManager.Record is { dataReturnPoint: not null };
        if (!isExitingBunker)
        {
            isExitingBunker = PlayerPrefsX.GetBool("BunkerEnter");
            PlayerPrefsX.SetBool("BunkerEnter", false);
        }
        isExitingBunker |= LocationSettings.Doorstep != null;

        if (!place.CanArrive || GameManager.Instance is not { travelTransport: not Transport.None and var transport } game) return;
        if (place.TransportTypes.Find(landing => landing.TransportType == transport) is not { } landing) return;
        if (Vehicles.Find(known => known.TransportType == transport)?.TransportPrefab is not { } template) return;

        int level = transport == Transport.Boat ? BoatController.Level : 0;
        var way = landing.ForLevel(level);
        var end = (way?.ArriveEndPosition ?? landing.defautSpawnPosition)?.Position ?? Position;
        var start = way?.ArriveStartPosition?.Position ?? end;
        var vehicle = template.Copy(isExitingBunker ? end : start, Euler.Of(Euler.Yaw(end - start))).Need<VehicleController>();
        vehicle.Object.MoveTo(place.Object.Scene);
        if (isExitingBunker) // it has been here all the time
        {
            vehicle.EnableObstacle();
            return;
        }

        bool drive = transport != Transport.ATV || game.travelTransportDriving;
        animator.SetInt("ArrivalType", transport == Transport.ATV ? 3 : 0);
        StartRoutine(StartArrival(vehicle, start, end, (drive ? way?.ArriveDriveTime : way?.ArriveWalkTime) ?? 0, drive));
    }

    /// <summary>The vehicle stands.</summary>
    public void ArrivalCompleted(bool unmountingAnimation)
    {
        NavQuery.Refresh(); // he gets out beside it, not into it
        isGettingOut = unmountingAnimation;
        if (unmountingAnimation) animator.SetTrigger("ArrivalStop");
        else ArrivalUnmountCompleted();
    }

    public void ArrivalUnmountCompleted()
    {
        tmpvc = null;
        isGettingOut = false;
        IsArriving = false;
        Position = Landing(Position);
        currentWeaponGO.OrNone()?.SetActive(true);
        navAgent.Enabled = true;
        movementController.SetWeapon(currentWeaponFirstType, currentWeaponSecondType, currentWeaponSubtype, true);
    }

    /// <summary>
    /// The hero follows the vehicle's seat instead of being its child, so that he outlives the place whatever happens to the vehicle.
    /// </summary>
    private IEnumerator<Wait> StartArrival(VehicleController vehicle, Vector3 start, Vector3 end, float time, bool drive)
    {
        tmpvc = vehicle;
        IsArriving = true;
        navAgent.Enabled = false;
        movementController.Stop();
        movementController.SetIdle();
        DeselectAllObjects();
        Sit();
        yield return Wait.Frame; // his first weapon switch comes with the new scene

        animator.SetBool("ArrivalHasFuel", drive);
        animator.SetTrigger("ArrivalTrigger");
        while (tmpvc != null && LocationLoader.Instance is { IsShown: true }) yield return Wait.Frame;
        tmpvc.OrNone()?.Arrive(start, end, time, drive);
        while (tmpvc != null && !isGettingOut)
        {
            Sit();
            yield return Wait.Frame;
        }

        var seat = Position;
        var ashore = Landing(Position);
        for (float part = 0; tmpvc != null; part = MathF.Min(1, part + GameTime.Delta / SecondsToGetOut))
        {
            Position = Vector3.Lerp(seat, ashore, part) + Vector3.UnitY * (1.6f * part * (1 - part));
            movementController.TurnTowards(ashore, movementController.TurnSpeed);
            yield return Wait.Frame;
        }
        if (IsRiding) ArrivalUnmountCompleted(); // the vehicle is gone

        void Sit()
        {
            var node = drive ? vehicle.PlayerParentNode : vehicle.PushingNode ?? vehicle.PlayerParentNode;
            Position = node.Position;
            Object.Yaw = vehicle.Object.Yaw;
            currentWeaponGO.OrNone()?.SetActive(false);
        }
    }

    private Vector3 Landing(Vector3 from) => NavQuery.Nearest(from, LandingReach, out var place, navAgent.Areas) ? place : from;
}
