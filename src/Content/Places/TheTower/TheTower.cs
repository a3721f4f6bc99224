/*
 * Builds a place of four areas joined by narrow links. Build makes walkable ground, water and
 * paving from the static regions, then calls Forecourt, Laboratory, Hall and Airfield, which place
 * enemies, containers and hazards; fence and plants follow, because they keep clear of the
 * buildings. Laboratory and Airfield leave a locked store each to NightShift and Freight. Levers
 * are tied to what they open by a shared name, and Hall leaves several objects switched off, to be
 * found by theirs.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

/// <summary>
/// The Tower: a laboratory full of gas, a round hall over the reactor, and a runway that leads into the sea. The way runs through them in that order.
/// </summary>
internal sealed partial class TheTower : Place
{
    /// <summary>Its name holds letters that only look like Latin ones.</summary>
    public const SceneName Id = SceneName.Station_\u0421ontrol_\u0421entre;

    /// <summary>For visitors without protective clothing.</summary>
    public const string GasInTheHall = "GasInTheHall";

    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "The Tower", nameKey = LocationNameKey.Station_\u0421ontrol_\u0421entre, sceneToLoad = Id, difficulty = DifficultyLevels.D4,
        canUpdate = false, _iconsItems = [Resources_ScrapMetal, Resources_Bolts, Heal_PainkillerSyringe],
    };

    /// <summary>
    /// Copies the Country palette, so the colours not named here stay as they are there.
    /// </summary>
    private static readonly TerrainPalette soil = TerrainPalette.Country with
    {
        Grass = Paints.Rgb(0x66745C), GrassLush = Paints.Rgb(0x566C58), GrassDry = Paints.Rgb(0x808064), Paving = Paints.Rgb(0x787C84),
        Rock = Paints.Rgb(0x80848C), Sand = Paints.Rgb(0x98988C), PavingStyle = PavingStyle.Asphalt, Moss = Paints.Rgb(0x56664C),
    };

    /// <summary>
    /// The regions below read hallMiddle while they are being set, so it has to stay above them.
    /// HallRadius is a constant and may stand anywhere.
    /// </summary>
    private static readonly Vector2 hallMiddle = new(-23, 14), pad = new(24, 22);

    /// <summary>
    /// Every link runs a little into the areas it joins, so the walkable ground has no breaks. The
    /// one east of the hall goes from x -12 to 10, while the hall ends at -11 and the apron begins
    /// at 9. The runway reaches x 46 and the sea begins at 42, before its edge is roughened, so the
    /// last stretch lies in the water.
    /// </summary>
    private static readonly Region hall = Region.Circle(hallMiddle.X, hallMiddle.Y, HallRadius), sea = Region.Box(82, 0, 80, 200).Ragged(1.5f),
        apron = Region.Circle(22, 16, 13), runway = Region.Box(22, -16, 48, 11), forecourt = Region.Box(-23, -31, 22, 14, round: 4),
        links = Region.Line(4, new(-23, -70), new(-23, -24)) + Region.Line(3, new(-23, -7), new(-23, 3)) + Region.Line(3, new(-12, 14), new(10, 14))
            + Region.Line(6, new(22, 6), new(22, -12)) + Region.Line(3, new(-14, -31), new(2, -31), new(2, -20));

    private const float HallRadius = 12;

    private static readonly Model nightShift = Lettering.Board("NIGHT SHIFT/DO NOT DISTURB", Paints.Charcoal, Paints.Mustard, 0.14f);

    private static readonly Model freight = Lettering.Board("AIR FREIGHT/BY CARD ONLY", Paints.Charcoal, Paints.Mustard, 0.14f);

    public override int MinLevel => 18;
    public override TypeScene Renewal => TypeScene.onceGenerate;
    protected override bool HasLoot => true;
    public override Postcard Postcard => new(-25, 16, Hour: 19.45f, Turn: 10, Distance: 1.5f);

    protected override Site Build()
    {
        var site = new Site(soil, growth: 0.5f, size: 144);
        site.Light(hour: 19.45f, overcast: 0.2f).Paint = new(0.9f, 1.08f, 1.2f);
        var grounds = hall + apron + runway + forecourt + links;
        // The road in from the south is drawn to z -70 but can be walked only to z -46, where this
        // box ends. The laboratory is not part of the grounds; it adds its own floor later.
        site.Walkable(grounds & Region.Box(0, 0, 100, 92));
        site.Water(sea, Flora.Coast, beach: 3, isStill: false);
        // The patches are holes in the paving. Taking the grounds shrunk by 1.6 out of them leaves
        // holes near the edges alone, and taking out the hall keeps its surroundings whole.
        site.Paint(GroundCover.Paving, grounds.Grown(0.4f) - (Region.Patches(2.2f, 0.12f) - grounds.Grown(-1.6f) - hall.Grown(1)));
        Forecourt(site);
        Laboratory(site);
        Hall(site);
        Airfield(site);
        site.Names(("Laboratory", -28, -15), ("Reactor", -23, 14), ("Apron", 22, 12), ("Runway", 24, -16));
        // The two doors stand just outside the hall, on its southern and eastern ways, so both
        // sides of it are guarded.
        site.Checkpoints("TheTower", Shutters.BlastDoor, (new(-23, 0.6f), 0), (new(-9, 14), 90));
        Furnish(site);
        // No fence is set where the laboratory, the hall or the sea already forms the edge. The
        // box is the laboratory's outline with one unit to spare on each side.
        site.Edge(grounds.Grown(0.9f), [Stock.WireFence], 2, where: !(Region.Box(-24, -15, 26, 20) + hall.Grown(2) + sea.Grown(3)));
        site.Dress(flora, !(hall.Grown(5) + Region.Box(-24, -15, 26, 20)), density: 0.6f);

        site.Driveway(site.Arrive(Scene, new(-23, -35), new(-23, -26)), from: new(-23, -42), to: new(-23, -33));
        site.WayOut(new(-23, -44), new(6, 3), sign: new(-27, -36), "DOWN/UP");
        return site;
    }

    private static void Forecourt(Site site)
    {
        site.Put(Stock.Bus, -29, -28.6f, 80);
        site.Put(Stock.NoticeBoard, -19, -25.4f).WithRemarks("Verb/Read", "Arrivals");
        site.Put(Stock.Seats[2], -16, -26);
        site.StreetLamp(-20.6f, -33);
        site.Container(Suitcase, -15, -35, "Unclaimed suitcase", tier: 3);
        site.Glade("Forecourt", new(-22, -29), 3);

        // The short way back, once the long one has been walked.
        var lever = site.Lever(-2.6f, -29.9f, "TowerServiceGate");
        // Gate and lever are tied by the name they share. The lever is at x -2.6, beyond the gate
        // at x -6, so whoever comes from the forecourt has to go round by the runway first. The
        // gate is 3.2 wide in a strip of 3, which leaves no way past it.
        Shutters.StaysOpen(site.Point("Service gate", new(-6, -31), 90), 3.2f, "Service gate", "TowerServiceGate")
            .Opened += () => lever.CanInteract = false; // a quest may have opened it
    }

    /// <summary>The corridor has fallen in halfway, so the way leads through the two rooms to the west.</summary>
    private static void Laboratory(Site site)
    {
        // Cells and the walls between them take turns in the plan, and a cell is 2 units wide.
        // Twelve by nine cells from (-36, -6) reach to x -12 and z -24. The d in the top row
        // belongs to the seventh cell, so that door is at x -23, on the way to the hall. Doorways
        // counts the capital D from the top: 0 is the night shift's room, 1 the specimen room.
        // Another D above them would shift both numbers.
        var house = new House(site, Masonry.Concrete, -36, -6,
            "+-+w+-+w+-+-+d+-+w+-+w+-+",
            "|t t t t t|. . .|t t t t|",
            "+ + + + + + + + + + + + +",
            "wt t t t td. . .Dt t t t|",
            "+ + + + + + + + + + + + +",
            "|t t t t t|. . .|t t t t|",
            "+ + + + + + + + + + + + +",
            "|t t t t t|. . .|t t t t|",
            "+-+d+-+-+-+-+-+-+-+-+-+-+",
            "|t t t t t|. . .|. . . .|",
            "+ + + + + + + + + + + + +",
            "wt t t t t|. . .|. . . .|",
            "+ + + + + + + + + + + + +",
            "|t t t t td. . .D. . . .|",
            "+ + + + + + + + + + + + +",
            "|t t t t t|. . .|. . . .|",
            "+ + + + + + + + + + + + +",
            "|t t t t t|. . .|. . . .|",
            "+-+-+-+-+-+-+d+-+-+-+-+-+");
        // The grounds in Build leave the laboratory out, so without this nobody could walk in it.
        site.Walkable(house.Floor);
        Doors.Watched(house.Doorways[1], "Specimen room");
        NightShift(site, house);
        house.Put(Stock.Rubble[0], 5.4f, 4.1f);
        house.Put(Stock.Rubble[1], 6.6f, 4.2f);
        foreach (float column in (float[])[0.2f, 2, 3.6f]) house.Put(Stock.LabBench, column, -0.15f);
        foreach (float row in (float[])[6, 7, 8]) house.Put(Stock.SpecimenTank, -0.1f, row, 90);
        house.Put(Stock.LockerRow, 9, 3.8f);
        house.Put(Stock.OfficeDesk, 10.4f, 7);
        house.Put(Stock.Bunk, 11, 0.2f);
        house.Put(Stock.ControlDesk, 9, -0.15f);
        Furnish(site, house);
        // The test for x below -30 picks out the two western rooms, which get a greenish light;
        // the corridor and the eastern rooms get a reddish one.
        foreach (var (x, z) in new[] { (-31f, -10f), (-31, -19), (-23, -19), (-23, -10), (-16, -10), (-16, -19) })
            site.Lamp(x, 2.1f, z, x < -30 ? new(1.4f, 2.6f, 1.6f) : new(3, 1, 0.7f), 6.5f, 0.1f);

        site.LivePuddle(new(-30, -20.6f));
        site.SteamPipe(new(-35.4f, -13), 0, length: 5);
        site.PulsingGas(new(-30, -10), new(5, 4));
        // The jet starts at the western edge of the link between laboratory and hall. With a
        // length of 3 it crosses the full width, so it has to be timed and cannot be walked round.
        site.FireJet(new(-24.4f, -3), 90, length: 3);
        site.Fan(new(-13.6f, -15.6f));
        // The name takes the position rounded to a whole number, 18 and 16 here, which keeps the
        // two apart. Moving a case can therefore change its name.
        foreach (float x in (float[])[-18.4f, -16])
            site.GlassCase(new(x, -22.6f), $"Tower specimen {-x:0}", Gatherables.Herbs, Gatherables.FibrePlant);
        site.Container(MedicineCabinet, -13.4f, -21, "Tower first aid", 270, tier: 3);
        Bestiary.Place(Bestiary.Key(Breed.Walker, site.ForStaff(), Trade.Clerk), -16, -18, 250, "Tower receptionist");
        site.Ambush(Bestiary.Key(Breed.Walker, site.ForStaff(), Trade.Patient), -33, -22, 90, "Tower volunteer");
        site.Glade("LaboratoryStationPoint", new(-31, -17), 1.5f);
        site.Glade("TemperedGlass", new(-28, -7.6f), 1);
    }

    /// <summary>The night shift was locked in, with its tools, and has been on overtime since. The lever is in the specimen room.</summary>
    private static void NightShift(Site site, House house)
    {
        site.Container(ToolChest, -14, -12, "Tower tools", 270, tier: 3);
        site.Container(WeaponCase, -12.8f, -7.6f, "Tower night shift", 200, tier: 3);
        var trolley = Bestiary.Place(Bestiary.Key(Breed.Robot, site.ForStaff()), -17, -10, 270, "Tower trolley");
        var clerk = Bestiary.Place(Bestiary.Key(Breed.Walker, site.ForStaff(), Trade.Clerk), -14.6f, -9, 270, "Tower night clerk");
        // The bunker takes the trolley and the clerk, so both have to be placed first. Its name is
        // the one the lever below uses; change one and the other has to follow.
        site.Bunker(house.Doorways[0], "TowerNightShift", house.DarknessBehind(house.Doorways[0], within: new(-15, -9)), trolley, clerk);
        site.Lever(-12.8f, -17.4f, "TowerNightShift", 270, comesBack: true);
        site.Put(nightShift, -21.4f, -6.8f, 150).WithRemarks("Verb/Read", "NightShift");
    }

    private static void Hall(Site site)
    {
        // Sections are 10 degrees apart, counted from +z towards +x, so 9 is east and 18 is south.
        for (int i = 0; i < 36; i++)
        {
            if (i is 9 or 18) continue; // the ways east and south
            var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(i * 10));
            // Sections 4 to 23 are the low ones, from 40 to 230 degrees. Adding 180 turns their
            // fronts to the middle: section 0 stands at the northern end and faces south.
            site.Decorate(i is > 3 and < 24 ? lowHallWall : hallWall, hallMiddle + new Vector2(sine, cosine) * (HallRadius + 0.4f), i * 10 + 180);
        }
        site.Take(hallMiddle.X, hallMiddle.Y, HallRadius);
        site.Mark(hallFloor, hallMiddle.X, hallMiddle.Y, 0);
        // This leaves a ring of gravel around the outside of the wall, starting 0.6 from the
        // hall's edge, so none lies on the slabs.
        site.Paint(GroundCover.Gravel, hall.Grown(4).Ragged(0.5f) - hall.Grown(0.6f));
        site.Decorate(reactor, hallMiddle, 0);
        site.Bar(Region.Circle(hallMiddle.X, hallMiddle.Y, PoolRadius));
        // The pool is barred as a whole, and this strip leads over it, from 2.4 to 7 south of the
        // middle. It has to reach beyond the pool's radius of 5.4 to meet the floor.
        site.Crossing(Region.Line(2, hallMiddle + new Vector2(0, -2.4f), hallMiddle + new Vector2(0, -7)));
        site.Decorate(gangway, hallMiddle + new Vector2(0, -3.4f), 0).Object.Name = "Bridge";
        site.Decorate(ladder, hallMiddle + new Vector2(0.9f, -1.4f), 150).Object.Name = "Ladder";
        // The obstacle stands at the outer end of the gangway, in the opening that the reactor's
        // rim leaves.
        var obstacle = site.Point("Obstacle", hallMiddle + new Vector2(0, -PoolRadius + 0.2f));
        obstacle.Shows(barrier);
        // A height of 2 around a centre at 1 makes the collider stand on the ground.
        obstacle.Add<Collider>(solid => { solid.Size = new(3, 2, 0.5f); solid.Centre = Vector3.UnitY; });
        obstacle.Add<NavGate>();
        // Model, collider and gate all belong to this one object, so switching it on closes the
        // gangway to sight, body and pathfinding at once.
        obstacle.SetActive(false);
        Dormant("GasTrap", site.Gas(new(-31, -17), new(8, 5)).Object);
        Dormant("GasTrapSmall", site.Gas(new(-23, -10), new(4, 4)).Object);
        // The name is a public constant, so that other code can look this cloud up without
        // repeating the text.
        Dormant(GasInTheHall, site.Gas(hallMiddle + new Vector2(8, 1), new(6, 8)).Object);
        Dormant("RadiationTrap", site.Radiation(hallMiddle, HallRadius));
        site.Lamp(hallMiddle.X + 2, 2, hallMiddle.Y - 2, new(0.8f, 4.4f, 5), 12, 0.06f);
        site.Swell("generator", hallMiddle, size: HallRadius * 1.6f);
        site.Put(controlTower, -35, 28, 135);
        foreach (var (x, z, turn) in new[] { (-32.6f, 18f, 112f), (-30.4f, 21.4f, 135), (-27, 23.6f, 158) }) site.Put(Stock.ControlDesk, x, z, turn);
        site.Lamp(-29, 2.4f, 20, new(5.4f, 0.6f, 0.4f), 9).Object.Add<LightForTest>(pulse =>
        {
            pulse.changeIntensity = pulse.repeatIntensity = true;
            pulse.intensitySpeed = pulse.maxIntensity = 1.3f;
        });
        site.NowAndThen("radio-tune", -30, 21, seconds: 9);
        site.Container(SupplyCrate, -17, 22, "Tower stores", 210, tier: 3);
        Bestiary.Place(Bestiary.Key(Breed.Walker, site.ForStaff(), Trade.Clerk), -31, 16, 300, "Tower controller");
        Bestiary.Place(Bestiary.Key(Breed.Spitter, site.ForStaff()), -21, 22, 180, "Tower diver");
        site.Glade("Computer", new(-29.4f, 20.4f), 1, turn: 135);
        site.Glade("Reactor", hallMiddle + new Vector2(0, -2.2f), 1);
        site.Glade("Hall", new(-16, 10), 2);
    }

    /// <summary>Switched off until a quest needs it.</summary>
    private static void Dormant(string name, SceneObject trap)
    {
        // Nothing is returned, so the name is what the trap can be found by later. Renaming one
        // here means renaming it wherever it is switched on.
        trap.Name = name;
        trap.SetActive(false);
    }

    /// <summary>What was too dear for the hangar. The strikers have the card.</summary>
    private static void Freight(Site site)
    {
        // The plan is two by two cells of 2 units, around (1.4, -8.6), the point that is reserved
        // and lit below. The door is in the southern wall at z -10.6, right at the edge of the
        // runway.
        var store = new House(site, Masonry.Concrete, -0.6f, -6.6f, "+-+-+", "|. .|", "+   +", "|. .|", "+-+D+");
        site.Walkable(store.Floor);
        store.Roof(Roofs.Felt);
        site.Reserve(new(1.4f, -8.6f), 2.4f);
        Doors.Locked(store.Doorways[0], "Freight store", Resources_TowerKeyCard);
        site.Container(WeaponCase, 0.4f, -7.3f, "Tower freight arms", tier: 4).Holding((Weapons_PoliceShotgun, 1), (Resources_Gunpowder, 6));
        site.Container(SupplyCrate, 2.4f, -7.5f, "Tower freight", tier: 4);
        site.Container(MedicineCabinet, -0.1f, -9.4f, "Tower freight medicine", 90, tier: 4);
        site.Lamp(1.4f, 2.1f, -8.6f, new(3, 2.4f, 1.4f), 5);
        site.Put(freight, 4.9f, -9.8f, 170).WithRemarks("Verb/Read", "Freight");
    }

    private static void Airfield(Site site)
    {
        // The argument is evaluated first, so the case exists before the marshal does. Its
        // position is counted from the pad and moves with it.
        site.MarshalOnPad(pad, HiddenPlans.Case(site, Id, pad.X + 1, pad.Y - 4.4f));
        site.Row([Stock.Sandbags], 2, new(14, 22), new(15.6f, 25.6f));
        site.Put(Stock.FuelTank, 32, 12, 70);
        site.Put(Stock.Floodlight, 12.6f, 19, 110);
        site.Lamp(20, 4, 17, new(3.6f, 3.4f, 3), 14);
        site.Put(Stock.Lorry, 8, -12.6f, 100);
        site.Container(FoodCrate, 12, -19.6f, "Airline meals", tier: 3).Offering(4,
            (Food_AirlineMeal, 1, 3), (Food_AirlineMeal, 0.5f, 2), (Food_CoffeeFlask, 0.5f, 2), (Food_SodaBottle, 0.6f, 3),
            (Food_Chocolate, 0.4f, 2));
        // The loop runs on to x 66, far beyond the shore, so that the rows of lamps show where the
        // runway went. The centre line stops with the dash at x 38.
        for (int x = 2; x <= 66; x += 4)
        {
            if (x < 42) site.Decorate(centreLine, new(x, -16), 0).CastsShadow = false;
            // On land a lamp needs no lift. From x 40 on it follows a slope that starts at the
            // water's surface and sinks by 0.016 for each unit, which is 0.032 at x 42 and 0.416
            // at x 66. Subtracting the height of the land turns that level into a lift.
            foreach (float z in (float[])[-21, -11])
                site.Decorate(runwayLamp, new(x, z), 0, lift: x < 40 ? 0 : Terrain.WaterLevel - (x - 40) * 0.016f - site.Land.Height(x, z));
            // This is true for x 2, 14, 26 and so on, so every third pair of lamps gets a real
            // light between them.
            if (x % 12 == 2) site.Lamp(x, 1.2f, -16, new(3, 2.2f, 1), 8);
        }
        Freight(site);
        site.Surf(44, -16);
        LastApproach(site);
        site.Glade("Runway", new(37, -16), 3, turn: 90);
        // The bags cover x 19.4 to 22.8 of a taxiway that spans 19 to 25, so the way past is on
        // the eastern side.
        site.Row([Stock.Sandbags], 2, new(19.4f, -7.8f), new(22.8f, -7.8f));
    }
}
