/*
 * Lets agents walk, jump, crowd and be steered over small floors and checks where they end up.
 * Agents with a destination move as Run advances the world in steps of 1/60 s, while Move shifts a
 * steered agent at once, even without a frame. Walls, gates and obstacles are placed by their
 * centre and size, so the gaps between them follow from the numbers. Most limits come from speed
 * times duration.
 */
namespace Tavrel.Engine.Tests.Navigation;

public sealed class AgentTests
{
    /// <summary>
    /// A fixed seed lets a run be repeated.
    /// </summary>
    public AgentTests() => World.Begin(seed: 1);

    private static NavAgent Walker(Vector3 place, Action<NavAgent>? setup = null) =>
        new SceneObject("walker") { Position = place }.Add(setup);

    private static void Run(float seconds, Action? each = null)
    {
        // The callback runs before the world advances, so what it steers or sets counts in the
        // same step.
        for (float time = 0; time < seconds; time += 1 / 60f)
        {
            each?.Invoke();
            World.Advance(1 / 60f);
        }
    }

    /// <summary>
    /// Leaves height out, so a difference in floor level does not count as distance.
    /// </summary>
    private static float Flat(Vector3 a, Vector3 b) => Vector2.Distance(new(a.X, a.Z), new(b.X, b.Z));

    [Fact]
    public void Goes_to_its_destination_and_stops_before_it()
    {
        Town.Floor(default, new(30, 30), 0, 0);
        // The wall runs from z 0 to 20 and leaves a way round at 20 to 30. Over its end the path
        // measures about 36 (twice 18, from 10 across and 15 along), not the straight 20.
        Town.Box<NavWall>(new(15, 10), new(0.2f, 20), 0, 3);
        var agent = Walker(new(5, 0.2f, 5), walker => { walker.Speed = 4; walker.StoppingDistance = 1.5f; });
        Assert.True(agent.IsOnMesh);
        Assert.Equal(0, agent.Position.Y, 3); // it stands on the floor
        agent.Destination = new(25, 0, 5);
        // The path is not found at once but while the world advances.
        Assert.True(agent.IsPathPending);
        Run(0.5f);
        Assert.True(agent.HasPath);
        Assert.False(agent.IsPathPending);
        Assert.Equal(NavPathStatus.Complete, agent.PathStatus);
        Assert.Equal(4, agent.Velocity.Length(), 1);
        Assert.Equal(Euler.Yaw(agent.Velocity), agent.Object.Yaw, 0);
        Assert.InRange(agent.RemainingDistance, 30, 36);

        agent.IsStopped = true;
        // One second to come to rest; over the next the place must stay exactly the same.
        Run(1);
        var place = agent.Position;
        Run(1);
        Assert.Equal(place, agent.Position);
        agent.IsStopped = false;
        // Twelve seconds at 4 m/s are 48 m, more than the 36 that can be left.
        Run(12);
        Assert.Equal(1.5f, Flat(agent.Position, new(25, 0, 5)), 1);
        Assert.True(agent.Velocity.Length() < 0.01f);
    }

    [Fact]
    public void Can_be_placed_while_it_is_off_and_warped_while_it_is_on()
    {
        Town.Floor(default, new(30, 30), 0, 0);
        Town.Floor(new(100, 100), new(110, 110), 5, 0);
        var agent = Walker(new(5, 0, 5));
        // Sets it on a way that must be forgotten when it is switched off and placed elsewhere.
        agent.Destination = new(25, 0, 25);
        Run(1);
        agent.Enabled = false;
        agent.Position = new(105, 5, 105);
        agent.Enabled = true;
        Run(1);
        Assert.Equal(new(105, 5, 105), agent.Position); // nothing pulls it back to its old way
        Assert.True(agent.IsOnMesh);
        Assert.False(agent.HasPath);
        // There is no floor at 60, 60, so the warp is refused; from half a metre above a floor the
        // next one succeeds and lands on it.
        Assert.False(agent.Warp(new(60, 0, 60)));
        Assert.True(agent.Warp(new(10, 0.5f, 10)));
        Assert.Equal(new(10, 0, 10), agent.Position);
        agent.Position = new(12, 0, 12); // by other means, while it is on
        agent.Move(new(1, 0, 0));
        Assert.Equal(new(13, 0, 12), agent.Position);
        agent.Enabled = false;
        // Off any floor it is left where it was put, and IsOnMesh tells so.
        agent.Position = new(50, 0, 50);
        agent.Enabled = true;
        Run(0.1f);
        Assert.False(agent.IsOnMesh);
        Assert.Equal(new(50, 0, 50), agent.Position);
    }

