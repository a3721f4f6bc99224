namespace Tavrel.Engine.Interface;

/// <summary>Something that answers to the pointer and to keys. It knows how it stands; what it does is up to those below.</summary>
public abstract class Control : Graphic, IHoverTarget, IPressTarget, IClickTarget
{
    private bool isUsable = true, isHovered, isPressed, isSelected;
    private string whyNot = "";

    /// <summary>Whether it answers: its own switch, and that of every <see cref="ElementGroup"/> around it.</summary>
    public bool IsUsable
    {
        get
        {
            if (!isUsable) return false;
            for (var at = Object; at != null; at = at.Parent)
                if (at.Get<ElementGroup>() is { IsUsable: false, IsActive: true }) return false;
            return true;
        }
        set => Show(ref isUsable, value);
    }

    /// <summary>A term, or a text as it is: what keeps it from being used. Whoever points at it then, or tries it, reads that beside it.</summary>
    public string WhyNot
    {
        get => whyNot;
        set
        {
            if (whyNot == value) return;
            whyNot = value;
            if (value.Length > 0) Object.GetOrAdd<Tooltip>();
        }
    }

    /// <summary>Marked as the chosen one.</summary>
    public bool IsSelected
    {
        get => isSelected;
        set => Show(ref isSelected, value);
    }

    public bool IsHovered => isHovered;
    public bool HasFocus => ReferenceEquals(InterfaceSystem.Current.Focus.Current, this);

    /// <summary>Whether the arrow keys find it.</summary>
    public bool TakesFocus { get; set; } = true;

    /// <summary>A double click presses it once, and not at all when its first half has only brought it up: for what costs something each time.</summary>
    public bool IgnoresSecondClick { get; set; }

    /// <summary>The pointer went down on it, and was let go again, wherever.</summary>
    public Action<PointerEvent>? PointerDown { get; set; }

    /// <inheritdoc cref="PointerDown"/>
    public Action<PointerEvent>? PointerUp { get; set; }

    protected internal override float Bleed => 12;

    protected internal override bool? IsPaper => false;

    protected ControlState State
    {
        get
        {
            var state = isSelected ? ControlState.Selected : ControlState.Normal;
            if (!IsUsable) return state | ControlState.Disabled;
            if (isHovered || HasFocus) state |= ControlState.Hover;
            if (isPressed) state |= ControlState.Pressed;
            return state;
        }
    }

    /// <summary>Does what it is for, as by a click or the key of confirmation. Nothing happens while it can't be used.</summary>
    public void Press()
    {
        if (!IsActive) return;
        InterfaceSystem.Current.Pressed.Call(this, this);
        if (IsUsable) Act();
        else if (whyNot.Length > 0) Object.Get<Tooltip>()?.Insist();
    }

    public void Focus()
    {
        if (IsActive && IsUsable) InterfaceSystem.Current.Focus.Current = this;
    }

    protected abstract void Act();

    /// <summary>Uses an arrow key for itself, as a slider does, instead of letting the focus go on.</summary>
    protected internal virtual bool Steer(Vector2 way) => false;

    /// <summary>Takes the keys of this frame while it has the focus. True if nobody else may have them.</summary>
    protected internal virtual bool KeysPressed() => false;

    protected internal virtual void FocusChanged(bool hasFocus) => Redraw();

    protected internal override void Created()
    {
        base.Created();
        isHovered = isPressed = false;
    }

    protected internal override void SwitchedOff()
    {
        isHovered = isPressed = false;
        base.SwitchedOff();
    }

    public virtual void PointerPressed(PointerEvent pointer)
    {
        if (pointer.Button == Key.MouseLeft) Show(ref isPressed, true);
        PointerDown.Call(this, pointer);
    }

    public virtual void PointerReleased(PointerEvent pointer)
    {
        if (pointer.Button == Key.MouseLeft) Show(ref isPressed, false);
        PointerUp.Call(this, pointer);
    }

    public virtual void PointerClicked(PointerEvent pointer)
    {
        bool isSecond = pointer.Clicks % 2 == 0 || InterfaceSystem.Current.Pointer.HasMetAnother;
        if (pointer.Button == Key.MouseLeft && !(IgnoresSecondClick && isSecond)) Press();
    }

    public virtual void PointerEntered(PointerEvent pointer) => Show(ref isHovered, true);
    public virtual void PointerLeft(PointerEvent pointer) => Show(ref isHovered, false);
}
