namespace Tavrel.Content.Enemies;

/// <summary>Leaves his work when the one beside him goes for the hero.</summary>
internal sealed class Colleague : Component
{
    public EnemyMovementController Other = null!;

    private EnemyMovementController legs = null!;

    /// <summary>The two come together.</summary>
    public static void Pair(SceneObject one, SceneObject other)
    {
        one.Add<Colleague>(him => him.Other = other.Need<EnemyMovementController>());
        other.Add<Colleague>(him => him.Other = one.Need<EnemyMovementController>());
    }

    protected override void Started() => legs = Object.Need<EnemyMovementController>();

    protected override void Frame()
    {
        if (Other.OrNone() is { IsOnHunt: true } && !legs.IsOnHunt) legs.HasTakenDamage = true;
    }
}
