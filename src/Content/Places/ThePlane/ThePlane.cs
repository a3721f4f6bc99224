/*
 * Builds the broken plane and the strip of wood in front of it, with x growing from the tail to
 * the lost nose. Build sets light, walkable ground and earth, then calls Cabin, Galley and Outside
 * in the order one walks through them, and only then plants the forest around what they need. The
 * string constants name the containers and the keys their triggers check. The arrays of rows,
 * partitions and luggage hold positions, and the loops also use the index to vary models, seats
 * and turns.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>
/// The plane, a minute after it came down: from seat 14C forwards along the aisle, past the galley, to where the nose was. The training is here for
/// whoever asks for it in the opening film.
/// </summary>
internal sealed partial class ThePlane : Place
{
    public const string Adair = "Miss Adair", AdairAtTheSlide = "NPC_Stewardess2", Rick = "Rick at the door", WoundedRick = "NPC_Rick_Wounded";
    /// <summary>
    /// Raft, Medicine and Case name the containers placed below; Sleeper and CaseKey are what the
    /// triggers on the medicine and the weapon case check. Anything else that refers to these
    /// strings must match them letter for letter.
    /// </summary>
    public const string Raft = "Club", Medicine = "Medecine", Case = "Weapon", Sleeper = "Enemy_ToKillOnSteals", Riser = "Enemy_5",
        CaseKey = "RickLetsHim";

    public static readonly string[] Relief = ["Enemy_6", "Enemy_7", "Enemy_8"];

    /// <summary>The rows of seats, from the tail, and the walls of the galley.</summary>
    private static readonly float[] rows = [-12.4f, -10.2f, -8, -5.8f, 5.2f, 7.4f], partitions = [-2.6f, 3.4f];

    /// <summary>
    /// How far the seat rows and partitions stand from the middle of the aisle, on either side.
    /// </summary>
    private const float Seats = 2.45f;

    /// <summary>What the lockers have let go.</summary>
    private static readonly Vector2[] luggage =
        [new(-11.2f, 0.9f), new(-9.2f, -0.8f), new(-6.6f, 0.7f), new(-4.4f, -1.4f), new(-1.6f, 1.2f), new(4.4f, -0.9f), new(6.4f, 1), new(9, 0.6f),
            new(11.6f, -1.6f)];

    public override StaticMapLocationConfiguration Entry { get; } = new() { name = "The Plane", sceneToLoad = SceneName.Tutorial, canUpdate = false };

    public override TypeScene Renewal => TypeScene.onceGenerate;

    private static readonly TerrainPalette soil = TerrainPalette.Country with
    {
        Grass = Paints.Rgb(0x54705A), GrassLush = Paints.Rgb(0x48685A), GrassDry = Paints.Rgb(0x6E7C58), Earth = Paints.Rgb(0x6A5038),
        Trodden = Paints.Rgb(0x82644A), Litter = Paints.Rgb(0x46563C),
    };

    /// <summary>
    /// The cabin ends at x 12 and the wood begins at 11.5; this overlap is what lets one walk out
    /// of the plane. The path runs to x 36, past the exit, which covers 32.5 to 35.5.
    /// </summary>
    private static readonly Region cabin = Region.Box(-1, 0, 26, 6.6f),
        wood = (Region.Box(19, 0, 15, 11, round: 5) + Region.Way(2, new(22, 0), new(36, -1))).Ragged(0.4f);

    public override Postcard Postcard => new(0, 0, Hour: 5.8f);

    protected override Site Build()
    {
        var site = new Site(soil, size: 96);
        site.Light(hour: 5.55f).Paint = new(1.2f, 1.2f, 1.36f);
        site.Walkable(cabin + wood);
        site.Paint(GroundCover.Earth, Region.Way(5, new(-40, 0), new(34, -1)).Ragged(0.8f));
        site.Paint(GroundCover.Earth, Region.Box(12.8f, 0, 5, 7).Ragged(0.3f)); // torn up, so that no hedge grows through the end of the floor
        site.Paint(GroundCover.Litter, Region.Circle(20, 1, 6).Ragged());
        Cabin(site);
        Galley(site);
        Outside(site);
        // The box, x -16 to 18 and z -17 to -1, keeps trees off the wing and the engine beside the
        // cabin, where nobody can walk but everybody can look.
        site.Forest(!(cabin.Grown(2.4f) + Region.Box(1, -9, 34, 16, round: 4) + wood.Grown(1.4f)), FallPoint.Trees);
        site.Dress(FallPoint.Trees);
        // In the aisle beside the third row, where Cabin leaves the seats on one side empty.
        site.Arrive(SceneName.Tutorial, new(-8, 0.2f), new(-4, 0));
        site.Exit(SceneName.Home, new(34, -1), new(3, 5));
        new SceneObject("Discharge").Add<HospitalDischarge>();
        return site;
    }

    private static void Cabin(Site site)
    {
        // Nine spots from x -13 to 11. They are 3 apart and 4 in size, so they overlap and leave
        // no gap along the floor.
        for (float x = -13; x < 14; x += 3) site.Take(x, 0, 4); // nothing grows through the carpet yet
        // Floors and walls keep their own spacing, 12 between the long floors and 11 between the
        // long walls, and each run ends in a short piece. A model of another length means moving
        // the pieces that follow it.
        site.Mark(Aircraft.Floor, -8.2f, 0);
        site.Mark(Aircraft.Floor, 3.8f, 0);
        site.Mark(Aircraft.ShortFloor, 12.2f, 0);
        foreach (float x in (float[])[-8.6f, 2.4f])
        {
            site.Put(Aircraft.CabinWall, x, 3.6f, 180);
            site.Put(Aircraft.Sill, x, -3.6f);
        }
        site.Put(Aircraft.ShortCabinWall, 10.4f, 3.6f, 180);
        site.Put(Aircraft.ShortSill, 10.4f, -3.6f);
        site.Put(Aircraft.Bulkhead, -14.2f, 0, 90);
        foreach (var (index, x) in rows.Index())
        {
            site.Put(Aircraft.SeatRow, x, Seats, 90);
            site.Put(Aircraft.SeatRow, x, -Seats, 90);
            // The remainder spreads the passengers over the seats: rows 0 and 3 get -1, rows 1 and
            // 4 the middle, row 5 gets +1. Row 2, at x -8, stays empty, since that is where one
            // arrives.
            if (index != 2) site.Passenger(index, x - 0.12f, Seats + (index % 3 - 1) * Aircraft.SeatWidth, 90);
            if (index is 0 or 3) site.Passenger(index + 2, x - 0.12f, -Seats - Aircraft.SeatWidth, 90);
        }
        // Nine pieces share three models in turn, and a step of 97 in the angle keeps neighbours
        // from lying alike. The lift puts them above the floor marks.
        foreach (var (index, at) in luggage.Index()) site.Decorate(Aircraft.HandLuggage[index % 3], at, 40 + index * 97, lift: 0.03f);
        foreach (float x in (float[])[-12, -7, 6]) site.Lamp(x, 2.1f, 1, new(2.4f, 0.5f, 0.22f), 6.5f, 0.12f);
        // The middle number is the height. The fire burns behind the bulkhead and beyond the wall,
        // outside the walkable cabin.
        site.Fire(-15.6f, 0, 4.8f);
        site.Hum("fire", -14, 1, 3, far: 11);
        site.Container(Containers.SupplyCrate, -3.7f, 2.5f, Raft, 200).Sparkling().Holding((Weapons_Paddle, 1), (Food_WaterBottle, 1));
    }

    private static void Galley(Site site)
    {
        // The full partition stands on the side of the cabin walls, the low one on the side of the
        // sills.
        foreach (float x in partitions)
        {
            site.Put(Aircraft.Partition, x, Seats, 90);
            site.Put(Aircraft.LowPartition, x, -Seats, 90);
        }
        site.Put(Aircraft.DrinksTrolley, 1.9f, -2.4f, 70).WithRemarks("Verb/LookInto", "DrinksTrolley");
        site.Lamp(0.4f, 2.1f, 1.2f, new(3.4f, 2.5f, 1.2f), 6);
        // The trigger on the cabinet checks the sleeper's key, which ties the medicine to that
        // enemy.
        site.Container(Containers.MedicineCabinet, 0.6f, 3, Medicine).Sparkling().Holding((Heal_FirstAidKit, 1)).Need<TargetTrigger>()
            .checkPPKey = Sleeper;
    }

    /// <summary>The strips of light lead to the exit, wherever that is now.</summary>
    private static readonly Model strip = new(() =>
        new MeshKit(2371).Shine(Paints.Rgb(0xF0B848), 0.85f).Cuboid(0, 0, 0, 0.75f, 0.035f, 0.12f).Stand());

    /// <summary>What the nose left behind.</summary>
    private static void Outside(Site site)
    {
        // Laid every 1.7 along a line that stops just short of the exit at (34, -1). If the exit
        // moves, the strips and the three lamps over them must follow.
        site.Lay(strip, 1.7f, new(17.4f, -0.1f), new(25, 0.2f), new(33, -0.8f));
        foreach (float x in (float[])[19, 25, 31]) site.Lamp(x, 0.7f, 0, new(4.4f, 2.6f, 0.8f), 4.6f);
        site.Lamp(21.6f, 1.8f, 6.4f, new(7, 4.4f, 1.8f), 6.5f, 0.06f);
        site.Put(Aircraft.SeatRow, 18.6f, -4.6f, 330);
        site.Passenger(3, 18.6f, -4.5f, 330);
        // The index runs on over both heaps, three pieces by the cabin and two further out, so the
        // models come as 0, 1, 2, 0, 1.
        foreach (var (index, (x, z)) in new[] { (15.6f, 3.4f), (16.6f, 3.9f), (16.3f, 2.9f), (23.8f, -3.9f), (24.7f, -3.5f) }.Index())
            site.Decorate(Aircraft.HandLuggage[index % 3], new(x, z), 30 + index * 83);
        site.Mark(Stock.Scorch, 26.6f, -6, 0, 3);

        // Beside the cabin, for whoever looks out: the wing, still burning where the engine was.
        site.Put(Aircraft.Wing, -5, -9.4f, 96);
        site.Put(Aircraft.Engine, 1.6f, -9.4f, 320);
        site.Mark(Stock.Scorch, 0.8f, -8, 20, 2);
        // Engine, scorch mark and fire belong together within about 1.5 of each other; move one
        // and the others must go with it.
        site.Fire(0.7f, 0.4f, -8.3f, reach: 8);
        site.Put(Aircraft.Panels[0], 4.6f, -7, 70);
        site.Put(Aircraft.Panels[1], -12, -6.6f, 20);
        site.Mark(Stock.Scorch, 20.4f, 7, 40, 2.4f);
        // Worn refers to the pistol that Holding lists, so a change of weapon has to be made in
        // both places.
        site.Container(Containers.WeaponCase, 11.4f, 2.6f, Case).Sparkling()
            .Holding((Weapons_SmugglingPistol, 1), (Clothes_ReinforcedTshirt, 1), (Heal_Bandages, 1))
            .Worn(Weapons_SmugglingPistol, left: 13) // it is empty before the first night is over
            .Need<TargetTrigger>().checkPPKey = CaseKey;
        site.Put(Aircraft.Nose, 24, 9.4f, 60);
        site.Put(Aircraft.Engine, 27, -7.4f, 130);
        site.Fire(27.6f, 0.5f, -8.4f);
        site.Put(Aircraft.Panels[0], 16, 4.6f, 40);
        site.Put(Aircraft.Panels[1], 22, -5, 110);
        site.Lamp(13, 2.4f, 1, new(1.6f, 2, 2.6f), 7);
        site.LampPost(31.4f, 2.2f);
        // Hangs from the ground object and rises beside the nose, off the path, so that it does
        // not hide the way out.
        new SceneObject("Smoke", site.Ground) { LocalPosition = new(21, 1.6f, 9) }
            .Emit(ParticleStyle.Smoke with { SizeFrom = 0.3f, SizeTo = 0.9f, Life = 5 }, rate: 4, extent: new(0.5f, 0.2f, 0.5f));
    }
}
