namespace Tavrel.Content.Sites;

/// <summary>What the changing ways through a place are made of. Each belongs to an object that a <see cref="WayManager"/> switches.</summary>
internal static class Routes
{
    private static readonly Model stripe = new(() => new MeshKit().Shine(Vector3.One, 0.12f).Cuboid(0, 0.065f, 0, 1, 0.01f, 0.24f), loose: true);

    /// <summary>Something that bars the way for as long as it is shown.</summary>
    public static SceneObject Barrier(this SceneObject parent, Model model, Vector2 at, float turn, Vector3 size)
    {
        var barrier = new SceneObject("Barrier", parent) { LocalPosition = new(at.X, 0, at.Y), LocalRotation = Euler.Of(turn) };
        barrier.Add<Prop>(prop => prop.Model = model);
        barrier.Add<Collider>(solid => { solid.Size = size; solid.Centre = new(0, size.Y / 2, 0); });
        barrier.Add<NavGate>();
        return barrier;
    }

    /// <summary>How much of the paint of a line is worn off: the red ground of a blow has to stand out from it.</summary>
    private const float Worn = 0.35f;

    /// <summary>A painted line through these points.</summary>
    public static void FloorLine(this SceneObject parent, Vector3 paint, params Vector2[] points)
    {
        foreach (var (from, to) in points.Zip(points.Skip(1)).Where(leg => leg.First != leg.Second))
        {
            var (at, turn) = Arrangements.Pieces(float.MaxValue, [from, to]).Single();
            var leg = new SceneObject("Line", parent)
            {
                LocalPosition = new(at.X, 0, at.Y), LocalRotation = Euler.Of(turn), LocalScale = new(Vector2.Distance(from, to) + 0.24f, 1, 1),
            };
            leg.Add<Prop>(prop => { prop.Model = stripe; prop.Paint = Vector3.Lerp(paint * paint, Paints.Weathered * Paints.Weathered, Worn); prop.CastsShadow = false; });
        }
    }
}
