/*
 * Builds the store's popups in code and registers a factory for each under the template key of its
 * type. Add makes the empty popup with its panel, then a fill method lays out the controls and
 * stores them in the popup's fields, through which the popup class works them. FillPack is the
 * common layout of boxes, loot boxes and offers; FillOffer shifts it and adds to it. PaintWheel
 * draws the drum for a given angle, and the callback set in FillWheel keeps the prize cells in
 * step with it.
 */
namespace Tavrel.Content.Commerce;

/// <summary>The popups of the store: a pack, a loot box, a choice of sizes, an offer, the wheel, and notices.</summary>
[ContentModule]
internal static class StorePopups
{
    /// <summary>
    /// PictureSize is a width; the pictures are 392 high, a number repeated in FillPack and
    /// FillOffer that must change in both.
    /// </summary>
    private const float Left = Gap.Inside, Top = 100, PictureSize = 300, WheelSize = 560, WheelCell = 84;

    /// <summary>What lies in the drum.</summary>
    private static readonly string[] mail =
        ["parcel", "sealed-letter", "stamp-sheet", "small-parcel", "sealed-letter", "parcel", "stamp-sheet", "small-parcel"];

    /// <summary>
    /// The widths given here are relied on by the fill methods: FillPreview repeats its 660, and
    /// the offer's 1152 is a pack's 852 plus PictureSize for the person beside it.
    /// </summary>
    public static void Register()
    {
        Add<StoreNotice>("Store/Notice", "info", 620, 290, (notice, panel) =>
        {
            notice.words = panel.Words("Store/Locked");
            panel.Buttons().MainButton("Understood", "Store/Understood", notice.OnClose);
        });
        Add<NotEnoughGold>("Store/NotEnoughGoldTitle", "coins", 620, 300, (popup, panel) =>
        {
            popup.description = panel.Words("Store/NotEnoughGold");
            var buttons = panel.Buttons();
            buttons.Button("Understood", "Store/Understood", popup.OnClose, Key.Escape);
            popup.buyButton = buttons.Put<Button>("BuyGold", button => button.Icon = "coins");
        });
        Add<StoreBox>("Store/Title", "container", 852, 520, (box, panel) => FillPack(box, panel, 5));
        Add<StoreLootBox>("Store/Title", "container", 852, 520, (box, panel) => FillPack(box, panel, 5));
        Add<OfferPopup>("Store/Tab6", "gift", 1152, 520, FillOffer);
        // The height is 0 because FillChoice lets the panel fit its contents.
        Add<BundleChoice>("Store/Title", "container", 800, 0, FillChoice);
        Add<SecretBoxPreview>("Store/Wheel", "rotate", 660, 420, FillPreview);
        Add<SecretBoxWheel>("Store/Wheel", "rotate", 720, 850, FillWheel);
    }

