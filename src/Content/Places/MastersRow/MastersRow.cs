/*
 * Builds a peaceful yard with workshops round it. Build shapes and paints the ground from a few
 * shared regions, calls one method for each workshop, and then grows the plants in whatever those
 * regions leave free. The workshops come before the forest, because PutHouse claims the ground in
 * front of the doors. Arrival and exit come last, and the exit leads to the scene that Outer
 * names.
 */
namespace Tavrel.Content.Places;

/// <summary>
/// Masters' Row: a yard round a pump, with Gudrun's forge in the north, Joshua in the west and Lisa in the east. Nobody fights here.
/// </summary>
internal sealed partial class MastersRow : Place
{
    public override InnerLocationConfiguration Entry { get; } = new() { name = "Masters' Row", sceneToLoad = SceneName.Town_of_Masters };

    /// <summary>On the hearth of the forge.</summary>
    public static readonly Vector3 Fire = new(-1.9f, 0.9f, 16.5f);

    /// <summary>
    /// The yard and the paths to it. They are paved in Build, and the field below is made from
    /// them, so they must stay above it: static fields are set in the order they are written.
    /// </summary>
    private static readonly Region yard = Region.Circle(0, 1, 9.5f),
        ways = Region.Way(2.6f, new(0, -60), new(0, -22), new(0, -8)) + Region.Line(2.4f, new(0, 4), new(0, 15))
        + Region.Line(2, new(-6, 2), new(-14, 3)) + Region.Line(2, new(6, 2), new(14, 3)) + Region.Way(1.8f, new(4, -5), new(11, -9))
        + Region.Line(1.6f, new(-5, 6), new(-9, 10.2f)) + Region.Line(1.6f, new(5, 6), new(9.2f, 10.3f));

    /// <summary>
    /// Where the hero may walk: the yard with a margin, a clearing for each workshop and one on the
    /// way in. The paths are added after the ragged edge is cut, so it can't narrow them.
    /// </summary>
    private static readonly Region open = (yard.Grown(1.6f) + Region.Circle(0, 15, 7.5f) + Region.Circle(-15, 2, 6.5f) + Region.Circle(15, 2, 6.5f)
        + Region.Circle(12, -10, 5.5f) + Region.Circle(0, -20, 5)).Ragged(0.6f) + ways.Grown(1.5f);

    /// <summary>The camera looks at Lisa across it, so nothing high grows there.</summary>
    private static readonly Region lisasGarden = Region.Line(8, new(15.4f, 1), new(22, -7));

    /// <summary>
    /// The upper end of the stroke. It has to be set before the clip below, which takes it as its
    /// first and last key.
    /// </summary>
    private static readonly Pose lifted =
        new() { Hips = 8, Chest = 8, Head = -8, ArmL = (62, 6), ElbowL = 30, ArmR = (62, 6), ElbowR = 30, LegL = (14, 4), KneeL = 10,
            LegR = (-10, 4) };

    /// <summary>
    /// Pushes down for 0.9, stays down until 1.3 while the head goes from -26 to 4, and comes up by
    /// 2.3. The first and last poses are the same, so the loop has no jerk.
    /// </summary>
    private static readonly Clip pumping = new()
    {
        Name = "pump", Seconds = 2.3f, Loops = true, Keys = [(0, lifted), (0.9f, Down(-26)), (1.3f, Down(4)), (2.3f, lifted)],
    };

    public override int MinLevel => 24;
    /// <summary>
    /// Names the same scene as the exit in Build; the two belong together.
    /// </summary>
    public override SceneName? Outer => SceneName.AbandonedMinersVillage;
    public override TypeScene Renewal => TypeScene.onceGenerate;
    public override Postcard Postcard => new(0.6f, 15.6f, Hour: 18.8f, Turn: 12, Distance: 1.15f);

    protected override Site Build()
    {
        var site = new Site(soil, growth: 0.6f, size: 108);
        site.OpenSky(Climates.Dry).Paint = new(1.02f, 0.98f, 1);
        // The box spans z -29 to 25, which cuts off the road that is drawn on to -60. The exit,
        // from -28.5 to -25.5, still lies inside.
        site.Walkable(open & Region.Box(0, -2, 64, 54));
        // The cliffs close the view in the north and west. They begin at about z 27 and x -28,
        // beyond the ground one can walk on.
        site.Cliff(Region.Box(0, 46, 120, 38).Ragged(1.2f) + Region.Box(-46, 10, 36, 60).Ragged(1.2f), height: 3.4f);
        site.Paint(GroundCover.Paving, yard + ways);
        // The paths are taken out, so the bare patches beside the road don't cover its paving.
        site.Paint(GroundCover.Earth, (Region.Circle(-3.4f, -18.4f, 2.4f) + Region.Circle(3.6f, -16.4f, 1.7f)).Ragged(0.5f) - ways);
        site.Paint(GroundCover.Gravel, Region.Circle(0, 16, 6).Ragged(1.4f));

        Pump(site);
        Forge(site);
        Joinery(site);
        Tailor(site);
        WeaponBench(site);
        site.Names(("Forge", 0, 17), ("Joinery", -16, 4), ("Tailor", 16, 4), ("Pump", 0, 0));
        // Trees keep off the walkable ground, two units from the paths and out of Lisa's view. The
        // lighter growth that follows may enter the clearings, though not the yard or the garden.
        site.Forest(!(open + ways.Grown(2) + lisasGarden), flora);
        site.Dress(flora, !(yard + lisasGarden), density: 0.6f);

        site.Arrive(Scene, new(1.2f, -4.4f), new(0, 0)); // by the pump, in sight of what the masters have made
        site.Exit(SceneName.AbandonedMinersVillage, new(0, -27), new(6, 3));
        site.Put(Stock.Arrows, 0, -24);
        site.Put(wheel, 3.2f, -16.8f, 200);
        site.Put(wheel, 3.6f, -16f, 185);
        site.Put(Stock.Firewood, -3.6f, -21.6f, 70);
        site.LampPost(3, -22);
        return site;
    }

