/*
 * Supplies what the shared plot needs to become Joe's: soil, trees, yard, habits, furniture and
 * the meshes made for him alone. The base class's Build paints the road and the ground about the
 * house before it calls Furnish, which adds the trodden paths, and it plants the forest afterwards
 * round yard, house and road. Plan then names areas by coordinates of its own, which have to stay
 * inside that yard. The gate's feet depend on RoadSide, by which the base class also blocks the
 * way.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>Lucky Joe's plot: he has the ladder, and falls off it. The grass remembers where.</summary>
internal sealed class LuckyJoe : BuildingPlot
{
    /// <summary>
    /// The large circle is the front, the next two lie beside the house, and the small one is a
    /// corner behind the scaffold. What lies outside them, the house and the road is left to the
    /// forest.
    /// </summary>
    private static readonly Region yard = Region.Circle(0, -10, 11) + Region.Circle(-14, -3, 8) + Region.Circle(14, 0, 8) + Region.Circle(-12, 10, 5);

    /// <summary>From the road to the scaffold, and to where the lorry stands.</summary>
    private static readonly Region paths = Region.Way(1.5f, new(2, -12.4f), new(-5, -11.6f), new(-12.4f, -7))
        + Region.Way(2.4f, new(2, -13), new(9, -5.6f), new(15, 3));

    private static readonly Model dent = new(Dent), record = Lettering.Board("DAYS SINCE/LAST FALL/0", Mustard, Charcoal),
        gate = new(Gate, tall: true, shade: 1), lucky = Stock.Low(Horseshoes, 1.6f, 1.2f, 0.2f);

    /// <summary>All landed on something soft.</summary>
    private static readonly (float X, float Z, float Turn)[] falls =
        [(-11.6f, -4.6f, 20), (-14.2f, -8, 75), (-17, -3.4f, 130), (-12.6f, 0.2f, 200), (10.4f, -5, 310)];

    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Lucky Joe", sceneToLoad = SceneName.LuckyJoe, canUpdate = false, difficulty = DifficultyLevels.D2,
        _iconsItems = [ItemName.Resources_WoodPlank, ItemName.Resources_Nails, ItemName.Heal_Bandages, ItemName.Food_CannedMeat],
    };

    public override Postcard Postcard => new(-7, 0, Hour: 16, Distance: 1.5f);

    protected override TerrainPalette Soil { get; } =
        TerrainPalette.Country with { Grass = Rgb(0x7A9850), GrassLush = Rgb(0x628A44), GrassDry = Rgb(0xA8A85C) };
    /// <summary>
    /// Firs are put in twice, so that they have a larger share of the list than the birches or the
    /// single oak.
    /// </summary>
    protected override Flora Flora { get; } = Flora.Meadow with { Trees = [.. Stock.Firs, .. Stock.Firs, Stock.Oaks[1], .. Stock.Birches] };
    protected override Vector3 Roof => Rgb(0xC8604A);
    protected override string TenantKey => "NairborName1";
    protected override Region Yard => yard;

    /// <summary>Joe is quick, and every third time he comes through a roof.</summary>
    protected override ActionNeighborBase[] Habits =>
    [
        new NextStep { Cooldown = Hours(2) }, new NextStep { Cooldown = Hours(8) },
        new DestroyNextStep { Cooldown = Hours(2), Probability = 0.7f }, new RestoreCurrentStep { Cooldown = Hours(12) },
    ];

    protected override void Furnish(Site site)
    {
        // The ladder stands where he put it. It leans on nothing.
        site.Put(Stock.Scaffold, -14, -5, 170);
        site.Decorate(Stock.Ladder, new(-12.4f, -6.2f), 200);
        // The first four lie round the scaffold at (-14, -5), the last on the other side of the
        // yard. A moved scaffold needs them moved too.
        foreach (var (x, z, turn) in falls) site.Mark(dent, x, z, turn);
        site.Put(record, -10, -9.4f, 160).WithRemarks("Verb/Read", "LastFall");
        // Each roll lies 0.9 further east and 0.3 further south than the last and is turned by
        // another 50 degrees, so they look thrown down rather than laid out.
        foreach (var (i, roll) in Stock.Bedrolls.Index()) site.Put(roll, -16.2f + i * 0.9f, -6.4f - i * 0.3f, i * 50);

        // Whoever comes in walks under a ladder, and whoever leaves as well.
        StandOverRoad(site, gate);
        site.Paint(GroundCover.Earth, paths);
        site.Mark(dent, -1.6f, -18.6f, 240);
        site.Put(Stock.TippedCart, -4.4f, -16.2f, 120);
        site.Put(Stock.Pallets, 6, -17.4f, 70);
        site.Put(lucky, 11, -9, 150).WithRemarks("Verb/Look", "Horseshoes");
        site.Put(Stock.PicnicTable, 14, -4, 30);
        site.Container(Containers.FoodCrate, 16.4f, -2.4f, "Joe's lunch", turn: 220);
        site.Put(Stock.Lorry, 15.4f, 4, 200);
        site.Put(Stock.Pallets, 11.6f, 6.6f, 15);
        site.Put(Stock.CableDrum, -13, 9, 40);
        site.Put(Stock.PropStack, -15, 4, 80);
        site.Put(Stock.Outhouse, -10.6f, 12.4f, 160);
        site.Lantern(-0.9f, -11.8f);
        site.LampPost(4.6f, -8.4f);
    }

    protected override void Plan(SpawnPlan plan)
    {
        // The middles lie well inside the circles of the yard: north is one metre from the middle
        // of the small circle. Further out they would come among the trees.
        SpawnPoint west = plan.Area(-14, 3, 3), east = plan.Area(13, -1, 3), north = plan.Area(-12, 9, 3);
        plan.Grow(Gatherables.Herbs, 1, 3, west, east);
        plan.Grow(Gatherables.Scrap, 1, 2, west, north);
        plan.Grow(Gatherables.Sticks, 1, 2, east);
        plan.Shelves((-9.4f, 8, 150), (18.6f, -3.4f, 240));
        plan.Leave((Containers.ToolChest, 1, 1));
        plan.Staff(Breed.Walker, 2, 2, west);
        plan.Staff(Breed.Walker, 1, 1, east, trade: Trade.Storeman);
        plan.Staff(Breed.Bruiser, 0, 1, north, fromLevel: 6);
    }

    /// <summary>Pressed into the grass with both arms out, and chalked round by whoever keeps the record. He is a size eleven.</summary>
    private static MeshKit Dent()
    {
        const float Chalk = 0.14f;
        var kit = new MeshKit(3101);
        kit.Paint(Paper, 0.03f);
        // The chalk is the whole body drawn once more, larger by the rim and a little lower. The
        // grass colour then covers all but its edge. At one and the same height the two would
        // flicker.
        Body(0.02f, Chalk);
        kit.Paint(Rgb(0x4E6234), 0.03f);
        Body(0.035f, 0);
        return kit;

        void Body(float y, float rim)
        {
            kit.Flat(new(0, y, 0.74f), 0.36f + rim, 0.38f + rim).Flat(new(0, y, 0.12f), 0.5f + rim, 0.76f + rim);
            kit.Both(() =>
            {
                // The turn holds only inside the using, so arm and leg each start from the body's
                // own axes, and Both gives the other side.
                using (kit.At(new(0.5f, y, 0.42f), new(0, 62, 0))) kit.Flat(default, 0.17f + rim, 0.7f + rim);
                using (kit.At(new(0.2f, y, -0.6f), new(0, -14, 0))) kit.Flat(default, 0.2f + rim, 0.86f + rim);
            });
        }
    }

    /// <summary>Two ladders, each of which is held up by the other, and the name of the firm on what is left of its chains.</summary>
    private static MeshKit Gate()
    {
        var kit = new MeshKit(3103);
        kit.Both(() =>
        {
            // Leaning inwards by 29 degrees, a ladder that starts 2.5 from the middle gets there
            // after some 5.16 of its 5.5 metres, at a height of 4.5. Another RoadSide or angle,
            // and they no longer meet near the top.
            using (kit.At(new(RoadSide, 0, 0), new(0, 0, 29)))
            {
                kit.Paint(Mustard, 0.05f).Column(0, 0, -0.32f, 5.5f, 0.09f, 4).Column(0, 0, 0.32f, 5.5f, 0.09f, 4);
                // Ten rungs, from 0.5 to 5 along the ladder, which leaves the ends that cross
                // free.
                for (float y = 0.5f; y < 5.3f; y += 0.5f) kit.Rod(new(0, y, -0.32f), new(0, y, 0.32f), 0.06f, 4);
            }
        });
        // Sits from 4.45 to 4.85, where the ladders cross, and hides the place where they run
        // through each other.
        kit.Paint(Red).Lathe(6, (4.45f, 0.24f), (4.6f, 0.3f), (4.85f, 0.26f));
        // The board is built round its own middle, so the tilt of 7 degrees turns it on the spot.
        // Its lowest corner stays about 2.36 above the road, over the heads of those who pass.
        using (kit.At(new(0, 3, 0.52f), new(0, 0, 7)))
            kit.Paint(Teal, 0.02f).Cuboid(0, -0.46f, 0, 3, 0.92f, 0.07f).Paint(Paper, 0).Letters("JOE BUILDS/YOU MOVE IN", new(0, 0, 0.05f), 0.27f);
        // Drawn after the using has ended, so the chain is measured from the gate and does not
        // tilt with the board.
        return kit.Paint(Steel).Rod(new(-1, 3.3f, 0.5f), new(-0.3f, 4.3f, 0.3f), 0.03f, 4);
    }

    /// <summary>Four on a rail; one hangs upside down.</summary>
    private static MeshKit Horseshoes()
    {
        var kit = new MeshKit(3102).Paint(PlankDark).Block(0, 0.95f, 0, 1.7f, 0.1f, 0.08f);
        kit.Both(() => kit.Block(0.75f, 0, 0, 0.1f, 1.2f, 0.1f));
        // Six pieces need seven points, which is why On is also asked for nail 6, the end of the
        // arc.
        for (int shoe = 0; shoe < 4; shoe++)
            for (int nail = 0; nail < 6; nail++)
                kit.Paint(Steel * 1.1f).Tube(On(shoe, nail), On(shoe, nail + 1), 0.035f, 0.035f, 4);
        return kit;

        static Vector3 On(int shoe, int nail)
        {
            // The arc covers 250 degrees, from 145 to 395, and leaves a gap from 35 to 145, which
            // is at the top. For shoe 2 another 180 brings the gap to the bottom. Dividing by 6f
            // matters: whole numbers would give 0 for all points but the last.
            float angle = (nail / 6f * 250 + 145 + (shoe == 2 ? 180 : 0)) * Euler.Degree;
            return new(shoe * 0.4f - 0.6f + 0.14f * MathF.Cos(angle), 0.96f + 0.17f * MathF.Sin(angle), 0.08f);
        }
    }
}
