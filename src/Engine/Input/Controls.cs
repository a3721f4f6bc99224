namespace Tavrel.Engine.Input;

/// <summary>
/// What the player does, as it stands in this frame. The window, a script or a test tells it through the methods at the end.
/// Keys that the interface has used, and all keys while a text is typed, count as not pressed.
/// </summary>
public static class Controls
{
    private const double FirstRepeat = .4, NextRepeat = .08;

    /// <summary>
    /// How many pictures pass until the player can see what a press has done: one until it is drawn, and one until it is on the screen.
    /// </summary>
    private const int PicturesToBeSeen = 2;

    /// <summary>The most presses that are put off to later frames. If more come in, they all count at once.</summary>
    private const int MostWaiting = 8;

    /// <summary>The most frames for which a tap counts as held.</summary>
    private const int MostFramesOfATap = 4;

    private static readonly int Count = Enum.GetValues<Key>().Length;

    private static readonly bool[] down = new bool[Count];         // as told, for the next frame
    private static readonly bool[] hit = new bool[Count], lifted = new bool[Count];
    private static readonly bool[] held = new bool[Count];         // as it stands in this frame
    private static readonly bool[] pressed = new bool[Count], released = new bool[Count];
    private static readonly bool[] muted = new bool[Count];        // counts as not pressed until it is pressed anew
    private static readonly bool[] answered = new bool[Count];     // its press of this frame was for somebody, though it may be held on
    private static readonly int[] unseen = new int[Count];         // for so many pictures yet, nobody has seen what its last press has done

    /// <summary>For so many frames yet, a key that went down and up again between two pictures counts as pushed: a short step is a step all the same.</summary>
    private static readonly int[] tapped = new int[Count];

    /// <summary>
    /// Presses that came within one slow frame after a whole tap of another key or the end of a click. Those are two moments: the second waits for the next
    /// frame, so a key is for what has just been clicked.
    /// </summary>
    private static readonly Queue<(Key Key, bool IsDown)> waiting = [];

    private static readonly Dictionary<string, float> sticks = [];
    private static string typing = "";
    private static string? copied;
    private static float turning;
    private static Vector2 pointing;
    private static double nextRepeat;

    /// <summary>How many frames pass until the next picture. On a slow machine it is several.</summary>
    internal static int FramesToNextPicture { get; set; } = 1;

    /// <summary>Whether no picture has been drawn since the frame before this one.</summary>
    internal static bool IsWithoutPicture { get; set; }

    /// <summary>The keys of every named action.</summary>
    public static ActionKeys Actions { get; } = new();

    public static bool IsHeld(Key key) => held[(int)key] && !muted[(int)key] && !IsSilent(key);
    public static bool WasPressed(Key key) => IsHit(key) && !IsSilent(key);
    public static bool WasReleased(Key key) => released[(int)key] && !muted[(int)key] && !IsSilent(key);

    public static bool IsHeld(string action) => Any(action, IsHeld);
    public static bool WasPressed(string action) => Any(action, WasPressed);
    public static bool WasReleased(string action) => Any(action, WasReleased);

    /// <summary>
    /// From -1 to 1. "Horizontal" and "Vertical" follow the keys of the actions "Left", "Right", "Up" and "Down" and the left stick.
    /// </summary>
    public static float Axis(string name)
    {
        float value = IsInWindow ? 0 : sticks.GetValueOrDefault(name);
        if (name == "Horizontal") value += Push("Right") - Push("Left");
        if (name == "Vertical") value += Push("Up") - Push("Down");
        return Math.Clamp(value, -1, 1);

        static float Push(string action) => IsHeld(action) || Any(action, IsTapped) ? 1 : 0;
    }

    /// <summary>The mouse or the first finger, in window pixels from the lower left corner.</summary>
    public static Vector2 Pointer { get; private set; }

    /// <summary>Whether the pointer is down, even on the interface, which hides its clicks from <see cref="IsHeld(Key)"/>.</summary>
    public static bool PointerIsHeld => held[(int)Key.MouseLeft];
    public static bool PointerWasPressed => pressed[(int)Key.MouseLeft];
    public static bool PointerWasReleased => released[(int)Key.MouseLeft];

