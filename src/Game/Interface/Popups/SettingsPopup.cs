using System.Globalization;
using SaveToCloud;
using Tavrel.Game.Backend;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;

namespace Tavrel.Game.Interface;

/// <summary>The window in which the player chooses sound, picture, language and keys. Every choice counts at once, and is kept.</summary>
public sealed class SettingsPopup : BasePopup
{
    public const string Template = "UI/SettingsPopup";

    public Dropdown language = null!;
    public Label idPlayer = null!, version = null!;

    /// <summary>Says what came of saving and of reporting.</summary>
    public Label outcome = null!;
    public Button saveButton = null!, sendBugReportButton = null!;
    public InputField inputFieldBugReport = null!;

    /// <summary>Opens the settings from anywhere. There is never more than one window of them.</summary>
    public static void Open()
    {
        if (World.Find<SettingsPopup>() == null) OfferController.Open(Template);
    }

    /// <summary>Saves the progress on this computer, into the copy, and to the server.</summary>
    public void OnClickButtonSave()
    {
        GameManager.Instance?.SaveInventory();
        CloudSaveController.SaveGame(true);
        if (!GameAnaliticsManager.IsOffHere) ServerManager.Instance?.SendProgress();
        bool fails = Preferences.Trouble == StorageTrouble.CannotWrite;
        Say(fails ? "Hud/CannotWrite" : "Settings/Saved", !fails);
    }

    /// <summary>Into a file that the player can pass on, and to a server on the web. His words stay in the field until they are written.</summary>
    public void OnClickSendReportBug()
    {
        if (string.IsNullOrWhiteSpace(inputFieldBugReport.Text)) return;
        var device = PlatformServices.Device;
        string date = device.Now.ToString("u", CultureInfo.InvariantCulture);
        bool isKept = device.Report($"{date}, version {device.GameVersion}, {device.System}, {Scenes.Active.Name}\n{inputFieldBugReport.Text}\n\n");
        var server = BackEnd.IsRemote ? ServerManager.Instance : null;
        server?.SendProgress(inputFieldBugReport.Text);
        if (isKept) inputFieldBugReport.Text = "";
        if (isKept) Say(server != null ? "Settings/ReportSent" : "Settings/Reported", isKept);
        else Say("Settings/NotReported", isKept);
        outcome.SetValue("file", device.ReportFile);
    }

    protected override void Created()
    {
        base.Created();
        language.Options.AddRange(Translations.Languages.Order());
        language.Value = language.Options.IndexOf(Translations.Language);
        language.Changed += _ => Translations.Language = language.Chosen;
        saveButton.Object.Parent!.SetActive(GameManager.Instance != null);
        saveButton.Clicked += OnClickButtonSave;
        sendBugReportButton.Clicked += OnClickSendReportBug;
        inputFieldBugReport.Submitted += _ => OnClickSendReportBug();
        idPlayer.Text = "Id: " + BackEnd.PlayerId;
        version.Text = "Beta v." + PlatformServices.Device.GameVersion;
    }

    protected override void Frame() => saveButton.IsSelected = CloudSaveController.Status == SavingStatus.InProcessing;

    protected override void SwitchedOff() => PlayerPrefsExtend.Save();

    private void Say(string term, bool isGood)
    {
        outcome.Term = term;
        outcome.Color = isGood ? Palette.Good : Palette.Bad;
    }
}
