/*
 * Lays out the beach with Jill's boat moored north of it. Build sets ground, sea and path, then
 * calls Boat, Market and Galley for the things that stand there, and after them adds forest,
 * greeting and the ways in and out. Boat returns the two traders, whom the greeting needs as its
 * stalls, so it has to run before that. The regions open, path and sea are shared: they decide
 * where one can walk, where earth is painted and where trees may grow.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>The Salty Witch: Jill's boat, with her gangplank down on whichever beach it is today.</summary>
internal sealed partial class JillsBoat : Place
{
    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "The Salty Witch", nameKey = LocationNameKey.SaltyWitch, sceneToLoad = SceneName.Adventurer, canUpdate = false,
        _iconsItems = [Resources_Cap, Heal_FirstAidKit, Resources_GasCanister, Weapons_Machete, Heal_Reanimator],
    };

    public override TypeScene Renewal => TypeScene.onceGenerate;

    private static readonly TerrainPalette soil = TerrainPalette.Country with
    {
        Grass = Paints.Rgb(0x74884E), GrassLush = Paints.Rgb(0x5E7C4C), GrassDry = Paints.Rgb(0x9C985C), Sand = Paints.Rgb(0xD4B886),
        Water = (Paints.Rgb(0x7CBCAC), Paints.Rgb(0x468E9C), Paints.Rgb(0x2E6480)),
    };

    /// <summary>
    /// The palms are entered twice among the trees, which doubles their share of the list against
    /// the tree ferns.
    /// </summary>
    private static readonly Flora flora = Flora.Coast with
    {
        Trees = [.. Stock.Palms, .. Stock.Palms, .. Stock.TreeFerns], Hedge = [.. Stock.LeafWalls, .. Stock.Thickets], High = Stock.Palms,
        Middle = [.. Stock.GiantLeaves, Stock.BleachedLog], Low = [Stock.DryGrass, Stock.Bromeliads, Stock.LongGrass], Patches = [GroundCover.Moss],
    };

    private static readonly Model prices = Lettering.Board("CAPS/ONLY", Paints.Charcoal, Paints.Paper),
        lanterns = new(() => Traces.Festoon(isLit: true, Paints.Flame, Paints.Pink, Paints.Mint));

    /// <summary>
    /// The shore runs at about z = 7, the south edge of the box, and the circles bring the water
    /// round both ends of the beach.
    /// </summary>
    private static readonly Region sea = (Region.Box(0, 56, 220, 98) + Region.Circle(-40, 8, 22) + Region.Circle(40, 14, 18)).Ragged(0.5f);
    /// <summary>
    /// Runs from the forest in the south to z = 3, one short of where the gangplank starts.
    /// </summary>
    private static readonly Region path = Region.Way(1.6f, new(10, -52), new(9, -26), new(5, -14), new(1, -4), new(0, 3));

    /// <summary>Whoever walks south past the fire comes out on the path.</summary>
    private static readonly Region camp = Region.Circle(-8, -11, 6) + Region.Line(8, new(-8, -13), new(7, -19.5f));

    /// <summary>
    /// The path is added after the ragging, so its edges stay even. The box cuts everything at z =
    /// -30, although the path comes from -52; the way out in Build covers z -29 to -25 and so stays
    /// within reach.
    /// </summary>
    private static readonly Region open =
        ((Region.Box(0, -1, 36, 18, round: 8) + camp).Ragged(0.6f) + path.Grown(1.8f)) & Region.Box(0, 0, 64, 60);

    public override Postcard Postcard => new(0, 10, Hour: 19, Distance: 1.3f);

    protected override Site Build()
    {
        var site = new Site(soil, size: 104);
        site.OpenSky(Climates.Dry);
        site.Walkable(open);
        site.Water(sea, Flora.Coast, beach: 9, isStill: false);
        // Grown by 9, the same as the beach, the sea takes the end of the path away, so the earth
        // stops at about z = -2, where the sand begins.
        site.Paint(GroundCover.Earth, path - sea.Grown(9));

        var stalls = Boat(site);
        Market(site);
        Galley(site);

        // She stood at the bow until somebody called it a likeness.
        site.Put(figurehead, 0, -9.4f, 165);
        // Belongs in the figurehead's lantern, which she holds out at arm's length between heights
        // 1.46 and 1.8. The place is worked out for her turn of 165; turn or move her and the
        // light hangs in the air.
        site.LitAtNight(site.Lamp(1.1f, 1.7f, -9.6f, new(4.2f, 2.9f, 1.3f), 7));

        // The path is named again because open ends at z = -30: beyond that, this keeps the trees
        // off the road.
        site.Forest(!(open + path.Grown(2) + sea.Grown(8)), flora);
        site.Dress(flora);
        site.Greeting<TraderAlertsController>(0, 5.4f, 4.6f, greeting => // from where she and her boat are in the picture
        {
            greeting.firstMessage = "Trader/Greeting/JillFirst";
            greeting.RiseInPriceMessage = "Trader/Greeting/JillPrices";
            greeting.greetingMessageArray = Traders.Lines("Trader/Greeting/Jill_", 3);
            greeting.storiesMessageArray = Traders.Lines("Trader/Greeting/Story_", 3);
            greeting.chanceTalkStory = QuestBook.LeadsTo(SceneName.Adventurer) ? 0 : 0.3f; // what a task has her say comes next
            greeting.stalls = stalls;
        });

        // Driveway and Landing both work on the place that Arrive returns, so Arrive comes first.
        var place = site.Arrive(SceneName.Adventurer, new(2.6f, -3), new(0, 6));
        site.Driveway(place, from: new(9, -25), to: new(6.6f, -16));
        site.Landing(place, from: new(14, 26), to: new(12, 7.8f));
        site.WayOut(new(9, -27), new(8, 4), sign: new(5, -20), "DRY LAND/JILL");
        return site;
    }

    /// <summary>The deck lies level with the beach. Jill keeps the bow, and Magpie the stern.</summary>
    private static SceneObject[] Boat(Site site)
    {
        // The hull's middle line in z. Everything on deck is counted from it, but the bridge and
        // the strip at its end have fixed numbers and stay behind if it changes.
        const float Berth = 12;
        // Three pieces make one way on board, and each overlaps the next: the bridge ends at z =
        // 10, the narrow strip covers 8.5 to 11.5, and the deck begins at 10.1. The strip is 2
        // wide, as is the gap in the hull's rail, from x = -1 to 1.
        site.Crossing(Region.Box(0, Berth - 0.3f, 10.4f, 3.2f));
        site.Bridge(new(0, 4), new(0, 10));
        site.Crossing(Region.Box(0, 10, 2, 3));
        site.Take(0, Berth, 8);
        Aboard(hull, 0, Berth, 0);
        Aboard(rigging, -0.6f, Berth + 1.6f, 0);
        // The cargo stands at z = 12.3 and beyond. What lies furthest north is clear of the
        // walkable deck, which ends at 13.3.
        Aboard(Stock.Crate, 6, Berth + 0.3f, 20);
        Aboard(Stock.Sacks, 4.6f, Berth + 1.7f, 160);
        Aboard(Stock.BlueBarrel, 1.4f, Berth + 1.9f, 0);
        Aboard(Stock.Barrel, -2.2f, Berth + 1.9f, 0);
        Aboard(Stock.Tyres, -4.8f, Berth + 1.8f, 0);
        // One lantern for each trader, close to where they stand at x = -3.6 and 3.2. The model is
        // raised by 0.62, the light is set apart from it, and the ground gets one MerchantLight
        // for each lamp.
        foreach (float x in (float[])[-4, 3.4f])
        {
            Aboard(Stock.Lantern, x, Berth + 2.35f, 0).Object.LocalPosition += new Vector3(0, 0.62f, 0);
            site.Ground.Add<MerchantLight>(light => light.LightGO = site.Lamp(x, 1.7f, Berth + 1.4f, new(4.6f, 2.9f, 1.1f), 7, 0.05f).Object);
        }
        site.Surf(0, 14);
        site.NowAndThen("gull", 4, 16, seconds: 11);
        // Jill comes first and Magpie second, and the greeting receives them in this order.
        return
        [
            Npc.Person(TypeCharacter.Adventurer, new(3.2f, 0, Berth + 0.6f), 170).Sells(TypeShop.CapShop),
            Npc.Person(TypeCharacter.Magpie, new(-3.6f, 0, Berth + 0.6f), 140).Buys(forCaps: true),
        ];

        // Takes the height of the land back out, so the model's zero lies at height 0, level with
        // the deck, whatever the bottom does there. Over land at -1.5, for example, the lift is
        // 1.5.
        Prop Aboard(Model model, float x, float z, float turn) => site.Decorate(model, new(x, z), turn, lift: -site.Land.Height(x, z));
    }

    /// <summary>What would not fit on deck.</summary>
    private static void Market(Site site)
    {
        site.ErrandBoard(-3.6f, 3.2f, 160);
        site.LampPost(1.8f, 3.6f);
        site.Put(Stock.Bollard, -7, 4.8f);
        site.Put(Stock.Bollard, 7.4f, 4.8f);
        site.Put(Stock.Stalls[0], 7, 2, 190).WithRemarks("Verb/LookInto", "JillsStall");
        site.Put(Stock.Crate, 9.6f, 2.6f, 15).WithRemarks("Verb/LookInto", "JillsCrates");
        // The smaller crate sits on the one before it, at the same spot and 0.8 up, so the two
        // have to move together.
        site.Decorate(Stock.Crate, new(9.6f, 2.6f), 50, 0.8f, lift: 0.8f);
        site.Put(prices, 3.2f, 1.6f, 150);
        site.Lay(lanterns, 4, new(4.6f, 4.4f), new(12.4f, 4));
        site.Lay(Stock.Bunting, 4, new(-10, 4.6f), new(-2, 4.4f));
        // Lights the stall at (7, 2) and the crates beside it.
        site.LitAtNight(site.Lamp(8.4f, 2.2f, 2.4f, new(3.6f, 2.2f, 1.4f), 7));
        // Follows the last stretch of the path over the sand, where no earth is painted, towards
        // the gangplank.
        site.Lay(Stock.Duckboards, 2, new(0.8f, -3), new(0, 3));
        site.Mark(Stock.Rug, 6.6f, -1.2f, 160, 1.2f);
        site.Put(Stock.Pots, 6, -1.2f);
        site.Put(Stock.Books[1], 7.4f, -0.9f);
        site.Put(Stock.Armchair, 10.6f, -0.6f, 230);
        site.Put(Stock.Telescope, 12.4f, 1.6f, 20);
        site.Put(Stock.Pallets, 4.4f, 3.4f, 100);
        site.Put(Stock.Buoy, 14, 3.6f);
        site.Put(Stock.UpturnedHull, -12.6f, 2, 60);
        site.Put(Stock.Net, -9.4f, 3, 170);
        site.Put(Stock.BleachedLog, 12.6f, -4.6f, 30);
        site.Put(Stock.Palms[0], -15.6f, -3);
        site.Put(Stock.Palms[1], -13.4f, -5.6f, 60);
    }

    /// <summary>Jill allows no fire on board.</summary>
    private static void Galley(Site site)
    {
        // All four things here stand within the circle of camp, 6 round (-8, -11). The smoke pole
        // is the furthest out, at about 5.5, so little room is left on that side.
        site.Hearth(-7, -8.6f);
        site.Put(Stock.Washing, -11, -11, 140);
        site.Put(Stock.Deckchair, -4.6f, -11, 320);
        site.Put(Stock.SmokePole, -10.4f, -6);
    }
}
