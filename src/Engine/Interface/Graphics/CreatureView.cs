namespace Tavrel.Engine.Interface;

/// <summary>A creature of the world from head to foot, standing still, with all that it wears and holds. Dragging turns it.</summary>
public sealed class CreatureView : Graphic, IDragSource
{
    private const float DegreesPerPixel = .9f, Room = .95f;

    /// <summary>In pixels: up to this height its edges are worth more time.</summary>
    private const int SmallPicture = 400;

    private readonly List<Prop> props = [];
    private ModelThumbnail? likeness;
    private SKImage? picture;
    private int looks;

    public Creature? Creature { get; set; }

    /// <summary>How it stands.</summary>
    public Pose Stance { get; set; } = new();

    /// <summary>Metres from the lower edge to the upper one, and to the ground that it stands on.</summary>
    public float Height { get; set; } = 2.2f;
    public float Ground { get; set; } = .1f;

    /// <summary>At 0 it looks at the player.</summary>
    public float Yaw { get; set; } = 12;

    public void DragBegan(PointerEvent pointer) { }
    public void Dragged(PointerEvent pointer) => Yaw -= pointer.Delta.X * DegreesPerPixel;
    public void DragEnded(PointerEvent pointer) { }

    protected internal override void LateFrame()
    {
        if (Show(ref looks, Look())) Forget();
    }

    protected internal override void SwitchedOff()
    {
        base.SwitchedOff();
        likeness = null; // it is many times as large as the picture, which stays for the next time
    }

    protected internal override void Destroyed() => Forget();

    protected internal override void Paint(Painter painter, SKRect box)
    {
        if (Creature.OrNone() is not { Model: { } model } creature) return;
        float scale = painter.Scale;
        var size = new SKImageInfo((int)(box.Width * scale), (int)(box.Height * scale));
        if (size.IsEmpty) return;
        if (picture?.Info.Size != size.Size) Forget();
        if (picture is null)
        {
            looks = Look(); // it may be painted ahead, before its first frame
            picture = Draw(creature, model, size);
        }
        var whole = SKRect.Create(MathF.Round(box.Left * scale) / scale, MathF.Round(box.Top * scale) / scale, size.Width / scale, size.Height / scale);
        painter.Canvas.DrawImage(picture, whole, new SKSamplingOptions(SKFilterMode.Linear));
    }

    /// <summary>Finds all that it wears.</summary>
    /// <returns>Another number when anything about it looks different.</returns>
    private int Look()
    {
        var creature = Creature.OrNone();
        props.Clear();
        creature?.Object.GetAllInChildren(props, activeOnly: false);
        props.RemoveAll(static prop => !IsWorn(prop));
        int now = HashCode.Combine(creature?.Model, creature?.Tool, Yaw, Stance);
        foreach (var prop in props) now = HashCode.Combine(now, prop.Model);
        return now;
    }

    private SKImage Draw(Creature creature, CreatureModel model, SKImageInfo size)
    {
        int finer = size.Height < SmallPicture ? 4 : 2; // for smooth edges
        var fineSize = (size.Width * finer, size.Height * finer);
        if (likeness is null || likeness.Size != fineSize) likeness = new(fineSize.Item1, fineSize.Item2);
        likeness.Clear();
        var pose = new Pose();
        pose.Copy(Stance);
        pose.Add(model.Habit);
        var stage = Matrix4x4.CreateScale(model.Size) * Matrix4x4.CreateRotationY((180 + Yaw) * Euler.Degree)
            * Matrix4x4.CreateTranslation(0, Ground, 0);
        Span<Matrix4x4> bones = stackalloc Matrix4x4[Bones.Count];
        model.Skeleton.Solve(pose, stage * Matrix4x4.CreateScale(1 / Height), bones);
        var things = Things(creature, model);

        // Who has a tall hat or holds a long thing up is drawn smaller, so that it isn't cut off.
        float top = Room;
        foreach (ref readonly var corner in model.Mesh.Corners.AsSpan()) top = MathF.Max(top, Vector3.Transform(corner.Place, bones[(int)corner.Bone]).Y);
        foreach (var (mesh, place, bone) in things) top = MathF.Max(top, Top(mesh, place * bones[(int)bone]));
        if (top > Room) model.Skeleton.Solve(pose, stage * Matrix4x4.CreateScale(Room / top / Height), bones);

        likeness.Add(model.Mesh, bones);
        foreach (var (mesh, place, bone) in things) likeness.Add(mesh, [place * bones[(int)bone]]);
        using var fine = likeness.Finish();
        using var surface = SKSurface.Create(size);
        surface.Canvas.DrawImage(fine, size.Rect, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return surface.Snapshot();
    }

    /// <summary>What it holds and wears, each in the space of a bone.</summary>
    private List<(Mesh Mesh, Matrix4x4 Place, Bone Bone)> Things(Creature creature, CreatureModel model)
    {
        var things = new List<(Mesh, Matrix4x4, Bone)>();
        if (creature.Tool is { } tool) things.Add((tool.Mesh, model.Grip, Bone.HandR));
        foreach (var prop in props)
        {
            if (prop == null || prop.Model is not { } thing || prop.Object.GetInParent<BoneAttachment>() is not { } mount) continue;
            Matrix4x4.Invert(mount.Object.Matrix, out var toMount);
            var onBody = Matrix4x4.CreateFromQuaternion(mount.Turned) * Matrix4x4.CreateTranslation(mount.Place);
            things.Add((thing.Mesh, prop.Object.Matrix * toMount * onBody, mount.Bone));
        }
        return things;
    }

    private static float Top(Mesh mesh, Matrix4x4 place) => MathF.Max(Vector3.Transform(mesh.Low, place).Y, Vector3.Transform(mesh.High, place).Y);

    /// <summary>What carries the mounts may rest, as the hero's body does on the map.</summary>
    private static bool IsWorn(Prop prop)
    {
        for (var part = prop.Object; part is { IsActiveSelf: true }; part = part.Parent)
            if (part.Get<BoneAttachment>() != null) return true;
        return false;
    }

    private void Forget()
    {
        picture?.Dispose();
        picture = null;
    }
}
