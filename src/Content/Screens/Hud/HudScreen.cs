/*
 * Builds the HUD in code as one tree of scene objects and keeps the pieces that must find each
 * other in the fields of one Status. Build is the way in: it makes the layers, lets a builder for
 * each area put its elements into them, then joins elements of different areas and switches the
 * root on. The joining steps read fields of Status and look children up by name, so they depend on
 * what the builders have left there. The small helpers at the end give plates, icons and labels a
 * common look.
 */
namespace Tavrel.Content.Screens;

/// <summary>Lays out the HUD and wires it to its <see cref="Status"/>. Only signs on things lie in the middle of the screen.</summary>
public static partial class HudScreen
{
    private const float Edge = Gap.Screen, Apart = 8, PlateOpacity = .84f;

    /// <summary>Of numbers on plates: still read at a glance in a window of 720 lines.</summary>
    private static readonly TextStyle figures = TextStyle.Count with { Size = 17 };

    /// <summary>
    /// Makes a new tree and returns its Status when the tree is already active. The order of the
    /// steps counts: Signs has to set UsePrompt, and Messages the lines and feeds, before the code
    /// further down joins them to the rest.
    /// </summary>
    public static Status Build()
    {
        var root = new SceneObject("Hud");
        root.SetActive(false); // nothing begins before all is wired
        var status = root.Add<Status>();
        // The orders rank the canvases: signs at -2, the UI at -1, the full map at 5 and the death
        // screen at 400. A new layer has to find its place between these.
        var signs = Layer(root, "Signs", -2);
        var ui = Layer(root, "UI", -1);
        signs.Add<GivesWayToWindows>();
        ui.Add<GivesWayToWindows>();
        ui.Add<HudSize>();

        Needs(status, ui);
        Progress(status, ui);
        Target(status, ui, signs);
        Actions(status, ui, signs);
        Belt(status, ui);
        Messages(status, ui);
        Signs(status, signs);
        MapCorner(status, ui, Layer(root, "FullMap", 5));
        (status.QuestButton, status.trackQuestHUD_button, status.trackQuestHUD_panel) =
            QuestTracker.Build(ui.Child(BelowProgress)!, Side.TopLeft, default, status.ShowTrackQuestHUDPanel, status.HideTrackQuestHUDPanel);
        // Covered is searched for at any depth, because QuestTracker.Build puts it beside the
        // folding part and not inside the panel that it returns.
        status.trackQuestHUD_panel.Child("Panels")!.Add<FitsAboveTheGauges>(cards =>
            (cards.health, cards.covered) = (ui.Child("Health")!.Area(), ui.FindDescendant(QuestTracker.Covered)!.Area()));
        TaskInAFight.Put(ui, status.trackQuestHUD_panel).At(Edge, Edge, QuestTracker.Width, 0);
        ui.Add<FightWatch>();
        ui.Add<HudLayout>();
        ui.Add<WalksWhenHeld>(ground => ground.others = [status.AttackButton!, status.InteractionButton!]);
        // These parts are looked up by name, so renaming one where it is put breaks this line
        // without an error from the compiler. The same goes for the names in Needs.
        status.UsePrompt!.Corner = [.. ((string[])["Minimap", "Place", Menu]).Select(part => ui.Child(part)!.Area())];
        // The list is filled now, from the cards that Panels has at this moment. A group of quests
        // added to the tracker later on would be missing from it.
        status.UsePrompt.Tasks =
            [ui.Child("Progress")!.Area(), status.QuestButton.Area, ui.Child(TaskInAFight.Line)!.Area(), .. status.trackQuestHUD_panel.Child("Panels")!.Children.Select(panel => panel.Area())];
        // A slash leads to a child of a child: of hunger and water just the percentage counts, of
        // health the whole element.
        status.UsePrompt.Needs = [.. ((string[])["Health", "Hunger/Percent", "Water/Percent"]).Select(part => ui.Child(part)!.Area())];
        status.UsePrompt.Actions = [status.AttackButton!.Area, status.InteractionButton!.Area, status.SneakButton!.Area,
            status.AutoButton!.Area, status.NextWeaponButton!.Area];
        ui.Add<MessageRoom>(room =>
        {
            // These five hints must be set in Status by the time this runs. The five made below
            // with TutorialScreen.Hint are not among them.
            SceneObject[] hints = [status.JoysticTutorial!, status.AttackTutorial!, status.SneakTutorial!, status.AutoTutorial!, status.CraftTutorial!];
            room.Settled = [.. hints.Select(static hint => hint.Area()), ui.Child(BeltPlace)!.Area(), ui.Child("Target")!.Area()];
            room.Feeds = [status.ItemFeed!, status.EXPFeed!];
            room.Add(status.AutoSign!.Area, goesUp: true);
            room.Add(status.GearAdvice!.Area, goesUp: true);
            room.Add(status.QuestMessageText!.Area, goesUp: true);
            room.Add(status.PassingTalk!.Area, goesUp: true);
            room.Add(status.StateHeroText!.Area, goesUp: true);
        });
        status.InteractionTutorial = TutorialScreen.Hint(root, "Interact", "Interact");
        status.BagTutorial = TutorialScreen.Hint(root, "BagBtn", "Bag");
        // The name is taken from the button itself, so QuestTracker.Build must have run. A literal
        // would have to follow each change in JournalButton.
        status.QuestTutorial = TutorialScreen.Hint(root, status.QuestButton.Name, "Journal");
        status.BuildingTutorial = TutorialScreen.Hint(root, GameKeys.Repair + "Button", "Mend");
        status.MailTutorial = TutorialScreen.Hint(root, GameKeys.Store + "Button", "Mail");
        status.JoysticTutorial!.Add<ArrowJoystick>();
        status.AttackTutorial!.Add<ArrowAttack>();
        status.SneakTutorial!.Add<ArrowSneak>();
        status.InteractionTutorial.Add<ArrowInteraction>();
        status.BagTutorial.Add<ArrowBag>();
        status.reanimationSound = Audio.Info("revive");
        // A scene that has an opening of its own gets no FirstWords.
        if (!Openings.Has(root.Scene.Name)) root.Add<FirstWords>();
        DeathScreen.Build(status, Layer(root, "Death", 400));
        root.Add<ClearMessages>(clear => clear.ObjectsArray = [status.StateHeroText!.Object, status.QuestMessageText!.Object]);
        root.SetActive(true);
        return status;
    }

