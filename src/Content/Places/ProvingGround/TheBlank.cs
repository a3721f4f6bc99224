using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>
/// The Blank: a concrete field for trials, swept daily by one cadaver. It shows roofs, dark rooms, portals, floors and shortcuts, to be walked
/// through and copied from: <c>./play --scene TheBlank</c>
/// </summary>
[ContentModule]
internal static class TheBlank
{
    private const float TrackZ = -18, TrackEnd = 24;

    private static readonly TerrainPalette concrete = TerrainPalette.Country with { PavingStyle = PavingStyle.Slabs, Paving = Rgb(0xD8D6CE) };

    private static readonly Model broom = new(() => new MeshKit(2129).Paint(Plank).Rod(new(0, -0.9f, 0), new(0, 0.7f, 0), 0.02f)
        .Paint(Mustard, 0.1f).Cuboid(0, -1.15f, 0, 0.4f, 0.28f, 0.08f), loose: true);

    private static readonly Model trolley = new(() =>
    {
        var kit = new MeshKit(2131).Paint(Linen).Cuboid(0, 0.25f, 0, 1.2f, 0.5f, 2, 0.08f).Paint(Charcoal)
            .Cuboid(0, 0.75f, -0.2f, 0.8f, 0.35f, 0.9f, 0.05f);
        for (int wheel = 0; wheel < 4; wheel++)
            kit.Paint(Tyre).Rod(new((wheel % 2 - 0.5f) * 1.1f, 0.25f, wheel / 2 * 1.3f - 0.65f),
                new((wheel % 2 - 0.5f) * 1.4f, 0.25f, wheel / 2 * 1.3f - 0.65f), 0.25f, 10);
        return kit.Paint(Red).Mark(new(0, 0.55f, 1.01f), 0.5f, 0.3f);
    }, tall: true);

    public static void Register() => Catalogue.AddScene(nameof(TheBlank), _ => Build(SceneName.TheBlank));

    public static Site Build(SceneName scene)
    {
        var site = new Site(concrete, growth: 0, size: 96);
        var field = Region.Box(0, 0, 68, 56);
        site.Walkable(field);
        site.Paint(GroundCover.Paving, field);
        site.Light(hour: 12);
        Sweeper(site);
        Shadow(site);

        // Roofs: one that lifts, one over three rooms, one that is gone for good, and a room behind a door.
        new House(site, Timber.Parts, -28, 22, "+-+-+-+", "|. . .|", "+     +", "|. . .|", "+-+d+-+").Roof(Roofs.Tin);
        new House(site, Masonry.Brick, -18, 22, "+-+-+-+-+", "|. .|t t|", "+   d   +", "|. .|t t|", "+-+-+d+-+", "|. . . .|", "+d+-+-+-+")
            .Roof(Roofs.Slates);
        new House(site, Masonry.Concrete, -6, 22, "+-+-+-+", "|. . .|", "+ +-+-+", "|.|    ", "+d+    ").RoofUntilEntered(Roofs.Felt, "Trial roof");
        var store = new House(site, Masonry.Laboratory, 4, 22, "+-+-+-+", "|. . .|", "+-+D+-+", "|t t t|", "+-+d+-+");
        Doors.Plain(store.Doorways[0], "Trial store").Darkens(store);

        // Doors that levers open; the second is open for good.
        var bunker = new House(site, Masonry.Steel, 14, 22, "+-+-+-+", "|. . .|", "+     +", "|. . .|", "+-+ +-+");
        site.Bunker(site.Point("Gate", new(17, 18)), "TrialBunker", bunker.Darkness());
        site.Lever(14, 16, "TrialBunker", comesBack: true);
        Shutters.StaysOpen(site.Point("Lasting door", new(25, 18)), 2, "Trial door", "TrialDoor");
        site.Lever(28, 16, "TrialDoor");

        site.Portal(new(-28, 4), 180, to: new(28, 0), facing: new(20, 0)).Brings(1, Bestiary.Key(Breed.Walker));
        site.FloorWay(new(-20, 4), new(2, 1), to: new(-20, -4), facing: new(-20, -10), FloorPicture.Stairs, floor: 2);
        site.Shortcut(new(8, 6), 180, "Trial shortcut");
        Track(site);
        site.Arrive(scene, new(-17, 12), new(-17, 15));
        site.Finish(hasLoot: false);
        return site;
    }

    /// <summary>The field is clean. It has been clean since 1984.</summary>
    private static void Sweeper(Site site)
    {
        var sweeper = site.Put(Catalogue.Find<CreatureModel>("Models/Clerk")!, -30, -10, 90, Gaits.Lurch, broom).Object;
        sweeper.Add<PathMover>(way =>
        {
            way.Points = [.. Enumerable.Range(0, 400).Select(i => new Vector3(i % 4 is 1 or 2 ? 30 : -30, 0, -8 - i / 2 % 8))];
            way.Speed = 0.9f;
        }).StartMoving();
    }

    /// <summary>A patient who has read that one should walk in step, and is two lanes over.</summary>
    private static void Shadow(Site site)
    {
        var walker = site.Put(Catalogue.Find<CreatureModel>("Models/Patient")!, -13, 9, 0, Postures.Idle).Object;
        walker.Name = "In step";
        walker.Get<ClipPlayer>()?.Destroy();
        walker.Add<Animator>(animator => animator.Controller = new()
        {
            States = [new("Stand", Postures.Idle), new("Walk", Gaits.Walk)],
            Transitions = [new("Stand", "Walk", "ForwardVelocity > 0.05", 0.2f), new("Walk", "Stand", "ForwardVelocity < 0.05", 0.2f)],
        });
        walker.Add<NavAgent>(agent => agent.TurnsItself = false);
        walker.Add<Character.PlayerCharacterController>();
    }

    /// <summary>A test drive that nobody has stopped: what leaves the track at one end comes in at the other.</summary>
    private static void Track(Site site)
    {
        site.Lay(Stock.YellowLine, 2, new(-TrackEnd, TrackZ - 1.6f), new(TrackEnd, TrackZ - 1.6f));
        site.Lay(Stock.YellowLine, 2, new(-TrackEnd, TrackZ + 1.6f), new(TrackEnd, TrackZ + 1.6f));
        var start = new SceneObject("Track's beginning", site.Ground) { LocalPosition = new(-TrackEnd, 0, TrackZ), LocalRotation = Euler.Of(90) };
        new SceneObject("Track's end", site.Ground) { LocalPosition = new(TrackEnd, 0, TrackZ), LocalRotation = Euler.Of(90) }
            .WithVolume(3, 1).Add<TeleportMobileRun>(end => end.teleportOut = start);
        var car = new SceneObject("Test drive", site.Ground) { Tag = "Car", LocalPosition = start.Position, LocalRotation = start.Rotation };
        car.Shows(trolley);
        car.Add<Collider>(solid => { solid.Size = new(1.2f, 0.6f, 2); solid.Centre = new(0, 0.6f, 0); });
        car.Add<Body>(body => { body.UsesGravity = false; body.Damping = 0; body.Velocity = new(9, 0, 0); });
    }
}
