/*
 * Checks the navigation mesh and the searches on it, from single walls and gates to whole towns.
 * Most tests lay floors and boxes through Town, call Find and then read the status, length and
 * corners of the result. Find writes into one shared path, so a value needed later must be copied
 * before the next call. The constructor starts a new World for each test. Where the mesh has to
 * catch up with a change, a test either advances some frames or calls NavQuery.Refresh.
 */
namespace Tavrel.Engine.Tests.Navigation;

public sealed class WayTests
{
    private readonly NavPath path = new();

    public WayTests() => World.Begin(seed: 1);

    private NavPathStatus Find(Vector3 from, Vector3 to, uint areas = NavQuery.Everywhere)
    {
        NavQuery.Find(from, to, path, areas);
        return path.Status;
    }

    [Fact]
    public void A_path_leads_around_walls_and_a_shut_gate_shuts_it()
    {
        Town.Floor(default, new(20, 20), 0, 0);
        Town.Box<NavWall>(new(5, 10), new(10, 0.2f), 0, 3);
        Town.Box<NavWall>(new(16, 10), new(8, 0.2f), 0, 3);
        // The walls cover X 0 to 10 and 12 to 20, so the gate fills the only gap. Box leaves it
        // open, which is why the first search succeeds.
        var door = Town.Box<NavGate>(new(11, 10), new(2, 0.2f), 0, 3);
        Vector3 south = new(5, 0, 5), north = new(5, 0, 15);

        Assert.Equal(NavPathStatus.Complete, Find(south, north));
        Assert.InRange(path.Length, 14, 18);
        door.Enabled = true;
        Assert.Equal(NavPathStatus.Partial, Find(south, north));
        // The wall's near face is at 9.9, and the mesh keeps some distance from it, so the last
        // corner lies a little before that.
        Assert.InRange(path.Corners[^1].Position.Z, 9, 9.6f); // as near to it as possible
        // The gate stays enabled and now stands at Z 6 on open ground. The move is given five
        // frames to reach the mesh, while enabling the gate above had to show in the very next
        // search.
        door.Object.Position += new Vector3(0, 0, -4); // a gate that is carried off leaves the way free
        for (int i = 0; i < 5; i++) World.Advance(0.02f);
        Assert.Equal(NavPathStatus.Complete, Find(south, north));
        Assert.Equal(NavPathStatus.Invalid, Find(south, new(50, 0, 50)));
    }

    [Fact]
    public void Of_two_gates_in_one_doorway_either_shuts_it()
    {
        Town.Floor(default, new(20, 20), 0, 0);
        Town.Box<NavWall>(new(5, 10), new(10, 0.2f), 0, 3);
        Town.Box<NavWall>(new(16, 10), new(8, 0.2f), 0, 3);
        NavGate[] doors = [Town.Box<NavGate>(new(11, 10), new(2, 0.2f), 0, 3), Town.Box<NavGate>(new(11, 10), new(2, 0.2f), 0, 3)];
        foreach (var shut in doors)
        {
            // Exactly one gate is shut in each round, so the open one must not clear the doorway
            // that the other still blocks.
            foreach (var door in doors) door.Enabled = door == shut;
            Assert.Equal(NavPathStatus.Partial, Find(new(5, 0, 5), new(5, 0, 15)));
        }
        foreach (var door in doors) door.Enabled = false;
        Assert.Equal(NavPathStatus.Complete, Find(new(5, 0, 5), new(5, 0, 15)));
    }

    /// <summary>Scenes put people at whole numbers, and that is where the polygons meet.</summary>
    [Fact]
    public void On_open_ground_every_way_is_straight_also_from_a_seam()
    {
        Town.Floor(new(-45, -45), new(45, 45), 0, 0);
        for (int x = -20; x <= 20; x++)
            for (int turn = 0; turn < 360; turn += 15)
            {
                // The remainder keeps the sign of x, so Z takes the values -3.2, -1.6, 0, 1.6 and
                // 3.2. Each target is 2 m away, and a bend around a polygon corner would show as
                // extra length.
                Vector3 from = new(x, 0, x % 3 * 1.6f), to = from + Vector3.Transform(new(0, 0, 2), Euler.Of(turn));
                Find(from, to);
                Assert.True(path.Length < 2.01f, $"{path.Length} from {from} to {to}");
            }
    }

