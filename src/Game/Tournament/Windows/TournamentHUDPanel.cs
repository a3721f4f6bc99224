/*
 * Polls the tournament controller every frame and redraws the kills, place and progress bar only
 * when one of the three watched values has changed. OpenLeaderboard opens the full list, unless a
 * tournament window is already there.
 */
using Tavrel.Game.Commerce;

namespace Tavrel.Tournament;

/// <summary>Follows the player's kills and place during play, while the tournament runs.</summary>
public sealed class TournamentHUDPanel : Component
{
    /// <summary>
    /// Kills of -1 match no real count, so the first active frame draws.
    /// </summary>
    private (int Kills, int Rank, bool IsQualified) shown = (-1, 0, false);

    public SceneObject panel = null!;
    public Label killsText = null!, rankText = null!;
    public Gauge progressBar = null!;

    public static void OpenLeaderboard()
    {
        if (World.Find<TournamentPopup>() == null) OfferController.Open(TournamentLeaderboardPopup.ListTemplate);
    }

    protected override void Frame()
    {
        var controller = TournamentController.Instance;
        panel.SetActive(controller is { IsActive: true });
        // An inactive panel ends the method first, so the controller can't be null in the
        // comparison.
        if (!panel.IsActiveSelf || shown == (controller!.CurrentKills, controller.CurrentRank, controller.IsQualified)) return;
        var (kills, rank, isQualified) = shown = (controller.CurrentKills, controller.CurrentRank, controller.IsQualified);
        int needed = controller.QualificationKills;
        killsText.Text = isQualified ? $"{kills}" : $"{kills}/{needed}";
        killsText.Color = progressBar.Color = isQualified ? Palette.Good : Palette.Bone;
        rankText.Text = rank < 1 ? "" : $"#{rank}";
        float progress = isQualified ? 1 : 0;
        // 7 kills of 10 fill 0.7 of the bar. A needed count below 1 skips the division and leaves
        // it empty.
        if (!isQualified && needed >= 1) progress = Math.Min(1, kills / (float)needed);
        progressBar.Value = progressBar.Max * progress;
    }
}
