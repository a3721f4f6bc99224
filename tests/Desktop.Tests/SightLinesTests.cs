/*
 * Checks how SightLines decides what must make way so that the player can see the hero, other
 * people and warnings on the ground. Each test builds a world with simple boxes, calls Follow to
 * tell it the camera and who is there, and then asks about one box. Covers finds which parts of
 * people a box hides, as an int that is 0 for none, and IsInTheWay and other methods judge that
 * answer. Some answers build up over frames, so certain tests repeat Follow and the questions.
 */
using Tavrel.Desktop.Scenery;

namespace Tavrel.Desktop.Tests;

public class SightLinesTests
{
    /// <summary>
    /// Seen from the origin the camera lies towards +x and -z, equally far on both axes, so a box
    /// at (a, y, -a) stands before a hero at the origin. A line of sight from height h climbs (15 -
    /// h) / 10.5 for each metre of x: from his head at 1.55 it is at 2.70 where x = 0.9.
    /// </summary>
    private static readonly Vector3 camera = new(10.5f, 15, -10.5f);
    private const float Frame = 1 / 30f;

    /// <summary>
    /// The mesh factory throws, so these tests also prove that people are judged by their joints
    /// alone and their mesh is never built.
    /// </summary>
    private static readonly CreatureModel person = new(new Skeleton()
        .Joint(Bone.Hips, 0, 0.95f, 0).Joint(Bone.Chest, 0, 1.1f, 0).Joint(Bone.Neck, 0, 1.45f, 0).Joint(Bone.Head, 0, 1.55f, 0)
        .Joint(Bone.LegR, 0.1f, 0.9f, 0).Joint(Bone.KneeR, 0.1f, 0.5f, 0).Joint(Bone.FootR, 0.1f, 0.1f, 0),
        () => throw new InvalidOperationException("nobody looks"));

    [Theory]
    [InlineData("a shed", 0, 2.3f, true)]
    [InlineData("a branch", 2.05f, 0.8f, true)]
    [InlineData("leaves over his head alone", 3.3f, 0.8f, true)]
    [InlineData("a beam before his brow", 2.75f, 0.22f, true)]
    [InlineData("a bush up to his chest", 0, 1.75f, true)]
    [InlineData("a board before his chest alone", 1.62f, 0.2f, true, 0.3f)]
    [InlineData("a crate", 0, 1, false)]
    public void What_hides_the_hero_makes_way_and_what_covers_his_legs_does_not(string what, float lift, float height, bool makesWay, float away = 0.9f)
    {
        World.Begin(1);
        var hero = new SceneObject("Hero").Add<Creature>(creature => creature.Model = person);
        var thing = new SceneObject(what);
        // The box runs from x = 0.3 to 1.5 when away is 0.9. At its near edge the line to the hips
        // is 1.35 high and the one to the knee 0.91, so a crate of 1 m hides the knee and leaves
        // the hips in view.
        var model = new Model(() => new MeshKit().Box(new(away, lift + height / 2, -away), new(away * 1.33f, height, away * 1.33f)));
        var sight = new SightLines();
        // Follow comes before any question, since it supplies the camera and the people that the
        // answers are about.
        sight.Follow(camera, hero, [hero], Frame);
        // The thing stands unturned at the origin, so the middle of its mesh already is its place
        // in the world.
        int covers = sight.Covers(thing, model, thing.Matrix, model.Mesh.Middle, model.Mesh.Radius);
        // Even the crate hides something. What differs is whether that is enough to make it give
        // way.
        Assert.NotEqual(0, covers);
        Assert.Equal(makesWay, sight.IsInTheWay(covers));
    }

    /// <summary>
    /// The line of sight past his head comes down to 0.4 m, the height of the flowers, at x = -0.9.
    /// So flowers behind him there seem to touch his head, while those at -2.5 are seen clear above
    /// it.
    /// </summary>
    [Theory]
    [InlineData("behind his head", -0.9f, 0.9f, true), InlineData("before his legs", 0.5f, -0.5f, true)]
    [InlineData("beside him", 1, 1, false), InlineData("far behind him", -2.5f, 2.5f, false)]
    public void Flowers_touch_a_fighter_where_the_player_sees_them_do_so(string where, float east, float north, bool touches)
    {
        World.Begin(1);
        var hero = new SceneObject("Hero").Add<Creature>(creature => creature.Model = person);
        var sight = new SightLines();
        sight.Follow(camera, hero, [hero], Frame);
        Assert.True(touches == sight.IsAtAFighter(new(east, 0.4f, north), radius: 0.5f), where);
    }

