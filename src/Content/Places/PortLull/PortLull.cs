using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>
/// Port Lull: the capital at rush hour, since nobody has wound its clock. Tram Street runs from the gate in the east to the depot in the west.
/// North of it lie the bakery, Clock Square and the Head Post Office, with North Street behind them; south of it two yards and the quay.
/// </summary>
internal sealed partial class PortLull : Place
{
    public const SceneName Id = SceneName.Second_Isle_Ghost_town;

    public override InnerLocationConfiguration Entry { get; } = new()
    {
        name = "Port Lull", sceneToLoad = Id, difficulty = DifficultyLevels.D5,
        _iconsItems = [Resources_Cloth, Resources_SilverSpoon, Resources_FashionMagazine],
    };

    private static readonly TerrainPalette soil = TerrainPalette.Country with
    {
        Grass = Paints.Rgb(0x7C8858), GrassLush = Paints.Rgb(0x6A7E54), GrassDry = Paints.Rgb(0x94905C), Paving = Paints.Rgb(0x8C8C8A),
        PavingStyle = PavingStyle.Cobbles, Rock = Paints.Rgb(0xC4B69C), Sand = Paints.Rgb(0x8C8474),
        Water = (Paints.Rgb(0x6C9C9C), Paints.Rgb(0x467C88), Paints.Rgb(0x34647C)),
    };

    private static readonly Region tramStreet = Region.Box(4, -2, 82, 9), clockSquare = Region.Box(1.5f, 11, 19, 20),
        northStreet = Region.Box(1, 20.5f, 64, 7),
        pavements = Region.Box(-14, 3.6f, 14, 4) + Region.Box(18, 4, 16, 5), // before the bakery and the Head Post Office
        quay = Region.Box(2, -17, 68, 8), lanes = Region.Box(-25.5f, 3, 7, 40) + Region.Box(30, 3, 7, 40) + Region.Box(1, -9, 7, 12);

    /// <summary>Between Tram Street and the quay. Each has a gate to the north.</summary>
    private static readonly Region yards = Region.Box(-12, -9.6f, 17, 5) + Region.Box(15, -9.6f, 19, 5) + Region.Box(-12, -7, 2, 3)
        + Region.Box(15, -7, 2, 3) + Region.Box(-9, -12.4f, 3.4f, 2.4f) + Region.Box(17, -12.4f, 3.4f, 2.4f);

    private static readonly Region streets = tramStreet + pavements + clockSquare + northStreet + quay + lanes, harbour = Region.Box(0, -61, 300, 80);

    /// <summary>Grass has come up where nobody walks to work.</summary>
    private static readonly Region overgrown = (yards.Grown(-0.3f) & Region.Patches(3, 0.4f, seed: 5))
        + ((quay + lanes + northStreet).Grown(-0.8f) & Region.Patches(2.8f, 0.14f, seed: 3));

    /// <summary>How far east the arch stands. Whoever arrives sees the town through it.</summary>
    private const float Gate = 34.4f;

    /// <summary>The middle of everything.</summary>
    private static readonly Vector2 clock = new(0.6f, 11);

    public override SceneName? Outer => HospitalSquare.Id;
    public override TypeScene Renewal => TypeScene.afterPastTime;
    public override Postcard Postcard => new(0, 8, Hour: 7.1f, Turn: 8, Distance: 1.7f);

