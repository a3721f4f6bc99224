/*
 * Builds the yard around a raid shelter in one of two states and plans who and what is found
 * there. IsStocked decides: a building not yet destroyed gets Delivery, with smugglers on watch,
 * and any other state gets Collection, with a marauder. VisitorsBook asks the same question for
 * its text and its board, so that book and yard tell one story. Build shapes ground and road
 * first, then places the furniture, then fills what is left with forest and heath, and adds the
 * shelter, the arrival and the way out.
 */
using Neighbor;
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>
/// The Last Shelter: forty seats for the day when something happens. Smugglers keep their goods in it, marauders fetch them, and both sign
/// the visitors' book. Whoever comes here by car finds one or the other.
/// </summary>
internal sealed class TheLastShelter : Place
{
    private static readonly Region yard = Region.Box(1, -8, 30, 16, round: 4) + Region.Box(0, 5, 24, 18, round: 3) + Region.Circle(16, 4, 7),
        road = Region.Way(3.4f, new(60, -14), new(30, -12), new(14, -9), new(2, -8));

    private static readonly Model sign = Lettering.Board("SHELTER/40 PERSONS/PLEASE QUEUE", Mustard, Charcoal),
        siren = Stock.Tall(Siren, 0.4f, 3, 0.4f),
        stocked = Lettering.Board("FULL", Leaf, Paper), looted = Lettering.Board("SORRY", Red, Paper);

    private static readonly Model openBook = new(() =>
    {
        // The parts are stacked by height: cover up to 0.03, pages from there to 0.08, writing on
        // top of that. Only one page is described, from x 0.01 to 0.33; Both supplies the other
        // and leaves a narrow gutter between them.
        var kit = new MeshKit(3122).Paint(Red).Block(0, 0, 0, 0.72f, 0.03f, 0.5f);
        return kit.Both(() => kit.Paint(Paper).Block(0.17f, 0.03f, 0, 0.32f, 0.05f, 0.44f)
            .Paint(Navy, 0).Block(0.17f, 0.08f, 0.1f, 0.24f, 0.004f, 0.03f).Block(0.17f, 0.08f, 0, 0.24f, 0.004f, 0.03f));
    }, loose: true);

