namespace Tavrel.Game.Building;

/// <summary>A place where one piece of fixed furniture can hang.</summary>
public sealed class FixedPoint(SceneObject point)
{
    public readonly SceneObject point = point;
    public bool isPlaced;
}

/// <summary>The places of one kind of fixed furniture. They are children of its object.</summary>
public sealed class FurnitureFixedPoints : Component
{
    public List<FixedPoint> points = [];
}
