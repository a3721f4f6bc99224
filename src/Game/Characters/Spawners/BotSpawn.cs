/*
 * Chooses one bot for the scene when it starts, waits out its delay, then makes a copy far from
 * the hero. Started sets the difficulty, the index and the timer that Frame counts down. When the
 * timer ends, a block by a recent death only starts the delay again; otherwise the visit is used
 * up, whether or not the draw brings a bot. The death of a bot is written down for later visits
 * through OnDeathBot.
 */
using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <param name="prefab">The key of the template.</param>
/// <param name="spawnDelay">In seconds.</param>
public sealed record BotPrefab(DifficultyType difficulty, string prefab, int levelMin, int levelMax, float spawnDelay);

/// <summary>Sends one bot in a visit, from afar. None comes soon after one has killed the hero or, in hard places, has died.</summary>
public sealed class BotSpawn : Component
{
    public const string BotDiedKey = "BotTimeDie";
    private const float Spread = 20, FloorWithin = 5;

    private static readonly TimeSpan afterHeroDied = TimeSpan.FromMinutes(15), afterBotDied = TimeSpan.FromMinutes(30);

    private readonly List<Vector3> posList = [];
    private DifficultyType difficulty;
    private int indexBot = -1;
    private float timer;

    /// <summary>The last that fits difficulty and level counts.</summary>
    public BotPrefab[] BotPrefabsArray = [];
    public float probabilitySpawn = 1;

    public bool spawned { get; private set; }

    private bool IsBlocked
    {
        get
        {
            var now = TrustedClock.UtcNow;
            long killed = PlayerPrefsX.GetLong(SurvivorCharacterController.KilledHeroKey);
            // ToBinary keeps the kind of a time in its top bits, so the longs compare like times
            // only if both are of one kind. A hero killed 10 minutes ago blocks, one killed 20
            // minutes ago doesn't. The second test counts in hard places only.
            return killed > (now - afterHeroDied).ToBinary()
                || difficulty == DifficultyType.Hard && now - GameManager.ReadTimestamp(BotDiedKey, now.AddYears(-1)) < afterBotDied;
        }
    }

    public void Spawn(int indexBot)
    {
        var hero = PlayerMainCharacterController.Instance!.Position;
        var position = Position;
        // Farthest from the hero first; the first point with walkable floor near it wins. If none
        // has any, the spawner's own position stays.
        foreach (var candidate in posList.OrderByDescending(point => Vector3.Distance(point, hero)))
        {
            if (!NavQuery.Nearest(candidate, FloorWithin, out var place, NavQuery.Walkable)) continue;
            position = place;
            break;
        }
        Catalogue.Template(BotPrefabsArray[indexBot].prefab)?.Copy(position, Quaternion.Identity).Need<BaseCharacterController>()
            .OnDeath += OnDeathBot;
    }

    public void OnDeathBot(BaseCharacterController bot)
    {
        if (difficulty == DifficultyType.Hard) GameManager.WriteTimestamp(BotDiedKey, TrustedClock.UtcNow);
    }

    protected override void Started()
    {
        var game = GameManager.Instance!;
        // A grid of three by three, 20 apart: i = 0 gives (-20, -20), 4 the spawner itself, 8
        // gives (20, 20).
        for (int i = 0; i < 9; i++) posList.Add(Position + new Vector3(i / 3 - 1, 0, i % 3 - 1) * Spread);
        if (Object.Scene.Name is "GhostForest" or "LastShelter") difficulty = DifficultyType.Hard;
        else if (game.difficulty == DifficultyType.None) difficulty = DifficultyType.Medium;
        else difficulty = game.difficulty;
        indexBot = Array.FindLastIndex(BotPrefabsArray, bot => bot.difficulty == difficulty && bot.levelMin <= game.LVL && game.LVL <= bot.levelMax);
        // Without a fitting entry the index is -1; counting as spawned keeps Frame from using it.
        spawned = indexBot < 0;
        if (spawned) return;
        timer = BotPrefabsArray[indexBot].spawnDelay;
        this.Preload([BotPrefabsArray[indexBot].prefab]);
    }

    protected override void Frame()
    {
        if (spawned || (timer -= GameTime.Delta) > 0) return;
        timer = BotPrefabsArray[indexBot].spawnDelay;
        spawned = !IsBlocked;
        if (spawned && Chance.Unit <= probabilitySpawn) Spawn(indexBot);
    }
}
