namespace Tavrel.Engine.Animation;

/// <summary>
/// Plays what a <see cref="StateMachine"/> tells, and calls the operations that the clips name on every component of its object.
/// Switching it on starts it. The pose is only worked out for those who ask.
/// </summary>
public sealed class Animator : Component, IPoser
{
    /// <summary>The tag of states in which a body only stands and breathes. Slow motion doesn't hold them up.</summary>
    private const string AtRest = "Idle";

    private readonly List<AnimatorLayer> tracks = [];
    private StateMachine? controller;
    private float[] values = [];
    private bool isFresh = true;

    /// <summary>Another one takes over at once, from its first state.</summary>
    public StateMachine? Controller
    {
        get => controller;
        set
        {
            if (controller == value) return;
            controller = value;
            Restart();
        }
    }

    public float Speed { get; set; } = 1;

    /// <summary>Goes on while the game stands still, as windows do.</summary>
    public bool UsesRealTime { get; set; }

    // ---- Flags, values, triggers. Names that the controller doesn't know are left alone. ----

    public void SetBool(string name, bool value) => Set(name, value ? 1 : 0);
    public void SetInt(string name, int value) => Set(name, value);
    public void SetFloat(string name, float value) => Set(name, value);
    public void SetTrigger(string name) => Set(name, 1);
    public void ResetTrigger(string name) => Set(name, 0);

    public bool GetBool(string name) => Get(name) != 0;
    public int GetInt(string name) => (int)Get(name);
    public float GetFloat(string name) => Get(name);
    public bool HasParameter(string name) => controller?.Plan.Find(name) >= 0;

    /// <summary>Whether they are as a transition with that condition would have them.</summary>
    public bool Holds(string when) => Array.TrueForAll(StateCondition.PartsOf(when), part => StateCondition.Parse(part) is var one && one.Holds(Get(one.Name)));

    // ---- States ----

    public string StateName => Base?.State.Name ?? "";
    public string StateTag => Base?.State.Tag ?? "";

    /// <summary>Whether one pose is still being blended into the next.</summary>
    public bool IsInTransition => Base?.IsFading ?? false;
    public bool HasState(string name) => controller?.HasState(name) ?? false;

    /// <summary>How long the present clip takes at the present speed, in seconds.</summary>
    public float Length => Base is { State.Clip: { } clip } track ? clip.Seconds / MathF.Max(track.SpeedOf(values) * Speed, 0.001f) : 0;

    /// <summary>How far the present clip has come; 1 is its end, more than that a further round.</summary>
    public float Progress => Base?.Progress ?? 1;

    /// <summary>Goes to a state without any transition.</summary>
    /// <returns>False when there is no such state.</returns>
    public bool Play(string state, float fade = 0)
    {
        if (controller is null) return false;
        Prepare();
        foreach (var track in tracks)
            if (track.Machine.IndexOf(state) is >= 0 and var found)
            {
                track.Enter(found, fade);
                return true;
            }
        return false;
    }

    /// <summary>Back to the first state, with all values as they were at the beginning.</summary>
    public void Restart()
    {
        isFresh = true;
        tracks.Clear();
    }

    protected internal override void Created() => World.System<AnimationSystem>();

    protected internal override void SwitchedOff()
    {
        if (!Object.IsActive) Restart();
    }

    internal void Advance()
    {
        if (controller is null) return;
        Prepare();
        float seconds = StateTag == AtRest ? GameTime.SceneryDelta : GameTime.Delta;
        if (UsesRealTime) seconds = GameTime.RealDelta;
        seconds *= Speed;
        for (int i = 0; i < tracks.Count && IsActive; i++) tracks[i].Advance(this, seconds, values);
    }

    /// <summary>What the body does now, without any habits of its own.</summary>
    public void Fill(Pose pose)
    {
        Prepare();
        for (int i = 0; i < tracks.Count; i++)
            if (i == 0) tracks[i].Fill(pose);
            else tracks[i].Cover(pose);
    }

    private AnimatorLayer? Base
    {
        get
        {
            Prepare();
            return tracks.Count > 0 ? tracks[0] : null;
        }
    }

    private void Prepare()
    {
        if (!isFresh || controller is null) return;
        isFresh = false;
        values = [.. controller.Plan.Starts];
        foreach (var layer in controller.Plan.Layers) tracks.Add(new(layer));
    }

    private void Set(string name, float value)
    {
        Prepare();
        if (controller?.Plan.Find(name) is >= 0 and var index) values[index] = value;
    }

    private float Get(string name)
    {
        Prepare();
        return controller?.Plan.Find(name) is >= 0 and var index ? values[index] : 0;
    }
}
