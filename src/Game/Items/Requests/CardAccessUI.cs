using Tavrel.Game.Crafting;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;

namespace Kestrin.Holdfast;

/// <summary>The reader of a locked door: one slot for the card that it wants. The right card opens the door and is used up.</summary>
public sealed class CardAccessUI : ItemRequestUI
{
    private DoorObject? interactedDoor;

    public CardAccessUI() => initialCollectionSize = 1;

    public InventoryItemBase? wantedCard => this[0].wanted?.item;

    public bool HoldsTheRightCard => this[0].item is { } card && card.ID == wantedCard?.ID;

    /// <summary>Called by the door before the window opens.</summary>
    public void SetAccessCardID(InventoryItemBase cardItem, DoorObject door)
    {
        this[0].wanted = new(cardItem, 1);
        interactedDoor = door;
    }

    public void Open()
    {
        if (!HoldsTheRightCard || interactedDoor == null) return;
        UseUp(this[0].item!, 1);
        interactedDoor.OpenDoor();
        window.Hide();
    }

    protected override void Close()
    {
        base.Close();
        if (interactedDoor.OrNone() is { IsOpen: false } && wantedCard is { } card)
            Status.Instance?.AddQuestMessage(Translations.Fill(Translations.Format("EventShowMessage/Message_NoCard"),
                ("card", card.nameLocalize), ("where", TipsPartsController.BestWay(card.ID))).TrimEnd());
        interactedDoor = null;
    }
}
