/*
 * Builds a place that a chasm cuts in two, with a bridge whose middle is missing until a mechanism
 * is worked. Build shapes the ground from the static regions, calls the helpers that furnish it,
 * lets forest and undergrowth grow around that, and adds the ways in and out last. Bridge lays the
 * whole span and the gap in the same spot and hands both to the mechanism, which swaps them.
 * FarBank stands apart from that run: it furnishes the site its caller passes in, by whether
 * TheOtherHalf.IsMended.
 */
namespace Tavrel.Content.Places;

/// <summary>The Toll: a booth, a barrier, a painted queue and half a bridge, in a wind that never drops.</summary>
internal sealed partial class TheToll : Place
{
    public const SceneName Id = SceneName.Final_boss_fight_on_the_bridge;

    /// <summary>Where the deck ends on this side, and begins on the other.</summary>
    private const float TornEdge = 26, FarEdge = 34;

    public override InnerLocationConfiguration Entry { get; } = new() { name = "The Toll", sceneToLoad = Id, difficulty = DifficultyLevels.D5 };

    /// <summary>
    /// The with expression copies the Country palette, so whatever is not named here keeps the
    /// country's value.
    /// </summary>
    private static readonly TerrainPalette soil = TerrainPalette.Country with
    {
        Grass = Paints.Rgb(0x667060), GrassLush = Paints.Rgb(0x58685C), GrassDry = Paints.Rgb(0x84846C), Paving = Paints.Rgb(0x70747C),
        Rock = Paints.Rgb(0x707884), Litter = Paints.Rgb(0x585848), PavingStyle = PavingStyle.Asphalt,
    };

    /// <summary>
    /// The last stretch of road is a single box from z -2 to 62, and the rift crosses it from z 17
    /// to 43 before its edge is roughened. The road therefore continues on the far side in one
    /// line.
    /// </summary>
    private static readonly Region rift = Region.Box(0, 30, 200, 26).Ragged(1.2f), plaza = Region.Box(0, 1, 26, 24, round: 7),
        road = Region.Way(5, new(-64, -30), new(-30, -29), new(-8, -24), new(0, -12)) + Region.Box(0, 30, 6, 64);

    /// <summary>
    /// Static fields are set in the order they are written, so this has to stay below plaza and
    /// road.
    /// </summary>
    private static readonly Region open = plaza.Grown(1.5f) + road.Grown(1) + (Region.Circle(-16, -22, 8) + Region.Circle(18, -12, 6)).Ragged();

    public override int MinLevel => 22;
    public override SceneName? Outer => SceneName.LevelRocksMedium;
    public override TypeScene Renewal => TypeScene.onceGenerate;
    public override Postcard Postcard => new(-1, 15, Hour: 20.6f, Turn: 20, Distance: 1.45f);

    protected override Site Build()
    {
        var site = new Site(soil, growth: 0.6f, size: 144);
        site.Light(hour: 20.6f, overcast: 0.1f, rain: 0.6f).Paint = new(1.2f, 1.25f, 1.3f);
        // The box cuts the ground to x -38 to 38 and z -44 to 52. The road's western end at x -64
        // falls outside it, while the exit at x -36 and the passage at z 50.8 lie just inside.
        site.Walkable(open & Region.Box(0, 4, 76, 96));
        site.Chasm(rift);
        site.Land.HasSeaBelow = true;
        site.Cliff(Region.Box(-46, 2, 56, 28).Ragged(1.4f));
        site.Paint(GroundCover.Paving, plaza + road - rift);
        site.Paint(GroundCover.Gravel, rift.Grown(0.5f));
        Plaza(site);
        Tollman(site);
        Bridge(site);
        LayBy(site);
        Scenery(site);
        // The complement is taken first, then the rift and the cliff are cut from it. The cliff's
        // box is one unit larger on each side than the one given to Cliff, which keeps trees off
        // its edge.
        site.Forest(!open - rift.Grown(2.5f) - Region.Box(-46, 2, 58, 30), Flora.Heath);
        site.Dress(Flora.Heath, !rift, density: 0.7f);

        site.Arrive(Scene, new(-19, -25.4f), new(-8, -22)).ReanimatePosition = site.Point("Safe ground", new(-15, -22));
        site.Exit(SceneName.LevelRocksMedium, new(-36, -29.4f), new(3, 8));
        site.Put(Stock.Arrows, -32.6f, -29, 270);
        // The passage is 3 deep, so it begins at z 49.3. The way back ends at z 43.2, well clear
        // of it, or a returning hero would be sent off again.
        site.Passage(SceneName.Second_Isle_Behind_the_bridge, new(0, 50.8f), new(8, 3), back: new(0, 43.2f));
        return site;
    }

