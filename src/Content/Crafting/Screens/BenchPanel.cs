/*
 * Shows a bench's grid, results, boxes and recipes, and keeps them in step with the game. Register
 * has Build set up the panel once for its window. After that, changes merely set isStale, and
 * LateFrame calls Repaint at most once a frame, then brings progress and time up to date. Repaint
 * first settles hinted, the recipe in question, because the counts, the button texts and the
 * status are all worked out from it.
 */
using static Tavrel.Content.Crafting.CraftingViews;

namespace Tavrel.Content.Crafting;

/// <summary>A bench with slots, beside the bag: its grid and what the boxes hold at the left, its recipes at the right.</summary>
[ContentModule]
internal sealed partial class BenchPanel : Component
{
    /// <summary>
    /// BoxesTop holds while just the first line of buttons shows; Repaint moves the boxes down for
    /// further lines.
    /// </summary>
    private const float Top = SidePanels.Top, Left = Gap.Inside, Work = 520, ListLeft = Left + Work + Gap.Between, BoxesTop = 416;
    private const float LineHeight = 56, CardHeight = 200;

    /// <summary>
    /// Row i belongs to recipes[i] and looks it up anew each time, so rows can be used again when
    /// another bench brings other recipes.
    /// </summary>
    private readonly List<Button> rows = [];
    private CraftingBlueprint[] recipes = [];
    private CraftingWindowLayout window = null!;
    private Panel panel = null!;
    private SlotGrid grid = null!, rewards = null!;
    private CustomGraphic result = null!;
    private Label status = null!, noBoxes = null!, boxesTitle = null!;
    private Gauge progress = null!;
    private Button take = null!, layIn = null!, layInAll = null!, speedUp = null!, video = null!, fuel = null!;
    private ScrollView list = null!, boxes = null!;
    /// <summary>
    /// The category that the recipes were last read for.
    /// </summary>
    private CraftingCategory? listed;
    /// <summary>
    /// The recipe that was chosen, suggested or is being made. Null when there is none to speak of.
    /// </summary>
    private CraftingBlueprint? hinted;
    private bool isStale = true;
    /// <summary>
    /// The whole second that the status last told; -1 makes LateFrame write it again.
    /// </summary>
    private int shownSecond;

    /// <summary>
    /// The rules that are returned are the same object that the panel's buttons move items by.
    /// </summary>
    public static void Register() => SidePanels.Register<CraftingWindowLayout>("Bench", "", "craft", SidePanels.Wide, (window, panel) =>
    {
        var rules = new BenchRules(window);
        panel.Object.Add<BenchPanel>().Build(window, panel, rules);
        return rules;
    });

    /// <summary>
    /// A choice does not outlive the closing of the panel. LateFrame is called at once, so that the
    /// old state is not shown first.
    /// </summary>
    protected override void SwitchedOn()
    {
        hinted = null;
        isStale = true;
        LateFrame();
    }

    protected override void LateFrame()
    {
        // Without a bench isStale stays set, and the painting is made up for as soon as there is
        // one.
        if (window.bench.OrNone() is not { } bench) return;
        if (isStale) Repaint(bench);
        isStale = false;
        // Moves in steps of half a percent: 0.4987 becomes 0.5.
        progress.Value = MathF.Round(bench.progress * 200) / 200;
        // The text is made anew once a second at most: 12.9 and 12.1 both count as 12.
        if (!bench.isCrafting || (int)bench.timeLeft == shownSecond) return;
        shownSecond = (int)bench.timeLeft;
        status.Text = $"{(bench.generator ? Words("Running") : bench.currentBlueprint!.nameLocalize)} \u00B7 {CraftingTime.InWords(bench.timeLeft)}\n{Words("GoesOnClosed")}";
        speedUp.Text = Words("SpeedUp", bench.CountCostSpeedUp());
        // The one place that turns this button on. Repaint turns it off and resets shownSecond, so
        // for a bench at work this is reached in the same frame.
        speedUp.Object.SetActive(!bench.generator && CraftingTime.IsWorthGold(bench.timeLeft));
    }

