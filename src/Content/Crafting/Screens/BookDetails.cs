/*
 * Shows the chosen item with its drawing, figures, parts and the one action that Book offers for
 * it. Repaint finds out what is shown, then fills the parts through ShowNeeds or, at a table that
 * takes things apart, ShowYield, and sets the buttons in ShowAction. Tick afterwards changes only
 * what moves with time: progress, countdowns and the parts lighting up. The painters of sheet and
 * facts read the fields when they draw, so Repaint sets shown and figures before it asks for a
 * redraw. ShowAction resets shownSecond so that the next Tick writes the countdowns anew.
 */
using static Tavrel.Content.Crafting.CraftingViews;

namespace Tavrel.Content.Crafting;

/// <summary>The right panel: the chosen blueprint on its sheet, its figures, its parts, and what can be done with it.</summary>
internal sealed class BookDetails : BookPanel
{
    private const float SheetHeight = 312, FactsTop = 494, PartsTop = 636, SecondsForAPart = .3f, SecondsToSeeThePrice = .25f, SecondsOfADoublePress = .35f, BesideTheDrawing = 112, StepperWidth = 120;
    /// <summary>
    /// Two rows of the three columns that PaintFacts uses.
    /// </summary>
    private const int MostFacts = 6;

    private readonly List<Slot> parts = [];
    /// <summary>
    /// One for each slot in parts. The face of a slot calls the caption at its index, so new words
    /// need no new slot.
    /// </summary>
    private readonly List<Action<Painter, SKRect>> captions = [];
    private SceneObject body = null!, stepper = null!;
    private CustomGraphic sheet = null!, facts = null!;
    private Label about = null!, partsTitle = null!, amount = null!, goesOn = null!, notice = null!, finished = null!;
    private Button main = null!, speedUp = null!, tips = null!, putUp = null!, more = null!;
    private Gauge progress = null!;
    private InventoryItemBase? shown;
    /// <summary>
    /// The start at minus infinity makes the time since the last beginning infinite, so the first
    /// press is not taken for a double one.
    /// </summary>
    private double openedAt, shownSince, begunAt = double.NegativeInfinity;
    private ItemInfoRow[] figures = [];
    /// <summary>
    /// The received parts being lit up now, or null while only needs or a forecast are shown.
    /// ShowYield compares it by reference to notice a new result.
    /// </summary>
    private ItemAmountRow[]? revealing;
    private float revealedAt;
    /// <summary>
    /// The second and the number of parts last written out, by which Tick recognises that something
    /// must change.
    /// </summary>
    private int shownSecond, shownParts;

