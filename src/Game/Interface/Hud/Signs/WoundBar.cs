using Tavrel.Game.Characters;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Interface;

/// <summary>The health of an enemy whom the hero has hurt and then turned away from, over its head.</summary>
public sealed class WoundBar : WorldSign
{
    private const float Sight = 14;

    private BaseCharacterController? enemy;
    private float height, left;

    public void Show(BaseCharacterController wounded)
    {
        enemy = wounded;
        height = (wounded.Object.Get<Collider>()?.Size.Y ?? 1.8f) * wounded.Object.Scale.Y + 0.3f;
        Hang(wounded.Object);
    }

    protected override void Follow(SceneObject thing)
    {
        if (enemy!.IsDead || PlayerMainCharacterController.Instance is not { } hero || Vector3.Distance(hero.Position, thing.Position) > Sight)
        {
            Hide();
            return;
        }
        Show(ref left, MathF.Round((float)enemy.Health / enemy.StartHealth, 2));
        MoveTo(Seen(thing.Position + new Vector3(0, height, 0), Area));
    }

    protected override void Paint(Painter painter, SKRect box) => painter.Bar(box, left, Palette.Health);
}
