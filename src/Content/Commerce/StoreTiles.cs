/*
 * Builds the scene objects of the store in code: pack tiles, offers, a plain card, mail rows and
 * the panel of the prize wheel. Put and Offer pass their component to Furnish, which lays a card
 * out from its top and bottom edges and leaves the height between to the picture. The contents
 * come from PutRow as one row or from PutList as five lines, by the height of the card. Item cells
 * come from PutCell, and the component that owns the tile, row or prizes keeps them. Nothing here
 * holds state between calls.
 */
namespace Tavrel.Content.Commerce;

/// <summary>What stands in the store's lists: the tile of a pack, and the row of a mail.</summary>
internal static class StoreTiles
{
    /// <summary>
    /// Mail does not read this size but places its parts by fixed numbers that fit it: its lowest
    /// line of text ends at 76 + 32 = 108 of the 112.
    /// </summary>
    public static readonly Vector2 MailSize = new(566, 112);
    /// <summary>
    /// Head is where the picture starts, 12 + 34 + 50 = 96 from the top, below the name and the
    /// description. Foot is what the button takes at the bottom: its own height and 20 more.
    /// </summary>
    private const float Margin = 12, Cell = 56, Words = 50, Head = Margin + 34 + Words, Foot = Margin + Sizes.Button + 8;
    private const int Cells = 5;

    /// <summary>A card so tall lists what is in the pack, a line for each thing.</summary>
    private const float TallCard = 600;

    public static void Put(SceneObject grid, string key, Vector2 size)
    {
        var pack = StorePacks.Instance.packs[key];
        PackForm form;
        // The first list that holds the key decides, so a key in both counts as first aid.
        if (StorePacks.first_aid_packs.Contains(key)) form = PackForm.first_aid;
        else if (StorePacks.second_chance_packs.Contains(key)) form = PackForm.second_chance;
        else form = PackForm.normal;
        var root = new SceneObject(key, grid);
        root.SetActive(false); // it is shown with everything set
        PackTile tile;
        // A loot box is picked out first, whatever its form. The box preview is for normal packs
        // of more than one entry, so a first aid pack with three entries still gets the item
        // preview, the one kind that is told its form.
        if (PackTables.IsLootBox(pack)) tile = root.Add<StoreLootBoxPreview>();
        else if (pack.pack.Count > 1 && form == PackForm.normal) tile = root.Add<StoreBoxPreview>();
        else tile = root.Add<StoreItemPreview>(single => single.packForm = form);
        tile.packID = key;
        Furnish(tile, size);
        root.SetActive(true);
    }

    /// <summary>The drum stands open on the left of the letterbox.</summary>
    public static void PutWheel(Panel panel, float width)
    {
        // The heights below follow from size: the drum fills 104 to 384, the words 400 to 510 and
        // the prizes 520 to 588. A larger drum pushes words and prizes down, but not the button,
        // which hangs on the bottom edge.
        const float size = 280, cell = 68;
        float inner = width - 2 * Gap.Inside;
        panel.Put<CustomGraphic>("Drum", drum => drum.Draw = (painter, box) => StorePopups.PaintWheel(painter, box, 12, isFull: true))
            .Area.At((width - size) / 2, 104, size, size);
        var words = panel.Put<Label>("Words", label => { label.Term = "Store/WheelWords"; label.Wraps = true; label.Color = Palette.Dust; });
        words.Alignment = Side.TopLeft;
        words.Area.At(Gap.Inside, 120 + size, inner, 110);
        PutRarePrizes(panel, cell, spacing: 8).Area.At(Gap.Inside, 240 + size, inner, cell);
        var turn = panel.Put<Button>("Buy", button => { button.IgnoresSecondClick = true; button.Action = GameKeys.Interact; });
        turn.Area.Place(Side.Bottom, 0, Gap.Inside, inner, Sizes.Button);
        turn.Object.Add<SecretBoxTimer>();
        turn.Clicked = StoreSecretBox.ShowAds;
    }

    /// <summary>
    /// Returns the row without a place, so the caller must give it an area, as PutWheel does.
    /// </summary>
    public static Row PutRarePrizes(Panel panel, float size, float spacing)
    {
        var row = panel.Put<Row>("Rare", row => { row.Spacing = spacing; row.Alignment = Side.Center; });
        row.Pack();
        // The cells are children of the row, and the component on the same object holds them in
        // order, Rare 1 first.
        row.Object.Add<RarePrizes>(prizes =>
            prizes.rareItems = [.. Enumerable.Range(1, 5).Select(number => PutCell(row, $"Rare {number}", size))]);
        return row;
    }