    protected override void Build()
    {
        body = new SceneObject("Body", Object).Area().Fill().Object;
        var on = body.Area();
        var paper = on.Put<Surface>("Sheet", paper => paper.Kind = SurfaceKind.Paper);
        paper.Area.At(Gap.Inside, BookScreen.Top, Width, SheetHeight);
        sheet = paper.Face(PaintSheet);
        about = on.Text("About", TextStyle.Body, Palette.Dust, Side.TopLeft);
        about.Wraps = true;
        about.Smallest = 15;
        about.Area.At(Gap.Inside, BookScreen.Top + SheetHeight + 18, Width, 60);
        facts = on.Face(PaintFacts);
        facts.Area.At(Gap.Inside, FactsTop, Width, 2 * ItemDrawings.FigureHeight + 8);

        partsTitle = on.Heading("Parts", Gap.Inside, PartsTop - 30);
        tips = SidePanels.Button(on, "WhereFrom", "Crafting/WhereFrom", "search", GameKeys.SplitItem, Book.OnTipsPartsFindButtonClicked);
        tips.Kind = ButtonKind.Quiet;
        tips.Area.At(Gap.Inside + Width - 210, PartsTop - 39, 210, 36);
        BuildStepper(on);
        goesOn = on.Text("GoesOn", TextStyle.Caption, Palette.AmberLit, Side.Center, "Crafting/GoesOnClosed"); // in the stepper's place
        goesOn.Wraps = true;
        goesOn.Area.At(Gap.Inside + Width - StepperWidth, PartsTop, StepperWidth, Sizes.Slot);

        finished = on.Text("Finished", TextStyle.Caption, Palette.AmberLit); // below the numbers of the parts
        finished.Smallest = 13;
        finished.Area.At(Gap.Inside, PartsTop + Sizes.Slot + 30, Width, 24);

        progress = on.Put<Gauge>("Progress", gauge => { gauge.Color = Palette.Amber; gauge.Max = 1; });
        // Lies 12 above the main button, which is 56 high.
        progress.Area.Place(Side.Bottom, 0, Gap.Inside + 68, Width, 10);
        main = Wide(SidePanels.Button(on, "Craft", "", null, GameKeys.TakeAll, OnMain));
        main.Kind = ButtonKind.Main;
        speedUp = SidePanels.Button(on, "SpeedUp", "", "coins", GameKeys.MoveItem, Book.OnSpeedUpButtonClicked);
        speedUp.Kind = ButtonKind.Quiet;
        var plate = Wide(on.Put<Surface>("Notice", inset => inset.Kind = SurfaceKind.Inset));
        notice = plate.Text("Text", TextStyle.Strong, Palette.AmberLit, Side.Center);
        notice.Area.Fill();

        // Its words are among the figures.
        putUp = on.Put<Button>("PutUp", button => { button.Kind = ButtonKind.Bare; button.Action = GameKeys.Build; button.TakesFocus = false; });
        putUp.Clicked = PutUp;
        // It has no size, so it is there for its key alone; PaintFacts draws the hint.
        putUp.Area.At(Gap.Inside, FactsTop + ItemDrawings.FigureHeight, 0, 0);

        // A second click on "Start" must not land on what costs gold.
        speedUp.Area.At(Gap.Inside + Width - 316, BookScreen.Top + SheetHeight - 64, 300, Sizes.Button);

        // The main button and the notice share this place, so ShowAction has to show them for
        // different actions.
        T Wide<T>(T part) where T : Graphic
        {
            part.Area.Place(Side.Bottom, 0, Gap.Inside, Width, 56);
            return part;
        }
    }

    protected override void Repaint()
    {
        var blueprint = Book.shownBlueprint;
        var (action, term) = Book.offer;
        var before = shown;
        // A busy line comes first, because its result may differ from the selected entry. Next
        // comes the entry's own item, as when taking apart, and last what the blueprint makes.
        shown = Book.currentLine is { Busy: true } line ? line.results[0].item
            : Book.entries.ElementAtOrDefault(Book.selected).item.OrNone() ?? blueprint?.resultItem;
        // Only another item restarts the clock. A repaint of the same one must not, or OnMain
        // would go on ignoring the key for learning.
        if (shown != before) shownSince = GameTime.RealNow;
        Panel.Title = shown?.nameLocalize ?? "";
        Panel.Icon = shown is null ? null : "build";
        body.SetActive(shown is not null);
        if (shown is null) return;
        about.Text = shown.description;
        figures = ItemDrawings.FiguresOf(shown, MostFacts);
        sheet.Redraw();
        facts.Redraw();

        // Only crafting by hand has a batch. Work under way keeps its own amount, whatever the
        // stepper says.
        int batch = 1;
        if (action == CraftAction.Craft) batch = IsInHand ? Book.handiwork!.craftAmount : Book.craftAmount;
        bool takesApart = Book.table?.tableType == TableType.Disassemble;
        partsTitle.Term = null;
        // Cleared before ShowNeeds, which writes to it only if a lacking part has something to
        // report.
        finished.Text = "";
        if (takesApart) partsTitle.Text = Words("GivesBack");
        else if (batch > 1) partsTitle.Text = Words("PartsFor", batch);
        else partsTitle.Text = Words("Parts");
        if (takesApart) ShowYield();
        else ShowNeeds(blueprint?.requiredItems ?? [], (uint)batch, isPaid: Book.currentLine is { Busy: true });
        // The amount can be chosen only while no work is in hand; during work on the shown
        // blueprint goesOn takes the same place.
        stepper.SetActive(action == CraftAction.Craft && Book.handiwork is null);
        goesOn.Object.SetActive(IsInHand);
        amount.Text = $"{Book.craftAmount}";
        more.IsUsable = Book.craftAmount < Book.MostPossible;
        tips.Object.SetActive(!takesApart && TipsPartsController.CheckExistsTips("Item_" + shown.ID));
        ShowAction(action, term, blueprint, batch);
    }

