/*
 * Holds the corners of a mesh in a vertex buffer and draws them as triangles, once or many times
 * over. The constructor uploads the corners and records their layout in a vertex array, so that a
 * draw only has to bind that array again. Placements go into a second buffer, which is filled anew
 * with each instanced draw and replaced by a larger one when they outgrow it. After Unload the
 * mesh must not be drawn.
 */
using Raylib_cs;
using Mesh = Tavrel.Engine.Models.Mesh;

namespace Tavrel.Desktop.Scenery;

/// <summary>A model on the graphics card, drawn once or once for each placement.</summary>
internal sealed unsafe class GpuMesh
{
    private const int Rows = 6;

    private static int made;

    private readonly uint array, vertices;
    private readonly int corners, large;
    private uint instances;
    private int room;

    /// <param name="placed">It stands at places that are told with each draw; otherwise it is drawn where it was built.</param>
    public GpuMesh(Mesh mesh, bool placed)
    {
        corners = mesh.Corners.Length;
        large = mesh.Large;
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        fixed (Vertex* data = Array.ConvertAll(mesh.Corners, c => new Vertex(c)))
            vertices = Rlgl.LoadVertexBuffer(data, corners * sizeof(Vertex), false);
        Vertex.Describe();
        if (placed) Reserve(16);
        Rlgl.DisableVertexArray();
    }

    /// <summary>Tells meshes apart, for sorting.</summary>
    public int Number { get; } = made++;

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
        return corners / 3;
    }

    /// <returns>How many triangles were drawn.</returns>
    public int Draw(ReadOnlySpan<InstanceData> at, bool largePartsOnly = false)
    {
        int drawn = largePartsOnly ? large : corners;
        if (at.Length == 0 || drawn == 0) return 0;
        Rlgl.EnableVertexArray(array);
        // Comes after the array is bound, since Reserve records its attributes in whichever array
        // is bound. Doubling saves making a new buffer for each small growth: with room for 16, 17
        // placements get 32 and 100 get 100.
        if (at.Length > room) Reserve(Math.Max(at.Length, room * 2));
        fixed (InstanceData* data = at) Rlgl.UpdateVertexBuffer(instances, data, at.Length * sizeof(InstanceData), 0);
        Rlgl.DrawVertexArrayInstanced(0, drawn, at.Length);
        return drawn / 3 * at.Length;
    }

    public void Unload()
    {
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(vertices);
        if (instances != 0) Rlgl.UnloadVertexBuffer(instances);
    }

    /// <summary>
    /// The old placements are lost, so the caller has to fill the buffer afterwards.
    /// </summary>
    private void Reserve(int count)
    {
        if (instances != 0) Rlgl.UnloadVertexBuffer(instances);
        instances = Rlgl.LoadVertexBuffer(null, count * sizeof(InstanceData), true);
        for (uint row = 0; row < Rows; row++)
        {
            // A row is four floats, or 16 bytes, and the rows take attributes 4 to 9. The divisor
            // moves them on once for each placement instead of once for each corner.
            Attribute(4 + row, 4, 0x1406, false, sizeof(InstanceData), (int)row * 16);
            Rlgl.SetVertexAttributeDivisor(4 + row, 1);
        }
        room = count;
    }
}
