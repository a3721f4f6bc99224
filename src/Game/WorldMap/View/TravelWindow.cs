using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Quests;

namespace GlobalMap;

/// <summary>What the card says in place of the ways to travel, or which single way it offers.</summary>
public enum MessagePanels { NoPanel, ComingSoon, NeedRepairedBridge, Prison, BoatTravel, ATVTravel, NeedMinLevelHero }

/// <summary>
/// The card of a place: what is there, what each way there costs or what bars it, and the way in when the hero has arrived.
/// Each map fills it by its own rules.
/// </summary>
public abstract class TravelWindow : Component
{
    protected const string ParentSceneKey = "NameNextSceneParent", SubSceneKey = "NameNextSceneSub";

    private const float FadePerSecond = 4;

    /// <summary>The click is answered at once, and not by a card that can't be seen yet.</summary>
    private const float FirstGlimpse = 0.5f;

    public ElementGroup canvasGroup = null!;
    public Panel LocationName = null!;
    public Picture LocationPreview = null!;
    public Label LocationDescriptionLocalize = null!, RunBtnEnergy = null!, DriveBtnFuel = null!;

    public Button WalkButton = null!, RunButton = null!, DriveButton = null!, EnterButton = null!;
    public ClockFace WalkBtnTime = null!, RunBtnTime = null!, DriveBtnTime = null!;
    public Slot[] locationResourceIcons = [];

    /// <summary>What the place has to gather. Only filled on the chart of the round; its parent is shown then.</summary>
    public ResourceMarks resourceMarks = null!;
    public SceneObject elementsPanel = null!, ComingSoonPanel = null!, NeedRepairedBridgePanel = null!, PrisonPanel = null!,
        NeedMinLevelHeroPanel = null!, TransportNeedPanel = null!, runHint = null!;

    /// <summary>Shows the way there on the map.</summary>
    public MapLine routePreview = null!;

    /// <summary>None from the moment it begins to close.</summary>
    public BaseLocation? selectedLocationData { get; private set; }

    /// <summary>A hero who has set out with a vehicle goes on with it, unless the next place can only be reached on foot.</summary>
    public bool LeadsByVehicle => DriveButton.Object.IsActiveSelf
        && (!RunButton.Object.IsActiveSelf || State.GetFuel(Vehicle) >= travel.DriveFuel);

    /// <summary>It is his home, or he has something to do there, so the ways on the card lead right into the place, and say so.</summary>
    public bool LeadsIn { get; set; }

    /// <summary>The boat would get him to where he can't walk back from, but not home again.</summary>
    public bool IsOneWay { get; protected set; }

    /// <summary>The window has been filled for that place.</summary>
    public event Action<BaseLocation>? Shown;

    /// <summary>What he would drive with.</summary>
    public virtual Transport Vehicle => State.travelTransport;

    protected static GameManager State => GameManager.Instance!;

    protected TravelInfo travel { get; private set; }

    protected bool CanSetOut => selectedLocationData != null && OpenMap.Instance!.GetCurrentLocation() is { } from && from != selectedLocationData;

    public void Initialize()
    {
        WalkButton.Clicked += () => SetOut(OnWalk);
        RunButton.Clicked += () => SetOut(OnRun);
        DriveButton.Clicked += () => SetOut(OnDrive);
        EnterButton.Clicked += OnEnter;
    }

    public void ShowWindow(BaseLocation location)
    {
        selectedLocationData = location;
        var place = location.GetConfiguration;
        LocationName.Title = place.Title;
        LocationName.Icon = place.locationIcon;
        LocationDescriptionLocalize.Term = place.DescriptionTerm;
        LocationPreview.Image = place.LocationPreview;
        Fill(location);
        Shown?.Invoke(location);
        canvasGroup.IsUsable = canvasGroup.TakesPointer = true;
        canvasGroup.Opacity = MathF.Max(canvasGroup.Opacity, FirstGlimpse);
        Object.SetActive(true);
    }

    /// <summary>The card may have come up under a talk, through which the player tapped his way.</summary>
    private void SetOut(Action go)
    {
        if (!Controls.PointerWasReleased && PausesThePlayer.SecondsSince < PageTurns.SecondsToNotice) return;
        MapStatus.Instance!.GoesInOnArrival = LeadsIn;
        go();
    }

    public void OnClose()
    {
        selectedLocationData = null;
        canvasGroup.IsUsable = canvasGroup.TakesPointer = false; // a click is for the map again, though the card still fades
        routePreview.Points = [];
    }

    public abstract void OnWalk();
    public abstract void OnRun();
    public abstract void OnDrive();

    public void OnEnter()
    {
        if (selectedLocationData is { } place) Enter(place);
        OnClose();
    }

    protected virtual void Enter(BaseLocation place)
    {
        State.difficulty = DifficultyType.None; // the chart may have chosen another
        State.LoadScene(PartOf(place.GetConfiguration) ?? GameManager.Scenes[place.GetConfiguration.sceneToLoad]);
    }

    /// <summary>The scene of the inner part of that place from which he has come out; none if he was in the place itself.</summary>
    internal static string? PartOf(BaseMapLocationConfiguration place)
    {
        if (PlayerPrefsExtend.GetString(ParentSceneKey).Length > 0) return PlayerPrefsExtend.GetString(SubSceneKey, "Home");
        return PlayerPrefsExtend.HasKey(GlobalMap.UndergroundKey) && place.nestedLocation is { } below ? GameManager.Scenes[below.sceneToLoad] : null;
    }

    /// <summary>Shows what that place offers from where the hero is now.</summary>
    protected abstract void Fill(BaseLocation location);

    protected void ShowCosts(TravelInfo costs)
    {
        travel = costs with { EnergyRun = RunningCost.For(costs.EnergyRun) };
        RunBtnEnergy.Text = RunningCost.Text(travel.EnergyRun);
        DriveBtnFuel.Text = "-" + travel.DriveFuel;
        WalkBtnTime.Seconds = travel.WalkTime;
        RunBtnTime.Seconds = travel.RunTime;
        DriveBtnTime.Seconds = travel.DriveTime;
    }

    protected void ShowItems(ItemName[] items)
    {
        elementsPanel.SetActive(items.Length > 0);
        for (int i = 0; i < locationResourceIcons.Length; i++)
        {
            locationResourceIcons[i].Item = i < items.Length && ItemManager.database[items[i]] is { } item ? new(item.icon, item.name) : null;
            locationResourceIcons[i].Object.SetActive(locationResourceIcons[i].Item != null);
        }
    }

    protected void ShowMessage(MessagePanels panel, BaseMapLocationConfiguration place)
    {
        ComingSoonPanel.SetActive(panel == MessagePanels.ComingSoon);
        NeedRepairedBridgePanel.SetActive(panel == MessagePanels.NeedRepairedBridge);
        PrisonPanel.SetActive(panel == MessagePanels.Prison);
        TransportNeedPanel.SetActive(panel == MessagePanels.ATVTravel);
        NeedMinLevelHeroPanel.SetActive(panel == MessagePanels.NeedMinLevelHero);
        NeedMinLevelHeroPanel.GetInChildren<Label>()!.SetValue("level", place.MinLevel);
    }

    protected override void Frame()
    {
        canvasGroup.Opacity += (selectedLocationData != null ? FadePerSecond : -FadePerSecond) * GameTime.RealDelta;
        if (selectedLocationData == null && canvasGroup.Opacity <= 0) Object.SetActive(false);
    }
}
