namespace Tavrel.Game.Interaction;

/// <summary>A knob that goes round with the pointer. It does nothing else.</summary>
public sealed class SimpleRotator : Component
{
    private Vector2 previous;

    public Graphic face = null!;

    /// <summary>Degrees, counter-clockwise.</summary>
    public float Angle { get; private set; }

    /// <summary>How far the pointer has gone round the middle of a graphic: degrees, counter-clockwise.</summary>
    public static float TurnRound(Graphic face, Vector2 from, Vector2 to)
    {
        var centre = face.Area.Size / 2;
        (from, to) = (face.Area.ToLocal(from) - centre, face.Area.ToLocal(to) - centre);
        return float.RadiansToDegrees(MathF.Atan2(from.X * to.Y - from.Y * to.X, Vector2.Dot(from, to)));
    }

    protected override void Frame()
    {
        if (Controls.PointerWasPressed) previous = Controls.Pointer;
        if (!Controls.PointerIsHeld || !InterfaceSystem.Current.Pointer.Under.Contains(face)) return;
        float turn = TurnRound(face, previous, Controls.Pointer);
        previous = Controls.Pointer;
        if (turn == 0) return;
        Angle = (Angle + turn + 360) % 360;
        face.Redraw();
    }
}
