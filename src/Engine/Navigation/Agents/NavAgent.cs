namespace Tavrel.Engine.Navigation;

/// <summary>How much trouble an agent takes to walk around others.</summary>
public enum Avoidance { None, Low, High }

/// <summary>
/// Walks over the floors of the scene: to its <see cref="Destination"/> by itself, or step by step with <see cref="Move"/>.
/// Switch it off before its object is placed by other means.
/// </summary>
public sealed class NavAgent : CrowdMember
{
    private PathRequest request = new();
    private NavPath path = new();
    private Vector3 goal, velocity;
    private int seenMoves;

    public float Speed { get; set; } = 3.5f;
    public float Acceleration { get; set; } = 12;

    /// <summary>How far from its destination it stops.</summary>
    public float StoppingDistance { get; set; }

    /// <summary>The agent with the smaller number keeps its way, and the others go around it. With equal numbers both avoid each other.</summary>
    public int Priority { get; set; } = 50;

    /// <summary>Where it may walk, one bit for each area.</summary>
    public uint Areas { get; set; } = NavQuery.Everywhere;
    public Avoidance Avoidance { get; set; } = Avoidance.High;

    /// <summary>Whether it turns its object to where it goes.</summary>
    public bool TurnsItself { get; set; } = true;

    /// <summary>In degrees a second.</summary>
    public float TurnSpeed { get; set; } = 540;

    /// <summary>Brakes and waits, but keeps its path.</summary>
    public bool IsStopped { get; set; }

    /// <summary>No <see cref="NavObstacle"/> pushes it away, even if it stands in one.</summary>
    public bool StandsFirm { get; set; }

    public Vector3 Velocity
    {
        get => velocity;
        set
        {
            velocity = value;
            Drive = Crowd.Plane(value);
        }
    }

    /// <summary>Whether it has found a floor to stand on.</summary>
    public bool IsOnMesh => IsActive && Footing.Polygon != null;

    /// <summary>Where it walks by itself. The path is found a little later.</summary>
    public Vector3 Destination
    {
        get => goal;
        set
        {
            goal = value;
            request.Ask(Footing.Position, value, Areas);
            IsPathPending = true;
        }
    }

    /// <summary>A destination has been set and its path is not found yet.</summary>
    public bool IsPathPending { get; private set; }
    public NavPathStatus PathStatus => path.Status;
    public bool HasPath => NextCorner < path.Corners.Count;

    /// <summary>The jump that it is on, if any: time for the right animation.</summary>
    public NavLink? Link { get; internal set; }

    /// <summary>Where that jump ends.</summary>
    public Vector3 JumpEnd => Landing?.Position ?? Position;

    /// <summary>Otherwise it waits before each jump: the game moves its object over and then calls <see cref="CompleteJump"/>.</summary>
    public bool JumpsItself { get; set; } = true;

    /// <summary>The length of the way that is left.</summary>
    public float RemainingDistance
    {
        get
        {
            float distance = 0;
            var from = Footing.Position;
            for (int i = NextCorner; i < path.Corners.Count; i++)
            {
                distance += Vector3.Distance(from, path.Corners[i].Position);
                from = path.Corners[i].Position;
            }
            return distance;
        }
    }

    /// <summary>The next corner of its path that is more than a little away: what to face while walking.</summary>
    public Vector3? NextTurn(float beyond)
    {
        for (int i = NextCorner; i < path.Corners.Count; i++)
            if (Vector3.Distance(Position, path.Corners[i].Position) > beyond) return path.Corners[i].Position;
        return null;
    }

    /// <summary>Finds a way from where it stands at once.</summary>
    /// <returns>Whether it leads all the way.</returns>
    public bool FindPath(Vector3 to, NavPath found) => IsOnMesh && NavQuery.Find(Position, to, found, Areas);

    /// <summary>Follows a path that was found before.</summary>
    public bool TakePath(NavPath found)
    {
        if (found.Status == NavPathStatus.Invalid) return false;
        ResetPath();
        path.CopyFrom(found);
        goal = found.Corners[^1].Position;
        NextCorner = 1;
        return true;
    }

    public void ResetPath()
    {
        request.Cancel();
        IsPathPending = false;
        path.Clear();
        NextCorner = 0;
    }

    /// <summary>Goes a step by hand, and slides along the walls in its way.</summary>
    public void Move(Vector3 offset)
    {
        if (!IsOnMesh) return;
        Follow();
        var start = Place;
        if (Landing != null && Link == null) StepOut(offset);
        else Stand(NavWalk.Slide(Footing, Crowd.Plane(start + offset), Areas));
        ByHand += Place - start;
        Settle();
    }