    protected override void Tick()
    {
        var line = Book.currentLine;
        bool isRunning = Book.handiwork != null || line is { counter: > 0 };
        progress.Object.SetActive(isRunning);
        // Rounded to steps of half a percent, so that the bar doesn't change in each frame: 0.5013
        // becomes 0.5. A selected line goes before the work in hand.
        if (isRunning) progress.Value = MathF.Round((line?.progress ?? Book.progressContainer.currentCraftProgress) * 200) / 200;
        // The words are written once for each whole second. After ShowAction shownSecond is -1,
        // which no running counter yields, so the first tick always writes them and decides
        // whether speeding up is offered.
        if (line is { counter: > 0 } && (int)line.counter != shownSecond)
        {
            shownSecond = (int)line.counter;
            speedUp.Text = Words("SpeedUp", line.CountCostSpeedUp());
            speedUp.Object.SetActive(CraftingTime.IsWorthGold(line.counter));
            notice.Text = Words("ReadyIn", CraftingTime.InWords(line.counter));
        }
        // Keeps the remaining time on the button current while other work is in hand. The work on
        // the shown blueprint has no time on its button and needs none of this.
        if (Book.handiwork is { } other && !IsInHand && Book.offer.Action == CraftAction.Craft && (int)SecondsLeft != shownSecond)
        {
            shownSecond = (int)SecondsLeft;
            main.Text = Words("CancelOther", other.blueprint.nameLocalize, CraftingTime.InWords(SecondsLeft));
        }
        // Equal states mean that both or neither are active, and putUp then takes the opposite of
        // speedUp. The facts are redrawn because the hint for putUp appears only while speedUp is
        // hidden.
        if (putUp.Object.IsActiveSelf == speedUp.IsActive) // they have the same key
        {
            putUp.Object.SetActive(!speedUp.IsActive);
            facts.Redraw();
        }
        if (revealing != null && shownParts != Revealed) ShowYield();
    }

    protected override void SwitchedOn()
    {
        base.SwitchedOn();
        openedAt = GameTime.RealNow;
    }

    /// <summary>
    /// A tap of the key does nothing in the moment in which a desk opens, and spends no points on what has only just come into view. A click
    /// always counts. A double press is one press.
    /// </summary>
    private void OnMain()
    {
        bool isTap = !Controls.PointerWasReleased;
        // Picking up is exempt, so finished work can be taken with the key as soon as the desk
        // opens.
        if (isTap && Book.craftTable && Book.offer.Action != CraftAction.PickUp && GameTime.RealNow - openedAt < PageTurns.SecondsToNotice) return;
        if (isTap && Book.offer.Action == CraftAction.Learn && GameTime.RealNow - shownSince < SecondsToSeeThePrice) return;
        // Once work has begun the same button cancels it, so a quick second press would undo the
        // first. This holds for clicks too.
        if (IsInHand && GameTime.RealNow - begunAt < SecondsOfADoublePress) return;
        // Remembered before the call, so that begunAt is set only when this press really began
        // work and not when it ended some.
        bool wasIdle = Book.handiwork is null;
        Book.OnMainButtonClicked();
        if (wasIdle && Book.handiwork != null) begunAt = GameTime.RealNow;
    }

