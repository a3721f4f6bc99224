/*
 * Sets up the small trading scene of Mr Penny. The static fields hold the soil, two lettered signs
 * and the ground regions, and Build turns them into a Site: ground and paint first, then Penny
 * with his wares, then the woods and the ways in and out. Place.Register calls Build when the
 * scene is set up and finishes the Site it returns, so nothing here keeps state between visits.
 */
namespace Tavrel.Content.Places;

/// <summary>Mr Penny's pitch: a table by the lane, for the hour in which he is on the chart.</summary>
internal sealed class PennysPitch : Place
{
    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Mr Penny's pitch", sceneToLoad = SceneName.PennysPitch, canUpdate = false,
        _iconsItems = [ItemName.Resources_GoldBar, ItemName.Resources_Cloth, ItemName.Resources_Bolts],
    };

    /// <summary>
    /// With onceGenerate, HasPlan and through it HasLoot come out false: no spawn plan is
    /// registered, and Finish is told not to make things searchable.
    /// </summary>
    public override TypeScene Renewal => TypeScene.onceGenerate;
    public override Postcard Postcard => new(0, 1.6f, Hour: 16);

    private static readonly TerrainPalette soil = TerrainPalette.Country with
    {
        Grass = Paints.Rgb(0x7C8C50), GrassLush = Paints.Rgb(0x687E4C), GrassDry = Paints.Rgb(0xA49C5C),
    };

    private static readonly Model terms = Lettering.Board("ONE SWAP/PER DAY", Paints.Navy, Paints.Paper),
        queue = Lettering.Stencil("QUEUE", 0.5f, Paints.Paper);

    /// <summary>
    /// The order counts, since open is computed from the two before it. The box cuts the walkable
    /// part of the lane to x -10.5 to 10.5 and z -25 to 9, though the lane itself runs on to z -50
    /// and x -46.
    /// </summary>
    private static readonly Region lane = Region.Way(2, new(6, -50), new(5, -22), new(2, -9), new(-6, -3), new(-24, 0), new(-46, 6)),
        pitch = Region.Box(0, 0, 15, 11, round: 4).Ragged(0.5f), open = (pitch + lane.Grown(0.6f)) & Region.Box(0, -8, 21, 34);

    protected override Site Build()
    {
        var site = new Site(soil, size: 88);
        site.OpenSky(Climates.Dry);
        site.Walkable(open);
        site.Paint(GroundCover.Earth, lane + Region.Circle(0, 0.6f, 2.6f).Ragged());
        site.Paint(GroundCover.Gravel, Region.Circle(-2, 3.4f, 2.4f).Ragged());

        // Penny can pack up in four minutes, and everything has its order.
        site.Put(Stock.Stalls[1], 0.6f, 3.4f, 175);
        site.Person(TypeCharacter.Penny, 1.6f, 1.8f, 175).Trades<TraderTrigger, TraderUI>(TraderUI.TraderKind);
        site.Put(Stock.Barrow, -4, 3.8f, 60);
        site.Put(Stock.Sacks, -2, 3.6f, 30);
        site.Put(Stock.Bicycle, 4.8f, 4, 110);
        site.Put(terms, 5.4f, 1.2f, 165);
        site.Lantern(-0.6f, 2.6f, lift: 0.9f);

        site.Mark(Stock.Rug, -1.4f, 0.6f, 160);
        site.Put(Stock.Books[1], -1.9f, 0.9f, 30);
        site.Mark(Stock.Pots, -0.9f, 0.4f, 80);

        // The queue, which has always been one long.
        site.Mark(queue, 1.2f, -1.6f, 180);
        site.Put(Stock.TrafficCone, -0.2f, -1.2f, scale: 0.6f);
        site.Put(Stock.TrafficCone, 2.8f, -1.2f, scale: 0.6f);
        site.Put(Stock.Chair, -3.4f, -0.6f, 140).WithRemarks("Verb/Look", "PennysChair");

        // The lane goes in at its full length, not as clipped in open, so that no trees stand on
        // the stretch that is seen but cannot be walked.
        site.Forest(!(open.Grown(1.4f) + lane.Grown(1.6f)), Flora.Meadow);
        site.Dress(Flora.Meadow);
        site.Driveway(site.Arrive(SceneName.PennysPitch, new(3, -9), new(1, 0)), from: new(5, -22), to: new(4.4f, -13));
        site.WayOut(new(5, -23), new(8, 4), sign: new(1.6f, -17), "AWAY/AT HOME");
        return site;
    }
}
