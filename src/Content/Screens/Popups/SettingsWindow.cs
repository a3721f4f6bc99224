/*
 * Builds the settings window and hands its controls to the components that act on them. Build
 * makes the popup, then fills two halves: Sound, Picture and Game add to the same Rows on the
 * left, so the order of these calls is the order on the screen, while Keys lays out the right half
 * by itself. Controls that SettingsPopup needs are stored in its fields along the way; others go
 * to components such as SetQualityGraphics and KeySettings. Places are worked out from shared
 * constants, so changing one of them moves things in several methods.
 */
namespace Tavrel.Content.Screens;

/// <summary>Everything at a glance: sound, picture and language on the left, the keys on the right.</summary>
internal static class SettingsWindow
{
    /// <summary>
    /// The columns run from 40 to 652 and from 708 to 1320. Half adds 20 on either side, so the
    /// forms end at 672 and begin at 688, with 16 between them; widening ColumnWidth by 8 closes
    /// that gap.
    /// </summary>
    private const float Width = 1360, Height = 880, Top = 96, Margin = 40, ColumnWidth = 612, NameWidth = 212, RowHeight = 53;

    public static SceneObject Build()
    {
        var popup = Popup.Make<SettingsPopup>("Settings", "Settings/Title", "gear", Width, Height);
        popup.Object.Add<HoldsTheGame>();
        var left = new Rows(Half(popup, "General", Margin));
        Sound(left);
        Picture(left);
        Game(left, popup);
        Keys(Half(popup, "Keys", Width - Margin - ColumnWidth));

        popup.version = Caption(popup.Object, "Version", Margin, Height - 58, 200, 28);
        popup.idPlayer = Caption(popup.Object, "Id", Width - Margin - 400, Height - 58, 400, 28);
        popup.idPlayer.Alignment = Side.Right;
        MoreGames(popup);
        return popup.Object;
    }

    private static void MoreGames(SettingsPopup popup)
    {
        var row = popup.Put<Row>("MoreGames", row => row.Spacing = 8);
        // Lies between the version, which ends at 240, and the id, which begins at 920: this row
        // takes 240 to 900.
        row.Area.At(Margin + 200, Height - 60, 660, 36);
        // At most three buttons; fewer addresses give fewer, and none leaves the row empty.
        foreach (string page in StartScenes.Addresses("game").Take(3))
            row.Put<Button>("Install", button => { button.Term = "Settings/AnotherGame"; button.Kind = ButtonKind.Quiet; })
                .Object.Add<link_script>(link => link.urlFree = page);
    }

    private static void Sound(Rows rows)
    {
        rows.Heading("Settings/Hearing");
        var sound = rows.Add<Slider>("Sound", "sound");
        sound.Object.Add<SoundVolumeSettings>(volume => volume.soundSlider = sound);
        var music = rows.Add<Slider>("Music", "music");
        music.Object.Add<MusicVolumeSettings>(volume => volume.musicSlider = music);
    }

    private static void Picture(Rows rows)
    {
        rows.Heading("Settings/Picture");
        var levels = rows.Add<Row>("Quality", "eye");
        var group = levels.Object.Add<ToggleGroup>();
        // Each toggle carries its level as a number, and the enum's names form the terms, so a new
        // member also needs a term under Settings.
        foreach (var level in Enum.GetValues<PictureQuality>())
            levels.Put<Toggle>(level.ToString(), toggle =>
            {
                toggle.Kind = ButtonKind.Tab;
                toggle.Term = "Settings/" + level;
                toggle.Group = group;
            }).Object.Add<ToggleQualityParams>(choice => choice.index = (int)level);
        HudSizes(rows.Add<Row>("HudSize", "search"));
        var fullScreen = rows.Add<Toggle>("FullScreen", "screen");
        var powerSaving = rows.Add<Toggle>("PowerSaving", "energy");
        fullScreen.Term = "Settings/FullScreenHint";
        powerSaving.Term = "Settings/PowerSavingHint";
        // Comes last because it is handed the group and both switches, which have to exist by
        // then.
        rows.Parent.Add<SetQualityGraphics>(picture =>
        {
            picture.toggleGroup = group;
            picture.fullScreen = fullScreen;
            picture.powerSaving = powerSaving;
        });
    }

