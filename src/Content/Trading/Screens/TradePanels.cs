/*
 * Fits out the windows in which the hero trades. Register ties window types to a name, a title
 * term, an icon, a width and a builder; the shop and scavenger builders lay out the panel and hand
 * back the rules for that window, while the two barter windows leave both to BarterPanels. The
 * scavenger's two confirmation dialogs go into the Catalogue as factories, so a popup is built
 * only when its entry is called for. The extension methods place slots, areas and labels at fixed
 * offsets, and TraderCard holds the trader's picture and message.
 */
namespace Tavrel.Content.Trading;

/// <summary>The panels beside the bag in which the hero buys, sells and swaps, and the pieces that they share.</summary>
[ContentModule]
internal static class TradePanels
{
    /// <summary>The trader's column at the left of a wide panel, and where the goods begin.</summary>
    public const float Column = 290, Goods = Gap.Inside + Column + 24, GoodsWidth = SidePanels.Wide - Goods - Gap.Inside;

    /// <summary>
    /// Sets both the popup's width and that of its button row, so the two stay in step when it
    /// changes.
    /// </summary>
    private const float DialogWidth = 560;

    public static void Register()
    {
        SidePanels.Register<CapUI>("Shop", "Trader/Adventurer_Name", "store", SidePanels.Wide, (shop, panel) =>
        {
            panel.Object.Add<CapShopPanel>(view => view.Build(shop, panel));
            return new ShopRules(shop);
        });
        SidePanels.Register<ReputationUI>("ReputationShop", "Trader/Reputation/Title", "reputation", SidePanels.Wide, (shop, panel) =>
        {
            ReputationPanel(shop, panel);
            return new ShopRules(shop);
        });
        SidePanels.Register<ScavengerUI>("Scavenger", "Trader/Scavenger_Name", "weight", SidePanels.Wide, (rows, panel) =>
        {
            panel.Object.Add<ScavengerPanel>(view => view.Build(rows, panel));
            return new ScavengerRules(rows);
        });
        SidePanels.Register<TraderUI>("Barter", "Trader/Trader_Name", "swap", SidePanels.Narrow, BarterPanels.FromTheBag);
        SidePanels.Register<TraderUIC>("BarterGrid", "Trader/Trader_Name", "swap", SidePanels.Narrow, BarterPanels.IntoAGrid);
        // The key comes from the type's name, so renaming the class changes the catalogue entry
        // too.
        Catalogue.Add("UI/" + nameof(ScavengerDialog), () => Dialog<ScavengerDialog>(dialog => dialog.OpenButton));
        Catalogue.Add("UI/" + nameof(ScavengerCapDialog), () => Dialog<ScavengerCapDialog>(dialog => dialog.DealButton));
    }

    /// <summary>One place of a collection, anywhere on a panel.</summary>
    public static T Cell<T>(this Component parent, ItemCollectionBase collection, int index, float left, float top)
        where T : ItemCollectionSlot, new()
    {
        // The object's name counts from 1, while the slot's index below counts from 0: index 0
        // becomes "Slot 1".
        var face = parent.Put<Slot>($"Slot {index + 1}");
        face.Area.At(left, top, Sizes.Slot, Sizes.Slot);
        var slot = face.Object.Add<T>(slot =>
        {
            slot.itemCollection = collection;
            // The index must not be negative, since an unchecked cast turns -1 into 4294967295.
            slot.index = (uint)index;
        });
        face.Object.Add<DraggingBorder>();
        return slot;
    }

    /// <summary>An area that only holds others, under a name of its own.</summary>
    public static Area Part(this Component parent, string name, float left, float top, float width, float height) =>
        new SceneObject(name, parent.Object).Area().At(left, top, width, height);

    /// <summary>
    /// The label is one and a half times as high as its letters: a style of size 20 gets a height
    /// of 30.
    /// </summary>
    public static Label Words(
        this Component parent, string name, TextStyle style, SKColor color, float left, float top, float width, string? term = null)
    {
        var label = parent.Text(name, style, color, term);
        label.Area.At(left, top, width, style.Size * 1.5f);
        return label;
    }