    /// <summary>
    /// Put returns the canvas, but the builders hang children and components on its object, so that
    /// is what is handed back.
    /// </summary>
    private static SceneObject Layer(SceneObject root, string name, int order) => root.Put<Canvas>(name, canvas => canvas.Order = order).Object;

    private static void Signs(Status status, SceneObject signs)
    {
        status.WaySign = WaySign.Put(signs);
        status.UsePrompt = signs.Put<Prompt>("Prompt");
        status.UsePrompt.Area.Place(Side.Center, 0, 0, 200, 42);
        status.StrikeSign = signs.Put<StrikeSign>("StrikeSign");
        status.StrikeSign.Area.Place(Side.Center, 0, 0, 200, 42);
        status.FuseSign = signs.Put<FuseSign>("FuseSign");
        status.FuseSign.Area.Place(Side.Center, 0, 0, 200, 42);
        signs.Put<InteractionProgressUI>("InteractionProgress").Area.Place(Side.Center, 0, 0, 168, 36);
        signs.Put<FloatingTextController>("FloatingTexts").Area.Fill();
    }

    private static void Messages(Status status, SceneObject ui)
    {
        status.ItemFeed = ui.Put<Feed>("ItemFeed");
        status.ItemFeed.Area.Place(Side.BottomLeft, 38, 240, 400, 40); // over the gauges: the middle belongs to the hero and whom he meets
        status.EXPFeed = ui.Put<Feed>("ExperienceFeed", feed => { feed.SecondsBetween = 1; feed.SecondsOfALine = 2; feed.Step = -44; });
        // Experience waits while a quest alert is visible or about to come. Without an instance
        // neither pattern matches, so the feed goes on.
        status.EXPFeed.HasToWait = static () => QuestAlertUI.Instance is { IsVisible: true } or { IsAboutToTell: true };
        // The task's line in a fight starts at Edge and is QuestTracker.Width wide, so this leaves
        // a gap of 12 to the right of it. The sum follows if that width changes.
        status.EXPFeed.Area.At(Edge + QuestTracker.Width + 12, Edge + 46, 200, 40); // below the enemy's line

        status.StateHeroText = ui.Put<PassingLine>("NeedLine", line => { line.Color = Palette.Bad; line.Widest = 260; line.MakesWay = true; });
        status.StateHeroText.Area.Place(Side.BottomLeft, 376, 48, 100, 40);
        status.QuestMessageText = OverTheBelt(ui, "QuestLine");
        status.QuestMessageText.MakesWay = true;
        var talk = OverTheBelt(ui, "PassingTalk");
        status.PassingTalk = talk.Object.Add<PassingTalk>(passing => passing.line = talk);
        // Both lines come from OverTheBelt and stand in the same place, so one has to let the
        // other go first. QuestMessageText must therefore be made before this.
        talk.LetsFirst = status.QuestMessageText;
        status.LevelSign = ui.Put<LevelSign>("LevelSign");
        status.LevelSign.Area.Place(Side.Top, 0, -8, 600, 72);
        status.LevelSign.Object.SetActive(false);
        // The handler reads levelUpSound when the sign begins, not while the HUD is built, so the
        // sound may be set after Build.
        status.LevelSign.Begun += () =>
        {
            AudioManager.AudioPlayOneShot(Audio.Info("postmark"));
            AudioManager.AudioPlayOneShot(status.levelUpSound);
            Promotion.Celebrate();
        };
        ui.Put<StorageNotice>("Notices").Area.Fill();
    }

