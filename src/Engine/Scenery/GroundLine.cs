namespace Tavrel.Engine.Scenery;

/// <summary>A band through a list of points, lying on the ground: a route, a border.</summary>
public sealed class GroundLine : Component
{
    /// <summary>In the world.</summary>
    public List<Vector3> Points { get; } = [];
    public float Width { get; set; } = 0.12f;
    public Vector3 Colour { get; set; } = Paints.Mustard;
    public float Alpha { get; set; } = 1;

    /// <summary>Length of a dash and the gap after it; 0 for a whole line.</summary>
    public float Dash { get; set; }

    /// <summary>Dashes a second that wander towards the end.</summary>
    public float Speed { get; set; }
}
