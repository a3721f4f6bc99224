/*
 * Builds the screen that covers the wait for a place: a postcard, a slip that names the
 * destination, and a strip with a hint or the keys, the hero's values and the progress. Build
 * makes the canvas and its pictures first, then a LocationLoader, whose setup calls the helpers
 * that fill the slip and the strip and store each part in its fields. The hints are all made at
 * once, each with a speaker and the levels between which it is told. Small components on the
 * speakers correct face and name whenever one is switched on, as the hero's story may have moved
 * on since the last time.
 */
namespace Tavrel.Content.Screens;

/// <summary>
/// What the player sees between two places: a postcard from the next. It stays loaded for the whole run, with those who remember the places.
/// </summary>
internal static class LoadingScene
{
    /// <summary>Of the strip below the postcard, and of what lies on it.</summary>
    private const float Strip = 316, Width = 1840, SayingWidth = 1480;

    /// <summary>The level at which the hero hears of all there is.</summary>
    private const int KnowsTheIslands = 4;

    /// <summary>The last one at which he is told what every beginner is.</summary>
    private const int IsABeginner = 14;

    /// <summary>
    /// Numbers as in the terms, from 1. What stands in neither list is said by Owen. No number is
    /// in both; if one were, Jill would have it, because Hint looks in her list first.
    /// </summary>
    private static readonly int[] saidByJill = [3, 7, 8, 10, 11, 12, 18, 20, 22, 25, 27, 29, 32, 34, 36, 39, 41, 44, 49, 51, 53, 55, 58, 60, 63];
    private static readonly int[] saidByHero = [4, 5, 30, 31, 40, 43, 47, 56, 61];

    /// <summary>These speak of nothing but what the hospital and the post office have shown.</summary>
    private static readonly int[] forNewcomers =
        [1, 2, 3, 4, 5, 7, 8, 9, 11, 12, 14, 16, 17, 18, 19, 26, 28, 29, 30, 31, 45, 47, 52, 53, 61, 62, 63, 64, 68, 72, 77];

    /// <summary>First tools, first skills and the first walks. With what newcomers are told, that is old news to whoever has been here for long.</summary>
    private static readonly int[] forBeginners = [.. forNewcomers, 6, 13, 15, 37, 38, 39, 58, 59, 66];

    public static void Build(Scene scene)
    {
        CommonObjects.State();
        HudSize.SetLetters(); // before anybody reads: letters that grew later would wrap anew
        InterfaceSystem.Current.Resized = HudSize.SetLetters; // the first scenes are built before the window has told its size
        new SceneObject("LocationManager").Add<LocationManager>();
        var canvas = new SceneObject("LoadingCanvas").Add<Canvas>(canvas => canvas.Order = 1000);
        var ground = canvas.Put<Picture>("Ground", ground => ground.Color = Palette.Pocket);
        ground.Area.Fill();
        var postcard = ground.Put<Picture>("Postcard", postcard => postcard.Covers = true);
        // Starts with the whole card. ShowPart works on postcard, so it can be called only after
        // that has been made.
        ShowPart(0);
        var strip = ground.Put<Panel>("Strip");
        strip.Area.Fill(left: -20, right: -20, bottom: -20);
        // Fill has spread the strip over the screen and 20 beyond three of its sides. The anchor
        // now ties its top to the screen's lower edge, and the offset lifts that top to 316, so
        // the side and bottom edges lie out of sight.
        strip.Area.AnchorMax = new(1, 0);
        strip.Area.OffsetMax = new(20, Strip);
        var page = strip.Put<Picture>("Page");
        page.Area.Place(Side.Top, 0, 0, Width, Strip);
        new SceneObject("LocationLoader").Add<LocationLoader>(loader =>
        {
            loader.canvasGroup = canvas.Object.Add<ElementGroup>();
            loader.screenElements = [ground.Object];
            // Message n lies at index n - 1. A hint added to the translations needs no change
            // here: unless it is listed above, Owen tells it from level 4 on, without an upper
            // limit.
            loader.messages = [.. Enumerable.Range(1, Translations.Count("UsefulHints")).Select(Hint)];
            loader.postcard = postcard;
            // The loader gets the function itself, and so can change the view of the postcard
            // without knowing its measures.
            loader.ShowPart = ShowPart;
            Postmark(ground, loader);
            Values(page, loader);
            Saying(page, loader);
            loader.PhonePanel = Keys(page, loader);
            loader._loadProgressSlider = page.Put<Gauge>("Progress", bar => bar.Color = Palette.Amber);
            loader._loadProgressSlider.Area.At(0, 276, Width, 14);
        });

        // What is nearer reaches beyond the screen, and below the strip.
        void ShowPart(int part)
        {
            // The card reaches 12 below the strip's upper edge, so no gap opens between them. On a
            // canvas of 1920 by 1080 the whole card takes 1920 by 776 and a near view 2880 by
            // 1156: half as large again in nearly the same shape.
            const float across = 960, down = 380, bottom = Strip - 12;
            // Remainder 1 keeps the top left corner in view and 2 the bottom right. Anything else,
            // a negative remainder too, shows the whole card, so any number may be passed.
            switch (part % 3)
            {
                case 1: postcard.Area.Fill(right: -across, bottom: bottom - down); break;
                case 2: postcard.Area.Fill(left: -across, top: -down, bottom: bottom); break;
                default: postcard.Area.Fill(bottom: bottom); break;
            }
        }
    }

