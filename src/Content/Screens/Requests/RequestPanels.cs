/*
 * Registers three windows with SidePanels, each with a function that fills its panel and returns
 * the rules for it. The card reader and the stone heads are built here from the same parts: a
 * picture, a request, slots and a main button, which a handler of Repainted keeps up to date. The
 * exchange only gets its reward keys here and leaves the rest to ExchangePanel, which in turn uses
 * MainButton and FlyToTheBag.
 */
namespace Tavrel.Content.Screens;

/// <summary>The panels beside the bag that ask for certain items: a door's reader, the stone heads, the exchange of supplies.</summary>
[ContentModule]
internal static class RequestPanels
{
    public const float Inner = SidePanels.Narrow - 2 * Gap.Inside;

    /// <summary>
    /// The request starts 16 below the picture and is 100 high, so another 16 remain above the
    /// slots.
    /// </summary>
    private const float PictureHeight = 336, SlotsTop = SidePanels.Top + PictureHeight + 132;

    public static void Register()
    {
        SidePanels.Register<CardAccessUI>("CardAccess", "CardAccess/Title", "lock", SidePanels.Narrow, Reader);
        SidePanels.Register<StoneHeadUI>("StoneHead", "StoneHead/Title", "take", SidePanels.Narrow, StoneHeads);
        SidePanels.Register<AlchimistUI>("Exchange", "Alchemist/Name", "swap", SidePanels.Narrow, (exchange, panel) =>
        {
            // Three keys for bands 1 to 3, so the key of a band lies at its number less one.
            exchange.chemist_reward = [.. Enumerable.Range(1, 3).Select(band => LootTables.Key("AlchemistReward", band))];
            exchange.medic_reward = [.. Enumerable.Range(1, 3).Select(band => LootTables.Key("MedicReward", band))];
            panel.Object.Add<ExchangePanel>(view => view.Build(exchange, panel));
            return new AlchimistRules(exchange);
        });
    }

    public static Button MainButton(Panel panel, string name, string term, string icon, Action clicked)
    {
        // Place and key are the same for each main button; a panel with two of them must show only
        // one at a time, as ExchangePanel does.
        var button = SidePanels.Button(panel, name, term, icon, GameKeys.TakeAll, clicked);
        button.Kind = ButtonKind.Main;
        button.Area.Place(Side.Bottom, 0, Gap.Inside, Inner, Sizes.Button);
        return button;
    }

    /// <summary>To the bag's first empty slot, or else to its first.</summary>
    public static void FlyToTheBag(Area from, InventoryItemBase item)
    {
        // Only slots that belong to an InventoryUI count as the bag. If there are none, or no
        // InventoryMain, nothing flies; the item itself is not put anywhere here.
        var slots = World.FindAll<ItemCollectionSlot>().FindAll(slot => slot.itemCollection is InventoryUI);
        if ((slots.Find(slot => slot.isEmpty) ?? slots.FirstOrDefault()) is { } target)
            InventoryMain.Instance?.AnimationFlay(from.ToScreen(from.Size / 2), target.Middle, item.icon);
    }

    private static WindowRules Reader(CardAccessUI reader, Panel panel)
    {
        Illustration(panel, "card-reader");
        var request = Request(panel, "CardAccess/Wanted");
        SidePanels.Slots(panel, "Slots", reader, 1, 1, (SidePanels.Narrow - Sizes.Slot) / 2, SlotsTop);
        var open = MainButton(panel, "Open", "CardAccess/Open", "door", reader.Open);
        reader.Repainted += () =>
        {
            var card = reader.wantedCard;
            // The note on the stock at home appears only if a card is wanted, none is counted in
            // the inventory and the reader does not hold it already. It follows the name in
            // brackets; without a card the value is empty.
            string? atHome = card != null && InventoryManager.GetItemCount(card.ID) == 0 && !reader.HoldsTheRightCard ? HomeStock.NoteOf(card.ID) : null;
            request.SetValue("key", card?.nameLocalize + (atHome == null ? "" : $" ({atHome})"));
            open.IsUsable = reader.HoldsTheRightCard;
            open.WhyNot = "WhyNot/LayIn";
        };
        return new ItemRequestRules(reader);
    }

    private static WindowRules StoneHeads(StoneHeadUI heads, Panel panel)
    {
        var picture = Illustration(panel, "stone-heads");
        Request(panel, "StoneHead/Wanted");
        // Centred by the width of all the slots together, where the reader needs only that of one.
        // These slots are made as ItemCollectionSlotTrader.
        SidePanels.Slots(panel, "Slots", heads, StoneHeadUI.Slots, 1, (SidePanels.Narrow - Sizes.Slots(StoneHeadUI.Slots)) / 2, SlotsTop)
            .addSlot = place => place.Add<ItemCollectionSlotTrader>();
        var check = MainButton(panel, "Check", "StoneHead/LayDown", "check", heads.Check);
        heads.Repainted += () =>
        {
            picture.Object.SetActive(!heads.HidesFon);
            check.IsUsable = heads.HoldsSomethingWanted;
            check.WhyNot = "WhyNot/LayIn";
        };
        return new ItemRequestRules(heads);
    }

    private static Picture Illustration(Panel panel, string image)
    {
        var picture = panel.Put<Picture>("Picture", picture => { picture.Image = image; picture.Covers = true; picture.Corner = Corner.Button; });
        picture.Area.At(Gap.Inside, SidePanels.Top, Inner, PictureHeight);
        return picture;
    }

    /// <summary>
    /// Returns the label because the reader fills the name of its card into the term at each
    /// repaint; the stone heads leave theirs as it is.
    /// </summary>
    private static Label Request(Panel panel, string term)
    {
        var words = panel.Text("Request", TextStyle.Body, Palette.Dust, term, wraps: true);
        words.Alignment = Side.Center;
        words.Area.At(Gap.Inside, SidePanels.Top + PictureHeight + 16, Inner, 100);
        return words;
    }
}
