/*
 * Checks the layout of the Atlas places with the navigation mesh and by steering the hero. One
 * test asks whether exits, things and spawn points can be reached, whether ordinary walks stay
 * clear of the ways out, and whether something visible stands wherever walkable ground ends.
 * Another drives him along each road out, and a last one does so with keys at home. Reaches and
 * LeadsOut ask NavQuery for ways, while Holds and Depth measure a collider's box on the ground,
 * ignoring height.
 */
using Neighbor;

namespace Tavrel.Content.Tests.Places;

/// <summary>What a hand that sets a place gets wrong without seeing it.</summary>
public sealed class PlaceLayoutTests
{
    /// <summary>
    /// Taken from the Atlas, so a place added there is tested by both theories without a change
    /// here.
    /// </summary>
    public static TheoryData<string> Places =>
        [.. Atlas.Places.Where(place => place.Scene != SceneName.HospitalTutorial).Select(place => GameManager.Scenes[place.Scene])];

    [Theory, MemberData(nameof(Places))]
    public void He_can_walk_to_every_spot_where_something_may_be_and_is_only_stopped_by_what_he_sees(string scene)
    {
        using var game = new Playthrough(scene);
        // Gates and keypad barriers are switched off, so that a closed door does not count as a
        // fault of the layout. The Step after them lets the world take this up before any way is
        // searched.
        foreach (var door in World.FindAll<NavGate>()) door.Enabled = false;
        foreach (var barrier in World.FindAll<KeypadObject>().SelectMany(static keypad => keypad.objectsOff)) barrier.SetActive(false);
        game.Step();
        if (World.Find<NeighborLocationBuilder>() is null) // its things are walled in on purpose
        {
            LocationSettings.Instance!.TestOfInteraction();
            // An exit is reached when he can stand within half its depth plus 0.2 of its centre:
            // 1.2 for one that is 2 deep.
            foreach (var way in World.FindAll<LocationExit>().Select(exit => exit.Object)
                .Concat(World.FindAll<LocationTransition>().Select(way => way.Object)))
                Assert.True(Reaches(game, way.Position, Depth(way.Need<Collider>()) / 2 + 0.2f), $"Nobody gets to {way.Name}.");
        }
        var things = LocationSettings.Instance!.Interactables.ConvertAll(thing => thing.Position);
        // Each thing is paired with at most the ten after it, which keeps the searches in bounds:
        // 30 things give 245 pairs instead of 435.
        for (int i = 0; i < things.Count; i++)
            foreach (var next in things.Skip(i + 1).Take(10))
                Assert.True(LeadsOut(things[i], next) == null, $"On his way from {things[i]} to {next} he leaves the place.");
        // A place without spawn settings gives null, and then there are no spots to check.
        var plan = LocationManager.Instance!.settingLocation!.GetActualSpawnSettings();
        foreach (var spot in plan?.Object.GetAllInChildren<SpawnPoint>().Where(point => point.IsSimple()) ?? [])
            Assert.True(Reaches(game, spot.Position, 1.4f), $"Nobody gets to {spot.Position}.");

        var land = World.Find<Terrain>()!;
        // How far a thing explains the end of walkable ground: a prop of radius 4 reaches 5, a
        // small one still 3.6, a creature 1.5. Heights are set to 0 so that distances run along
        // the ground.
        var seen = World.FindAll<Prop>().Select(prop => (At: prop.Position with { Y = 0 }, Reach: MathF.Max(3.6f, Radius(prop) + 1)))
            .Concat(World.FindAll<Creature>().Select(somebody => (At: somebody.Position with { Y = 0 }, Reach: 1.5f))).ToList();
        for (float z = -50; z < 50; z += 1)
            for (float x = -50; x < 50; x += 1)
            {
                Vector3 at = new(x, 0, z);
                // Leaves only points just off the mesh: those within 0.2 of it can be walked on,
                // land below 0 is passed over, and with no mesh within 0.9 the point is not at an
                // edge.
                if (NavQuery.Nearest(at, 0.2f, out _) || land.Height(x, z) < 0 || !NavQuery.Nearest(at, 0.9f, out var edge)) continue;
                if (seen.Exists(thing => Vector3.Distance(thing.At, at) < thing.Reach)) continue;
                // An edge that he cannot get to does not matter, so only a reachable one with
                // nothing to see near it fails.
                Assert.False(Reaches(game, edge, 0.1f), $"Nothing but air stops him at {at}.");
            }
    }

