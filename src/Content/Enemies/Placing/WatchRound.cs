namespace Tavrel.Content.Enemies;

/// <summary>
/// Somebody who walks from point to point, round and round, and who goes with him. They leave their round for the hero, and take it up again once
/// they have lost him.
/// </summary>
internal sealed class WatchRound : Component
{
    private const float LooksEvery = 0.3f, AtThePoint = 1.2f, SecondsThere = 3, Stroll = 0.55f, Behind = 1.7f;

    /// <summary>By the names under which the place remembers them. The first leads; whoever is left when he has fallen goes on alone.</summary>
    public string[] Names = [];

    public Vector2[] Points = [];

    private readonly List<EnemyCharacterController> people = [];
    private int next;
    private float stood;

    protected override void Started() => StartRoutine(Walk());

    private IEnumerator<Wait> Walk()
    {
        yield return Wait.Until(static () => LocationManager.Instance is { isInitializationCompleted: true });
        foreach (string name in Names)
            if (World.FindObject(name)?.Get<EnemyCharacterController>() is { IsDead: false } one) people.Add(one);
        while (true)
        {
            people.RemoveAll(static one => one == null || one.IsDead);
            if (people.Count == 0) yield break;
            foreach (var one in people) Keep(one.movementController!);
            if (!people[0].movementController!.isHunting) Lead(people[0]);
            yield return Wait.Seconds(LooksEvery);
        }
    }

    /// <summary>At his own pace only after the hero.</summary>
    private static void Keep(EnemyMovementController legs)
    {
        float pace = legs.isHunting ? 1 : Stroll;
        if (legs.MovingSpeedMultiplayer is 1 or Stroll && legs.MovingSpeedMultiplayer != pace) legs.SetPace(pace);
    }

    private void Lead(EnemyCharacterController first)
    {
        var point = new Vector3(Points[next].X, first.Position.Y, Points[next].Y);
        if (Vector3.Distance(first.Position, point) > AtThePoint) stood = 0;
        else if ((stood += LooksEvery) > SecondsThere)
        {
            next = (next + 1) % Points.Length;
            return;
        }
        first.StartPosition = point;
        for (int i = 1; i < people.Count; i++)
            people[i].StartPosition = first.Position - Vector3.Transform(Vector3.UnitZ, first.Object.Rotation) * (i * Behind);
    }
}
