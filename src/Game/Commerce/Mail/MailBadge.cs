using Tavrel.Game.Core;

namespace Tavrel.Game.Commerce;

/// <summary>Shows the number of waiting mails on the button beside it.</summary>
public sealed class MailBadge : Component
{
    internal const string Changed = "MailChanged";

    /// <summary>Parcels that have come since he last looked: the open letterbox then shows more.</summary>
    public static int News
    {
        get => Math.Min(PlayerPrefsExtend.GetInt("MailNews"), StoreSaver.Current.GetMails().Length);
        set => PlayerPrefsExtend.SetInt("MailNews", value);
    }

    protected override void SwitchedOn()
    {
        EventManager.StartListening(Changed, Refresh);
        Refresh();
    }

    protected override void SwitchedOff() => EventManager.StopListening(Changed, Refresh);

    private void Refresh() => Object.Need<Button>().Badge = StoreSaver.Current.GetMails().Length;
}
