using Tavrel.Game.Interaction;

namespace Tavrel.Game.Commerce;

/// <summary>The letterbox at the door is the store's mailbox.</summary>
public sealed class OpenLetterboxOnApplyInteraction : EventOnApplyInteraction
{
    public override void OnApply()
    {
        if (GiftBoxPopup.IsWaiting) OfferController.Open(GiftBoxPopup.Template);
        else Store.Instance?.OpenShop("Letterbox", Store.MAILLIST_INDEX_TAB);
    }
}
