/*
 * Walks the tree of areas depth first, either to paint it or to find what lies under a point, and
 * both walks rely on the boxes that settling has worked out. Painting draws an area's own faces
 * before its children, so that later ones cover earlier ones. Gathering keeps the same order,
 * which is why its list runs from the lowest up. Painting settles nothing itself, so its caller
 * has to do that first, whereas gathering does it on its own.
 */
namespace Tavrel.Engine.Interface;

/// <summary>Walks through everything on the canvas to paint it, and to find what lies under a point.</summary>
public sealed partial class Canvas
{
    /// <param name="region">What is painted now, in window pixels.</param>
    internal void Paint(Painter painter, SKRect region)
    {
        if (Object.Get<Area>() is { } area) Paint(area, painter, region);
    }

    private static void Paint(Area area, Painter painter, SKRect region)
    {
        if (!area.Reach.IntersectsWith(region) || area.Together is { Opacity: <= 0 }) return;
        var canvas = painter.Canvas;
        int before = canvas.SaveCount;
        if (area.Together is { Opacity: < 1 } together) painter.Begin(together.Opacity, area.Reach);
        // Backs and IsOnPaper aren't part of the canvas's save stack, so they are put back by hand
        // below; otherwise they would leak to the next sibling.
        float backs = painter.Backs;
        bool wasOnPaper = painter.IsOnPaper;
        if (area.Together is { Backs: < 1 } seenThrough) painter.Backs = seenThrough.Backs;
        if (area.IsTurned)
        {
            canvas.Save();
            canvas.Concat(area.Turning().ToSkia());
        }

        var parts = area.Object.Components;
        for (int i = 0; i < parts.Count; i++)
        {
            if (parts[i] is not Graphic face || !face.IsActive) continue;
            painter.IsOnPaper = face.IsPaper ?? painter.IsOnPaper;
            if (face.Painted.IntersectsWith(region))
            {
                painter.Lines = region.Contains(face.Painted) ? face.Lines : null; // of a part that is painted anew not all is seen
                painter.Lines?.Clear();
                Paint(face, painter, area.SettledBox);
            }
        }

        if (area.Clips)
        {
            canvas.Save();
            canvas.ClipRect(area.SettledBox);
        }
        var below = area.Object.Children;
        bool fadesAbove = false, fadesBelow = false;
        if (area.FadesAtEnds)
            foreach (var part in below)
            {
                if (AreaOf(part) is not { } child) continue;
                fadesAbove |= child.SettledBox.Top < area.SettledBox.Top - 1;
                fadesBelow |= child.SettledBox.Bottom > area.SettledBox.Bottom + 1;
            }
        if (fadesAbove || fadesBelow) painter.Begin(opacity: 1, area.Reach);
        for (int i = 0; i < below.Count; i++)
            if (AreaOf(below[i]) is { } child) Paint(child, painter, region);
        if (fadesAbove || fadesBelow) painter.FadeEnds(area.SettledBox, fadesAbove, fadesBelow);
        painter.Backs = backs;
        painter.IsOnPaper = wasOnPaper;
        canvas.RestoreToCount(before);
    }

    private static void Paint(Graphic face, Painter painter, SKRect box)
    {
        int before = painter.Canvas.SaveCount;
        try
        {
            // The exclusion narrows Control only, as "and" binds tighter than "or"; a Surface
            // counts in any case.
            bool isBack = painter.Backs < 1 && face is Surface or Control and not (Slot or ActionButton); // what lies in those stays solid
            if (isBack) painter.Begin(painter.Backs, face.Painted);
            face.Paint(painter, box);
            if (isBack) painter.Canvas.RestoreToCount(before);
            if (face is Control { HasFocus: true } and not InputField)
                painter.Frame(SKRect.Inflate(box, 4, 4), Palette.AmberLit, 2.5f, Corner.Button + 3);
        }
        catch (Exception error)
        {
            // The count was taken for this face alone, so layers it left open are closed while
            // those of the areas around it stay, and the walk goes on.
            Log.Error(error, $"{face}, painting");
            painter.Canvas.RestoreToCount(before);
        }
    }

    /// <summary>Adds the faces under a point that take the pointer, from the lowest up.</summary>
    internal void Gather(Vector2 screenPoint, List<Graphic> into)
    {
        Settle();
        if (Object.Get<Area>() is { } area) Gather(area, FromScreen(screenPoint), into);
    }

    private static void Gather(Area area, Vector2 point, List<Graphic> into)
    {
        // At scale 0 the turning can't be inverted and Unturn would hand back the point unchanged,
        // so faces shrunk to nothing would still be hit.
        if (area.Together is { TakesPointer: false } or { Opacity: 0 } || area.Scale == 0) return;
        // With scale 2 around (100, 100), the point (140, 100) becomes (120, 100). Children get it
        // already unturned by all above them.
        point = area.Unturn(point);
        var box = area.SettledBox;
        bool isInside = box.Contains(point.X, point.Y);
        if (isInside)
        {
            var parts = area.Object.Components;
            for (int i = 0; i < parts.Count; i++)
                if (parts[i] is Graphic { TakesPointer: true } face && face.IsActive) into.Add(face);
        }
        else if (area.Clips) return;
        // Children are searched even when the point is outside, as they may stick out of a box
        // that doesn't clip.
        var below = area.Object.Children;
        for (int i = 0; i < below.Count; i++)
            if (AreaOf(below[i]) is { } child) Gather(child, point, into);
    }
}
