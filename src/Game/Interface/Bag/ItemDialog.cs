using Kestrin.General.UI;
using Kestrin.Holdfast;
using Tavrel.Game.Commerce;
using Tavrel.Game.Quests;
using Tavrel.Inventory;

namespace Tavrel.Game.Interface;

/// <summary>Asks about one item: whether, or how many. It withdraws when the item has gone meanwhile, or the window over which it has asked.</summary>
public sealed class ItemDialog : BasePopup
{
    public const string ConfirmTemplate = "UI/ConfirmationDialog", AmountTemplate = "UI/UnstackDialog";

    private ItemCollectionBase? holder;
    private UIWindow? below;
    private Action<uint>? agreed;

    public Panel panel = null!;
    public Label message = null!;
    public Button yes = null!;

    public ItemCollectionSlotUIStatic slot = null!;

    /// <summary>The slider for the number of pieces, in dialogs that ask how many.</summary>
    public Slider? amount;
    public Label? stays, goes;

    private bool IsStillMeant => slot.item is { } item && holder != null && item.itemCollection == holder && below is { isVisible: true };

    /// <param name="names">What it is about, where that is more than the one item.</param>
    /// <param name="gain">What he gets for it, where the question names that.</param>
    public static void Confirm(InventoryMessage question, InventoryItemBase item, Action yes, string? names = null, string? gain = null)
    {
        if (Open(ConfirmTemplate, question, item, _ => yes(), names, gain) == null)
            Log.Error("Trying to drop item with confimration dialog, but dialog is not assigned, please check your settings.");
    }

    /// <summary>From one to all but one; it begins at the half.</summary>
    public static void AskAmount(InventoryMessage question, InventoryItemBase stack, Action<uint> chosen)
    {
        if (Open(AmountTemplate, question, stack, chosen) is not { amount: { } slider } dialog) return;
        slider.Min = 1;
        slider.Max = stack.currentStackSize - 1;
        slider.Value = stack.currentStackSize / 2;
        slider.Changed += dialog.ShowParts;
        dialog.ShowParts(slider.Value);
    }

    public void Agree()
    {
        var answer = IsStillMeant ? agreed : null;
        agreed = null;
        OnClose();
        answer?.Invoke((uint)(amount?.Value ?? 0));
        AlchimistQuestController.UpdateData();
    }

    protected override void Frame()
    {
        if (!IsStillMeant) OnClose();
        else amount?.Focus(); // the arrows are for it, wherever the pointer has been
    }

    private static ItemDialog? Open(string template, InventoryMessage question, InventoryItemBase item, Action<uint> agreed, string? names = null, string? gain = null)
    {
        if (OfferController.Open(template)?.Get<ItemDialog>() is not { } dialog) return null;
        question.Show(names ?? item.nameLocalize, gain ?? item.description);
        dialog.panel.Title = question.title;
        dialog.message.Text = question.text;
        if (dialog.amount == null) dialog.FitWords();
        dialog.slot.shownItem = item;
        dialog.holder = item.itemCollection;
        dialog.below = InventoryWindow.Instance is { window: { isVisible: true } bag } ? bag : InventoryManager.instance?.craftingStandard?.window;
        dialog.agreed = agreed;
        return dialog;
    }

    /// <summary>A long list makes the question higher, so that all of it can be read.</summary>
    private void FitWords()
    {
        float more = MathF.Max(0, message.PreferredHeight - message.Area.Height);
        message.Area.Height += more;
        panel.Area.Height += more;
    }

    private void ShowParts(float part)
    {
        stays?.Text = $"{slot.item?.currentStackSize - (uint)part}";
        goes?.Text = $"{(uint)part}";
    }
}
