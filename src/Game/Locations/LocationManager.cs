using GlobalMap;
using SaveToCloud;
using Tavrel.Game.Core;
using Tavrel.Game.Items;
using Tavrel.Game.Quests;
using Tavrel.Game.Raids;

namespace Tavrel.Game.Locations;

/// <summary>
/// Gives each place its memory. When the hero has left one place its record is saved and the next one's is opened; when that place is there,
/// it is restored from its record, or made anew. It outlives all places.
/// </summary>
public sealed partial class LocationManager : Component
{
    private static readonly InstanceHolder<LocationManager> only = new();
    private static readonly PerRun<Callbacks<Action>> init = new(() => new());

    public SettingLocation? settingLocation;
    private bool _isLoadFromSave;

    public static LocationManager? Instance => only.Value;

    /// <summary>The end of every change of scenes, also of those without a record. Nobody in the scene has started yet.</summary>
    public static event Action LocationManagerInit
    {
        add => init.Value.Add(value);
        remove => init.Value.Remove(value);
    }

    /// <summary>The place has been restored or made.</summary>
    public bool isInitializationCompleted { get; private set; }

    /// <summary>The place was made anew on this visit.</summary>
    public bool isNew { get; private set; }

    /// <summary>Nothing was restored on this visit: the place was made anew, or has no record.</summary>
    public static bool IsFresh => Record is null || Instance is not { isNew: false };

    /// <summary>The hero stands where he had gone below, so nobody else need place him.</summary>
    public bool setHeroPosition { get; private set; }

    internal static LocationSaver? Record => GameSaver.locationSaver as LocationSaver;

    /// <summary>Writes the record down. The things of the place have handed in their states by themselves.</summary>
    public void SaveLocation()
    {
        if (isInitializationCompleted) Record?.Save();
    }

    public int GetTierDiffucult() => settingLocation?.mapLocationConfiguration is { } map ? (int)map.difficulty : 1;

    /// <summary>Remembers where the hero will stand when he comes back from there.</summary>
    public void SetReturnPointFrom(SceneObject returnPoint, LocationNameKey key)
    {
        if (Record is { } record) record.dataReturnPoint = new() { returnPoint = returnPoint.Position, keyLocation = (int)key };
    }

    public static void DebugLog(string text) => Log.Detail("### " + text);

    protected override void Created()
    {
        if (!only.Claim(this))
        {
            Destroy();
            return;
        }

        GameSaver.locationSaver = null;
        LocationLoader.PreviousSceneUnloaded += OpenNext;
        LocationLoader.NextSceneLoaded += Enter;
        LocationExit.PlayerLeftTheLocation += LeaveRemains;
        LocationExit.PlayerLeftTheLocation += NoteRest;
    }

    protected override void Destroyed()
    {
        if (!ReferenceEquals(Instance, this)) return;
        LocationLoader.PreviousSceneUnloaded -= OpenNext;
        LocationLoader.NextSceneLoaded -= Enter;
        LocationExit.PlayerLeftTheLocation -= LeaveRemains;
        LocationExit.PlayerLeftTheLocation -= NoteRest;
        SaveLocation();
    }

    protected override void Paused(bool isPaused)
    {
        SaveLocation();
        PlayerPrefsExtend.Save();
    }

    private void OpenNext(Scene unloaded)
    {
        SaveLocation();
        if (unloaded.Name != "IntermediateScene") return;
        settingLocation = null;
        GameSaver.locationSaver = null;
        isInitializationCompleted = isNew = setHeroPosition = _isLoadFromSave = false;

        var next = GameManager.GetNextSceneName();
        RenewRaidedPlace(next);
        if (OpenMap.IsMap(next) || GameManager.unGameableSceneName.Contains(next)) return;
        settingLocation = GlobalSettingsLocations.Instance?.GetSettingLocation(next);
        if (settingLocation == null) return;
        GameSaver.locationSaver = LocationSaver.Create(settingLocation);
        _isLoadFromSave = GameSaver.locationSaver?.Load() == true;
    }

    private void Enter(Scene scene)
    {
        if (Record != null)
        {
            Tell("LocationManagerPreLoaded");
            if (GameManager.DoRestartHeroAfterDeath)
            {
                GameManager.DoRestartHeroAfterDeath = false;
                Belongings.LoseAll();
                QuestOld.Instance?.QuestDelete();
                MiniQuestsController.Instance?.DeactiveteLocationQuests();
            }

            if (_isLoadFromSave) Restore();
            else
            {
                GenerateDynamicObjects(settingLocation!.GetActualSpawnSettings());
                isNew = true;
            }

            WatchRemains();
            NavQuery.Refresh();
            isInitializationCompleted = true;
            Tell("LocationManagerLoaded");
            CloudSaveController.SaveGame(true);
        }

        init.Value.Call(listener => listener(), "The place is ready");

        void Tell(string message) => QuestBus.Send(this, $"{message}:{GameManager.ConvertToSceneName(scene.Name)}:{(isNew ? 0 : 1)}");
    }
}
