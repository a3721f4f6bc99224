namespace Tavrel.Engine.Interface;

/// <summary>
/// The rectangle of everything on a <see cref="Interface.Canvas"/>, in reference pixels with y upwards. Its edges hang on two anchors,
/// which are parts of the parent's rectangle: equal anchors give it a size of its own, different ones stretch it with the parent.
/// </summary>
public sealed partial class Area : Component, IWatchesChildren
{
    private Vector2 anchorMin = new(.5f), anchorMax = new(.5f), pivot = new(.5f), position, sizeDelta = new(100);
    private float scale = 1, angle;
    private bool clips;

    /// <summary>Where the lower left corner hangs, from (0, 0) to (1, 1) in the parent.</summary>
    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => SetShape(ref anchorMin, value);
    }

    /// <summary>Where the upper right corner hangs.</summary>
    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => SetShape(ref anchorMax, value);
    }

    /// <summary>The point of the rectangle that the position is about, and around which it grows and turns.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set => SetShape(ref pivot, value);
    }

    /// <summary>From the anchors to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get
        {
            if (IsDriven) SettleSizes();
            return position;
        }
        set
        {
            if (position == value) return;
            position = value;
            Moved();
        }
    }

    /// <summary>What the size is beyond the distance of the anchors: with equal anchors, the size itself.</summary>
    public Vector2 SizeDelta
    {
        get
        {
            if (IsDriven) SettleSizes();
            return sizeDelta;
        }
        set => SetShape(ref sizeDelta, value);
    }

    /// <summary>The actual size, however it comes about.</summary>
    public Vector2 Size
    {
        get
        {
            if (IsDriven || anchorMin != anchorMax) SettleSizes();
            return SizeIn(ParentSize);
        }
        set => SizeDelta = value - (anchorMax - anchorMin) * ParentSize;
    }

    public float Width
    {
        get => Size.X;
        set => Size = new(value, Size.Y);
    }

    public float Height
    {
        get => Size.Y;
        set => Size = new(Size.X, value);
    }

    /// <summary>From the lower left anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - SizeDelta * pivot;
        set
        {
            var change = value - OffsetMin;
            SizeDelta -= change;
            AnchoredPosition += change * (Vector2.One - pivot);
        }
    }

    /// <summary>From the upper right anchor to the upper right corner: negative towards the inside.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + SizeDelta * (Vector2.One - pivot);
        set
        {
            var change = value - OffsetMax;
            SizeDelta += change;
            AnchoredPosition += change * pivot;
        }
    }

    /// <summary>Enlarges it with everything in it, around the pivot, without a change for its neighbours.</summary>
    public float Scale
    {
        get => scale;
        set
        {
            if (scale == value) return;
            scale = value;
            Redraw();
        }
    }

    /// <summary>Turns it with everything in it around the pivot, in degrees, against the clock.</summary>
    public float Angle
    {
        get => angle;
        set
        {
            if (angle == value) return;
            angle = value;
            Redraw();
        }
    }

    /// <summary>Hides what reaches beyond its edges.</summary>
    public bool Clips
    {
        get => clips;
        set
        {
            if (clips == value) return;
            clips = value;
            Redraw();
        }
    }

    /// <summary>With <see cref="Clips"/>: what reaches beyond the upper or lower edge fades towards it, so that no line of text is cut in half.</summary>
    public bool FadesAtEnds { get; set; }

    // ---- Short ways to say where ----

    /// <summary>Fills the parent up to the given distances from its edges.</summary>
    public Area Fill(float left = 0, float top = 0, float right = 0, float bottom = 0)
    {
        anchorMin = Vector2.Zero;
        anchorMax = Vector2.One;
        sizeDelta = new(-left - right, -top - bottom);
        position = new Vector2(left, bottom) + sizeDelta * pivot;
        Reshaped();
        return this;
    }

    /// <summary>Hangs on a point of the parent by the same point of its own: (0, 1) is the upper left corner of both.</summary>
    public Area Place(Vector2 point, float x, float y, float width, float height)
    {
        anchorMin = anchorMax = pivot = point;
        position = new(x, y);
        sizeDelta = new(width, height);
        Reshaped();
        return this;
    }

    /// <summary>From the parent's upper left corner, to the right and down, as one reads.</summary>
    public Area At(float left, float top, float width, float height) => Place(Side.TopLeft, left, -top, width, height);

    // ---- Where it is on the screen ----

    /// <summary>Whether it is on, and nothing that holds it has faded away.</summary>
    public bool IsSeen
    {
        get
        {
            for (var area = this; area != null; area = area.Object.Parent?.Get<Area>()) if (area.Together is { Opacity: <= 0 }) return false;
            return IsActive;
        }
    }

    /// <summary>The canvas that it belongs to; none while it hangs elsewhere or is switched off.</summary>
    public Canvas? Canvas => canvas ??= IsActive ? Object.GetInParent<Canvas>() : null;

    /// <summary>
    /// The rectangle from the upper left corner of the canvas, y downwards, as painters need it. Growing and turning are not in it.
    /// </summary>
    public SKRect Box
    {
        get
        {
            Canvas?.Settle();
            return box;
        }
    }

    /// <summary>The pivot in window pixels from the lower left corner.</summary>
    public Vector2 ScreenPosition
    {
        get
        {
            var at = Box;
            return ToScreen(new(at.Width * pivot.X, at.Height * pivot.Y));
        }
        set
        {
            if (Object.Parent?.Get<Area>() is not { } parent) return;
            var size = parent.Size;
            AnchoredPosition = parent.ToLocal(value) - (anchorMin + (anchorMax - anchorMin) * pivot) * size;
        }
    }

    /// <summary>A point of the window in this rectangle, from its lower left corner.</summary>
    public Vector2 ToLocal(Vector2 screenPoint)
    {
        var at = Box;
        var point = Enter(Canvas?.FromScreen(screenPoint) ?? screenPoint);
        return new(point.X - at.Left, at.Bottom - point.Y);
    }

    /// <summary>A point of this rectangle in the window.</summary>
    public Vector2 ToScreen(Vector2 localPoint)
    {
        var at = Box;
        var point = new Vector2(at.Left + localPoint.X, at.Bottom - localPoint.Y);
        for (var area = this; area != null; area = area.Object.Parent?.Get<Area>())
            if (area.IsTurned) point = Vector2.Transform(point, area.Turning());
        return Canvas?.ToScreen(point) ?? point;
    }

    /// <summary>Where it lies in another rectangle, from that one's lower left corner with y upwards, so that the top is the lower edge.</summary>
    public SKRect BoxIn(Area other)
    {
        Vector2 one = other.ToLocal(ToScreen(Vector2.Zero)), two = other.ToLocal(ToScreen(Size));
        return new(MathF.Min(one.X, two.X), MathF.Min(one.Y, two.Y), MathF.Max(one.X, two.X), MathF.Max(one.Y, two.Y));
    }

    public bool Contains(Vector2 screenPoint) => IsNear(screenPoint, 0);

    /// <summary>Whether a point of the window is in this rectangle, or no farther from it.</summary>
    public bool IsNear(Vector2 screenPoint, float away)
    {
        var point = ToLocal(screenPoint);
        return point.X >= -away && point.Y >= -away && point.X < box.Width + away && point.Y < box.Height + away;
    }

    private Vector2 Enter(Vector2 point)
    {
        if (Object.Parent?.Get<Area>() is { } parent) point = parent.Enter(point);
        return Unturn(point);
    }
}