    /// <summary>Notches turned in this frame; away from the player is positive.</summary>
    public static float Wheel { get; internal set; }

    /// <summary>The text typed in this frame.</summary>
    public static string Typed { get; private set; } = "";

    /// <summary>The text that was copied last, here or in another program if the window connects it.</summary>
    public static string? Clipboard
    {
        get => ReadClipboard?.Invoke() ?? copied;
        set
        {
            copied = value;
            WriteClipboard?.Invoke(value ?? "");
        }
    }

    public static Func<string?>? ReadClipboard { get; set; }
    public static Action<string>? WriteClipboard { get; set; }

    /// <summary>True while a text field has the focus.</summary>
    public static bool IsTyping { get; internal set; }

    /// <summary>True while a window is open: arrows, the keys of confirmation and the sticks belong to it.</summary>
    public static bool IsInWindow { get; internal set; }

    /// <summary>True if the last thing pressed was on a gamepad, so that hints show its buttons.</summary>
    public static bool UsesGamepad { get; private set; }

    /// <summary>Of the keyboard.</summary>
    public static bool AnyKeyIsHeld => held.AsSpan(0, (int)Key.MouseLeft).Contains(true);

    /// <summary>The first key pressed in this frame, for settings that ask for one.</summary>
    public static Key FirstPressed => (Key)Math.Max(0, Array.IndexOf(pressed, true));

    /// <summary>Whether the key went down in this frame, even if somebody has taken it since.</summary>
    public static bool WentDown(Key key) => pressed[(int)key];

    /// <summary>Hides a key from everybody else until it is pressed again: one press does one thing.</summary>
    public static void Take(Key key) => muted[(int)key] = true;

    /// <summary>Hides only the press of this frame from everybody else: whoever holds the key on wants more of the same.</summary>
    public static void TakePress(string action)
    {
        foreach (var key in Actions[action])
            if (pressed[(int)key]) (muted[(int)key], answered[(int)key]) = (false, true);
    }

    /// <summary>
    /// A window has opened. Its first picture may take long, and whoever presses the same key again meanwhile doesn't mean to close it.
    /// </summary>
    internal static void AnswerPresses()
    {
        for (int i = 0; i < Count; i++)
            if (pressed[i]) unseen[i] = PicturesToBeSeen;
    }

    /// <summary>The window that has just opened doesn't close by that key, so the next press counts at once.</summary>
    public static void Expect(string action)
    {
        foreach (var key in Actions[action]) unseen[(int)key] = 0;
    }

    /// <summary>Makes everything that is held count as not pressed until it is pressed anew, as after a scene was loaded.</summary>
    public static void Forget()
    {
        TellAllThatWaits();
        for (int i = 0; i < Count; i++) muted[i] |= held[i] || down[i] || hit[i];
        Array.Clear(hit);
        Array.Clear(pressed);
        typing = Typed = "";
        turning = Wheel = 0;
    }

    // ---- Told by the window, a script or a test ----

    public static void Press(Key key)
    {
        bool isForAnother = key is Key.Shift or Key.RightShift; // it is held for a click or key that comes in the same moment
        if (waiting.Count > 0 || !isForAnother && ComesAfterATap(key)) waiting.Enqueue((key, true));
        else Tell(key, isDown: true);
    }

    public static void Release(Key key)
    {
        if (waiting.Count > 0) waiting.Enqueue((key, false));
        else Tell(key, isDown: false);
    }

    /// <summary>Lets go of everything, as when the window loses the focus.</summary>
    public static void ReleaseAll()
    {
        TellAllThatWaits();
        for (int i = 0; i < Count; i++) Release((Key)i);
        sticks.Clear();
    }

    public static void MovePointer(Vector2 position) => pointing = position;
    public static void TurnWheel(float notches) => turning += notches;
    public static void Type(string text) => typing += text;

    /// <summary>Sets the part of an axis that comes from a stick, real or on the screen.</summary>
    public static void Tilt(string axis, float value)
    {
        sticks[axis] = value;
        if (MathF.Abs(value) > .5f) UsesGamepad = true;
    }

