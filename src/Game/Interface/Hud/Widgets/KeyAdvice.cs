namespace Tavrel.Game.Interface.Hud;

/// <summary>The keys of some actions and a sentence about them, on a plate that is as wide as they need.</summary>
public sealed class KeyAdvice : Face
{
    private const float Padding = 12, KeyGap = 4;

    private string text = "";

    public KeyAdvice() => TakesPointer = false;

    public string Term = "";
    public string[] Actions = [];

    protected override float Bleed => 12;

    protected override void Frame()
    {
        Show(ref text, Translations.Find(Term) ?? "");
        float width = 2 * Padding + 8 + Painter.Measure(text, TextStyle.Body);
        foreach (string action in Actions) width += Painter.KeyWidth(Controls.Actions.Shown(action).Cap()) + KeyGap;
        Area.Width = MathF.Ceiling(width);
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        painter.Plate(box, .9f);
        float left = box.Left + Padding;
        foreach (string action in Actions) left += painter.Key(Controls.Actions.Shown(action).Cap(), left, box.MidY - Sizes.Key / 2) + KeyGap;
        painter.Text(text, left + 6, Painter.Baseline(box.MidY, TextStyle.Body), TextStyle.Body, Palette.AmberLit);
    }
}
