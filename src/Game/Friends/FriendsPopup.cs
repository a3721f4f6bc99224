/*
 * Shows three tabs of rows drawn from what FriendsController holds, plus the results of the last
 * search. SwitchTab and the row buttons send requests through the controller; when a list answer
 * arrives, OnPendingCountChanged leads to Repaint, which rebuilds all rows as FriendEntry values
 * and hands them to addRow. Search results come by callback instead and are kept in the window.
 * The public controls and addRow must be assigned before Created runs, since it already uses them.
 */
using Tavrel.Game.Backend;
using Tavrel.Game.Commerce;
using Tavrel.Game.Interface;

namespace Tavrel.Friends;

/// <summary>One row of any of the three lists.</summary>
/// <param name="Status">A term.</param>
/// <param name="Actions">Each button's name, which also ends its term.</param>
public sealed record FriendEntry(string Nickname, int Level, bool IsOnline, string Status, SKColor Color,
    params (string Name, Action Clicked)[] Actions);

/// <summary>The window with the player's friends, the requests that wait for him, and the search for others.</summary>
public sealed class FriendsPopup : BasePopup
{
    public const string Template = "UI/FriendsPopup";
    /// <summary>
    /// The tab numbers are also positions in tabButtons and the endings of the terms for empty
    /// lists, such as Friends/Empty0 for no friends.
    /// </summary>
    private const int FriendsTab = 0, RequestsTab = 1, SearchTab = 2, ShortestQuery = 2;

    /// <summary>Who has been sent a request since the window was opened, and is no friend yet.</summary>
    private readonly HashSet<string> asked = [];
    /// <summary>
    /// Null until a search has been answered, which shows the hint on how to search; an empty list
    /// means that nobody matched.
    /// </summary>
    private List<PlayerSearchResult>? found;
    /// <summary>
    /// The number of the latest search, by which late answers to earlier ones are recognised.
    /// </summary>
    private int _currentTab, searches;

    public Button[] tabButtons = [];
    public SceneObject list = null!, searchBar = null!;
    public InputField searchInput = null!;
    public Label friendsCountText = null!, onlineCountText = null!;

    /// <summary>Says that an answer is awaited, that none came, or that the list is empty.</summary>
    public Label note = null!;
    public Action<FriendEntry> addRow = null!;

    private static FriendsController Controller => FriendsController.Instance!;

    public static void Show()
    {
        // Does nothing without a controller, which the window relies on throughout, or if the
        // window is already open.
        if (FriendsController.Instance != null && World.Find<FriendsPopup>() == null) OfferController.Open(Template);
    }

    /// <summary>Each choice of a list asks for it anew, which is also how the player tries again. What he has searched for stays.</summary>
    public void SwitchTab(int tabIndex)
    {
        _currentTab = tabIndex;
        foreach (var (index, tab) in tabButtons.Index()) tab.IsSelected = index == tabIndex;
        searchBar.SetActive(tabIndex == SearchTab);
        // Shows what is already known while the answer is awaited. It writes the note too, so the
        // loading text has to come after it.
        Repaint();
        if (tabIndex == SearchTab) searchInput.Focus();
        else Say("Friends/Loading");
        if (tabIndex == FriendsTab) Controller.RefreshFriendsList();
        if (tabIndex == RequestsTab) Controller.LoadPendingRequests();
    }

    public void OnSearchClicked()
    {
        string query = searchInput.Text.Trim();
        // Counted after trimming, so "a " is one character and is ignored.
        if (query.Length < ShortestQuery) return;
        int search = ++searches;
        Say("Friends/Loading");
        Controller.SearchPlayers(query, players =>
        {
            // If search 2 is sent before search 1 is answered, the answer to 1 finds searches at 2
            // and is dropped.
            if (IsDestroyed || search != searches) return;
            // Kept even if another tab is showing, so the results are there when the player
            // returns to the search.
            found = players;
            if (_currentTab != SearchTab) return;
            Repaint();
            if (players.Count == 0) searchInput.Focus();
        });
    }