    /// <summary>
    /// The low lorry and the wall have the same box, and only isHouse tells them apart. Their top
    /// at 1.75 stays under the line to the hips, 1.85 at the near edge, so the lorry may stay, but
    /// the wall may not.
    /// </summary>
    [Theory]
    [InlineData("a table", 0.9f, 1.5f, false), InlineData("a lorry", 2, 2.05f, true)]
    [InlineData("a low lorry", 2, 1.75f, false), InlineData("a wall", 2, 1.75f, true)]
    public void In_a_talk_whoever_is_hidden_up_to_his_hips_stands_behind_a_table_or_is_lost(string what, float away, float height, bool makesWay)
    {
        World.Begin(1);
        // A dialogue window that says it is visible is what puts the sight lines into a talk,
        // where a table may hide more of him than in play.
        QuestWindows.Dialogue = new Talk();
        var hero = new SceneObject("Hero").Add<Creature>(creature => creature.Model = person);
        var thing = new SceneObject(what);
        var model = new Model(() => new MeshKit().Box(new(away, height / 2, -away), new(away * 1.33f, height, away * 1.33f)));
        var sight = new SightLines();
        sight.Follow(camera, hero, [hero], Frame);
        int covers = sight.Covers(thing, model, thing.Matrix, model.Mesh.Middle, model.Mesh.Radius, isHouse: what == "a wall");
        Assert.NotEqual(0, covers);
        Assert.Equal(makesWay, sight.IsInTheWay(covers));
    }

    [Theory]
    [InlineData("the step he stands on", 0, 0.3f, true)]
    [InlineData("steps before him", 2, 0.3f, false)]
    [InlineData("a hut that he is in", 0, 0.3f, false, 2.6f)]
    public void What_the_hero_stands_on_stays_unless_it_hides_him(string what, float aside, float height, bool stays, float roof = 0)
    {
        World.Begin(1);
        var hero = new SceneObject("Hero") { Position = new(0, height, 0) }.Add<Creature>(creature => creature.Model = person);
        var thing = new SceneObject(what) { Position = new(aside, 0, -aside) };
        // The second box is the roof of the hut. With roof at 0 it has no width and lies on the
        // ground, so the other two cases are plain steps.
        var model = new Model(() => new MeshKit().Box(new(0, height / 2, 0), new(2, height, 2)).Box(new(0, roof, 0), new(roof * 2, 0.1f, roof * 2)));
        var sight = new SightLines();
        sight.Follow(camera, hero, [hero], Frame);
        // The thing may stand away from the origin, so the middle of the mesh has to be carried
        // into the world by its matrix.
        int covers = sight.Covers(thing, model, thing.Matrix, Vector3.Transform(model.Mesh.Middle, thing.Matrix), model.Mesh.Radius);
        // In the hut he stands on the thing and is hidden by it at once: his head is at 1.85, and
        // the line from it meets the roof at 2.6 only 0.6 m away. Being hidden weighs more than
        // being the ground under his feet.
        Assert.Equal(stays, sight.IsUnderHim(covers, model, thing.Matrix, Vector3.Transform(model.Mesh.Middle, thing.Matrix), model.Mesh.Radius));
    }

    [Fact]
    public void Things_open_before_the_hero_only_while_he_is_hidden()
    {
        World.Begin(1);
        var hero = new SceneObject("Hero").Add<Creature>(creature => creature.Model = person);
        var shed = new SceneObject("Shed");
        var model = new Model(() => new MeshKit().Box(new(0.9f, 1.2f, -0.9f), new(1.2f, 2.4f, 1.2f)));
        var sight = new SightLines();
        // Both calls share one SightLines, so the second shows that an opening closes again once
        // the shed no longer hides him.
        Assert.True(OpenAfter(seconds: 1) > 1);
        // The shed moves at right angles to the line of sight, so it ends up beside him and not
        // behind.
        shed.Position = new(5, 0, 5);
        Assert.Equal(0, OpenAfter(seconds: 1));

        float OpenAfter(float seconds)
        {
            for (float at = 0; at < seconds; at += Frame)
            {
                sight.Follow(camera, hero, [hero], Frame);
                // The answer isn't used. The call is made for its effect, since asking about what
                // hides the hero is what lets the opening grow.
                sight.IsInTheWay(sight.Covers(shed, model, shed.Matrix, Vector3.Transform(model.Mesh.Middle, shed.Matrix), model.Mesh.Radius));
            }
            // W is the size that an opening has reached so far. With no openings at all the answer
            // is 0.
            return sight.Openings.IsEmpty ? 0 : sight.Openings[0].W;
        }
    }

