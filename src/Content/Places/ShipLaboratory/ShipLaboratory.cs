using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>
/// The Field Laboratory, in the hold of the Constant. From the lobby three wings lead north, of which one is open: red past the drawers,
/// yellow through the labelling room, green straight on. Behind them lie the Director's office, the flooded end and the pump room.
/// </summary>
internal sealed partial class ShipLaboratory : Place
{
    /// <summary>The name of its object.</summary>
    public const string Safe = "Company safe";

    /// <summary>Where the doors of the three wings are.</summary>
    private const float RedDoor = -14, YellowDoor = -2, GreenDoor = 10, Doors = -8;

    /// <summary>The plates of the hold, with rust in their joints, are seen as far as the neon reaches.</summary>
    private static readonly TerrainPalette bilge = TerrainPalette.Nothing with
    {
        IsSteel = true, Paving = Rgb(0x4C6064), Moss = Rgb(0x7A4A30), Water = (Rgb(0x28504C), Rgb(0x14302F), Rgb(0x0C1A1E)),
    };
    private static readonly Vector3 neon = new(0.6f, 1.35f, 1.1f);

    public override InnerLocationConfiguration Entry { get; } = new()
    {
        name = "Field Laboratory", sceneToLoad = SceneName.Cargo_Ship_Inside, difficulty = DifficultyLevels.D3,
    };

    public override TypeScene Renewal => TypeScene.afterPastTime;
    public override Postcard Postcard => new(-3, -1, Turn: 12, Distance: 0.9f);

    protected override Site Build()
    {
        var site = new Site(bilge, size: 80);
        site.Light(indoors: new(0.06f, 0.09f, 0.095f));
        site.Water(Region.Box(4, 12, 21, 7.6f), new Flora { Bank = [] }, beach: 0.5f, isStill: false);
        site.Take(4, 12, 14);
        var house = new House(site, Masonry.ShipsLaboratory, -19, 16,
            "+-+-+-+-+-+-+-+-+-+-+-+-+-+-+-+-+      ",
            "|t t t t t t|                          ",
            "+           +                          ",
            "|t t t t t t|                          ",
            "+           +                          ",
            "|t t t t t t|                          ",
            "+           +                          ",
            "|t t t t t t|                          ",
            "+-+-+-+ +-+-+                   +-+-+-+",
            "|. . . . . . . . . . . . . . . .|t t t|",
            "+                               +     +",
            "|. . . . . . . . . . . . . . . . t t t|",
            "+-+-+ +-+-+-+-+-+ +-+-+-+-+-+ +-+     +",
            "|t t t t| |. . . . . . . .| |t t|t t t|",
            "+       + +               + +   +-+-+-+",
            "|t t t t| |. . . . . . . .| |t t|      ",
            "+       + +               + +   +-+-+-+",
            "|t t t t| |. . . . . . . .| |t t|t t t|",
            "+       + +               + +   +     +",
            "|t t t t| |. . . . . . . .| |t t|t t t|",
            "+       + +               + +   +     +",
            "|t t t t| |. . . . . . . .| |t t|t t t|",
            "+       + +               + +   +     +",
            "|t t t t| |. . . . . . . .| |t t|t t t|",
            "+-+-+ +-+-+-+-+-+ +-+-+-+-+-+ +-+-+ +-+",
            "    |. . . . . . . . . . . . . . . . .|",
            "    +                                 +",
            "    |. . . . . . . . . . . . . . . . .|",
            "    +                                 +",
            "    |. . . . . . . . . . . . . . . . .|",
            "    +-+-+-+-+-+-+-+-+-+ +-+-+-+-+-+-+-+");
        site.Walkable(house.Floor + Region.Box(4, -15, 2, 4));
        site.Paint(GroundCover.Paving, !house.Floor.Cached);
        Lobby(site, house);
        Wings(site, house);
        Office(site, house);
        FloodedEnd(site);
        PumpRoom(site, house);
        Ways(site);

        site.Arrive(Scene, new(4, -10.4f), new(0, -9));
        site.Exit(SceneName.Cargo_Ship, new(4, -16.2f), new(2, 1.4f));
        return site;
    }