    private void Build(CraftingWindowLayout shown, Panel own, BenchRules rules)
    {
        window = shown;
        panel = own;
        // Sets a mark and no more, so several changes in one frame cost one repaint.
        window.Repainted += () => isStale = true;
        var top = panel.Put<Surface>("Work", plan => plan.Kind = SurfaceKind.Paper);
        top.Area.At(Left, Top, Work, 232);
        top.Face(PaintBench);
        top.Heading("In", 24, 14).Color = Palette.Chalk;
        top.Heading("Out", Work - 16 - Sizes.Slot, 14, Sizes.Slot).Color = Palette.Chalk;
        grid = SidePanels.Slots(top, "Grid", window.mainItemsCollection, 3, 1, 16, 42);
        rewards = SidePanels.Slots(top, "Rewards", window.storeRewardUIItemsInCollection, 1, 1, Work - 16 - Sizes.Slot, 42);
        result = top.Face(PaintResult);
        progress = top.Put<Gauge>("Progress", gauge => { gauge.Color = Palette.Amber; gauge.Max = 1; });
        progress.Area.At(16, 148, Work - 32, 12);
        status = top.Text("Status", TextStyle.Strong, Palette.Bone, Side.Center);
        status.Wraps = true;
        status.Area.At(16, 168, Work - 32, 56);

        take = Button("Take", "Crafting/PickUp", "take", GameKeys.TakeAll, () => TakeResults(rules), Work - 212, 0, 212);
        take.Kind = ButtonKind.Main;
        // Next is worked out at the click, not when the text was written, so it fits what is there
        // by then.
        layIn = Button("LayIn", "Crafting/LayIn", "craft", GameKeys.TakeAll, () => LayIn(rules, Next), 0, 0, 296);
        layIn.Kind = ButtonKind.Main;
        layIn.IgnoresSecondClick = false;
        // Lies in the same spot as the button for taking, so Repaint must never show both.
        layInAll = Button("LayInAll", "", null, GameKeys.PutAway, () => LayIn(rules, ToSpare), Work - 212, 0, 212);
        speedUp = Button("SpeedUp", "", "coins", "", () => window.bench?.SpeedUpButton(), 0, 1, 296);
        video = Button("Video", "Crafting/Video", "play", "", () => window.bench?.ReclamaButton(), 0, 2, 296);
        fuel = Button("Fuel", "Crafting/Fuel", "fire", "", () => OfferController.Open(CraftingPopups.FuelHelp), Work - 212, 1, 212);
        speedUp.Kind = video.Kind = fuel.Kind = ButtonKind.Quiet;
        speedUp.TakesFocus = layIn.TakesFocus = layInAll.TakesFocus = video.TakesFocus = fuel.TakesFocus = true;

        boxesTitle = panel.Heading("FromBoxes", Left, BoxesTop);
        boxes = panel.Put<ScrollView>("Boxes");
        boxes.Content.Object.Add<Grid>(cells => { cells.Columns = 5; cells.Padding = new(8); });
        boxes.Content.Object.Add<SlotGrid>(slots => slots.collection = window.craftFromBox);
        noBoxes = panel.Text("NoBoxes", TextStyle.Body, Palette.Ash, Side.Left, "Crafting/NothingInBoxes");

        panel.Heading("Recipes", ListLeft, Top);
        list = panel.Put<ScrollView>("Recipes");
        list.Content.Object.Add<Grid>(cards =>
        {
            cards.Columns = 2;
            cards.Spacing = new(10);
            cards.CellSize = new((SidePanels.Wide - ListLeft - Gap.Inside - 18) / 2, CardHeight);
            cards.Padding = new(4);
        });
        list.Area.Fill(ListLeft, Top + 30, Gap.Inside - 8, Gap.Inside);
        panel.Object.Need<SidePanel>().first = () => grid.First?.face;

        Button Button(string name, string term, string? icon, string key, Action clicked, float x, int line, float width)
        {
            var button = SidePanels.Button(panel, name, term, icon, key, clicked);
            button.Area.At(Left + x, Top + 248 + line * LineHeight, width, Sizes.Button);
            return button;
        }
    }

