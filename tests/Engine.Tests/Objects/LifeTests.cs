/*
 * Pins the order of a component's life from Created to Destroyed, for scenes, for objects made at
 * run time, for copies and for templates. Diary writes each callback with its object's name into a
 * shared list, Make builds an object that carries one, and Story hands over the text so far and
 * empties the list. A test therefore acts, advances the world and compares only what was added
 * since its last look. Further tests cover destroyed objects: how they compare with null, and that
 * a reference to one does not hold its neighbours in memory.
 */
using System.Runtime.CompilerServices;

namespace Tavrel.Engine.Tests.Objects;

/// <summary>The order in which things live, as all rules of the game rely on it.</summary>
public sealed class LifeTests
{
    private readonly List<string> story = [];

    public LifeTests() => World.Begin(seed: 1);

    /// <summary>Writes down every step of its life.</summary>
    private sealed class Diary : Component
    {
        /// <summary>
        /// Has to be set in the setup callback of Add, which runs before Created; Created already
        /// writes here.
        /// </summary>
        public List<string> Story = null!;
        public bool Fails;
        public Action? OnStart;

        protected override void Created() => Say("created");
        protected override void SwitchedOn() => Say("on");
        protected override void Started() { Say("started"); OnStart?.Invoke(); }
        protected override void PhysicsStep() => Say("physics");
        protected override void Frame() { Say("frame"); if (Fails) throw new InvalidOperationException("on purpose"); }
        protected override void LateFrame() => Say("late");
        protected override void SwitchedOff() => Say("off");
        protected override void Destroyed() => Say("destroyed");
        protected override void Paused(bool isPaused) => Say("paused");
        protected override void Quitting() => Say("quitting");

        /// <summary>
        /// Reads the name at the moment of the call, which is how the template test sees that a
        /// setup's new name is in place before Created.
        /// </summary>
        private void Say(string word) => Story.Add($"{Name} {word}");
    }

    private SceneObject Make(string name, SceneObject? parent = null, Action<Diary>? setup = null)
    {
        var made = new SceneObject(name, parent);
        made.Add<Diary>(diary => { diary.Story = story; setup?.Invoke(diary); });
        return made;
    }

    /// <summary>
    /// Empties the list as it reads, so each assertion covers only what happened since the one
    /// before.
    /// </summary>
    private string Story()
    {
        string told = string.Join(", ", story);
        story.Clear();
        return told;
    }

    [Fact]
    public void A_scene_exists_whole_before_anybody_is_created_and_starts_after_the_notice()
    {
        Catalogue.AddScene("Yard", _ =>
        {
            var house = Make("house");
            // Switched off while the scene is still being built, so the door has no line in the
            // story until it is first switched on.
            Make("door", house).SetActive(false);
            // The tree looks for the house from Started, when the whole scene has been created and
            // the loaded notice given.
            Make("tree", setup: tree => tree.OnStart = () => story.Add(World.FindObject("house") != null ? "sees the house" : "sees nothing"));
        });
        Scenes.SceneLoaded += scene => story.Add($"{scene} loaded");
        Scenes.Load("Yard");
        World.Advance(0.02f);
        Assert.Equal("house created, house on, tree created, tree on, Yard loaded, house started, tree started, sees the house, "
            + "house physics, tree physics, house frame, tree frame, house late, tree late", Story());

        World.FindObject("door", inactiveToo: true)!.SetActive(true);
        Assert.Equal("door created, door on", Story());
        Scenes.Load("Yard");
        // No time passes, yet by the end of this call the old scene has been taken down and the
        // new one created.
        World.Advance(0);
        // All are switched off before the first is destroyed. The door was created last but goes
        // second, so the order is that of the objects and not that of their Created calls.
        Assert.StartsWith("house off, door off, tree off, house destroyed, door destroyed, tree destroyed, house created", Story());
    }

    [Fact]
    public void Made_at_run_time_it_is_created_inside_the_call_and_starts_before_its_next_frame()
    {
        var crate = Make("crate");
        Assert.Equal("crate created, crate on", Story());
        // Off and on again before the first frame: the story must still hold a single "started",
        // after the second "on".
        crate.SetActive(false);
        crate.SetActive(true);
        // A millisecond is too short for a physics step, so "physics" does not appear in the
        // story.
        World.Advance(0.001f);
        World.Advance(0.001f);
        Assert.Equal("crate off, crate on, crate started, crate frame, crate late, crate frame, crate late", Story());
        World.Quit();
        crate.Destroy();
        Assert.Equal("crate paused, crate quitting, crate off, crate destroyed", Story());
    }

