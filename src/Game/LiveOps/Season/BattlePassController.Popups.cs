using GlobalMap;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.LiveOps;

/// <summary>The three messages of a season: it has begun, it ends soon, it is over. Each comes once.</summary>
public sealed partial class BattlePassController
{
    private const string StartShownKey = "BP_StartMessageIsShown", BeforeEndShownKey = "BP_BeforeEndMessageIsShown",
        EndShownKey = "BP_EndMessageIsShown";

    public static bool isNeedShowBattlePassStartPopup => IsDue(StartShownKey, BattlePassState.Active);
    public static bool isNeedShowBPBeforeEndPopup => IsDue(BeforeEndShownKey, BattlePassState.Active) && EndDate < LiveOpsConfig.Now.AddHours(48);

    /// <summary>Whether to show that the season is over. Only a player who has seen it begin is told.</summary>
    public static bool isNeedShowBPEndPopup => IsDue(EndShownKey, BattlePassState.Completed) && PlayerPrefsX.GetBool(StartShownKey);

    /// <returns>Whether one was due.</returns>
    public bool ShowBattlePassStartPopup()
    {
        FollowSeason();
        if (HasUnclaimed) BattlePassStartPopup.Show("BattlePass/EndPopupText", null, closed: HandOverUnclaimed);
        else if (isNeedShowBPEndPopup) BattlePassStartPopup.Show("BattlePass/EndPopupText", null, closed: EndSeason);
        else if (isNeedShowBPBeforeEndPopup || isNeedShowBattlePassStartPopup)
        {
            bool endsSoon = isNeedShowBPBeforeEndPopup;
            BattlePassStartPopup.Show(endsSoon ? "BattlePass/BeforeEndPopupText" : "BattlePass/StartPopupText", EndDate);
            if (endsSoon) PlayerPrefsX.SetBool(BeforeEndShownKey, true);
            PlayerPrefsX.SetBool(StartShownKey, true);
        }
        else return false;
        return true;
    }

    private static bool IsDue(string shownKey, BattlePassState state) => !PlayerPrefsX.GetBool(shownKey) && GetBattlePassState() == state;

    private void EndSeason()
    {
        PlayerPrefsX.SetBool(EndShownKey, true);
        GetAllReward();
    }
}

/// <summary>A message about the season, with the time that is left until its start or its end.</summary>
public sealed class BattlePassStartPopup : BasePopup
{
    public const string Template = "BattlePass/BattlePassStartPopup", NoticeTemplate = "BattlePass/BattlePassStartNotice";
    private Action? closed;

    public Label message = null!, timer = null!;

    /// <summary>A window if closing it does something, or else a notice.</summary>
    public static void Show(string term, DateTime? target, Action? closed = null)
    {
        var popup = closed == null ? MapNotice.Open<BattlePassStartPopup>(NoticeTemplate)
            : OfferController.Open(Template)!.Need<BattlePassStartPopup>();
        popup.Object.Name = "StartBattlePassPopup";
        popup.message.Term = term;
        popup.closed = closed;
        if (target is { } date) popup.timer.Object.Add<Countdown>(countdown => countdown.target = () => date);
    }

    protected override void Closed() => closed?.Invoke();
}

/// <summary>Writes the time that is left until a moment of the device's clock into the label beside it.</summary>
public sealed class Countdown : Component
{
    private long shown = -1;

    public Func<DateTime> target = null!;

    protected override void LateFrame()
    {
        long left = Math.Max(0, (long)(target() - LiveOpsConfig.Now).TotalSeconds);
        if (left == shown) return;
        shown = left;
        var label = Object.Need<Label>();
        if (label.Term is null) label.Text = UtilityDateTime.FormatDateTime(left);
        else label.SetValue("timer", UtilityDateTime.FormatDateTime(left));
    }
}
