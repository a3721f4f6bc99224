namespace Tavrel.Engine.Navigation;

/// <summary>
/// Gives each of those who hunt its object a place of his own around it, so that they close in from all sides and don't queue up
/// behind each other. Ask again whenever the way is looked for; who no longer asks loses his place.
/// </summary>
public sealed class SurroundSlots : Component
{
    private const int MostRings = 8;
    private const float Gap = 0.1f;

    /// <summary>Those in front stand further apart, so that each can be told from the next and his blow seen to come.</summary>
    private const float GapInFront = 0.5f;
    private const float Patience = 2; // seconds

    /// <summary>Half the angle of what stays free.</summary>
    private const float FreeAngle = 40 * Euler.Degree;

    private readonly List<Claim> claims = [];

    /// <summary>In this direction nobody of several stands in front, so that the one in the middle can be seen from there. Zero for none.</summary>
    public Vector2 KeptFree { get; set; }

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
        for (int ring = 0; ring < claim.Ring; ring++)
            if (FindRoom(reach + ring * row, ring == 0 ? row - Gap + GapInFront : row, ref place)) claim.Ring = ring;
        return claim.Ring < MostRings ? place : Position;

        // The nearest free place of a ring to where he comes from.
        bool FindRoom(float radius, float width, ref Vector3 found)
        {
            // All share the same spokes: places at any angle would leave gaps that nobody fits in.
            int places = Math.Max(1, (int)(2 * MathF.PI * radius / width));
            var from = Crowd.Plane(hunter.Position - Position);
            float spoke = 2 * MathF.PI / places, first = MathF.Round(MathF.Atan2(from.Y, from.X) / spoke);
            for (int i = 0; i < places; i++)
            {
                var (sin, cos) = MathF.SinCos((first + (i % 2 == 0 ? -i / 2 : (i + 1) / 2)) * spoke);
                var offset = new Vector2(cos, sin) * radius;
                if (width > row && claims.Count > 1 && Vector2.Dot(offset, KeptFree) > radius * MathF.Cos(FreeAngle)) continue;
                if (!IsFree(offset, claim) || !CanStand(offset, out found)) continue;
                Take(offset, claim);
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

    /// <summary>The hunter's place is free at once.</summary>
    public void Release(NavAgent hunter) => claims.Remove(Find(hunter));

    private Claim Find(NavAgent hunter)
    {
        foreach (var known in claims) if (ReferenceEquals(known.Hunter, hunter)) return known;
        var claim = new Claim(hunter);
        claims.Add(claim);
        return claim;
    }

    /// <summary>
    /// A hunter that is much nearer may take the place of one that is still on its way. Otherwise that one would stand in a row behind and bar the
    /// place.
    /// </summary>
    private bool IsFree(Vector2 offset, Claim asking)
    {
        float way = WayTo(offset, asking);
        foreach (var claim in claims)
            if (IsInTheWay(claim, offset, asking) && WayTo(claim.Offset, claim) < way + 0.6f) return false;
        return true;
    }

    private void Take(Vector2 offset, Claim asking)
    {
        foreach (var claim in claims) if (IsInTheWay(claim, offset, asking)) claim.Ring = MostRings;
        asking.Offset = offset;
    }

    private static bool IsInTheWay(Claim claim, Vector2 offset, Claim asking)
    {
        float apart = claim.Hunter.Radius + asking.Hunter.Radius;
        return claim != asking && claim.Ring < MostRings && Vector2.DistanceSquared(claim.Offset, offset) < apart * apart;
    }

    private float WayTo(Vector2 offset, Claim claim) => Vector2.Distance(Crowd.Plane(claim.Hunter.Position - Position), offset);
}