    protected override Site Build()
    {
        var site = new Site(soil, growth: 0.4f, size: 136);
        site.Light(hour: 7.1f).Paint = new(1.06f, 1, 0.94f);
        site.Water(harbour, new Flora { Bank = [] }, beach: 0.4f, isStill: false);
        site.Walkable(streets & Region.Box(1.5f, 0, 87, 80));
        site.Walkable(yards);
        site.Paint(GroundCover.Paving, Region.Box(0, 60, 300, 162) - overgrown);
        TramStreet(site);
        Square(site);
        Bakery(site);
        HeadPostOffice.Furnish(site);
        NorthStreet(site);
        Yards(site);
        Quay(site);
        Houses(site);
        Pavements(site);
        RushHour.Set(site, clock, People(site), Tram.Lay(site));
        site.Names(("ClockSquare", 0, 12), ("HeadPostOffice", 18, 12), ("Quay", 4, -17), ("TramStreet", -12, -2));
        site.Dress(Flora.Wasteground with { Middle = [], Low = [Stock.DryGrass], Patches = [] }, streets + yards, density: 0.2f);

        site.Arrive(Id, new(36.2f, -0.2f), new(18, -0.6f));
        site.Exit(HospitalSquare.Id, new(44, -2), new(2, 9));
        FirstSight.Show(site, Id, seconds: 10.5f, film => film.Look(0, new(16, 0, -1), seconds: 2.6f, distance: 1.1f)
            .Caption(2, "PortLull/Sight_1").Look(5, new(clock.X, Clock.Height / 2, clock.Y), seconds: 1.8f, distance: 1.1f)
            .Caption(5.7f, "PortLull/Sight_2").Caption(8.2f, "PortLull/Sight_3"));
        site.Mark(Stock.Arrows, 41.4f, -0.6f, 90, 0.8f);
        return site;
    }

    /// <summary>
    /// In the street that they share, all keep left: eastwards in the north, westwards in the south. Whoever went against the stream would hold up both.
    /// </summary>
    private static Commuters People(Site site) => site.Commuters([Trade.Clerk, Trade.Clerk, Trade.Storeman], doors, apart: 5.4f,
        new WalkingRoute(new(32, -1.4f), new(-34, -1.4f), new(-34, 0.4f), new(32, 0.4f)),
        new WalkingRoute(new(-5, 0), new(-5, 19.6f), new(-24, 19.6f), new(-24, 0)),
        new WalkingRoute(new(28.6f, 0), new(28.6f, 19.6f), new(8, 19.6f), new(8, 0)),
        new WalkingRoute(new(31, 0), new(31, -15.4f), new(2.4f, -15.4f), new(2.4f, 0)),
        new WalkingRoute(new(-1, -1.4f), new(-24.6f, -1.4f), new(-24.6f, -14.6f), new(-1, -14.6f)));

    /// <summary>Of shops, offices and gates.</summary>
    private static readonly Vector2[] doors =
    [
        new(-15, 5), new(-8, 11), new(11, 9), new(18, 5.8f), new(-28.8f, 18), new(-28.8f, 12), new(-28.8f, 6), new(-35, 2.8f), new(34, 2.4f),
        new(34, -7), new(-18, 23.4f), new(-6, 23.4f), new(6, 23.4f), new(18, 23.4f), new(26, 23.4f), new(-12, -7), new(15, -7), new(24.6f, -9.6f),
        new(24, -13), new(14, -13), new(6, -13), new(-12, -13), new(-21.4f, -12.6f), new(-28, -8), new(5, -7), new(-3.4f, -7), new(27, 10),
    ];

    private static void TramStreet(Site site)
    {
        site.Put(HospitalSquare.TramArch, Gate, -2, 90);
        foreach (float z in (float[])[-6.6f, 2.6f]) site.Bar(Region.Box(Gate, z, 1, 2.4f)); // its pillars
        foreach (float z in (float[])[-7, 3]) site.Put(Stock.Bollard, 45.4f, z);
        site.Put(depot, -41, -2, 90);
        site.Row([Stock.RoadBarrier], 2.2f, new(-37.6f, -7), new(-37.6f, 3), new(-34.6f, 3));
        foreach (float x in (float[])[-30, -10, 10, 27]) site.Put(Stock.StreetLamp, x, 1.8f);
        site.Put(Stock.Letterbox, 11.6f, 1.6f);
        site.Put(Stock.Stalls[1], -7.4f, 2.6f, 160).Name = "Newspaper stall";
        site.Queues(nameof(Cast.Storeman), 0, -6.6f, 1.4f, 340); // he buys today's, and hands it back
        site.Glade("LostFirstBody", new(-14, -0.6f), 1);
        site.Glade("BillyPoint", new(26, 4), 1.4f);
    }