    [Theory]
    [InlineData("up to his hips", 1.5f, true), InlineData("up to his knees", 0.7f, false)]
    public void A_bush_makes_way_when_it_hides_half_the_hero(string what, float height, bool makesWay)
    {
        World.Begin(1);
        var hero = new SceneObject("Hero").Add<Creature>(creature => creature.Model = person);
        var bush = new SceneObject(what);
        // At the near edge, x = 0.3, the line to the knee is 0.91 high and the one to the hips
        // 1.35. A bush of 0.7 stays below both, and one of 1.5 rises above both.
        var model = new Model(() => new MeshKit().Box(new(0.9f, height / 2, -0.9f), new(1.2f, height, 1.2f)));
        var sight = new SightLines();
        sight.Follow(camera, hero, [hero], Frame);
        Assert.Equal(makesWay, sight.HidesHalfAFighter(sight.Covers(bush, model, bush.Matrix, model.Mesh.Middle, model.Mesh.Radius)));
    }

    [Theory, InlineData(0.5f, false), InlineData(-0.5f, true)]
    public void Whoever_stands_before_a_lorry_and_leans_into_it_is_not_hidden(float towardsCamera, bool hides)
    {
        World.Begin(1);
        // The head is 0.57 m farther from the camera than the feet, which makes it reach into
        // whatever stands behind him.
        var leaning = new CreatureModel(new Skeleton().Joint(Bone.Hips, 0, 0.95f, 0).Joint(Bone.Head, -0.4f, 1.5f, 0.4f).Joint(Bone.FootL, 0, 0.1f, 0)
            .Joint(Bone.FootR, 0, 0.1f, 0), () => throw new InvalidOperationException("nobody looks"));
        // At 0.5 he stands 1.56 m before the middle of the lorry, whose near side is 1.2 m from
        // it. His feet are 0.36 m clear, but his leaning head is 0.2 m inside. At -0.5 the whole
        // lorry is between him and the camera.
        var hero = new SceneObject("Hero") { Position = new(towardsCamera * 2.2f, 0, towardsCamera * -2.2f) }.Add<Creature>(creature => creature.Model = leaning);
        // Turned by 45 degrees, the lorry shows the camera its long side.
        var lorry = new SceneObject("Lorry") { LocalAngles = new(0, -45, 0) };
        var model = new Model(() => new MeshKit().Box(new(0, 1.2f, 0), new(4, 2.4f, 2.4f)));
        var sight = new SightLines();
        sight.Follow(camera, hero, [hero], Frame);
        Assert.Equal(hides, sight.Covers(lorry, model, lorry.Matrix, Vector3.Transform(model.Mesh.Middle, lorry.Matrix), model.Mesh.Radius) != 0);
    }

    /// <param name="aside">Metres from the line on which the hero is seen to the middle of what stands there.</param>
    [Theory]
    [InlineData("a tree", 0.95f, true), InlineData("a crate", 0.95f, false), InlineData("a tree", 1.5f, false)]
    public void A_tree_makes_way_when_it_covers_one_side_of_the_hero(string what, float aside, bool makesWay)
    {
        World.Begin(1);
        var hero = new SceneObject("Hero").Add<Creature>(creature => creature.Model = person);
        var thing = new SceneObject(what);
        // Adding the same length to x and z moves the box straight across the line of sight.
        // Dividing by the root of 2 makes the whole shift equal to aside.
        float along = aside / MathF.Sqrt(2);
        var model = new Model(() => new MeshKit().Box(new(0.9f + along, 1.5f, -0.9f + along), new(1.2f, 3, 1.2f)));
        var sight = new SightLines();
        sight.Follow(camera, hero, [hero], Frame);
        // The tree and the crate at 0.95 have the same box, whose nearest corner is 0.1 m from the
        // line. Only isTree makes it give way for covering one side of him. At 1.5 it is 0.65 m
        // clear.
        int covers = sight.Covers(thing, model, thing.Matrix, model.Mesh.Middle, model.Mesh.Radius, isTree: what == "a tree");
        Assert.Equal(makesWay, sight.IsInTheWay(covers));
    }

