namespace Tavrel.Game.Round;

/// <summary>A dry circle on the sheet; its middle counts from that of the sheet, to the right and up.</summary>
public readonly record struct Point(string name, Vector3 pos, float radius)
{
    public bool Holds(Point other) => radius >= Vector3.Distance(pos, other.pos) + other.radius;
}