    [Fact]
    public void The_destroyed_are_none_in_every_test_but_can_still_be_taken_out_of_a_set()
    {
        var box = new SceneObject("box");
        var lid = new SceneObject("lid");
        lid.SetParent(box);
        var kept = new HashSet<SceneObject> { lid };
        var door = lid.Add<Diary>(diary => diary.Story = story);
        box.Destroy();
        // Written with == because the type's own operator makes a destroyed object equal null.
        // Assert.Null looks at the reference itself, so the door below first goes through OrNone,
        // which turns a destroyed one into a real null.
        Assert.True(box == null);
        Assert.True(lid == null);
        Assert.True(door == null);
        Assert.Null(door.OrNone());
        Assert.Null(World.FindObject("lid", inactiveToo: true));
        Assert.Null(World.Find<Diary>(inactiveToo: true));
        // The set finds its entry by hash and equality, so both must still match the stored object
        // after its destruction, even though it now equals null.
        Assert.True(kept.Remove(lid!));
    }

    [Fact]
    public void One_failure_stays_one_failure()
    {
        var said = new List<string>();
        Log.Logged += (_, text) => said.Add(text);
        Make("bad", setup: diary => diary.Fails = true);
        Make("good");
        World.Advance(0.001f);
        // "good frame" shows that the next object still had its turn, and "bad late" that the
        // failing one is not shut out of the rest of the frame.
        Assert.Contains("good frame, bad late", Story());
        Assert.Contains(said, text => text.Contains("bad.Diary, Frame") && text.Contains("on purpose"));
    }

    [Fact]
    public void Copies_are_whole_and_their_own()
    {
        var chest = new SceneObject("chest") { Tag = "Resource" };
        var lid = new SceneObject("lid", chest) { LocalPosition = new(0, 1, 0) };
        // One field of each kind that a copy treats differently: a reference into the copied tree,
        // a list and a delegate.
        chest.Add<Chest>(box => (box.Lid, box.Items, box.Opened) = (lid, ["rope"], () => { }));
        var copy = chest.Copy(new Vector3(5, 0, 0));
        var inside = copy.Need<Chest>();
        inside.Items.Add("nails");
        Assert.Equal("chest(Clone)", copy.Name);
        Assert.Equal("Resource", copy.Tag);
        // A reference to a child is turned to the copy's own child. The list is duplicated, so the
        // nails do not reach the first chest, and the delegate is dropped. The lid stands at (5,
        // 0, 0) + (0, 1, 0) = (5, 1, 0).
        Assert.Same(copy.Child("lid"), inside.Lid);
        Assert.Equal(new Vector3(5, 1, 0), inside.Lid.Position);
        Assert.Single(chest.Need<Chest>().Items);
        Assert.Null(inside.Opened);
    }

    private sealed class Chest : Component
    {
        public SceneObject Lid = null!;
        public List<string> Items = [];
        public Action? Opened;
    }

    [Fact]
    public void A_template_is_built_anew_for_each_copy_and_never_lives_itself()
    {
        // Added with a backslash and looked up with a slash: both must lead to the same entry.
        Catalogue.Add(@"Props\Lamp", () => Make("lamp"));
        var template = Catalogue.Template("Props/Lamp")!;
        // Fetching the template calls no Created; the diary speaks first when a copy is made.
        Assert.Equal("", Story());
        var lamp = template.Copy(setup: copy => copy.Name = "my lamp");
        Assert.Equal("my lamp created, my lamp on", Story());
        Assert.False(template.IsInWorld);
        Assert.True(lamp.IsInWorld);
        Assert.Null(Catalogue.Template("../Lamp"));
    }

    [Fact]
    public void A_reference_to_one_destroyed_object_keeps_none_of_the_others_in_memory()
    {
        var (kept, others) = Destroy();
        new SceneObject("Next place").Add<Chest>(); // the world sweeps its lists when something is added
        World.Advance(0.1f);
        GC.Collect();
        Assert.DoesNotContain(others, other => other.IsAlive);
        // Holds the box up to here. Without it the runtime could collect the box early, and the
        // test would no longer show that the others go while it is still referenced.
        GC.KeepAlive(kept);

        // Kept out of line so that its locals leave the stack on return; inlined, they could keep
        // the tree and the chest alive through the collection.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static (SceneObject, WeakReference[]) Destroy()
        {
            var place = new SceneObject("Place");
            var box = new SceneObject("Box", place);
            WeakReference[] others = [new(new SceneObject("Tree", place)), new(place.Add<Chest>())];
            place.Destroy();
            return (box, others);
        }
    }
}