    [Fact]
    public void A_short_way_is_as_long_as_the_way_back_and_whoever_follows_it_by_hand_arrives()
    {
        var town = new Town(new(60, 60), houses: 0, storeys: 0, props: 150);
        var walker = new SceneObject("walker").Add<NavAgent>();
        var random = new Random(1);
        int detours = 0;
        for (int i = 0; i < 3000; i++)
        {
            var from = town.Anywhere();
            if (!NavQuery.Nearest(from + new Vector3(random.Next(-6, 7), 0, random.Next(-6, 7)), 1, out var to)) continue;
            // The way back is searched first, so that the path holds the way there when the walker
            // follows it below.
            if (Find(to, from) != NavPathStatus.Complete) continue;
            float back = path.Length;
            Find(from, to);
            // The two directions may choose different ways around a prop. A difference of more
            // than 1 m is tolerated in at most 30 of the 3000 rounds.
            if (MathF.Abs(path.Length - back) > 1) detours++;

            walker.Warp(from);
            foreach (var corner in path.Corners.Select(corner => corner.Position))
                for (int steps = 0; Vector3.Distance(walker.Position, corner) > 0.1f; steps++)
                {
                    // At 0.13 m a step, 400 steps are 52 m for one leg, far more than these short
                    // ways need, so reaching the limit means the walker no longer gets ahead.
                    Assert.True(steps < 400, $"stuck at {walker.Position} on the way from {from} to {to}");
                    var unsteady = Euler.Of(random.NextSingle() * 4 - 2);
                    // Each step strays by up to 2 degrees to either side, so the walker also
                    // leaves the exact line and has to slide along edges.
                    walker.Move(Vector3.Transform(Euler.Direction(walker.Position, corner), unsteady) * 0.13f);
                }
        }
        Assert.InRange(detours, 0, 30);
    }

    [Fact]
    public void A_path_keeps_out_of_a_detour_unless_there_is_no_other_way_or_it_ends_there()
    {
        Town.Floor(default, new(20, 20), 0, 0);
        // The detour covers 8 to 12 on both axes. Straight through is 10 m; around its corner at
        // (8, 8) it is 3.6 + 4 + 3.6, about 11.2 m.
        Town.Box<NavDetour>(new(10, 10), new(4, 4), 0, 3);
        Vector3 west = new(5, 0, 10), east = new(15, 0, 10);
        Assert.Equal(NavPathStatus.Complete, Find(west, east));
        Assert.InRange(path.Length, 11, 12);
        Find(west, new(10, 0, 10));
        Assert.InRange(path.Length, 4.9f, 5.1f);
        // The two walls leave only Z 8 to 12 open, which is just what the detour covers, so the
        // way must now lead through it.
        Town.Box<NavWall>(new(10, 4), new(0.4f, 8), 0, 3);
        Town.Box<NavWall>(new(10, 16), new(0.4f, 8), 0, 3);
        Assert.Equal(NavPathStatus.Complete, Find(west, east));
    }

    [Fact]
    public void Only_the_careful_go_round_what_hurts()
    {
        Town.Floor(default, new(20, 20), 0, 0);
        // A search whose areas include Harmful ignores this detour and goes straight for 10 m; one
        // that leaves Harmful out goes round it.
        Town.Box<NavDetour>(new(10, 10), new(4, 4), 0, 3).FreeFor = NavQuery.Harmful;
        Vector3 west = new(5, 0, 10), east = new(15, 0, 10);
        Find(west, east);
        Assert.Equal(10, path.Length, 1);
        NavQuery.Find(west, east, path, ~NavQuery.Harmful);
        Assert.InRange(path.Length, 11, 12);
    }