    protected override void Created()
    {
        base.Created();
        searchInput.Submitted = _ => OnSearchClicked();
        Controller.OnPendingCountChanged += OnUpdated;
        Controller.OnError += OnError;
        // Comes after the subscriptions, since it sends the first request.
        SwitchTab(FriendsTab);
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        // The controller can outlive the window and would go on calling it; it may also be gone
        // already, hence the null check.
        FriendsController.Instance?.OnPendingCountChanged -= OnUpdated;
        FriendsController.Instance?.OnError -= OnError;
    }

    private static FriendEntry Row(string? nickname, int level, bool isOnline, params (string, Action)[] actions) =>
        new(Nicknames.Clean(nickname), level, isOnline, isOnline ? "Friends/Online" : "Friends/Offline", isOnline ? Palette.Good : Palette.Ash,
            actions);

    /// <summary>Both lists end their answers with the count.</summary>
    private void OnUpdated(int pending) => Repaint();

    private void OnError(string error) => Say("Friends/NoAnswer");

    private void Say(string term) => note.Text = Translations.Format(term);

    private void Repaint()
    {
        // Whoever has become a friend is forgotten here, so that if the friendship ends later, the
        // search offers the Add button again.
        asked.RemoveWhere(Controller.IsFriend);
        friendsCountText.SetValue("count", Controller.Friends.Count);
        onlineCountText.SetValue("count", Controller.GetOnlineFriendsCount());
        tabButtons[RequestsTab].Badge = Controller.PendingRequestsCount;
        // Copied first, because destroying a row changes the children being walked through.
        foreach (var row in list.Children.ToArray()) row.Destroy();
        var rows = _currentTab switch
        {
            FriendsTab => Controller.Friends.ConvertAll(FriendRow),
            RequestsTab => Controller.PendingRequests.ConvertAll(RequestRow),
            _ => found?.ConvertAll(SearchRow),
        };
        rows?.ForEach(addRow);
        // The note is set on every path; an empty text clears the loading message once there are
        // rows.
        if (rows == null) Say("Friends/HowToSearch");
        else Say(rows.Count == 0 ? $"Friends/Empty{_currentTab}" : "");
    }

    private FriendEntry FriendRow(FriendData friend) =>
        Row(friend.nickname, friend.level, friend.is_online, ("Remove", () => Controller.RemoveFriend(friend.friend_id ?? "", Tell)));

    /// <summary>
    /// A request does not tell whether its sender is online, so the row gets its own status and
    /// colour instead of going through Row.
    /// </summary>
    private FriendEntry RequestRow(FriendRequest request) =>
        new(Nicknames.Clean(request.nickname), request.level, false, "Friends/Asks", Palette.Energy,
        ("Accept", () => Controller.AcceptRequest(request.from_player_id ?? "", Tell)),
        ("Reject", () => Controller.RejectRequest(request.from_player_id ?? "", Tell)));

    private FriendEntry SearchRow(PlayerSearchResult player)
    {
        string id = player.player_id ?? "";
        var row = Row(player.nickname, player.level, player.is_online);
        // Friendship is tested before a sent request, and neither case gets a button, which
        // prevents asking the same player twice.
        if (Controller.IsFriend(id)) return row with { Status = "Friends/Already", Color = Palette.Good };
        if (asked.Contains(id)) return row with { Status = "Friends/Sent", Color = Palette.Energy };
        return row with { Actions = [("Add", () => Controller.SendFriendRequest(id, Sent))] };

        void Sent(bool success, string? message)
        {
            // The row changes with the next Repaint, brought by the list refresh that follows a
            // successful request.
            if (success) asked.Add(id);
            Tell(success, message);
        }
    }

    private void Tell(bool success, string? message)
    {
        // Success needs no words, as the reloaded list shows it. The answer may arrive after the
        // window has closed, when the label must not be touched.
        if (!success && !IsDestroyed) note.Text = message ?? "";
    }
}
