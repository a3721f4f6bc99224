using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>Home: a post office above Letterbox Bay, and the one warm place on the islands.</summary>
internal sealed class PostOffice : Place
{
    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Home", nameKey = LocationNameKey.Home, sceneToLoad = SceneName.Home, difficulty = DifficultyLevels.D1, canUpdate = false,
        _iconsItems = [Food_Oranges, Food_Berries, Resources_Wood, Resources_Branches],
    };

    public override TypeScene Renewal => TypeScene.onceGenerate;

    public override Postcard Postcard => new(-4, 5, Hour: 19.7f, Distance: 1.25f);

    protected override Site Build()
    {
        var site = new Site(shore: (x, z) => MathF.Max(Bay(x, z), Stream(x, z)), size: 112);
        var land = site.Land;
        land.Path(1.3f, new(-56, -6), new(-26, -5), new(-14, -4.5f), new(-4, -3.5f), new(5, -5), new(13, -5));
        land.Path(0.9f, new(-7, -4), new(-6, 0), new(-6, 4.4f));
        land.Path(0.8f, new(-1, -4), new(2, -12), new(0, -20));
        land.Path(0.7f, new(5, -5), new(8, 3), new(10.6f, 10));
        site.OpenSky(Climates.AtHome);

        House(site);
        Mill(site);
        Yard(site);
        Jetty(site);
        Meadow(site);

        // One fence from water to water, one gate, and a lane beyond it.
        site.Fence(new(-54, -3.6f), new(-25, -3), new(-25, 8), new(-24, 17), new(-23.8f, 20.8f));
        site.Fence(new(-54, -8.2f), new(-25, -7.4f), new(-25, -16), new(-21, -24), new(-10, -26), new(2, -25.5f), new(10, -22), new(16, -20.6f));
        site.LampPost(-23.6f, -2.2f, 0);
        site.Put(Stock.Arrows, -11.4f, -4.3f, -90); // the way out is told where he can see it from the door

        site.Scatter([.. Stock.Ferns, .. Stock.Saplings, .. Stock.Bushes], 70, (x, z) => Beyond(x, z) < 2 && !IsYard(x, z) && land.IsFree(x, z));
        site.Scatter(Stock.Flowers, 70, (x, z) => Beyond(x, z) < 0 && land.IsFree(x, z) && Terrain.Tone(x * 6, z * 6) > 0.5f, seed: 8);
        site.Scatter(Stock.Pebbles, 30, (x, z) => Bay(x, z) is > -5 and < -1 && !IsPier(x, z) && MathF.Abs(z) < 30, seed: 9);
        site.Banks((x, z) => Bay(x, z) < -3 ? Stream(x, z) : -9, isStill: false);
        site.Wood(Beyond);
        site.Floor(84, (x, z) => Beyond(x, z) < 0 && Bay(x, z) < -1.5f && Stream(x, z) < -1.5f || IsPier(x, z));

        var place = site.Arrive(SceneName.Home, new(-6.6f, 0.5f), new(-6, 4));
        site.Landing(place, from: new(42, -7.4f), to: new(29, -6.8f));
        site.Driveway(place, from: new(-30, -5.3f), to: new(-17.6f, -4.8f));
        site.WayOut(new(-32, -5.5f), new(4, 8), sign: new(-28.6f, -2.5f));
        return site;
    }

    private static float Bay(float x, float z) => x * 0.92f - z * 0.30f - 19 + 1.6f * MathF.Sin((x + z) * 0.19f);

    /// <summary>It comes down from the north-west, turns the wheel, and goes to the sea.</summary>
    private static float Stream(float x, float z) => 2.6f - 1.6f * MathF.Abs(z - StreamAt(x));

    private static float StreamAt(float x) => 20 - 2 * MathF.Sin(x * 0.13f) - x * 0.08f;

    /// <summary>Outside the fence and its lane, or across the stream.</summary>
    private static float Beyond(float x, float z) =>
        MathF.Min(MathF.Max(MathF.Max(-25 - x, -26.5f - z), z - StreamAt(x)), MathF.Max(MathF.Abs(z + 5.4f) - 2.4f, x));

    private static bool IsYard(float x, float z) => x > -22 && x < 12 && z > -20 && z < 14;
    private static bool IsPier(float x, float z) => x is > 12 and < 34 && MathF.Abs(z + 5) < 0.95f;

    private static void House(Site site)
    {
        var house = new House(site, Timber.Parts, -15, 13,
            "+-+w+-+-+w+-+-+",
            "|. . .|. . .|.|",
            "+ + + + + + d +",
            "w. . .d. . .|.w",
            "+-+d+-+ + + + +",
            "|t t t|. . . .|",
            "+ + + + + + + +",
            "wt t t d . . .w",
            "+w+-+-+-+D+-+-+");
        Doors.Plain(house.Doorways[0], "Front door");
        house.Put(Stock.Bed, 0.1f, 0.2f);
        house.Put(Stock.Rug, 1.2f, 0.9f);
        house.Put(Stock.Shelf, 3.2f, -0.25f);
        house.Put(Stock.MailSacks, 4.9f, 0);
        house.Put(Stock.Files, 4.1f, -0.15f);
        house.Put(Stock.Stove, 0.2f, 2.0f);
        house.Put(Stock.Counter, 1.7f, 1.85f);
        house.Put(Stock.Table, 1.1f, 2.85f);
        house.Put(Stock.Chair, 0.5f, 3.1f, 60);
        house.Put(Stock.Chair, 1.8f, 3.2f, 300);
        house.Put(Stock.PostCounter, 4.675f, 1.75f);
        house.Put(Stock.Plant, 3.2f, 3.1f);
        house.Put(Stock.Sofa, 6.1f, 2.98f, 270);
        site.Put(Stock.Workbench, -0.3f, 7.6f, 90).WithDrawer("box_home_workbench")
            .Holding((ItemName.Resources_Nails, 6), (ItemName.Resources_Rope, 1));
        site.Container(Containers.HomeBox, -11.6f, 12.2f, "box_home_bedroom");
        site.Container(Containers.HomeBox, -2, 12.3f, "box_home_store");
        site.Strongbox(-6.6f, 12.2f, "box_home_safe", "4112", "CodePad/Hint_Policies");
        site.Lamp(-11.5f, 1.9f, 10.5f, new(2.6f, 1.7f, 0.8f), 5.5f);
        site.Lamp(-12.5f, 1.6f, 7.0f, new(3.4f, 1.9f, 0.8f), 5, 0.15f);
        site.Lamp(-5, 1.9f, 8, new(2.8f, 1.9f, 0.9f), 6.5f);
    }

    private static void Mill(Site site)
    {
        site.Put(Stock.MillTrestle, -7, 21.9f, 90).LocalPosition = new(-7, -0.3f, 21.9f);
        var wheel = site.Put(Stock.MillWheel, -7, 21.9f, 90);
        wheel.LocalPosition = new(-7, 1.1f, 21.9f);
        wheel.Add<RotateObj>(turning => { turning.RotationSpeed = 26; turning.Axis = Vector3.UnitX; });
        site.Put(Stock.Boulders[0], -10.2f, 17.2f, 40, 0.8f);
        site.Put(Stock.Pebbles[1], -4, 17.4f);
        site.Put(Stock.Bushes[0], -1.8f, 16.4f);
    }

    private static void Yard(Site site)
    {
        site.Put(Stock.Letterbox, -4.6f, -1.8f, 200).WithRemarks("Verb/LookInto", "Letterbox", remarks: 3);
        site.LampPost(-9, -1.6f);
        site.Seat(-3, 2.6f);
        site.StartBox(-8.2f, 2.2f, 150);
        site.Container(Containers.HomeBox, 0.8f, 4.4f, "box_home_yard", turn: 140);
        site.Put(Stock.Well, -16.5f, -1.2f, 205).WithRemarks("Verb/LookInto", "Well", remarks: 2);
        for (int i = 0; i < 3; i++) site.Put(Stock.VegetableBeds[i], -15.5f + i * 3.6f, -10.2f + i * 0.5f, 175);
        site.Put(Stock.VegetableBeds[1], -13.6f, -13, 178);
        site.Put(Stock.Washing, 4.4f, 9.6f, 110);
        site.Hearth(-3.5f, -10.5f);
        site.Put(Stock.SawHorse, 5.8f, -11.6f, 40);
        site.Put(Stock.Stump, 4.2f, -13.4f);
        site.Put(Stock.Firewood, 7.4f, -14, 25);
        site.Put(Stock.Firewood, 7.9f, -12.6f, 28);
        site.Gatherable(Gatherables.Oranges, -9.4f, -14.6f);
        site.Gatherable(Gatherables.Berries, -20.4f, -12.6f);
        site.Gatherable(Gatherables.Driftwood, 10.6f, -8.2f);
        site.Gatherable(Gatherables.Sticks, -16.4f, -7.4f);
        foreach (var (x, z) in new[] { (-19f, -18f), (-15, -21), (-10.6f, -20), (-5.6f, -21.6f), (-21.6f, 9) })
            site.Gatherable(Gatherables.Pine, x, z);
        site.Put(Stock.Oaks[0], -21.8f, 3.4f, 30, 1.1f);
        site.Put(Stock.Birches[0], -18.4f, 3.8f, 0, 1.05f);
        site.Put(Stock.Birches[1], -17.6f, 14.6f);
        site.Put(Stock.Bushes[1], -16.6f, 6.2f, 30, 0.9f);
        site.Put(Stock.Bushes[0], -10.4f, -0.6f, 0, 0.8f);
        site.Put(Stock.Boulders[1], 8.4f, -1.4f, 30);
    }

    /// <summary>Where the two side paths lead: pigeons in the south, bees by the stream, and the net on the beach between.</summary>
    private static void Meadow(Site site)
    {
        site.Land.Earth(new(-0.4f, -20.6f), 1.8f);
        site.Put(Stock.Dovecote, -1, -21, 160);
        site.Put(Stock.Bushes[1], -2.8f, -23.2f);
        site.Put(Stock.Boulders[2], 6, -20.6f, 70, 0.9f);
        for (int i = 0; i < 3; i++) site.Put(Stock.Beehive, 9 + i * 1.5f, 11.6f + i % 2 * 0.3f, 165 + i * 12);
        for (int i = 0; i < 9; i++) site.Put(Stock.Flowers[i % 3], 12.4f + 3 * MathF.Sin(i * 2.4f), 9.4f + 1.5f * MathF.Cos(i * 2.4f), i * 70, 1.15f);
        site.Put(Stock.Birches[1], 6.4f, 13.8f, 80);
        site.Put(Stock.Bushes[1], 14.6f, 12.6f, 40);
        site.Put(Stock.Net, 16.2f, 0.6f, 110);
        site.Put(Stock.Log, 18.6f, 7.4f, 75);
        site.Put(Stock.Boulders[0], 21.4f, 12, 20, 1.3f);
        site.Put(Stock.Boulders[1], 22.8f, 11.2f, 130, 0.8f);
    }

    /// <summary>Longer than any boat that calls here needs it to be.</summary>
    private static void Jetty(Site site)
    {
        for (int i = 0; i < 11; i++) site.Put(Stock.Pier, 13 + i * 2, -5, 90).LocalPosition = new(13 + i * 2, 0, -5);
        foreach (var (x, side) in new[] { (20f, 1), (26f, -1), (33.6f, 1), (33.6f, -1) })
        {
            var pile = site.Put(Stock.Bollard, x, -5 + side * 1.15f);
            pile.LocalPosition = pile.LocalPosition with { Y = 0 };
        }
        var boat = site.Put(Stock.Boat, 24, -7.6f, 84);
        boat.LocalPosition = boat.LocalPosition with { Y = -0.42f };
        site.Put(Stock.Boat, 13.2f, -10.6f, 35).LaidUp("Boat", reach: 2.2f);
        site.Lantern(32.8f, -5.6f, lift: -site.Land.Height(32.8f, -5.6f));
        site.Lookout(new(30, -5), new(10, 2));
    }
}
