namespace Tavrel.Engine.Interface;

/// <summary>A pocket for one thing. Components beside it on the same object can make it draggable.</summary>
public sealed class Slot : Control, IHasContent
{
    private ItemFace? item;
    private string? ghost;
    private DropSign sign;
    private Key key;

    public Action? Clicked { get; set; }

    /// <summary>What lies in it.</summary>
    public ItemFace? Item
    {
        get => item;
        set => Show(ref item, value);
    }

    /// <summary>The interface icon of what belongs into it while it is empty.</summary>
    public string? Ghost
    {
        get => ghost;
        set => Show(ref ghost, value);
    }

    /// <summary>Whether what is dragged may be dropped here.</summary>
    public DropSign Sign
    {
        get => sign;
        set => Show(ref sign, value);
    }

    /// <summary>The key that uses what lies in it.</summary>
    public Key Key
    {
        get => Action.Length > 0 ? Controls.Actions.Shown(Action) : key;
        set => Show(ref key, value);
    }

    /// <summary>The thing has been taken out and is drawn faintly. While it hangs on the pointer that happens by itself.</summary>
    public bool IsLifted
    {
        get;
        set => Show(ref field, value);
    }

    /// <summary>Printed on a page, without a pocket around it.</summary>
    public bool IsPrinted { get; set; }

    /// <summary>An action of <see cref="Controls.Actions"/> whose key is shown, in place of a certain one.</summary>
    public string Action { get; set; } = "";

    (float Least, float Wanted, float Stretch) IHasContent.Measure(int axis, float width) => (Sizes.Slot, Sizes.Slot, 0);

    protected override void Act() => Clicked.Call(this);

    protected internal override void Paint(Painter painter, SKRect box)
    {
        if (IsPrinted)
        {
            if (item is { Count: > 1, Amount: null }) PaintCounted(painter, box, item);
            else if (item != null) painter.ItemTile(box, item);
            if (IsSelected) painter.Frame(SKRect.Inflate(box, -1, -1), Palette.RedPencil, 3, Corner.Slot);
            return;
        }
        painter.Slot(box, item, IsLifted || InterfaceSystem.Current.Pointer.Carries(Object) ? ControlState.Disabled : State, ghost,
            Key == Key.None ? null : Key.Cap(), sign);
    }

    /// <summary>On paper the number stands under the thing, in ink, where it hides none of it.</summary>
    private static void PaintCounted(Painter painter, SKRect box, ItemFace item)
    {
        const float Smaller = .92f, Raised = .17f;
        float size = box.Width * Smaller;
        painter.ItemTile(SKRect.Create(box.MidX - size / 2, box.Top - box.Height * Raised, size, size), item with { Count = 1 });
        painter.Text(item.Count.ToString(), box.MidX, box.Bottom - 1, TextStyle.Count with { Size = 17 }, Palette.Print, Align.Center);
    }
}
