namespace Tavrel.Content.Commerce;

/// <summary>What stands in the store's lists: the tile of a pack, and the row of a mail.</summary>
internal static class StoreTiles
{
    public static readonly Vector2 Size = new(250, 372), MailSize = new(647, 112);
    private const float Margin = 12, Cell = 56;
    private const int Cells = 3;

    public static void Put(SceneObject grid, string key)
    {
        var pack = StorePacks.Instance.packs[key];
        PackForm form;
        if (StorePacks.first_aid_packs.Contains(key)) form = PackForm.first_aid;
        else if (StorePacks.second_chance_packs.Contains(key)) form = PackForm.second_chance;
        else form = PackForm.normal;
        var root = new SceneObject(key, grid);
        root.SetActive(false); // it is shown with everything set
        PackTile tile;
        if (PackTables.IsLootBox(pack)) tile = root.Add<StoreLootBoxPreview>();
        else if (pack.pack.Count > 1 && form == PackForm.normal) tile = root.Add<StoreBoxPreview>();
        else tile = root.Add<StoreItemPreview>(single => single.packForm = form);
        tile.packID = key;
        Furnish(tile);
        root.Add<Tooltip>(tip => tip.Text = pack.description);
        root.SetActive(true);
    }

    public static void PutWheel(SceneObject grid)
    {
        var tile = grid.Put<Surface>("SecretBox", inset => inset.Kind = SurfaceKind.Inset);
        tile.Put<CustomGraphic>("Drum", drum => drum.Draw = (painter, box) => StorePopups.PaintWheel(painter, box, 12)).Area.At(25, 72, 200, 200);
        PutName(tile).Term = "Store/Wheel";
        PutButton(tile).Object.Add<SecretBoxTimer>().Object.Need<Button>().Clicked = StoreSecretBox.OpenSecretBox;
    }

    public static SceneObject Offer()
    {
        var root = new SceneObject("OfferPreview");
        var card = root.Add<OfferPreview>();
        Furnish(card);
        card.discountText = PutNote(card, "Discount", Side.Left, Palette.Good);
        card.packIcon.Area.At(Margin, 92, Size.X - 2 * Margin, 138); // below the discount and the countdown
        return root;
    }

    public static SceneObject Mail()
    {
        var root = new SceneObject("MailItem");
        root.Add<Surface>(inset => inset.Kind = SurfaceKind.Inset);
        var row = root.Add<MailItem>();
        row.icon = PutCell(row, "Item", Sizes.Slot);
        row.icon.Area.At(Margin, Margin, Sizes.Slot, Sizes.Slot);
        row.descrition = Line("Name", TextStyle.Heading, Palette.Bone, 18, 116, 330);
        row.number = Line("Number", TextStyle.Count, Palette.AmberLit, 60, 116, 90);
        row.timer = Line("Timer", TextStyle.Caption, Palette.Dust, 60, 206, 90);
        row.message = Line("Full", TextStyle.Caption, Palette.Bad, 60, 296, 160);
        row.message.Term = "Store/MailFull";
        row.takeButton = row.Put<Button>("Take", button => { button.Term = "Store/Take"; button.Icon = "take"; });
        row.takeButton.Area.Place(Side.Right, -20, 0, 160, Sizes.Button);
        return root;

        Label Line(string name, TextStyle style, SKColor color, float top, float left, float width)
        {
            var label = row.Put<Label>(name, label => { label.Style = style; label.Color = color; label.Alignment = Side.Left; });
            label.Smallest = 15;
            label.Area.At(left, top, width, 32);
            return label;
        }
    }

    public static Item PutCell(Component parent, string name, float size)
    {
        var slot = parent.Put<Slot>(name, slot => slot.TakesFocus = false);
        slot.Area.Size = new(size);
        return slot.Object.Add<Item>();
    }

    private static void Furnish(PackTile tile)
    {
        tile.Object.Add<Surface>(inset => inset.Kind = SurfaceKind.Inset);
        tile.packIcon = tile.Put<PackPicture>("Picture");
        tile.packIcon.Area.At(Margin, 60, Size.X - 2 * Margin, 166);
        tile.packName = PutName(tile);
        tile.note = PutNote(tile, "Note", Side.Right, Palette.AmberLit);
        var cells = tile.Put<Row>("Cells", row => { row.Spacing = 4; row.Alignment = Side.Center; });
        cells.Pack();
        cells.Area.At(Margin, 238, Size.X - 2 * Margin, Cell);
        tile.slots = [.. Enumerable.Range(1, Cells).Select(number => PutCell(cells, $"Cell {number}", Cell))];
        tile.restNumber = tile.Put<Label>("Rest",
            label => { label.Style = TextStyle.Count; label.Color = Palette.Dust; label.Alignment = Side.Center; });
        tile.restNumber.Area.At(Size.X - 38, 238, 34, Cell);
        tile.buyButton = PutButton(tile);
    }

    private static Label PutName(Component tile)
    {
        var name = tile.Put<Label>("Name", label => { label.Style = TextStyle.Heading; label.Alignment = Side.Center; label.Smallest = 15; });
        name.Area.At(Margin, Margin, Size.X - 2 * Margin, 36);
        return name;
    }

    private static Label PutNote(Component tile, string name, Vector2 side, SKColor color)
    {
        var note = tile.Put<Label>(name, label => { label.Style = TextStyle.Count; label.Color = color; label.Alignment = side; });
        note.Area.At(2 * Margin, 64, Size.X - 4 * Margin, 26);
        return note;
    }

    private static Button PutButton(Component tile)
    {
        var button = tile.Put<Button>("Buy", button => button.IgnoresSecondClick = true);
        button.Area.Place(Side.Bottom, 0, Margin + 2, Size.X - 2 * Margin - 4, Sizes.Button);
        return button;
    }
}
