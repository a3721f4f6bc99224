namespace Tavrel.Content.Screens;

/// <summary>The canvas of the item windows: above the HUD, below the popups.</summary>
[ContentModule]
internal static class BagCanvas
{
    public const int Order = 100;
    public const float PanelHeight = 856;

    /// <summary>This canvas is made once, while the game loads: the time to draw the other windows that open in the middle of play.</summary>
    private static readonly string[] popupsInPlay = [ItemDialog.ConfirmTemplate, ItemDialog.AmountTemplate, PerksWindow.Template, ExitGame.Menu];

    public static void Register()
    {
        // One canvas serves every shape, since a window can change its shape while the bag is open.
        foreach (var shape in Enum.GetValues<Ratio>()) Catalogue.Add("Canvas" + shape, Build);
        Catalogue.Add(InventoryMain.AffectorsKey, Needs.Build);
        ItemDialogs.Register();
    }

    /// <summary>A narrow window draws all a little larger and has room for a tall box; a wide one, for a wide box.</summary>
    private static BagLayout Layout(Ratio shape) => shape switch
    {
        Ratio._4x3 => new(new(1840, 1380), MostBoxColumns: 5, BoxRows: 8),
        Ratio._2n => new(new(2120, 1080), MostBoxColumns: 8, BoxRows: 7),
        _ => new(new(1920, 1080), MostBoxColumns: 5, BoxRows: 7),
    };

    private static SceneObject Build()
    {
        var canvas = new SceneObject("ItemWindows").Add<Canvas>(canvas => canvas.Order = Order);
        if (InventoryWindow.Instance is not { } bag) return canvas.Object; // the template itself is never shown
        var screen = canvas.Object.Add<BagScreen>(screen => screen.layouts = Layout);
        var veil = screen.veil = canvas.PutVeil("BagScreen");
        screen.content = veil.Object;
        screen.content.SetActive(false);
        screen.content.Add<ClosesWithEscape>(escape => { escape.Close = bag.Hide; escape.First = screen.First; });
        screen.content.Add<ItemFlights>();

        screen.frame = new("Frame", screen.content);
        screen.frame.Area().Fill();
        BagFrame.Put(screen.frame, bag);
        PutWayBack(screen.content, bag);
        var panels = screen.panels = veil.Put<Row>("Panels", row => row.Spacing = Gap.Between);
        panels.Pack();
        panels.Area.Place(Side.Center, 0, 0, 4000, PanelHeight);
        screen.heroPanel = HeroPanel.Put(panels.Object, bag);
        BagPanels.PutBag(bag, screen);
        BagPanels.PutBox(bag, screen);

        var carried = veil.Put<CarriedByKeys>("CarriedByKeys");
        carried.tile = carried.Put<CustomGraphic>("Tile", tile => { tile.TakesPointer = false; tile.Area.Size = new(Sizes.Slot); });
        canvas.Object.Add<TopLayer>();
        InterfaceSystem.Current.Prewarm(BookScreen.Rehearse, keep: true);
        canvas.Object.Add<WindowPrewarmer>(ahead => ahead.Templates = popupsInPlay);
        return canvas.Object;
    }

    /// <summary>Whoever is struck behind the bag reaches for the key of attack: it shuts the bag, and strikes.</summary>
    private static void PutWayBack(SceneObject screen, InventoryWindow bag)
    {
        var back = screen.Put<Button>("FightOn", back => { back.Term = "Bag/FightOn"; back.Key = Key.Space; back.TakesFocus = false; });
        back.Area.Place(Side.Top, 168, -24, 220, 48);
        back.Object.Add<StandsUnderTheTarget>();
        back.Clicked = () =>
        {
            bag.Hide();
            PlayerMainCharacterController.Instance?.Attack(true, true);
            PlayerMainCharacterController.Instance?.StopAttack();
        };
        screen.Add<Reading>(reading =>
        {
            reading.read = _ => (InventoryManager.instance is { pursuerComes.isVisible: true }
                || Ailment == null && InventoryManager.instance is { playerDamageTaken.isVisible: true } ? 1 : 0, 0);
            reading.write = (isHurt, _) => back.Object.SetActive(isHurt == 1);
        });
    }

    private static void PutCard(Canvas canvas)
    {
        var box = canvas.Put<InfoBox>("InfoBox");
        box.Area.Fill();
        box.card = box.Put<ItemCard>("Card", card => card.TakesPointer = false);
        box.card.Area.At(0, 0, 376, 0).FitsHeight = true;
    }