    /// <summary>A round drum with eight compartments, like the face of a franking machine. No colours of a casino.</summary>
    /// <param name="isFull">With the mail in it, instead of room for prizes.</param>
    public static void PaintWheel(Painter painter, SKRect box, float angle, bool isFull = false)
    {
        float radius = box.Width / 2;
        var canvas = painter.Canvas;
        using var paint = new SKPaint { IsAntialias = true };
        // A negative inflation shrinks: the face keeps .91 of the radius, and the rest shows as
        // the amber rim.
        var face = SKRect.Inflate(box, -radius * .09f, -radius * .09f);
        paint.Color = Palette.AmberDeep;
        canvas.DrawOval(box, paint);
        canvas.Save();
        canvas.Translate(box.MidX, box.MidY);
        // Skia turns clockwise for positive degrees, so a growing angle turns the drum
        // counter-clockwise. FillWheel subtracts the angle likewise.
        canvas.RotateDegrees(-angle);
        // The canvas turns on by 45 degrees after each slot, so everything is drawn as if at the
        // top. Eight turns make 360 and bring the canvas back to where the walls start from.
        for (int slot = 0; slot < StoreSecretBox.Slots; slot++, canvas.RotateDegrees(45))
        {
            paint.Color = slot % 2 == 0 ? Palette.Paper : Palette.Thread;
            // Skia counts from three o'clock, so -112.5 to -67.5 is a wedge centred on the top, at
            // -90.
            canvas.DrawArc(SKRect.Create(-face.Width / 2, -face.Height / 2, face.Width, face.Height), -112.5f, 45, true, paint);
            Postmark(painter, -radius * .63f, radius * .22f);
            // The slot indexes the mail directly, so that array needs an entry for every slot.
            if (isFull) painter.ItemIcon(mail[slot], SKRect.Create(-radius * .18f, -radius * .82f, radius * .36f, radius * .36f));
        }
        // Half a slot further lie the borders between the wedges, where the walls and their studs
        // belong.
        canvas.RotateDegrees(22.5f);
        for (int wall = 0; wall < StoreSecretBox.Slots; wall++, canvas.RotateDegrees(45))
        {
            painter.Box(SKRect.Create(-radius * .012f, -radius * .91f, radius * .024f, radius * .62f), Palette.Print.Fade(.7f));
            paint.Color = Palette.AmberLit;
            canvas.DrawCircle(0, -radius * .955f, radius * .022f, paint);
        }
        canvas.Restore();
        // The canvas is restored by now, so this shade at the edge stays still while the drum
        // turns. It is clear up to .8 of the face and darkens from there outwards.
        paint.Shader = SKShader.CreateRadialGradient(new(box.MidX, box.MidY), face.Width / 2,
            [SKColors.Transparent, SKColors.Transparent, Palette.Ink.Fade(.45f)], [0, .8f, 1], SKShaderTileMode.Clamp);
        canvas.DrawOval(face, paint);
        // Without this the hub below would be filled with the gradient instead of its colour.
        paint.Shader = null;
        painter.Ring(box.MidX, box.MidY, radius * .91f, radius * .02f, 1, Palette.Ink);
        paint.Color = Palette.Canvas;
        canvas.DrawCircle(box.MidX, box.MidY, radius * .3f, paint);
        painter.Ring(box.MidX, box.MidY, radius * .3f, radius * .03f, 1, Palette.Thread);
        painter.Glyph("mail", box.MidX, box.MidY, radius * .3f, Palette.AmberLit);
    }

    /// <summary>
    /// Drawn about x = 0 on the turned canvas, so it travels with its slot; a negative y lies
    /// towards the rim.
    /// </summary>
    private static void Postmark(Painter painter, float y, float radius)
    {
        var ink = Palette.RedPencil.Fade(.4f);
        // The second ring is .74 of the first: .22 of the drum's radius, then about .163.
        for (int ring = 0; ring < 2; ring++, radius *= .74f)
            painter.Frame(SKRect.Create(-radius, y - radius, 2 * radius, 2 * radius), ink, radius * .06f, radius);
    }

    /// <summary>
    /// The popup is built when the factory runs, not at registration. The fill method needs the
    /// Panel that Popup.Make has put on the same object.
    /// </summary>
    private static void Add<T>(string term, string icon, float width, float height, Action<T, Panel> fill) where T : ExitStorePopup, new() =>
        Catalogue.Add(ExitStorePopup.TemplateOf<T>(), () =>
        {
            var popup = Popup.Make<T>(typeof(T).Name, term, icon, width, height);
            fill(popup, popup.Object.Need<Panel>());
            return popup.Object;
        });

