/*
 * Builds the card of a map place once and lays it out anew whenever its window is shown. Build
 * makes the parts from top to bottom, and Section notes them in that order with a height and a
 * gap. The window holds the buttons and panels that it shares with the card. When it raises Shown,
 * Arrange fills in the texts, switches parts on or off, then stacks the active ones and sets the
 * card's height. Frame afterwards keeps the card's clock in step with the clock of the pin.
 */
using Tavrel.Game.Round;

namespace Tavrel.Content.Screens;

/// <summary>Lays out the card of a place. It is as tall as the sections that the place needs.</summary>
internal sealed class PlaceCard : Component
{
    /// <summary>
    /// Tasks + Repairs lines are built once, and ShowTasks takes no more than that of each kind, so
    /// its list can't outgrow them. Both places must go on using the same constants.
    /// </summary>
    private const int Finds = 5, Tasks = 3, Repairs = 2;
    /// <summary>
    /// Width is that of the sections. The card itself is wider by Gap.Inside on either side. The
    /// heights of the two kinds of line are for one line of text and are multiplied when it wraps.
    /// </summary>
    private const float Width = 464, OutlookLine = 24, TaskLine = 26, BesideTheSign = 30;

    /// <summary>
    /// In the order of the calls to Section, which is the order from top to bottom. The gap lies
    /// above its part.
    /// </summary>
    private readonly List<(SceneObject Part, float Height, float Gap)> sections = [];
    /// <summary>
    /// The pieces of the task lines. The parent of the words is the whole line, which is what gets
    /// switched on and off and stands in the sections.
    /// </summary>
    private readonly List<(Picture Sign, Label Words)> tasks = [];
    private TravelWindow window = null!;

    /// <summary>What is known of the place, below its picture. The ways there follow on the canvas.</summary>
    private Surface slip = null!, aboveTheTasks = null!;
    /// <summary>
    /// Parent of the column headings too, so they come and go with it.
    /// </summary>
    private SceneObject waysHeading = null!;
    private Picture skull = null!;
    private Label danger = null!, growth = null!, rest = null!, outlook = null!, fullBag = null!, whyWalk = null!, price = null!;

    /// <summary>The time left of the place on the card, as its pin shows it.</summary>
    private ClockFace clock = null!, ofThePin = null!;

    /// <summary>
    /// Without a game manager or its building data the count is null, and null &gt; 0 is false: no
    /// jammer.
    /// </summary>
    private static bool HasJammer => GameManager.Instance?.BuildingDataModel?.GetBuiltFurnitureByResultItemIDCount((int)ItemName.Furniture_SignalJammer) > 0;

    public static T Build<T>(SceneObject ui, MapLine routePreview, float top) where T : TravelWindow, new()
    {
        var card = ui.Put<PlaceCard>("Card");
        // The 800 is only a start. Arrange replaces the height with what the active sections add
        // up to.
        card.Area.Place(Side.TopRight, -Gap.Screen, -top, Width + 2 * Gap.Inside, 800);
        var window = card.Object.Add<T>(window => window.routePreview = routePreview);
        card.window = window;
        window.canvasGroup = card.Object.Add<ElementGroup>(group => group.Opacity = 0);
        window.LocationName = card.Object.Add<Panel>();
        window.LocationName.AddClose(window.OnClose);
        card.Object.Need<ClosesWithEscape>().SharesKeys = true;
        card.slip = card.Put<Surface>("Slip", slip => slip.Kind = SurfaceKind.Slip);
        card.Description();
        card.ToDo();
        card.Findings();
        card.Yields();
        card.Ways();
        // Arrange hangs on Shown because it reads which buttons the window has switched on, and
        // the loop there skips inactive parts.
        window.Shown += card.Arrange;
        card.Object.SetActive(false);
        return window;
    }

