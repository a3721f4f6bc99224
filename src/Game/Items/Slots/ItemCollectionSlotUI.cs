namespace Kestrin.Holdfast;

/// <summary>
/// Shows one place of a collection in the <see cref="Slot"/> on its object. The collection doesn't know of it: while it is in sight,
/// it looks for itself whether its item has changed.
/// </summary>
public class ItemCollectionSlotUI : Component, IHoverTarget
{
    private static readonly InstanceHolder<ItemCollectionSlotUI> hovered = new();

    private (InventoryItemBase? Item, uint Count, int Wear, int Repair, int Fitted, float Cooldown, bool IsBetter) shown;
    private (ItemAmountRow? Wanted, string? Icon) hinted;

    /// <summary>The slot has been drawn anew.</summary>
    public event Action? RepaintAction;

    /// <summary>The slot under the pointer.</summary>
    public static ItemCollectionSlotUI? currentlyHoveringSlot => hovered.Value;

    /// <summary>The slot that the player has his eye on: the one with the focus, or else the one to which he has moved the pointer.</summary>
    public static ItemCollectionSlotUI? Regarded => InterfaceSystem.Current.Focus.Current?.Object.Get<ItemCollectionSlotUI>()
        ?? (InterfaceSystem.Current.Pointer.IsResting ? null : hovered.Value);

    public ItemCollectionBase? itemCollection { get; set; }
    public uint index { get; set; }
    public ICollectionItem? place => itemCollection != null && index < itemCollection.collectionSize ? itemCollection[index] : null;
    public virtual InventoryItemBase? item => place?.item;
    public bool isEmpty => item == null;
    public Slot face => field ??= Object.GetOrAdd<Slot>();

    /// <summary>In window pixels.</summary>
    public Vector2 Middle => face.Area.ToScreen(face.Area.Size / 2);

    /// <summary>The part of its item's waiting time that is left, from 1 to 0.</summary>
    protected virtual float Cooldown => item is { isInCooldown: true } waiting ? 1 - waiting.cooldownFactor : 0;

    private (InventoryItemBase? Item, uint, int, int, int, float, bool) Looks => item is not { } held ? default
        : (held, held.currentStackSize, held.durability, held.repair, held.InstalledWeaponModifications?.Count ?? 0, Cooldown,
            held.DurabilityPercentage > 0 && InventoryManager.IsBetter(held));

    private (ItemAmountRow? Wanted, string? Icon) Hint => (place?.wanted, place?.emptyIcon);

    public void Repaint()
    {
        shown = Looks;
        if (Hint.Icon != hinted.Icon) face.Ghost = Hint.Icon;
        hinted = Hint;
        face.Item = Face();
        RepaintAction.Call(this);
    }

    public void PointerEntered(PointerEvent pointer) => hovered.Value = this;
    public void PointerLeft(PointerEvent pointer) => Unhover();

    protected virtual ItemFace? Face()
    {
        if (item is { } held) return held.Face() with { Cooldown = shown.Cooldown, IsBetter = shown.IsBetter };
        if (place?.wanted is var (wanted, amount)) return wanted.Face() with { Count = (int)amount, IsMissing = true, Wears = false };
        return null;
    }

    protected override void SwitchedOn() => Repaint();
    protected override void SwitchedOff() => Unhover();

    protected override void LateFrame()
    {
        var now = Looks;
        if (!ReferenceEquals(now.Item, shown.Item) || now != shown || Hint != hinted) Repaint();
    }

    private void Unhover()
    {
        if (hovered.Value == this) hovered.Value = null;
    }
}
