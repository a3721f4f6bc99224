namespace Tavrel.Engine.Navigation;

/// <summary>Moves all agents: along their paths, around each other, and apart where they touch.</summary>
internal sealed class Crowd(NavMesh mesh)
{
    private readonly List<NavAgent> agents = [];
    private readonly List<NavObstacle> obstacles = [];
    private readonly CrowdAvoidance sense = new();
    private int seenVersion;

    public void Add(NavAgent agent) => agents.Add(agent);
    public void Remove(NavAgent agent) => agents.Remove(agent);

    public void Add(NavObstacle obstacle) => obstacles.Add(obstacle);
    public void Remove(NavObstacle obstacle) => obstacles.Remove(obstacle);

    public void Update(float time)
    {
        if (seenVersion != mesh.Version) FollowMesh();
        foreach (var obstacle in obstacles) obstacle.Place = obstacle.Position;
        foreach (var agent in agents)
        {
            agent.Follow();
            agent.Wish = FollowPath(agent);
        }
        foreach (var agent in agents) agent.Choice = sense.Choose(agent, agents, obstacles);
        foreach (var agent in agents) Move(agent, time);
        PushApart(time);
        foreach (var agent in agents)
        {
            agent.Report(time);
            agent.Settle();
            if (agent.TurnsItself) Turn(agent, time);
        }
    }

    public Vector3 Past(NavObstacle member, Vector3 step)
    {
        member.Place = member.Position;
        foreach (var other in obstacles)
        {
            if (other == member || !member.IsLevelWith(other)) continue;
            var apart = member.WayFrom(other);
            if (apart.Length() is > 0.01f and var gap && gap < member.Radius + other.Radius && Vector3.Dot(step, apart) is < 0 and var into) step -= apart * (into / (gap * gap));
        }
        return step;
    }

    internal static Vector2 Plane(Vector3 vector) => new(vector.X, vector.Z);

    // Tiles have been rebuilt: agents need a new footing, and perhaps a new path.
    private void FollowMesh()
    {
        seenVersion = mesh.Version;
        foreach (var agent in agents)
        {
            if (agent.Footing.Polygon == null)
            {
                agent.FindFooting(mesh);
                continue;
            }
            if (agent is { Link: not null, Landing: { } end })
            {
                if (!end.Polygon.IsAlive && mesh.FindNearest(end.Position, 2, agent.Areas, out end)) agent.Landing = end;
            }
            else if (agent.Landing != null || !agent.Footing.Polygon.IsAlive) GetBackOnGround(agent);
            if (agent.HasPath && !agent.Path.IsStillOpen(agent.Areas)) agent.AskAgain();
        }
    }

    // From where it stands, however often the thing moves meanwhile: else whoever carries one would take the agent along.
    private void GetBackOnGround(NavAgent agent)
    {
        if (!mesh.FindNearest(agent.Place, 2, agent.Areas, out var ground)) return;
        bool isThere = Vector3.DistanceSquared(ground.Position, agent.Place) < 1e-4f;
        agent.Landing = isThere ? null : ground;
        if (isThere) agent.Stand(ground);
    }

    private static Vector2 FollowPath(NavAgent agent)
    {
        if (!agent.HasPath || agent.IsStopped || agent.Landing != null || agent.Footing.Polygon == null) return default;
        agent.Left = agent.RemainingDistance - agent.StoppingDistance;
        if (agent.Left <= 0.01f) return default;
        TurnCorner(agent);
        if (agent.Landing != null) return default;
        var to = Plane(agent.Path.Corners[agent.NextCorner].Position - agent.Place);
        float distance = to.Length();
        if (distance < 1e-4f) return default;
        return to * (Math.Min(agent.Speed, MathF.Sqrt(2 * agent.Acceleration * agent.Left)) / distance);
    }

    private static void Move(NavAgent agent, float time)
    {
        if (agent.Landing is { } landing)
        {
            bool isSteered = agent.Link == null && agent.ByHand != default;
            if (!isSteered && (agent.Link == null || agent.JumpsItself)) Cross(agent, landing, time);
            else agent.Drive = default;
            return;
        }
        var change = agent.Choice - agent.Drive;
        float most = agent.Acceleration * time;
        agent.Drive += change.Length() > most ? Vector2.Normalize(change) * most : change;
        if (agent.Footing.Polygon == null || (agent.Drive == default && agent.Wish == default)) return;
        var start = agent.Place;
        agent.Stand(NavWalk.Slide(agent.Footing, Plane(start) + agent.Drive * time, agent.Areas));
        agent.Drive = Plane(agent.Place - start) / time;

        // Pushed behind a wall or held up in a crowd: another path may help.
        bool isStuck = agent.Drive.LengthSquared() < 0.04f * agent.Wish.LengthSquared();
        agent.HeldUp = Math.Clamp(agent.HeldUp + (isStuck ? time : -time), 0, 2);
        agent.StuckTime = isStuck ? agent.StuckTime + time : 0;
        if (agent.StuckTime > 0.5f) agent.AskAgain();
    }

    // In a crowd an agent may never reach the corner itself. As soon as it sees the next corner, it goes there.
    private static void TurnCorner(NavAgent agent)
    {
        var corners = agent.Path.Corners;
        while (agent.NextCorner < corners.Count - 1)
        {
            var corner = corners[agent.NextCorner];
            float distance = Vector2.Distance(Plane(corner.Position), Plane(agent.Place));
            bool isThere = distance < Math.Max(0.05f, agent.Speed * GameTime.Delta);
            if (!isThere && (corner.Link != null || distance > 2 || !Sees(agent, corners[agent.NextCorner + 1].Position))) return;
            agent.NextCorner++;
            if (corner.Link == null) continue;
            agent.Link = corner.Link;
            foreach (var portal in agent.Path.Portals)
                if (portal.Link == corner.Link) agent.Landing = new NavPoint(portal.Left, portal.To);
            return;
        }
    }

