/*
 * Checks that a creature turned into a ragdoll falls from its pose, comes to rest in a free place
 * and can be taken up again. Make puts a running creature at (3, 0, 4); the tests advance the
 * world once so that it takes its pose, call Drop with a throw, and let time pass with Run. They
 * then read joints and the ragdoll's middle and hold them against obstacles, against others who
 * lie or sit there, or against the joints before the fall. Many repeat this for a full circle of
 * yaws, destroying each creature so that the next finds the place empty.
 */
namespace Tavrel.Engine.Tests.Physics;

public sealed class RagdollTests
{
    /// <summary>
    /// The second argument throws when called: these tests work with joints alone and must not come
    /// to need what it would make.
    /// </summary>
    private static readonly CreatureModel person = new(new Skeleton()
        .Joint(Bone.Hips, 0, 0.92f, 0).Joint(Bone.Chest, 0, 1.02f, 0).Joint(Bone.Neck, 0, 1.40f, 0).Joint(Bone.Head, 0, 1.48f, 0.01f)
        .Joint(Bone.Lids, 0, 1.6f, 0.06f)
        .Joint(Bone.ArmR, 0.245f, 1.34f, 0).Joint(Bone.ElbowR, 0.275f, 1.06f, 0).Joint(Bone.HandR, 0.285f, 0.80f, 0.01f)
        .Joint(Bone.LegR, 0.105f, 0.88f, 0).Joint(Bone.KneeR, 0.115f, 0.49f, 0.01f).Joint(Bone.FootR, 0.12f, 0.10f, 0)
        .Touch(Bone.FootR, 0.12f, 0, 0), () => throw new InvalidOperationException("nobody looks")) { Size = 1.1f };

    /// <summary>
    /// Stands on four feet: the spine runs along Z instead of upwards, and both hand and foot have
    /// a point touching the ground.
    /// </summary>
    private static readonly CreatureModel wolf = new(new Skeleton()
        .Joint(Bone.Hips, 0, 0.72f, -0.40f).Joint(Bone.Chest, 0, 0.74f, -0.05f).Joint(Bone.Neck, 0, 0.86f, 0.42f).Joint(Bone.Head, 0, 1.02f, 0.66f)
        .Joint(Bone.Tail, 0, 0.78f, -0.62f).Joint(Bone.Lids, 0, 1.04f, 0.7f)
        .Joint(Bone.ArmR, 0.13f, 0.66f, 0.34f).Joint(Bone.ElbowR, 0.13f, 0.36f, 0.36f).Joint(Bone.HandR, 0.13f, 0.09f, 0.36f)
        .Joint(Bone.LegR, 0.12f, 0.66f, -0.44f).Joint(Bone.KneeR, 0.12f, 0.36f, -0.50f).Joint(Bone.FootR, 0.12f, 0.09f, -0.46f)
        .Touch(Bone.HandR, 0.13f, 0, 0.42f).Touch(Bone.FootR, 0.12f, 0, -0.40f), () => throw new InvalidOperationException("nobody looks"));

    public RagdollTests()
    {
        World.Begin(seed: 1);
        // The top of the ground is at 0, so the heights tested below are heights above it.
        new SceneObject("ground") { Position = new(0, -0.5f, 0) }.Add<Collider>(collider => collider.Size = new(60, 1, 60));
    }

    /// <summary>Runs with one leg ahead.</summary>
    private sealed class Runner : Component, IPoser
    {
        /// <summary>
        /// Left and right differ on purpose, so a ragdoll that began from the standing pose would
        /// make the joints jump in the takeover test.
        /// </summary>
        public void Fill(Pose pose)
        {
            pose[Bone.LegL] = 40;
            pose[Bone.KneeL] = 50;
            pose[Bone.LegR] = -25;
            pose[Bone.Chest] = 15;
            pose[Bone.ElbowL] = pose[Bone.ElbowR] = 80;
        }
    }

