namespace Tavrel.Engine.Navigation;

public enum NavPathStatus
{
    /// <summary>The start or the target is not on the mesh.</summary>
    Invalid,

    /// <summary>The target cannot be reached: the path leads as near to it as possible.</summary>
    Partial,

    Complete,
}

/// <summary>A turning point of a path; with a link where the next piece is a jump.</summary>
public readonly record struct NavCorner(Vector3 Position, NavLink? Link = null);

/// <summary>A way over a mesh. Keep one for each character and fill it again and again.</summary>
public sealed class NavPath
{
    public NavPathStatus Status { get; internal set; }
    public List<NavCorner> Corners { get; } = [];

    /// <summary>The passages on the way, in order.</summary>
    internal List<NavPortal> Portals { get; } = [];

    public float Length
    {
        get
        {
            float length = 0;
            for (int i = 1; i < Corners.Count; i++)
                length += Vector3.Distance(Corners[i - 1].Position, Corners[i].Position);
            return length;
        }
    }

    /// <summary>Of all places on the way, the one that is nearest to that point.</summary>
    public Vector3 NearestTo(Vector3 point)
    {
        var nearest = Corners.Count > 0 ? Corners[0].Position : point;
        for (int i = 1; i < Corners.Count; i++)
        {
            Vector3 from = Corners[i - 1].Position, piece = Corners[i].Position - from;
            float along = piece == default ? 0 : Math.Clamp(Vector3.Dot(point - from, piece) / piece.LengthSquared(), 0, 1);
            var place = from + along * piece;
            if (Vector3.DistanceSquared(point, place) < Vector3.DistanceSquared(point, nearest)) nearest = place;
        }
        return nearest;
    }

    public void Clear()
    {
        Status = NavPathStatus.Invalid;
        Corners.Clear();
        Portals.Clear();
    }

    public void CopyFrom(NavPath other)
    {
        Clear();
        Status = other.Status;
        Corners.AddRange(other.Corners);
        Portals.AddRange(other.Portals);
    }

    /// <summary>False when a piece of the way has been rebuilt or shut since it was found.</summary>
    public bool IsStillOpen(uint areas)
    {
        foreach (var portal in Portals)
            if (!portal.To.IsAlive || !portal.IsOpenTo(areas)) return false;
        return Status != NavPathStatus.Invalid;
    }
}