    private void TakeResults(BenchRules rules)
    {
        // A drag that is still under way is ended before the results are moved.
        InventoryUIDragUtility.OnEndDrag(null);
        // Walks a copy, because Release takes items out of the collection. The sound tells for
        // each item whether it could be moved.
        foreach (var made in window.storeRewardUIItemsInCollection.Held.ToArray())
            ItemSounds.Play(rules.Release(made) ? ItemSounds.Taken : ItemSounds.Refused);
    }

    private void Repaint(CraftingLayout bench)
    {
        var category = bench.craftingCategory;
        // The recipes are read and the list scrolled back just when the category changes;
        // otherwise a repaint leaves the player's place in the list alone.
        if (listed != category)
        {
            listed = category;
            recipes = [.. RecipeBlueprint.Of(category)];
            list.ScrollPosition = 1;
        }
        panel.Term = category.nameTerm;
        panel.Icon = category.icon;
        grid.collection = window.mainItemsCollection;
        rewards.collection = window.storeRewardUIItemsInCollection;
        result.Redraw();
        shownSecond = -1;
        // Work in progress overrides any choice. On an idle bench a choice stands until
        // ForgetChoice drops it; then a filled grid suggests the recipe begun there, and an empty
        // one that of the finished item, else one that is lacking, else one that can be made.
        if (bench.isCrafting) hinted = bench.currentBlueprint;
        else
        {
            ForgetChoice();
            if (hinted == null && !window.mainItemsCollection.isEmpty) hinted = BegunRecipe;
            else if (hinted == null)
            {
                uint? made = rewards.collection.Held.FirstOrDefault()?.ID;
                hinted = Array.Find(recipes, recipe => recipe.resultItem?.ID == made) ?? LackedRecipe ?? ReadyRecipe;
            }
            // Has to follow the choice of hinted, which it reads. For a bench at work LateFrame
            // writes the status.
            status.Text = WhyIdle();
        }
        status.Color = bench.isCrafting ? Palette.AmberLit : Palette.Dust;
        // The order guards against null: Next relies on hinted, and AtHand is above zero only if
        // there is one. With 5 at hand, 1 next and 3 to spare, the second button offers 3.
        uint atHand = AtHand, next = atHand > 0 ? Next : 0, toSpare = atHand > next ? ToSpare : 0;
        // The second button is worth showing only if it lays in more than the first.
        bool isReady = !rewards.collection.isEmpty, hasMore = toSpare > next && !bench.generator && !isReady;
        // With nothing done and nothing to lay in, it still shows, but unusable and with the
        // reason.
        take.Object.SetActive(!bench.generator && !hasMore && (isReady || atHand == 0));
        take.IsUsable = isReady;
        take.WhyNot = "WhyNot/NothingDone";
        layIn.Object.SetActive(atHand > 0);
        // Tells the number if one press lays in for several. Otherwise a bench at work offers one
        // more, and an idle one says "one" only if there would be parts for others.
        if (next > 1 && !bench.generator) layIn.Text = Words("LayInFor", next);
        else if (bench is { isCrafting: true, generator: false }) layIn.Term = "Crafting/OneMore";
        else layIn.Term = atHand > next ? "Crafting/LayInOne" : "Crafting/LayIn";
        layIn.Action = isReady ? "" : GameKeys.TakeAll; // what is done comes first
        layIn.Kind = isReady ? ButtonKind.Plain : ButtonKind.Main;
        layInAll.Object.SetActive(hasMore);
        layInAll.Text = Words(toSpare < atHand ? "LayInSpare" : "LayInAll", toSpare);
        speedUp.Object.SetActive(false); // until it is seen how long the work takes yet
        video.Object.SetActive(bench.offersVideo);
        fuel.Object.SetActive(category.burnsFuel);
        noBoxes.Object.SetActive(window.craftFromBox.isEmpty);
        boxes.Object.SetActive(!window.craftFromBox.isEmpty);
        // Goes by the whole duration and not by the time left, so the space for the button stays
        // the same while the work runs and the boxes don't jump.
        bool isPayable = bench is { isCrafting: true, generator: false } && CraftingTime.IsWorthGold(bench.timeDuration);
        float below = BoxesTop;
        // The video button is on the third line, so it takes up two more: 416 becomes 528.
        // Speeding up and fuel share the second, which makes 472.
        if (video.Object.IsActiveSelf) below += 2 * LineHeight;
        else if (isPayable || fuel.Object.IsActiveSelf) below += LineHeight;
        boxesTitle.Area.At(Left, below, 300, 22);
        noBoxes.Area.At(Left, below + 32, Work, 30);

        rows.Show(recipes.Length, MakeRow);
        Fit(below + 24);
        foreach (var (row, recipe) in rows.Zip(recipes))
        {
            row.Object.Name = recipe.name;
            row.IsSelected = recipe == (window.currentBlueprint ?? hinted);
            // Names just the parts that are short for one piece, counting the stock and the grid,
            // and where to find them.
            row.Object.Need<Tooltip>().Text = string.Join('\n', RecipeBlueprint.ShownItems(recipe)
                .Where(part => HomeStock.Count(part.item.ID) + window.mainItemsCollection.GetItemCount(part.item.ID) < part.amount)
                .Select(part => $"{part.item.nameLocalize}. {TipsPartsController.WhereFrom(part.item.ID)}"));
            row.Object.Children[0].Need<CustomGraphic>().Redraw();
        }
    }

