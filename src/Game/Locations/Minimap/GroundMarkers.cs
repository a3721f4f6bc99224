using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Locations;

/// <summary>Decides whether the small map shows the ground plan of the place. Each place has one.</summary>
public sealed class GroundLocationMarkerBehaviour : Component
{
    public const string RadarKey = "FlagRadarRepaired";

    private const float SecondsBetweenLooks = 1;

    /// <summary>Whether the player has been told, since the game began, why there is no plan.</summary>
    private static readonly PerRun<bool> hasExplained = new(() => false);

    private bool isBuilt, hasDecided;

    /// <summary>The plan is only shown once the radar is repaired, for all places or for this one.</summary>
    public bool isNeedRefurbishedRadar;

    public static GroundLocationMarkerBehaviour? Instance => World.Find<GroundLocationMarkerBehaviour>();

    /// <summary>A quest has switched it off for this visit.</summary>
    public bool IsNotShow { get; private set; }

    public void Init()
    {
        isBuilt = true;
        IsNotShow = false;
        Apply();
    }

    /// <summary>The large map has no signal. A plan that the small map already shows stays.</summary>
    public void DoNotShowInThisSession()
    {
        IsNotShow = true;
        MapCanvasController.Instance?.IsJammed = true;
    }

    /// <summary>Once, after the scripts of the place have started.</summary>
    protected override void LateFrame()
    {
        if (hasDecided) return;
        hasDecided = true;
        bool hasRadar = PlayerPrefsExtend.HasKey(RadarKey) || PlayerPrefsExtend.HasKey(RadarKey + Scenes.Active.Name);
        isBuilt |= !IsNotShow && (hasRadar || !isNeedRefurbishedRadar);
        Apply();
        if (isNeedRefurbishedRadar && !isBuilt && !hasExplained.Value) StartRoutine(Explain());
    }

    /// <summary>Once the hero has arrived and nobody has anything else to say.</summary>
    private IEnumerator<Wait> Explain()
    {
        while (TrackQuestHUDController.Instance is not { HasAnEyeForIt: true } || Status.Instance is not { IsSayingNothing: true }) yield return Wait.Seconds(SecondsBetweenLooks);
        hasExplained.Value = true;
        Status.Instance.AddQuestMessage("Hud/NoMapHere");
    }

    private void Apply()
    {
        if (MapCanvasController.Instance is not { } map) return;
        map.IsJammed = IsNotShow;
        if (map.ShowsGround != isBuilt) map.ShowsGround = isBuilt;
    }
}

/// <summary>The plan of one storey: the floors and walls between two heights. One that lies beside the others has a part of the land.</summary>
public sealed class HospitalGroundLocationMarkerBehaviour : Component
{
    public float low = float.MinValue, high = float.MaxValue;

    /// <summary>West, south, east and north.</summary>
    public SKRect? part;

    public void Init()
    {
        if (MapCanvasController.Instance is not { } map) return;
        map.Part = part;
        map.Storey = (low, high);
    }
}

/// <summary>Shows the plan of the storey whose trigger, among its children, the hero entered last.</summary>
public sealed class GroundMarkersControllerBehaviour : Component
{
    private List<DeterminantFloorBehaviour> floors = [];

    /// <summary>By the number of the storey.</summary>
    public HospitalGroundLocationMarkerBehaviour[] groundMarkers = [];

    public int CurrentFloorNumber { get; private set; }

    public void Init() => OnCurrentFloorChanged(0);

    public void OnCurrentFloorChanged(int floorNumber)
    {
        CurrentFloorNumber = floorNumber;
        groundMarkers.ElementAtOrDefault(floorNumber)?.Init();
    }

    protected override void Started() => Init();

    protected override void SwitchedOn()
    {
        floors = Object.GetAllInChildren<DeterminantFloorBehaviour>();
        foreach (var floor in floors) floor.PlayerEnterFloor += OnCurrentFloorChanged;
    }

    protected override void SwitchedOff()
    {
        foreach (var floor in floors) floor.PlayerEnterFloor -= OnCurrentFloorChanged;
    }
}

public sealed class DeterminantFloorBehaviour : HeroTrigger
{
    public event Action<int>? PlayerEnterFloor;

    public int floorNumber;

    protected override void HeroEntered() => PlayerEnterFloor?.Invoke(floorNumber);
}
