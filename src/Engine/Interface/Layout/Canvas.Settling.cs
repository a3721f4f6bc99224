namespace Tavrel.Engine.Interface;

/// <summary>
/// Works out where everything lies, once after any number of changes: first what each content wants and gets in width,
/// then the same for heights, which depend on it, then the places.
/// </summary>
public sealed partial class Canvas
{
    private bool areSizesStale = true, arePlacesStale = true, isBusy;

    /// <summary>Later ones of the same order lie on top.</summary>
    internal int Age { get; set; }

    internal void Unsettle(bool sizes)
    {
        areSizesStale |= sizes;
        arePlacesStale = true;
    }

    internal void SettleSizes()
    {
        if (!areSizesStale || isBusy || Object.Get<Area>() is not { } area) return;
        isBusy = true;
        try
        {
            area.Fill();
            for (int axis = 0; axis < 2; axis++)
            {
                Measure(area, axis, isAsked: false);
                Give(area, axis, Room);
            }
        }
        finally
        {
            areSizesStale = isBusy = false; // what was given on the way is no change
        }
    }

    internal void Settle()
    {
        if (!arePlacesStale || isBusy) return;
        SettleSizes();
        if (Object.Get<Area>() is not { } area) return;
        isBusy = true;
        arePlacesStale = false;
        InterfaceSystem.Current.Changes++;
        var window = InterfaceSystem.Current.WindowSize;
        try
        {
            Settle(area, new SKRect(0, 0, Room.X, Room.Y), Matrix3x2.CreateScale(Factor), new SKRect(0, 0, window.X, window.Y), fresh: false);
        }
        finally
        {
            isBusy = false;
        }
    }

    private static void Measure(Area area, int axis, bool isAsked)
    {
        var below = area.Object.Children;
        for (int i = 0; i < below.Count; i++)
            if (AreaOf(below[i]) is { } child) Measure(child, axis, isAsked: area.Arranger != null && !child.IgnoresLayout);
        if (!isAsked && !area.Fits(axis)) return;

        float least = 0, wanted = 0, stretch = 0;
        var parts = area.Object.Components;
        for (int i = 0; i < parts.Count; i++)
            if (parts[i] is IHasContent content && parts[i].IsActive)
            {
                var (leastOfIt, wantedOfIt, stretchOfIt) = content.Measure(axis, area.Given.X);
                least = MathF.Max(least, leastOfIt);
                wanted = MathF.Max(wanted, wantedOfIt);
                stretch = MathF.Max(stretch, stretchOfIt);
            }
        if (area.Preferred[axis] >= 0) wanted = area.Preferred[axis];
        area.LeastWanted[axis] = least = MathF.Max(area.Minimum[axis], area.Preferred[axis] >= 0 ? 0 : least);
        area.Wanted[axis] = MathF.Max(least, wanted);
        area.Stretch[axis] = MathF.Max(area.Flexible[axis], stretch);
    }

    private static void Give(Area area, int axis, Vector2 parent)
    {
        if (area.Fits(axis)) area.GiveSize(axis, area.Wanted[axis], parent);
        area.Given[axis] = area.SizeIn(parent)[axis];
        area.Arranger?.Arrange(axis, area);
        var below = area.Object.Children;
        for (int i = 0; i < below.Count; i++)
            if (AreaOf(below[i]) is { } child) Give(child, axis, area.Given);
    }

    /// <param name="matrix">From the canvas to the window's pixels.</param>
    /// <param name="clip">What is not cut off, in pixels.</param>
    /// <param name="fresh">Something above has changed its look, so that all of it is painted anew.</param>
    private void Settle(Area area, SKRect parent, Matrix3x2 matrix, SKRect clip, bool fresh)
    {
        area.Settle(this, parent);
        fresh |= area.TakeFresh();
        if (area.IsTurned) matrix = area.Turning() * matrix;

        area.Reach = SKRect.Empty;
        var parts = area.Object.Components;
        for (int i = 0; i < parts.Count; i++)
            if (parts[i] is Graphic face && face.IsActive)
                Join(ref area.Reach, face.Settle(Cut(matrix.Around(area.SettledBox, face.Bleed), clip), fresh));
        if (area.Clips) clip = Cut(matrix.Around(area.SettledBox, 0), clip);

        var below = area.Object.Children;
        for (int i = 0; i < below.Count; i++)
            if (AreaOf(below[i]) is { } child)
            {
                Settle(child, area.SettledBox, matrix, clip, fresh);
                Join(ref area.Reach, child.Reach);
            }
    }

    private static void Join(ref SKRect reach, SKRect more)
    {
        if (more.IsEmpty) return;
        if (reach.IsEmpty) reach = more;
        else reach.Union(more);
    }

    private static SKRect Cut(SKRect rect, SKRect by)
    {
        rect.Intersect(by);
        return rect;
    }

    /// <summary>The rectangle of an object that is on. A plain object that only holds others fills its parent.</summary>
    internal static Area? AreaOf(SceneObject living)
    {
        if (!living.IsActive) return null;
        return living.Get<Area>() ?? (living.Components.Count == 0 && living.Children.Count > 0 ? living.Add<Area>(area => area.Fill()) : null);
    }
}

internal static class MatrixExtensions
{
    /// <summary>The upright rectangle around a transformed one.</summary>
    public static SKRect Around(this Matrix3x2 matrix, SKRect box, float bleed)
    {
        box.Inflate(bleed, bleed);
        var a = Vector2.Transform(new(box.Left, box.Top), matrix);
        var b = Vector2.Transform(new(box.Right, box.Bottom), matrix);
        if (matrix.M12 == 0 && matrix.M21 == 0) return new(a.X, a.Y, b.X, b.Y);
        var c = Vector2.Transform(new(box.Right, box.Top), matrix);
        var d = Vector2.Transform(new(box.Left, box.Bottom), matrix);
        var low = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        var high = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        return new(low.X, low.Y, high.X, high.Y);
    }

    public static SKMatrix ToSkia(this Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);
}
