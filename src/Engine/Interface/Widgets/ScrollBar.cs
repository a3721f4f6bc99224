/*
 * Draws the visible part of a ScrollView as a knob and scrolls that view when pressed or dragged.
 * It keeps no position of its own: LateFrame and Paint read the view, and Follow writes to it.
 * Created picks the edge by the view's direction, so a sideways view has to be set before that.
 */
namespace Tavrel.Engine.Interface;

/// <summary>The slim bar at the edge of a <see cref="ScrollView"/>. It is only there when there is something to scroll.</summary>
public sealed class ScrollBar : Control, IDragSource
{
    private int shown;

    public ScrollBar() => TakesFocus = false;

    public ScrollView? View { get; set; }

    public void DragBegan(PointerEvent pointer) { }
    public void Dragged(PointerEvent pointer) => Follow(pointer);
    public void DragEnded(PointerEvent pointer) { }

    public override void PointerPressed(PointerEvent pointer)
    {
        base.PointerPressed(pointer);
        Follow(pointer);
    }

    protected override void Act() { }

    protected internal override void Created()
    {
        base.Created();
        if (View is { IsSideways: true }) Area.Place(Side.BottomLeft, 0, -14, 0, 10).AnchorMax = Side.BottomRight;
        else Area.Place(Side.TopRight, 14, 0, 10, 0).AnchorMin = Side.BottomRight;
    }

    protected internal override void LateFrame()
    {
        if (View is not { } view) return;
        TakesPointer = view.Part < .999f;
        // Position and part count in steps of 1/2000, so a smaller movement usually changes
        // nothing here.
        Show(ref shown, HashCode.Combine((int)(view.ScrollPosition * 2000), (int)(view.Part * 2000)));
    }

    protected internal override void Paint(Painter painter, SKRect box)
    {
        if (View is not { Part: < .999f } view) return;
        float from = (1 - view.ScrollPosition) * (1 - view.Part);
        painter.ScrollBar(box, from, from + view.Part, State);
    }

    private void Follow(PointerEvent pointer)
    {
        if (View is not { Part: < .999f } view) return;
        var at = Area.ToLocal(pointer.Position);
        float along = view.IsSideways ? at.X / Area.Width : 1 - at.Y / Area.Height;
        // The reverse of Paint, which brings the knob's middle to the pointer: with a part of .25,
        // a press at .5 gives position .5 and a knob from .375 to .625.
        view.ScrollPosition = 1 - Math.Clamp((along - view.Part / 2) / (1 - view.Part), 0, 1);
    }
}
