/*
 * Steers a NavAgent across tornadoPoints, broken up by short random detours. Started places it at
 * spawnPoint and picks the first goal; Frame then tries detours, returns to the goal after each,
 * and moves on when the goal is near or has taken too long. After GoToDiePoint the goal is
 * diePoint, and reaching it destroys the object. HeadOn passes the present goal to the agent, so
 * it must follow a change of goal.
 */
namespace Tavrel.Game.Weather;

/// <summary>Walks the tornado from point to point with small side steps, and at last to its exit.</summary>
public sealed class TornadoMovement : Component
{
    private const float SideStep = 3;

    private readonly NavPath path = new();
    private NavAgent agent = null!;
    private SceneObject? currentPoint, prevPoint, nextPonit;
    private Vector3 rndDestination;
    private bool isMovingToRnd, isNeedToDie;
    private float timer, rndMoveTimer;

    public SceneObject spawnPoint = null!, diePoint = null!;

    /// <summary>At least three.</summary>
    public SceneObject[] tornadoPoints = [];
    public float deltaMoveTime = 3, timeToChangeNextPoint = 15;

    /// <summary>
    /// At most two points are left out, so if all differ at least Length - 2 remain: with five
    /// points, three.
    /// </summary>
    public SceneObject? GetNextPoint() => tornadoPoints.Length < 3 ? null
        : tornadoPoints.Where(point => point != currentPoint && point != prevPoint).ElementAt(Chance.Range(0, tornadoPoints.Length - 2));

    public void GoToNextPoint()
    {
        timer = rndMoveTimer = 0;
        isMovingToRnd = false;
        // The shift must come before GetNextPoint, which leaves out the new currentPoint and
        // prevPoint.
        prevPoint = currentPoint;
        currentPoint = nextPonit;
        nextPonit = GetNextPoint();
        HeadOn();
        Log.Detail("Go to the next point");
    }

    public void GoToDiePoint()
    {
        isNeedToDie = true;
        isMovingToRnd = false;
        HeadOn();
    }

    protected override void Started()
    {
        Object.Position = spawnPoint.Position;
        agent = Object.Need<NavAgent>();
        agent.Enabled = true;
        nextPonit = GetNextPoint();
        HeadOn();
        rndMoveTimer = deltaMoveTime;
    }

    protected override void Frame()
    {
        timer += GameTime.Delta;
        if (!isMovingToRnd && timer >= rndMoveTimer) TrySideStep();
        if (isMovingToRnd && IsWithin(rndDestination, 0.5f))
        {
            isMovingToRnd = false;
            // With deltaMoveTime at 3 the next detour is due 1.5 to 3 seconds from now.
            rndMoveTimer = timer + Chance.Range(deltaMoveTime * 0.5f, deltaMoveTime);
            HeadOn();
        }

        if (isNeedToDie)
        {
            if (IsWithin(diePoint.Position, 10)) Object.Destroy();
        }
        else if (nextPonit != null && (IsWithin(nextPonit.Position, 20) || timer >= timeToChangeNextPoint)) GoToNextPoint();
    }

    private void TrySideStep()
    {
        var wanted = Position + new Vector3(Chance.Range(-SideStep, SideStep), 0, Chance.Range(-SideStep, SideStep));
        // A detour needs a reachable place and a complete path. Otherwise isMovingToRnd stays
        // false and the next frame tries another place.
        if (!NavQuery.Nearest(wanted, 0.1f, out rndDestination) || !agent.FindPath(rndDestination, path)) return;
        isMovingToRnd = path.Status == NavPathStatus.Complete;
        if (isMovingToRnd) agent.Destination = rndDestination;
    }

    private void HeadOn()
    {
        if ((isNeedToDie ? diePoint : nextPonit) is { } goal) agent.Destination = goal.Position;
    }

    /// <summary>
    /// The limit is already squared: 20 means about 4.5 units, and 10 about 3.2.
    /// </summary>
    private bool IsWithin(Vector3 place, float squaredDistance) => Vector3.DistanceSquared(Position, place) <= squaredDistance;
}
