/*
 * Keeps a line of text and a caret, an index from 0 to the text's length. While the field has the
 * focus, its keys are read once a frame and turned into writing, removing or moving. Edits go
 * through the Text setter, which applies the limit and tells the listeners, and then through Move,
 * which puts the caret in place and shows it. Painting shifts the text to the left as far as the
 * caret needs to stay visible.
 */
namespace Tavrel.Engine.Interface;

/// <summary>One line of text that the player writes.</summary>
public sealed class InputField : Control
{
    private string text = "", placeholder = "";
    private int caret;
    private bool showsCaret;

    public Action<string>? Changed { get; set; }

    /// <summary>Enter was pressed.</summary>
    public Action<string>? Submitted { get; set; }

    public string Text
    {
        get => text;
        set
        {
            value = Cut(value ?? "");
            // The caret is pulled back before Changed is called, so listeners and the next
            // painting never slice beyond a shorter text.
            caret = Math.Min(caret, value.Length);
            if (Show(ref text, value)) Changed.Call(this, value);
        }
    }

    /// <summary>Shown while nothing is written.</summary>
    public string Placeholder
    {
        get => placeholder;
        set => Show(ref placeholder, value);
    }

    /// <summary>How many characters it takes; 0 for any number.</summary>
    public int Limit { get; set; }

    /// <summary>Which characters it takes; none for all that can be printed.</summary>
    public Func<char, bool>? Accepts { get; set; }

    protected override void Act() => Focus();

    protected internal override void FocusChanged(bool hasFocus)
    {
        base.FocusChanged(hasFocus);
        // The caret starts at the end each time, and is visible at once instead of after the first
        // half second.
        caret = text.Length;
        showsCaret = hasFocus;
        if (hasFocus) StartRoutine(Blink());
    }

    protected internal override bool KeysPressed()
    {
        // Typed and pasted text take the same way, so the filter and the limit hold for both.
        if (Controls.Typed.Length > 0) Write(Controls.Typed);
        bool isCommand = Controls.IsDown(Key.Control) || Controls.IsDown(Key.RightControl);
        if (isCommand && Controls.IsHit(Key.V) && Controls.Clipboard is { } copied) Write(copied);
        if (isCommand && Controls.IsHit(Key.C)) Controls.Clipboard = text;
        if (Controls.Repeats(Key.Backspace) && caret > 0) Remove(Before(caret), caret);
        if (Controls.Repeats(Key.Delete) && caret < text.Length) Remove(caret, After(caret));
        if (Controls.Repeats(Key.Left)) Move(Before(caret));
        if (Controls.Repeats(Key.Right)) Move(After(caret));
        if (Controls.IsHit(Key.Home)) Move(0);
        if (Controls.IsHit(Key.End)) Move(text.Length);
        if (Controls.IsHit(Key.Escape) || Controls.IsHit(Key.Enter) || Controls.IsHit(Key.PadEnter) || Controls.IsHit(Key.Tab))
        {
            bool isDone = Controls.IsHit(Key.Enter) || Controls.IsHit(Key.PadEnter);
            // The focus goes before Submitted is called, so a listener may give it to something
            // else, or back to this field, without losing it again.
            InterfaceSystem.Current.Focus.Current = null;
            // Escape is left untaken here, so that the button showing it can still react to the
            // same press.
            if (Controls.IsHit(Key.Escape) && IsEscapePromised) return false;
            // Taken so that the press that ends the writing doesn't also work elsewhere, such as
            // Enter on another control.
            foreach (var key in (ReadOnlySpan<Key>)[Key.Escape, Key.Enter, Key.PadEnter, Key.Tab]) Controls.Take(key);
            if (isDone) Submitted.Call(this, text);
            return true;
        }
        return false; // up, down and the gamepad lead out of it
    }

    /// <summary>A button of the window shows Escape. Then the key has to do what that button says, and not just leave the text.</summary>
    private static bool IsEscapePromised => InterfaceSystem.Current.Focus.TopWindow?.GetAllInChildren<Button>(activeOnly: true)
        .Exists(static button => button.ShownKey == Key.Escape) == true;

    protected internal override bool? IsPaper => null;

    protected internal override void Paint(Painter painter, SKRect box)
    {
        painter.Inset(box);
        bool hasFocus = HasFocus;
        if (hasFocus || IsHovered && IsUsable)
            painter.Frame(SKRect.Inflate(box, -1, -1), hasFocus ? Palette.Amber : Palette.Dust.Fade(.7f), 2, Corner.Button);
        var inside = new SKRect(box.Left + 14, box.Top, box.Right - 14, box.Bottom);
        painter.Canvas.Save();
        // Shifted text begins left of the field and long text runs past its right side; the clip
        // hides both.
        painter.Canvas.ClipRect(inside);
        float before = Painter.Measure(text[..caret], TextStyle.Body);
        // With 200 of room and the caret 250 into the text, it moves left by 54 and the caret
        // stands at 196. Up to 196 nothing moves.
        float left = inside.Left - MathF.Max(0, before - inside.Width + 4); // what is written stays in sight
        if (text.Length > 0)
            painter.Text(text, left, Painter.Baseline(box.MidY, TextStyle.Body), TextStyle.Body, IsUsable ? Palette.Bone : Palette.Ash);
        else if (!hasFocus) painter.Text(placeholder, inside, TextStyle.Body, Palette.Ash);
        if (hasFocus && showsCaret) painter.Box(SKRect.Create(left + before, box.MidY - 12, 2, 24), Palette.Amber);
        painter.Canvas.Restore();
    }

    private IEnumerator<Wait> Blink()
    {
        // Ends by itself at the first waking after the focus has gone.
        while (HasFocus)
        {
            Redraw();
            yield return Wait.RealSeconds(.5f);
            showsCaret = !showsCaret;
        }
    }

    private void Write(string more)
    {
        var before = text;
        int from = caret;
        var taken = string.Concat(more.Where(letter => !char.IsControl(letter) && (Accepts?.Invoke(letter) ?? true)));
        // With a limit of 10 and 8 characters written, "hello" becomes "he". The room is negative
        // if the limit was lowered below the present length, hence the 0.
        if (Limit > 0 && taken.Length > Limit - text.Length) taken = taken[..Math.Max(0, Limit - text.Length)];
        // The limit can cut a surrogate pair in two; a lone first half at the end is dropped.
        if (taken.Length > 0 && char.IsHighSurrogate(taken[^1])) taken = taken[..^1];
        Text = before.Insert(from, taken);
        Move(from + taken.Length);
    }

    private void Remove(int from, int to)
    {
        // Removes from the first index up to, but not including, the second.
        Text = text.Remove(from, to - from);
        Move(from);
    }

    private void Move(int to)
    {
        // Clamped again because a listener of Changed may have replaced the text by a shorter one
        // in the meantime.
        caret = Math.Clamp(to, 0, text.Length);
        showsCaret = true;
        Redraw();
    }

    // A character outside the basic plane counts as one.
    private int Before(int at) => at > 1 && char.IsLowSurrogate(text[at - 1]) ? at - 2 : Math.Max(0, at - 1);
    /// <summary>
    /// For a pair at 1 and 2 in a text of length 3, After(1) gives 3 and Before(3) gives 1, so one
    /// key press passes or removes both halves. At the ends the index stays put.
    /// </summary>
    private int After(int at) => at < text.Length - 1 && char.IsHighSurrogate(text[at]) ? at + 2 : Math.Min(text.Length, at + 1);

    private string Cut(string value) => Limit > 0 && value.Length > Limit ? value[..Limit] : value;
}