    /// <summary>What was told since the last call now holds for one frame.</summary>
    public static void NextFrame()
    {
        for (int i = 0; i < Count; i++)
        {
            if (hit[i]) muted[i] = unseen[i] > 0;
            if (unseen[i] > 0 && !IsWithoutPicture) unseen[i]--;
            if (hit[i] && !down[i]) tapped[i] = Math.Min(FramesToNextPicture, MostFramesOfATap);
            else if (tapped[i] > 0) tapped[i]--;
            held[i] = down[i];
            pressed[i] = hit[i];
            released[i] = lifted[i];
        }
        Array.Clear(hit);
        Array.Clear(lifted);
        Array.Clear(answered);
        Typed = typing;
        typing = "";
        Wheel = turning;
        turning = 0;
        Pointer = pointing;
        while (waiting.TryPeek(out var next) && (waiting.Count > MostWaiting || !next.IsDown || !ComesAfterATap(next.Key)))
        {
            waiting.Dequeue();
            Tell(next.Key, next.IsDown);
        }
    }

    /// <summary>A new game: nothing is pressed.</summary>
    internal static void Begin()
    {
        ReleaseAll();
        Forget();
        NextFrame();
        NextFrame();
        FramesToNextPicture = 1;
        IsWithoutPicture = false;
        IsTyping = false;
        IsInWindow = false;
        UsesGamepad = false;
        Pointer = Vector2.Zero;
        pointing = Vector2.Zero;
        nextRepeat = 0;
        copied = null;
    }

    // ---- For the interface, which comes first ----

    /// <summary>As <see cref="WasPressed(Key)"/>, also while a text is typed.</summary>
    internal static bool IsHit(Key key) => pressed[(int)key] && !muted[(int)key] && !answered[(int)key];

    internal static bool IsLifted(Key key) => released[(int)key];
    internal static bool IsDown(Key key) => held[(int)key] && !muted[(int)key];
    public static bool AnyHit => Array.IndexOf(pressed, true) >= 0;

    /// <summary>Pressed, or held so long that it repeats.</summary>
    internal static bool Repeats(Key key)
    {
        if (IsHit(key))
        {
            nextRepeat = GameTime.RealNow + FirstRepeat;
            return true;
        }
        if (!IsDown(key) || GameTime.RealNow < nextRepeat) return false;
        nextRepeat = GameTime.RealNow + NextRepeat;
        return true;
    }

    /// <summary>As <see cref="Axis"/>, by the stick alone, and also while a window is open.</summary>
    public static float Stick(string axis) => sticks.GetValueOrDefault(axis);

    private static void Tell(Key key, bool isDown)
    {
        if (isDown && !down[(int)key]) hit[(int)key] = true;
        if (!isDown && down[(int)key]) lifted[(int)key] = true;
        down[(int)key] = isDown;
        if (isDown) UsesGamepad = key.IsGamepad();
    }

    private static void TellAllThatWaits()
    {
        while (waiting.TryDequeue(out var next)) Tell(next.Key, next.IsDown);
    }

    /// <summary>Since the last frame, another key has gone down and up again, or a button of the mouse up.</summary>
    private static bool ComesAfterATap(Key key)
    {
        for (int i = 0; i < Count; i++)
            if (lifted[i] && !down[i] && i != (int)key && (hit[i] || ((Key)i).IsMouse())) return true;
        return false;
    }

    private static bool IsTapped(Key key) => tapped[(int)key] > 0 && !muted[(int)key] && !IsSilent(key);

    private static bool IsSilent(Key key)
    {
        if (IsTyping && !key.IsMouse() && !key.IsGamepad()) return true;
        return IsInWindow && key is Key.Left or Key.Right or Key.Up or Key.Down or Key.Enter or Key.PadEnter or Key.Space
            or Key.GamepadA or Key.GamepadB or Key.GamepadLeft or Key.GamepadRight or Key.GamepadUp or Key.GamepadDown;
    }

    private static bool Any(string action, Func<Key, bool> test)
    {
        foreach (var key in Actions[action])
            if (test(key)) return true;
        return false;
    }
}
