/*
 * Lays out the pit and furnishes it. A handful of points fixes the rooms, and from them the
 * regions of floor are worked out once. Build carves the cavern from these regions, then lets one
 * method for each room put in its things, and after them the props, lamps, names, checkpoints and
 * the late shift. Last come the film of the first visit, the arrival and the way out. The room
 * methods share no state but the site handed to them and the points.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>
/// Number Four: the deep pit, fully staffed. The cage comes down in the south; rails lead from it to a star, and from there into five galleries.
/// In the north a stamp falls every eight seconds, and all else in the pit keeps time with it.
/// </summary>
internal sealed partial class NumberFour : Place
{
    /// <summary>
    /// The scene named here comes back in Relief and in the case of plans in Seam. Change all three
    /// together.
    /// </summary>
    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Number Four", nameKey = LocationNameKey.DesolateMine, sceneToLoad = SceneName.Abandoned_mine, difficulty = DifficultyLevels.D5,
        updateDelay = 5 * 3600, _iconsItems = [Resources_TitaniumOre, Resources_Coal, Resources_IronOre, Resources_ScrapMetal],
    };

    /// <summary>
    /// The Y of each point is z in the world. These have to stand above galleries, rooms and WayUp,
    /// which read them as they are filled. Moving a point takes its floor, track and furniture
    /// along, but not the numbers written out in Props, Lamps, the shelves of Plan, or the names
    /// and film in Build.
    /// </summary>
    private static readonly Vector2 cage = new(0, -28), star = default, kyles = new(-27, -8), canteen = new(-24, 18), mill = new(2, 25),
        seam = new(26, 16), workshop = new(26, -12), goodSeam = new(39.2f, 24.1f);

    /// <summary>
    /// Each way runs from the star over a middle point pushed aside by 0.06 of its length, so that
    /// it bends a little. For the mill at (2, 25) halfway is (1, 12.5), the push is (1.5, -0.12),
    /// and the way passes (2.5, 12.38).
    /// </summary>
    private static readonly Region galleries = new[] { cage, kyles, canteen, mill, seam, workshop }
        .Select(end => Region.Way(4, star, Vector2.Lerp(star, end, 0.5f) + new Vector2(end.Y, -end.X) * 0.06f, end))
        .Aggregate((all, one) => all + one);

    /// <summary>
    /// The brackets matter: the circles alone are made ragged, and the galleries are added
    /// afterwards with their own edges. The good seam is no end of a gallery and hangs on the seam
    /// by a narrower way.
    /// </summary>
    private static readonly Region rooms = (Region.Circle(0, 0, 8) + Region.Circle(cage.X, cage.Y, 6) + Region.Circle(kyles.X, kyles.Y, 6.5f)
        + Region.Circle(canteen.X, canteen.Y, 7) + Region.Circle(mill.X, mill.Y, 7.5f) + Region.Circle(seam.X, seam.Y, 7)
        + Region.Circle(workshop.X, workshop.Y, 7) + Region.Circle(goodSeam.X, goodSeam.Y, 4.5f)).Ragged(0.5f) + galleries
        + Region.Way(2.6f, seam, goodSeam);

    /// <summary>Where the strikers' ladder leans, behind the belt of the mill, and where it faces.</summary>
    public static readonly Vector2 WayUp = mill + new Vector2(-5, 4.4f);

    /// <summary>
    /// The leaning ladder and the spot for climbing it both take this turn, so they cannot part. At
    /// 135 degrees its front points along (0.71, -0.71), and the spot lies half a unit that way.
    /// </summary>
    public const float WayUpTurn = 135;

    public override int MinLevel => 24;
    public override TypeScene Renewal => TypeScene.afterPastTime;
    public override Postcard Postcard => new(-23.4f, 20, Turn: 10, Distance: 0.8f);

    /// <summary>
    /// The cavern comes first, since the rest stands in it. Earth is painted 0.9 in from the edges
    /// of the galleries, and leaves a margin along the walls.
    /// </summary>
    protected override Site Build()
    {
        var site = new Site(rock, size: 128);
        site.Light(indoors: new(0.08f, 0.09f, 0.13f));
        site.Cavern(rooms, flora);
        site.Paint(GroundCover.Earth, galleries.Grown(-0.9f));

        Cage(site);
        Star(site);
        KylesBeam(site);
        Canteen(site);
        Mill(site);
        Seam(site);
        Workshop(site);
        Props(site);
        Lamps(site);
        site.Names(("Cage", 0, -30), ("RailStar", 0, 0), ("Canteen", -24, 18), ("StampMill", 2, 27), ("Seam", 26, 16), ("PitWorkshop", 26, -12));
        site.Checkpoints("NumberFour", Shutters.BlastDoor, (new(-9.4f, 8), 310), (new(9.8f, 6.4f), 50));
        Relief(site);

        // The mill is looked at from 3.8 and the view is cut away at 8.6. At 5.3 the hammer is
        // told to fall in 1.7 seconds, so the blow comes at 7, while it is in view. Whoever
        // changes these times has to keep the blow between the two looks. Without a mill the cue
        // does nothing.
        FirstSight.Show(site, Scene, seconds: 12.4f, film => film.Look(0, new(0, 0, -29), seconds: 2, distance: 0.95f)
            .Caption(1.6f, "NumberFour/Sight_1").Look(3.8f, new(0.5f, 0, 30), seconds: 2).Caption(5.3f, "NumberFour/Sight_2")
            .Cue(5.3f, static () => World.Find<StampMill>()?.FallIn(1.7f))
            .LookFor(8.6f, static () => new(25.4f, 0, 19.6f), seconds: 1.8f, isCut: true).Caption(8.6f, "NumberFour/Sight_3"));
        site.Arrive(Scene, new(0, -24.6f), new(0, -14));
        site.NeedsRadar();
        site.Exit(SceneName.MapScene, new(0, -31.4f), new(3, 1.4f));
        return site;
    }

    /// <summary>The cage arrives on time, whether anybody is in it or not.</summary>
    private static void Cage(Site site)
    {
        site.Put(lift, 0, -32.2f, 0);
        site.Put(Stock.Arrows, 0, -29.4f, scale: 0.7f);
        site.Put(accidents, 3.8f, -25, 150).WithRemarks("Verb/Read", "WithoutAccident");
        site.Put(Stock.LockerRow, -3.6f, -24.4f, 160);
        TinOfTheRat(site, new(-2.6f, -20.6f));
        site.Put(Stock.Cage, 4.4f, -28.6f, 200).WithRemarks("Verb/Look", "FatCanary");
        site.Glade("Cage", new(0, -23), 1.4f);
    }

    /// <summary>Five tracks meet here, and four carts go round. Nobody empties them.</summary>
    private static void Star(Site site)
    {
        // Tracks begin 2.4 from the middle, just clear of the turntable with its radius of 2, and
        // stop 4 short of the room's point. The cage is 28 away, so its track runs from 2.4 to 24.
        // The star itself must not join this list: a zero vector has no direction.
        foreach (var end in (Vector2[])[cage, kyles, canteen, mill, seam, workshop])
        {
            var along = Vector2.Normalize(end);
            site.Track(along * 2.4f, along * (end.Length() - 4));
        }
        site.Put(turntable, 0, 0);
        site.Put(suggestions, -5.6f, 5, 150).WithRemarks("Verb/LookInto", "Suggestions");
    }

    /// <summary>A shift works below. Somebody has to hold up the roof.</summary>
    private static void KylesBeam(Site site)
    {
        site.Put(Stock.MineProps[0], kyles.X - 2, kyles.Y + 2.6f, 160);
        site.Put(Stock.PropStack, kyles.X - 3.6f, kyles.Y - 2.4f, 40);
        site.Put(Stock.Rubble[0], kyles.X + 1, kyles.Y + 4, 30);
        site.Put(Stock.DownedTools, kyles.X + 3.4f, kyles.Y - 3);
        site.Glade("Kyle", kyles, 2);
    }

    private static void Canteen(Site site)
    {
        site.Put(hatch, canteen.X, canteen.Y + 4.8f).Add<NoonBell>();
        foreach (float x in (float[])[-3, 2.4f]) site.Put(Stock.PicnicTable, canteen.X + x, canteen.Y - 0.6f, 80);
        site.Put(Stock.Pots, canteen.X + 3.4f, canteen.Y + 4);
        site.Put(Stock.Sacks, canteen.X - 4.4f, canteen.Y + 3, 130);
        site.Lamp(canteen.X, 1.7f, canteen.Y + 3, new(4, 2.6f, 1.2f), 7);
        site.Lay(Stock.Bulbs, 4, canteen + new Vector2(-5, 1.4f), canteen + new Vector2(5, 1.4f));
        site.Lamp(canteen.X, 2.2f, canteen.Y - 1, new(4, 2.8f, 1.5f), 8);
        site.Glade("Canteen", canteen + new Vector2(0, -3.4f), 1.5f);
    }

    private static void Mill(Site site)
    {
        // The mill machine stands 3 north of the room's point. Put returns its component, which
        // Beat takes, so it has to be placed first.
        Beat(site, StampMill.Put(site, mill + new Vector2(0, 3)));
        site.Put(Stock.Conveyor, mill.X - 4.2f, mill.Y + 1, 200);
        site.Put(Stock.SpoilHeaps[0], mill.X + 5, mill.Y - 1.4f, 60, 0.8f);
        site.Decorate(Stock.Ladder, WayUp, WayUpTurn);
        PicketsLadder(site);
        site.Glade("Stamp mill", mill + new Vector2(0, -3), 1.5f);
    }

    /// <summary>The seam still glows.</summary>
    private static void Seam(Site site)
    {
        // The three veins stand 2.2 apart, at -2.8, -0.6 and 1.6, each half a unit nearer than the
        // last. Their lumps are on the front, so a turn of 180 shows them to the room, and 14 more
        // for each next one curves the row.
        for (int vein = 0; vein < 3; vein++) site.Decorate(glowingVein, seam + new Vector2(vein * 2.2f - 2.8f, 5.6f - vein * 0.5f), 180 + vein * 14);
        site.Lamp(seam.X, 1.4f, seam.Y + 3.6f, new(5.4f, 2, 0.6f), 8, 0.06f);
        GoodSeam(site);
        HiddenPlans.Case(site, SceneName.Abandoned_mine, seam.X + 4.6f, seam.Y - 1, 240);
        site.Glade("BlasterBlueprint_AbandonedMine", seam + new Vector2(3, -2.4f), 1.2f);
    }

    /// <summary>Timber over the galleries, and whatever a full shift puts down.</summary>
    private static void Props(Site site)
    {
        // Each frame stands 13.4 from the star, turned to look along its gallery. The yaw is taken
        // from the direction, so it follows if a room is moved.
        foreach (var end in (Vector2[])[kyles, mill, workshop])
        {
            var along = Vector2.Normalize(end);
            site.Put(Stock.MineProps[1], along.X * 13.4f, along.Y * 13.4f, Euler.Yaw(new(along.X, 0, along.Y)));
        }
        foreach (var (model, x, z, turn) in new (Model, float, float, float)[]
        {
            (Stock.BlueBarrel, 4.4f, -30.4f, 0), (Stock.Bench, -4.6f, -28.2f, 90), (Stock.DownedTools, 2.8f, -18.4f, 30),
            (Stock.Pallets, -29.4f, 17.6f, 20),
            (Stock.VendingMachine, -19.6f, 22.2f, 200), (Stock.Dustbins, -27.4f, 13.6f, 40), (Stock.Tyres, 30.4f, -8.4f, 0),
            (Stock.CableDrum, 22, -16.4f, 60),
            (Stock.SawHorse, 28.4f, -16.6f, 100), (Stock.SpoilHeaps[0], 21.4f, 10.6f, 30), (Stock.Barrow, 29.6f, 11.6f, 210),
            (Stock.Barrel, -2.8f, 20, 0),
            (Stock.Genset, -6.2f, 1.6f, 120),
        }) site.Put(model, x, z, turn);
        // Sparks rise from low, wide boxes near the seam, the mill, the star and the canteen.
        // These are written numbers and do not follow the points of the rooms.
        foreach (var (x, z) in new[] { (26f, 18f), (2, 25), (0, 0), (-24, 20) })
            site.Ground.Emits(ParticleStyle.Spark, 5, new(x, 0.3f, z), always: true, push: new(0, 1.1f, 0), extent: new(8, 0.4f, 7));
    }

    /// <summary>
    /// Bench and genset stand 4.4 to 4.8 north of the middle, within the room's radius of 7, and
    /// the lamp hangs before them at 3. The saw gets a line on the south side, from (21, -13) to
    /// (30.6, -13.6).
    /// </summary>
    private static void Workshop(Site site)
    {
        site.Put(Stock.Workbench, workshop.X - 1.6f, workshop.Y + 4.8f);
        site.Put(Stock.Genset, workshop.X + 2.4f, workshop.Y + 4.4f, 200);
        site.Put(Stock.Tyres, workshop.X + 5, workshop.Y + 1);
        site.Saw([workshop + new Vector2(-5, -1), workshop + new Vector2(4.6f, -1.6f)]);
        site.Lamp(workshop.X, 2, workshop.Y + 3, new(3.8f, 3, 1.8f), 7);
        site.Glade("ATVUpdateSecond", workshop + new Vector2(3, 2), 1.2f);
    }
}