    [Fact]
    public void A_wall_makes_way_before_the_hero_is_behind_it()
    {
        // At 4 m a second he will be behind the wall in about 0.4 seconds, so it must open
        // already. If he stands still at the same spot, nothing needs to happen.
        Assert.True(MakesWay(width: 1.2f, metresBefore: 1.5f, speed: 4));
        Assert.False(MakesWay(width: 1.2f, metresBefore: 1.5f, speed: 0));
    }

    /// <summary>
    /// The hero stands exactly behind the bar, so its slimness alone is what lets it stay.
    /// </summary>
    [Fact]
    public void A_bar_hides_nobody() => Assert.False(MakesWay(width: 0.06f, metresBefore: 0, speed: 0));

    [Theory]
    [InlineData(0.5f, 0, true), InlineData(0.5f, 4, false), InlineData(-0.5f, 0, false)]
    public void A_post_makes_way_for_the_hero_who_stands_right_behind_it(float towardsCamera, float speed, bool makesWay)
    {
        World.Begin(1);
        Lawn();
        var hero = new SceneObject("Hero").Add<Creature>(creature => creature.Model = person);
        var thing = new SceneObject("Post") { Position = new(towardsCamera, 0, -towardsCamera) };
        var post = new Model(() => new MeshKit().Box(new(0, 1.4f, 0), new(0.1f, 2.8f, 0.1f)));
        var sight = new SightLines();
        // Two frames are needed for a speed to show, as the difference between two places. He ends
        // at the origin in both cases, so only his movement differs: at 4 m a second it is 0.13 m
        // in a frame.
        for (int frame = 0; frame < 2; frame++)
        {
            hero.Object.Position = new(0, 0, (frame - 1) * speed * Frame);
            sight.Follow(camera, hero, [hero], Frame);
        }
        Assert.Equal(makesWay, sight.IsPostBeforeTheHero(thing, post, thing.Matrix));
    }

    [Theory]
    [InlineData(7, true), InlineData(12, false)]
    public void A_crown_over_what_the_hero_could_use_makes_way_when_he_is_near(float away, bool makesWay)
    {
        World.Begin(1);
        var hero = new SceneObject("Hero").Add<Creature>(creature => creature.Model = person);
        var suitcase = new SceneObject("Suitcase") { Position = new(-away, 0, 0) };
        var tree = new SceneObject("Tree") { Position = suitcase.Position };
        var crown = new Model(() => new MeshKit().Box(new(1, 2.2f, -1), new(2, 1.5f, 2)));
        // Offered is the thing that the hero could use now. The question is whether the crown
        // hides that thing, not whether it hides him.
        var sight = new SightLines { Offered = suitcase };
        sight.Follow(camera, hero, [hero], Frame);
        // Tree and suitcase move together, so the distance from the hero is what decides, with the
        // limit somewhere between 7 and 12 m.
        Assert.Equal(makesWay, sight.HidesTheOffered(tree, crown, tree.Matrix, Vector3.Transform(crown.Mesh.Middle, tree.Matrix), crown.Mesh.Radius));
    }

    [Theory]
    [InlineData("a table", 0.8f, false), InlineData("a wall", 3, true)]
    public void What_stands_before_somebody_to_talk_with_makes_way_only_if_it_hides_more_than_his_legs(string what, float height, bool makesWay)
    {
        World.Begin(1);
        var hero = new SceneObject("Hero") { Position = new(-2, 0, 0) }.Add<Creature>(creature => creature.Model = person);
        var other = new SceneObject("Other").Add<Creature>(creature => creature.Model = person);
        var thing = new SceneObject(what);
        // The table's top at 0.8 is above the line to the feet, 0.53 at the near edge, and below
        // the one to the knee, 0.91. The wall reaches above the line to the head.
        var model = new Model(() => new MeshKit().Box(new(0.9f, height / 2, -0.9f), new(1.2f, height, 1.2f)));
        var sight = new SightLines { Offered = other.Object };
        // The other person has to be among those followed, or there would be no joints to tell
        // legs from the rest.
        sight.Follow(camera, hero, [hero, other], Frame);
        Assert.Equal(makesWay, sight.HidesTheOffered(thing, model, thing.Matrix, model.Mesh.Middle, model.Mesh.Radius));
    }

