using Tavrel.Game.Characters;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Interface;

/// <summary>
/// The health of an enemy whom the hero has hurt and then turned away from, over its head. While the panel with its name has gone
/// although the two still fight, the name stands there too.
/// </summary>
public sealed class WoundBar : WorldSign
{
    private const float Sight = 14, Thick = 8, Line = 22;

    /// <summary>Metres over its head. With a name it stands over the sign of a raised blow, so many units from its upper end.</summary>
    private const float OverHead = 0.3f, OverSigns = 12;

    private BaseCharacterController? enemy;
    private string name = "";
    private float height, left;

    public void Show(BaseCharacterController wounded, string named = "")
    {
        (enemy, name) = (wounded, named);
        Area.SizeDelta = name.Length > 0 ? new(150, Thick + 2 * Line) : new(64, Thick); // the bar stays in its middle
        height = (wounded.Object.Get<Collider>()?.Size.Y ?? 1.8f) * wounded.Object.Scale.Y + OverHead;
        Hang(wounded.Object);
    }

    protected override void Follow(SceneObject thing)
    {
        if (enemy is null or { IsDead: true } or BreakableController { isBroken: true } || PlayerMainCharacterController.Instance is not { } hero
            || Vector3.Distance(hero.Position, thing.Position) > Sight && CameraController.Instance?.Met != thing)
        {
            Hide();
            return;
        }
        Show(ref left, MathF.Round((float)enemy.Health / enemy.FullHealth, 2));
        if (name.Length > 0 && thing.Get<EnemySigns>() is { } signs)
        {
            var place = Within(Seen(signs.Crown, Area) + new Vector2(0, OverSigns));
            MoveTo(Status.Instance?.UsePrompt?.ClearOfTheHud(place, Area.SizeDelta) ?? place);
        }
        else MoveTo(Seen(thing.Position + new Vector3(0, height, 0), Area));
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        if (name.Length > 0)
        {
            painter.TextOnWorld(name, box.MidX, box.MidY - Thick, TextStyle.Caption, Palette.Bone, Align.Center);
            box.Inflate(-box.Width / 5, -Line);
        }
        painter.Bar(box, left, Palette.Health);
    }
}