    /// <summary>
    /// Paths run along the edge of a <see cref="NavDetour"/>, and whoever follows one may stand a hair inside. He looks from a step further on: if that is
    /// still inside, the straight way would lead through it.
    /// </summary>
    private static bool Sees(NavAgent agent, Vector3 corner)
    {
        const float Step = 0.1f;
        var (start, way) = (agent.Footing, Plane(corner - agent.Place));
        if (IsInDetour(start, agent.Areas) && way.Length() > Step)
        {
            NavWalk.GoStraight(start, Plane(agent.Place) + way * (Step / way.Length()), agent.Areas, out start, out _);
            if (IsInDetour(start, agent.Areas)) return false;
        }
        return NavWalk.GoStraight(start, Plane(corner), agent.Areas, out var end, out _, keepsClear: true) && Math.Abs(end.Position.Y - corner.Y) < 0.1f;
    }

    private static bool IsInDetour(NavPoint place, uint areas) => place.Polygon.TollFor(areas) > 1;

    /// <summary>Goes straight to its landing, over whatever lies between.</summary>
    private static void Cross(NavAgent agent, NavPoint landing, float time)
    {
        var way = landing.Position - agent.Place;
        float length = way.Length(), step = agent.Speed * time;
        if (length > step)
        {
            agent.Drive = Plane(way) * (agent.Speed / length);
            agent.Place += way * (step / length);
            return;
        }
        agent.Stand(landing);
        agent.Link = null;
        agent.Landing = null;
    }

    private static void Turn(NavAgent agent, float time)
    {
        if (agent.Drive.LengthSquared() < 0.01f) return;
        float yaw = agent.Object.Yaw, most = agent.TurnSpeed * time;
        float turn = Objects.Euler.Between(yaw, Objects.Euler.Yaw(new Vector3(agent.Drive.X, 0, agent.Drive.Y)));
        if (MathF.Abs(turn) > 0.1f) agent.Object.Yaw = yaw + Math.Clamp(turn, -most, most);
    }

    // Avoidance keeps distances most of the time. This is for the rest: nobody stands inside another.
    private void PushApart(float time)
    {
        for (int i = 0; i < agents.Count; i++)
        {
            var agent = agents[i];
            if (agent.Footing.Polygon == null || agent.Landing != null) continue;
            for (int j = i + 1; j < agents.Count; j++)
            {
                var other = agents[j];
                if (other.Footing.Polygon == null || other.Landing != null) continue;
                var push = Overlap(agent, other, i);
                if (push == default) continue;
                float share;
                if (agent.Priority == other.Priority) share = 0.5f;
                else if (agent.Priority > other.Priority) share = 1;
                else share = 0;
                Push(agent, -push * share);
                Push(other, push * (1 - share));
            }
            if (agent.StandsFirm) continue;
            foreach (var obstacle in obstacles)
            {
                var push = Overlap(agent, obstacle, i);
                if (push == default) continue;
                // An agent that is steered by hand must never get stuck among others that stand: it goes round, or squeezes through at half its speed.
                // Who walks by himself is kept out, whatever his speed.
                float most = Math.Max(0.5f * agent.ByHand.Length(), (1 + agent.Drive.Length()) * time);
                Push(agent, push.Length() > most ? Vector2.Normalize(push) * -most : -push);
                Push(agent, WayRound(agent, obstacle, Vector2.Normalize(push)));
            }
        }
    }

    /// <summary>
    /// What an agent loses by running against somebody, it goes to the side: the one that it leans to, or the nearer end of a long body.
    /// </summary>
    /// <param name="ahead">Towards him.</param>
    private static Vector2 WayRound(NavAgent agent, CrowdMember other, Vector2 ahead)
    {
        var step = Plane(agent.ByHand);
        float lost = Vector2.Dot(step, ahead);
        if (lost <= 0) return default;
        var aside = new Vector2(-ahead.Y, ahead.X);
        float lean = Vector2.Dot(step, aside) / step.Length() + Vector2.Dot(Plane(agent.Place - other.Place), aside);
        return aside * (lean < 0 ? -lost : lost);
    }

    /// <summary>Two agents that have blocked each other in a narrow door for too long may pass through each other.</summary>
    internal static bool LetPass(NavAgent agent, CrowdMember other) =>
        other is NavAgent second && Math.Max(agent.HeldUp, second.HeldUp) > 1 && Vector2.Dot(agent.Wish, other.Wish) < 0;

    private static Vector2 Overlap(NavAgent agent, CrowdMember other, int number)
    {
        var apart = other.SpineAt(agent) - agent.SpineAt(other);
        float radii = agent.Radius + other.Radius, distance = apart.LengthSquared();
        if (distance >= radii * radii || !agent.IsLevelWith(other) || ReferenceEquals(agent.Object, other.Object)) return default;
        if (agent.Avoidance == Avoidance.None || other is NavAgent { Avoidance: Avoidance.None } || LetPass(agent, other)) return default;
        distance = MathF.Sqrt(distance);
        // Two in the same place part in a direction of their own.
        var way = distance > 1e-3f ? apart / distance : new Vector2(MathF.Cos(number), MathF.Sin(number));
        return way * (radii - distance);
    }

    private static void Push(NavAgent agent, Vector2 offset)
    {
        if (offset != default) agent.Stand(NavWalk.Slide(agent.Footing, Plane(agent.Place) + offset, agent.Areas));
    }
}