    [Theory]
    [InlineData(2.7f, true), InlineData(-2.7f, false)]
    public void A_crown_over_the_near_half_of_a_warning_makes_way_until_the_blow_has_landed(float towardsCamera, bool makesWay)
    {
        World.Begin(1);
        Lawn();
        // Seen past the crown at 2.7, the ground lies at about x = 1.4, within the marked square
        // that ends at 2.8. Past the one at -2.7 it lies at about -5, outside the mark, so that
        // crown hides nothing of it.
        var crown = new Model(() => new MeshKit().Box(new(towardsCamera, 2.2f, -towardsCamera), new(1.2f)));
        var sight = new SightLines();
        sight.Follow(camera, null, [], Frame);
        // A warning counts at the next Follow and is dropped by the one after unless it is given
        // again, so whoever shows one must call Warn every frame.
        sight.Warn(Ground(5.6f), Matrix4x4.Identity);
        sight.Follow(camera, null, [], Frame);
        Assert.Equal(makesWay, HidesIt());
        sight.Follow(camera, null, [], Frame);
        Assert.False(HidesIt());

        bool HidesIt() => sight.HidesAWarning(crown, Matrix4x4.Identity, crown.Mesh.Middle, crown.Mesh.Radius);
    }

    [Theory, InlineData(-5, true), InlineData(-15, false)]
    public void A_wall_makes_way_for_marked_ground_only_where_the_hero_can_get(float at, bool makesWay)
    {
        World.Begin(1);
        Lawn();
        var wall = new Model(() => new MeshKit().Box(new(1, 1, -1), new(1.4f, 2, 4)));
        // Wall and mark are moved together, so the wall stands before the mark in both cases. The
        // floor reaches 10 m from the middle, so the mark at -5 is on it and the one at -15 isn't.
        var there = Matrix4x4.CreateTranslation(at, 0, 0);
        var sight = new SightLines();
        sight.Follow(camera, null, [], Frame);
        sight.Warn(Ground(0.2f), there);
        sight.Follow(camera, null, [], Frame);
        Assert.Equal(makesWay, sight.HidesAWarning(wall, there, Vector3.Transform(wall.Mesh.Middle, there), wall.Mesh.Radius));
    }

    private static void Lawn()
    {
        new SceneObject("Lawn").Add<NavFloor>(floor => floor.Size = new(20, 20));
        // Refresh has to follow the new floor, or the walkable ground would be looked up without
        // it.
        NavQuery.Refresh();
    }

    /// <summary>
    /// A flat plate around the origin, 2 cm thick, for the shape of marked ground.
    /// </summary>
    private static Mesh Ground(float width) => new Model(() => new MeshKit().Box(default, new(width, 0.02f, width))).Mesh;

    [Theory]
    [InlineData("a canopy", 2.3f, 0.15f, 1.6f, true)]
    [InlineData("an altar", 0, 1.9f, 1.6f, false)]
    [InlineData("a board", 0.4f, 1.2f, 0.1f, true)]
    public void Over_a_warning_roofs_and_boards_make_way_but_nothing_that_stands_there(string what, float lift, float height, float thickness, bool makesWay)
    {
        World.Begin(1);
        Lawn();
        float away = lift + height / 2;
        // The line of sight climbs about as fast as it goes outwards, so a thing set as far away
        // as its middle is high has that middle right before the mark. The canopy's is at 2.375,
        // for instance, so it stands 2.4 m out.
        var thing = new SceneObject(what) { Position = new(away * 0.7f, 0, -away * 0.7f), LocalAngles = new(0, -45, 0) };
        // The small block at the foot gives all three models the same lowest point, so that can't
        // be what tells a roof from an altar.
        var model = new Model(() => new MeshKit().Box(new(0, lift + height / 2, 0), new(1.8f, height, thickness)).Box(default, new(0.1f)));
        var sight = new SightLines();
        sight.Follow(camera, null, [], Frame);
        sight.Warn(Ground(1), Matrix4x4.Identity);
        sight.Follow(camera, null, [], Frame);
        // The covers are 0, so the thing hides nobody and the warning alone has to decide.
        Assert.Equal(makesWay, sight.IsOverAFight(0, model, thing.Matrix, Vector3.Transform(model.Mesh.Middle, thing.Matrix), model.Mesh.Radius));
    }

