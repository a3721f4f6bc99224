/*
 * Checks which colliders hear of each other when volumes meet, stay together and part. Ears writes
 * "+name" and "-name" for comings and goings and counts the steps in between; Make and Zone build
 * objects that carry it. A test places them, calls Step and reads Tell, which also forgets what it
 * told. Changes of place, size or activity are read only after the following step, since that is
 * when contacts are raised.
 */
namespace Tavrel.Engine.Tests.Physics;

public sealed class ContactTests
{
    public ContactTests() => World.Begin(seed: 1);

    private sealed class Ears : Component
    {
        public readonly List<string> Heard = [];
        /// <summary>
        /// Not reset by Tell. The step in which somebody enters does not count, so n steps together
        /// give n - 1.
        /// </summary>
        public int Stayed;

        protected override void Created() => Heard.Clear();
        protected override void VolumeEntered(Collider other) => Heard.Add($"+{other.Name}");
        protected override void VolumeStayed(Collider other) => Stayed++;
        protected override void VolumeLeft(Collider other) => Heard.Add($"-{other.Name}");

        public string Tell()
        {
            string told = string.Join(" ", Heard);
            Heard.Clear();
            return told;
        }
    }

    private static Ears Make(string name, Vector3 place, Action<Collider> setup, SceneObject? parent = null)
    {
        var made = new SceneObject(name, parent) { Position = place };
        made.Add(setup);
        return made.Add<Ears>();
    }

    /// <summary>
    /// Two of these overlap while their distance along X is below the sum of their radii: with the
    /// default of 1 each, 1.5 is inside and 2.5 outside.
    /// </summary>
    private static Ears Zone(string name, float x, float radius = 1, SceneObject? parent = null) =>
        Make(name, new(x, 0, 0), collider => { collider.Radius = radius; collider.IsVolume = true; }, parent);

    private static void Step(int times = 1)
    {
        for (int i = 0; i < times; i++) World.StepPhysics(0.02f);
    }

    [Fact]
    public void Volumes_tell_both_sides_who_comes_and_goes()
    {
        Ears zone = Zone("zone", 0), hero = Zone("hero", 5);
        Step();
        Assert.Equal("", zone.Tell());
        hero.Position = new(1.5f, 0, 0);
        Step();
        Assert.Equal("+hero", zone.Tell());
        Assert.Equal("+zone", hero.Tell());
        // The search tree forgets pairs that rest: after some 100 steps "stayed" would end and "left" come for no reason.
        Step(400);
        Assert.Equal("", zone.Tell());
        // Each of the 400 steps counts, as the entering happened in the step before them.
        Assert.Equal(400, zone.Stayed);
        hero.Position = new(2.5f, 0, 0);
        Step();
        Assert.Equal("-hero", zone.Tell());
        Assert.Equal("-zone", hero.Tell());
    }

    [Fact]
    public void Who_is_switched_on_over_another_enters_and_who_is_switched_off_leaves()
    {
        Ears zone = Zone("zone", 0), hero = Zone("hero", 0.5f);
        // Switched off before any step is made, so the hero must not hear of a zone it lies in.
        zone.Object.SetActive(false);
        Step(3);
        Assert.Equal("", hero.Tell());
        zone.Object.SetActive(true);
        Step();
        Assert.Equal("+hero", zone.Tell());
        Assert.Equal("+zone", hero.Tell());
        // The object and its Ears stay active, so the zone itself can still hear the hero leave.
        zone.Object.Get<Collider>()!.Enabled = false; // its volume alone
        Step();
        Assert.Equal("-hero", zone.Tell());
        Assert.Equal("-zone", hero.Tell());
        zone.Object.Get<Collider>()!.Enabled = true;
        Step();
        Assert.Equal("+hero", zone.Tell());
        hero.Object.Destroy();
        Step();
        Assert.Equal("", zone.Tell()); // nobody hears of a collider that equals null
    }

    [Fact]
    public void Growing_over_somebody_enters_him_once()
    {
        Ears zone = Zone("zone", 0), hero = Zone("hero", 4);
        Step();
        var volume = zone.Object.Get<Collider>()!;
        // The two are 4 apart. Radii of 1 + 1 do not reach, 4 + 1 does, and 5 + 1 must not enter
        // again. Scaled by 0.1 the radius is 0.5, and 0.5 + 1 falls short.
        volume.Radius = 4;
        Step();
        Assert.Equal("+hero", zone.Tell());
        volume.Radius = 5;
        Step();
        Assert.Equal("", zone.Tell());
        zone.Object.LocalScale = new(0.1f);
        Step();
        Assert.Equal("-hero", zone.Tell());
        // The hero was not asked before, so both words are still there, and each came once.
        Assert.Equal("+zone -zone", hero.Tell());
    }

    [Fact]
    public void A_volume_tells_of_loose_things_but_not_of_the_building_nor_of_its_own_parts()
    {
        var zone = Zone("zone", 0);
        Make("ground", new(0, -1, 0), collider => collider.Size = new(20, 2, 20));
        // A child of the zone that overlaps it: parts of one object do not hear each other.
        Zone("reach", 0, 3, zone.Object);
        var crate = Make("crate", new(0.5f, 0.5f, 0), collider => collider.Size = Vector3.One);
        Step();
        Assert.Equal("", zone.Tell());
        // The crate overlapped the zone already, but without a body it counted as part of the
        // building. A kinematic body is enough to make it loose.
        crate.Object.Add<Body>(body => body.IsKinematic = true);
        Step();
        Assert.Equal("+crate", zone.Tell());
    }

    [Fact]
    public void One_who_fails_or_takes_others_away_does_not_disturb_the_rest()
    {
        // All three share one place, so their contacts begin in the same step, and the trap
        // destroys the hero while that step is still telling.
        Ears zone = Zone("zone", 0), hero = Zone("hero", 0), late = Zone("late", 0);
        zone.Object.Add<Trap>().Victim = hero.Object;
        Step(2);
        // Trap throws on the same object as these Ears, which must hear of the late one all the
        // same.
        Assert.Contains("+late", zone.Tell());
        Assert.DoesNotContain("-hero", late.Tell());
        Assert.True(hero.IsDestroyed);
    }

    private sealed class Trap : Component
    {
        public SceneObject? Victim;

        protected override void VolumeEntered(Collider other)
        {
            Victim?.Destroy();
            throw new InvalidOperationException("on purpose");
        }
    }

    [Fact]
    public void Sixty_seven_steps_by_hand_raise_contacts_while_time_stands_still()
    {
        Ears zone = Zone("zone", 0), hero = Zone("hero", 0.5f);
        World.StepsPhysicsItself = false;
        GameTime.Scale = 0;
        for (int i = 0; i < 67; i++) World.StepPhysics(0.03f);
        Assert.Equal("+hero", zone.Tell());
        // The first of the 67 steps enters and the other 66 stay, although the game's time is at a
        // standstill.
        Assert.Equal(66, zone.Stayed);
        // With StepsPhysicsItself off a frame makes no physics step, so the count must not move.
        World.Advance(0.1f);
        Assert.Equal(66, zone.Stayed);
    }

    [Fact]
    public void Steady_contacts_make_no_garbage()
    {
        // Set 0.8 apart with a radius of 1, each overlaps up to two neighbours on either side (0.8
        // and 1.6 are below 2), which keeps 37 pairs in contact.
        for (int i = 0; i < 20; i++) Zone($"zone {i}", i * 0.8f);
        Step(300);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Step(100);
        // 2000 bytes over 100 steps is 20 per step, less than one object on a 64-bit runtime.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 2000);
    }
}
