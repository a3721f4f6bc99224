namespace Tavrel.Content.Enemies;

/// <summary>Leaves his work when one of those beside him goes for the hero.</summary>
internal sealed class Colleague : Component
{
    public EnemyMovementController[] Team = [];

    private EnemyMovementController legs = null!;

    /// <summary>All of them come together.</summary>
    public static void Join(params SceneObject[] team)
    {
        var all = Array.ConvertAll(team, static one => one.Need<EnemyMovementController>());
        foreach (var one in team) one.Add<Colleague>(him => him.Team = all);
    }

    protected override void Started() => legs = Object.Need<EnemyMovementController>();

    protected override void Frame()
    {
        if (!legs.IsOnHunt && Array.Exists(Team, static one => one.OrNone() is { IsOnHunt: true, characterController.IsDead: false })) legs.HasTakenDamage = true;
    }
}
