using Tavrel.Game.Backend;
using Tavrel.Game.Commerce;

namespace Tavrel.Tournament;

/// <summary>The list together with the player's nickname, the kills needed to qualify and the prizes of the first three.</summary>
public sealed class TournamentMainPopup : TournamentLeaderboardPopup
{
    public const string Template = "UI/Tournament/TournamentMainPopup";

    public Label playerNicknameText = null!, minKillsText = null!;

    /// <summary>The cells of places 1 to 3.</summary>
    public Item[][] podium = [];

    /// <summary>A place without a tier takes that of the place above it, and the first place the first tier.</summary>
    public static TierReward[] PodiumOf(List<TierReward> tiers)
    {
        var above = tiers[0];
        return [.. Enumerable.Range(1, 3).Select(place => above = tiers.FirstOrDefault(tier => tier.Holds(place), above))];
    }

    public void ShowNicknamePopup() => TournamentNicknamePopup.Show(() => this.OrNone()?.LoadLeaderboard());

    protected override void Created()
    {
        minKillsText.Text = $"{Controller.QualificationKills}";
        FillPodium(TournamentConfigManager.Instance!.GetAllTiers());
        base.Created();
    }

    protected override void Started()
    {
        if (!Controller.HasNickname) ShowNicknamePopup();
    }

    protected override void UpdatePlayerInfo()
    {
        base.UpdatePlayerInfo();
        playerNicknameText.Text = Nicknames.Clean(Controller.HasNickname ? Controller.PlayerNickname : null);
    }

    protected override void OnLeaderboardLoaded(TournamentLeaderboardResponse response)
    {
        base.OnLeaderboardLoaded(response);
        if (response.min_kills_to_qualify > 0) minKillsText.Text = $"{response.min_kills_to_qualify}";
        if (response.tiered_rewards is { Count: > 0 } tiers) FillPodium(tiers);
    }

    private void FillPodium(List<TierReward> tiers)
    {
        foreach (var (cells, tier) in podium.Zip(PodiumOf(tiers))) Item.Fill(cells, Prizes(tier.gold, tier.items));
    }
}
