namespace Tavrel.Engine.Interface;

/// <summary>What the rectangle asks of a layout, and how the canvas settles it.</summary>
public sealed partial class Area
{
    private Vector2 minimum, preferred = new(-1), flexible;
    private bool standsAside, fitsWidth, fitsHeight;

    private Canvas? canvas;
    private SKRect box;
    private bool isFresh;

    /// <summary>In a layout it never gets less than this.</summary>
    public Vector2 Minimum
    {
        get => minimum;
        set => SetShape(ref minimum, value);
    }

    /// <summary>The size it wants in a layout; below zero, what its content needs.</summary>
    public Vector2 Preferred
    {
        get => preferred;
        set => SetShape(ref preferred, value);
    }

    /// <summary>The area's share of the space that is left over.</summary>
    public Vector2 Flexible
    {
        get => flexible;
        set => SetShape(ref flexible, value);
    }

    /// <summary>Leaves it out of the parent's layout.</summary>
    public bool IgnoresLayout
    {
        get => standsAside;
        set => SetShape(ref standsAside, value);
    }

    /// <summary>Grows and shrinks with its content.</summary>
    public bool FitsWidth
    {
        get => fitsWidth;
        set => SetShape(ref fitsWidth, value);
    }

    /// <inheritdoc cref="FitsWidth"/>
    public bool FitsHeight
    {
        get => fitsHeight;
        set => SetShape(ref fitsHeight, value);
    }

    /// <summary>The least that it wants in a layout, along each axis.</summary>
    internal Vector2 LeastWanted = Vector2.Zero;

    /// <summary>The size that it would like to have there.</summary>
    internal Vector2 Wanted = Vector2.Zero;

    /// <summary>The area's share of the space that is left over.</summary>
    internal Vector2 Stretch = Vector2.Zero;

    /// <summary>Everything that is painted in it and below it, in window pixels.</summary>
    internal SKRect Reach;

    internal SKRect SettledBox => box;

    /// <summary>The size along the axes that are settled already.</summary>
    internal Vector2 Given = Vector2.Zero;

    internal LayoutGroup? Arranger { get; set; }
    internal ElementGroup? Together { get; set; }

    protected internal override void SwitchedOn()
    {
        canvas = null;
        Reshaped();
    }

    protected internal override void SwitchedOff() => Reshaped();

    void IWatchesChildren.ChildrenChanged() => Redraw(reshaped: true);

    /// <summary>The area's size, or the size that it asks for, has changed: the whole canvas may have to make room.</summary>
    internal void Reshaped() => Canvas?.Unsettle(sizes: true);

    /// <summary>Everything in it is drawn anew.</summary>
    internal void Redraw(bool reshaped = false)
    {
        isFresh = true;
        Canvas?.Unsettle(reshaped);
    }

    private void Moved() => Canvas?.Unsettle(sizes: false);

    private void SetShape<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Reshaped();
    }

    private void SettleSizes() => Canvas?.SettleSizes();

    private bool IsDriven => fitsWidth || fitsHeight || !standsAside && Object.Parent?.Get<Area>()?.Arranger != null;

    private Vector2 ParentSize => Object.Parent?.Get<Area>() is { } parent ? parent.Size : Canvas?.Room ?? Vector2.Zero;

    internal Vector2 SizeIn(Vector2 parentSize) => (anchorMax - anchorMin) * parentSize + sizeDelta;

    /// <summary>A layout or a fitting content gives it another size along one axis.</summary>
    internal void GiveSize(int axis, float size, Vector2 parentSize) =>
        sizeDelta[axis] = size - (anchorMax[axis] - anchorMin[axis]) * parentSize[axis];

    /// <summary>The size that a layout leaves to it.</summary>
    internal float OwnSize(int axis) => Fits(axis) ? Wanted[axis] : sizeDelta[axis];

    internal bool Fits(int axis) => axis == 0 ? fitsWidth : fitsHeight;

    /// <summary>The area's content needs more or less room. That only matters where the layout asks for it.</summary>
    internal void ContentChanged()
    {
        if (IsDriven) Reshaped();
    }

    /// <summary>A layout puts it somewhere, from the upper left corner.</summary>
    internal void GivePlace(int axis, float before, float size)
    {
        anchorMin[axis] = anchorMax[axis] = axis;
        sizeDelta[axis] = size;
        position[axis] = axis == 0 ? before + size * pivot.X : -before - size * (1 - pivot.Y);
    }

    /// <summary>Takes its place in the parent's box.</summary>
    internal void Settle(Canvas owner, SKRect parent)
    {
        canvas = owner;
        var room = new Vector2(parent.Width, parent.Height);
        var size = SizeIn(room);
        var corner = (anchorMin + (anchorMax - anchorMin) * pivot) * room + position - size * pivot;
        box = SKRect.Create(parent.Left + corner.X, parent.Bottom - corner.Y - size.Y, MathF.Max(0, size.X), MathF.Max(0, size.Y));
    }

    internal bool TakeFresh()
    {
        bool fresh = isFresh;
        isFresh = false;
        return fresh;
    }

    internal bool IsTurned => scale != 1 || angle != 0;

    /// <summary>Growing and turning around the pivot, in the painter's coordinates.</summary>
    internal Matrix3x2 Turning()
    {
        var center = new Vector2(box.Left + box.Width * pivot.X, box.Bottom - box.Height * pivot.Y);
        return Matrix3x2.CreateScale(scale, center) * Matrix3x2.CreateRotation(-angle * MathF.PI / 180, center);
    }

    /// <summary>A point of the canvas as if this rectangle were neither enlarged nor turned.</summary>
    internal Vector2 Unturn(Vector2 point) => IsTurned && Matrix3x2.Invert(Turning(), out var back) ? Vector2.Transform(point, back) : point;
}
