/*
 * Lays out the square in one pass of Build: first the ground that can be walked on, barred and
 * paved, then the helpers that each furnish one corner, and last the park, the ways in and out and
 * the opening film. X grows to the east and Z to the north, and a turn counts in degrees from +Z
 * towards +X. The helpers share no state but the site and the static regions and models, yet they
 * depend on each other's coordinates, as the painted lines do on the gap in the queue. Finished
 * quests are read while building, so their effects show from the next visit on.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>
/// Hospital Square: fourteen ambulances in a queue for the ramp of the General, relatives on benches, and three posts of the guards.
/// The General lies north, and the tram gate in the west leads to Port Lull.
/// </summary>
internal sealed partial class HospitalSquare : Place
{
    public const SceneName Id = SceneName.GhostTownHospital;

    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Hospital Square", nameKey = LocationNameKey.GhostTownHospital, sceneToLoad = Id, difficulty = DifficultyLevels.D5,
        updateDelay = 4 * 3600, _iconsItems = [Heal_Bandages, Heal_FirstAidKit, Resources_Fuse, Resources_RubberParts, Resources_CarBattery],
    };

    private static readonly TerrainPalette soil = TerrainPalette.Country with
    {
        Grass = Paints.Rgb(0x5C7456), GrassLush = Paints.Rgb(0x4E6C54), GrassDry = Paints.Rgb(0x70805C), Litter = Paints.Rgb(0x5C5A4C),
        Paving = Paints.Rgb(0x948C80), PavingStyle = PavingStyle.Cobbles, Rock = Paints.Rgb(0x7C8490), Moss = Paints.Rgb(0x4C6450),
    };

    /// <summary>
    /// A box is its centre and its full size: the square runs from -35.6 to 34.4 in X and from -33
    /// to 30 in Z. The houses of the town begin right at 30 in the north and at -35.8 in the west.
    /// The approach and the tramway start inside the square, so that their union has no gap.
    /// </summary>
    private static readonly Region square = Region.Box(-0.6f, -1.5f, 70, 63, round: 1), approach = Region.Line(8, new(0, -70), new(0, -30)),
        tramway = Region.Line(7, new(-70, 0), new(-30, 0)), lawns = (Region.Box(-19, -4, 17, 15, round: 5) + Region.Box(-24, 14, 16, 12, round: 4)
            + Region.Box(24, -4, 12, 11, round: 4) + Region.Circle(-21, -24, 4.4f) + Region.Box(21, -27.4f, 17, 5.4f, round: 2.5f)
                + Region.Circle(20, 18.6f, 3)).Ragged(0.3f);

    /// <summary>Where houses stand wall to wall.</summary>
    private static readonly Region town = Region.Box(0, 51, 140, 42) + Region.Box(-54.3f, 0, 37, 140);

    /// <summary>The way of the queue, with a crossing in its middle.</summary>
    private static readonly Vector2[][] queue =
        [[new(0, -28), new(6, -22.2f), new(8.6f, -14.4f), new(2.4f, -3.8f)], [new(0.6f, -1.2f), new(-5.4f, 4.4f), new(-7, 12.4f), new(0, 22.4f)]];

    public override int MinLevel => 28;
    /// <summary>
    /// The same scene that the door in General leads down to.
    /// </summary>
    public override SceneName? Inner => SceneName.Hospital;
    public override TypeScene Renewal => TypeScene.afterPastTime;
    public override Postcard Postcard => new(-13, 0, Hour: 19.1f, Turn: 12, Distance: 1.7f);

    protected override Site Build()
    {
        var site = new Site(soil, growth: 0.6f, size: 136);
        site.Light(hour: 19.7f, overcast: 0.3f, rain: 0.7f);
        var open = square + approach + tramway;
        // The box cuts the open ground off at -42 in Z and -40 in X, so that the approach ends at
        // the way out and the tramway just behind the gate. Without it one could walk on along
        // both strips.
        site.Walkable(open & Region.Box(2, -6, 84, 72));
        // The western houses run across the tramway, so its strip is taken out of what is barred.
        // Otherwise the gate to Port Lull couldn't be reached.
        site.Bar(town - tramway);
        // The lawns are left out here and keep their grass. Fountain paves a circle within one of
        // them, so it has to come later.
        site.Paint(GroundCover.Paving, (open + town).Grown(0.4f) - lawns);
        Queue(site);
        Reception(site);
        Wheelchair.Put(site, at: new(10.4f, -24.6f), turn: 62, seenFrom: new(6.4f, -27));
        Triage(site);
        Sorting(site);
        Fountain(site);
        Relatives(site);
        Posts(site);
        Town(site);
        General(site);
        TramGate(site);
        Gardens(site);
        site.Names(("Fountain", -18, -4), ("Ambulances", 4, -14), ("TramGate", -35, 0));

        // All that is neither open, with a margin of 1, nor built up. The trees keep to it.
        var park = !(open.Grown(1) + town);
        // The railings run 0.7 outside the open ground, where the park, which starts at 1, doesn't
        // reach yet. Grown by 1 it does, and so the railings stand along the park but not across
        // the fronts of the houses.
        site.Edge(open.Grown(0.7f), [Stock.Railings], 2, where: park.Grown(1));
        site.Forest(park, Park);
        site.Dress(Park, !town, density: 0.5f);

        site.Overtimer(new(28, 22), new(-28, -26));
        site.Driveway(site.Arrive(Id, new(-1.6f, -34), new(-4, -22)), from: new(1, -42), to: new(2.4f, -35));
        // The way out is as wide as the approach and covers -44 to -40 in Z. One arrives at -34,
        // well outside it, and so doesn't leave again at once.
        site.WayOut(new(0, -42), new(8, 4), sign: new(-3.4f, -37), "GET WELL/HOSPITAL");
        // The first number of each step is its time in the film. The views go from the queue to
        // the fountain to the General, and each move ends before the next begins: at 2, 5.8 and
        // 9.6 of the 12 seconds.
        FirstSight.Show(site, Id, seconds: 12, film => film.Look(0, new(5, 0, -16), seconds: 2, distance: 1.15f)
            .Caption(1.6f, "HospitalSquare/Sight_1").Look(4.2f, new(-18, 0, 0.6f), seconds: 1.6f).Caption(4.8f, "HospitalSquare/Sight_2")
            .Look(7.8f, new(5, 0, 33), seconds: 1.8f, distance: 1.4f).Caption(9.2f, "HospitalSquare/Sight_3"));
        return site;
    }

    /// <summary>The drivers keep their hands on the wheel. The first one has come to fetch somebody, and holds his case.</summary>
    private static void Queue(Site site)
    {
        AmbulanceQueue.Park(site, ambulance, queue, ramp: (new(1.2f, 24.1f), 35), (one, number) =>
        {
            // Numbers count from 1 at the tail, so 1, 5, 9 and so on have a light. It hangs on the
            // ambulances that stand; the ones shown while the queue rolls have none.
            if (number % 4 == 1) Beacon(one);
        }).Handbrake(site, new(6.9f, -8.6f));
        // The crossing is worked out from the two ends of the gap, (2.4, -3.8) and (0.6, -1.2),
        // which puts it at (1.5, -2.3). It follows if the queue is moved; the cones and the glade
        // below don't.
        var (last, first) = (queue[0][^1], queue[1][0]);
        site.Mark(crossing, (last.X + first.X) / 2, (last.Y + first.Y) / 2 + 0.2f, 45);
        site.Put(Stock.TrafficCone, 4.6f, -0.8f);
        site.Put(Stock.TrafficCone, -1.4f, -3.6f);
        site.Glade("Crossing", new(4.4f, -1), 1);

        site.Lamp(-3.6f, 1.6f, 19.4f, new(3, 2.2f, 1.2f), 5);
        site.Put(Stock.Papers[1], -5.2f, 21, 30).WithRemarks("Verb/Read", "FirstInTheQueue");
        site.Container(Containers.Suitcase, -4.6f, 19.4f, "Packed case of the first ambulance", 100)
            .Holding((Weapons_RareGun, 1), (Resources_GasCanister, 1), (Clothes_HospitalGown, 1), (Food_Chocolate, 2), (Heal_FirstAidKit, 1));
    }

    /// <summary>The doctor looks at everybody who comes in, and ties a label on them.</summary>
    private static void Reception(Site site)
    {
        site.Put(Doctor, -5.4f, -27.4f, 150, Idles.Count);
        site.Put(Stock.TicketPost, -6.6f, -26.2f, 160);
        site.Put(Stock.NoticeBoard, -9, -27.6f, 160).WithRemarks("Verb/Read", "Emergencies");
        // It needs an object of its own, since the component destroys itself once it has sent a
        // drone. A new one is made with each building of the site.
        new SceneObject("Emergencies").Add<EmergencyDrone>();
        site.Point("Doctor's round", new(-4, -28.4f)).WithVolume(4, 4)
            .Add<ShowBalloonMessagesOnTrigger>(label => label.messages = ["HospitalSquare/CanWait"]);
    }

    /// <summary>The lines on the ground are followed to this day: red to the General, yellow to a bench. Whoever left them can wait here.</summary>
    private static void Triage(Site site)
    {
        // The third point leads the red line through the gap in the queue at the crossing, and the
        // last ends before the door of the General. The yellow one runs 0.6 beside it as far as
        // -10, then stays west of the ambulances. If the gap moves, this point has to move too.
        site.Lay(redLine, 2, new(-2.6f, -36), new(-2.6f, -10), new(1.8f, -2.4f), new(6.6f, 4), new(8, 23.4f));
        site.Lay(Stock.YellowLine, 2, new(-3.2f, -36), new(-3.2f, -10), new(-8, -4), new(-8.6f, 8), new(-17, 9));
        foreach (float x in (float[])[-6, -7.5f, -9]) site.Put(Stock.Wheelchair, x, -31.2f, 150); // for whoever comes on foot
        foreach (var (i, (x, z)) in new[] { (10.6f, 3.4f), (12.8f, 3.4f), (15, 3.4f), (12, 11), (14.4f, 11), (16.8f, 11), (12, 14.6f),
            (16.8f, 14.6f) }.Index())
        {
            // The turn strays by 0 to 11 degrees so that the rows look pushed together by hand: i
            // * 5 % 12 gives 0, 5, 10, 3, 8, 1, 6, 11. The same number picks the patient.
            Trolley(site, x, z, 180 + i * 5 % 12, i);
            // A patient's head is at -Z of the model, which half a turn brings to the north, so
            // the drip stands beside the head.
            site.Decorate(Stock.Drip, new(x + 0.8f, z + 1), 180);
        }
        site.Put(Stock.BedScreen, 13.2f, 12.8f);
        site.Put(Stock.BedScreen, 15.6f, 12.8f);
        site.Lamp(14.4f, 2.6f, 12, new(2.4f, 3.4f, 2.8f), 7.5f);
        site.Put(Stock.BedScreen, 11.7f, 5.4f);
        site.Put(Stock.BedScreen, 14.4f, 5.4f);
        site.Put(canWait, 9, 1.6f, 160);
        site.Lamp(12.6f, 2.4f, 3, new(2.6f, 3.4f, 2.6f), 7);
    }

    /// <summary>Two lit places on the bare cobbles: the tent in which labels are written, and the bus that the relatives came by. Both wait.</summary>
    private static void Sorting(Site site)
    {
        site.Put(labelTent, -10.6f, -15.6f, 160);
        // The tent's front looks along its turn of 160, and this point is about 3.6 metres out in
        // that direction, so the light falls before the counter.
        site.Lamp(-9.4f, 1.6f, -19, warm, 8);
        site.Put(Stock.DoubleDecker, 13, -7, 180).LitWithin(busPanes);
        site.Put(Stock.TicketPost, 11.4f, -1.8f, 150);
        site.Lamp(10.4f, 1.6f, -7.6f, warm, 7);
        site.Lamp(-30, 1.9f, -27, warm, 6.5f); // under the roof of the bus stop
        site.StreetLamp(-14.6f, 9.4f, 120);
    }

    /// <summary>One with a patient on it, here and in the wards of the General.</summary>
    public static void Trolley(Site site, float x, float z, float turn, int patient)
    {
        site.Put(Stock.Trolley, x, z, turn);
        // The lift lays the patient on top of the trolley, and the shared turn keeps him along it.
        // The remainder lets callers count on past the three models, so patient 3 looks like
        // patient 0; a negative number would fail on the index.
        site.Decorate(patients[patient % patients.Length], new(x, z), turn, lift: 0.84f);
    }

    /// <summary>The blue light turns, without a siren.</summary>
    private static void Beacon(SceneObject ambulance) =>
        new SceneObject("Beacon", ambulance) { LocalPosition = new(0, 2.7f, 0.9f) }.Add<PointLight>(lamp =>
        {
            lamp.Light = new(0.5f, 1.6f, 6);
            lamp.Reach = 9;
            // The turning is only suggested: the lamp keeps its place, and its strength swells and
            // starts again.
            lamp.Object.Add<LightForTest>(pulse =>
            {
                pulse.changeIntensity = pulse.repeatIntensity = true;
                pulse.intensitySpeed = 1.1f;
                pulse.maxIntensity = 1.2f;
            });
        });

    /// <summary>Whoever was sent home left them here.</summary>
    private static void Fountain(Site site)
    {
        // The fountain stands in the middle of a lawn. A ring of paving, wider than the basin's
        // radius of 3, gives it a firm edge.
        site.Paint(GroundCover.Paving, Region.Circle(-18, -4, 4.6f));
        var fountain = site.Put(crutches, -18, -4, 150);
        fountain.WithRemarks("Verb/Look", "Crutches");
        // The distance counts from the middle of the fountain, and the basin keeps one 3 metres
        // from it, so a shorter reach would leave the remark out of range.
        fountain.Need<SimpleInteractionObject>().MaximumInteractionDistance = 4;
        site.Put(Stock.Wheelchair, -14.4f, -6.6f, 120);
        site.Put(Stock.Wheelchair, -22, -7.4f, 60);
        site.StreetLamp(-23, -1.4f, 150);
        site.Hum("dripping", -18, 1, -4);
        site.Glade("Fountain", new(-13, -3), 2);
    }

    /// <summary>The relatives have brought flowers, and a queue of their own for the coffee machine.</summary>
    private static void Relatives(Site site)
    {
        foreach (float z in (float[])[12, 15.4f])
            foreach (float x in (float[])[-27, -22]) site.Put(Stock.Seats[1], x, z);
        // A bench has four seats around its middle, so seat 0 is 1.5 widths to the east of it and
        // seat 3 as far to the west. Even seats take a clerk, odd ones a storeman, and the running
        // number tells the six apart.
        foreach (var (number, (seat, x, z)) in new[] { (0, -27f, 12f), (2, -27, 12), (1, -22, 12), (3, -22, 12), (1, -27, 15.4f), (2, -22, 15.4f) }.Index())
            site.Sits(seat % 2 == 0 ? nameof(Cast.Clerk) : nameof(Cast.Storeman), number, x - (seat - 1.5f) * WaitingRoom.SeatWidth, z + 0.1f, 180);
        site.Put(Stock.VendingMachine, -30.4f, 13, 130);
        site.Put(Stock.Flowers[0], -24.6f, 14.8f);
        site.Put(Stock.TicketPost, -24.6f, 10.6f, 170);
        site.Put(Stock.NoticeBoard, -18, 18.4f, 170).WithRemarks("Verb/Read", "VisitingHours");
        site.StreetLamp(-30, 16.6f, 140);
        site.Glade("Relatives", new(-24, 8.6f), 2);
    }

    /// <summary>Each with a barrier, and a car beside it that nobody has checked. Two are never put up again once they have fallen.</summary>
    private static void Posts(Site site)
    {
        // With the quest done, posts 1 and 2 have rubble in place of their barrier, and the third
        // keeps its own. The count is also the bound for the index into the rubble.
        int fallen = QuestUtilities.IsQuestSuccessful(BreakingTheBlockade.QuestId) ? 2 : 0;
        foreach (var (number, (at, turn)) in new[] { (new Vector2(17, -16), 200f), (new(24, 8), 230), (new(-12, 25), 160) }.Index())
        {
            // The direction the post looks in, as a unit vector: a turn of 200 gives (-0.34,
            // -0.94), south and a little west.
            var ahead = new Vector2(MathF.Sin(turn * Euler.Degree), MathF.Cos(turn * Euler.Degree));
            // A quarter turn from ahead, so everything at a post is placed by steps forward and
            // sideways and turns with it. For the first post the barrier comes to (16.3, -17.9)
            // and the car to (20.8, -17.4).
            Vector2 aside = new(ahead.Y, -ahead.X), barrier = at + ahead * 2, car = at - aside * 4, lamp = at + aside * 2.4f - ahead;
            if (number < fallen) site.Put(Stock.Rubble[number], barrier.X, barrier.Y, turn);
            else site.Put(Stock.RoadBarrier, barrier.X, barrier.Y, turn);
            foreach (float side in (float[])[-2.2f, 2.2f]) site.Put(Stock.Sandbags, barrier.X + aside.X * side, barrier.Y + aside.Y * side, turn);
            site.Put(Stock.Jeep, car.X, car.Y, turn + 12).Name = $"Parked car {number + 1}";
            site.Put(Stock.Floodlight, lamp.X, lamp.Y, turn);
            site.Lamp(at.X, 2.6f, at.Y, new(3.4f, 3.5f, 3.2f), 8);
            // The minus puts the fire 2.8 metres behind the post, so whoever warms himself there
            // has the barrier between him and the way in.
            var brazier = at - ahead * 2.8f - aside * 0.6f;
            site.Put(Stock.Barrel, brazier.X, brazier.Y, scale: 0.8f);
            site.Fire(brazier.X, 0.8f, brazier.Y, reach: 6);
            foreach (float side in (float[])[-1.2f, 1.3f]) site.Put(Stock.Stool, brazier.X + aside.X * side, brazier.Y + aside.Y * side);
            site.Glade($"Post {number + 1}", at, 1.4f, turn);
        }
    }

    /// <summary>Somebody still rakes the leaves, under the trees where there are none.</summary>
    private static void Gardens(Site site)
    {
        // Each tree stands on one of the lawns laid out above, and has to move with it. The turn
        // is taken from X, which shows the same oak from different sides without a table of
        // angles.
        foreach (var (tree, x, z) in new[] { (0, -21f, -24f), (2, -26, 1), (1, 26, -6.4f), (0, 15, -27.6f), (2, 25, -27), (1, 20, 18.6f) })
            site.Put(Stock.Oaks[tree], x, z, x * 40, 0.85f);
        foreach (var (x, z, turn) in new[] { (-16f, -24f, 90f), (-21, -18.4f, 0), (20, -23.6f, 0), (20, 14.6f, 180),
            (16.4f, -3, 270) }) site.Put(Stock.Bench, x, z, turn);
        site.BestFind(Containers.ToolChest, -18.2f, -22.4f, 150, "Gardener", Weapons_Scythe, Food_Sandwich, tier: 4);
        foreach (var (x, z, turn) in new[] { (-4f, -14f, 25f), (9, 4, 70), (-11, 18, 140), (28, 21, 200) }) site.Mark(Stock.Papers[0], x, z, turn);
        site.Mark(keepClear, 2.6f, 24.4f, 225);
        site.Mark(keepClear, -6, -27.6f, 135);
    }

    /// <summary>
    /// The two northern rows leave -6 to 22 free for the General, which is 27 wide around 8 and so
    /// fills -5.5 to 21.5. The two western ones leave -4 to 4 for the tramway, which is 7 wide.
    /// Widening either means moving the ends of the rows.
    /// </summary>
    private static void Town(Site site)
    {
        site.Row(Stock.Townhouses, Townhouses.Width, new(46, 32.4f), new(22, 32.4f));
        site.Row(Stock.Townhouses, Townhouses.Width, new(-6, 32.4f), new(-48, 32.4f));
        site.Row(Stock.Townhouses, Townhouses.Width, new(-37.6f, 28), new(-37.6f, 4));
        site.Row(Stock.Townhouses, Townhouses.Width, new(-37.6f, -4), new(-37.6f, -40));
        foreach (var (x, z, turn) in new[] { (-31.6f, -9f, 90f), (-31.6f, -22, 90), (24.6f, 26.4f, 180), (12, -27, 300), (30, -12, 270) })
            site.StreetLamp(x, z, turn);
        site.Put(Stock.BusStop, -30, -27, 90);
        site.Put(Stock.PhoneBox, 29, 26.4f);
        site.Put(Stock.Stalls[0], 30.4f, -19, 250);
        site.Put(Stock.Dustbins, -12, -30.4f, 20);
        site.Put(Stock.Van, 20, 22, 70);
    }

    /// <summary>The ambulances have the ramp. Visitors take the door.</summary>
    private static void General(Site site)
    {
        site.Put(general, 8, 34);
        site.Mark(Stock.Arrows, 8, 25, 0, 0.8f);
        // The front wall is at 34 - 4.4 = 29.6, and the way down lies against it, as wide as the
        // lit door. One comes back at 25, clear of it, so that the door doesn't take one in again.
        site.Descend(SceneName.Hospital, new(8, 29), new(3, 1.4f), back: new(8, 25));
        site.Point("EnterToHospital", new(10, 24.6f));
        site.Lamp(8, 5, 27, new(5.4f, 0.9f, 0.7f), 13);
        site.Lamp(8, 2.2f, 27.4f, new(3, 3.4f, 3), 7);
        foreach (float x in (float[])[-3, 2.4f, 13.6f, 19]) site.Put(Stock.Bench, x, 28.9f);
        foreach (float x in (float[])[5.6f, 10.4f]) site.Put(Stock.Plant, x, 29);
        Trolley(site, 13, 26.4f, 70, 1);
        Trolley(site, 14.8f, 26, 95, 3);
    }

    /// <summary>
    /// The way to Port Lull lies behind the arch, across the full 7 metres of the tramway, so
    /// nobody slips past it. One comes back at -31, on the side of the square, with the arch in
    /// between.
    /// </summary>
    private static void TramGate(Site site)
    {
        site.Lay(Stock.TramRails, 8, new(-60, 0), new(-28, 0));
        site.Put(TramArch, -35.4f, 0, 90);
        foreach (float z in (float[])[-4, 4]) site.Put(Stock.Bollard, -39, z);
        site.Descend(PortLull.Id, new(-38, 0), new(2, 7), back: new(-31, 0));
        site.Mark(Stock.Arrows, -32.6f, 0, 270, 0.8f);
        site.StreetLamp(-30, 4.6f, 180);

        // Flowers for those inside, and a rank of bicycles that were left for five minutes.
        site.Put(Stock.Stalls[0], -28.4f, -6.4f, 20);
        // There are three kinds of flowers for four places, so the last repeats the first.
        foreach (var (i, (x, z)) in new[] { (-30f, -5f), (-29.4f, -4.4f), (-27, -4.6f), (-26.4f, -5.4f) }.Index())
            site.Decorate(Stock.Flowers[i % 3], new(x, z), i * 80, 1.3f);
        // Each bicycle stands 0.9 further along and 4 degrees further round than the one before,
        // from 70 to 82, like a rank that has begun to lean.
        for (int i = 0; i < 4; i++) site.Decorate(Stock.Bicycle, new(-31.6f + i * 0.2f, 7.6f + i * 0.9f), 70 + i * 4);
    }
}
