/*
 * Furnishes the hall, wards, corridor and control room at fixed coordinates, where x grows to the
 * east and z to the north. Build passes one Site through the room methods in turn, and they add
 * furniture, floor lines, lamps and named glades to it. Wards also calls on Bays, Race and Queue
 * for what surrounds its beds. Tubes places bare neon lights, and HangTubes later searches the
 * site for them to give them a visible tube, so it has to run after the rooms are lit.
 */
namespace Tavrel.Content.Places;

internal sealed partial class PortLullGeneral
{
    /// <summary>
    /// Raises a patient from the floor to the top of the trolley; MadeBed adds it to the height
    /// that Put gave.
    /// </summary>
    private const float BedHeight = 0.78f;

    private static readonly Model waitHere = Lettering.Stencil("WAIT HERE", 0.5f, Paints.Teal),
        thenHere = Lettering.Stencil("THEN HERE", 0.5f, Paints.Teal),
        stillHere = Lettering.Stencil("STILL HERE", 0.5f, Paints.Denim), laps = Lettering.Stencil("LAPS: 0", 0.7f, Paints.Denim),
        next = Lettering.Stencil("NEXT", 0.6f, Paints.Teal);

    /// <summary>
    /// These have to match places in the bed grid of Wards: the first is bed 2 of the west ward,
    /// -20 - 5.4 + 2 * 3.4 = -18.6, and the second is bed 1 of the east ward, 20 - 5.4 + 3.4 = 18.
    /// A point off the grid would leave its patient without a trolley beneath.
    /// </summary>
    private static readonly Vector2[] madeBeds = [new(-18.6f, -9.4f), new(18, -18.6f)];

    private static void Hall(Site site)
    {
        site.LockerRow(-7.4f, -22.5f, "General lockers", count: 6, filled: 2);
        site.Put(Stock.Desk, 5, -23.4f);
        site.Put(Stock.TicketPost, 2.4f, -24.4f, 160);
        site.Put(Stock.Seats[1], -5.6f, -27.6f, 90);
        site.Put(Stock.Seats[1], 6.6f, -28, 270);
        site.Put(Stock.Plant, -7.2f, -31.2f);
        site.Put(Stock.NoticeBoard, 7.4f, -25.4f, 230).WithRemarks("Verb/Read", "NightReport");
        site.Put(Stock.SunnyDoor, 0, -32, 0);
        foreach (var (words, x, z) in new[] { (waitHere, -2.6f, -29.6f), (thenHere, -3, -26.2f), (stillHere, 3.4f, -28.4f) }) site.Mark(words, x, z);
        // The three lines start half a metre apart so that they run side by side: denim turns west
        // towards a ward, mustard keeps to the corridor, and green turns east to the desk.
        site.Ground.FloorLine(Paints.Denim, new(-0.5f, -31), new(-0.5f, -15), new(-8, -15));
        site.Ground.FloorLine(Paints.Mustard, new(0, -31), new(0, -14));
        site.Ground.FloorLine(Paints.Rgb(0x48A860), new(0.5f, -31), new(0.5f, -25.6f), new(4.6f, -25.6f));
        for (int i = 0; i < 3; i++) site.Put(Stock.Wheelchair, 3 + i * 1.3f, -31, 10 + i * 12);
        site.Put(Stock.Drip, -7.2f, -29.4f);
        site.Put(Stock.Display, -3.6f, -22.6f, 180);
        Tubes(site, (-4, -27), (4, -27));
        site.Glade("Hall", new(0, -26), 1.4f);
    }

    /// <summary>The nurses make the beds with people in them.</summary>
    private static void Wards(Site site)
    {
        foreach (float middle in (float[])[-20, 20])
            for (int bed = 0; bed < 4; bed++)
            {
                // West beds stand at -25.4, -22, -18.6 and -15.2. Bays repeats this sum for
                // curtains and lockers, so a change here has to be made there too.
                float x = middle - 5.4f + bed * 3.4f;
                foreach (var (z, turn) in new[] { (-9.4f, 0f), (-18.6f, 180) })
                {
                    // Compares by distance because x is a computed float and might miss an exact
                    // match. Beds in a row are 3.4 apart, so a tolerance of 1 cannot catch a
                    // neighbour.
                    bool isMade = Array.Exists(madeBeds, made => Vector2.Distance(made, new(x, z)) < 1);
                    // A made bed gets a bare trolley, since MadeBed adds its patient below. So
                    // does bed 3 in both rows, as 180 is a multiple of 4 and leaves the remainder
                    // unchanged. The other beds pass 0 to 2 in one row and 2 to 4 in the other.
                    if (isMade || (bed + (int)turn) % 4 == 3) site.Put(Stock.Trolley, x, z, turn);
                    else HospitalSquare.Trolley(site, x, z, turn, bed + (int)turn / 90);
                    if (bed % 2 == 0) site.Put(Stock.Drip, x + 0.8f, z, turn);
                }
            }
        foreach (var made in madeBeds) MadeBed(site, made.X, made.Y);

        Bays(site, -20, ochreBays);
        Bays(site, 20, roseBays);
        // The second rectangle lies half a metre inside the first on all sides. Repeating the
        // starting corner at the end closes the line.
        foreach (float lane in (float[])[0, 0.5f])
            site.Ground.FloorLine(Paints.Denim, new(-25.4f + lane, -16.4f + lane), new(-14.6f - lane, -16.4f + lane),
                new(-14.6f - lane, -11.6f - lane),
                new(-25.4f + lane, -11.6f - lane), new(-25.4f + lane, -16.4f + lane));
        Race(site);
        Queue(site);
        site.Mark(laps, -20, -14);
        site.Mark(next, 20, -14);
        site.Put(Stock.Wheelchair, -14, -17, 300);
        Tubes(site, (-20, -16.6f), (20, -16.6f));
        site.Note(25, 15.8f, -15.8f);
        site.Person(TypeCharacter.Matthew, -26, -12.4f, 120, Bearing.Hurt).Listens();
        site.Glade("Matthew", new(-26, -14), 1, turn: 120);
        site.Glade("MatthewsFriend", new(-23.4f, -15.4f), 0.8f);
        site.Glade("FellowHospital", new(-17, -14), 1);
        site.Glade("SurvivorHospital", new(25.6f, -14), 1);
        site.Glade("ThirdRebelPoint", new(15.6f, -12.4f), 0.8f);
    }