    private static void Lobby(Site site, House house)
    {
        site.Put(stairs, 4, -15, 0);
        site.Put(Stock.Arrows, 4, -13, scale: 0.6f, lift: 0.06f);
        house.Put(Stock.Desk, 5.2f, 12.3f);
        house.Put(Stock.Seats[1], 11, 11.85f);
        house.Put(Stock.Plant, 9.4f, 11.8f);
        house.Put(Stock.VendingMachine, 1.85f, 13.6f, 90);
        house.Put(Stock.NoticeBoard, 14.4f, 11.7f).WithRemarks("Verb/Read", "BeamNotice");
        house.Put(Stock.Papers[0], 6.6f, 13.4f, 30);
        house.Put(Stock.LockerRow, 3.6f, 11.75f);
        house.Put(Stock.TicketPost, 6.8f, 12);
        house.Put(Stock.Trolley, 4, 14, 80);
        house.Put(Stock.Files, 8, 14.1f, 20);
        house.Put(Stock.BlueBarrel, 13.4f, 14.1f);
        house.Put(Stock.Wheelchair, 17.8f, 14, 300);
        Lights(site, (-12, -11), (-3, -11), (6, -11), (15, -11));

        // The store is worth a look, and no quest leads into it. Its code is the size of the slipper, and the number of the Director's cups.
        var beams = site.LaserGate(new(16, Doors), 90, off: 0).Object;
        var glow = site.Lamp(16, 1.2f, Doors, new(3, 0.4f, 0.3f), 3.5f).Object;
        var rail = site.Put(Stock.Railings, 16, Doors - 0.55f); // these never rest, so nobody stumbles into them
        site.Keypad(new(14.5f, Doors - 0.5f), 180, "716", "CodeLock/Note_Slipper").Hides(beams, glow, rail);
        site.Container(Containers.WeaponCase, 15, -1.2f, "Confiscated weapons", tier: 2)
            .Treasures((ItemName.WeaponUnique_ClockworkPistolTier2, 1), (ItemName.Resources_WeaponRepairKit, 1));
        site.Container(Containers.MedicineCabinet, 17.4f, -1, "Laboratory stores", tier: 2);
        house.Put(Stock.ArmyBoxes, 18, 10, 20);
        Lights(site, (16, -3));
    }

    private static void Wings(Site site, House house)
    {
        foreach (float row in (float[])[6.4f, 7.4f, 9.4f]) house.Put(Stock.Drawers, -0.2f, row, 90);
        house.Put(Stock.OpenDrawer, -0.2f, 8.4f, 90);
        house.Put(Stock.Trolley, 2.9f, 8, 10);
        house.Put(Stock.Drip, 3, 7);
        house.Put(Stock.BedScreen, 0.6f, 10.8f, 160);
        site.Lamp(-15, 2.1f, -2, new(2.4f, 0.6f, 0.5f), 8, 0.25f);

        var tank = house.Put(slipperTank, 6.9f, 8.2f, 135);
        tank.WithRemarks("Verb/LookInto", "SlipperTank");
        tank.Need<SimpleInteractionObject>().MaximumInteractionDistance = 2.4f;
        site.Lamp(-3.2f, 1.6f, -2.4f, new(0.5f, 2.2f, 1.4f), 6, 0.08f);
        site.Hum("bubbling", -4.2f, 1, -1.4f);
        foreach (float row in (float[])[6.2f, 7.3f, 9.3f, 10.4f]) house.Put(jarShelf, 4.72f, row, 90);
        foreach (var (column, row) in new[] { (10f, 7f), (11, 7), (10, 9.4f), (11, 9.4f), (6.4f, 11.1f) }) house.Put(Stock.LabBench, column, row);
        foreach (float column in (float[])[6, 6.7f, 11.4f, 12.1f]) house.Put(Stock.SpecimenTank, column, 5.9f);
        foreach (var (column, row) in new[] { (10.2f, 7.6f), (11.2f, 10) }) house.Put(Stock.Stool, column, row);
        foreach (var (i, (column, row)) in new[] { (9f, 10.6f), (11.8f, 8.3f), (5.8f, 9.6f), (9.2f, 6.3f) }.Index())
            house.Put(Stock.Papers[i % 2], column, row, i * 70);
        Lights(site, (3, 0), (2, -5.6f), (-6, -5.6f), (-6, 2));
        LabellingRoom.Trial(site, 5.2f, -5.6f, 200);
        LabellingRoom.Sign(site, new(-1, -1), new(15, 13), door: new(YellowDoor + 1.7f, 0, Doors - 0.5f));

        house.Put(Stock.LockerRow, 15.25f, 6.6f, 270);
        house.Put(Stock.Plant, 15.1f, 10.8f);
        Lights(site, (11, -2));
    }

    private static void Office(Site site, House house)
    {
        house.Put(Stock.Rug, 2.6f, 1.8f, 0);
        house.Put(Stock.OfficeDesk, 1.2f, 1.3f, 90);
        house.Put(Stock.Armchair, 0.3f, 1.3f, 90);
        house.Put(Stock.Bookcase, 1, -0.3f);
        house.Put(Stock.FilingCabinets, 2.1f, -0.25f);
        house.Put(Stock.Plant, 0, 3);
        house.Put(Stock.Sofa, 5.1f, 1.8f, 270);
        house.Put(Stock.Papers[1], 1.6f, 2.4f, 40).WithRemarks("Verb/Read", "CupInventory");
        var strongbox = house.Put(safe, 4.2f, 0.1f, 170);
        strongbox.Name = Safe;
        strongbox.Reusable("Verb/Open", "Thing/CompanySafe");
        site.Lantern(-15.6f, 12.9f, lift: 0.8f, reach: 7);
        Lights(site, (-10, 12));
        site.Glade("Director", new(-13.3f, 12), 1, turn: 140);
    }

