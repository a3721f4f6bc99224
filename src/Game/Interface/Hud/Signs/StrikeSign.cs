using Tavrel.Game.Characters;
using Tavrel.Game.Core;

namespace Tavrel.Game.Interface;

/// <summary>The attack key on a thing that is there to be broken, while the hero would strike it.</summary>
public sealed class StrikeSign : WorldSign
{
    private const float Padding = 12, Line = 42, Below = 66;

    private string key = "", text = "";

    public void Show(BaseCharacterController? target)
    {
        bool isToBreak = target is BreakableController { isBroken: false } and not GunController && !Controls.IsInWindow;
        if (isToBreak || Thing != null) Hang(isToBreak ? target!.Object : null);
    }

    protected override void Follow(SceneObject thing)
    {
        Show(ref key, Controls.Actions.Shown(GameKeys.Attack).Cap());
        Show(ref text, Translations.Format("Fight/Smash"));
        Area.SizeDelta = new(MathF.Ceiling(Painter.KeyWidth(key) + 13 + Painter.Measure(text, TextStyle.Caption)) + 2 * Padding, Line);
        MoveTo(Within(Seen(thing.Position, Area) - new Vector2(0, Below)));
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        painter.Plate(box);
        painter.Hint(key, text, box.Left + Padding, box.MidY);
    }
}