    /// <summary>
    /// The object has no parent yet, so the caller has to put it into a list.
    /// </summary>
    public static SceneObject Offer(Vector2 size)
    {
        var root = new SceneObject("OfferPreview");
        var card = root.Add<OfferPreview>();
        Furnish(card, size);
        // Shares the strip over the picture with the note from Furnish: this one is aligned to the
        // left, the note to the right.
        card.discountText = PutNote(card, "Discount", Side.Left, size);
        return root;
    }

    /// <summary>A card among the offers that sells nothing.</summary>
    public static SceneObject Card(string name, string term)
    {
        var root = new SceneObject(name);
        Print(root.Add<CustomGraphic>());
        // Need finds the graphic added just above, so these two steps cannot change places.
        PutWords(root.Need<CustomGraphic>(), "Name", TextStyle.Heading, Margin, 34, 400).Term = term;
        return root;
    }

    public static SceneObject Mail()
    {
        var root = new SceneObject("MailItem");
        // One rectangle serves the drawn parcel and the item's cell, so the two stay together when
        // it is moved.
        var stamp = SKRect.Create(Margin, Margin, Sizes.Slot, Sizes.Slot);
        root.Add<CustomGraphic>(parcel => parcel.Draw = (painter, box) => MailPictures.DrawParcel(painter, box, stamp));
        var row = root.Add<MailItem>();
        row.icon = PutCell(row, "Item", Sizes.Slot);
        row.icon.Area.At(stamp.Left, stamp.Top, stamp.Width, stamp.Height);
        row.icon.face.IsPrinted = true;
        // Starts at 258, just where the timer ends: 118 + 60 for the number, then 80 for the
        // timer. It lets the pointer through to what lies under it.
        var mark = row.Put<CustomGraphic>("Postmark", mark => { mark.Draw = MailPictures.DrawPostmark; mark.TakesPointer = false; });
        mark.Area.At(258, 54, 124, 44);
        row.descrition = Line("Name", TextStyle.Heading, Palette.Print, 16, 118, 256);
        row.number = Line("Number", TextStyle.Count, Palette.Print, 48, 118, 60);
        row.timer = Line("Timer", TextStyle.Caption, Palette.RedPencil, 48, 178, 80);
        row.message = Line("Full", TextStyle.Caption, Palette.RedPencil, 76, 118, 256);
        row.message.Term = "Store/MailFull";
        row.takeButton = row.Put<Button>("Take", button => { button.Term = "Store/Take"; button.Icon = "take"; });
        row.takeButton.Area.Place(Side.Right, -20, 0, 160, Sizes.Button);
        return root;

        // Uses the row of the method around it, so it can be called only once that is added. Here
        // top comes before left, the other way round than in Area.At.
        Label Line(string name, TextStyle style, SKColor color, float top, float left, float width)
        {
            var label = row.Put<Label>(name, label => { label.Style = style; label.Color = color; label.Alignment = Side.Left; });
            label.Smallest = 15;
            label.Area.At(left, top, width, 32);
            return label;
        }
    }

    /// <summary>
    /// The cell is square and has no place of its own yet: a Row arranges it, or the caller sets
    /// it, as Mail and PutList do.
    /// </summary>
    public static Item PutCell(Component parent, string name, float size)
    {
        var slot = parent.Put<Slot>(name, slot => slot.TakesFocus = false);
        slot.Area.Size = new(size);
        return slot.Object.Add<Item>();
    }

