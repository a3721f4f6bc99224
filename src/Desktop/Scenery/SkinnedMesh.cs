namespace Tavrel.Desktop.Scenery;

/// <summary>The vertices of a body or a tool, ready for skinning.</summary>
internal sealed class SkinnedMesh(MeshKit.Corner[] corners, int large)
{
    private SkinnedMesh? blocks;

    public MeshKit.Corner[] Corners => corners;
    public Vertex[] Vertices { get; } = Array.ConvertAll(corners, c => new Vertex(c));
    public int Large => large;

    /// <summary>A block for each bone, which is all that a shadow in a crowd needs.</summary>
    public SkinnedMesh Blocks => blocks ??= MakeBlocks();

    public static SkinnedMesh Of(CreatureModel model) => (SkinnedMesh)(model.Drawn ??= new SkinnedMesh(model.Mesh.Corners, model.Mesh.Large));

    /// <summary>A tool may also lie about as a thing, so its shape for hands is kept apart.</summary>
    public static SkinnedMesh Of(Model model) => (SkinnedMesh)(model.DrawnInHand ??= new SkinnedMesh(model.Mesh.Corners, model.Mesh.Large));

    private SkinnedMesh MakeBlocks()
    {
        var kit = new MeshKit(0);
        foreach (var limb in corners.Take(large).GroupBy(corner => corner.Bone))
        {
            var places = limb.Select(corner => corner.Place).ToArray();
            Vector3 low = places.Aggregate(Vector3.Min), high = places.Aggregate(Vector3.Max);
            kit.On(limb.Key).Box((low + high) / 2, (high - low) * 0.85f);
        }

        // Inside out: their far sides stop the light, so that they throw no shadow on the body within them.
        kit.Corners.Reverse();
        return new([.. kit.Corners], kit.Corners.Count);
    }
}