    [Fact]
    public void Takes_a_path_that_was_found_before_and_looks_for_another_when_a_door_shuts()
    {
        Town.Floor(default, new(20, 20), 0, 0);
        Town.Box<NavWall>(new(5, 10), new(10, 0.2f), 0, 3);
        Town.Box<NavWall>(new(14, 10), new(4, 0.2f), 0, 3);
        // The gate fills the gap from 10 to 12 between the walls. Once it is shut, only x 16 to 20
        // is open.
        var near = Town.Box<NavGate>(new(11, 10), new(2, 0.2f), 0, 3);
        var agent = Walker(new(5, 0, 5));
        var path = new NavPath();
        Assert.True(agent.FindPath(new(5, 0, 15), path));
        Assert.True(agent.TakePath(path));
        // Shuts the gate while the agent is on its way, so the path it took no longer holds.
        Run(0.7f);
        near.Enabled = true;
        Run(10);
        Assert.True(Flat(agent.Position, new(5, 0, 15)) < 0.1f, "it goes round by the far end of the wall");
    }

    /// <summary>
    /// The floors end at x 10 and begin again at 13. The jump starts at 9 and lands 5 further on,
    /// at 14.
    /// </summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void Jumps_where_no_floor_leads(bool byItself)
    {
        Town.Floor(default, new(10, 10), 0, 0);
        Town.Floor(new(13, 0), new(20, 10), 0, 0);
        new SceneObject("jump") { Position = new(9, 0, 5) }.Add<NavJump>(jump => jump.To = new(5, 0, 0));
        var agent = Walker(new(3, 0, 5), walker => walker.JumpsItself = byItself);
        agent.Destination = new(18, 0, 5);
        bool hasJumped = false;
        Run(8, () =>
        {
            if (agent.Link == null) return;
            hasJumped = true;
            if (byItself) return;
            // An agent that does not jump by itself is carried by the test, 0.1 a frame, and stays
            // on the link until CompleteJump.
            agent.Position += new Vector3(0.1f, 0, 0);
            if (agent.Position.X >= agent.JumpEnd.X) agent.CompleteJump();
        });
        Assert.True(hasJumped);
        Assert.Equal(18, agent.Position.X, 1);
        agent.Destination = new(3, 0, 5); // there is no way back
        Run(5);
        // The jump leads one way only, so the path ends at the near edge and the agent stays
        // beyond 13.
        Assert.Equal(NavPathStatus.Partial, agent.PathStatus);
        Assert.True(agent.Position.X > 13);
    }

    [Fact]
    public void Who_is_steered_slides_along_walls_and_never_sticks()
    {
        var town = new Town(new(60, 60), 1, 1, 80);
        var random = new Random(5);
        var hero = Walker(town.Anywhere(), walker => { walker.Speed = 4; walker.Priority = 0; });
        int stuck = 0;
        for (int way = 0; way < 400; way++)
        {
            var direction = Vector3.Transform(Vector3.UnitZ, Euler.Of(random.NextSingle() * 360));
            // Sixty steps of 4/60 make 4 m in a random direction, often against a wall.
            for (int i = 0; i < 60; i++) hero.Move(direction * 4 / 60);
            // Wherever it has got to, one of the four directions leads on.
            var place = hero.Position;
            float best = 0;
            for (int side = 0; side < 4; side++)
            {
                // Tries 1 m to each of four sides and warps back after each, so the tries do not
                // add up.
                for (int i = 0; i < 15; i++) hero.Move(Vector3.Transform(Vector3.UnitZ, Euler.Of(side * 90)) * 4 / 60);
                best = Math.Max(best, Flat(hero.Position, place));
                hero.Warp(place);
            }
            // Stuck means that not even half of that metre could be gone in the best direction.
            if (best < 0.5f) stuck++;
        }
        Assert.Equal(0, stuck);
    }

    [Fact]
    public void Walking_into_a_wall_at_an_angle_keeps_the_part_along_it()
    {
        Town.Floor(default, new(60, 20), 0, 0);
        for (int i = 0; i < 12; i++) Town.Box<NavWall>(new(2.5f + i * 5, 10), new(5, 0.2f), 0, 3); // one wall of many pieces
        var hero = Walker(new(5, 0, 9));
        // Steps of 4/60 along x make 40 m in 600 calls, from 5 to 45, so the seams between the
        // pieces must not slow him. Across, he is held at about 9.5, a body's radius before the
        // face at 9.9.
        for (int i = 0; i < 600; i++) hero.Move(new Vector3(1, 0, 1) * (4 / 60f));
        Assert.Equal(45, hero.Position.X, 0);
        Assert.InRange(hero.Position.Z, 9.4f, 9.6f);
    }

