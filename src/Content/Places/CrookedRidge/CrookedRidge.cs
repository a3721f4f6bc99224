/*
 * Builds the ridge from a handful of overlapping regions and one method for each landmark. Build
 * shapes and paints the ground first, lets the landmark methods and Furnish fill it, then plants
 * whatever is left, and last sets the arrival, the exits and the roaming danger. The static
 * regions are shared with Furnish, which lines the road with stones. Landmarks, clearings and
 * spawn areas agree through their coordinates alone, so moving one means looking for the same
 * figures in the others.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>Crooked Ridge: red rock, iron and wind. The road to the bridge passes under the Crook, and the guards patrol it.</summary>
internal sealed partial class CrookedRidge : Place
{
    /// <summary>A wreck, unless a quest has it parked there anew.</summary>
    public const string RiggedPickup = "Pickup";

    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Crooked Ridge", nameKey = LocationNameKey.CurveRock, sceneToLoad = SceneName.LevelRocksMedium, difficulty = DifficultyLevels.D3,
        _iconsItems = [Resources_IronOre, Resources_CopperOre, Resources_ScrapMetal, Resources_Sandstone, Resources_Bolts],
    };

    private static readonly TerrainPalette soil = TerrainPalette.Country with
    {
        Grass = Paints.Rgb(0x8C7C48), GrassLush = Paints.Rgb(0x747040), GrassDry = Paints.Rgb(0xA08650), Earth = Paints.Rgb(0x96603E),
        Trodden = Paints.Rgb(0xB07E54), Litter = Paints.Rgb(0x74563C), Rock = Paints.Rgb(0x8C5844), Mud = Paints.Rgb(0x4A3C36),
    };

    /// <summary>
    /// Goes on past the walkable box at both ends, so that the road doesn't stop where the player
    /// must.
    /// </summary>
    private static readonly Region road =
        Region.Way(3.2f, new(-38, -66), new(-33, -30), new(-14, -18), new(-4, -4), new(-2, 8), new(4, 17), new(28, 23), new(44, 27), new(70, 28));

    /// <summary>
    /// The tracks start and end on or beside the road or another track, and link the clearings with
    /// it. The last two meet at (39, 15), on the way to the bridge exit.
    /// </summary>
    private static readonly Region tracks = Region.Way(2, new(-14, -18), new(2, -24), new(18, -23), new(31, -14), new(34, -3), new(18, 7), new(-2, 2))
        + Region.Way(2, new(-5, -4), new(-16, 0), new(-28, 4), new(-28, 16), new(-22, 28), new(-8, 31), new(4, 30), new(8, 19))
        + Region.Way(2, new(32, 23), new(39, 15), new(48, 11)) + Region.Way(2, new(34, -2), new(34.2f, 5), new(39, 15));

    private static readonly Region glades = Region.Circle(-32, -28, 7) + Region.Circle(-12, -18, 8) + Region.Circle(-2, 4, 10)
        + Region.Circle(18, -22, 10) + Region.Circle(-28, 4, 9) + Region.Circle(-22, 28, 7) + Region.Circle(4, 30, 8) + Region.Circle(34, -4, 8.5f)
        + Region.Circle(17, 7, 8) + Region.Circle(30, 24, 8);

    /// <summary>
    /// Just the glades get a rough edge. Road and tracks are added afterwards with an even margin,
    /// so no passage between two clearings can be pinched shut.
    /// </summary>
    private static readonly Region open = glades.Ragged() + road.Grown(2) + tracks.Grown(1.8f);

    public override int MinLevel => 8;

    public override Postcard Postcard => new(-5, 15, Hour: 17.8f, Turn: 20, Distance: 2);

    protected override Site Build()
    {
        var site = new Site(soil, growth: 0.7f, size: 144);
        site.OpenSky(Climates.Dry).Paint = new(1.08f, 0.98f, 0.88f);
        // The clip is made here and not in open itself, because Forest needs the whole of open to
        // keep trees off the road beyond the walkable box.
        site.Walkable(open & Region.Box(0, 0, 100, 92));
        // Cliffs along the north, from about z = 39, and along the west, from about x = -38. It is
        // kept as one region because both steps of the cliff and the forest's edge are taken from
        // it.
        var heights = Region.Box(-10, 70, 110, 62) + Region.Box(-70, 20, 64, 90);
        site.Cliff(heights.Ragged(1.2f));
        // The same outline drawn in by 5, which makes a second step behind the first.
        site.Cliff(heights.Grown(-5).Ragged(1.6f), height: 2.5f);
        // A lone rock between the arch and the lookout, in ground that the tracks go round. Forest
        // below names the same circle, 1 wider; move both.
        site.Cliff(Region.Circle(-15, 15, 5.5f).Ragged(0.8f));
        site.Paint(GroundCover.Gravel, Region.Circle(4, 32, 8).Ragged(2) + Region.Circle(34, -4, 7).Ragged(2));
        site.Paint(GroundCover.Earth, road + tracks + Region.Circle(-29, 5, 5).Ragged());

        TheCrook(site);
        Checkpoint(site);
        GuardPost(site);
        Lookout(site);
        IronCut(site);
        SurveyField(site);
        Scrapyard(site);
        Pitch(site);
        Fold(site);
        site.Names(("TheCrook", -2, 11), ("GuardPost", -29, 5), ("IronCut", 3, 33), ("Scrapyard", 34, -4), ("BurntJeep", -15, -14));
        Furnish(site);
        // Trees keep 1 clear of the cliffs and of the lone rock. Heights are taken out as a whole,
        // so none stand on top of them either.
        site.Forest(!open - heights.Grown(1) - Region.Circle(-15, 15, 6.5f), heath);
        site.Dress(heath);

        site.Overtimer(new(-22, 28), new(34, -2), new(4, 30));
        site.Bot(Breed.Marauder, new(0, 0), seconds: 150);
        // Arrive runs first, being an argument, and its result is what the driveway leads to. The
        // drive starts at z = -40, the northern edge of the way out below.
        site.Driveway(site.Arrive(Scene, new(-33, -31), new(-24, -24)), from: new(-35, -40), to: new(-32, -28));
        // The straight line between the two points given to Arrive passes within 1 of this middle,
        // so somebody who walks that way sets it off.
        site.OnEntering<TriggerNeedPickAxe>(new(-27, -25.4f), radius: 2);
        site.WayOut(new(-34.6f, -42), new(10, 4), sign: new(-35.4f, -33), "STRAIGHT/CROOKED");
        site.WayOut(new(47, 11.4f), new(4, 8), sign: new(41, 17.4f), "BRIDGE/RIDGE"); // for whoever comes back over the bridge
        // The strip covers x from 44 to 48. Whoever returns is set down at x = 40, 4 short of it,
        // and isn't sent straight down again.
        site.Descend(SceneName.Final_boss_fight_on_the_bridge, new(46, 27), new(4, 8), back: new(40, 26));
        return site;
    }

    private static void TheCrook(Site site)
    {
        // The model's foot is 4.8 out along -X. Turned by 20 and put at (-2, 11), it lands at
        // about (-6.5, 12.6), where the two calls below bar and claim the ground. The barred
        // radius of 2.1 is half the foot's width of 4.2, and the rest of the arch is left open to
        // walk under. Move or turn the rock and those figures must be worked out anew.
        site.Put(crook, -2, 11, 20);
        site.Bar(Region.Circle(-6.5f, 12.6f, 2.1f));
        site.Take(-6.5f, 12.6f, 3);
        site.Take(-23.2f, -20.1f, 1.8f); // the guards' sign
        site.Hum("wind", -2, 4, 11, far: 22);
        site.Put(Stock.Slabs[0], 3.6f, 9.4f, 40, 1.3f);
        site.Put(Stock.NoticeBoard, -7, 6, 140).WithRemarks("Verb/Read", "CrookNotice");
        site.LampPost(-6.2f, 2);
        site.Glade("Crook", new(2, 1), 4);
    }

    /// <summary>The guards closed the road here once. Somebody objected.</summary>
    private static void Checkpoint(Site site)
    {
        site.Paint(GroundCover.Mud, Region.Circle(-14.6f, -13.6f, 3).Ragged(0.6f));
        // The ordinary jeep, darkened by a tint on its prop. Mud, fire, smoke and light are placed
        // separately around the same spot and don't follow it.
        site.Put(Stock.Jeep, -14.6f, -13.6f, 70).Need<Prop>().Paint = new(0.4f, 0.2f, 0.18f);
        site.Point("Embers", new(-14, -13.4f)).Emits(ParticleStyle.Smoke, 5, new(0, 1, 0), always: true, push: new(0.7f, 0, 0.2f));
        site.Point("Fire", new(-14.6f, -13.6f)).Emits(ParticleStyle.Fire with { SizeFrom = 0.2f, Rise = 0.7f }, 9, new(0, 0.9f, 0), always: true, extent: new(1.4f, 0.1f, 1.4f));
        site.Lamp(-13.8f, 1.2f, -13, new(5, 2, 0.6f), 7, 0.08f); // it still burns, or nobody would find it in the dark
        site.Row([Stock.Sandbags], 2, new(-19, -16.6f), new(-18, -13));
        site.Put(Stock.RoadBarrier, -10, -21.4f, 20);
        site.Put(Stock.TrafficCone, -12, -20.6f);
        site.RiggedCar(new(-24.6f, -19.6f), 60, RiggedPickup);
        site.Floodlight(generator: (-27, -22.8f, 150), lamp: (-6.6f, -23.4f, 330));
        site.Put(Stock.Tyres, -30, -23.4f);
        site.Glade("Jeep", new(-8, -16), 3);
    }

    private static void GuardPost(Site site)
    {
        site.Put(Stock.Watchtower, -34, 9, 135);
        site.Put(Stock.Tent, -34, 2.6f, 100);
        site.Put(Stock.Flag, -31, 10.6f);
        site.Put(Stock.OfficeDesk, -24, 9.6f, 160);
        site.Put(Stock.Stool, -24.4f, 10.6f);
        site.Put(Stock.ArmyBoxes, -33, -1.4f, 120);
        site.Put(Stock.Floodlight, -21.6f, 6.6f, 240);
        site.Lamp(-23, 2.4f, 6, new(3.2f, 3.3f, 3), 8);
        site.Row([Stock.Sandbags], 2, new(-28, -3.6f), new(-22, -2.6f));
        site.Glade("CorporalNote", new(-25.4f, 7.6f), 1);
        site.Glade("GuardPost", new(-28, 3), 4);
    }

    /// <summary>A hermit watches the sky from here.</summary>
    private static void Lookout(Site site)
    {
        site.Put(Stock.Shed, -25.4f, 32.4f, 150);
        site.Put(saucerSignal, -19, 32, 160).WithRemarks("Verb/Look", "SaucerSignal");
        site.Put(Stock.Deckchair, -26.4f, 27.6f, 120);
        site.Lantern(-23.4f, 30.4f);
        site.Glade("Hermit", new(-21, 27), 3.5f);
    }

    private static void IronCut(Site site)
    {
        // The cart below stands on this line, at z = 35 between the two ends, and is turned by 90
        // to run along it.
        site.Track(new(-3, 35), new(3, 35));
        site.Put(Stock.Cart, -1, 35, 90);
        site.Put(Stock.Derrick, 10.4f, 32, 230);
        site.LampPost(3.6f, 36);
        site.WindPump(11.6f, 25.6f, 160);
        site.Glade("IronCut", new(3, 28), 3);
    }

    /// <summary>Two lines from the same peg, which end a centimetre apart.</summary>
    private static void SurveyField(Site site)
    {
        site.Decorate(surveyLines, new(17, 8), 15).CastsShadow = false;
        // One pole marks the west end of the lines and two, under half a metre apart, the east end
        // where they fail to meet. They follow the model's position and turn of 15 by their
        // figures alone.
        foreach (var (x, z) in new[] { (11f, 11.6f), (22.6f, 9), (22.8f, 8.6f), (16, 2.6f) }) site.Put(Stock.SurveyPole, x, z);
        site.Put(Stock.Tent, 18, 13, 170);
        site.Lantern(15.6f, 12);
        site.Glade("Schultz", new(17, 8), 4.5f);
    }

    private static void Scrapyard(Site site)
    {
        site.Put(Stock.Wreck, 30, 2, 100);
        site.Put(Stock.Van, 37, 2, 60);
        site.Put(Stock.SpoilHeaps[1], 40, -3, 20);
        site.Put(Stock.Tyres, 39, -7.4f);
        site.Put(Stock.CableDrum, 27.6f, -5, 30);
        // Names the same scene as Entry.sceneToLoad; change the two together.
        HiddenPlans.Case(site, SceneName.LevelRocksMedium, 38.6f, -0.6f, 240);
        site.Put(Stock.Bathtub, 37.4f, -9.6f, 70);
        site.LampPost(32, 4.4f);
        site.Glade("Scrapyard", new(34, -4), 3.5f);
    }

    /// <summary>Level and out of the wind. Larson parks her bus here.</summary>
    private static void Pitch(Site site)
    {
        site.Hearth(12, -27);
        site.Put(Stock.PicnicTable, 23, -28, 20);
        site.Put(Stock.Washing, 11.6f, -16.6f, 160);
        // The same middle and turn as the bay that Queue marks out, so that the bus stands between
        // the yellow lines.
        site.Glade("LarsonBus", new(19, -16.4f), 4.5f, turn: 100);
        site.Glade("LarsonCamp", new(18, -23), 4);
    }

    /// <summary>The Shepherd counts his crew in here at night.</summary>
    private static void Fold(Site site)
    {
        // The walls bend round the north side of the glade and leave it open towards the road.
        site.Row(Stock.BrokenWalls, 2, new(24, 27), new(25.6f, 30.6f), new(31, 31.4f), new(35, 29.6f));
        site.Put(Stock.Bench, 28, 29.6f);
        site.Put(Lettering.Signpost("BRIDGE/400 M"), 39, 29.6f, 150).WithRemarks("Verb/Read", "TollAhead");
        site.Put(Stock.Arrows, 42, 26.6f, 80);
        site.LampPost(37.4f, 29);
        site.Glade("Shepherd", new(30, 27.6f), 2.5f);
    }
}
