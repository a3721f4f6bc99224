/*
 * Pins the order of callbacks within one World.Advance and checks that a failure in one place does
 * not stop the rest. The tests hook the Say callbacks of a Steps component and of the Crowd system
 * to one list, advance the world by hand and compare the words that were written. World.Begin runs
 * in the constructor because xUnit builds a new instance for each test, so the world and the list
 * both start afresh.
 */
namespace Tavrel.Engine.Tests.Objects;

/// <summary>What follows what within a frame, and that nothing keeps the rest of it from happening.</summary>
public sealed class FrameTests
{
    private readonly List<string> story = [];

    public FrameTests() => World.Begin(seed: 1);

    private sealed class Steps : Component
    {
        public Action<string> Say = _ => { };
        public Action? InFrame;

        protected override void PhysicsStep() => Say("physics");
        protected override void LateFrame() => Say("late");

        protected override void Frame()
        {
            Say("frame");
            // Cleared after the call so that it fires once; otherwise the second Advance of a test
            // would start a second routine.
            InFrame?.Invoke();
            InFrame = null;
        }
    }

    private sealed class Crowd : WorldSystem
    {
        public Action<string> Say = _ => { };

        protected override void PhysicsStep(float seconds) => Say("contacts");
        protected override void Clips() => Say("clips");
    }

    private IEnumerator<Wait> Waiting(Wait wait, string word)
    {
        yield return wait;
        story.Add(word);
    }

    [Fact]
    public void Whoever_follows_another_sees_him_after_his_steps_and_clips()
    {
        var steps = new SceneObject("steps").Add<Steps>(made => made.Say = story.Add);
        World.System<Crowd>().Say = story.Add;
        // Started in the reverse of the expected order, so that the kind of wait, and not the
        // order of starting, must decide who speaks first.
        steps.StartRoutine(Waiting(Wait.EndOfFrame, "end"));
        steps.StartRoutine(Waiting(Wait.Frame, "routine"));
        World.Advance(0.03f);
        Assert.Equal(["physics", "contacts", "frame", "routine", "clips", "late", "end"], story);
    }

    [Fact]
    public void The_next_frame_is_never_the_one_in_which_the_waiting_began()
    {
        // The routine starts inside Frame, ahead of the point where routines waiting for a frame
        // go on, so it could wrongly be resumed in the same frame.
        new SceneObject("steps").Add<Steps>(made => made.InFrame = () => made.StartRoutine(Waiting(Wait.Frame, "next")));
        World.Advance(0.03f);
        Assert.Empty(story);
        World.Advance(0.03f);
        Assert.Equal(["next"], story);
    }

    [Fact]
    public void A_routine_that_begins_by_ending_its_object_goes_no_further()
    {
        var steps = new SceneObject("steps").Add<Steps>();
        steps.StartRoutine(Leave());
        World.Advance(0.03f);
        Assert.Empty(story);

        IEnumerator<Wait> Leave()
        {
            // Runs inside StartRoutine, up to the first yield, so the object is gone before the
            // routine's first wait is handed back.
            steps.Object.Destroy();
            yield return Wait.Frame;
            story.Add("a ghost");
        }
    }

    [Fact]
    public void A_failing_system_or_listener_costs_neither_the_frame_nor_the_scene()
    {
        Catalogue.AddScene("Yard", _ => new SceneObject("steps").Add<Steps>(made => made.Say = story.Add));
        // Throws from PhysicsStep and from Clips, so the frame is struck twice, and "contacts" and
        // "clips" are missing from the expected words.
        World.System<Crowd>().Say = word => throw new InvalidOperationException("on purpose: " + word);
        Scenes.ActiveChanged += (_, _) => throw new InvalidOperationException("on purpose");
        // Added after the failing listener: it hears of the scene only if listeners are called
        // apart from each other.
        Scenes.ActiveChanged += (_, to) => story.Add(to.Name);
        Scenes.Load("Yard");
        World.Advance(0.03f);
        Assert.Equal(["Yard", "physics", "frame", "late"], story);
    }
}
