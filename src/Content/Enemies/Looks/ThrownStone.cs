namespace Tavrel.Content.Enemies;

/// <summary>A stone on its way. It tumbles, and is gone by itself should whoever has thrown it fall meanwhile.</summary>
internal sealed class ThrownStone : Component
{
    private const float LongestFlight = 2, Tumbles = 720;

    private static readonly Model stone = new(() => new MeshKit(4).Paint(Paints.Stone, 0.08f).Blob(default, new(0.24f, 0.19f, 0.2f), 0.24f, 0), loose: true);

    private SceneObject shape = null!;
    private float age;

    public static SceneObject Fly() => new SceneObject("Stone").Add<ThrownStone>().Object;

    protected override void Created()
    {
        shape = new SceneObject("Shape", Object);
        shape.Add<Prop>(static prop => prop.Model = stone);
    }

    protected override void Frame()
    {
        shape.LocalAngles = new((age += GameTime.Delta) * Tumbles, 0, 0);
        if (age > LongestFlight) Object.Destroy();
    }
}
