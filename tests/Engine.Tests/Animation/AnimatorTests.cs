/*
 * Drives an Animator on one scene object through two small state machines and checks states,
 * triggers, clip events, copies and poses. xUnit builds the class anew for each test, so the
 * constructor restarts the World and each test begins in the first state, Idle. The two state
 * machines are static and shared, which is why tests change only the Animator. Tests set
 * parameters, let Advance move the World, then read the result from the Animator or from the
 * counters in Blows.
 */
namespace Tavrel.Engine.Tests.Animation;

public class AnimatorTests
{
    /// <summary>
    /// The motion ignores its time argument and writes the clip's length times ten into the head
    /// bone, so a pose tells which clip made it: walk gives 10, hurt gives 2.
    /// </summary>
    private static Clip Clip(string name, float seconds, bool loops = false, params ClipEvent[] events) =>
        new() { Name = name, Seconds = seconds, Loops = loops, Events = events, Motion = (_, pose) => pose[Bone.Head] = seconds * 10 };

    /// <summary>
    /// Calm has no clip, so the pose of the layer below shows through until GetHit is set.
    /// </summary>
    private static readonly StateMachine flinch = new()
    {
        States = [new("Calm", null), new("Hurt", Clip("hurt", 0.2f))],
        Transitions = [new("*", "Hurt", "GetHit", 0), new("Hurt", "Calm", Fade: 0)],
        Triggers = ["GetHit"],
    };

    /// <summary>
    /// The two attacks are told apart by Weapon alone: 3 leads to Heavy, less than 3 to Attack, and
    /// 4 to neither. AttackCompleted lies exactly at the end of its clip, the moment at which the
    /// state is also left.
    /// </summary>
    private static readonly StateMachine fighter = new()
    {
        States =
        [
            new("Idle", Clip("idle", 1, loops: true)) { Tag = "Idle" },
            new("Walk", Clip("walk", 1, loops: true)) { SpeedBy = "Pace" },
            new("Attack", Clip("attack", 0.5f, false, (0.25f, "Hit"), (0.5f, "AttackCompleted"))) { SpeedBy = "AttackSpeed" },
            new("Heavy", Clip("heavy", 0.5f)),
        ],
        Transitions =
        [
            new("*", "Heavy", "Attack1Trigger & Weapon = 3"), new("*", "Attack", "Attack1Trigger & Weapon < 3"),
            new("Idle", "Walk", "Moving & Velocity Z > 0.1"), new("Walk", "Idle", "!Moving", 0.2f),
            new("Attack", "Idle", Fade: 0), new("Heavy", "Idle", Fade: 0),
        ],
        Triggers = ["Attack1Trigger"],
        UpperLayer = flinch,
    };

    private sealed class Blows : Component
    {
        public int Hits, Completed;

        /// <summary>
        /// The clip's events find these private methods by name, so renaming one means changing the
        /// text in the clip too.
        /// </summary>
        private void Hit() => Hits++;
        private void AttackCompleted() => Completed++;
    }

    private readonly Animator animator;
    private readonly Blows blows;

    public AnimatorTests()
    {
        World.Begin(1);
        var actor = new SceneObject("Actor");
        blows = actor.Add<Blows>();
        animator = actor.Add<Animator>(a => a.Controller = fighter);
    }

    private void Advance(float seconds)
    {
        // Repeated subtraction leaves a tiny float remainder; the threshold keeps that from
        // becoming one more step.
        for (; seconds > 0.0001f; seconds -= 0.05f) World.Advance(MathF.Min(seconds, 0.05f));
    }

    [Fact]
    public void Flags_and_values_lead_from_state_to_state()
    {
        Advance(0.1f);
        Assert.Equal("Idle", animator.StateTag);
        animator.SetBool("Moving", true);
        // Moving alone isn't enough, because the condition also wants Velocity Z above 0.1.
        Advance(0.1f);
        Assert.Equal("Idle", animator.StateName);
        animator.SetFloat("Velocity Z", 2);
        Advance(0.05f);
        Assert.Equal("Walk", animator.StateName);
        Assert.Equal("", animator.StateTag);
        animator.SetBool("Moving", false);
        // The way back fades for 0.2 seconds: after 0.1 it is still under way, after 0.3 it is
        // over.
        Advance(0.1f);
        Assert.True(animator.IsInTransition);
        Advance(0.2f);
        Assert.False(animator.IsInTransition);
        Assert.Equal("Idle", animator.StateName);
    }

    [Fact]
    public void A_trigger_works_once_and_waits_until_it_can()
    {
        animator.SetInt("Weapon", 4);
        animator.SetTrigger("Attack1Trigger");
        // Weapon 4 fits neither attack, so the trigger stays set through these steps until Weapon
        // 3 lets Heavy use it up.
        Advance(0.2f);
        Assert.Equal("Idle", animator.StateName);
        animator.SetInt("Weapon", 3);
        Advance(0.05f);
        Assert.Equal("Heavy", animator.StateName);
        Advance(1);
        Assert.Equal("Idle", animator.StateName);
        Assert.False(animator.GetBool("Attack1Trigger"));
    }

    [Theory]
    [InlineData(0.3f)]
    [InlineData(1)]
    [InlineData(25)]
    public void A_blow_falls_once_at_any_speed_and_a_hurt_body_still_ends_it(float speed)
    {
        // The clip lasts 0.5 seconds, so speed 0.3 stretches it to about 1.7 and speed 25 squeezes
        // it into 0.02, where both events fall within a single step.
        animator.SetFloat("AttackSpeed", speed);
        animator.SetTrigger("Attack1Trigger");
        Advance(0.05f);
        animator.SetTrigger("GetHit");
        Advance(3);
        Assert.Equal(1, blows.Hits);
        Assert.Equal(1, blows.Completed);
        Assert.Equal("Idle", animator.StateName);
    }

    [Fact]
    public void Another_controller_and_switching_off_start_from_the_beginning()
    {
        // No list declares this parameter; it is known because a transition's condition mentions
        // it.
        Assert.True(animator.HasParameter("Velocity Z"));
        Assert.False(animator.HasParameter("Jump"));
        Assert.True(animator.Play("Heavy"));
        Assert.False(animator.Play("Fly"));
        Assert.Equal("Heavy", animator.StateName);
        Assert.Equal(0.5f, animator.Length);
        animator.Object.SetActive(false);
        animator.Object.SetActive(true);
        Assert.Equal("Idle", animator.StateName);
        animator.Controller = flinch;
        Assert.Equal("Calm", animator.StateName);
        Assert.False(animator.HasParameter("Moving"));
    }

    [Fact]
    public void A_copy_lives_its_own_life()
    {
        animator.Play("Walk");
        var twin = animator.Object.Copy().Need<Animator>();
        twin.Play("Heavy");
        Assert.Equal("Walk", animator.StateName);
    }

    [Fact]
    public void Poses_fade_and_what_lies_over_them_covers_them()
    {
        var pose = new Pose();
        animator.SetBool("Moving", true);
        animator.SetFloat("Velocity Z", 1);
        // Idle and Walk both write 10, so a blend of the two gives 10 as well.
        Advance(0.5f);
        animator.Fill(pose);
        Assert.Equal(10, pose[Bone.Head].Forward, 3);
        animator.SetTrigger("GetHit");
        // Hurt starts without a fade, so its 2 replaces the 10 at once instead of mixing with it.
        Advance(0.05f);
        animator.Fill(pose);
        Assert.Equal(2, pose[Bone.Head].Forward, 3);
    }
}
