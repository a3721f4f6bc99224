/*
 * Feeds queued enemies into the scene as room appears. NoiseController adds template keys through
 * AddEnemyToSpawn, and CheckCountAndSpawnIfNeed passes one key from the queue to Create when the
 * count, the hero and a spawn point allow it. Track puts an enemy into the alive set and listens
 * for its death, which in turn asks for the next one. The record holds just the queue; on opening,
 * TakeUpHunt tracks the enemies that already stand in the scene, so they take up places too.
 */
using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Raids;

/// <summary>Brings in those whom the noise has called, away from the hero and no more than three at a time.</summary>
public sealed class RaidEnemySpawnerBehaviour : RaidSceneRecord<RaidEnemiesSpawner_DataSO>
{
    public const int MAX_ENEMIES_COUNT = 3;

    private const float FromHero = 7.5f, SecondsToNotice = 5;
    private const int Spread = 3;

    private readonly HashSet<BaseCharacterController> alive = [];
    private PlayerMainCharacterController? hero;

    public SceneObject[] pointsSpawn = [];

    /// <summary>The keys of the templates of those who are still to come.</summary>
    public Queue<string> EnemiesQueue { get; } = [];

    /// <summary>
    /// An enemy that vanished without dying stays in the set, and the null test keeps it from
    /// holding a place.
    /// </summary>
    public int CurrentCount => alive.Count(enemy => enemy != null);

    public void AddEnemyToSpawn(string enemy)
    {
        // Of five keys added with nobody alive, the first three can come in at once; the other two
        // wait, one for each death.
        EnemiesQueue.Enqueue(enemy);
        Save();
        CheckCountAndSpawnIfNeed();
    }

    /// <summary>Brings in one at most.</summary>
    public void CheckCountAndSpawnIfNeed()
    {
        if (CurrentCount >= MAX_ENEMIES_COUNT || EnemiesQueue.Count == 0 || hero == null) return;
        var points = Array.FindAll(pointsSpawn, point => Vector3.Distance(point.Position, hero.Position) > FromHero);
        // With every point too near the hero, the key stays queued until another enemy dies or is
        // added.
        if (points.Length == 0) return;
        Create(EnemiesQueue.Dequeue(), Chance.Of(points).Position);
        Save();
    }

    protected override RaidEnemiesSpawner_DataSO CreateSaveState() => new() { enemiesQueue = [.. EnemiesQueue] };

    protected override void Read(RaidEnemiesSpawner_DataSO record)
    {
        foreach (string name in record.enemiesQueue)
            if (Catalogue.Has(name)) EnemiesQueue.Enqueue(name);
            else Log.Warn($"{name} no longer exists, and doesn't come.");
    }

    protected override void Started()
    {
        hero = PlayerMainCharacterController.Instance;
        hero?.OnReanimate += OnReanimatePlayer;
        StartRoutine(TakeUpHunt());
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        hero?.OnReanimate -= OnReanimatePlayer;
    }

    private IEnumerator<Wait> TakeUpHunt()
    {
        yield return Wait.Frame;
        foreach (var enemy in World.FindAll<EnemyCharacterController>()) Track(enemy);
        yield return Wait.Until(() => LocationLoader.Instance is not { IsShown: true });
        yield return Wait.RealSeconds(SecondsToNotice);
        OnReanimatePlayer();
        CheckCountAndSpawnIfNeed();
    }

    private void Create(string template, Vector3 point)
    {
        var spot = point + new Vector3(Chance.Range(-Spread, Spread + 1), 0, Chance.Range(-Spread, Spread + 1));
        // Without walkable ground within 3 of the shifted spot, the enemy stands on the spawn
        // point itself.
        var place = NavQuery.Nearest(spot, Spread, out var ground) ? ground : point;
        var enemy = ComesIn.PutAt(Catalogue.Template(template)!, place, null, GameManager.GetParentOfTag("Enemy")).Need<EnemyCharacterController>();
        Track(enemy);
        SendHunting(enemy);
    }

    private void Track(EnemyCharacterController enemy)
    {
        // Add refuses an enemy that is already tracked, so its death is heard only once.
        if (enemy.IsDead || !alive.Add(enemy)) return;
        enemy.OnDeath += OnEnemyDeath;
        if (enemy is EnemySpecialCharacterController special) After(0, special.StartPeriodicityHealing);
    }

    private void OnEnemyDeath(BaseCharacterController character)
    {
        character.OnDeath -= OnEnemyDeath;
        // Has to come before the check, or the dead enemy would still hold its place and nobody
        // would follow.
        alive.Remove(character);
        CheckCountAndSpawnIfNeed();
    }

    private void OnReanimatePlayer()
    {
        foreach (var enemy in alive.Where(enemy => enemy != null)) SendHunting(enemy);
    }

    private static void SendHunting(BaseCharacterController enemy)
    {
        if (enemy.Object.Get<EnemyMovementController>() is not { } legs) return;
        legs.SearchRange = StartHunting.FarSearchRange;
        legs.isHunting = true;
    }
}
