namespace Tavrel.Game.Interface;

/// <summary>Says that this version is too old. However the player then leaves, the page with the new one opens.</summary>
public sealed class ExitGameIfNeedUpdate : Component
{
    /// <summary>Where the game is had, for when the server names no page or something else than one. May be empty.</summary>
    public string ownPage = "";
    public string url_app_store = "", msg_text = "";
    public Label? msgLabel;

    /// <param name="message">A term, or the words themselves.</param>
    public void Tell(string? message, string? address)
    {
        url_app_store = address ?? url_app_store;
        if (message is null) return;
        bool isTerm = !string.IsNullOrEmpty(Translations.Find(message));
        msg_text = isTerm ? "" : message;
        if (isTerm) msgLabel?.Term = message;
    }

    public void Exit() => ExitGame.Exit();

    protected override void SwitchedOn()
    {
        if (msg_text.Length > 0 && msgLabel != null)
        {
            msgLabel.HasMarkup = false;
            msgLabel.Text = msg_text;
        }
    }

    protected override void Quitting()
    {
        if (!IsActive) return;
        bool isOpen = url_app_store.Length > 0 && PlatformServices.Device.Open(url_app_store);
        if (!isOpen && ownPage.Length > 0) PlatformServices.Device.Open(ownPage);
    }
}
