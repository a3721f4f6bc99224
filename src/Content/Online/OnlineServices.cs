/*
 * Fills in the addresses that the online popups use and registers builders for the shop's rouble
 * prices, for small popups and for a gift card in the store. Register hands the builders to the
 * catalogue as delegates under the template keys of the popup classes. Each popup builder makes
 * the popup, adds texts and buttons to its panel, and connects them to the popup's own fields and
 * handlers. Line, List and ListRow are layout helpers that the HUD and the tournament windows
 * share through a static using.
 */
namespace Tavrel.Content.Online;

/// <summary>The data and the small popups of everything that reaches beyond this computer.</summary>
[ContentModule]
internal static class OnlineServices
{
    private const float RoublesPerDollar = 90;

    public static void Register()
    {
        // The first address listed under a key is taken; if there is none, the fallback argument
        // is used in place of null.
        LinkToSocial.FacebookPage.Value = StartScenes.Addresses("group").FirstOrDefault("");
        LinkToSocial.VkPage.Value = StartScenes.Addresses("russian-group").FirstOrDefault("");
        RateUsOnFivePopup.Page.Value = StartScenes.Addresses("page").FirstOrDefault("");
        BackEnd.LogAddress.Value = StartScenes.Addresses("log").FirstOrDefault("");
        // StorePacks.Instance is read only when the delegate runs. Packs priced in gold, without a
        // positive dollar price, or null are left out. The product keeps the pack's idGP; its
        // price is converted and rounded to whole roubles, so 1.99 dollars give 179.1 and then
        // 179.
        Catalogue.Add<YooKassaProduct[]>(YooKassaCatalog.ResourcePath, () =>
        [
            .. StorePacks.Instance.storePacksConfig.packs.Where(config => config is { isPriceGold: false, priceUSD: > 0 })
                .Select(config => new YooKassaProduct(config.idGP, MathF.Round(config.priceUSD * RoublesPerDollar))),
        ]);
        Catalogue.Add(UserBannedDialog.Template, Banned);
        Catalogue.Add(WhatIsNewPopup.Template, News);
        Catalogue.Add(RateUsOnFivePopup.Template, RateUs);
        Catalogue.Add(GiftForSocialPopup.Template, Gift);
        Catalogue.Add(GiftCountdown.CardTemplate, GiftCard);
    }

    /// <summary>
    /// SKRect.Create takes a width and a height, not a right and a lower edge, so the four numbers
    /// are in the same order as those of Area.At.
    /// </summary>
    public static Label Line(Component parent, string name, TextStyle style, SKColor color, Vector2 side, float left, float top, float width,
        float height) => SeasonScreen.Line(parent, name, style, color, side, SKRect.Create(left, top, width, height));

    /// <summary>A recess with rows that scroll.</summary>
    /// <returns>What the rows are put into.</returns>
    public static SceneObject List(Component parent, string name, float left, float top, float width, float height)
    {
        var recess = parent.Put<Surface>(name, inset => inset.Kind = SurfaceKind.Inset);
        recess.Area.At(left, top, width, height);
        var scroll = recess.Put<ScrollView>("Scroll");
        // The margin of 6 on each side makes the rows 12 narrower and the visible part 12 lower
        // than the size passed in; callers that align headings with the rows have to allow for it.
        scroll.Area.Fill(6, 6, 6, 6);
        scroll.Content.FitsHeight = true;
        return scroll.Content.Object.Add<Column>(rows => { rows.Spacing = 3; rows.StretchesHeight = false; }).Object;
    }

    /// <summary>
    /// Expects a list made by List: its column doesn't stretch heights, so the preferred height set
    /// here is what a row asks for. The plate doesn't take the pointer.
    /// </summary>
    public static Picture ListRow(SceneObject list, string name, float height, SKColor color)
    {
        var row = list.Put<Picture>(name, plate => { plate.Color = color; plate.Corner = Corner.Small; plate.TakesPointer = false; });
        row.Area.Preferred = new(-1, height);
        return row;
    }

    private static SceneObject Banned()
    {
        var popup = Popup.Make<UserBannedDialog>("UserBannedDialog", "Online/BannedTitle", "lock", 640, 300);
        var panel = popup.Object.Need<Panel>();
        panel.Words("Online/Banned");
        // The label speaks of quitting, but the button only calls OnClose; what follows is decided
        // by UserBannedDialog.
        panel.Buttons().MainButton("OK", "Menu/Quit", popup.OnClose);
        return popup.Object;
    }

