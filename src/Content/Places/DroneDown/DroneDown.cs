/*
 * Lays out the event place where a drone has come down. Build paints the ground, sets four scenes
 * on it, lets the forest fill what is not kept open and adds the way in; Plan then spreads
 * gatherables, shelves and enemies over the glades. Wreck places its quest objects through Spot
 * and Held, as offsets from crash, and makes them before it hands them to DroneHunt_Controller.
 * The other three scenes are dressing at fixed coordinates, so they do not follow when crash
 * moves.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>Drone Down: a skid mark through the heather at dusk, and at its end one rotor that is still turning.</summary>
internal sealed partial class DroneDown : EventPlace
{
    public const string Quest = "Event_DroneHunt";
    /// <summary>
    /// The escape stands for the Cyrillic capital Es, which looks like a Latin C. The enum member
    /// is spelt with it, and a Latin C typed here would name another member.
    /// </summary>
    public const LocationNameKey MapKey = LocationNameKey.Drone\u0421rashEvent;

    /// <summary>The objects that the quest names.</summary>
    public const string Drone = "Drone", Rotor = "DroneArm", Battery = "DroneBattery", Chest = "Drone's case", Parts = "Drone's parts";

    /// <summary>
    /// It must stay above skid: static fields are set in the order they are written, and skid would
    /// otherwise end at (0, 0).
    /// </summary>
    private static readonly Vector2 crash = new(2, 4);

    private static readonly TerrainPalette soil = TerrainPalette.Country with
    {
        Grass = Paints.Rgb(0x6C7C5C), GrassLush = Paints.Rgb(0x5C6C5C), GrassDry = Paints.Rgb(0x8C8670), Mud = Paints.Rgb(0x40362E),
        Moss = Paints.Rgb(0x66705C), Litter = Paints.Rgb(0x58585C),
    };

    /// <summary>Gorse, and no heather: those who are overgrown with violet crystals would be lost before violet blossoms.</summary>
    private static readonly Model[] gorse = Stock.Variants(2, i =>
        Stock.Low(() => Woodland.Thicket(i + 9, Paints.Rgb(i == 1 ? 0x66785A : 0x5C7068), Paints.Rgb(0xD6A54A)), 1.5f, 1, 1.5f));

    /// <summary>
    /// Four shards, the first teal and the rest linen, each with a diced length.
    /// </summary>
    private static readonly Model splinters = new(() =>
    {
        var kit = new MeshKit(54).Rough(0.05f);
        return kit.Around(4, i => kit.Paint(i == 0 ? Paints.Teal : Paints.Linen)
            .Cuboid(0, 0.05f, kit.Dice(0.3f, 1), kit.Dice(0.15f, 0.6f), 0.04f, 0.2f));
    });

    /// <summary>
    /// Gorse is spread twice, so each bush has two entries in Trees and Hedge against one for a
    /// tor. Low takes entries 1 and 2 of the heath's own list, which must therefore hold at least
    /// three.
    /// </summary>
    private static readonly Flora moor = Flora.Heath with
    {
        Trees = [.. gorse, .. gorse, .. Stock.Tors, Stock.Snags[0]], Hedge = [.. gorse, .. gorse, Stock.Tors[0]], Middle = [.. gorse, .. Stock.Slabs],
        Low = [Flora.Heath.Low[1], Flora.Heath.Low[2]], Patches = [GroundCover.Moss, GroundCover.Gravel],
    };

    /// <summary>
    /// The furrow ends at crash. The trail of splinters in Wreck follows the same course in numbers
    /// of its own, so both must be moved together.
    /// </summary>
    private static readonly Region skid = Region.Way(1.6f, new(22, -10), new(12, -3), crash).Ragged(0.3f);

    /// <summary>
    /// Four circles overlap into one glade, but the one at (10, 16) lies about 17.49 from the
    /// middle while their radii add up to 17.5. The line from (4, 7) is what makes a real passage
    /// to it.
    /// </summary>
    private static readonly Region open = OpenGround(
        Region.Circle(1, 1, 11) + Region.Circle(-14, 9, 8) + Region.Circle(17, -6, 8) + Region.Circle(10, 16, 6.5f) + Region.Circle(-11, -9, 6)
        + Region.Line(3, new(4, 7), new(10, 16)));

    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Drone Down", nameKey = MapKey, sceneToLoad = SceneName.Event_DroneHunt, canUpdate = false, difficulty = DifficultyLevels.D2,
        _iconsItems = [Resources_Wiring, Resources_ElectricMotor, Heal_PainkillerSyringe, Resources_ScrapMetal, Weapons_Revolver],
    };

    /// <summary>
    /// The first two numbers repeat crash by hand and will not follow it.
    /// </summary>
    public override Postcard Postcard => new(2, 4, Hour: 19.3f, Distance: 0.9f);

    protected override Site Build()
    {
        var site = new Site(soil, size: 108);
        site.OpenSky();
        site.Walkable(open);
        site.Cliff(Region.Box(-12, 44, 90, 40, turn: -10).Ragged(), height: 3);
        // Earth covers the furrow widened by 0.8 and the mud comes after it at the furrow's own
        // width, so that a rim of earth is left on either side.
        site.Paint(GroundCover.Earth, Approach + skid.Grown(0.8f) + Region.Circle(crash.X, crash.Y, 4.4f).Ragged());
        site.Paint(GroundCover.Mud, skid);
        site.Paint(GroundCover.Gravel, Region.Circle(-15, 11, 4).Ragged());

        Wreck(site);
        ServiceCall(site);
        Watchers(site);
        Accused(site);

        // OpenGround cuts the approach off at its box, but here it is taken whole and 2 wider, so
        // trees keep off the road even beyond the ground one can walk on.
        site.Forest(!(open + Approach.Grown(2)), moor);
        site.Dress(moor);
        ArriveFromTheSouth(site);
        return site;
    }

    protected override void Plan(SpawnPlan plan)
    {
        // Each area lies within one of the outer circles of open. Whoever moves a glade has to
        // move its area too, or things will grow and stand in the woods.
        SpawnPoint van = plan.Area(-12, 7, 2.5f), furrow = plan.Area(18, -6, 3), north = plan.Area(10, 16, 3), west = plan.Area(-11, -9, 3);
        plan.Grow(Gatherables.Scrap, 1, 3, furrow, north);
        plan.Grow(Gatherables.Herbs, 1, 2, west, north);
        plan.Grow(Gatherables.IronOre, 1, 1, north);
        plan.Shelves((12, 18, 170), (21, -4, 200), (-13, -8, 140));
        plan.Leave((Containers.SupplyCrate, 1, 2));
        plan.Trade = Trade.Clerk;
        plan.Staff(Breed.Walker, 2, 2, van, junior: true);
        plan.Staff(Breed.Wolf, 1, 2, north, junior: true);
        plan.Staff(Breed.Crawler, 1, 1, furrow);
    }

    private static void Wreck(Site site)
    {
        site.Take(crash.X, crash.Y, 5);
        var drone = Spot(site, Drone, 0, -0.6f);
        Craft(drone, new(0, 0, 0.6f), DroneHunt_Controller.RepairedFlight, TakesOff);
        drone.Reusable("Verb/OpenBox", "Thing/DroneHatch", seconds: 2, reach: 2).CanInteract = false;
        drone.Add<DroneHunt1OnApplyInteraction>();

        var arm = Spot(site, Rotor, -2.4f, -0.6f);
        arm.Broken(Rotor, ItemManager.database[Resources_Wiring].icon, Quest, RepairOptions.Set5);
        arm.Add<DroneHunt2OnApplyInteraction>();
        var battery = Spot(site, Battery, 2.4f, 0.2f);
        battery.Reusable("Verb/Dismantle", "Thing/DroneBattery", seconds: 3, reach: 2);
        battery.Add<DroneHunt3OnApplyInteraction>();
        // Both get their model and are then switched off, so the controller receives them
        // inactive.
        foreach (var choice in (SceneObject[])[arm, battery])
        {
            choice.Stand(choice == arm ? burntWires : batteryPack, default, 30);
            choice.SetActive(false);
        }

        // The drone stands 0.6 south of crash, so 2.6 forwards of it is 2 north of crash: the very
        // spot of the second drone, whose craft starts 14 above. Move one and the fetcher is no
        // longer over its load.
        var cargo = new SceneObject("Cargo", drone) { LocalPosition = new(0.4f, 0, 2.6f) }.Add<Prop>(prop => prop.Model = pod).Object;
        var colleague = Spot(site, "Second drone", 0.4f, 2);
        var body = Craft(colleague, new(0, 14, 0), DroneHunt_Controller.SecondFlight, Fetches);
        body.Add<FlyingDrone>(fetcher => { fetcher.takingObject = cargo; fetcher.parentObject = body; });
        colleague.SetActive(false);

        var parts = Held(site, Containers.ToolChest, Parts, 2.6f, -2.4f);
        parts.Need<InventoryItemPercentageLootGenerator>().GeneratorSettings = LootTables.Of("DroneParts", tier: 2);
        // Mind the names: RepairObject is the rotor arm, and BrokenObject is the battery.
        site.Point("Crash", crash).WithVolume(13, 13).Add<DroneHunt_Controller>(script =>
        {
            script.DroneObject = drone;
            script.RepairObject = arm;
            script.BrokenObject = battery;
            script.secondDrone = colleague;
            script.DroneParts = parts;
            script.ChestObject = Held(site, Containers.WeaponCase, Chest, -0.6f, -3);
            script.Loot = LootTables.ByHero("DroneCargo");
        });
        site.Lamp(crash.X, 2.4f, crash.Y - 1, new(2.4f, 1.8f, 3.6f), 9, flicker: 0.2f);
        site.Mark(Stock.Scorch, crash.X + 0.2f, crash.Y - 0.8f, 40, 2.6f);
        // Six steps of 1.1 radians end at 5.5, short of a full turn of 6.28, so the ring around
        // the wreck does not run into its own start.
        for (int i = 0; i < 6; i++) site.Mark(splinters, crash.X + MathF.Sin(i * 1.1f) * 3.2f, crash.Y + MathF.Cos(i * 1.1f) * 2.6f, i * 50, 0.7f);
        site.Put(Stock.RootPlate, 13, -6.4f, 130);
        site.Put(Stock.Snags[0], 22, -12);
        // From (21, -9.4) towards the wreck, nine pieces in all; the sine throws each up to 1.6
        // off the line.
        for (int i = 0; i < 9; i++) site.Mark(splinters, 21 - i * 1.9f, -9.4f + i * 1.3f + MathF.Sin(i * 2) * 1.6f, i * 70);
    }

    /// <summary>The Institute sent a man to mend it, three years before it fell.</summary>
    private static void ServiceCall(Site site)
    {
        site.Put(Stock.Van, -18, 12, 20);
        site.Put(Stock.Floodlight, -13, 14, 140);
        site.Lantern(-13.4f, 12);
        site.Put(Stock.Deckchair, -11, 13, 150).WithRemarks("Verb/Read", "ServiceSheet");
        site.Put(Stock.Tors[0], 7, 19);
        site.Put(Stock.Tors[1], -14, -12, 70);
        site.Put(Stock.SurveyPole, 8, 9);
        site.Put(Stock.Telescope, -9.4f, 13.4f, 110);
        // From beside the van to the foot of the floodlight.
        site.Lay(Stock.Cable, 2, new(-16.6f, 12), new(-13, 13.6f));
    }

    /// <summary>Three Observers saw it fall, and wrote that down.</summary>
    private static void Watchers(Site site)
    {
        site.Paint(GroundCover.Earth, Region.Circle(-10.4f, -7.8f, 2.4f).Ragged(0.5f));
        // The chairs step down a diagonal across the bare patch, the middle one almost at its
        // centre. Their turns of 38, 45 and 52 spread around the bearing to crash, about 47
        // degrees from north.
        for (int i = 0; i < 3; i++) site.Put(OldStation.FoldingChair, -11.6f + i * 1.2f, -6.4f - i * 1.2f, 38 + i * 7);
        site.Put(Stock.Telescope, -8.8f, -6, 45);
        site.Put(doNotHelp, -7.4f, -10.4f, 150);
        site.Lantern(-10, -5.4f, reach: 7);

        // This is close to where the hero arrives, at (4.4, -19), and far from the chairs.
        site.Put(nest, 0.2f, -19.2f, 150);
        site.Lamp(0.6f, 3.4f, -19.8f, new(3, 1.6f, 4.4f), 7, flicker: 0.4f);
        for (int i = 0; i < 3; i++) site.Mark(splinters, 1.2f + i * 0.7f, -19.2f - i * 0.5f, i * 80, 0.6f);
    }

    /// <summary>The Insurer has opened a file on whoever stood in the way.</summary>
    private static void Accused(Site site)
    {
        site.Paint(GroundCover.Earth, Region.Circle(-6.6f, 4.6f, 2.6f).Ragged(0.5f));
        site.Put(tree, -7.4f, 4.6f, 135);
        site.Put(admitsNothing, -9.6f, 2.2f, 145).WithRemarks("Verb/Read", "TreesCase");
        site.Mark(outline, -4, 7.4f, 20);
        site.Take(-4, 7.4f, 2);
        // Each position takes the exhibit of the same index, so exhibits needs at least four.
        foreach (var (i, (x, z)) in new[] { (-5.6f, 5.2f), (-2.4f, 6), (-4.6f, 9.4f), (-7.6f, 8.2f) }.Index()) site.Mark(exhibits[i], x, z, 140);
        site.Lay(Stock.YellowLine, 2, new(-9, 7.2f), new(-4.4f, 11.2f));
        site.Lamp(-5.4f, 2.2f, 5, new(4, 3, 1.8f), 8);
    }

    /// <summary>
    /// The rotor, at -2.4 east and -0.6 north, comes to (-0.4, 3.4).
    /// </summary>
    private static SceneObject Spot(Site site, string name, float east, float north) => site.Point(name, crash + new Vector2(east, north));

    private static SceneObject Held(Site site, string container, string name, float east, float north)
    {
        var held = site.Container(container, crash.X + east, crash.Y + north, name).HeldBack();
        held.Name = name;
        return held;
    }
}
