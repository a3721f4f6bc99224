namespace Tavrel.Engine.Navigation;

/// <summary>A box that one can walk through, but that paths lead round wherever the way round isn't much longer.</summary>
public sealed class NavDetour : NavWall
{
    private const float Toll = 10;

    /// <summary>
    /// Whoever has this among his areas walks through all the same: a trap is no use if everybody walks round it. <see cref="NavQuery.Harmful"/> or
    /// <see cref="NavQuery.Watched"/>; at 0, everybody keeps clear.
    /// </summary>
    public uint FreeFor
    {
        get;
        set
        {
            field = value;
            block?.FreeFor = value;
        }
    }

    private protected override NavBlock Add(NavMesh mesh, ReadOnlySpan<Vector2> footprint, float bottom, float top)
    {
        var block = mesh.AddGate(footprint, bottom, top);
        block.Toll = Toll;
        block.FreeFor = FreeFor;
        return block;
    }
}
