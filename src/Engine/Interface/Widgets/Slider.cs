/*
 * Keeps a number between two bounds and lets pointer, wheel and arrow keys change it. They all end
 * in the setter of Value, which clamps, rounds and calls Changed only if the number differs. New
 * bounds or a switch to whole numbers send the present value through that setter again, so they
 * can raise Changed too.
 */
namespace Tavrel.Engine.Interface;

/// <summary>A value on a line, set by dragging, by the wheel or by the arrow keys.</summary>
public sealed class Slider : Control, IDragSource, IWheelTarget
{
    private float least, most = 1, value;
    private bool isWhole;

    /// <summary>Hears every change, also those made by code.</summary>
    public Action<float>? Changed { get; set; }

    public float Min
    {
        get => least;
        set
        {
            Show(ref least, value);
            Value = this.value;
        }
    }

    public float Max
    {
        get => most;
        set
        {
            Show(ref most, value);
            Value = this.value;
        }
    }

    /// <summary>Only whole numbers.</summary>
    public bool IsWhole
    {
        get => isWhole;
        set
        {
            isWhole = value;
            Value = this.value;
        }
    }

    public float Value
    {
        get => value;
        set
        {
            // Math.Clamp throws if the upper bound is below the lower, hence the Max: with Min set
            // to 5 while Max is still 1, the value becomes 5.
            value = Math.Clamp(value, least, MathF.Max(least, most));
            if (isWhole) value = MathF.Round(value);
            if (Show(ref this.value, value)) Changed.Call(this, value);
        }
    }

    /// <summary>One push of an arrow key.</summary>
    public float Step => isWhole ? MathF.Max(1, MathF.Round((most - least) / 20)) : (most - least) / 20;

    /// <summary>
    /// An empty range gives 0 instead of dividing by zero.
    /// </summary>
    public float Fraction => most > least ? (value - least) / (most - least) : 0;

    public override void PointerPressed(PointerEvent pointer)
    {
        base.PointerPressed(pointer);
        Follow(pointer);
    }

    public void DragBegan(PointerEvent pointer) => Follow(pointer);
    public void Dragged(PointerEvent pointer) => Follow(pointer);
    public void DragEnded(PointerEvent pointer) { }

    public void WheelTurned(PointerEvent pointer)
    {
        // Only the wheel's direction counts, so a large turn is one step too.
        if (IsUsable) Value += MathF.Sign(pointer.Wheel) * Step;
    }

    protected override void Act() { }

    protected internal override bool Steer(Vector2 way)
    {
        if (way.X == 0 || !IsUsable) return false;
        Value += way.X * Step;
        return true;
    }

    protected internal override void Paint(Painter painter, SKRect box) => painter.Slider(box, Fraction, State);

    private void Follow(PointerEvent pointer)
    {
        if (!IsUsable || pointer.Button != Key.MouseLeft) return;
        const float end = 12; // the knob's centre stays that far from the ends
        // In a width of 224 the knob has 200 to travel, so X = 62 gives 50 / 200, a quarter of the
        // range.
        Value = least + (most - least) * Math.Clamp((Area.ToLocal(pointer.Position).X - end) / (Area.Width - 2 * end), 0, 1);
    }
}
