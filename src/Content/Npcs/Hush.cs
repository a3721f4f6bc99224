namespace Tavrel.Content.Npcs;

/// <summary>
/// For some seconds nobody hears anything. Whoever isn't after the hero yet doesn't notice him, wherever he runs and whomever he strikes.
/// </summary>
internal sealed class Hush : Component
{
    private double until;

    /// <summary>How far it reaches.</summary>
    public float Radius { get; set; } = 60;

    public bool IsQuiet => GameTime.Now < until;

    public void Fall(float seconds) => until = Math.Max(until, GameTime.Now + seconds);

    protected override void Frame()
    {
        if (!IsQuiet) return;
        foreach (var one in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (one.OrNone()?.MovementController is EnemyMovementController legs && Vector3.Distance(one.Position, Position) < Radius)
                legs.NoticesNobodyUntil = until;
    }
}
