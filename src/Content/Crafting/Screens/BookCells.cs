/*
 * Fills a scrolling grid with a cell for each entry of the book and, where the table has assembly
 * lines or tiers, a strip of buttons below it. Repaint reads the state of Book, divides the panel
 * between the two and hands over to RepaintCells and RepaintStrip, while Tick redraws the strip
 * when a countdown reaches another second. Buttons are reused by index, so their painters look up
 * the current entry, line or tier when they draw. The lists cells, looks and names run in
 * parallel, and the looks kept from the last repaint help decide which cells are drawn again.
 */
using static Tavrel.Content.Crafting.CraftingViews;

namespace Tavrel.Content.Crafting;

/// <summary>The middle panel: a sheet for each blueprint and, at a desk, its lines or tiers below them.</summary>
internal sealed class BookCells : BookPanel
{
    private const int Columns = 5, Rows = 4, RowsAboveStrip = 3;
    private const float Between = 12, Rim = 8, StripHeight = 132;

    /// <summary>Whole rows fill the panel.</summary>
    private const float RowHeight = (BookScreen.Height - BookScreen.Top - Gap.Inside + Between) / Rows;

    private readonly List<Button> cells = [], strip = [];
    private readonly List<Label> names = [];
    /// <summary>
    /// What each cell showed after the last repaint, null for a blank one. Look is a record, so
    /// comparing two of them compares their values.
    /// </summary>
    private readonly List<Look?> looks = [];
    private ScrollView scroll = null!;
    private Label stripTitle = null!, nothing = null!;
    /// <summary>
    /// The category and cell of the last repaint. RepaintCells compares them with Book to decide
    /// whether to scroll, so it may overwrite them only at its end.
    /// </summary>
    private CraftingCategory? shownPage;
    private int shownCell = -1, shownSeconds;

    /// <param name="Picture">How much of it is known: all, its shape, or only its shade.</param>
    private sealed record Look(InventoryItemBase Item, CraftAction Picture, string Icon, string Sign, SKColor Color)
    {
        /// <summary>How many of it stand at home.</summary>
        public uint Standing { get; init; }

        /// <summary>The icon of a task that asks for it.</summary>
        public string? AskedFor { get; init; }
    }

    /// <summary>
    /// A negative selection falls back to the first cell; without cells the result is null.
    /// </summary>
    public Control? Chosen() => cells.ElementAtOrDefault(Math.Max(0, Book.selected));

    protected override void Build()
    {
        scroll = Panel.Put<ScrollView>("Scroll", scroll => scroll.Notch = RowHeight);
        scroll.Content.Object.Add<Grid>(grid =>
        {
            grid.Columns = Columns;
            grid.Spacing = new(Between);
            // RowHeight holds a row and the gap below it, so the gap is taken off for the cell.
            // Across, five columns have four gaps: a Width of 648 would give (648 - 48) / 5 = 120.
            // Rounding down keeps the five within Width.
            grid.CellSize = new(MathF.Floor((Width - (Columns - 1) * Between) / Columns), RowHeight - Between);
            grid.Padding = new(Rim);
        });
        nothing = Panel.Text("Nothing", TextStyle.Speech, Palette.Dust, Side.Center, "Crafting/NothingToTakeApart");
        nothing.Area.Fill();
        stripTitle = Panel.Heading("Lines", Gap.Inside, BookScreen.Height - Gap.Inside - StripHeight + 2);
    }