    private static Label PutWarning(Canvas canvas, string name)
    {
        var warning = canvas.Put<UIWindow>(name, window =>
        {
            window.windowName = name;
            window.resetPositionOnStart = false;
        });
        warning.Area.Place(Side.Top, -120, -24, 340, 48);
        warning.showAudioClip = Audio.Info("warning");
        warning.Put<Surface>("Field", field => { field.Kind = SurfaceKind.Plate; field.Opacity = 0.92f; }).Area.Fill();
        warning.Put<Picture>("Sign", sign => { sign.Image = "warning"; sign.Color = Palette.Bad; }).Area.Place(Side.Left, 16, 0, 26, 26);
        var words = warning.Put<Label>("Text", label => { label.Style = TextStyle.Heading; label.Color = Palette.Bad; label.Alignment = Side.Center; });
        words.Area.Fill(left: 36);
        return words;
    }

    private static void PutWarnings(Canvas canvas)
    {
        PutWords("PursuerComes", static (_, isByTheBag) => isByTheBag ? Translations.Format("Bag/BeingHunted") : WithKey("Bag/BeingSought", 0));
        PutWords("PlayerDamageTaken", static (health, isByTheBag) =>
        {
            if (Ailment is { } cause) return string.Format(Translations.Format("Bag/LosingHealth"), cause);
            return isByTheBag ? Translations.Format("Bag/BeingHurt") : WithKey("Bag/BeingStruck", health);
        });

        // Beside the bag stands a button to fight back, and the hero's health. Over any other window the words name both.
        void PutWords(string name, Func<float, bool, string> say)
        {
            var words = PutWarning(canvas, name);
            words.Object.Parent!.Add<StandsBesideTheTitle>();
            words.Object.Add<Reading>(reading =>
            {
                reading.read = static game => ((Ailment == null ? 0 : 1) + (InventoryWindow.Instance is { window.isVisible: true } ? 0 : 2), game.HP);
                reading.write = (what, health) => words.Text = say(health, what < 2);
            });
        }

        static string WithKey(string term, float health) =>
            Translations.Fill(Translations.Format(term), ("key", Controls.Actions.Shown(GameKeys.Attack).Cap()), ("health", health));
    }

    /// <summary>What hurt the hero last, if nobody did whom he could strike back at.</summary>
    private static string? Ailment => PlayerMainCharacterController.Instance is { LastWoundFrom: null, LastWoundBy: { } cause } ? cause : null;

    /// <summary>While an open find leaves the enemy's plate in sight.</summary>
    private sealed class StandsUnderTheTarget : Component
    {
        protected override void LateFrame()
        {
            var area = Object.Area();
            area.AnchoredPosition = new(area.AnchoredPosition.X, -MessageRoom.Top(Object.Parent!.Area()));
        }
    }

    /// <summary>
    /// Over any window but the bag: on its strap, after the title, or above it where that leaves no room. Large at the top of the picture while the
    /// window is seen through.
    /// </summary>
    private sealed class StandsBesideTheTitle : Component
    {
        private const float Height = 40, Sign = 36, Padding = 22, ForTheCross = 116, BeforeTheTitle = 108, Large = 1.5f;

        private Label words = null!;

        protected override void Created() => words = Object.GetInChildren<Label>()!;

        protected override void LateFrame()
        {
            var screen = Object.Parent!.Area();
            Object.Area().Scale = 1;
            if (InventoryWindow.Instance is { window.isVisible: true } || InterfaceSystem.Current.Focus.TopWindow is not { } window)
            {
                Object.Area().Place(Side.Top, -120, -MessageRoom.Top(screen), 340, 48); // beside the button to fight on
                return;
            }
            float width = words.PreferredWidth + Sign + 2 * Padding;
            if (window.Get<ElementGroup>() is { Opacity: < 1 })
            {
                Object.Area().Scale = Large;
                Object.Area().Place(Side.Top, 0, -40, width, Height);
                return;
            }
            if (window.Get<Panel>() is not { Title: { } title } panel)
            {
                Object.Area().Place(Side.Top, 90, -24, width, Height); // between the tabs and the purse
                return;
            }
            var box = panel.Area.BoxIn(screen);
            float left = box.Right - ForTheCross - width, bottom = box.Bottom - 16 - (Sizes.Strap + Height) / 2;
            if (left < box.Left + BeforeTheTitle + Painter.Measure(title, TextStyle.Title) + Padding) (left, bottom) = (box.MidX - width / 2, box.Bottom + Padding);
            Object.Area().Place(Side.BottomLeft, left, bottom, width, Height);
        }
    }

    /// <summary>The store and the popups show the card and the warning too. A canvas below another has no order of its own.</summary>
    private sealed class TopLayer : Component
    {
        private SceneObject? layer;

        protected override void Created()
        {
            layer = new("ItemCards");
            layer.SetActive(false); // nothing begins before all is wired
            var canvas = layer.Add<Canvas>(canvas => canvas.Order = PopupLayer.Order + 1);
            PutWarnings(canvas);
            layer.Add<HurtWarning>();
            PutCard(canvas);
            Scenes.Keep(layer);
            layer.SetActive(true);
        }

        protected override void Destroyed() => layer.OrNone()?.Destroy();
    }
}