    /// <param name="head">Whoever pumps looks up before he lets go.</param>
    private static Pose Down(float head) => new()
    {
        Hips = 30, Chest = 24, Head = head, ArmL = (50, 6), ElbowL = 8, ArmR = (50, 6), ElbowR = 8, LegL = (28, 4), KneeL = 24, LegR = (-14, 4),
    };

    private static void Pump(Site site)
    {
        site.Mark(greatWheel, 0, 0);
        site.Put(pump, 0, 0, 150);
        site.Put(Stock.Pails[0], 1.8f, -1.2f);
        site.Put(hammer, -3.2f, -2, 148); // who arrives sees it beside the pump
        site.LampPost(3.2f, 2.6f, 200);
        site.LampPost(-5.2f, -2.6f, 200);
        site.Put(Stock.Bench, -4.4f, 6.6f, 150);
        site.Put(priceList, 6.4f, 5.6f, 160).WithRemarks("Verb/Read", "MastersPrices");
        // The closed houses take the smaller panes made to their size. They are turned 150 and 210
        // degrees, so both face into the yard.
        PutHouse(site, closedHouses[0], closedPanes, -10.4f, 12.6f, 150);
        PutHouse(site, closedHouses[1], closedPanes, 10.6f, 12.8f, 210);
        // Lies about five units in front of the first closed house, on ground that PutHouse has
        // kept free. Walking within 1.8 of it brings up the notice.
        site.Spot("Before the clockmaker's", new(-7.6f, 8.3f), 0, room: 0).Volume(radius: 1.8f).Add<ShowComingSoonPopUpOnLocation>(sign =>
            sign.popUP = Notices.InPlace("Opening soon", "MastersRow/Clockmaker", "hourglass", "MastersRow/OpeningSoon", staysBehind: true));
        site.Lay(Stock.Bunting, 4, new(-7.6f, 9.4f), new(0, 8.2f), new(7.8f, 9.6f));

        // What is ready stands in rows until somebody calls for it. Two have called, and wait for the cushions.
        for (int i = 0; i < 4; i++)
        {
            // The chairs go diagonally from (-6.7, -6.6) to (-4.15, -4.05). The first and the
            // third are taken, by the clerk and the storeman, who need the same place and turn as
            // their chairs. A row of wheels grows in the same loop.
            float x = -6.7f + i * 0.85f, z = -6.6f + i * 0.85f;
            site.Put(Stock.Chair, x, z, 135);
            if (i % 2 == 0) site.Sits(i == 0 ? nameof(Cast.Clerk) : nameof(Cast.Storeman), 3 + i / 2, x, z, 135);
            site.Put(wheel, -8.2f + i * 0.5f, 0.6f + i * 1.1f, 110);
        }
        foreach (var (x, z) in new[] { (5.6f, -4.6f), (6.5f, -4), (6.4f, -5) }) site.Put(Stock.Barrel, x, z);
        site.Put(Stock.UpturnedHull, 4.6f, -9.6f, 70);
        site.Put(Stock.Pots, 2.4f, -8.4f, 40);
        site.Put(wheel, -3.4f, -8.6f, 160);
        site.Put(wheel, -4, -8.1f, 150);
        site.Lay(Stock.Bunting, 4, new(-9.8f, -3), new(-7, -9.4f));
        site.Put(Stock.Stalls[0], 7.2f, -0.8f, 275);
        site.Put(Stock.Piano, -4.8f, 3.4f, 128); // it is said to have come in for one key
        site.Put(Stock.Stool, -4, 2.8f);
        site.Put(Stock.SawHorse, -2.8f, 4.6f, 40);
        // The index picks the flowers, 0, 1, 2 and then 0 again, and turns each pot by another 70
        // degrees.
        foreach (var (i, (x, z)) in new[] { (-8.8f, -5f), (8.6f, -4.4f), (8.9f, 6.2f), (-8.9f, 7f) }.Index())
            site.Put(Stock.Flowers[i % 3], x, z, i * 70, 1.5f);
        foreach (var (x, z) in new[] { (-9.6f, -2f), (9.2f, -1.4f), (-3, 10.4f) }) site.StreetLamp(x, z);
    }

