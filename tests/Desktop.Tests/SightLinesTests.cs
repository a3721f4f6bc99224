using Tavrel.Desktop.Scenery;

namespace Tavrel.Desktop.Tests;

public class SightLinesTests
{
    private static readonly Vector3 camera = new(10.5f, 15, -10.5f);
    private static readonly CreatureModel person = new(new Skeleton()
        .Joint(Bone.Hips, 0, 0.95f, 0).Joint(Bone.Chest, 0, 1.1f, 0).Joint(Bone.Neck, 0, 1.45f, 0).Joint(Bone.Head, 0, 1.55f, 0)
        .Joint(Bone.LegR, 0.1f, 0.9f, 0).Joint(Bone.KneeR, 0.1f, 0.5f, 0).Joint(Bone.FootR, 0.1f, 0.1f, 0),
        () => throw new InvalidOperationException("nobody looks"));

    [Theory]
    [InlineData("a shed", 0, 2.3f, true)]
    [InlineData("a branch", 2.05f, 0.8f, true)]
    [InlineData("a crate", 0, 1, false)]
    public void What_hides_the_hero_makes_way_and_what_covers_his_legs_does_not(string what, float lift, float height, bool makesWay)
    {
        World.Begin(1);
        var hero = new SceneObject("Hero").Add<Creature>(creature => creature.Model = person);
        var thing = new SceneObject(what);
        var model = new Model(() => new MeshKit().Box(new(0.9f, lift + height / 2, -0.9f), new(1.2f, height, 1.2f)));
        var sight = new SightLines();
        sight.Follow(camera, hero, [hero]);
        int covers = sight.Covers(thing, model, thing.Matrix, model.Mesh.Middle, model.Mesh.Radius);
        sight.IsInTheWay(covers);
        sight.Follow(camera, hero, [hero]);
        Assert.NotEqual(0, covers);
        Assert.Equal(makesWay, sight.IsInTheWay(covers));
    }
}
