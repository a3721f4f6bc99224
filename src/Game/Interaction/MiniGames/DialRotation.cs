namespace Tavrel.Game.Interaction;

/// <summary>
/// The dial of a safe: sixty numbers, turned by dragging it round, by the wheel or by two keys. It says each number that it reaches, and that it
/// has come to rest.
/// </summary>
public sealed class DialRotation : Component, IWheelTarget
{
    /// <summary>Degrees from one number to the next.</summary>
    public const float RotationStep = 360f / Safe.Numbers;

    private const float delayTime = 1.5f, FirstRepeat = 0.3f, Repeat = 0.055f;

    /// <summary>So many seconds after the last key or turn of the wheel, the dial has come to rest: whoever taps on and on opens nothing by chance.</summary>
    private const float ComesToRest = 0.45f;

    private static readonly Key[] onwards = [Key.A, Key.GamepadLeftBumper], back = [Key.D, Key.GamepadRightBumper];

    private Vector2 previous;
    private float delayTimer, savedRotation, untilRepeat, untilRest;
    private uint lastDialNumber;
    private int lastDirectionInfo;
    private bool rotating, isTurnedByKey;

    /// <summary>How far the hand turns for one number, in steps.</summary>
    public float rotationStepMultiplier = 1;
    public Graphic face = null!;

    /// <summary>The number, and the way that it was reached: 1 for counter-clockwise, where the numbers rise, or -1.</summary>
    public event Action<uint, int>? OnValueChange, OnRotationCompleted;

    /// <summary>Degrees, counter-clockwise.</summary>
    public float Angle { get; private set; }

    public uint getDialNumber() => (uint)((int)MathF.Round((Angle % 360 + 360) % 360 / RotationStep) % Safe.Numbers);

    /// <summary>What is left over counts for the next turn, whichever way that goes.</summary>
    public int getStepCount(float turn)
    {
        float step = RotationStep * rotationStepMultiplier;
        savedRotation += turn;
        int steps = (int)(savedRotation / step);
        savedRotation -= steps * step;
        return steps;
    }

    public void WheelTurned(PointerEvent pointer)
    {
        if (pointer.Wheel == 0) return;
        Turn(1, MathF.Sign(pointer.Wheel));
        untilRest = ComesToRest;
    }

    protected override void Frame()
    {
        if (Controls.PointerWasPressed) previous = Controls.Pointer;
        if (Controls.PointerIsHeld && InterfaceSystem.Current.Pointer.Under.Contains(face)) Follow();
        TurnByKeys();
        if (untilRest > 0 && (untilRest -= GameTime.RealDelta) <= 0 || Controls.PointerWasReleased) Rest();
    }

    private void Follow()
    {
        float turn = SimpleRotator.TurnRound(face, previous, Controls.Pointer);
        previous = Controls.Pointer;
        int steps = getStepCount(MathF.Abs(turn));
        if (steps > 0) Turn(steps, turn > 0 ? 1 : -1);
        else if ((delayTimer += GameTime.RealDelta) >= delayTime)
        {
            delayTimer = 0;
            OnRotationCompleted?.Invoke(lastDialNumber, lastDirectionInfo);
        }
    }

    /// <summary>A tap is one number; a key that is held down goes on.</summary>
    private void TurnByKeys()
    {
        int way = (Array.Exists(onwards, Controls.IsHeld) ? 1 : 0) - (Array.Exists(back, Controls.IsHeld) ? 1 : 0);
        if (way == 0)
        {
            isTurnedByKey = false;
            return;
        }
        bool isFirst = !isTurnedByKey || way != lastDirectionInfo;
        untilRepeat -= GameTime.RealDelta;
        if (!isFirst && untilRepeat > 0) return;
        isTurnedByKey = true;
        untilRest = ComesToRest;
        untilRepeat = isFirst ? FirstRepeat : Repeat;
        Turn(1, way);
    }

    private void Turn(int steps, int direction)
    {
        Angle = (Angle + steps * direction * RotationStep) % 360;
        lastDialNumber = getDialNumber();
        lastDirectionInfo = direction;
        delayTimer = 0;
        rotating = true;
        face.Redraw();
        OnValueChange?.Invoke(lastDialNumber, direction);
    }

    private void Rest()
    {
        if (!rotating) return;
        rotating = false;
        OnRotationCompleted?.Invoke(lastDialNumber, lastDirectionInfo);
    }
}
