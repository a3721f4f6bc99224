/*
 * Gives the server's answers a typed shape for FriendsController and FriendsPopup. Text and lists
 * are nullable because an answer may lack them, so readers supply the defaults.
 */
namespace Tavrel.Friends;

// The answers of the friends' server. Members that nothing reads are left out.

public sealed class FriendData
{
    public string? friend_id, nickname;
    public int level;
    public bool is_online;
}

public sealed class FriendRequest
{
    public string? from_player_id, nickname;
    public int level;
}

public sealed class PlayerSearchResult
{
    public string? player_id, nickname;
    public int level;
    public bool is_online;
}

public sealed class FriendsListResponse
{
    public string? status;
    /// <summary>
    /// The list or single entries may be null; FriendsController.Present turns this into a list
    /// without gaps.
    /// </summary>
    public List<FriendData?>? friends;
    public int pending_requests_count;
}

public sealed class FriendRequestsResponse
{
    public string? status;
    public List<FriendRequest?>? requests;
    public int count;
}

public sealed class PlayerSearchResponse
{
    public string? status;
    public List<PlayerSearchResult?>? players;
}

public sealed class FriendsApiResponse
{
    /// <summary>
    /// When both texts are present, FriendsController passes on message rather than error.
    /// </summary>
    public string? status, message, error;
}
