using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Tutorial;

/// <summary>A short scene in the world that the player only watches: cues at set times, none of which a skip leaves out.</summary>
public sealed class CutScene : Component
{
    private static readonly PerRun<CutScene?> playing = new(() => null);

    private int next;

    public float Duration;

    /// <summary>In the order of their times.</summary>
    public (float Time, Action Act)[] Cues = [];

    /// <summary>Called each frame with the time.</summary>
    public Action<float>? Moves;

    public event Action? Ended;

    public static bool IsPlaying => playing.Value != null;

    public float Time { get; private set; }

    public void Play() => playing.Value = this;

    public void Skip() => Time = Duration;

    protected override void Frame()
    {
        if (playing.Value != this) return;
        if (LocationLoader.Instance is not { IsShown: true }) Time = MathF.Min(Duration, Time + GameTime.Delta);
        while (next < Cues.Length && Cues[next].Time <= Time) Cues[next++].Act();
        Moves?.Invoke(Time);
        if (Time < Duration) return;
        playing.Value = null;
        Ended?.Invoke();
        Object.SetActive(false);
    }
}

/// <summary>Plays a cut scene once in a game: at the start, when the hero walks in, or when asked.</summary>
public sealed class TimelineActivator : Component
{
    private bool isSceneShown;

    public CutScene director = null!;
    public string PPKey = "";
    public bool playsAtStart;

    public void StartTimeLine()
    {
        PlayerMainCharacterController.Instance?.movementController.Stop();
        director.Play();
        Object.Get<Collider>()?.Enabled = false;
        PlayerPrefsX.SetBool(PPKey, isSceneShown = true);
        int number = PPKey switch { "firstCutScene" => 2, "secondCutScene" => 3, "thirdCutScene" => 4, _ => 0 };
        if (number != 0) GameAnaliticsManager.Instance?.Cutscene(number, "Start");
    }

    protected override void SwitchedOn()
    {
        isSceneShown = PlayerPrefsX.GetBool(PPKey);
        director.Object.SetActive(!isSceneShown);
        if (isSceneShown) Object.SetActive(false);
    }

    protected override void Started()
    {
        if (playsAtStart) StartTimeLine();
    }

    protected override void VolumeEntered(Collider other)
    {
        if (!isSceneShown && other.Object.Tag == Traveller.Tag) StartTimeLine();
    }
}
