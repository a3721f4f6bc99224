namespace Tavrel.Engine.Navigation;

/// <summary>For whom a mesh is built. Characters of another girth need a mesh of their own.</summary>
public sealed record NavSettings
{
    public float AgentRadius { get; init; } = 0.4f;
    public float AgentHeight { get; init; } = 1.8f;

    /// <summary>The highest step that is walked over without noticing.</summary>
    public float StepHeight { get; init; } = 0.4f;

    /// <summary>A drop beyond this is a ledge: the mesh keeps an agent's radius away from it.</summary>
    public float LedgeHeight { get; init; } = 1f;

    /// <summary>The side of the squares in which the mesh is rebuilt. Larger ones rebuild slower, smaller ones find paths slower.</summary>
    public float TileSize { get; init; } = 10f;
}
