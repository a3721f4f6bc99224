using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Startup;

/// <summary>
/// The first step of every run: marks a new player, asks for his agreement, and asks the configured addresses whether this version may
/// still be played. Then it switches the next step on, and itself off.
/// </summary>
public sealed class License : Component
{
    private const float SecondsBeforeAgreement = .5f, SecondsForAnAnswer = 3;
    private const int LittleMemoryMegabytes = 2047;

    private int urlParamIndex = -1;
    private bool licenseAgree;

    /// <summary>A request is on its way, or its answer holds the start for good.</summary>
    private bool flagGetParamsStart;

    public SceneObject? licensePopupPage1;

    /// <summary>Tried in their order until one answers. There may be none.</summary>
    public string[] urlParamsArray = [];

    /// <summary>For an edition that can't do without its servers: it waits behind this while offline. Without one, the game starts offline.</summary>
    public SceneObject? errorPopUp;
    public SceneObject? needUpdatePopUp;

    /// <summary>The next step.</summary>
    public SceneObject? CanvasGP;
    public Button? SettingsBtn;

    /// <summary>Compares as many of the first three parts as the minimum has. A part that is missing or no number counts as 0.</summary>
    public static bool NeedUpdate(string version, string minimum)
    {
        string[] have = version.Split('.'), need = minimum.Split('.');
        for (int i = 0; i < Math.Min(3, need.Length); i++)
            if (Part(have, i) != Part(need, i)) return Part(have, i) < Part(need, i);
        return false;

        static int Part(string[] parts, int i) => i < parts.Length && int.TryParse(parts[i], out int number) ? number : 0;
    }

    public void LicenseAgree()
    {
        PlayerPrefsX.SetBool("LicenseAgree", true);
        if (BackEnd.IsRemote) Preferences.SetText(BackEnd.AgreedKey, PlatformServices.ServerAddress);
        PlayerPrefsExtend.Save();
        CloseAgreement();
    }

    /// <summary>The game goes on all the same, but without a server on the web, and asks again at its next start.</summary>
    public void LicenseReject()
    {
        if (BackEnd.IsRemote) PlatformServices.ServerAddress = BackEnd.LogAddress.Value = "";
        CloseAgreement();
    }

    public void OpenSettingsWnd() => SettingsPopup.Open();

    protected override void Created()
    {
        if (Log.MinimumLevel < LogLevel.Warning) Log.MinimumLevel = LogLevel.Warning;
        SetQualityGraphics.ApplyPowerSaving();
        MarkTutorials();
        CanvasGP?.SetActive(false);
        licenseAgree = PlayerPrefsX.GetBool("LicenseAgree", false)
            && (!BackEnd.IsRemote || Preferences.GetText(BackEnd.AgreedKey) == PlatformServices.ServerAddress);
        if (licenseAgree) CloseAgreement();
        else After(SecondsBeforeAgreement, () => licensePopupPage1?.SetActive(!licenseAgree));
        SettingsBtn?.Clicked += OpenSettingsWnd;
        if (PlayerPrefsExtend.HasKey("WasFirstGraphicsInit")) return;
        PlayerPrefsExtend.SetInt("WasFirstGraphicsInit", 1);
        if (PlatformServices.Device.MemoryMegabytes <= LittleMemoryMegabytes) PlatformServices.Device.Display.Quality = PictureQuality.Low;
    }

    protected override void Frame()
    {
        bool isOnline = PlatformServices.Device.IsOnline;
        errorPopUp?.SetActive(!isOnline);
        if (!licenseAgree || flagGetParamsStart || !isOnline && errorPopUp != null) return;
        flagGetParamsStart = true;
        if (isOnline && ++urlParamIndex < urlParamsArray.Length) StartRoutine(GetParams(urlParamsArray[urlParamIndex]));
        else
        {
            CanvasGP?.SetActive(true);
            Object.SetActive(false);
        }
    }

    private void CloseAgreement()
    {
        licensePopupPage1?.SetActive(false);
        licenseAgree = true;
        if (BackEnd.IsConfigured) urlParamsArray = [PlatformServices.ServerAddress + "parameters.json", .. urlParamsArray];
    }

    private static void MarkTutorials()
    {
        bool isNew = !PlayerPrefsExtend.HasKey("PlayerName");
        foreach (string flag in (string[])["FlagTutorial", "FlagTutorialHome"])
            if (isNew || !PlayerPrefsExtend.HasKey(flag)) PlayerPrefsX.SetBool(flag, isNew);
        if (!isNew) return;
        PlayerPrefsX.SetBool("NewTutorial", true);
        PlayerPrefsExtend.SetInt("TutorialVersion", 5);
    }

    private IEnumerator<Wait> GetParams(string address)
    {
        // The number keeps any cache from answering.
        string fresh = FormattableString.Invariant($"{address}?r={Chance.Unit * 100_000_000}");
        var request = PlatformServices.Web.Send(new(fresh, TimeoutSeconds: SecondsForAnAnswer));
        yield return Wait.For(request);
        var answer = request.Result;
        if (!answer.Succeeded || StartParameters.Read(answer.Body) is not { } parameters)
            Log.Warn($"{address}: {(answer.Succeeded ? "the answer can't be read" : answer.Error)}");
        else if (parameters.MinimumVersion is { } minimum && NeedUpdate(PlatformServices.Device.GameVersion, minimum))
        {
            Log.Warn("Need update. min version " + minimum);
            needUpdatePopUp?.Need<ExitGameIfNeedUpdate>().Tell(parameters.UpdateMessage, parameters.UpdateAddress);
            needUpdatePopUp?.SetActive(true);
            yield break;
        }
        else
        {
            parameters.ApplySeason();
            urlParamIndex = urlParamsArray.Length;
        }
        flagGetParamsStart = false;
    }
}
