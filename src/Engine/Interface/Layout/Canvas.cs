namespace Tavrel.Engine.Interface;

/// <summary>How a canvas follows the size of the window.</summary>
public enum CanvasScale
{
    /// <summary>The whole reference size always fits.</summary>
    Fit,
    Width,
    Height,

    /// <summary>A unit of the canvas is a pixel.</summary>
    Pixels,
}

/// <summary>
/// A layer of the interface over the whole window. Everything below its object that has an <see cref="Area"/> lies on it,
/// later children on top. Kept across scenes if its object is (<see cref="Scenes.Keep"/>).
/// </summary>
public sealed partial class Canvas : Component
{
    private int order;
    private Vector2 reference = new(1920, 1080);
    private CanvasScale follows;

    /// <summary>All canvases that are switched on: those of the active scene first, each group from the lowest up.</summary>
    public static List<Canvas> All =>
        [.. World.FindAll<Canvas>().OrderBy(canvas => canvas.Object.Scene != Scenes.Active).ThenBy(canvas => canvas.Order)];

    /// <summary>Higher ones lie on top.</summary>
    public int Order
    {
        get => order;
        set
        {
            if (order == value) return;
            order = value;
            InterfaceSystem.Current.Sort();
        }
    }

    /// <summary>The window that the measures are made for.</summary>
    public Vector2 Reference
    {
        get => reference;
        set
        {
            reference = value;
            Unsettle(sizes: true);
        }
    }

    /// <summary>The player chooses how large all of it is, so its letters aren't enlarged once more.</summary>
    public bool HasOwnSize { get; set; }

    /// <inheritdoc cref="InterfaceSystem.Letters"/>
    internal float Letters => HasOwnSize ? 1 : InterfaceSystem.Current.Letters;

    public CanvasScale Follows
    {
        get => follows;
        set
        {
            follows = value;
            Unsettle(sizes: true);
        }
    }

    /// <summary>Window pixels to a unit.</summary>
    public float Factor
    {
        get
        {
            var window = InterfaceSystem.Current.WindowSize / reference;
            return follows switch
            {
                CanvasScale.Fit => MathF.Min(window.X, window.Y),
                CanvasScale.Width => window.X,
                CanvasScale.Height => window.Y,
                _ => 1,
            };
        }
    }

    /// <summary>The canvas' size in its own units: at least the reference size, where that fits.</summary>
    public Vector2 Room => InterfaceSystem.Current.WindowSize / Factor;

    /// <summary>A point of the window from its lower left corner, as a point from the canvas' centre.</summary>
    public Vector2 FromScreenCentered(Vector2 screenPoint) => screenPoint / Factor - Room / 2;

    /// <summary>To the painter's coordinates, from the upper left corner.</summary>
    internal Vector2 FromScreen(Vector2 screenPoint) => new Vector2(screenPoint.X, InterfaceSystem.Current.WindowSize.Y - screenPoint.Y) / Factor;

    internal Vector2 ToScreen(Vector2 point) => new(point.X * Factor, InterfaceSystem.Current.WindowSize.Y - point.Y * Factor);

    protected internal override void Created() => Object.GetOrAdd<Area>();

    protected internal override void SwitchedOn()
    {
        if (Object.Parent?.GetInParent<Canvas>() != null) return; // a canvas on another one is just a part of it
        InterfaceSystem.Current.Add(this);
        Unsettle(sizes: true);
    }

    protected internal override void SwitchedOff() => InterfaceSystem.Current.Remove(this);
}
