/*
 * Gathers general cheats in one window, sorted into sections by Build. Those that alter the hero's
 * numbers or restock a shop go through Change, which fetches the running game, refuses when there
 * is none, and logs the totals afterwards. The full reset and the test house are handed to
 * Session.AskToRestart as actions, and the house layout is sent by a routine that waits for its
 * web request.
 */
namespace Tavrel.Debug;

/// <summary>Everyday cheats: level, money, body, frame rate, and a new game.</summary>
public sealed class DebugCommonWndController : DebugWindow
{
    public override string Title => "Common";

    /// <summary>
    /// DeleteAll is handed over as an action and not called here, so the wipe is left to
    /// Session.AskToRestart and belongs to the restart.
    /// </summary>
    public static void ResetGame() => Session.AskToRestart(PlayerPrefsExtend.DeleteAll);

    public static void SetTargetFrameRate(int level) => PlatformServices.Device.Display.FramesPerSecond = level;

    public static void SomeTest() => Log.Info($"{new Vector3(6, -6, -24)}");

    public static void ShowRadar()
    {
        GroundLocationMarkerBehaviour.Instance?.Init();
        World.Find<GroundMarkersControllerBehaviour>()?.Init();
    }

    /// <summary>The game starts again, or the open home would write its own layout back.</summary>
    public static void LoadDataToCollection() => Session.AskToRestart(() =>
    {
        TestLayout.Make().Save();
        Log.Info("Data has been loaded");
    });

    /// <summary>
    /// The type argument picks the victims: the hero's controller for one button, the enemies'
    /// controller for the other.
    /// </summary>
    public static void KillAll<T>() where T : BaseCharacterController
    {
        // GetOrAdd takes a Kill component that is already there, so repeated presses do not pile
        // up components on one character.
        foreach (var character in World.FindAll<T>()) character.Object.GetOrAdd<Kill>().kill = true;
    }

    public void ChangeLevel(int val) => Change(game =>
    {
        // A rise sets the flag and a fall clears it, and this happens before SaveLVL so that the
        // flag already fits the new level. The level stops at 0: from 0, a change of -1 gives
        // Max(0, -1), which is 0.
        game.HasNewsOfLevel = val > 0;
        game.SaveLVL(Math.Max(0, game.LVL + val));
    });
    public void ResetGold() => Change(game => game.SaveGold(0));
    public void AddGold() => Change(game =>
    {
        // A negative balance counts as 0 before the 5 is added, so -3 becomes 5 and not 2.
        game.SaveGold(Math.Max(0, game.gold) + 5);
        GameAnaliticsManager.gold_earned += 5;
    });

    public void DecreaseGold() => Change(game =>
    {
        // The statistic is adjusted before SaveGold, while game.gold still holds the old amount.
        // At 0 gold there is nothing to take, so the statistic stays as it is.
        if (game.gold > 0) GameAnaliticsManager.gold_earned -= 5;
        game.SaveGold(Math.Max(0, game.gold - 5));
    });

    public void AddCaps() => Change(game => { game.Cap += 50; GameAnaliticsManager.cap_earned += 50; });
    public void ResetCaps() => Change(game => game.Cap = 0);
    public void AddCredits() => Change(game => { game.Credit += 100; GameAnaliticsManager.credit_earned += 100; });
    public void ResetCredits() => Change(game => game.Credit = 0);
    public void AddReanimator() => Change(game => game.reanimator += 10);

