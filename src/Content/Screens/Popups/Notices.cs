namespace Tavrel.Content.Screens;

/// <summary>Panels that say a few words above a row of buttons.</summary>
internal static class Notices
{
    public static void Register()
    {
        Catalogue.Add(ExitGame.Exit_popup, Exit);
        Catalogue.Add(TempUpdatePopup.Template, NewVersion);
        Catalogue.Add(NoInternetConnectionPopup.Template, NoInternet);
        Catalogue.Add("UI/GlobalMapPopups/need_lvl_popup", NeedLevel);
        Catalogue.Add(StoryRecap.Template, Recap);
    }

    /// <param name="end">Where the next thing below them begins, if that isn't the row of buttons: large letters shrink to stay above it.</param>
    public static Label Words(this Panel panel, string? term, float? end = null)
    {
        var words = panel.PutNote("Words", TextStyle.Body with { Size = 20 }, Side.TopLeft);
        words.Term = term;
        words.Area.Fill(Gap.Inside + 16, 100, Gap.Inside + 16, end is { } top ? panel.Area.Height - top + 16 : Sizes.Button + Gap.Inside + 18);
        return words;
    }

    public static Row Buttons(this Panel panel)
    {
        var row = panel.Put<Row>("Buttons", row => row.Spacing = 12);
        row.Area.Place(Side.Bottom, 0, Gap.Inside, panel.Area.Width - 2 * Gap.Inside, Sizes.Button);
        return row;
    }

    public static Button Button(this LinearLayout line, string name, string term, Action? clicked = null, Key key = Key.None) =>
        line.Put<Button>(name, button => { button.Term = term; button.Key = key; button.Clicked = clicked; });

    public static Button MainButton(this LinearLayout line, string name, string term, Action? clicked = null) =>
        line.Put<Button>(name, button =>
        {
            button.Term = term;
            button.Kind = ButtonKind.Main;
            button.Action = GameKeys.Interact;
            button.Clicked = clicked;
        });

    private static SceneObject Recap()
    {
        var notice = Popup.MakeNotice<StoryRecap>("StoryRecap", "", "star", right: 16, out var words);
        notice.title = notice.Object.Child("Title")!.Need<Label>();
        notice.words = words;
        return notice.Object;
    }

    private static SceneObject Exit()
    {
        var popup = Popup.Make<BasePopup>("Exit_popup", "Menu/QuitTitle", "exit", 600, 280);
        var panel = popup.Object.Need<Panel>();
        panel.Words("Menu/QuitWords").Object.Add<WarnsOfMarauders>();
        var buttons = panel.Buttons();
        buttons.Button("Stay", "Menu/Stay", popup.OnClose, Key.Escape).Clicked += () => GameAnaliticsManager.Instance?.ExitTap("Cancel");
        buttons.MainButton("Exit", "Menu/Quit", ExitGame.Exit).Clicked += () => GameAnaliticsManager.Instance?.ExitTap("Exit");
        return popup.Object;
    }

    private static SceneObject NewVersion()
    {
        var popup = Popup.Make<TempUpdatePopup>("TempUpdatePopup", "Start/UpdateTitle", "info", 600, 280);
        popup.page = StartScenes.Addresses("page").FirstOrDefault("");
        var panel = popup.Object.Need<Panel>();
        panel.Words("Start/NewVersion");
        panel.Buttons().MainButton("Update", "Start/Fetch", popup.OnUpdateButton);
        return popup.Object;
    }

    private static SceneObject NoInternet()
    {
        var panel = OnOwnCanvas(NoInternetConnectionPopup.Template, "Start/OfflineTitle", "cloud", "Start/Offline", out var root);
        var popup = root.Add<NoInternetConnectionPopup>(popup => popup._okButton = panel.Buttons().MainButton("OK", "Menu/OK"));
        root.Add<ClosesWithEscape>(escape => escape.Close = popup.OnClickOK);
        return root;
    }

    /// <summary>Hidden until a volume of the place shows it, and again once it has been read.</summary>
    /// <param name="staysBehind">Or once the hero has gone on.</param>
    public static SceneObject InPlace(string name, string title, string icon, string words, bool staysBehind = false)
    {
        var root = InPassing(name, title, icon, words, out var panel);
        panel.Area.Place(Side.Top, 0, -24, 600, 270); // he may walk on below it
        panel.Buttons().MainButton("OK", "Menu/OK", () => root.SetActive(false));
        if (staysBehind) root.Add<StaysBehind>();
        root.SetActive(false);
        return root;
    }

    private static SceneObject NeedLevel()
    {
        var root = InPassing("need_lvl_popup", "Menu/NeedLevelTitle", "lock", "Menu/NeedLevel", out var panel);
        var popup = root.Add<Need_lvl_popup>(popup => popup.Text = root.GetInChildren<Label>());
        panel.Buttons().MainButton("OK", "Menu/OK", popup.destroy);
        return root;
    }

    /// <summary>No window: whoever fled here must still be able to run and strike.</summary>
    private static SceneObject InPassing(string name, string title, string icon, string words, out Panel panel)
    {
        panel = OnOwnCanvas(name, title, icon, words, out var root);
        root.Add<MenuExit>();
        return root;
    }

    /// <summary>For those that belong to their scene, and go with it.</summary>
    private static Panel OnOwnCanvas(string name, string title, string icon, string words, out SceneObject root)
    {
        root = new SceneObject(name).Add<Canvas>(canvas => canvas.Order = PopupLayer.Order - 1).Object;
        var panel = root.Put<Panel>("Panel", panel => { panel.Term = title; panel.Icon = icon; });
        panel.Area.Place(Side.Center, 0, 260, 600, 270);
        panel.Words(words);
        return panel;
    }

    private sealed class StaysBehind : Component
    {
        private const float SomeSteps = 4;

        private Vector3 cameUpAt;

        protected override void SwitchedOn() => cameUpAt = PlayerMainCharacterController.Instance?.Position ?? default;

        protected override void Frame()
        {
            if (PlayerMainCharacterController.Instance is { } hero && Vector3.Distance(hero.Position, cameUpAt) > SomeSteps) Object.SetActive(false);
        }
    }

    /// <summary>Whoever quits while they wait for that is told what it costs, and what helps.</summary>
    private sealed class WarnsOfMarauders : Component
    {
        protected override void SwitchedOn() =>
            Object.Need<Label>().Term = EventsReturnStolenController.Instance is { IsRobberyNear: true } ? "Menu/QuitToMarauders" : "Menu/QuitWords";
    }
}
