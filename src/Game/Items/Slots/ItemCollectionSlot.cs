using Kestrin.Holdfast;
using Tavrel.Game.Items;
using Tavrel.Game.Tutorial;

namespace Tavrel.Inventory;

/// <summary>
/// A slot that the player works with. A click chooses it. A right click or a double click sends its item into the open window or out of it, or uses it where
/// there is none, and a click with Shift always sends it to the other side. In a small find, one click takes it. It is dragged with the pointer, or lifted and
/// put down by key.
/// </summary>
public partial class ItemCollectionSlot : ItemCollectionSlotUI, IClickTarget, IDragSource
{
    private static InventoryWindow? Bag => InventoryWindow.Instance;
    private static bool IsShifted => Controls.IsHeld(Key.Shift) || Controls.IsHeld(Key.RightShift);

    /// <summary>The second after a bite or a dose is only shown where it was taken from.</summary>
    protected override float Cooldown => face.IsSelected && item is ConsumableInventoryItem used ? used.Lock : 0;

    /// <summary>Whether a right or a double click means anything here.</summary>
    protected virtual bool TakesUseGesture => true;

    /// <summary>The term of what a right or a double click does here.</summary>
    public string Deed
    {
        get
        {
            if (!IsSent) return "Bag/HintUse";
            if (WindowRules.IsHeros(itemCollection)) return "Bag/HintPutIn";
            return itemCollection is BoxUI && item is { } found && BoxUI.WouldPutOn(found) ? "Bag/HintPutOn" : "Bag/Take";
        }
    }

    /// <summary>The buttons of the bag are about this slot from now on.</summary>
    public void Select() => Bag?.selected = this;

    /// <summary>By a click, or for the player. The next hint is about what to do with it.</summary>
    public void Choose()
    {
        Select();
        Lessons.Tell(lesson => lesson.ItemChosen(item));
    }

    public void PointerClicked(PointerEvent pointer)
    {
        bool isSecond = pointer.Clicks % 2 == 0;
        if (Bag is { ShowsFind: true } && itemCollection is BoxUI && pointer.Button == Key.MouseLeft)
        {
            if (!isSecond && !InterfaceSystem.Current.Pointer.HasMetAnother) Bag.TakeFound(this);
            return;
        }
        bool isChosenAgain = Bag?.selected == this && Bag.Beside?.SendsWhatIsChosenAgain(itemCollection) == true;
        Choose();
        if (pointer.Button == Key.MouseRight)
        {
            if (!isSecond && TakesUseGesture) TriggerUse();
        }
        else if (pointer.Button != Key.MouseLeft) return;
        else if (IsShifted)
        {
            if (!isSecond) TriggerMove();
        }
        else if ((isSecond || isChosenAgain) && TakesUseGesture) TriggerUse();
    }

    public void DragBegan(PointerEvent pointer)
    {
        if (pointer.Button != Key.MouseLeft || InventoryUIDragUtility.OnBeginDrag(this, IsShifted) is not { } drag) return;
        Select();
        pointer.Carried = drag.Face();
    }

    public void Dragged(PointerEvent pointer)
    {
        if (InventoryUIDragUtility.draggingItem != this) pointer.Carried = null; // a key has put it back
    }

    public void DragEnded(PointerEvent pointer)
    {
        if (pointer.Carried == null || InventoryUIDragUtility.draggingItem != this) return;
        var dragged = item;
        PutDown(pointer.Under?.Get<ItemCollectionSlot>());
        Lessons.Tell(lesson => lesson.ItemDragged(dragged));
    }

    protected override void Created() => face.Clicked += Confirmed;

    protected override void Frame()
    {
        if (face.HasFocus) Select();
    }

    protected override void SwitchedOff()
    {
        base.SwitchedOff();
        if (InventoryUIDragUtility.draggingItem == this) InventoryUIDragUtility.OnEndDrag(null);
        if (Bag is { } bag && bag.selected == this) bag.selected = null;
    }

    /// <summary>Enter lifts the item out, and the next one puts it down. So does a click, once it is lifted.</summary>
    private void Confirmed()
    {
        if (InventoryUIDragUtility.isDraggingItem) PutDown(this);
        else if (!Controls.PointerWasReleased) InventoryUIDragUtility.OnBeginDrag(this, IsShifted);
    }

    /// <param name="target">What is let go anywhere else stays where it was.</param>
    private static void PutDown(ItemCollectionSlot? target)
    {
        var start = InventoryUIDragUtility.draggingItem;
        if (InventoryUIDragUtility.OnEndDrag(target) is not { endOnSlot: true } drag || target == start) return;
        bool isMoved = Bag?.Move(drag) == true;
        ItemSounds.Play(isMoved ? ItemSounds.PutDown : ItemSounds.Refused);
        if (isMoved) target!.Select();
    }
}