    private static void HudSizes(Row row)
    {
        var group = row.Object.Add<ToggleGroup>();
        // GetValues sorts by unsigned value, which would put a negative member last; Order sorts
        // by the signed one.
        foreach (var size in Enum.GetValues<HudSize.Size>().Order())
        {
            var toggle = row.Put<Toggle>($"Hud{size}", tab => { tab.Kind = ButtonKind.Tab; tab.Term = $"Settings/Hud{size}"; tab.Group = group; });
            // Set before Changed is attached, so showing the present choice cannot run the handler
            // that stores it.
            toggle.IsOn = size == HudSize.Chosen;
            // Changed passes the new state, which can also be off; without the check, a tab going
            // off could write its size over the one just chosen.
            toggle.Changed = isOn => { if (isOn) HudSize.Chosen = size; };
        }
    }

    private static void Game(Rows rows, SettingsPopup popup)
    {
        rows.Heading("Settings/Game");
        popup.language = rows.Add<Dropdown>("Language", "language");
        var report = rows.Add<Row>("Report", "pencil");
        report.Spacing = 8;
        popup.inputFieldBugReport = report.Put<InputField>("ReportText", field => field.Limit = 600);
        popup.inputFieldBugReport.Area.Preferred = new(280, -1);
        popup.sendBugReportButton = report.Button("Note", "Settings/Note");
        popup.saveButton = rows.Add<Button>("Progress", "check");
        popup.saveButton.Term = "Settings/SaveNow";
        // Shares the row with Rename: this button takes 212 to 408 and Rename 416 to 612, each 196
        // wide.
        popup.saveButton.Area.Fill(left: NameWidth, right: 204);
        var rename = popup.saveButton.Object.Parent!.Put<Button>("Rename", button => { button.Term = "Bag/Rename"; button.Icon = "pencil"; });
        rename.Clicked = NamePopup.Open;
        rename.Area.Fill(left: ColumnWidth - 196);
        // Starts 4 below the last row. Three headings and nine rows bring Y to 637, so this runs
        // from 641 to 711 in a half that is 714 high; one more row would push it out.
        popup.outcome = Caption(rows.Parent, "Outcome", 0, rows.Y + 4, ColumnWidth, 70);
        popup.outcome.Wraps = true;
        popup.outcome.Alignment = Side.TopLeft;
        popup.outcome.HasMarkup = false;
    }

    /// <summary>A tab for each group of actions.</summary>
    private static void Keys(SceneObject half)
    {
        // Comes to 654, where the note and the reset button stand. The lists above run from 54 to
        // 638, which leaves 16 between.
        const float bottom = Height - Top - 130, around = 14;
        var keys = half.Add<KeySettings>();
        var tabs = half.Put<Row>("Tabs");
        tabs.Area.At(0, 0, ColumnWidth, 44);
        var group = tabs.Object.Add<ToggleGroup>();
        // GroupBy keeps the order in which groups first appear among the names, so the first
        // action decides which page is number 0 and open at the start.
        foreach (var (number, actions) in Controls.Actions.Names.GroupBy(Controls.Actions.GroupOf).Index())
        {
            var list = half.Put<ScrollView>("Page");
            list.Area.At(0, 54, ColumnWidth + around, bottom - 70);
            list.Viewport.FadesAtEnds = true;
            list.Content.FitsHeight = false; // its rows lie where they are put, in no layout
            // Has to match the 44 per row used for placing them below: 20 actions make 880, with
            // the last row at 836.
            list.Content.SizeDelta = list.Content.SizeDelta with { Y = actions.Count() * 44 };
            var page = list.Object;
            page.SetActive(number == 0);
            foreach (var (row, action) in actions.Index()) keys.rows.Add(KeyRow(list.Content.Object, action, row * 44));
            tabs.Put<Toggle>("Keys" + actions.Key, tab =>
            {
                tab.Kind = ButtonKind.Tab;
                tab.Term = "Settings/Keys" + actions.Key;
                tab.Icon = actions.Key switch { "InBag" => "bag", "OnMap" => "map", _ => "keyboard" };
                tab.IsOn = number == 0;
                tab.Group = group;
                // Passes the tab's state straight on: going on shows its page, going off hides it.
                tab.Changed = page.SetActive;
            });
        }
        keys.note = Caption(half, "KeysNote", 0, bottom, ColumnWidth - 200, Sizes.Button);
        keys.note.Wraps = true;
        half.Put<Button>("UsualKeys", button => { button.Term = "Settings/UsualKeys"; button.Icon = "undo"; button.Clicked = keys.Reset; })
            .Area.At(ColumnWidth - 188, bottom, 188, Sizes.Button);
    }

