using Tavrel.Game.Interface;

namespace Tavrel.Game.Backend;

/// <summary>Tells a player that the server has blocked him. However it is closed, the game ends.</summary>
public sealed class UserBannedDialog : BasePopup
{
    public const string Template = "UI/UserBannedDialog";

    protected override void Closed() => ExitGame.Exit();
}