    private void Description()
    {
        // The first section has no gap, so it begins right at the top of the slip's contents. The
        // tilt of the frame isn't counted in its 186.
        var frame = Section(slip.Put<Picture>("Frame", white => { white.Color = Palette.Bone; white.Corner = 3; white.TakesPointer = false; }), 186, gap: 0);
        frame.Area.Angle = -0.7f;
        window.LocationPreview = frame.Put<Picture>("Postcard");
        window.LocationPreview.Area.Fill(7, 7, 7, 7);
        window.LocationDescriptionLocalize = Section(slip.Put<Label>("Description", label =>
        {
            label.Wraps = true;
            label.Alignment = Side.TopLeft;
            label.Smallest = 15;
        }), 54, gap: 14);
        // A line of its own holds skull and words, so that ShowRest hides both by switching off
        // their parent.
        var line = Section(new SceneObject("Danger", slip.Object).Area(), 28);
        skull = MapHud.Glyph(line.Object, "skull", Palette.Bad);
        skull.Area.Place(Side.Left, 0, 0, 26, 26);
        danger = line.Put<Label>("Words", label => { label.Color = Palette.Bone; label.Alignment = Side.Left; label.Smallest = 14; });
        danger.Area.Fill(left: BesideTheSign + 4);
        // No gap, since it belongs to the line of danger above it. ShowRest shows and hides the
        // two together.
        growth = Section(slip.Put<Label>("Growth", label => { label.Term = "Map/Growth"; label.Style = TextStyle.Caption; label.Color = Palette.Dust; label.Alignment = Side.Left; }), 24, gap: 0);
        rest = Section(slip.Put<Label>("Rest", label => { label.Color = Palette.AmberLit; label.Wraps = true; label.Alignment = Side.TopLeft; label.Smallest = 15; }), 54);
        aboveTheTasks = Section(slip.Put<Surface>("Rule", rule => rule.Kind = SurfaceKind.Rule), 2, gap: 12);
    }

    /// <summary>What the hero has to do there, the story first, and what he can mend.</summary>
    private void ToDo()
    {
        // Makes empty lines for later use: ShowTasks fills them from the top and hides those left
        // over. The first has a wider gap to part it from the rule.
        for (int i = 0; i < Tasks + Repairs; i++)
        {
            var line = Section(new SceneObject("Task", slip.Object).Area(), TaskLine, gap: i == 0 ? 10 : 4);
            var sign = MapHud.Glyph(line.Object, QuestUtilities.MainIcon, Palette.Amber);
            sign.Area.Place(Side.Left, 0, 0, 20, 20);
            var words = line.Text("Words", TextStyle.Caption with { Size = 17 }, Palette.Bone, wraps: true);
            words.Alignment = Side.Left;
            words.Area.Fill(left: BesideTheSign);
            tasks.Add((sign, words));
        }
    }

    private void ShowTasks(SceneName scene)
    {
        // Sets LeadsIn as well as the lines, so it must run before NameWays, which reads that.
        var here = MapTask.In(scene);
        bool changesMaps = CurrentLocation.Instance != null; // on the chart of the round he also comes home for that
        // && binds before ||: a task leads in anywhere, but home without a task does so only while
        // there is no chart of the round.
        window.LeadsIn = here.Count > 0 || scene == SceneName.Home && !changesMaps;
        (string Icon, SKColor Color, string Words, SKColor Ink)[] lines =
        [
            .. here.Take(Tasks).Select(static task => (task.Icon, task.IsOfStory ? Palette.Amber : Palette.Thread, task.Words, task.IsOfStory ? Palette.AmberLit : Palette.Bone)),
            .. Atlas.Below(scene).Select(static below => below.Scene).Prepend(scene).SelectMany(FoundBroken.In).Take(Repairs)
                .Select(static thing => ("repair", Palette.Thread, PartsOf(thing), thing.HasParts ? Palette.Good : Palette.Dust)),
        ];
        // The rule has nothing to part when no line follows, so it goes too.
        aboveTheTasks.Object.SetActive(lines.Length > 0);
        foreach (var (i, (sign, words)) in tasks.Index())
        {
            words.Object.Parent!.SetActive(i < lines.Length);
            if (i >= lines.Length) continue;
            (string icon, sign.Color, words.Text, words.Color) = lines[i];
            sign.Image = "ui-" + icon;
        }
    }

    /// <summary>How many of each he carries, of how many that it takes.</summary>
    private static string PartsOf(FoundBroken.Thing thing) => $"{thing.Name}: " + string.Join(", ",
        thing.Parts.Select(static part => $"{Translations.InSentence(part.item.nameLocalize)} {InventoryManager.GetItemCount(part.item.ID)}/{part.amount}"));

    /// <summary>What the hero left there, unless something new waits: a task may bring enemies and boxes.</summary>
    internal static PlaceRest? RestIn(BaseMapLocationConfiguration place) =>
        place.Rest is { } rest && !place.HoldsRemains && MapTask.In(place.sceneToLoad).Count == 0 ? rest : null;

