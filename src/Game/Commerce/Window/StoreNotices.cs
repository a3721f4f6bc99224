/*
 * Opens the store's popups from templates named after their classes, then fills them with words,
 * prices and click actions. The popups that sell both end in Store.BuyWithMoney with a product
 * name. NotEnoughGold picks one pack of coins by the price that could not be paid, while
 * BundleChoice lays out the sizes that its caller passes.
 */
using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Commerce;

/// <summary>A popup of the store. It closes when the tab changes or the store closes.</summary>
public abstract class ExitStorePopup : BasePopup
{
    protected static T Open<T>() where T : ExitStorePopup => OfferController.Open(TemplateOf<T>())!.Need<T>();

    /// <summary>
    /// BundleChoice gives "UI/BundleChoice", so a popup class and its template must be renamed
    /// together.
    /// </summary>
    public static string TemplateOf<T>() where T : ExitStorePopup => "UI/" + typeof(T).Name;
}

/// <summary>Says why nothing was bought.</summary>
public sealed class StoreNotice : ExitStorePopup
{
    public Label words = null!;

    public static void Show(string term) => Open<StoreNotice>().words.Term = term;
}

/// <summary>Suggests the smallest pack of coins that would pay for what the player wanted.</summary>
public sealed class NotEnoughGold : ExitStorePopup
{
    /// <summary>
    /// Must run from the least gold to the most, because FillInfo takes the first pack that fits.
    /// </summary>
    private static readonly string[] coinPacks = ["pack_20", "pack_21", "pack_22", "pack_23"];

    public Label description = null!;
    public Button buyButton = null!;

    public string ID { get; private set; } = coinPacks[0];

    /// <param name="leavesOne">More than the price is needed, as for fuel.</param>
    public static void Show(int price, bool leavesOne) => Open<NotEnoughGold>().FillInfo(price, leavesOne);

    public void BuyGold()
    {
        if (Store.BuyWithMoney(ID + "_1")) OnClose();
    }

    private void FillInfo(int price, bool leavesOne)
    {
        var packs = StorePacks.Instance.packs;
        // The gold must exceed the price: for a price of 100, a pack of 100 is passed over. If no
        // pack has enough, ID keeps its value, which starts as pack_20.
        ID = coinPacks.FirstOrDefault(key => packs[key].gold > price, ID);
        // The choice by leavesOne counts only under storeLock, when the buy button is hidden as
        // well.
        if (!Store.storeLock) description.Term = "Store/NotEnoughGold";
        else description.Term = leavesOne ? "Store/OneCoinStays" : "Store/NotEnoughGoldEarn";
        description.SetValue("price", price);
        description.SetValue("value", packs[ID].gold);
        buyButton.Text = Store.PriceText(ID + "_1");
        buyButton.Clicked = BuyGold;
        buyButton.Object.SetActive(!Store.storeLock);
    }
}

/// <summary>The sizes in which a loot box or a family of packs is sold.</summary>
public sealed class BundleChoice : ExitStorePopup
{
    public sealed record Option(SceneObject root, PackPicture icon, Label number, Label discount, Button buyButton);

    public Label descriptionPack = null!;
    public List<Option> infoItems = [];

    public static void Show(PackData pack, IReadOnlyList<(string Product, int Number)> bundles)
    {
        var choice = Open<BundleChoice>();
        choice.Object.Need<Panel>().Term = pack.namePack;
        choice.descriptionPack.Text = pack.descriptionLocalize;
        foreach (var (index, option) in choice.infoItems.Index())
        {
            // With three bundles a fourth option is hidden. There must be an option for each
            // bundle, since further bundles are not shown.
            option.root.SetActive(index < bundles.Count);
            if (index < bundles.Count) choice.Fill(option, pack, bundles[index].Product, bundles[index].Number);
        }
    }

    private void Fill(Option option, PackData pack, string product, int number)
    {
        int discount = StorePacks.Instance.storePacksConfig.Get(EnumUtil.ToPack(product)).discountPercent;
        option.root.Name = product;
        option.icon.Show(pack);
        option.number.Text = $"x{number}";
        option.discount.Text = discount < 1 || !Purchaser.Sells(product) ? "" : $"-{discount} %";
        Store.ShowPrice(option.buyButton, product);
        option.buyButton.IsUsable = Purchaser.Sells(product);
        // Closes before the purchase, whatever its result, while NotEnoughGold closes only once
        // BuyWithMoney returns true.
        option.buyButton.Clicked = () =>
        {
            OnClose();
            Store.BuyWithMoney(product);
        };
    }
}
