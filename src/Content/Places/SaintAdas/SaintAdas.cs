/*
 * Builds the hospital in which a game begins, and the yard around it. Build draws the house from a
 * plan, and Morgue, Ward, Hall and Yard furnish it in the order in which the hero passes through.
 * Two kinds of coordinates are in use: house.Put counts in cells of the plan, while calls on site
 * count in world units. Neon and Seats are shared helpers that turn a row or a seat number into a
 * place in the world.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>Saint Ada's, where a new game begins: out of the morgue, through the ward, past those who wait for number 38, into the sun.</summary>
internal sealed class SaintAdas : Place
{
    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Saint Ada's", nameKey = LocationNameKey.HospitalTutorial, sceneToLoad = SceneName.HospitalTutorial, canUpdate = false,
    };

    public override TypeScene Renewal => TypeScene.onceGenerate;

    /// <summary>The place has only the faint light of its rooms. Where it is day outside, lamps stand in for the sun, and all is painted so much lighter.</summary>
    private const float NoonOnThings = 1.5f;
    /// <summary>
    /// All of these lie outside the walls, which reach to x = 11 and z = 7 at most. Yard hangs a
    /// lamp at each.
    /// </summary>
    private static readonly (float X, float Z)[] sun = [(-19, -6), (-19, 5), (-11, 14), (2, 14), (-12, -15), (3, -15), (19, -9), (19, 6)];

    /// <summary>The cold room is blue, and the light of the garden behind it a relief.</summary>
    private static readonly Vector3 cold = new(0.62f, 1.12f, 1.6f);

    private static readonly Vector3 neon = new(1.3f, 1.9f, 1.75f), red = new(2.2f, 0.45f, 0.25f);

    /// <summary>On the floor, from the morgue to the way out.</summary>
    private static readonly (float X, float Z, float Turn)[] arrows =
        [(-4, 0.6f, 180), (-4, -2.4f, 160), (-2.6f, -4, 90), (1, -4, 90), (4, -4, 70), (6, -2, 0), (6, 0.6f, 0)];

    public override Postcard Postcard => new(3.6f, -0.4f, Turn: 15, Distance: 0.7f);

    protected override Site Build()
    {
        var site = new Site(Clinic.Yard, growth: 0.4f, size: 64);
        site.Light(indoors: new(0.075f, 0.11f, 0.13f));
        // A cell is 2 by 2, counted from x = -11 and z = 7. For house.Put, cell (c, r) has its
        // middle at x = -10 + 2c and z = 6 - 2r, and halves fall on the walls: (8, 1.5) is (6, 3),
        // the gap in the hall's north wall. Rows must keep the same length, hence the spaces at
        // the ends.
        var house = new House(site, Clinic.Parts, -11, 7,
            "+-+-+-+-+-+            ",
            "|. . . . .|            ",
            "+ + + + + +            ",
            "|. . . . .|            ",
            "+ + + + + +-+-+-+ +w+w+",
            "|. . . . .|. . . . . .|",
            "+ + + + + + + + + + + +",
            "|. . . . .|. . . . . .|",
            "+-+-+-+d+-+ + + + + + +",
            "|t t t t t|. . . . . .|",
            "+ + + + + + + + + + + +",
            "wt t t t td. . . . . .|",
            "+ + + + + + + + + + + +",
            "wt t t t t|. . . . . .|",
            "+-+-+-+-+-+-+-+-+-+-+-+");
        Morgue(site, house);
        Ward(site, house);
        Hall(site, house);
        Yard(site, house);
        // The arrows lead through both openings marked d, at (-4, -1) and (-1, -4), and on to the
        // gap at x = 6. They don't follow the plan by themselves.
        foreach (var (x, z, turn) in arrows) site.Put(Stock.FloorArrow, x, z, turn);
        // The first two boxes cover the rooms. The third reaches to z = 4, one unit past the
        // hall's north wall, so that there is floor under the exit at z = 3.2.
        site.Floor(28, (Region.Box(0, -2, 22, 10) + Region.Box(-6, 0, 10, 14) + Region.Box(6, -1.5f, 2, 11)).Distance);

        site.Arrive(SceneName.HospitalTutorial, new(-6.4f, 3.6f), new(-4, 0));
        site.Exit(SceneName.Home, new(6, 3.2f), new(1.8f, 1));
        new SceneObject("Discharge").Add<HospitalDischarge>();
        HintTrigger.ToStrike();
        return site;
    }

    private static void Morgue(Site site, House house)
    {
        // Row -0.22 is z = 6.44, close to the north wall. The second of the four stands open.
        for (int i = 0; i < 4; i++) house.Put(i == 1 ? Stock.OpenDrawer : Stock.Drawers, i + 0.05f, -0.22f);
        house.Put(Stock.Files, 4.22f, -0.25f);
        site.Locker(-2.4f, 6.5f, "Porter's locker").Sparkling()
            .Holding((Clothes_HospitalGown, 1), (Clothes_HospitalTrousers, 1), (Food_StrikeBiscuits, 2), (Food_WaterBottle, 1));
        var cooling = site.Hum("generator", -8, 1, 6, far: 9);
        cooling.Volume *= 0.3f;
        // Lies around the point of arrival. The hum of the cooling is handed to the script here,
        // so it must exist before this line.
        site.Spot("Cold room", new(-6, 3.6f), 0, room: 0).Volume(6).Add<TutorialSoundDeactivator>(room => room.soundObject = cooling.Object);
        // The one warm light in a blue room. It hangs just in front of the porter's locker.
        site.Lamp(-2.4f, 1.9f, 5.2f, new(6, 3.7f, 1.2f), 3.6f);
        house.Put(Stock.Trolley, 1.2f, 1.9f, 76);
        house.Put(Stock.Trolley, -0.1f, 1.4f, 4);
        // Takes world units, unlike the trolleys above, which are given in cells.
        NumberThirtyEight.Lie(site, -1.8f, 1.6f, 356);
        house.Put(Stock.Drip, 0.3f, 0.95f);
        house.Put(Stock.Counter, -0.25f, 2.8f, 90);
        house.Put(Stock.Papers[0], 3.6f, 0.5f);
        house.Put(Stock.Papers[1], 1.4f, 2.8f);
        Neon(site, house, 1.2f, cold, isFaulty: true);
        Neon(site, house, 2.7f, cold);
        site.Lamp(-4.8f, 2.3f, 3, cold * 0.45f, 6.5f);
    }

    private static void Ward(Site site, House house)
    {
        // Two beds, 1.05 cells or 2.1 units apart, each with a drip a little north of it. The
        // screen below stands between them at row 5.55.
        for (int i = 0; i < 2; i++)
        {
            house.Put(Stock.Trolley, 0.1f, 5.05f + i * 1.05f, 90);
            house.Put(Stock.Drip, -0.25f, 4.7f + i * 1.05f);
        }
        site.Container(Containers.MedicineCabinet, -10.6f, -1.7f, "Ward cabinet", 90).Sparkling().Holding((Heal_Bandages, 2));
        site.Container(Containers.ToolChest, -6.8f, -1.8f, "Fire chest").Sparkling().Holding((Weapons_Machete, 1));
        house.Put(Stock.BedScreen, 0.1f, 5.55f, 0);
        house.Put(Stock.Wheelchair, 2.2f, 5.9f, 50);
        house.Put(Stock.Plant, 4.15f, 6.15f);
        house.Put(Stock.Papers[1], 1.6f, 5, 40);
        Neon(site, house, 4, neon);
        site.Lamp(-5.5f, 2.3f, -3.6f, neon * 0.7f, 6, 0.08f);
    }

    private static void Hall(Site site, House house)
    {
        house.Put(Stock.Display, 6, 1.5f);
        // Just in front of the display, which is at (2, 3), so its red seems to come from the
        // numbers.
        site.Lamp(2, 1.7f, 2.3f, red, 3.6f);
        house.Put(Stock.Desk, 5.85f, 2.45f);
        house.Put(Stock.Files, 4.85f, 1.75f);
        house.Put(Stock.Files, 6.9f, 1.75f);
        house.Put(Stock.TicketPost, 7.7f, 3.8f, 150).WithRemarks("Verb/Pull", "TicketMachine", remarks: 3);
        // The questions belong to this point before the desk. The clerk behind it is only a model.
        site.Point("Reception", new(1.7f, 0.7f)).WithRemarks("Verb/Ask", "Receptionist", remarks: 3);
        site.Put(Catalogue.Find<CreatureModel>("Models/Clerk")!, 1.6f, 2, 170, Postures.Crossed);
        // Closes the space from the desk to the wall, z = 1 to 3, so the hero can't walk in beside
        // the clerk.
        site.Bar(new(1.6f, 2), new(3.6f, 2));
        // In each pair the first is the seat and the second tells which patient sits there. Over
        // the first three benches the numbers 0 to 3 are used once each; the fourth bench stays
        // empty.
        Seats(site, 2.2f, -2.2f, 180, (1, 1), (3, 2));
        Seats(site, 10.2f, -1.4f, 270, (1, 3));
        Seats(site, 3, -6.2f, 0, (3, 0));
        Seats(site, 7.6f, -6.2f, 0);
        house.Put(Stock.Wheelchair, 9.6f, 5.2f, 290);
        Bestiary.Place(Bestiary.Key(Breed.Rat), 10.3f, -6.4f, 130, "Rat in the hall");
        house.Put(Stock.Plant, 10.1f, 1.85f);
        house.Put(Stock.Papers[0], 7.2f, 3.5f);
        house.Put(Stock.Papers[1], 8.8f, 5.1f);
        site.Lamp(3, 2.3f, -3, neon * 0.6f, 7, 0.2f);

        house.Put(Stock.SunnyDoor, 8, 1.5f);
        foreach (float wing in (float[])[5, 7]) site.Bar(new(wing, 2.55f), new(0.3f, 0.7f)); // nobody gets behind them
        site.Lamp(6, 1.6f, 1.7f, new(2.6f, 2, 1.1f), 6);
        // The birds are made silent, outside the door at z = 4, and handed to the trigger. It is
        // the reverse of the cold room, where the sound runs from the start.
        site.Spot("Within earshot", new(5, -1), 0, room: 0).Volume(5)
            .Add<TutorialSoundTriggerActivator>(hall => hall.soundObject = site.Hum("birds", 6, 1.5f, 4, far: 11).Object.Off());
    }

    /// <summary>Nobody gets there. Those who died on the late shift have come back for it, and queue.</summary>
    private static void Yard(Site site, House house)
    {
        // A border of 1.4 round the house, a path from the way out to the east, and a road along
        // the south side that turns north to meet it.
        site.Paint(GroundCover.Paving, house.Floor.Grown(1.4f).Cached + Region.Way(5, new(6, 5), new(6, 10), new(15, 14), new(30, 14))
            + Region.Way(4.5f, new(-30, -12), new(8, -12), new(16, -8), new(16, 14)));
        site.Paint(GroundCover.Mud, Region.Circle(2, -11.6f, 1.6f).Ragged() + Region.Circle(15.4f, 1, 1.8f).Ragged()
            + Region.Circle(3.4f, 8, 1.4f).Ragged());
        Graves(site);
        site.Decorate(Stock.Ambulance, new(2.4f, 9.6f), 60);
        site.Lamp(6, 2.4f, 6.4f, new(1.1f, 0.95f, 0.7f), 8);
        site.Decorate(Stock.StreetLamp, new(-2, -9.4f), 180);
        Lawn(site);
        // At height 5 with a reach of 13, so that neighbouring lamps overlap and the yard looks
        // evenly lit.
        foreach (var (x, z) in sun) site.Lamp(x, 5, z, new(1.85f, 1.6f, 1.35f), 13);
        string[] shift = [nameof(Cast.Clerk), nameof(Cast.Cook), nameof(Cast.Patient), nameof(Cast.Miner)];
        // They stand 1.3 apart from x = -1 to x = 2.9, all turned to -x, so the clerk is at the
        // head of the queue. The names come from nameof, so a renamed member of Cast is caught
        // when compiling.
        for (int i = 0; i < shift.Length; i++) site.Queues(shift[i], i, -1 + i * 1.3f, -10.4f, 270);
    }

    /// <summary>Below the windows of the ward: what the hero first sees of the island. Patients are put out to air.</summary>
    private static void Lawn(Site site)
    {
        // The cast gives the list its type. A collection expression has none of its own, so
        // foreach couldn't run over it, and the whole numbers become floats here.
        foreach (var (thing, x, z, turn) in ((Model, float, float, float)[])
            [(Stock.Washing, -15.4f, -0.6f, 70), (Stock.Trolley, -17.2f, -4.2f, 20), (Stock.Drip, -16, -3.8f, 0), (Stock.Wheelchair, -16.2f, -6.4f, 140), (Stock.Bench, -14.4f, 2.2f, 100)])
            site.Decorate(thing, new(x, z), turn);
    }

    /// <summary>Behind the cold room, in the order of admission. Some have been handed back.</summary>
    private static void Graves(Site site)
    {
        site.Paint(GroundCover.Gravel, Region.Way(1.1f, new(-22, 9.4f), new(-9, 9.6f), new(-1.6f, 9.4f)).Ragged(0.2f));
        site.Paint(GroundCover.Earth, Region.Box(-9.4f, 13, 13, 3.6f).Ragged(0.5f) - Region.Patches(3, 0.4f));
        // The turn adds 0, 5, 1, 6, 2, 7 and 3 degrees, because i * 5 is taken modulo 9 first. The
        // stones look uneven, yet are the same in every game. The tint comes to 0.5.
        for (int i = 0; i < 7; i++)
            site.Decorate(Stock.Gravestones[i % 3], new(-14.6f + i * 1.9f, 11.6f + i % 2 * 0.2f), 180 + i * 5 % 9, 1.05f, tint: NoonOnThings - 1);
        // Starts with the second kind of stone, so the back row doesn't repeat the front one.
        for (int i = 0; i < 3; i++) site.Decorate(Stock.Gravestones[(i + 1) % 3], new(-12 + i * 2.6f, 14.2f), 176 + i * 3, tint: NoonOnThings - 1);
        site.Decorate(Stock.Barrow, new(-1.8f, 12.4f), 40, tint: NoonOnThings - 1);
        // Index pairs every place with its number. Only number 2 is a birch; 0, 1 and 3 are firs,
        // and 3 uses the first fir again.
        foreach (var (index, (x, z)) in new[] { (-18.4f, 13f), (-10, 17.4f), (-17.6f, 6), (-1.4f, 16.6f) }.Index())
            site.Decorate(index % 3 == 2 ? Stock.Birches[index % 2] : Stock.Firs[index % 3], new(x, z), index * 50, 1.05f, tint: NoonOnThings - 1);
        foreach (var (index, (x, z)) in new[] { (-15.2f, 3.4f), (-14.4f, 8) }.Index())
            site.Decorate(Stock.Thickets[index % 3], new(x, z), index * 80, tint: NoonOnThings - 1);
    }

    /// <summary>A tube on the west wall, with its light.</summary>
    private static void Neon(Site site, House house, float row, Vector3 light, bool isFaulty = false)
    {
        // Column -0.5 is the west wall, x = -11. The position is read back from the tube, so the
        // lamp follows if the plan moves.
        var tube = house.Put(Stock.NeonTube, -0.5f, row, 90).LocalPosition;
        // Hung 1.3 into the room, since a light inside the wall would hardly reach it. The faulty
        // tube is twice as bright, which makes its blinking plain to see.
        var lamp = site.Lamp(tube.X + 1.3f, 2.1f, tube.Z, light * (isFaulty ? 0.9f : 0.45f), 5.5f);
        if (!isFaulty) return;
        lamp.Object.Add<Lights_blinking>();
        var wiring = new SceneObject("Wiring", site.Ground);
        // The cable is tied to its parents by the constructor, so no variable is needed. It hangs
        // by the tube, two levels below the wiring that carries the script.
        _ = new SceneObject("Cable", new SceneObject("Morgue room", wiring)) { LocalPosition = new(tube.X + 0.3f, 2, tube.Z) };
        wiring.Add<BreakWiringInLocation>(sparks =>
        {
            sparks.spark = WeatherEffects.Spark;
            sparks.minTimeCreateNewBlink = 2;
            sparks.maxTimeCreateNewBlink = 6;
        });
    }

    /// <param name="taken">Which of the four, and by which of those who wait.</param>
    private static void Seats(Site site, float x, float z, float turn, params (int Seat, int Number)[] taken)
    {
        site.Put(Stock.Seats[0], x, z, turn);
        foreach (var (seat, number) in taken)
        {
            // Seats 0 to 3 lie at -1.5, -0.5, 0.5 and 1.5 widths from the middle of the bench, and
            // the offset is turned along with it. On a bench turned by 180, seat 1 is thus half a
            // width towards +x. A number outside 0 to 3 would put the patient beside the bench.
            var at = new Vector3(x, 0, z) + Vector3.Transform(new((seat - 1.5f) * WaitingRoom.SeatWidth, 0, -0.1f), Euler.Of(turn));
            site.Sits(nameof(Cast.Patient), number, at.X, at.Z, turn);
        }
    }
}
