using Tavrel.Game.Backend;
using Tavrel.Game.Core;

namespace Tavrel.Tournament;

/// <summary>
/// The player's side of the weekly tournament: counts his kills, sends their total and follows the week. The count is also stored,
/// so that kills made while the server is away are sent when it is back.
/// </summary>
public sealed partial class TournamentController : Component
{
    private const float syncInterval = 30, statusCheckInterval = 120, FirstCheck = 2;

    /// <summary>Seconds by which the game's idea of a week's end may be off.</summary>
    private const int ClockSlack = 5;

    /// <summary>No server takes more, and a higher count in an answer would replace the player's own for good.</summary>
    private const int MostKills = 1_000_000;
    private const int LeaderboardRows = 100, WeekSeconds = 7 * GameManager.SECONDS_IN_DAY;
    private const string WeekKey = "Tournament_Week", KillsKey = "Tournament_Kills", EndKey = "Tournament_WeekEnd", OwnerKey = "Tournament_Server";
    private const string EarlyKillsKey = "Tournament_EarlyKills", EarlyStartKey = "Tournament_EarlyKillsSince";

    /// <summary>Kills that may not have been sent yet, and the week that they belong to.</summary>
    public static readonly string[] StoredKeys = [WeekKey, KillsKey, EndKey, OwnerKey, EarlyKillsKey, EarlyStartKey];

    private static readonly InstanceHolder<TournamentController> only = new();

    private TournamentConfigManager configManager = null!;
    private string _playerId = "";
    private bool _isDirty, isCountingDown, isClaiming, hasStatus;

    /// <summary>The week that <see cref="CurrentKills"/> belong to, and its end by the game's clock.</summary>
    private string killsWeek = "";
    private long weekEnd;
    private int claims;

    public static TournamentController? Instance => only.Value;

    public event Action<TournamentStatusResponse>? OnStatusUpdated;

    /// <summary>The kills and the rank.</summary>
    public event Action<int, int>? OnKillsUpdated;
    public event Action? OnQualified, OnSessionStarted, OnSessionEnded;
    public event Action<TournamentRewardsResponse>? OnRewardsReceived;

    public new bool IsActive { get; private set; }
    public bool IsQualified { get; private set; }
    public bool HasNickname { get; private set; }
    public int CurrentRank { get; private set; }
    public int QualificationKills { get; private set; }
    public string TournamentName { get; private set; } = "";
    public string PlayerNickname { get; private set; } = "";
    public string WeekId { get; private set; } = "";
    public int CurrentKills { get; private set; }

    /// <summary>The oldest prize that has not been delivered on this device.</summary>
    public PendingReward? WaitingReward { get; private set; }

    public int SecondsLeft => (int)Math.Clamp(weekEnd - GameManager.CurrentDate, 0, int.MaxValue);

    private static long EarlyKillsSince => long.TryParse(Preferences.GetText(EarlyStartKey), out long since) ? since : 0;

    public static string FormatTime(int seconds) => $"{seconds / 3600:00}:{seconds % 3600 / 60:00}:{seconds % 60:00}";

    public bool IsTournamentEnabledByConfig() => configManager.IsTournamentEnabled;

    public void RegisterKill()
    {
        if (configManager.IsFromServer && !IsTournamentEnabledByConfig()) return;
        if (SecondsLeft == 0)
        {
            KeepEarlyKill();
            return;
        }

        // Until the server has spoken in this run, the week that it told of last is taken to go on.
        if (hasStatus && !IsActive) return;
        _isDirty = true;
        SetKills(CurrentKills + 1);
        if (hasStatus && !IsQualified && CurrentKills >= QualificationKills)
        {
            IsQualified = true;
            OnQualified?.Invoke();
        }
        OnKillsUpdated?.Invoke(CurrentKills, CurrentRank);
    }

    public void SyncNow() => StartRoutine(SubmitScore());

    public void CheckStatus()
    {
        int claimsBefore = isClaiming ? -1 : claims;
        StartRoutine(TournamentAPI.GetStatus(_playerId, answer => OnStatusReceived(answer, knowsPrizes: claims == claimsBefore),
            error => Log.Warn("[Tournament] Status check failed: " + error)));
    }

