namespace Tavrel.Desktop.Scenery;

/// <summary>The corners of a body or a tool, ready to be moved.</summary>
internal sealed class CreatureShape(Mesh mesh)
{
    public MeshKit.Corner[] Corners => mesh.Corners;
    public Vertex[] Vertices { get; } = Array.ConvertAll(mesh.Corners, c => new Vertex(c));
    public int Large => mesh.Large;

    public static CreatureShape Of(CreatureModel model) => (CreatureShape)(model.Drawn ??= new CreatureShape(model.Mesh));

    /// <summary>A tool may also lie about as a thing, so its shape for hands is kept apart.</summary>
    public static CreatureShape Of(Model model) => (CreatureShape)(model.DrawnInHand ??= new CreatureShape(model.Mesh));
}
