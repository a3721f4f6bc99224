using Tavrel.Game.Locations;
using EngineScenes = Tavrel.Engine.Objects.Scenes;

namespace Tavrel.Game.Core;

/// <summary>Which scene is played, by the number under which it is known.</summary>
public sealed partial class GameManager
{
    public static readonly IReadOnlyDictionary<SceneName, string> Scenes = Enum.GetValues<SceneName>()
        .Where(scene => scene != SceneName._Unknow).ToDictionary(scene => scene, scene => scene == SceneName.Cave2 ? "Cave 2.0" : scene.ToString());

    /// <summary>Scenes in which nobody plays.</summary>
    public static readonly IReadOnlySet<SceneName> unGameableSceneName = new HashSet<SceneName>
        { SceneName.Init, SceneName.IntermediateScene, SceneName.MainMenu, SceneName.Resources, SceneName.Intro };

    /// <summary>The places that errands call by name.</summary>
    public static readonly IReadOnlyList<LocationParams> LocationParamsList =
    [
        new(SceneName.LevelJungleEasy, "Destinations_Name/Forest"), new(SceneName.LevelJungleMedium, "Destinations_Name/RainForests"),
        new(SceneName.LevelRocksEasy, "Destinations_Name/Rocks"), new(SceneName.LevelRocksMedium, "Destinations_Name/CurveRock"),
        new(SceneName.Small_Cave_4_T1_CopyToQuest, "Destinations_Name/KarstCave"), new(SceneName.Singing_Caves, "Destinations_Name/SingingCaves"),
    ];

    private static readonly Dictionary<string, SceneName> byName = Scenes.ToDictionary(pair => pair.Value, pair => pair.Key);

    /// <summary>The scene that was entered last.</summary>
    public SceneName CurrentSceneName;

    /// <summary>The scene of the place that is being loaded or played.</summary>
    public string CurrentLocation = "";

    /// <summary>The neighbouring place that the hero came from or goes to.</summary>
    public string CurrentNeighbor = "";

    public DifficultyType difficulty = DifficultyType.None;
    public List<SceneOptions> SceneOptionsList = [];

    public static SceneName ConvertToSceneName(string sceneName)
    {
        if (byName.TryGetValue(sceneName, out var scene)) return scene;
        Log.Error(sceneName + " was not added in GameManager.Scenes");
        return SceneName._Unknow;
    }

    public static SceneName GetActiveSceneName() => ConvertToSceneName(EngineScenes.Active.Name);

    /// <summary>Empty for a scene that errands have no name for.</summary>
    public static string GetSceneNameLocalizationKey(SceneName scene) =>
        LocationParamsList.FirstOrDefault(place => place.sceneName == scene)?.localizationNameKey ?? "";

    /// <summary>Where the hero is going, or went last.</summary>
    public static SceneName GetNextSceneName() =>
        PlayerPrefsExtend.HasKey("NameNextScene") ? ConvertToSceneName(PlayerPrefsExtend.GetString("NameNextScene")) : SceneName.MapScene;

    /// <summary>Saves what is here and leaves for another scene.</summary>
    public void LoadScene(string sceneName)
    {
        if (LocationLoader.Instance is { IsWorked: true }) return;
        SaveInventory();
        CurrentLocation = sceneName;
        LocationLoader.Travel(sceneName);
    }

    private void WatchScenes()
    {
        EngineScenes.ActiveChanged += SceneChanged;
        LocationLoader.NextSceneLoaded += Enter;
        SceneChanged(EngineScenes.Active, EngineScenes.Active);
    }

    private void SceneChanged(Scene from, Scene to)
    {
        if (to.Name is not ("" or nameof(SceneName.IntermediateScene))) CurrentSceneName = ConvertToSceneName(to.Name);
    }
}
