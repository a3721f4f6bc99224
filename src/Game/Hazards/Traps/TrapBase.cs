using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Hazards;

/// <summary>Keeps one routine running while the hero is in its volume, and one while any enemy is.</summary>
public abstract class TrapBase : Component, IHurtsHero
{
    /// <summary>A trap with this tag lets a hero pass who is sneaking as he enters.</summary>
    public const string SneakPastTag = "Sit_trap";

    private readonly List<EnemyCharacterController> enemyList = [];
    private Routine? pCoroutine, eCoroutine;

    public bool applyDamage, DamagePlayer, DamageEnemy;

    // P is for the hero, E for enemies.
    public int PDamage = 10, EDamage = 10;
    public DamageType PDamageType = DamageType.Hit, EDamageType = DamageType.Hit;

    /// <summary>Is told of everybody whom it strikes.</summary>
    public Action<SceneObject>? Strikes;

    public bool EnableTrap { set => applyDamage = value; }

    /// <summary>Gas is a matter of clothes, not of the right moment.</summary>
    bool IHurtsHero.IsArmed =>
        applyDamage && DamagePlayer && PDamageType != DamageType.ToxicGas && !LetsPass(PlayerMainCharacterController.Instance!);

    protected abstract IEnumerator<Wait> HurtHero(PlayerMainCharacterController hero);
    protected abstract IEnumerator<Wait> HurtEnemies();

    protected void StrikeEnemies()
    {
        foreach (var enemy in enemyList.ToArray())
        {
            enemy.TakeDamage(EDamage, EDamageType);
            Strikes?.Invoke(enemy.Object);
        }
        enemyList.RemoveAll(static enemy => enemy.IsDead);
    }

    protected override void VolumeEntered(Collider other)
    {
        if (DamagePlayer && other.Object.Get<PlayerMainCharacterController>() is { } hero)
        {
            if (LetsPass(hero)) return;
            pCoroutine?.Stop();
            pCoroutine = StartRoutine(HurtHero(hero));
        }
        else if (DamageEnemy && other.Object.Tag == BaseCharacterController.HostileTag && other.Object.Get<EnemyCharacterController>() is { } enemy)
        {
            if (!enemyList.Contains(enemy)) enemyList.Add(enemy);
            if (eCoroutine is not { IsRunning: true }) eCoroutine = StartRoutine(HurtEnemies());
        }
    }

    protected override void VolumeLeft(Collider other)
    {
        if (other.Object.Get<PlayerMainCharacterController>() != null) pCoroutine?.Stop();
        else if (other.Object.Get<EnemyCharacterController>() is { } enemy && enemyList.Remove(enemy) && enemyList.Count == 0) eCoroutine?.Stop();
    }

    protected override void SwitchedOff()
    {
        StopRoutines();
        enemyList.Clear();
    }

    private bool LetsPass(PlayerMainCharacterController hero) => Object.Tag == SneakPastTag && hero.movementController.isSneaking;
}
