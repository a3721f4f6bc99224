namespace Tavrel.Engine.Navigation;

/// <summary>Looks ahead for an agent, and finds it a velocity with which it runs into nobody.</summary>
internal sealed class CrowdAvoidance
{
    private const float Foresight = 1.5f; // seconds within which a collision matters
    private const int MostNeighbours = 6;

    /// <summary>Kept between two who pass each other, but not by one who can't get on.</summary>
    private const float ElbowRoom = 0.2f;

    private static readonly float[] turns = [0, 0.3f, -0.3f, 0.65f, -0.65f, 1.1f, -1.1f, 1.7f, -1.7f];

    private readonly List<(float Distance, CrowdMember Member)> near = [];

    public Vector2 Choose(NavAgent agent, List<NavAgent> agents, List<NavObstacle> obstacles)
    {
        if (agent.Wish == default || agent.Avoidance == Avoidance.None) return agent.Wish;
        near.Clear();
        foreach (var other in agents) Notice(agent, other);
        foreach (var other in obstacles) Notice(agent, other);
        return near.Count > 0 ? Avoid(agent) : agent.Wish;
    }

    private void Notice(NavAgent agent, CrowdMember other)
    {
        float reach = 2 * agent.Speed * Foresight;
        float distance = Vector2.DistanceSquared(Crowd.Plane(other.Place), Crowd.Plane(agent.Place));
        if (distance > reach * reach || ReferenceEquals(other.Object, agent.Object)) return;
        if (!agent.IsLevelWith(other) || other is NavAgent { Avoidance: Avoidance.None } || Share(agent, other) == 0 || Crowd.LetPass(agent, other))
            return;
        int most = agent.Avoidance == Avoidance.Low ? MostNeighbours / 2 : MostNeighbours, at = near.Count;
        while (at > 0 && near[at - 1].Distance > distance) at--;
        if (at >= most) return;
        near.Insert(at, (distance, other));
        if (near.Count > most) near.RemoveAt(most);
    }

    /// <summary>
    /// Which part of the evasion falls to an agent: none, half, or all of it. Of two who go the same
    /// way, the one in front has the right of way: without that rule, crowds lock up in doors.
    /// </summary>
    private static float Share(NavAgent agent, CrowdMember other)
    {
        if (other.Rank != agent.Rank) return other.Rank < agent.Rank ? 1 : 0;
        if (other.Wish == default) return 1;
        if (Vector2.Dot(agent.Wish, other.Wish) <= 0) return 0.5f;
        return other.Left < agent.Left ? 1 : 0;
    }

    // Tries some directions and speeds, and takes the one that strays least and collides latest.
    private Vector2 Avoid(NavAgent agent)
    {
        Vector2 wish = agent.Wish, best = wish;
        float least = Cost(agent, wish);
        if (least <= 0) return wish;
        foreach (float turn in turns)
        {
            var (sin, cos) = MathF.SinCos(turn);
            var turned = new Vector2(wish.X * cos - wish.Y * sin, wish.X * sin + wish.Y * cos);
            for (float speed = 1; speed > 0.3f; speed -= 0.35f)
            {
                float cost = Cost(agent, turned * speed);
                if (cost < least)
                {
                    best = turned * speed;
                    least = cost;
                }
            }
        }
        // Waiting is worth it while others are on their way, but not before those who stand.
        bool mayWait = near[0].Member is not NavObstacle;
        return mayWait && Cost(agent, default) < least ? default : best;
    }

    private float Cost(NavAgent agent, Vector2 velocity)
    {
        float soonest = Foresight;
        foreach (var (_, other) in near)
        {
            var relative = (velocity - agent.Pace) / Share(agent, other) + agent.Pace - other.Pace;
            var apart = Crowd.Plane(other.Place - agent.Place);
            float radii = agent.Radius + other.Radius;
            float room = agent.HeldUp > 0 ? 0 : Math.Clamp(apart.Length() - radii - 0.05f, 0, ElbowRoom);
            float time = TimeToTouch(apart, relative, radii + room);
            soonest = Math.Min(soonest, time);
        }
        float danger = Foresight / Math.Max(soonest, 0.05f) - 1;
        return Vector2.Distance(velocity, agent.Wish) / agent.Speed + 0.4f * danger;
    }

    private static float TimeToTouch(Vector2 apart, Vector2 velocity, float radius)
    {
        float closing = Vector2.Dot(apart, velocity);
        if (closing <= 0) return float.MaxValue;
        float gap = apart.LengthSquared() - radius * radius;
        if (gap <= 0) return 0;
        float speed = velocity.LengthSquared(), root = closing * closing - speed * gap;
        return root <= 0 ? float.MaxValue : (closing - MathF.Sqrt(root)) / speed;
    }
}
