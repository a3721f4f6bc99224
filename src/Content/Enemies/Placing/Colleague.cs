namespace Tavrel.Content.Enemies;

/// <summary>Leaves his work when the one beside him goes for the hero, or falls.</summary>
internal sealed class Colleague : Component
{
    public EnemyMovementController Other = null!;

    private EnemyMovementController legs = null!;

    /// <summary>All of them come together: each looks at the next, and the last at the first.</summary>
    public static void Join(params SceneObject[] team)
    {
        foreach (var (number, one) in team.Index())
            one.Add<Colleague>(him => him.Other = team[(number + 1) % team.Length].Need<EnemyMovementController>());
    }

    protected override void Started() => legs = Object.Need<EnemyMovementController>();

    protected override void Frame()
    {
        if (Other.OrNone() is not { } other) return;
        bool hasFallen = other.characterController.IsDead;
        if ((other.IsOnHunt || hasFallen) && !legs.IsOnHunt) legs.HasTakenDamage = true;
        Enabled = !hasFallen; // or he would never give up
    }
}
