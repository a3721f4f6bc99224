namespace Tavrel.Desktop.Scenery;

/// <summary>
/// What stands near the lens, hides nobody and still fills the picture. Boulders, posts and plants are gone for a talk with a low lens of its own; in play, and
/// in talks that are seen as play is, only what is as high as the great dish is seen through.
/// </summary>
internal static class NearLens
{
    /// <summary>The share of the picture that is too much, of leaves and of other things.</summary>
    private const float MostLeaves = 0.04f, MostOfAThing = 0.06f;

    /// <summary>
    /// As shares of the way from the lens to the middle of the picture: what is farther off stands beside those who talk, or behind them. A tram that
    /// takes much of the picture is in the way from anywhere before them.
    /// </summary>
    private const float NearLeaves = 0.97f, NearThings = 0.82f, MostBeforeThem = 0.3f;

    /// <summary>What is lower hides little more than its own ground, and of houses, which are longer than twice the second, no part goes alone.</summary>
    private const float Low = 2, House = 6;

    /// <summary>From a lens that looks along the ground, the middle of the picture may be anywhere.</summary>
    private const float Level = 0.3f;

    /// <summary>The same for play: the share of the picture, how near to the lens, and how high it is at least.</summary>
    private const float MostInPlay = 0.1f, NearInPlay = 0.75f, HighInPlay = 4.5f;

    /// <summary>
    /// Whether a broad crown hangs between the lens and the middle of the picture. At the sides it is a wood as it should be, and a slim fir hides little.
    /// </summary>
    public static bool IsFilledInPlayBy((Vector3 Middle, float Radius) crown, in CameraView view)
    {
        const float Near = 0.82f, High = 2, Wide = 1.5f, AtTheSide = 0.28f;
        return crown.Radius > Wide && crown.Middle.Y > view.Focus.Y + High
            && Vector3.Dot(crown.Middle - view.Eye, view.Look) < Near * Vector3.Dot(view.Focus - view.Eye, view.Look)
            && MathF.Abs(view.ToViewport(crown.Middle).X - 0.5f) < AtTheSide;
    }

    public static bool IsFilledInPlayBy(Model model, in Matrix4x4 shape, in CameraView view)
    {
        var middle = Vector3.Transform(model.Mesh.Middle, shape);
        return !model.IsCliff && Vector3.Transform(model.Mesh.Middle with { Y = model.Mesh.High.Y }, shape).Y >= view.Focus.Y + HighInPlay
            && Vector3.Dot(middle - view.Eye, view.Look) < NearInPlay * Vector3.Dot(view.Focus - view.Eye, view.Look)
            && view.ShareOfPicture(model.Mesh, shape) > MostInPlay;
    }

    public static bool IsFilledBy(Model model, in Matrix4x4 shape, bool isLeafy, in CameraView view)
    {
        var mesh = model.Mesh;
        float size = mesh.Radius * new Vector3(shape.M21, shape.M22, shape.M23).Length();
        if (size < Low / 2 || size > House || model.IsCliff || view.Look.Y > -Level) return false;
        float nearness = Vector3.Dot(Vector3.Transform(mesh.Middle, shape) - view.Eye, view.Look) / Vector3.Dot(view.Focus - view.Eye, view.Look);
        if (nearness >= NearLeaves || Vector3.Transform(mesh.Middle with { Y = mesh.High.Y }, shape).Y < view.Focus.Y + Low) return false;
        float most = isLeafy ? MostLeaves : nearness < NearThings ? MostOfAThing : MostBeforeThem;
        return view.ShareOfPicture(mesh, shape) > most;
    }
}