    /// <summary>The key of building does what it does outside, and takes the shown piece in hand if the hero carries it.</summary>
    private void PutUp()
    {
        if (Status.Instance is not { } hud) return; // on the map
        // Read before the window is hidden, so that closing it can't change which piece is taken
        // in hand.
        var piece = Book.shownBlueprint;
        Book.window.Hide();
        if (BuildingAssistant.Instance == null) hud.AddQuestMessage("Hud/BuildAtHome");
        else if (piece != null && BuildingAssistant.GetFurnitureBlueprint().Contains(piece)) InventoryWindow.BuildButton(piece);
        else UIAssistant.Instance?.OpenBuildingWnd(false, null);
    }

    /// <summary>How long the batch in hand takes yet.</summary>
    private float SecondsLeft => Book.handiwork is { } work
        ? work.blueprint.craftingTimeDuration * (work.craftAmount - Book.progressContainer.currentCraftProgress) : 0;

    /// <summary>What is shown is being made.</summary>
    private bool IsInHand => Book.handiwork is { } work && work.blueprint == Book.shownBlueprint;

    /// <summary>The parts that came out light up one after the other.</summary>
    private int Revealed => Math.Min(revealing!.Length, 1 + (int)((GameTime.InScene - revealedAt) / SecondsForAPart));

    private void ShowAction(CraftAction action, string term, CraftingBlueprint? blueprint, int batch)
    {
        string time = CraftingTime.InWords((blueprint?.craftingTimeDuration ?? 0) * batch);
        // A served blueprint may lack parts, but only for a single piece; a larger batch must have
        // them all.
        bool lacksParts = action is CraftAction.Craft or CraftAction.Assemble && !Book.HasPartsFor(blueprint!, batch)
            && !(action == CraftAction.Craft && batch == 1 && CraftingWindowStandard.IsServed(blueprint!));
        // Room is checked only when the parts are there and the hands are free, so at most one of
        // the two obstacles is reported.
        bool lacksRoom = action == CraftAction.Craft && !lacksParts && Book.handiwork is null && !Book.HasRoomFor(blueprint!);
        main.Object.Name = action.ToString();

        // Nobody ends other work by trying to begin this.
        main.Action = action == CraftAction.Craft && Book.handiwork != null && !IsInHand ? GameKeys.DropItem : GameKeys.TakeAll;
        // The order decides what the button says: work on this blueprint, then any other work,
        // then a lack of room. Lacking parts don't change the words, only the kind of button
        // below. Picking up and taking apart use the name of the enum value as key, so renaming
        // one needs a matching text.
        main.Text = action switch
        {
            CraftAction.Learn => Words("Learn", Points(blueprint!.accessPoints)),
            CraftAction.Craft when IsInHand => Words("Cancel", batch),
            CraftAction.Craft when Book.handiwork is { } other => Words("CancelOther", other.blueprint.nameLocalize, CraftingTime.InWords(SecondsLeft)),
            CraftAction.Craft when lacksRoom => Words("NoRoom"),
            CraftAction.Craft => Words("Craft", batch, time),
            CraftAction.Assemble => Book.assemblyLines.Length > 0 ? Words("Assemble", time) : Words("AssembleNow"),
            CraftAction.PickUp or CraftAction.Disassemble => Words(action.ToString()),
            _ => "",
        };
        // Actions without words hide the button, and the notice then stands in its place.
        main.Object.SetActive(main.Text.Length > 0);
        main.Kind = lacksParts || lacksRoom || Book.handiwork != null || action == CraftAction.Disassemble ? ButtonKind.Plain : ButtonKind.Main;
        speedUp.Object.SetActive(false); // until the tick has seen how long it takes yet
        shownSecond = -1;
        // The parent is the plate behind the words, which has to vanish with them.
        notice.Object.Parent!.SetActive(action is CraftAction.Notice or CraftAction.NeedLevel or CraftAction.SpeedUp);
        notice.Text = action == CraftAction.NeedLevel ? Words("NeedLevel", blueprint!.accessLevel) : Translations.Format(term);
    }

