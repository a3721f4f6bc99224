namespace Tavrel.Game.Interaction;

/// <summary>Ground on which a blast is about to hurt, or still does, for as long as this is switched on. The hero is led to no place to stand there.</summary>
public sealed class BlastArea : Component
{
    private static readonly PerRun<List<BlastArea>> all = new(() => []);

    public float Radius;

    public static bool Holds(Vector3 spot)
    {
        foreach (var area in all.Value)
            if (Vector3.DistanceSquared(area.Position with { Y = spot.Y }, spot) < area.Radius * area.Radius) return true;
        return false;
    }

    protected override void SwitchedOn() => all.Value.Add(this);
    protected override void SwitchedOff() => all.Value.Remove(this);
}