    private static SceneObject News()
    {
        var popup = Popup.Make<WhatIsNewPopup>("WhatIsNewPopup", "GlobalMap/NewsPopup/Title", "info", 820, 560);
        var panel = popup.Object.Need<Panel>();
        popup.news = panel.Words("");
        // Words takes a translation term, while the news is text that comes through popup.news, so
        // no term is left on the label.
        popup.news.Term = null;
        panel.Buttons().MainButton("OK", "Store/Understood", popup.OnClose);
        return popup.Object;
    }

    private static SceneObject RateUs()
    {
        var popup = Popup.Make<RateUsOnFivePopup>("RateUsOnFivePopup", "Online/RateTitle", "star", 680, 400);
        var panel = popup.Object.Need<Panel>();
        popup._titleMessage = panel.Words("Online/Rate").Object;
        // The array is in order of marks: index 0 holds the star for a mark of 1, index 4 that for
        // 5.
        popup.starButtons = [.. Enumerable.Range(1, 5).Select(Star)];
        var answers = panel.Buttons();
        answers.Button("No", "Start/Later", popup.OnNoClick);
        answers.Button("Yes", "Online/Review", popup.OnYesClick);

        // The row for a complaint starts hidden and is handed to the popup as _lowMarksContainer.
        // The field keeps 152 free on its right: 140 for the Send button and 12 between them.
        var complaint = popup._lowMarksContainer = new SceneObject("LowMarks", popup.Object).Area().At(Gap.Inside, 110, 624, Sizes.Button).Object;
        popup._inputField =
            complaint.Put<InputField>("Feedback", field => { field.Limit = 600; field.Placeholder = Translations.Format("Online/Complaint"); });
        popup._inputField.Area.Fill(right: 152);
        complaint.Put<Button>("Send", button => { button.Term = "Online/Send"; button.Clicked = popup.OnSendClick; })
            .Area.Place(Side.Right, 0, 0, 140, Sizes.Button);
        complaint.SetActive(false);
        return popup.Object;

        Button Star(int number)
        {
            var star = panel.Put<Button>($"Star{number}", button => { button.Icon = "star"; button.Clicked = () => popup.OnStar(number); });
            // The first star begins at 56 + 84 = 140 and the fifth at 476, ending at 548 in a
            // popup 680 wide. Steps of 84 leave 12 between stars of 72.
            star.Area.At(56 + number * 84, 204, 72, 72);
            return star;
        }
    }

    private static SceneObject Gift()
    {
        var popup = Popup.Make<GiftForSocialPopup>("GiftForSocialPopup", "Online/GiftTitle", "gift", 640, 350);
        var panel = popup.Object.Need<Panel>();
        panel.Words("Online/Gift").SetValue("gold", LinkToSocial.Gift);
        // The countdown component sits on the popup and writes into the label given as _timer;
        // GiftCard connects its own label in the same way.
        popup.Object.Add<GiftCountdown>()._timer = Line(panel, "Timer", TextStyle.Figure, Palette.AmberLit, Side.Center, 0, 204, 640, 48);
        GroupButtons(panel.Buttons());
        return popup.Object;
    }

    private static SceneObject GiftCard()
    {
        // These sizes only serve the layout below and aren't passed to StoreTiles.Card, so a
        // change of the card's size has to be repeated here. The words end at 90 + 150 = 240 and
        // the buttons run from 360 - 118 = 242 to 346.
        const float width = 420, height = 360;
        var card = StoreTiles.Card("GiftSocialPreview", "Online/GiftTitle").Need<CustomGraphic>();
        card.Object.Add<GiftCountdown>()._timer = Line(card, "Timer", TextStyle.Count, Palette.RedPencil, Side.Left, 12, 50, width - 24, 26);
        var words = Line(card, "Words", TextStyle.Body, Palette.Print, Side.TopLeft, 12, 90, width - 24, 150);
        words.Term = "Online/Gift";
        words.Wraps = true;
        words.SetValue("gold", LinkToSocial.Gift);
        var buttons = card.Put<Column>("Buttons", column => { column.Spacing = 8; column.StretchesHeight = false; column.Alignment = Side.Bottom; });
        buttons.Area.At(14, height - 118, width - 28, 104);
        GroupButtons(buttons);
        return card.Object;
    }

    /// <summary>
    /// The links are checked once, while the popup or card is being built: a group without a link
    /// gets no button, and one that gains a link later doesn't appear in what is already built.
    /// </summary>
    private static void GroupButtons(LinearLayout buttons)
    {
        if (LinkToSocial.HasFacebook) buttons.Button("Group", "Online/Group", LinkToSocial.OpenFacebook);
        if (LinkToSocial.HasVk) buttons.Button("RussianGroup", "Online/RussianGroup", LinkToSocial.OpenVk);
    }
}
