namespace Tavrel.Engine.Interface;

/// <summary>
/// The interface by keys alone: arrows, the gamepad's cross and its stick move the focus inside the topmost open window, Enter, Space
/// and A press what has it, Escape and B close the window. Keys that stand on buttons press them; with no focus, Enter presses the amber one.
/// </summary>
public sealed class FocusRouter
{
    private static readonly (Key Key, Key Pad, Vector2 Way)[] ways =
    [
        (Key.Left, Key.GamepadLeft, new(-1, 0)), (Key.Right, Key.GamepadRight, new(1, 0)),
        (Key.Up, Key.GamepadUp, new(0, 1)), (Key.Down, Key.GamepadDown, new(0, -1)),
    ];

    private readonly List<Control> controls = [];
    private readonly List<(SceneObject Window, Action Close, Action CloseAtOnce)> windows = [];
    private Control? current;
    private Vector2 leaning;
    private double nextLean;

    /// <summary>What the keys act on; none while the mouse is used.</summary>
    public Control? Current
    {
        get => current.OrNone() is { IsActive: true } active ? active : null;
        set
        {
            if (ReferenceEquals(current, value)) return;
            var before = current.OrNone();
            current = value;
            Controls.IsTyping = value is InputField;
            before?.FocusChanged(false);
            value?.FocusChanged(true);
            if (Controls.UsesGamepad && (before is null or Slider) != (value is null or Slider)) RedrawButtonsOfA();
        }
    }

    /// <summary>The window that was opened last and is still on; the keys stay inside it.</summary>
    public SceneObject? TopWindow
    {
        get
        {
            for (int i = windows.Count - 1; i >= 0; i--)
                if (windows[i].Window is { IsDestroyed: false, IsActive: true }) return windows[i].Window;
            return null;
        }
    }

    /// <summary>Asked before any window when the player goes back. True if it has closed something.</summary>
    public Func<bool>? GoesBackFirst { get; set; }

    /// <summary>Asked before any window gets a key. True if it has closed them, since the key is meant for play.</summary>
    public Func<bool>? LeavesForPlay { get; set; }

    /// <summary>Asked when the player clicks beside every control while a window is open. True if it has closed, since the click is meant for play.</summary>
    public Func<bool>? ClickLeavesForPlay { get; set; }

    /// <summary>Puts a window on top of the others. Going back calls <paramref name="close"/>; one that is switched off counts as closed.</summary>
    /// <param name="closeAtOnce">Where going back only undoes a step, this closes it at once.</param>
    public void Opened(SceneObject window, Action close, Action? closeAtOnce = null)
    {
        windows.RemoveAll(known => known.Window == null || known.Window == window);
        windows.Add((window, close, closeAtOnce ?? close));
        Current = null;
        InterfaceSystem.Current.Pointer.IsResting = true;
        Controls.AnswerPresses();
    }

    /// <summary>Forgets a window that has closed, though its object may still be on.</summary>
    internal void Closed(SceneObject window) => windows.RemoveAll(known => known.Window == window);

    /// <summary>Tells the topmost window to close; one that stays on stays on top. False if none is open.</summary>
    public bool GoBack()
    {
        if (GoesBackFirst?.Invoke() == true) return true;
        if (TopWindow is not { } top) return false;
        windows.FindLast(known => known.Window == top).Close.Call(top);
        return true;
    }

    /// <summary>Tells each open window to close, from the top down.</summary>
    /// <param name="onlyCovering">Those that only lie beside other controls stay.</param>
    public void CloseAll(bool onlyCovering = false)
    {
        foreach (var (window, _, closeAtOnce) in Enumerable.Reverse(windows).ToArray())
            if (window is { IsDestroyed: false, IsActive: true } && !(onlyCovering && window.Get<ClosesWithEscape>() is { SharesKeys: true })) closeAtOnce.Call(window);
    }

    internal void Update()
    {
        Controls.IsInWindow = false;
        bool isForPlay = TopWindow != null && Controls.AnyHit && !Controls.IsTyping && LeavesForPlay?.Invoke() == true;
        Controls.IsInWindow = !isForPlay && TopWindow != null; // some stay on until the frame ends
        if (current is not null && Current is null) Current = null; // it was switched off
        if (isForPlay) return;
        if (Current?.KeysPressed() == true) return;
        if ((Controls.IsHit(Key.Escape) || Controls.IsHit(Key.GamepadB)) && GoBack())
        {
            Controls.Take(Key.Escape);
            Controls.Take(Key.GamepadB);
            return;
        }
        if (Current is { } focused and not Slider && IsPressTaken())
        {
            focused.Press();
            return;
        }
        if (!Controls.IsTyping) PressKeyButtons();
        if (TopWindow != null || Current != null) FollowArrows();
    }

    private static bool IsPressTaken() =>
        Taken(Key.Enter) || Taken(Key.PadEnter) || Taken(Key.GamepadA) || !Controls.IsTyping && Taken(Key.Space);

    /// <summary>In a text, left and right belong to the caret.</summary>
    private void FollowArrows()
    {
        foreach (var (key, pad, way) in ways)
        {
            bool isForCaret = Controls.IsTyping && way.Y == 0;
            if (Controls.Repeats(pad) || !isForCaret && Controls.Repeats(key)) Move(way);
        }
        var lean = new Vector2(Controls.Stick("Horizontal"), Controls.Stick("Vertical"));
        if (lean.Length() < .6f) lean = Vector2.Zero;
        else if (MathF.Abs(lean.X) > MathF.Abs(lean.Y)) lean = new(MathF.Sign(lean.X), 0);
        else lean = new(0, MathF.Sign(lean.Y));
        bool isNew = lean != leaning;
        if (lean != Vector2.Zero && (isNew || GameTime.RealNow >= nextLean))
        {
            Move(lean);
            nextLean = GameTime.RealNow + (isNew ? .4 : .12);
        }
        leaning = lean;
    }

