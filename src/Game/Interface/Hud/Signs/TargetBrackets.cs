namespace Tavrel.Game.Interface;

/// <summary>Four corners round the body of whom the hero would strike, be it a rat or a docker.</summary>
public sealed class TargetBrackets : WorldSign
{
    private const float Air = 14;

    private Vector3 size;

    protected override float Bleed => 4;

    public void Show(SceneObject? body)
    {
        size = body.OrNone()?.Get<Collider>() is { } form ? form.Size * body!.Scale : new(.8f, 1.8f, .8f);
        Hang(body);
    }

    protected override void Follow(SceneObject thing)
    {
        if (Camera.Main is not { } camera) return;
        Vector2 foot = Seen(thing.Position, Area), head = Seen(thing.Position + new Vector3(0, size.Y, 0), Area);
        float half = Vector2.Distance(foot, Seen(thing.Position + camera.Object.Right * MathF.Max(size.X, size.Z) / 2, Area));
        Area.SizeDelta = Vector2.Round(new(2 * (half + Air), MathF.Abs(head.Y - foot.Y) + half + 2 * Air));
        MoveTo((foot + head) / 2);
    }

    protected override void Paint(Painter painter, SKRect box) => painter.TargetCorners(box, Palette.Bone);
}
