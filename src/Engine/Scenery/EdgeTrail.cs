namespace Tavrel.Engine.Scenery;

/// <summary>What the edge of a weapon leaves in the air: an arc through all places where it was a moment ago.</summary>
public sealed class EdgeTrail : Component
{
    /// <summary>For which it is seen.</summary>
    public const float Seconds = 0.24f;

    /// <summary>How wide it usually is.</summary>
    public const float OfABlade = 0.4f;

    /// <param name="Inwards">The way from the tip to the hand.</param>
    public readonly record struct Point(Vector3 Tip, Vector3 Inwards, double Born);

    /// <summary>The oldest first.</summary>
    public List<Point> Points { get; } = new(32);
    public Vector3 Colour { get; set; } = Paints.Paper;
    public float Width { get; set; } = OfABlade;

    public void Add(Vector3 tip, Vector3 hand, double born) => Points.Add(new(tip, Vector3.Normalize(hand - tip), born));

    protected internal override void LateFrame()
    {
        int old = 0;
        while (old < Points.Count && GameTime.Now - Points[old].Born > Seconds) old++;
        Points.RemoveRange(0, old);
    }
}