    /// <summary>Moves the focus to the nearest control in a direction; y is upwards.</summary>
    public void Move(Vector2 way)
    {
        if (Current?.Steer(way) == true) return;
        if (TopWindow?.Get<ClosesWithEscape>()?.Steer is { } steer)
        {
            steer(way);
            return;
        }
        Gather();
        controls.RemoveAll(static control => !control.TakesFocus);
        if (controls.Count == 0) return;
        if (Current is not { } from)
        {
            Current = TopWindow?.Get<ClosesWithEscape>()?.First?.Invoke() ?? controls.MinBy(control => Corner(control)); // reading begins above left
            return;
        }
        var start = Middle(from);
        Control? best = null;
        float least = float.MaxValue;
        foreach (var control in controls)
        {
            var path = Middle(control) - start;
            float ahead = Vector2.Dot(path, way), aside = MathF.Abs(path.X * way.Y - path.Y * way.X);
            if (ReferenceEquals(control, from) || ahead < 4 || aside > ahead * 4) continue;
            float cost = ahead + aside * 2.5f;
            if (cost < least)
            {
                best = control;
                least = cost;
            }
        }
        if (best is null) return;
        Current = best;
        best.Object.GetInParent<ScrollView>()?.Show(best.Area);
    }

    internal void PointerPressed(PointerEvent pointer)
    {
        var control = pointer.Under?.GetInParent<Control>();
        if (!ReferenceEquals(control, Current)) Current = control is InputField { IsUsable: true } ? control : null;
    }

    internal void PressedBesideAll(Key button)
    {
        if (button == Key.MouseLeft && Controls.IsInWindow && ClickLeavesForPlay?.Invoke() == true) Controls.IsInWindow = false;
    }

    private static bool Taken(Key key)
    {
        if (!Controls.IsHit(key)) return false;
        Controls.Take(key);
        return true;
    }

    /// <summary>Every key of an action presses its button, not only the one that is shown, and so does a key that the button has beside it.</summary>
    private static bool HasKey(Button button, Func<Key, bool> isMeant)
    {
        foreach (var key in Controls.Actions[button.Action]) if (isMeant(key)) return true;
        if (button.Action.Length == 0) return button.ShownKey != Key.None && isMeant(button.ShownKey);
        return button.Key != Key.None && isMeant(button.Key) || button.PadKey != Key.None && isMeant(button.PadKey);
    }

    /// <summary>Whether a key of the action has just been pressed for a usable button of the topmost window.</summary>
    public bool IsForAButton(string action)
    {
        Gather();
        return controls.Exists(control => control is Button { OnlyShowsKey: false } button
            && HasKey(button, key => Controls.IsHit(key) && Controls.Actions[action].Contains(key)));
    }

    private void PressKeyButtons()
    {
        if (!Controls.AnyHit) return;
        Gather();
        if (PressKeyButton()) return;
        if (TopWindow is not { } top) return;
        if (controls.Find(static control => control is Button { Kind: ButtonKind.Main }) is { } main && (Taken(Key.Enter) || Taken(Key.PadEnter)))
            main.Press();
        else if (top.Get<ClosesWithEscape>() is { SharesKeys: true })
        {
            GatherAll();
            PressKeyButton();
        }
        else TellWhyNot(top);
    }

    /// <summary>The key of a button that can't be used is free for others, and yet whoever presses it is told why.</summary>
    private static void TellWhyNot(SceneObject top)
    {
        foreach (var button in top.GetAllInChildren<Button>(activeOnly: true))
            if (button is { OnlyShowsKey: false, IsUsable: false, WhyNot.Length: > 0 } && button.ShownKey is var key and not Key.None && Controls.IsHit(key)) button.Press();
    }

    private bool PressKeyButton()
    {
        foreach (var control in controls)
            if (control is Button { OnlyShowsKey: false } button && HasKey(button, Taken))
            {
                button.Press();
                return true;
            }
        return false;
    }

    private void RedrawButtonsOfA()
    {
        foreach (var button in TopWindow?.GetAllInChildren<Button>(activeOnly: true) ?? [])
            if (button.ShownKey == Key.GamepadA) button.Redraw();
    }

    /// <summary>All usable controls of the topmost window, or of everything while none is open.</summary>
    private void Gather()
    {
        if (TopWindow is not { } top)
        {
            GatherAll();
            return;
        }
        controls.Clear();
        top.GetAllInChildren(controls, activeOnly: true);
        KeepUsable();
    }

    private void GatherAll()
    {
        controls.Clear();
        World.FindAll(controls);
        KeepUsable();
    }

    private void KeepUsable() => controls.RemoveAll(static control =>
        !control.IsUsable || !control.IsActive || control.Area.Canvas == null || !InterfaceSystem.Current.Answers(control.Object));

    private static Vector2 Middle(Control control) => control.Area.ToScreen(control.Area.Size / 2);

    private static float Corner(Control control)
    {
        var at = Middle(control);
        return at.X - at.Y * 2;
    }
}
