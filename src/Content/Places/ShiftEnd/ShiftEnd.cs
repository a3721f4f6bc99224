using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>
/// Shift End: nine cottages on a street that leads north to the pit gate, with washing on the line and a winding wheel above the roofs.
/// The miners leave at six and are back at two.
/// </summary>
internal sealed partial class ShiftEnd : Place
{
    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Shift End", nameKey = LocationNameKey.AbandonedMinersVillage, sceneToLoad = SceneName.AbandonedMinersVillage,
        difficulty = DifficultyLevels.D4, keptFor = 4 * 3600, _iconsItems = [Resources_Coal, Food_SweetPotato, Food_Eggs, Resources_Money, Resources_Leather],
    };

    private static readonly Region street = Region.Line(5.4f, new(0, -72), new(0, 24)) + Region.Box(0, 25, 16, 9, round: 2),
        roadEast = Region.Way(3.4f, new(0, 8), new(10, 9.6f), new(20, 9), new(36, 8), new(72, 8));

    private static readonly Region lanes = Region.Way(1.6f, new(-2, -9), new(-10, -9), new(-20, -3), new(-27, 0), new(-31, 10), new(-30, 24))
        + Region.Way(1.6f, new(-22, -3), new(-26, -13), new(-28, -23)) + Region.Way(1.6f, new(2, -14), new(10, -14), new(20, -13), new(24, -8),
            new(25, 4))
        + Region.Way(1.4f, new(-5, 25), new(-18, 25), new(-30, 23));

    private static readonly Region gardens = Region.Box(0, -3, 44, 52, round: 5);

    private static readonly Region open = (gardens + Region.Circle(-27, 0, 8) + Region.Circle(-28, -23, 7) + Region.Circle(25, -8, 7)
        + Region.Line(3.2f, new(23.6f, 19), new(24.4f, 10)) + Region.Circle(34, 8, 7) + Region.Circle(-30, 21, 6.5f) + Region.Circle(0, 27, 9) + Region.Circle(0, -34, 7)).Ragged(0.7f)
        + street.Grown(1) + roadEast.Grown(1.6f) + lanes.Grown(1.5f);

    /// <summary>The name of the tower over the shaft.</summary>
    public const string Headframe = "Headframe";

    /// <summary>Over the shaft, open towards those who come from the gate.</summary>
    public const float CageTurn = 150;

    public static readonly Vector3 Cage = new(1.35f, 0.06f, 32.86f), AtTheCage = new(2.25f, 0, 31.3f);

    public override int MinLevel => 24;
    public override Postcard Postcard => new(-23, -0.6f, Hour: 7.2f, Turn: 14, Distance: 1.3f);

    protected override Site Build()
    {
        var site = new Site(soil, growth: 0.8f, size: 144);
        site.OpenSky().Paint = new(1.12f, 0.99f, 0.88f);
        site.Walkable(open & Region.Box(0, 0, 98, 92));
        site.Hill(Region.Box(4, 60, 130, 42).Ragged(1.4f), height: 4);
        site.Paint(GroundCover.Earth, lanes + Region.Circle(-27, 0, 4).Ragged() + Region.Circle(24, -8, 3).Ragged());
        site.Paint(GroundCover.Paving, street + roadEast);
        site.Paint(GroundCover.Gravel, Region.Circle(0, 31, 10).Ragged(2));

        Cottages(site);
        Hours(site);
        PitGate(site);
        WashingGreen(site);
        LongBench(site);
        StrikersCellar(site);
        Entrance(site);
        EastRoad(site);
        Steps(site);
        FrontGardens(site);
        site.Names(("PitGate", 0, 26), ("WashingGreen", -27, 0), ("LongBench", -28, -24), ("NumberSeven", 14, -8), ("Steps", -30, 22));
        site.Forest(!open, flora);
        site.Dress(flora, !street, density: 0.7f);

        site.Overtimer(new(0, 29), new(34, 8), new(-28, 18));
        var place = site.Arrive(Scene, new(0, -36), new(0, -20));
        site.NeedsRadar();
        site.Driveway(place, from: new(1.4f, -44), to: new(1.6f, -35.8f));
        FirstSight.Show(site, Scene, seconds: 10.4f, film => film.Look(0, new(-10, 0, -9), seconds: 2.4f, distance: 1.5f)
            .Caption(1.8f, "ShiftEnd/Sight_1").Look(3.8f, new(-7.6f, 0, 25), seconds: 2, distance: 0.7f).Caption(5.3f, "ShiftEnd/Sight_2")
            .Look(7, new(-27, 0, 1), seconds: 1.6f).Caption(8.2f, "ShiftEnd/Sight_3"));
        site.WayOut(new(0, -47), new(8, 4), sign: new(-4, -38), "DAY OFF/SHIFT END");
        return site;
    }

    /// <summary>They walk to work. Nobody has ridden home since.</summary>
    private static void Entrance(Site site)
    {
        foreach (float side in (float[])[-4.2f, 4.2f]) site.Put(gatePost, side, -30.6f);
        site.Decorate(villageArch, new(0, -30.6f), 180);
        for (int i = 0; i < 4; i++) site.Put(Stock.Bicycle, 4, -38.6f + i * 0.8f, 84 + i * 5);
        site.Put(Stock.Cart, -4.3f, -33.6f, 4);
        site.Put(Stock.Bench, -4.7f, -35.4f, 90);
        site.Decorate(dahlias[0], new(-4.6f, -31.9f), 90);
        site.Decorate(dahlias[1], new(4.4f, -32.2f), 90);
    }

    /// <summary>Out of the gate at six, and in at two. Behind it is the way to everybody's work.</summary>
    private static void PitGate(Site site)
    {
        var tower = site.Put(headframe, 1.5f, 32.6f, 150);
        tower.Name = Headframe;
        var wheel = site.Decorate(windingWheel, new(1.5f, 32.6f), 60, lift: 6.4f).Object;
        wheel.SetParent(tower, keepPlace: true);
        wheel.Add<RotateObj>(turning => { turning.RotationSpeed = 24; turning.Axis = Vector3.UnitX; });
        site.Put(gatePost, -4.6f, 23.4f);
        site.Put(gatePost, 4.6f, 23.4f);
        site.Decorate(gateArch, new(0, 23.4f), 180);
        site.Put(clock, -6.8f, 22.8f, 150).WithRemarks("Verb/Read", "PitClock");
        site.Track(new(-7, 29), new(-1, 29));
        site.Put(Stock.Cart, -4, 29, 90);
        site.Put(Stock.LockerRow, 7.4f, 29.4f, 200);
        site.StreetLamp(7, 24);
        site.Hum("engine", 1, 3, 33, far: 16).Volume = 0.3f;
        site.Glade("Pit gate", new(0, 26), 2.5f);
        site.Mark(queue, 0.2f, 26, 135, lift: 0.03f);
    }

    /// <summary>One neighbour is alive. She puts the kettles on, and hangs up nine men's shirts.</summary>
    private static void WashingGreen(Site site)
    {
        foreach (var (x, z, turn) in new[] { (-31.2f, 3.4f, 165f), (-24.6f, 4.6f, 165), (-31.4f, -1, 170),
            (-25, -0.4f, 165) }) site.Put(Stock.Washing, x, z, turn);
        site.Put(Stock.Bathtub, -22.6f, 2.8f, 60);
        site.Put(Stock.Stove, -21, 1.2f, 250);
        site.Point("Wash water", new(-21, 1.2f)).Emits(ParticleStyle.Steam, 3, new(0, 1.6f, 0), always: true, push: new(0.2f, 0.3f, 0.1f));
        site.Lamp(-21.6f, 0.9f, 0.8f, new(4, 1.9f, 0.6f), 5, 0.05f);
        site.Put(Stock.Pails[0], -23.8f, 1.6f);
        site.Put(Stock.Stool, -22.2f, 0.2f);
        site.LampPost(-33, 1);
        site.Glade("Washing green", new(-27.6f, -3.4f), 1.8f);
    }

    /// <summary>The bench seats eight. The Bitten One has it to himself.</summary>
    private static void LongBench(Site site)
    {
        for (int i = 0; i < 4; i++) site.Put(Stock.Bench, -31.4f + i * 1.62f, -21.4f);
        site.Person(TypeCharacter.TheBittenOne, -27.4f, -23.4f, 150).Chats();
        site.Put(Stock.Dustbins, -33.6f, -22.4f, 110);
        site.LampPost(-24.4f, -20.6f);
        site.Glade("LastWishTeleport", new(-29.4f, -27), 1.5f);
    }

    /// <summary>Four pickets sit below, and wait to be relieved.</summary>
    private static void StrikersCellar(Site site)
    {
        site.Put(cellarHatch, 25.4f, -6.4f, 200).WithRemarks("Verb/Read", "Picket");
        site.Put(onStrike, 22, -5.4f, 150);
        site.Put(Stock.Firewood, 28.6f, -7, 100);
        site.Lantern(23.6f, -5.6f);
        site.Glade("NewHopeRebel", new(24.4f, -9), 2);
    }

    private static void EastRoad(Site site)
    {
        site.Roadblock(new(35, 8.1f), 90);
        site.Put(Stock.TrafficCone, 32.6f, 6.4f);
        site.Put(Stock.Watchtower, 37, 13, 200);
        site.Put(Stock.Van, 27, 12.6f, 70);
        site.StreetLamp(30, 5);
        site.WayOut(new(48.4f, 8), new(4, 8), sign: new(41, 11.6f), "OVERTIME/SHIFT END");
        site.Glade("CourierJob_SmugglerSpawnPoint", new(29, 8), 1.5f);
        site.Glade("SecondSmugglerCourierJob", new(9, -22), 1.5f);
        site.Glade("CantDenyJaneSecond", new(-7, -16), 1.5f);
        site.Glade("ATVUpdateFirst", new(22, 14), 1.5f);
    }

    /// <summary>Up to those who still make things.</summary>
    private static void Steps(Site site)
    {
        site.Put(stairs, -30, 26.4f);
        site.Put(toTheMasters, -26.4f, 25, 150).WithRemarks("Verb/Read", "MastersSign");
        site.LampPost(-33.4f, 23.6f);
        site.Descend(SceneName.Town_of_Masters, new(-30, 23.9f), new(2.4f, 1.2f), back: new(-30, 20.4f));
    }
}
