using GlobalMap;
using Tavrel.Game.Backend;
using Tavrel.Game.Building;
using Tavrel.Game.Core;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Locations;

/// <summary>A way out: whoever walks into its volume leaves for another scene.</summary>
public sealed class LocationExit : Passage
{
    private static readonly PerRun<bool> isWork = new(() => false);
    private static readonly PerRun<Callbacks<Action>> left = new(() => new());

    private bool flagSaved;

    /// <summary>The light that follows the hero in some places.</summary>
    public PointLight? SpotLight;
    public string SceneNameTo = "";

    /// <summary>For a way on foot into a neighbouring place: the pin at which the map shows the hero from then on.</summary>
    public LocationNameKey? mapKey;

    /// <summary>Where he stands when he comes back that way. Keep it outside of the volume.</summary>
    public SceneObject? returnPoint;

    /// <summary>Under this name the place remembers which way the hero went, until he comes back by it.</summary>
    public string ExitName = "";

    /// <summary>Whether the hero arrives at the entry point of the next scene, instead of the usual place.</summary>
    public bool ChangeNextSceneEnterPosition;
    public bool ContinueChimLab;

    /// <summary>Whether the exit leads from a part of a place back to the place.</summary>
    public bool GotoParentScene;

    /// <summary>Whether the exit leads from a place into one of its parts.</summary>
    public bool GotoSubScene;

    public List<NavGate> walls = [];

    /// <summary>Keeps the hero from leaving a home in which nothing has been built yet.</summary>
    public NavGate? navMeshObstacle;

    /// <summary>For all exits together: not while the hero is arriving.</summary>
    public static bool IsWork
    {
        get => isWork.Value;
        set => isWork.Value = value;
    }

    public static event Action PlayerLeftTheLocation
    {
        add => left.Value.Add(value);
        remove => left.Value.Remove(value);
    }

    public override bool IsOpen => IsActive;

    /// <summary>The name of the place to which it leads; of the map, that of a road.</summary>
    public override string LeadsTo => OpenMap.IsMap(SceneNameTo) ? "Landmark/RoadOut" : QuestUtilities.GetPlaceTerm(SceneNameTo) ?? "";

    private static bool IsAtHome => Scenes.Active.Name == "Home";

    /// <summary>The one that leads to the map, or else out to the place that lies nearer to it; of several the nearest on foot.</summary>
    /// <param name="onwards">The direction in which the hero goes on from there, if that is known.</param>
    /// <param name="chosen">The one that he has been shown: another must be clearly better.</param>
    public static LocationExit? WayOut(Vector3 from, Vector3 onwards = default, LocationExit? chosen = null)
    {
        const float ClearlyBetter = 12, Beyond = 0.25f; // all roads lead to the same map, so the way there only decides between two that are about as near
        return World.FindAll<LocationExit>().Where(static exit => !exit.GotoSubScene)
            .MinBy(exit => (exit.mapKey != null, !OpenMap.IsMap(exit.SceneNameTo), Metres(exit)));

        float Metres(LocationExit exit) =>
            NavQuery.Distance(from, exit.Position) - Vector3.Dot(exit.Position, onwards) * Beyond - (exit == chosen ? ClearlyBetter : 0);
    }

    /// <summary>For whoever leaves without walking: by ferry, up a ladder, in a vehicle of his own.</summary>
    /// <param name="key">As for <see cref="mapKey"/>.</param>
    public static void LeaveBy(SceneObject means, string scene, LocationNameKey? key = null)
    {
        var way = means.Add<LocationExit>(way => (way.SceneNameTo, way.mapKey) = (scene, key));
        if (!way.ExitFromLocation()) way.Destroy();
    }

    public void OffNavmeshObstacleOnWalls() => walls.ForEach(wall => wall.Enabled = false);

