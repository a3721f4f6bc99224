namespace Tavrel.Game.Interface;

/// <summary>The keys of some actions and a sentence about them, on a plate that is as wide as they need.</summary>
public sealed class KeyAdvice : Graphic
{
    private const float Padding = 12, KeyGap = 4, Low = 44, High = 64;

    private string text = "", detail = "";

    public KeyAdvice() => TakesPointer = false;

    public string[] Actions = [];

    /// <summary>Stands for all of the actions while a gamepad is in hand, as a stick does for four directions.</summary>
    public Key PadKey;

    protected override float Bleed => 12;

    private bool ShowsPad => Controls.UsesGamepad && PadKey != Key.None;
    private int Caps => ShowsPad ? 1 : Actions.Length;

    private string Cap(int index) => (ShowsPad ? PadKey : Controls.Actions.Shown(Actions[index])).Cap();

    /// <summary>The plate is as wide as they need before they are painted.</summary>
    public string Text
    {
        get => text;
        set
        {
            Show(ref text, value);
            if (IsActive) FitWords();
        }
    }

    /// <summary>A reason, on a line of its own.</summary>
    public string Detail
    {
        get => detail;
        set
        {
            Show(ref detail, value);
            Area.Height = value.Length > 0 ? High : Low;
        }
    }

    protected override void SetTerm(string words) => Text = words;

    /// <summary>At once, since it may be painted before its own first frame.</summary>
    protected override void SwitchedOn()
    {
        FitWords();
        base.SwitchedOn();
    }

    protected override void LateFrame() => FitWords();

    private void FitWords()
    {
        float width = 2 * Padding + 8 + MathF.Max(Painter.Measure(text, TextStyle.Body), Painter.Measure(detail, TextStyle.Caption));
        for (int i = 0; i < Caps; i++) width += Painter.KeyWidth(Cap(i)) + KeyGap;
        Area.Width = MathF.Ceiling(width);
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        painter.Plate(box, .9f);
        float left = box.Left + Padding;
        for (int i = 0; i < Caps; i++) left += painter.Key(Cap(i), left, box.MidY - Sizes.Key / 2) + KeyGap;
        float down = detail.Length > 0 ? 12 : 0;
        painter.Text(text, left + 6, Painter.Baseline(box.MidY - down, TextStyle.Body), TextStyle.Body, Palette.AmberLit);
        painter.Text(detail, left + 6, Painter.Baseline(box.MidY + down, TextStyle.Caption), TextStyle.Caption, Palette.Chalk);
    }
}