    /// <summary>
    /// Shows for each part how many there are and how many the whole batch takes: with 3 apiece and
    /// times 4 the need is 12. Parts already paid for count as there, whatever the stock says.
    /// Where else a part may be is looked up only when it is lacking.
    /// </summary>
    private void ShowNeeds(ItemAmountRow[] rows, uint times, bool isPaid)
    {
        // Ends the lighting up, so that Tick doesn't call ShowYield over these parts.
        revealing = null;
        parts.Show(rows.Length, MakePart);
        foreach (var (i, (item, need)) in rows.Index())
        {
            uint have = isPaid ? need : HomeStock.Count(item.ID), atHome = have < need * times ? HomeStock.OutOfReach(item.ID) : 0;
            uint inPocket = have < need * times && InventoryManager.GetCurrentSkillbarItem() is { } held && held.ID == item.ID ? held.currentStackSize : 0;
            // There is one line for this, so with several such parts the last one stays.
            if (have < need * times && HomeStock.WhereFinished(item.ID) is { } done) finished.Text = $"{item.nameLocalize}. {done}";
            ShowPart(i, item, isLit: false, isMissing: false, (painter, box) =>
            {
                painter.HaveAndNeed(box.MidX, box.Bottom + 22, have, need * times, TextStyle.Count);
                string elsewhere = atHome > 0 ? Words("AtHome", atHome) : "";
                // What the hero holds replaces the words about home, as there is room for only one
                // of them.
                if (inPocket > 0) elsewhere = Words("InPocket", inPocket);
                painter.Text(elsewhere, box.MidX, box.Bottom + 42, TextStyle.Key, Palette.AmberLit, Align.Center);
            });
        }
    }

    /// <summary>
    /// Shows what taking apart may give or, once there is a result, what it gave. Called by Repaint
    /// and again by Tick as each further part comes out.
    /// </summary>
    private void ShowYield()
    {
        // Only a new result starts the clock. Later calls with the same one leave it running, or
        // the first part would light up over and over.
        if (Book.partsReceived != revealing) revealedAt = GameTime.InScene;
        revealing = Book.partsReceived;
        shownParts = revealing is null ? 0 : Revealed;
        // A result has one amount, so least and most are equal; an offer may have a range and
        // reads "2 - 5".
        var rows = revealing?.Select(row => (Part: row.item, Least: row.amount, Most: row.amount)).ToArray() ?? [.. Book.partsOffered];
        parts.Show(rows.Length, MakePart);
        foreach (var (i, (item, least, most)) in rows.Index())
        {
            bool isOut = i < shownParts;
            string text;
            // A part not yet out keeps its number back, so the result isn't given away early.
            if (revealing != null && !isOut) text = "";
            else if (least == most) text = $"{least}";
            else text = $"{least} - {most}";
            // A part that came out with an amount of zero is marked as missing and not as a gain.
            ShowPart(i, item, isLit: isOut && most > 0, isMissing: isOut && most == 0, (painter, box) =>
                painter.Text(text, box.MidX, box.Bottom + 22, TextStyle.Count, isOut && most > 0 ? Palette.Good : Palette.Bone, Align.Center));
        }
    }

    private void ShowPart(int i, InventoryItemBase item, bool isLit, bool isMissing, Action<Painter, SKRect> caption)
    {
        // Count and wear are taken off the picture because the caption below tells the amount.
        parts[i].Item = item.Face() with { Count = 1, Wears = false, IsMissing = isMissing };
        parts[i].Sign = isLit ? DropSign.Accepts : DropSign.None;
        parts[i].Object.Need<Tooltip>().Text = $"{item.nameLocalize}. {TipsPartsController.WhereFrom(item.ID)}";
        captions[i] = caption;
        // The face is the first child; it needs a redraw since only its caption was exchanged.
        parts[i].Object.Children[0].Need<CustomGraphic>().Redraw();
    }

