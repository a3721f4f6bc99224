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
        Grass = Paints.Rgb(0x7C8858), GrassLush = Paints.Rgb(0x6A7E54), GrassDry = Paints.Rgb(0x94905C), Paving = Paints.Rgb(0xB4A48C),
        PavingStyle = PavingStyle.Cobbles, Rock = Paints.Rgb(0xA89C88), Sand = Paints.Rgb(0x8C8474),
        Water = (Paints.Rgb(0x6C9C9C), Paints.Rgb(0x467C88), Paints.Rgb(0x34647C)),
    };

    private static readonly Region tramStreet = Region.Box(2.5f, -2, 79, 9), clockSquare = Region.Box(1.5f, 11, 19, 20),
        northStreet = Region.Box(1, 20.5f, 64, 7),
        quay = Region.Box(2, -17, 68, 8), lanes = Region.Box(-25.5f, 3, 7, 40) + Region.Box(30, 3, 7, 40) + Region.Box(1, -9, 7, 12);

    /// <summary>Between Tram Street and the quay. Their gates are narrow enough for a parked car.</summary>
    private static readonly Region yards = Region.Box(-12, -9.6f, 17, 5) + Region.Box(15, -9.6f, 19, 5) + Region.Box(-12, -7, 2, 3)
        + Region.Box(15, -7, 2, 3);

    private static readonly Region streets = tramStreet + clockSquare + northStreet + quay + lanes, harbour = Region.Box(0, -61, 300, 80);

    public override SceneName? Outer => HospitalSquare.Id;
    public override Postcard Postcard => new(0, 8, Hour: 7.1f, Turn: 8, Distance: 1.7f);

    protected override Site Build()
    {
        var site = new Site(soil, growth: 0.4f, size: 136);
        site.Light(hour: 7.1f).Paint = new(1.06f, 1, 0.94f);
        site.Water(harbour, new Flora { Bank = [] }, beach: 0.4f, isStill: false);
        site.Walkable(streets & Region.Box(0, 0, 84, 80));
        site.Walkable(yards);
        site.Paint(GroundCover.Paving, Region.Box(0, 60, 300, 162));
        TramStreet(site);
        Square(site);
        Bakery(site);
        PostOffice(site);
        NorthStreet(site);
        Yards(site);
        Quay(site);
        Houses(site);
        site.Names(("ClockSquare", 0, 12), ("HeadPostOffice", 18, 12), ("Quay", 4, -17), ("TramStreet", -12, -2));
        site.Dress(Flora.Wasteground with { Middle = [], Low = [Stock.DryGrass], Patches = [] }, streets + yards, density: 0.2f);

        site.Arrive(Id, new(36, -1), new(24, -1));
        site.Exit(HospitalSquare.Id, new(41, -2), new(2, 9));
        site.Mark(Stock.Arrows, 38.4f, -0.6f, 90, 0.8f);
        return site;
    }

    /// <summary>A bride waits at one stop and a groom at the next. The tram stands between them.</summary>
    private static void TramStreet(Site site)
    {
        site.Lay(Stock.TramRails, 8, new(56, TramLine), new(-40, TramLine));
        site.Put(tram, 0, TramLine, 90).Name = "Tram";
        site.Put(Stock.BusStop, -17, 1.6f);
        site.Put(Stock.BusStop, 17, 1.6f);
        site.Put(HospitalSquare.TramArch, 39.4f, -2, 90);
        foreach (float z in (float[])[-7, 3]) site.Put(Stock.Bollard, 42.4f, z);
        site.Put(depot, -41, -2, 90);
        site.Row([Stock.RoadBarrier], 2.2f, new(-37.6f, -7), new(-37.6f, 3));
        site.Put(Stock.Wreck, -16, -5.2f, 84).Name = "Parked car 1";
        site.Put(Stock.Wreck, 19, -5.2f, 96).Name = "Parked car 2";
        foreach (float x in (float[])[-30, -10, 10, 27]) site.StreetLamp(x, 1.8f);
        site.Put(Stock.Letterbox, 11.6f, 1.6f);
        site.Put(Stock.Stalls[1], -6.4f, 1.6f).Name = "Newspaper stall";
        site.Glade("LostFirstBody", new(-14, -0.6f), 1);
        site.Glade("BillyPoint", new(26, 4), 1.4f);
    }

    private static void Square(Site site)
    {
        Clock.Stand(site, new(0, 11));
        foreach (var (x, z, turn) in new[] { (-5f, 8f, 90f), (6, 8, 270), (-5, 14.6f, 90), (6, 14.6f, 270) }) site.Put(Stock.Bench, x, z, turn);
        site.StreetLamp(-6.6f, 16.6f, 135);
        site.StreetLamp(8.4f, 16.6f, 225);
        site.Glade("Clock Square", new(0, 5), 2);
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
        shop.Put(Stock.Stove, 0.2f, -0.1f);
        shop.Put(Stock.Stove, 1.2f, -0.1f);
        shop.Put(Stock.Shelf, 3.4f, -0.25f);
        shop.Put(Stock.Sacks, 5, 0, 200);
        shop.Put(Stock.Counter, 3.6f, 2.2f);
        shop.Put(Stock.Counter, 4.6f, 2.2f);
        site.Lamp(-15, 2, 10, new(4, 2.6f, 1.2f), 8);
        site.Glade("Bakery", new(-15, 7), 1.2f);
    }

    /// <summary>Eleven people queue before "Position closed".</summary>
    private static void PostOffice(Site site)
    {
        var hall = new House(site, Masonry.Parlour, 11, 16,
            "+-+w+-+w+-+w+-+",
            "|. . . . . . .|",
            "+             +",
            "|. . . . . . .|",
            "+             +",
            "d. . . . . . .|",
            "+             +",
            "d. . . . . . .|",
            "+             +",
            "|. . . . . . .|",
            "+-+w+-+d+-+w+-+");
        site.Walkable(hall.Floor);
        foreach (float column in (float[])[1, 3, 5]) hall.Put(Stock.PostCounter, column, 0.9f);
        hall.Put(positionClosed, 3, 1.3f);
        hall.Put(Stock.MailSacks, 0.1f, 0, 150);
        hall.Put(Stock.FilingCabinets, 5.4f, -0.25f);
        hall.Put(Stock.Bench, 6.2f, 3, 270);
        site.Lamp(15, 2, 12, new(3.4f, 2.6f, 1.4f), 8);
        site.Lamp(21, 2, 10, new(3.4f, 2.6f, 1.4f), 8);
        site.Glade("Head Post Office", new(17, 9), 1.4f);
        site.Glade("AgataGhostTown", new(22.6f, 14.6f), 0.8f);
    }

    /// <summary>The Ghost's flat at one end, and at the other a door behind which it is still 1984.</summary>
    private static void NorthStreet(Site site)
    {
        var flat = new House(site, Masonry.Parlour, -29,
            29, "+-+w+-+w+", "|. . . .|", "+       +", "|. . . .|", "+       +", "|. . . .|", "+-+d+-+-+");
        site.Walkable(flat.Floor);
        flat.Put(Stock.Bed, 0, 0.1f);
        flat.Put(Stock.Bookcase, 1.6f, -0.3f);
        flat.Put(Stock.Stalls[0], 3, 0.2f);
        site.Lamp(-25, 2, 26, new(4, 2.4f, 2.8f), 7);
        site.Glade("RescueFromGhostTown_Home", new(-25, 25.4f), 1);

        var past = new House(site, Masonry.Parlour, 22,
            29, "+-+-+-+-+", "|. . . .|", "+       +", "|. . . .|", "+       +", "|. . . .|", "+-+-+D+-+");
        site.Walkable(past.Floor);
        Doors.Plain(past.Doorways[0], "Door of 1984").Hides(site, middle: new(26, 26), size: new(7.7f, 5.7f));
        past.Put(Stock.Sofa, 0.6f, 0);
        past.Put(Stock.Piano, 2.6f, -0.2f);
        past.Put(Stock.Rug, 1, 1);
        site.Glade("Eighties", new(25, 25), 1);
        foreach (float x in (float[])[-14, 4, 18]) site.StreetLamp(x, 22.4f);
        site.Put(Stock.Dustbins, -17, 16.4f);
        site.Put(Stock.Bicycle, 13, 17.6f, 100);
    }

    private static void Yards(Site site)
    {
        foreach (var (west, east) in new[] { (-21f, -3.4f), (5, 24.6f) })
        {
            float gate = (west + east) / 2;
            site.Row(Stock.BrokenWalls, 2, new(west, -7), new(gate - 1.2f, -7));
            site.Row(Stock.BrokenWalls, 2, new(gate + 1.2f, -7), new(east, -7));
            site.Row(Stock.BrokenWalls, 2, new(west, -12.4f), new(east, -12.4f));
            site.Row(Stock.BrokenWalls, 2, new(west, -7), new(west, -12.4f));
            site.Row(Stock.BrokenWalls, 2, new(east, -7), new(east, -12.4f));
        }
        site.Put(Stock.Washing, -17, -10, 170);
        site.Put(Stock.VegetableBeds[1], -7, -9.6f, 90);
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
        Doors.Plain(house.Doorways[0], "Smugglers' door").Hides(site, middle: new(-32, -15), size: new(5.7f, 5.7f));
        house.Put(Stock.Crate, 0, 0);
        house.Put(Stock.Sacks, 1.4f, 0, 190);
        house.Put(Stock.Bunk, 0, 1.6f);
        HiddenPlans.Case(site, Id, -30, -12.8f);
        site.Glade("Smugglers' house", new(-32, -15.4f), 1);
        for (float x = -22; x < 36; x += 8) site.Put(Stock.Bollard, x, -20.4f);
        site.Put(ferryNotice, 2, -19.6f, 180).WithRemarks("Verb/Read", "FerryLate");
        site.Put(Stock.Van, 24, -18.4f, 80);
        site.Put(Stock.Crate, 10, -19.4f, 20);
        site.Put(Stock.Barrel, 11.4f, -19.8f);
        foreach (var (x, z, turn) in new[] { (-12f, -24f, 80f), (16, -25, 100) })
            site.Decorate(Stock.Boat, new(x, z), turn, lift: Terrain.WaterLevel - 0.08f - site.Land.Height(x, z));
        site.StreetLamp(-8, -19.8f, 0);
        site.StreetLamp(20, -19.8f, 0);
        site.Surf(0, -24);
        site.Glade("ATVUpdateThird", new(28, -16.4f), 1);
    }

    private static void Houses(Site site)
    {
        site.Row(Stock.Townhouses, Townhouses.Width, new(21.6f, 26.6f), new(-20.4f, 26.6f));
        site.Row(Stock.Townhouses, Townhouses.Width, new(48, 33.4f), new(-48, 33.4f));
        site.Row(Stock.Townhouses, Townhouses.Width, new(-31.6f, 21), new(-31.6f, 3));
        site.Row(Stock.Townhouses, Townhouses.Width, new(-38.6f, 34), new(-38.6f, 4));
        site.Row(Stock.Townhouses, Townhouses.Width, new(-44, -7), new(-44, -19));
        foreach (var (x, z) in new[] { (-17f, 22.8f), (1, 22.8f), (19, 22.8f) }) site.Lamp(x, 1.6f, z, new(3, 2.1f, 0.9f), 5.5f);
        site.Row([Stock.Railings], 2, new(34.4f, 24), new(34.4f, 3));
        site.Row([Stock.Railings], 2, new(34.4f, -7), new(34.4f, -13));
        site.Forest(Region.Box(54, 40, 38, 73), HospitalSquare.Park);
        site.Forest(Region.Box(54, -13, 38, 11), HospitalSquare.Park);
        site.Forest(Region.Box(-32.8f, -9.4f, 9, 4.6f), HospitalSquare.Park);
    }
}