    /// <summary>Money flies between a part of the panel and its amount on the bag's strap, and is heard as it lands.</summary>
    /// <param name="amount">"Gold", "Caps" or "Credits".</param>
    public static void FlyCoins(Component part, string amount, bool toHero)
    {
        // Without an inventory or its root there is neither flight nor sound.
        if (InventoryMain.Instance is not { uiRoot: { } root } main) return;
        // Whatever is neither "Caps" nor "Credits" flies as gold.
        var coin = amount switch { "Caps" => ItemName.Resources_Cap, "Credits" => ItemName.Resources_Credit, _ => ItemName.Resources_Gold };
        Vector2 counter = Middle(part.Area);
        // The purse is found by the name of its area, which must equal the amount's. If none is
        // found, the coins start and end at the counter, and the sound still plays.
        var purse = root.GetAllInChildren<Area>().Find(area => area.Name == amount) is { } own ? Middle(own) : counter;
        main.AnimationFlay(toHero ? counter : purse, toHero ? purse : counter, ItemManager.database[coin].icon);
        main.After(0.5f, () => ItemSounds.Play("coins"));

        static Vector2 Middle(Area area) => area.ToScreen(area.Size / 2);
    }

    /// <summary>
    /// Minutes and seconds are padded only after a larger unit: 3725 gives "1:02:05", 125 gives
    /// "2:05" and 45 gives "45". Zero and less give an empty text.
    /// </summary>
    public static string Clock(long seconds) => seconds switch
    {
        >= 3600 => $"{seconds / 3600}:{seconds / 60 % 60:00}:{seconds % 60:00}",
        >= 60 => $"{seconds / 60}:{seconds % 60:00}",
        > 0 => $"{seconds}",
        _ => "",
    };

    public static string Fill(string term, params ReadOnlySpan<(string, object?)> values) => Translations.Fill(Translations.Format(term), values);

    private static void ReputationPanel(ReputationUI shop, Panel panel)
    {
        // The view is built once and kept alive by the handler below, which refreshes trader and
        // goods at each Repainted.
        var view = new ShopView(shop, panel, shop.OnExchangeButtonClicked);
        shop.Repainted += () =>
        {
            view.Trader.Show(TypeCharacter.BuddyLarson, Translations.Format("Trader/Reputation/Message"));
            view.Repaint("Trader/Reputation/Fund", "Trader/Price/Reputation", surcharge: 0);
        };
    }

    /// <summary>
    /// The deal action is passed as a function of the popup, because the popup whose method it
    /// names doesn't exist until this runs.
    /// </summary>
    private static SceneObject Dialog<T>(Func<T, Action> deal) where T : ScavengerPopup, new()
    {
        var popup = Popup.Make<T>(typeof(T).Name, "Trader/Scavenger_Name", "weight", DialogWidth, 310);
        popup.messageText = popup.Text("Message", TextStyle.Body, Palette.Bone, wraps: true);
        popup.messageText.Area.Fill(Gap.Inside, SidePanels.Top, Gap.Inside, 96);
        var buttons = popup.Put<Row>("Buttons", row => row.Spacing = 12);
        buttons.Area.Place(Side.Bottom, 0, Gap.Inside, DialogWidth - 2 * Gap.Inside, Sizes.Button);
        popup.cancelButton = buttons.Button("Cancel", "Trader/Cancel", popup.OnClose, Key.Escape);
        popup.dealButton = buttons.MainButton("Deal", "Trader/Deal", deal(popup));
        return popup.Object;
    }
}

/// <summary>Who stands behind the counter, and what he says.</summary>
internal sealed class TraderCard
{
    /// <summary>
    /// Also decides where the message starts, 16 below the recess, so a taller picture pushes the
    /// words down.
    /// </summary>
    private const float PictureHeight = 240;

    private readonly Label message;

    public TraderCard(Panel panel, float width)
    {
        var recess = panel.Put<Surface>("Recess", surface => surface.Kind = SurfaceKind.Inset);
        recess.Area.At(Gap.Inside, SidePanels.Top, width, PictureHeight);
        recess.Put<Surface>("Spot", surface => surface.Kind = SurfaceKind.Spot).Area.Fill();
        Face = recess.Put<Picture>("IconTrader", picture => picture.Style = PictureStyle.Person);
        Face.Area.Place(Side.Bottom, 0, 4, 196, 230);
        message = panel.Text("Message", TextStyle.Body, Palette.Bone, wraps: true);
        message.Alignment = Side.TopLeft;
        message.Area.At(Gap.Inside, SidePanels.Top + PictureHeight + 16, width, 150);
    }

    public Picture Face { get; }

    /// <summary>
    /// Takes finished text and not a term, so the caller translates it first.
    /// </summary>
    public void Show(TypeCharacter who, string words)
    {
        Face.Image = Speakers.PictureOf(who);
        message.Text = words;
    }
}
