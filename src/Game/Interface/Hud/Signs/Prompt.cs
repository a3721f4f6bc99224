namespace Tavrel.Game.Interface.Hud;

/// <summary>The key of use and what it would do, at the foot of the marked thing. It makes way for the bar of a search and for windows.</summary>
public sealed class Prompt : WorldSign
{
    private const float Padding = 12, Below = 66;

    private string text = "", key = "";
    private bool isHeldBack, isRefusal;

    public string Text => text;

    /// <param name="refuses">The words say why the key won't work, and stand without it.</param>
    public void Show(SceneObject? thing, string words, bool refuses = false)
    {
        Show(ref isRefusal, refuses);
        Show(ref text, words);
        Hang(words.Length > 0 ? thing : null);
    }

    protected override void Follow(SceneObject thing)
    {
        Show(ref key, Controls.Actions.Shown(GameKeys.Interact).Cap());
        Show(ref isHeldBack, Controls.IsInWindow || InteractionProgressUI.Instance is { IsActive: true });
        float keyWidth = isRefusal ? 0 : Painter.KeyWidth(key) + 9;
        Area.SizeDelta = new(MathF.Ceiling(keyWidth + Painter.Measure(text, TextStyle.Caption) + 2 * Padding + 4), 42);
        MoveTo(Seen(thing.Position, Area) - new Vector2(0, Below));
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        if (isHeldBack) return;
        painter.Plate(box);
        if (isRefusal) painter.Text(text, box, TextStyle.Caption, Palette.Amber, Align.Center);
        else painter.Hint(key, text, box.Left + Padding, box.MidY);
    }
}
