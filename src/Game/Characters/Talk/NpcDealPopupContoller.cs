/*
 * Builds a popup for a trade of items and reports its outcome as a quest message. OnShow stores
 * the request, then draws one cell for each wanted item and sets the button from the bag's
 * contents at that moment. From there OnConfirm takes the items and reports completion, while
 * closing without it ends in Dismissed, which reports the rejection.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Crafting;
using Tavrel.Game.Items;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Characters;

public readonly record struct DealItem(uint itemID, int itemAmount);

/// <summary>Shows what somebody wants and how much of it the hero has, and takes it when he agrees.</summary>
public class NpcDealPopupContoller : NpcPopup
{
    public const string Template = "UI/NpcDealPopup";

    private const string Enough = "#00ff00ff", Short = "red";
    private const float CellWidth = 112, Between = 12;

    private List<DealItem> dealItems = [];

    public Button confirmButton = null!;
    public SceneObject itemsContainer = null!;
    public float minPopupWidth;

    /// <summary>
    /// True for an empty list, so a deal that asks for nothing can be confirmed.
    /// </summary>
    private bool CanPay => dealItems.TrueForAll(wanted => InventoryManager.GetItemCount(wanted.itemID) >= wanted.itemAmount);

    /// <summary>An item that is named twice is asked for in one sum.</summary>
    public void OnShow(string questID, string titleTerm, IEnumerable<DealItem> dealItems, int dealID)
    {
        this.questID = questID;
        this.dealID = dealID;
        // CanPay checks each entry by itself, so equal items must be merged first. With 3 in the
        // bag, separate wants of 1 and 3 would both pass; their sum of 4 does not.
        this.dealItems = [.. dealItems.GroupBy(wanted => wanted.itemID).Select(same => new DealItem(same.Key, same.Sum(one => one.itemAmount)))];
        SetTitle(titleTerm);
        FillPopupInform();
    }

    public override void OnConfirm()
    {
        // Counts the bag again, because the button's state dates from when the popup was filled.
        if (!IsOpen || !CanPay) return;
        // Must precede the closing, whose end reads this flag: left true, it would report a
        // rejection and stop the talk.
        isStopInteraction = false;
        OnClose();
        foreach (var wanted in dealItems) InventoryManager.RemoveItem(wanted.itemID, (uint)wanted.itemAmount);
        QuestAlertUI.Instance?.ExpectAnswer();
        Tell(NpcEvents.MESSAGE_NpcDealComplete);
    }

    protected override void Dismissed() => Tell("DealRejected");

    private void FillPopupInform()
    {
        foreach (var cell in itemsContainer.Children.ToArray()) cell.Destroy();
        foreach (var wanted in dealItems) InstantiateDealItem(wanted);
        confirmButton.IsUsable = CanPay;
        confirmButton.WhyNot = Shortage.InBag(dealItems.Select(static wanted => new ItemAmountRow(ItemPieces.Definition((int)wanted.itemID), (uint)wanted.itemAmount)));
        var area = Object.Area();
        // Only gaps between cells count, hence one is subtracted: three cells take 3 * 124 - 12 =
        // 360, plus both margins.
        area.Size = area.Size with { X = MathF.Max(minPopupWidth, dealItems.Count * (CellWidth + Between) - Between + 2 * Gap.Inside) };
    }

    private void InstantiateDealItem(DealItem wanted)
    {
        var item = ItemPieces.Definition((int)wanted.itemID);
        // Capped at the wanted amount, so equality below means enough: 8 held of 5 wanted shows
        // 5/5, while 3 held shows 3/5.
        long have = Math.Min(InventoryManager.GetItemCount(wanted.itemID), wanted.itemAmount);
        var cell = new SceneObject("Wanted", itemsContainer);
        cell.Area().Size = new(CellWidth, Sizes.Slot + 84);
        cell.Put<Slot>("Item", slot =>
        {
            slot.Item = item.Face() with { Count = 1 };
            slot.TakesFocus = false;
        }).Area.Place(Side.Top, 0, 0, Sizes.Slot, Sizes.Slot);
        cell.Put<Label>("Amount", label =>
        {
            label.HasMarkup = true;
            label.Style = TextStyle.Heading;
            label.Alignment = Side.Center;
            label.Text = $"<color={(have == wanted.itemAmount ? Enough : Short)}>{have}</color>/{wanted.itemAmount}";
        }).Area.At(0, Sizes.Slot + 4, CellWidth, 32);
        cell.Put<Label>("Name", label =>
        {
            label.Style = TextStyle.Caption;
            label.Color = Palette.Dust;
            label.Alignment = Side.Top;
            label.Wraps = true;
            label.Text = item.nameLocalize;
        }).Area.At(0, Sizes.Slot + 36, CellWidth, 48);
    }
}