    protected override void Repaint()
    {
        var type = Book.table?.tableType;
        var entries = Book.entries;
        Panel.Term = Book.table?.item.nameKeyLocalize ?? Book.currentCategory!.nameTerm;
        Panel.Icon = Book.currentCategory!.icon;
        Panel.Note = type is null ? Words("Learned", entries.Count(entry => IsKnown(entry.blueprint)), entries.Count) : "";
        // This has to be settled before RepaintCells is called below, because an active message
        // means that no cells are shown, not even blank ones.
        nothing.Object.SetActive(entries.Count == 0 && type == TableType.Disassemble);

        // Zero for a table without lines, and then the grid takes the room of the strip as well.
        int lines = type == TableType.UniversalAssembly ? CraftingWindowStandard.TierLines : Book.assemblyLines.Length;
        // The scroll area begins a Rim further out than the cells should, and the grid's padding
        // of the same Rim brings them back into line.
        scroll.Area.Fill(Gap.Inside - Rim, BookScreen.Top - Rim, Gap.Inside - 2 * Rim, Gap.Inside + (lines > 0 ? StripHeight : -Rim));
        // Blank cells fill up the visible rows and the last row begun. Above a strip, 7 entries
        // get the minimum of 3 * 5 = 15 cells, while 17 entries get (17 + 4) / 5 * 5 = 20.
        RepaintCells(nothing.Object.IsActiveSelf ? 0 : Math.Max((lines > 0 ? RowsAboveStrip : Rows) * Columns, (entries.Count + Columns - 1) / Columns * Columns));
        RepaintStrip(lines, type == TableType.UniversalAssembly);
    }

    protected override void Tick()
    {
        // The whole seconds of the lines are added up, so one line reaching its next second is
        // enough to change the sum: 12.9 and 5.0 give 17, and a moment later 12.8 and 4.9 give 16.
        // Between such changes nothing is redrawn.
        int seconds = 0;
        foreach (var line in Book.assemblyLines) seconds += (int)line.counter;
        if (seconds != shownSeconds) foreach (var button in strip) RedrawFace(button);
        shownSeconds = seconds;
    }

    /// <summary>
    /// A null page differs from the current category, so the next repaint resets the scroll and
    /// brings the chosen cell into view even if the category is the same.
    /// </summary>
    protected override void SwitchedOff() => shownPage = null;

    /// <summary>
    /// Asks for the offer of the book, not of a desk, so the count of learned blueprints depends on
    /// level and learning alone.
    /// </summary>
    private static bool IsKnown(CraftingBlueprint blueprint) =>
        CraftingWindowStandard.BookOffer(blueprint).Action is not (CraftAction.NeedLevel or CraftAction.Learn);

    /// <summary>
    /// Takes the face to be the first child, so MakeCell adds it before the name.
    /// </summary>
    private static void RedrawFace(Button button) => button.Object.Children[0].Need<CustomGraphic>().Redraw();

    private void RepaintCells(int count)
    {
        cells.Show(count, MakeCell);
        for (int i = 0; i < count; i++)
        {
            // The look is completed here with what doesn't depend on the offer. A task is looked
            // up only for entries without an item of their own, since only those stand for
            // something to be made.
            var look = i < Book.entries.Count ? LookOf(Book.entries[i]) with
            {
                Standing = Standing(Book.entries[i].blueprint),
                AskedFor = Book.entries[i] is { item: null, blueprint.resultItem: { } made } ? QuestBook.WhoHasHimMake((ItemName)made.ID) : null,
            } : null;
            cells[i].Object.Name = look?.Item.name ?? "Blank";
            cells[i].IsUsable = look != null;
            cells[i].IsSelected = i == Book.selected;
            cells[i].Kind = look?.Picture == CraftAction.NeedLevel ? ButtonKind.Bare : ButtonKind.Sheet;
            // Besides changed looks, the cell that loses the selection and the one that has it are
            // drawn again, because the selection is not part of a Look.
            if (look != looks[i] || i == shownCell || i == Book.selected) RedrawFace(cells[i]);
            looks[i] = look;
            names[i].Text = look?.Item.nameLocalize ?? "";
            names[i].Color = look?.Picture == CraftAction.NeedLevel ? Palette.Ash.Mix(Palette.Dust, .6f) : Palette.Bone;
        }
        if (shownPage != Book.currentCategory) scroll.ScrollPosition = 1;
        if (count > 0 && (shownPage, shownCell) != (Book.currentCategory, Book.selected)) After(0, () => scroll.Show(Chosen()!.Area)); // once it has its place
        shownPage = Book.currentCategory;
        shownCell = Book.selected;
    }

