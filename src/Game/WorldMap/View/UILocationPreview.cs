using Kestrin.Holdfast;
using Tavrel.Game.Core;

namespace GlobalMap;

/// <summary>What the card says in place of the ways to travel, or which single way it offers.</summary>
public enum MessagePanels { NoPanel, ComingSoon, NeedRepairedBridge, Prison, BoatTravel, ATVTravel, NeedMinLevelHero }

/// <summary>The card of a place: what is there, what each way there costs or what bars it, and the way in when the hero has arrived.</summary>
public sealed partial class UILocationPreview : Component
{
    private const float FadePerSecond = 4;

    private TravelInfo travel;

    public ElementGroup canvasGroup = null!;
    public Panel LocationName = null!;
    public Picture LocationPreview = null!;
    public Label LocationDescriptionLocalize = null!, RunBtnEnergy = null!, DriveBtnFuel = null!;

    /// <summary>What a run costs once it is no longer free.</summary>
    public Label laterPrice = null!;
    public Button WalkButton = null!, RunButton = null!, DriveButton = null!, EnterButton = null!;
    public ClockFace WalkBtnTime = null!, RunBtnTime = null!, DriveBtnTime = null!;
    public Slot[] locationResourceIcons = [];
    public SceneObject elementsPanel = null!, ComingSoonPanel = null!, NeedRepairedBridgePanel = null!, PrisonPanel = null!,
        NeedMinLevelHeroPanel = null!, runHint = null!;

    /// <summary>Shows the way there on the map.</summary>
    public MapLine routePreview = null!;

    /// <summary>None from the moment it begins to close.</summary>
    public BaseLocation? selectedLocationData { get; private set; }

    /// <summary>A hero who has set out with a vehicle goes on with it, unless the next place can only be reached on foot.</summary>
    public bool LeadsByVehicle => DriveButton.Object.IsActiveSelf
        && (!RunButton.Object.IsActiveSelf || State.GetFuel(State.travelTransport) >= travel.DriveFuel);

    /// <summary>The boat would get him to where he can't walk back from, but not home again.</summary>
    public bool IsOneWay { get; private set; }

    /// <summary>It has been filled for that place.</summary>
    public event Action<BaseLocation>? Shown;

    private static GlobalMap Map => GlobalMap.Instance!;
    private static GameManager State => GameManager.Instance!;

    public void Initialize()
    {
        WalkButton.Clicked += OnWalk;
        RunButton.Clicked += OnRun;
        DriveButton.Clicked += OnDrive;
        EnterButton.Clicked += OnEnter;
    }

    public void ShowWindow(BaseLocation location)
    {
        selectedLocationData = location;
        var place = location.GetConfiguration;
        var from = Map.GetCurrentLocation();
        bool isHere = from == location, isElsewhere = from != null && !isHere;
        LocationName.Term = place.NameTerm;
        LocationName.Icon = place.locationIcon;
        LocationDescriptionLocalize.Term = place.DescriptionTerm;
        LocationPreview.Image = place.LocationPreview;
        if (isElsewhere) ShowCosts(from!, location);

        bool sails = State.travelTransport == Transport.Boat && place.isCanGoByBoat && from?.GetConfiguration.isCanGoByBoat == true;
        var panel = PanelFor(location, isHere, sails);
        bool isOpen = isElsewhere && panel == MessagePanels.NoPanel, onlyByBoat = isElsewhere && panel == MessagePanels.BoatTravel;
        bool goesOnFoot = isOpen && !PlayerPrefsX.GetBool("PrisonEventActive");
        bool drives = onlyByBoat || isOpen && (sails || State.travelTransport == Transport.ATV);
        WalkButton.Object.SetActive(goesOnFoot);
        RunButton.Object.SetActive(goesOnFoot);
        DriveButton.Object.SetActive(drives);
        EnterButton.Object.SetActive(isHere);
        EnterButton.IsUsable = place.IsBuilt;
        float fuel = State.GetFuel(Transport.Boat);
        IsOneWay = onlyByBoat && fuel >= travel.DriveFuel && fuel < 2 * travel.DriveFuel;
        ShowItems(panel == MessagePanels.NoPanel ? place._iconsItems : []);
        ShowMessage(isHere ? MessagePanels.NoPanel : panel, place);
        runHint.SetActive(place.nameKey == LocationNameKey.KarstCave && GlobalMapHandle.IsActiveQuest("New_Main_CacheOfTheDeadSergeant"));
        var way = sails && !goesOnFoot ? PlayerPathType.Boat : default;
        routePreview.Points = goesOnFoot || drives ? Map.PathBetween(from!, location, way) : [];
        Shown?.Invoke(location);
        canvasGroup.IsUsable = true;
        Object.SetActive(true);
    }

