/*
 * Shows the smith's plans as a grid, the chosen plan with its drawing, figures and parts, and
 * three buttons. Clicks go to SmithWindowUI, and its Repainted event leads back to Repaint, which
 * fills everything from activeItem and Offers. The panel keeps no choice of its own. The drawing
 * and the figures read activeItem again when they are painted, so Repaint only asks for them to be
 * redrawn.
 */
using static Tavrel.Content.Trading.TradePanels;

namespace Tavrel.Content.Trading;

/// <summary>Shows a <see cref="SmithWindowUI"/>: what she makes, what the chosen one takes, and the ways to pay.</summary>
[ContentModule]
internal sealed class SmithPanel : Component
{
    /// <summary>
    /// Each top builds on the one before. The name stands below two rows of plans, so with seven
    /// columns there is room for the indexes 0 to 13.
    /// </summary>
    private const float Step = Sizes.Slot + Sizes.SlotGap, Top = SidePanels.Top, NameTop = Top + 28 + 2 * Step + 24, FiguresTop = NameTop + 94, PartsTop = FiguresTop + 70,
        SheetHeight = 312, Drawn = 200;
    /// <summary>
    /// The most parts and figures that are shown for one plan.
    /// </summary>
    private const int Columns = 7, MostParts = 6, MostFigures = 4;

    private SmithWindowUI smith = null!;
    private TraderCard card = null!;
    private ItemCollectionSlotUIStatic[] goods = [];
    private Slot[] parts = [];
    private Label name = null!, description = null!;
    private CustomGraphic sheet = null!, figures = null!;
    private Button buy = null!, buyWithParts = null!, order = null!;

    public static void Register() => SidePanels.Register<SmithWindowUI>("Smith", "NPCs/SmithNameColor", "craft", SidePanels.Wide, (smith, panel) =>
    {
        panel.Object.Add<SmithPanel>(view => view.Build(smith, panel));
        return new SmithRules(smith);
    });

    private void Build(SmithWindowUI window, Panel panel)
    {
        smith = window;
        card = new(panel, TradePanels.Column);
        panel.Words("Makes", TextStyle.Overline, Palette.Dust, Goods, Top, GoodsWidth, "Smith/Makes");
        // One slot for each plan the smith knows. Offers may be shorter, and Repaint hides the
        // slots beyond it.
        goods = [.. Enumerable.Range(0, smith.Orders.Plans.Length).Select(index =>
        {
            var slot = Cell(panel, $"Plan {index + 1}", index % Columns, Top + 28 + index / Columns * Step);
            // The offer is looked up at the click, so the slot stands for whatever is offered at
            // its place by then.
            slot.Clicked = () => smith.Select(smith.Offers[index]);
            return slot.Object.Add<ItemCollectionSlotUIStatic>(); // so its numbers can be read before it is paid for
        })];
        name = panel.Words("Name", TextStyle.Strong, Palette.Bone, Goods, NameTop, GoodsWidth);
        description = panel.Text("Description", TextStyle.Body, Palette.Dust, wraps: true);
        description.Area.At(Goods, NameTop + 34, GoodsWidth, 52);
        figures = panel.Put<CustomGraphic>("Figures", face => face.Draw = PaintFigures);
        figures.Area.At(Goods, FiguresTop, GoodsWidth, ItemDrawings.FigureHeight);
        var paper = panel.Put<Surface>("Sheet", paper => paper.Kind = SurfaceKind.Paper);
        paper.Area.Place(Side.BottomLeft, Gap.Inside, Gap.Inside, TradePanels.Column, SheetHeight);
        sheet = paper.Face(PaintSheet);
        panel.Words("Takes", TextStyle.Overline, Palette.Dust, Goods, PartsTop, GoodsWidth, "Smith/Takes");
        parts = [.. Enumerable.Range(0, MostParts).Select(index => Cell(panel, $"Part {index + 1}", index, PartsTop + 28))];
        // The parts are only shown, so moving the focus passes them by.
        foreach (var part in parts) part.TakesFocus = false;

        buy = Button(panel, "Buy", "coins", GameKeys.TakeAll, 2, smith.WithoutSupplementOnClick);
        buy.Kind = ButtonKind.Main;
        buyWithParts = Button(panel, "BuyWithParts", "coins", GameKeys.MoveItem, 1, smith.WithSupplementOnClick);
        order = Button(panel, "Order", "hourglass", GameKeys.SplitItem, 0, () =>
        {
            // One button for both actions. The state is read at the click, and Repaint words the
            // button by the same state.
            if (smith.HoldsOrder) smith.CanselOrderOnClick();
            else smith.OrderOnClick();
        });
        smith.Repainted += Repaint;
        smith.Sold += item => RequestPanels.FlyToTheBag(card.Face.Area, item);
    }

