namespace Tavrel.Engine.Navigation;

/// <summary>
/// A box that is in the way while it is switched on, such as a door or a vehicle that has parked. Switching it costs nothing,
/// and who stands in it can still step out.
/// </summary>
public sealed class NavGate : NavWall
{
    private protected override bool Stays => true;

    /// <summary>An open gate is cut into the mesh too, so that shutting it later costs nothing.</summary>
    protected internal override void Created()
    {
        base.Created();
        Follow(World.System<NavigationSystem>().Mesh);
    }

    protected internal override void SwitchedOn()
    {
        base.SwitchedOn();
        block!.IsShut = true;
    }

    protected internal override void SwitchedOff()
    {
        base.SwitchedOff();
        block!.IsShut = false;
    }

    private protected override NavBlock Add(NavMesh mesh, ReadOnlySpan<Vector2> footprint, float bottom, float top)
    {
        var gate = mesh.AddGate(footprint, bottom, top);
        gate.IsShut = IsActive;
        return gate;
    }
}