    /// <summary>Lit from dusk on, with nothing growing before its door.</summary>
    private static void PutHouse(Site site, Model house, Model panes, float x, float z, float turn)
    {
        site.Put(house, x, z, turn).LitWithin(panes);
        // The direction the front faces: at 150 degrees it is about (0.5, -0.87). From (-10.4,
        // 12.6) the two circles then lie round (-8.8, 9.8) and (-7.9, 8.3), and with radius 1.8
        // they overlap into one strip. This has to happen before the forest is planted.
        var ahead = Vector3.Transform(Vector3.UnitZ, Euler.Of(turn));
        foreach (float away in (float[])[3.2f, 5]) site.Take(x + ahead.X * away, z + ahead.Z * away, 1.8f);
    }

    /// <summary>Here nothing lies about. Gudrun works to the beat of the bellows, and hears when it is off.</summary>
    private static void Forge(Site site)
    {
        site.Put(smithy, 0, 19.4f);
        site.Put(anvil, 1.6f, 15.4f, 120);
        // Hearth and firelight both take their place from Fire, so they move together; its height,
        // 0.9, is just above the embers of the model.
        site.Put(hearth, Fire.X, Fire.Z);
        site.Fire(Fire.X, Fire.Y, Fire.Z, new(9, 3.6f, 1), reach: 9);
        // The model's chimney is at x -1.8 and z -1.1. The smithy faces the yard, so both signs
        // turn round, and from (0, 19.4) that gives (1.8, 20.5). The smoke begins at 6, near the
        // top of the shaft.
        site.Point("Chimney", new(1.8f, 20.5f)).Emits(ParticleStyle.Smoke, 4, new(0, 6, 0), always: true, push: new(0.8f, 0.4f, 0.2f));
        site.Put(Stock.BlueBarrel, 4, 16.4f);
        site.Put(Stock.Firewood, -4.6f, 15.4f, 80);
        // The apprentice works the bellows as he did when he was alive: a little off the beat.
        site.Put(Catalogue.Find<CreatureModel>("Models/Miner")!, -4.4f, 13.6f, 60, pumping);
        // The sound comes from where the anvil stands, so both need the same coordinates.
        site.NowAndThen("anvil", 1.6f, 15.4f, seconds: 3, far: 30);
        site.Glade("Smith", new(0.6f, 12.6f), 1.2f);
    }

    /// <summary>Joshua has made a cradle, and says that it is a box.</summary>
    private static void Joinery(Site site)
    {
        // Turned 165 degrees, the house looks towards the yard, and Joshua and his work stand in
        // the strip before it.
        PutHouse(site, joinersHouse, litPanes, -17, 6.4f, 165);
        site.Put(Stock.SawHorse, -12.4f, 4.4f, 60);
        site.Put(Stock.Workbench, -18.2f, 1.8f, 140);
        site.Put(cradle, -14.6f, 0.4f, 110).WithRemarks("Verb/Look", "Cradle");
        site.Person(TypeCharacter.Joshua, -15.4f, 2.8f, 140).Chats();
        site.LampPost(-11.6f, 0.4f);
    }

    private static void Tailor(Site site)
    {
        PutHouse(site, tailorsHouse, litPanes, 17, 6.4f, 195);
        site.Put(dummy, 13.4f, 4.2f, 190);
        var cloth = site.Put(Stock.Table, 18, 2.2f, 190);
        cloth.Name = "Lisa's table";
        // Trade hangs on the table and not on Lisa, who just chats. It still needs her as its
        // keeper, and has words of its own for when it is closed.
        var counter = cloth.Trades<TraderTriggerC, TraderUIC>(TraderUI.TraderKind, keeper: TypeCharacter.Lisa);
        (counter.keeper, counter.closed) = (TypeCharacter.Lisa, "Lisa_NoTrade");
        site.Put(Stock.Washing, 18.4f, -1.4f, 200);
        site.Person(TypeCharacter.Lisa, 15.4f, 2.8f, 200).Chats();
        site.Put(shoes, 11.8f, 1.2f, 150).WithRemarks("Verb/Look", "LateShoes");
        site.LampPost(19.6f, 4.6f);
    }

    private static void WeaponBench(Site site)
    {
        var bench = site.Put(Stock.Workbench, 12.6f, -8.4f, 200);
        // The label is the name of the upgrade table in the item database, so the database must be
        // filled before the site is built.
        bench.Opens<UpgradeObject>("Verb/WorkAt", ItemManager.database[ItemName.Furniture_UpgradeTable].nameKeyLocalize, reach: 2.2f);
        bench.Add<UpgradeTrigger>();
        site.Put(Stock.ArmyBoxes, 15, -9.4f, 220);
        site.StreetLamp(9.6f, -7.4f);
        site.Put(rack, 16.2f, -6.6f, 215);
        site.Put(strawMan, 15.4f, -12.4f, 300);
        // Worn ground round the spot where one works, at the front of the bench; it is painted
        // after the paving and so lies over the end of the path.
        site.Paint(GroundCover.Earth, Region.Circle(12.6f, -10, 3).Ragged(0.6f));
        site.Glade("Weapon bench", new(12, -10.4f), 1.5f);
    }
}