    /// <summary>
    /// Three cases show the rule. Hint 4 is the hero's and is for newcomers, so it is told from 0
    /// to 14. Hint 6 is in no speaker's list and for beginners alone, so Owen tells it from 4 to
    /// 14. Hint 20 is Jill's and in neither group, so it starts at 4 and has no end.
    /// </summary>
    private static Message Hint(int number)
    {
        var speaker = MessageModels.Owen;
        if (saidByJill.Contains(number)) speaker = MessageModels.Jill;
        else if (saidByHero.Contains(number)) speaker = MessageModels.Hero;
        return new($"UsefulHints/Hint_{number}", speaker, forNewcomers.Contains(number) ? 0 : KnowsTheIslands,
            forBeginners.Contains(number) ? IsABeginner : int.MaxValue);
    }

    /// <summary>Where he is going, on a slip over the corner of the postcard, with a postmark.</summary>
    private static void Postmark(Picture ground, LocationLoader loader)
    {
        var slip = ground.Put<Surface>("Slip", slip => slip.Kind = SurfaceKind.Letter);
        // Counted from the bottom of the screen, so the slip stands 18 above the strip.
        slip.Area.Place(Side.BottomLeft, 40, Strip + 18, 1060, 136);
        loader.locationNameLocalize = slip.Text("Destination", TextStyle.Display, Palette.Print);
        loader.locationNameLocalize.Area.At(36, 18, 840, 60);
        loader.postcardLine = slip.Text("Line", TextStyle.Speech with { Size = 22 }, Palette.Print);
        loader.postcardLine.Area.At(36, 80, 1000, 36);
        // Measured from the top right corner, where positive offsets lead outwards: the mark juts
        // 18 beyond the slip's side and 34 above it. It starts at 1060 + 18 - 120 = 958, clear of
        // the destination, which ends at 876.
        slip.Put<CustomGraphic>("Postmark", mark => mark.Draw = (painter, box) =>
        {
            var ink = Palette.RedPencil.Fade(.75f);
            painter.Ring(box.MidX, box.MidY, 52, 3, 1, ink);
            painter.Ring(box.MidX, box.MidY, 38, 2, 1, ink);
            painter.Text("LULL", box, TextStyle.Title with { Size = 20 }, ink, Align.Center);
        }).Area.Place(Side.TopRight, 18, 34, 120, 120).Angle = -14;
    }

    private static void Values(Picture page, LocationLoader loader)
    {
        loader.HP = Value(0, "heart", Palette.Health);
        loader.hunger = Value(1, "food", Palette.Food);
        loader.water = Value(2, "water", Palette.Water);
        loader.energy = Value(3, "run", Palette.Energy);

        Label Value(int place, string icon, SKColor color)
        {
            var recess = page.Put<Surface>(icon, recess => recess.Kind = SurfaceKind.Inset);
            // The remainder gives the column and the whole division the row. Place 3 lands at 1480
            // + 20 + 174 = 1674 across and 30 + 120 = 150 down. It ends at 1840, which is Width,
            // and at 260, level with the recess of the hint.
            recess.Area.At(SayingWidth + 20 + place % 2 * 174, 30 + place / 2 * 120, 166, 110);
            recess.Put<Picture>("Icon", sign => { sign.Image = "ui-" + icon; sign.Color = color; }).Area.Place(Side.Left, 18, 0, 36, 36);
            var figure = recess.Put<Label>("Figure", figure => { figure.Style = TextStyle.Count with { Size = 30 }; figure.Alignment = Side.Right; });
            figure.Area.Fill(right: 14);
            return figure;
        }
    }

