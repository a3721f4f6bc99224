using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>
/// Smugglers' Bay: a beach full of goods, priced in chalk and unguarded, behind a gate of whale ribs. Captain Nan sits beside the gate.
/// The sea lies west, with four jetties in it; music comes from under a hull.
/// </summary>
internal sealed partial class SmugglersBay : Place
{
    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Smugglers' Bay", nameKey = LocationNameKey.SmugglersCove, sceneToLoad = SceneName.Second_Isle_Smugglers_bay,
        difficulty = DifficultyLevels.D2, updateDelay = 4 * 3600,
        _iconsItems = [Resources_Rope, Resources_Cloth, Food_CannedFish, Resources_ScrapMetal],
    };

    /// <summary>From the south. The third is Johnny's; the lamps of the fourth go out now and then.</summary>
    private static readonly float[] jetties = [-16, -6, 4, 14];

    private const float Shore = -22, JettyEnd = -35;

    /// <summary>Among the wares, the crate that was stolen from him.</summary>
    private const int TheHerosOwn = 10;

    private static readonly Region sea = Region.Box(-74, 0, 100, 240).Ragged(1), cliffs = Region.Box(10, 56, 150, 42).Ragged(1.2f);

    private static readonly Region road = Region.Way(2.2f, new(72, -20), new(44, -19.4f), new(31, -18.4f), new(20, -15), new(8, -14), new(-6, -8))
        + Region.Way(1.8f, new(-6, -8), new(-8, 4), new(-8, 20)) + Region.Way(1.6f, new(-8, 8), new(4, 14), new(12, 21))
        + Region.Way(1.6f, new(20, -15), new(19, -2), new(17, 10), new(13, 19));

    private static readonly Region yard = Region.Box(7, 0.4f, 20, 20, round: 2);

    private static readonly Region open = (Region.Box(-13, 1, 22, 48, round: 8) + Region.Box(8, -1, 26, 28, round: 6) + Region.Circle(31, -18, 7.5f)
        + Region.Circle(13, 23, 7.5f) + Region.Circle(-8, 19, 7.5f)).Ragged(0.7f) + road.Grown(1.7f);

    public override int MinLevel => 24;
    public override TypeScene Renewal => TypeScene.afterPastTime;
    public override SceneName? Inner => SceneName.Smugglers_Cove_cave;
    public override Postcard Postcard => new(31, -16.4f, Hour: 18.6f, Turn: -12, Distance: 1.35f);

    protected override Site Build()
    {
        var site = new Site(soil, growth: 0.7f, size: 144);
        site.OpenSky(Climates.Dry).Paint = new(1.12f, 0.95f, 0.9f);
        site.Walkable(open & Region.Box(8, 2, 82, 62));
        site.Water(sea, flora, beach: 13, isStill: false);
        site.Cliff(cliffs, height: 3.6f);
        site.Paint(GroundCover.Earth, road + yard.Ragged(0.8f) - sea.Grown(4));

        Gate(site);
        Goods(site);
        Harbour(site);
        Shipyard(site);
        Bar(site);
        Reef(site);
        site.Names(("Ribs", 35, -18), ("Goods", 7, -1), ("Jetties", -28, 0), ("Shipyard", 13, 25), ("WetLaw", -8, 26));
        var beforeNan = Region.Circle(37, -28, 5); // no palm stands between her and the camera
        site.Forest(!(open + road.Grown(2) + sea.Grown(12) + beforeNan) - cliffs.Grown(1), flora);
        site.Dress(flora, !yard, density: 0.8f);

        var place = site.Arrive(Scene, new(38, -19), new(26, -17));
        site.Driveway(place, from: new(46, -19.4f), to: new(41.4f, -20.4f));
        site.Landing(place, from: new(-62, jetties[0] + 1.8f), to: new(-32, jetties[0] + 1.8f),
            johnnys: (new(-62, jetties[2] + 1.8f), new(-32, jetties[2] + 1.8f)));
        site.WayOut(new(48.4f, -19.4f), new(4, 8), sign: new(43, -16), "NOTHING/TO SEE");
        return site;
    }

    /// <summary>Nan counts what is carried out, and has never been wrong.</summary>
    private static void Gate(Site site)
    {
        for (int rib = 0; rib < 5; rib++) Ribs(site, new(28.4f + rib * 2.3f, -18 - rib * 0.3f), scale: 1 - MathF.Abs(rib - 2) * 0.08f);
        site.Decorate(skull, new(24.6f, -22.4f), 60);
        site.Take(24.6f, -22.4f, 2.2f);
        site.Put(Stock.Armchair, 31, -22.6f, 100);
        site.Put(Stock.Parasol, 29.2f, -21.8f);
        site.Put(Stock.Books[0], 31, -24);
        site.Person(TypeCharacter.Nan, 32.6f, -22.8f, 110).Chats();
        site.Put(payNan, 40.2f, -23, 150).WithRemarks("Verb/Read", "PayNan");
        site.LampPost(28, -14);
    }

    /// <summary>The feet of the ribs are in the way. The arch isn't.</summary>
    private static void Ribs(Site site, Vector2 at, float scale)
    {
        var arch = site.Decorate(ribs, at, 90, scale).Object;
        foreach (float side in (float[])[-1, 1]) arch.Block(new(0.5f, 2, 0.5f), new(side * 2.5f, 1, 0));
        site.Take(at.X, at.Y - 2.5f, 0.8f);
        site.Take(at.X, at.Y + 2.5f, 0.8f);
    }

    /// <summary>Four rows of what has changed hands. Each has its price in chalk, and chalk rubs off.</summary>
    private static void Goods(Site site)
    {
        foreach (var (index, ware) in wares.Index())
        {
            float x = index % 4 * 4.7f, z = 8 - index / 4 * 3.7f;
            var thing = site.Put(ware, x, z, 160 + index * 13 % 40);
            if (index == TheHerosOwn) thing.WithRemarks("Verb/Read", "OwnCrate");
            site.Put(prices[index * 5 % prices.Length], x + 1.2f, z - 1.3f, 150);
        }
        for (int aisle = 0; aisle < 5; aisle++) site.Lay(Stock.Duckboards, 2, new(-1, 5.6f - aisle * 3.7f), new(15.4f, 5.6f - aisle * 3.7f));
        foreach (float z in (float[])[10, 2.6f, -4.8f]) site.Lay(Stock.Bulbs, 4, new(-1.6f, z), new(6.4f, z + 0.2f), new(14.4f, z));
        foreach (var (x, z) in new[] { (2.4f, 8f), (11.6f, 6), (2.4f, -2), (11.6f, -4) })
            site.LitAtNight(site.Lamp(x, 2.4f, z, new(4, 2.6f, 1.3f), 8));
        site.Glade("MoneyAndRespectTeleportPoint", new(6.6f, 12), 1.5f);
    }

    private static void Harbour(Site site)
    {
        foreach (var (index, z) in jetties.Index())
        {
            site.Bridge(new(Shore, z), new(JettyEnd, z));
            site.Mark(berths[index], Shore + 3, z, 135);
            site.Put(Stock.Bollard, Shore + 1.4f, z + 1.5f);
            site.LampPost(Shore + 1.2f, z - 1.6f, 90);
        }
        site.Put(Stock.UpturnedHull, -17.4f, -10.6f, 40);
        site.Put(Stock.Net, -15, 9.6f, 150);
        site.Put(Stock.Buoy, -18.4f, 19);
        site.Put(Stock.Crate, -18.2f, 7.4f, 20);
        site.Put(Stock.Barrel, -18.6f, -3);
        site.Glade("Johnny", new(-19.4f, 1.6f), 1.2f, turn: 120);
        site.BestFind(Containers.Sacks, -12.4f, -20.6f, 160, "DiversBag", Weapons_DivingKnife, Food_CannedFish, tier: 4);
        Timetable(site);
        Landed(site);
        site.Glade("RealCourierJob_NPC", new(-14, -17), 1.5f);
        foreach (float z in (float[])[-12, 12]) site.Surf(-26, z);
        site.NowAndThen("gull", -20, 4, seconds: 9);
    }

    /// <summary>Planks from the boats to the goods, and a fire for those who wait for the dark. It takes its time here.</summary>
    private static void Landed(Site site)
    {
        site.Lay(Stock.Duckboards, 2, new(-20, -6), new(-10, -5), new(-3, -2));
        site.Lay(Stock.Duckboards, 2, new(-20, 14), new(-10, 9.6f), new(-3, 6));
        site.Hearth(-12.4f, 1.6f);
        site.Put(Stock.Deckchair, -14.6f, 3.2f, 130);
        site.Put(Stock.Deckchair, -10.2f, 3.4f, 215);
        site.Put(Stock.Parasol, -15.6f, 4.4f, 40, 0.9f);
        foreach (var (i, (x, z)) in new[] { (-15.4f, -4f), (-14.3f, -3.9f), (-14.8f, -3.1f), (-15.6f, 11), (-14.6f, 11.4f) }.Index())
            site.Put(i % 2 == 0 ? Stock.Barrel : Stock.Crate, x, z, i * 35);
    }

    /// <summary>The timetable hangs there from the day that there is a ferry.</summary>
    private static void Timetable(Site site)
    {
        var board = site.Spot("Timetable", new(-16.8f, 4.4f), turn: 110, room: 1);
        board.Stand(timetable, default, 0);
        board.WithRemarks("Verb/Read", "FerryTimes");
        board.SetActive(false);
        new SceneObject("Ferry times").Add<SimpleQuestCheck>(check =>
            (check.FirstQuestID, check.questObject) = (nameof(QuestID.Main_DangerousDelicacies), board));
    }

    /// <summary>The smugglers paint each boat another colour. This one has been six.</summary>
    private static void Shipyard(Site site)
    {
        site.Put(slipway, 12.4f, 25.4f, 150).WithRemarks("Verb/Look", "Slipway", reach: 3.2f);
        site.Put(Stock.SawHorse, 7.8f, 22.4f, 60);
        site.Put(Stock.Ladder, 9.6f, 26, 200);
        site.Put(Stock.Pails[0], 15.8f, 21.4f);
        site.Put(Stock.Pails[1], 16.8f, 22.4f, 70);
        site.Put(Stock.Workbench, 18, 25, 220);
        site.Lay(Stock.Bulbs, 4, new(8, 27.6f), new(16, 28));
        for (int coat = 0; coat < spilt.Length; coat++)
        {
            site.Mark(spilt[coat], 7.4f + coat * 1.7f, 18.7f + coat % 2 * 0.7f, 135 + coat * 40, 0.62f);
            site.Decorate(Stock.Pails[coat % 3], new(7.8f + coat * 1.7f, 19.5f + coat % 2 * 0.7f), coat * 70);
        }
        site.StreetLamp(8, 26.6f);
        site.Glade("Shipyard", new(13, 20.4f), 2);
    }

    /// <summary>A ship that came in too far, and was turned over. The Wet Law is underneath.</summary>
    private static void Bar(Site site)
    {
        site.Put(hull, -8, 27.4f, 180);
        site.Lamp(-8, 2.4f, 23.4f, new(4.6f, 2.9f, 1.2f), 8);
        site.Lay(Stock.Bulbs, 4, new(-14.4f, 22.4f), new(-10.6f, 22));
        site.Put(Stock.Barrel, -11.6f, 23.6f);
        site.Put(Stock.Barrel, -3.4f, 23.4f);
        site.Put(Stock.Bench, -12.6f, 19.6f, 120);
        site.Hum("Background/bg_hearth", -8, 1, 25, far: 18);
        site.Descend(SceneName.Smugglers_Cove_cave, new(-8, 23.2f), new(2, 1.6f), back: new(-8, 20));
    }

    /// <summary>Two wrecks on the reef, in each other's range for three years.</summary>
    private static void Reef(Site site)
    {
        Quarrel.Joins(Wreck(-47, -1, 30), TypeCharacter.Smuggler, Faction.Survivor, Faction.Wild, pace: 1);
        Quarrel.Joins(Wreck(-46, 21, 170), TypeCharacter.AGRFighter, Faction.Wild, Faction.Survivor, pace: 0.83f);

        SceneObject Wreck(float x, float z, float turn) =>
            site.Decorate(wreck, new(x, z), turn, lift: Terrain.WaterLevel - site.Land.Height(x, z)).Object;
    }
}
