/*
 * Lays out the farm and what stands on it. Build makes the site, lays water and ground from the
 * static regions, calls one method for each place, and then adds forest, film, arrival and way
 * out. The regions and the numbers in those methods share one set of coordinates, so ponds, dams,
 * bridge and furniture have to be moved together. The bell comes in through FeedingBridge, and
 * Plan decides who stands guard.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>
/// Handbag Farm: nine ponds with dams between them, and the crocodiles that were raised there for handbags. A bridge with a bell crosses the
/// middle pond. The showroom lies north, the hatchery east, the pay office west.
/// </summary>
internal sealed partial class HandbagFarm : Place
{
    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Handbag Farm", nameKey = LocationNameKey.AbandonedCrocodileNursery, sceneToLoad = SceneName.Abandoned_Crocodile_Nursery,
        difficulty = DifficultyLevels.D5, _iconsItems = [Resources_CrocodileLeather, Food_Eggs, Food_RawMeat, Resources_RawHide, Food_Bananas],
    };

    private static readonly TerrainPalette soil = TerrainPalette.Country with
    {
        Grass = Paints.Rgb(0x9CB048), GrassLush = Paints.Rgb(0x84A044), GrassDry = Paints.Rgb(0xB4B454), Earth = Paints.Rgb(0x94744C),
        Trodden = Paints.Rgb(0xAC8C60), Sand = Paints.Rgb(0x8C7450), Mud = Paints.Rgb(0x745C40), Moss = Paints.Rgb(0x749448),
        Paving = Paints.Rgb(0xC8B4A8), Water = (Paints.Rgb(0x9CAC64), Paints.Rgb(0x6C8C58), Paints.Rgb(0x4C7050)),
    };

    /// <summary>
    /// Distances between pond centres. With ponds of 12.4 by 10.4, both leave 5.1 of land between
    /// the waters. The dams run down its middle: half of Across is 8.75, for the lines at x 8.8,
    /// and half of Along is 7.75, for the one at z 7.7.
    /// </summary>
    private const float Across = 17.5f, Along = 15.5f;

    /// <summary>
    /// Remainder and quotient turn 0 to 8 into columns and rows from -1 to 1: pond 0 lies at
    /// (-17.5, -15.5), pond 4 in the middle under the bridge, pond 8 at (17.5, 15.5).
    /// </summary>
    private static readonly Region ponds = Enumerable.Range(0, 9)
        .Select(pond => Region.Box((pond % 3 - 1) * Across, (pond / 3 - 1) * Along, 12.4f, 10.4f, round: 3)).Aggregate((all, one) => all + one)
        .Ragged(0.3f);

    /// <summary>
    /// The yard and the road from the west as one region. The forest gets all that lies outside it,
    /// so without the line the road would be given to the trees.
    /// </summary>
    private static readonly Region farm = Region.Box(0, 2, 72, 66, round: 6).Ragged(0.8f) + Region.Line(7, new(-70, -22), new(-30, -22));

    /// <summary>Trodden dry, by somebody with a bucket.</summary>
    private static readonly Region dams = Region.Way(2, new(-70, -22), new(-32, -23.4f), new(0, -23.6f), new(26, -23))
        + Region.Line(1.8f, new(-8.8f, -23), new(-8.8f, 24))
        + Region.Line(1.8f, new(8.8f, -23), new(8.8f, 24)) + Region.Line(1.8f, new(-28, 7.7f), new(27, 7.7f))
            + Region.Way(2, new(-27, 9), new(-20, 24), new(0, 25), new(26, 24));

    /// <summary>
    /// Palms are listed twice, so each has two entries among the trees. What isn't named here stays
    /// as in the rainforest.
    /// </summary>
    private static readonly Flora lime = Flora.Rainforest with
    {
        Trees = [.. Stock.Palms, .. Stock.Palms, .. Stock.Bananas, Stock.TreeFerns[0]], High = Stock.Bananas,
            Middle = [.. Stock.GiantLeaves, Stock.Bushes[1]],
    };

    public override int MinLevel => 30;
    public override Postcard Postcard => new(-2, 28.6f, Hour: 11, Turn: 10, Distance: 2);

    protected override Site Build()
    {
        var site = new Site(soil, size: 136);
        site.OpenSky(Climates.Dry).Paint = new(1.04f, 1.05f, 0.96f);
        // The farm region runs on along the road to x -70, and the box cuts it off at -44. The way
        // out at -42 has to stay inside.
        site.Walkable(farm & Region.Box(0, 0, 88, 80));
        site.Water(ponds, Flora.Rainforest, beach: 1.4f);
        // A rim of 1.9 around the ponds, broken up by the patches. Two facing rims leave 1.3 of
        // the 5.1 between them without mud.
        site.Paint(GroundCover.Mud, ponds.Grown(1.9f) & Region.Patches(4, 0.5f));
        site.Paint(GroundCover.Earth, dams);
        StaffEntrance(site);
        FeedingBridge(site);
        Showroom(site);
        Hatchery(site);
        PayOffice(site);
        Dams(site);
        site.Names(("FeedingBridge", 0, 0), ("Showroom", 0, 28), ("Hatchery", 28, 21), ("PayOffice", -29, 15));
        site.Forest(!farm, lime);
        site.Dress(lime, density: 0.7f);

        site.Overtimer(new(30, -24), new(26, 29));
        Sight(site);
        site.Driveway(site.Arrive(Scene, new(-34, -20.6f), new(-20, -22)), from: new(-42, -22.6f), to: new(-33, -23.4f));
        site.WayOut(new(-42, -22), new(4, 8), sign: new(-36, -18), "SHOES/HANDBAGS");
        return site;
    }

    /// <summary>Open since the farm was. The mud shows who comes up from the pond to look whether anybody has.</summary>
    private static void StaffEntrance(Site site)
    {
        // Both tracks end at x -23, just inside the south-western pond, whose edge is at about
        // -23.7.
        site.Paint(GroundCover.Mud, Region.Way(1.7f, new(-31, -20.6f), new(-27.6f, -19), new(-23, -16))
            + Region.Way(1.5f, new(-33, -15.6f), new(-28, -15.4f), new(-23, -14)));
        site.Put(jaws, -34, -15, 155);
        // The lift lays it on the tongue, whose top in the model is at 0.42 + 0.08 = 0.5.
        site.Decorate(bags[2], new(-33.6f, -15.9f), 150, lift: 0.5f);
        site.Put(staffSign, -31, -17.8f, 150);
    }

    /// <summary>The bridge calls everything in the water to the table.</summary>
    private static void FeedingBridge(Site site)
    {
        // The middle pond ends at about x -6.2 and 6.2, so the bridge reaches some 1.4 over land
        // on both sides.
        site.Bridge(new(-7.6f, 0), new(7.6f, 0));
        Dinner(site);
        site.Put(Stock.Pails[2], -8, 2.4f);
        site.Put(Stock.Pails[0], 8.2f, -2);
        site.Put(feedSign, -9.4f, -3.6f, 130).WithRemarks("Verb/Read", "FeedYourHandbag");
        site.Glade("Bridge", new(0, 0), 0.8f);
    }

    /// <summary>Under the handbag: three bags and a sleeper, all priced.</summary>
    private static void Showroom(Site site)
    {
        site.Paint(GroundCover.Paving, Region.Box(0, 26, 14, 6, round: 1));
        site.Put(handbag, 0, 31);
        site.Searched(site.Put(bags[0], -3.6f, 27.6f), "Handbag", "Belongings");
        site.Put(bags[1], -1.8f, 27.6f).WithRemarks("Verb/Look", "PricedHandbag");
        site.Put(bags[2], 3.4f, 27.6f);
        site.Put(Stock.Deckchair, 1.4f, 27.4f, 170);
        site.StreetLamp(-7, 27);
        site.StreetLamp(7, 27);
        site.Glade("Showroom", new(0, 24.6f), 1.4f);
    }

    private static void Hatchery(Site site)
    {
        // The plan is drawn in text, a dot to a cell, three wide and three deep. Put counts
        // columns and rows from 0 on the same grid, and a fraction falls between two cells.
        var house = new House(site, Timber.Parts, 25.4f, 25,
            "+-+w+-+",
            "|. . .|",
            "+     +",
            "|. . .|",
            "+     +",
            "|. . .|",
            "+-+d+-+");
        house.Roof(Roofs.Tin);
        // The middle of the second row is left free, in line with the d in the wall below.
        foreach (var (column, row) in new[] { (0f, 0f), (1, 0), (2, 0), (0, 1.2f), (2, 1.2f) }) house.Put(nest, column, row, column * 50);
        site.Lamp(28.4f, 1.9f, 22, new(4.4f, 2, 0.9f), 7);
        site.Glade("Hatchery", new(28.4f, 21), 1);
        site.Glade("MartydromContainer", new(31, 14), 1);
    }

    /// <summary>The photographs show the staff, by year. There are fewer people in each, and more crocodile.</summary>
    private static void PayOffice(Site site)
    {
        var house = new House(site, Timber.Parts, -33, 18,
            "+-+w+-+",
            "|. . .|",
            "+     +",
            "|. . .d",
            "+-+-+-+");
        house.Roof(Roofs.Tiles);
        house.Put(Stock.OfficeDesk, 1, 0);
        house.Put(Stock.Files, 0, -0.2f);
        // The scene picks the contents, so it has to be this place's own; another one would bring
        // that place's plans.
        HiddenPlans.Case(site, SceneName.Abandoned_Crocodile_Nursery, -28, 17.2f, 200);
        site.Put(Stock.NoticeBoard, -28.6f, 20, 170).WithRemarks("Verb/Look", "StaffPhotos");
        site.Lamp(-30, 1.9f, 16, new(3.2f, 2.2f, 1), 6);
        site.Glade("PayOffice", new(-25.6f, 14.4f), 0.8f);
    }

    /// <summary>
    /// Only furnishes the banks. The dams themselves are the land left between the ponds, and Build
    /// paints the paths on them.
    /// </summary>
    private static void Dams(Site site)
    {
        foreach (var at in (Vector2[])[new(26.8f, 7.6f), new(-26.6f, -6), new(10, 24), new(27, -12)]) site.SporePlant(at);
        foreach (var (x, z, turn) in new[] { (-13f, -24.8f, 0f), (-10.6f, -25.2f, 15), (13, -25, 350), (28, 1, 270),
            (28, -3, 280) }) site.Put(Stock.Deckchair, x, z, turn);
        site.Put(Stock.Parasol, -11.8f, -26);
        site.Put(Stock.Parasol, 29.6f, -1);
        site.Put(Stock.Van, -21, -26.4f, 80);
        site.Put(Stock.SmokePole, 18, -27.4f, 0);
        site.Put(Stock.Barrel, 21, -27);
        site.LampPost(-27, -20);
        site.LampPost(25.6f, -21);
        site.LampPost(26, 10);
        site.NowAndThen("gull", 0, 6, seconds: 10);
        site.Glade("MartydromSpawnPoin", new(30, -20), 1.4f);
    }
}