    private static (string, KeyField, KeyField, KeyField) KeyRow(SceneObject page, string action, float top)
    {
        // Three fields of 124 with gaps of 8 end flush with the column: first is 612 - 396 + 8 =
        // 224, so they start at 224, 356 and 488, and the last ends at 612. The name gets the 224
        // before them.
        const float width = 124, step = width + 8, first = ColumnWidth - 3 * step + 8, height = 38;
        page.Put<Label>("Name", label => { label.Term = "Keys/" + action; label.Color = Palette.Dust; }).Area.At(0, top, first, height);
        return (action, Field(0), Field(1), Field(2));

        KeyField Field(int column)
        {
            // Columns 0 and 1 take keys and column 2 the gamepad; KeySettings receives them in
            // this order.
            var field = page.Put<KeyField>($"{action} {column + 1}", field => field.IsForGamepad = column == 2);
            field.Area.At(first + column * step, top, width, height);
            return field;
        }
    }

    /// <summary>A form to fill in.</summary>
    private static SceneObject Half(SettingsPopup popup, string name, float left)
    {
        // The slip reaches this far beyond the column on both sides, and the inner object is moved
        // back by as much, so its contents count from the column's own left edge.
        const float around = 20;
        var form = popup.Put<Surface>(name + "Form", form => form.Kind = SurfaceKind.Slip);
        form.Area.At(left - around, Top - 10, ColumnWidth + 2 * around, Height - Top - 56);
        return new SceneObject(name, form.Object).Area().At(around, 10, ColumnWidth, Height - Top - 70).Object;
    }

    private static Label Caption(SceneObject parent, string name, float left, float top, float width, float height)
    {
        var label = parent.Put<Label>(name, label => { label.Style = TextStyle.Caption; label.Color = Palette.Ash; });
        label.Area.At(left, top, width, height);
        return label;
    }

    /// <summary>Lays rows below each other: an icon, a name, and a control.</summary>
    private sealed class Rows(SceneObject parent)
    {
        public SceneObject Parent => parent;
        /// <summary>
        /// Where the next row begins, counted from the top of the parent. Heading and Add move it
        /// on, so rows cannot overlap as long as they come through these two.
        /// </summary>
        public float Y { get; private set; }

        public void Heading(string term)
        {
            // The first heading needs no space above it. One called at 146 moves to 166, puts its
            // words at 174 and leaves Y at 206.
            if (Y > 0) Y += 20;
            parent.Put<Label>("Heading", label => { label.Term = term; label.Style = TextStyle.Overline; label.Color = Palette.Thread; })
                .Area.At(0, Y + 8, 200, 26);
            Y += 40;
        }

        /// <summary>
        /// The name serves three times: for the row, for the control and for the term under
        /// Settings. The control takes what is right of NameWidth, 400 of the 612, unless the
        /// caller places it anew.
        /// </summary>
        public T Add<T>(string name, string icon) where T : Component, new()
        {
            const float height = RowHeight - 10;
            var row = new SceneObject(name + "Row", parent).Area().At(0, Y, ColumnWidth, height);
            row.Put<Picture>("Icon", picture => { picture.Image = icon; picture.Color = Palette.Thread; }).Area.At(0, 11, 24, 24);
            row.Put<Label>("Name", label => { label.Term = "Settings/" + name; label.Color = Palette.Dust; }).Area.At(36, 0, NameWidth - 44, height);
            var control = row.Put<T>(name);
            control.Area.Fill(left: NameWidth);
            Y += RowHeight;
            return control;
        }
    }
}