    /// <summary>
    /// Turns an entry into picture, icon and words. An entry with its own item is settled at once
    /// and no offer is asked for; otherwise the kind of table decides whose offer counts.
    /// </summary>
    private Look LookOf(BlueprintEntry entry)
    {
        var blueprint = entry.blueprint;
        var result = blueprint.resultItem!;
        // A stackable item shows its number, any other its condition: a DurabilityPercentage of
        // 0.73 becomes "73 %".
        if (entry.item is { } own)
            return own.maxStackSize > 1 ? new(own, CraftAction.Craft, "bag", $"{own.currentStackSize}", Palette.Chalk)
                : new(own, CraftAction.Craft, "repair", $"{own.DurabilityPercentage * 100:0} %", Palette.Chalk);
        var type = Book.table?.tableType;
        var (action, _) = type switch
        {
            null => CraftingWindowStandard.BookOffer(blueprint),
            TableType.Craft => Book.DeskOffer(blueprint),
            _ => CraftingWindowStandard.UniversalOffer(blueprint),
        };
        // The order of the cases matters. A full bag is reported before readiness, and a served
        // blueprint counts as ready before its parts are looked at. A Notice in the book without
        // the parts at hand fits none of the upper cases and falls through to the last two.
        // Passing Learn in place of Notice makes the cell show only a silhouette. The words of the
        // last case are not painted, since PaintMissing draws pictures instead, but they make the
        // Look differ when a missing number changes, and so cause the redraw.
        return action switch
        {
            CraftAction.NeedLevel => new(result, action, "lock", Words("Level", blueprint.accessLevel), Palette.Ash.Mix(Palette.Dust, .3f)),
            CraftAction.Learn => new(result, action, "star", Points(blueprint.accessPoints), Palette.AmberLit),
            CraftAction.Notice when type is null && HomeStock.Has(blueprint.requiredItems) =>
                new(result, action, "craft", ItemManager.database[PlansToLearn.DeskFor(result)]!.nameLocalize, Palette.Chalk),
            CraftAction.Notice when type == TableType.Craft =>
                new(result, CraftAction.Learn, "level-up", Words("BetterDesk", result.rarity!.name), Palette.AmberLit),
            CraftAction.Notice when type != null => new(result, CraftAction.Learn, "search", Words("NotFound"), Palette.Chalk),
            CraftAction.Craft when HomeStock.Has(blueprint.requiredItems) && Book.handiwork is null && !Book.HasRoomFor(blueprint) =>
                new(result, action, "bag", Words("BagFull"), Palette.AmberLit),
            CraftAction.Craft when CraftingWindowStandard.IsServed(blueprint) => new(result, action, "check", Words("Ready"), Palette.Good),
            _ when HomeStock.Has(blueprint.requiredItems) => new(result, action, "check", Words("Ready"), Palette.Good),
            _ when WaitsAtHome(blueprint) => new(result, action, "home", Words("PartsAtHome"), Palette.Chalk.Fade(.7f)),
            _ => new(result, action, "cross", string.Join(' ', Missing(blueprint).Select(static part => $"{part.Count} {part.Item.name}")), Palette.Chalk.Fade(.7f)),
        };
    }

    /// <summary>
    /// Only parts with fewer at hand than needed pass the filter, so the unsigned subtraction can't
    /// wrap around: 4 of 10 gives 6.
    /// </summary>
    private static IEnumerable<(InventoryItemBase Item, uint Count)> Missing(CraftingBlueprint blueprint) => blueprint.requiredItems
        .Select(static part => (part.item, Have: HomeStock.Count(part.item.ID), part.amount)).Where(static part => part.Have < part.amount)
        .Select(static part => (part.item, part.amount - part.Have));

