/*
 * Decides which buttons, costs, message and route the card shows for a chosen place. The base
 * class calls Fill each time it shows a place. Fill asks PanelFor what bars the way, and the
 * buttons follow from that answer together with the vehicle and the hero's whereabouts. The costs
 * it stores in travel are what the departure buttons later charge.
 */
using Tavrel.Game.Core;

namespace GlobalMap;

/// <summary>The card of a place on the printed map: its ways follow the roads, round the coasts and over the bridge.</summary>
public sealed partial class UILocationPreview : TravelWindow
{
    private static GlobalMap Map => GlobalMap.Instance!;

    protected override void Fill(BaseLocation location)
    {
        var place = location.GetConfiguration;
        var from = Map.GetCurrentLocation();
        bool isHere = from == location, isElsewhere = from != null && !isHere;
        // Otherwise travel keeps the costs of an earlier card, so whatever reads it below must
        // first require isElsewhere, as onlyByBoat does.
        if (isElsewhere) ShowCosts(Map.Pathfinding.GetTravelInfo(from!, location));

        // Both ends need a landing; an unknown starting point counts as having none.
        bool sails = State.travelTransport == Transport.Boat && place.isCanGoByBoat && from?.GetConfiguration.isCanGoByBoat == true;
        var panel = PanelFor(location, isHere, sails);
        // BoatTravel switches on none of the panels in ShowMessage; the lone drive button tells of
        // it.
        bool isOpen = isElsewhere && panel == MessagePanels.NoPanel, onlyByBoat = isElsewhere && panel == MessagePanels.BoatTravel;
        bool goesOnFoot = isOpen && !PlayerPrefsX.GetBool("PrisonEventActive");
        bool drives = onlyByBoat || isOpen && (sails || State.travelTransport == Transport.ATV);
        WalkButton.Object.SetActive(goesOnFoot);
        RunButton.Object.SetActive(goesOnFoot);
        DriveButton.Object.SetActive(drives);
        EnterButton.Object.SetActive(isHere);
        EnterButton.IsUsable = place.IsBuilt;
        float fuel = State.GetFuel(Transport.Boat);
        // If the trip takes 10, a tank from 10 to just under 20 is one way: 20 brings him back,
        // and less than 10 doesn't get him there.
        IsOneWay = onlyByBoat && fuel >= travel.DriveFuel && fuel < 2 * travel.DriveFuel;
        ShowItems(panel == MessagePanels.NoPanel ? place._iconsItems : []);
        ShowMessage(isHere ? MessagePanels.NoPanel : panel, place);
        runHint.SetActive(isElsewhere && place.nameKey == LocationNameKey.KarstCave && GlobalMapHandle.IsActiveQuest("New_Main_CacheOfTheDeadSergeant"));
        // Where he can also walk, the line follows the way on foot even if he has the boat.
        var way = sails && !goesOnFoot ? PlayerPathType.Boat : default;
        routePreview.Points = goesOnFoot || drives ? Map.PathBetween(from!, location, way) : [];
    }

    public static bool CheckLocationAvailability(BaseLocation location) =>
        location.GetConfiguration.enabled && State.LVL >= location.GetConfiguration.MinLevel && !IsBeyondTheBridge(location);

    /// <summary>
    /// What counts is whether hero and place lie on different sides, so on the island it is the
    /// mainland that is barred. An unknown position bars nothing.
    /// </summary>
    private static bool IsBeyondTheBridge(BaseLocation location) => !BridgeManager.IsRepaired
        && GlobalMap.GetCurrentLocationInfo() is { } here && here.locatedOnAnIsland != location.GetConfiguration.locatedOnAnIsland;

    /// <summary>The boat gets round the bridge, but not round the hero's level, and never to where he could not land.</summary>
    private static MessagePanels PanelFor(BaseLocation location, bool isHere, bool sails)
    {
        // The order decides which reason is named when several hold. A quest's restriction comes
        // first, even for a place that is otherwise available. Without the boat, a broken bridge
        // is named before a level that is too low; with it, a hero of level 3 before a place for
        // level 5 reads of the level.
        if (!isHere && !GlobalMapHandle.Instance.CheckRestrictionOfMovementOnTheMapWithQuest(out _, out _)) return MessagePanels.Prison;
        if (CheckLocationAvailability(location)) return MessagePanels.NoPanel;
        bool isTooEarly = State.LVL < location.GetConfiguration.MinLevel;
        if (sails && !location.GetConfiguration.IsBuilt) return MessagePanels.ComingSoon;
        if (sails) return isTooEarly ? MessagePanels.NeedMinLevelHero : MessagePanels.BoatTravel;
        if (IsBeyondTheBridge(location)) return MessagePanels.NeedRepairedBridge;
        return isTooEarly ? MessagePanels.NeedMinLevelHero : MessagePanels.ComingSoon;
    }
}