    private static void Square(Site site)
    {
        foreach (var (x, z, turn) in new[] { (-4f, 16f, 140f), (5.4f, 16, 220), (-4.2f, 6, 40), (5.6f, 6, 320) }) site.Put(Stock.Bench, x, z, turn);
        foreach (var (x, z) in new[] { (-5.4f, 18f), (6.8f, 18), (-5.6f, 4), (7, 4) }) site.Put(planter, x, z);
        site.Put(Stock.StreetLamp, -6.6f, 14, 90);
        site.Put(Stock.StreetLamp, 9, 14, 270);
        site.Put(Catalogue.Find<CreatureModel>("Models/Clerk")!, 3, 8.4f, 320, watching); // he sets his watch
        site.Mark(dial, clock.X, clock.Y, 180);
        site.Glade("Clock Square", new(0.6f, 6), 1.6f);
    }

    /// <summary>Two cooks share one oven, and neither has seen the other.</summary>
    private static void Bakery(Site site)
    {
        var shop = new House(site, Masonry.Brick, -20, 13,
            "+-+w+-+w+-+-+",
            "|t t t t t t|",
            "+           +",
            "|t t t t t td",
            "+           +",
            "|. . . . . .|",
            "+           +",
            "|. . . . . .|",
            "+-+w+d+-+w+-+");
        site.Walkable(shop.Floor);
        shop.Roof(Roofs.Felt with { Cover = Paints.Rgb(0x6C5850), Words = "BREAD" });
        foreach (float column in (float[])[0.2f, 1.2f]) shop.Put(Stock.Stove, column, -0.1f);
        shop.Put(Stock.Shelf, 3.4f, -0.25f);
        shop.Put(Stock.Sacks, 5, 0, 200);
        foreach (float column in (float[])[3.6f, 4.6f]) shop.Put(Stock.Counter, column, 2.2f);
        site.Lamp(-15, 2, 10, new(4, 2.6f, 1.2f), 8);
        site.Glade("Bakery", new(-15, 7), 1.2f);

        // Its yard lies between the back wall and North Street. The dustbins stand in the gate.
        site.Row([Stock.Railings], 2, new(-8, 13), new(-8, 16.6f), new(-16, 16.6f));
        site.Row([Stock.Railings], 2, new(-18, 16.6f), new(-20, 16.6f), new(-20, 13));
    }

    /// <summary>The Ghost's flat at one end, and at the other a door behind which it is still 1984.</summary>
    private static void NorthStreet(Site site)
    {
        var flat = new House(site, Masonry.Parlour, -29,
            29, "+-+w+-+w+", "|. . . .|", "+       +", "|. . . .|", "+       +", "|. . . .|", "+-+d+-+-+");
        site.Walkable(flat.Floor);
        flat.RoofUntilEntered(Roofs.Slates, "Roof of the Ghost's flat");
        flat.Put(Stock.Bed, 0, 0.1f);
        flat.Put(Stock.Bookcase, 1.6f, -0.3f);
        flat.Put(Stock.Stalls[0], 3, 0.2f);
        flat.Put(Stock.Rug, 1.9f, 1.5f);
        flat.Put(Stock.Armchair, 0.2f, 1.8f, 110);
        flat.Put(Stock.Plant, 3.3f, 1.6f);
        site.Lamp(-25, 2, 26, new(4, 2.4f, 2.8f), 7);
        site.Person(TypeCharacter.GhostMan, -26.6f, 27, 150).Listens();
        site.Glade("RescueFromGhostTown_Home", new(-25, 25.4f), 1);

        var past = new House(site, Masonry.Parlour, 22,
            29, "+-+-+-+-+", "|. . . .|", "+       +", "|. . . .|", "+       +", "|. . . .|", "+-+-+D+-+");
        site.Walkable(past.Floor);
        past.RoofUntilEntered(Roofs.Tiles, "Roof over 1984");
        past.Put(Stock.Sofa, 0.6f, 0);
        past.Put(Stock.Piano, 2.6f, -0.2f);
        past.Put(Stock.Rug, 1, 1);
        site.Glade("Eighties", new(25, 25), 1);
        foreach (float x in (float[])[-14, 4, 18]) site.Put(Stock.StreetLamp, x, 22.8f);
        site.Put(Stock.Dustbins, -17, 16.4f);
        site.Put(Stock.Bicycle, 13, 17.2f, 100);
    }