    private static readonly TerrainPalette soil = TerrainPalette.Country with
    {
        Grass = Rgb(0x8C8A5E), GrassLush = Rgb(0x767C54), GrassDry = Rgb(0xB0A070), Earth = Rgb(0x8A7050), PavingStyle = PavingStyle.Slabs,
        Paving = Rgb(0x9C9A92),
    };

    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "The Last Shelter", sceneToLoad = SceneName.TheLastShelter, canUpdate = false, difficulty = DifficultyLevels.D3,
        _iconsItems = [ItemName.Heal_FirstAidKit, ItemName.Food_CannedMeat, ItemName.Weapons_Pistol, ItemName.Resources_CopperBar],
    };

    public override TypeScene Renewal => TypeScene.onceGenerate;
    public override bool HasPlan => true;
    public override Postcard Postcard => new(-1, -1, Hour: 18.4f, Distance: 1.5f);

    /// <summary>
    /// Read afresh at each use, once for the yard and twice for the book. Each state other than
    /// NotDestroyed counts as looted.
    /// </summary>
    private static bool IsStocked => AbandonedBuildingManagerBehaviour.CurrentState == AbandonedBuildingManagerBehaviour.BuildingStates.NotDestroyed;

    protected override Site Build()
    {
        // The box ends the walkable road at x 38, though the road itself runs on to 60. The way
        // out spans x 32 to 36, so whoever walks along the road meets it before the ground ends.
        var open = yard.Ragged(0.8f) + (road.Grown(2) & Region.Box(0, 0, 76, 70));
        var site = new Site(soil, size: 112);
        site.OpenSky(Climates.Dry);
        site.Walkable(open);
        site.Hill(Region.Circle(-26, 26, 20), height: 5);
        site.Paint(GroundCover.Earth, road);
        // Patches are taken out so that earth shows through the slabs. The same box is kept free
        // of heath further down, and the two should change together.
        site.Paint(GroundCover.Paving, Region.Box(1, 4, 20, 15) - Region.Patches(6, 0.15f));
        site.Take(1, 4, 10);

        site.Put(sign, -4.6f, -6.4f, 165).WithRemarks("Verb/Read", "ShelterSign");
        site.Put(siren, -9.4f, -5);
        Queue(site);
        VisitorsBook(site);
        if (IsStocked) Delivery(site);
        else Collection(site);

        // The road is added again because open holds it only as far as x 38; without it, trees
        // would stand on the stretch beyond.
        site.Forest(!(open + road.Grown(2)), Flora.Heath);
        site.Dress(Flora.Heath, !Region.Box(1, 4, 20, 15));
        Shelter();
        // Arrive runs first, and its result is what Driveway works on. The drive ends 3 short of
        // the arrival point.
        site.Driveway(site.Arrive(Scene, new(17, -10), new(2, -6)), from: new(32, -12), to: new(20, -10.4f));
        site.WayOut(new(34, -12.4f), new(4, 9), sign: new(26, -8), "LATER/LAST");
        return site;
    }

    protected override void Plan(SpawnPlan plan)
    {
        SpawnPoint west = plan.Area(-9, -9, 3), east = plan.Area(16, 4, 3);
        plan.Grow(Gatherables.Scrap, 1, 3, west, east);
        plan.Grow(Gatherables.Bottle, 0, 2, west);
        plan.Shelves((18, 7, 210), (-11.4f, 8, 140), (14.4f, 0.4f, 250));
        plan.Leave((Containers.SupplyCrate, 1, 1), (Containers.FoodCrate, 0, 1));
        plan.Staff(Breed.Runner, 1, 2, west);
        plan.Staff(Breed.Walker, 1, 1, east, trade: Trade.Clerk);
    }

    /// <summary>The step file, with its roofs. It keeps its own record, and the yard begins anew around it.</summary>
    private static void Shelter()
    {
        // Trim is set as the component is added, so that the roofs the shelter makes are outlined
        // by RaidParts with the Queue rooftops.
        new SceneObject("RoofManager").Add<RoofManagerBehaviour>(roofs => roofs.Trim = (roof, cells) => RaidParts.Outline(roof, cells, Rooftops.Queue));
        var root = new SceneObject("Building");
        root.Add<AbandonedBuildingBuilderBehaviour>();
        root.Add<MessageFlag>();
        root.Add<AbandonedBuildingManagerBehaviour>();
    }

    /// <summary>Nothing has happened yet, so number one is still to come.</summary>
    private static void Queue(Site site)
    {
        site.Lay(Stock.YellowLine, 2, new(-3, -8.6f), new(9, -8.6f));
        // Multiplication and remainder come before the sum: the chairs turn 178, 183, 179, 184,
        // 180 and 185, which looks careless but comes out the same at each build.
        for (int place = 0; place < 6; place++) site.Put(Stock.Chair, -1.4f + place * 1.7f, -7.4f, 178 + place * 5 % 9);
        site.Put(Stock.Books[0], 0.4f, -6.6f, 40);
        site.Put(Stock.TicketPost, -3.2f, -7.6f, 170).WithRemarks("Verb/Take", "ShelterTicket");
        site.LampPost(-7.4f, -6.4f);
        site.Put(Stock.BusStop, 10.6f, -5, 200);
    }

    private static void VisitorsBook(Site site)
    {
        // The lift of 0.78 lays the book on the table placed next, and the lantern stands there at
        // 0.8. Whoever moves the table must move both.
        site.Decorate(openBook, new(4.4f, -4.7f), 170, lift: 0.78f);
        site.Put(Stock.Table, 4.6f, -4.6f, 180).WithVoice("Verb/Read", IsStocked ? "ShelterBookStocked" : "ShelterBookLooted", lines: 3);
        site.Put(IsStocked ? stocked : looted, 7, -4.4f, 170);
        site.Lantern(5.3f, -4.2f, lift: 0.8f);
    }

    /// <summary>The smugglers deliver early, to the wrong address, and count it twice.</summary>
    private static void Delivery(Site site)
    {
        site.Put(Stock.Lorry, 14.4f, -3.4f, 250);
        site.Put(RaidModels.All["LoadSmuggler"], 11.4f, -1.4f, 10);
        site.Put(RaidModels.All["DrumsSmuggler"], 12.6f, 1.4f);
        Watch(Breed.Smuggler, new(13, 3), new(-9.4f, 2));
    }

    /// <summary>The marauders have brought a barrow, and left it.</summary>
    private static void Collection(Site site)
    {
        site.Put(Stock.Barrow, -0.4f, -4.4f, 200);
        site.Put(Stock.Papers[0], 2, -5.6f);
        site.Put(Stock.Rubble[0], -2.4f, -3.4f, 30);
        // The type is written out because a lone bare new would be taken for the whole array of
        // posts.
        Watch(Breed.Marauder, new Vector2(13, 1));
    }

    private static void Watch(Breed breed, params Vector2[] posts)
    {
        // The tier is read once the yard is built, and falls back to T0 while there is no game
        // manager. The index keeps the names of two posts of one breed apart.
        foreach (var (index, post) in posts.Index())
            Bestiary.Place(Bestiary.Key(breed, Bestiary.TierFor(GameManager.Instance?.Tier ?? Tier.T0)), post.X, post.Y, 150,
                $"{breed} at the shelter {index}");
    }

    /// <summary>
    /// The second horn is the first turned half round, with x and z both reversed, so the two point
    /// in opposite directions and not merely left and right.
    /// </summary>
    private static MeshKit Siren() => new MeshKit(3121).Paint(Steel).Column(0, 0, 0, 4.4f, 0.08f, 6).Paint(Red)
        .Blob(new(0, 4.6f, 0), new(0.7f, 0.5f, 0.7f), 0, 0)
        .Tube(new(0, 4.6f, 0), new(0.9f, 4.7f, -0.2f), 0.14f, 0.34f, 8).Tube(new(0, 4.6f, 0), new(-0.9f, 4.7f, 0.2f), 0.14f, 0.34f, 8);
}
