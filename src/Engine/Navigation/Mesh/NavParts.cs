using Clipper2Lib;

namespace Tavrel.Engine.Navigation;

/// <summary>A flat convex piece of floor or ramp that can be walked on.</summary>
public sealed class NavSurface
{
    internal NavSurface(ReadOnlySpan<Vector3> outline, int area)
    {
        Plane = FloorPlane.Through(outline);
        Area = area;
        var points = new List<Point64>(outline.Length);
        foreach (var corner in outline) points.Add(NavGeometry.Point(new Vector2(corner.X, corner.Z)));
        Outline = NavGeometry.Hull(points);
        Bounds = Clipper.GetBounds(Outline);
    }

    public int Area { get; }
    internal FloorPlane Plane { get; }
    internal Path64 Outline { get; }
    internal Rect64 Bounds { get; }
}

/// <summary>
/// An upright convex block. A wall is in the way as long as it is part of the mesh. The place of a gate is cut out once;
/// after that, shutting and opening it costs nothing.
/// </summary>
public sealed class NavBlock
{
    private readonly NavMesh mesh;
    private bool isShut;

    internal NavBlock(NavMesh mesh, bool isGate, Path64 footprint, float bottom, float top)
    {
        this.mesh = mesh;
        IsGate = isGate;
        Footprint = footprint;
        Bottom = bottom;
        Top = top;
        Grown = NavGeometry.Grow(footprint, mesh.Settings.AgentRadius);
        Bounds = Clipper.GetBounds(Grown);
    }

    public bool IsGate { get; }

    /// <summary>How many metres of other ground a path would rather take than one metre through an open gate.</summary>
    internal float Toll { get; set; } = 1;

    /// <summary>Whoever may walk on these areas doesn't mind.</summary>
    internal uint FreeFor { get; set; }

    internal float TollFor(uint areas) => (areas & FreeFor) == 0 ? Toll : 1;

    internal float Bottom { get; }
    internal float Top { get; }
    internal Path64 Footprint { get; }

    /// <summary>The footprint with an agent's radius around it.</summary>
    internal Path64 Grown { get; }
    internal Rect64 Bounds { get; }

    /// <summary>Whether a gate is in the way.</summary>
    public bool IsShut
    {
        get => isShut;
        set
        {
            if (isShut == value) return;
            isShut = value;
            mesh.GateTurned();
        }
    }
}

/// <summary>A way between two places that do not touch, such as a jump.</summary>
public sealed class NavLink
{
    internal NavLink(Vector3 from, Vector3 to, bool bothWays, int area)
    {
        From = from;
        To = to;
        BothWays = bothWays;
        Area = area;
    }

    public Vector3 From { get; }
    public Vector3 To { get; }
    public bool BothWays { get; }
    public int Area { get; }
    public bool IsOn { get; set; } = true;
}
