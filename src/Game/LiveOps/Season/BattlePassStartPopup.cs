using GlobalMap;
using Tavrel.Game.Commerce;
using Tavrel.Game.Interface;

namespace Tavrel.Game.LiveOps;

/// <summary>A message about the season, and when the next begins.</summary>
public sealed class BattlePassStartPopup : BasePopup
{
    public const string Template = "BattlePass/BattlePassStartPopup", NoticeTemplate = "BattlePass/BattlePassStartNotice";
    private Action? closed;

    public Label message = null!;

    /// <summary>Only a window has one.</summary>
    public Label? timer;

    /// <summary>A window if it names a date or closing it does something, or else a notice.</summary>
    public static void Show(string term, DateTime? target = null, Action? closed = null)
    {
        var popup = closed == null && target == null ? MapNotice.Open<BattlePassStartPopup>(NoticeTemplate)
            : OfferController.Open(Template)!.Need<BattlePassStartPopup>();
        popup.Object.Name = "StartBattlePassPopup";
        popup.message.Term = term;
        popup.closed = closed;
        if (target is { } date) popup.timer?.Object.Add<Countdown>(countdown => countdown.target = () => date);
    }

    protected override void Closed() => closed?.Invoke();
}