    /// <summary>Once: after that the hero is on his way. Whoever has fallen before the way opened stays.</summary>
    /// <returns>Whether he leaves by it.</returns>
    public bool ExitFromLocation()
    {
        if (flagSaved || Traveller.HasFallen || LocationLoader.Instance is { IsWorked: true }) return false;
        flagSaved = true;
        PlayerPrefsExtend.DeleteKey("IsUndergroundLocation");
        string here = Scenes.Active.Name;
        var game = GameManager.Instance;
        game?.SaveInventory();
        if (PlayerPrefsX.GetBool("FlagTutorial") && GameAnaliticsManager.Instance is { } analytics)
        {
            if (!analytics.rickTask) analytics.Tutorial("Rick_task_fail");
            analytics.Tutorial("finish");
        }
        PlayerPrefsX.SetBool("FlagTutorial", false);
        if (ChangeNextSceneEnterPosition) PlayerPrefsX.SetBool("BunkerEnter", true);
        if (ContinueChimLab) PlayerPrefsX.SetBool("ContinueChimLab", true);
        if (game?.CurrentLocation == "bunker_03_floor1" && SceneNameTo == "Taun_City") PlayerPrefsX.SetBool("ContinueChimLab", false);
        if (GotoSubScene) RememberParent(here, SceneNameTo);
        if (GotoParentScene) RememberParent("", "");
        if (mapKey is { } key)
        {
            GlobalMapHandle.Instance.SetCurrentLocationOnTheMap(key);
            OpenMap.ForgetWayBack();
        }
        PlayerPrefsExtend.SetString("NameNextScene", SceneNameTo);
        QuestBus.Send(this, "ExitFromLocation:" + here);
        QuestBus.Send(this, $"ExitFromLocation:{here} To {SceneNameTo}");
        if (game != null)
        {
            game.CurrentLocation = SceneNameTo;
            game.CurrentNeighbor = "";
        }
        if (ExitName.Length > 0 && LocationManager.Instance != null) PlayerPrefsExtend.SetString("ExitName" + here, ExitName);
        IsWork = false;
        left.Value.Call(listener => listener(), "The hero has left");
        LocationLoader.Travel(SceneNameTo);
        return true;
    }

    protected override void Started()
    {
        if (navMeshObstacle.OrNone() is { } gate)
            gate.Enabled = IsAtHome && BuildingAssistant.Instance?.GetAllBuldingsCount() == 0
                && PlayerPrefsX.GetBool("isHomeLocationFirstExit", true);
        if (GotoParentScene && PlayerPrefsExtend.GetString("NameNextSceneParent") is { Length: > 0 } parent) SceneNameTo = parent;
        if (OpenMap.IsMap(SceneNameTo)) SceneNameTo = OpenMap.WayBack;
    }

    protected override void Pass()
    {
        if (!IsWork || Traveller.IsArriving || LocationLoader.Instance is { IsWorked: true }) return;
        if (IsAtHome)
        {
            if (navMeshObstacle.OrNone() is { } gate) gate.Enabled = false;
            PlayerPrefsX.SetBool("isHomeLocationFirstExit", false);
        }
        else
        {
            if (!LevelGate.Lets(GameManager.Scenes.FirstOrDefault(scene => scene.Value == SceneNameTo).Key)) return;
            SpotLight = World.FindObject("GGSpotlight")?.Get<PointLight>();
            if (SpotLight != null) SpotLight.Enabled = false;
        }

        ExitFromLocation();
    }

    protected override void VolumeLeft(Collider other)
    {
        if ((other.Object.Tag == Traveller.Tag || other.Object.Parent?.Tag == Traveller.Tag) && IsAtHome)
            PlayerPrefsX.SetBool("isHomeLocationFirstExit", false);
    }

    private static void RememberParent(string parent, string part)
    {
        PlayerPrefsExtend.SetString("NameNextSceneParent", parent);
        PlayerPrefsExtend.SetString("NameNextSceneSub", part);
    }
}
