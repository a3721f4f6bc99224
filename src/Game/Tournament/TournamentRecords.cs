/*
 * Holds the server's answers as BackEnd.Read hands them to the callbacks in TournamentController
 * and TournamentConfigManager. Strings, lists and nested records may be null, and a number that
 * was left out can't be told from 0, so a reader has to check them first.
 */
namespace Tavrel.Tournament;

// The answers of the tournament's server. Members that nothing reads are left out.

public sealed class TournamentStatusResponse
{
    public string? status, tournament_name, week_id;
    /// <summary>
    /// The seconds left are added to the game's clock on arrival to give the week's end.
    /// </summary>
    public int time_left_seconds, min_kills_to_qualify;
    public TournamentPlayerData? player;
    public bool has_pending_rewards;
    /// <summary>
    /// Only the first entry is taken, and only when has_pending_rewards is true.
    /// </summary>
    public List<PendingReward?>? pending_rewards;
}

public sealed class TournamentPlayerData
{
    public int kills, rank;
    public bool qualified, has_nickname;
    public string? nickname;
}

public sealed class PendingReward
{
    public string? week_id;
    public int final_rank, kills;
    public List<RewardItem>? rewards;
}

public struct RewardItem
{
    /// <summary>0 is gold; any other is an item of the database.</summary>
    public int item_id;
    public int count;
    public string? name;
}

public sealed class TournamentSubmitResponse
{
    /// <summary>
    /// A kills value outside 1 to 1,000,000 counts as a refusal, and the score is sent again later.
    /// </summary>
    public int kills, rank;
    public bool qualified;
    public string? week_id;
}

public sealed class TournamentLeaderboardResponse
{
    public int total_participants, min_kills_to_qualify;
    public List<TierReward>? tiered_rewards;
    public List<LeaderboardEntry>? leaderboard;
    public TournamentPlayerData? player;
}

public sealed class LeaderboardEntry
{
    public int rank, kills, reward_gold;
    public string? display_name, nickname;
    public bool qualified;
    public List<RewardItem>? reward_items;
}

public sealed class TournamentRewardsResponse
{
    public string? status;
    public List<TournamentReward>? rewards;
}

public sealed class TournamentReward
{
    public int item_id, count, rank, kills;
    public string? week_id;
}

public sealed class SetNicknameResponse
{
    public string? status, nickname, error;
}

public sealed class TournamentConfigResponse
{
    public string? status, error;
    public TournamentServerConfig? config;
}

public sealed class TournamentServerConfig
{
    public bool enabled;
    public TieredRewardConfig? rewards;
}

public sealed class TieredRewardConfig
{
    public List<TierReward>? tiers;
}

public struct TierReward
{
    public int place_from, place_to, gold;
    public List<RewardItem>? items;
    public string? tier_name;

    /// <summary>
    /// Both ends belong to the tier: with 4 to 10, places 4 and 10 match and 11 does not.
    /// </summary>
    public readonly bool Holds(int place) => place_from <= place && place <= place_to;
}