    /// <summary>
    /// The three speakers are made in the same spot with one text for them all, so one at a time
    /// can be read. The loader gets each as an object of its own to switch.
    /// </summary>
    private static void Saying(Picture page, LocationLoader loader)
    {
        var recess = Recess(page, "Hint");
        loader.MassagePanel = recess.Object;
        // Cuts off whatever of a portrait or card reaches beyond the recess.
        recess.Area.Clips = true;
        recess.Put<Surface>("Spot", spot => spot.Kind = SurfaceKind.Spot).Area.At(20, 0, 240, 230);
        loader.Owen = Speaker(TypeCharacter.Owen);
        loader.Jill = Speaker(TypeCharacter.Adventurer);
        loader.Hero = Speaker(TypeCharacter.Hero);
        loader.messageTextComponent =
            recess.Put<Label>("Text", text =>
            {
                text.Style = TextStyle.Speech with { Size = 28 };
                text.Wraps = true;
                text.Alignment = Side.TopLeft;
            });
        // Starts level with the speaker's name and is 1130 wide, which leaves 40 free at the
        // right.
        loader.messageTextComponent.Area.At(310, 92, SayingWidth - 350, 110);

        SceneObject Speaker(TypeCharacter who)
        {
            const float left = 310, top = 50, width = 220;
            // Not his bare name, by which a place that is being built looks for where he stands.
            var speaker =
                recess.Put<Label>($"Speaker {who}", label => { label.Term = $"NPCs/{who}"; label.Style = TextStyle.Heading; label.Color = Palette.Amber; });
            speaker.Area.At(left, top, 400, 32);
            var portrait = speaker.Put<Picture>("Portrait", face => { face.Image = Speakers.PictureOf(who); face.Style = PictureStyle.Person; });
            // The portrait is a child of the name, so both are switched together, and its place
            // counts from the name's corner. 140 - 110 - 310 = -280, which is 30 from the recess's
            // edge: the middle falls on 140, as does that of the spot behind it.
            portrait.Area.At(140 - width / 2 - left, 4 - top, width, width * Portrait.Height / Portrait.Width);
            // Each speaker gets the part that keeps its face up to date. The fields are filled in
            // the setup, because the part uses them as soon as it is switched on.
            if (who == TypeCharacter.Hero) speaker.Object.Add<WearsWhatHeWears>(hero => hero.Portrait = portrait);
            if (who == TypeCharacter.Owen) speaker.Object.Add<IsAFriend>(friend =>
                (friend.Signature, friend.Portrait, friend.Card) = (speaker, portrait, Card(speaker)));
            if (who == TypeCharacter.Adventurer) speaker.Object.Add<IsRickAtFirst>(rick => (rick.Signature, rick.Portrait) = (speaker, portrait));
            return speaker.Object;
        }
    }

    /// <summary>The hero's portrait, dressed as he is each time that it is shown.</summary>
    private sealed class WearsWhatHeWears : Component
    {
        public Picture Portrait = null!;

        protected override void SwitchedOn() => Portrait.Image = HeroPortrait.Now;
    }

    /// <summary>What Owen's drones drop at the hero's feet, in the place of a face.</summary>
    private static SceneObject Card(Label speaker)
    {
        var card = speaker.Put<CustomGraphic>("Card", card => card.Draw = static (painter, box) =>
        {
            // Painted from back to front: first the shadow, 5 to the right and 7 down, then the
            // paper that covers most of it, then the stamp and the writing.
            painter.Box(SKRect.Create(box.Left + 5, box.Top + 7, box.Width, box.Height), Palette.Ink.Fade(.45f), 4);
            painter.Box(box, Palette.Paper, 4);
            var stamp = SKRect.Create(box.Right - 58, box.Top + 12, 46, 54);
            painter.Box(stamp, Palette.AmberDeep, 2);
            painter.Frame(stamp, Palette.Print.Fade(.5f), 1.5f, 2);
            painter.Glyph("north", stamp.MidX, stamp.MidY, 34, Palette.Paper);
            for (int line = 0; line < 3; line++)
                painter.Box(SKRect.Create(box.Left + 18, box.Top + 26 + line * 20, line == 2 ? 78 : 112, 2.5f), Palette.Print.Fade(.45f), 1);
            painter.Text(Translations.Format("Loading/Friend"), box.Left + 18, box.Bottom - 20, TextStyle.Written, Palette.Print);
        });
        // Counted from the name's corner at 310, 50, so the card starts at 36 in the recess. Being
        // 208 wide it has its middle at 140, just where the portrait has its own.
        card.Area.At(-274, 2, 208, 136);
        card.Area.Angle = -5;
        return card.Object;
    }

    /// <summary>Until the hero has met him, Owen signs his hints as he does his cards, and one of those stands for him.</summary>
    private sealed class IsAFriend : Component
    {
        public Label Signature = null!;
        public Picture Portrait = null!;
        public SceneObject Card = null!;

        protected override void SwitchedOn()
        {
            var quest = new JournalQuest(HelpForOwen.QuestId);
            // Either is enough: the quest is done, or it has got beyond Meet.
            bool isKnown = (quest.Successful | quest.Past("Meet")).Holds;
            Signature.Term = isKnown ? $"NPCs/{TypeCharacter.Owen}" : "Loading/Friend";
            // Portrait and card get opposite answers, so one of them is shown and never both.
            Portrait.Object.SetActive(isKnown);
            Card.SetActive(!isKnown);
        }
    }

