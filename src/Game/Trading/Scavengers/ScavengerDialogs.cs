/*
 * Builds the two popups of a scavenger: one sells the opening of a row for gold, the other reports
 * his allowance or asks consent to a part payment. Each static show method words the message,
 * calls Open to copy the template, then stores a callback on the copy. The button handlers close
 * the popup first and only then act. If Open returns null, nothing appears and the callback never
 * runs.
 */
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Inventory;

/// <summary>A scavenger's word over his window, with the buttons that answer it.</summary>
public abstract class ScavengerPopup : BasePopup
{
    public Label messageText = null!;
    public Button dealButton = null!, cancelButton = null!;

    protected static T? Open<T>(Scavenger buyer, string message) where T : ScavengerPopup
    {
        // The template is found by the class's own name, so renaming a popup class means renaming
        // its template too.
        if (Catalogue.Template("UI/" + typeof(T).Name)?.Copy(OfferController.Instance?.transformParent).Need<T>() is not { } popup) return null;
        popup.Object.Need<Panel>().Term = buyer.IsCapCoins ? "Trader/Scavenger_Name" : "Trader/Credit_Scavenger_Name_Deal";
        popup.messageText.Text = message;
        ItemWindows.CloseWithOthers(popup, popup.OnClose);
        return popup;
    }
}

/// <summary>Sells the opening of a row.</summary>
public sealed class ScavengerDialog : ScavengerPopup
{
    private Action? opened;

    public static void Show(Scavenger buyer, int line, Action repaint)
    {
        string term = (buyer.IsCapCoins ? "Trader/Scavenger/Msg_" : "Trader/Credit_Scavenger/Msg_") + Chance.Range(1, 3);
        if (Open<ScavengerDialog>(buyer, Translations.Format(term)) is not { } dialog) return;
        dialog.dealButton.Text =
            Translations.Fill(Translations.Format("Trader/Scavenger/OpenFor"), ("price", GameManager.Instance!.costOpenScavenger));
        dialog.opened = () =>
        {
            buyer[line] = ScavengerRow.Open;
            repaint();
        };
    }

    public void OpenButton()
    {
        // Keeps a press on a popup that is already closed from charging the gold twice.
        if (!IsOpen) return;
        OnClose();
        var game = GameManager.Instance!;
        // Exactly the price is enough: at a price of 10, 10 gold opens the row, while 9 opens the
        // store and leaves the row closed.
        if (game.gold < game.costOpenScavenger) game.OpenStore(null, "coins");
        else
        {
            game.SpendGold(game.costOpenScavenger);
            opened?.Invoke();
        }
    }
}

/// <summary>Tells of the allowance, or asks whether what is left of it will do.</summary>
public sealed class ScavengerCapDialog : ScavengerPopup
{
    /// <summary>
    /// The numbers end the translation keys, so PartPayment reads MsgCap_3 or MsgCredit_3;
    /// reordering the modes would swap the texts.
    /// </summary>
    public enum Mode { Allowance = 1, Waiting, PartPayment }

    private Action? yesCallback;

    public static void ShowDialog(Scavenger buyer, Mode mode, Action? yesCallback = null)
    {
        string words = Translations.Format((buyer.IsCapCoins ? "Trader/Scavenger/MsgCap_" : "Trader/Scavenger/MsgCredit_") + (int)mode)
            .Replace("{0}", mode == Mode.Waiting ? TimeText(buyer.SecondsToRefill) : $"{buyer.AllowanceLeft}");
        if (Open<ScavengerCapDialog>(buyer, words) is not { } dialog) return;
        dialog.yesCallback = yesCallback;
        dialog.cancelButton.Object.SetActive(mode == Mode.PartPayment);
        dialog.dealButton.Term = mode == Mode.PartPayment ? "Trader/Deal" : "Trader/OK";
    }

    public void DealButton()
    {
        if (!IsOpen) return;
        OnClose();
        yesCallback?.Invoke();
    }

    /// <summary>
    /// Zero parts below the largest unit stay: with the default letters 3725 gives "1 h 02 m 05 s"
    /// and 3600 gives "1 h 00 m 00 s".
    /// </summary>
    private static string TimeText(long seconds) =>
        seconds switch
        {
            >= 3600 => $"{seconds / 3600} {TimeUnits.Hour} {seconds / 60 % 60:00} {TimeUnits.Minute} {seconds % 60:00} {TimeUnits.Second}",
            >= 60 => $"{seconds / 60} {TimeUnits.Minute} {seconds % 60:00} {TimeUnits.Second}",
            _ => $"{seconds} {TimeUnits.Second}",
        };
}

/// <summary>The letters behind the numbers of a duration.</summary>
internal static class TimeUnits
{
    /// <summary>
    /// Looked up on each read, with a plain letter where no translation is found.
    /// </summary>
    public static string Hour => Translations.Find("Inventory/Char/Hour") ?? "h";
    public static string Minute => Translations.Find("Inventory/Char/Minute") ?? "m";
    public static string Second => Translations.Find("Inventory/Char/Second") ?? "s";
}
