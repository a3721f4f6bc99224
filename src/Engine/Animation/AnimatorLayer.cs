/*
 * Plays one state machine of an animator, moving a playhead through the clip of the current state
 * and changing state when a transition opens. Advance drives time and transitions; Fill and Cover
 * turn the outcome into a pose. During a fade the clip left behind runs on beside the new one, and
 * Weight brings the layer in or out smoothly when only one of the two has a pose.
 */
namespace Tavrel.Engine.Animation;

/// <summary>One layer of an animator at work: the state that it is in, and the one that it comes from.</summary>
[Serializable]
internal sealed class AnimatorLayer
{
    /// <summary>The most states passed in one frame, so that a circle of clips without length ends.</summary>
    private const int Most = 8;

    /// <summary>
    /// Made on first use in each thread. There are three because their uses nest: Cover fills over,
    /// for which Fill may need scratch, for which Sample may need legs.
    /// </summary>
    [ThreadStatic] private static Pose? scratch, legs, over;

    private readonly CompiledStateMachine.Layer layer;
    private readonly Playhead head = new();
    private int state;
    private Clip? last;
    private float lastTime, lastWeight, fade = 1, fadeSeconds;

    public AnimatorLayer(CompiledStateMachine.Layer layer)
    {
        this.layer = layer;
        head.Begin(State.Clip);
    }

    public StateMachine Machine => layer.Machine;
    public ClipState State => Machine.States[state];
    public bool IsFading => fade < 1;
    public float Progress => State.Clip is { Seconds: > 0 } clip ? head.Rounds + head.Time / clip.Seconds : 1;

    public float SpeedOf(float[] values) => State.Speed * (layer.Speeds[state] is >= 0 and var value ? values[value] : 1);

    public void Enter(int next, float fadeOver)
    {
        // Weight reads state, last and fade, so it is taken before they change. A state only half
        // faded in, at 0.5, thus begins its own fading out at 0.5.
        lastWeight = Weight;
        last = State.Clip;
        lastTime = head.Time;
        state = next;
        fadeSeconds = fadeOver;
        fade = fadeOver > 0 ? 0 : 1;
        head.Begin(State.Clip);
    }

    public void Advance(Animator animator, float seconds, float[] values)
    {
        if (fade < 1)
        {
            // Enter puts fade below 1 only when fadeSeconds is above 0, so this never divides by
            // zero.
            fade = MathF.Min(1, fade + seconds / fadeSeconds);
            lastTime += seconds;
        }
        for (int i = 0; i < Most && animator.IsActive; i++)
        {
            Leave(values);
            float speed = SpeedOf(values), left = head.GoOn(animator, seconds * speed);
            if (left <= 0 || !head.HasEnded || !Leave(values)) return;
            // What is left counts in clip time and goes back to frame time for the next state: at
            // speed 2, a frame of 0.1 s with 0.05 s of clip to go leaves 0.15, which is 0.075 s.
            seconds = speed > 0 ? left / speed : seconds;
        }
    }

    private bool Leave(float[] values)
    {
        foreach (var way in layer.Ways[state])
            if (way.Take(state, head.HasEnded, values))
            {
                Enter(way.To, way.Fade);
                return true;
            }
        return false;
    }

    // ---- The pose ----

    /// <summary>How much of the layers below it covers.</summary>
    private float Weight => (Shows(State.Clip) ? fade : 0) + (Shows(last) ? (1 - fade) * lastWeight : 0);

    private static bool Shows(Clip? clip) => clip is { HasPose: true };

    public void Fill(Pose pose)
    {
        if (Shows(State.Clip)) Sample(State.Clip!, head.Time, pose);
        if (fade >= 1 || !Shows(last)) return;
        scratch ??= new();
        Sample(last!, lastTime, scratch);
        if (Shows(State.Clip)) pose.Mix(scratch, pose, fade);
        else pose.Copy(scratch);
    }

    /// <summary>A clip for the upper body alone takes its legs from the first state.</summary>
    private void Sample(Clip clip, float time, Pose into)
    {
        clip.Sample(time, into);
        if (!clip.UpperBody || Machine.States[0].Clip is not { HasPose: true, UpperBody: false } ground) return;
        legs ??= new();
        ground.Sample(time, legs);
        into.TakeLegs(legs);
    }

    /// <summary>Lays this layer over a pose.</summary>
    public void Cover(Pose pose)
    {
        float weight = Weight;
        if (weight <= 0) return;
        over ??= new();
        Fill(over);
        // A weight above 0 means that one of the two clips shows, so last isn't null when it is
        // needed here.
        bool upperOnly = (Shows(State.Clip) ? State.Clip! : last!).UpperBody;
        for (var bone = Bone.Hips; bone <= Bone.FootR; bone++)
            if (!upperOnly || !bone.IsLeg() && bone != Bone.Hips) pose[bone] = pose[bone] * (1 - weight) + over[bone] * weight;
        if (!upperOnly) pose.Lift += (over.Lift - pose.Lift) * weight;
    }
}