    private static Slot Cell(Panel panel, string name, int column, float top)
    {
        var slot = panel.Put<Slot>(name);
        slot.Area.At(Goods + column * Step, top, Sizes.Slot, Sizes.Slot);
        return slot;
    }

    private static Button Button(Panel panel, string name, string icon, string key, int line, Action clicked)
    {
        var button = SidePanels.Button(panel, name, "", icon, key, clicked);
        button.Area.Place(Side.BottomRight, -Gap.Inside, Gap.Inside + line * (Sizes.Button + 10), GoodsWidth, Sizes.Button);
        return button;
    }

    private void Repaint()
    {
        // Without a chosen plan that has a result, the panel keeps what it showed last. Past this
        // point both the item and the plan are known not to be null.
        if (smith.activeItem is not { resultItem: { } item } plan) return;
        card.Show(TypeCharacter.Smith, smith.printingText);
        var offers = smith.Offers;
        foreach (var (index, slot) in goods.Index())
        {
            slot.Object.SetActive(index < offers.Length);
            // Has to stand before the lookups below, which would run past the end of the offers.
            if (index >= offers.Length) continue;
            slot.shownItem = offers[index].resultItem;
            slot.Repaint();
            slot.face.Sign = offers[index] == plan ? DropSign.Accepts : DropSign.None;
        }
        name.Text = item.nameLocalize;
        sheet.Redraw();
        figures.Redraw();
        description.Text = item.description;
        foreach (var (index, slot) in parts.Index())
        {
            slot.Object.SetActive(index < plan.requiredItems.Length);
            if (index < plan.requiredItems.Length)
                slot.Item = QuestItemsJournalController.FaceOf(plan.requiredItems[index].item, plan.requiredItems[index].amount);
        }
        buy.Text = Fill("Smith/Buy", ("price", smith.priseToBuy));
        buy.IsUsable = smith.CanBuy;
        // Missing parts are named first; if none are missing, the gold is given as the reason.
        buy.WhyNot = Shortage.InBag(plan.requiredItems) is { Length: > 0 } missing ? missing : "Inventory/NotEnoughGold_Label";
        buyWithParts.Text = Fill("Smith/BuyWithParts", ("price", smith.priceExtraPay));
        buyWithParts.IsUsable = smith.CanPayExtra;
        // If the plain purchase is possible, no parts need to be paid for, and that is the reason
        // given here; otherwise it is the gold.
        buyWithParts.WhyNot = buy.IsUsable ? "Smith/HasAll" : "Inventory/NotEnoughGold_Label";
        order.Term = smith.HoldsOrder ? "Smith/CancelOrder" : "Smith/Order";
    }

    /// <summary>
    /// The item gets a square of 200, moved from the middle 10 to the left and 8 up. In a box 312
    /// high it runs from 48 to 248. Without a chosen item the sheet stays blank.
    /// </summary>
    private void PaintSheet(Painter painter, SKRect box)
    {
        if (smith.activeItem?.resultItem is { } item)
            painter.Measured(item, SKRect.Create(box.MidX - Drawn / 2 - 10, box.MidY - Drawn / 2 - 8, Drawn, Drawn));
    }

    /// <summary>
    /// The limit goes both to the choice of figures and to the painter, so the two must be given
    /// the same number.
    /// </summary>
    private void PaintFigures(Painter painter, SKRect box)
    {
        if (smith.activeItem?.resultItem is { } item) painter.Figures(ItemDrawings.FiguresOf(item, MostFigures), box, MostFigures);
    }
}
