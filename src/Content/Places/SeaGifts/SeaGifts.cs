/*
 * Lays out a cold beach where burst containers have washed up, and says what may be found there.
 * The static fields hold two regions and the models drawn for this place. Build prepares ground
 * and water, passes one Site through the private helpers, which place props at fixed coordinates,
 * and ends with the planting and the landing. Plan works on a SpawnPlan and shares no state with
 * Build, so its spots fit the scenery only because the numbers agree. Throughout, x runs along the
 * shore and z grows towards the sea, which begins near z = 13.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>Sea Gifts: three burst containers along a black tide line, and a piano in the surf.</summary>
internal sealed class SeaGifts : EventPlace
{
    /// <summary>
    /// A box is given by its centre and size, so the near edge lies at 61 - 96 / 2 = 13 before
    /// Ragged roughens it. The beach and the tree line in Build are measured from that edge.
    /// </summary>
    private static readonly Region sea = Region.Box(0, 61, 220, 96).Ragged(1);
    /// <summary>
    /// The box covers x from -28 to 32 and z from -9 to 15. The circle adds the ground for the tent
    /// and the hearth, which stand outside it.
    /// </summary>
    private static readonly Region open = OpenGround(Region.Box(2, 3, 60, 24, round: 9) + Region.Circle(-14, -11, 6));

    /// <summary>What each container has spilt.</summary>
    private static readonly Model ducks = Handful(kit => kit.Paint(Paints.Flame).Blob(new(0, 0.1f, 0), new(0.26f, 0.22f, 0.34f), 0, 0)
            .Blob(new(0, 0.27f, 0.11f), new(0.18f), 0, 0).Paint(Paints.Orange).Cuboid(0, 0.24f, 0.23f, 0.08f, 0.03f, 0.1f)),
        boots = Handful(kit => kit.Paint(Paints.Teal).Cuboid(0, 0, 0, 0.5f, 0.15f, 0.18f).Cuboid(0.17f, 0, 0.18f, 0.16f, 0.15f, 0.2f)),
        partyHats = Handful(kit => kit.Paint(Paints.Red).Column(0, 0, 0, 0.1f, 0.22f, 8).Paint(Paints.Linen).Column(0, 0.1f, 0, 0.12f, 0.13f, 6));

    /// <summary>The sea delivers, and somebody has opened a till.</summary>
    private static readonly Model till = Stock.Low(() =>
    {
        var kit = new MeshKit(52);
        // A cuboid's y is its underside, so the counter rests on drums 0.85 high and its top is at
        // 0.85 + 0.08 = 0.93, where the next pieces begin. Change one height and the others must
        // follow.
        foreach (float x in (float[])[-0.9f, 0.9f]) kit.Paint(Paints.Rust).Column(x, 0, 0, 0.85f, 0.3f, 8);
        kit.Paint(Paints.Weathered, 0.1f).Cuboid(0, 0.85f, 0, 2.8f, 0.08f, 0.75f).Paint(Paints.Charcoal)
            .Cuboid(-0.55f, 0.93f, 0.05f, 1.3f, 0.02f, 0.5f);
        // Repeat spreads its copies evenly about zero, here from -0.165 to 0.165, hence the 0.8
        // that shifts the row over to the brass block.
        return kit.Paint(Paints.Brass).Cuboid(0.8f, 0.93f, -0.05f, 0.6f, 0.3f, 0.5f, 0.04f).Cuboid(0.8f, 1.2f, -0.15f, 0.5f, 0.3f, 0.14f, 0.03f)
            .Paint(Paints.Paper).Repeat(4, 0.11f, (x, _) => kit.Cuboid(x + 0.8f, 1.2f, 0.08f, 0.07f, 0.05f, 0.1f))
            .Paint(Paints.Orange).Blob(new(-0.2f, 1.02f, 0.05f), new(0.4f, 0.12f, 0.18f), 0.05f, 0);
    }, 2.8f, 1, 0.8f);

    private static readonly Model[] trolleys = Stock.Variants(3, i => Stock.Low(() =>
    {
        var kit = new MeshKit(52 + i);
        // Both draws its content again mirrored in x, so one side is written out. Parts that cross
        // the middle, such as the handle, are drawn outside it.
        kit.Both(() => kit.Paint(Paints.Charcoal).Rod(new(0.24f, 0.08f, 0.35f), new(0.3f, 0.08f, 0.35f), 0.08f, 6)
            .Rod(new(0.24f, 0.08f, -0.35f), new(0.3f, 0.08f, -0.35f), 0.08f, 6).Paint(Paints.Steel)
            .Rod(new(0.27f, 0.12f, 0.4f), new(0.27f, 0.12f, -0.4f), 0.025f, 3).Rod(new(0.27f, 0.12f, -0.4f), new(0.3f, 1.02f, -0.62f), 0.025f, 3));
        // The basket flares upwards: ring 0 is 0.27 to a side at y 0.5 and ring 3 is 0.33 at 0.89,
        // the slope of the uprights drawn after the loop. The front moves out too, while the
        // handle end stays at z = -0.48.
        for (int ring = 0; ring < 4; ring++)
        {
            float y = 0.5f + ring * 0.13f, wide = 0.27f + ring * 0.02f, front = 0.42f + ring * 0.04f;
            kit.Both(() => kit.Rod(new(wide, y, -0.48f), new(wide, y, front), 0.018f, 3)).Rod(new(-wide, y, front), new(wide, y, front), 0.018f, 3);
        }
        kit.Repeat(5, 0.2f, (z, _) => kit.Both(() => kit.Rod(new(0.27f, 0.5f, z), new(0.33f, 0.9f, z), 0.014f, 3)))
            .Cuboid(0, 0.47f, -0.03f, 0.54f, 0.03f, 0.9f).Paint(Paints.Red).Rod(new(-0.32f, 1.02f, -0.62f), new(0.32f, 1.02f, -0.62f), 0.04f, 5);
        Vector3[] goods = [Paints.Flame, Paints.Teal, Paints.Pink];
        // The load grows with the variant, to 3, 4 and 5 pieces, and the colours start at i so
        // that the lowest piece differs. The fifth piece centres at 0.62 + 4 * 0.07 = 0.9, level
        // with the rim.
        for (int k = 0; k < 3 + i; k++)
            kit.Paint(goods[(i + k) % 3]).Blob(new(kit.Dice(-0.12f, 0.12f), 0.62f + k * 0.07f, kit.Dice(-0.28f, 0.28f)), new(0.3f, 0.24f, 0.34f),
                0.1f, 0);
        return kit;
    }, 0.7f, 1, 1.1f));

    private static readonly Model fiveItems = Lettering.Board("5 ITEMS/OR LESS", Paints.Teal, Paints.Paper);

    /// <summary>Somebody wrote the figures into the wrong boxes.</summary>
    private static readonly Model largeDuck = Stock.Tall(() =>
    {
        var kit = new MeshKit(2340).Paint(Paints.Flame, 0.02f).Blob(new(0, 1.15f, 0), new(2.7f, 2.3f, 3.7f), 0, 2)
            .Blob(new(0, 2.85f, 1), new(1.9f), 0, 2).Tube(new(0, 1.3f, -1.3f), new(0, 1.9f, -2.2f), 0.6f, 0.12f);
        kit.Both(() => kit.Paint(Paints.Flame * 0.9f).Blob(new(1.25f, 1.35f, -0.2f), new(0.5f, 1.1f, 1.9f), 0)
            .Paint(Paints.Charcoal).Blob(new(0.55f, 3.15f, 1.72f), new(0.26f, 0.34f, 0.2f), 0));
        return kit.Paint(Paints.Orange).Blob(new(0, 2.75f, 2.1f), new(0.95f, 0.22f, 0.9f), 0).Blob(new(0, 2.58f, 2), new(0.75f, 0.2f, 0.7f), 0)
            .Stand();
    }, 2.8f, 3, 3.6f, shade: 2), quantityOne = Lettering.Board("QUANTITY 1/SIZE 4000", Paints.Paper, Paints.Navy);

    /// <summary>
    /// Shaped like one of the ducks above at about 1.6 times the size, but drawn singly, so that
    /// LargeDuck can set out rows.
    /// </summary>
    private static readonly Model duckling = new(() => new MeshKit(2341).Paint(Paints.Flame).Blob(new(0, 0.17f, 0), new(0.42f, 0.36f, 0.56f), 0, 0)
        .Blob(new(0, 0.44f, 0.17f), new(0.3f), 0, 0).Paint(Paints.Orange).Cuboid(0, 0.39f, 0.34f, 0.13f, 0.05f, 0.14f));

    /// <summary>A door, without the rest of the hotel.</summary>
    private static readonly Model door = Stock.Tall(() =>
    {
        var kit = new MeshKit(2342).Paint(Paints.Linen);
        // The posts reach from 0.54 to 0.7 on either side. That leaves exactly the leaf's width of
        // 1.08 between them, and the leaf ends at 0.03 + 2.27 = 2.3, under the lintel.
        return kit.Both(() => kit.Cuboid(0.62f, 0, 0, 0.16f, 2.4f, 0.24f)).Cuboid(0, 2.3f, 0, 1.4f, 0.18f, 0.26f)
            .Paint(Paints.Red).Cuboid(0, 0.03f, 0, 1.08f, 2.27f, 0.1f).Paint(Paints.Red * 0.75f).Cuboid(0, 0.3f, 0.06f, 0.7f, 0.7f, 0.02f)
            .Paint(Paints.Brass).Blob(new(-0.4f, 1.1f, 0.1f), new(0.13f), 0, 0).Letters("9", new(0, 1.75f, 0.06f), 0.5f);
    }, 1.4f, 2.3f, 0.3f), seaView = Lettering.Board("ROOM 9/SEA VIEW", Paints.Navy, Paints.Paper);

    private static readonly Model trafficLight = Stock.Tall(() =>
    {
        var kit = new MeshKit(2343).Paint(Paints.Steel).Column(0, 0, 0, 0.12f, 0.24f, 8).Column(0, 0.1f, 0, 2.1f, 0.07f, 6)
            .Paint(Paints.Charcoal).Cuboid(0, 2, 0, 0.46f, 1.3f, 0.34f, 0.05f);
        // Green sits at 2.26 and amber at 2.64, darkened to look unlit. The red above them
        // continues the spacing of 0.38 to 3.02 and alone uses Shine.
        foreach (var (i, colour) in new[] { Paints.Leaf * 0.4f, Paints.Mustard * 0.45f }.Index())
            kit.Paint(colour).Blob(new(0, 2.26f + i * 0.38f, 0.17f), new(0.3f, 0.3f, 0.1f), 0);
        return kit.Shine(Paints.Red).Blob(new(0, 3.02f, 0.17f), new(0.32f, 0.32f, 0.12f), 0);
    }, 0.4f, 2.5f, 0.4f), zebra = new(() =>
    {
        var kit = new MeshKit(2344).Paint(Paints.Paper, 0.03f);
        // Five stripes, 0.66 apart and 0.36 wide, make a crossing 4 * 0.66 + 0.36 = 3 long.
        return kit.OnGround(() => kit.Repeat(5, 0.66f, (x, _) => kit.Mark(new(x, 0, 0), 0.36f, 1.5f)), 0.07f);
    });

    private static readonly Model televisions = Stock.Tall(() =>
    {
        var kit = new MeshKit(2345);
        Vector3[] cases = [Paints.PlankDark, Paints.Charcoal, Paints.Teal * 0.8f];
        // The remainder picks the column and the whole division the row, so i = 4 is the middle
        // set, the pink one. As i * 2 % 3 depends only on the column, sets above one another share
        // a case colour.
        for (int i = 0; i < 9; i++)
            using (kit.At(new((i % 3 - 1) * 1.06f, i / 3 * 0.84f, kit.Dice(-0.1f, 0.1f)), new(0, kit.Dice(-5, 5), 0)))
                kit.Paint(cases[i * 2 % 3], 0.05f).Cuboid(0, 0, 0, 1.02f, 0.82f, 0.7f, 0.05f)
                    .Paint(Paints.Brass).Blob(new(-0.4f, 0.55f, 0.36f), new(0.1f), 0, 0)
                    .Shine(i == 4 ? Paints.Pink : Paints.Sky, 0.7f).Cuboid(0.1f, 0.14f, 0.34f, 0.72f, 0.54f, 0.03f);
        // Three rows end at 2 * 0.84 + 0.82 = 2.5, where the aerial starts.
        return kit.Paint(Paints.Steel).Both(() => kit.Rod(new(0, 2.5f, 0), new(0.5f, 3.4f, -0.1f), 0.025f, 4));
    }, 3.1f, 2.4f, 0.8f);

    /// <summary>
    /// Takes the drawing of one item at the origin and scatters three about the centre, each at its
    /// own distance and turn. The using block undoes the shift before the next copy, so the item's
    /// drawing need not know where it lands.
    /// </summary>
    private static Model Handful(Action<MeshKit> one) => new(() =>
    {
        var kit = new MeshKit(51);
        return kit.Around(3, _ =>
        {
            using (kit.At(new(0, 0, kit.Dice(0.3f, 0.8f)), new(0, kit.Dice(0, 360), 0))) one(kit);
        }).Stand();
    });

    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Sea Gifts", nameKey = LocationNameKey.ColdBeach_2, sceneToLoad = SceneName.Event_SeaGifts, canUpdate = false,
        difficulty = DifficultyLevels.D2,
        _iconsItems = [Resources_IronPlate, Resources_Bolts, Resources_PearlNecklace, Food_CannedFish, Resources_Plastic],
    };

    /// <summary>
    /// Built anew at each read, whereas Entry is created once per instance and keeps its object.
    /// </summary>
    public override Postcard Postcard => new(5, 10, Hour: 11);

    protected override Site Build()
    {
        var site = new Site(ColdBeach.Soil, size: 108);
        site.OpenSky(Climates.Wet);
        site.Walkable(open);
        site.Water(sea, Flora.Coast, beach: 17, isStill: false);
        // The 17 matches the beach width given to Water, so the approach is painted as earth only
        // up to the sand. Change both together.
        site.Paint(GroundCover.Earth, Approach - sea.Grown(17));

        // The containers lie near x = -14, 0 and 19, and Spill starts its three trails of cargo
        // close to them. Move one and its trail has to move too.
        site.Put(Stock.ShippingContainers[0], -14, 8, 60);
        site.Put(Stock.ShippingContainers[1], 0, 8.6f, 100);
        site.Put(Stock.ShippingContainers[2], 19, 9, 140);
        site.Put(Stock.Piano, 7, 12, 160, 1.2f).WithRemarks("Verb/LookInto", "SurfPiano");
        site.Put(Stock.Stool, 7.4f, 10.8f);
        Spill(site);
        Checkout(site);
        LargeDuck(site);
        Room(site);
        Junction(site);
        Evening(site);
        site.Bridge(new(-5, 11), new(-5, 17));
        site.Put(Stock.Boat, 27, 9, 20);
        site.Put(Stock.UpturnedHull, -22, 1, 30);
        site.Put(Stock.Tent, -16, -11, 140);
        site.Hearth(-12, -12);
        site.Surf(4, 16);
        site.NowAndThen("gull", 4, 14, seconds: 7);

        // Trees go only where none of the three regions reaches. Growing the sea by 14 rather than
        // 17 lets them come 3 into the landward side of the beach.
        site.Forest(!(open + Approach.Grown(2) + sea.Grown(14)), ColdBeach.Dunes);
        site.Dress(ColdBeach.Dunes, density: 0.5f);
        // The way in runs straight along x = -3.2 and ends at z = 15.6, alongside the bridge that
        // spans z 11 to 17 at x = -5.
        site.Landing(ArriveFromTheSouth(site), from: new(-3.2f, 34), to: new(-3.2f, 15.6f));
        return site;
    }

    /// <summary>The small ones report to her.</summary>
    private static void LargeDuck(Site site)
    {
        site.Put(largeDuck, -24.4f, 7, 150);
        site.Put(quantityOne, -20.2f, 8.6f, 150).WithRemarks("Verb/Read", "DuckOrder");
        // Three rows of five, each row shifted by (-0.2, -0.95). Duckling 7 is column 2 of row 1,
        // at x = -22.6 + 1.7 - 0.2 = -21.1 and z = 3.2 + 1.4 - 0.95 = 3.65. Its turn is 320 + 49 %
        // 11 = 325; the remainder keeps the flock within ten degrees of one heading.
        for (int i = 0; i < 15; i++)
            site.Mark(duckling, -22.6f + i % 5 * 0.85f - i / 5 * 0.2f, 3.2f + i % 5 * 0.7f - i / 5 * 0.95f, 320 + i * 7 % 11);
        site.Take(-21.4f, 3.8f, 2.2f);

        // One delivery got as far as the road, and its contents go on without it.
        site.Put(Stock.ShippingContainers[0], -0.8f, -17.4f, 345);
        // The file ends at (1.88, -9.2), just at the edge of the open ground.
        for (int i = 0; i < 5; i++) site.Mark(duckling, 4.2f - i * 0.58f, -16.8f + i * 1.9f, 152 + i * 7 % 11, 1.5f);
    }

    /// <summary>Nobody has found the plug.</summary>
    private static void Evening(Site site)
    {
        site.Put(televisions, -12.6f, 2.8f, 140).WithRemarks("Verb/Look", "NineSets");
        site.Mark(Stock.Rug, -11, 0.9f, 135);
        site.Put(Stock.Sofa, -9.6f, -0.6f, 315);
        // The second argument is the height, so the light hangs 1.6 up at z = 1.4, between sets
        // and sofa. Its blue is the strongest channel, as from a screen.
        site.Lamp(-11.4f, 1.6f, 1.4f, new(1.4f, 2.2f, 3), 6, 0.3f);
    }

    /// <summary>Four lights from one crate. Wherever there are lights, somebody builds a road.</summary>
    private static void Junction(Site site)
    {
        Vector2 middle = new(7, -2.4f);
        site.Paint(GroundCover.Paving, Region.Box(middle.X, middle.Y, 11, 3.4f, turn: 45) + Region.Box(middle.X, middle.Y, 10, 3.4f, turn: -45));
        for (int arm = 0; arm < 4; arm++)
        {
            // The angle is measured from the z axis towards x, which is why the sine goes into x.
            var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(45 + arm * 90));
            // Aside is along turned by a right angle. For arm 0 both parts are 0.707, so the
            // crossing lies at (9.12, -0.28) and the post at (10.54, -2.4). At 2.5 from both road
            // axes, a post clears the paving, 1.7 to a side, by 0.8.
            Vector2 along = new(sine, cosine), aside = new(cosine, -sine), crossing = middle + along * 3, post = middle + along * 2.5f + aside * 2.5f;
            site.Mark(zebra, crossing.X, crossing.Y, 45 + arm * 90);
            site.Take(crossing.X, crossing.Y, 1.8f);
            var light = site.Put(trafficLight, post.X, post.Y, 135 + arm % 2 * 40);
            // One post carries the remark for all four.
            if (arm == 0) light.WithRemarks("Verb/Look", "BeachLights");
        }
        site.Take(middle.X, middle.Y, 2);
    }

    /// <summary>The container held a hotel. This much of it was ready.</summary>
    private static void Room(Site site)
    {
        site.Paint(GroundCover.Paving, Region.Box(25.4f, 3.2f, 6, 5, turn: -45));
        site.Mark(Stock.Rug, 25.6f, 2.6f, 135);
        site.Put(Stock.Bed, 24.2f, 4.4f, 135);
        site.Put(Stock.Drawers, 26, 5.8f, 135);
        // Same spot as the drawers, lifted 0.8 to stand on them.
        site.Lantern(26, 5.8f, lift: 0.8f, reach: 5);
        site.Put(door, 29.4f, 6, 150);
        site.Put(seaView, 21.6f, 1.4f, 150);
    }

    /// <summary>The drowned queue. They have time.</summary>
    private static void Checkout(Site site)
    {
        site.Put(till, 18.6f, -5, 135);
        site.Put(fiveItems, 22, -8, 150);
        site.Put(Stock.Parasol, 17, -3.4f);
        // One trolley of each variant, so the loads grow from 3 to 5 pieces away from the till.
        foreach (var (place, trolley) in trolleys.Index()) site.Put(trolley, 20.8f + place * 1.7f, -5.4f + place * 0.5f, 255 + place * 14);
        site.Lay(Stock.Bunting, 4, new(19.4f, -2.6f), new(27, -1.8f));
    }

    protected override void Plan(SpawnPlan plan)
    {
        SpawnPoint west = plan.Area(-20, 3, 3), middle = plan.Area(5, 2, 4), east = plan.Area(20, 1, 3.5f);
        plan.Grow(Gatherables.Driftwood, 2, 3, west, middle, east);
        plan.Grow(Gatherables.Scrap, 1, 2, west, middle, east);
        plan.Grow(Gatherables.Bottle, 1, 2, middle, east);
        plan.Shelves((-18, 5, 130), (-3, 5.4f, 200), (3.4f, 5.6f, 150), (15, 6, 170), (22, 5, 220), (-7, 9, 140), (12, 2, 160));
        // The upper counts add up to 2 + 2 + 2 + 1 = 7, as many as the spots given to Shelves
        // above. Check that list before raising one.
        plan.Leave((Containers.SupplyCrate, 2, 2), (Containers.Barrel, 1, 2), (Containers.FoodCrate, 1, 2), (Containers.Suitcase, 1, 1));
        plan.Staff(Breed.Headcrab, 1, 2, west, junior: true);
        plan.Staff(Breed.Gull, 2, 3, middle);
    }

    /// <summary>The tide has sorted the cargo by weight.</summary>
    private static void Spill(Site site)
    {
        // The fixed seed gives the same beach at each build. Weed and large cargo draw from this
        // one sequence, so an extra draw in the first loop changes the turns in the last.
        var random = new Random(19);
        // Weed follows a slow wave about z = 6.6, and with the scatter stays between 4.7 and 8.5.
        for (float x = -26; x < 30; x += random.Between(0.2f, 1.3f))
            site.Decorate(random.OneOf(Stock.Seaweed), new(x, 6.6f + MathF.Sin(x * 0.3f) + random.Between(-0.9f, 0.9f)),
                random.Next(360), random.Between(0.6f, 1.3f));
        // Each trail runs inland from its container and sways wider as it goes. For the ducks, i =
        // 0 lies at (-11, 4.6) and i = 3 at about (-9.8, 2.95).
        foreach (var (cargo, x, z) in new[] { (ducks, -11f, 4.6f), (boots, 1, 5), (partyHats, 17.6f, 4.6f) })
            for (int i = 0; i < 9; i++) site.Mark(cargo, x + MathF.Sin(i * 2.4f) * i * 0.5f, z - i * 0.55f, i * 83);
        // Only the turn is drawn here, from 120 to 239, as Next leaves out its upper bound.
        foreach (var (model, x, z) in new[]
        {
            (Stock.Pallets, -9f, 10f), (Stock.Tyres, -5.4f, 2), (Stock.Armchair, 13, 9.6f), (Stock.Bathtub, 29.4f, 2.6f), (Stock.BlueBarrel, 4, 11),
            (Stock.VendingMachine, -19, 10), (Stock.Buoy, 14, -3), (Stock.Bicycle, -4, -3), (Stock.CableDrum, 14, 1),
        }) site.Put(model, x, z, random.Next(120, 240));
    }
}
