namespace Tavrel.Content.Enemies;

/// <summary>Each kind of spawner in one call. They return their component, for what differs from the usual.</summary>
internal static class Spawners
{
    /// <summary>One Overtimer, and then time to read and to search.</summary>
    private const float SecondsToLookRound = 420, SecondsOfPeace = 900;

    /// <summary>The tiers of heroes, each with the level at which he leaves it.</summary>
    private static readonly (Tier Hero, int Level)[] heroTiers =
        [(Tier.T0, 6), (Tier.T1, 13), (Tier.T2, 23), (Tier.T3, 33), (Tier.T4, 43), (Tier.T5, 53), (Tier.T6, int.MaxValue)];

    /// <summary>The tiers that an event can have. The scheduler draws them by the hero's level.</summary>
    public static readonly Tier[] EventTiers = [Tier.T1, Tier.T2, Tier.T3];

    /// <summary>
    /// What suits the hero, but no lower than this. The tier of an event is drawn in wide steps, and not at all when he finds the place by the chart;
    /// and he may come back to a place much later.
    /// </summary>
    public static Tier AtLeast(this Site site, Tier least) =>
        (Tier)Math.Max((int)Bestiary.TierOn(site.Island, least), (int)Bestiary.TierFor(GameManager.Instance?.Tier ?? Tier.T0, site.Island));

    /// <summary>For the few who belong to a place for good, and whom he meets one by one.</summary>
    public static Tier ForStaff(this Site site)
    {
        var suited = site.AtLeast(Tier.T3);
        return Bestiary.HasOutgrownThem(GameManager.Instance?.Tier ?? Tier.T0, site.Island) ? Bestiary.SeniorTo(suited) : suited;
    }

    /// <summary>Comes one by one at the message, in the tier that suits the hero, and sends "quest:WaveEnd" a little after its end.</summary>
    public static SimpleWaveSpawn Wave(this Site site, string quest, string message, Vector2[] from, params Squad[] squads) =>
        site.Wave<SimpleWaveSpawn>(quest, message, from,
            [.. heroTiers.Select(step => Of(squads, Bestiary.TierFor(step.Hero, site.Island)) with { WaveTier = step.Hero })]);

    /// <summary>A wave by the hero's level, with the end told at once.</summary>
    public static QuestSpawn QuestWave(this Site site, string quest, string message, Vector2[] from, params Squad[] squads) =>
        site.Wave<QuestSpawn>(quest, message, from,
            [.. heroTiers.Select(step => Of(squads, Bestiary.TierFor(step.Hero, site.Island)) with { HeroLevel = step.Level })]);

    /// <summary>Brings back a part of the site's waves when it is found nearly cleared; "AdditionalSpawn:QuestName:quest" says of which.</summary>
    public static AdditionalSpawn Refill(this Site site, SceneName scene) =>
        site.Ground.Add<AdditionalSpawn>(refill => refill.locationName = $"{scene}");

    /// <summary>The Overtimer comes from one of these points for whoever stays too long.</summary>
    public static ResourceLocationMiniBossSpawner Overtimer(this Site site, params Vector2[] from) =>
        site.Point("Overtimer", default).Add<ResourceLocationMiniBossSpawner>(spawner =>
        {
            spawner.MiniBossPrefabList = site.ByHeroTier(Breed.Overtimer);
            spawner.FastMiniBossPrefabList = site.ByHeroTier(Breed.FastOvertimer);
            spawner.spawnPoint = [.. site.Points(from)];
            spawner.TimeFirstSpawn = SecondsToLookRound;
            spawner.TimeNextSpawn = SecondsOfPeace;
        });

    /// <summary>An Overtimer who may wait there for a hero who comes back after defending the place.</summary>
    public static EventLocationMiniBossSpawner OvertimerAfterDefence(this Site site, Vector2 at) =>
        site.Point("Overtimer", at).Add<EventLocationMiniBossSpawner>(spawner =>
        {
            spawner.MiniBossPrefabsByTier = Array.ConvertAll(EventTiers, tier => Bestiary.Key(Breed.Overtimer, site.AtLeast(tier)));
            spawner.BossSpawnPosition = spawner.Object;
        });

