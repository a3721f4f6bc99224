namespace Tavrel.Content.Sites;

/// <summary>
/// Writes down what a place is filled with when it begins anew. A place has one plan, which is laid out once for each grade:
/// the first for a new hero, the second from level 6, the third from level 13, the fourth from 33 and the fifth from 43.
/// On Great Lull the fourth comes first, and the fifth from level 33. One tier of people lasts for twenty levels, the third on Little Lull and the fourth on
/// Great Lull: in the last ten of them, every second is of the next.
/// </summary>
internal sealed class SpawnPlan
{
    private static readonly Tier[] heroTiers = [Tier.T0, Tier.T1, Tier.T2, Tier.T3, Tier.T4, Tier.T5];

    /// <summary>A better weapon meets more people: so many more stand in each group of walkers at most.</summary>
    private const int MostCompany = 1;

    /// <summary>The third grade lasts for twenty levels. After the first five, one of the fourth tier stands with each group of people.</summary>
    private const int LateInTheThird = 18;

    /// <summary>Whoever comes only for the last level of the first grade is of the second tier: the others are too easy by then.</summary>
    private const int LateInTheFirst = 5;

    /// <summary>Left to chance, everybody looks north or east. One in a group doesn't, so that each way in leads up to somebody's back.</summary>
    private const float TurnedAway = 180;

    private readonly SceneObject root;
    private readonly LocationSpawnSettings settings;

    /// <summary>Of a place's own plan, for whom it is.</summary>
    private readonly Tier? hero;

    /// <summary>The tier of most who work there.</summary>
    private readonly Tier usual;

    /// <summary>So many have been mixed of two tiers. On Great Lull most stand alone, and every second of those is of the next.</summary>
    private int groups;

    private SpawnPlan(string name, int grade, Tier? hero)
    {
        root = new(name);
        Grade = grade;
        usual = (grade, hero) == (5, Tier.T4) ? Tier.T4 : (Tier)grade;
        this.hero = hero;
        settings = root.Add<LocationSpawnSettings>();
    }

    /// <summary>From 1 to 5: the tier of loot and of the strongest who work there.</summary>
    public int Grade { get; }

    /// <summary>No character there is of a higher tier than this, whatever the grade.</summary>
    public Tier Strongest { get; set; } = Tier.T5;

    /// <summary>Whose clothes the walkers wear.</summary>
    public Trade Trade { get; set; }

    /// <summary>Where the grades of a place's plan stand in the catalogue, by the hero's tier.</summary>
    public static SettingLocation.TierLocationSpawnSettings[] Keys(SceneName scene) =>
        [.. heroTiers.Select(hero => new SettingLocation.TierLocationSpawnSettings(hero, Key(scene, hero)))];

    public static void Register(SceneName scene, Action<SpawnPlan> lay)
    {
        foreach (var hero in heroTiers)
            Catalogue.Add(Key(scene, hero), () => Lay(Key(scene, hero), (int)Bestiary.TierFor(hero, Atlas.IslandOf(scene)), lay, hero).Object);
    }

    public static LocationSpawnSettings Lay(string name, int grade, Action<SpawnPlan> lay, Tier? hero = null)
    {
        var plan = new SpawnPlan(name, grade, hero);
        lay(plan);
        return plan.settings;
    }

    /// <summary>Lets nothing grow on the spots and clearings of a place's plan.</summary>
    public static void KeepFree(SceneName scene, Site site)
    {
        var plan = Catalogue.Template(Keys(scene)[0].spawnSettingsResources)!;
        var clearings = plan.Need<LocationSpawnSettings>().pointsInterestsPlaces;
        foreach (var point in plan.Children.Select(child => child.Need<SpawnPoint>()).Where(point => point.IsSimple()))
            site.Take(point.Position.X, point.Position.Z, clearings.Contains(point) ? 3.4f : 0.7f);
    }

    /// <summary>A square, from its middle to its sides. Things find their own room in it, though never within 8 metres of the hero.</summary>
    public SpawnPoint Area(float x, float z, float radius) => Point(x, z, 0, radius, limit: 0);

    /// <summary>Exactly there.</summary>
    public SpawnPoint Spot(float x, float z, float turn = 180) => Point(x, z, turn, 0, limit: 0);

    /// <summary>Grows a number between both in each of the areas.</summary>
    public void Grow(string key, int least, int most, params SpawnPoint[] areas) =>
        settings.settingsResources = [.. settings.settingsResources, .. areas.Select(area => Setting<SpawnSetting>(key, least, most, area))];

    /// <summary>On a part of these spots, another part each time. A plan has one such list.</summary>
    public void Plant(string key, float part, IReadOnlyList<Vector2> spots)
    {
        settings.pointsResources = [.. spots.Select(spot => Point(spot.X, spot.Y, 0, 0, limit: 1))];
        int count = (int)(spots.Count * part);
        settings.settingsResources = [.. settings.settingsResources, Setting<SpawnSetting>(key, count, count, null)];
    }

