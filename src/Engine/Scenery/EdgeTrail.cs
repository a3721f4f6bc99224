namespace Tavrel.Engine.Scenery;

/// <summary>What the edge of a weapon leaves in the air: an arc through all places where it was a moment ago.</summary>
public sealed class EdgeTrail : Component
{
    /// <param name="Inwards">The way from the tip to the hand.</param>
    public readonly record struct Point(Vector3 Tip, Vector3 Inwards, double Born);

    /// <summary>The oldest first.</summary>
    public List<Point> Points { get; } = new(32);
    public Vector3 Colour { get; set; } = Paints.Paper;
    public float Width { get; set; } = 0.4f;

    /// <summary>For which it is seen.</summary>
    public float Seconds { get; set; } = 0.24f;

    /// <summary>How much of it is left to see, from 1 while the edge still moves.</summary>
    public float Left => Points.Count == 0 ? 0 : Math.Clamp(1.3f * (1 - (float)(GameTime.Now - Points[^1].Born) / Seconds), 0, 1);

    public void Add(Vector3 tip, Vector3 hand, double born) => Points.Add(new(tip, Vector3.Normalize(hand - tip), born));

    protected internal override void LateFrame()
    {
        int old = 0;
        while (old < Points.Count && GameTime.Now - Points[old].Born > Seconds) old++;
        Points.RemoveRange(0, old);
    }
}
