/*
 * Fills the repair, upgrade and modification windows. Register gives ServiceWindows a filler for
 * each, and the filler creates the controls on the panel and stores them in the window's fields,
 * through which the window reaches them later. All three fillers start with PutList; repair and
 * upgrade go on with PutChosen, while modification sets a bench in the same place. The fields left
 * and inner measure the right-hand column for all of them. Several control names also end a text
 * key, so renaming such a control changes the text it looks up.
 */
namespace Tavrel.Content.Workshop;

/// <summary>The windows that work on the hero's weapons and clothes: a list at the left, the chosen item at the right.</summary>
[ContentModule]
internal static class GearScreens
{
    private const int Columns = 4;
    private const float Top = SidePanels.Top, Rim = 8, Width = 1240, Height = 760;
    /// <summary>
    /// These come from a method call and so cannot be constants. Static fields are set in the order
    /// they are written, so left has to stand before inner, which would otherwise be reckoned from
    /// a left of 0.
    /// </summary>
    private static readonly float left = Gap.Inside + Sizes.Slots(Columns) + 40, inner = Width - left - Gap.Inside;

    public static void Register()
    {
        // The size passed here has to be the Width and Height that the fillers measure with, since
        // the column's width and the list's height are derived from them.
        ServiceWindows.Register<RepairKitUI>("RepairKit", "Inventory/Repair_Title", "repair", new(Width, Height), FillRepairKit);
        ServiceWindows.Register<UpgradeUI>("Upgrade", "Upgrade/Title", "level-up", new(Width, Height), FillUpgrade);
        ServiceWindows.Register<ModificationWindowUI>("Modification", "Modification/Title", "gun", new(Width, Height), FillModification);
    }

    /// <summary>
    /// Fills the left column and hands the window two things: the grid object as the container of
    /// the list, and the paragraph with the words for an empty one.
    /// </summary>
    private static void PutList(GearListWindow window, Panel panel, string nothingTerm)
    {
        var scroll = panel.Put<ScrollView>("List");
        // The view begins one Rim further left and higher than the slots, and the grid's padding
        // moves them back to Gap.Inside and Top. That leaves a margin of 8 around the slots inside
        // the view. The height leaves a strip below, tall enough for a button with a gap on both
        // sides; the modification window puts its Back button there.
        scroll.Area.At(Gap.Inside - Rim, Top - Rim, Sizes.Slots(Columns) + 3 * Rim, Height - Top - Sizes.Button - 2 * Gap.Inside);
        scroll.Content.FitsHeight = true;
        window.container = scroll.Content.Object.Add<Grid>(grid => { grid.Columns = Columns; grid.Padding = new(Rim); }).Object;
        window.nothingListed = panel.Paragraph("Nothing", SKRect.Create(Gap.Inside, Top + 8, Sizes.Slots(Columns), 200), nothingTerm);
    }

    /// <returns>The slip on which the chosen item stands with its figures.</returns>
    private static Surface PutChosen(GearServiceWindow window, Panel panel)
    {
        var chosen = panel.Put<Surface>("Chosen", slip => slip.Kind = SurfaceKind.Slip);
        chosen.Area.At(left, Top, inner, 240);
        window.itemIcon = chosen.Put<Picture>("Icon", icon => icon.Style = PictureStyle.Item);
        window.itemIcon.Area.At(24, 24, 192, 192);
        window.itemName = chosen.Text("Name", TextStyle.Title, SKRect.Create(240, 22, inner - 264, 44));
        // Two columns of 244 take 488. PutStat lays out its row for this cell size, so the two
        // have to change together.
        var stats = chosen.Put<Grid>("Stats", grid => { grid.Columns = 2; grid.CellSize = new(244, 36); });
        stats.Area.At(240, 88, inner - 264, 130);
        window.statContainer = stats.Object;
        // The window gets the method itself, not a finished row, and can call it with a parent
        // whenever it needs another row.
        window.statPrefab = PutStat;
        return chosen;
    }

