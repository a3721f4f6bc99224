namespace Tavrel.Desktop.Scenery;

/// <summary>A body or a tool, ready for skinning. Faces that are nearly alike at a corner share one vertex there.</summary>
internal sealed class SkinnedMesh
{
    /// <summary>In metres. Where a coarse body is drawn, this is at most eight pixels, and half of it is the most that a corner moves.</summary>
    private const float ShortEdge = 0.1f;

    private SkinnedMesh? blocks;
    private Limb[]? limbs;

    /// <param name="large">How many corners belong to larger parts, which come first.</param>
    /// <param name="likeness">How much the normals and colours of a shared vertex may differ, of 127 and 255.</param>
    private SkinnedMesh(MeshKit.Corner[] corners, int large, int likeness)
    {
        LargeCorners = large;
        Faces = new ushort[corners.Length];
        var points = new List<MeshKit.Corner>();
        var vertices = new List<Vertex>();
        var known = new Dictionary<(int Part, Vector3 Place), List<int>>();
        for (int i = 0; i < corners.Length; i++)
        {
            var corner = corners[i];
            var vertex = new Vertex(corner);
            if (!known.TryGetValue((corner.Part, corner.Place), out var here)) known[(corner.Part, corner.Place)] = here = [];
            int found = here.FindIndex(at => points[at].Bone == corner.Bone && vertices[at].IsLike(vertex, likeness));
            if (found < 0)
            {
                found = here.Count;
                here.Add(points.Count);
                points.Add(corner);
                vertices.Add(vertex);
            }
            Faces[i] = (ushort)here[found];
            if (i < large) LargePoints = points.Count;
        }
        Points = [.. points.Select(static point => new Point(point.Place, point.Normal, point.Bone))];
        Vertices = [.. vertices];
        Coarse = this;
    }

    /// <summary>What a pose moves.</summary>
    public readonly record struct Point(Vector3 Place, Vector3 Normal, Bone Bone);

    /// <summary>Each with the vertex of the same number.</summary>
    public Point[] Points { get; }
    public Vertex[] Vertices { get; }

    /// <summary>The numbers of three points for each.</summary>
    public ushort[] Faces { get; }

    /// <summary>How many points, and how many corners of faces, belong to larger parts. They come first.</summary>
    public int LargePoints { get; }
    public int LargeCorners { get; }

    /// <summary>The box round one limb at rest.</summary>
    public readonly record struct Limb(Bone Bone, Vector3 Low, Vector3 High)
    {
        /// <summary>Whether the straight line from one place to another passes through it.</summary>
        public bool IsBetween(Vector3 from, Vector3 to)
        {
            Vector3 one = (Low - from) / (to - from), other = (High - from) / (to - from), enter = Vector3.Min(one, other), leave = Vector3.Max(one, other);
            float first = MathF.Max(enter.X, MathF.Max(enter.Y, enter.Z)), last = MathF.Min(leave.X, MathF.Min(leave.Y, leave.Z));
            return first <= last && last > 0 && first < 1;
        }
    }

    /// <summary>All that hides somebody behind it for longer than a moment: its arms don't.</summary>
    public Limb[] Limbs => limbs ??= [.. Points.Where(point => point.Bone is Bone.Hips or Bone.Chest or Bone.Neck or Bone.Head or Bone.LegL or Bone.LegR)
        .GroupBy(point => point.Bone, point => point.Place)
        .Select(limb => new Limb(limb.Key, limb.Aggregate(Vector3.Min), limb.Aggregate(Vector3.Max)))];

    /// <summary>A coarser copy for a crowd that is seen from afar: its larger parts, without their short edges.</summary>
    public SkinnedMesh Coarse { get; private init; }

    /// <summary>A block for each limb, which is all that a shadow in a crowd needs.</summary>
    public SkinnedMesh Blocks => blocks ??= MakeBlocks();

    public static SkinnedMesh Of(CreatureModel model) => (SkinnedMesh)(model.Drawn ??= Of(model.Mesh));

    /// <summary>A tool may also lie about as a thing, so its shape for hands is kept apart.</summary>
    public static SkinnedMesh Of(Model model) => (SkinnedMesh)(model.DrawnInHand ??= Of(model.Mesh));

    private static SkinnedMesh Of(Engine.Models.Mesh mesh) => new(mesh.Corners, mesh.Large, likeness: 4) { Coarse = MakeCoarse(mesh) };

    private static SkinnedMesh MakeCoarse(Engine.Models.Mesh mesh)
    {
        MeshKit.Corner[] kept = [.. mesh.Corners.Take(mesh.Large).GroupBy(corner => corner.Part).SelectMany(part => WithoutShortEdges([.. part]))];
        return new(kept, kept.Length, likeness: 32);
    }

    /// <summary>Pulls the ends of short edges together, so that the faces between them vanish. What would become flat, such as a stripe, stays.</summary>
    private static MeshKit.Corner[] WithoutShortEdges(MeshKit.Corner[] part)
    {
        var edges = Enumerable.Range(0, part.Length).Select(i => (From: part[i].Place, To: part[i % 3 == 2 ? i - 2 : i + 1].Place));
        var pulled = new Dictionary<Vector3, Vector3>();
        foreach (var (from, to) in edges.Where(edge => Vector3.Distance(edge.From, edge.To) < ShortEdge)
            .OrderBy(edge => Vector3.Distance(edge.From, edge.To)))
            if (!pulled.ContainsKey(from) && !pulled.ContainsKey(to)) pulled[from] = pulled[to] = (from + to) / 2;

        var faces = part.Select(corner => corner with { Place = pulled.GetValueOrDefault(corner.Place, corner.Place) }).Chunk(3)
            .Where(face => face[0].Place != face[1].Place && face[1].Place != face[2].Place && face[2].Place != face[0].Place);
        MeshKit.Corner[] kept = [.. faces.SelectMany(face => face)];
        Vector3 before = Extent(part), after = Extent(kept);
        return after.X * 2 < before.X || after.Y * 2 < before.Y || after.Z * 2 < before.Z ? part : kept;
    }

    private static Vector3 Extent(MeshKit.Corner[] corners) => corners.Length == 0 ? default
        : corners.Select(corner => corner.Place).Aggregate(Vector3.Max) - corners.Select(corner => corner.Place).Aggregate(Vector3.Min);

    private SkinnedMesh MakeBlocks()
    {
        var kit = new MeshKit(0);
        foreach (var limb in Points.Take(LargePoints).GroupBy(static point => LimbOf(point.Bone), static point => point.Place))
        {
            Vector3[] places = [.. limb];
            Vector3 low = places.Aggregate(Vector3.Min), high = places.Aggregate(Vector3.Max);
            kit.On(limb.Key).Box((low + high) / 2, (high - low) * 0.85f);
        }

        // Inside out: their far sides stop the light, so that they throw no shadow on the body within them.
        kit.Corners.Reverse();
        return new([.. kit.Corners], kit.Corners.Count, likeness: 255);

        static Bone LimbOf(Bone bone) => bone switch
        {
            Bone.Neck => Bone.Head,
            Bone.HandL => Bone.ElbowL,
            Bone.HandR => Bone.ElbowR,
            _ => bone,
        };
    }
}