    /// <summary>Lays out a plan whose grade rises with the hero's level, unless one of these quests is running.</summary>
    public static ArenaMinibossSpawner Arena(this Site site, Action<SpawnPlan> lay, params string[] unlessActive) =>
        site.Point("Arena", default).Add<ArenaMinibossSpawner>(arena =>
        {
            arena.settingsTierT1 = Lay(Tier.T1);
            arena.settingsTierT2 = Lay(Tier.T2);
            arena.settingsTierT3 = Lay(Tier.T3);
            arena.settingsTierT4 = Lay(Tier.T4);
            arena.settingsTierT5 = Lay(Tier.T5);
            arena.questsShepherd = unlessActive;

            LocationSpawnSettings Lay(Tier tier) => SpawnPlan.Lay("Arena plan", (int)Bestiary.TierOn(site.Island, tier), lay);
        });

    /// <summary>One bot of a faction comes after some seconds, from the far side of a square of 40 metres.</summary>
    public static BotSpawn Bot(this Site site, Breed faction, Vector2 middle, float seconds = 45) =>
        site.Point("Bot", middle).Add<BotSpawn>(spawner => spawner.BotPrefabsArray =
        [
            .. from difficulty in (DifficultyType[])[DifficultyType.Easy, DifficultyType.Medium, DifficultyType.Hard]
               from step in ((Tier Tier, int Level)[])[(Tier.T1, 1), (Tier.T2, 13), (Tier.T3, 23), (Tier.T4, 33), (Tier.T5, 43)]
               select new BotPrefab(difficulty, Bots.Key(faction, Bestiary.TierOn(site.Island, step.Tier)), step.Level, int.MaxValue, seconds),
        ]);

    /// <summary>Keeps these, such as placed bots, switched off until the message comes.</summary>
    public static SurvivorSpawner Release(this Site site, string message, params SceneObject[] held)
    {
        var group = site.Point("Held back", default);
        group.SetActive(false);
        foreach (var one in held) one.SetParent(group);
        return site.Point("Release", default).Add<SurvivorSpawner>(spawner => { spawner.QuestMessage = message; spawner.trigger = group; });
    }

    /// <summary>Shows the shepherd until one of his quests has begun, and says the two terms in the square around him.</summary>
    public static ShepherdSpawner Shepherd(this Site site, SceneObject shepherd, float size, string first, string second, params string[] quests)
    {
        shepherd.SetActive(false);
        var spawner = site.Point("Shepherd", new(shepherd.Position.X, shepherd.Position.Z)).WithVolume(size, size).Add<ShepherdSpawner>();
        spawner.Shepherd = shepherd;
        spawner.firstMessage = first;
        spawner.secondMessage = second;
        spawner.questsShepherd = quests;
        return spawner;
    }

    /// <summary>Whom a service calls, one after the other, by the hero's level. The last that fits counts, so the highest come first.</summary>
    public static List<SpawnPrefab> Called(this Site site, Trade trade) =>
    [
        .. from step in Enumerable.Reverse(heroTiers)
           let tier = Bestiary.TierFor(step.Hero, site.Island)
           select new SpawnPrefab(Bestiary.Key(Breed.Walker, tier, trade), tier, step.Level),
    ];

    public static List<SceneObject> Points(this Site site, IEnumerable<Vector2> spots) => [.. spots.Select(spot => site.Point("Spawn point", spot))];

    private static T Wave<T>(this Site site, string quest, string message, Vector2[] from, List<WaveSpawnSettings> waves)
        where T : WaveSpawner, new() =>
        site.Point("Wave " + message, default).Add<T>(spawner =>
        {
            if (quest == message) throw new ArgumentException($"The wave {message} would be started again by its own end.");
            spawner.QuestName = quest;
            spawner.QuestMessage = message;
            spawner.generateLoot = true;
            spawner.SpawnPoints = site.Points(from);
            spawner.WaveSpawnSettings = waves;
        });

    private static WaveSpawnSettings Of(Squad[] squads, Tier tier) =>
        new() { EnemySettings = [.. squads.Select(squad => new WaveEnemySettings { Enemy = squad.Key(tier), Count = squad.Count })] };

    private static List<SpawnEnemyPrefab> ByHeroTier(this Site site, Breed breed) =>
        [.. heroTiers.Select(step => new SpawnEnemyPrefab(Bestiary.Key(breed, Bestiary.TierFor(step.Hero, site.Island)), step.Hero))];
}