    /// <summary>
    /// Makes one row of the figures: icon, name, then a value aligned right that ends at 222,
    /// within the 244 of the cell. The icon and the texts are left empty for the window to fill.
    /// </summary>
    private static RepairStat PutStat(SceneObject parent) => new SceneObject("Stat", parent).Area().Object.Add<RepairStat>(row =>
    {
        row.statIcon = row.Put<Picture>("Icon", icon => icon.Color = Palette.Dust);
        row.statIcon.Area.At(0, 3, 26, 26);
        row.statName = row.Text("Name", TextStyle.Body, SKRect.Create(36, 0, 142, 32));
        row.statName.Color = Palette.Dust;
        row.statValue = row.Text("Value", TextStyle.Count, SKRect.Create(160, 0, 62, 32));
        row.statValue.Alignment = Side.Right;
    });

    private static void FillRepairKit(RepairKitUI window, Panel panel)
    {
        PutList(window, panel, "RepairKit/Nothing");
        var chosen = PutChosen(window, panel);
        // Both emblems are placed in the same corner of the slip, so they would cover each other
        // if shown together.
        window.weaponBackground = Emblem("blade");
        window.armorBackground = Emblem("armour");

        var readings = new SceneObject("Readings", panel.Object).Area().At(left, Top + 260, inner, 190);
        // Two columns with 40 between them: twice half plus 40 is inner again.
        float half = (inner - 40) / 2;
        // The window receives the readings by position, so this order matters and differs from the
        // order on the screen. There the left column is the present state and the right one the
        // state after the repair, with what is lost on the second line of each.
        window.readings =
        [
            Reading("LostNow", 0, 1, Palette.Bad), Reading("Now", 0, 0, Palette.Amber),
            Reading("LostAfter", 1, 1, Palette.Bad), Reading("After", 1, 0, Palette.Good),
        ];
        window.restoreDescription = panel.Paragraph("Restores", SKRect.Create(left, Top + 440, inner, 32));
        window.restoreDescription.Color = Palette.Bone;
        window.loseDescription = panel.Paragraph("Costs", SKRect.Create(left, Top + 476, inner, 60));

        window.repairKitSlot = panel.Put<Slot>("RepairKitContainer", slot => slot.TakesFocus = false);
        window.repairKitSlot.Area.Place(Side.BottomRight, -Gap.Inside - 316, Gap.Inside, 72, 72);
        window.repairButton = panel.MainButton("RepairButton", "Inventory/Repair_Button", "repair");
        window.repairAudioClip = Audio.Info("hammer-nail");

        SceneObject Emblem(string icon)
        {
            var emblem = chosen.Put<Picture>(icon, picture => { picture.Image = icon; picture.Color = Palette.Thread; });
            return emblem.Area.Place(Side.BottomRight, -18, 18, 40, 40).Object;
        }

        (Gauge, Label) Reading(string name, int column, int row, SKColor color)
        {
            // Name and percentage share this box, one at the left and one at the right. In row 1
            // the box spans 84 to 116 and its gauge 122 to 140, which still fits the 190 of the
            // readings.
            var box = SKRect.Create(column * (half + 40), row * 84, half, 32);
            readings.Text(name, TextStyle.Overline, box, "RepairKit/" + name).Color = Palette.Dust;
            var percent = readings.Text(name + "Percent", TextStyle.Count, box);
            percent.Alignment = Side.Right;
            var gauge = readings.Put<Gauge>(name + "Gauge", gauge => { gauge.Color = color; gauge.Marks = 10; });
            gauge.Area.At(box.Left, box.Bottom + 6, half, 18);
            return (gauge, percent);
        }
    }

    private static void FillUpgrade(UpgradeUI window, Panel panel)
    {
        PutList(window, panel, "Upgrade/Nothing");
        PutChosen(window, panel);
        panel.Paragraph("Reason", SKRect.Create(left, Top + 264, inner, 120), "Upgrade/NotOffered");
        // The window is given no reference to this button or to the paragraph above it, so both
        // stay as they are set here.
        panel.MainButton("UpgradeButton", "Upgrade/Button", "level-up").IsUsable = false;
    }

