namespace Tavrel.Engine.Navigation;

/// <summary>A flat floor or, on a tilted object, a ramp that can be walked on.</summary>
public sealed class NavFloor : NavPart
{
    private NavSurface? surface;
    private Vector3[] outline = Rectangle(Vector2.One, default);

    /// <summary>0 to 31; agents and questions choose by it.</summary>
    public int Area { get; set; }

    /// <summary>Flat and convex, in the space of its object.</summary>
    public Vector3[] Outline
    {
        get => outline;
        set
        {
            outline = value;
            Renew();
        }
    }

    /// <summary>Makes it a rectangle around the place of its object.</summary>
    public Vector2 Size
    {
        set => Outline = Rectangle(value, default);
    }

    public static Vector3[] Rectangle(Vector2 size, Vector3 centre)
    {
        float x = size.X / 2, z = size.Y / 2;
        return [centre + new Vector3(-x, 0, -z), centre + new Vector3(x, 0, -z), centre + new Vector3(x, 0, z), centre + new Vector3(-x, 0, z)];
    }

    private protected override void Build(NavMesh mesh)
    {
        Span<Vector3> corners = stackalloc Vector3[outline.Length];
        for (int i = 0; i < corners.Length; i++) corners[i] = Object.ToWorld(outline[i]);
        surface = mesh.AddSurface(corners, Area);
    }

    private protected override void Clear(NavMesh mesh) => mesh.Remove(surface!);
}
