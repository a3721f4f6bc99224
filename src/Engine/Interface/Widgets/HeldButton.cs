namespace Tavrel.Engine.Interface;

/// <summary>
/// A button whose keys have to be held until it is full, since whoever taps them means something else. A key that went down before the button had been
/// seen doesn't count, and whoever still held one then has seen nothing before he lets it go. A click is aimed at it, and is enough.
/// </summary>
public sealed class HeldButton : Button
{
    private const float SecondsToFill = 0.8f, SecondsToBeSeen = 1.5f;

    private readonly List<Key> keys = [];
    private Key held;
    private float filled;
    private double shown;

    /// <summary>One of its keys has been down since before there was anything to see.</summary>
    private bool isHeldOn;

    public HeldButton()
    {
        OnlyShowsKey = true;
        TakesFocus = false;
    }

    /// <summary>Until then the player has seen nothing that the button is about.</summary>
    public Func<bool>? IsDue { get; set; }

    /// <summary>From 0 to 1, when it is pressed.</summary>
    public float Filled
    {
        get => filled;
        private set => Show(ref filled, value);
    }

    protected internal override void SwitchedOn()
    {
        base.SwitchedOn();
        isHeldOn = true;
    }

    protected internal override void SwitchedOff()
    {
        Filled = 0;
        held = Key.None;
        base.SwitchedOff();
    }

    protected internal override void Frame()
    {
        FindKeys();
        bool isDue = IsDue?.Invoke() != false;
        isHeldOn = (isHeldOn || !isDue) && keys.Exists(Controls.IsHeld);
        if (isHeldOn || !isDue) shown = GameTime.RealNow;
        if (held == Key.None && GameTime.RealNow - shown > SecondsToBeSeen) held = keys.Find(Controls.WasPressed);
        if (held == Key.None) return;
        if (!IsUsable || !Controls.IsHeld(held))
        {
            held = Key.None;
            Filled = 0;
            return;
        }

        Filled = MathF.Min(1, filled + GameTime.RealDelta / SecondsToFill);
        if (filled < 1) return;
        Controls.Take(held); // for whatever comes next it has to be pressed anew
        Press();
    }

    protected internal override void Paint(Painter painter, SKRect box)
    {
        if (filled > 0) painter.Box(box with { Right = box.Left + box.Width * filled }, Palette.Amber.Fade(0.45f), Corner.Button);
        base.Paint(painter, box);
    }

    private void FindKeys()
    {
        keys.Clear();
        keys.AddRange(Controls.Actions[Action]);
        if (Key != Key.None) keys.Add(Key);
        if (PadKey != Key.None) keys.Add(PadKey);
    }
}
