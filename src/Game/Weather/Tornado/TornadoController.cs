/*
 * Deals damage by two routes. The hero and enemies are tracked as they enter and leave the volume,
 * and a Ticker for each kind hurts them in between; buildings are searched for anew each second
 * from Started on. Created makes the tickers that the volume events use, so it must come first.
 * Near the end TornadoMovement is told to head for its exit, where it destroys the object.
 */
using Tavrel.Game.Building;
using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Weather;

/// <summary>Hurts the hero, enemies and buildings in the tornado's volume once a second, and sends it off before its time is up.</summary>
public sealed class TornadoController : Component
{
    private readonly List<SceneObject> enemyObjects = [];
    private readonly List<Collider> touched = [];
    private Ticker heroDamage = null!, enemyDamage = null!;

    /// <summary>In minutes.</summary>
    public float lifeTime = 5;
    public int damageToPlayer = 10, damageToEnemy = 10, damageToBuilding = 10;

    protected override void Created()
    {
        heroDamage = new(this, () => PlayerMainCharacterController.Instance?.HurtBy("Tornado", damageToPlayer));
        enemyDamage = new(this, HurtEnemies);
    }

    protected override void Started()
    {
        // With lifeTime at 5 this comes after 240 seconds, which leaves the last minute for the
        // way out.
        After((lifeTime - 1) * 60, Object.Need<TornadoMovement>().GoToDiePoint);
        Every(1, HurtBuildings);
    }

    protected override void VolumeEntered(Collider other)
    {
        // The Contains check keeps an enemy with several colliders from being listed, and hurt,
        // twice.
        if (other.Object.Tag == "Player") heroDamage.Resume();
        else if (other.Object.Tag == "Enemy" && !enemyObjects.Contains(other.Object))
        {
            enemyObjects.Add(other.Object);
            enemyDamage.Resume();
        }
    }

    protected override void VolumeLeft(Collider other)
    {
        if (other.Object.Tag == "Player") heroDamage.Pause();
        else if (enemyObjects.Remove(other.Object) && enemyObjects.Count == 0) enemyDamage.Pause();
    }

    private void HurtEnemies()
    {
        // Enemies that are gone may not have reported leaving, so they are dropped here. The loop
        // below runs over a copy because damage may change the list.
        enemyObjects.RemoveAll(enemy => enemy == null);
        foreach (var enemy in enemyObjects.ToArray()) enemy.Get<EnemyCharacterController>()?.TakeDamage(damageToEnemy, DamageType.Hit);
        if (enemyObjects.Count == 0) enemyDamage.Pause();
    }

    /// <summary>A volume doesn't notice solids that stand still, so they are looked for.</summary>
    private void HurtBuildings()
    {
        if (BuildingAssistant.Instance is not { } home) return;
        PhysicsQuery.Overlap(Position + Vector3.UnitY * 0.5f, Object.Need<Collider>().Size.X / 2, touched, volumesToo: false);
        // Distinct hits a building once however many of its colliders are touched, and ToArray
        // completes the search before any damage is done.
        foreach (var item in touched.Select(solid => solid.Object.GetInParent<BuildingController>()?.buildingItem).Distinct().ToArray())
            if (item is { BuildingInventoryItem.isCanBeRuined: true, Durability: > 0 }) home.BringDamageBuilding(item, damageToBuilding);
    }

    /// <summary>Ticks once a second while it runs: a second after its first start, and at once after a pause.</summary>
    private sealed class Ticker(Component owner, Action tick)
    {
        private Routine? routine;

        public void Resume()
        {
            // A running routine is left alone, so a second enemy entering does not restart the
            // wait.
            if (routine is null) routine = owner.StartRoutine(Run());
            else if (!routine.IsRunning) routine.Resume();
        }

        public void Pause() => routine?.Stop();

        private IEnumerator<Wait> Run()
        {
            while (true)
            {
                yield return Wait.Seconds(1);
                tick();
            }
        }
    }
}
