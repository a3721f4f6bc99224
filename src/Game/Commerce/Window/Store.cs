using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Game.LiveOps;
using Tavrel.Inventory;

namespace Tavrel.Game.Commerce;

/// <summary>The store's window: a list of tabs, one of which is the mailbox. It is made at its first opening and kept for the run.</summary>
public sealed partial class Store : Component
{
    public const string Template = "UI/StoreMain";
    public const int BEST_INDEX_TAB = 0, TRANSPORT_INDEX_TAB = 2, BOOSTER_INDEX_TAB = 3, COINS_INDEX_TAB = 4, MEDICINE_INDEX_TAB = 5,
        OFFER_INDEX_TAB = 6, MAILLIST_INDEX_TAB = 11, HALLOWEEN_INDEX_TAB = 12, CHRISTMAS_INDEX_TAB = 13;
    private const float FlySpeed = 800;
    private static readonly InstanceHolder<Store> instance = new();

    public SceneObject mainMenuStore = null!, offerContent = null!;

    /// <summary>All pages but the mailbox.</summary>
    public SceneObject catalogue = null!;

    public List<StoreCategory> categories = [];

    /// <summary>Where bought things fly to.</summary>
    public Area gold_icon = null!, reanimator_icon = null!;

    /// <summary>The pack that the player looked at last, and whether he has bought anything since the window opened.</summary>
    public string viewed_pack = "";
    public bool purchase_received;

    /// <summary>None only where there is no content.</summary>
    public static Store? Instance => instance.Value ?? (Catalogue.Has(Template) ? Catalogue.Make(Template)?.Get<Store>() : null);
    public static Store? Existing => instance.Value;

    /// <summary>Money buys nothing while this is set, and so there are no coins to be had for it.</summary>
    public static bool storeLock => !Purchaser.Sells("pack_20_1");
    public bool IsOpen => mainMenuStore.IsActiveSelf;
    public Area MailTab => categories[MAILLIST_INDEX_TAB].Area;

    public static string PriceText(string product) =>
        Purchaser.Sells(product) ? StorePacks.Instance.prices[product] : Translations.Format("Store/NotOnSale");

    /// <summary>Writes the price on a button, with a coin where it is one in gold.</summary>
    public static void ShowPrice(Button button, string product)
    {
        bool isOnSale = Purchaser.Sells(product);
        button.Text = PriceText(product);
        button.Icon = isOnSale && Purchaser.Company != null ? "coins" : null;
        button.Kind = isOnSale ? ButtonKind.Plain : ButtonKind.Quiet;
    }

    /// <summary>Starts a purchase for money, or for what the Company takes in its place, or says why there is none.</summary>
    /// <returns>Whether it has started.</returns>
    public static bool BuyWithMoney(string product)
    {
        if (!Purchaser.Sells(product))
        {
            StoreNotice.Show("Store/Locked");
            return false;
        }
        if (Purchaser.Company?.Refuses(product) == true) return false;
        Purchaser.Instance!.BuyPack(product);
        return true;
    }

    /// <summary>Opens on the most useful tab.</summary>
    public void OpenStore(object? source)
    {
        if (Purchaser.Company == null && OfferController.Instance?.GetActiveOffers().Length > 0) OpenShop(source, OFFER_INDEX_TAB);
        else if (StoreSaver.Current.GetMails().Length > 0) OpenShop(source, MAILLIST_INDEX_TAB);
        else OpenShop(source, BEST_INDEX_TAB);
    }

    /// <summary>
    /// An offer has been bought, or has run out. Booster days that it has sold wait to be started on their own page; otherwise the page where
    /// goods arrive comes once this one is blank.
    /// </summary>
    public void LeaveOffer(string packID)
    {
        if (!IsOpen) return;
        if (PlayerPrefsExtend.GetInt(Days + packID) > 0) OpenShop(this, BOOSTER_INDEX_TAB);
        else if (offerContent.Children.All(static card => !card.IsActiveSelf)) OpenStore(this);
    }

