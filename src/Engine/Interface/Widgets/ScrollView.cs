namespace Tavrel.Engine.Interface;

/// <summary>Shows a part of something larger. What is to be scrolled goes into its <see cref="Content"/>, which grows with it.</summary>
public sealed class ScrollView : Component, IWheelTarget, IDragSource
{
    private Area? content;
    private bool isSideways;

    /// <summary>Hears every change of the position.</summary>
    public Action<float>? Scrolled { get; set; }

    /// <summary>How far a notch of the wheel goes. As much as a row, it leaves no row cut at the beginning.</summary>
    public float Notch { get; set; } = 96;

    /// <summary>Scrolls to the side instead of up and down.</summary>
    public bool IsSideways
    {
        get => isSideways;
        set
        {
            isSideways = value;
            if (content != null) Hang(content);
        }
    }

    /// <summary>"Viewport/Content". Put a layout on it, and it takes the height that its children need.</summary>
    public Area Content
    {
        get
        {
            if (content.OrNone() is { } known) return known;
            if (Object.Child("Viewport/Content") is { } given) return content = given.Area();
            var viewport = Object.Put<Picture>("Viewport"); // takes the pointer between the children too
            viewport.Area.Fill().Clips = true;
            var made = new SceneObject("Content", viewport.Object).Area();
            Hang(made);
            Object.Put<ScrollBar>("Bar", bar => bar.View = this);
            return content = made;
        }
    }

    public Area Viewport => Content.Object.Parent!.Area();

    /// <summary>From 0 (the end) to 1 (the beginning).</summary>
    public float ScrollPosition
    {
        get => Room <= 0 ? 1 : 1 - Math.Clamp(Offset / Room, 0, 1);
        set => MoveTo((1 - value) * Room);
    }

    /// <summary>Which part of the whole is in view.</summary>
    public float Part => Math.Clamp(Along(Viewport.Size) / MathF.Max(1, Along(Content.Size)), 0, 1);

    /// <summary>Scrolls just far enough to bring something in it into view.</summary>
    public void Show(Area wanted)
    {
        var view = Viewport.Box;
        var box = wanted.Box;
        float before = isSideways ? view.Left - box.Left : view.Top - box.Top, after = isSideways ? box.Right - view.Right : box.Bottom - view.Bottom;
        if (before > 0) MoveTo(Offset - before - 8);
        else if (after > 0) MoveTo(Offset + after + 8);
    }

    public void WheelTurned(PointerEvent pointer) => MoveTo(Offset - pointer.Wheel * Notch);

    public void DragBegan(PointerEvent pointer) { }

    public void Dragged(PointerEvent pointer)
    {
        float way = isSideways ? -pointer.Delta.X : pointer.Delta.Y;
        MoveTo(Offset + way / (Content.Canvas?.Factor ?? 1));
    }

    public void DragEnded(PointerEvent pointer) { }

    protected internal override void Created() => _ = Content;

    /// <summary>What was long may have become short.</summary>
    protected internal override void LateFrame()
    {
        if (Offset > MathF.Max(0, Room)) MoveTo(Offset);
    }

    private float Room => Along(Content.Size) - Along(Viewport.Size);
    private float Offset => isSideways ? -Content.AnchoredPosition.X : Content.AnchoredPosition.Y;

    private float Along(Vector2 size) => isSideways ? size.X : size.Y;

    private void MoveTo(float offset)
    {
        offset = Math.Clamp(offset, 0, MathF.Max(0, Room));
        if (MathF.Abs(offset - Offset) < .01f) return;
        Content.AnchoredPosition = isSideways ? new(-offset, 0) : new(0, offset);
        Scrolled.Call(this, ScrollPosition);
    }

    private void Hang(Area area)
    {
        area.FitsWidth = isSideways;
        area.FitsHeight = !isSideways;
        (area.AnchorMin, area.AnchorMax, area.Pivot) = isSideways
            ? (Side.BottomLeft, Side.TopLeft, Side.TopLeft) : (Side.TopLeft, Side.TopRight, Side.TopLeft);
        area.AnchoredPosition = Vector2.Zero;
        area.SizeDelta = Vector2.Zero;
    }
}
