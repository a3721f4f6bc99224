namespace Tavrel.Engine.Navigation;

/// <summary>
/// Gives each of those who hunt its object a place of his own around it, so that they close in from all sides and don't queue up
/// behind each other. As many stand in front as have room there, well apart if they can; the others wait some steps behind them. Ask again whenever
/// the way is looked for; who no longer asks loses his place.
/// </summary>
public sealed class SurroundSlots : Component
{
    private const int MostRings = 8, SpokesInFront = 24;

    /// <summary>What is left between two in front, so that each can be told from the next and his blow seen to come.</summary>
    private const float GapInFront = 0.9f, LeastInFront = 0.25f;

    /// <summary>And between two who wait.</summary>
    private const float Gap = 0.15f;

    /// <summary>How far those who wait stay behind those in front.</summary>
    private const float StepBack = 1.5f;

    /// <summary>A hunter may take the place of another whose way to it is so much longer.</summary>
    private const float MuchNearer = 0.35f;
    private const float Patience = 2; // seconds

    /// <summary>What a metre along the line of sight loses.</summary>
    private const float Foreshortening = 0.4f;

    /// <summary>Half the angle of what stays free.</summary>
    private const float FreeAngle = 55 * Euler.Degree;

    private readonly List<Claim> claims = [];

    /// <summary>In this direction nobody of several stands in front, so that the one in the middle can be seen from there. Zero for none.</summary>
    public Vector2 KeptFree { get; set; }

    /// <summary>
    /// The way between two as it looks from there: of bodies that stand upright, one hides most of whoever stands a step behind it, but nothing of whoever
    /// stands beside it.
    /// </summary>
    public Vector2 AsSeen(Vector2 way) => way - KeptFree * (Vector2.Dot(way, KeptFree) * Foreshortening);

    /// <summary>Whether only one hunter has asked for a place.</summary>
    public bool HasOneHunter => claims.Count == 1;

    private sealed class Claim(NavAgent hunter)
    {
        public readonly NavAgent Hunter = hunter;
        public Vector2 Offset;
        public int Ring = MostRings;
        public double Asked;
    }

    /// <param name="reach">How near he has to be to strike. When there is no room left, he gets a place in the rows behind.</param>
    public Vector3 PlaceFor(NavAgent hunter, float reach)
    {
        claims.RemoveAll(static claim => claim.Asked < GameTime.Now - Patience || claim.Hunter is not { IsDestroyed: false, Object.IsActive: true });
        var mesh = World.System<NavigationSystem>().Ready();
        if (!mesh.FindNearest(Position, 1, hunter.Areas, out var middle)) return Position;

        var claim = Find(hunter);
        claim.Asked = GameTime.Now;
        float row = 2 * hunter.Radius + Gap;
        if (!CanStand(claim.Offset, out var place)) claim.Ring = MostRings;

        // Who steps in between two others takes what they leave. Where walls leave no other way, the first may come from any side.
        if (claim.Ring > 0 && (FindRoom(0, reach, SpokesInFront, GapInFront, ref place) || FindRoom(0, reach, SpokesInFront, LeastInFront, ref place)
            || IsFrontEmpty(claim) && FindRoom(0, reach, SpokesInFront, 0, ref place))) return place;
        for (int ring = 1; ring < claim.Ring; ring++)
        {
            float radius = reach + StepBack + (ring - 1) * row;

            // All share the same spokes: places at any angle would leave gaps that nobody fits in.
            if (FindRoom(ring, radius, Math.Max(1, (int)(2 * MathF.PI * radius / row)), GapInFront, ref place)) break;
        }
        return claim.Ring < MostRings ? place : Position;

        // The nearest free place of a ring to where he comes from.
        bool FindRoom(int ring, float radius, int places, float gap, ref Vector3 found)
        {
            var from = Crowd.Plane(hunter.Position - Position);
            float spoke = 2 * MathF.PI / places, first = MathF.Round(MathF.Atan2(from.Y, from.X) / spoke);
            for (int i = 0; i < places; i++)
            {
                var (sin, cos) = MathF.SinCos((first + (i % 2 == 0 ? -i / 2 : (i + 1) / 2)) * spoke);
                var offset = new Vector2(cos, sin) * radius;
                if (ring == 0 && gap > 0 && claims.Count > 1 && Vector2.Dot(offset, KeptFree) > radius * MathF.Cos(FreeAngle)) continue;
                if (!IsFree(offset, ring, gap, claim) || !CanStand(offset, out found)) continue;
                Take(offset, ring, gap, claim);
                return true;
            }
            return false;
        }

        bool CanStand(Vector2 offset, out Vector3 at)
        {
            bool isClear = NavWalk.GoStraight(middle, Crowd.Plane(middle.Position) + offset, hunter.Areas, out var end, out _);
            at = end.Position;
            return isClear;
        }
    }

    /// <summary>The hunter strikes from that side, so there is his place.</summary>
    public void Hold(NavAgent hunter, float reach)
    {
        var claim = Find(hunter);
        claim.Asked = GameTime.Now;
        claim.Ring = 0;
        claim.Offset = Crowd.Plane(Objects.Euler.Direction(Position, hunter.Position)) * reach;
    }

    /// <summary>The hunter's place is free at once.</summary>
    public void Release(NavAgent hunter) => claims.Remove(Find(hunter));

    private Claim Find(NavAgent hunter)
    {
        foreach (var known in claims) if (ReferenceEquals(known.Hunter, hunter)) return known;
        var claim = new Claim(hunter);
        claims.Add(claim);
        return claim;
    }

    private bool IsFrontEmpty(Claim asking)
    {
        foreach (var claim in claims) if (claim != asking && claim.Ring == 0) return false;
        return true;
    }

    /// <summary>
    /// A hunter that is much nearer may take the place of one that is still on its way. Otherwise that one would stand in a row behind and bar the
    /// place.
    /// </summary>
    private bool IsFree(Vector2 offset, int ring, float gap, Claim asking)
    {
        float way = WayTo(offset, asking);
        foreach (var claim in claims)
            if (IsInTheWay(claim, offset, gap, asking) && (claim.Ring < ring || WayTo(claim.Offset, claim) < way + MuchNearer)) return false;
        return true;
    }

    private void Take(Vector2 offset, int ring, float gap, Claim asking)
    {
        foreach (var claim in claims) if (IsInTheWay(claim, offset, gap, asking)) claim.Ring = MostRings;
        asking.Ring = ring;
        asking.Offset = offset;
    }

    private bool IsInTheWay(Claim claim, Vector2 offset, float gap, Claim asking)
    {
        if (claim == asking || claim.Ring == MostRings) return false;
        var way = claim.Offset - offset;
        if (claim.Ring == 0 && gap == GapInFront) way = AsSeen(way); // with less room, it is enough that both fit in
        return way.Length() < claim.Hunter.Radius + asking.Hunter.Radius + (claim.Ring == 0 ? gap : 0);
    }

    private float WayTo(Vector2 offset, Claim claim) => Vector2.Distance(Crowd.Plane(claim.Hunter.Position - Position), offset);
}
