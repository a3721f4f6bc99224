namespace Tavrel.Engine.Interface;

/// <summary>Points of a rectangle, as anchors, pivots and alignments name them.</summary>
public static class Side
{
    public static readonly Vector2
        TopLeft = new(0, 1), Top = new(.5f, 1), TopRight = new(1, 1),
        Left = new(0, .5f), Center = new(.5f, .5f), Right = new(1, .5f),
        BottomLeft = new(0, 0), Bottom = new(.5f, 0), BottomRight = new(1, 0);
}

/// <summary>Distances from the four edges to the inside; negative ones reach beyond them.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public Edges(float all) : this(all, all, all, all) { }

    internal float Before(int axis) => axis == 0 ? Left : Top;
    internal float Both(int axis) => axis == 0 ? Left + Right : Top + Bottom;
}
