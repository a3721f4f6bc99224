using Tavrel.Game.Core;
using Tavrel.Game.Locations;
using Tavrel.Game.Commerce;

namespace Tavrel.Game.Interface;

/// <summary>
/// Answers an Escape that no window has taken: the interface itself closes the topmost one of those that hold the keys. Next come
/// notices with a <see cref="MenuExit"/>, and when nothing at all is open, the menu. One serves the whole run.
/// </summary>
public sealed class ExitGame : Component
{
    public const string Menu = "UI/GameMenu", Exit_popup = "UI/Exit_popup";

    private static readonly InstanceHolder<ExitGame> only = new();

    private static bool IsPlayed => LocationLoader.Instance is not { IsShown: true }
        && GameManager.Instance is { } game && !GameManager.unGameableSceneName.Contains(game.CurrentSceneName);

    public static void OpenMenu()
    {
        if (OfferController.Instance is { CountActivePopup: 0 }) OfferController.Open(Menu);
    }

    public static void AskToQuit() => OfferController.Open(Exit_popup);

    /// <summary>Everything is saved on the way out.</summary>
    public static void Exit()
    {
        Log.Info("Quit game.");
        Session.AskToEnd();
    }

    protected override void Created()
    {
        only.Keep(this);
        InterfaceSystem.Current.Focus.GoesBackFirst = EscapePriority.CloseFirst;
    }

    /// <summary>Late, so that whoever else has a use for the key can take it first.</summary>
    protected override void LateFrame()
    {
        if (!Controls.WasPressed(Key.Escape) && !Controls.WasPressed(Key.GamepadStart)) return;
        if (InterfaceSystem.Current.Focus.GoBack() || MenuExit.CloseTopmost()) return;
        if (IsPlayed) OpenMenu();
    }
}