    /// <summary>
    /// Whom he has fought is no danger any more, and what he has opened no promise. A place whose pin has no mark of danger has no line on it either.
    /// </summary>
    private void ShowRest(BaseMapLocationConfiguration place)
    {
        // Null when there is no rest to tell of, when remains lie there or when a task waits. The
        // patterns below treat null as a place not yet cleared.
        var left = RestIn(place);
        bool isNewShiftDue = QuestStage.IsNewShiftDueAt(GameManager.Scenes.GetValueOrDefault(place.sceneToLoad, ""));
        // When a new shift is due, the strength of the staff counts instead of the place's own.
        var strength = isNewShiftDue ? place.StrengthOfStaff : place.Strength;
        // A null rest passes "is not { Enemies: 0 }", so only a place known to be empty of enemies
        // loses its danger here. The check for the hero is needed because ShowDanger uses him
        // without asking again.
        bool isDangerous = place.difficulty != DifficultyLevels.None && left is not { Enemies: 0 } && strength.Hardest > 0
            && PlayerMainCharacterController.Instance != null;
        danger.Object.Parent!.SetActive(isDangerous);
        growth.Object.SetActive(isDangerous);
        if (isDangerous) ShowDanger(strength);
        window.elementsPanel.Need<Label>().Term = left is { Boxes: 0 } ? "Map/UsedToBeHere" : "Map/OftenFound";
        // Shown if either count is zero. With no rest neither pattern matches and the label stays
        // hidden, whatever term it gets below.
        rest.Object.SetActive(left is { Enemies: 0 } or { Boxes: 0 });
        // The case of both zeros must come first, as the next one would take it too. Enemies 0 and
        // Boxes 3 give RestBoxes with 3 filled in; boxes gone but enemies left give RestEnemies.
        rest.Term = left switch
        {
            { Enemies: 0, Boxes: 0 } => "Map/RestNothing",
            { Enemies: 0 } => "Map/RestBoxes",
            _ => "Map/RestEnemies",
        };
        rest.SetValue("boxes", left?.Boxes ?? 0);
    }

    /// <summary>In hits, as the panel of an enemy does, since levels say little of that.</summary>
    private void ShowDanger(PlaceStrength strength)
    {
        var hero = PlayerMainCharacterController.Instance!;
        // The usual strength gives the blows he stands from most of them, the hardest those from
        // the worst one.
        int most = hero.BlowsToDie(strength.Usual, DamageType.Hit), fewest = hero.BlowsToDie(strength.Hardest, DamageType.Hit);
        // The first match wins. Usual 1 gives OneBlow even where the hardest gives 1 too, so that
        // case stands before the equal one. With 5 and 2 the text needs both numbers, and Who
        // decides whether the one who hits hardest is named.
        string term = strength switch
        {
            _ when most == 1 => "Map/OneBlow",
            _ when most == fewest => "Map/Blows",
            { Who: "" } => "Map/BlowsOfMost",
            _ => "Map/BlowsOfMostAndOne",
        };
        skull.Color = TargetPanel.ColorOf(most);
        danger.Text = Translations.Fill(Translations.Format(term), ("most", most), ("fewest", fewest), ("who", Translations.Find("NPCs/" + strength.Who) ?? ""));
    }

    private void Findings()
    {
        // The slots are children of the heading, below its 28 of lettering, so they vanish with it
        // and count in its height.
        var finds = window.elementsPanel = Heading("Map/OftenFound", 28 + Sizes.Slot);
        window.locationResourceIcons = [.. Enumerable.Range(0, Finds).Select(_ => finds.Put<Slot>("Find", slot => slot.TakesFocus = false))];
        for (int i = 0; i < Finds; i++) window.locationResourceIcons[i].Area.At(i * 94, 28, Sizes.Slot, Sizes.Slot);
    }

    private void Yields()
    {
        var yields = Heading("Map/Yields", 74);
        window.resourceMarks = yields.Put<ResourceMarks>("Marks");
        window.resourceMarks.Area.Fill(top: 28);
        // Takes no room until it is switched on, since the layout passes over inactive parts.
        yields.SetActive(false);
    }

