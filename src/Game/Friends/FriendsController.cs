/*
 * Fetches the friend and request lists through FriendsAPI, keeps the latest answer and announces
 * it by events. Adding, removing, accepting and rejecting do not edit the lists; once the server
 * agrees, they are loaded again. A failed request reaches OnError in every case, while a refusal
 * does so only for the two list requests; a search or an action tells its caller through the
 * callback instead.
 */
namespace Tavrel.Friends;

/// <summary>Holds the player's friends and the requests that wait for him, as the server last told them. Nothing is stored.</summary>
public sealed class FriendsController : Component
{
    /// <summary>Whether it has succeeded, and the server's words if it said any.</summary>
    public delegate void Outcome(bool success, string? message);

    private const string Ok = "ok";

    private static readonly InstanceHolder<FriendsController> only = new();

    /// <summary>
    /// Guards the friends list alone; the other requests may overlap.
    /// </summary>
    private bool _isLoading;

    public static FriendsController? Instance => only.Value;

    public event Action<List<FriendData>>? OnFriendsUpdated;
    public event Action<List<FriendRequest>>? OnRequestsUpdated;
    public event Action<int>? OnPendingCountChanged;
    public event Action<string>? OnError;

    /// <summary>
    /// Replaced as a whole by each good answer, so a list that was handed out earlier keeps its old
    /// content.
    /// </summary>
    public List<FriendData> Friends { get; private set; } = [];
    public List<FriendRequest> PendingRequests { get; private set; } = [];
    /// <summary>
    /// Both list answers set this, so the number can be known before PendingRequests has been
    /// loaded.
    /// </summary>
    public int PendingRequestsCount { get; private set; }

    public static string GetPlayerId() => PlatformServices.Device.Id;

    public bool IsFriend(string? playerId) => Friends.Exists(friend => friend.friend_id == playerId);

    public int GetOnlineFriendsCount() => Friends.Count(friend => friend.is_online);

    /// <summary>Does nothing while another is on its way.</summary>
    public void RefreshFriendsList()
    {
        if (_isLoading) return;
        _isLoading = true;
        StartRoutine(FriendsAPI.Ask<FriendsListResponse>("list", GetPlayerId(), null, answer =>
        {
            // Cleared before anything else, so that neither a refusal nor a listener that
            // refreshes at once finds the way blocked.
            _isLoading = false;
            if (!IsOk(answer.status)) return;
            Friends = Present(answer.friends);
            PendingRequestsCount = answer.pending_requests_count;
            // Events follow once the list and the count are both stored, so a listener to either
            // sees the two in step.
            OnFriendsUpdated?.Invoke(Friends);
            OnPendingCountChanged?.Invoke(PendingRequestsCount);
        }, error =>
        {
            _isLoading = false;
            Failed(nameof(RefreshFriendsList), error);
        }));
    }

    public void LoadPendingRequests() => StartRoutine(FriendsAPI.Ask<FriendRequestsResponse>("pending", GetPlayerId(), null, answer =>
    {
        if (!IsOk(answer.status)) return;
        PendingRequests = Present(answer.requests);
        PendingRequestsCount = answer.count;
        OnRequestsUpdated?.Invoke(PendingRequests);
        OnPendingCountChanged?.Invoke(PendingRequestsCount);
    }, error => Failed(nameof(LoadPendingRequests), error)));

    /// <summary>
    /// The callback gets an empty list for no match, a refusal and a failure alike.
    /// </summary>
    public void SearchPlayers(string query, Action<List<PlayerSearchResult>> onComplete) => StartRoutine(FriendsAPI.Ask<PlayerSearchResponse>(
        "search", GetPlayerId(), query, answer => onComplete(answer.status == Ok ? Present(answer.players) : []), error =>
        {
            // Runs before Failed, because FriendsPopup answers it by saying that the list is
            // empty; the error event then replaces that note with the right one.
            onComplete([]);
            Failed(nameof(SearchPlayers), error);
        }));

    public void SendFriendRequest(string friendId, Outcome? onComplete = null) => Act("add", friendId, onComplete, RefreshFriendsList);

    public void RemoveFriend(string friendId, Outcome? onComplete = null) => Act("remove", friendId, onComplete, RefreshFriendsList);

    public void RejectRequest(string fromPlayerId, Outcome? onComplete = null) => Act("reject", fromPlayerId, onComplete, LoadPendingRequests);

    /// <summary>
    /// Accepting changes both lists, whereas rejecting touches the requests alone.
    /// </summary>
    public void AcceptRequest(string fromPlayerId, Outcome? onComplete = null) => Act("accept", fromPlayerId, onComplete, () =>
    {
        RefreshFriendsList();
        LoadPendingRequests();
    });

    protected override void Created() => only.Keep(this);

    /// <summary>
    /// A missing list becomes an empty one, and OfType drops null entries.
    /// </summary>
    private static List<T> Present<T>(List<T?>? records) where T : class => [.. (records ?? []).OfType<T>()];

    /// <summary>
    /// Also raises OnError on a refusal, so call it once per answer.
    /// </summary>
    private bool IsOk(string? status)
    {
        if (status != Ok) OnError?.Invoke("The server has refused: " + status);
        return status == Ok;
    }

    private void Act(string action, string otherId, Outcome? onComplete, Action followUp) =>
        StartRoutine(FriendsAPI.Act(action, GetPlayerId(), otherId, answer =>
        {
            onComplete?.Invoke(answer.status == Ok, answer.message ?? answer.error);
            // A refusal has changed nothing, so nothing is loaded again. The callback goes first,
            // letting FriendsPopup note a sent request before the new list repaints it.
            if (answer.status == Ok) followUp();
        }, error =>
        {
            // OnError comes second, so in FriendsPopup the general note replaces the raw error
            // text that Tell has just written.
            onComplete?.Invoke(false, error);
            OnError?.Invoke(error);
        }));

    private void Failed(string operation, string error)
    {
        Log.Error($"[FriendsController] {operation} error: {error}");
        OnError?.Invoke(error);
    }
}