    /// <summary>What is said and told always stands in the same place, between the dials and the buttons: there it is looked for, also in a fight.</summary>
    private static PassingLine OverTheBelt(SceneObject ui, string name)
    {
        const float Widest = 880;
        var line = ui.Put<PassingLine>(name, line => { line.Color = Palette.Bone; line.Style = TextStyle.Speech; line.Align = Align.Center; line.Widest = Widest; line.IsCaption = true; });
        line.Area.Place(Side.Bottom, 0, AboveTheBelt, 100, 40);
        return line;
    }

    /// <summary>
    /// The plate takes no pointer, so it does not catch clicks meant for something else.
    /// </summary>
    private static Surface Plate(SceneObject parent, string name) =>
        parent.Put<Surface>(name, plate => { plate.Kind = SurfaceKind.Plate; plate.Opacity = PlateOpacity; plate.TakesPointer = false; });

    /// <summary>
    /// The prefix is added here, so callers pass the bare name: "journal" becomes "ui-journal".
    /// Each glyph is called Icon, so a parent should hold one if it is to be found by name.
    /// </summary>
    private static Picture Glyph(Component parent, string icon, SKColor color) =>
        parent.Put<Picture>("Icon", picture => { picture.Image = "ui-" + icon; picture.Color = color; picture.TakesPointer = false; });

    /// <summary>
    /// The side is where the words lie within their label; the place of the label itself is left to
    /// the caller.
    /// </summary>
    private static Label Words(Component parent, string name, TextStyle style, Vector2 side) =>
        parent.Put<Label>(name, label => { label.Style = style; label.Alignment = side; });

    private static void Explain(Component part, string term) => part.Object.Add<Tooltip>(tip => tip.Text = term);
}