    /// <summary>The panel is as high as its recipes and what the boxes hold for them, up to the height of the bag.</summary>
    private void Fit(float boxesTop)
    {
        // Rounds up: 11 items take 3 lines. The 5 must equal the columns set in Build.
        int lines = (window.craftFromBox.Held.Count() + 4) / 5;
        // Two cards to a line, so 5 recipes take 3 lines, 630 high. The boxes keep room for one
        // line even when empty.
        float cards = Top + 38 + (recipes.Length + 1) / 2 * (CardHeight + 10), work = boxesTop + 16 + Sizes.Slots(Math.Max(1, lines));
        panel.Area.Height = MathF.Min(BagCanvas.PanelHeight, MathF.Max(cards, work) + Gap.Inside);
        boxes.Area.At(Left - 8, boxesTop, Work + 8, panel.Area.Height - boxesTop - Gap.Inside);
    }

    private Button MakeRow(int i)
    {
        var row = list.Content.Put<Button>("Recipe", row => row.Kind = ButtonKind.Sheet);
        // The recipe and the counts are read when the card is drawn, so a redraw is enough to
        // bring it up to date.
        row.Face((painter, box) => painter.RecipeCard(box, recipes[i], window.bench.OrNone()?.craftingCategory.leastYield ?? 0, IsReady(recipes[i]),
            id => HomeStock.Count(id) + window.mainItemsCollection.GetItemCount(id)));
        row.Object.Add<Tooltip>();
        row.Clicked = () => Choose(recipes[i]);
        return row;
    }

    /// <summary>The bench itself, drawn on its plan.</summary>
    private void PaintBench(Painter painter, SKRect box)
    {
        if (window.bench.OrNone()?.craftingCategory.icon is not { } icon) return;
        painter.Glyph(icon, box.MidX, box.MidY, box.Height * 0.86f, Palette.Chalk.Fade(.09f));
    }

    /// <summary>The arrow, and in an empty slot for results the shade of what will come.</summary>
    private void PaintResult(Painter painter, SKRect box)
    {
        if (window.bench.OrNone() is not { } bench) return;
        // Repeats the position of the rewards grid in Build; if one moves, the other has to
        // follow.
        var slot = SKRect.Create(box.Right - 16 - Sizes.Slot, box.Top + 42, Sizes.Slot, Sizes.Slot);
        var lit = bench.isCrafting ? Palette.Amber : Palette.Ash.Fade(.5f);
        painter.Glyph("right", slot.Left - 58, slot.MidY, 40, lit);
        // A generator yields no item, so it shows its sign instead. The shade of the coming item
        // is left out once a real one lies in the slot.
        if (bench.generator) painter.Glyph("energy", slot.MidX, slot.MidY, 64, lit);
        else if (rewards.collection.isEmpty && (window.currentBlueprint ?? hinted)?.resultItem is { } coming)
            painter.ItemIcon(coming.Picture, SKRect.Inflate(slot, -11, -11), .35f);
    }
}