    private Slot MakePart(int i)
    {
        // Makes the place that ShowPart fills. Both callers of ShowPart go through all shown
        // slots, so the null is replaced before it is needed.
        captions.Add(null!);
        var slot = body.Put<Slot>($"Part {i + 1}", slot => slot.TakesFocus = false);
        slot.Area.At(Gap.Inside + i * (Sizes.Slot + 8), PartsTop, Sizes.Slot, Sizes.Slot);
        // The captions stand 22 and 42 below the slot, so the face must reach beyond its edge.
        slot.Face((painter, box) => captions[i](painter, box)).Reach = 50;
        slot.Object.Add<Tooltip>();
        return slot;
    }

    private void BuildStepper(Area on)
    {
        var inset = on.Put<Surface>("Stepper", inset => inset.Kind = SurfaceKind.Inset);
        stepper = inset.Area.At(Gap.Inside + Width - StepperWidth, PartsTop, StepperWidth, Sizes.Slot).Object;
        amount = inset.Text("Amount", TextStyle.Count with { Size = 24 }, Palette.Bone, Side.Center);
        amount.Smallest = 15;
        amount.Area.Fill(left: 42, right: 42);
        foreach (var (name, icon, side, step) in new[] { ("Fewer", "down", Side.Left, -1), ("More", "up", Side.Right, 1) })
        {
            var button = inset.Put<Button>(name, button => { button.Kind = ButtonKind.Round; button.Icon = icon; });
            // The sign turns the offset inwards on both sides: 6 from the left edge for "Fewer",
            // -6 from the right for "More".
            button.Area.Place(side, -6 * step, 0, 34, 34);
            // The step is worked out at each repeat, so pressing or releasing Shift while the
            // button is held takes effect at once.
            button.Object.Add<GoesOnWhileHeld>(held => held.Step = () => Book.ChangeAmount(step * (Controls.IsHeld(Key.Shift) ? 5 : 1)));
            if (step < 0) continue;
            more = button;
            more.WhyNot = "WhyNot/NoMoreParts";
        }
    }

    /// <summary>
    /// Of furniture it says how it gets from the bag into the room, of parts what they go into, and of clothes and bags what he would take off.
    /// </summary>
    private void PaintFacts(Painter painter, SKRect box)
    {
        painter.Figures(figures, box, columns: 3);
        // More than three figures need the second row, and no room is left for words.
        if (figures.Length > 3) return;
        var piece = Book.shownBlueprint is { IsFurnitureLike: true } built ? built : null;
        // Words go into the lower row. For furniture they begin at the top and move down a row if
        // there are figures, because a second line may follow 28 below.
        float line = piece is null ? box.Bottom - ItemDrawings.FigureHeight / 2 : box.Top + 20;
        if (piece != null && figures.Length > 0) line += ItemDrawings.FigureHeight;
        if (figures.Length == 0 && PartUses.GoesInto(shown!) is { Length: > 0 } uses)
            painter.Paragraph(InterfaceAssets.Typesetter.Set(uses, TextStyle.Caption, Width), SKRect.Create(box.Left, box.Top, Width, ItemDrawings.FigureHeight), Palette.Dust);
        if (shown is { category.ID: (uint)ItemNameCategory.Clothes } && InventoryManager.WornInPlaceOf(shown) is { } worn)
            painter.Text(Words("Worn", worn.nameLocalize), box.Left, Painter.Baseline(line, TextStyle.Caption), TextStyle.Caption, Palette.Dust);
        if (Book.offer.Action == CraftAction.Learn && TaskWith(shown!) is { } task)
            painter.Text(Words("ComesWith", task), box.Right, Painter.Baseline(line, TextStyle.Caption), TextStyle.Caption, Palette.AmberLit, Align.Right);
        // While speedUp is shown the key belongs to it, so the hint for putting up is left out.
        // Tick redraws when this changes.
        if (piece is null || speedUp.IsActive) return;
        if (IsEnough(piece))
            painter.Text(Words("Enough", piece.maxCount), box.Left, Painter.Baseline(line + 28, TextStyle.Caption), TextStyle.Caption, Palette.AmberLit);
        painter.Hint(Controls.Actions.Shown(GameKeys.Build).Cap(), Words("PutUp"), box.Left, line);
    }

