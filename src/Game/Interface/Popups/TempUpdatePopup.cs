namespace Tavrel.Game.Interface;

/// <summary>Tells of a newer version, which the player may fetch now or later.</summary>
public sealed class TempUpdatePopup : BasePopup
{
    public const string Template = "UI/TempUpdatePopup";

    /// <summary>Where it is had.</summary>
    public string page = "";

    /// <summary>The game only ends if the page has opened.</summary>
    public void OnUpdateButton()
    {
        if (PlatformServices.Device.Open(page)) ExitGame.Exit();
    }
}
