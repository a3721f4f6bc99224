/*
 * Builds the object tree of a conversation, hidden at first, and hands its parts to a
 * ConversationView, whose Continue and ToggleHistory the buttons call. Build lays out the stage
 * from back to front: the speaker, the panel, then what lies over its edge. Speech, Card and
 * History fill in the rest and write into fields of the view, so the card has to be made before
 * Build can list its panel among the parts of the subject. SpokenLine stands apart and makes a
 * single line of talk.
 */
namespace Tavrel.Content.Screens;

/// <summary>
/// A conversation: the speaker behind a low panel with his line, and the lines before it on its right. The answers lie above it on slips of
/// paper, and the quest hangs in the upper corner, so that those who talk are seen between them.
/// </summary>
internal static class ConversationScreen
{
    private const float Width = 1600, Height = 216, Bottom = 48, Margin = 44, RightPart = 1076, ShortWidth = 960, CardWidth = 432, AnswerWidth = 640;

    public static ConversationView Build(SceneObject canvas)
    {
        // The sound of an alert knows its sender by this name.
        var view = canvas.Put<ConversationView>("Quest Alert UI");
        view.Area.Fill();
        view.Object.SetActive(false);
        canvas.Add<PlaySounOnEnable>(sound => sound.audioSource = canvas.Add<SoundSource>(source => source.Clip = Audio.Clip("paper")));
        view.Object.Add<PausesThePlayer>();
        view.Object.Add<ClosesWithEscape>(escape => escape.Close = view.Continue);
        view.Put<Surface>("Dusk", dusk => dusk.Kind = SurfaceKind.Dusk).Area.Fill();
        // Covers the whole screen, so that a click beside the other buttons also goes on with the
        // talk. The shade, the paper and the speech panel take no pointer and so do not stand in
        // its way.
        view.anywhere = view.Put<Button>("Anywhere", anywhere =>
        {
            anywhere.Kind = ButtonKind.Bare;
            anywhere.Action = GameKeys.Interact;
            anywhere.TakesFocus = false;
            anywhere.Clicked = view.Continue;
        });
        view.anywhere.Area.Fill();

        var stage = new SceneObject("Stage", view.Object).Area().Place(Side.Bottom, 0, Bottom, Width, Height);
        // Made before the panel, as Front is made after it: the portrait goes under the panel's
        // edge, the strap with the name over it.
        var behind = new SceneObject("Behind", stage.Object).Area().Fill();
        var shade = behind.Put<Surface>("Shade", shade => { shade.Kind = SurfaceKind.Shade; shade.TakesPointer = false; });
        shade.Area.At(-100, -620, 712, 656);
        view.talkerShade = shade.Object;
        view.talkerPaper = behind.Put<Picture>("Paper", paper => (paper.Style, paper.Color, paper.TakesPointer) = (PictureStyle.Silhouette, Palette.Ash, false));
        // Measured downwards from the upper edge of the stage: -504 + 520 = 16, so the lowest 16
        // units lie behind the panel. The talker needs the same rectangle, or the silhouette no
        // longer fits him.
        view.talkerPaper.Area.At(36, -504, Portrait.Width, Portrait.Height);
        var talker = behind.Put<DialogueModelsNPC>("Talker");
        talker.Area.At(36, -504, Portrait.Width, Portrait.Height);
        view.talkerImage = talker.Object.Add<ElementGroup>();
        var panel = stage.Put<Panel>("Speech", panel => panel.TakesPointer = false);
        panel.Area.Fill();
        view.speech = panel.Area;
        // What a panel of ShortWidth leaves free of the full width: 1600 - 960 = 640.
        view.besideFewWords = Width - ShortWidth;
        var front = new SceneObject("Front", stage.Object).Area().Fill();
        view.speakerParts = [behind, front];

        Speech(view, panel, front);
        // Begins 216 + 18 = 234 above the foot of the stage, which is 18 above the panel. The
        // height of 0 is only a start, since FitsHeight lets the stack grow with its answers.
        view.answers = new SceneObject("Answers", stage.Object).Area()
            .Place(Side.BottomRight, 0, Height + 18, AnswerWidth, 0).Object.Stack(10).Object;
        view.answers.Area().FitsHeight = true;
        view.card = Card(view);
        History(view, stage);
        view.Object.Add<ShowsItsSubject>().Parts = [panel.Area, talker.Area, view.card.panel.Area];
        return view;
    }

