namespace Tavrel.Game.Commerce;

/// <summary>A popup that shows one pack: its picture, its words and all that it holds.</summary>
public abstract class PackPopup : ExitStorePopup
{
    public PackPicture packIcon = null!;
    public Label packDescription = null!, note = null!;
    public Item[] slots = [];
    public Button buyButton = null!;

    public string ID { get; private set; } = "";
    protected PackData Data => StorePacks.Instance.packs[ID];

    protected void FillInfo(string packID)
    {
        ID = packID;
        Object.Need<Panel>().Term = Data.namePack;
        packIcon.Show(Data);
        packDescription.Text = Data.descriptionLocalize;
        Item.Fill(slots, Data.pack);
    }

    /// <param name="isOpen">False for what only money buys, where nobody takes any.</param>
    protected void SetButton(string text, Action clicked, bool isOpen)
    {
        buyButton.Text = text;
        buyButton.Clicked = clicked;
        buyButton.IsUsable = isOpen;
        buyButton.Kind = isOpen ? ButtonKind.Main : ButtonKind.Quiet;
    }
}

/// <summary>The window of a pack with fixed contents.</summary>
public sealed class StoreBox : PackPopup
{
    private PackConfig? packConfig;

    /// <param name="packConfig">That of the offer that sells it, if one does.</param>
    public static void Show(string packID, PackConfig? packConfig = null)
    {
        var box = Open<StoreBox>();
        box.FillInfo(packID);
        box.packConfig = packConfig;
        box.note.Text = packConfig?.discountPercent > 0 ? $"-{packConfig.discountPercent}%" : "";
        box.SetButton(Store.PriceText(packID + "_1"), box.OnBuy, !Store.storeLock);
    }

    public void OnBuy()
    {
        if (packConfig?.isOffer == true && !Store.storeLock) OfferController.LastOfferWasBoughtFrom = "store";
        if (Store.BuyWithMoney(ID + "_1")) OnClose();
    }
}
