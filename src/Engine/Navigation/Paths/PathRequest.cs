namespace Tavrel.Engine.Navigation;

/// <summary>
/// A way that is looked for when there is time, a few in each frame. Keep one and ask again and again:
/// until the answer comes, <see cref="Path"/> holds the last one.
/// </summary>
public sealed class PathRequest
{
    public NavPath Path { get; } = new();
    public bool IsPending { get; internal set; }

    public Vector3 From { get; set; }
    public Vector3 To { get; private set; }
    public uint Areas { get; private set; }

    /// <summary>The length of the way, or the largest number when none leads all the way.</summary>
    public float Length => Path.Status == NavPathStatus.Complete ? Path.Length : float.MaxValue;

    public void Ask(Vector3 from, Vector3 to, uint areas = NavQuery.Everywhere)
    {
        From = from;
        To = to;
        Areas = areas;
        if (IsPending) return;
        IsPending = true;
        World.System<NavigationSystem>().Paths.Add(this);
    }

    public void Cancel() => IsPending = false;
}

/// <summary>The requests that wait for a path, served in turn.</summary>
internal sealed class PathQueue(NavSearch search)
{
    private readonly Queue<PathRequest> waiting = [];

    public void Add(PathRequest request) => waiting.Enqueue(request);

    /// <param name="steps">After so many polygons the rest waits for the next frame.</param>
    public void Run(int steps)
    {
        int end = search.Steps + steps;
        while (search.Steps < end && waiting.TryDequeue(out var request))
        {
            if (!request.IsPending) continue;
            request.IsPending = false;
            search.Find(request.From, request.To, request.Areas, request.Path, 2);
        }
    }
}