    /// <summary>
    /// Fills the fields that PackPopup declares, so it must run before anything that touches
    /// buyButton. Left moves the whole layout sideways; the number of columns sets the width of the
    /// text, the cells and the button alike.
    /// </summary>
    private static void FillPack(PackPopup popup, Panel panel, int columns, float left = Left)
    {
        float right = left + PictureSize + 24, width = Sizes.Slots(columns);
        PutSlip(panel);
        var picture = panel.Put<CustomGraphic>("Frame");
        StoreTiles.Print(picture);
        picture.Area.At(left, Top, PictureSize, 392);
        popup.packIcon = picture.Put<PackPicture>("Picture");
        popup.packIcon.IsPrinted = true;
        // The 60 above and below keep the picture clear of the note, which ends at 56, and of the
        // offer's corner labels, which begin at 350.
        popup.packIcon.Area.Fill(8, 60, 8, 60);
        popup.note = picture.Put<Label>("Note",
            label => { label.Style = TextStyle.Figure; label.Color = Palette.RedPencil; label.Alignment = Side.Right; });
        popup.note.Area.At(16, 8, PictureSize - 32, 48);
        popup.packDescription = panel.Put<Label>("Description",
            label => { label.Size = 20; label.Wraps = true; label.Alignment = Side.TopLeft; label.Color = Palette.Print; });
        popup.packDescription.Area.At(right, Top + 4, width, 110);
        var grid = panel.Put<Grid>("Cells", grid => grid.Columns = columns);
        grid.Area.At(right, Top + 124, width, Sizes.Slots(2));
        // Two rows of cells, so five columns give ten slots; their names count from 1, their
        // indexes from 0.
        popup.slots = [.. Enumerable.Range(1, 2 * columns).Select(number => StoreTiles.PutCell(grid, $"Cell {number}", Sizes.Slot))];
        foreach (var cell in popup.slots) cell.face.IsPrinted = true;
        popup.buyButton = MainButton(panel, "BuyPack");
        // Measured up from the foot of the picture, so that both end on one line.
        popup.buyButton.Area.At(right, Top + 392 - Sizes.Button, width, Sizes.Button);
    }

    /// <summary>The order form, on the panel as on a clipboard.</summary>
    private static void PutSlip(Panel panel)
    {
        var slip = panel.Put<Surface>("Slip", slip => slip.Kind = SurfaceKind.Letter);
        // FillChoice gives the panel a Column, which would otherwise stack the slip among the rows
        // instead of leaving it behind them.
        slip.Area.Fill(14, Top - 14, 14, 14).IgnoresLayout = true;
    }

    /// <summary>
    /// The pack moves right by PictureSize, and the person takes the space this frees, less 12 as a
    /// gap.
    /// </summary>
    private static void FillOffer(OfferPopup popup, Panel panel)
    {
        FillPack(popup, panel, 5, Left + PictureSize);
        popup.buyButton.Action = ""; // it comes unasked, and the key that closes the other popups must not buy
        popup.characterPicture = panel.Put<Picture>("Character", picture => { picture.Style = PictureStyle.Person; picture.KeepsAspect = true; });
        popup.characterPicture.Area.At(Left, Top, PictureSize - 12, 392);
        popup._timer = Corner("Timer", Side.Right);
        popup.fullPrice = Corner("FullPrice", Side.Left);
        popup.fullPrice.Term = "Store/Before";

        Label Corner(string name, Vector2 side)
        {
            // Both labels get the same strip at the foot of the pack's picture and are kept apart
            // by their alignment alone, so long texts would meet.
            var label = panel.Put<Label>(name, label => { label.Style = TextStyle.Count; label.Color = Palette.Print; label.Alignment = side; });
            label.Area.At(Left + PictureSize + 16, Top + 350, PictureSize - 32, 30);
            return label;
        }
    }

    private static void FillChoice(BundleChoice choice, Panel panel)
    {
        panel.Area.FitsHeight = true;
        panel.Object.Add<Column>(column => { column.Padding = new(Left, Top, Left, Left); column.Spacing = 14; column.StretchesHeight = false; });
        // The close button keeps its own place; the Column would treat it as another row.
        panel.Object.Child("Close")!.Area().IgnoresLayout = true;
        PutSlip(panel);
        choice.descriptionPack = panel.Put<Label>("Description", label => { label.Color = Palette.Print; label.Wraps = true; });
        var grid = panel.Put<Grid>("Options", grid => { grid.Columns = 3; grid.CellSize = new(238, 250); grid.Spacing = new(15); });
        // One option per entry of second_chance_packs, added to infoItems in the same order, so an
        // index means the same in both.
        for (int i = 0; i < StorePacks.second_chance_packs.Length; i++)
        {
            var option = grid.Put<CustomGraphic>("Option");
            StoreTiles.Print(option);
            var picture = option.Put<PackPicture>("Picture", picture => picture.IsPrinted = true);
            // The 76 at the bottom leaves room for the buy button, which stands 14 above the edge
            // of the option.
            picture.Area.Fill(12, 30, 12, 76);
            var button = option.Put<Button>("Buy", button => button.IgnoresSecondClick = true);
            button.Area.Place(Side.Bottom, 0, 14, 210, Sizes.Button);
            choice.infoItems.Add(new(option.Object, picture, Figure("Number", Side.Right, Palette.Print),
                Figure("Discount", Side.Left, Palette.RedPencil), button));

            Label Figure(string name, Vector2 side, SKColor color)
            {
                var label = option.Put<Label>(name, label => { label.Style = TextStyle.Heading; label.Color = color; label.Alignment = side; });
                label.Area.At(14, 8, 210, 32);
                return label;
            }
        }
    }

