namespace Tavrel.Game.Hero;

/// <summary>
/// A round piece of ground on which a camera sees the hero, for as long as this is switched on. His ways go round it. Where none does, he goes
/// only once he has been asked twice.
/// </summary>
public sealed class WatchedGround : Component
{
    /// <summary>So far from its edge nothing of him is seen.</summary>
    private const float Margin = 0.4f;

    private const int Corners = 12;

    private static readonly PerRun<List<WatchedGround>> all = new(() => []);

    private NavDetour? detour;

    public float Radius;

    public bool Holds(Vector3 place) => Vector3.Distance(place with { Y = Position.Y }, Position) < Radius;

    /// <summary>The first that the way touches, but for one on which he stands already.</summary>
    public static WatchedGround? On(NavPath way, Vector3 from)
    {
        foreach (var ground in all.Value)
            if (ground.Holds(way.NearestTo(ground.Position)) && !ground.Holds(from)) return ground;
        return null;
    }

    protected override void SwitchedOn()
    {
        all.Value.Add(this);
        detour ??= Object.Add<NavDetour>(ring =>
        {
            float apart = (Radius + Margin) / MathF.Cos(MathF.PI / Corners);
            ring.Outline = [.. Enumerable.Range(0, Corners).Select(corner =>
                Object.ToLocal(Position + Vector3.Transform(Vector3.UnitZ * apart, Euler.Of(corner * 360f / Corners))))];
            ring.Size = new(0, 3, 0);
            ring.FreeFor = NavQuery.Watched;
        });
        detour.Enabled = true;
    }

    protected override void SwitchedOff()
    {
        all.Value.Remove(this);
        detour.OrNone()?.Enabled = false;
    }
}
