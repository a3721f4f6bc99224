/*
 * Runs the choice between the device's progress and a saved copy as one chain of routines: Started
 * begins Begin, which lets any news popup close and then runs Check. Check starts sign-in and
 * loading on the shared Carrier and polls its two status values once a frame, so results are read
 * from Carrier's state and not returned. Each outcome either shows a panel through Offer or goes
 * to LoadMainMenu. The buttons re-enter the flow by restarting Check, starting Fetch or leaving
 * for the menu.
 */
using System.Globalization;
using Tavrel.Game.Backend;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace SaveToCloud;

/// <summary>
/// The step after the agreement: tells what is new, and looks for a copy of the progress. If that is newer than the device's,
/// or the device has none, the player chooses between them. Otherwise it goes straight on.
/// </summary>
public sealed class InitLoad : Component
{
    /// <summary>
    /// The member names are also the ends of the translation terms built in SetActiveCloudPanels,
    /// such as InitLoad/check, so renaming one changes the key that is looked up.
    /// </summary>
    public enum CloudPanels { authorization, loaderAuthorization, check, loaderCheck, download, server }

    /// <summary>Shown to the player, who types it so that he can't replace his progress by a slip.</summary>
    public const string codeForCloude = "4112";
    private const float SecondsForSignIn = 15, SecondsForCheck = 10;

    /// <summary>
    /// Set once by LoadMainMenu and never cleared here. It turns later presses and late timers into
    /// no-ops while the next scene loads.
    /// </summary>
    private bool startLoadMainMenu;

    public SceneObject root = null!, cloudPanel = null!;
    public Label devicePanel_HeaderTop = null!, devicePanel_DataText = null!, cloudPanelDescLabel = null!, cloudPanel_DataText = null!;
    public Button devicePanel_LoadButton = null!, retryButton = null!;
    public InputField cloudPanel_InputField = null!;

    /// <summary>Where somebody new to this computer types by which ID a server knows him.</summary>
    public SceneObject serverPanel = null!;
    public InputField serverPanel_InputField = null!;

    private static GPG_LoadSaveController Carrier => GPG_LoadSaveController.Instance;
    private static bool IsNewGame => !PlayerPrefsExtend.HasKey("PlayerName");

    /// <summary>
    /// Zero stands for no date and gives an empty text. In a UTC time zone, 86400 gives "1970.01.02
    /// 00:00:00".
    /// </summary>
    public static string DateToString(long seconds) => seconds == 0
        ? ""
        : DateTimeOffset.FromUnixTimeSeconds(seconds).ToLocalTime().ToString("yyyy.MM.dd  HH:mm:ss", CultureInfo.InvariantCulture);

    public void OnClickLoadDataSaveFromDevice() => LoadMainMenu();

    public void OnClickLoadDataSaveFromCloud()
    {
        if (startLoadMainMenu || Carrier.LocalData is not { } snapshot) return;
        if (cloudPanel_InputField.Text.Trim(' ') != codeForCloude)
        {
            cloudPanel_InputField.Focus();
            return;
        }
        // Tested before the rewrite, because IsNewGame depends on a stored PlayerName and would
        // turn false if the copy brought one. A device with its own game keeps its own ids.
        if (IsNewGame && Carrier.OwnerId is { } id)
        {
            // On another computer he is the same player, with his friends and his place on the list.
            Preferences.SetText("DeviceId", id);
            Preferences.SetText(ServerManager.UserIdKey, id);
        }
        snapshot.RewritePlayerPerfs();
        LoadMainMenu();
    }

    public void OnClickFetchFromServer()
    {
        string id = serverPanel_InputField.Text.Trim();
        if (startLoadMainMenu || id == "") serverPanel_InputField.Focus();
        else StartRoutine(Fetch(id));
    }

    public void CheckCloudSave()
    {
        // A check that still waits would otherwise run on beside the new one and put up panels of
        // its own.
        StopRoutines();
        StartRoutine(Check());
    }

    protected override void Started() => StartRoutine(Begin());

    private IEnumerator<Wait> Begin()
    {
        if (WhatIsNewPopup.IsDue)
        {
            var news = OfferController.Open(WhatIsNewPopup.Template);
            yield return Wait.Until(() => news == null);
        }
        yield return Wait.For(Check());
    }

