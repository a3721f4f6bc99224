using Raylib_cs;
using Mesh = Tavrel.Engine.Models.Mesh;

namespace Tavrel.Desktop.Scenery;

/// <summary>A model on the graphics card, drawn once or once for each placement.</summary>
internal sealed unsafe class GpuMesh
{
    private const int Rows = 6;

    /// <summary>The share of its corners that move in the wind, from which something is a plant. Thick stems have many that don't; flags and parasols stay below.</summary>
    private const float Leafy = 0.4f, AnyLeaves = 0.1f;

    private static int made;

    private readonly uint array, vertices;
    private readonly int corners, large;
    private uint instances;
    private int room;

    /// <summary>Of a mesh that changes its shape: as it was built, and as it is.</summary>
    private readonly Vertex[] built = [], bent = [];
    private int version;

    /// <param name="placed">The mesh stands at places that are told with each draw; otherwise it is drawn where it was built.</param>
    /// <param name="bends">Its shape will change.</param>
    public GpuMesh(Mesh mesh, bool placed, bool bends = false)
    {
        corners = mesh.Corners.Length;
        large = mesh.Large;
        Order = ((long)(mesh.High.Y * -10) << 32) + made++;
        int swaying = mesh.Corners.Count(static corner => corner.Sway > 0);
        Sways = swaying > corners * Leafy;
        HasCrown = swaying > corners * AnyLeaves;
        Windows = placed ? LitWindow.Of(mesh) : [];
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        var shape = VerticesOf(mesh, placed);
        if (bends) (built, bent) = (shape, [.. shape]);
        fixed (Vertex* data = shape)
            vertices = Rlgl.LoadVertexBuffer(data, corners * sizeof(Vertex), bends);
        Vertex.Describe();
        if (placed) Reserve(16);
        Rlgl.DisableVertexArray();
    }

    /// <summary>Sorts high models before low ones, and is the same for no two.</summary>
    public long Order { get; }

    /// <summary>Whether it is a plant, most of which the wind moves.</summary>
    public bool Sways { get; }

    /// <summary>Whether the wind moves some of it, as with a palm, of which most is trunk.</summary>
    public bool HasCrown { get; }

    /// <summary>Those behind which lamps burn.</summary>
    public LitWindow[] Windows { get; }

    public static void Attribute(uint index, int count, int type, bool normalised, int stride, int offset)
    {
        Rlgl.SetVertexAttribute(index, count, type, normalised, stride, offset);
        Rlgl.EnableVertexAttribute(index);
    }

    /// <returns>How many triangles were drawn.</returns>
    public int Draw()
    {
        if (corners == 0) return 0;
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArray(0, corners);
        SoftwarePainters.Drew(corners / 3);
        return corners / 3;
    }

    /// <returns>How many triangles were drawn.</returns>
    public int Draw(ReadOnlySpan<InstanceData> at, bool largePartsOnly = false)
    {
        int drawn = largePartsOnly ? large : corners;
        if (at.Length == 0 || drawn == 0) return 0;
        Rlgl.EnableVertexArray(array);
        if (at.Length > room) Reserve(Math.Max(at.Length, room * 2));
        fixed (InstanceData* data = at) Rlgl.UpdateVertexBuffer(instances, data, at.Length * sizeof(InstanceData), 0);
        Rlgl.DrawVertexArrayInstanced(0, drawn, at.Length);
        SoftwarePainters.Drew(drawn / 3 * at.Length);
        return drawn / 3 * at.Length;
    }

    public void Bend(Fan fan)
    {
        if (version == fan.Version) return;
        version = fan.Version;
        for (int i = 0; i < built.Length; i++) bent[i].Place = fan.Place(built[i].Place);
        fixed (Vertex* data = bent) Rlgl.UpdateVertexBuffer(vertices, data, corners * sizeof(Vertex), 0);
    }

    public void Unload()
    {
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(vertices);
        if (instances != 0) Rlgl.UnloadVertexBuffer(instances);
    }

    /// <summary>A model's highest faces come first. The camera looks from above, so they keep those below from being painted at all.</summary>
    private static Vertex[] VerticesOf(Mesh mesh, bool sorted)
    {
        var corners = mesh.Corners;
        var faces = Enumerable.Range(0, corners.Length / 3).Select(face => face * 3);
        if (sorted) faces = faces.OrderBy(at => at >= mesh.Large)
            .ThenByDescending(at => corners[at].Place.Y + corners[at + 1].Place.Y + corners[at + 2].Place.Y);
        var vertices = new Vertex[corners.Length];
        int next = 0;
        foreach (int at in faces)
            for (int i = at; i < at + 3; i++) vertices[next++] = new(corners[i]);
        return vertices;
    }

    private void Reserve(int count)
    {
        if (instances != 0) Rlgl.UnloadVertexBuffer(instances);
        instances = Rlgl.LoadVertexBuffer(null, count * sizeof(InstanceData), true);
        for (uint row = 0; row < Rows; row++)
        {
            Attribute(4 + row, 4, 0x1406, false, sizeof(InstanceData), (int)row * 16);
            Rlgl.SetVertexAttributeDivisor(4 + row, 1);
        }
        room = count;
    }
}
