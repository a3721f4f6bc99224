/*
 * Builds one outdoor event place: a round clearing with a reward crate in its middle, enemies that
 * come for it, and the fields around it. Build paints the ground, lets Crater, Substation and
 * EarlierDrops put down their pieces by fixed coordinates, then fills what is not open with forest
 * and fences the rim. Plan chooses gatherables, shelves, containers and goats for the same
 * clearing. Both lean on the circles in the open region, so a change to its shape has to be
 * followed through the coordinates in each method. The static models are shared by the placing
 * methods, and Pylon makes the mesh for the largest.
 */
using Tavrel.Game.Round;
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>Relief Drop: the Insurer's crate in its crater, and its parachute on a pylon.</summary>
internal sealed class ReliefDrop : EventPlace
{
    public const string Quest = "Event_AidFromAbove", Reward = "Relief supplies";

    private static readonly Model pylon = Stock.Tall(Pylon, 2.6f, 1.4f, 2.6f);

    private static readonly TerrainPalette soil =
        TerrainPalette.Country with { Grass = Rgb(0xA89850), GrassDry = Rgb(0xB8A460), GrassLush = Rgb(0x8C9048), Litter = Rgb(0x9C8444) };

    /// <summary>
    /// The index i goes into Tussock, so that the two variants differ in shape while sharing their
    /// colours.
    /// </summary>
    private static readonly Model[] barley = Stock.Variants(2, i => new(() => new MeshKit()
        .Add(Woodland.Tussock(i, Rgb(0x98803C), Rgb(0xE8CC78)), default, default, 1.9f)));

    /// <summary>
    /// The darker inner rod is 0.02 longer at each end than the straw around it, so its ends stand
    /// proud and show as a disc.
    /// </summary>
    private static readonly Model bale = Stock.Low(() => new MeshKit(52)
        .Paint(Rgb(0xC8A858), 0.07f).Rod(new(-0.6f, 0.7f, 0), new(0.6f, 0.7f, 0), 0.72f, 10)
            .Paint(Rgb(0xA88844)).Rod(new(-0.62f, 0.7f, 0), new(0.62f, 0.7f, 0), 0.42f, 8), 1.2f, 1.3f, 1.3f),
        signHere = Lettering.Stencil("SIGN HERE", 0.6f, Paper), operating = Lettering.Board("OPEN AS/USUAL", Navy, Paper),
        silk = new(() =>
        {
            // Ten gores take 36 degrees each. At 1.9 from the middle half of that is about 0.62
            // wide, so neighbouring triangles meet at their edges. The count has to stay even for
            // red and linen to alternate all the way round.
            var kit = new MeshKit(53).Rough(0.4f);
            return kit.Around(10, gore => kit.Paint(gore % 2 == 0 ? Red : Linen)
                .Face(new(0, 0.6f, 0), new(-0.62f, 0.2f, 1.9f), new(0.62f, 0.2f, 1.9f)));
        }, shade: 1.6f);

    /// <summary>A barley field that nobody has finished bringing in.</summary>
    private static readonly Flora field = Flora.Meadow with
    {
        Trees = [.. barley, .. barley, .. barley, .. barley, .. barley, bale, bale, Stock.Oaks[0]], Hedge = barley, High = [bale],
        Middle = [bale, .. barley],
        Low = [Stock.DryGrass, Stock.DryGrass, [Stock.Flowers[2]]], Litter = Stock.Papers, Patches = [GroundCover.Litter],
    };

