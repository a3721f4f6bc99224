namespace Tavrel.Engine.Navigation;

/// <summary>Pulls a way tight, like a string: looks through its passages as through a funnel, and makes a corner where the two sides cross.</summary>
internal struct Funnel
{
    private readonly List<NavPortal> passages;
    private readonly List<NavCorner> corners;

    /// <summary>The last corner, from which the passages are seen, and the nearest ends that narrow the view.</summary>
    private Vector3 apex, left, right;

    /// <summary>The passages to which those two ends belong. The view goes on behind them once they have become a corner.</summary>
    private int leftAt = -1, rightAt = -1;

    private int next;

    private Funnel(Vector3 start, NavPath path)
    {
        passages = path.Portals;
        corners = path.Corners;
        apex = left = right = start;
        corners.Add(new NavCorner(start));
    }

    public static void Tighten(Vector3 start, Vector3 goal, NavPath path)
    {
        var funnel = new Funnel(start, path);
        do funnel.LookThroughAll();
        while (funnel.TurnsBefore(goal));
        funnel.Add(goal, null);
    }

    /// <summary>Positive when the way from a by b to c turns left, seen from above.</summary>
    public static float Turn(Vector3 a, Vector3 b, Vector3 c) =>
        (b.X - a.X) * (c.Z - a.Z) - (b.Z - a.Z) * (c.X - a.X);

    private void LookThroughAll()
    {
        while (next < passages.Count)
        {
            if (passages[next].Link is { } link) Jump(link);
            else Narrow();
        }
    }

    /// <summary>The string runs straight to where the jump begins, and starts anew where it lands.</summary>
    private void Jump(NavLink link)
    {
        Vector3 takeOff = passages[next].Right, landing = passages[next].Left;
        if (TurnsBefore(takeOff)) return;
        Add(takeOff, link);
        corners.Add(new NavCorner(landing));
        apex = left = right = landing;
        leftAt = rightAt = next++;
    }

    /// <summary>Narrows the view by the next passage, or turns where that lies out of sight.</summary>
    private void Narrow()
    {
        int at = next++;
        Vector3 nextRight = passages[at].Right, nextLeft = passages[at].Left;

        // An agent that stands in a passage is through it already. The passage's ends lie straight to both sides of it and make no funnel.
        if (IsSame(apex, left) && IsSame(apex, right) && IsBetween(apex, nextRight, nextLeft)) return;
        if (Turn(apex, right, nextRight) >= 0)
        {
            if (!IsSame(apex, right) && Turn(apex, left, nextRight) >= 0)
            {
                TurnAt(left, leftAt);
                return;
            }
            right = nextRight;
            rightAt = at;
        }
        if (Turn(apex, left, nextLeft) > 0) return;
        if (!IsSame(apex, left) && Turn(apex, right, nextLeft) <= 0)
        {
            TurnAt(right, rightAt);
            return;
        }
        left = nextLeft;
        leftAt = at;
    }

    /// <summary>Makes a corner if one side of the view hides the point.</summary>
    private bool TurnsBefore(Vector3 point)
    {
        if (!IsSame(apex, right) && Turn(apex, right, point) < 0) TurnAt(right, rightAt);
        else if (!IsSame(apex, left) && Turn(apex, left, point) > 0) TurnAt(left, leftAt);
        else return false;
        return true;
    }

    private void TurnAt(Vector3 corner, int at)
    {
        Add(corner, null);
        apex = left = right = corner;
        leftAt = rightAt = at;
        next = at + 1;
    }

    private readonly void Add(Vector3 corner, NavLink? link)
    {
        if (corners[^1].Link == null && corners.Count > 1 && IsSame(corners[^1].Position, corner))
            corners.RemoveAt(corners.Count - 1);
        corners.Add(new NavCorner(corner, link));
    }

    // Where two floors meet, the ends of passages can lie a hair apart.
    private static bool IsSame(Vector3 a, Vector3 b) =>
        Math.Abs(a.X - b.X) < 0.003f && Math.Abs(a.Z - b.Z) < 0.003f;

    private static bool IsBetween(Vector3 point, Vector3 a, Vector3 b) =>
        Math.Abs(Turn(a, b, point)) < 1e-4f * Vector3.Distance(a, b) && Vector3.Dot((a - point) with { Y = 0 }, b - point) < 0;
}