    [Theory]
    [InlineData(-0.6f, true), InlineData(0, false)]
    public void A_low_roof_makes_way_for_the_legs_of_somebody_who_lies_under_it(float sunk, bool makesWay)
    {
        World.Begin(1);
        // With sunk at -0.6 the hips come down to 0.35 and the head to 0.95, while knee and foot
        // stay where they are. With 0 he stands upright.
        var lying = new CreatureModel(new Skeleton().Joint(Bone.Hips, 0, 0.95f + sunk, 0).Joint(Bone.Head, 0, 1.55f + sunk, 0.1f)
            .Joint(Bone.KneeL, 0, 0.4f, 0).Joint(Bone.FootL, 0, 0.1f, 0), () => throw new InvalidOperationException("nobody looks"));
        var hero = new SceneObject("Hero").Add<Creature>(creature => creature.Model = lying);
        var roof = new SceneObject("Roof");
        // The roof lies at 1.8 m, just where the line to the knee passes at x = 1. It hides the
        // legs in both cases, and only his lying makes it give way.
        var model = new Model(() => new MeshKit().Box(new(1, 1.8f, -1), new(1.8f, 0.1f, 1.8f)));
        var sight = new SightLines();
        sight.Follow(camera, hero, [hero], Frame);
        Assert.Equal(makesWay, sight.IsOverLyingHero(model, roof.Matrix, model.Mesh.Middle, model.Mesh.Radius));
    }

    [Theory, InlineData(0.3f, false), InlineData(1.2f, true)]
    public void A_lamp_post_hides_nobody_and_an_open_door_does(float width, bool hides)
    {
        World.Begin(1);
        var hero = new SceneObject("Hero").Add<Creature>(creature => creature.Model = person);
        var post = new SceneObject("Post") { Position = new(0.8f, 0, -0.8f) };
        // The post stands right on the line of sight, so only its width is tried: seen from the
        // camera it is about 0.4 m across, and the open door about 1.1 m.
        var model = new Model(() => new MeshKit().Box(new(0, 1.6f, 0), new(width, 3.2f, 0.3f)));
        var sight = new SightLines();
        sight.Follow(camera, hero, [hero], Frame);
        Assert.Equal(hides, sight.Covers(post, model, post.Matrix, Vector3.Transform(model.Mesh.Middle, post.Matrix), model.Mesh.Radius) != 0);
    }

    [Fact]
    public void What_somebody_sits_on_is_a_seat()
    {
        World.Begin(1);
        var bench = new Model(() => new MeshKit().Box(new(0, 0.4f, 0), new(1.4f, 0.8f, 0.5f)));
        var standing = new SceneObject("Standing").Add<Creature>(creature => creature.Model = person);
        var sitting = new SceneObject("Sitting").Add<Creature>(creature =>
        {
            creature.Model = person;
            // The thighs are swung up by 85 degrees. Both people are at the same place as the
            // bench, so the pose is the only thing that can make it a seat.
            creature.Manner = static pose => pose.Add(new() { LegL = (85, 0), LegR = (85, 0) });
        });
        Assert.False(IsSeatOf(standing));
        Assert.True(IsSeatOf(sitting));

        bool IsSeatOf(Creature one)
        {
            var sight = new SightLines();
            sight.Follow(camera, null, [one], Frame);
            return sight.IsSeat(bench, Matrix4x4.Identity, bench.Mesh.Middle, bench.Mesh.Radius);
        }
    }

    /// <param name="width">Of what stands between the camera and where the hero's way leads.</param>
    private static bool MakesWay(float width, float metresBefore, float speed)
    {
        World.Begin(1);
        Lawn();
        var hero = new SceneObject("Hero").Add<Creature>(creature => creature.Model = person);
        // This direction is at right angles to the line of sight, so the hero walks across behind
        // the thing and not towards it.
        var along = Vector3.Normalize(new Vector3(1, 0, 1));
        var thing = new SceneObject("Thing");
        var model = new Model(() => new MeshKit().Box(new(0.9f, 1.5f, -0.9f), new(width, 3, width)));
        var sight = new SightLines();
        int covers = 0;
        // Nine frames lead up to the last place, metresBefore short of the spot behind the thing.
        // At 4 m a second he starts 1.07 m farther back, which gives the sight lines a movement to
        // look ahead by.
        for (int frame = -8; frame <= 0; frame++)
        {
            hero.Object.Position = along * (frame * Frame * speed - metresBefore);
            sight.Follow(camera, hero, [hero], Frame);
            covers = sight.Covers(thing, model, thing.Matrix, model.Mesh.Middle, model.Mesh.Radius);
            // Asked in every frame, as in play, because the answer may depend on the frames
            // before. The last answer is the one returned.
            sight.IsInTheWay(covers);
        }
        return sight.IsInTheWay(covers);
    }

    private sealed class Talk : IQuestDialogueWindow
    {
        /// <summary>
        /// Visibility is all that the tests need of a window, so the offer below does nothing.
        /// </summary>
        public bool IsVisible => true;
        public void ShowOffer(Quest quest, Action<Quest> accept, Action<Quest>? decline = null) { }
    }
}
