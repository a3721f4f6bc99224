namespace Tavrel.Game.Hazards;

/// <param name="LinkedPointsIndex">The points that a leg from this one may lead to.</param>
public sealed record TrapMovePoint(SceneObject Point, List<int> LinkedPointsIndex);

/// <summary>Marks the object that holds the points of a moving trap.</summary>
public sealed class TrapMovePoints : Component;

/// <summary>Moves a trap along a graph of points, taking a random link at each.</summary>
public sealed class RotatingTrapController : Component
{
    private Routine? trapMove;
    private TrapMovePoint? currentMovePoint, nextMovePoint;
    private bool stopTrap;
    private float time;

    /// <summary>Seconds for one leg.</summary>
    public float speed = 5;
    public List<TrapMovePoint> MovePoints = [];

    public bool StopTrap
    {
        set
        {
            stopTrap = value;
            if (!value) RestartTrapMove();
        }
    }

    public void RestartTrapMove()
    {
        if (trapMove is not { IsRunning: true }) trapMove = StartRoutine(Move());
    }

    public void SetMovePoints(List<TrapMovePoint> pointsInfo)
    {
        MovePoints = pointsInfo;
        if (MovePoints.Count >= 2) SetOut();
    }

    public void InitFirstPos()
    {
        if (MovePoints.Count == 0) return;
        currentMovePoint = Chance.Of(MovePoints);
        nextMovePoint = GetNextPoint(currentMovePoint);
        Position = currentMovePoint.Point.Position;
    }

    /// <returns>The point itself when it has no links.</returns>
    public TrapMovePoint GetNextPoint(TrapMovePoint movePoint) =>
        movePoint.LinkedPointsIndex.Count == 0 ? movePoint : MovePoints.ElementAtOrDefault(Chance.Of(movePoint.LinkedPointsIndex)) ?? movePoint;

    protected override void Started() => SetOut();

    private void SetOut()
    {
        time = 0;
        InitFirstPos();
        RestartTrapMove();
    }

    private IEnumerator<Wait> Move()
    {
        while (true)
        {
            yield return Wait.Frame;
            if (stopTrap || currentMovePoint is null || nextMovePoint is null) yield break;
            time += GameTime.Delta / speed;
            Position = Vector3.Lerp(currentMovePoint.Point.Position, nextMovePoint.Point.Position, MathF.Min(time, 1));
            if (time < 1) continue;
            time = 0;
            currentMovePoint = nextMovePoint;
            nextMovePoint = GetNextPoint(currentMovePoint);
        }
    }
}
