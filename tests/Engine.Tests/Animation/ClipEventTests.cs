/*
 * Checks that a ClipPlayer calls a clip's events as methods on the components beside it, in order
 * of time and independent of frame length. Listener writes each call into Heard, so one list shows
 * the order as well as the number of calls. The constructor restarts the World, and World.Advance
 * then moves the clips.
 */
namespace Tavrel.Engine.Tests.Animation;

public class ClipEventTests
{
    private sealed class Listener : Component
    {
        public readonly List<string> Heard = [];

        private void Hit() => Heard.Add("hit");
        /// <summary>
        /// The argument is the third value of the event in the clip.
        /// </summary>
        private void Step(int foot) => Heard.Add($"step {foot}");
        public void Done() => Heard.Add("done");
    }

    /// <summary>
    /// The events are listed out of order, with one at the very start and one at the very end, the
    /// two places where a call is easily lost or doubled.
    /// </summary>
    private static readonly Clip swing = new() { Name = "swing", Seconds = 1, Events = [(1, "Done"), (0.4f, "Hit"), (0, "Hit")] };
    private static readonly Clip walk = new() { Name = "walk", Seconds = 0.5f, Loops = true, Events = [(0, "Step", 1), (0.25f, "Step", 2)] };

    public ClipEventTests() => World.Begin(1);

    private static Listener Play(Clip clip, float speed)
    {
        var actor = new SceneObject("Actor");
        var listener = actor.Add<Listener>();
        actor.Add<ClipPlayer>(player =>
        {
            player.Add(clip, clip.Name);
            player.Speed = speed;
        });
        return listener;
    }

    [Theory]
    [InlineData(0.01f, 1)]
    [InlineData(0.1f, 1)]
    [InlineData(0.1f, 0.37f)]
    [InlineData(0.1f, 60)]
    public void Each_event_is_called_once_in_order_however_long_a_frame_is(float frame, float speed)
    {
        var listener = Play(swing, speed);
        // This runs for about four lengths of the clip, so a repeated call would show up. At speed
        // 60 the first frame alone passes the whole clip.
        for (float time = 0; time < 4 / speed + frame; time += frame) World.Advance(frame);
        Assert.Equal(["hit", "hit", "done"], listener.Heard);
    }

    [Fact]
    public void A_clip_that_loops_calls_them_in_each_round_even_if_a_frame_holds_several()
    {
        var listener = Play(walk, 10);
        // At speed 10 this frame covers one second of the clip, two full rounds. The next reaches
        // 1.2, past the third start but short of the step at 1.25.
        World.Advance(0.1f);
        World.Advance(0.02f);
        Assert.Equal(["step 1", "step 2", "step 1", "step 2", "step 1"], listener.Heard);
    }

    [Fact]
    public void All_components_hear_it_and_one_that_ends_the_clip_is_heard_last()
    {
        var actor = new SceneObject("Actor");
        Listener first = actor.Add<Listener>(), second = actor.Add<Listener>();
        // The whole clip fits into one frame, yet Kill at 0.02 destroys the object, so the Hit at
        // 0.03 must not be heard.
        var player = actor.Add<ClipPlayer>(p =>
            p.Add(new() { Name = "die", Seconds = 0.05f, Events = [(0.01f, "Hit"), (0.02f, "Kill"), (0.03f, "Hit")] }, "die"));
        actor.Add<Killer>();
        World.Advance(0.1f);
        Assert.Equal(["hit"], first.Heard);
        Assert.Equal(["hit"], second.Heard);
        // The variable still holds a reference; a destroyed component compares equal to null.
        Assert.True(player == null);
    }

    private sealed class Killer : Component
    {
        public void Kill() => Object.Destroy();
    }
}
