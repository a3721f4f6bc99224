using System.Diagnostics;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Tavrel.Desktop;

/// <summary>
/// Tells the game what keyboard, mouse and gamepad do. None of them has to be there. Where a picture takes long, the game moves on by several frames at
/// once, and each key counts in the one in which it went down or up: a step is as long as the key was held.
/// </summary>
public sealed class Devices
{
    /// <summary>Keys of one name on both sides, and those that the game calls otherwise.</summary>
    private static readonly Dictionary<KeyboardKey, Key> keys = Enum.GetValues<KeyboardKey>().Distinct()
        .Where(key => Enum.IsDefined(typeof(Key), $"{key}")).ToDictionary(key => key, key => Enum.Parse<Key>($"{key}"))
        .Concat(Enumerable.Range(0, 10).Select(n => KeyValuePair.Create(KeyboardKey.Zero + n, Key.Digit0 + n)))
        .Concat(Enumerable.Range(0, 10).Select(n => KeyValuePair.Create(KeyboardKey.Kp0 + n, Key.Pad0 + n)))
        .Concat(new Dictionary<KeyboardKey, Key>
        {
            [KeyboardKey.LeftShift] = Key.Shift, [KeyboardKey.LeftControl] = Key.Control, [KeyboardKey.LeftAlt] = Key.Alt,
            [KeyboardKey.KpAdd] = Key.PadAdd, [KeyboardKey.KpSubtract] = Key.PadSubtract, [KeyboardKey.KpMultiply] = Key.PadMultiply,
            [KeyboardKey.KpDivide] = Key.PadDivide, [KeyboardKey.KpDecimal] = Key.PadDecimal, [KeyboardKey.KpEnter] = Key.PadEnter,
        }).ToDictionary();

    private static readonly (MouseButton, Key)[] mouse =
        [(MouseButton.Left, Key.MouseLeft), (MouseButton.Right, Key.MouseRight), (MouseButton.Middle, Key.MouseMiddle)];

    private static readonly (GamepadButton, Key)[] gamepad =
    [
        (GamepadButton.RightFaceDown, Key.GamepadA), (GamepadButton.RightFaceRight, Key.GamepadB),
        (GamepadButton.RightFaceLeft, Key.GamepadX), (GamepadButton.RightFaceUp, Key.GamepadY),
        (GamepadButton.LeftTrigger1, Key.GamepadLeftBumper), (GamepadButton.RightTrigger1, Key.GamepadRightBumper),
        (GamepadButton.LeftTrigger2, Key.GamepadLeftTrigger), (GamepadButton.RightTrigger2, Key.GamepadRightTrigger),
        (GamepadButton.LeftFaceUp, Key.GamepadUp), (GamepadButton.LeftFaceDown, Key.GamepadDown),
        (GamepadButton.LeftFaceLeft, Key.GamepadLeft), (GamepadButton.LeftFaceRight, Key.GamepadRight),
        (GamepadButton.MiddleRight, Key.GamepadStart), (GamepadButton.MiddleLeft, Key.GamepadBack),
        (GamepadButton.LeftThumb, Key.GamepadLeftStick), (GamepadButton.RightThumb, Key.GamepadRightStick),
    ];

    /// <summary>What is new has happened since the last look, but no longer ago than this.</summary>
    private static readonly long farthestBack = Stopwatch.Frequency / 15;

    private readonly List<KeyboardKey> held = [];

    /// <summary>What the game hasn't been told yet.</summary>
    private readonly Queue<Deed> deeds = [];
    private readonly MissedClicks[] missed = [new(), new(), new()];
    private readonly int[] clicks = new int[mouse.Length];
    private Vector2 pointer;
    private bool hadFocus, hadGamepad, hadStick;
    private long lookedAt = Stopwatch.GetTimestamp(), happened;

    /// <param name="Key">Has gone down or up. None if the player has moved the pointer, typed, or turned the wheel.</param>
    private readonly record struct Deed(long At, Key? Key = null, bool IsDown = false, Vector2? Pointer = null, string? Text = null, float Notches = 0);

    /// <summary>The window's own button was clicked.</summary>
    public bool AsksToClose { get; private set; }

    public Devices() => SystemClicks.Listen();

