/*
 * Lays a looping work pose over the hero's own while he is busy with a long interaction by hand.
 * LateFrame watches what he interacts with, lets Begin choose a clip for each new thing, and moves
 * share up or down to fade the pose. Show, hooked to the creature's Manner, samples that clip and
 * mixes it in by share. The spade and the flying earth follow the same clock, seconds.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Gathering;

/// <summary>
/// What a bar shows is also to be seen of the hero, for as long as it fills: he digs with a spade, kneels down to what lies on the ground, and has both
/// hands on whatever stands before him. It changes no outcome, and holds him nowhere.
/// </summary>
internal sealed class LongWork : Component
{
    private const float SecondsToBegin = 0.35f;

    /// <summary>Of each stroke of the spade, until earth flies.</summary>
    private const float Thrown = 0.95f;

    /// <summary>Metres up to which a thing lies on the ground.</summary>
    private const float Low = 0.8f;

    private static readonly string[] digs = ["Verb/Dig", "Verb/DigUp", "Verb/Bury"];

    private static readonly Model spade = new(() => new MeshKit().Paint(Plank).Tube(new(0, -0.34f, 0), new(0, 0.62f, 0), 0.02f, 0.02f, 6)
        .Tube(new(-0.08f, -0.34f, 0), new(0.08f, -0.34f, 0), 0.02f, 0.02f, 6).Paint(Steel)
        .Slab(0.02f, new(-0.1f, 0.58f), new(0.1f, 0.58f), new(0.1f, 0.82f), new(0, 0.9f), new(-0.1f, 0.82f)), loose: true);

    private static readonly Clip digging = Digging(), kneeling = Busy("work on the ground", 1.4f, Kneeling), standing = Busy("work by hand", 1.1f, Standing);

    /// <summary>
    /// Filled anew by Show each time, which spares a new pose per frame.
    /// </summary>
    private readonly Pose work = new();
    private PlayerMainCharacterController hero = null!;
    private SceneObject tool = null!;
    /// <summary>
    /// Null whenever he is not at work, so returning to the same thing starts its clip from the
    /// beginning.
    /// </summary>
    private InteractionObject? thing;
    private Clip clip = standing;
    /// <summary>
    /// Share runs evenly from 0 to 1 and is only eased in Show; seconds counts on from Begin, also
    /// while the pose fades out.
    /// </summary>
    private float share, seconds;

    /// <summary>Whether his hands have left whatever they held otherwise.</summary>
    public bool IsOn => share > 0;

    protected override void Started()
    {
        hero = Object.Need<PlayerMainCharacterController>();
        var body = Object.Need<Creature>();
        body.Manner += Show;
        // The grip is taken apart because the mount takes only place and turn; its scale goes to
        // the spade's model below.
        Matrix4x4.Decompose(body.Model!.Grip, out var scale, out var turn, out var grip);
        tool = new SceneObject("Spade", Object).Off();
        tool.Add<BoneAttachment>(mount => { mount.Bone = Bone.HandR; mount.Place = grip; mount.Turned = turn; });
        tool.Part("Spade", spade).LocalScale = scale;
    }

    protected override void LateFrame()
    {
        var now = hero.interactionObject.OrNone();
        // Interactions no longer than their own gesture are left to that gesture, and containers
        // are left out however long they take.
        bool isAtIt = now is { isInteracting: true, Gesture: InteractionObject.ByHand } and not ContainerObject && now.InteractionTime > now.GestureSeconds;
        if (isAtIt && now != thing) Begin(now!);
        if (!isAtIt) thing = null;
        // Stopping early fades back from the share reached, without a jump: after 0.07 seconds of
        // work it is 0.2, and gone 0.07 seconds later.
        share = Math.Clamp(share + (isAtIt ? 1 : -1) * GameTime.Delta / SecondsToBegin, 0, 1);
        // Tested by share, not by isAtIt, so the spade stays in his hands until the pose has
        // faded.
        bool isDigging = IsOn && clip == digging;
        tool.SetActive(isDigging);
        float before = seconds % clip.Seconds;
        seconds += GameTime.Delta;
        // True only in the frame in which the clock passes 0.95 within the loop, so earth flies
        // once a stroke: from 0.94 to 0.96, and again from 2.44 to 2.46, as the clip lasts 1.5
        // seconds.
        if (isDigging && isAtIt && before < Thrown && seconds % clip.Seconds >= Thrown) ThrowEarth();
    }

    private void Begin(InteractionObject next)
    {
        thing = next;
        seconds = 0;
        // The verb goes before the height. Otherwise he kneels if no part reaches 0.8 above the
        // thing's position, which also holds for a thing without any Prop; one taller part makes
        // him stand.
        if (digs.Contains(next.ObjectVerb)) clip = digging;
        else clip = next.Object.GetAllInChildren<Prop>().TrueForAll(part => part.Bounds.High.Y < next.Position.Y + Low) ? kneeling : standing;
    }

    private void ThrowEarth()
    {
        var place = Position + Object.Forward * 1.1f + Vector3.UnitY * 0.6f;
        ParticleQueue.Emit(ParticleStyle.Scuff, place, 9, Object.Right * 1.6f);
        SoundSource.PlayAt(Audio.Clip("dig"), place);
    }

    private void Show(Pose pose)
    {
        if (share <= 0) return;
        clip.Sample(seconds, work);
        // Eased at both ends: a share of 0.25 mixes in about 0.16, and 0.5 exactly half.
        pose.Mix(pose, work, share * share * (3 - 2 * share));
    }

    /// <summary>Into the ground, up with what is on it, and off to one side.</summary>
    private static Clip Digging()
    {
        var ready = new Stance(new(0.1f, 0.92f, 0.36f), 128, Lean: 18, Lunge: 0.5f) { Left = new(0, -0.28f, 0), BothHands = true };
        var into = ready with { Right = new(0.08f, 0.74f, 0.42f), Pitch = 146, Lean = 36, Lunge = 0.8f };
        var lifted = ready with { Right = new(0.12f, 0.95f, 0.42f), Pitch = 104, Lean = 12, Lunge = 0.4f };
        var thrown = lifted with { Right = new(0.3f, 1.08f, 0.3f), Pitch = 92, Tilt = 24, Twist = 38, Lean = 6 };
        (float Time, Stance At)[] keys = [(0, ready), (0.28f, into), (0.45f, into), (0.8f, lifted), (1.05f, thrown), (1.2f, thrown), (1.5f, ready)];
        return new()
        {
            Name = "dig", Seconds = keys[^1].Time, Loops = true,
            Motion = (t, pose) =>
            {
                float time = t * keys[^1].Time;
                // At time 0 the first key already matches and has none before it, hence at least
                // 1. Halfway, at 0.75 seconds, next is 3 and part is 0.3 / 0.35, about 0.86.
                int next = Math.Max(1, Array.FindIndex(keys, key => key.Time >= time));
                var (from, to) = (keys[next - 1], keys[next]);
                float part = (time - from.Time) / (to.Time - from.Time);
                from.At.Towards(to.At, part * part * (3 - 2 * part)).Fill(pose);
            },
        };
    }

    /// <summary>The hands take turns.</summary>
    private static Clip Busy(string name, float seconds, Func<float, Pose> at) => new()
    {
        Name = name, Seconds = seconds, Loops = true, Keys = [(0, at(0)), (seconds * 0.25f, at(1)), (seconds * 0.5f, at(0)), (seconds * 0.75f, at(-1)), (seconds, at(0))],
    };

    /// <summary>
    /// Side goes from 1 through 0 to -1 and moves the arms against each other: at 1 the left is at
    /// 88 and the right at 60, at -1 the reverse. The legs ignore it, so the knees stay put.
    /// </summary>
    private static Pose Kneeling(float side) => new()
    {
        Hips = 14, Chest = (30, 0, side * 8), Head = (-8, 0, side * -6), ArmL = (74 + side * 14, 4, -10), ElbowL = 26 - side * 16,
        ArmR = (74 - side * 14, 4, -10), ElbowR = 26 + side * 16, LegL = 76, KneeL = 158, FootL = -84, LegR = 76, KneeR = 158, FootR = -84,
    };

    private static Pose Standing(float side) => new()
    {
        Hips = 8, Chest = (12, 0, side * 6), Head = (8, 0, side * -6), ArmL = (46 + side * 8, 4, -14), ElbowL = 56 - side * 18,
        ArmR = (46 - side * 8, 4, -14), ElbowR = 56 + side * 18, LegL = (26, 8), KneeL = 18, FootL = -2, LegR = (-4, 10, 16), KneeR = 16, FootR = 20,
    };
}
