/*
 * Gives the catalogue a builder for each scene that leads up to the game, and lets WaitingScreen
 * add its own. Init builds the sounds, the title and a canvas above it, then the licence check
 * with its two pages. Both pages come from Page, which leaves them switched off, and their buttons
 * call straight into the License or ExitGameIfNeedUpdate component that they serve. Plugins and
 * MainMenu put the title up again, each for its own scene.
 */
namespace Tavrel.Content.Startup;

/// <summary>The scenes between the start of the program and the first place. The title lies behind all of them.</summary>
internal static class StartScenes
{
    public static void Register()
    {
        Catalogue.AddScene("Init", Init);
        Catalogue.AddScene("Plugins", Plugins);
        Catalogue.AddScene("MainMenu", MainMenu);
        Catalogue.AddScene("Intro", Opening.Build);
        WaitingScreen.Register();
    }

    /// <summary>The configured addresses for one use.</summary>
    public static string[] Addresses(string use) =>
        [.. Table.Read(Path.Combine(ContentFolder.Of("Startup"), "addresses.tsv")).Where(row => row["use"] == use).Select(row => row["address"])];

    /// <summary>The first scene has no game state yet: the progress is read only after this step.</summary>
    private static void Init(Scene scene)
    {
        new SceneObject("Language").Add<SetSystemLanguage>();
        SoundKeepers.Place();
        Title.Put();
        // One step above the title, 401 against 400, so that the pages are drawn over its
        // pictures.
        var canvas = new SceneObject("BootCanvas").Add<Canvas>(canvas => canvas.Order = Title.Order + 1);
        new SceneObject("License").Add<License>(license =>
        {
            // The rows keep the order of the table, and a use without rows gives an empty array,
            // not null.
            license.urlParamsArray = Addresses("parameters");
            license.licensePopupPage1 = Agreement(canvas, license);
            license.needUpdatePopUp = NeedUpdate(canvas);
            license.CanvasGP = new SceneObject("CanvasGP").Add<InitLoad>(choice => CopyChoice.Build(canvas, choice)).Object;
        });
    }

    private static void Plugins(Scene scene)
    {
        Title.Put();
        new SceneObject("LoadMainMenu").Add<LoadMainMenu>();
    }

    private static void MainMenu(Scene scene)
    {
        CommonObjects.State();
        Title.Put();
        var menu = new SceneObject("Menu");
        menu.Add<QualityAutoDetector>();
        menu.Add<SelectServer>();
        menu.Add<WindowsManager>(windows => windows.secondsOfTitle = 2.5f);
    }

    /// <summary>
    /// Escape, the Later button and the page's own closing all end in LicenseReject, so leaving the
    /// page counts as a refusal. The settings button gets no action here: it is handed to the
    /// license.
    /// </summary>
    private static SceneObject Agreement(Canvas canvas, License license)
    {
        var page = Page(canvas, "Agreement", "Start/AgreementTitle", "pencil", 420);
        page.Words(BackEnd.IsRemote ? "Start/AgreementWithServer" : "Start/Agreement").SetValue("server", PlatformServices.ServerAddress);
        var buttons = page.Buttons();
        license.SettingsBtn = buttons.Button("Settings", "Settings/Title", key: Key.O);
        license.SettingsBtn.PadKey = Key.GamepadY;
        buttons.Button("Later", "Start/Later", license.LicenseReject, Key.Escape);
        var accept = buttons.MainButton("Accept", "Start/Accept", license.LicenseAgree);
        page.Object.Add<ClosesWithEscape>(escape => (escape.Close, escape.First) = (license.LicenseReject, () => accept));
        return page.Object;
    }

    private static SceneObject NeedUpdate(Canvas canvas)
    {
        var page = Page(canvas, "NeedUpdate", "Start/UpdateTitle", "warning", 320);
        // Add returns the component, which the Quit button below needs for its Exit.
        var update = page.Object.Add<ExitGameIfNeedUpdate>(update =>
        {
            update.msgLabel = page.Words("Start/NeedUpdate");
            // Only the first row counts; without one the field holds empty text, not null.
            update.ownPage = Addresses("page").FirstOrDefault("");
        });
        page.Buttons().MainButton("Quit", "Menu/Quit", update.Exit);
        return page.Object;
    }

    /// <summary>A page stands below the name of the game, and leaves the post office in view.</summary>
    private static Panel Page(Canvas canvas, string name, string title, string icon, float height)
    {
        var page = canvas.Put<Panel>(name, panel => { panel.Term = title; panel.Icon = icon; });
        page.Area.Place(Side.Left, 120, -210, 700, height);
        // Whoever receives the page has to switch it on.
        page.Object.SetActive(false);
        return page;
    }
}