    /// <summary>
    /// The gates of the yards are nailed up, and somebody has parked beside them. Inside stands another car, with its nose to the wall of the quay.
    /// </summary>
    private static void Yards(Site site)
    {
        foreach (var (number, (west, east, hole)) in new[] { (-21f, -3.4f, -9f), (5, 24.6f, 17) }.Index())
        {
            float gate = (west + east) / 2;
            var boards = site.Ground.Barrier(yardGate, new(gate, -7), 180, new(2.6f, 1.4f, 0.4f));
            site.CarBomb(new(gate + 3.6f, -5.5f), 88, $"Parked car {number + 1}", boards);
            site.Row(Stock.BrokenWalls, 2, new(west, -7), new(gate - 1.2f, -7));
            site.Row(Stock.BrokenWalls, 2, new(gate + 1.2f, -7), new(east, -7));
            site.Row(Stock.BrokenWalls, 2, new(west, -12.4f), new(hole - 2, -12.4f));
            site.Row(Stock.BrokenWalls, 2, new(hole + 2, -12.4f), new(east, -12.4f));
            site.Shortcut(new(hole, -12.4f), 0, $"Shortcut to the quay {number + 1}");
            site.Row(Stock.BrokenWalls, 2, new(west, -7), new(west, -12.4f));
            site.Row(Stock.BrokenWalls, 2, new(east, -7), new(east, -12.4f));
        }
        site.Put(Stock.Washing, -17, -10, 170);
        site.Put(Stock.VegetableBeds[1], -7.6f, -9.6f, 90, scale: 0.75f);
        site.Put(Stock.Dovecote, 8, -9.6f);
        site.Put(Stock.Pallets, 21.6f, -9.8f, 20);
        site.Glade("West yard", new(-12, -9.6f), 1.4f);
        site.Glade("East yard", new(14, -9.6f), 1.4f);
    }

    /// <summary>The smugglers have the last house before the water, and a password.</summary>
    private static void Quay(Site site)
    {
        var house = new House(site, Masonry.Brick, -35, -12, "+-+w+-+", "|. . .|", "+     +", "|. . .D", "+     +", "|. . .|", "+-+-+-+");
        site.Walkable(house.Floor);
        var door = Doors.Plain(house.Doorways[0], "Smugglers' door");
        house.Roof(Roofs.Boards);
        site.Keypad(new(-28.3f, -13.5f), 90, "1096", "CodeLock/Note_Ferry").Opens(door);
        house.Put(Stock.Crate, 0, 0);
        house.Put(Stock.Sacks, 1.4f, 0, 190);
        house.Put(Stock.Bunk, 0, 1.6f);
        HiddenPlans.Case(site, Id, -30, -12.8f);
        site.Glade("Smugglers' house", new(-32, -15.4f), 1);
        for (float x = -22; x < 36; x += 8) site.Put(Stock.Bollard, x, -20.4f);
        site.Put(ferryNotice, 2, -19.6f, 180).WithRemarks("Verb/Read", "FerryLate");
        for (int i = 1; i < 7; i++) site.Put(luggage, 0.2f - i * 0.95f, -18.6f, 90 + i * 37 % 16); // they hold the places of those who went for tea
        site.Put(Stock.Net, -11.4f, -18.4f, 175);
        site.Put(Stock.UpturnedHull, -17.6f, -17.3f, 80); // one walks along the quay behind both
        site.Put(Stock.Van, 24, -18.6f, 85);
        site.Put(Stock.Crate, 10, -19.4f, 20);
        site.Put(Stock.Barrel, 11.4f, -19.8f);
        foreach (var (x, z, turn) in new[] { (-12f, -24f, 80f), (16, -25, 100) })
            site.Decorate(Stock.Boat, new(x, z), turn, lift: Terrain.WaterLevel - 0.08f - site.Land.Height(x, z));
        site.Put(Stock.StreetLamp, -8, -19.8f, 0);
        site.Put(Stock.StreetLamp, 20, -19.8f, 0);
        site.Surf(0, -24);
        site.Glade("ATVUpdateThird", new(28, -18), 1);
    }