    private void Ways()
    {
        fullBag = Section(this.Put<Label>("FullBag", label =>
        {
            label.Term = "Map/FullBag";
            label.Style = TextStyle.Strong;
            label.Color = Palette.AmberLit;
            label.Alignment = Side.Left;
            label.Smallest = 15;
        }), 26, gap: 14);
        // Must come before the two columns, which are put inside it.
        waysHeading = Heading("Map/Ways", 20);
        // Right edge and width are those that Way gives the time, and the next column's are those
        // of Price. Move them together, or the headings no longer stand above their figures.
        Column("Map/WayTime", right: 150, width: 96);
        price = Column("Map/WayCost", right: 56, width: 76);
        (window.RunButton, window.RunBtnTime) = Way("Run", "run", Key.Digit1, Key.GamepadY);
        (window.DriveButton, window.DriveBtnTime) = Way("Drive", "quad", Key.Digit2, Key.GamepadY);
        (window.WalkButton, window.WalkBtnTime) = Way("Walk", "walk", Key.Digit3, Key.GamepadX, height: 42);
        window.RunBtnEnergy = Price(window.RunButton, "run", Palette.Energy);
        window.DriveBtnFuel = Price(window.DriveButton, "fuel", Palette.Food);
        whyWalk = window.WalkButton.Put<Label>("Price", label =>
        {
            label.Style = TextStyle.Caption;
            label.Color = Palette.Dust;
            label.Alignment = Side.Left;
        });
        whyWalk.Area.Place(Side.Right, -44, 0, 92, 30);
        // The messages are sections like any other, and the ones that the window leaves active get
        // their place in this order.
        window.runHint = Message("RunHint", "run", Palette.AmberLit);
        window.ComingSoonPanel = Message("ComingSoon", "hourglass", Palette.Dust);
        window.NeedRepairedBridgePanel = Message("NeedBridge", "repair", Palette.Bad);
        window.NeedMinLevelHeroPanel = Message("NeedLevel", "lock", Palette.Bad);
        window.TransportNeedPanel = Message("NeedVehicle", "quad", Palette.Bad);
        window.PrisonPanel = Message("Held", "cage", Palette.Bad);
        outlook = Section(this.Put<Label>("Outlook", label =>
        {
            label.Style = TextStyle.Caption;
            label.Color = Palette.Dust;
            label.Alignment = Side.Center;
            label.Wraps = true;
        }), OutlookLine, gap: 14);
        // A copy of the pin's clock: Arrange takes over its Before and Frame its Seconds.
        clock = Section(this.Put<ClockFace>("Clock", face =>
        {
            face.Style = TextStyle.Caption;
            face.Color = Palette.Dust;
            face.Sign = "hourglass";
            face.Behind = Translations.Format("Map/OwnWatch");
        }), OutlookLine, gap: 14);
        window.EnterButton = Section(this.Put<Button>("Enter", button =>
        {
            button.Term = "Map/Enter";
            button.Kind = ButtonKind.Main;
            button.Icon = "door";
            button.Action = GameKeys.Interact;
        }), 56, gap: 16);
    }

    private (Button Button, ClockFace Time) Way(string name, string icon, Key key, Key pad, float height = 56)
    {
        var button = this.Put<Surface>(name, recess => recess.Kind = SurfaceKind.Inset).Object.Add<Button>(button =>
        {
            button.Term = "Map/" + name;
            button.Kind = ButtonKind.Row;
            button.Icon = icon;
            button.Key = key;
            button.PadKey = pad;
        });
        // The button sits on the surface's own object, so the section moves and hides both.
        var time = Section(button, height).Put<ClockFace>("Time", face => face.HasHours = true);
        time.Area.Place(Side.Right, -150, 0, 96, 30);
        return (button, time);
    }

    /// <summary>Whoever goes home or has something to do there goes right in, and the buttons say so.</summary>
    private void NameWays()
    {
        // Needs LeadsIn from ShowTasks. A boat with a task waiting gives "Map/SailAndIn", walking
        // home with none of that "Map/Walk".
        bool sails = window.Vehicle == Transport.Boat;
        string end = window.LeadsIn ? "AndIn" : "";
        window.WalkButton.Term = "Map/Walk" + end;
        window.RunButton.Term = "Map/Run" + end;
        window.DriveButton.Term = (sails ? "Map/Sail" : "Map/Drive") + end;
        window.DriveButton.Icon = sails ? "boat" : "quad";
    }

    /// <summary>The way that stands out is taken by the key that does most things. The other has a key of its own.</summary>
    private static void Lead(Button way, bool leads)
    {
        // Arrange calls this for running and driving with opposite values, so one of them has the
        // Interact key and the other gives it up.
        way.IsSelected = leads;
        way.Action = leads ? GameKeys.Interact : "";
    }

    private static Label Price(Button way, string icon, SKColor color)
    {
        var price = MapHud.Figure(way.Object, "Price", icon, color);
        price.Color = color;
        price.Object.Parent!.Area().Place(Side.Right, -56, 0, 76, 30);
        return price;
    }