    public void OnClose()
    {
        selectedLocationData = null;
        canvasGroup.IsUsable = false;
        routePreview.Points = [];
    }

    public static bool CheckLocationAvailability(BaseLocation location) =>
        location.GetConfiguration.enabled && State.LVL >= location.GetConfiguration.MinLevel && !IsBeyondTheBridge(location);

    protected override void Frame()
    {
        canvasGroup.Opacity += (selectedLocationData != null ? FadePerSecond : -FadePerSecond) * GameTime.RealDelta;
        if (selectedLocationData == null && canvasGroup.Opacity <= 0) Object.SetActive(false);
    }

    private static bool IsBeyondTheBridge(BaseLocation location) => !BridgeManager.IsRepaired
        && GlobalMap.GetCurrentLocationInfo() is { } here && here.locatedOnAnIsland != location.GetConfiguration.locatedOnAnIsland;

    /// <summary>The boat gets round the bridge, but not round the hero's level, and never to where he could not land.</summary>
    private static MessagePanels PanelFor(BaseLocation location, bool isHere, bool sails)
    {
        if (!isHere && !GlobalMapHandle.Instance.CheckRestrictionOfMovementOnTheMapWithQuest(out _, out _)) return MessagePanels.Prison;
        if (CheckLocationAvailability(location)) return MessagePanels.NoPanel;
        bool isTooEarly = State.LVL < location.GetConfiguration.MinLevel;
        if (sails && !location.GetConfiguration.IsBuilt) return MessagePanels.ComingSoon;
        if (sails) return isTooEarly ? MessagePanels.NeedMinLevelHero : MessagePanels.BoatTravel;
        if (IsBeyondTheBridge(location)) return MessagePanels.NeedRepairedBridge;
        return isTooEarly ? MessagePanels.NeedMinLevelHero : MessagePanels.ComingSoon;
    }

    private void ShowCosts(BaseLocation from, BaseLocation to)
    {
        travel = Map.Pathfinding.GetTravelInfo(from, to);
        travel = travel with { EnergyRun = RunningCost.For(travel.EnergyRun) };
        RunBtnEnergy.Text = RunningCost.Text(travel.EnergyRun);
        laterPrice.Text = RunningCost.Later(travel.EnergyRun);
        DriveBtnFuel.Text = "-" + travel.DriveFuel;
        DriveButton.Term = State.travelTransport == Transport.Boat ? "Map/Sail" : "Map/Drive";
        DriveButton.Icon = State.travelTransport == Transport.Boat ? "boat" : "quad";
        WalkBtnTime.Seconds = travel.WalkTime;
        RunBtnTime.Seconds = travel.RunTime;
        DriveBtnTime.Seconds = travel.DriveTime;
    }

    private void ShowItems(ItemName[] items)
    {
        elementsPanel.SetActive(items.Length > 0);
        for (int i = 0; i < locationResourceIcons.Length; i++)
            locationResourceIcons[i].Item = i < items.Length && ItemManager.database[items[i]] is { } item ? new(item.icon, item.name) : null;
    }

    private void ShowMessage(MessagePanels panel, BaseMapLocationConfiguration place)
    {
        ComingSoonPanel.SetActive(panel == MessagePanels.ComingSoon);
        NeedRepairedBridgePanel.SetActive(panel == MessagePanels.NeedRepairedBridge);
        PrisonPanel.SetActive(panel == MessagePanels.Prison);
        NeedMinLevelHeroPanel.SetActive(panel == MessagePanels.NeedMinLevelHero);
        NeedMinLevelHeroPanel.GetInChildren<Label>()!.SetValue("level", place.MinLevel);
    }
}