    /// <summary>Tells the server that the oldest prize was delivered. Never two at once: the second would settle the next prize.</summary>
    public void ClaimRewards()
    {
        WaitingReward = null;
        if (isClaiming) return;
        isClaiming = true;
        claims++;
        StartRoutine(TournamentAPI.ClaimRewards(_playerId, answer =>
        {
            isClaiming = false;
            if (answer.status != "ok") return;
            OnRewardsReceived?.Invoke(answer);
            CheckStatus();
        }, error =>
        {
            isClaiming = false;
            Log.Warn("[Tournament] Claim rewards server sync failed: " + error);
        }));
    }

    /// <summary>Unsent kills go first, so that the list shows them.</summary>
    /// <param name="callback">Gets none when the request has failed.</param>
    public void GetLeaderboard(Action<TournamentLeaderboardResponse?> callback) => StartRoutine(FetchLeaderboard(callback));

    /// <param name="callback">Gets the stored nickname, or the server's reason for refusing it; none when there was no such answer.</param>
    public void SetNickname(string nickname, Action<bool, string?> callback) => StartRoutine(TournamentAPI.SetNickname(_playerId, nickname, answer =>
    {
        if (answer.status == "ok")
        {
            PlayerNickname = answer.nickname ?? "";
            HasNickname = true;
        }
        callback(answer.status == "ok", answer.status == "ok" ? answer.nickname : answer.error);
    }, error =>
    {
        Log.Warn("[Tournament] Set nickname failed: " + error);
        callback(false, null);
    }));

    protected override void Created()
    {
        if (!only.Keep(this)) return;
        configManager = Object.Add<TournamentConfigManager>();
        Object.Add<TournamentKillTracker>();
        _playerId = BackEnd.PlayerId;
        if (Preferences.GetText(OwnerKey) != PlatformServices.ServerAddress) return;
        killsWeek = Preferences.GetText(WeekKey);
        CurrentKills = Preferences.GetInt(KillsKey);
        if (long.TryParse(Preferences.GetText(EndKey), out long end)) weekEnd = end;
    }

    protected override void Started()
    {
        OnRewardsReceived += answer => StartRoutine(ShowRewards(answer));
        StartRoutine(Repeat(FirstCheck, statusCheckInterval, CheckStatus));
        StartRoutine(Repeat(syncInterval, syncInterval, SyncNow));
    }

    /// <summary>What is due is there with the map, before the player turns to anything on it.</summary>
    protected override void Frame() => OpenWhatIsDue();

    protected override void Paused(bool isPaused)
    {
        if (isPaused) SyncNow();
    }

    private static IEnumerator<Wait> Repeat(float first, float seconds, Action action)
    {
        yield return Wait.RealSeconds(first);
        while (true)
        {
            action();
            yield return Wait.RealSeconds(seconds);
        }
    }

    /// <summary>No running week is known. The kill waits until the server names one; those of a week that has also ended by now are dropped.</summary>
    private void KeepEarlyKill()
    {
        long now = GameManager.CurrentDate;
        int kept = Preferences.GetInt(EarlyKillsKey);
        if (kept == 0 || weekEnd > 0 && WeeksAfterEnd(EarlyKillsSince) != WeeksAfterEnd(now))
        {
            kept = 0;
            Preferences.SetText(EarlyStartKey, $"{now}");
        }
        Preferences.SetInt(EarlyKillsKey, kept + 1);

        long WeeksAfterEnd(long date) => (date - weekEnd) / WeekSeconds;
    }

    /// <returns>The kills that have waited, unless they began before this week.</returns>
    private int TakeEarlyKills()
    {
        int kept = Preferences.GetInt(EarlyKillsKey);
        if (kept == 0) return 0;
        Preferences.SetInt(EarlyKillsKey, 0);
        return EarlyKillsSince >= weekEnd - WeekSeconds - ClockSlack ? kept : 0;
    }

    private void SetKills(int kills) => Preferences.SetInt(KillsKey, CurrentKills = kills);

