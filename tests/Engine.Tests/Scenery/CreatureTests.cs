/*
 * Checks where the joints of a posed creature are, by way of a small skeleton and a clip with a
 * single key. Standing begins a new World for each pose and returns the creature, and the tests
 * ask it for joints without advancing the clock.
 */
namespace Tavrel.Engine.Tests.Scenery;

public class CreatureTests
{
    /// <summary>
    /// Just the right side is given, and the left is expected as its mirror image. The second
    /// argument throws when called, so asking for a joint must not need it.
    /// </summary>
    private static readonly CreatureModel person = new(new Skeleton()
        .Joint(Bone.Hips, 0, 1, 0).Joint(Bone.Chest, 0, 1.1f, 0).Joint(Bone.ArmR, 0.25f, 1.4f, 0).Joint(Bone.ElbowR, 0.25f, 1.1f, 0)
        .Joint(Bone.HandR, 0.25f, 0.8f, 0).Joint(Bone.LegR, 0.1f, 0.9f, 0).Touch(Bone.LegR, 0.1f, 0, 0),
        () => throw new InvalidOperationException("nobody looks"));

    private static Creature Standing(Pose pose)
    {
        World.Begin(1);
        var actor = new SceneObject("Actor");
        actor.Add<ClipPlayer>(p => p.Add(new() { Name = "stand", Seconds = 1, Loops = true, Keys = [(0, pose)] }, "stand"));
        return actor.Add<Creature>(c => c.Model = person);
    }

    [Fact]
    public void The_right_hand_is_on_the_right_and_limbs_bend_as_the_table_says()
    {
        var creature = Standing(new() { ArmR = 90 });
        var hand = creature.Joint(Bone.HandR);
        // The arm hangs 0.6 down from the shoulder at (0.25, 1.4, 0). Turned by 90 it points
        // forward, along +Z.
        Assert.True(Vector3.Distance(hand, new(0.25f, 1.4f, 0.6f)) < 0.001f, hand.ToString());
        creature = Standing(new() { ArmR = (0, 90), ArmL = (0, 90) });
        // Raised sideways the hand is at 0.25 + 0.6. The same numbers on the left arm give the
        // mirrored place.
        Assert.Equal(0.85f, creature.Joint(Bone.HandR).X, 3);
        Assert.Equal(-0.85f, creature.Joint(Bone.HandL).X, 3);
        creature = Standing(new() { ArmR = (90, 0, 30), ArmL = (90, 0, 30), Hips = (0, 0, 0) });
        // Thirty degrees outward bring the hand to about 0.25 + 0.6 × sin 30° = 0.55.
        Assert.True(creature.Joint(Bone.HandR).X > 0.5f);
        Assert.True(creature.Joint(Bone.HandL).X < -0.5f);
    }

    [Fact]
    public void A_bone_follows_its_object_within_the_frame()
    {
        var creature = Standing(new());
        var before = creature.Joint(Bone.HandR);
        creature.Object.Position = new(5, 0, 0);
        creature.Object.Yaw = 90;
        var hand = creature.Joint(Bone.HandR);
        // A clockwise quarter turn takes +X to -Z, so a hand at (0.25, 0.8, 0) comes to (5, 0.8,
        // -0.25).
        Assert.True(Vector3.Distance(hand, new(5, before.Y, -before.X)) < 0.001f, hand.ToString());
    }
}
