namespace Tavrel.Engine.Interface;

/// <summary>
/// Moves the interface: takes what the player did to whoever lies under the pointer or has the focus, and keeps the picture of it up to date.
/// Without a window it does all but the painting.
/// </summary>
public sealed class InterfaceSystem : WorldSystem
{
    private readonly List<Canvas> canvases = [];
    private readonly Queue<(Action<bool> Show, bool IsKept)> rehearsals = [];
    private readonly Painter painter = new();
    private readonly Action<SKCanvas> paintAll;
    private Overlay? overlay;
    private SceneObject? only;
    private int added;
    private (bool, int) shownKeys;

    public InterfaceSystem()
    {
        paintAll = PaintAll;
        Pointer = new(this);
        Focus = new();
    }

    public static InterfaceSystem Current => World.System<InterfaceSystem>();

    /// <summary>The window in pixels.</summary>
    public Vector2 WindowSize { get; private set; } = new(1920, 1080);

    /// <summary>How much larger than designed letters are drawn wherever there is room for that. Canvases of a size of their own don't follow.</summary>
    public float Letters
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            foreach (var canvas in canvases) canvas.Unsettle(sizes: true);
            overlay?.InvalidateAll();
        }
    } = 1;

    /// <summary>While it is set, only what lies in it, or on a higher canvas, answers to the player.</summary>
    public SceneObject? Only
    {
        get => only;
        set
        {
            only = value;
            Changes++;
        }
    }

    public PointerRouter Pointer { get; }
    public FocusRouter Focus { get; }

    /// <summary>Hears which control was pressed by the player, just before it acts; also one that can't be used now.</summary>
    public Action<Control>? Pressed { get; set; }

    /// <summary>Hears that the window has another size.</summary>
    public Action? Resized { get; set; }

    /// <summary>The window has another size now.</summary>
    public void Resize(int width, int height)
    {
        if (width <= 0 || height <= 0 || WindowSize == new Vector2(width, height)) return;
        WindowSize = new(width, height);
        foreach (var canvas in canvases) canvas.Unsettle(sizes: true);
        overlay?.Dispose();
        overlay = null;
        Resized?.Invoke();
    }

    /// <summary>The faces under a point of the window that take the pointer, topmost first.</summary>
    public void FindUnder(Vector2 screenPoint, List<Graphic> into)
    {
        into.Clear();
        foreach (var canvas in canvases) canvas.Gather(screenPoint, into);
        into.Reverse();
    }

    /// <summary>
    /// Where to click on something with this name ("TakeAll", or "CrateWindow/TakeAll") or this text on it, in window pixels from the
    /// lower left corner; none if nothing of the kind is in sight.
    /// </summary>
    public Vector2? FindPoint(string nameOrText) => FindArea(nameOrText) is { } area ? area.ToScreen(area.Size / 2) : null;

    /// <summary>What <see cref="FindPoint"/> would click on.</summary>
    public Area? FindArea(string nameOrText)
    {
        var path = nameOrText.Split('/');
        var under = new List<Graphic>();
        foreach (var area in World.FindAll<Area>())
        {
            if (!IsCalled(area.Object, path) && area.Object.Get<Button>()?.Text != nameOrText || area.Canvas == null) continue;
            FindUnder(area.ToScreen(area.Size / 2), under);
            if (under.Count > 0 && (Holds(area.Object, under[0].Object) || Holds(under[0].Object, area.Object))) return area;
        }
        return null;
    }

    internal bool Answers(SceneObject part)
    {
        if (Only == null || part.IsWithin(Only)) return true;
        return (part.GetInParent<Canvas>()?.Order ?? 0) > (Only.GetInParent<Canvas>()?.Order ?? 0);
    }

    private static bool IsCalled(SceneObject living, string[] path)
    {
        if (living.Name != path[^1]) return false;
        int wanted = path.Length - 2;
        for (var above = living.Parent; above != null && wanted >= 0; above = above.Parent)
            if (above.Name == path[wanted]) wanted--;
        return wanted < 0;
    }

    private static bool Holds(SceneObject above, SceneObject? below)
    {
        for (; below != null; below = below.Parent)
            if (below == above) return true;
        return false;
    }

    /// <summary>Paints what has changed. For hosts with a window, once a frame.</summary>
    /// <returns>The changed parts of the overlay, in pixels from the upper left corner.</returns>
    public IReadOnlyList<SKRectI> Redraw(out Overlay picture)
    {
        Settle();
        overlay ??= new((int)WindowSize.X, (int)WindowSize.Y);
        picture = overlay;
        var changed = overlay.Redraw(paintAll);
        if (rehearsals.TryDequeue(out var next)) Rehearse(next.Show, next.IsKept);
        return changed;
    }

    /// <summary>
    /// Has a closed window drawn once where nobody sees it, so that its pictures are ready and its first opening doesn't stutter.
    /// One is drawn in each frame; without a screen, none is.
    /// </summary>
    /// <param name="show">Switches its parts on and off, and does nothing else; it is told both within one frame.</param>
    /// <param name="keep">Its pictures stay in memory for the whole run.</param>
    public void Prewarm(Action<bool> show, bool keep = false) => rehearsals.Enqueue((show, keep));

    /// <summary>Whether what opens now does so unseen: nor is it heard.</summary>
    public bool IsRehearsing { get; private set; }

    private void Rehearse(Action<bool> show, bool keep)
    {
        IsRehearsing = true;
        var focused = Focus.Current;
        show.Call(this, true);
        Settle();
        InterfaceAssets.Decorations.KeepsNewPictures = keep;
        using (var spare = new Overlay((int)WindowSize.X, (int)WindowSize.Y)) spare.Redraw(paintAll);
        InterfaceAssets.Decorations.KeepsNewPictures = false;
        show.Call(this, false);
        Focus.Current = focused;
        IsRehearsing = false;
    }

    /// <summary>Grows when anything has moved or looks different, so that what lies under a resting pointer is looked for again.</summary>
    internal int Changes { get; set; }

    protected internal override void Begin() => Translations.LanguageChanged += Translate;

    protected internal override void BeforeFrames()
    {
        ShowKeysInHand();
        Settle();
        Focus.Update();
        Pointer.Update();
    }

    protected internal override void EndOfFrame() => Settle();

    protected internal override void End()
    {
        Translations.LanguageChanged -= Translate;
        overlay?.Dispose();
        overlay = null;
    }

    internal void Invalidate(SKRect pixels)
    {
        Changes++;
        overlay?.Invalidate(pixels);
    }

    private static void Translate()
    {
        foreach (var face in World.FindAll<Graphic>(inactiveToo: true)) face.Translate();
        Current.overlay?.InvalidateAll();
    }

    internal void Add(Canvas canvas)
    {
        if (canvases.Contains(canvas)) return;
        canvas.Age = ++added;
        canvases.Add(canvas);
        Sort();
    }

    internal void Remove(Canvas canvas)
    {
        canvases.Remove(canvas);
        Changes++;
    }

    internal void Sort()
    {
        canvases.Sort(static (one, other) => one.Order != other.Order ? one.Order.CompareTo(other.Order) : one.Age.CompareTo(other.Age));
        Changes++;
        overlay?.InvalidateAll();
    }

    /// <summary>Hints show the keys of the device that is used, and those that the player has chosen.</summary>
    private void ShowKeysInHand()
    {
        var now = (Controls.UsesGamepad, Controls.Actions.Version);
        if (shownKeys == now) return;
        shownKeys = now;
        foreach (var canvas in canvases) canvas.Unsettle(sizes: true);
        overlay?.InvalidateAll();
    }

    private void Settle()
    {
        for (int i = 0; i < canvases.Count; i++) canvases[i].Settle();
    }

    private void PaintAll(SKCanvas target)
    {
        var region = target.DeviceClipBounds;
        foreach (var canvas in canvases)
        {
            target.Save();
            target.Scale(canvas.Factor);
            canvas.Paint(painter.On(target, canvas.Factor, canvas.Room.X, canvas.Room.Y, canvas.Letters), region);
            target.Restore();
        }
    }
}
