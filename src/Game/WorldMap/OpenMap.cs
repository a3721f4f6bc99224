using Kestrin.General;
using Kestrin.Holdfast;
using Tavrel.Game.Core;

namespace GlobalMap;

/// <summary>The map that lies open: the printed one, or the chart of the postal round. Both are read, moved and travelled over alike.</summary>
public abstract class OpenMap : Component
{
    private const string WayBackKey = "MapOpenedLast", Printed = nameof(SceneName.MapScene);

    private static readonly InstanceHolder<OpenMap> only = new();
    private static readonly PerRun<(string Scene, string Term)> entered = new(() => default);

    /// <summary>The places that are on the map now. Timed and special ones come and go.</summary>
    public readonly List<BaseLocation> AllLocations = [];

    /// <summary>None outside of the maps.</summary>
    public static OpenMap? Instance => only.Value;

    /// <summary>The scene of the map that the hero came by, to which ways out lead. From home he sets out with the printed one.</summary>
    public static string WayBack => PlayerPrefsExtend.GetString(WayBackKey) is var stored && IsMap(stored) ? stored : Printed;

    public bool IsInit { get; private set; }

    public GlobalMapCameraController GlobalMapCameraController => field ??= World.Find<GlobalMapCameraController>()!;
    public GlobalMapMarkers GlobalMapMarkers => field ??= World.Find<GlobalMapMarkers>()!;

    /// <summary>Where the hero is heading; none between journeys.</summary>
    public abstract BaseLocation? Destination { get; }

    /// <summary>The hero's value of the perk that makes running cheaper, in percent.</summary>
    public Stat? Perk_MapFastTravelCostReduction =>
        PlayerManager.instance?.currentPlayer?.inventoryPlayer?.stats.Get(ItemManager.database.Hero.survivalPerk_MapFastTravelCostReduction);

    /// <summary>Comes with none when a journey starts.</summary>
    public event Action<BaseLocation?>? CurrentLocationChanged;

    /// <summary>None while a journey runs.</summary>
    public abstract BaseLocation? GetCurrentLocation();

    /// <summary>The name of a scene: that by which the map had it when he went in, or else its own.</summary>
    public static string TermOf(string scene) => entered.Value.Scene == scene ? entered.Value.Term : "Destinations_Name/" + scene;

    /// <summary>Whether one chooses places in that scene instead of being in one.</summary>
    public static bool IsMap(SceneName scene) => scene is SceneName.MapScene or SceneName.MapTest2D;

    public static bool IsMap(string scene) => scene is nameof(SceneName.MapScene) or nameof(SceneName.MapTest2D);

    /// <summary>
    /// The hero is in the house again, from which either map can be opened, or somewhere that only the printed map knows of: whoever wakes elsewhere,
    /// is carried off or walks over into a neighbouring place goes on with that.
    /// </summary>
    public static void ForgetWayBack()
    {
        PlayerPrefsExtend.DeleteKey(WayBackKey);
        entered.Value = default;
    }

    /// <summary>Says that the map is ready to be used.</summary>
    protected void Unfold()
    {
        PlayerPrefsExtend.SetString(WayBackKey, Object.Scene.Name);
        IsInit = true;
    }

    /// <summary>Remembers this map's own name for the place that the hero enters from here.</summary>
    internal static void NameEntered(string scene, string term) => entered.Value = (scene, term);

    protected void TellCurrentLocation(BaseLocation? location) => CurrentLocationChanged?.Invoke(location);

    protected override void Created()
    {
        if (!only.Claim(this)) Object.Destroy();
    }
}