    private static void FloodedEnd(Site site)
    {
        site.Bridge(new(6, 7.4f), new(6, 13.4f));
        site.Point("FarEnd", new(6, 12.4f));

        // From here one is back at the lobby without passing a wing that has shut meanwhile. The staff know that too.
        site.Bridge(new(-2, 7.4f), new(-2, 9.8f));
        site.Crossing(Region.Circle(-2, 11, 1.6f));
        site.Portal(new(-2, 11), 180, to: new(-7, -10.6f), facing: new(-1, -11))
            .Brings(1, Bestiary.Key(Breed.Walker, trade: Trade.Clerk), Bestiary.Key(Breed.Walker, trade: Trade.Patient));
        site.PortalOut(SceneName.Cargo_Ship, new(-7, -12.9f), 0);
        foreach (var (model, x, z, turn) in new[]
        {
            (Stock.SpecimenTank, -3f, 14.4f, 0f), (Stock.SpecimenTank, 11, 14.6f, 0), (Stock.FilingCabinets, 1, 14.8f, 170),
            (Stock.LabBench, 1.9f, 11.8f, 160), (Stock.Chair, 9.4f, 11.4f, 40), (Stock.BlueBarrel, 12.6f, 12, 0), (jarShelf, 8.4f, 15.2f, 180),
        }) site.Decorate(model, new(x, z), turn, lift: Terrain.WaterLevel - 0.35f - site.Land.Height(x, z));
        foreach (float x in (float[])[-5, -3, 1, 9.6f]) site.Put(Stock.Sandbags, x, 7.4f, x * 2);
        site.Put(Stock.TrafficCone, 4.2f, 7.2f);
        site.Lamp(6, 2, 12, new(1, 2.6f, 2.4f), 9, 0.35f);
        site.Hum("dripping", 4, 1, 12, far: 16);
        Lights(site, (-13, 6), (-3, 6), (8, 6));
    }

    /// <summary>Its door belongs to the quest that needs it.</summary>
    private static void PumpRoom(Site site, House house)
    {
        house.Put(Stock.Genset, 18.5f, 5.3f, 90);
        house.Put(Stock.Sandbags, 17, 6.65f);
        house.Put(Stock.CableDrum, 18.5f, 6.5f, 40);
        Lights(site, (16, 5));
        site.Glade("PumpRoom", new(11.2f, 4.8f), 1);
    }

    /// <summary>Only the lobby's end of a wing is ever shut, so a change of way locks nobody in.</summary>
    private static void Ways(Site site)
    {
        site.Ground.FloorLine(Red, new(3.6f, -12), new(3.6f, -11.4f), new(RedDoor, -11.4f), new(RedDoor, 5), new(-12.4f, 5), new(-12.4f, 9));
        site.Ground.FloorLine(Mustard, new(4, -12), new(4, -10.8f), new(YellowDoor, -10.8f), new(YellowDoor, 5.6f), new(-12, 5.6f), new(-12, 9));
        site.Ground.FloorLine(Rgb(0x48A860), new(4.4f, -12), new(4.4f, -11.4f), new(GreenDoor, -11.4f), new(GreenDoor, 6.2f), new(-11.6f, 6.2f),
            new(-11.6f, 9));
        site.Ground.Add<CargoLabWayManager>(ways =>
        {
            ways.RedWay = Way("Red way", YellowDoor, GreenDoor);
            ways.YellowWay = Way("Yellow way", RedDoor, GreenDoor);
            ways.GreenWay = Way("Green way", RedDoor, YellowDoor);
        });

        SceneObject Way(string name, params float[] shutDoors)
        {
            var way = new SceneObject(name, site.Ground);
            foreach (float x in shutDoors) way.Barrier(Bulkhead, new(x, Doors), 180, new(2, 2, 0.3f)).WithRemarks("Verb/Read", "ShutBulkhead");
            return way;
        }
    }

    private static void Lights(Site site, params (float X, float Z)[] spots)
    {
        foreach (var (x, z) in spots) site.Lamp(x, 2.2f, z, neon, 7, 0.04f);
    }

    protected override void Plan(SpawnPlan plan)
    {
        SpawnPoint drawers = plan.Area(-14.6f, -2, 1.5f), benches = plan.Area(3, -1.4f, 1.9f), hall = plan.Area(2, 5.6f, 1);
        plan.Shelves((-17.6f, 6, 90), (5.6f, -6.8f, 200), (-12.2f, -6.6f, 200), (12.2f, 7.3f, 220));
        plan.Leave((Containers.SupplyCrate, 1, 1), (Containers.MedicineCabinet, 1, 2), (Containers.Suitcase, 1, 1));

        plan.Trade = Trade.Clerk;
        plan.Staff(Breed.Walker, 2, 2, benches);
        plan.Staff(Breed.Walker, 1, 2, drawers, trade: Trade.Patient);
        plan.Staff(Breed.Robot, 1, 1, hall, junior: true);
    }
}
