namespace Tavrel.Engine.Interface;

/// <summary>
/// Something that can be seen on a <see cref="Canvas"/>: it paints the <see cref="Interface.Area"/> of its object. Several on one object
/// lie on each other in their order. It is only painted again after it said so, or when something moved above or below it.
/// </summary>
public abstract class Graphic : Component
{
    private Area? area;
    private bool takesPointer = true;

    public Area Area => area is { IsDestroyed: false } ? area : area = Object.GetOrAdd<Area>();

    /// <summary>Whether the pointer finds it. If not, what lies below is found.</summary>
    public bool TakesPointer
    {
        get => takesPointer;
        set => Show(ref takesPointer, value);
    }

    /// <summary>A face with words shows the text of this term in the player's language, and goes on to do so when that changes.</summary>
    public string? Term
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Translate();
        }
    }

    /// <summary>How far shadows and glows reach beyond the rectangle.</summary>
    protected internal virtual float Bleed => 2;

    /// <summary>Whether words and signs on it are ink; none if that is up to what it lies on itself.</summary>
    protected internal virtual bool? IsPaper => null;

    /// <param name="box">The rectangle, from the upper left corner of the canvas.</param>
    protected internal abstract void Paint(Painter painter, SKRect box);

    /// <summary>Shows the text of its <see cref="Term"/>, if it is a face with words.</summary>
    protected virtual void SetTerm(string words) { }

    /// <summary>Looks up its term again.</summary>
    protected internal void Translate()
    {
        if (Term != null) SetTerm(Translations.Format(Term));
    }

    /// <summary>Has the element painted anew, because it looks different now.</summary>
    public void Redraw()
    {
        if (!Painted.IsEmpty) InterfaceSystem.Current.Invalidate(Painted);
    }

    /// <summary>Where it was painted, in window pixels.</summary>
    internal SKRect Painted { get; private set; }

    /// <summary>Where its lines of text were painted, on its canvas.</summary>
    internal List<SKRect> Lines { get; } = [];

    /// <summary>Where each line of its text can be seen in another rectangle, as by <see cref="Area.BoxIn"/>.</summary>
    public void AddLinesIn(Area other, List<SKRect> into)
    {
        if (Painted.IsEmpty || Area.Canvas is not { } canvas) return;
        foreach (var line in Lines)
        {
            Vector2 one = other.ToLocal(canvas.ToScreen(new(line.Left, line.Bottom))), two = other.ToLocal(canvas.ToScreen(new(line.Right, line.Top)));
            into.Add(new(one.X, one.Y, two.X, two.Y));
        }
    }

    protected internal override void Created() => Painted = SKRect.Empty; // a copy was painted nowhere yet

    protected internal override void SwitchedOn() => Area.Reshaped();

    protected internal override void SwitchedOff()
    {
        Redraw();
        Painted = SKRect.Empty;
        Area.ContentChanged();
    }

    internal SKRect Settle(SKRect bounds, bool fresh)
    {
        if (bounds != Painted || fresh)
        {
            Redraw();
            Painted = bounds;
            Redraw();
        }
        return bounds;
    }

    /// <summary>Keeps a value and paints anew if it changed. True if it did.</summary>
    protected bool Show<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return false;
        field = value;
        if (Object != null) Redraw();
        return true;
    }

    /// <summary>As <see cref="Show"/>, for values that the size of the content depends on.</summary>
    protected bool Fit<T>(ref T field, T value)
    {
        if (!Show(ref field, value)) return false;
        if (Object != null && IsActive) Area.ContentChanged();
        return true;
    }
}
