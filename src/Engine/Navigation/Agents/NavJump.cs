namespace Tavrel.Engine.Navigation;

/// <summary>A way from its object to a place that no floor leads to, such as a leap over a gap or from a ledge.</summary>
public sealed class NavJump : NavPart
{
    private NavLink? link;

    /// <summary>Where one lands, seen from its object.</summary>
    public Vector3 To { get; set; }
    public bool BothWays { get; set; }
    public int Area { get; set; }

    private protected override void Build(NavMesh mesh) => link = mesh.AddLink(Position, Object.ToWorld(To), BothWays, Area);

    private protected override void Clear(NavMesh mesh) => mesh.Remove(link!);
}
