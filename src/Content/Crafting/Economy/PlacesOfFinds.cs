/*
 * Finds the names of places where given boxes or enemies are sure to be. The lookup from source
 * terms to places is built once, with the object, and With then filters and sorts it for the
 * hero's level and position. Its keys must be spelt like the sources of LootSupplier, "BoxTitle/"
 * and "NPCs/", or nothing is found.
 */
namespace Tavrel.Content.Crafting;

/// <summary>Where boxes of each kind stand, and enemies of each kind work, by the plans of the places.</summary>
internal sealed class PlacesOfFinds
{
    private const int MostNamed = 2;

    /// <summary>
    /// An enemy's name is cut at its first underscore, so "Wolf_Big" counts as "NPCs/Wolf".
    /// </summary>
    private readonly ILookup<string, Place> places = (
        from place in Atlas.Places
        where place.HasPlan && place.Entry.nameKey != LocationNameKey.None && Atlas.Pin(place.Scene) is { Kind: "fixed" }
        let plan = Catalogue.Template(SpawnPlan.Keys(place.Scene)[0].spawnSettingsResources)!.Need<LocationSpawnSettings>()
        from source in plan.settingsBoxes.Where(IsSure).Select(static box => "BoxTitle/" + NameOf(box))
            .Concat(plan.settingsEnemy.Where(IsSure).Select(static enemy => "NPCs/" + NameOf(enemy).Split('_')[0])).Distinct()
        select (source, place)).ToLookup(static one => one.source, static one => one.place);

    /// <summary>The nearest that the hero can get to, by name.</summary>
    public IEnumerable<string> With(TipsSource[] sources)
    {
        int level = GameManager.Instance?.LVL ?? 1;
        // A scene without a pin is measured from home.
        var here = (Atlas.Pin(Scenes.Active.Name) ?? Atlas.Pin(SceneName.Home))!.Points[0];
        return sources.Where(source => source.Level <= level).SelectMany(source => places[source.Term]).Distinct().Where(place => place.MinLevel <= level && !GlobalMapHandle.IsCutOff(place.Scene))
            .OrderBy(place => Vector2.Distance(here, Atlas.Pin(place.Scene)!.Points[0])).Take(MostNamed).Select(static place => Translations.Format(place.Entry.NameTerm));
    }

    /// <summary>
    /// A box needs a minimum count above zero; an enemy must also have no minimum level.
    /// </summary>
    private static bool IsSure(SpawnSetting setting) => setting is { minCount: > 0 } and not EnemySpawnSetting { minLVL: > 0 };

    /// <summary>
    /// Without a slash LastIndexOf gives -1, and the whole name is kept.
    /// </summary>
    private static string NameOf(SpawnSetting setting) => setting.template[(setting.template.LastIndexOf('/') + 1)..];
}
