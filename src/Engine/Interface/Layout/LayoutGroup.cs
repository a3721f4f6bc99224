namespace Tavrel.Engine.Interface;

/// <summary>Puts the children of its rectangle in order, and tells how much room they need.</summary>
public abstract class LayoutGroup : Component, IHasContent
{
    private Edges padding;
    private Vector2 alignment = Side.TopLeft;

    protected List<Area> Members { get; } = [];

    public Edges Padding
    {
        get => padding;
        set => Set(ref padding, value);
    }

    /// <summary>Where the children gather if they don't fill the room, such as <see cref="Side.Center"/>.</summary>
    public Vector2 Alignment
    {
        get => alignment;
        set => Set(ref alignment, value);
    }

    protected internal override void SwitchedOn() => Tell(this);
    protected internal override void SwitchedOff() => Tell(null);

    public abstract (float Least, float Wanted, float Stretch) Measure(int axis, float width);

    /// <summary>Gives each member its place and size along one axis.</summary>
    internal abstract void Arrange(int axis, Area area);

    /// <summary>Puts everything in its place now, for code that needs the result at once.</summary>
    public void Refresh() => Object.Get<Area>()?.Canvas?.Settle();

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Object?.Get<Area>()?.Reshaped();
    }

    protected void GatherMembers()
    {
        Members.Clear();
        var below = Object.Children;
        for (int i = 0; i < below.Count; i++)
            if (Canvas.AreaOf(below[i]) is { IgnoresLayout: false } child) Members.Add(child);
    }

    /// <summary>The share of free room that lies before the children, from the left or from the top.</summary>
    protected float Share(int axis) => axis == 0 ? alignment.X : 1 - alignment.Y;

    private void Tell(LayoutGroup? group)
    {
        var area = Object.GetOrAdd<Area>();
        area.Arranger = group;
        area.Reshaped();
    }
}
