/*
 * Collects gameplay events in memory and posts them as JSON to the game's server every 30 seconds,
 * up to 50 at a time. Initialize opens a session, and until then TrackEvent drops what it is
 * given. TrackEvent builds and queues an event; FlushEventBatch takes a batch out, and
 * SendEventBatch puts it back when the request fails. Frame adds up the unpaused time, which the
 * pause and end events report in minutes. Pausing and ending a session flush at once instead of
 * waiting for the timer.
 */
using System.Globalization;
using System.Text.Json;
using Tavrel.Game.Core;

namespace Tavrel.Game.Backend;

/// <summary>
/// The JSON names come from these parameter names, so renaming one changes what the server
/// receives.
/// </summary>
public sealed record AnalyticsEvent(string playerId, string sessionId, string eventName, string timestamp, OrderedDictionary<string,
    object?> properties);

/// <summary>Queues events for the game's own server and posts them in batches. It exists only while there is a server.</summary>
public sealed partial class PendrixSDK : Component
{
    private const string EventsPath = "api/receive_events.php";
    private const float BatchSeconds = 30, ImmediateTimeout = 5;
    private const int BatchSize = 50, QueueLimit = 5000;

    private static readonly InstanceHolder<PendrixSDK> only = new();

    private readonly Queue<AnalyticsEvent> eventQueue = new();
    private string playerId = "", sessionId = "";
    private bool isInitialized, isPaused;
    /// <summary>
    /// In seconds, without pauses; Minutes turns 90 into 1.5.
    /// </summary>
    private double totalPlaytimeThisSession;

    public static PendrixSDK? Instance => only.Value;

    private float Minutes => (float)(totalPlaytimeThisSession / 60);

    public static bool IsCriticalEvent(string eventName) => eventName is "Death" or "Purchase" or "RealPayment" or "ChurnRisk" or "OfferShown";

    public static string ToJson(IEnumerable<AnalyticsEvent> events) => JsonSerializer.Serialize(new { events }, JsonHelper.Plain);

    public void Initialize()
    {
        if (isInitialized) return;
        isInitialized = true;
        playerId = BackEnd.PlayerId;
        sessionId = PlatformServices.Device.NewGuid().ToString();
        totalPlaytimeThisSession = 0;
        DebugLog("Pendrix initialized for player " + BackEnd.Shortened(playerId));
        StartRoutine(LoadConfigFromServer());
        var device = PlatformServices.Device;
        TrackEvent("session_start", ("session_id", sessionId), ("platform", device.Platform), ("device_model", device.Model),
            ("os_version", device.System), ("tier", (int)(GameManager.Instance?.Tier ?? 0)), ("level", GameManager.Instance?.LVL ?? 1));
    }

    public void TrackEvent(string eventName, params ReadOnlySpan<(string Key, object? Value)> given)
    {
        if (!isInitialized) return;
        var properties = new OrderedDictionary<string, object?>();
        // A repeated key keeps the last value. Writable turns NaN into null and, say, a decimal
        // 1.5 into the text "1.5".
        foreach (var (key, value) in given) properties[key] = Writable(value);
        if (GameManager.Instance is { } game)
        {
            // Written after the caller's values, so the game's own win: the level 1 that
            // session_start falls back to lasts only without a GameManager.
            properties["level"] = game.LVL;
            properties["goldBalance"] = Writable(game.gold);
            properties["location"] = game.CurrentLocation;
        }
        var made = new AnalyticsEvent(playerId, sessionId, eventName, TrustedClock.UtcNow.ToString("O", CultureInfo.InvariantCulture), properties);
        Enqueue(made);
        // An extra copy with a shorter timeout, whose answer nobody waits for. The event stays in
        // the queue too, so it still goes out with a batch if this post fails.
        if (IsCriticalEvent(eventName)) _ = BackEnd.Post(EventsPath, ToJson([made]), ImmediateTimeout);
    }

    public void FlushEventBatch()
    {
        // Of 120 waiting events, three calls take 50, 50 and 20. The size is tested first, as
        // TryDequeue would otherwise remove an event that no batch holds.
        var batch = new List<AnalyticsEvent>();
        while (batch.Count < BatchSize && eventQueue.TryDequeue(out var next)) batch.Add(next);
        if (batch.Count > 0) StartRoutine(SendEventBatch(batch));
    }

    public void EndSession()
    {
        if (!isInitialized) return;
        // Must come before isInitialized is cleared, or the event would be dropped.
        TrackEvent("session_end", ("session_id", sessionId), ("session_duration", Minutes), ("total_time_minutes", Minutes));
        FlushEventBatch();
        DebugLog(FormattableString.Invariant($"Session ended. Duration: {Minutes:F1} minutes"));
        isInitialized = false;
    }

    protected override void Created() => only.Keep(this);

    protected override void Started()
    {
        Every(BatchSeconds, FlushEventBatch);
        After(0, Initialize);
    }

    protected override void Frame()
    {
        if (!isPaused) totalPlaytimeThisSession += GameTime.RealDelta;
    }

    protected override void Paused(bool isPaused)
    {
        this.isPaused = isPaused;
        if (!isPaused) TrackEvent("session_resume", ("session_id", sessionId));
        else
        {
            TrackEvent("session_pause", ("session_id", sessionId), ("session_duration", Minutes));
            FlushEventBatch();
        }
    }

    protected override void Quitting() => EndSession();

    private static void DebugLog(string message) => Log.Detail("[Pendrix] " + message);

    /// <summary>JSON has no word for a number that isn't finite.</summary>
    private static object? Writable(object? value) => value switch
    {
        float number when !float.IsFinite(number) => null,
        double number when !double.IsFinite(number) => null,
        null or string or bool or int or long or float or double => value,
        _ => Convert.ToString(value, CultureInfo.InvariantCulture),
    };

    /// <summary>While the server is away for long, the oldest events give way.</summary>
    private void Enqueue(AnalyticsEvent made)
    {
        if (eventQueue.Count == QueueLimit) eventQueue.Dequeue();
        eventQueue.Enqueue(made);
    }

    private IEnumerator<Wait> SendEventBatch(List<AnalyticsEvent> batch)
    {
        var request = BackEnd.Post(EventsPath, ToJson(batch));
        yield return Wait.For(request);
        if (request.Result.Succeeded)
        {
            DebugLog($"Sent {batch.Count} events");
            yield break;
        }
        Log.Warn("[Pendrix] Failed to send batch: " + request.Result.Error);
        // Returned events line up behind those tracked during the wait, so the queue isn't
        // strictly in order of time; each keeps its own timestamp.
        batch.ForEach(Enqueue);
    }
}
