/*
 * Registers two templates with the Catalogue, each with a function that builds its dialog on
 * demand. Make does what they share: the item's slot, the message and the two answers. Amount then
 * adds a slider with a count at either end. The texts and numbers are not filled in here;
 * ItemDialog gets the controls in its fields.
 */
namespace Tavrel.Content.Screens;

/// <summary>The two questions of the bag.</summary>
internal static class ItemDialogs
{
    /// <summary>
    /// The width of one answer, when two stand side by side with 12 between them.
    /// </summary>
    private const float Width = 620, Half = (Width - 2 * Gap.Inside - 12) / 2;

    public static void Register()
    {
        Catalogue.Add(ItemDialog.ConfirmTemplate, () => Make("ConfirmationDialog", "bin", 316, "Bag/ThrowAway", ButtonKind.Danger).Object);
        Catalogue.Add(ItemDialog.AmountTemplate, Amount);
    }

    private static SceneObject Amount()
    {
        var dialog = Make("UnstackDialog", "split", 396, "Bag/Split", ButtonKind.Main);
        dialog.amount = dialog.Put<Slider>("Amount", slider => slider.IsWhole = true);
        // Begins 84 in, past a count of 72 and a gap of 12, and leaves as much at the right: 2 *
        // 84 = 168.
        dialog.amount.Area.At(Gap.Inside + 84, 232, Width - 2 * Gap.Inside - 168, 40);
        dialog.stays = Count("Stays", Gap.Inside, Palette.Dust);
        dialog.goes = Count("Goes", Width - Gap.Inside - 72, Palette.AmberLit);
        return dialog.Object;

        Label Count(string name, float left, SKColor color)
        {
            var count = dialog.Put<Label>(name, label => { label.Style = TextStyle.Figure; label.Color = color; label.Alignment = Side.Center; });
            count.Area.At(left, 228, 72, 48);
            return count;
        }
    }

    private static ItemDialog Make(string name, string icon, float height, string yesTerm, ButtonKind kind)
    {
        // The term of the yes button goes to Popup.Make as well, so one translation serves both.
        var dialog = Popup.Make<ItemDialog>(name, yesTerm, icon, Width, height);
        dialog.panel = dialog.Object.Need<Panel>();
        // Only shows the item: neither focus nor pointer reaches it.
        var slot = dialog.Put<Slot>("Item", slot => { slot.TakesFocus = false; slot.TakesPointer = false; });
        dialog.slot = slot.Area.At(Gap.Inside, 104, Sizes.Slot, Sizes.Slot).Object.Add<ItemCollectionSlotUIStatic>();
        dialog.message = dialog.PutNote("Message", TextStyle.Speech, Side.Left);
        dialog.message.Area.At(Gap.Inside + Sizes.Slot + 28, 104, Width - 2 * Gap.Inside - Sizes.Slot - 44, Sizes.Slot);

        var no = dialog.Put<Button>("No", button => { button.Term = "Bag/Cancel"; button.Key = Key.Escape; button.PadKey = Key.GamepadB; });
        no.Area.Place(Side.BottomLeft, Gap.Inside, Gap.Inside, Half, Sizes.Button);
        dialog.yes = dialog.Put<Button>("Yes", button =>
        {
            button.Term = yesTerm;
            button.Kind = kind;
            button.Action = GameKeys.Interact;
            button.Key = Key.Enter;
        });
        dialog.yes.Area.Place(Side.BottomRight, -Gap.Inside, Gap.Inside, Half, Sizes.Button);
        no.Clicked = dialog.OnClose;
        dialog.yes.Clicked = dialog.Agree;
        // Neither answer can hold the focus, so the keys set above have to reach them without it.
        no.TakesFocus = dialog.yes.TakesFocus = false;
        return dialog;
    }
}
