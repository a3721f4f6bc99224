namespace Tavrel.Game.Interface;

/// <summary>Says that there is no connection.</summary>
public sealed class NoInternetConnectionPopup : Component
{
    public const string Template = "noInternet_popup";

    public Button? _okButton;

    /// <summary>The game ends when it is closed.</summary>
    public bool quitApp;

    public void OnClickOK() => Object.SetActive(false);

    protected override void SwitchedOn() => _okButton?.Clicked += OnClickOK;

    protected override void SwitchedOff()
    {
        _okButton?.Clicked -= OnClickOK;
        if (quitApp) ExitGame.Exit();
    }
}
