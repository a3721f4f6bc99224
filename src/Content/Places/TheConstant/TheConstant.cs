/*
 * Lays out the ship, the wharf and the land behind it. Build first shapes the ground, the walkable
 * area and the water from the regions below, then has Ship, Foredeck, Stacks, Afterdeck and Quay
 * furnish their parts, and ends with forest, arrival and exit. Along the ship x grows towards the
 * bow, and across her z falls towards the wharf. Stacks has Way build six alternative routes and
 * hands them to a Cargo_Ship_Outside_WayManager; Afterdeck hands its two barriers to other
 * components in the same manner.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>
/// The Constant: a freighter that lies low beside an old tin wharf, bow to the east. Three rows of containers cross her deck, each with
/// three gaps, and the day's way leads through one gap of each row to the hatch at the stern.
/// </summary>
internal sealed partial class TheConstant : Place
{
    /// <summary>
    /// Stern, Bow and the gangways are measured along x. Wharf is the z of the quay's edge, 5 away
    /// from the ship's side at -HalfBeam.
    /// </summary>
    private const float HalfBeam = 12, Stern = -38, Bow = 46, Wharf = -17, ForeGangway = 22, AftGangway = -20;

    /// <summary>Where the rows stand, from the bow, and the gaps in them, from the wharf.</summary>
    private static readonly float[] rows = [14, 1, -12], gaps = [-9.4f, 0, 9.4f];

    private static readonly TerrainPalette soil = TerrainPalette.Country with
    {
        Grass = Paints.Rgb(0x5C684C), GrassLush = Paints.Rgb(0x4C604C), GrassDry = Paints.Rgb(0x747054), Sand = Paints.Rgb(0x6C685C),
        Paving = Paints.Rgb(0x84807A), Rock = Paints.Rgb(0x707078), PavingStyle = PavingStyle.Cobbles,
        Water = (Paints.Rgb(0x34505C), Paints.Rgb(0x203444), Paints.Rgb(0x141E2C)),
        IsSteel = true,
    };

    /// <summary>
    /// Negative on the ship and positive off her: -12 at the origin, and 1 at z = 13 amidships. The
    /// greater of the two excesses decides, so a point must lie within both the width and the
    /// length.
    /// </summary>
    private static readonly Region deck = new((x, z) => MathF.Max(MathF.Abs(z) - HalfWidth(x), MathF.Max(Stern - x, x - Bow)));
    /// <summary>
    /// The wharf is centred 4 behind its edge and 8 deep, so it spans z from -25 to -17, and the
    /// road ends upon it.
    /// </summary>
    private static readonly Region wharf = Region.Box(4, Wharf - 4, 62, 8), road = Region.Way(1.8f, new(28, -62), new(27, -36), new(24, -22));
    private static readonly Vector3 sodium = new(5.2f, 3.1f, 0.7f);

    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "The Constant", nameKey = LocationNameKey.FieldLaboratory, sceneToLoad = SceneName.Cargo_Ship, difficulty = DifficultyLevels.D3,
        canUpdate = false, _iconsItems = [Resources_ScrapMetal, Resources_IronPlate, Resources_Ethanol, Resources_Bolts, Resources_GasCanister],
    };

    public override int MinLevel => 10;
    public override SceneName? Inner => SceneName.Cargo_Ship_Inside;
    public override TypeScene Renewal => TypeScene.afterPastTime;
    /// <summary>
    /// The hour repeats the one given to site.Light in Build.
    /// </summary>
    public override Postcard Postcard => new(21, 8, Hour: 21.2f, Turn: 10, Distance: 1.9f);

    protected override Site Build()
    {
        var site = new Site(soil, growth: 0.5f, size: 136);
        site.Light(hour: 21.2f, overcast: 0.2f);
        // The deck keeps people 0.6 off the bulwarks. The box cuts the road off at z = -40, though
        // it is painted further inland. Deck and wharf don't touch here; the bridges in Ship join
        // them.
        site.Walkable(deck.Grown(-0.6f) + wharf + (road.Grown(1.8f) & Region.Box(0, 0, 100, 80)));
        // The hole for the ship is 0.1 smaller than her deck, so the water reaches under her edge
        // and leaves no slit.
        site.Water(Region.Box(0, Wharf + 80, 300, 160) - deck.Grown(-0.1f), new Flora { Bank = [] }, beach: 1, isStill: false);
        site.Paint(GroundCover.Paving, wharf.Grown(0.4f));
        site.Paint(GroundCover.Earth, road - wharf);

        Ship(site);
        Foredeck(site);
        Stacks(site);
        Afterdeck(site);
        Quay(site);
        var inland = Region.Box(0, Wharf - 62, 300, 120);
        site.Forest(inland - wharf.Grown(1) - road.Grown(3), Flora.Heath);
        site.Dress(Flora.Wasteground, inland, density: 0.5f);

        // Arrive comes first because Driveway and Landing both need the place it returns.
        var place = site.Arrive(Scene, new(ForeGangway, -22), new(ForeGangway, -12));
        site.Driveway(place, from: new(27, -37), to: new(26.4f, -28));
        site.Landing(place, from: new(52, -15), to: new(31, -16.1f));
        site.WayOut(new(27, -39), new(8, 4), sign: new(22.6f, -29), "CHANGE/CONSTANT");
        return site;
    }

    /// <summary>
    /// The full 12 up to x = 24, then narrowing in a curve: about 9.4 at x = 35 and 0 at the bow.
    /// The clamp keeps negative numbers from Pow, which yields NaN for them with a broken exponent.
    /// </summary>
    private static float HalfWidth(float x) => HalfBeam * (1 - MathF.Pow(Math.Clamp((x - 24) / (Bow - 24), 0, 1), 2.2f));

    private static void Ship(Site site)
    {
        // The sections already carry their place in their vertices, so all of them go to the
        // origin.
        for (int i = 0; i < hull.Length; i++) Aboard(site, hull[i], 0, 0, 0);
        for (float x = Stern; x < Bow; x += 2)
        {
            // Half a unit short of either side. At the last strip, x = 44, the width is still
            // about 1.3; a longer taper could bring it below zero.
            site.Land.Cover(new(x + 1, 0), new(2, 2 * HalfWidth(x + 1) - 1));
            foreach (float side in (float[])[-1, 1]) site.Take(x, side * HalfWidth(x), 1.6f);
        }
        // The bridge runs from z = -18.6 to -10.6 and so overlaps the walkable parts of both wharf
        // and deck, which end at -17 and -11.4.
        foreach (float x in (float[])[ForeGangway, AftGangway]) site.Bridge(new(x, Wharf - 1.6f), new(x, 2 - HalfBeam - 0.6f));
        var random = new Random(23);
        // Litter keeps clear of the bulwarks, the landing circle and the hatch covers in the bays.
        var bare = deck.Grown(-1.6f) - Region.Circle(29, -1, 6) - Region.Box(1, 0, 20, 16);
        for (int i = 0; i < 70; i++)
        {
            Vector2 at = new(random.Between(-28, 38), random.Between(-HalfBeam, HalfBeam));
            // A spot that fails is dropped, not thrown again, so fewer than 70 may be laid. The
            // fixed seed repeats the same litter, and one more draw in this loop would shift all
            // that follow.
            if (!bare.Contains(at.X, at.Y)) continue;
            Aboard(site, random.OneOf(deckLitter), at.X, at.Y, random.Next(360)).CastsShadow = false;
        }
        foreach (var (x, z) in new[] { (-28.6f, 7f), (-16, -4.6f), (17, 6.6f), (29, -9) }) site.Put(ventilator, x, z, 135);
        site.Hum("generator", -30, 1, 0, far: 30);
        site.Hum("surf", 30, 1, -14, far: 24);
    }

    private static void Foredeck(Site site)
    {
        Aboard(site, landingCircle, 29, -1, 0).CastsShadow = false;
        site.Put(crane, 21, 8.6f, 0);
        // This repeats the crane's position above and counts on its turn of 0. Move or turn one
        // without the other and the load leaves the jib.
        var load = new SceneObject("Hanging container", site.Ground) { LocalPosition = new Vector3(21, 0, 8.6f) + JibTip };
        load.Shows(slungContainer);
        load.Add<ClipPlayer>(player => player.Add(swing, swing.Name));
        site.NowAndThen("rack-creak", 25, 4, seconds: 6);
        site.Put(winch, 39, 0, 90);
        site.Put(Stock.CableDrum, 36, 4.6f, 30);
        site.Put(Stock.NoticeBoard, 17.4f, -5, 120).WithRemarks("Verb/Read", "StowagePlan");
        site.Put(Stock.TrafficCone, 25, -6.4f);
        site.Put(Stock.Deckchair, 30, -0.4f, 140);
        Mast(site, 19.4f, -10.6f);
        Mast(site, 32, 8.6f);
        Mast(site, 36.4f, -2.4f);
    }

    /// <summary>The rows, what stands in the two bays between them, and the six ways.</summary>
    private static void Stacks(Site site)
    {
        // The long containers fill the spaces between the gaps, at 4.7 on either side of the
        // middle. The index pairs models 0 and 2, 1 and 0, then 2 and 1, so no row has two alike.
        foreach (var (row, x) in rows.Index())
            foreach (var (side, z) in ((float[])[-4.7f, 4.7f]).Index())
                site.Put(Stock.ShippingContainers[(row + side * 2) % 3], x, z, side * 180, tint: -0.15f);
        foreach (var (model, x, z, turn) in new[]
        {
            (Stock.Pallets, 11.6f, -4f, 80f), (Stock.BlueBarrel, 3.2f, 3.4f, 0), (Stock.Barrel, 3.3f, 5.2f, 40), (Stock.Crate, 3.2f, -5.6f, 10),
            (Stock.Tyres, 11.8f, 5.6f, 0), (Stock.Genset, -9.6f, 4.6f, 90), (Stock.ArmyBoxes, -9.8f, -5, 100), (Stock.Bathtub, -1.2f, 5, 5),
            (Stock.Crate, -1.2f, -4, 30), (Stock.Bicycle, 3, -3.4f, 10),
        }) site.Put(model, x, z, turn);
        foreach (float x in (float[])[7.5f, -5.5f])
            foreach (float z in (float[])[-4.7f, 4.7f]) Aboard(site, hatchCover, x, z, 0).CastsShadow = false;
        site.Put(Stock.ShippingContainers[2], rows[1], 4.7f, 4, tint: -0.3f, lift: 2.4f);
        site.Put(Stock.ShippingContainers[1], rows[2], 4.9f, 176, tint: -0.3f, lift: 2.4f);
        foreach (var (x, z) in new[] { (2.8f, 6.6f), (2.8f, -6.8f), (-10.2f, 6.6f), (-10.2f, -6.8f) }) Mast(site, x, z, turn: 90);

        // The six ways are the six orders of three gaps, so none of them uses the same gap twice.
        site.Ground.Add<Cargo_Ship_Outside_WayManager>(ways =>
        {
            ways.RedWay = Way(site, "Red", Paints.Red, 0, 1, 2);
            ways.GreenWay = Way(site, "Green", Paints.Rgb(0x58A860), 1, 2, 0);
            ways.BlackWay = Way(site, "Black", Paints.Charcoal * 0.6f, 2, 0, 1);
            ways.WhiteWay = Way(site, "White", Paints.Paper, 0, 2, 1);
            ways.OrangeWay = Way(site, "Orange", Paints.Orange, 1, 0, 2);
            ways.PinkWay = Way(site, "Pink", Paints.Pink, 2, 1, 0);
        });
    }

    /// <summary>Short containers in all gaps but one of each row, and a painted line through those.</summary>
    private static SceneObject Way(Site site, string name, Vector3 paint, params int[] openGaps)
    {
        // Barriers and line belong to this object, so switching it on or off changes the whole
        // way. OpenGaps needs one index into gaps for each row, from the bow.
        var way = new SceneObject(name + " way", site.Ground);
        List<Vector2> line = [new(ForeGangway, gaps[0]), new(19.2f, gaps[0]), new(19.2f, gaps[openGaps[0]])];
        foreach (var (row, x) in rows.Index())
        {
            // Adding 10 keeps the index from going negative. The gaps give 0, 10 and 19, so in the
            // first row they get models 0, 2 and 3, and a gap closed in several ways looks the
            // same in each.
            foreach (float z in gaps.Where(z => z != gaps[openGaps[row]]))
                way.Barrier(shortContainers[(row + (int)(z + 10)) % shortContainers.Length], new(x, z), 0, new(2.3f, 2.4f, 4.4f));
            // Straight through the gap to the middle of the bay, 6.5 behind the row, then sideways
            // to the next gap. Red passes (7.5, -9.4), (7.5, 0), (-5.5, 0), (-5.5, 9.4) and
            // (-18.5, 9.4). After the last row the line turns to z = 3, where the companionway
            // stands.
            line.AddRange([new(x - 6.5f, gaps[openGaps[row]]), new(x - 6.5f, row + 1 < rows.Length ? gaps[openGaps[row + 1]] : 3)]);
        }
        way.FloorLine(paint, [.. line, new(-23, 3)]);
        way.SetActive(false);
        return way;
    }

    private static void Afterdeck(Site site)
    {
        site.Put(deckhouse, -33.4f, 0, 0);
        site.Put(companionway, -26.6f, 3, 0);
        // Whoever comes back arrives at x = -21.6, on the open side of the bars at -24.4 and not
        // behind them.
        site.Descend(SceneName.Cargo_Ship_Inside, new(-24.8f, 3), new(0.8f, 1.6f), back: new(-21.6f, 3));
        site.Ground.Add<EnterToLabManager>(lab => lab.EnterObstracles = site.Ground.Barrier(hatchBars, new(-24.4f, 3), 90, new(3, 2, 1.6f)));
        site.Lamp(-23.6f, 2, 3, new(1.2f, 3.4f, 2.4f), 5.5f, 0.06f);
        site.PortalEnd(new(-18, 7.4f), 200);
        site.Glade("Hatchway", new(-23, -0.2f), 1, turn: 120);
        site.Glade("CargoShip_BackPart", new(-19, -3), 1);
        site.Put(Stock.Boat, -25, 9.4f, 90);
        site.Put(Stock.Washing, -27, -6.4f, 100);
        site.Put(Stock.Buoy, -27.4f, -9.6f);
        Mast(site, -22.6f, -10.6f);
        Mast(site, -21, 9.6f);

        // Who has reached the stern may leave by its gangway.
        site.OnEntering<OffBoxInWayEnd>(new(-22, 0), 9, end =>
            end.OffBox = site.Ground.Barrier(gangwayCrates, new(AftGangway, Wharf - 1.4f), 0, new(3, 1.4f, 1)));
    }

    private static void Quay(Site site)
    {
        // The start and the step put bollards 3 to either side of both gangways, at -23 and -17
        // and at 19 and 25. Other numbers might set one in the way.
        for (float x = -23; x < 30; x += 6) site.Put(Stock.Bollard, x, Wharf - 1.2f);
        foreach (float x in (float[])[-15, 3, 17.6f]) site.StreetLamp(x, Wharf - 1.6f);
        site.Track(new(-24, Wharf - 5), new(16, Wharf - 5));
        site.Put(Stock.Cart, 9, Wharf - 5, 90);
        site.Put(Stock.MailSacks, 18, Wharf - 2.6f, 20).WithRemarks("Verb/Look", "ShipsMail");
        site.Put(Stock.Pallets, -4, Wharf - 2.4f, 15);
        site.Put(Stock.TinOre, -10, Wharf - 6.6f);
        site.Put(Stock.Derrick, -1, Wharf - 3, 20);
        site.Put(Stock.Sacks, 13, Wharf - 2.4f, 170);
        site.Put(Stock.Barrel, 15, Wharf - 3);
        site.Crossing(Region.Box(33, Wharf - 1, 6, 2));
        site.StreetLamp(28, Wharf - 2.6f);
        site.Put(Stock.Tyres, 31, Wharf - 5);
    }

    /// <summary>
    /// The light is a child of the lamp, so its offset turns with it and stays in front of the
    /// head.
    /// </summary>
    private static void Mast(Site site, float x, float z, float turn = 0) =>
        new SceneObject("Light", site.Put(deckLamp, x, z, turn)) { LocalPosition = new(0, 3.4f, 1.2f) }.Add<PointLight>(lamp =>
        {
            lamp.Light = sodium;
            lamp.Reach = 11;
        });

    /// <summary>At the height of the deck, whatever lies below.</summary>
    private static Prop Aboard(Site site, Model model, float x, float z, float turn) =>
        site.Decorate(model, new(x, z), turn, lift: -site.Land.Height(x, z));
}
