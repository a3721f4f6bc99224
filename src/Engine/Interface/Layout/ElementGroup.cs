namespace Tavrel.Engine.Interface;

/// <summary>Rules for everything in a rectangle at once: how much of it shines through, and whether it can be used.</summary>
public sealed class ElementGroup : Component
{
    private float opacity = 1, backs = 1;
    private bool isUsable = true, takesPointer = true;

    /// <summary>From 0 (gone, also for the pointer) to 1.</summary>
    public float Opacity
    {
        get => opacity;
        set => Show(ref opacity, value);
    }

    /// <summary>The same for its plates and buttons alone: the words on them stay, and so does what lies in a slot or a round button.</summary>
    public float Backs
    {
        get => backs;
        set => Show(ref backs, value);
    }

    /// <summary>Whether the controls in it answer.</summary>
    public bool IsUsable
    {
        get => isUsable;
        set
        {
            if (isUsable == value) return;
            isUsable = value;
            Object?.Get<Area>()?.Redraw();
        }
    }

    /// <summary>If not, the pointer passes through to what lies below.</summary>
    public bool TakesPointer
    {
        get => takesPointer;
        set
        {
            takesPointer = value;
            Object?.Get<Area>()?.Redraw();
        }
    }

    protected internal override void SwitchedOn() => Tell(this);
    protected internal override void SwitchedOff() => Tell(null);

    private void Show(ref float share, float value)
    {
        value = Math.Clamp(value, 0, 1);
        if (share == value) return;
        share = value;
        Object?.Get<Area>()?.Redraw();
    }

    private void Tell(ElementGroup? group)
    {
        var area = Object.GetOrAdd<Area>();
        area.Together = group;
        area.Redraw();
    }
}