    private static void FillPreview(SecretBoxPreview preview, Panel panel)
    {
        panel.Words("Store/WheelWords", end: 216);
        // The words end at 216, so the prizes follow 4 below them.
        StoreTiles.PutRarePrizes(panel, Sizes.Slot, spacing: 12).Area.At(Left, 220, 660 - 2 * Left, Sizes.Slot);
        preview.freeButton = MainButton(panel, "Free");
        preview.freeButton.Area.Place(Side.Bottom, 0, Left, 660 - 2 * Left, Sizes.Button);
        preview.freeButton.Object.Add<SecretBoxTimer>();
    }

    private static void FillWheel(SecretBoxWheel wheel, Panel panel)
    {
        var drum = panel.Put<CustomGraphic>("Drum");
        // The drum starts 134 below the panel's top. The pointer, 52 high from 86, ends at 138 and
        // so reaches 4 into it.
        drum.Area.Place(Side.Top, 0, -Top - 34, WheelSize, WheelSize);
        wheel.wheelItems = [.. Enumerable.Range(1, StoreSecretBox.Slots).Select(number => StoreTiles.PutCell(drum, $"Prize {number}", WheelCell))];
        panel.Put<Picture>("Pointer", pointer => { pointer.Image = "down"; pointer.Color = Palette.Bone; })
            .Area.Place(Side.Top, 0, -Top + 14, 52, 52);
        // Nothing here sets an angle or places the cells until this is called, so the wheel has to
        // call it once before it is seen, and again for every change of angle.
        wheel.turned = angle =>
        {
            // The painter closes over the angle of this call, so it is replaced each time and the
            // drum redrawn.
            drum.Draw = (painter, box) => PaintWheel(painter, box, angle);
            drum.Redraw();
            foreach (var (slot, cell) in wheel.wheelItems.Index())
            {
                // Sine goes across and cosine up, so 0 degrees is the top: at angle 90, slot 2
                // gives 2 * 45 - 90 = 0 and stands under the pointer. The cells are moved but not
                // turned, which keeps their icons upright.
                var (x, y) = MathF.SinCos((slot * 45 - angle) * Euler.Degree);
                cell.Area.Place(Side.Center, x * WheelSize * .34f, y * WheelSize * .34f, WheelCell, WheelCell);
            }
        };
        wheel.prizeText = panel.Put<Label>("Prize", label => { label.Style = TextStyle.Heading; label.Alignment = Side.Center; });
        wheel.prizeText.Area.Place(Side.Bottom, 0, Left + Sizes.Button + 18, 640, 40);
        wheel.button = MainButton(panel, "Turn");
        wheel.button.Area.Place(Side.Bottom, 0, Left, 360, Sizes.Button);
    }

    /// <summary>
    /// Shared by the buttons that buy, open or turn. A second click is ignored, so that one
    /// intention does not count twice; FillOffer takes the action away again.
    /// </summary>
    private static Button MainButton(Panel panel, string name) => panel.Put<Button>(name, button =>
    {
        button.Kind = ButtonKind.Main;
        button.Action = GameKeys.Interact;
        button.IgnoresSecondClick = true;
    });
}
