/*
 * Furnishes a place that has no saved record to restore, and later refills its deserted enemy
 * posts. GenerateDynamicObjects puts the sites down first, because they can bring a cave, and
 * refreshes navigation before one spawner makes resources, boxes and enemies in that order.
 * CallNewShift does only the last part again, for posts without a living enemy, with a spawner of
 * its own. Both go through Staff, so the level limit, search range and loot of enemies are handled
 * alike.
 */
using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Inventory;

namespace Tavrel.Game.Locations;

/// <summary>Fills a place that begins anew: first with prepared sites, then with what grows, with boxes, and last with who works there.</summary>
public sealed partial class LocationManager
{
    /// <summary>
    /// Looked for anywhere in a template's name; that alone makes a site count as a cave.
    /// </summary>
    private const string CaveMark = "_WithSublocation";

    /// <summary>These quests bring a cave of their own.</summary>
    private static readonly string[] questsWithoutCave = ["Main_adv_RedFlag_1", "Event_StompOfHippos", "Main_adv_FollowInRicksWake"];

    /// <summary>The way into a cave, if one was among the sites.</summary>
    public SceneObject? cavesTransform { get; private set; }

    /// <summary>The settings of what has found no room on this visit, for the content check.</summary>
    public List<SpawnSetting> LeftOut { get; } = [];

    public void GenerateDynamicObjects(LocationSpawnSettings? settings)
    {
        if (settings is null) return;
        PutSites(settings);
        NavQuery.Refresh();
        // Ways that are switched off count too. Missing points turn into null here and are dropped
        // by OfType below.
        var caves = World.FindAll<LocationTransition>(inactiveToo: true).Select(way => way.returnPoint.OrNone()).Append(cavesTransform.OrNone());
        var spawner = new Spawner([.. caves.OfType<SceneObject>().Select(cave => cave.Position)], Traveller.Hero?.Position);
        // The posts are made known before anything is placed, since resources and boxes are laid
        // out ahead of the enemies.
        foreach (var setting in settings.settingsEnemy) spawner.KeepFree(setting.centerPoint);
        var resources = GameManager.GetParentOfTag("Resources");

        // Resources, boxes and enemies each draw on their own list of points, so one kind doesn't
        // use up the points of another.
        var free = new FreePoints(settings.pointsResources);
        foreach (var setting in settings.settingsResources) spawner.Make(setting, resources, free);

        free = new(settings.pointsBoxes);
        foreach (var setting in settings.settingsBoxes)
            foreach (var box in spawner.Make(setting, resources, free))
            {
                RollLoot(box, setting.lootGenerator);
                box.Get<BoxInit>()?.Init();
            }

        free = new(settings.pointsEnemies);
        foreach (var setting in settings.settingsEnemy) Staff(setting, spawner, free);
        LeftOut.AddRange(spawner.LeftOut);
    }

    /// <summary>Posts of the place at which nobody is left get the people who belong there, fresh and in the hero's tier.</summary>
    public void CallNewShift()
    {
        const float Round = 3;
        if (settingLocation?.GetActualSpawnSettings() is not { } settings) return;
        // Start positions are compared, so an enemy who has wandered off still holds his post. The
        // list is taken once, and newcomers of this shift don't count for later settings.
        Vector3[] standing = [.. World.FindAll<EnemyCharacterController>().Where(static one => !one.IsDead).Select(static one => one.StartPosition)];
        var spawner = new Spawner([], Traveller.Hero?.Position);
        var free = new FreePoints([]);
        // Settings without a centre are passed over, which is why the free points can be empty.
        // The √2 reaches the corners of a square around the post: with a radius of 10 the limit is
        // about 14.1 + 3 = 17.1.
        foreach (var setting in settings.settingsEnemy)
            if (setting.centerPoint is { } post && !Array.Exists(standing, place => Vector3.Distance(place, post.Position) < post.radius * MathF.Sqrt(2) + Round))
                Staff(setting, spawner, free);
    }

    private static void Staff(EnemySpawnSetting setting, Spawner spawner, FreePoints free)
    {
        // Too low a level isn't a lack of room: the spawner is never asked, so the setting doesn't
        // appear in LeftOut.
        if (setting.minLVL > (GameManager.Instance?.LVL ?? 0)) return;
        foreach (var enemy in spawner.Make(setting, GameManager.GetParentOfTag("Enemy"), free))
        {
            // A range of 0 leaves the template's own in force.
            if (setting.searchRange > 0 && enemy.Get<EnemyMovementController>() is { } legs) legs.SearchRange = setting.searchRange;
            enemy.Get<LootCharacterController>()?.RollLoot(Catalogue.Find<LootGeneratorSettings>(setting.lootGenerator));
        }
    }

    /// <summary>
    /// Takes the element out, so it can't be drawn twice. The list must not be empty; PutSites
    /// checks that before each draw.
    /// </summary>
    public static T ExtractRandomElementFrom<T>(List<T> list)
    {
        int at = Chance.Range(0, list.Count);
        var one = list[at];
        list.RemoveAt(at);
        return one;
    }

    private void PutSites(LocationSpawnSettings settings)
    {
        // The manager outlives the place, so the cave of an earlier one has to be forgotten.
        cavesTransform = null;
        var free = new FreePoints(settings.pointsInterestsPlaces);
        List<SpawnSetting> candidates = [.. settings.settingsInterestsPlaces];
        if (ActiveQuests().Any(questsWithoutCave.Contains)) candidates.RemoveAll(IsCave);
        // The chance is rolled before each pass: the first needs a value below 0.85, the second
        // one below 0.35, and a third never comes. A draw that ends in continue still counts.
        for (int i = 0; i < Chance.Unit switch { < 0.35f => 2, < 0.85f => 1, _ => 0 } && candidates.Count > 0; i++)
        {
            var setting = ExtractRandomElementFrom(candidates);
            // A setting with its own centre takes no free point. Otherwise the point is marked as
            // used only once the template is known.
            if ((setting.centerPoint ?? free.Choose()) is not { } point || Catalogue.Template(setting.template) is not { } template) continue;
            if (setting.centerPoint is null) free.Use(point);
            var site = template.Copy(point.Position, point.Object.Rotation, GameManager.GetParentOfTag("InterestPlaces"));
            foreach (var generator in site.GetAllInChildren<InventoryItemPercentageLootGenerator>()) generator.GenerateLoot();
            if (!IsCave(setting)) continue;
            // One cave is the limit, so the others leave the draw.
            candidates.RemoveAll(IsCave);
            cavesTransform = site;
        }

        static bool IsCave(SpawnSetting setting) => setting.template.Contains(CaveMark);
    }

    /// <param name="table">In place of its own, unless it is empty.</param>
    private static void RollLoot(SceneObject? holder, string table)
    {
        if (holder?.GetInChildren<InventoryItemPercentageLootGenerator>() is not { } generator) return;
        // A table that the catalogue doesn't find leaves the generator with its own.
        generator.GeneratorSettings = Catalogue.Find<LootGeneratorSettings>(table) ?? generator.GeneratorSettings;
        generator.GenerateLoot();
    }
}