    private IEnumerator<Wait> Check()
    {
        SetActiveCloudPanels(CloudPanels.loaderAuthorization);
        // The loop below has no time limit. After 15 seconds the device's side appears while the
        // sign-in is still awaited.
        After(SecondsForSignIn, ActivateRoot);
        Carrier.SingIn();
        while (Carrier.singStatus == AuthenticateStatus.none) yield return Wait.Frame;
        if (Carrier.singStatus == AuthenticateStatus.singOut)
        {
            Offer(CloudPanels.authorization);
            yield break;
        }
        SetActiveCloudPanels(CloudPanels.loaderCheck);
        After(SecondsForCheck, ActivateRoot);
        Carrier.Load();
        while (Carrier.loadingStatus == LoadingStatus.none) yield return Wait.Frame;
        // Error means that no copy was found and a slot couldn't be read. On a device with
        // progress, a copy must be strictly newer: one of 1000 is offered against 900, but not
        // against 1000. A negative device date counts as 0.
        if (Carrier.loadingStatus == LoadingStatus.Error) Offer(CloudPanels.check);
        else if (Carrier.LocalData is { } copy && (IsNewGame || copy.timeOfSave > Math.Max(0, GameManager.TimeLastSaveOnDevice))) Offer(copy);
        else if (IsNewGame && BackEnd.IsRemote) Offer(CloudPanels.server);
        else LoadMainMenu();
    }

    private IEnumerator<Wait> Fetch(string id)
    {
        SetActiveCloudPanels(CloudPanels.loaderCheck);
        Carrier.LoadFromServer(id);
        while (Carrier.loadingStatus == LoadingStatus.none) yield return Wait.Frame;
        // The copy is tested and not the status, since Carrier's fetch ends in Ok even when the
        // server had nothing.
        if (Carrier.LocalData is { } copy)
        {
            Offer(copy);
            yield break;
        }
        Offer(CloudPanels.server);
        // Has to follow Offer, which sets this same label to the term of the server panel.
        cloudPanelDescLabel.Term = "InitLoad/NotFound";
    }

    private void Offer(DataPlayerPerfs copy)
    {
        cloudPanel_DataText.Text = Describe(copy.timeOfSave, copy.listFloat.GetValueOrDefault("LVL", 1));
        Offer(CloudPanels.download);
    }

    /// <summary>
    /// Halves round to the even number, so level 2.5 is shown as 2 and 3.5 as 4.
    /// </summary>
    private static string Describe(long date, float level) =>
        Translations.Fill(Translations.Format("InitLoad/Summary"), ("level", MathF.Round(level)), ("date", DateToString(date)));

    private void Offer(CloudPanels panel)
    {
        SetActiveCloudPanels(panel);
        ActivateRoot();
    }

    private void SetActiveCloudPanels(CloudPanels panel)
    {
        cloudPanelDescLabel.Term = panel == CloudPanels.download ? "InitLoad/LoadFromGPG_Label" : $"InitLoad/{panel}";
        cloudPanelDescLabel.SetValue("code", codeForCloude);
        cloudPanel.SetActive(panel == CloudPanels.download);
        serverPanel.SetActive(panel == CloudPanels.server);
        retryButton.Object.SetActive(panel is CloudPanels.authorization or CloudPanels.check);
    }

    /// <summary>From here on the player can go on with the device's progress, whatever the copy does.</summary>
    private void ActivateRoot()
    {
        // The timers set in Check can fire after the menu has begun to load, and mustn't bring the
        // root back.
        if (startLoadMainMenu) return;
        devicePanel_HeaderTop.Term = IsNewGame ? "InitLoad/CreateNewGame_Label" : "InitLoad/ContinueFromDevice_Label";
        devicePanel_LoadButton.Term = IsNewGame ? "InitLoad/CreateNewGame_Button" : "InitLoad/Continue_Button";
        devicePanel_DataText.Text = IsNewGame ? "" : Describe(GameManager.TimeLastSaveOnDevice, PlayerPrefsExtend.GetFloat("LVL", 1));
        root.SetActive(true);
    }

    private void LoadMainMenu()
    {
        if (startLoadMainMenu) return;
        startLoadMainMenu = true;
        root.SetActive(false);
        // IsNewGame is read afresh here, so after a copy was taken it goes by the preferences as
        // rewritten.
        PlayerPrefsX.SetBool(PushController.FirstTimeKey, IsNewGame);
        WhatIsNewPopup.LastShownOnVersion = PlatformServices.Device.GameVersion;
        Scenes.Load("Plugins");
    }
}
