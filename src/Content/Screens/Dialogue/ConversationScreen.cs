namespace Tavrel.Content.Screens;

/// <summary>A conversation: the speaker behind a wide panel, his line on its left, earlier lines or answers on its right, the quest above.</summary>
internal static class ConversationScreen
{
    private const float Width = 1600, Height = 336, Bottom = 80, Margin = 44, RightHalf = 872, CardWidth = 432;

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
        view.Put<Button>("Anywhere", anywhere =>
        {
            anywhere.Kind = ButtonKind.Bare;
            anywhere.Action = GameKeys.Interact;
            anywhere.TakesFocus = false;
            anywhere.Clicked = view.Continue;
        }).Area.Fill();

        var stage = new SceneObject("Stage", view.Object).Area().Place(Side.Bottom, 0, Bottom, Width, Height);
        var behind = new SceneObject("Behind", stage.Object).Area().Fill();
        var talker = behind.Put<DialogueModelsNPC>("Talker");
        talker.Area.At(36, -484, Portrait.Width, Portrait.Height);
        view.talkerImage = talker.Object.Add<ElementGroup>();
        var panel = stage.Put<Panel>("Speech", panel => panel.TakesPointer = false);
        panel.Area.Fill();
        var front = new SceneObject("Front", stage.Object).Area().Fill();
        view.speakerParts = [behind, front];

        Speech(view, panel, front);
        view.card = Card(stage);
        History(view, stage);
        return view;
    }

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
        view.roleText = front.Text("Role", TextStyle.Caption, Palette.Ash);
        view.roleText.Area.At(Margin, 48, 430, 26);

        view.narrowText = RightHalf - Margin - 48;
        view.wideText = 1180;
        view.messageText = panel.Text("Message", TextStyle.Speech, Palette.Bone, wraps: true);
        view.messageText.Smallest = 17;
        view.messageText.Area.At(Margin, 88, view.narrowText, 176);

        view.earlierLines = panel.ScrolledStack("Earlier", 14);
        view.earlierLines.Area.Fill(RightHalf, 44, 34, 34);
        view.answers = new SceneObject("Answers", panel.Object).Area().Fill(RightHalf, 34, 34, 34).Object.Stack(8).Object;

        var keys = panel.Put<Row>("Keys", row => { row.Spacing = 4; row.StretchesWidth = false; });
        keys.Area.Place(Side.BottomLeft, Margin - 18, 18, 760, Sizes.Button);
        view.CloseBtn = Quiet(keys.Button("GoOn", "Journal/GoOn", view.Continue, Key.Space), Key.GamepadA);
        Quiet(keys.Button("History", "Journal/SaidBefore", view.ToggleHistory, Key.L), Key.GamepadY);

        static Button Quiet(Button button, Key onPad)
        {
            button.Kind = ButtonKind.Quiet;
            button.PadKey = onPad;
            button.TakesFocus = false;
            return button;
        }
    }

    private static QuestCard Card(Area stage)
    {
        var panel = stage.Put<Panel>("QuestCard", panel => panel.TakesPointer = false);
        panel.Area.Place(Side.BottomRight, 0, Height + 54, CardWidth, 0).FitsHeight = true;
        panel.Object.Stack(10, new(Gap.Inside, 96, Gap.Inside, Gap.Inside));
        return panel.Object.Add<QuestCard>(card =>
        {
            card.panel = panel;
            card.QuestNameText = panel.Text("QuestName", TextStyle.Heading, Palette.Bone, wraps: true);
            card.contents = panel.ContentList("Contents");
        });
    }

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
