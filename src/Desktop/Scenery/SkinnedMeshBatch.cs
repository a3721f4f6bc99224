using Raylib_cs;

namespace Tavrel.Desktop.Scenery;

/// <summary>
/// All creatures in sight as one mesh for one viewpoint, the camera or a light. They are skinned here, on all cores,
/// and only the faces that this eye can see are sent on: a crowd costs one draw call and half its triangles.
/// </summary>
internal sealed unsafe class SkinnedMeshBatch
{
    /// <summary>From so many creatures on, only the hero and marked ones have true shadows.</summary>
    private const int SimpleShadowsFrom = 10;

    /// <summary>From so many on, only those have small parts such as buttons and eyes.</summary>
    private const int SimpleMeshesFrom = 30;

    private readonly record struct Part(Creature Creature, SkinnedMesh Shape, int At, int Count, bool IsTool, int Number);

    private readonly ParallelLoop loop;
    private readonly uint array;
    private readonly List<Part> parts = [];
    private readonly Action<int> move;
    private Vertex[] vertices = [];
    private uint buffer;
    private int total;
    private int[] counts = new int[64];
    private Vector4 eye;
    private Atmosphere? air;

    public SkinnedMeshBatch(ParallelLoop loop)
    {
        this.loop = loop;
        move = Move;
        array = Rlgl.LoadVertexArray();
    }

    /// <param name="eye">A place with W 1, or the way to a far light with W 0.</param>
    /// <param name="air">None for shadows.</param>
    /// <returns>How many triangles were drawn.</returns>
    public int Draw(List<Creature> creatures, Vector4 eye, Atmosphere? air)
    {
        bool isShadow = air is null;
        this.air = air;
        this.eye = eye;
        parts.Clear();
        int room = 0;
        foreach (var creature in creatures)
        {
            if (creature.Model is not { } model) continue;
            bool isPlain = creatures.Count >= (isShadow ? SimpleShadowsFrom : SimpleMeshesFrom) && !creature.IsKeptInView && !creature.IsMarked;
            if (isPlain && isShadow)
            {
                Add(creature, SkinnedMesh.Of(model).Blocks, isTool: false, largePartsOnly: false);
                continue;
            }
            Add(creature, SkinnedMesh.Of(model), isTool: false, isPlain || isShadow);
            if (creature.Tool is { } tool) Add(creature, SkinnedMesh.Of(tool), isTool: true, isPlain || isShadow);
        }
        total = 0;
        if (parts.Count == 0) return 0;
        if (vertices.Length < room) Reserve(room * 3 / 2);
        if (counts.Length < parts.Count) counts = new int[parts.Count * 2];
        loop.Run(parts.Count, move);
        for (int i = 0; i < parts.Count; total += counts[i++])
            if (parts[i].At != total) vertices.AsSpan(parts[i].At, counts[i]).CopyTo(vertices.AsSpan(total));

        fixed (Vertex* data = vertices) Rlgl.UpdateVertexBuffer(buffer, data, total * sizeof(Vertex), 0);
        return DrawAgain();

        void Add(Creature creature, SkinnedMesh shape, bool isTool, bool largePartsOnly)
        {
            int corners = largePartsOnly ? shape.Large : shape.Corners.Length;
            parts.Add(new(creature, shape, room, corners, isTool, isTool ? parts[^1].Number : parts.Count));
            room += corners;
        }
    }

    /// <summary>What was last drawn, with the program now in use.</summary>
    public int DrawAgain()
    {
        if (total == 0) return 0;
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArray(0, total);
        return total / 3;
    }

    private void Reserve(int capacity)
    {
        vertices = GC.AllocateUninitializedArray<Vertex>(capacity);
        if (buffer != 0) Rlgl.UnloadVertexBuffer(buffer);
        Rlgl.EnableVertexArray(array);
        buffer = Rlgl.LoadVertexBuffer(null, capacity * sizeof(Vertex), true);
        Vertex.Describe();
    }

    private void Move(int index)
    {
        var part = parts[index];
        var creature = part.Creature;
        var corners = part.Shape.Corners;
        var models = part.Shape.Vertices;
        var bones = creature.Skeleton;
        var tool = part.IsTool ? creature.ToolMatrix : bones[0];
        float shrink = 1 / new Vector3(tool.M11, tool.M12, tool.M13).Length();
        var from = new Vector3(eye.X, eye.Y, eye.Z);
        byte flash = Vertex.Unit(creature.Flash), mark = OutlineCode.Of(creature, part.Number), fade = Vertex.Unit(creature.Fade);
        var weather = air?.At(bones[0].Translation) ?? default;
        byte fog = Vertex.Unit(weather.X);
        bool isPainted = creature.Paint != Vector3.One;
        int missing = creature.Missing, at = part.At;
        for (int i = 0; i < part.Count; i += 3)
        {
            int joint = (int)corners[i].Bone;
            if (missing != 0 && (missing >> (part.IsTool ? (int)Bone.HandR : joint) & 1) != 0) continue;
            ref readonly var bone = ref part.IsTool ? ref tool : ref bones[joint];
            Vector3 a = Vector3.Transform(corners[i].Place, bone), b = Vector3.Transform(corners[i + 1].Place, bone),
                c = Vector3.Transform(corners[i + 2].Place, bone);
            if (Vector3.Dot(Vector3.Cross(b - a, c - a), from - a * eye.W) <= 0) continue;
            Put(i, a, bone);
            Put(i + 1, b, bone);
            Put(i + 2, c, bone);
        }
        counts[index] = at - part.At;

        void Put(int i, Vector3 place, in Matrix4x4 bone)
        {
            ref var vertex = ref vertices[at++];
            vertex = models[i];
            vertex.Place = place;
            vertex.Flash = flash;
            vertex.Mark = mark;
            vertex.Fade = fade;
            vertex.Sway = fog;
            vertex.Sunlight = (sbyte)(weather.Y * 127);
            vertex.Normal = Vector3.TransformNormal(corners[i].Normal, bone) * shrink;
            if (isPainted) (vertex.Red, vertex.Green, vertex.Blue) = Painted(vertex, creature.Paint);
        }
    }

    private static (byte, byte, byte) Painted(in Vertex vertex, Vector3 paint)
    {
        // Colours are kept as square roots of light.
        var colour = Vector3.SquareRoot(paint) * new Vector3(vertex.Red, vertex.Green, vertex.Blue) / 255;
        return (Vertex.Unit(colour.X), Vertex.Unit(colour.Y), Vertex.Unit(colour.Z));
    }
}