    /// <summary>
    /// The line has no parent yet, so the caller must put it into a list. It carries both pairs of
    /// colours, and can therefore turn active or inactive without being built again.
    /// </summary>
    public static SceneObject SpokenLine()
    {
        var line = new SceneObject("Line").Area().Object.Stack(0).Object.Add<AlertTextTemplate>();
        line.headerText = line.Text("Speaker", TextStyle.Overline, Palette.Amber);
        line.bodyText = line.Text("Words", TextStyle.Body, Palette.Bone, wraps: true);
        line.colorHeaderTextActive = Palette.Thread;
        line.colorBodyTextActive = Palette.Bone;
        line.colorHeaderTextInactive = Palette.Thread.Fade(.7f);
        line.colorBodyTextInactive = Palette.Ash;
        return line.Object;
    }

    private static void Speech(ConversationView view, Panel panel, Area front)
    {
        var strap = front.Put<Surface>("Name", strap => { strap.Kind = SurfaceKind.Strap; strap.TakesPointer = false; });
        strap.Area.At(34, -34, 440, 64);
        view.nameText = strap.Text("Text", TextStyle.Title, Palette.Bone);
        view.nameText.Alignment = Side.Center;
        view.nameText.Smallest = 17;
        view.nameText.Area.Fill(left: 62, right: 62);
        view.roleText = front.Text("Role", TextStyle.Body with { Size = 20, Slanted = true }, Palette.Dust);
        view.roleText.Smallest = 16;
        view.roleText.Area.At(492, 16, 430, 30);

        // Beside the earlier lines the message has 1076 - 44 - 40 = 992, which keeps it 40 away
        // from them; alone it has 1600 - 2 * 44 = 1512. The view gets both widths, and the label
        // starts with the narrow one.
        view.narrowText = RightPart - Margin - 40;
        view.wideText = Width - 2 * Margin;
        view.messageText = panel.Text("Message", TextStyle.Speech with { Size = 26 }, Palette.Bone, wraps: true);
        view.messageText.Smallest = 17;
        view.messageText.Area.At(Margin, 50, view.narrowText, 112); // three lines, so that all pages have letters of one size

        view.earlierLines = panel.ScrolledStack("Earlier", 14);
        // Insets from left, top, right and bottom: 1600 - 1076 - 30 = 494 units of width remain
        // for the earlier lines.
        view.earlierLines.Area.Fill(RightPart, 26, 30, 24);

        var keys = panel.Put<Row>("Keys", row => { row.Spacing = 4; row.StretchesWidth = false; });
        keys.Area.Place(Side.BottomLeft, Margin - 18, 2, 760, Sizes.Button);
        view.CloseBtn = Quiet(keys.Button("GoOn", "Journal/GoOn", view.Continue, Key.Space), Key.GamepadA);
        view.CloseBtn.Action = GameKeys.Interact;
        Quiet(keys.Button("History", "Journal/SaidBefore", view.ToggleHistory, Key.L), Key.GamepadY);

        // Returns the button it was given, so that the caller can set it up and keep it in one
        // expression.
        static Button Quiet(Button button, Key onPad)
        {
            button.Kind = ButtonKind.Quiet;
            button.PadKey = onPad;
            button.TakesFocus = false;
            return button;
        }
    }

    /// <summary>
    /// Hangs on the view and not on the stage, so that its place is measured from the corner of the
    /// screen. Its height starts at 0 and follows the contents; the 96 at the top is padding above
    /// the name of the quest.
    /// </summary>
    private static QuestCard Card(ConversationView view)
    {
        var panel = view.Put<Panel>("QuestCard", panel => panel.TakesPointer = false);
        panel.Area.Place(Side.TopRight, -Gap.Screen, -Gap.Screen, CardWidth, 0).FitsHeight = true;
        panel.Object.Stack(10, new(Gap.Inside, 96, Gap.Inside, Gap.Inside));
        return panel.Object.Add<QuestCard>(card =>
        {
            card.panel = panel;
            card.QuestNameText = panel.Text("QuestName", TextStyle.Heading, Palette.Bone, wraps: true);
            card.contents = panel.ContentList("Contents");
        });
    }

    /// <summary>
    /// Starts hidden. The button below the speech and the one that closes the panel call the same
    /// ToggleHistory, so the view alone decides whether it is open.
    /// </summary>
    private static void History(ConversationView view, Area stage)
    {
        var panel = stage.Put<Panel>("HistoryPanel", panel => { panel.Term = "Journal/SaidBefore"; panel.Icon = "talk"; });
        panel.Area.Place(Side.BottomRight, 0, Height + 54, 1040, 560);
        panel.Object.SetActive(false);
        panel.AddClose(view.ToggleHistory).Key = Key.L;
        view.historyPanel = panel.Object;
        view.historyLines = panel.ScrolledStack("Lines", 14);
        view.historyLines.Area.Fill(Gap.Inside + 8, 96, Gap.Inside, Gap.Inside);
    }
}
