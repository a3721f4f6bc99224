namespace Tavrel.Engine.Interface;

/// <summary>Finds out what lies under the pointer, and tells it what the pointer does.</summary>
public sealed class PointerRouter(InterfaceSystem system)
{
    private const double DoubleClickTime = .35;

    private readonly PointerEvent[] buttons = [new(Key.MouseLeft), new(Key.MouseRight), new(Key.MouseMiddle)];
    private readonly List<Graphic> under = [];
    private List<SceneObject> entered = [], before = [];
    private SceneObject? lastClicked;
    private Key lastButton;
    private double lastClickTime;
    private Vector2 position, lastClickPosition;
    private int seen = -1;

    /// <summary>What the left button is doing.</summary>
    public PointerEvent Left => buttons[0];

    /// <summary>How far it has to move before a press becomes a drag, in window pixels.</summary>
    public float DragThreshold { get; set; } = 6;

    /// <summary>The elements under the pointer, topmost first.</summary>
    public IReadOnlyList<Graphic> Under => under;

    /// <summary>The click that is being told follows another so closely that the two are one double click, whatever each has met.</summary>
    public bool IsSecondClick { get; private set; }

    /// <summary>The second half of a double click has met something else in the same place, which the first half has opened or uncovered.</summary>
    public bool HasMetAnother { get; private set; }

    public bool IsOverInterface => under.Count > 0;

    /// <summary>
    /// Whether the pointer has not moved since a window was opened: what lies under it came there by itself, and the player doesn't ask about it.
    /// </summary>
    public bool IsResting { get; internal set; }

    /// <summary>Whether what lies on an object hangs on the pointer at the moment.</summary>
    internal bool Carries(SceneObject from)
    {
        foreach (var button in buttons)
            if (button.Carried != null && button.Dragged == from) return true;
        return false;
    }

    /// <summary>The object that is dragged with any button.</summary>
    public SceneObject? Dragged => Array.Find(buttons, button => button.IsDragging)?.Dragged;

    internal void Update()
    {
        var delta = Controls.Pointer - position;
        position = Controls.Pointer;
        if (delta != Vector2.Zero) IsResting = false;
        if (delta != Vector2.Zero && system.Focus.Current is Slot) system.Focus.Current = null; // among slots, the player's eye follows his hand
        if (delta != Vector2.Zero || seen != system.Changes) Look();
        foreach (var pointer in buttons)
        {
            pointer.Position = position;
            pointer.Delta = delta;
            if (Controls.IsHit(pointer.Button)) Press(pointer);
            if (pointer.Pressed != null || pointer.Dragged != null) Drag(pointer);
            if (!Controls.IsLifted(pointer.Button)) continue;
            Release(pointer);
            Look(); // a click often opens or closes something
        }

        CarriedItem.Follow(Array.Find(buttons, static button => button.Carried != null));
        if (Controls.Wheel == 0 || under.Count == 0) return;
        buttons[0].Wheel = Controls.Wheel;
        if (Listeners.Tell<IWheelTarget>(under[0].Object, buttons[0], static (target, pointer) => target.WheelTurned(pointer)) != null)
            Controls.Wheel = 0;
    }

    private void Look()
    {
        seen = system.Changes;
        system.FindUnder(position, under);
        var top = under.Count > 0 && system.Answers(under[0].Object) ? under[0].Object : null;
        foreach (var pointer in buttons) pointer.Under = top;

        (entered, before) = (before, entered);
        entered.Clear();
        for (var at = top; at != null; at = at.Parent) entered.Add(at);
        foreach (var left in before)
            if (!entered.Contains(left)) Listeners.TellSelf<IHoverTarget>(left, buttons[0], static (target, pointer) => target.PointerLeft(pointer));
        for (int i = entered.Count - 1; i >= 0; i--)
            if (!before.Contains(entered[i]))
                Listeners.TellSelf<IHoverTarget>(entered[i], buttons[0], static (target, pointer) => target.PointerEntered(pointer));
    }

    private void Press(PointerEvent pointer)
    {
        IsResting = false;
        system.Focus.PointerPressed(pointer);
        if (under.Count > 0) Controls.Take(pointer.Button); // the world below does not feel it
        else system.Focus.PressedBesideAll(pointer.Button);
        if (pointer.Under == null) return;
        pointer.PressPosition = position;
        pointer.PressTime = GameTime.RealNow;
        pointer.Pressed = pointer.Under;
        Listeners.Tell<IPressTarget>(pointer.Under, pointer, static (target, pointer) => target.PointerPressed(pointer));
    }

    private void Drag(PointerEvent pointer)
    {
        if (!pointer.IsDragging)
        {
            if (Vector2.Distance(position, pointer.PressPosition) < DragThreshold) return;
            pointer.Dragged = Listeners.Above<IDragSource>(pointer.Pressed);
            Listeners.TellSelf<IDragSource>(pointer.Dragged, pointer, static (target, pointer) => target.DragBegan(pointer));
            pointer.Dragged?.Get<Graphic>()?.Redraw();
        }
        if (pointer.Dragged is { IsActive: false }) pointer.Carried = null; // its window was closed
        if (pointer.Delta != Vector2.Zero)
            Listeners.TellSelf<IDragSource>(pointer.Dragged, pointer, static (target, pointer) => target.Dragged(pointer));
    }

    private void Release(PointerEvent pointer)
    {
        var pressed = pointer.Pressed;
        Listeners.Tell<IPressTarget>(pressed, pointer, static (target, pointer) => target.PointerReleased(pointer));
        if (pointer.IsDragging)
        {
            Listeners.Tell<IDropTarget>(pointer.Under, pointer, static (target, pointer) => target.Dropped(pointer));
            Listeners.TellSelf<IDragSource>(pointer.Dragged, pointer, static (target, pointer) => target.DragEnded(pointer));
        }
        else if (Listeners.Above<IClickTarget>(pressed) is { } clicked && clicked == Listeners.Above<IClickTarget>(pointer.Under))
        {
            IsSecondClick = pointer.Button == lastButton && GameTime.RealNow - lastClickTime < DoubleClickTime;
            // The first click may have made its window build a new control in the same place.
            bool wasRebuilt = lastClicked is { IsDestroyed: true } && lastClicked.Name == clicked.Name;
            bool again = IsSecondClick && (clicked == lastClicked || wasRebuilt);
            HasMetAnother = IsSecondClick && !again && Vector2.Distance(position, lastClickPosition) < DragThreshold;
            pointer.Clicks = again ? pointer.Clicks + 1 : 1;
            lastClicked = clicked;
            lastButton = pointer.Button;
            lastClickTime = GameTime.RealNow;
            lastClickPosition = position;
            Listeners.TellSelf<IClickTarget>(clicked, pointer, static (target, pointer) => target.PointerClicked(pointer));
        }
        pointer.Dragged?.Get<Graphic>()?.Redraw();
        pointer.Pressed = null;
        pointer.Dragged = null;
        pointer.Carried = null;
    }
}