    /// <summary>
    /// Obstacles in the tests are placed by the fixed spot used here. The creature needs one
    /// World.Advance before Drop, so that the runner's pose has reached its joints.
    /// </summary>
    private static (Creature Creature, Ragdoll Ragdoll) Make(CreatureModel model, float yaw = 0)
    {
        var living = new SceneObject("living") { Position = new(3, 0, 4), Yaw = yaw };
        living.Add<Runner>();
        return (living.Add<Creature>(creature => creature.Model = model), living.Add<Ragdoll>());
    }

    /// <summary>
    /// The index is the number of the Bone, so an entry can be found by casting a bone to int.
    /// </summary>
    private static Vector3[] Joints(Creature creature) => [.. Enumerable.Range(0, Bones.Count).Select(bone => creature.Joint((Bone)bone))];

    private static void Run(float seconds)
    {
        for (float time = 0; time < seconds; time += 0.02f) World.Advance(0.02f);
    }

    /// <summary>Chairs, the rim of a well, a fence.</summary>
    [Theory]
    [InlineData(false, 0.7f, 0.8f, 0.7f), InlineData(true, 0.7f, 0.8f, 0.7f), InlineData(false, 1.5f, 1.5f, 1.5f), InlineData(false, 6, 0.6f, 0.5f)]
    public void Nobody_comes_to_lie_on_what_is_in_his_way_or_in_it(bool isWolf, float width, float height, float depth)
    {
        // Puts the near side at 4.35 whatever the depth, 0.35 ahead of the creature; a chair 0.7
        // deep has its middle at 4.7.
        float middle = 4.35f + depth / 2;
        new SceneObject("thing") { Position = new(3, height / 2, middle) }.Add<Collider>(collider => collider.Size = new(width, height, depth));
        for (int yaw = 0; yaw < 360; yaw += 45)
        {
            var (creature, ragdoll) = Make(isWolf ? wolf : person, yaw);
            World.Advance(0.02f);
            // The throw goes towards the thing for every yaw, so each turn meets it with another
            // side of the body.
            ragdoll.Drop(new(0, 2, 4));
            Run(6);
            // A middle above 0.65 means lying on the chair or the rim. The fence is only 0.6 high,
            // so there the joints below have to tell.
            Assert.InRange(ragdoll.Middle.Y, 0, 0.65f);
            Assert.InRange(Vector3.Distance(ragdoll.Middle, creature.Position), 0, 4);
            // Height is left out, so a joint above the thing fails as well as one inside it. The
            // outline is drawn in by 0.1 on each side, which lets a limb reach a little over the
            // edge.
            foreach (var joint in isWolf ? [] : Joints(creature)) // a wolf's neck reaches over the chair from the start
                Assert.False(MathF.Abs(joint.X - 3) < width / 2 - 0.1f && MathF.Abs(joint.Z - middle) < depth / 2 - 0.1f, $"in it: {joint}");
            creature.Object.Destroy();
        }
    }

    [Theory]
    [InlineData(135), InlineData(180)]
    public void Whoever_falls_beside_a_chest_has_his_face_clear_of_it(float yaw)
    {
        // The near side of the chest is at 5.1 - 0.31 = 4.79, behind a creature that is turned by
        // 135 or 180 degrees.
        const float Middle = 5.1f, HalfWide = 0.52f, HalfDeep = 0.31f;
        new SceneObject("chest") { Position = new(3, 0.3f, Middle) }.Add<Collider>(collider => collider.Size = new(2 * HalfWide, 0.6f, 2 * HalfDeep));
        var (creature, ragdoll) = Make(person, yaw);
        World.Advance(0.02f);
        ragdoll.Drop(Vector3.UnitY);
        Run(6);
        var eyes = creature.Joint(Bone.Lids);
        // The larger of the distances beyond the two sides, negative only when the eyes are over
        // the chest. Eyes at (3, 4.2) give max(-0.52, 0.9 - 0.31) = 0.59, which passes.
        Assert.InRange(MathF.Max(MathF.Abs(eyes.X - 3) - HalfWide, MathF.Abs(eyes.Z - Middle) - HalfDeep), 0.4f, 9);
    }

