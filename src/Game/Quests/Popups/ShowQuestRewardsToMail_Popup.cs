/*
 * Pays out up to two extra offers on top of the loot a quest has mailed, one after an advert and
 * one for gold. On start it empties three lists of SendLootByMailQuestAction into its own, fills
 * the slots and listens for the advert event. The advert button only starts the video, and the
 * payout waits for that event, whereas the gold button charges and mails at once. Both ways end in
 * Mail, which empties the offer's list, so an empty list means that nothing is left to pay.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Inventory;

namespace Tavrel.Game.Quests;

/// <summary>Shows what a quest has just sent by mail, and offers one more thing for an advert and one for gold.</summary>
public sealed class ShowQuestRewardsToMail_Popup : BasePopup
{
    public const string Template = "UI/Quests/RewardsToMail", AdvertWatched = "ReclamaQuestReward";
    public const int price = 25;

    private const float endScale = 1.25f, speed = 0.5f, SecondsHeld = 1.25f, FlyingSpeed = 800;

    private List<MailItemInfo> forAdvert = [], forGold = [];

    /// <summary>The block that shows what was mailed.</summary>
    public SceneObject parent = null!;

    /// <summary>The row of its slots.</summary>
    public SceneObject items = null!;

    public Slot additionalItemForAds = null!, additionalItemForGold = null!;
    public Button adsButton = null!, goldButton = null!;

    /// <summary>Where an extra reward flies to.</summary>
    public Area end = null!;

    /// <summary>Whoever points at it sees its card.</summary>
    public static void SetItemFromStoreItem(Slot slot, uint id, uint count)
    {
        // An id outside the database gives null here, and the slot is left as it was.
        if (ItemManager.database.items.ElementAtOrDefault((int)id) is not { } item) return;
        var view = slot.Object.GetOrAdd<ItemCollectionSlotUIStatic>();
        view.shownItem = item;
        view.Repaint();
        slot.Item = item.Face() with { Count = (int)count };
    }

    public void OnClickTakeItemForAds() => AdManager.ShowVideo(AdManager.RewardType.QuestReward);

    public void GiveQuestRewardForAds() => Mail(forAdvert, additionalItemForAds, adsButton);

    public void OnClickBuyItemForGold()
    {
        // Checked before any gold is spent, so a second click, after Mail has emptied the list,
        // costs nothing.
        if (forGold.Count == 0 || GameManager.Instance is not { } game) return;
        // Exactly 25 gold is enough. With 24 the store opens instead, and the offer stays.
        if (game.gold < price)
        {
            game.OpenStore("", "coins");
            return;
        }
        game.SpendGold(price);
        Mail(forGold, additionalItemForGold, goldButton);
    }

    /// <summary>The popup takes the lists over, so that a second popup neither shows nor pays them again.</summary>
    protected override void Started()
    {
        var sent = Take(SendLootByMailQuestAction.lastLoot);
        forAdvert = Take(SendLootByMailQuestAction.lastLootMoney);
        forGold = Take(SendLootByMailQuestAction.lastLootExtra);
        parent.SetActive(sent.Count > 0);
        foreach (var loot in sent) SetItemFromStoreItem(items.Put<Slot>("Item", slot => slot.TakesFocus = false), loot.ID, loot.stackSize);
        goldButton.Text = Translations.Fill(Translations.Format("MailedReward/ForGold"), ("price", price));
        // Without adverts an empty list is passed, which hides the whole offer.
        Offer(AdManager.HasAdverts ? forAdvert : [], additionalItemForAds);
        Offer(forGold, additionalItemForGold);
        EventManager.StartListening(AdvertWatched, GiveQuestRewardForAds);
    }

    /// <summary>
    /// Ends the subscription made in Started, or the event would still call a popup that is gone.
    /// </summary>
    protected override void Destroyed()
    {
        EventManager.StopListening(AdvertWatched, GiveQuestRewardForAds);
        base.Destroyed();
    }

    /// <summary>
    /// Copies before clearing, because the caller's list object itself is emptied and not replaced.
    /// </summary>
    private static List<MailItemInfo> Take(List<MailItemInfo> list)
    {
        List<MailItemInfo> taken = [.. list];
        list.Clear();
        return taken;
    }

    /// <summary>The slot's parent holds the whole offer.</summary>
    private static void Offer(List<MailItemInfo> loot, Slot slot)
    {
        slot.Object.Parent!.SetActive(loot.Count > 0);
        // The slot shows only the last entry, while Mail sends the whole list.
        if (loot is [.., var last]) SetItemFromStoreItem(slot, last.ID, last.stackSize);
    }

    private void Mail(List<MailItemInfo> offer, Slot slot, Button button)
    {
        if (offer.Count == 0) return;
        // Take empties the offer before the first item is sent, so a repeated call stops at the
        // check above.
        foreach (var loot in Take(offer)) StoreMailBox.NewMailItem((int)loot.ID, (int)loot.stackSize, true, loot.modificators);
        button.Object.SetActive(false);
        InventoryMain.Instance?.AnimationFlay(slot.Area.ToScreen(slot.Area.Size / 2), end.ToScreen(end.Size / 2), slot.Item?.Icon ?? "", FlyingSpeed);
        StartRoutine(Leave(slot.Area));
    }

    /// <summary>What has been sent is no longer on offer.</summary>
    private static IEnumerator<Wait> Leave(Area icon)
    {
        for (var pulse = Pulse(icon); pulse.MoveNext();) yield return pulse.Current;
        icon.Object.Parent!.SetActive(false);
    }

    /// <summary>
    /// From scale 1, growing to 1.25 at 0.5 a second takes half a second, then come 1.25 seconds of
    /// rest and half a second of shrinking, about 2.25 in all.
    /// </summary>
    private static IEnumerator<Wait> Pulse(Area icon)
    {
        for (; icon.Scale < endScale; icon.Scale += speed * GameTime.RealDelta) yield return Wait.Frame;
        yield return Wait.RealSeconds(SecondsHeld);
        for (; icon.Scale > 1; icon.Scale -= speed * GameTime.RealDelta) yield return Wait.Frame;
        // The last step may overshoot below 1, so the scale is set exactly.
        icon.Scale = 1;
    }
}
