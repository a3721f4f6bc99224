/*
 * Checks how routines and delayed calls start, wait, stop and end. The constructor begins a world
 * with one idle component to own them, Count gives an endless routine that writes a word each
 * second, and Pass moves time on in small frames. Tests compare the shared list with the words
 * that should have fallen due. The last one measures memory instead.
 */
namespace Tavrel.Engine.Tests.Objects;

public sealed class RoutineTests
{
    private readonly List<string> story = [];
    private readonly Idle idle;

    public RoutineTests()
    {
        World.Begin(seed: 1);
        idle = new SceneObject("idle").Add<Idle>();
    }

    private sealed class Idle : Component;

    private IEnumerator<Wait> Count(string name)
    {
        for (int i = 0; ; i++)
        {
            story.Add(name + i);
            yield return Wait.Seconds(1);
        }
    }

    private void Pass(float seconds)
    {
        // The slack of a millisecond keeps rounding in the sum from adding a frame: Pass(0.1f)
        // makes two, at 0 and 0.05.
        for (float t = 0; t < seconds - 0.001f; t += 0.05f) World.Advance(0.05f);
    }

    [Fact]
    public void It_begins_in_the_call_and_can_be_stopped_and_resumed_where_it_stood()
    {
        var routine = idle.StartRoutine(Count("a"));
        Assert.Equal(["a0"], story);
        Pass(1.1f);
        routine.Stop();
        Pass(3);
        Assert.Equal(["a0", "a1"], story);
        // "a2" comes within 0.1 seconds, so the second it waited for ran out during the stop and
        // is not begun again.
        routine.Resume();
        Pass(0.1f);
        Assert.Equal(["a0", "a1", "a2"], story);
    }

    [Fact]
    public void It_ends_with_its_object_while_a_delayed_call_goes_on()
    {
        var routine = idle.StartRoutine(Count("a"));
        idle.After(1.5f, () => story.Add("call"));
        var never = idle.After(1.5f, () => story.Add("never"));
        never.Cancel();
        // Disabling the component leaves its routine running; switching off the object, further
        // down, ends it. The delayed call outlives both and comes at 1.5 seconds.
        idle.Enabled = false;
        Pass(1.1f);
        Assert.True(routine.IsRunning);
        idle.Object.SetActive(false);
        Pass(1);
        Assert.False(routine.IsRunning);
        Assert.Equal(["a0", "a1", "call"], story);
        idle.After(1, () => story.Add("late"));
        // Destroying the object does take a delayed call with it: "late" was due after one second,
        // and two pass without it.
        idle.Object.Destroy();
        Pass(2);
        Assert.Equal(3, story.Count);
    }

    [Fact]
    public void Game_time_stands_still_in_a_pause_and_real_time_does_not()
    {
        idle.StartRoutine(Count("game"));
        idle.StartRoutine(Real());
        GameTime.Scale = 0;
        // The seconds given to Advance count as real time, so the wait of 2 ends within 2.1 while
        // the game's clock stands still.
        Pass(2.1f);
        Assert.Equal(["game0", "real"], story);

        IEnumerator<Wait> Real()
        {
            yield return Wait.RealSeconds(2);
            story.Add("real");
        }
    }

    [Fact]
    public void It_waits_for_another_and_survives_its_failure()
    {
        idle.StartRoutine(Outer());
        Pass(0.2f);
        Assert.Equal(["inner", "outer"], story);

        IEnumerator<Wait> Outer()
        {
            yield return Wait.For(Inner());
            story.Add("outer");
        }

        IEnumerator<Wait> Inner()
        {
            yield return Wait.EndOfFrame;
            story.Add("inner");
            // Thrown after the word is written, so the outer routine must treat a failed inner one
            // as finished.
            throw new InvalidOperationException("on purpose");
        }
    }

    [Fact]
    public void Steady_frames_make_no_garbage()
    {
        for (int i = 0; i < 50; i++) idle.StartRoutine(Blink());
        // Lets first-time allocations happen before the measuring starts.
        Pass(1);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 1000; i++) World.Advance(0.016f);
        // 2000 bytes over 1000 frames leaves two per frame, so even one small object in each would
        // fail the test. The count is for this thread alone, so tests running beside it do not
        // disturb it.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 2000);

        static IEnumerator<Wait> Blink()
        {
            while (true)
            {
                yield return Wait.Seconds(0.1f);
                yield return Wait.Frame;
            }
        }
    }
}