    /// <summary>An entry of the catalogue: its name and words above, its picture and contents, and its price below.</summary>
    private static void Furnish(PackTile tile, Vector2 size)
    {
        float width = size.X - 2 * Margin;
        Print(tile.Object.Add<CustomGraphic>());
        tile.packName = PutWords(tile, "Name", TextStyle.Heading, Margin, 34, width);
        tile.description = PutWords(tile, "Description", TextStyle.Caption, Margin + 34, Words, width);
        tile.description.Wraps = true;
        tile.description.Alignment = Side.TopLeft;
        tile.description.Color = Palette.Print.Fade(.8f);
        tile.packIcon = tile.Put<PackPicture>("Picture");
        tile.packIcon.IsPrinted = true;
        // A card over 600 high gives its contents five lines of 56, so 280; one of 600 or less
        // gives them a single 56. The test must agree with the one that picks PutList or PutRow
        // below, or picture and cells would overlap.
        float contents = size.Y > TallCard ? Cells * Cell : Cell;
        // The picture gets what is left, less a gap of 4: on a card 400 high that is 400 - 96 - 56
        // - 4 = 244, less Foot. The size must be large enough to leave a height above zero.
        tile.packIcon.Area.At(Margin, Head, width, size.Y - Head - contents - Foot - 4);
        tile.note = PutNote(tile, "Note", Side.Right, size);
        tile.slots = size.Y > TallCard ? PutList(tile, size, width) : PutRow(tile, size, width);
        foreach (var cell in tile.slots) cell.face.IsPrinted = true;
        tile.restNumber = tile.Put<Label>("Rest",
            label => { label.Style = TextStyle.Count; label.Color = Palette.Print; label.Alignment = Side.Center; });
        // Stands at the right end of the row, or of the last line when the contents are a list.
        tile.restNumber.Area.At(size.X - Margin - 38, size.Y - Cell - Foot, 38, Cell);
        tile.buyButton = tile.Put<Button>("Buy", button => button.IgnoresSecondClick = true);
        tile.buyButton.Area.Place(Side.Bottom, 0, Margin, width, Sizes.Button);
    }

    private static Item[] PutRow(PackTile tile, Vector2 size, float width)
    {
        var cells = tile.Put<Row>("Cells", row => { row.Spacing = 2; row.Alignment = Side.Center; });
        cells.Pack();
        cells.Area.At(Margin, size.Y - Cell - Foot, width, Cell);
        // Keeps 68 of the width free of cells and counts 58 for each cell with its gap. A tile 300
        // wide has a width of 276, and (276 - 68) / 58 = 3.58 gives three cells; all five need a
        // width of 358.
        int places = Math.Min(Cells, (int)((width - 68) / (Cell + 2)));
        return [.. Enumerable.Range(1, places).Select(number => PutCell(cells, $"Cell {number}", Cell))];
    }

    /// <summary>Each thing with its name beside it, and a thin rule above.</summary>
    private static Item[] PutList(PackTile tile, Vector2 size, float width)
    {
        const float Left = 2 * Margin, Rest = 46;
        // The last line ends where the foot begins, at the same height as the row from PutRow.
        float top = size.Y - Foot - Cells * Cell;
        return [.. Enumerable.Range(0, Cells).Select(line =>
        {
            var cell = PutCell(tile, $"Cell {line + 1}", Cell - 4);
            cell.Area.At(Left, top + line * Cell + 2, Cell - 4, Cell - 4);
            cell.Caption = cell.Put<Label>("Name", name => { name.Style = TextStyle.Strong; name.Color = Palette.Print; name.Smallest = 14; });
            // The place is counted from the cell, not the card. Rest stays free on the right, so
            // that the last name does not run under the number of the rest.
            cell.Caption.Area.At(Cell + 8, 0, width - Cell - 8 - 2 * Margin - Rest, Cell - 4);
            cell.Put<Picture>("Rule", rule => rule.Color = Palette.Print.Fade(.18f)).Area.At(0, -2, width - 2 * Margin, 1.5f);
            return cell;
        })];
    }

    /// <summary>A thin frame on whiter paper.</summary>
    public static void Print(CustomGraphic card) => card.Draw = static (painter, box) =>
    {
        painter.Box(box, Palette.Bone.Fade(.42f), Corner.Small);
        painter.Frame(box, Palette.Print.Fade(.45f), 1.5f, Corner.Small);
    };

    private static Label PutWords(Component tile, string name, TextStyle style, float top, float height, float width)
    {
        var words = tile.Put<Label>(name, label => { label.Style = style; label.Color = Palette.Print; label.Smallest = 14; });
        words.Area.At(Margin, top, width, height);
        return words;
    }

    /// <summary>In pencil, over the picture.</summary>
    private static Label PutNote(Component tile, string name, Vector2 side, Vector2 size)
    {
        var note = tile.Put<Label>(name, label => { label.Style = TextStyle.Heading; label.Color = Palette.Print.Fade(.7f); label.Alignment = side; });
        // Starts at Head, as the picture does, and covers its top 28.
        note.Area.At(2 * Margin, Head, size.X - 4 * Margin, 28);
        return note;
    }
}
