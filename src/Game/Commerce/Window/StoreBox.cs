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

    protected void SetButton(string term, Action clicked)
    {
        buyButton.Term = term;
        buyButton.Icon = null;
        buyButton.Clicked = clicked;
        buyButton.IsUsable = true;
        buyButton.Kind = ButtonKind.Main;
    }

    /// <summary>The box stays quiet for what nobody here sells.</summary>
    protected void OfferFor(string product, Action clicked)
    {
        buyButton.Clicked = clicked;
        Store.ShowPrice(buyButton, product);
        buyButton.IsUsable = Purchaser.Sells(product);
        if (buyButton.IsUsable) buyButton.Kind = ButtonKind.Main;
    }
}

/// <summary>The window of a pack with fixed contents.</summary>
public sealed class StoreBox : PackPopup
{
    private PackConfig? packConfig;

    /// <param name="packConfig">That of the offer that sells it, if one does.</param>
    public static StoreBox Show(string packID, PackConfig? packConfig = null)
    {
        var box = Open<StoreBox>();
        box.FillInfo(packID);
        box.packConfig = packConfig;
        box.note.Text = packConfig?.discountPercent > 0 ? $"-{packConfig.discountPercent}%" : "";
        box.OfferFor(packID + "_1", box.OnBuy);
        return box;
    }

    public void OnBuy()
    {
        if (packConfig?.isOffer == true && Purchaser.Sells(packConfig.idLong)) OfferController.LastOfferWasBoughtFrom = "store";
        if (Store.BuyWithMoney(ID + "_1")) OnClose();
    }
}
