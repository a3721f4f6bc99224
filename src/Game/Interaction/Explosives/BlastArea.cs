namespace Tavrel.Game.Interaction;

/// <summary>Ground on which a blast is about to hurt, or still does, for as long as this is switched on. The use key leads nobody there.</summary>
public sealed class BlastArea : Component
{
    private static readonly PerRun<List<BlastArea>> all = new(() => []);

    public float Radius;

    /// <summary>Whether the spot lies in one, or less than so much beside it.</summary>
    public static bool Holds(Vector3 spot, float margin = 0)
    {
        foreach (var area in all.Value)
        {
            float reach = area.Radius + margin;
            if (Vector3.DistanceSquared(area.Position with { Y = spot.Y }, spot) < reach * reach) return true;
        }
        return false;
    }

    protected override void SwitchedOn() => all.Value.Add(this);
    protected override void SwitchedOff() => all.Value.Remove(this);
}
