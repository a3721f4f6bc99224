/*
 * Lists places in the open scene as buttons and moves the hero to the one pressed. Entries joins
 * the fixed names that the scene holds with the bare children of the ground marker, and a press
 * passes the name to MoveHeroToPointEvent, which looks the object up again. As just the name is
 * kept, a point that has gone since the list was made ends in an error line and not in a stale
 * reference.
 */
namespace Tavrel.Debug;

/// <summary>Puts the hero at a named point of the open scene.</summary>
public sealed class DebugTeleportHeroPopupContoller : DebugListWindow
{
    /// <summary>
    /// Handed to NavQuery.Nearest as the search distance round the point. When the search finds
    /// nothing within it, the hero stays where he is.
    /// </summary>
    private const float Reach = 3;

    /// <summary>Objects of any kind that are listed where the scene has them.</summary>
    private static readonly string[] points =
    [
        "HeroSpawn", "DrPowderpill_SC_ScientistNPCPoint", "TonyHeroPoint", "ObserversPlato", "ObserversHospital", "RossFloodedVillage",
        "AgataGhostTown", "SurvivorHospital", "EnterToHospital", "GuideFire_SISB_FirePlace", "EmployeeHospital", "HeroSpawnBunker",
        "AgataBunker", "FellowHospital", "EmployeeBunker", "BlasterBlueprint_FarCaves", "BlasterBlueprint_AbandonedMine",
        "BlasterBlueprint_Bunker", "BlasterBlueprint_Hospital", "SurvivorCache", "AgataRossCave", "NoteBunker", "CorporalNote",
        "HospitalCamera", "EscapeNamelessPoint", "AgrSingingCaves", "JujaSingingCaves", "ThirstForEternalLife_AssistantNpc_Place1",
        "ThirstForEternalLife_AssistantNpc_Place2", "ThirstForEternalLife_AssistantNpc_Place3", "ThirstForEternalLife_Ritual_Place",
        "LastWishTeleport", "LostFirstBody", "BillyPoint", "ThirdRebelPoint", "FourthRebelPoint", "LostFifthRebelPoint", "GraPrison",
        "GraBar", "GraGarage", "GraStartSpawnPoint", "GraTowerSpawnPoint", "GraBarracksSpawnPoint", "GraPierSpawnPoint",
        "LarsonAndOtherProblems_SecondCaptive", "LarsonAndOtherProblems_Larson", "GraDisguise", "NewHopeRebel",
        "SigmaExperiment_\u0421argoShip_AssistantNpcPoint", "ObserverStation_RescueOfAssistant", "MartydromSpawnPoin", "MartydromContainer",
        "SearchForRebelsBillyStation", "SearchForRebelsFourthStation", "AbandonedStationSecondExitPoint", "Matthew", "MatthewsFriend",
        "SalvationLostBoxTeleport", "StationRebelSpawn", "StationRebelTraitor", "LaboratoryStationPoint", "SuitFirstPoint",
        "SuitSecondPoint", "SuitThirdPoint", "EntranceToStationControlCentre", "ANiE_Point_1", "ANiE_Point_2", "ANiE_Point_3",
        "ANiE_Point_4", "CantDenyJaneSecond", "ATVUpdateFirst", "ATVUpdateSecond", "ATVUpdateThird", "ATVUpdateFourth",
        "RescueFromGhostTown_Home", "CourierJob_SmugglerSpawnPoint", "SecondSmugglerCourierJob", "RealCourierJobContainer",
        "RealCourierJob_NPC", "CargoShip_BackPart", "MoneyAndRespectTeleportPoint", "QuariesAssistant", "QuariesEntrance",
        "QuariesRebelsHouse", "HelpForOwen_DronePoint", "HelpForOwen_BoxPoint",
    ];

    public override string Title => "Teleport";

    /// <summary>Keeps the buttons from being found in place of the points.</summary>
    protected override string Prefix => "point__";

    public void MoveHeroToPointEvent(string point)
    {
        // The hero has to be active as well as present. The one message below covers a missing
        // point and a missing or inactive hero alike.
        if (World.FindObject(point) is not { } target || PlayerMainCharacterController.Instance is not { IsActive: true } hero)
        {
            DebugLogError($"There is no {point} in this scene.");
            return;
        }
        // The agent is off while the position is written, so that it does not steer the hero
        // during the jump. It is switched on again whether or not a place was found; otherwise a
        // failed search would leave it disabled.
        hero.navAgent.Enabled = false;
        if (NavQuery.Nearest(target.Position, Reach, out var place)) hero.Position = place;
        hero.navAgent.Enabled = true;
    }

    /// <summary>
    /// Union drops duplicates, so a fixed name that is also a bare child of the ground marker gets
    /// one button, at its place in the table. The fixed names come first in table order, then the
    /// rest by name. Without a ground marker the second part is empty.
    /// </summary>
    protected override IEnumerable<DebugEntry> Entries() => points.Where(point => World.FindObject(point) != null).Union(PointsOfThePlace())
        .Select(point => new DebugEntry(point, () => MoveHeroToPointEvent(point)));

    /// <summary>The points and glades that a site has laid out: bare objects on its ground.</summary>
    private static IEnumerable<string> PointsOfThePlace() =>
        from spot in GroundLocationMarkerBehaviour.Instance?.Object.Children ?? []
        where spot.Children.Count == 0 && spot.Get<Component>() == null
        orderby spot.Name
        select spot.Name;
}