    /// <param name="knowsPrizes">False when a claim has crossed this answer, which may then list a prize that is settled.</param>
    private void OnStatusReceived(TournamentStatusResponse response, bool knowsPrizes)
    {
        if (response is { status: null or "error" } or { status: "active", week_id: null or "" })
            throw new FormatException("The answer names no status or no week.");
        if (response.player?.kills is < 0 or > MostKills) throw new FormatException($"The answer counts {response.player.kills} kills.");
        bool wasActive = IsActive;
        hasStatus = true;
        TournamentName = response.tournament_name ?? "";
        QualificationKills = response.min_kills_to_qualify;
        WeekId = response.week_id ?? "";
        IsActive = response.status == "active";
        if (IsActive) FollowWeek(response);
        if (IsActive != wasActive) (IsActive ? OnSessionStarted : OnSessionEnded)?.Invoke();
        if (!configManager.IsFromServer) configManager.LoadConfig();
        if (knowsPrizes) WaitingReward = response.has_pending_rewards ? response.pending_rewards?.FirstOrDefault() : null;
        if (WaitingReward != null && TournamentFlags.IsSet(TournamentFlags.Claimed, WaitingReward.week_id)) ClaimRewards();
        OnStatusUpdated?.Invoke(response);
    }

    private void FollowWeek(TournamentStatusResponse response)
    {
        if (killsWeek != WeekId)
        {
            Preferences.SetText(OwnerKey, PlatformServices.ServerAddress);
            Preferences.SetText(WeekKey, killsWeek = WeekId);
            SetKills(0);
            CurrentRank = 0;
            IsQualified = _isDirty = false;
        }
        weekEnd = GameManager.CurrentDate + response.time_left_seconds;
        Preferences.SetText(EndKey, $"{weekEnd}");
        SetKills(Math.Max(CurrentKills, response.player?.kills ?? 0) + TakeEarlyKills());
        if (response.player is { } player)
        {
            _isDirty = CurrentKills > player.kills;
            TakeStanding(player.kills, player.rank, player.qualified);
            PlayerNickname = player.nickname ?? "";
            HasNickname = player.has_nickname;
        }
        if (!isCountingDown) StartRoutine(TimerLoop());
    }

    private void TakeStanding(int kills, int rank, bool qualified)
    {
        SetKills(Math.Max(CurrentKills, kills));
        CurrentRank = rank;
        IsQualified = qualified || CurrentKills >= QualificationKills;
    }

    private IEnumerator<Wait> TimerLoop()
    {
        isCountingDown = true;
        do yield return Wait.RealSeconds(1);
        while (IsActive && SecondsLeft > 0);
        yield return Wait.For(SubmitScore());
        isCountingDown = false;
        if (IsActive) CheckStatus();
    }

    private IEnumerator<Wait> SubmitScore()
    {
        if (!_isDirty || !IsActive) yield break;
        _isDirty = false;
        string week = killsWeek;
        yield return Wait.For(TournamentAPI.SubmitScore(_playerId, CurrentKills, answer =>
        {
            if (week != killsWeek) return;
            if (answer.kills is < 1 or > MostKills || answer.week_id != null && answer.week_id != week) Failed("The score was not taken.");
            else
            {
                TakeStanding(answer.kills, answer.rank, answer.qualified);
                OnKillsUpdated?.Invoke(CurrentKills, CurrentRank);
            }
        }, Failed));

        void Failed(string error)
        {
            Log.Warn("[Tournament] Sync failed: " + error);
            _isDirty = CurrentKills > 0;
        }
    }

    private IEnumerator<Wait> FetchLeaderboard(Action<TournamentLeaderboardResponse?> callback)
    {
        yield return Wait.For(SubmitScore());
        yield return Wait.For(TournamentAPI.GetLeaderboard(_playerId, answer =>
        {
            if (answer.player is { rank: > 0 } player) CurrentRank = player.rank;
            callback(answer);
        }, error =>
        {
            Log.Warn("[Tournament] Leaderboard failed: " + error);
            callback(null);
        }, LeaderboardRows));
    }
}