    /// <summary>
    /// Gathers what has happened. More often than once a frame is better: a gamepad's button that goes down and up between two calls was never
    /// pressed, and the moment of a key is only known as closely as this is called.
    /// </summary>
    public void Read()
    {
        long now = Stopwatch.GetTimestamp();
        happened = Math.Max(lookedAt, now - farthestBack);
        lookedAt = now;
        for (int i = 0; i < clicks.Length; i++) clicks[i] = SystemClicks.Count(i);
        PollInputEvents();
        AsksToClose |= WindowShouldClose(); // which says so only once
        ReadMouse(); // whoever has clicked and pressed a key since the last call means it for what he has clicked
        for (var key = (KeyboardKey)GetKeyPressed(); key != KeyboardKey.Null; key = (KeyboardKey)GetKeyPressed())
            if (key == KeyboardKey.F11 || key == KeyboardKey.Enter && IsAltDown) PlatformServices.Device.Display.IsFullScreen ^= true;
            else if (keys.TryGetValue(key, out var pressed))
            {
                deeds.Enqueue(new(happened, pressed, IsDown: true));
                held.Add(key);
            }
        for (int i = held.Count - 1; i >= 0; i--)
            if (!IsKeyDown(held[i]))
            {
                deeds.Enqueue(new(happened, keys[held[i]]));
                held.RemoveAt(i);
            }
        for (int letter = GetCharPressed(); letter != 0; letter = GetCharPressed()) deeds.Enqueue(new(happened, Text: char.ConvertFromUtf32(letter)));

        if (GetMouseWheelMove() is not 0 and var notches) deeds.Enqueue(new(happened, Notches: notches));
        // A resting mouse leaves the pointer to a script.
        if (GetMousePosition() != pointer)
        {
            pointer = GetMousePosition();
            deeds.Enqueue(new(happened, Pointer: new(pointer.X, GetScreenHeight() - pointer.Y)));
        }

        bool hasGamepad = IsGamepadAvailable(0), hasFocus = IsWindowFocused();
        if (hasGamepad) ReadGamepad();
        // After that, the system no longer reports when a key comes up.
        if (hadFocus && !hasFocus || hadGamepad && !hasGamepad)
        {
            Tell(now);
            Controls.ReleaseAll();
        }
        hadGamepad = hasGamepad;
        hadFocus = hasFocus;
    }

    /// <summary>Tells the game what the player had done by that moment.</summary>
    public void Tell(long moment)
    {
        while (deeds.TryPeek(out var deed) && deed.At <= moment)
        {
            deeds.Dequeue();
            if (deed.Pointer is { } place) Controls.MovePointer(place);
            else if (deed.Text != null) Controls.Type(deed.Text);
            else if (deed.Key is not { } key) Controls.TurnWheel(deed.Notches);
            else if (deed.IsDown) Controls.Press(key);
            else Controls.Release(key);
        }
    }

    private void ReadMouse()
    {
        bool isMeant = IsWindowFocused() && IsCursorOnScreen();
        for (int i = 0; i < mouse.Length; i++)
        {
            var (button, key) = mouse[i];
            bool isPressed = IsMouseButtonPressed(button), isMissed = missed[i].Finds(clicks[i], isPressed, isMeant);
            Note(isPressed || isMissed, IsMouseButtonReleased(button) || isMissed && !IsMouseButtonDown(button), key);
        }
    }

    private static bool IsAltDown => IsKeyDown(KeyboardKey.LeftAlt) || IsKeyDown(KeyboardKey.RightAlt);

    private void ReadGamepad()
    {
        foreach (var (button, key) in gamepad) Note(IsGamepadButtonPressed(0, button), IsGamepadButtonReleased(0, button), key);
        var stick = new Vector2(GetGamepadAxisMovement(0, GamepadAxis.LeftX), -GetGamepadAxisMovement(0, GamepadAxis.LeftY));
        bool hasStick = stick.Length() > 0.2f; // worn sticks never rest quite in the middle
        if (!hasStick && !hadStick) return;
        hadStick = hasStick;
        Controls.Tilt("Horizontal", hasStick ? stick.X : 0);
        Controls.Tilt("Vertical", hasStick ? stick.Y : 0);
    }

    private void Note(bool pressed, bool released, Key key)
    {
        if (pressed) deeds.Enqueue(new(happened, key, IsDown: true));
        if (released) deeds.Enqueue(new(happened, key));
    }
}
