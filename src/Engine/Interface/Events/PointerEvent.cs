namespace Tavrel.Engine.Interface;

/// <summary>What the pointer does with one of its buttons. It is the same object from the press to the release.</summary>
public sealed class PointerEvent(Key button)
{
    public Key Button => button;

    /// <summary>In window pixels from the lower left corner.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>The way since the last frame.</summary>
    public Vector2 Delta { get; internal set; }
    public Vector2 PressPosition { get; internal set; }

    /// <summary>When it was pressed, by <see cref="GameTime.RealNow"/>.</summary>
    public double PressTime { get; internal set; }

    /// <summary>2 for a double click.</summary>
    public int Clicks { get; internal set; }
    public float Wheel { get; internal set; }

    /// <summary>The topmost object under it.</summary>
    public SceneObject? Under { get; internal set; }

    /// <summary>The object that took the press.</summary>
    public SceneObject? Pressed { get; internal set; }
    public SceneObject? Dragged { get; internal set; }
    public bool IsDragging => Dragged != null;

    /// <summary>The press turns out to be for something else: what has taken it is let go, and no click follows.</summary>
    public void Forgo()
    {
        Listeners.Tell<IPressTarget>(Pressed, this, static (target, pointer) => target.PointerReleased(pointer));
        Pressed = null;
    }

    /// <summary>Hangs on the pointer until the drag ends. Whoever is dragged gives it when the drag begins.</summary>
    public ItemFace? Carried { get; set; }
}

// Components that hear of the pointer. What nobody on the topmost object wants goes to the nearest one above that has a listener.

public interface IPressTarget
{
    void PointerPressed(PointerEvent pointer);

    /// <summary>Comes to whoever was pressed, wherever the pointer is by then.</summary>
    void PointerReleased(PointerEvent pointer);
}

/// <summary>Pressed and released on the same object, and not dragged in between.</summary>
public interface IClickTarget
{
    void PointerClicked(PointerEvent pointer);
}

/// <summary>Hears when the pointer comes and goes, also over something inside it.</summary>
public interface IHoverTarget
{
    void PointerEntered(PointerEvent pointer);
    void PointerLeft(PointerEvent pointer);
}

public interface IDragSource
{
    void DragBegan(PointerEvent pointer);
    void Dragged(PointerEvent pointer);
    void DragEnded(PointerEvent pointer);
}

/// <summary>Something was let go over it. Comes before the end of the drag; <see cref="PointerEvent.Dragged"/> is what.</summary>
public interface IDropTarget
{
    void Dropped(PointerEvent pointer);
}

public interface IWheelTarget
{
    void WheelTurned(PointerEvent pointer);
}