    protected override void Build()
    {
        Section("Hero");
        AddButton("increaseLevelBtn", "Level +1", () => ChangeLevel(1));
        AddButton("decreaseLevelBtn", "Level -1", () => ChangeLevel(-1));
        AddButton("addReanimatorBtn", "Reanimators +10", AddReanimator);
        AddButton("killHeroBtn", "Kill the hero", () => KillAll<PlayerMainCharacterController>());
        AddButton("killEnemiesBtn", "Kill all enemies", () => KillAll<EnemyCharacterController>());
        foreach (var body in Enum.GetValues<MainCharacterBodyType>())
            AddButton($"Load{body}Character", $"{body} body", () => PlayerMainCharacterController.Instance?.LoadCharacterBody(body));

        Section("Money");
        AddButton("addGoldBtn", "Gold +5", AddGold);
        AddButton("addCapsBtn", "Caps +50", AddCaps);
        AddButton("addCreditsBtn", "Credits +100", AddCredits);
        AddButton("resetGoldBtn", "No gold", ResetGold);
        AddButton("resetCapsBtn", "No caps", ResetCaps);
        AddButton("resetCreditsBtn", "No credits", ResetCredits);
        AddButton("decreaseGoldBtn", "Gold -5", DecreaseGold);

        Section("Shops");
        AddButton("ReGenerateCapShop", "Restock Jill", () => Change(game => game.GenarateTheShop(game.capShop)));
        AddButton("ReGenerateCreditShop", "Restock Larson", () => Change(game => game.GenarateTheShop(game.creditShop)));
        AddButton("ResetData4AdsReward", "No adverts seen", CapUI.ResetData4AdsReward);
        AddButton("ResetData4ExtraPay", "New credit day", CapUI.ResetData4ExtraPay);

        Section("Frame rate");
        // The names follow the position and not the rate: 30, 45 and 60 belong to targetFRBtn0,
        // targetFRBtn1 and targetFRBtn2. Inserting a rate would shift the names after it.
        foreach (var (index, rate) in new[] { 30, 45, 60 }.Index()) AddButton($"targetFRBtn{index}", $"{rate}", () => SetTargetFrameRate(rate));

        Section("Other");
        AddButton("someTestBtn", "Log a vector", SomeTest);
        AddButton("showRadarBtn", "Radar on", ShowRadar);
        AddHudSwitch();
        AddButton("rateUsBtn", "Ask for stars", RateUsOnFivePopup.DebugRateUs);
        AddButton("sendCollectionBtn", "Send the house", () => StartRoutine(SendLayout()));
        AddButton("saveDumpBtn", "Save game.sav", () => DebugLog(LoadDump.SaveGameToFile()));
        AddDestructiveButton("loadDumpBtn", "Load game.sav", () => DebugLog(LoadDump.Test()));
        AddDestructiveButton("loadFromServerBtn", "Load from server", () => ServerManager.Instance?.SetLoad());
        AddDestructiveButton("loadDataToCollectionBtn", "Test house", LoadDataToCollection);
        AddDestructiveButton("resetGameBtn", "Reset the game", ResetGame);
    }

    /// <summary>For pictures without any interface. The developer windows stay.</summary>
    private void AddHudSwitch()
    {
        // Starts with an empty action because the component that does the switching sits on the
        // button's own object, which exists only once the button has been made. The real action
        // replaces it below.
        var button = AddButton("hudBtn", "HUD on or off", () => { });
        var layers = button.Object.Add<OnOffObjectsButton>();
        button.Clicked = () =>
        {
            // The layers are collected at each press, so the button does not hold on to those of
            // an earlier scene; without a Status the list is empty.
            layers.gameObjectsList = [.. Status.Instance?.Object.Children.Where(layer => layer.Name is "UI" or "Signs") ?? []];
            // One visible layer is enough to make this true. It is read from the layers before
            // OnOff is called, so the switch starts from what is on the screen and not from the
            // last press.
            layers.state = layers.gameObjectsList.Exists(layer => layer.IsActiveSelf);
            layers.OnOff();
        };
    }

    /// <summary>To where the log is sent.</summary>
    private IEnumerator<Wait> SendLayout()
    {
        if (BackEnd.LogAddress.Value == "")
        {
            DebugLogError("There is no address to send it to.");
            yield break;
        }
        // Escaping keeps each value whole within the query: an "&" in the layout, for example,
        // becomes "%26" and does not begin a new parameter.
        string version = Uri.EscapeDataString(PlatformServices.Device.GameVersion), id = Uri.EscapeDataString(BackEnd.PlayerId);
        string layout = Uri.EscapeDataString(PlayerPrefsExtend.GetString("buildingCollection"));
        var request = PlatformServices.Web.Send(new($"{BackEnd.LogAddress.Value}?v={version}&i={id}&p={layout}"));
        // The routine pauses here until the request is done, so Result is read only after that.
        yield return Wait.For(request);
        if (request.Result.Succeeded) DebugLog("Collection has been sent");
        else DebugLogError(request.Result.Error);
    }

    /// <summary>
    /// The given action receives a game that exists, so the callers need no null check of their
    /// own. The totals are logged after it has run and show what the game now holds: gold 3 less 5
    /// is reported as 0.
    /// </summary>
    private void Change(Action<GameManager> change)
    {
        if (GameManager.Instance is not { } game)
        {
            DebugLogError("The game has not begun yet.");
            return;
        }
        change(game);
        DebugLog($"Level {game.LVL}, gold {game.gold}, caps {game.Cap}, credits {game.Credit}, reanimators {game.reanimator}");
    }
}
