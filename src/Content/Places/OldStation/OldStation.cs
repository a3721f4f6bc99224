/*
 * Builds the Old Station location out of three regions: the lawn, the paths around and away from
 * it, and the open ground that takes in both. Ground paint, walkable area, forest, hedge and the
 * torn plan are all cut from these, so a change to one shows in several places. Build makes the
 * Site, paints it, and passes it to one helper after another, each adding props, triggers and
 * named points to its share of the grounds. Offices also makes a House and hands it on to
 * Doorways, which gives the doors their behaviour. The ways in and out come last.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>Old Station: the Observers' first post. Its dish points at the lawn, and its chairs face whoever comes up the drive.</summary>
internal sealed partial class OldStation : Place
{
    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Old Station", nameKey = LocationNameKey.Abandoned_observer_station, sceneToLoad = SceneName.Abandoned_observer_station,
        difficulty = DifficultyLevels.D4, updateDelay = 4 * 3600, _iconsItems = [Resources_ScrapMetal, Resources_Bolts, Resources_CopperOre],
    };

    private static readonly TerrainPalette soil = TerrainPalette.Country with
    {
        Grass = Paints.Rgb(0x6E9462), GrassLush = Paints.Rgb(0x58885C), GrassDry = Paints.Rgb(0xA29E6C), Earth = Paints.Rgb(0x8C8878),
        Trodden = Paints.Rgb(0xA8A498), Paving = Paints.Rgb(0xA0A6A8), Rock = Paints.Rgb(0xB0B4B4), Moss = Paints.Rgb(0x5C8064),
        Litter = Paints.Rgb(0x68705C),
    };

    /// <summary>
    /// Three strips 19 wide, each turned 60 degrees from the last, overlap in a hexagon whose sides
    /// lie 9.5 from the centre. Its corners reach about 11, well short of the strips' ends at 20,
    /// so the length of 40 does not shape it.
    /// </summary>
    private static readonly Region lawn = Region.Box(0, 0, 19, 40) & Region.Box(0, 0, 19, 40, turn: 60) & Region.Box(0, 0, 19, 40, turn: 120);

    /// <summary>
    /// Worked from left to right: the lawn is cut out of its own grown outline, which leaves a ring
    /// 2.4 wide, and the lines are joined on afterwards. The cut does not touch them, so they start
    /// 11 or 12 units from the centre to keep off the lawn. Static fields are set from top to
    /// bottom, so lawn, paths and open have to stay in this order.
    /// </summary>
    private static readonly Region paths = lawn.Grown(2.4f) - lawn + Region.Line(3, new(0, -70), new(0, -12))
        + Region.Line(2.4f, new(-11, 0), new(-24, 0), new(-30, 12), new(-30, 46)) + Region.Line(2.4f, new(11, 0), new(27, 0), new(27, 26))
        + Region.Line(2.4f, new(-1, 12), new(-1, 20)) + Region.Line(2, new(0, -24), new(24, -24)) + Region.Line(2, new(0, -24), new(-24, -22))
        + Region.Line(2, new(26.6f, -8), new(26, -20));

    /// <summary>
    /// Only the clearings get a ragged edge. The widened paths are added after that, so the
    /// raggedness cannot bite into a path and narrow it.
    /// </summary>
    private static readonly Region open = (Region.Circle(0, 0, 16) + Region.Box(0, 24, 34, 20, round: 3) + Region.Circle(-26, 0, 8)
        + Region.Circle(27, -2, 9) + Region.Circle(27, 24, 7) + Region.Circle(-30, 30, 6) + Region.Circle(24, -24, 7) + Region.Circle(-24, -22, 8)
        + Region.Circle(0, -26, 7)).Ragged(0.7f) + paths.Grown(1.6f);

    public override int MinLevel => 18;
    public override TypeScene Renewal => TypeScene.afterPastTime;
    public override Postcard Postcard => new(-1, 1, Hour: 12, Turn: 15, Distance: 1.5f);

    protected override Site Build()
    {
        var site = new Site(soil, growth: 0.6f, size: 128);
        site.OpenSky().Paint = new(0.97f, 1.01f, 1.08f);
        // The paths run on to z -70 in the south and 46 in the north. The box stops walkers at z
        // -42 and 42, just beyond the two ways out.
        site.Walkable(open & Region.Box(0, 0, 88, 84));
        site.Paint(GroundCover.Moss, lawn);
        site.Paint(GroundCover.Gravel, Region.Circle(28, -3, 7).Ragged());
        // The circle keeps the paving off the spot the torn plan marks as Hatch, so the ground
        // there matches the note beside it.
        site.Paint(GroundCover.Paving, paths - Region.Circle(21.4f, -27, 4.6f));
        Lawn(site);
        Offices(site);
        PowerHouse(site);
        Workshop(site);
        StrikersCamp(site);
        Masts(site);
        Recorders(site);
        site.Names(("Offices", -1, 26), ("PowerHouse", -29, 2), ("Yard", 28, -3), ("Camp", -26, -21));
        Furnish(site);
        // The forest takes whatever open leaves over, and the hedge follows open grown by 0.7, so
        // a clearing added to open moves both without further work.
        site.Forest(!open, flora);
        site.Edge(open.Grown(0.7f), clippedHedges, 1.9f);
        site.Dress(flora, !lawn.Grown(2), density: 0.55f);

        site.Driveway(site.Arrive(Scene, new(0, -30), new(0, -20)), from: new(0, -38), to: new(0, -27));
        site.WayOut(new(0, -40), new(8, 4), sign: new(-3.4f, -31), "ON FOOT/NO TRAINS");
        site.Exit(SceneName.MapScene, new(-30, 39.4f), new(6, 4)); // the guide's gate
        site.Put(Stock.Arrows, -30, 36, 0);
        return site;
    }

    private static void Lawn(Site site)
    {
        var mast = site.Put(dish, -2, 3, 140);
        mast.WithRemarks("Verb/Look", "GreatDish");
        mast.Part("Bowl", bowl).Add<Listener>();
        for (int i = 0; i < 10; i++) site.Put(FoldingChair, -4.4f + i % 5 * 1.3f + (i % 5 > 2 ? 2.4f : 0), -6.4f - i / 5 * 1.5f);
        site.Put(FoldingChair, 6.4f, -2, 20);
        // He sits on the second chair of the front row, where i = 1 gives x -3.1 and z -6.4. If
        // the spacing of the chairs changes, he has to move too.
        var observer = site.Person(TypeCharacter.Observer, -3.1f, -6.4f, 180, Bearing.Seated);
        observer.WithRemarks("Verb/Look", "SeatedObserver");
        // The volume is centred 2.6 units south of him, on the side the drive comes from, and its
        // radius of 7 takes it to z -16. It needs him as its NPC, so he has to be placed first.
        site.Spot("Before the chairs", new(-3.1f, -9), 0, room: 0).Volume(radius: 7).Add<SurvivorDestroyer>(chair => chair.NPC = observer);
        foreach (var (x, z) in new[] { (-2.6f, -14f), (13, 2.6f), (-13, 2.6f), (2, 14) }) site.StreetLamp(x, z);
        site.Glade("Lawn", new(5, 3), 3);
        site.Glade("Observer", new(3, -17), 2);
    }

    /// <summary>
    /// A hall, with the archive and the canteen to the west, and the listening room and the store to the east. The lights go on for visitors.
    /// </summary>
    private static void Offices(Site site)
    {
        // The numbers fit one unit to a character from the corner at (-14, 32), and two to a cell.
        // The hall's walls, at characters 10 and 16, fall on x -4 and 2, where the torn plan draws
        // them as well.
        var house = new House(site, Masonry.Laboratory, -14, 32,
            "+-+w+-+w+-+-+w+-+-+w+-+w+-+",
            "|t t t t t|. . .|t t t t t|",
            "+ + + + + + + + + + + + + +",
            "wt t t t tD. . .Dt t t t t|",
            "+ + + + + + + + + + + + + +",
            "|t t t t t|. . .|t t t t t|",
            "+-+-+-+-+-+ + + +-+-+-+-+-+",
            "|. . . . .|. . .|. . . . .|",
            "+ + + + + + + + + + + + + +",
            "w. . . . .d. . .D. . . . .|",
            "+ + + + + + + + + + + + + +",
            "|. . . . .|. . .|. . . . .|",
            "+-+-+-+-+-+-+D+-+-+-+-+-+-+");
        // Positions given to house.Put fit cells counted from the house's corner, while site calls
        // take world units. The control desks in columns 9 to 11 thus stand in the listening room,
        // which spans cells 8 to 12.
        foreach (float column in (float[])[0, 1.2f, 2.4f]) house.Put(Stock.FilingCabinets, column + 0.1f, -0.25f);
        house.Put(Stock.OfficeDesk, 0.4f, 1.8f, 90);
        foreach (float column in (float[])[9, 10, 11]) house.Put(Stock.ControlDesk, column, -0.15f);
        house.Put(Stock.PicnicTable, 1, 4.6f);
        house.Put(Stock.VendingMachine, -0.15f, 3.2f, 90);
        site.LockerRow(-3.3f, 31.5f, "Strikers' lockers", count: 5, filled: 2);
        house.Put(Stock.Plant, 5, 5);
        Furnish(site, house);
        // Five lamps and the neon hum are made switched off and kept in one array, so that a
        // single trigger can wake them together.
        SceneObject[] lamps = [.. from at in (Vector2[])[new(-9, 29), new(7, 29), new(-9, 23), new(-1, 25), new(7, 23)]
            select site.Lamp(at.X, 2.1f, at.Y, new(2, 2.5f, 2.5f), 6, 0.05f).Object.Off(), site.Hum("neon", -1, 2, 25, far: 8).Object.Off()];
        // The front door is at (-1, 20), so this circle lies just inside it and is crossed on the
        // way in.
        site.OnEntering<SetActiveObjectOnTrigger>(new(-1, 22), radius: 2.4f, visit => (visit.active, visit.objects) = (true, lamps));
        Doorways(site, house);
        site.Glade("StationRebelTraitor", new(7, 28.4f), 1.5f);
        site.Glade("SearchForRebelsFourthStation", new(-8, 23.6f), 1.5f);
        site.Glade("SuitFirstPoint", new(-6.6f, 30.6f), 1);
        site.Glade("ObserverStation_RescueOfAssistant", new(-9, 28), 1.5f);
    }

    private static void Doorways(Site site, House house)
    {
        // The indices fit the capital Ds of the floor plan, read row by row: archive, listening
        // room, store, front door. A D added or moved up there can shift which door gets which
        // behaviour.
        Shutters.Automatic<Broken_Open_Door>(house.Doorways[0], door => { door.tTrapEnabled = 0.6f; door.tTrapDisabled = 2.2f; });
        Shutters.Automatic<SimpleColliderDoorOpen>(house.Doorways[1]);
        var store = Doors.Picked(house.Doorways[2], "Store door");
        // The store spans x 2 to 12 and z 20 to 26, which puts its middle at (7, 23). A size of
        // 9.7 by 5.7 stays 0.15 inside the walls on each side and still covers the case and both
        // containers below.
        store.Hides(site, middle: new(7, 23), size: new(9.7f, 5.7f));
        NightShift(site, store);
        Shutters.Automatic<Broken_Open_Door>(house.Doorways[3], door => door.tTrapDisabled = 4);
        HiddenPlans.Case(site, SceneName.Abandoned_observer_station, 10.6f, 22, 270);
        site.Container(Containers.WeaponCase, 7, 25, "Observed weapons", tier: 3).Holding((Weapons_OfficersSabre, 1));
        site.Container(Containers.MedicineCabinet, 9.6f, 25.2f, "Observers' medicine", tier: 3);
    }

    private static void PowerHouse(Site site)
    {
        // Ruin is given the middle of the building, while the torn plan gives the north-west
        // corner: (-29, 2) here and (-32, 5) there are the same 6 by 6 walls.
        site.Ruin(-29, 2, 6, 6);
        site.Put(Stock.Genset, -30, 3.4f);
        site.OnEntering<DisabledContent>(new(-30, 3), 2);
        site.Put(Stock.FuelTank, -29, -5, 160);
        site.Put(Stock.CableDrum, -21, 4.6f, 40);
        site.LivePuddle(new(-21.6f, -4));
        // The two runs of fence stop at x -32 and -28, leaving a gap of four units for the path
        // that goes north along x -30.
        site.Row([Stock.WireFence], 2, new(-35, 33), new(-32, 34.6f));
        site.Row([Stock.WireFence], 2, new(-28, 34.6f), new(-25, 33));
        site.Put(Stock.RoadBarrier, -27.2f, 32.6f, 100); // the gate stands open
        site.Put(Lettering.Signpost("TOWER/STAFF ONLY"), -33, 31, 150).WithRemarks("Verb/Read", "TowerRoad");
        site.StreetLamp(-27.6f, 29);
        site.Glade("EntranceToStationControlCentre", new(-30, 31), 2.5f);
    }

    private static void Workshop(Site site)
    {
        site.Put(Stock.ShippingContainers[1], 33, 1, 10);
        site.Put(Stock.Pallets, 32, -6);
        site.Put(Stock.Sacks, 30.6f, -8);
        site.Put(Stock.Barrow, 24, -8, 60);
        site.StreetLamp(24.6f, 3);
        site.Put(mixer, 28.6f, -4.6f, 200).BrokenBench("Station mixer 1", BlueprintCategory.ConcreteMixer, RepairOptions.Set11, "concrete-mixer");
        site.Put(Stock.Shed, 21, 5, 160);
        site.OnEntering<DisabledDoorMessage>(new(21.5f, 3.6f), 0.7f); // at the door: whoever passes by has other things in mind
        site.Glade("Mixer", new(26, -5), 2);
    }

    /// <summary>
    /// Tent, flag and hearth make up the camp in the south-west. The rest is spread over the
    /// grounds, as far as the water tower in the north-east.
    /// </summary>
    private static void StrikersCamp(Site site)
    {
        site.Put(Stock.Tent, -27.6f, -17.6f, 140);
        site.Put(Stock.Flag, -23, -16);
        site.Hearth(-27, -24);
        site.Glade("StationRebelSpawn", new(-22, -21), 3);
        site.Glade("SearchForRebelsBillyStation", new(26, 25), 2.5f);
        site.Glade("AbandonedStationSecondExitPoint", new(26, -26), 2.5f);
        site.Put(Stock.Van, 21.8f, -19.3f, 45); // close along the hedge: nobody goes behind it
        site.Put(Stock.BusStop, -4, -19, 130);
        site.Put(Stock.WaterTower, 30.6f, 27.6f);
        site.PhoneLine("WaterTower", here: (24.2f, 6.2f, 150), there: (33, 22.4f, 270));
    }

    /// <summary>The recorders take down whatever is said on the paths. Broken, each is good for scrap.</summary>
    private static void Recorders(Site site)
    {
        // Index counts from 0 and the names from 1, so the first is Recorder 1 and reports
        // OldStation/Recorder1. Each handler keeps its own number, because foreach gives every
        // turn a fresh variable.
        foreach (var (index, at) in ((Vector2[])[new(4.6f, -28), new(-18.6f, -2.4f), new(18.6f, 2.4f)]).Index())
            site.Device(at, $"Recorder {index + 1}", "Recorder").OnDeath += recorder =>
            {
                // The catalogue must hold a scrap template by the time a recorder breaks. The
                // message, by contrast, is passed over when there is no Status.
                Catalogue.Template(Gatherables.Scrap)!.Copy(recorder.Position + new Vector3(0.9f, 0, -0.9f));
                Status.Instance?.AddQuestMessage($"OldStation/Recorder{index + 1}");
            };
    }

    /// <summary>Four small dishes, which also look at the lawn.</summary>
    private static void Masts(Site site)
    {
        foreach (var (index, at) in ((Vector2[])[new(-19, -26), new(-33.6f, 28), new(23, 28), new(28.6f, -21.6f)]).Index())
        {
            // The direction from the mast back to the origin, where the lawn has its centre: a
            // mast at (-19, -26) looks along (19, 26).
            site.Put(Stock.Dish, at.X, at.Y, Euler.Yaw(new(-at.X, 0, -at.Y)));
            site.Glade($"ANiE_Point_{index + 1}", at + new Vector2(1.2f, -1.6f), 1.2f);
        }
    }
}