    /// <summary>What is missing, in pictures, each with the number of those that the hero lacks.</summary>
    private static void PaintMissing(Painter painter, SKRect box, CraftingBlueprint blueprint, SKColor color)
    {
        const float cross = 18, icon = 28;
        var parts = Missing(blueprint).Select(static part => (part.Item.Picture, Count: $"{part.Count}")).ToArray();
        float[] widths = Array.ConvertAll(parts, static part => icon + Painter.Measure(part.Count, TextStyle.Key) + 3);
        // Numbers are shown only if the whole row fits. In a box 130 wide, with numbers 10 wide,
        // two parts take 18 + 2 * 41 = 100, below the limit of 122; three would take 141, so they
        // appear as pictures alone, 18 + 3 * 28 = 102 wide.
        bool areCounted = cross + widths.Sum() < box.Width - 8;
        float left = box.MidX - (cross + (areCounted ? widths.Sum() : parts.Length * icon)) / 2, middle = box.Bottom - 18;
        painter.Glyph("cross", left + 7, middle, 14, color);
        left += cross;
        for (int i = 0; i < parts.Length; i++)
        {
            painter.ItemIcon(parts[i].Picture, SKRect.Create(left, middle - icon / 2, icon, icon));
            if (areCounted) painter.Text(parts[i].Count, left + icon, Painter.Baseline(middle, TextStyle.Key), TextStyle.Key, Palette.Bone);
            left += areCounted ? widths[i] : icon;
        }
    }

    /// <summary>
    /// Adds what is out of reach to what is at hand. LookOf asks this only after HomeStock.Has has
    /// failed.
    /// </summary>
    private static bool WaitsAtHome(CraftingBlueprint blueprint) =>
        Array.TrueForAll(blueprint.requiredItems, static part => HomeStock.Count(part.item.ID) + HomeStock.OutOfReach(part.item.ID) >= part.amount);

    private Button MakeCell(int i)
    {
        // Makes the place that RepaintCells and the painter address by index; it must grow by
        // exactly one for each cell.
        looks.Add(null);
        var cell = scroll.Content.Put<Button>("Blank", cell => { cell.Kind = ButtonKind.Sheet; cell.Clicked = () => Book.Select(i); });
        cell.Face((painter, box) =>
        {
            // A blank cell has a null look, fails the pattern and stays empty. AskedFor may be
            // null and still match.
            if (looks[i] is not (var item, var known, var icon, var sign, var color) { Standing: var standing, AskedFor: var task }) return;
            var picture = SKRect.Create(box.MidX - 44, box.Top + 10, 88, 88);
            if (known == CraftAction.NeedLevel)
            {
                painter.Draft(box, open: false, i == Book.selected ? ControlState.Selected : ControlState.Normal);
                painter.Silhouette(item.icon, picture, Palette.Thread.Fade(.45f));
            }
            else if (known == CraftAction.Learn) painter.Silhouette(item.icon, picture, Palette.Chalk.Fade(.52f));
            else painter.ItemIcon(item.Picture, picture);
            if (item.rarity is { ID: >= 2 and <= 5 } tier)
                painter.Text(tier.name, box.Left + 9, box.Top + 21, TextStyle.Key, Palette.Tier((int)tier.ID));
            if (standing > 0) painter.Sign(box.Right - 22, box.Top + 17, "home", $"{standing}", Palette.Chalk);
            // The task moves down a line when the number standing at home already takes the
            // corner.
            if (task != null) painter.CornerSign(task, Palette.Amber, box.Right - 17, box.Top + (standing > 0 ? 43 : 17), 1);
            if (icon == "cross") PaintMissing(painter, box, Book.entries[i].blueprint, color);
            else painter.Sign(box.MidX, box.Bottom - 18, icon, sign, color);
        });
        var name = cell.Text("Name", TextStyle.Caption with { Weight = FontWeight.SemiBold }, Palette.Bone, Side.Center);
        name.Wraps = true;
        name.MaxLines = 2;
        name.Smallest = 13;
        // The name begins at 98, where the picture ends (10 + 88), and leaves 34 below for the
        // sign.
        name.Area.Fill(5, 98, 5, 34);
        names.Add(name);
        return cell;
    }

