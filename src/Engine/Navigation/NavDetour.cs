namespace Tavrel.Engine.Navigation;

/// <summary>A box that one can walk through, but that paths lead round wherever the way round isn't much longer.</summary>
public sealed class NavDetour : NavWall
{
    private const float Toll = 10;

    private protected override NavBlock Add(NavMesh mesh, ReadOnlySpan<Vector2> footprint, float bottom, float top)
    {
        var block = mesh.AddGate(footprint, bottom, top);
        block.Toll = Toll;
        return block;
    }
}