    /// <summary>
    /// Named by the last part of the term: "Map/Ways" becomes "Ways". Returns the object so that
    /// what belongs under the heading can be put into it.
    /// </summary>
    private SceneObject Heading(string term, float height) => Section(this.Put<Label>(term.Split('/')[^1], label =>
    {
        label.Term = term;
        label.Style = TextStyle.Overline;
        label.Color = Palette.Ash;
        label.Alignment = Side.TopLeft;
    }), height, gap: 14).Object;

    /// <summary>Says what the figures of the ways below it count.</summary>
    private Label Column(string term, float right, float width)
    {
        var heading = waysHeading.Area().Text(term.Split('/')[^1], TextStyle.Caption, Palette.Ash, term);
        heading.Alignment = Side.Left;
        heading.Area.Place(Side.Right, -right, 0, width, 20);
        return heading;
    }

    private SceneObject Message(string name, string icon, SKColor color)
    {
        // The name is also the key of the words: "NeedBridge" shows "Map/NeedBridge".
        var recess = Section(this.Put<Surface>(name, surface => surface.Kind = SurfaceKind.Inset), 72, gap: 14).Object;
        MapHud.Glyph(recess, icon, color).Area.Place(Side.Left, 18, 0, 28, 28);
        recess.Put<Label>("Words", label => { label.Term = "Map/" + name; label.Wraps = true; label.Smallest = 15; }).Area.Fill(62, 6, 14, 6);
        return recess;
    }

    private T Section<T>(T part, float height, float gap = 8) where T : Component
    {
        // Call it once for a part, in the order from top to bottom. A part that is never
        // registered isn't placed by Arrange.
        sections.Add((part.Object, height, gap));
        return part;
    }

    private void TellOf(List<ItemsLooting> taken, string term) => outlook.Text = Translations.Fill(Translations.Format(term),
        ("things", BoxUI.Listed(taken.Select(static item => ItemPieces.Definition(item.ID).nameLocalize))));

    /// <summary>
    /// Relies on Arrange having set ofThePin to the clock of the place that is shown.
    /// </summary>
    protected override void Frame() => clock.Seconds = ofThePin.Seconds;