    public void OpenShop(object? source, int indexCategory)
    {
        if (!IsOpen) StoreSecretBox.OnStoreOpened();
        ShareManager.Instance?.CheckGlobalTime();
        mainMenuStore.SetActive(true);
        RebuildOffers();
        var now = TrustedClock.Now;
        var halloween = new DateTime(now.Year, 10, 31);
        categories[HALLOWEEN_INDEX_TAB].Object.SetActive(
            BattlePassController.GetBattlePassState() == BattlePassState.Active && now > halloween.AddDays(-14) && now < halloween.AddDays(14));
        categories[CHRISTMAS_INDEX_TAB].Object.SetActive(now > new DateTime(now.Year, 12, 15) || now < new DateTime(now.Year, 1, 15));
        categories[COINS_INDEX_TAB].Object.SetActive(!storeLock);
        catalogue.SetActive(indexCategory != MAILLIST_INDEX_TAB);
        foreach (var (index, category) in categories.Index()) category.SwitchCategory(index == indexCategory);
        StoreMailBox.UpdateMailInfo();
    }

    /// <summary>Shows the coins on sale; where money buys nothing, the ways to earn them.</summary>
    public static void OfferCoins(object? source = null)
    {
        if (storeLock) StoreNotice.Show("Store/EarnGold");
        else Instance?.OpenShop(source, COINS_INDEX_TAB);
    }

    public void OpenMedicineWindow() => OpenShop(null, MEDICINE_INDEX_TAB);

    /// <summary>Straight to the fuel.</summary>
    public void OnTransport()
    {
        OpenShop(null, TRANSPORT_INDEX_TAB);
        categories[TRANSPORT_INDEX_TAB].categoryList.GetInChildren<StoreSubcategoriesControll>()!.OnSubcategory(1);
    }

    public void OnOpenSecretBoxExpress()
    {
        OpenShop(null, MAILLIST_INDEX_TAB);
        if (StoreSecretBox.GetTimeToReadyReward() < 0) StoreSecretBox.OpenSecretBox();
    }

    public string GetCategory() => categories.Find(category => category.IsOn)?.Name ?? "";

    public void CloseStoreWindow()
    {
        if (!IsOpen) return;
        CloseStorePopups();
        mainMenuStore.SetActive(false);
        OfferController.Instance?.CheckNeedShowOfferAfterBuy();
        if (!purchase_received && viewed_pack != "") GameAnaliticsManager.Instance?.PlayerTriedToBuyItem(viewed_pack);
        if (!purchase_received && viewed_pack != "") OffersCondition.GetUnboughtPurchasers = $"{StorePacks.Instance.packs[viewed_pack].group}";
        purchase_received = false;
        viewed_pack = "";
    }

    public static void CloseStorePopups()
    {
        foreach (var popup in World.FindAll<ExitStorePopup>().ToArray()) popup.OnClose();
    }

    /// <summary>Lets the picture of an item fly from one place on the screen to another.</summary>
    public void Fly(string icon, Vector2 from, Area to)
    {
        if (IsOpen) Fly(mainMenuStore, icon, from, to, FlySpeed * 2);
    }

    public static void Fly(SceneObject screen, string icon, Vector2 from, Area to, float speed)
    {
        var picture = screen.Put<Picture>("Flying", flying => { flying.Image = icon; flying.Style = PictureStyle.Item; });
        picture.TakesPointer = false;
        picture.Area.Place(Side.Center, 0, 0, Sizes.Slot, Sizes.Slot).ScreenPosition = from;
        picture.Object.Add<MoveScaleEffect>(effect => effect.endScale = .4f).StartEffect(to.ToScreen(to.Size / 2), speed);
    }

    protected override void Created()
    {
        if (instance.Keep(this)) ItemWindows.CloseWithOthers(this, CloseStoreWindow);
    }

    private void RebuildOffers()
    {
        foreach (var card in offerContent.Children.ToArray()) card.Destroy();
        var active = OfferController.Instance?.GetActiveOffers() ?? [];
        foreach (var offer in active)
            Catalogue.Template(OfferPreview.Template)!.Copy(offerContent, card => card.Need<OfferPreview>().currentOffer = offer);
        bool hasGift = GiftForSocialPopup.SecondsLeft > 0;
        if (hasGift) Catalogue.Make(GiftCountdown.CardTemplate, offerContent);
        categories[OFFER_INDEX_TAB].Object.SetActive(active.Length > 0 || hasGift);
    }
}
