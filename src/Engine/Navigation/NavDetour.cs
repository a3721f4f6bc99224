namespace Tavrel.Engine.Navigation;

/// <summary>A box that one can walk through, but that paths lead round wherever the way round isn't much longer.</summary>
public sealed class NavDetour : NavWall
{
    private const float Toll = 10;

    /// <summary>
    /// Whether only those keep clear of it whose areas leave out <see cref="NavQuery.Harmful"/>: a trap is no use if everybody walks round it.
    /// </summary>
    public bool IsHarmful
    {
        get;
        set
        {
            field = value;
            block?.FreeFor = FreeFor;
        }
    }

    private uint FreeFor => IsHarmful ? NavQuery.Harmful : 0;

    private protected override NavBlock Add(NavMesh mesh, ReadOnlySpan<Vector2> footprint, float bottom, float top)
    {
        var block = mesh.AddGate(footprint, bottom, top);
        block.Toll = Toll;
        block.FreeFor = FreeFor;
        return block;
    }
}
