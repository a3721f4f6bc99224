using Tavrel.Game.Characters;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Interface;

/// <summary>
/// Four corners round the body of whom the hero would strike, be it a rat or a docker. They are blue
/// while he is bent over a blow that has missed. A corner that would lie on the hero himself isn't drawn.
/// </summary>
public sealed class TargetBrackets : WorldSign
{
    private const float Air = 14, HerosHeight = 1.8f, HerosHalfWidth = 0.4f;

    /// <summary>Whose head is lower than such a part of his height lies on the ground, perhaps some steps from his place.</summary>
    private const float Lying = 0.4f;

    private Vector3 size;
    private int hidden;
    private bool isOpen;

    protected override float Bleed => 4;

    public void Show(SceneObject? body)
    {
        size = body.OrNone()?.Get<Collider>() is { } form ? form.Size * body!.Scale : new(.8f, 1.8f, .8f);
        Hang(body);
    }

    protected override void Follow(SceneObject thing)
    {
        if (Camera.Main is not { } camera) return;
        var (foot, head) = thing.Get<Creature>() is { } body && body.Joint(Bone.Head).Y - thing.Position.Y < size.Y * Lying
            ? (Seen((body.Joint(Bone.FootL) + body.Joint(Bone.FootR)) / 2, Area), Seen(body.Joint(Bone.Head), Area))
            : (Seen(thing.Position, Area), Seen(thing.Position + new Vector3(0, size.Y, 0), Area));
        float half = Vector2.Distance(Seen(thing.Position, Area), Seen(thing.Position + camera.Object.Right * MathF.Max(size.X, size.Z) / 2, Area));
        Area.SizeDelta = Vector2.Round(new(MathF.Abs(head.X - foot.X) + 2 * (half + Air), MathF.Abs(head.Y - foot.Y) + half + 2 * Air));
        MoveTo((foot + head) / 2);
        int onHero = OnTheHero(camera);
        bool isHerosTurn = thing.Get<EnemyMovementController>() is { TurnLeft: > 0 };
        if (onHero == hidden && isHerosTurn == isOpen) return;
        (hidden, isOpen) = (onHero, isHerosTurn);
        Redraw();
    }

    /// <summary>A bit for each corner that would lie on him.</summary>
    private int OnTheHero(Camera camera)
    {
        if (PlayerMainCharacterController.Instance is not { } hero) return 0;
        Vector2 foot = Seen(hero.Position, Area), head = Seen(hero.Position + new Vector3(0, HerosHeight, 0), Area);
        float half = Vector2.Distance(foot, Seen(hero.Position + camera.Object.Right * HerosHalfWidth, Area));
        int found = 0;
        for (int corner = 0; corner < 4; corner++)
        {
            var at = Area.AnchoredPosition + Area.SizeDelta / 2 * new Vector2(corner % 2 == 0 ? -1 : 1, corner < 2 ? 1 : -1);
            if (MathF.Abs(at.X - (foot.X + head.X) / 2) < half && at.Y > foot.Y && at.Y < head.Y) found |= 1 << corner;
        }
        return found;
    }

    protected override void Paint(Painter painter, SKRect box) => painter.TargetCorners(box, isOpen ? Palette.Turn : Palette.Bone, hidden);
}
