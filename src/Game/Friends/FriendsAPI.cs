using Tavrel.Game.Backend;

namespace Tavrel.Friends;

/// <summary>The two forms of request to the friends' server. Each is sent at once; the routine that it returns waits for the answer.</summary>
public static class FriendsAPI
{
    private const string BASE_URL = "api/friends/index.php?action=", Tag = "[FriendsAPI] ";

    /// <param name="action">"list", "pending" or "search".</param>
    public static IEnumerator<Wait> Ask<T>(string action, string playerId, string? query, Action<T> onSuccess, Action<string> onError) =>
        BackEnd.Read(
        BackEnd.Get($"{BASE_URL}{action}&player_id={BackEnd.Escape(playerId)}{(query == null ? "" : "&query=" + BackEnd.Escape(query))}"),
        Tag + action, onSuccess, onError);

    /// <param name="action">"add", "remove", "accept" or "reject".</param>
    public static IEnumerator<Wait> Act(string action, string playerId, string otherId, Action<FriendsApiResponse> onSuccess,
        Action<string> onError) =>
        BackEnd.Read(
            BackEnd.Post(BASE_URL + action,
                BackEnd.Json(("player_id", playerId), (action is "add" or "remove" ? "friend_id" : "from_player_id", otherId))),
            Tag + action, onSuccess, onError);
}
