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

    /// <summary>In pixels. Bodies of a crowd that look smaller are drawn coarsely.</summary>
    private const float CoarseBelow = 140;

    /// <summary>How much darker the back rows of a crowd are.</summary>
    private const float Darker = 0.55f;

    /// <summary>How far whoever makes way for the hero fades: it has to be seen that he is there.</summary>
    private const float MostVeiled = 0.45f;

    /// <summary>What is left of the light of the dead, and of what glowed on them, and how grey each turns.</summary>
    private static readonly Vector2 ofTheDead = new(0.7f, 0.33f), ofWhatGlowed = new(0.16f, 0.7f);

    /// <summary>From 0 to 255: whatever shines as much by itself goes out. Cloth beside it, which only has some of its light, stays cloth.</summary>
    private const float Glows = 90;

    private static readonly Vector3 soot = new(0.14f, 0.12f, 0.12f);

    /// <summary>How many vertices a draw call can number.</summary>
    private const int Countable = ushort.MaxValue + 1;

    /// <param name="Base">The first vertex of the draw call that it belongs to.</param>
    private readonly record struct Part(
        Creature Creature, SkinnedMesh Shape, int Base, int FirstPoint, int Points, int FirstCorner, int Corners, bool IsTool, int Number);

    private readonly ParallelLoop loop = new();
    private readonly uint array = Rlgl.LoadVertexArray();
    private readonly List<Part> parts = [];
    private readonly List<(int Base, int End)> calls = [];
    private readonly Action<int> move;
    private Vertex[] vertices = [];
    private ushort[] order = [];
    private uint vertexBuffer, orderBuffer;
    private int[] counts = new int[64];
    private (Vector2 Low, Vector2 High)[] boxes = new (Vector2, Vector2)[64];
    private Vector4 eye;
    private CameraView view;
    private Atmosphere? air;
    private bool isSent = true;

    public SkinnedMeshBatch() => move = Move;

    public bool IsEmpty => parts.Count == 0;

    /// <summary>Begins the work on other cores. <see cref="Draw"/> finishes it.</summary>
    public void Prepare(List<Creature> creatures, in CameraView view, Atmosphere air)
    {
        this.view = view;
        Prepare(creatures, new(view.Eye, 1), air, view.PixelsAMetre);
    }

    /// <summary>The same for a far light.</summary>
    public void PrepareShadows(List<Creature> creatures, Vector3 towardsLight) => Prepare(creatures, new(towardsLight, 0), air: null, pixelsAMetre: 0);

    /// <param name="eye">A place with W 1, or the way to a far light with W 0.</param>
    /// <param name="air">None for shadows.</param>
    private void Prepare(List<Creature> creatures, Vector4 eye, Atmosphere? air, float pixelsAMetre)
    {
        const float height = 1.85f;
        bool isShadow = air is null;
        this.air = air;
        this.eye = eye;
        parts.Clear();
        calls.Clear();
        int points = 0, corners = 0, start = 0;
        foreach (var creature in creatures)
        {
            if (creature.Model is not { } model) continue;
            bool isPlain = creatures.Count >= (isShadow ? SimpleShadowsFrom : SimpleMeshesFrom) && !creature.IsKeptInView && !creature.IsMarked;
            var body = SkinnedMesh.Of(model);
            if (isPlain && isShadow)
            {
                Add(creature, body.Blocks, isTool: false, largePartsOnly: false);
                continue;
            }
            bool isCoarse = isPlain && pixelsAMetre * height < CoarseBelow * Vector3.Distance(creature.Position, eye.AsVector3());
            Add(creature, isCoarse ? body.Coarse : body, isTool: false, isPlain || isShadow);
            if (creature.Tool is not { } tool) continue;
            var held = SkinnedMesh.Of(tool);
            Add(creature, isCoarse ? held.Coarse : held, isTool: true, isPlain || isShadow);
        }
        isSent = parts.Count == 0;
        if (isSent) return;
        if (vertices.Length < points || order.Length < corners) Reserve(points * 3 / 2, corners * 3 / 2);
        if (counts.Length < parts.Count)
        {
            counts = new int[parts.Count * 2];
            boxes = new (Vector2, Vector2)[parts.Count * 2];
        }
        loop.Start(parts.Count, move);

        void Add(Creature creature, SkinnedMesh shape, bool isTool, bool largePartsOnly)
        {
            int pointsHere = largePartsOnly ? shape.LargePoints : shape.Points.Length, cornersHere = largePartsOnly ? shape.LargeCorners : shape.Faces.Length;
            if (points + pointsHere - start > Countable) start = points;
            parts.Add(new(creature, shape, start, points, pointsHere, corners, cornersHere, isTool, isTool ? parts[^1].Number : parts.Count));
            points += pointsHere;
            corners += cornersHere;
        }
    }

    /// <summary>Finishes what was prepared and hands it to the driver.</summary>
    public void Send()
    {
        if (isSent) return;
        isSent = true;
        loop.Finish();
        Join();
        Rlgl.EnableVertexArray(array);
        int points = parts[^1].FirstPoint + parts[^1].Points;
        fixed (Vertex* data = vertices) Rlgl.UpdateVertexBuffer(vertexBuffer, data, points * sizeof(Vertex), 0);
        fixed (ushort* data = order) Rlgl.UpdateVertexBufferElements(orderBuffer, data, calls[^1].End * sizeof(ushort), 0);
    }

    /// <summary>With the program now in use; as often as it is needed.</summary>
    /// <returns>How many triangles were drawn.</returns>
    public int Draw()
    {
        Send();
        if (calls.Count == 0) return 0;
        Rlgl.EnableVertexArray(array);
        Rlgl.EnableVertexBuffer(vertexBuffer);
        int from = 0;
        foreach (var (first, end) in calls)
        {
            Vertex.Describe(first);
            Rlgl.DrawVertexArrayElements(from, end - from, null);
            from = end;
        }
        return from / 3;
    }

    /// <summary>Only some of them, each by itself.</summary>
    public int DrawOnly(List<Creature> some)
    {
        Send();
        if (calls.Count == 0) return 0;
        Rlgl.EnableVertexArray(array);
        Rlgl.EnableVertexBuffer(vertexBuffer);
        int from = 0, drawn = 0;
        for (int i = 0; i < parts.Count; from += counts[i++])
        {
            if (counts[i] == 0 || !some.Contains(parts[i].Creature)) continue;
            Vertex.Describe(parts[i].Base);
            Rlgl.DrawVertexArrayElements(from, counts[i], null);
            drawn += counts[i];
        }
        return drawn / 3;
    }

    /// <summary>Where each body or tool is in the picture, once it has been drawn.</summary>
    public void AddBoxes(List<(Vector2 Low, Vector2 High)> to) => to.AddRange(boxes.AsSpan(0, parts.Count));

    private void Reserve(int points, int corners)
    {
        vertices = GC.AllocateUninitializedArray<Vertex>(points);
        order = GC.AllocateUninitializedArray<ushort>(corners);
        if (vertexBuffer != 0)
        {
            Rlgl.UnloadVertexBuffer(vertexBuffer);
            Rlgl.UnloadVertexBuffer(orderBuffer);
        }
        Rlgl.EnableVertexArray(array);
        vertexBuffer = Rlgl.LoadVertexBuffer(null, points * sizeof(Vertex), true);
        orderBuffer = Rlgl.LoadVertexBufferElement(null, corners * sizeof(ushort), true);
    }

    /// <summary>Closes the gaps that unseen faces left, and finds which parts can be drawn at once.</summary>
    private void Join()
    {
        int total = 0;
        for (int i = 0; i < parts.Count; i++)
        {
            var part = parts[i];
            if (part.FirstCorner != total) order.AsSpan(part.FirstCorner, counts[i]).CopyTo(order.AsSpan(total));
            total += counts[i];
            if (calls.Count > 0 && calls[^1].Base == part.Base) calls[^1] = (part.Base, total);
            else calls.Add((part.Base, total));
        }
    }

    private void Move(int index)
    {
        var part = parts[index];
        var creature = part.Creature;
        var points = part.Shape.Points.AsSpan(0, part.Points);
        var moved = vertices.AsSpan(part.FirstPoint, part.Points);
        var bones = creature.Skeleton;
        var tool = part.IsTool ? creature.ToolMatrix : bones[0];
        for (int i = 0; i < points.Length; i++)
            moved[i].Place = Vector3.Transform(points[i].Place, part.IsTool ? tool : bones[(int)points[i].Bone]);

        Span<bool> isSeen = stackalloc bool[points.Length];
        counts[index] = Choose(part, moved, isSeen);

        float shrink = 1 / new Vector3(tool.M11, tool.M12, tool.M13).Length();
        var models = part.Shape.Vertices;
        byte flash = Vertex.Unit(creature.Flash), mark = OutlineCode.Of(creature, part.Number);
        byte fade = Vertex.Unit(MathF.Max(creature.Fade, creature.Veil * MostVeiled));
        var weather = air?.AtBody(bones[0].Translation) ?? default;
        byte fog = Vertex.Unit(float.Lerp(weather.X, 1, creature.Haze));
        bool isPainted = creature.Paint != Vector3.One || creature.Shade > 0 || creature.Soot > 0 || creature.Spent > 0;
        var paint = Vector3.SquareRoot(creature.Paint * Vector3.Lerp(Vector3.One, soot, creature.Soot) * (1 - Darker * creature.Shade)); // colours are kept as square roots of light
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        for (int i = 0; i < points.Length; i++)
        {
            if (!isSeen[i]) continue;
            ref var vertex = ref moved[i];
            if (air != null)
            {
                var at = view.ToViewport(vertex.Place);
                low = Vector2.Min(low, at);
                high = Vector2.Max(high, at);
            }
            vertex = models[i] with { Place = vertex.Place };
            vertex.Flash = flash;
            vertex.Mark = mark;
            vertex.Fade = fade;
            vertex.Sway = fog;
            vertex.Sunlight = (sbyte)(weather.Y * 127);
            vertex.Normal = Vector3.TransformNormal(points[i].Normal, part.IsTool ? tool : bones[(int)points[i].Bone]) * shrink;
            if (isPainted) PaintOver(ref vertex, paint, creature.Spent);
        }
        boxes[index] = (low, high);
    }

    /// <summary>Lists the faces that look at the eye.</summary>
    /// <returns>How many corners they have.</returns>
    private int Choose(in Part part, ReadOnlySpan<Vertex> moved, Span<bool> isSeen)
    {
        var faces = part.Shape.Faces.AsSpan(0, part.Corners);
        var from = new Vector3(eye.X, eye.Y, eye.Z);
        int missing = part.Creature.Missing, at = part.FirstCorner, number = part.FirstPoint - part.Base;
        for (int i = 0; i < faces.Length; i += 3)
        {
            int first = faces[i], second = faces[i + 1], third = faces[i + 2];
            if (missing != 0 && (missing >> (int)(part.IsTool ? Bone.HandR : part.Shape.Points[first].Bone) & 1) != 0) continue;
            Vector3 a = moved[first].Place, b = moved[second].Place, c = moved[third].Place;
            if (Vector3.Dot(Vector3.Cross(b - a, c - a), from - a * eye.W) <= 0) continue;
            isSeen[first] = isSeen[second] = isSeen[third] = true;
            order[at++] = (ushort)(number + first);
            order[at++] = (ushort)(number + second);
            order[at++] = (ushort)(number + third);
        }
        return at - part.FirstCorner;
    }

    private static void PaintOver(ref Vertex vertex, Vector3 paint, float spent)
    {
        var colour = paint * new Vector3(vertex.Red, vertex.Green, vertex.Blue) / 255;
        if (spent > 0)
        {
            var grey = new Vector3((colour.X + colour.Y + colour.Z) / 3);
            float shone = MathF.Min(vertex.Glow / Glows, 1);
            var left = Vector2.Lerp(ofTheDead, ofWhatGlowed, shone * shone);
            colour = Vector3.Lerp(colour, Vector3.Lerp(colour, grey, left.Y) * MathF.Sqrt(left.X), spent);
            vertex.Glow = (byte)(vertex.Glow * (1 - spent));
        }
        (vertex.Red, vertex.Green, vertex.Blue) = (Vertex.Unit(colour.X), Vertex.Unit(colour.Y), Vertex.Unit(colour.Z));
    }
}