    private static void MadeBed(Site site, float x, float z)
    {
        // The two rows lie on either side of z = -14, so this picks the same turn that Wards gave
        // the trolley. The catalogue has to hold the model, as the ! checks nothing at run time.
        var patient = site.Put(Catalogue.Find<CreatureModel>("Models/Patient")!, x, z, z < -14 ? 180 : 0, Bearings.Of(Bearing.Dead)).Object;
        patient.Position += new Vector3(0, BedHeight, 0);
        site.Put(HospitalSquare.Doctor, x + 1.3f, z - 0.4f, 275, Idles.Stir);
    }

    /// <summary>Trolleys have right of way, and two of them have met.</summary>
    private static void Corridor(Site site)
    {
        foreach (var (x, z, turn) in new[] { (-4.4f, -1.6f, 20f), (-2.6f, -3.4f, 70), (-4, -6.2f, 110), (2.6f, -1.2f, 160), (1.2f, -5.4f, 30) })
            site.Put(Stock.Trolley, x, z, turn);
        site.Put(Stock.Papers[0], 0.4f, -9.6f, 30);
        site.Put(Stock.Papers[1], -0.4f, 5, 80);
        Tubes(site, (0, -18), (0, -11), (0, -4), (0, 4), (0, 12), (-8, 10), (9, 10), (-7, -14), (7, -14));
        site.Glade("FourthRebelPoint", new(-0.6f, -3), 0.8f);
        site.Glade("ObserversHospital", new(0, 7), 0.8f);
    }

    private static void ControlRoom(Site site)
    {
        foreach (float x in (float[])[-5, -3, -1, 1]) site.Put(Stock.ControlDesk, x, 33.2f);
        site.Put(Stock.OfficeDesk, -5, 28.4f, 90);
        site.Put(Stock.FilingCabinets, 5, 33.4f);
        site.Put(Stock.Chair, -2, 31.6f, 10);
        Tubes(site, (-4, 30), (4, 30), (5, 24));
        site.Glade("HospitalCamera", new(-1, 31), 0.8f);
        site.Glade("Control room", new(3, 29), 1.2f);
    }

    /// <summary>Each light of the corridors comes from a tube on the next wall.</summary>
    private static void HangTubes(House house)
    {
        const float Farthest = 3.4f;
        foreach (var lamp in house.Site.Ground.GetAllInChildren<PointLight>())
        {
            // Colour is the only mark of a tube's light, so the lamps of the theatre, maternity
            // and bedsides are passed over. A neon lamp with an altered colour would be passed
            // over too.
            if (lamp.Light != neon) continue;
            var spot = new Vector2(lamp.Position.X, lamp.Position.Z);
            // Measures from a metre in front of the wall, which favours walls that face the lamp
            // over those that turn their backs to it. MinBy throws if there are no walls to choose
            // from.
            var (at, turn) = house.Backs.MinBy(wall => Vector2.Distance(InFrontOf(wall), spot));
            // This distance is taken from the wall itself. A lamp with no wall within 3.4 keeps
            // its light but gets no tube.
            if (Vector2.Distance(at, spot) < Farthest) house.Site.Decorate(Stock.NeonTube, at, turn);
        }

        // Turns are in degrees: 0 faces positive z and 90 faces positive x.
        static Vector2 InFrontOf((Vector2 At, float Turn) wall) =>
            wall.At + new Vector2(MathF.Sin(wall.Turn * Euler.Degree), MathF.Cos(wall.Turn * Euler.Degree));
    }

    /// <summary>
    /// Passes neon unchanged, because HangTubes recognises these lamps by that exact value.
    /// </summary>
    private static void Tubes(Site site, params (float X, float Z)[] spots)
    {
        foreach (var (x, z) in spots) site.Lamp(x, 2.2f, z, neon, 7, 0.05f);
    }
}