    [Fact]
    public void Whoever_falls_where_another_lies_comes_to_lie_beside_him()
    {
        for (int yaw = 0; yaw < 360; yaw += 60)
        {
            var (first, lying) = Make(person);
            // Stands in the same spot while the first one falls and settles, and is dropped only
            // afterwards with the same throw.
            var (second, falling) = Make(person, yaw);
            World.Advance(0.02f);
            lying.Drop(new(0, 0, 2));
            Run(6);
            falling.Drop(new(0, 0, 2));
            Run(8);
            Assert.True(falling.IsFrozen);
            // Below 0.35 they would lie on each other; above 3 the second would have been flung
            // away rather than laid beside.
            Assert.InRange(Vector3.Distance(lying.Middle, falling.Middle), 0.35f, 3);
            first.Object.Destroy();
            second.Object.Destroy();
        }
    }

    /// <summary>Sits on the ground with his legs before him.</summary>
    private sealed class Sitter : Component, IPoser
    {
        public void Fill(Pose pose)
        {
            pose.Lift = -0.75f;
            pose[Bone.LegL] = pose[Bone.LegR] = 85;
        }
    }

    [Fact]
    public void Nobody_falls_on_whoever_sits_on_the_ground()
    {
        // Sits 1.1 metres ahead in the line of the throw. The yaw of 90 stretches his legs along
        // X, across the way of whoever falls.
        var sitting = new SceneObject("sitting") { Position = new(3, 0, 5.1f), Yaw = 90 };
        sitting.Add<Sitter>();
        // Gets no ragdoll, so the one who falls must keep clear of a creature that merely holds a
        // pose.
        var wounded = sitting.Add<Creature>(creature => creature.Model = person);
        for (int yaw = 0; yaw < 360; yaw += 60)
        {
            var (body, falling) = Make(person, yaw);
            World.Advance(0.02f);
            falling.Drop(new(0, 0, 3));
            Run(8);
            Assert.InRange(Apart(body, wounded), 0.3f, 4);
            body.Object.Destroy();
        }
    }

    [Fact]
    public void Five_who_fall_in_one_place_come_to_lie_beside_each_other()
    {
        for (int turn = 0; turn < 360; turn += 60)
        {
            List<Creature> heap = [];
            for (int i = 0; i < 5; i++)
            {
                // 72 is a fifth of a circle, so the five face evenly round, and the outer loop
                // turns the whole arrangement.
                var (body, falling) = Make(person, yaw: turn + i * 72);
                World.Advance(0.02f);
                falling.Drop(new(0, 0, 1.5f));
                // Taken right after the drop, so the limit of 3 metres measures how far finding a
                // free place may carry him.
                var from = falling.Middle;
                Run(12.5f);
                Assert.True(falling.IsFrozen);
                Assert.InRange(Vector3.Distance(from, falling.Middle), 0, 3);
                // Held against all who fell before, not just the last, since a later one could be
                // pushed onto an earlier one.
                foreach (var other in heap) Assert.InRange(Apart(body, other), 0.36f, 6);
                heap.Add(body);
            }
            foreach (var body in heap) body.Object.Destroy();
        }
    }

    /// <summary>Metres between the backs of two who lie there.</summary>
    private static float Apart(Creature one, Creature other)
    {
        // The smallest of 25 distances between five points on each back, from hips to neck. Two
        // middles alone could be far apart while the backs still cross.
        return Along(one).Min(here => Along(other).Min(there => Vector3.Distance(here, there)));

        static IEnumerable<Vector3> Along(Creature body) =>
            Enumerable.Range(0, 5).Select(part => Vector3.Lerp(body.Joint(Bone.Hips), body.Joint(Bone.Neck), part / 4f));
    }