    /// <summary>Nothing beside a road's end holds up whoever steers across its line.</summary>
    [Theory, MemberData(nameof(Places))]
    public void Whoever_keeps_on_along_a_road_out_leaves(string scene)
    {
        // Touch widens the exit when judging arrival, Before is how far in front of it he starts,
        // and Straight is how much longer than the direct line his way may be.
        const float Touch = 0.3f, Before = 3, Straight = 1.1f;
        using var game = new Playthrough(scene);
        if (World.Find<EnvironmentController>() is null) return; // rooms have doors
        game.SendEnemiesHome();
        game.Until(static () => !CutScene.IsAhead && !CutScene.IsPlaying);
        while (QuestWindows.IsAnyVisible) game.Press(Key.E);
        LocationExit.IsWork = false; // he stays for the next try
        var way = new NavPath();
        foreach (var road in World.FindAll<LocationExit>().Where(static exit => OpenMap.IsMap(exit.SceneNameTo)).Select(static exit => exit.Object.Need<Collider>()))
        {
            // The longer side is taken as the road's width. A box of 6 by 2 in X and Z is crossed
            // along Z, and tried on seven lines from -3 to 3, from both sides.
            var (across, along) = road.Size.X > road.Size.Z ? (Vector3.UnitX, Vector3.UnitZ) : (Vector3.UnitZ, Vector3.UnitX);
            float half = MathF.Max(road.Size.X, road.Size.Z) / 2;
            foreach (float side in (float[])[-1, 1])
                for (float aside = -half; aside <= half; aside++)
                {
                    if (!NavQuery.Nearest(road.Position - side * along * (Depth(road) / 2 + Before) + aside * across, 0.2f, out var from)) continue;
                    // A way over a tenth longer than the direct line bends round something, so
                    // steering straight on is not expected to work from there.
                    if (!NavQuery.Find(from, road.Position, way) || way.Length > Vector3.Distance(from, road.Position) * Straight) continue;
                    game.PutHero(from);
                    // The stick is read relative to the camera, so the direction in the world is
                    // turned back by the camera's yaw.
                    var stick = Vector3.Transform(side * along, Euler.Of(-Camera.Main!.Object.Yaw));
                    Controls.Tilt("Horizontal", stick.X);
                    Controls.Tilt("Vertical", stick.Z);
                    // Gives him at most 4 seconds, and stops early once he touches the exit.
                    for (int tenths = 0; tenths < 40 && !Holds(road, game.HeroObject.Position, Touch); tenths++) game.Wait(0.1f);
                    Assert.True(Holds(road, game.HeroObject.Position, Touch), $"From {from} he comes to {game.HeroObject.Position}.");
                    game.Halt();
                }
        }
    }

    [Theory]
    [InlineData(-1.6f), InlineData(1.2f)]
    public void At_home_the_verge_leads_out_like_the_road(float z)
    {
        using var game = new Playthrough();
        game.PutHero(new(-34, 0, z));
        Controls.Press(Key.A);
        Controls.Press(Key.W);
        game.Until(static () => LocationLoader.Instance is { IsWorked: true }, 5);
    }

    /// <returns>The way out that he would step into on his way to something else.</returns>
    private static Collider? LeadsOut(Vector3 from, Vector3 to)
    {
        var path = new NavPath();
        // Nearest overwrites both ends with points on the mesh, and these are used from here on.
        // Where there is no way at all, nothing can lead him out.
        if (!NavQuery.Nearest(from, 2, out from) || !NavQuery.Nearest(to, 2, out to) || !NavQuery.Find(from, to, path)) return null;
        var corners = path.Corners.Select(corner => corner.Position).Prepend(from).ToList();
        // A mouth that holds the start or the goal does not count, since he is there on purpose.
        // Each leg is sampled at 50 points, so one of 10 units is tested every 0.2.
        return World.FindAll<NavDetour>().FindAll(detour => detour.FreeFor == 0).Select(mouth => mouth.Object.Need<Collider>()).FirstOrDefault(mouth =>
            !Holds(mouth, from) && !Holds(mouth, to) && Enumerable.Range(1, corners.Count - 1).Any(leg =>
                Enumerable.Range(0, 50).Any(part => Holds(mouth, Vector3.Lerp(corners[leg - 1], corners[leg], part / 50f)))));
    }

    /// <summary>
    /// Compares along the world's axes, so a turned box is not taken into account; a spot exactly
    /// on the border is outside.
    /// </summary>
    private static bool Holds(Collider volume, Vector3 spot, float around = 0) =>
        MathF.Abs(spot.X - volume.Position.X) < volume.Size.X / 2 + around && MathF.Abs(spot.Z - volume.Position.Z) < volume.Size.Z / 2 + around;

    private static float Depth(Collider volume) => MathF.Min(volume.Size.X, volume.Size.Z);

    /// <summary>Of the circle that a model covers on the ground.</summary>
    private static float Radius(Prop prop) => prop.Model is { Mesh: var mesh } ? MathF.Min(mesh.High.X, mesh.High.Z) * prop.Object.Scale.X : 0;

    /// <summary>
    /// Floors may be joined only by a ShiftHeroPosition and not by the mesh, so the arrival points
    /// of these, inactive ones too, serve as starts beside the hero's own position.
    /// </summary>
    private static bool Reaches(Playthrough game, Vector3 place, float near) =>
        NavQuery.Nearest(place, near, out var stand) && World.FindAll<ShiftHeroPosition>(inactiveToo: true)
            .Select(way => way.appearPosition.Position).Prepend(game.HeroObject.Position).Any(from => NavQuery.Find(from, stand, new NavPath()));
}