    /// <summary>
    /// A thing was put down where it stands. It gets out of that the way it is steered, or where nothing but wall is that way, to the nearest ground.
    /// </summary>
    private void StepOut(Vector3 offset)
    {
        const float Farthest = 2, Grain = 0.1f;
        float step = offset.Length();
        if (step == 0) return;
        var mesh = World.System<NavigationSystem>().Ready();
        for (float far = Grain; far < Farthest; far += Grain)
        {
            if (!mesh.FindNearest(Place + offset * (far / step), Grain, Areas, out var ahead)) continue;
            Landing = ahead;
            break;
        }
        var ground = Landing!.Value;
        var way = ground.Position - Place;
        if (way.Length() > step) Place += way * (step / way.Length());
        else
        {
            Stand(ground);
            Landing = null;
        }
    }

    /// <summary>Puts it elsewhere at once. False when there is nowhere to stand within 1 unit.</summary>
    public bool Warp(Vector3 position)
    {
        if (!World.System<NavigationSystem>().Ready().FindNearest(position, 1, Areas, out var place)) return false;
        ResetPath();
        Link = null;
        Landing = null;
        Stand(place);
        Settle();
        return true;
    }

    public void CompleteJump()
    {
        if (Link == null || Landing is not { } end) return;
        Stand(end);
        Link = null;
        Landing = null;
        Settle();
    }

    /// <summary>Whether one can walk there in a straight line.</summary>
    public bool Sees(Vector3 place) => IsOnMesh && NavQuery.IsClear(Position, place, out _, Areas);

    protected internal override void Created()
    {
        request = new();
        path = new();
    } // a copy must not share them

    protected internal override void SwitchedOn()
    {
        var system = World.System<NavigationSystem>();
        Footing = default;
        FindFooting(system.Ready());
        system.Crowd.Add(this);
    }

    protected internal override void SwitchedOff()
    {
        ResetPath();
        Velocity = default;
        World.System<NavigationSystem>().Crowd.Remove(this);
    }

    // ---- For the crowd ----

    internal NavPoint Footing;
    internal int NextCorner;
    internal float StuckTime, HeldUp;

    /// <summary>Where it gets back on the mesh: at the end of a jump, or when a wall has sprung up where it stands.</summary>
    internal NavPoint? Landing;

    /// <summary>How far it was moved by hand since the last frame.</summary>
    internal Vector3 ByHand;

    /// <summary>The velocity with which it follows its path.</summary>
    internal Vector2 Drive;

    /// <summary>What is left of that once it avoids the others.</summary>
    internal Vector2 Choice;

    internal NavPath Path => path;
    internal override Vector2 Pace => Crowd.Plane(velocity);
    internal override int Rank => Priority;

    internal void Stand(NavPoint place)
    {
        Footing = place;
        Place = place.Position;
    }

    /// <summary>Looks whether the object was placed by other means, and whether a path has come.</summary>
    internal void Follow()
    {
        if (seenMoves != Object.Moves)
        {
            seenMoves = Object.Moves;
            if (Link != null && !JumpsItself) Place = Position;
            else if (Vector3.DistanceSquared(Position, Place) > 1e-6f) FindFooting(World.System<NavigationSystem>().Ready());
        }
        if (!IsPathPending) return;
        if (request.IsPending) request.From = (Landing ?? Footing).Position;
        else
        {
            IsPathPending = false;
            StuckTime = 0;
            path.CopyFrom(request.Path);
            NextCorner = 1;
        }
    }

    /// <summary>Looks for a new way to the same place.</summary>
    internal void AskAgain()
    {
        if (!IsPathPending && HasPath) Destination = goal;
    }

    internal void FindFooting(NavMesh mesh)
    {
        Link = null;
        Landing = null;
        if (mesh.FindNearest(Position, 1, Areas, out var found)) Stand(found);
        else
        {
            Footing = default;
            Place = Position;
        }
        Settle();
    }

    /// <summary>Brings the object to where the agent is.</summary>
    internal void Settle()
    {
        if (Position != Place) Position = Place;
        _ = Position; // only a place that has been looked at counts its next move
        seenMoves = Object.Moves;
    }

    internal void Report(float time)
    {
        velocity = new Vector3(Drive.X, 0, Drive.Y) + ByHand / time;
        ByHand = default;
    }
}
