namespace Tavrel.Engine.Navigation;

/// <summary>A box that nobody can walk through, such as a wall, a tree or a table.</summary>
public class NavWall : NavPart
{
    private protected NavBlock? block;
    private Vector3 size, centre;
    private Vector3[]? outline;

    /// <summary>Left at zero, it is as large as the <see cref="Collider"/> of its object.</summary>
    public Vector3 Size
    {
        get => size;
        set
        {
            size = value;
            Renew();
        }
    }

    /// <summary>The middle of the box, seen from its object.</summary>
    public Vector3 Centre
    {
        get => centre;
        set
        {
            centre = value;
            Renew();
        }
    }

    /// <summary>A flat convex foot of any shape, in place of that of the box; the box still gives the height.</summary>
    public Vector3[]? Outline
    {
        get => outline;
        set
        {
            outline = value;
            Renew();
        }
    }

    private protected override void Build(NavMesh mesh)
    {
        if (outline != null)
        {
            float floor = Object.ToWorld(centre).Y - size.Y / 2;
            block = Add(mesh, Array.ConvertAll(outline, corner => Object.ToWorld(corner) is var at ? new Vector2(at.X, at.Z) : default), floor, floor + size.Y);
            return;
        }
        var middle = centre;
        var half = size / 2;
        if (size == default)
        {
            var collider = Object.Need<Collider>();
            middle = collider.Centre;
            half = collider.Form.Extent / 2;
        }
        Span<Vector2> footprint = stackalloc Vector2[8];
        float bottom = float.MaxValue, top = float.MinValue;
        for (int i = 0; i < 8; i++)
        {
            var side = new Vector3((i & 1) * 2 - 1, (i & 2) - 1, (i & 4) / 2 - 1);
            var corner = Object.ToWorld(middle + half * side);
            footprint[i] = new(corner.X, corner.Z);
            bottom = Math.Min(bottom, corner.Y);
            top = Math.Max(top, corner.Y);
        }
        block = Add(mesh, footprint, bottom, top);
    }

    private protected override void Clear(NavMesh mesh) => mesh.Remove(block!);

    private protected virtual NavBlock Add(NavMesh mesh, ReadOnlySpan<Vector2> footprint, float bottom, float top) =>
        mesh.AddWall(footprint, bottom, top);
}
