using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>Home: a post office above Letterbox Bay, and the one warm place on the islands.</summary>
internal sealed class PostOffice : Place
{
    public const float CounterX = -4, CounterZ = 3.7f;
    private const float StreamX = 6.6f, PierZ = -2.6f, WayOutX = -42;

    /// <summary>In the shallows at the edge of the plot.</summary>
    public static readonly Vector2 NetPlace = HomeGrid.Centre(26, 3);

    /// <summary>The middle of four metres of the yard's fence that have fallen, until the hero mends them.</summary>
    public static readonly Vector2 Hole = new(-5, -25.8f);

    private static readonly Vector2 HalfHole = new(1.9f, 0);

    private static readonly Region pier = Region.Box(12.5f, PierZ, 23, 1.9f);

    /// <summary>The object with the way out behind the footbridge, and where whoever shuts the bridge stands.</summary>
    public const string ShortCut = "Short cut";
    public static readonly Vector2 FootbridgeHead = new(5.2f, 0.8f);

    private static readonly Vector2 nearBank = new(3.7f, -0.3f), farBank = new(9.4f, 3.8f), shortCut = new(11.8f, 5.6f);

    /// <summary>Over the mouth of the stream, and along the shore to the road.</summary>
    private static readonly Region footway = Region.Line(1.9f, nearBank, farBank) + Region.Line(3.2f, farBank, shortCut);

    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Home", nameKey = LocationNameKey.Home, sceneToLoad = SceneName.Home, difficulty = DifficultyLevels.D1, canUpdate = false,
        _iconsItems = [Food_Oranges, Resources_Wood, Resources_Branches, Resources_Bamboo, Resources_Sandstone],
    };

    public override TypeScene Renewal => TypeScene.onceGenerate;

    public override Postcard Postcard => new(-2, 3, Hour: 9.5f, Distance: 1.15f);

    protected override Site Build()
    {
        var site = new Site(shore: (x, z) => MathF.Max(Bay(x, z), Fresh(x, z)), size: 144);
        var land = site.Land;
        land.Path(1.3f, new(-70, -6), new(-26, -5), new(-14, -4.5f), new(-6, -3), new(-2, -2.4f), new(2.4f, -2.6f));
        land.Path(0.9f, new(-5, -2.8f), new(-6, 0), new(-6, 2.6f));
        land.Path(0.7f, new(-1, -2.4f), new(0, 0), new(0, 2.6f));
        land.Path(0.8f, new(-4, -3), new(0, -12), new(0, -20));
        land.Path(0.9f, farBank, shortCut, new(16, 8), new(24, 10.4f), new(44, 12));
        land.Path(0.5f, new(-15.4f, -4.4f), new(-16.3f, -2.4f));
        land.Path(0.55f, new(-12.4f, -4), new(-13.2f, -8.2f), new(-17.6f, -10.6f), new(-20.4f, -14));
        land.Path(0.5f, new(-13.6f, -8.6f), new(-9.8f, -11.4f), new(-5.6f, -11));
        site.OpenSky(Climates.AtHome);

        Front(site);
        Mill(site);
        Yard(site);
        Field(site);
        Meadow(site);
        Jetty(site);
        Footbridge(site);

        // One fence from water to water, with a single hole. Nothing stands between field, yard and the way out.
        site.Fence(new(-68, -3.6f), new(-51, -3.2f), new(WayOutX - 2.4f, -3.1f));
        site.Fence(new(-51, -3.2f), new(-51, 61), new(4.2f, 61));
        site.Fence(new(-68, -8.2f), new(-25, -7.4f), new(-25, -16), new(-21, -24), new(-10, -26), Hole - HalfHole);
        site.Fence(Hole + HalfHole, new(2, -25.5f), new(10, -22), new(19, -19));
        site.LampPost(-23.6f, -2.2f, 0);
        site.Put(Stock.Arrows, -8.4f, -3.4f, -96); // the way out is told where he can see it on arrival

        site.Scatter([.. Stock.Ferns, .. Stock.Saplings, .. Stock.Bushes], 70, (x, z) => Beyond(x, z) < 2 && !IsYard(x, z) && land.IsFree(x, z));
        site.Scatter(Stock.Flowers, 50,
            (x, z) => Beyond(x, z) < 0 && HomeGrid.Outside(x, z) > 0.6f && land.IsFree(x, z) && Terrain.Tone(x * 6, z * 6) > 0.5f, seed: 8);
        site.Scatter(Stock.Pebbles, 30, (x, z) => Bay(x, z) is > -4 and < -1 && !IsPier(x, z) && HomeGrid.Outside(x, z) > 0.6f, seed: 9);
        var unmown = new Region((x, z) => MathF.Max(1 - HomeGrid.Outside(x, z), Beyond(x, z) - 3));
        site.Paint(GroundCover.Moss, Region.Patches(6, 0.25f));
        site.Dress(Flora.Meadow with { High = [], Middle = [], Patches = [] }, unmown, density: 0.6f);
        site.Banks((x, z) => Bay(x, z) < -3 && x > StreamX ? Stream(x, z) : -9, isStill: false);
        site.Wood(Beyond);
        site.Floor(124, (x, z) =>
            MathF.Min(MathF.Max(Beyond(x, z), MathF.Max(Bay(x, z) + 1.2f, Stream(x, z) + 1.5f)), (pier + footway).Distance(x, z)));

        var place = site.Arrive(SceneName.Home, new(-2.8f, 1.2f), new(-5, 4));
        site.Landing(place, from: new(34, -5), to: new(19, -4.4f));
        site.Driveway(place, from: new(-30, -5.3f), to: new(-17.6f, -4.8f));
        site.WayOut(new(WayOutX, -5.6f), new(4, 14.4f), sign: new(-36.6f, -2.5f), "LETTERS/PARCELS"); // also for whoever keeps on westward from the door
        site.Exit(SceneName.MapScene, shortCut, new(3.2f, 3.2f)).Object.Name = ShortCut;
        site.Ground.GetAllInChildren<LocationExit>().ForEach(Bar);
        Hooks(HomeGrid.Put(site));
        Fallow.Grow(site);
        Pigeons.Put(site);
        return site;
    }

    /// <summary>The bay reaches almost to the corner of the grid.</summary>
    private static float Bay(float x, float z) => 18 * (1 - new Vector2((MathF.Min(x, 32) - 32) / 27.5f, (z + 4) / (z > -4 ? 12 : 16)).Length());

    /// <summary>The stream comes down from the north beside the grid, turns the wheel, and goes to the sea.</summary>
    private static float Stream(float x, float z) => 2.6f - 1.6f * MathF.Abs(x - StreamX) - 2 * MathF.Max(0, -3 - z);

    /// <summary>The stream reaches into the plot above the wheel, knee-deep, so that a net can stand in it.</summary>
    private static float Pool(float x, float z)
    {
        const float Deepest = 1.05f, Reach = 1.6f;
        var away = new Vector2(MathF.Max(0, MathF.Max(NetPlace.X - x, x - StreamX)), z - NetPlace.Y);
        return MathF.Min(Deepest, 1.8f * (Reach - away.Length()));
    }

    /// <summary>Stream and pool together. The banks between them are rounded.</summary>
    private static float Fresh(float x, float z)
    {
        const float Round = 3;
        float stream = Stream(x, z), pool = Pool(x, z), near = MathF.Max(0, 1 - MathF.Abs(stream - pool) / Round);
        return MathF.Max(stream, pool) + near * near * Round / 4;
    }

    /// <summary>Outside the fence, or across the stream.</summary>
    private static float Beyond(float x, float z)
    {
        float field = MathF.Max(MathF.Max(-51 - x, x - StreamX), MathF.Max(-2.6f - z, z - 61));
        float yard = MathF.Max(MathF.Max(-25 - x, -26.5f - z), z + 2), lane = MathF.Max(MathF.Abs(z + 5.4f) - 1.9f, x);
        float verge = MathF.Max(WayOutX - 2 - x, MathF.Max(x + 22, MathF.Abs(z + 3) - 1.5f));
        return MathF.Min(MathF.Min(field, verge), MathF.Min(yard, lane));
    }

    private static bool IsYard(float x, float z) => HomeGrid.Outside(x, z) < 1.5f || x > -22 && x < 12 && z > -20 && z < 2;
    private static bool IsPier(float x, float z) => pier.Contains(x, z);

    /// <summary>The house itself is the player's, and stands on the grid. These stay, whatever he builds.</summary>
    private static void Front(Site site)
    {
        site.Put(PostOfficeModels.Counter, CounterX, CounterZ).Block(new(1.8f, 1, 0.7f), new(0, 0.5f, 0.15f));
        var letterbox = site.Put(Stock.Letterbox, -2, 3.6f, 160);
        letterbox.WithRemarks("Verb/LookInto", "Letterbox", remarks: 3);
        letterbox.Add<OpenLetterboxOnApplyInteraction>();
        site.Fence(new(-13.4f, 0.5f), new(-7.4f, 0.5f));
        site.LampPost(-7.3f, -0.4f);
        site.StartBox(-4.2f, 0.3f, 150);
        site.Seat(-11, -0.6f);
        site.Strongbox(1.9f, 0.2f, "box_home_safe", "4112", "CodePad/Hint_Policies", turn: 200)
            .Holding((ItemName.Clothes_MilitaryBackpack, 1), (ItemName.Resources_WeaponRepairKit, 1), (ItemName.Heal_FirstAidKit, 1));
        site.Put(Stock.MailSacks, 1.4f, -4.4f, 150);
        site.Spot("Behind the counter", new(CounterX, CounterZ + 1.8f), 0, room: 0).Volume(radius: 1.6f).Add<ShowRadioHintPopUp>(hint =>
            hint.RadioHintPopUp = Notices.InPlace("Radio hint", "Radio/ValveTitle", "radio-valve", "Radio/Valve"));
        site.Lamp(-9, BuiltTemplates.FloorHeight + 1.9f, 6, new(2.8f, 1.8f, 0.8f), 6);
        site.Lamp(-5, BuiltTemplates.FloorHeight + 1.9f, 8, new(2.8f, 1.9f, 0.9f), 6);
    }

    /// <summary>Fixed furniture hangs round the counter.</summary>
    private static void Hooks(BuildingAssistant builder)
    {
        builder.FixedPoints(HomeFurniture_WallClock, At(0, 3.14f, 0));
        builder.FixedPoints(Furniture_ChristmasWreath, At(-0.9f, 1.3f, -0.05f), At(0.9f, 1.3f, -0.05f));
        builder.FixedPoints(Furniture_BatGarland, At(0, 1.6f, -0.42f), At(0, 0.3f, -0.55f));

        static Vector3 At(float right, float up, float back) => new(CounterX + right, up, CounterZ + back);
    }

    private static void Mill(Site site)
    {
        Waterworks.Mill(site, new(StreamX - 0.5f, 4.6f));
        site.Put(Stock.Boulders[0], 9.4f, 8.2f, 40, 0.8f);
    }

    private static void Yard(Site site)
    {
        var well = site.Put(Stock.Well, -16.5f, -1.2f, 205);
        well.ToTry("Verb/DrinkFrom", "Well");
        well.Add<HatOfWater>();
        for (int i = 0; i < 4; i++)
        {
            var at = i == 3 ? new Vector2(-13.6f, -13) : new(-15.5f + i * 3.6f, -10.2f + i * 0.5f);
            var bed = site.Put(Stock.VegetableBeds[i == 3 ? 1 : i], at.X, at.Y, 175);
            bed.Answers("Verb/Look", "Thing/Vegetables");
            bed.Need<InteractionObject>().IsByTheWay = true; // they aren't ripe
            bed.Add<ShowCloudMessageOnApplyInteraction>(static say => say.localize = "Remark/Vegetables");
        }
        site.Put(Stock.Washing, -21.4f, -15.6f, 100);
        site.Put(PostOfficeModels.Boxes, -20.2f, -2.6f, 186);
        site.Put(Stock.Oaks[0], -23.2f, -11.8f, 40, 1.1f);
        site.Seat(-21.6f, -10.8f, 130);
        Border(site, Stock.Flowers, new(-24.4f, -7.6f), new(-15, -6.4f));
        Border(site, Stock.Foxgloves, new(-24, -8.6f), new(-23.4f, -15));
        Border(site, Stock.LongGrass, new(-23.6f, -3.4f), new(-21.8f, -1));
        site.Take(-13.9f, -2.5f, 1.2f); // Aunt Wilma will lie there
        Border(site, Stock.Flowers, new(-14.8f, -2.6f), new(-9.4f, -1.4f));
        foreach (var (index, (x, z)) in new[] { (-22.4f, -3.4f), (-17.6f, -8.6f), (-16.9f, -8.2f), (-9.2f, -1.6f), (-24.4f, -7) }.Index())
            Pumpkin(site, x, z, 150 + index * 17);
        site.Hearth(-3.5f, -10.5f, burns: false); // the first fire here is the hero's own
        site.Put(Stock.SawHorse, 3.4f, -15, 40);
        site.Put(Stock.Stump, 2.4f, -17);
        site.Put(Stock.Firewood, 5, -18, 25);
        site.Gatherable(Gatherables.Oranges, -9.4f, -14.6f);
        site.Gatherable(Gatherables.Oranges, -20.4f, -12.6f);
        site.Gatherable(Gatherables.Driftwood, 1.6f, -8.2f);
        site.Gatherable(Gatherables.Sticks, -16.4f, -7.4f);
        foreach (var (x, z) in new[] { (-19f, -18f), (-15, -21), (-10.6f, -20), (-5.6f, -21.6f) }) site.Gatherable(Gatherables.Pine, x, z);
    }

    /// <summary>She planted them in rows, and they have kept roughly to that.</summary>
    private static void Border(Site site, Model[] kinds, Vector2 from, Vector2 to)
    {
        foreach (var (index, (at, _)) in Arrangements.Pieces(0.85f, [from, to]).Index())
            if (index % 5 < 3 && site.HasRoom(at.X, at.Y, 0.3f))
                site.Decorate(kinds[index % kinds.Length], at + new Vector2(0, MathF.Sin(index * 2.4f) * 0.35f), index * 75, 0.85f + index % 3 * 0.15f);
    }

    /// <summary>Lit for a few weeks in autumn, for whoever comes late.</summary>
    private static void Pumpkin(Site site, float x, float z, float turn)
    {
        var pumpkin = site.Decorate(PostOfficeModels.Pumpkin, new(x, z), turn).Object;
        new SceneObject("Candle", pumpkin) { LocalPosition = new(0, 0.3f, 0.5f) }
            .Add<PointLight>(candle => { candle.Light = new(2.4f, 1.2f, 0.3f); candle.Reach = 2.6f; candle.Flicker = 0.15f; });
        pumpkin.Add<PumpkinsOFF>();
    }

    /// <summary>What has grown on the grid, or was left there. Each is in the way until it is cleared.</summary>
    private static void Field(Site site)
    {
        string[] kinds = [Gatherables.Pine, Gatherables.Pine, Gatherables.Sandstone, Gatherables.Pine, Gatherables.Stones, Gatherables.Sticks];
        for (int n = 0; n < 36; n++)
        {
            int i = 2 + n * 7 % 24, j = 2 + n * 11 % 27;
            if (i > 16 && j < 11) continue;
            var at = HomeGrid.Centre(i, j);
            var thing = site.Gatherable(kinds[n % kinds.Length], at.X, at.Y, turn: n * 47);
            if (kinds[n % kinds.Length] == Gatherables.Sandstone)
                thing.Add<ModelRandomizer>(heap => heap.ModelNames = [.. PostOfficeModels.Debris.Keys]);
        }
    }

    /// <summary>Where the side path leads: pigeons and bees.</summary>
    private static void Meadow(Site site)
    {
        site.Land.Earth(new(-0.4f, -20.6f), 1.8f);
        site.Put(Stock.Dovecote, -1, -21, 160);
        site.Put(Stock.Bushes[1], -2.8f, -23.2f);
        for (int i = 0; i < 3; i++) site.Put(Stock.Beehive, 3 + i * 1.5f, -22 + i % 2 * 0.3f, 165 + i * 12);
        site.Put(Stock.Net, 9.4f, -18.6f, 150);
    }

    /// <summary>Longer than any boat that calls here needs it to be.</summary>
    private static void Jetty(Site site)
    {
        for (int i = 0; i < 11; i++) site.Put(Stock.Pier, 3 + i * 2, PierZ, 90).LocalPosition = new(3 + i * 2, 0, PierZ);
        site.Point("Pier", new(3, PierZ));
        foreach (var (x, side) in new[] { (6f, 1), (10f, -1), (16f, 1), (23.6f, 1), (23.6f, -1) })
        {
            var pile = site.Put(Stock.Bollard, x, PierZ + side * 1.15f);
            pile.LocalPosition = pile.LocalPosition with { Y = 0 };
        }
        Waterworks.Pier(site, new(3, PierZ));
        Waterworks.FishingSpider(site, new(12.6f, PierZ + 1.1f));
        site.Put(Stock.Boat, 4, -11, 35).LaidUp("Boat", reach: 2.2f);
        site.Lantern(22.8f, PierZ - 0.6f, lift: -site.Land.Height(22.8f, PierZ - 0.6f));
        site.Lookout(new(20, PierZ), new(10, 2));
    }

    /// <summary>The road is a long way round to anywhere. This is how the post went.</summary>
    private static void Footbridge(Site site)
    {
        site.Bridge(nearBank, farBank);
        site.Put(Lettering.Signpost("SHORT CUT/POST", side: -1), 9.2f, 5.6f, 150);
        site.LampPost(13.8f, 7.8f);
    }

    /// <summary>Who has built nothing yet can't leave on his first visit.</summary>
    private static void Bar(LocationExit exit) =>
        exit.navMeshObstacle = new SceneObject("Barrier", exit.Object).Add<NavGate>(gate => { gate.Size = new(5, 3, 15); gate.Enabled = false; });
}
