using Tavrel.Game.Backend;
using Tavrel.Game.Interface;
using Tavrel.Inventory;

namespace Tavrel.Game.Core;

/// <summary>
/// The hero's progress and what the whole game shares. There is one in a run, made with the first scene that holds it; it outlives all scenes.
/// Each value is stored when it changes, and reaches the disk when the game is saved.
/// </summary>
public sealed partial class GameManager : Component
{
    public const int SECONDS_IN_DAY = 86400, SECONDS_IN_HOUR = 3600;

    private static readonly InstanceHolder<GameManager> only = new();
    private static readonly PerRun<bool> quitting = new(() => false);

    /// <summary>The <see cref="GameManager"/> of this run, or none before the first scene that holds it.</summary>
    public static GameManager? Instance => only.Value;

    public static bool isQuiting => quitting.Value;

    /// <summary>Until the first loading screen.</summary>
    public bool isFirstScreen = true;

    /// <summary>From the last save until this run; 0 in a new game.</summary>
    public long SecondsAway { get; private set; }

    /// <summary>What is shown of the hero has changed: which value, what it is now, and whether the display may react to it.</summary>
    public event Action<HeroValue, float, bool>? HeroValueChange;

    protected override void Created()
    {
        if (!only.Keep(this)) return;
        Object.GetOrAdd<EventManager>();
        if (TimeLastSaveOnDevice is > 0 and var left) SecondsAway = CurrentDate - left;
        _currentEnergy = StoredRecord.ReadNumber("CurrentEnergy", 100);
        if (!PlayerPrefsExtend.HasKey("dateLiveInGame")) WriteTimestamp("dateLiveInGame", TrustedClock.Now);
        LoadTravel();
        LoadHealth();
        LoadGrowth();
        LoadMoney();
        LoadTraders();
        LoadFoundingBlueprints();
        WatchScenes();
    }

    protected override void Started()
    {
        LoadBoosts();
        LoadBlueprintPoints();
        StartClock();
        if (LVL > 2) DisableHints();
        StartRoutine(SaveNowAndThen());
        PendrixSDK.Instance?.Initialize();
        GameAnaliticsManager.Instance?.AppLaunch("ordinary");
        GameAnaliticsManager.Instance?.StartPlayerLevelProgressionEvent(LVL);
    }

    protected override void Frame() => MoveClock(GameTime.Delta);

    protected override void Paused(bool isPaused)
    {
        TimeLastSaveOnDevice = CurrentDate;
        PlayerPrefsExtend.Save();
    }

    protected override void Quitting()
    {
        ItemWindows.Existing<NpcUI>()?.window.Hide();
        quitting.Value = true;
        SaveInventory();
        WriteTimestamp("sysString", TrustedClock.Now);
        Log.Detail($"Date in game {LocalTime}");
        TimeLastSaveOnDevice = CurrentDate;
        PlayerPrefsExtend.Save();
    }

    protected override void Destroyed() => Tavrel.Engine.Objects.Scenes.ActiveChanged -= SceneChanged;

    /// <summary>A hero above level 2 needs no first hints.</summary>
    private static void DisableHints()
    {
        string[] seen =
        [
            "Hint_Joystic", "Hint_Building", "Hint_FirstCraft_AxePickaxe", "Hint_Auto", "Hint_Mail",
            "Hint_Attack", "HintTwo", "HintYucca", "HintThree",
            "HintFindBus", "Inventory_HintCraft_20", "Inventory_HintCraft_3", "Inventory_HintBox_TakeAll",
        ];
        foreach (string hint in seen) PlayerPrefsX.SetBool(hint, true);
    }
}