    [Fact]
    public void Areas_and_storeys_are_told_apart()
    {
        Town.Floor(default, new(10, 10), 0, 0);
        Town.Floor(new(10, 0), new(20, 10), 0, 8);
        Town.Floor(new(20, 0), new(26, 10), 0, 0, 3);
        Town.Floor(new(0, 10), new(10, 14), 0, 0, 3); // a ramp
        Town.Floor(new(0, 14), new(10, 20), 3, 0);
        Assert.True(NavQuery.Nearest(new(11, 0, 5), 2, out var place, NavQuery.Walkable));
        Assert.Equal(10, place.X, 1);
        // The mask has one bit for each area number, so 1 << 8 admits only the strip from X 10 to
        // 20, whose nearest edge is 5 m away.
        Assert.True(NavQuery.Nearest(new(5, 0, 5), 12, out place, 1 << 8));
        Assert.Equal(10, place.X, 1);
        // Height counts towards the distance: 0.1 above the floor is out of a reach of 0.05, and
        // 0.04 is within it.
        Assert.False(NavQuery.Nearest(new(5, 0.1f, 5), 0.05f, out _));
        Assert.True(NavQuery.Nearest(new(5, 0.04f, 5), 0.05f, out _));
        Assert.Equal(NavPathStatus.Complete, Find(new(5, 0, 5), new(5, 3, 18)));
        // The ramp at X 20 can be reached only across the strip of area 8, which Walkable leaves
        // out, so the path stops short.
        Assert.Equal(NavPathStatus.Partial, Find(new(5, 0, 5), new(22, 1, 5), NavQuery.Walkable));
    }

    [Fact]
    public void Rebuilding_in_parts_ends_like_building_at_once()
    {
        Town.Floor(default, new(40, 40), 0, 0);
        Vector3 from = new(2, 0, 20), to = new(38, 0, 20);
        Assert.Equal(NavPathStatus.Complete, Find(from, to));
        float free = path.Length;
        // The wall leaves a gap from Z 34 to 40. The straight way is 36 m, and the way through the
        // gap is about 10 m longer.
        var wall = Town.Box<NavWall>(new(20, 17), new(0.2f, 34), 0, 3);
        for (int i = 0; i < 20; i++) World.Advance(0.02f);
        Assert.Equal(NavPathStatus.Complete, Find(from, to));
        float around = path.Length;
        Assert.InRange(around, free + 5, free + 20);
        Town.Floor(new(-10, 0), new(0, 40), 0, 0); // the mesh grows to the west, and the wall stays
        Assert.Equal(NavPathStatus.Complete, Find(new(-8, 0, 20), to));
        Assert.InRange(path.Length, around + 9, around + 11);
        wall.Object.Destroy();
        // Refresh brings the mesh up to date without advancing a frame, and the length must return
        // to that from before the wall.
        NavQuery.Refresh();
        Find(from, to);
        Assert.Equal(free, path.Length, 2);
    }

    [Fact]
    public void Paths_can_be_walked_in_straight_lines()
    {
        // They run exactly along walls and over corners, where inside or outside is a matter of rounding.
        var town = new Town(new(60, 60), 1, 2, 60);
        int walked = 0, stopped = 0;
        for (int i = 0; i < 400; i++)
        {
            if (Find(town.Anywhere(), town.Anywhere()) != NavPathStatus.Complete) continue;
            // Each pair of neighbouring corners is one straight leg. The count of legs is checked
            // below, so the test cannot pass because hardly any path was found.
            for (int k = 1; k < path.Corners.Count; k++, walked++)
                if (!NavQuery.IsClear(path.Corners[k - 1].Position, path.Corners[k].Position, out _)) stopped++;
        }
        Assert.True(walked > 1000);
        Assert.Equal(0, stopped);
        Assert.Equal(0, World.System<NavigationSystem>().Mesh.FlawedCuts);
    }

