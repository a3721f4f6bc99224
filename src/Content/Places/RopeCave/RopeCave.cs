/*
 * Lays out a cave of two halls, one north and one south, in which round ledges stand over a chasm.
 * Build first works out the chasm from the halls and the ledges, then raises the walls, and then
 * one helper for each part adds bridges, props and lights by offsets from the named ledge points.
 * In the northern hall ropes swing the bridges; in the southern one bridges may need mending. The
 * halls do not touch, and only the two rope ways made in FarLedge and Camp join them. The
 * coordinates of these ways are repeated in Build, so change them together.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>
/// Rope Cave, below Old Drift: ledges over a gap without a bottom, and hanging bridges, some still hanging. Above, four bridges are worked by three
/// ropes; whoever gets across climbs down to the ledge camp, where some bridges have to be mended. The bridge to the other half never came.
/// </summary>
internal sealed partial class RopeCave : Place
{
    public override InnerLocationConfiguration Entry { get; } = new()
    {
        name = "Rope Cave", sceneToLoad = SceneName.Cave2, difficulty = DifficultyLevels.D2,
    };

    // Above: the landing with the ropes, an outlook, two pillars and the far ledge. Below: the camp, a store, a seam and a lost corner.
    private static readonly Vector2 landing = new(17, 17), outlook = new(16.4f, 32), first = new(4, 21), second = new(-7, 27), far = new(-19, 20),
        camp = new(0, -25), store = new(-18, -19), seam = new(18, -19), corner = new(14, -36), half = new(-3.6f, -9.6f);

    /// <summary>
    /// Static fields are set in the order they are written, so this has to stay below the ledge
    /// points or it would read zeros. The point half is not among them, because the unfinished
    /// bridge ends over the gap.
    /// </summary>
    private static readonly Region ledges = (Region.Circle(landing.X, landing.Y, 6.6f) + Region.Circle(outlook.X, outlook.Y, 4.6f)
        + Region.Circle(first.X, first.Y, 3) + Region.Circle(second.X, second.Y, 3) + Region.Circle(far.X, far.Y, 6)
        + Region.Circle(camp.X, camp.Y, 7.4f) + Region.Circle(store.X, store.Y, 5.4f) + Region.Circle(seam.X, seam.Y, 6)
        + Region.Circle(corner.X, corner.Y, 4.8f)).Ragged(0.4f);

    /// <summary>
    /// The upper hall ends near z 9.5 and the lower begins near -2, which leaves solid rock between
    /// them.
    /// </summary>
    private static readonly Region upper = Region.Box(-1, 23, 50, 27, round: 9).Ragged(1), lower = Region.Box(0, -21, 50, 38, round: 10).Ragged(1);

    public override SceneName? Outer => SceneName.Cave1;
    public override Postcard Postcard => new(-4, -14, Turn: 8, Distance: 1.25f);

    protected override Site Build()
    {
        var site = new Site(rock, size: 128);
        site.Light(indoors: new(0.06f, 0.085f, 0.14f));
        // Grown by 2 before the ledges are cut out, so the drop reaches in under the walls and no
        // rim of floor is left along them.
        var gap = (upper + lower).Grown(2) - ledges;
        site.Chasm(gap);
        // Marks the gap as taken with circles of 1.4 on a grid of 2, which nearly covers it.
        // Distance is negative inside, and asking for less than -1.4 keeps each whole circle
        // within the gap, so no room on a ledge is lost.
        for (int x = -32; x <= 32; x += 2)
            for (int z = -46; z <= 44; z += 2)
                if (gap.Distance(x, z) < -1.4f) site.Take(x, z, 1.4f); // nothing is seen of its bottom
        site.Cavern(upper + lower, flora);

        Ropes(site);
        Outlook(site);
        FarLedge(site);
        Camp(site);
        OtherHalf(site);
        Stores(site);
        Depth(site);
        site.Names(("Ropes", landing.X, landing.Y), ("LedgeCamp", camp.X, camp.Y), ("OtherHalf", half.X, half.Y));

        site.Arrive(Scene, new(16, 16.8f), new(12, 18.6f));
        // The two points stand for the two floors. The second is the one where FarLedge's way down
        // arrives.
        site.RemembersFloor(new(16, 16.8f), camp + new Vector2(3.6f, -3));
        site.Decorate(Stock.Ladder, new(22, 12.2f), 300);
        site.Exit(SceneName.Cave1, new(20.8f, 13), new(1.6f, 1.6f));
        return site;
    }

    /// <summary>Each rope moves every bridge that bears its number.</summary>
    private static void Ropes(Site site)
    {
        // The first three bridges lead across in turn and the fourth to the outlook. From 0001,
        // rope 1 gives 1101 and rope 3 then 1110, which opens the way across and raises the
        // outlook's bridge. All four can't lie at once: with the first two down rope 2 is even, so
        // the third needs rope 3 pulled an odd number of times and the fourth an even one.
        var bridges = site.Hoists("Rope Cave hoists",
            (new(landing.X - 6, landing.Y + 1), new(first.X + 2.4f, first.Y - 0.6f), "1", false),
            (new(first.X - 2.2f, first.Y + 1.4f), new(second.X + 2.3f, second.Y - 1.2f), "1/2", false),
            (new(second.X - 2.2f, second.Y - 1.2f), new(far.X + 5, far.Y + 2.6f), "2/3", false),
            (new(landing.X, landing.Y + 6), new(outlook.X, outlook.Y - 4), "3", true));
        // The position in this list plus one is the rope's number, which has to match the plates
        // above.
        foreach (var (number, at) in new Vector2[] { new(12.6f, 13.4f), new(14.6f, 13), new(16.6f, 12.2f) }.Index())
            bridges.Rope(site, number + 1, at);
        site.Put(ropeRules, 19.4f, 18.6f, 150).WithRemarks("Verb/Read", "RopeRules");
        site.Put(Stock.CableDrum, 21.6f, 19, 40);
        site.Lantern(18.4f, 11.9f, reach: 7);
        site.Lantern(12.8f, 20.6f, reach: 6);
        site.NowAndThen("rope", 4, 20, seconds: 7, far: 30);
    }

    /// <summary>Somebody has watched the other half not arrive, with sandwiches.</summary>
    private static void Outlook(Site site)
    {
        site.Put(Stock.Telescope, outlook.X - 2.4f, outlook.Y + 0.6f, 230).WithRemarks("Verb/LookInto", "CaveTelescope");
        site.Put(Stock.Deckchair, outlook.X - 0.8f, outlook.Y + 1.8f, 220);
        site.Container(Containers.ToolChest, outlook.X + 2, outlook.Y + 1.4f, "Bridge inspector's chest", 240, tier: 2)
            .Offering(4, (Resources_Rope, 1, 6), (Resources_Nails, 0.8f, 8), (Resources_SteelCable, 0.25f, 1), (Food_StrikeBiscuits, 0.7f, 2));
        site.Lantern(outlook.X + 0.4f, outlook.Y + 2.6f, reach: 6);
    }

    private static void FarLedge(Site site)
    {
        site.Put(winch, far.X - 2.9f, far.Y - 2.8f, 20);
        site.Put(Stock.Crate, far.X - 2.6f, far.Y + 2.6f, 30);
        site.Put(wayDown, far.X + 1.6f, far.Y - 3.4f, 170);
        site.Lantern(far.X - 3, far.Y - 1, reach: 7);
        // Arrives about 3 away from the way back up, so that nobody lands on it.
        site.FloorWay(far + new Vector2(-0.6f, -3.6f), new(1.6f, 1.2f), to: camp + new Vector2(3.6f, -3), facing: half, FloorPicture.RopeDown,
            floor: 2);
    }

    /// <summary>Whoever went down to measure the gap is still at it.</summary>
    private static void Camp(Site site)
    {
        site.Put(Stock.Tent, camp.X - 4, camp.Y - 2.6f, 60);
        site.Put(Stock.Bedrolls[0], camp.X - 3.8f, camp.Y + 1.6f, 110);
        site.Put(Stock.Bedrolls[1], camp.X - 3.4f, camp.Y - 4.6f, 30);
        site.Fire(camp.X - 0.6f, 0.2f, camp.Y + 0.6f);
        site.Put(Stock.Campfire, camp.X - 0.6f, camp.Y + 0.6f);
        site.Put(Stock.Pots, camp.X + 0.8f, camp.Y + 1.4f);
        site.Put(ropeStore, camp.X + 4.6f, camp.Y + 2.2f, 235);
        // Rope and branches both stand at 1 here, and these are what mending the worn bridges
        // takes.
        site.Container(Containers.SupplyCrate, camp.X + 5.8f, camp.Y - 0.4f, "Ledge camp's ropes", 280, tier: 2)
            .Offering(3, (Resources_Rope, 1, 6), (Resources_Branches, 1, 8), (Food_CannedFish, 0.6f, 2));
        site.Put(soundings, camp.X - 4, camp.Y + 5, 150).WithRemarks("Verb/Read", "Soundings");
        site.Put(winch, camp.X - 0.8f, camp.Y - 5.6f, 170);
        site.Lantern(camp.X + 2.8f, camp.Y - 5.6f, reach: 6);
        // Leads to the landing and not back to the far ledge. The ropes and the exit are there, so
        // the way out does not depend on how the bridges stand.
        site.FloorWay(camp + new Vector2(1.6f, -5.4f), new(1.6f, 1.2f), to: new(17.6f, 17), facing: new(10, 18), FloorPicture.RopeUp, floor: 1);
        // The order gives each bridge its saved name, so add new ones at the end. The first point
        // of a pair is where the mending is done and has to be on the side reached first. The
        // store hangs on one bridge, while the corner can be reached from the seam or from the
        // camp.
        site.WornBridges(
            (camp + new Vector2(-6.6f, 2.4f), store + new Vector2(4.8f, -1.6f)), (camp + new Vector2(6.6f, 2.4f), seam + new Vector2(-5.4f, -1.6f)),
            (seam + new Vector2(-1, -5.6f), corner + new Vector2(0.4f, 4.4f)), (camp + new Vector2(5.4f, -4.4f), corner + new Vector2(-4, 1.8f)));
    }

    /// <summary>This bridge ends in the middle. The inspector has been told that the other half is on its way.</summary>
    private static void OtherHalf(Site site)
    {
        // About 7.1 from the camp's centre and so just inside its radius of 7.4, which keeps the
        // near posts on rock.
        var from = camp + new Vector2(-1.4f, 7);
        // The far end has no ledge under it. Bridge treats it like any other end, so it gets posts
        // and a walkable strip too.
        site.Span(from, half);
        site.Lantern(from.X + 2.6f, from.Y - 0.8f, reach: 5);
        site.Put(waitingFor, from.X + 1.7f, from.Y + 0.4f, 160).WithRemarks("Verb/Read", "OtherHalf");
        // Turned by the same direction as the bridge, so that the sawn beams carry on its line.
        OnDeck(site.Decorate(tornEnd, half, Euler.Yaw(new(half.X - from.X, 0, half.Y - from.Y))).Object);
        var inspector = site.Put(Catalogue.Find<CreatureModel>("Models/Clerk")!, half.X + 0.2f, half.Y - 0.5f, 340, Postures.Crossed).Object;
        OnDeck(inspector);
        inspector.WithRemarks("Verb/Ask", "BridgeInspector", remarks: 3);
        OnDeck(site.Decorate(suitcase, half + new Vector2(0.75f, -1.3f), 60).Object);
        site.Lamp(half.X, 1.8f, half.Y - 0.4f, new(2.2f, 2.6f, 3.4f), 7, 0.02f);
        site.Sunbeam(half.X - 1, half.Y + 1, new(1.5f, 2.3f, 3.4f), reach: 9);
    }

    /// <summary>
    /// These things stand over the chasm, where the ground is no measure for their height. Bridge
    /// puts its root at 0, so that is the level of the deck.
    /// </summary>
    private static void OnDeck(SceneObject thing) => thing.LocalPosition = thing.LocalPosition with { Y = 0 };

    private static void Stores(Site site)
    {
        site.Put(Stock.RockShelves[0], store.X - 2.4f, store.Y + 3.4f, 150);
        site.Put(Stock.PropStack, store.X + 0.6f, store.Y + 3.2f, 100);
        site.Lantern(store.X - 2, store.Y + 0.4f, reach: 7);
        site.Put(Stock.MineProps[0], seam.X + 1, seam.Y + 3.4f, 10);
        site.Put(Stock.Cart, seam.X + 2.6f, seam.Y + 1, 150);
        site.Put(Stock.DownedTools, seam.X - 2, seam.Y + 3.2f, 160);
        site.Lantern(seam.X + 2.6f, seam.Y - 1.8f, reach: 7);
        site.Put(Stock.Bones, corner.X + 2.2f, corner.Y + 1.4f);
        site.Put(Stock.Bedrolls[2], corner.X + 1.6f, corner.Y - 2, 70);
        // Lies on the ledge that takes the most bridges to reach by way of the seam, and names no
        // offering of its own, unlike the chests at the outlook and the camp.
        site.Container(Containers.WeaponCase, corner.X + 2.8f, corner.Y - 0.4f, "Lost corner's case", 260, tier: 2);
        site.Put(lastLetter, corner.X - 1.8f, corner.Y - 2.6f, 170).WithRemarks("Verb/Read", "LostCorner");
        site.Lantern(corner.X - 0.4f, corner.Y - 3, reach: 6);
    }

    /// <summary>Blue from below, and drops that are never heard to land.</summary>
    private static void Depth(Site site)
    {
        // Each point lies in the gap, clear of the ledges, and each lamp at -2.2, below the level
        // of the decks, so the light comes up past the edges. A ledge that is moved or widened may
        // cover one.
        foreach (var (x, z) in new[] { (6f, 29f), (-2, 14), (-13, 31), (10, 24), (-8, -13), (9, -9), (-15, -8), (1, -5), (-10, -33), (9, -29),
            (-1, 33) })
            site.Lamp(x, -2.2f, z, new(0.5f, 1.5f, 3.6f), 9, 0.05f);
        // One wind for each hall, near the middle of it and below the decks.
        site.Hum("wind", 0, -2, 22, far: 34);
        site.Hum("wind", 0, -2, -18, far: 34);
        site.NowAndThen("dripping", 2, 24, seconds: 8, far: 20);
    }
}