    /// <summary>
    /// Texts and visibility come first and the layout last, because the heights depend on how many
    /// lines the texts wrap into and on which parts are active.
    /// </summary>
    private void Arrange(BaseLocation location)
    {
        var place = location.GetConfiguration;
        ShowTasks(place.sceneToLoad);
        NameWays();
        ShowRest(place);
        waysHeading.SetActive(window.WalkButton.Object.IsActiveSelf || window.DriveButton.Object.IsActiveSelf);
        // Home is left out, so a full bag is mentioned only for other places.
        fullBag.Object.SetActive(place.sceneToLoad != SceneName.Home && InventoryManager.GetCountEmptySlotsInventory() == 0);
        whyWalk.Term = FreeEnergyController.IsEnergyFree() ? "Map/WalkForNothing" : "Map/WalkPrice";
        price.Term = window.DriveButton.Object.IsActiveSelf ? "Map/WayCostOrFuel" : "Map/WayCost";
        Lead(window.RunButton, !window.LeadsByVehicle);
        Lead(window.DriveButton, window.LeadsByVehicle);
        // A static place that is held doesn't count as renewing, even if its scene is of the type
        // that changes after moving.
        bool renews = GlobalSettingsLocations.Instance!.GetTypeSceneName(place.sceneToLoad) == TypeScene.afterMoving
            && place is not StaticMapLocationConfiguration { IsHeld: true };
        // The window's Enter button serves as the sign that the hero stands at this place.
        bool isHere = window.EnterButton.Object.IsActiveSelf, isKnown = place.IsBuilt && LocationManager.IsSaveOf(place.sceneToLoad);
        var marker = OpenMap.Instance!.GlobalMapMarkers.GetMarker(location);
        var timer = marker.Timer;
        ofThePin = timer.timer;
        clock.Before = ofThePin.Before;
        // The grade is a row of I's as long as the number of the mark, so 2 gives "II", the same
        // as on the pin.
        growth.SetValue("grade", MapPin.GradeOf(marker.Mark));
        clock.Object.SetActive(timer.IsShown);
        // Asked for only while the timer shows, so a passing event without one gets no line about
        // being late.
        string? passing = timer.IsShown ? MiniQuestsController.Instance?.FindActiveEvent(place.sceneToLoad) : null;
        // Null for any place but home, which turns off the three cases about robbery below.
        var marauders = place.sceneToLoad == SceneName.Home ? EventsReturnStolenController.Instance : null;
        bool isShopShut = place.sceneToLoad == SceneName.Adventurer && ShareManager.ClosesShop; // nobody rides there to find that out
        // The first case that holds gives the line, so the order is one of urgency. [_, ..] asks
        // for at least one stolen thing: a robbery with an empty list falls through to the later
        // cases.
        if (window.IsOneWay) outlook.Term = "Map/OneWay";
        else if (place.HoldsRemains) outlook.Term = "Map/Waits";
        else if (isShopShut) outlook.Term = "Map/ShopShut";
        else if (marauders is { IsRobberyNear: true }) outlook.Term = HasJammer ? "Map/Marauders" : "Map/MaraudersNoJammer";
        else if (marauders is { IsRobbed: true, Stolen: [_, ..] taken }) TellOf(taken, "Map/Robbed");
        else if (EventsReturnStolenController.CanUseCoordinates && marauders is { Stolen: [_, ..] lost }) TellOf(lost, "Map/AddressOnSale");
        else if (passing != null) outlook.Text = Translations.Fill(Translations.Format("Map/IfLate"), ("outcome", LapsedTasks.OutcomeOf(passing)));
        else if (renews && !isHere) outlook.Term = "Map/Renews";
        else if (place.sceneToLoad == SceneName.Home && BenchesLeft.HaveWorked) outlook.Term = "Map/BenchesWork";
        else outlook.Term = "Map/Stays";
        // Has to happen before the loop, or the hint would still be given room.
        if (isHere) window.runHint.SetActive(false);
        // The line mostly gives way to the clock while the timer shows. One way, a shut shop, a
        // passing event and, at a known place, remains keep it beside the clock.
        outlook.Object.SetActive(window.IsOneWay || isShopShut || passing != null || isKnown && (!timer.IsShown || place.HoldsRemains));

        const float around = 10;
        // Room for the head of the card. From here on top is the lower edge of the last part
        // placed.
        float top = 94;
        foreach (var (part, usual, gap) in sections.Where(section => section.Part.IsActiveSelf))
        {
            float height = usual;
            // Two lines of outlook make 24 * 2 = 48. A task is measured at 464 - 30 = 434, the
            // width left beside its sign, so three lines make 78. For other parts Find gives an
            // empty pair, whose Words are null, and the usual height stays.
            if (part == outlook.Object) height *= LinesOf(outlook, Width);
            else if (tasks.Find(task => task.Words.Object.Parent == part).Words is { } task) height *= LinesOf(task, Width - BesideTheSign);
            // Parts on the slip are placed from its corner, which lies at 94 - 10 = 84. With top
            // 94 and no gap a part gets 10 there, which is 94 on the card. Parts below the slip go
            // down by a further 10, as the slip reaches that far beyond its last part.
            bool isOnSlip = part.Parent == slip.Object;
            if (isOnSlip) part.Area().At(around, top + gap - 94 + around, Width, height);
            else part.Area().At(Gap.Inside, top + gap + around, Width, height);
            top += gap + height;
            // Grows with each part on it, so after the last one it encloses them all with 10 to
            // spare on every side.
            if (isOnSlip) slip.Area.At(Gap.Inside - around, 94 - around, Width + 2 * around, top - 94 + 2 * around);
        }
        this.Area.Height = top + Gap.Inside;
        Uncover(location);

        // Sets the text as the label would at that width and counts the lines, so the text must be
        // final by now.
        static int LinesOf(Label label, float width) => InterfaceAssets.Typesetter.Set(label.Text, label.Style, width).Lines.Length;
    }

    /// <summary>The map makes way for a pin that lies under its own card, and for the task that is written over it.</summary>
    private void Uncover(BaseLocation location)
    {
        const float HalfACaption = 140;
        var camera = OpenMap.Instance!.GlobalMapCameraController;
        // Counted from the middle of the canvas: the left edge of the card, less half a caption,
        // so that the name of the pin stays clear too.
        float edge = Object.GetInParent<Canvas>()!.Room.X / 2 - Gap.Screen - this.Area.Width - HalfACaption,
            beyond = camera.ToCanvas(location.Position).X - edge;
        // Shifts the view only as far as needed: 60 beyond the edge at a zoom of 2 moves the focus
        // by 30. A glide under way is left alone.
        if (beyond > 0 && !camera.IsGliding) camera.MoveSmoothlyCameraToPosition(camera.Focus + Vector3.UnitX * beyond / camera.Zoom);
    }
}
