using Tavrel.Game.Characters;
using Tavrel.Game.Hero;

namespace Tavrel.Tournament;

/// <summary>
/// Turns deaths into kills of the tournament, each character once. Enemies that are there when the hero arrives count whoever fells them;
/// any other character only after the hero has hit it.
/// </summary>
public sealed class TournamentKillTracker : Component
{
    private readonly HashSet<BaseCharacterController> _trackedEnemies = new(ReferenceEqualityComparer.Instance);
    private PlayerMainCharacterController? _playerController;
    private bool isInPlace;

    protected override void Frame()
    {
        if (PlayerMainCharacterController.Instance is { } hero && !ReferenceEquals(hero, _playerController))
        {
            _playerController = hero;
            hero.OnDamageDealtActual += (target, _, _, _) => OnPlayerDealtDamage(target);
        }
        if (isInPlace == PlayerMainCharacterController.IsInPlace) return;
        isInPlace = !isInPlace;
        _trackedEnemies.RemoveWhere(enemy => enemy.IsDestroyed);
        if (!isInPlace) return;
        foreach (var enemy in World.FindAll<EnemyCharacterController>())
            if (!enemy.IsDead && _trackedEnemies.Add(enemy)) enemy.OnDeath += OnEnemyDeath;
    }

    private void OnPlayerDealtDamage(BaseCharacterController? target)
    {
        if (target is null or PlayerMainCharacterController || !_trackedEnemies.Add(target)) return;
        if (target.IsDead) TournamentController.Instance?.RegisterKill();
        else target.OnDeath += OnEnemyDeath;
    }

    private void OnEnemyDeath(BaseCharacterController character)
    {
        character.OnDeath -= OnEnemyDeath;
        TournamentController.Instance?.RegisterKill();
    }
}