    /// <summary>The title of a task under way that will bring him such a thing, or as large a bag, so that he needn't learn to make it.</summary>
    private static string? TaskWith(InventoryItemBase thing)
    {
        // Zero for what adds no slots. The test for more than zero below then keeps such a thing
        // from matching any bag at all, while a bag of 8 slots is matched by one of 10.
        double room = (thing as EquippableInventoryItem)?.extendBySlots ?? 0;
        return QuestBook.Stories.FirstOrDefault(story => story.Running is { State: QuestState.Active } && story.Things.OfType<QuestBox>()
            .Any(box => box.Ahead.Any(find => find.ID == thing.ID || room > 0 && find is EquippableInventoryItem bag && bag.extendBySlots >= room)))?.Definition.Title;
    }

    /// <summary>Another one would find no place at home.</summary>
    private static bool IsEnough(CraftingBlueprint piece) => piece is { isLimitedCount: true, resultItem: { } made }
        && GameManager.Instance?.BuildingDataModel is { } home && home.GetCountBuildedBlueprint(piece) + HomeStock.Count(made.ID) >= piece.maxCount;

    /// <summary>Where those are that the hero doesn't have on him.</summary>
    private static string? Kept(uint item)
    {
        // What is out of reach is named first, and only without it the boxes. Null means that
        // there is nothing to say, and PaintSheet leaves it out.
        if (HomeStock.OutOfReach(item) is > 0 and var atHome) return Words("AtHome", atHome);
        if (HomeStock.Stored(item) is not (> 0 and var stored)) return null;
        return HomeStock.BoxWith(item) is { } box ? Words("InBox", stored, box) : Words("InBoxes", stored, BoxUI.Listed(HomeStock.BoxesWith(item), most: 1));
    }

    private void PaintSheet(Painter painter, SKRect box)
    {
        if (shown == null) return;
        painter.Measured(shown, SKRect.Create(box.MidX - 120, box.Top + 24, 240, 240));
        uint standing = Standing(Book.shownBlueprint);
        // Adds up what is carried, stored, in use and standing, so a thing put up in a room still
        // counts as owned.
        uint owned = InventoryManager.GetItemCount(shown.ID) + HomeStock.Stored(shown.ID) + InventoryManager.CountInUse(shown.ID) + standing;
        painter.Text(Words("Owned", owned), box.Left + 26, box.Top + 54, TextStyle.Caption, Palette.Chalk);
        // OfType drops the nulls, so a comma appears only between two real statements.
        string where = string.Join(", ", new[] { standing > 0 ? Words("Standing", standing) : null, Kept(shown.ID) }.OfType<string>());
        if (where.Length > 0)
            painter.Paragraph(InterfaceAssets.Typesetter.Set(where, TextStyle.Key, BesideTheDrawing),
                SKRect.Create(box.Left + 26, box.Top + 64, BesideTheDrawing, 60), Palette.Chalk);
        if (shown.rarity is { ID: >= 1 and <= 5 } tier)
            painter.Text($"{Words("Tiers")} {tier.name}", box.Right - 26, box.Top + 54, TextStyle.Caption, Palette.Chalk, Align.Right);
    }
}
