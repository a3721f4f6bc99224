/*
 * Builds the tournament's requests and leaves sending, reading and reporting of errors to BackEnd.
 * The two GET requests carry the player in an escaped query, the others carry their values as JSON
 * through Post. The returned routine has to be run, or neither onSuccess nor onError gets the
 * answer.
 */
using Tavrel.Game.Backend;

namespace Tavrel.Tournament;

/// <summary>The player's five requests. Each is sent at once; the routine that it returns waits for the answer.</summary>
public static class TournamentAPI
{
    public const string Base = "api/tournament/";
    private const string Tag = "[TournamentAPI] ";

    public static IEnumerator<Wait> GetStatus(string playerId, Action<TournamentStatusResponse> onSuccess, Action<string> onError) =>
        BackEnd.Read(BackEnd.Get($"{Base}status.php?player_id={BackEnd.Escape(playerId)}"), Tag + nameof(GetStatus), onSuccess, onError);

    public static IEnumerator<Wait> GetLeaderboard(string playerId, Action<TournamentLeaderboardResponse> onSuccess, Action<string> onError,
        int limit) =>
        BackEnd.Read(BackEnd.Get($"{Base}leaderboard.php?player_id={BackEnd.Escape(playerId)}&limit={limit}"),
            Tag + nameof(GetLeaderboard), onSuccess, onError);

    /// <summary>
    /// TournamentController passes its whole count for the week here, not the gain since the last
    /// call.
    /// </summary>
    public static IEnumerator<Wait> SubmitScore(string playerId, int kills, Action<TournamentSubmitResponse> onSuccess, Action<string> onError) =>
        BackEnd.Read(Post("submit_score.php", ("player_id", playerId), ("kills", kills)), Tag + nameof(SubmitScore), onSuccess, onError);

    /// <summary>
    /// The request names no prize, so a second call can settle the next one; TournamentController
    /// keeps to one claim at a time.
    /// </summary>
    public static IEnumerator<Wait> ClaimRewards(string playerId, Action<TournamentRewardsResponse> onSuccess, Action<string> onError) =>
        BackEnd.Read(Post("claim_rewards.php", ("player_id", playerId)), Tag + nameof(ClaimRewards), onSuccess, onError);

    public static IEnumerator<Wait> SetNickname(string playerId, string nickname, Action<SetNicknameResponse> onSuccess, Action<string> onError) =>
        BackEnd.Read(Post("set_nickname.php", ("player_id", playerId), ("nickname", nickname)), Tag + nameof(SetNickname), onSuccess, onError);

    private static Task<WebAnswer> Post(string path, params ReadOnlySpan<(string, object?)> members) =>
        BackEnd.Post(Base + path, BackEnd.Json(members));
}