    /// <summary>Shops put out what they are proud of. Nobody stops.</summary>
    private static void Pavements(Site site)
    {
        foreach (var way in (Vector2[][])[[new(-28, 22.5f), new(22, 22.5f)], [new(-27.8f, 3), new(-27.8f, 21.4f)], [new(-20, 4), new(-8, 4)],
            [new(11, 4.8f), new(25, 4.8f)]]) site.Lay(pavement, 2, way);
        foreach (float x in (float[])[11, 14.2f])
        {
            site.Put(Stock.Table, x, 22.2f, 90);
            site.Decorate(Stock.Chair, new(x - 0.9f, 22.2f), 90);
            site.Decorate(Stock.Chair, new(x + 0.9f, 22.2f), 270);
        }
        site.Put(Stock.Parasol, 12.6f, 22.6f);
        site.Put(Stock.Piano, 1.8f, 22.8f);
        foreach (var (x, z) in new[] { (-3.4f, 22.8f), (-7.6f, 22.8f), (-15, 22.8f), (-19.6f, 22.8f), (-27.6f, 16.6f), (-27.6f, 8.6f) })
            site.Put(planter, x, z);
        foreach (var (x, z) in new[] { (-27, 0.8f), (31.6f, 5.4f), (-7.2f, 20.2f) }) site.Put(posters, x, z, x * 20);
        foreach (var (tree, z) in new[] { (2, 6.8f), (0, 15.4f) }) site.Put(Stock.Oaks[tree], -7.3f, z, z * 40, 0.7f);
    }

    /// <summary>Each shop has its name and its colour, so that the town can be learnt by heart.</summary>
    private static void Houses(Site site)
    {
        Shops(site, new(21.6f, 26.6f), new(-20.4f, 26.6f), "BANK", "TEA", "", "PIANOS", "HATS", "", "SILVER");
        Shops(site, new(-31.6f, 21), new(-31.6f, 3), "TAILOR", "", "SOAP");
        site.Row(Stock.Townhouses, Townhouses.Width, new(48, 33.4f), new(-48, 33.4f));
        site.Row(Stock.Townhouses, Townhouses.Width, new(-38.6f, 34), new(-38.6f, 4));
        site.Row(Stock.Townhouses, Townhouses.Width, new(-44, -7), new(-44, -19));
        site.Row([Stock.Railings], 2, new(30, 24), new(Gate, 24), new(Gate, 3));
        site.Row([Stock.Railings], 2, new(Gate, -7), new(Gate, -13));
        site.Row([Stock.Railings], 2, new(-28.8f, 21), new(-28.8f, 23)); // the alley behind the tailor's
        foreach (float x in (float[])[-32.4f, 36.8f]) site.Row([Stock.Railings], 2, new(x, -18), new(x, -21)); // where the quay ends
        foreach (var park in (Region[])[Region.Box(54, 40, 38, 73), Region.Box(54, -13, 38, 11), Region.Box(-32.8f, -9.4f, 9, 4.6f)])
            site.Forest(park, HospitalSquare.Park);
    }

    private static void Shops(Site site, Vector2 from, Vector2 to, params string[] names)
    {
        foreach (var (number, (at, turn)) in Arrangements.Pieces(Townhouses.Width, [from, to]).Index())
        {
            site.Put(shops[names[number]], at.X, at.Y, turn);
            if (names[number].Length == 0) continue;
            var ahead = new Vector2(MathF.Sin(turn * Euler.Degree), MathF.Cos(turn * Euler.Degree)) * 4;
            site.Lamp(at.X + ahead.X, 1.6f, at.Y + ahead.Y, new(3.2f, 2.2f, 1), 5.5f);
        }
    }
}
