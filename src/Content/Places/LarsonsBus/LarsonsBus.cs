using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>Larson's Bus: a double-decker with solar panels, and a market round it. Here alone the camera looks from due east.</summary>
internal sealed partial class LarsonsBus : Place
{
    /// <summary>The middle of the ground, seven metres around, that is kept free for whoever camps here.</summary>
    public static readonly Vector2 Camp = new(1, 13);

    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Larson's Bus", nameKey = LocationNameKey.RaiderCamp, sceneToLoad = SceneName.LarsonShop, canUpdate = false,
        _iconsItems = [Resources_Credit, Weapons_Pistol, Resources_WeaponRepairKit, Resources_CarBattery, Furniture_Refrigerator],
    };

    public override TypeScene Renewal => TypeScene.onceGenerate;

    private static readonly TerrainPalette soil = TerrainPalette.Country with
    {
        Grass = Paints.Rgb(0x647C54), GrassLush = Paints.Rgb(0x527054), GrassDry = Paints.Rgb(0x888A5C), Earth = Paints.Rgb(0x7C6248),
        PavingStyle = PavingStyle.Asphalt, Paving = Paints.Rgb(0x8A8884),
    };

    private static readonly Region road = Region.Way(2.6f, new(52, -2), new(26, -1), new(12, 0), new(-2, 0));

    /// <summary>Asphalt, square to the bus, with the road running into it.</summary>
    private static readonly Region yard = Region.Box(-3.2f, -0.3f, 11.4f, 14.6f, round: 1.6f);

    private static readonly Flora swept = Flora.Wasteground with { Litter = Stock.Pebbles, Patches = [GroundCover.Gravel] };

    private static readonly Region open = ((Region.Circle(-1, 0, 11) + Region.Circle(Camp.X, Camp.Y, 9) + Region.Circle(0, -12, 6.5f)).Ragged(0.6f)
        + road.Grown(1.6f)) & Region.Box(0, 0, 56, 60);

    public override Postcard Postcard => new(-6, 0, Hour: 8, Distance: 1.25f);

    protected override Site Build()
    {
        var site = new Site(soil, size: 100);
        site.OpenSky(Climates.Dry);
        site.Walkable(open);
        site.Cliff(Region.Box(-38, 0, 46, 120).Ragged(0.8f), height: 3.4f);
        site.Paint(GroundCover.Earth, (Region.Circle(Camp.X, Camp.Y, 5.5f) + Region.Circle(0, -11, 4)).Ragged()
            - Region.Patches(2.4f, 0.3f, seed: 4));
        site.Paint(GroundCover.Paving, road + yard);
        site.Take(Camp.X, Camp.Y, 7);

        CampGround(site);
        Repairs(site);
        WaitingRoom(site);
        SceneObject[] stalls = [Terminus(site), Scrapyard(site), Workshop(site)];

        site.Forest(!(open + road.Grown(2)), Flora.Heath);
        site.Dress(swept);
        site.Greeting<AlertController>(-3, 0, 4.5f, greeting =>
        {
            greeting.NameNPC = "Larson";
            greeting.greetingMessageArray = IsSheAway ? Traders.Lines("Trader/Greeting/Buddy_", 3) : Traders.Lines("Trader/Greeting/Larson_", 4);
            greeting.stalls = stalls;
        });
        site.Greeting<ShopAlertsController>(-1, -10, 3, greeting =>
        {
            greeting.shopName = nameof(TypeShop.CreditShop);
            greeting.firstMessage = "Trader/Greeting/BusFirst";
            greeting.storiesMessageArray = Traders.Lines("Trader/Greeting/Bus_", 2);
            greeting.chanceTalkStory = 0.25f;
        });

        site.Driveway(site.Arrive(SceneName.LarsonShop, new(3, 0), new(-8, 0)), from: new(16, -1), to: new(7, -1));
        site.WayOut(new(26, -1), new(4, 8), sign: new(19, 2.4f), "ON FOOT/BY BUS");
        return site;
    }

    /// <summary>A tarpaulin for those who still wait for the bus. It is drawn aside for whoever steps under it, so that he can be seen.</summary>
    private static void WaitingRoom(Site site)
    {
        Vector2 at = new(6, -6.8f);
        site.Seat(at.X - 0.9f, at.Y, 90);
        site.Put(Stock.Books[0], at.X - 0.6f, at.Y + 1.3f, 40);
        site.Lantern(at.X - 1, at.Y - 1.3f);
        foreach (var (x, z) in new[] { (-1.6f, -1.7f), (-1.6f, 1.7f), (1.6f, -1.7f), (1.6f, 1.7f) }) site.Put(pole, at.X + x, at.Y + z);
        var cloth = site.Decorate(tarpaulin, at, 0).Object;
        site.Point("Under the tarpaulin", at).WithVolume(2.8f, 3).Add<ColliderObjectHide>(under => under.HideObject = cloth);
    }

    /// <summary>Dressed for a fair that was to come with the next bus.</summary>
    private static void CampGround(Site site)
    {
        site.Lay(Stock.Bunting, 4, [.. Arrangements.Arc(Camp, 7.6f, 250, 400, 6).Select(at => new Vector2(at.X, at.Z))]);
        site.WindPump(9.4f, 16.4f, 100);
        site.Mark(nextBus, 15.6f, -0.6f, 90);
        for (float x = 9; x < 21; x += 3) if (MathF.Abs(x - 15.6f) > 2) site.Mark(Stock.WhiteLine, x, -0.1f - (x - 9) * 0.05f, 0);
    }

    /// <summary>The bus is to run again. It has been for eleven years.</summary>
    private static void Repairs(Site site)
    {
        site.Mark(turningCircle, 0, 0, 0);
        site.Mark(busOnly, -1.4f, 0.4f, 90);
        site.Lay(bayLine, 2, new(-7, -5), new(-7, 5));
        site.Lay(bayLine, 2, new(-7, -5), new(-8.4f, -5));
        (float X, float Z, float Size)[] leaks =
            [(-3.4f, -5, 0.9f), (-6.3f, -3.7f, 0.7f), (0.4f, 3.6f, 0.65f), (-6.2f, 1.6f, 0.5f), (1.2f, -1.6f, 0.45f)];
        foreach (var (i, leak) in leaks.Index()) site.Mark(oil[i % 3], leak.X, leak.Z, i * 70, leak.Size);
        site.Put(hoist, -3.4f, -5, 70);
        site.Put(wheel, -5.8f, -4.4f);
        site.Put(jack, -6.6f, -3.7f, 100);
        site.Put(batteries, -6.9f, 4, 90);
        site.Mark(partsOnSheet, -0.8f, -3.9f, 75);
        site.Put(Stock.TrafficCone, -1.9f, -6.2f);
        site.Put(Stock.TrafficCone, -4.9f, -6.3f, 30);
        site.Put(Stock.TrafficCone, 1.4f, 5.6f, 60);
    }

    /// <summary>Whether Jane sits in Fort Tidy. Buddy sells in her place, and her uncle in his.</summary>
    private static bool IsSheAway => QuestUtilities.IsQuestActive(JaneInFortTidy.QuestId);

    /// <summary>The end of the line. Larson sells at the door.</summary>
    private static SceneObject Terminus(Site site)
    {
        site.Put(Stock.DoubleDecker, -8.6f, 0, 0).LitWithin(busPanes);
        site.Decorate(solarRoof, new(-8.6f, 0), 0, lift: 3.8f);
        site.Put(Stock.BusStop, -8.4f, 6.8f, 90).WithRemarks("Verb/Read", "LastTimetable");
        site.Put(Stock.Workbench, -6.6f, -2, 90);
        site.Put(Stock.CableDrum, -8, -5.6f, 30);
        site.StreetLamp(-6.4f, 2.6f, 90);
        site.Lantern(-6.6f, -1.6f, lift: 0.9f, reach: 7);
        site.Hearth(3, -4.6f);
        site.Put(Stock.TrafficCone, 8, 2.2f);
        site.Put(Stock.RoadBarrier, 9, -3.4f, 20);
        return site.Person(IsSheAway ? TypeCharacter.BuddyLarson : TypeCharacter.Larson, -5.6f, 0.2f, 90).Sells(TypeShop.CreditShop);
    }

    /// <summary>What Jackdaw has bought, and not looked at since.</summary>
    private static SceneObject Scrapyard(Site site)
    {
        site.Put(Stock.Stalls[1], -3.6f, -11.4f, 90);
        site.Put(Stock.Tyres, -3, -14.4f);
        site.Put(Stock.Wreck, 2.4f, -15.6f, 70);
        site.Put(Stock.Bathtub, 4, -10.6f, 20);
        site.Put(Stock.Pallets, -4.4f, -8.6f, 10);
        site.Put(Stock.Genset, -6.8f, -7.4f, 80);
        site.LampPost(-2.6f, -9.2f, 90);
        return site.Person(TypeCharacter.Jackdaw, -1.8f, -11.4f, 80).Buys(forCaps: false);
    }

    /// <summary>Buddy minds the boxes that are not on the price list.</summary>
    private static SceneObject Workshop(Site site)
    {
        site.Put(Stock.ArmyBoxes, -5.4f, 5.4f, 100);
        site.Put(Stock.Dish, -10.6f, -4.6f, 120, 0.8f);
        site.Lantern(-5, 6.6f);
        return site.Person(IsSheAway ? TypeCharacter.CaptiveNPC : TypeCharacter.BuddyLarson, -3.9f, 4.6f, 100)
            .Trades<ReputationTrigger, ReputationUI>("ReputationShop").Object;
    }
}
