using GlobalMap;
using Tavrel.Game.Core;

namespace Tavrel.Game.Locations;

/// <summary>
/// Every change of scenes goes through here, behind a loading screen. It stands in "IntermediateScene", which stays loaded for the whole run;
/// all other scenes come and go beside it. Its first change begins by itself, with its own start.
/// </summary>
public sealed partial class LocationLoader : Component
{
    private const string OwnScene = "IntermediateScene";
    private const float SecondsBeforeUnloading = 0.5f, SecondsOfHold = 2;

    /// <summary>A map chooses its view in its first frames, which are also its slowest. Whoever saw them would click where a place no longer lies.</summary>
    private const int FramesToSettle = 6;

    private static readonly InstanceHolder<LocationLoader> only = new();
    private static readonly PerRun<Callbacks<Action<Scene>>> previousSceneUnloaded = new(() => new()), nextSceneLoaded = new(() => new());
    private static readonly PerRun<Callbacks<Action>> intermediateScreenShown = new(() => new()), intermediateScreenHidden = new(() => new());
    private static readonly PerRun<bool> isHurried = new(() => false);

    private bool _isWorked;
    private string _sceneName = "";
    private LoadOperation? _loadingProcess;
    private Scene? _previousScene;
    private Routine? closing;

    /// <summary>The last scene that was loaded.</summary>
    public SceneName currentScene;

    /// <summary>How much of the bar fills in a real second: no place comes faster than this.</summary>
    public float _sliderSpeed = 0.1f;

    public static LocationLoader? Instance => only.Value ??= World.Find<LocationLoader>();

    /// <summary>A change of scenes is under way.</summary>
    public bool IsWorked => _isWorked;

    /// <summary>The screen covers the game: during a change, and for a moment after it.</summary>
    public bool IsShown => canvasGroup is { Opacity: > 0 };

    /// <summary>The scene that was left is gone. Comes with the scene of the loading screen.</summary>
    public static event Action<Scene> PreviousSceneUnloaded
    {
        add => previousSceneUnloaded.Value.Add(value);
        remove => previousSceneUnloaded.Value.Remove(value);
    }

    /// <summary>The new scene is there and active; nobody in it has started yet.</summary>
    public static event Action<Scene> NextSceneLoaded
    {
        add => nextSceneLoaded.Value.Add(value);
        remove => nextSceneLoaded.Value.Remove(value);
    }

    public static event Action IntermediateScreenShown
    {
        add => intermediateScreenShown.Value.Add(value);
        remove => intermediateScreenShown.Value.Remove(value);
    }

    public static event Action IntermediateScreenHidden
    {
        add => intermediateScreenHidden.Value.Add(value);
        remove => intermediateScreenHidden.Value.Remove(value);
    }

    /// <summary>Stores the scene as the next one and goes there. A place that was started alone gets its loading screen now.</summary>
    public static void Travel(string sceneName)
    {
        if (Instance is { IsWorked: true }) return;
        PlayerPrefsExtend.SetString("NameNextScene", sceneName);
        if (Instance is { } loader) loader.LoadSceneByName(sceneName);
        else Scenes.LoadAdditive(OwnScene);
    }

    /// <summary>Begins the game in a place, made or restored as ever, but without the wait. For developers and tests.</summary>
    public static void BeginIn(string sceneName)
    {
        PlayerPrefsExtend.SetString("NameNextScene", sceneName);
        isHurried.Value = true;
        Scenes.Load(OwnScene);
    }

    public void LoadScene(SceneName scene) => LoadSceneByName(GameManager.Scenes[scene]);

    /// <summary>Does nothing while another change is under way.</summary>
    public void LoadSceneByName(string sceneName)
    {
        if (_isWorked || _loadingProcess is { IsDone: false }) return;
        _isWorked = true;
        closing?.Stop();
        closing = null;
        StartRoutine(Change(sceneName));
    }

    protected override void Created() => only.Claim(this);

    protected override void Started()
    {
        _isWorked = true;
        ShowScreen();
        intermediateScreenShown.Value.Call(listener => listener(), "The loading screen is up");
        string here = Scenes.Active.Name;
        Scenes.Activate(OwnScene);
        if (here != OwnScene) Scenes.Unload(here);
        previousSceneUnloaded.Value.Call(listener => listener(Scenes.Active), "The first scene is gone");
        _sceneName = PlayerPrefsExtend.GetString("NameNextScene", "MapScene");
        SetLocationName(_sceneName, PlayerPrefsExtend.GetString("CurrentLocation", "GlobalMap"));
        Load();
        if (_sceneName != "Intro") ShowFirstHint();
        else
        {
            // The opening follows the title at once: there is nothing to wait for, and no hero to tell of yet.
            isHurried.Value = true;
            HideScreen();
        }
    }

    protected override void Frame()
    {
        if (!_isWorked || _loadingProcess is not { } process) return;
        if (process.HasFailed)
        {
            TurnBack();
            return;
        }

        if (!MoveBar(process.Progress + 0.1f) && !isHurried.Value) return;
        _isWorked = false;
        process.AllowActivation = true;
    }

    private IEnumerator<Wait> Change(string sceneName)
    {
        _loadingProcess = null;
        _sceneName = sceneName;
        ShowScreen();
        SetLocationName(sceneName, PlayerPrefsExtend.GetString("CurrentLocation", "GlobalMap"));
        yield return Wait.EndOfFrame;
        _previousScene = Scenes.Active;
        Scenes.Activate(OwnScene);
        ShowFirstHint();
        yield return Wait.EndOfFrame;
        intermediateScreenShown.Value.Call(listener => listener(), "The loading screen is up");
        yield return Wait.RealSeconds(SecondsBeforeUnloading); // a window may hold the game's time
        if (_previousScene.Name != OwnScene) Scenes.Unload(_previousScene.Name);
        previousSceneUnloaded.Value.Call(listener => listener(Scenes.Active), "The last scene is gone");
        Load();
    }

    private void Load()
    {
        Scenes.SceneLoaded += Arrive;
        _loadingProcess = Scenes.LoadAdditive(_sceneName);
        _loadingProcess.AllowActivation = false;
    }

    private void Arrive(Scene scene)
    {
        if (scene.Name != _sceneName) return;
        Scenes.SceneLoaded -= Arrive;
        Scenes.Activate(scene.Name);
        currentScene = GameManager.ConvertToSceneName(scene.Name);
        NavQuery.Refresh(); // all paths are known before the screen goes
        nextSceneLoaded.Value.Call(listener => listener(scene), $"{scene} is there");
        closing = StartRoutine(Close());
        intermediateScreenHidden.Value.Call(listener => listener(), "The loading screen goes");
    }

    private IEnumerator<Wait> Close()
    {
        if (pauseEnable && !isHurried.Value) yield return Wait.RealSeconds(SecondsOfHold);
        for (int frame = 0; frame < FramesToSettle && !pauseEnable; frame++) yield return Wait.Frame;
        isHurried.Value = false;
        HideScreen();
    }

    /// <summary>
    /// A place that can't be built must not hold the hero for ever: the printed map always can, and mostly the one that he came by.
    /// </summary>
    private void TurnBack()
    {
        Scenes.SceneLoaded -= Arrive;
        if (_sceneName == "MapScene") return;
        _sceneName = _sceneName == OpenMap.WayBack ? "MapScene" : OpenMap.WayBack;
        PlayerPrefsExtend.SetString("NameNextScene", _sceneName);
        previousSceneUnloaded.Value.Call(listener => listener(Scenes.Active), "Back to the map");
        SetLocationName(_sceneName, "GlobalMap");
        Load();
    }
}
