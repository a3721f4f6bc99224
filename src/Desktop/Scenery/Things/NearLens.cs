namespace Tavrel.Desktop.Scenery;

/// <summary>
/// Boulders and posts, and in talks also plants, that stand between the lens and the ground before the hero, hide nobody yet and still fill the picture:
/// round a fight or a talk they thin as they come nearer. Since that follows the view, nothing comes or goes at once.
/// </summary>
internal static class NearLens
{
    /// <summary>The share of the picture at which something begins to thin, and at which it is a film.</summary>
    private static readonly Vector2 leavesFillAFight = new(0.04f, 0.12f), thingsFillAFight = new(0.06f, 0.13f);

    /// <summary>As shares of the way from the lens to the middle of the picture: from where something is in the way at all, and from where wholly.</summary>
    private static readonly Vector2 leaves = new(0.97f, 0.85f), things = new(0.82f, 0.72f);

    /// <summary>How much is left of a film.</summary>
    private const float Film = 0.32f;

    /// <summary>What is lower hides little more than its own ground, and of houses, which are longer than twice the second, no part goes alone.</summary>
    private const float Low = 2, House = 6;

    /// <summary>From a lens that looks along the ground, the middle of the picture may be anywhere.</summary>
    private const float Level = 0.3f;

    /// <summary>How much of it is to be left, from 0 to 1.</summary>
    /// <param name="breadth">From 0 to 1 for a fight or a talk.</param>
    public static float Left(Model model, in Matrix4x4 shape, bool isLeafy, in CameraView view, float breadth)
    {
        var mesh = model.Mesh;
        float size = mesh.Radius * new Vector3(shape.M21, shape.M22, shape.M23).Length();
        if (breadth == 0 || size < Low / 2 || size > House || model.IsCliff || view.Look.Y > -Level) return 1;
        float nearness = Vector3.Dot(Vector3.Transform(mesh.Middle, shape) - view.Eye, view.Look) / Vector3.Dot(view.Focus - view.Eye, view.Look);
        float thin = Part(nearness, isLeafy ? leaves : things);
        if (thin == 0 || Vector3.Transform(mesh.Middle with { Y = mesh.High.Y }, shape).Y < view.Focus.Y + Low) return 1;
        thin *= Part(view.ShareOfPicture(mesh, shape), isLeafy ? leavesFillAFight : thingsFillAFight);
        return 1 - (1 - Film) * thin * breadth;

        static float Part(float value, Vector2 span) => Math.Clamp((value - span.X) / (span.Y - span.X), 0, 1);
    }
}