    /// <summary>Until the hero has met Jill, Rick says what she would, whom he knows from his flight.</summary>
    private sealed class IsRickAtFirst : Component
    {
        public Label Signature = null!;
        public Picture Portrait = null!;

        protected override void SwitchedOn()
        {
            var quest = new JournalQuest(TheSaltyWitch.QuestId);
            var who = (quest.Successful | quest.Past("Aboard")).Holds ? TypeCharacter.Adventurer : TypeCharacter.Rick;
            // Replaces the term that Speaker made from the enum's name; here the key comes from
            // the role, for Rick as for Jill.
            Signature.Term = "NPCs/" + Role.Of(who).NameKey;
            Portrait.Image = Speakers.PictureOf(who);
        }
    }

    /// <summary>The first screen of a run tells the keys.</summary>
    private static SceneObject Keys(Picture page, LocationLoader loader)
    {
        var recess = Recess(page, "Keys");
        recess.Put<Label>("Heading", label => { label.Term = "Loading/Keys"; label.Style = TextStyle.Heading; label.Color = Palette.Amber; })
            .Area.At(40, 28, 600, 32);
        // The function reads pauseEnable at each drawing, so the list follows the loader: false
        // brings the map's keys, true those for walking about.
        recess.Put<CustomGraphic>("List", list => list.Draw = (painter, box) => DrawKeys(painter, box, isMap: !loader.pauseEnable)).Area.Fill(left: 40, top: 84, right: 40, bottom: 24);
        return recess.Object;
    }

    private static void DrawKeys(Painter painter, SKRect box, bool isMap)
    {
        // The map's 8 entries make two full rows of four, the other 9 a row of five and one of
        // four.
        int across = isMap ? 4 : 5;
        var stick = Key.GamepadLeftStick;
        bool hasPad = Controls.UsesGamepad;
        (string Term, Key[] Keys)[] all = isMap
            ?
            [
                ("Map/Move", [hasPad ? stick : Key.MouseLeft]), ("Map/Zoom", Of(GameKeys.ZoomOut, GameKeys.ZoomIn)),
                ("Map/Choose", Of(GameKeys.PreviousPlace, GameKeys.NextPlace)), ("Map/Look", Of(GameKeys.Interact)),
                ("Map/Bag", Of(GameKeys.Bag)), ("Map/Blueprints", Of(GameKeys.Blueprints)), ("Map/Skills", Of(GameKeys.Skills)),
                ("Loading/Journal", Of(GameKeys.Journal)),
            ]
            :
            [
                ("Loading/Walk", hasPad ? [stick] : Of("Up", "Left", "Down", "Right")), ("Loading/Attack", Of(GameKeys.Attack)),
                ("Keys/Draw", Of(GameKeys.Draw)), ("Loading/Interact", Of(GameKeys.Interact)), ("Loading/Sneak", Of(GameKeys.Sneak)),
                ("Loading/Pocket", Of(GameKeys.Pocket)),
                ("Loading/Bag", Of(GameKeys.Bag)), ("Loading/Map", Of(GameKeys.Map)), ("Loading/Journal", Of(GameKeys.Journal)),
            ];
        foreach (var (place, (term, keys)) in all.Index())
        {
            // The box is 1480 - 80 = 1400 wide. With five across, place 7 is in column 2 of the
            // second row: 2 * 1400 / 5 = 560 from the left, its middle 26 + 56 = 82 from the top.
            float x = box.Left + place % across * box.Width / across, middle = box.Top + 26 + place / across * 56;
            // Key returns the width that it has used, so an action with several keys sets them
            // side by side, 6 apart, and the words follow the last one.
            foreach (var key in keys) x += painter.Key(key.Cap(), x, middle - Sizes.Key / 2f) + 6;
            painter.Text(Translations.Format(term), x + 6, Painter.Baseline(middle, TextStyle.Strong), TextStyle.Strong, Palette.Bone);
        }

        // Looks the keys up at each drawing, so the list names those that Controls shows at that
        // moment.
        static Key[] Of(params string[] actions) => [.. actions.Select(Controls.Actions.Shown)];
    }

    /// <summary>
    /// The hint and the keys both get this same place and size. They would cover each other, so the
    /// loader holds them as two panels, of which one at a time can be seen.
    /// </summary>
    private static Surface Recess(Picture page, string name)
    {
        var recess = page.Put<Surface>(name, recess => recess.Kind = SurfaceKind.Inset);
        recess.Area.At(0, 30, SayingWidth, 230);
        return recess;
    }
}