    private void RepaintStrip(int count, bool areTiers)
    {
        stripTitle.Object.SetActive(count > 0);
        stripTitle.Term = areTiers ? "Crafting/Tiers" : "Crafting/Lines";
        strip.Show(count, MakeLine);
        // One gap is added to the width because the last button has none after it. With a Width of
        // 636 and three lines, a step is 648 / 3 = 216 and a button 204. The lower bound of 1
        // avoids a division by zero when the strip is empty.
        float step = (Width + Between) / Math.Max(1, count);
        for (int i = 0; i < count; i++)
        {
            strip[i].Area.Place(Side.BottomLeft, Gap.Inside + i * step, Gap.Inside, step - Between, StripHeight - 30);
            strip[i].IsUsable = areTiers || !Book.assemblyLines[i].Disabled;
            strip[i].IsSelected = i == (areTiers ? Book.currentTierLine : Book.currentAssemblyLine);
            RedrawFace(strip[i]);
        }
    }

    private Button MakeLine(int i)
    {
        var button = Panel.Put<Button>($"Line {i + 1}", button => { button.Kind = ButtonKind.Sheet; button.Key = Key.Digit1 + i; });
        // The same buttons serve lines and tiers, so a click and the painter below both decide by
        // what Book holds at that moment.
        button.Clicked = () =>
        {
            if (Book.assemblyLines.Length > 0) Book.SelectAssemblyLines(i);
            else Book.SelectTierLines(i);
        };
        button.Face((painter, box) =>
        {
            painter.Text($"{i + 1}", box.Right - 9, box.Top + 20, TextStyle.Key, Palette.Chalk.Fade(.5f), Align.Right);
            if (i < Book.assemblyLines.Length) PaintLine(painter, box, Book.assemblyLines[i]);
            else PaintTier(painter, box, i);
        });
        return button;
    }

    private static void PaintLine(Painter painter, SKRect box, InventoryAssemblyLine line)
    {
        if (line.Disabled) painter.Sign(box.MidX, box.MidY, "lock", Words("BetterDesk", Utility.ToRoman(line.num + 2)), Palette.Ash);
        else if (!line.Busy) painter.Text(Words("Free"), box, TextStyle.Body, Palette.Chalk, Align.Center);
        else
        {
            painter.ItemIcon(line.results[0].item.Picture, SKRect.Create(box.Left + 10, box.Top + 10, 60, 60));
            // A line can be busy with its counter run out: the result is finished and still lies
            // in it, so it is shown as done and not as free.
            bool isDone = line.counter <= 0;
            painter.Text(isDone ? Words("Done") : CraftingTime.OnClock(line.counter), box.Left + 78, box.Top + 52, TextStyle.Count,
                isDone ? Palette.Good : Palette.AmberLit);
            painter.Bar(new(box.Left + 12, box.Bottom - 22, box.Right - 12, box.Bottom - 12), line.progress, isDone ? Palette.Good : Palette.Amber);
        }
    }

    private void PaintTier(Painter painter, SKRect box, int i)
    {
        // The index counts from zero and the numeral from one. A tier without a plan counts as not
        // found.
        bool isFound = Book.Tier(i) is { } plan && GameManager.Instance!.WasLearnedFoundingBlueprint(plan._ID);
        painter.Text(Utility.ToRoman(i + 1), box.MidX, box.Top + 52, TextStyle.Figure,
            isFound ? Palette.Bone : Palette.Chalk.Fade(.45f), Align.Center);
        painter.Sign(box.MidX, box.Bottom - 22, isFound ? "check" : "search", Words(isFound ? "Found" : "NotFound"),
            isFound ? Palette.Good : Palette.Chalk);
    }
}