    [Fact]
    public void Polygons_cover_the_floor_once_and_leave_walls_out()
    {
        // A triangulation can report success and yet fill a hole: then characters walk through a house.
        var town = new Town(new(100, 100), 4, 1, 300);
        var mesh = World.System<NavigationSystem>().Ready();
        int wrong = 0;
        var random = new Random(3);
        // Gates are left out because they stand open here and must not cut holes into the mesh.
        var walls = World.FindAll<NavWall>().FindAll(wall => wall is not NavGate);
        for (int i = 0; i < 2000; i++)
        {
            var point = new Vector2(random.NextSingle(), random.NextSingle()) * town.Size;
            // With a reach of 0.001 the nearest point is found only if the point itself lies on
            // the mesh. All floors of this town are at height 0, as it has one storey.
            bool isOnMesh = mesh.FindNearest(new(point.X, 0, point.Y), 0.001f, NavQuery.Everywhere, out _);
            bool isBlocked = walls.Exists(wall => IsNear(wall, point, 0.35f));
            bool isFree = !walls.Exists(wall => IsNear(wall, point, 0.45f));
            // Between 0.35 and 0.45 m from a wall either answer is accepted, which leaves room for
            // the rounding of the outline. A point 0.3 m away must be off the mesh, and one 0.5 m
            // away must be on it unless it is near the town's edge.
            if (isOnMesh && isBlocked || !isOnMesh && isFree && IsInside(point, town.Size)) wrong++;
        }
        Assert.Equal(0, wrong);

        static bool IsInside(Vector2 point, Vector2 size) => point.X > 0.5f && point.Y > 0.5f && point.X < size.X - 0.5f && point.Y < size.Y - 0.5f;

        static bool IsNear(NavWall wall, Vector2 point, float radius)
        {
            var local = wall.Object.ToLocal(new(point.X, 0, point.Y));
            // Distance to the box in its own axes, zero inside it. For a wall of 6 by 0.2 and the
            // local point (3.3, 0.5) the overhang is (0.3, 0.4), which gives 0.5.
            var apart = Vector2.Max(Vector2.Abs(new(local.X, local.Z)) - new Vector2(wall.Size.X, wall.Size.Z) / 2, default);
            return apart.Length() < radius;
        }
    }

    [Fact]
    public void A_hero_behind_a_shut_door_costs_his_hunters_no_search_of_the_whole_town()
    {
        var town = new Town(new(150, 150), 9, 1, 400);
        var hero = new Vector3(15, 0, 15);
        var hunter = new Vector3(140, 0, 140);
        var search = World.System<NavigationSystem>().Search;
        // Steps is a running total, so the cost of one search is the difference around it.
        int first = search.Steps;
        Assert.Equal(NavPathStatus.Complete, Find(hunter, hero));
        int open = search.Steps - first;
        foreach (var door in town.Doors) door.Enabled = true;
        int before = search.Steps;
        Assert.Equal(NavPathStatus.Partial, Find(hunter, hero));
        // With the doors shut the search may take no more steps than it took to reach the hero
        // with them open. The lower limit makes sure that it ran at all.
        Assert.InRange(search.Steps - before, 1, open); // all of the town would be twice as much
    }

    [Fact]
    public void Requests_are_answered_a_few_in_each_frame()
    {
        var town = new Town(new(150, 150), 9, 2, 400);
        NavQuery.Refresh();
        var requests = Enumerable.Range(0, 200).Select(_ => new PathRequest()).ToArray();
        foreach (var request in requests) request.Ask(town.Anywhere(), town.Anywhere());
        World.Advance(0.02f);
        // Both ends matter: answering nearly all at once would burden a single frame, and
        // answering too few would keep agents waiting.
        Assert.InRange(requests.Count(request => !request.IsPending), 5, 150);
        for (int i = 0; i < 40; i++) World.Advance(0.02f);
        Assert.DoesNotContain(requests, request => request.IsPending);
        Assert.Contains(requests, request => request.Length is > 10 and < 500);
    }