    /// <summary>
    /// Each outer circle overlaps the middle one, which keeps the ground in one piece: the western
    /// centre is about 17.5 away, less than 13 + 7. Build uses this region for walking, for the
    /// fence and, inverted, for the forest.
    /// </summary>
    private static readonly Region open = OpenGround(
        Region.Circle(0, 0, 13) + Region.Circle(-17, 4, 7) + Region.Circle(17, 6, 7.5f) + Region.Circle(4, 16, 7) + Region.Circle(-12, -12, 6));

    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Relief Drop", nameKey = LocationNameKey.HumanitarianAidEvent, sceneToLoad = SceneName.Event_AidFromAbove, canUpdate = false,
        difficulty = DifficultyLevels.D2, _iconsItems = [Resources_ReliefCrate, Heal_FirstAidKit, Food_CannedMeat, Resources_Cloth, Weapons_Pistol],
    };

    public override Postcard Postcard => new(-4, 5, Hour: 12.5f, Distance: 1.7f);

    protected override Site Build()
    {
        var site = new Site(soil, size: 108);
        site.OpenSky();
        site.Walkable(open);
        site.Hill(Region.Circle(-30, 30, 18), height: 4);
        // The worn track enters from the west, bends through the crate's place at the origin and
        // leaves to the east.
        site.Paint(GroundCover.Earth, Approach + Region.Circle(0, 0, 4.6f).Ragged() + Region.Way(1.3f, new(-20, 5), new(0, 0), new(20, 7)));
        // Painted after the earth and smaller than it, 2.6 against 4.6, so that a ring of bare
        // earth stays round the mud.
        site.Paint(GroundCover.Mud, Region.Circle(0, 0, 2.6f).Ragged(0.4f));
        // Lies under the foot of the pylon, which Crater puts at the same point; move the two
        // together.
        site.Paint(GroundCover.Gravel, Region.Circle(-5, 6.4f, 3));

        Crater(site);
        Substation(site);
        EarlierDrops(site);

        // Trees fill the complement of the clearing and the approach. The approach is widened by 2
        // first, so that none stands right beside the way in.
        site.Forest(!(open + Approach.Grown(2)), field);
        // The fence runs half a unit outside the open ground and is left out where the approach
        // passes, otherwise it would close the entrance.
        site.Edge(open.Grown(0.5f), Stock.Fences, 1.9f, where: !Approach.Grown(1));
        site.Dress(field);
        site.OvertimerAfterDefence(new(4, 14));
        ArriveFromTheSouth(site);
        return site;
    }

    protected override void Plan(SpawnPlan plan)
    {
        // Each area lies in one of the outer circles, away from the crate. The northern one is 2
        // from its circle's centre, so 3 more in any direction still stays within the radius of 7.
        SpawnPoint west = plan.Area(-12, -12, 3), east = plan.Area(16, 3, 3), north = plan.Area(2, 16, 3);
        plan.Grow(Gatherables.Berries, 1, 2, west, north);
        plan.Grow(Gatherables.Scrap, 1, 2, east, north);
        plan.Grow(Gatherables.FibrePlant, 1, 3, west, east);
        plan.Shelves((-14, -10, 150), (19, 9, 200), (7, 18, 160));
        plan.Leave((Containers.FoodCrate, 1, 1), (Containers.Sacks, 1, 1));
        plan.Staff(Breed.Goat, 1, 2, west);
    }

    /// <summary>
    /// Sets up the contested crate at the origin, with the pylon beside it and three marker fires
    /// around it.
    /// </summary>
    private static void Crater(Site site)
    {
        site.Put(pylon, -5, 6.4f, 200);
        site.Take(0, 0, 6);
        // Each small cone carries its own flame at height 0.4, so a point added here brings both.
        foreach (var (x, z) in new[] { (-4.4f, -3f), (4.6f, 2.4f), (2, -5) })
        {
            site.Put(Stock.TrafficCone, x, z, scale: 0.6f);
            site.Fire(x, 0.4f, z, new(3.2f, 3, 2.4f), reach: 3);
        }
        var reward = site.Crate(ContainerShapes.AirCrate, default, "Relief reward", turn: 160);
        reward.Name = Reward;
        // The three points lie in the western, eastern and northern circles of the open ground.
        // The three lists after them are the waves, from woodcutters and a storeman up to a senior
        // bruiser.
        var cargo = site.DefendedBox(Quest, reward, "ReliefDrop", [new(-18, 4), new(18, 6), new(4, 17)],
            [(Trade.Woodcutter, 2), Trade.Storeman], [(Trade.Clerk, 2), Breed.Runner], [Breed.Runner, Squad.Senior(Breed.Bruiser)]);
        cargo.PremiumLoot = [Resources_ReliefCrate, Heal_FirstAidKit];
        // Has to come after DefendedBox, because it hands on the waves that call has made.
        cargo.Object.Add<UnclaimedCargo>(unclaimed => (unclaimed.place, unclaimed.waves) = (PassingPlace.Relief, cargo.waves));
    }

    /// <summary>The substation has not carried current for three years, and is mown every week.</summary>
    private static void Substation(Site site)
    {
        site.Row([Stock.WireFence], 2, new(-20, 9), new(-12, 9.6f));
        site.Put(Stock.Genset, -15, 7.6f);
        site.Put(Stock.CableDrum, -10, 6, 40);
        site.Put(Stock.Shed, 8, 20, 170);
        site.Put(Stock.Barrow, 5, 19, 60);
        site.Put(Stock.TelegraphPole, 12, 9, 60);
    }

    private static void EarlierDrops(Site site)
    {
        site.Put(Stock.Parachute, -13, -13, 40);
        site.Put(Stock.Pallets, -9.6f, -11, 20);
        site.Put(Stock.Lorry, 20, 3, 30);
        // The desk and the chair share a turn of 200, so the chair stays square to the desk; turn
        // them together.
        site.Put(Stock.Desk, 7.6f, -5, 200).WithRemarks("Verb/Read", "GoodsInward");
        site.Put(Stock.Chair, 8, -3.8f, 200);
        site.Put(Stock.Papers[0], 6, -6.4f);
        site.Mark(signHere, 6.4f, -7.4f, 160);
        site.Put(operating, 0.4f, -15, 140);
        // The turn is taken from x to vary the canopies without a random source: 14 gives 280
        // degrees, -8 gives -160.
        foreach (var (x, z) in new[] { (-21f, -4f), (14, 17), (15, -11), (-8, 16), (-3, -22) }) site.Decorate(silk, new(x, z), x * 20, lift: 0.3f);
    }

    /// <summary>A lattice mast, with the striped silk hanging from its arm.</summary>
    private static MeshKit Pylon()
    {
        // Four storeys over a height of 7 make each 1.75 high.
        const int Storeys = 4, Gores = 12;
        const float Height = 7;
        var kit = new MeshKit(46).Paint(Steel * 0.8f);
        // Each step adds an upright, a diagonal and a crossbar towards the next leg. For the last
        // leg that is number 4, which Joint turns by 360 degrees, back onto leg 0.
        for (int leg = 0; leg < 4; leg++)
        for (int storey = 0; storey < Storeys; storey++)
            kit.Tube(Joint(leg, storey), Joint(leg, storey + 1), 0.07f, 0.07f, 4)
                .Tube(Joint(leg, storey), Joint(leg + 1, storey + 1), 0.04f, 0.04f, 3)
                .Tube(Joint(leg, storey + 1), Joint(leg + 1, storey + 1), 0.04f, 0.04f, 3);
        kit.Box(new(0, Height - 0.6f, 0), new(5, 0.16f, 0.3f));
        // Just in front of the arm and near its left end, so the silk hangs clear of the mast.
        Vector3 crown = new(-2.2f, Height - 0.5f, 0.3f);
        for (int gore = 0; gore < Gores; gore++)
        {
            Vector3 a = Hem(gore, 1.1f, 0.9f), b = Hem(gore + 1, 1.1f, 0.9f), c = Hem(gore + 1, 1.5f, 3), d = Hem(gore, 1.5f, 3);
            // Each face is given in both windings, since cloth is seen from inside and outside.
            kit.Paint(gore % 2 == 0 ? Red : Linen).Sway(0.08f).Face(crown, a, b).Face(b, a, crown).Face(a, b, c, d).Face(d, c, b, a);
            // Gores 0, 3, 6 and 9 get a cord, and all four run to one point near the ground. Sway
            // is set back to 0 for them and set again by the next gore.
            if (gore % 3 == 0) kit.Paint(Linen).Sway(0).Tube(d, new(-2.6f, 0.1f, 2.4f), 0.015f, 0.015f, 3);
        }
        return kit;

        // The mast tapers: the offset from the axis is 1.25 at the ground and 0.21 at storey 4.
        // Height is set after the turn, which only has to place the corner.
        static Vector3 Joint(int leg, int storey) =>
            Vector3.Transform(new Vector3(1, 0, 1) * (1.25f - storey * 0.26f), Euler.Of(leg * 90)) with { Y = storey * Height / Storeys };

        // Odd gores hang 0.25 lower and 0.25 further in, which makes the pleats. Gores has to be
        // even: Hem(12) then equals Hem(0) and the silk closes.
        Vector3 Hem(int gore, float radius, float drop) =>
            crown + Vector3.Transform(new(0, -drop - gore % 2 * 0.25f, radius - gore % 2 * 0.25f), Euler.Of(gore * 360f / Gores));
    }
}
