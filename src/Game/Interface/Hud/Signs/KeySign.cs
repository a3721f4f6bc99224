namespace Tavrel.Game.Interface;

/// <summary>A key, and what it would do, under something in the world unless it has a place of its own.</summary>
/// <param name="action">Whose key it is.</param>
/// <param name="term">The words beside it.</param>
public abstract class KeySign(string action, string term) : WorldSign
{
    private const float Padding = 12, Line = 42, Below = 66;

    private string key = "", text = "";

    protected virtual TextStyle Lettering => TextStyle.Caption;

    protected virtual SKColor Tint => Palette.Dust;
    protected virtual string Words => Translations.Format(term);

    protected override void Follow(SceneObject thing)
    {
        Show(ref key, Controls.Actions.Shown(action).Cap());
        Show(ref text, Words);
        Area.SizeDelta = new(MathF.Ceiling(Painter.KeyWidth(key) + 13 + Painter.Measure(text, Lettering)) + 2 * Padding, Line);
        Stand(thing);
    }

    protected virtual void Stand(SceneObject thing) => MoveTo(Within(Seen(thing.Position, Area) - new Vector2(0, Below)));

    protected override void Paint(Painter painter, SKRect box)
    {
        painter.Plate(box);
        painter.Hint(key, text, box.Left + Padding, box.MidY, Lettering, color: Tint);
    }
}