    [Fact]
    public void Those_who_stand_are_walked_around_and_a_hero_gets_through_them()
    {
        Town.Floor(default, new(20, 20), 0, 0);
        // Four stand 0.9 apart from x 8.65 to 11.35, right across the straight way along x 10.
        for (int i = 0; i < 4; i++) new SceneObject("stander") { Position = new(10 + (i - 1.5f) * 0.9f, 0, 10) }.Add<NavObstacle>();
        var walker = Walker(new(10, 0, 4));
        walker.Destination = new(10, 0, 16);
        float nearest = 10;
        Run(12, () => nearest = Math.Min(nearest, World.FindAll<NavObstacle>().Min(other => Flat(other.Position, walker.Position))));
        Assert.InRange(Flat(walker.Position, new(10, 0, 16)), 0, 0.2f);
        Assert.True(nearest > 0.6f, $"it came as near as {nearest}");

        var hero = Walker(new(10, 0, 8), agent => agent.Priority = 0);
        // Two seconds at 4 m/s lead from 8 to 16 if nothing holds him; beyond 12 he has passed the
        // row at 10.
        Run(2, () => hero.Move(new(0, 0, 4 / 60f)));
        Assert.True(hero.Position.Z > 12);
    }

    [Fact]
    public void Nobody_stands_in_a_long_body()
    {
        Town.Floor(default, new(20, 20), 0, 0);
        // Turned by 90 degrees, the body lies along x and reaches 0.6 + 0.7 = 1.3 from its middle,
        // but only 0.6 across. Both agents start too close and have to be pushed out.
        new SceneObject("crocodile") { Position = new(10, 0, 10), Yaw = 90 }.Add<NavObstacle>(body => { body.Radius = 0.6f; body.Length = 0.7f; });
        NavAgent atTheJaw = Walker(new(11.2f, 0, 10)), atTheFlank = Walker(new(10.5f, 0, 10.6f));
        Run(1);
        Assert.InRange(Flat(atTheJaw.Position, new(10, 0, 10)), 1.3f + atTheJaw.Radius - 0.02f, 2);
        Assert.InRange(atTheFlank.Position.Z, 10.6f + atTheFlank.Radius - 0.02f, 11.2f);
    }

    [Fact]
    public void Whoever_walks_round_a_trap_cuts_none_of_its_corners()
    {
        Town.Floor(default, new(20, 20), 0, 0);
        Vector3 middle = new(10, 0, 10), half = new(1, 0, 0.35f);
        // The detour is free for Harmful, which the walker's areas leave out, so he has to go
        // round it.
        Town.Box<NavDetour>(new(middle.X, middle.Z), new(2 * half.X, 2 * half.Z), 0, 3).FreeFor = NavQuery.Harmful;
        var walker = Walker(middle, agent => { agent.Speed = 4; agent.Acceleration = 40; agent.Areas = ~NavQuery.Harmful; });
        for (int from = 0; from < 360; from += 30)
            for (int across = 120; across <= 240; across += 30)
            {
                Assert.True(walker.Warp(middle + 1.6f * Vector3.Transform(Vector3.UnitZ, Euler.Of(from))));
                walker.Destination = middle + 2 * Vector3.Transform(Vector3.UnitZ, Euler.Of(from + across));
                float nearest = 10;
                // Distance to the box: offset from the middle, less half its size, nothing below
                // zero. An offset of 1.3 and 0.75 leaves 0.3 and 0.4, which is 0.5 away.
                Run(3, () => nearest = MathF.Min(nearest, Vector3.Max(Vector3.Abs(walker.Position - middle) - half, default).Length()));
                Assert.True(nearest > 0.3f, $"from {from} to {from + across} he came as near as {nearest}");
            }
    }

