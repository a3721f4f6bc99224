namespace Tavrel.Game.Interaction;

/// <summary>One lock of a safe. It opens when the dial rests on its number after a turn its way, and trembles while that comes near.</summary>
public sealed class CellController_Safe : Component
{
    private const float Near = 10;

    private uint number;
    private Routine? jiggler;

    public Label NumberText = null!;
    public Graphic LockImage = null!;
    public SKColor RegularNumberColor = Palette.Bone, FixedNumberColor = Palette.Good;

    /// <summary>How strongly it trembles: 1 on the number.</summary>
    public float jiggleAmplitude { get; private set; }

    /// <summary>Degrees a second at full strength, and how far it goes.</summary>
    public float jiggleDelta = 100, jiggleDiviation = 5;

    /// <summary>1 or -1, as the dial says it.</summary>
    public int Direction { get; private set; }
    public bool IsOpen { get; private set; }

    /// <summary>Degrees by which the picture of the lock is turned at the moment.</summary>
    public float Tilt { get; private set; }

    public void InitCell(uint number, int direction)
    {
        this.number = number;
        Direction = direction;
        NumberText.Color = RegularNumberColor;
        NumberText.Text = "00";
        jiggler = StartRoutine(LockJiggler());
    }

    public void TestNumber(uint at, int direction)
    {
        NumberText.Text = $"{at:d2}";
        int way = Math.Abs((int)number - (int)at), aroundTheDial = Math.Min(way, Safe.Numbers - way);
        jiggleAmplitude = direction == Direction ? 1 - MathF.Min(aroundTheDial / Near, 1) : 0;
        if (jiggleAmplitude == 0) Lean(0);
    }

    public bool UnlockNumber(uint at, int direction)
    {
        if (at != number || direction != Direction) return false;
        jiggler?.Stop();
        IsOpen = true;
        jiggleAmplitude = 0;
        NumberText.Color = FixedNumberColor;
        Lean(0);
        return true;
    }

    private IEnumerator<Wait> LockJiggler()
    {
        for (float angle = 0, sense = 1;;)
        {
            if (jiggleAmplitude > 0)
            {
                angle += GameTime.RealDelta * jiggleAmplitude * jiggleDelta * sense;
                if (MathF.Abs(angle) >= jiggleDiviation) sense = angle < 0 ? 1 : -1;
                Lean(angle);
            }
            else angle = 0;
            yield return Wait.Frame;
        }
    }

    private void Lean(float angle)
    {
        Tilt = angle;
        LockImage.Redraw();
    }
}
