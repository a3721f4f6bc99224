/*
 * Decides which ways of travel the card offers for the selected place, and starts the one that is
 * chosen. Fill asks PanelFor for the first obstacle; without one, and away from where the hero
 * stands, it shows travel buttons and the route. The handlers for walking, running and driving
 * pass the order to Target only if CanSetOut allows it, and close the card either way.
 */
using GlobalMap;
using Tavrel.Game.Core;

namespace Tavrel.Game.Round;

/// <summary>The card of a place on the chart: the same as on the printed map, by the rules of the chart.</summary>
public sealed class TravelPopup : TravelWindow
{
    private const string QuadKey = "IsTrasportCompleted_ATV";

    private FindWayToLocation Target => (FindWayToLocation)selectedLocationData!;

    /// <summary>What he has with him, or at home the quad bike that stands there.</summary>
    public override Transport Vehicle
    {
        get
        {
            // Transport with an empty tank is passed over, so at home the quad can still be
            // offered.
            if (State.GetTank(State.travelTransport) > 0) return State.travelTransport;
            return CurrentLocation.StoredName == CurrentLocation.AtHome && PlayerPrefsX.GetBool(QuadKey) ? Transport.ATV : Transport.None;
        }
    }

    public override void OnWalk()
    {
        if (CanSetOut) Target.WalkLocationSet();
        OnClose();
    }

    public override void OnRun()
    {
        if (CanSetOut) Target.RunLocationSet();
        OnClose();
    }

    public override void OnDrive()
    {
        if (CanSetOut && Vehicle != Transport.None) Target.DriveLocationSet(Vehicle);
        OnClose();
    }

    protected override void Enter(BaseLocation place) => World.Find<EnterCurrentLocation>()!.LevelEnter();

    protected override void Fill(BaseLocation location)
    {
        var place = location.GetConfiguration;
        var from = OpenMap.Instance!.GetCurrentLocation();
        bool isHere = from == location;
        if (!isHere)
        {
            Target.FindVector2();
            ShowCosts(Target.Costs);
        }
        var panel = isHere ? MessagePanels.NoPanel : PanelFor(Target);
        bool isOpen = from != null && !isHere && panel is MessagePanels.NoPanel;
        // A need of 1 lets him walk or run. With 2 both buttons stay hidden, and PanelFor blocks
        // the place if he has no vehicle, so driving is the only way left.
        bool goesOnFoot = isOpen && Target.NeedTransportInt == 1;
        WalkButton.Object.SetActive(goesOnFoot);
        RunButton.Object.SetActive(goesOnFoot);
        WalkButton.IsUsable = Target.StaysFor(travel.WalkTime);
        WalkButton.WhyNot = "WhyNot/Gone";
        RunButton.IsUsable = Target.StaysFor(travel.RunTime);
        RunButton.WhyNot = "WhyNot/Gone";
        DriveButton.Object.SetActive(isOpen && Vehicle != Transport.None);
        EnterButton.Object.SetActive(isHere);
        EnterButton.IsUsable = place.IsBuilt;
        ShowItems([]);
        Target.Object.Need<LocationDangerAndLootToPopup>().CalculateAndShowInPopup();
        ShowMessage(panel, place);
        runHint.SetActive(false);
        // An open place implies that from isn't null, which from! relies on.
        routePreview.Points = isOpen ? [from!.Position, location.Position] : [];
    }

    private MessagePanels PanelFor(FindWayToLocation target)
    {
        var place = target.GetConfiguration;
        // The first obstacle that applies hides the rest: at level 3, a place with minimum level 5
        // that isn't built gives ComingSoon, not NeedMinLevelHero.
        if (!GlobalMapHandle.Instance.CheckRestrictionOfMovementOnTheMapWithQuest(out _, out _)) return MessagePanels.Prison;
        if (!place.IsBuilt) return MessagePanels.ComingSoon;
        if (State.LVL < place.MinLevel) return MessagePanels.NeedMinLevelHero;
        return target.NeedTransportInt == 2 && Vehicle == Transport.None ? MessagePanels.ATVTravel : MessagePanels.NoPanel;
    }
}
