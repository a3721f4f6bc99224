namespace Kestrin.Holdfast;

/// <summary>
/// Shows one place of a collection in the <see cref="Slot"/> on its object. The collection doesn't know of it: while it is in sight,
/// it looks for itself whether its item has changed.
/// </summary>
public class ItemCollectionSlotUI : Component, IHoverTarget
{
    private static readonly Only<ItemCollectionSlotUI> hovered = new();

    private (InventoryItemBase? Item, uint Count, int Wear, int Fitted, float Cooldown) shown;

    /// <summary>It has been drawn anew.</summary>
    public event Action? RepaintAction;

    /// <summary>The slot under the pointer.</summary>
    public static ItemCollectionSlotUI? currentlyHoveringSlot => hovered.Value;

    /// <summary>The slot that the player has his eye on: the one with the focus, or else the one under the pointer.</summary>
    public static ItemCollectionSlotUI? Regarded => InterfaceSystem.Current.Focus.Current?.Object.Get<ItemCollectionSlotUI>() ?? hovered.Value;

    public ItemCollectionBase? itemCollection { get; set; }
    public uint index { get; set; }
    public virtual InventoryItemBase? item => itemCollection != null && index < itemCollection.collectionSize ? itemCollection[index].item : null;
    public bool isEmpty => item == null;
    public Slot face => field ??= Object.GetOrAdd<Slot>();

    /// <summary>In window pixels.</summary>
    public Vector2 Middle => face.Area.ToScreen(face.Area.Size / 2);

    /// <summary>The part of its item's waiting time that is left, from 1 to 0.</summary>
    protected virtual float Cooldown => item is { isInCooldown: true } waiting ? 1 - waiting.cooldownFactor : 0;

    private (InventoryItemBase?, uint, int, int, float) Looks =>
        item is { } held ? (held, held.currentStackSize, held.durability, held.InstalledWeaponModifications?.Count ?? 0, Cooldown) : default;

    public void Repaint()
    {
        shown = Looks;
        face.Item = item is { } held ? held.Face() with { Cooldown = shown.Cooldown } : null;
        RepaintAction.Call(this);
    }

    public void PointerEntered(PointerEvent pointer) => hovered.Value = this;
    public void PointerLeft(PointerEvent pointer) => Unhover();

    protected override void SwitchedOn() => Repaint();
    protected override void SwitchedOff() => Unhover();

    protected override void LateFrame()
    {
        var (held, count, wear, fitted, cooldown) = Looks;
        if (!ReferenceEquals(held, shown.Item) || (count, wear, fitted, cooldown) != (shown.Count, shown.Wear, shown.Fitted, shown.Cooldown))
            Repaint();
    }

    private void Unhover()
    {
        if (hovered.Value == this) hovered.Value = null;
    }
}

/// <summary>Shows an item that lies in no collection, or elsewhere. It can be looked at, but not taken.</summary>
public sealed class ItemCollectionSlotUIStatic : ItemCollectionSlotUI
{
    public InventoryItemBase? shownItem { get; set; }
    public override InventoryItemBase? item => shownItem.OrNone();
}
