namespace Tavrel.Content.Enemies;

/// <summary>A thing on its way. It tumbles, and is gone by itself should whoever has thrown it fall meanwhile.</summary>
internal sealed class Thrown : Component
{
    private const float LongestFlight = 2, Tumbles = 720;

    private static readonly Model stone = new(() => new MeshKit(4).Paint(Paints.Stone, 0.08f).Blob(default, new(0.24f, 0.19f, 0.2f), 0.24f, 0), loose: true),
        file = new(() => new MeshKit().Paint(Paints.Red, 0).Box(default, new(0.34f, 0.1f, 0.42f), 0.01f).Paint(Paints.Paper, 0)
            .Box(new(0.02f, 0, 0.01f), new(0.33f, 0.07f, 0.42f), 0), loose: true);

    private Model shape = null!;
    private SceneObject turning = null!;
    private float age;

    public static SceneObject Stone() => Fly(stone);

    /// <summary>A full one, of the sort that stands on shelves.</summary>
    public static SceneObject File() => Fly(file);

    private static SceneObject Fly(Model shape) => new SceneObject("Thrown").Add<Thrown>(thing => thing.shape = shape).Object;

    protected override void Created()
    {
        turning = new SceneObject("Shape", Object);
        turning.Add<Prop>(prop => prop.Model = shape);
    }

    protected override void Frame()
    {
        turning.LocalAngles = new((age += GameTime.Delta) * Tumbles, 0, 0);
        if (age > LongestFlight) Object.Destroy();
    }
}
