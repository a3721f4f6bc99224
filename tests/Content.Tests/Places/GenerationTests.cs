/*
 * Runs the generator of LocationManager with small settings and counts or measures what it puts
 * down. The constructor adds bare templates under Trial, and the helpers Point and Pegs build the
 * settings from them. Generate removes the pegs it has collected, so one run does not add to the
 * next. Rules of chance are checked over many runs, rules of distance over one crowded run.
 */
namespace Tavrel.Content.Tests.Places;

/// <summary>The rules of chance and distance, with things that are nothing but a name, on the open ground of the home yard.</summary>
public sealed class GenerationTests : IDisposable
{
    private readonly Playthrough game = new();

    public GenerationTests()
    {
        // Two of the names contain "_With", by which the test of sites tells caves from the rest.
        foreach (string name in (string[])["Peg", "Shed", "A_WithSublocation", "B_WithSublocation"])
            Catalogue.Add("Trial/" + name, () => new SceneObject(name));
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Things_keep_away_from_the_hero_from_caves_from_each_other_and_from_what_stands_there()
    {
        var hero = game.HeroObject.Position;
        var mouth = hero + new Vector3(10, 0, 0);
        new SceneObject("Way down").Add<LocationTransition>(way => way.returnPoint = new("Return") { Position = mouth });
        // A list of its own, because each accepted peg is added to it and the following ones are
        // measured against that peg too.
        var standing = World.FindAllTagged("Decorations").Select(thing => thing.Position).ToList();
        // The circle of radius 14 takes in both the hero, 10 from its centre, and the mouth of the
        // cave at its centre, so both rules are put to the test.
        var pegs = Generate(new() { settingsResources = [Pegs(200, 200, Point(hero.X + 10, hero.Z, radius: 14))] });
        Assert.InRange(pegs.Count, 20, 150); // there is no room for all
        foreach (var peg in pegs)
        {
            Assert.True(Vector3.Distance(peg, hero) > 7.6f, $"{peg} is too near");
            Assert.True(standing.All(other => Vector3.Distance(peg, other) > 1.6f), $"{peg} is too near");
            Assert.True(Vector3.Distance(peg, mouth) > 3.6f, $"whoever comes out of the cave may be locked in by {peg}");
            Assert.True(NavQuery.Nearest(peg, 0.01f, out _), $"nobody can stand at {peg}");
            standing.Add(peg);
        }
    }

    [Fact]
    public void A_point_takes_no_more_than_its_limit_and_a_mere_spot_asks_nothing()
    {
        var hero = game.HeroObject.Position;
        SpawnPoint[] points = [Point(hero.X, hero.Z, limit: 1), Point(500, 0, limit: 2), Point(0, 500, limit: 0)];
        var pegs = Generate(new() { settingsBoxes = [new() { template = "Trial/Peg", minCount = 9, maxCount = 9 }], pointsBoxes = points });
        // Nine are wanted, but the limits allow 1, 2 and 0, so three come. The first stands right
        // where the hero is, as a point without radius keeps no distance.
        Assert.Equal([hero.X, 500, 500], pegs.Select(peg => peg.X).Order());
    }

    [Fact]
    public void The_count_is_drawn_anew_before_each_thing()
    {
        var point = Point(0, 0);
        var counts = Enumerable.Range(0, 900).CountBy(_ => Generate(new() { settingsResources = [Pegs(2, 4, point)] }).Count).ToDictionary();
        Assert.Equal([2, 3, 4], counts.Keys.Order());
        // A draw from 2 to 4 is made before each thing. With two there, a third of 900 draws says
        // stop, which gives 300; of the other 600 a third reaches 4, which gives 200 and leaves
        // 400 at three. A single draw would give 300 each. The margin of 45 is about three
        // standard deviations.
        Assert.All(new (int Count, int Often)[] { (2, 300), (3, 400), (4, 200) },
            wanted => Assert.InRange(counts[wanted.Count], wanted.Often - 45, wanted.Often + 45));
    }

    /// <summary>
    /// The least level is included: at 4 nobody comes, at 5 one does.
    /// </summary>
    [Theory, InlineData(4, 0), InlineData(5, 1)]
    public void Some_enemies_wait_for_the_hero_to_grow(int level, int met)
    {
        PlayerPrefsExtend.SetFloat("LVL", level);
        game.Restart();
        Assert.Equal(met, Generate(new() { settingsEnemy = [new() { template = "Trial/Peg", centerPoint = Point(0, 0), minLVL = 5 }] }).Count);
    }

    [Theory, InlineData("", 1), InlineData("Main_adv_RedFlag_1", 0)]
    public void There_are_two_sites_at_most_and_one_cave_unless_a_quest_brings_its_own(string quest, int mostCaves)
    {
        LocationManager.ActiveQuests = () => [quest];
        SpawnSetting[] sites =
            [.. new[] { "A_WithSublocation", "B_WithSublocation", "Peg", "Shed" }.Select(name => new SpawnSetting { template = "Trial/" + name })];
        // The point has room for five, so the most of two comes from the rule and not from the
        // point.
        var settings = new LocationSpawnSettings { settingsInterestsPlaces = sites, pointsInterestsPlaces = [Point(0, 0, limit: 5)] };
        var parent = GameManager.GetParentOfTag("InterestPlaces")!;
        List<(int Sites, int Caves)> visits = [];
        for (int i = 0; i < 200; i++)
        {
            LocationManager.Instance!.GenerateDynamicObjects(settings);
            visits.Add((parent.Children.Count, parent.Children.Count(site => site.Name.Contains("_With"))));
            // Clears the ground before the next visit, as the counts are taken from all children
            // of the parent. ToArray keeps the loop apart from the list that Destroy changes.
            foreach (var site in parent.Children.ToArray()) site.Destroy();
        }
        Assert.Equal(0, visits.Min(visit => visit.Sites));
        Assert.Equal(2, visits.Max(visit => visit.Sites));
        Assert.Equal(mostCaves, visits.Max(visit => visit.Caves));
    }

    private static SpawnPoint Point(float x, float z, float radius = 0, int limit = 0) =>
        new SceneObject("Point") { Position = new(x, 0, z) }.Add<SpawnPoint>(point => { point.radius = radius; point.limitRandomSpawn = limit; });

    private static SpawnSetting Pegs(int least, int most, SpawnPoint at) =>
        new() { template = "Trial/Peg", minCount = least, maxCount = most, centerPoint = at };

    /// <summary>
    /// Runs the settings and returns where the pegs stand, or an empty list. Each peg is destroyed
    /// once noted, or the search would find the same one for ever. Other templates are neither
    /// counted nor removed.
    /// </summary>
    private static List<Vector3> Generate(LocationSpawnSettings settings)
    {
        LocationManager.Instance!.GenerateDynamicObjects(settings);
        List<Vector3> places = [];
        while (World.FindObject("Peg(Clone)") is { } peg)
        {
            places.Add(peg.Position);
            peg.Destroy();
        }
        return places;
    }
}
