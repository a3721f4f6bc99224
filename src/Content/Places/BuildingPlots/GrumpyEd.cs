/*
 * Supplies what the shared plot needs to become Ed's: soil, yard, habits, furniture and the meshes
 * made for him alone. The base class's Build joins the yard to the house, calls Furnish, and only
 * then plants the forest and dresses the ground. Habits makes new action objects at each call, so
 * no two plots share them. The letter looks for a term made of the scene's name and the last
 * action when that was DestroyNextStep or RestoreCurrentStep. Places in Furnish and Plan are plain
 * coordinates that must be kept in step by hand.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>Grumpy Ed's plot: he has the spirit level. One wall has passed so far, and stands behind a rope.</summary>
internal sealed class GrumpyEd : BuildingPlot
{
    /// <summary>
    /// Three boxes round the front and sides of the house. Each overlaps it, so that the base class
    /// gets one open piece: the west box reaches x = -8.5 and the east one starts at 9, while the
    /// house ends at 10.5 either way.
    /// </summary>
    private static readonly Region yard = Region.Box(0, -10, 26, 16, round: 2) + Region.Box(-15, 2, 13, 17, round: 2)
        + Region.Box(15, 2, 12, 15, round: 2);

    private static readonly Model[] boards =
        [Lettering.Board("NO", Linen, Red), Lettering.Board("NOT HERE", Linen, Red), Lettering.Board("NO SIGNS", Linen, Red),
            Lettering.Board("I SAID NO", Linen, Red)];

    /// <summary>
    /// The sizes given with a mesh are kept by hand and follow its outline: the stack of bricks
    /// comes to about 1.3 by 0.9 by 0.9. Whoever changes a mesh changes them too.
    /// </summary>
    private static readonly Model gate = new(Gate, tall: true, shade: 1), bricks = Stock.Low(Bricks, 1.3f, 0.9f, 0.9f),
        rejects = Lettering.Board("NOT STRAIGHT", Charcoal, Paper),
        wall = Stock.Tall(Wall, 3, 2, 0.4f), rope = Stock.Low(Rope, 2, 0.9f, 0.1f);

    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Grumpy Ed", sceneToLoad = SceneName.GrumpyEd, canUpdate = false, difficulty = DifficultyLevels.D2,
        _iconsItems = [ItemName.Resources_Nails, ItemName.Resources_IronPlate, ItemName.Heal_FirstAidKit, ItemName.Food_CannedMeat],
    };

    public override Postcard Postcard => new(-9, -2, Hour: 9, Distance: 1.5f);

    protected override TerrainPalette Soil { get; } = TerrainPalette.Country with
    {
        Grass = Rgb(0x76805C), GrassLush = Rgb(0x667652), GrassDry = Rgb(0x9A9070), Earth = Rgb(0x84705C), PavingStyle = PavingStyle.Slabs,
        Paving = Rgb(0xA8A49C),
    };

    protected override Flora Flora => Flora.Heath;
    protected override Vector3 Roof => Rgb(0x6E7E92);
    /// <summary>
    /// The tenant's name is stored under this, so the spelling has to stay as it is, and differ
    /// from the other plot's.
    /// </summary>
    protected override string TenantKey => "NairborName2";
    protected override Region Yard => yard;

    /// <summary>Ed takes his time, and takes down what he doesn't like.</summary>
    protected override ActionNeighborBase[] Habits =>
    [
        new NextStep { Cooldown = Hours(4) }, new DestroyNextStep { Cooldown = Hours(4) },
        new RestoreCurrentStep { Cooldown = Hours(8), Probability = 0.6f },
    ];

    protected override void Furnish(Site site)
    {
        site.Paint(GroundCover.Paving, Region.Box(-15, -2, 7, 6));

        // The one that passed. He comes to look at it at four.
        site.Put(wall, -15, 0.4f, 180).WithRemarks("Verb/Look", "TheWall", reach: 3);
        // The rope runs 2.8 metres in front of the wall, just within the reach of 3 given to its
        // remark. Moved further out, it would keep visitors from reading it.
        site.Row([rope], 2, new(-18, -2.4f), new(-12, -2.4f));
        site.Put(Stock.Deckchair, -15, -4.6f, 0);
        site.Lantern(-12.4f, -4);

        // From x = -12 to -3.3, with every second board half a metre further south. A fifth would
        // come to x = -0.4, right by the gate's west foot at -0.5.
        foreach (var (i, board) in boards.Index()) site.Put(board, -12 + i * 2.9f, -15.8f - i % 2 * 0.5f, 170);

        // Five metres from pillar to pillar, at any temperature.
        StandOverRoad(site, gate);
        // One strip on each side of the gate. They leave the road bare from x = -0.5 to 4.7, and
        // the three stacks of bricks stand on the western one.
        site.Paint(GroundCover.Paving, Region.Box(-3, -17.6f, 5, 7.4f) + Region.Box(6.4f, -15, 3.4f, 7.4f));
        for (int i = 0; i < 3; i++) site.Put(bricks, -2.2f, -20.2f + i * 2, 90);
        site.Put(Stock.SurveyPole, -5.2f, -21);

        // The others.
        site.Put(rejects, 11, -6.6f, 160).WithRemarks("Verb/Read", "Rejects");
        site.Put(Stock.BrokenWalls[0], 14, -4.4f, 130);
        site.Put(Stock.BrokenWalls[1], 16.6f, -1.8f, 100);
        site.Put(Stock.BrokenWalls[2], 13.4f, 0.4f, 170);
        site.Put(Stock.RuinedWalls[1], 17.4f, 4, 110);
        site.Put(Stock.Rubble[0], 15, 2.4f);
        site.Put(Stock.Rubble[1], 12.6f, -2.4f, 60);

        foreach (var (x, z) in new[] { (-10.8f, -9f), (-10.8f, -6), (10.8f, 8), (-10.8f, 11) }) site.Put(Stock.SurveyPole, x, z);
        site.Container(Containers.ToolChest, -18.4f, 6, "Ed's tools", turn: 130);
        site.Put(Stock.Outhouse, -17.4f, 9, 150).WithRemarks("Verb/KnockAt", "EdsOuthouse", reach: 1.6f);
        site.Put(Stock.Barrow, -12, 5, 90);
        site.Put(Stock.CutBlocks[0], 13.6f, 8, 90);
        site.LampPost(4.6f, -8.4f);
    }

    protected override void Plan(SpawnPlan plan)
    {
        // The rejected area has its middle between the broken walls that Furnish puts at (16.6,
        // -1.8) and (13.4, 0.4). If those move, it has to move as well.
        SpawnPoint west = plan.Area(-14, 4, 3), east = plan.Area(13, -9, 3), south = plan.Area(-9, -9, 3), rejected = plan.Area(14, -1, 3);
        plan.Grow(Gatherables.Stones, 1, 3, east, west);
        plan.Grow(Gatherables.Sandstone, 0, 1, east);
        plan.Grow(Gatherables.Scrap, 1, 2, south);
        plan.Shelves((11.4f, 3.4f, 200), (-11.6f, 9, 150));
        plan.Leave((Containers.ToolChest, 1, 1));
        plan.Staff(Breed.Walker, 2, 2, west);
        plan.Staff(Breed.Walker, 1, 1, rejected, trade: Trade.Storeman);
        plan.Staff(Breed.Cook, 0, 1, east, fromLevel: 6);
    }

    /// <summary>Nine courses, and not one brick out of line.</summary>
    private static MeshKit Wall()
    {
        var kit = new MeshKit(3111).Paint(Stone).Block(0, 0, 0, 3.2f, 0.12f, 0.5f);
        // Courses are 0.22 apart and 0.2 high, which leaves a joint of 0.02 and ends the ninth at
        // 2.08, just under the level at 2.1. Shifting them by 0.06 to either side staggers the
        // joints and still keeps the bricks on the base.
        for (int course = 0; course < 9; course++)
            for (int brick = 0; brick < 6; brick++)
                kit.Paint(Brick * (0.95f + 0.1f * ((course + brick) % 2)), 0)
                    .Block(brick * 0.5f - 1.25f + (course % 2 == 0 ? 0.06f : -0.06f), 0.12f + course * 0.22f, 0, 0.47f, 0.2f, 0.32f);
        // The green glass is a centimetre higher and deeper than the brass, or it would be hidden
        // inside it.
        return kit.Paint(Brass).Block(0, 2.1f, 0, 0.7f, 0.1f, 0.12f).Shine(Slime).Block(0, 2.14f, 0, 0.12f, 0.07f, 0.13f);
    }

    /// <summary>Two pillars, and on them the level that says so.</summary>
    private static MeshKit Gate()
    {
        var kit = new MeshKit(3113);
        kit.Both(() =>
        {
            kit.Paint(Stone).Cuboid(RoadSide, 0, 0, 1, 0.24f, 1, 0.03f);
            // Ten courses end at 2.92, and the capstone starts at 2.94. With another number of
            // courses, the capstone and all above it must be moved.
            for (int course = 0; course < 10; course++)
                kit.Paint(Brick * (course % 2 == 0 ? 1.05f : 0.92f), 0.02f).Cuboid(RoadSide, 0.24f + course * 0.27f, 0, 0.74f, 0.25f, 0.74f, 0.02f);
            kit.Paint(Stone).Cuboid(RoadSide, 2.94f, 0, 0.96f, 0.18f, 0.96f, 0.03f);
            kit.Paint(Charcoal).Cuboid(RoadSide + 0.42f, 3.12f, 0, 0.14f, 0.6f, 0.34f, 0.02f);
        });
        // The beam reaches 2.9 to each side, and its end lies inside the charcoal cap, which
        // covers 2.85 to 2.99.
        kit.Paint(Mustard, 0).Cuboid(0, 3.12f, 0, RoadSide * 2 + 0.8f, 0.6f, 0.3f, 0.02f);
        // The front faces those who arrive, since the gate is turned by 180. Seen from there
        // positive x is on the left, so the first half of the sentence goes there.
        kit.Paint(Charcoal, 0).Letters("ED BUILDS", new(1.62f, 3.42f, 0.16f), 0.3f).Letters("PROPERLY", new(-1.62f, 3.42f, 0.16f), 0.3f);
        // Each layer stands out further than the one before, at 0.18, 0.22 and 0.25 against the
        // beam's 0.15. Their backs stay inside the beam, so the glass shows from the front only.
        return kit.Cuboid(0, 3.2f, 0.02f, 0.9f, 0.44f, 0.32f, 0.02f).Shine(Slime, 0.8f).Cuboid(0, 3.28f, 0.06f, 0.72f, 0.28f, 0.32f, 0.02f)
            .Paint(Paper, 0).Cuboid(0, 3.33f, 0.1f, 0.22f, 0.18f, 0.3f, 0.02f);
    }

    /// <summary>Counted, and stacked by the colour of their insides.</summary>
    private static MeshKit Bricks()
    {
        var kit = new MeshKit(3114).Paint(Plank).Cuboid(0, 0, 0, 1.36f, 0.12f, 0.96f);
        for (int course = 0; course < 4; course++)
            for (int brick = 0; brick < 5; brick++)
                kit.Paint(Brick * (0.95f + 0.12f * ((course + brick) % 2)), 0)
                    .Cuboid(brick * 0.26f - 0.52f, 0.12f + course * 0.2f, 0, 0.25f, 0.19f, 0.9f, 0.02f);
        return kit;
    }

    private static MeshKit Rope()
    {
        var kit = new MeshKit(3112).Paint(Brass);
        kit.Both(() => kit.Post(0.95f, 0, 0, 0.05f, 0.95f));
        // Two straight pieces that meet at the lowest point, 0.6 above the ground, pass for a rope
        // that sags.
        return kit.Paint(Red).Tube(new(-0.95f, 0.85f, 0), new(0, 0.6f, 0), 0.035f, 0.035f, 5)
            .Tube(new(0, 0.6f, 0), new(0.95f, 0.85f, 0), 0.035f, 0.035f, 5);
    }
}
