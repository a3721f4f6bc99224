namespace Tavrel.Desktop.Scenery;

/// <summary>The corners of a body or a tool, ready to be moved.</summary>
internal sealed class CreatureShape(MeshKit.Corner[] corners, int large)
{
    private CreatureShape? blocks;

    public MeshKit.Corner[] Corners => corners;
    public Vertex[] Vertices { get; } = Array.ConvertAll(corners, c => new Vertex(c));
    public int Large => large;

    /// <summary>A block for each bone, which is all that a shadow in a crowd needs.</summary>
    public CreatureShape Blocks => blocks ??= MakeBlocks();

    public static CreatureShape Of(CreatureModel model) => (CreatureShape)(model.Drawn ??= new CreatureShape(model.Mesh.Corners, model.Mesh.Large));

    /// <summary>A tool may also lie about as a thing, so its shape for hands is kept apart.</summary>
    public static CreatureShape Of(Model model) => (CreatureShape)(model.DrawnInHand ??= new CreatureShape(model.Mesh.Corners, model.Mesh.Large));

    private CreatureShape MakeBlocks()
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