    [Theory]
    [InlineData(false, 0.02f), InlineData(true, 0.02f), InlineData(false, 0.03f)] // long steps would open the joints
    public void Takes_over_the_pose_falls_and_lies_still(bool isWolf, float step)
    {
        var (creature, ragdoll) = Make(isWolf ? wolf : person, yaw: 130);
        World.Advance(0.02f);
        var before = Joints(creature);
        Assert.True(ragdoll.Drop(creature.Object.Forward * 3));
        var after = Joints(creature);
        // Two millimetres at most between the posed joints and those of the ragdoll, with no step
        // made in between, so the change cannot be seen.
        for (int i = 0; i < Bones.Count; i++)
            Assert.True(Vector3.Distance(before[i], after[i]) < 0.002f, $"{(Bone)i} jumps from {before[i]} to {after[i]}");

        // Steps are made by hand so that each has exactly the length of the case; the Advance
        // after it then adds none of its own.
        World.StepsPhysicsItself = false;
        float stretched = 0;
        // Stops as soon as it freezes; 400 steps give it 8 seconds at 0.02 and 12 at 0.03.
        for (int i = 0; i < 400 && !ragdoll.IsFrozen; i++)
        {
            World.StepPhysics(step);
            World.Advance(step);
            var now = Joints(creature);
            // Keeps the worst change over the whole fall, shorter or longer, so a joint that opens
            // and closes again is still noticed.
            stretched = Math.Max(stretched, Math.Abs(Length(now, Bone.ArmL) - Length(before, Bone.ArmL)));
            stretched = Math.Max(stretched, Math.Abs(Length(now, Bone.LegR) - Length(before, Bone.LegR)));
        }
        Assert.True(ragdoll.IsFrozen);
        Assert.True(stretched < 0.03f, $"a limb grew by {stretched}");
        foreach (var place in Joints(creature)) Assert.InRange(place.Y, -0.03f, 0.55f);
        // The offset along the old forward direction: the middle must lie more than 0.2 metres
        // ahead of where it stood.
        Assert.True(Vector3.Dot(ragdoll.Middle - creature.Position, creature.Object.Forward) > 0.2f, "it falls the way it ran");

        // Counts on the next Bone after an arm or leg being the other end of that limb; a new
        // order in Bone would make this measure something else.
        static float Length(Vector3[] joints, Bone bone) => Vector3.Distance(joints[(int)bone], joints[(int)bone + 1]);
    }

    [Fact]
    public void Can_be_pushed_when_frozen_and_stands_up_again()
    {
        var (creature, ragdoll) = Make(person);
        World.Advance(0.02f);
        var standing = Joints(creature);
        ragdoll.Drop();
        // The mass cancels out: 400 * mass / 2 * 0.02 / mass = 4, whatever the chest weighs.
        ragdoll.AddForce(Bone.Chest, new Vector3(400, 30, 0) * ragdoll.MassOf(Bone.Chest) / 2);
        Assert.Equal(4, ragdoll.VelocityOf(Bone.Chest).X, 2);
        Run(8);
        Assert.True(ragdoll.IsFrozen);
        var lying = ragdoll.Middle;
        Run(1);
        // Compared exactly: a frozen ragdoll must not creep at all.
        Assert.Equal(lying, ragdoll.Middle);
        // Has to wake the frozen ragdoll, or the middle would stay where it was.
        ragdoll.Push(Bone.Hips, new(0, 0, 200));
        Run(8);
        Assert.True(ragdoll.Middle.Z > lying.Z + 0.1f);
        ragdoll.Release();
        World.Advance(0.02f);
        // Index 3 is the head. One frame after Release the poser has the joints again, in the pose
        // from before the fall, and another Drop must work from there.
        Assert.InRange(Vector3.Distance(standing[3], creature.Joint(Bone.Head)), 0, 0.001f);
        Assert.True(ragdoll.Drop());
        Run(0.1f);
        ragdoll.Destroy(); // the corpse keeps its last pose
        var last = creature.Joint(Bone.Head);
        Run(1);
        Assert.Equal(last, creature.Joint(Bone.Head));
    }
}