    private static void Plaza(Site site)
    {
        site.Put(booth, -5, 12.6f, 135).Name = "Booth";
        site.Decorate(barrierPost, new(3.8f, 14), 0);
        site.Lamp(3.4f, 2, 13.4f, new(6, 0.6f, 0.4f), 9, 0.35f);
        site.Lamp(-4, 1.8f, 11, new(3, 2.2f, 1), 6);
        site.Decorate(queueLines, new(0, 1), 0).CastsShadow = false;
        site.Take(0, 1, 10);
        site.Put(Stock.NoticeBoard, -9.4f, 11, 150).WithRemarks("Verb/Read", "Tariff", 2);
        site.Put(Stock.Wreck, 11.6f, 8, 10);
        site.Put(Stock.Van, -12, -1, 5);
        site.Put(Stock.Bicycle, 8, 12, 70);
        site.StreetLamp(-11.6f, -7, 90);
        HiddenPlans.Case(site, Id, -8, 12.4f, 150);
        site.Note(22, -6.4f, 10);
        site.Note(23, -2.4f, 14.6f);
        site.Hum("wind", 0, 3, 20, far: 60);
        site.Glade("Tollman", new(0, 10), 2);
    }

    private static void Bridge(Site site)
    {
        // The crossing runs from z 15 to 45, two units past the rift at both ends, so it joins the
        // ground on either side.
        site.Crossing(Region.Box(0, 30, 5.6f, 30));
        site.Take(0, 18, 4);
        site.Take(0, 42, 4);
        Span(site, brokenSpan, TornEdge - 5, 0);
        Span(site, brokenSpan, FarEdge + 5, 180);
        var gap = site.Point("Gap", new(0, 30));
        // The gate is 34 - 26 + 1 = 9 deep around z 30, so it overlaps both broken edges by half a
        // unit.
        gap.Add<NavGate>(gate => gate.Size = new(7, 4, FarEdge - TornEdge + 1));
        var deck = Span(site, newSpan, 30, 0);
        // The finished span starts switched off. The mechanism shows it and hides the gap, gate
        // included, so that the sight of the bridge and the way across change together.
        deck.SetActive(false);
        var works = site.Point(BridgeRepairController.Site, new(-1.9f, TornEdge - 2));
        works.Shows(trestle);
        var mechanism = works.Mechanism(MechanismTrigger.Bridge, ItemName.Mechanism_Bridge);
        works.Need<ResourceController>().outlined = works;
        mechanism.objectShow = [deck];
        mechanism.objectHide = [gap];
        works.Need<CraftObject>().CanInteract = false;
        site.Put(farSign, -2.4f, 50.4f, 150);
        site.Lamp(0, 2.6f, 49, new(3, 2.2f, 1), 8);
        site.Put(Stock.NoticeBoard, -2.6f, 46, 160).WithRemarks("Verb/Read", "FarEnd");
        site.Put(Stock.RoadBarrier, 2.7f, 49.4f, 80);
        site.Put(Stock.Arrows, 0, 47.4f, 0);
        site.Glade("FarEnd", new(0, 46), 1);
        site.Glade("TornEdge", new(0.6f, TornEdge - 2.4f), 1, turn: 0);
    }

    /// <summary>Its end on Great Lull. While the bridge is down, only the boat leads back from there.</summary>
    public static void FarBank(Site site, Vector2 at)
    {
        site.Take(at.X + 2, at.Y, 3.4f);
        // This is read once, while the site is being built; a bridge mended later does not change
        // a bank that already stands.
        if (TheOtherHalf.IsMended)
        {
            site.Passage(Id, at, new(3, 8), back: at + new Vector2(8, 0));
            site.Put(Stock.Arrows, at.X + 3, at.Y, 270);
            return;
        }
        foreach (int side in (int[])[-1, 1])
            site.Put(Stock.RoadBarrier, at.X + 3, at.Y + side, 90).WithRemarks("Verb/Look", "FarBank");
    }

    /// <summary>
    /// The lift cancels the height of the land, so a span lies at level 0 even over the chasm:
    /// ground at -12 gives a lift of 12. Call it after the chasm has been cut.
    /// </summary>
    private static SceneObject Span(Site site, Model model, float z, float turn) =>
        site.Decorate(model, new(0, z), turn, lift: -site.Land.Height(0, z)).Object;

    private static void LayBy(Site site)
    {
        site.Put(Stock.BusStop, -18, -17, 160);
        site.Put(Stock.PhoneBox, -14, -16.4f).Answers("Toll", TypeCharacter.Brannoc, lines: 5);
        site.StreetLamp(-21.6f, -20, 130);
        site.Hearth(19, -13);
        site.Put(Stock.Tent, 20.6f, -8.6f, 200);
        site.Take(-18.6f, -20.4f, 2);
        site.Glade("Shepherd", new(-15, -22), 3.5f);
    }
}