    /// <summary>
    /// Has no slip from PutChosen: the bench takes its place and is taller, 400 instead of 240, to
    /// hold the model and the row of slots.
    /// </summary>
    private static void FillModification(ModificationWindowUI window, Panel panel)
    {
        PutList(window, panel, "Modification/NoWeapons");
        var bench = panel.Inset("Bench", SKRect.Create(left, Top, inner, 400));
        window.repairItemName = bench.Text("Name", TextStyle.Title, SKRect.Create(24, 14, inner - 48, 44));
        window.cameraForVisual = bench.Put<ModelView>("Model");
        window.cameraForVisual.Area.At(24, 60, inner - 48, 224);
        var slots = bench.Put<Row>("Slots", row => { row.Spacing = 14; row.Alignment = Side.Center; });
        slots.Pack();
        slots.Area.Place(Side.Bottom, 0, 16, inner - 48, Sizes.Slot);
        // The slots enter window.slots in the order of sequenceSlots, so an index means the same
        // place in both. The place's name also ends the key of the tooltip.
        foreach (var place in SettingsForModificationWindow.sequenceSlots)
        {
            var slot = slots.Put<Slot>($"{place}", slot => slot.Area.Size = new(Sizes.Slot));
            slot.Object.Add<Tooltip>(tip => tip.Text = $"Modification/Slot{place}");
            window.slots.Add(slot.Object.Add<UI_ModificationSlot>());
        }

        // The first row starts 16 below the bench and the others follow at steps of 36: 416, 452,
        // 488 and 524 below Top. The window gets them in this order.
        foreach (var (index, stat) in new[] { "Range", "Speed", "Damage", "Durability" }.Index())
            window.statRows.Add(PutStatRow(panel, stat, Top + 416 + index * 36));

        window.chooseWeaponButton = panel.MainButton("Modify", "Modification/Choose", "gun");
        window.installModButton = panel.MainButton("Install", "Modification/Install", "repair");
        window.backToChoseWeapon = SidePanels.Button(panel, "Back", "Modification/Back", "left", GameKeys.MoveItem, () => { });
        // Fills the strip that PutList keeps free under the list, at the width of the slots.
        window.backToChoseWeapon.Area.Place(Side.BottomLeft, Gap.Inside, Gap.Inside, Sizes.Slots(Columns), Sizes.Button);
        window.settings = new()
        {
            weaponModificationSlotDisable = ["gun", "sun", "eye", "gear", "armour", "blade"],
            greenColor = Palette.Good, redColor = Palette.Bad,
            clipChooseWeapon = Audio.Clip("item-take-metal"), clipShowWeapons = Audio.Clip("tab"), clipShowModifications = Audio.Clip("drawer"),
            clipChooseModification = Audio.Clip("slot-drop"), clipCancelModification = Audio.Clip("slot-lift"),
            clipnIstallModification = Audio.Clip("reload-pistol"),
        };
    }

    /// <summary>
    /// Lays out one line as name, base, change, arrow and result, starting at 0, 290, 400, 510 and
    /// 560. StatRow takes the arrow last, as an object and not as a picture, so the order of its
    /// arguments is not the order on the screen.
    /// </summary>
    private static ModificationWindowUI.StatRow PutStatRow(Panel panel, string stat, float top)
    {
        var row = new SceneObject(stat, panel.Object).Area().At(left + 24, top, inner - 48, 32);
        row.Text("Name", TextStyle.Body, SKRect.Create(0, 0, 280, 32), "Modification/" + stat).Color = Palette.Dust;
        var arrow = row.Put<Picture>("Line", line => { line.Image = "right"; line.Color = Palette.Thread; });
        arrow.Area.At(510, 6, 20, 20);
        var change = Figure("Change", 400);
        change.Color = Palette.Dust;
        return new(Figure("Base", 290), change, Figure("Result", 560), arrow.Object);

        Label Figure(string name, float x) => row.Text(name, TextStyle.Count, SKRect.Create(x, 0, 100, 32));
    }
}
