using Kestrin.General;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Hero;

/// <summary>
/// A short scene in the world that the player only watches: cues at set times, none of which a skip leaves out.
/// Meanwhile the hero hears no key and takes no damage.
/// </summary>
public sealed class CutScene : Component
{
    private static readonly PerRun<CutScene?> playing = new(() => null), ahead = new(() => null);

    /// <summary>A press in a window so short a time ago has led to the film.</summary>
    private const float AMoment = 0.5f;

    private int next;
    private bool isSkipped, waits, comesFromAWindow;
    private double shown;

    public float Duration;
    public bool PlaysWhenShown;

    /// <summary>So many seconds at most it waits, once shown, until nobody hunts the hero.</summary>
    public float Patience;

    /// <summary>What it lays over the game's picture.</summary>
    public SceneObject? Screen;

    /// <summary>In the order of their times.</summary>
    public (float Time, Action Act)[] Cues = [];

    /// <summary>Called each frame with the time.</summary>
    public Action<float>? Moves;

    /// <summary>Whom the view is with. Nothing stands before him then.</summary>
    public SceneObject? Subject;

    /// <summary>Things of the place that the scene is about.</summary>
    public readonly List<SceneObject> About = [];

    /// <summary>The cut scene has played to its end, or was skipped.</summary>
    public event Action? Ended;

    /// <summary>The player has skipped the cut scene. Listeners are forgotten when it is over.</summary>
    public event Action? Skipped;

    /// <summary>The hero is the player's again, even if the scene was switched off before its end.</summary>
    public event Action? Released;

    public static bool IsPlaying => playing.Value != null;

    /// <summary>The place is about to be shown to the hero, and nobody speaks before that.</summary>
    public static bool IsAhead => ahead.Value.OrNone() != null;

    /// <summary>The rest of the playing scene is being made up for at once, so nothing of it should be heard.</summary>
    public static bool IsSkipping => playing.Value is { isSkipped: true };

    public float Time { get; private set; }

    /// <summary>Nobody is still speaking, no window lies over it, and the hero isn't in a fight, nor has he fallen in it.</summary>
    private bool IsDue => !PausesThePlayer.IsAnyOn && (comesFromAWindow || !QuestAlertUI.IsWorldCovered) && (Patience == 0 || PlayerMainCharacterController.Instance is not { } hero
        || !hero.IsDead && (GameTime.Now - shown >= Patience || hero.HuntingEnemiesCount == 0));

    /// <summary>The subject of the scene that is playing.</summary>
    public static SceneObject? InView => playing.Value.OrNone()?.Subject.OrNone();

    /// <summary>Whether it belongs to the scene that is playing, such as a plane that comes by, or the scene is about it.</summary>
    public static bool Shows(SceneObject thing)
    {
        if (playing.Value.OrNone() is not { } scene) return false;
        foreach (var subject in scene.About) if (thing.IsWithin(subject)) return true;
        return thing.IsWithin(scene.Object);
    }

    /// <summary>A delayed call that counts what is skipped of the playing scene as passed.</summary>
    public static void Later(Component owner, float seconds, Action action)
    {
        var call = owner.After(seconds, action);
        if (playing.Value.OrNone() is not { } scene) return;
        float due = scene.Time + seconds;
        scene.Skipped += () =>
        {
            if (!call.IsWaiting || owner.OrNone() is not { } alive) return;
            call.Cancel();
            alive.After(MathF.Max(0, due - scene.Duration), action);
        };
    }

    /// <summary>Says that the scene will be switched on in a moment, as when the hero has arrived. Until then nothing opens that would lie over it.</summary>
    public void Announce()
    {
        ahead.Value = this;
        PlayerMainCharacterController.Instance?.BreakOff();
    }

    public void Play()
    {
        if (playing.Value == this) return;
        waits = false;
        if (ahead.Value == this) ahead.Value = null;
        Screen?.SetActive(true);
        playing.Value.OrNone()?.Skip();
        playing.Value = this;
        Time = next = 0;
        isSkipped = false;
        InputManager.LimitPlayerInputTo(Object);
        if (PlayerMainCharacterController.Instance is not { } hero) return;
        hero.DisableAuto();
        hero.BreakOff();
        hero.movementController.Stop();
        After(0, CloseWindows); // once the move has ended with which something in them has begun it
        if (!hero.IsDead && !hero.isSitting && !PlayerMainCharacterController.IsArriving) StepClear(hero.Position);
    }

    public void Skip()
    {
        if (playing.Value != this) return;
        Skipped?.Invoke();
        isSkipped = true;
        End();
    }

    protected override void SwitchedOn()
    {
        if (!PlaysWhenShown) return;
        shown = GameTime.Now;
        comesFromAWindow = QuestAlertUI.Instance is not { Attention.SecondsSinceAPress: > AMoment };
        waits = !IsDue;
        if (!waits)
        {
            Play();
            return;
        }
        Screen?.SetActive(false);
        if (Patience == 0) ahead.Value = this; // it follows the talk that is going on, and no other comes between
    }

    protected override void SwitchedOff()
    {
        if (ahead.Value == this) ahead.Value = null;
        Release();
    }

    protected override void Frame()
    {
        if (waits && IsDue) Play();
        if (playing.Value != this) return;
        if (LocationLoader.Instance is not { IsShown: true }) Time += GameTime.Delta;
        if (Time < Duration) Show();
        else End();
    }

    /// <summary>Maps and journal too. A talk is heard to its end.</summary>
    private static void CloseWindows()
    {
        GameManager.HideInventoryWindows();
        if (!QuestWindows.IsTalk) InterfaceSystem.Current.Focus.CloseAll();
    }

    /// <summary>The hero isn't left standing in those who are seen with him, nor where one of them is going to lie.</summary>
    private static void StepClear(Vector3 hero)
    {
        const float Within = 0.6f, Room = 0.8f, Near = 6, Farthest = 2.6f, OnMesh = 0.2f;
        var bodies = World.FindAll<ISpeaker>(inactiveToo: true).OfType<Component>().Where(one => Vector3.Distance(one.Position, hero) < Near)
            .Select(one => one.Object.Get<Creature>()).OfType<Creature>().ToList();
        if (IsFree(hero, Within)) return;
        var path = new NavPath();
        for (float away = Room; away < Farthest; away += 0.3f)
            for (int yaw = 0; yaw < 360; yaw += 30)
                if (NavQuery.Nearest(hero + Vector3.Transform(Vector3.UnitZ, Euler.Of(yaw + 135)) * away, OnMesh, out var place) && IsFree(place, Room)
                    && NavQuery.Find(hero, place, path) && path.Length < 2 * Farthest)
                {
                    Traveller.Place(place);
                    return;
                }

        bool IsFree(Vector3 place, float room) => !bodies.Exists(body => body.GapTo(place) < room);
    }

    private void Show()
    {
        while (next < Cues.Length && Cues[next].Time <= Time) Cues[next++].Act();
        Moves?.Invoke(Time);
    }

    private void End()
    {
        Time = Duration;
        Show();
        Release();
        Ended?.Invoke();
        Object.SetActive(false);
    }

    private void Release()
    {
        if (!ReferenceEquals(playing.Value, this)) return;
        playing.Value = null;
        Skipped = null;
        InputManager.RemovePlayerLimitInput(Object);
        if (!isSkipped) PageTurns.End();
        Released?.Invoke();
    }
}