    /// <summary>Where somebody would have left something. Each takes one of the boxes that have no spot of their own.</summary>
    public void Shelves(params (float X, float Z, float Turn)[] spots) =>
        settings.pointsBoxes = [.. spots.Select(spot => Point(spot.X, spot.Z, spot.Turn, 0, limit: 1))];

    /// <summary>On any of the shelves, so many of each. One of the first kind holds the find of the trip: something better than the place has.</summary>
    public void Leave(params (string Container, int Least, int Most)[] boxes)
    {
        PutBox(boxes[0].Container, 1, 1, null, table: "Find");
        boxes[0].Least--;
        boxes[0].Most--;
        foreach (var (container, least, most) in boxes) PutBox(container, least, most, null, container);
    }

    public void Leave(string container, int least, int most, SpawnPoint at) => PutBox(container, least, most, at, container);

    /// <summary>Whoever has come as far as the strongest two tiers always meets as many as there can be.</summary>
    /// <param name="junior">As <see cref="Bestiary.JuniorOf"/>.</param>
    /// <param name="senior">As <see cref="Bestiary.SeniorTo"/>.</param>
    /// <param name="trade">For walkers of another trade than the place's.</param>
    /// <param name="turned">Whether they look as their spot does, such as away from the path.</param>
    public void Staff(
        Breed breed, int least, int most, SpawnPoint at, int fromLevel = 0, bool junior = false, bool senior = false, Trade? trade = null, bool turned = false)
    {
        var own = junior ? Bestiary.JuniorOf(usual) : usual;
        var tier = (Tier)Math.Min((int)(senior ? Bestiary.SeniorTo(own) : own), (int)Strongest);
        string key = KeyIn(tier), next = KeyIn(Bestiary.SeniorTo(tier));
        int more = breed == Breed.Walker && least > 1 ? Math.Min(Grade - 1, MostCompany) : 0;
        if (tier > Tier.T3) least = most;
        bool isGroup = breed == Breed.Walker && least + more >= 3 && at.radius > 0;
        bool mayBeAhead = tier == usual && tier < Strongest && (hero >= Tier.T3 || Bestiary.SpeciesOf(breed, tier, trade ?? Trade).IsUpright);
        int ahead = mayBeAhead ? Ahead(least + more, fromLevel) : 0, others = more - ahead - (isGroup ? 1 : 0);
        PutEnemies(key, least + others, most + others, at, fromLevel).randomRotation = !turned;
        if (isGroup) PutEnemies(key, 1, 1, Point(at.Position.X, at.Position.Z, TurnedAway, at.radius, limit: 0), fromLevel).randomRotation = false;
        if (ahead > 0) PutEnemies(next, ahead, ahead, at, fromLevel).randomRotation = !turned;
        else if (mayBeAhead && least > 1 && Grade == 3) PutEnemies(next, 1, 1, at, Math.Max(fromLevel, LateInTheThird)).randomRotation = !turned;

        string KeyIn(Tier which) => Bestiary.Key(breed, which, trade ?? Trade);
    }

    /// <summary>How many of a group are of the next tier from the beginning: of people at any time, of beasts only late on each island.</summary>
    private int Ahead(int count, int fromLevel) => (Grade, hero) switch
    {
        (1, Tier.T0) when fromLevel == LateInTheFirst => 1,
        (3, Tier.T3) => (count + 1) / 2,
        (5, Tier.T4) => (count + groups++ % 2) / 2,
        _ => 0,
    };

    /// <summary>Open ground, four metres around, on which one of the <see cref="Discoveries"/> may be found.</summary>
    public void Clearings(IEnumerable<Vector2> spots)
    {
        settings.pointsInterestsPlaces = [.. spots.Select(spot => Point(spot.X, spot.Y, 0, 0, limit: 1))];
        settings.settingsInterestsPlaces = [.. Discoveries.Keys(Grade).Select(key => new SpawnSetting { template = key })];
    }

    private void PutBox(string container, int least, int most, SpawnPoint? at, string table)
    {
        var setting = Setting<BoxSpawnSetting>(container, least, most, at);
        setting.lootGenerator = LootTables.Key(table, Grade);
        setting.randomRotation = false;
        settings.settingsBoxes = [.. settings.settingsBoxes, setting];
    }

    private EnemySpawnSetting PutEnemies(string key, int least, int most, SpawnPoint at, int fromLevel)
    {
        var setting = Setting<EnemySpawnSetting>(key, least, most, at);
        setting.minLVL = fromLevel;
        settings.settingsEnemy = [.. settings.settingsEnemy, setting];
        return setting;
    }

    private static string Key(SceneName scene, Tier hero) => $"Spawns/{scene}_{hero}";

    private SpawnPoint Point(float x, float z, float turn, float radius, int limit) =>
        new SceneObject("Point", root) { LocalPosition = new(x, 0, z), LocalRotation = Euler.Of(turn) }
            .Add<SpawnPoint>(point => { point.radius = radius; point.limitRandomSpawn = limit; });

    private static T Setting<T>(string key, int least, int most, SpawnPoint? at) where T : SpawnSetting, new() =>
        new() { template = key, minCount = least, maxCount = most, centerPoint = at };
}