    /// <summary>
    /// A round body first, then a long one lying along his way, then the same one across it.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(0, 0.7f)]
    [InlineData(90, 0.7f)]
    public void Whoever_is_steered_gets_round_the_body_in_his_way(float yaw, float length)
    {
        const float Pace = 4;
        Town.Floor(default, new(20, 20), 0, 0);
        var body = new SceneObject("crocodile") { Position = new(10, 0, 10), Yaw = yaw }.Add<NavObstacle>();
        (body.Radius, body.Length) = (0.6f, length);
        // Starts 0.1 beside the middle line of the body, heading almost straight for it.
        var hero = Walker(new(10.1f, 0, 8));
        float deepest = 10;
        Run(1.5f, () =>
        {
            hero.Move(new(0, 0, Pace / 60));
            deepest = MathF.Min(deepest, hero.WayFrom(body).Length());
        });
        // Unhindered he would go 6 m, from 8 to 14; reaching 13 means that the way round cost him
        // at most one.
        Assert.InRange(hero.Position.Z, 13, 14.2f);
        Assert.True(deepest > 0.5f, $"he went through it, {deepest} from its middle");
    }

    [Fact]
    public void Whoever_is_steered_leaves_a_thing_that_is_carried_past_him()
    {
        const float Pace = 4;
        Town.Floor(default, new(40, 40), 0, 0);
        var stool = Town.Box<NavWall>(new(10, 6), new(0.5f, 0.5f), 0, 1).Object;
        var hero = Walker(new(10, 0, 10), agent => agent.Speed = Pace);
        for (int side = 0; side < 4; side++)
        {
            var way = Vector3.Transform(Vector3.UnitZ, Euler.Of(side * 90));
            // Puts the stool right on top of him and lets the world take note before his start is
            // measured.
            stool.Position = hero.Position;
            Run(0.1f);
            var from = hero.Position;
            Run(1, () =>
            {
                // The stool moves along z at his own pace, whichever of the four ways he is
                // steered, so once it goes along with him and once against him.
                stool.Position += new Vector3(0, 0, Pace / 60);
                hero.Move(way * (Pace / 60));
            });
            // Counts only the distance in the steered direction: more than 3 of the 4 m possible.
            Assert.True(Vector3.Dot(hero.Position - from, way) > 3, $"steered {way}, he went {hero.Position - from}");
        }
    }

    [Fact]
    public void A_crowd_gets_through_a_door_in_both_directions()
    {
        Town.Floor(default, new(20, 20), 0, 0);
        // The walls end at 9.2 and begin again at 10.8, which leaves a door 1.6 wide.
        Town.Box<NavWall>(new(4.6f, 10), new(9.2f, 0.2f), 0, 3);
        Town.Box<NavWall>(new(15.4f, 10), new(9.2f, 0.2f), 0, 3);
        // Ten columns 1.7 apart. The first twenty stand at z 3 and 4, the others at 16 and 17.
        var crowd = Enumerable.Range(0, 40).Select(i => Walker(new(2 + i % 10 * 1.7f, 0, i < 20 ? 3 + i / 10 : 16 + (i - 20) / 10))).ToList();
        // Mirrors the start across the wall at 10, so 3 goes to 17, and both halves meet in the
        // door.
        for (int i = 0; i < crowd.Count; i++) crowd[i].Destination = crowd[i].Position with { Z = 20 - crowd[i].Position.Z };
        Run(40);
        // The first twenty must end beyond 10 and the others not, so the two comparisons have to
        // agree for each agent.
        Assert.Equal(40, crowd.Where((agent, i) => agent.Position.Z > 10 == i < 20).Count());
    }

    [Fact]
    public void Sixty_hunters_reach_a_hero_without_making_garbage()
    {
        var town = new Town(new(60, 60), 1, 2, 60);
        var hero = Walker(new(45, 0, 45), agent => agent.Priority = 0);
        var hunters = Enumerable.Range(0, 60).Select(_ => Walker(town.Anywhere(), agent => agent.StoppingDistance = 1.2f)).ToList();
        int frame = 0;
        // Ten seconds of hunting first, so that what is allocated at the start is not counted.
        Run(10, Hunt);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Run(5, Hunt);
        long garbage = GC.GetAllocatedBytesForCurrentThread() - before;
        Run(15, Hunt);
        int far = hunters.Count(hunter => Flat(hunter.Position, hero.Position) > 10);
        Assert.Equal(0, far);
        // Five seconds are about 300 frames, so up to some 300 bytes a frame are allowed.
        Assert.InRange(garbage / 300, 0, 300);
        for (int i = 0; i < hunters.Count; i++)
            for (int k = 0; k < i; k++) Assert.True(Flat(hunters[i].Position, hunters[k].Position) > 0.5f);

        void Hunt()
        {
            frame++;
            for (int i = 0; i < hunters.Count; i++)
                if ((frame + i) % 15 == 0) hunters[i].Destination = hero.Position;
        }
    }
}
