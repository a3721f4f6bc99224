/*
 * Keeps the tournament's configuration current: Started runs Refresh, which starts a Load at once
 * and then every 300 real seconds. A good answer goes through Apply and replaces the
 * configuration, while a bad one leaves the last good one in force. TournamentController asks it
 * before counting kills and opening windows, and calls LoadConfig itself while no server
 * configuration has arrived.
 */
using Tavrel.Game.Backend;

namespace Tavrel.Tournament;

/// <summary>Asks the server every few minutes whether the tournament is on, and what each place wins.</summary>
public sealed class TournamentConfigManager : Component
{
    private const float configRefreshInterval = 300, Timeout = 15;

    private static readonly InstanceHolder<TournamentConfigManager> only = new();

    private static readonly List<TierReward> _defaultRewards =
    [
        Tier("1st_place", 1, 1, 10000), Tier("2nd_place", 2, 2, 7000), Tier("3rd_place", 3, 3, 5000),
        Tier("elite", 4, 10, 2500), Tier("veteran", 11, 50, 1000), Tier("participant", 51, 100, 500),
    ];

    public static TournamentConfigManager? Instance => only.Value;

    /// <summary>None until a request has been answered or has failed. After a failure it is the built-in one, which is off.</summary>
    public TournamentServerConfig? CurrentConfig { get; private set; }

    /// <summary>The configuration is the server's own.</summary>
    public bool IsFromServer { get; private set; }

    public bool IsLoaded => CurrentConfig != null;
    public bool IsTournamentEnabled => CurrentConfig is { enabled: true };

    public List<TierReward> GetAllTiers() => CurrentConfig?.rewards?.tiers is { Count: > 0 } tiers ? tiers : _defaultRewards;

    /// <summary>
    /// FindIndex is used because TierReward is a struct: Find would return an empty tier, not null,
    /// when no tier holds the place. With the built-in tiers, place 7 gives index 3 and 2500 gold,
    /// and place 101 gives null.
    /// </summary>
    public TierReward? GetRewardForPlace(int place) =>
        IsLoaded && GetAllTiers().FindIndex(tier => tier.Holds(place)) is >= 0 and var index ? GetAllTiers()[index] : null;

    public void LoadConfig() => StartRoutine(Load());

    protected override void Created() => only.Claim(this);

    protected override void Started() => StartRoutine(Refresh());

    private static TierReward Tier(string name, int from, int to, int gold) =>
        new() { tier_name = name, place_from = from, place_to = to, gold = gold };

    private IEnumerator<Wait> Refresh()
    {
        while (true)
        {
            LoadConfig();
            yield return Wait.RealSeconds(configRefreshInterval);
        }
    }

    private IEnumerator<Wait> Load()
    {
        var request = BackEnd.Get(TournamentAPI.Base + "get_config.php", Timeout);
        return BackEnd.Read<TournamentConfigResponse>(request, "[TournamentConfig]", Apply, error =>
        {
            Log.Warn("[TournamentConfig] Failed to load config: " + error);
            // Only a failed request puts in the switched-off default, and ??= keeps a
            // configuration that has already arrived. An answer that came but could not be used
            // leaves IsLoaded as it was.
            if (!request.Result.Succeeded) CurrentConfig ??= new();
        });
    }

    private void Apply(TournamentConfigResponse answer)
    {
        if (answer is not { status: "ok", config: { } config })
        {
            Log.Warn("[TournamentConfig] Invalid response: " + answer.error);
            return;
        }
        CurrentConfig = config;
        // From now on, a disabled configuration makes RegisterKill drop kills.
        IsFromServer = true;
    }
}
