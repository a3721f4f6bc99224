/*
 * Hooks the raids into the home through three registries, all called from Register. Catalogue
 * receives one attack factory per faction, Atlas a callback that fills the home site, and
 * BuiltTemplates the devices fitted to four pieces of furniture. The attacks and the site are
 * passed as lambdas, so what they read is read when they run, not at registration.
 */
namespace Tavrel.Content.Raids;

/// <summary>What raids add to the home: the attack, the raider at the gate, the start of the kidnapping, and three devices.</summary>
[ContentModule]
internal static class RaidersAtHome
{
    private static readonly Vector3 gate = new(-27, 0, -5.4f);

    public static void Register()
    {
        // A foreach variable is fresh in each pass, so each lambda keeps its own faction and
        // matches the key beside it.
        foreach (var faction in (RaidFactions[])[RaidFactions.AGR, RaidFactions.Smuggler])
            Catalogue.Add(RaiderFactionHelper.HomeAttackKey(faction), () => Attack(faction));
        Atlas.AddTo(SceneName.Home, site =>
        {
            // Created before the scripts, because RaiderVisit is handed this same figure.
            var raider = site.Person(TypeCharacter.SmuglerSecond, -17, -3, turn: 150).Off();
            raider.Marked(2.45f);
            raider.Usable<RaiderObject>("Verb/TalkTo", "Raiders/Raider_Name", talk => talk.IgnoreAuto = true);
            var scripts = new SceneObject("Raiders");
            scripts.Add<RaiderVisit>(visit => visit.raider = raider);
            scripts.Add<CaptiveQuestContoller>();
        });
        Device<AlarmBellObject>(ItemName.Furniture_AlarmBell, "Verb/RingBell", bell => bell.sound = Audio.Clip("handbell"));
        Device<SignalJammerObject>(ItemName.Furniture_SignalJammer, "Verb/ListenTo", _ => { });
        foreach (var radio in (ItemName[])[ItemName.Furniture_HomeRadio, ItemName.FurnitureCompleted_ImprovedRadio])
            Device<RadioTrigger>(radio, "Verb/TuneIn", set => set.marker = set.Object.Note(1.6f));
    }

    /// <summary>
    /// The database is read inside the lambda, so the item needs its entry there by the time the
    /// lambda runs.
    /// </summary>
    private static void Device<T>(ItemName item, string verb, Action<T> setup) where T : ServiceObject, new() =>
        BuiltTemplates.Fit(item, root => root.Usable(verb, ItemManager.database[item].nameKeyLocalize, setup));

    private static SceneObject Attack(RaidFactions faction)
    {
        var root = new SceneObject("Raiders' attack");
        var point = new SceneObject("Gate", root) { LocalPosition = gate }.Add<SpawnPoint>(point => point.radius = 4);
        // Breed comes from the faction and tier from the game; with no GameManager the tier falls
        // back to T0.
        string template = Bots.RaiderKey(NoiseWaves.BreedOf(faction), Bestiary.TierFor(GameManager.Instance?.Tier ?? Tier.T0));
        root.Add<LocationSpawnSettings>(attack =>
            attack.settingsEnemy = [new() { template = template, centerPoint = point, minCount = 3, maxCount = 3 }]);
        return root;
    }
}
