namespace Tavrel.Engine.Navigation;

/// <summary>The floors of the world, and everybody who walks on them.</summary>
public sealed class NavigationSystem : WorldSystem
{
    private const int TilesPerFrame = 2;
    private const int StepsPerFrame = 3000; // polygons looked at for paths: about a millisecond

    public NavigationSystem()
    {
        Search = new NavSearch(Mesh);
        Paths = new PathQueue(Search);
        Crowd = new Crowd(Mesh);
    }

    public NavMesh Mesh { get; } = new();
    internal List<NavPart> Parts { get; } = [];
    public NavSearch Search { get; }

    /// <summary>A way of which only the length is asked.</summary>
    public NavPath Measured { get; } = new();
    internal PathQueue Paths { get; }
    internal Crowd Crowd { get; }

    /// <summary>The mesh with all its floors; what else has changed may still wait for its turn.</summary>
    public NavMesh Ready()
    {
        if (Mesh.HasNewFloors) Refresh();
        return Mesh;
    }

    internal void Refresh()
    {
        foreach (var part in Parts) part.Follow(Mesh);
        Mesh.UpdateAll();
    }

    protected internal override void BeforeFrames()
    {
        foreach (var part in Parts) part.Follow(Mesh);
        Ready().Update(TilesPerFrame);
        Paths.Run(StepsPerFrame);
        if (GameTime.Delta > 0) Crowd.Update(GameTime.Delta);
    }
}
