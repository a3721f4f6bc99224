/*
 * Lays out the wood as a set of static regions and builds a site from them. Road, trails,
 * plantations and glades are joined into the open ground, while water and rock have shapes of
 * their own; Build gives these to the site, calls one method for each landmark, then fills the
 * rest with forest and sets the ways in and out. Plan and PlantedRows read the same regions and
 * stands, so moving one also moves where things may grow. Landmarks use plain coordinates and do
 * not follow when a region is moved.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>Prop Wood: pines planted in rows for the pits, and bananas gone wild between them.</summary>
internal sealed partial class PropWood : Place
{
    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Prop Wood", nameKey = LocationNameKey.Forest, sceneToLoad = SceneName.LevelJungleEasy, difficulty = DifficultyLevels.D1,
        _iconsItems = [Resources_Wood, Resources_Bamboo, Food_Bananas, Resources_SweetPotatoFiber, Resources_ScrapMetal],
    };

    /// <summary>
    /// The same scene that Build names in Descend; the two have to change together.
    /// </summary>
    public override SceneName? Inner => SceneName.Small_Cave_1_T1;

    /// <summary>
    /// Starts from the Country palette, and whatever is not named here keeps its value from there.
    /// </summary>
    private static readonly TerrainPalette soil = TerrainPalette.Country with
    {
        Grass = Paints.Rgb(0x648448), GrassLush = Paints.Rgb(0x547644), GrassDry = Paints.Rgb(0x7C8E4A), Litter = Paints.Rgb(0x6E5A3C),
        Moss = Paints.Rgb(0x486E3C), Sand = Paints.Rgb(0x96825C), Earth = Paints.Rgb(0x866644), Trodden = Paints.Rgb(0xA4835C),
        PavingStyle = PavingStyle.Cobbles, Paving = Paints.Rgb(0x8E8A7C),
    };

    /// <summary>
    /// Ends at X -68 and 68, half of the site's size of 136, so the road runs out at both edges.
    /// Static fields are set in the order they are written, so this and the other source regions
    /// must stay above open, which is computed from them.
    /// </summary>
    private static readonly Region road =
        Region.Way(2.4f, new(-68, -9.6f), new(-40, -9), new(-24, -4), new(-18, -5), new(-8, -5), new(6, -8), new(18, -4), new(32, -7),
            new(68, -4.6f));

    /// <summary>
    /// Several separate ways, joined. Those that branch off begin on a bend of another way where
    /// they can, such as (18, -4) and (6, -8) on the road, so that a bend moved there has to be
    /// moved here too.
    /// </summary>
    private static readonly Region trails =
        Region.Way(1.4f, new(-5, -5.5f), new(-5, 4), new(-2, 14), new(3, 22), new(4, 33)) + Region.Way(1.3f, new(18, -4), new(22, 8), new(25, 17))
        + Region.Way(1.3f, new(6, -8), new(5, -18), new(3, -27), new(-2, -30)) + Region.Way(1.2f, new(5, -18), new(-3, -17), new(-5, -6))
        + Region.Way(1.3f, new(-31, -6), new(-35, 3), new(-33, 17), new(-24, 27), new(-16, 27), new(-4, 27), new(3, 28), new(16, 28), new(24, 23))
        + Region.Way(1.2f, new(-27, -5), new(-26, -18), new(-20, -30)) + Region.Way(1.2f, new(31, -7), new(32, -14), new(24, -17));

    /// <summary>
    /// Used twice: here for the ground of the plantations, and by PlantedRows for the lines of
    /// pines.
    /// </summary>
    private static readonly (Vector2 Centre, Vector2 Size)[] stands =
        [(new(-23, 10), new(11, 16)), (new(-28, -21), new(11, 11)), (new(13, 17), new(8, 11)), (new(33, 5), new(7, 11))];

    /// <summary>
    /// Each box is 3 larger than its stand, a margin of 1.5 on every side: 11 by 16 becomes 14 by
    /// 19. The 24 matches the angle by which Rows turns its lines, so ground and trees stay
    /// aligned. Aggregate has no starting value and would throw if there were no stands.
    /// </summary>
    private static readonly Region plantations = stands.Select(stand =>
        Region.Box(stand.Centre.X, stand.Centre.Y, stand.Size.X + 3, stand.Size.Y + 3, 24, 2))
        .Aggregate((all, one) => all + one);

    /// <summary>
    /// Room for the landmarks: the circle at (3, 3) holds the dance floor, (14, -19) the
    /// woodcutters, (26, 21) the red flag and (33, -16) the lodge. A landmark that is moved needs
    /// its glade moved as well.
    /// </summary>
    private static readonly Region glades =
        Region.Circle(-34, -9, 6) + Region.Circle(-39, -3, 5) + Region.Circle(-35, 2, 5) + Region.Circle(-35, 14, 4.5f) + Region.Circle(-27, 24, 5.5f) + Region.Circle(-19, 29, 5)
        + Region.Box(6, 30, 28, 7, round: 3) + Region.Circle(3, 3, 8) + Region.Circle(15, 4, 5) + Region.Circle(26, 21, 7)
        + Region.Circle(14, -19, 10) + Region.Circle(-4, -17, 5.5f) + Region.Circle(33, -16, 7) + Region.Circle(0, -31, 5.5f)
        + Region.Circle(-19, -31, 5) + Region.Circle(-21, -6, 5.5f) + Region.Circle(19, -26, 6);

    /// <summary>
    /// Only glades and plantations get a ragged edge; road and trails are widened but keep their
    /// lines. The box cuts everything off at 50 from the middle, and the ways out at X -48.4 and 47
    /// lie just within that. Build makes this the walkable ground, and forest grows only outside
    /// it.
    /// </summary>
    private static readonly Region open = ((glades + plantations).Ragged(0.8f) + road.Grown(2) + trails.Grown(1.5f)) & Region.Box(0, 0, 100, 100);

    /// <summary>It runs from side to side, is wide and slow where it bends, and narrow and quick between. Both bridges cross where it is straight.</summary>
    private static readonly Region water = (Region.Circle(-10, -36, 5.4f) + Region.Circle(-8.9f, 18.6f, 2.5f) + Region.Circle(-13.4f, 10.4f, 2.3f)
        + Region.Circle(-9.9f, 2.2f, 2.2f) + Region.Circle(-15.4f, -14, 2.5f)
        + Region.Way(2.3f, new(-12, 41), new(-8.6f, 33), new(-11, 27), new(-8, 19), new(-13.8f, 10.6f), new(-9, 2.6f), new(-13, -5), new(-16, -13.4f),
            new(-12, -20.6f), new(-14.6f, -27), new(-11, -33))).Ragged(0.25f);

    /// <summary>
    /// A strip 1.5 wide along the water, with patches taken out so that the gravel is broken up.
    /// </summary>
    private static readonly Region shingle = water.Grown(1.5f) - Region.Patches(3.4f, 0.5f, seed: 6);

    /// <summary>
    /// The second box cuts a notch around X 4 for the way into the cave. It is taken off after the
    /// edge is made ragged, so its own sides stay straight.
    /// </summary>
    private static readonly Region rock = Region.Box(20, 55, 150, 42).Ragged(0.6f) - Region.Box(4, 33, 3, 5);

    /// <summary>
    /// At a distance of 1.25 the picture shows about 22 metres across, and a turn of -12 keeps well
    /// within the 25 that cut-away walls allow.
    /// </summary>
    public override Postcard Postcard => new(0, 5.5f, Hour: 17, Turn: -12, Distance: 1.25f);

    protected override Site Build()
    {
        var site = new Site(soil, size: 136);
        site.OpenSky();
        site.Walkable(open);
        site.Water(water, Flora.Pinewood, beach: 1.2f);
        site.Cliff(rock, height: 3.2f);
        site.Hill(Region.Circle(-58, 22, 18), height: 4);
        site.Paint(GroundCover.Earth, road + trails);
        // Shrinking by 1.5 takes back the margin that plantations added, so the needles keep to
        // the stands themselves.
        site.Paint(GroundCover.Litter, plantations.Grown(-1.5f) & Region.Patches(6, 0.3f, seed: 9)); // needles lie in drifts, with bright grass between
        // Growing and shrinking the same shape leaves a band along the foot of the rock, from 2.6
        // outside its edge to 2 inside.
        site.Paint(GroundCover.Gravel, rock.Grown(2.6f) - rock.Grown(-2));
        site.Paint(GroundCover.Gravel, shingle);
        site.Paint(GroundCover.Mud, Region.Circle(-21, -5.6f, 2.6f) + Region.Circle(25, -5.6f, 2) + Region.Circle(-1, -31, 2.4f));
        // Both bridges lie along a way where it crosses the stream: this one on the road at Z -5,
        // the next on the northern trail at Z 27. If the water or either way shifts there, they
        // must follow.
        site.Bridge(new(-16, -5), new(-10, -5));
        site.Bridge(new(-13.4f, 27), new(-7.4f, 27));

        Riffles(site);
        Gate(site);
        AxeRow(site);
        DanceFloor(site);
        CutFace(site);
        Woodcutters(site);
        RedFlag(site);
        Lodge(site);
        Pond(site);

        // Whichever tree the hero can walk up to, he can fell: those that only stand there are behind a hedge.
        site.Forest(!(open + water.Grown(0.6f) + road.Grown(2)), Flora.Pinewood);
        site.Dress(Flora.Pinewood);

        site.Overtimer(new(33, -16), new(26, 21), new(-27, 24));
        // Arrive is evaluated first and its result goes to Driveway. The scene is the one that
        // Entry loads.
        site.Driveway(site.Arrive(SceneName.LevelJungleEasy, new(-36, -8.2f), new(-24, -4)), from: new(-45, -9.4f), to: new(-34.6f, -7.6f));
        site.WayOut(new(-48.4f, -9.2f), new(3, 8), sign: new(-42, -6.4f), "MORE WOOD/PROP WOOD"); // so far out that nobody dodges onto it
        site.WayOut(new(47, -5.7f), new(4, 8), sign: new(39.4f, -3.6f), "HOME/PROP WOOD");
        // Sits in the notch cut from the rock. The way back is 4.6 in front of it, well outside
        // its depth of 1.6, so whoever returns does not stand in the entrance again.
        site.Descend(SceneName.Small_Cave_1_T1, new(4, 33.6f), new(2.4f, 1.6f), back: new(4, 29)); // deep enough to walk past
        HintTrigger.ToSneak();
        HintTrigger.ToLetHimWork();
        return site;
    }

    /// <summary>Stones lie where the stream is quick, and it has laid a trunk across where it is slow.</summary>
    private static void Riffles(Site site)
    {
        // The index varies the stones without chance: stone 4 takes model 1, a turn of 268 and a
        // size of 0.5 * 0.62 = 0.31. The negative lift sinks them a little.
        foreach (var (index, (x, z, size)) in new[] { (-9.4f, 23.4f, 0.5f), (-10.3f, 22.6f, 0.7f), (-9.6f, 15.6f, 0.6f), (-10.9f, 14.4f, 0.8f),
            (-11.8f, 13.2f, 0.5f), (-12, 6.6f, 0.7f), (-11, 5.6f, 0.5f), (-11, -0.8f, 0.6f), (-11.9f, -1.8f, 0.5f), (-14.4f, -8.6f, 0.6f), (-13.7f, -17.6f, 0.8f),
            (-12.9f, -18.8f, 0.5f), (-13.2f, -23.4f, 0.6f), (-13.9f, -24.6f, 0.8f) }.Index())
            site.Decorate(Stock.Boulders[index % 3], new(x, z), index * 67, size * 0.62f, lift: -0.12f);
        // Both trunks lie in round widenings of the water, near the circles at (-8.9, 18.6) and
        // (-15.4, -14).
        site.Decorate(Stock.Log, new(-8.6f, 19.2f), 64, 1.2f, lift: 0.26f);
        site.Decorate(Stock.Log, new(-15.6f, -13.6f), 118, 1.1f, lift: 0.26f);
    }

    /// <summary>Where the timber left the wood: the day's orders, the telephone line, and the last load.</summary>
    private static void Gate(Site site)
    {
        site.Put(Stock.NoticeBoard, -36.4f, -4.8f, 160).WithRemarks("Verb/Read", "WoodOrders");
        site.Put(Stock.Bicycle, -37.6f, -5.4f, 70);
        site.Put(Stock.TippedCart, -22, -8.2f, 62);
        // The name is tied to coordinates and not to the cart, so whoever moves the cart has to
        // move this too.
        site.Names(("TimberCart", -22, -8));
        site.Put(Lettering.Signpost("STORES/RATS"), -8, -2.6f, 170).WithRemarks("Verb/Read", "WoodSign");
        // They follow the road, each a little over 2 beyond its middle line in Z and all on the
        // same side.
        foreach (var (x, z) in new[] { (-29f, -3.4f), (-17.5f, -2.8f), (11, -4), (27.5f, -3.8f) }) site.Put(Stock.TelegraphPole, x, z, 90);
        site.LampPost(-16.6f, -7);
        site.Put(Stock.Watchtower, -37.6f, 15.6f, 20);
        site.Lantern(-36, 13.8f);
        site.Put(Stock.Cell, -31.4f, 26.8f, 120);
        site.Put(Stock.PropStack, -22, 31, 24);
        site.Put(Stock.PropStack, -39.2f, -2.8f, 108);
    }

    /// <summary>Numbered, and one is out. The clerk has noted it.</summary>
    private static readonly Model[] axes = [.. Enumerable.Range(1, 6).Select(number => Stock.Low(() =>
    {
        var kit = new MeshKit(320 + number).Paint(Paints.Bark, 0.1f).Lathe(8, (0, 0.4f), (0.12f, 0.32f), (0.5f, 0.3f)).Paint(Paints.Heartwood)
            .Column(0, 0.5f, 0, 0.02f, 0.28f, 8);
        kit.Paint(Paints.Paper).Cuboid(0, 0.16f, 0.31f, 0.26f, 0.26f, 0.03f).Paint(Paints.Charcoal, 0)
            .Letters($"{number}", new(0, 0.29f, 0.33f), 0.18f);
        // Block 4 keeps its number but gets no axe.
        if (number == 4) return kit;
        // Turn and tilt come from the number, so no two axes stand alike: the first tilts by -17,
        // the last by 18. Leaving the using block puts the kit's frame back before the caller gets
        // it.
        using (kit.At(new(0, 0.5f, 0), new(0, number * 23, number * 7 - 24)))
            return kit.Paint(Paints.Red).Rod(new(0, 0.05f, 0), new(0, 0.95f, -0.3f), 0.035f).Paint(Paints.Steel)
                .Cuboid(0, -0.06f, 0.05f, 0.06f, 0.2f, 0.36f);
    }, 0.6f, 0.5f, 0.6f))];

    private static readonly Model backBySix = Lettering.Board("AXES/BACK BY 6", Paints.Pine, Paints.Paper);

    private static void AxeRow(Site site)
    {
        site.Paint(GroundCover.Litter, Region.Way(2.4f, new(-38, -13), new(-34, -14.4f), new(-31, -13.6f)).Ragged(0.3f));
        // Six places for six axes; more places than models would run past the end of the array.
        // The arc's radius of 5.3 stays inside the glade of radius 6 around the same point. The
        // third value of each place is dropped, because all the blocks face the same way as the
        // board.
        foreach (var (index, (x, z, _)) in Arrangements.Arc(new(-34, -9), 5.3f, 222, 160, 6).Index()) site.Put(axes[index], x, z, 150, 1.2f);
        site.Put(backBySix, -30, -13.4f, 150);
    }

    /// <summary>The first planter's house. He kept bees, and is buried beside them.</summary>
    private static void Lodge(Site site)
    {
        // The house and what belongs to it stand around the glade at (33, -16).
        site.Ruin(36, -17, 6, 6);
        site.Put(Stock.Chimney, 36.4f, -14.7f);
        site.Put(Stock.Bathtub, 34.4f, -18, 10);
        site.Put(Stock.Gravestones[0], 29.4f, -19.4f, 150).WithRemarks("Verb/Read", "PlantersGrave");
        site.Put(Stock.Beehive, 28, -13, 160);
        site.Put(Stock.Beehive, 29.4f, -12, 190);
    }

    /// <summary>Where they spent their Sundays.</summary>
    private static void Pond(Site site)
    {
        var boat = site.Decorate(Stock.Boat, new(-7, -35.4f), 70, 0.85f).Object;
        // Only the height is replaced: the hull sits 0.08 below the water level, whatever the
        // ground under it. X and Z stay as Decorate set them.
        boat.LocalPosition = boat.LocalPosition with { Y = Terrain.WaterLevel - 0.08f };
        boat.Add<ShakeTheObject>(bob => { bob.objectToShake = boat; bob.period = 4; bob.shakeDirections = new(0.04f, 0.03f, 0); });
        site.NowAndThen("gull", -9, -36, seconds: 14);
        site.Put(Stock.Deckchair, -2.4f, -33.4f, 250);
        site.Lantern(-2, -34.6f);
        site.Fireflies(new(-33, -11), new(-4, -31), new(-9, -36), new(-17, -14), new(-3, 8), new(14, 5));
        site.Put(Stock.PicnicTable, -20.6f, -31.6f, 30);
        site.Put(Stock.Outhouse, 22.6f, -14.4f, 200);
    }

    /// <summary>The middle of everything: a stump on which people danced, when there were people.</summary>
    private static void DanceFloor(Site site)
    {
        site.Land.Earth(new(3, 3), 5.5f);
        site.Put(Stock.GreatStump, 3, 3, 20);
        // Repeats the stump's coordinates, which have to be kept the same by hand.
        site.Names(("GreatStump", 3, 3));
        site.Lantern(4.6f, 2.2f, lift: 0.8f, reach: 6);
        site.Seat(-2.2f, 3.4f, 95);
        site.Put(Stock.Log, 3.6f, -2.6f, 12);
        site.Put(Stock.Stump, 8.6f, 1.2f, 0, 1.2f);
        site.Put(Stock.Saplings[0], -1.2f, 8.4f);
        site.Put(Stock.Saplings[1], 8.8f, 8.2f);
    }

    /// <summary>Grey rock at the back of the wood, with a way in that somebody has propped.</summary>
    private static void CutFace(Site site)
    {
        // Stands in the notch of the rock, right before the point where Descend leads down and at
        // the end of the trail to (4, 33).
        site.Put(Stock.CaveMouth, 4, 33.4f);
        site.Track(new(6.5f, 31), new(16.5f, 31));
        site.Put(Stock.Cart, 13, 31, 90);
        site.Put(Stock.PropStack, -3.4f, 31.4f, 95);
        site.LampPost(7.4f, 29.8f, 200);
    }

    private static void Woodcutters(Site site)
    {
        site.Hearth(13, -15);
        site.Torch(6.8f, -11.4f);
        site.NowAndThen("axe-wood", 24, -30, seconds: 6, far: 34);
        site.Put(Stock.Tent, 17.4f, -13, 215);
        site.Put(Stock.PropStack, 8.4f, -12.8f, 15);
        site.Put(Stock.PropStack, 20.8f, -19, 100);
        site.Put(Stock.SawHorse, 11.6f, -20.2f, 30);
        site.Put(Stock.Stump, 9.6f, -18.6f);
        site.Paint(GroundCover.Earth, Region.Circle(13, -18, 4.6f).Ragged());
        site.Put(Stock.Washing, 10, -25, 150);

        // The plan has to keep a door, since Doorways[0] is read right below and would fail on a
        // house without one.
        var shed = new House(site, Timber.Parts, 17, -23,
            "+-+w+",
            "|. .|",
            "+ + +",
            "w. .|",
            "+-+D+");
        shed.Roof(Roofs.Boards);
        Doors.Sprung(shed.Doorways[0], "Shed door");
        // Counted from the shed, while the lamp on the next line uses the coordinates of the wood.
        shed.Put(Stock.Bed, -0.1f, 0.3f);
        site.Lamp(19, 1.9f, -25, new(2.8f, 1.9f, 0.9f), 5);
    }

    /// <summary>Somebody from the plane camped here, and wanted to be found.</summary>
    private static void RedFlag(Site site)
    {
        // Bare ground inside the glade at (26, 21), which leaves grass around the camp.
        site.Land.Earth(new(25, 21), 3);
        BuriedCache.Bury(site, 28.2f, 17.4f, "Passenger's suitcase");
        site.Put(Stock.Flag, 27, 23.4f, 190);
        site.Put(Stock.Tent, 22.4f, 23.6f, 150);
        site.Put(Stock.Campfire, 25.4f, 20);
        site.Put(Stock.Log, 24.4f, 17.6f, 20, 0.9f);
        site.Put(Stock.Boulders[1], 30.4f, 24, 50, 1.2f);
    }
}
