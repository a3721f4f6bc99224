namespace Tavrel.Content.Enemies;

/// <summary>Whom the place remembers unhurt, from before he grew stronger, isn't wounded now.</summary>
internal sealed class HasGrownSince : Component
{
    /// <summary>All that he had then.</summary>
    public int Health;

    protected override void Started()
    {
        var enemy = Object.Need<EnemyCharacterController>();
        if (enemy.Health == Health) enemy.SetHealth(enemy.StartHealth);
    }
}
