using Tavrel.Game.Core;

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
        if (HasUnclaimed || isNeedShowBPEndPopup) BattlePassStartPopup.Show("BattlePass/EndPopupText", null, closed: EndSeason);
        else if (!GameManager.Instance!.IsNewcomer && (isNeedShowBPBeforeEndPopup || isNeedShowBattlePassStartPopup))
        {
            bool endsSoon = isNeedShowBPBeforeEndPopup;
            BattlePassStartPopup.Show(endsSoon ? "BattlePass/BeforeEndPopupText" : "BattlePass/StartPopupText");
            if (endsSoon) PlayerPrefsX.SetBool(BeforeEndShownKey, true);
            PlayerPrefsX.SetBool(StartShownKey, true);
        }
        else return false;
        return true;
    }

    private static bool IsDue(string shownKey, BattlePassState state) => !PlayerPrefsX.GetBool(shownKey) && GetBattlePassState() == state;

    /// <summary>The next season may have begun while the player read that this one is over. What he had earned then lies aside.</summary>
    private void EndSeason()
    {
        if (HasUnclaimed) HandOverUnclaimed();
        else if (isNeedShowBPEndPopup)
        {
            PlayerPrefsX.SetBool(EndShownKey, true);
            GetAllReward();
        }
    }
}
