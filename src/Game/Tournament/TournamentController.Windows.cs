using System.Globalization;
using Tavrel.Game.Backend;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Tournament;

/// <summary>
/// Which window opens when. Those that open by themselves wait for a visit to the map on which nothing else has, and for journeys to end.
/// </summary>
public sealed partial class TournamentController
{
    /// <summary>A beginner has enough to read.</summary>
    private const int LevelForInvitations = 3;

    private bool _shownOnLaunch;
    private string? offeredPrize;

    /// <summary>Of that week, the player has been told all that there is to tell in this run.</summary>
    private string announcedWeek = "";

    private static bool IsQuiet => GameManager.Instance is { CurrentSceneName: SceneName.MapScene, isPopupShown: false }
        && LocationLoader.Instance is not ({ IsWorked: true } or { IsShown: true })
        && GlobalMap.GlobalMap.Instance?.GetCurrentLocation() != null && !GlobalMap.MapStatus.IsCovered && !QuestWindows.IsAnyVisible
        && OfferController.Instance is { CountActivePopup: 0, HasPendingPopup: false };

    /// <summary>A waiting prize comes first, then the invitation until the player has taken part, then the list.</summary>
    public void ShowUI()
    {
        if (World.Find<TournamentPopup>() is { IsOpen: true }) return;
        if (WaitingReward != null) TournamentCompletionPopup.Show(WaitingReward);
        else if (!IsActive || !IsTournamentEnabledByConfig())
        {
            StoreNotice.Show(hasStatus ? "Tournament/Closed" : "Tournament/NoAnswer");
            CheckStatus();
        }
        else if (!TournamentFlags.IsSet(TournamentFlags.Participated, WeekId)) TournamentWelcomePopup.Show(WeekId);
        else OfferController.Open(TournamentMainPopup.Template);
    }

    /// <summary>After the window in which he has claimed them, and only there: a confirmation that comes late interrupts nothing.</summary>
    private static IEnumerator<Wait> ShowRewards(TournamentRewardsResponse answer)
    {
        if (answer.rewards is not { Count: > 0 } rewards || World.Find<TournamentCompletionPopup>() == null) yield break;
        yield return Wait.Until(static () => World.Find<TournamentPopup>() == null);
        TournamentRewardsPopup.Show(rewards);
    }

    private void OpenWhatIsDue()
    {
        if (!hasStatus || !IsQuiet) return;
        if (WaitingReward != null && offeredPrize != WaitingReward.week_id)
        {
            offeredPrize = WaitingReward.week_id;
            GameManager.Instance!.isPopupShown = true;
            ShowUI();
        }
        else if (BackEnd.IsRemote && IsActive && IsTournamentEnabledByConfig() && GameManager.Instance!.LVL >= LevelForInvitations) Invite();
    }

    /// <summary>Once for each new week, and once a day. Whoever plays alone finds the list in the menu.</summary>
    private void Invite()
    {
        if (WeekId == announcedWeek) return; // asked in each frame on the map
        announcedWeek = WeekId;
        bool isNewWeek = !TournamentFlags.IsSet(TournamentFlags.Welcomed, WeekId);
        if (_shownOnLaunch && !isNewWeek) return;
        _shownOnLaunch = true;
        string today = TrustedClock.Now.ToString("yyyyMMdd", CultureInfo.InvariantCulture);
        if (!isNewWeek && TournamentFlags.IsSet(TournamentFlags.OpenedOnDay, today)) return;
        TournamentFlags.Set(TournamentFlags.Welcomed, WeekId);
        TournamentFlags.Set(TournamentFlags.OpenedOnDay, today);
        PlayerPrefsExtend.Flush();
        GameManager.Instance!.isPopupShown = true;
        ShowUI();
    }
}