    [Fact]
    public void Who_cannot_be_reached_is_waited_for_on_his_own_floor()
    {
        Town.Floor(default, new(20, 20), 3, 0);
        Town.Floor(default, new(20, 20), 0, 0);
        Town.Floor(new(20, 0), new(30, 4), 0, 0);
        Town.Floor(new(20, 0), new(28, 20), 3, 0); // beside the upper floor
        Town.Floor(new(28, 4), new(32, 14), 0, 0, 3);
        Town.Floor(new(28, 14), new(32, 20), 3, 0);
        // Four walls close a room around the target on the upper floor. The ground right below the
        // target is 3 m away, but the nearest spot outside the room on its own floor is more than
        // 3.1 m away, so plain distance would end the path on the wrong storey.
        foreach (var (centre, size) in new[] { (new Vector2(5, 8), new Vector2(6, 0.2f)), (new(5, 2), new(6, 0.2f)),
            (new(2, 5), new(0.2f, 6)), (new(8, 5), new(0.2f, 6)) })
            Town.Box<NavWall>(centre, size, 3, 3);
        Assert.Equal(NavPathStatus.Partial, Find(new(25, 0, 2), new(5, 3, 5)));
        Assert.Equal(3, path.Corners[^1].Position.Y, 1);
    }

    /// <summary>Needs a place to stand as soon as it lives.</summary>
    private sealed class Guest : Component
    {
        public bool HasFloor;

        protected override void Created() => HasFloor = NavQuery.Nearest(Position, 0.5f, out _);
    }

    [Fact]
    public void The_floor_is_there_before_anybody_is_created_and_goes_with_its_scene()
    {
        Catalogue.AddScene("Yard", _ =>
        {
            // The guest comes before the floor in the scene and asks for a place in Created, so
            // the mesh must already take in floors that are set up after it.
            new SceneObject("guest") { Position = new(5, 0, 5) }.Add<Guest>();
            Town.Floor(default, new(10, 10), 0, 0);
            new SceneObject("crate") { Position = new(8, 0.5f, 8) }.Add<NavWall>().Object.Add<Collider>(); // as large as its collider
        });
        Catalogue.AddScene("Void", _ => { });
        Scenes.Load("Yard");
        World.Advance(0.02f);
        Assert.True(World.Find<Guest>()!.HasFloor);
        // The mesh begins between 0.8 and 1 m from the middle of the crate. The wall is given no
        // size, and its collider is added only after it.
        Assert.False(NavQuery.Nearest(new(8, 0, 8), 0.8f, out _));
        Assert.True(NavQuery.Nearest(new(8, 0, 8), 1, out _));
        Scenes.Load("Void");
        World.Advance(0.02f);
        Assert.False(NavQuery.Nearest(new(5, 0, 5), 5, out _));
    }

    [Fact]
    public void Rebuilt_polygons_can_be_collected()
    {
        Town.Floor(default, new(10, 10), 0, 0);
        var old = Rebuild();
        // Further rebuilds replace whatever the mesh or the search may still hold from the first
        // one.
        for (int i = 0; i < 5; i++) Rebuild();
        GC.Collect();
        Assert.DoesNotContain(old, polygon => polygon.IsAlive);

        // The polygons are touched only inside this function and leave it as weak references, so
        // no local variable of the test keeps them alive during the collection.
        static List<WeakReference> Rebuild()
        {
            var wall = Town.Box<NavWall>(new(5, 5), new(1, 1), 0, 2);
            NavQuery.Refresh();
            var polygons = World.System<NavigationSystem>().Mesh.Polygons.Select(polygon => new WeakReference(polygon)).ToList();
            wall.Object.Destroy();
            NavQuery.Refresh();
            return polygons;
        }
    }
}
