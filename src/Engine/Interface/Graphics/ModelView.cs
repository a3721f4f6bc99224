/*
 * Draws a snapshot of an object's meshes into a cached picture. Show collects the meshes with
 * their places, and Paint renders them only when the picture is missing or its pixel size changed.
 * Show and Dragged both drop the picture through Outdate, which also asks for a repaint. Later
 * movement of the object stays unseen until Show is called again.
 */
namespace Tavrel.Engine.Interface;

/// <summary>The props of an object, seen from the side and fitted into the box. Dragging turns them.</summary>
public sealed class ModelView : Graphic, IDragSource
{
    private const float DegreesPerPixel = .5f, Margin = .9f;
    private readonly List<(Mesh Mesh, Matrix4x4 Place)> parts = [];
    private ModelThumbnail? thumbnail;
    private SKImage? picture;
    private int looks;

    /// <summary>At 90 the object's front points to the right.</summary>
    public float Yaw { get; set; } = 100;

    /// <summary>Takes the object as it is now. It may be switched off itself; its children count only while they are on.</summary>
    public void Show(SceneObject? subject)
    {
        parts.Clear();
        // A matrix without an inverse, such as one scaled to zero, leaves the list empty, so
        // nothing is painted.
        if (subject != null && Matrix4x4.Invert(subject.Matrix, out var toSubject)) Collect(subject, toSubject);
        Outdate();
    }

    public void DragBegan(PointerEvent pointer) { }

    public void Dragged(PointerEvent pointer)
    {
        Yaw -= pointer.Delta.X * DegreesPerPixel;
        // Yaw is only read while drawing, so the old picture has to go.
        Outdate();
    }

    public void DragEnded(PointerEvent pointer) { }

    protected internal override void Destroyed() => picture?.Dispose();

    protected internal override void Paint(Painter painter, SKRect box)
    {
        if (parts.Count == 0) return;
        int width = (int)(box.Width * painter.Scale) * 2, height = (int)(box.Height * painter.Scale) * 2; // twice as fine, for smooth edges
        if (picture is null || thumbnail!.Size != (width, height))
        {
            // After a mere turn the size still matches and the target is used again.
            if (thumbnail?.Size != (width, height)) thumbnail = new(width, height);
            picture?.Dispose();
            picture = Draw(thumbnail!, box.Width / box.Height);
        }
        painter.Canvas.DrawImage(picture, box, new SKSamplingOptions(SKFilterMode.Linear));
    }

    private void Collect(SceneObject thing, Matrix4x4 toSubject)
    {
        // Relative to the subject, so its own position and rotation don't count.
        if (thing.Get<Prop>()?.Model is { } model) parts.Add((model.Mesh, thing.Matrix * toSubject));
        foreach (var child in thing.Children.Where(child => child.IsActiveSelf)) Collect(child, toSubject);
    }

    private SKImage Draw(ModelThumbnail target, float aspect)
    {
        Vector3[] corners = [.. parts.SelectMany(part => new[] { part.Mesh.Low, part.Mesh.High }.Select(at => Vector3.Transform(at, part.Place)))];
        Vector3 low = corners.Aggregate(Vector3.Min), high = corners.Aggregate(Vector3.Max), size = high - low;
        // The diagonal of the ground plan keeps the scale equal at every yaw: size (3, 2, 4) at
        // aspect 1 gives .9 * min(1/2, 1/5) = .18.
        float scale = Margin * MathF.Min(1 / size.Y, aspect / float.Hypot(size.X, size.Z));
        // Centres first, so that it turns about its middle, then lifts that to height .5.
        var stage = Matrix4x4.CreateTranslation(-(low + high) / 2) * Matrix4x4.CreateScale(scale) * Matrix4x4.CreateRotationY(Yaw * Euler.Degree)
            * Matrix4x4.CreateTranslation(0, .5f, 0);
        target.Clear();
        foreach (var (mesh, place) in parts) target.Add(mesh, [place * stage]);
        return target.Finish();
    }

    private void Outdate()
    {
        picture?.Dispose();
        picture = null;
        // The counter always differs, which makes the inherited Show repaint.
        Show(ref looks, looks + 1);
    }
}
