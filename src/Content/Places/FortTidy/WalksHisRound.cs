namespace Tavrel.Content.Places;

/// <summary>A guard who goes from one end of his round to the other, and stands there for a moment. Behind his back there is time to get by.</summary>
internal sealed class WalksHisRound : Component
{
    private const float There = 1.4f, SecondsThere = 3.5f;

    private EnemyCharacterController guard = null!;
    private int next;
    private double leaves;

    public Vector2[] Ends = [];

    protected override void Started() => guard = Object.Need<EnemyCharacterController>();

    protected override void Frame()
    {
        if (guard is { IsDead: true } or { movementController.isHunting: true }) return;
        var end = new Vector3(Ends[next].X, Position.Y, Ends[next].Y);
        guard.StartPosition = end;
        if (Vector3.Distance(Position, end) > There) leaves = GameTime.Now + SecondsThere;
        else if (GameTime.Now >= leaves) next = (next + 1) % Ends.Length;
    }
}
