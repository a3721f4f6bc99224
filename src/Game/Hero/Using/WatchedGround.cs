namespace Tavrel.Game.Hero;

/// <summary>A round piece of ground on which a camera sees the hero, for as long as this is switched on. No held key leads him over it.</summary>
public sealed class WatchedGround : Component
{
    private static readonly PerRun<List<WatchedGround>> all = new(() => []);

    public float Radius;

    /// <summary>The first that the way touches.</summary>
    public static WatchedGround? On(NavPath way)
    {
        foreach (var ground in all.Value)
        {
            var nearest = way.NearestTo(ground.Position);
            if (Vector3.Distance(nearest, ground.Position with { Y = nearest.Y }) < ground.Radius) return ground;
        }
        return null;
    }

    protected override void SwitchedOn() => all.Value.Add(this);
    protected override void SwitchedOff() => all.Value.Remove(this);
}
