namespace Tavrel.Content.Screens;

/// <summary>The canvas of all popups: above the HUD and the windows, below the loading screen. And the menu behind Escape.</summary>
[ContentModule]
internal static class PopupLayer
{
    public const int Order = 500;

    public static void Register()
    {
        Catalogue.Add(OfferController.Template, Build);
        Catalogue.Add(ExitGame.Menu, Menu);
        Catalogue.Add(SettingsPopup.Template, SettingsWindow.Build);
        Catalogue.Add(NamePopup.Template, Name);
        Notices.Register();
    }

    private static SceneObject Build()
    {
        HudSize.SetLetters();
        var canvas = new SceneObject("Popups").Add<Canvas>(canvas => canvas.Order = Order);
        var parent = new SceneObject("Parent", canvas.Object).Area().Fill().Object;
        var dim = parent.PutVeil("Background");
        dim.Object.SetActive(false);
        dim.Object.Add<Button>(beside => { beside.Kind = ButtonKind.Bare; beside.TakesFocus = false; beside.Clicked = CloseTopmost; });
        canvas.Object.Add<OfferController>(popups =>
            (popups.transformParent, popups.background) = (parent, dim.Object.Add<ElementGroup>(group => group.Opacity = 0)));
        return canvas.Object;

        void CloseTopmost()
        {
            if (InterfaceSystem.Current.Pointer.IsSecondClick) return; // the first has only just opened it
            var focus = InterfaceSystem.Current.Focus;
            if (focus.TopWindow?.IsWithin(parent) == true) focus.GoBack();
        }
    }

    private static SceneObject Name()
    {
        var popup = Popup.Make<NamePopup>("Name", "Bag/Rename", "pencil", 560, 340);
        var panel = popup.Object.Need<Panel>();
        panel.Words("Bag/RenameWords", end: 188);
        popup.nameInput = popup.Put<InputField>("NameInput", field => field.Placeholder = Translations.Format("Bag/Hero"));
        popup.nameInput.Area.At(Gap.Inside, 188, 560 - 2 * Gap.Inside, 50);
        panel.Buttons().MainButton("Save", "Tournament/Save", popup.SetPlayerName).Action = "";
        return popup.Object;
    }

    private static SceneObject Menu()
    {
        var menu = Popup.Make<BasePopup>("GameMenu", "Menu/Title", "pause", 480, BackEnd.IsConfigured ? 530 : 460);
        menu.Object.Add<HoldsTheGame>();
        var buttons = menu.Put<Column>("Buttons", column => column.Spacing = 14);
        buttons.Area.Fill(Gap.Inside + 8, 102, Gap.Inside + 8, 166);
        buttons.MainButton("Continue", "Menu/Continue", menu.OnClose);
        buttons.Button("Settings", "Settings/Title", SettingsPopup.Open, Key.O).PadKey = Key.GamepadY;
        buttons.Button("Quit", "Menu/Quit", ExitGame.AskToQuit, Key.X).PadKey = Key.GamepadX;
        if (BackEnd.IsConfigured)
        {
            var others = buttons.Put<Row>("Others", row => row.Spacing = 14); // a newcomer has no need of them yet, so they don't ask for his eye
            var rivals = others.Button("RestList", "Tournament/Title", () => TournamentController.Instance?.ShowUI(), Key.L);
            rivals.Badge = TournamentController.Instance?.WaitingReward != null ? 1 : 0;
            rivals.Kind = others.Button("Friends", "Friends/Friends", FriendsPopup.Show, Key.F).Kind = ButtonKind.Quiet;
        }
        var hint = menu.Put<Label>("Hint", label => { label.Color = Palette.Dust; label.Wraps = true; label.Alignment = Side.Center; });
        hint.Area.Place(Side.Bottom, 0, Gap.Inside + 30, 408, 92);
        hint.Object.Add<ShowRandomUsefulHint>();
        var now = menu.PutLabel("Now", TextStyle.Caption, Palette.Ash, Side.Center, "Menu/Now", _ => { });
        now.Area.Place(Side.Bottom, 0, Gap.Inside, 408, 24);
        now.Object.Add<DateUpdater>();
        return menu.Object;
    }
}
