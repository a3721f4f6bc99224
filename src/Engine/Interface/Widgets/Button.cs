namespace Tavrel.Engine.Interface;

/// <summary>Something to press. With an icon and no text it is square; the key that presses it stands on it.</summary>
public class Button : Control, IHasContent
{
    private string text = "", action = "";
    private string? icon;
    private ButtonKind kind;
    private Key key;
    private int news;
    private bool isBadgeSeen;

    /// <summary>Add and remove listeners with += and -=; setting it to <c>null</c> removes all.</summary>
    public Action? Clicked { get; set; }

    public string Text
    {
        get => text;
        set
        {
            Term = null;
            Fit(ref text, value ?? "");
        }
    }

    /// <summary>An interface icon.</summary>
    public string? Icon
    {
        get => icon;
        set => Fit(ref icon, value);
    }

    /// <summary>Without a plate of its own it is written on what it lies on.</summary>
    protected internal override bool? IsPaper => kind switch
    {
        ButtonKind.Tab or ButtonKind.Row or ButtonKind.Switch or ButtonKind.Bare => null,
        ButtonKind.Quiet when !State.HasFlag(ControlState.Hover) => null,
        _ => false,
    };

    public ButtonKind Kind
    {
        get => kind;
        set => Fit(ref kind, value);
    }

    /// <summary>Presses it while its window is the topmost.</summary>
    public Key Key
    {
        get => key;
        set => Fit(ref key, value);
    }

    /// <summary>Takes the place of <see cref="Key"/> while a gamepad is in hand.</summary>
    public Key PadKey { get; set; }

    /// <summary>An action of <see cref="Controls.Actions"/> whose key stands on it. A certain one that it has too presses it unseen.</summary>
    public string Action
    {
        get => action;
        set => Fit(ref action, value);
    }

    /// <summary>The button shows its key but isn't pressed by it: somebody else reads that key, as for actions that are held.</summary>
    public bool OnlyShowsKey { get; set; }

    /// <summary>How many new things wait behind it.</summary>
    public int Badge
    {
        get => news;
        set => Show(ref news, value);
    }

    /// <summary>The player knows what the badge counts, so it is faint.</summary>
    public bool IsBadgeSeen
    {
        get => isBadgeSeen;
        set => Show(ref isBadgeSeen, value);
    }

    public Key ShownKey
    {
        get
        {
            if (action.Length > 0) return KeyOfAction;
            if (Controls.UsesGamepad) return KeyOnPad;
            return key;
        }
    }

    private Key KeyOfAction => Controls.Actions.Shown(action) is var shown && (shown.IsGamepad() || !Controls.UsesGamepad) ? shown : KeyOnPad;

    /// <summary>The key to show while a gamepad is in hand: never one of the keyboard.</summary>
    private Key KeyOnPad
    {
        get
        {
            if (PadKey != Key.None) return PadKey;
            if (key == Key.Escape) return Key.GamepadB;
            if (key.IsGamepad()) return key;
            return Key.None;
        }
    }

    /// <summary>A presses whatever has the focus. So this button shows an A only while it has the focus itself, or no other button has.</summary>
    private bool ShowsKey =>
        ShownKey != Key.None && (ShownKey != Key.GamepadA || HasFocus || InterfaceSystem.Current.Focus.Current is null or Slider);

    /// <summary>The key of a square button hangs below it.</summary>
    protected internal override float Bleed => text.Length == 0 && icon != null ? 22 : base.Bleed;

    /// <summary>How far the sign of its key reaches out below it, as it does where there are no words.</summary>
    public float KeyBelow => ShowsKey && text.Length == 0 && icon != null && kind is ButtonKind.Plain or ButtonKind.Main or ButtonKind.Quiet ? Painter.KeyBelowIcon : 0;

    protected override void Act() => Clicked.Call(this);

    protected override void SetTerm(string words) => Fit(ref text, words);

    (float Least, float Wanted, float Stretch) IHasContent.Measure(int axis, float width)
    {
        if (kind == ButtonKind.Bare) return default;
        bool isSwitch = kind == ButtonKind.Switch;
        float size = isSwitch ? 32 : Sizes.Button;
        if (axis == 0 && text.Length > 0)
        {
            float content = MathF.Ceiling(Painter.Measure(text, TextStyle.Strong)) + (icon is null ? 0 : 32);
            float cap = ShownKey == Key.None ? 0 : Painter.KeyWidth(ShownKey.Cap()) + 12;
            size = content + cap + (isSwitch ? 76 : 40);
        }
        else if (axis == 0 && isSwitch) size = 64;
        return (size, size, 0);
    }

    protected internal override void Paint(Painter painter, SKRect box)
    {
        var state = State;
        string? cap = ShowsKey ? ShownKey.Cap() : null;
        switch (kind)
        {
            case ButtonKind.Bare: break;
            case ButtonKind.Round: painter.RoundButton(box, icon ?? "cross", state); break;
            case ButtonKind.Tab: painter.Tab(box, text, state, icon, cap, news, isBadgeSeen); return;
            case ButtonKind.Row: PaintRow(painter, box, state, cap); return;
            case ButtonKind.Switch: PaintSwitch(painter, box, state); break;
            case ButtonKind.Answer: painter.Answer(box, cap, text, icon, state); break;
            case ButtonKind.Index: painter.IndexTab(box, text, icon, state); break;
            case ButtonKind.Sheet: painter.Draft(box, !state.HasFlag(ControlState.Disabled), state); break;
            default:
                if (text.Length == 0 && icon != null)
                {
                    painter.IconButton(box, icon, cap, news, state, kind, isBadgeSeen);
                    return;
                }
                painter.Button(box, text, kind, state, cap, icon);
                break;
        }
        if (news > 0) painter.Badge(box.Right - 5, box.Top + 4, news, isBadgeSeen);
    }

    private void PaintRow(Painter painter, SKRect box, ControlState state, string? cap)
    {
        painter.ListRow(box, state);
        var ink = Ink(state);
        float left = box.Left + 16;
        if (icon != null)
        {
            painter.Glyph(icon, left + 11, box.MidY, 22, ink);
            left += 34;
        }
        float right = box.Right - 12;
        if (cap != null) right -= painter.Key(cap, right - Painter.KeyWidth(cap), box.MidY - Sizes.Key / 2) + 8;
        if (news > 0)
        {
            right -= 28;
            painter.Badge(right + 13, box.MidY, news, isBadgeSeen);
        }
        painter.Text(text, new SKRect(left, box.Top, right, box.Bottom), TextStyle.Strong, ink);
    }

    private void PaintSwitch(Painter painter, SKRect box, ControlState state)
    {
        painter.Toggle(SKRect.Create(box.Left, box.MidY - 16, 64, 32), IsSelected, state & ~ControlState.Selected);
        if (text.Length > 0)
            painter.Text(text, new SKRect(box.Left + 76, box.Top, box.Right, box.Bottom), TextStyle.Body, Ink(state & ~ControlState.Selected));
    }

    private static SKColor Ink(ControlState state)
    {
        if (state.HasFlag(ControlState.Disabled)) return Palette.Ash.Fade(.6f);
        if (state.HasFlag(ControlState.Selected)) return Palette.AmberLit;
        return Palette.Bone;
    }
}
