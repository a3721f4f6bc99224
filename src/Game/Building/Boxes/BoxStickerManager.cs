/*
 * Lets the player pick a style and then a sticker for one box, and pay for it in gold. OpenWindow
 * builds the style toggles; choosing one rebuilds the sticker toggles through SetStickerButtons,
 * and choosing a sticker sets the field that BuySticker reads. Replacing or removing a sticker
 * goes through BoxStickerConfirmation, which calls back when the player agrees. OpenWindow has to
 * come first, since it sets the saver that the result is written to.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Inventory;

namespace Tavrel.Game.Building;

/// <summary>The window in which a box gets a sticker, or loses it.</summary>
public sealed class BoxStickerManager : Component
{
    private ObjectSaverLoader? oSL;
    /// <summary>
    /// Null from the moment a style is chosen until one of its sticker toggles is on; BuySticker
    /// does nothing while it is null.
    /// </summary>
    private BoxStickerData? chosen;

    public ToggleGroup styleSlider = null!, stickerSlider = null!;
    public Func<SceneObject, BoxStickerStyle, Toggle> styleButtonPrefab = null!;
    public Func<SceneObject, BoxStickerData, Toggle> stickerButtonPrefab = null!;

    /// <summary>Shows a sticker on the picture of the box.</summary>
    public Action<BoxStickerData?> showPreview = null!;
    public Picture boxIcon = null!;
    public Button deleteButton = null!, buyButton = null!;
    public BoxStickerConfirmation confirmWindow = null!;
    public int currentSticker = 1;

    public static BoxStickerManager? Instance => ItemWindows.Get<BoxStickerManager>();

    public void OpenWindow(ObjectSaverLoader saver, int boxID)
    {
        Object.SetActive(true);
        oSL = saver;
        boxIcon.Image = ItemManager.database.items[boxID].icon;
        var stored = saver.GetSticker();
        // A box without a sticker starts from sticker 1 of style 1.
        currentSticker = stored?.stickerID ?? 1;
        // This also serves as the record that the box has a sticker: OnBuyButton reads it to
        // decide whether to ask before replacing.
        deleteButton.IsUsable = stored != null;
        deleteButton.WhyNot = "WhyNot/NoLabel";
        BuildingAssistant.DestroyChildren(styleSlider.Object);
        foreach (var style in BoxStickerStyle.Styles.Where(style => style.key == "Game" || PlayerPrefsX.GetBool(style.key)))
            Join(styleSlider, styleButtonPrefab(styleSlider.Object, style), () => SetStickerButtons(style), style.styleID == (stored?.styleID ?? 1));
    }

    public void Hide()
    {
        confirmWindow.Object.SetActive(false);
        Object.SetActive(false);
    }

    /// <summary>A sticker that is there already is replaced only after a question.</summary>
    public void OnBuyButton()
    {
        if (deleteButton.IsUsable) confirmWindow.SetWindow(BoxStickerConfirmation.ConfirmWnd.replace, BuySticker);
        else BuySticker();
    }

    public void OnDeleteButton() => confirmWindow.SetWindow(BoxStickerConfirmation.ConfirmWnd.clear, ClearSprite);

    private void BuySticker()
    {
        var game = GameManager.Instance!;
        // The gold is compared again here, as it may have changed since the button was set up.
        // Having exactly the price is enough.
        if (chosen is null || BoxStickerStyle.Find(chosen.styleID) is not { price: var price, title: var style } || game.gold < price) return;
        if (price > 0) game.SpendGold(price);
        oSL.OrNone()?.SaveSticker(chosen.styleID, chosen.stickerID);
        if (price > 0) GameAnaliticsManager.Instance?.SetPaidBoxSticker(style, chosen.title, price);
        else GameAnaliticsManager.Instance?.SetFreeBoxSticker(style, chosen.title);
        Hide();
    }

    private void ClearSprite()
    {
        // The pair of -1 stands for no sticker.
        oSL.OrNone()?.SaveSticker(-1, -1);
        Hide();
    }

    private void SetStickerButtons(BoxStickerStyle style)
    {
        BuildingAssistant.DestroyChildren(stickerSlider.Object);
        // Clears the choice of the former style before the new toggles exist, so that it can't be
        // bought under this style's price.
        showPreview(chosen = null);
        foreach (var sticker in style.stickers)
            Join(stickerSlider, stickerButtonPrefab(stickerSlider.Object, sticker), () => showPreview(chosen = sticker),
                sticker.stickerID == currentSticker);
        // Depends on the style alone, as all its stickers cost the same.
        buyButton.IsUsable = GameManager.Instance!.gold >= style.price;
        buyButton.WhyNot = "Inventory/NotEnoughGold_Label";
        buyButton.Text = style.price == 0 ? Translations.Format("UI_In_Game/ApplySticker")
            : Translations.Fill(Translations.Format("UI_In_Game/BuySticker"), ("price", style.price));
    }

    private static void Join(ToggleGroup group, Toggle toggle, Action choose, bool isOn)
    {
        toggle.Group = group;
        // The handler is set before IsOn below, so the preselected toggle can already run its
        // choice. Only turning on counts; the toggle that is switched off in exchange does
        // nothing.
        toggle.Changed = on => { if (on) choose(); };
        toggle.IsOn = isOn;
    }
}

/// <summary>The question before a sticker is replaced or taken off.</summary>
public sealed class BoxStickerConfirmation : Component
{
    public enum ConfirmWnd { clear, replace }

    public Panel title = null!;
    public Label message = null!;
    public Button positiveButton = null!;

    public void SetWindow(ConfirmWnd mode, Action agreed)
    {
        title.Term = mode == ConfirmWnd.replace ? "UI_In_Game/ReplaceStickers" : "UI_In_Game/StickerRemoval";
        // The text's key is built from the title's, such as
        // "UI_In_Game/ReplaceStickersConfirmation", so a new mode needs both keys.
        message.Term = title.Term + "Confirmation";
        // Assigned rather than added, so an action from an earlier question that was never
        // confirmed can't run too.
        positiveButton.Clicked = () =>
        {
            Object.SetActive(false);
            agreed();
        };
        Object.SetActive(true);
    }
}
