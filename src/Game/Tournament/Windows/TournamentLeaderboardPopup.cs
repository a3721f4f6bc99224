/*
 * Loads the week's list and draws it row by row. LoadLeaderboard clears the old rows, shows the
 * loading text and asks the controller; the answer leads either to a retry button or to
 * OnLeaderboardLoaded, which starts the routine that adds the rows. A subclass can extend the
 * virtual steps. The load counter ties each answer to the request that asked for it.
 */
using Tavrel.Game.Backend;
using Tavrel.Game.Commerce;

namespace Tavrel.Tournament;

/// <summary>The week's list, with the player's own place and kills above it.</summary>
public class TournamentLeaderboardPopup : TournamentPopup
{
    public const string ListTemplate = "UI/Tournament/TournamentLeaderboardPopup";
    private const int MostRows = 100, RowsPerFrame = 8;

    private int loads;

    public Label playerRankText = null!, playerKillsText = null!, participantsText = null!, loadingIndicator = null!;
    public Button retryButton = null!;
    public SceneObject leaderboardContainer = null!;

    /// <summary>Adds the row of an entry, with the name to show, its prizes and whether it is the player's own.</summary>
    public Action<LeaderboardEntry, string, List<StoreItem>, bool> addRow = null!;

    public void LoadLeaderboard()
    {
        int load = ++loads;
        // Stops an earlier AddRows, which would otherwise go on adding its rows to the cleared
        // list.
        StopRoutines();
        // The array is a copy, so destroying rows can't disturb the loop over the children.
        foreach (var row in leaderboardContainer.Children.ToArray()) row.Destroy();
        ShowState("Tournament/Loading", canRetry: false);
        UpdatePlayerInfo();
        Controller.GetLeaderboard(response =>
        {
            // An answer that comes after the window is gone, or after a newer load has begun, is
            // dropped. If load 1 answers while loads is 2, nothing is drawn.
            if (IsDestroyed || load != loads) return;
            if (response?.leaderboard == null) ShowState("Tournament/NoAnswer", canRetry: true);
            else OnLeaderboardLoaded(response);
        });
    }

    protected override void Created()
    {
        base.Created();
        retryButton.Clicked = LoadLeaderboard;
        LoadLeaderboard();
    }

    protected virtual void UpdatePlayerInfo()
    {
        playerRankText.Text = RankText(Controller.CurrentRank);
        playerRankText.Color = GetRankColor(Controller.CurrentRank);
        playerKillsText.Text = $"{Controller.CurrentKills}";
    }

    protected virtual void OnLeaderboardLoaded(TournamentLeaderboardResponse response)
    {
        ShowState(response.leaderboard!.Count == 0 ? "Tournament/Empty" : null, canRetry: false);
        participantsText.Text = $"{response.total_participants}";
        UpdatePlayerInfo();
        // Null entries are dropped before the limit of 100 is counted.
        StartRoutine(AddRows([.. response.leaderboard.OfType<LeaderboardEntry>().Take(MostRows)], response.player?.rank ?? 0));
    }

    private IEnumerator<Wait> AddRows(LeaderboardEntry[] entries, int ownRank)
    {
        foreach (var (index, entry) in entries.Index())
        {
            // A qualified entry without gold of its own shows its place's tier from the config,
            // gold and items both; the others show what the entry carries.
            var prizes = entry.reward_gold == 0 && entry.qualified && TournamentConfigManager.Instance!.GetRewardForPlace(entry.rank) is { } tier
                ? Prizes(tier.gold, tier.items)
                : Prizes(entry.reward_gold, entry.reward_items);
            addRow(entry, Nicknames.Clean(string.IsNullOrEmpty(entry.nickname) ? entry.display_name : entry.nickname), prizes, entry.rank == ownRank);
            // Waits a frame after indexes 7, 15, 23 and so on, which spreads a long list over
            // several frames.
            if (index % RowsPerFrame == RowsPerFrame - 1) yield return Wait.Frame;
        }
    }

    private void ShowState(string? term, bool canRetry)
    {
        loadingIndicator.Object.SetActive(term != null);
        if (term != null) loadingIndicator.Term = term;
        retryButton.Object.SetActive(canRetry);
    }
}
