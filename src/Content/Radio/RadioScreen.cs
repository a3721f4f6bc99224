/*
 * Builds the radio's popup in code: a recess with the messages, a slider for a dial, one sign for
 * each RadioWave, the buttons and a looped hiss. Register files Build in the catalogue under
 * RadioUI.Template. The controls call methods of RadioUI, which holds the messages and whether
 * they can be packed. When it raises Repainted, the rows are cleared and Show writes them anew.
 */
namespace Tavrel.Content.Radio;

/// <summary>The radio's window: what is heard, above a scale with seven stations.</summary>
[ContentModule]
internal static class RadioScreen
{
    private const float Width = 900, Inner = Width - 2 * Gap.Inside, Degrees = 320, ScaleTop = 452;

    /// <summary>
    /// Read with the wave's number less one, so the values of RadioWave must lie between 1 and 7.
    /// An eighth station needs an icon here first, or Build fails on the index.
    /// </summary>
    private static readonly string[] icons = ["store", "boat", "parachute", "car", "plane", "lock", "skull"];

    public static void Register() => Catalogue.Add(RadioUI.Template, Build);

    private static SceneObject Build()
    {
        var radio = Popup.Make<RadioUI>("Radio", "Radio_Popup/Title", "radio", Width, 650);
        var recess = radio.Put<Surface>("Recess", surface => surface.Kind = SurfaceKind.Inset);
        recess.Area.At(Gap.Inside, 100, Inner, 330);
        var rows = recess.ScrolledStack("Messages", 6);
        rows.Area.Fill(20, 16, 8, 12);
        var dial = radio.Put<Slider>("Dial", dial => { dial.Max = Degrees; dial.Changed = radio.Tune; });
        dial.Area.At(Gap.Inside, ScaleTop + 40, Inner, 48);
        foreach (var wave in Enum.GetValues<RadioWave>())
        {
            // The middle of the station's band on the dial, in the slider's own units, so that a
            // click lands in the centre of the band and not on its edge.
            float angle = (int)wave * RadioUI.StationsApart + RadioUI.StationWidth / 2f;
            var sign = radio.Icon(wave.ToString(), "ui-" + icons[(int)wave - 1], RadioUI.IsOnAir(wave) ? Palette.AmberLit : Palette.Ash.WithAlpha(90));
            sign.TakesPointer = true;
            // The sign moves the dial instead of tuning the radio itself, so the slider and the
            // station heard keep together. Each sign captures the angle of its own pass through
            // the loop.
            sign.Object.Add<StationSign>(station => station.Clicked = () => dial.Value = angle);
            // Turns the angle into a share of the dial's width: 160 of 320 degrees is the middle.
            // Taking off 16, half the sign's width, centres it on that point.
            sign.Area.At(Gap.Inside + Inner * angle / Degrees - 16, ScaleTop, 32, 32);
        }
        radio.Object.Need<ClosesWithEscape>().First = () => dial;
        var buttons = radio.Object.Need<Panel>().Buttons();
        buttons.Button("Chart", "Round/Open", radio.OnChart).Action = GameKeys.Map;
        radio.acceptButton = buttons.MainButton("Accept", "Radio_Popup/Accept", radio.OnAccept);
        var pack = buttons.MainButton("Pack", "Radio_Popup/Pack", radio.OnPack);
        radio.onNewMessageAudioClip = Audio.Clip("radio-tune");
        radio.interference = new SceneObject("TuningBackground", radio.Object).Add<SoundSource>(noise =>
        {
            noise.Clip = Audio.Clip("gas-hiss");
            noise.Loop = noise.PlaysOnStart = true;
        });
        radio.Repainted += () =>
        {
            // The old rows go first, since each repaint writes the whole list and would otherwise
            // repeat it.
            rows.Content.Object.DestroyChildren();
            foreach (var message in radio.messages) Show(rows.Content, message);
            pack.Object.SetActive(radio.CanPack);
        };
        return radio.Object;
    }

    /// <summary>
    /// Adds one message to the end of the list: title and text, then the wanted goods and the
    /// reward if there are any. The player's own messages have a duller title.
    /// </summary>
    private static void Show(Component list, InventoryRadioMessage message)
    {
        list.Text("Title", TextStyle.Overline, message.isOwn ? Palette.Dust : Palette.AmberLit).Text = message.title;
        list.Text("Message", TextStyle.Body, Palette.Bone, wraps: true).Text = message.message;
        // A message without items ends here, so a reward is shown only beside goods that are asked
        // for.
        if (message.items == null) return;
        var cells = Cells("Wanted", "Trader/YouGive");
        foreach (var row in message.items) QuestItemsJournalController.AddCell(cells, row.item, row.amount);
        // The pattern fails on a null reward and otherwise unpacks it, so the two names below are
        // set only when there is something to show.
        if (message.reward is not var (reward, amount)) return;
        Cells("Reward", "Trader/YouGet").Put<Slot>("Item", slot => { slot.Item = reward.Face() with { Count = (int)amount }; slot.TakesFocus = false; })
            .Object.Add<Tooltip>(tip => tip.Text = reward.nameLocalize);

        // Writes a heading and under it an empty grid one slot high, and returns the grid's object
        // for the caller to fill.
        SceneObject Cells(string name, string title)
        {
            list.Text(name + "Title", TextStyle.Overline, Palette.Dust, title);
            var grid = list.Put<Grid>(name);
            grid.Area.Preferred = new(-1, Sizes.Slot);
            return grid.Object;
        }
    }

    /// <summary>A click on it tunes in.</summary>
    private sealed class StationSign : Component, IClickTarget
    {
        public Action Clicked = null!;

        public void PointerClicked(PointerEvent pointer) => Clicked();
    }
}
