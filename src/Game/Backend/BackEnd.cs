using System.Text.Json;
using Tavrel.Friends;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Tournament;

namespace Tavrel.Game.Backend;

/// <summary>The way to the game's server that all its clients share. Nothing here blocks: a routine waits for each answer.</summary>
public static class BackEnd
{
    public const float UsualTimeout = 10;

    /// <summary>Holds the address of the server that the player has agreed to send things to.</summary>
    public const string AgreedKey = "AgreedServer";

    /// <summary>Where the log is sent. Empty: nowhere.</summary>
    public static readonly PerRun<string> LogAddress = new(() => "");

    private static readonly PerRun<bool> isStarted = new(() => false);

    public static bool IsConfigured => PlatformServices.ServerAddress != "";

    /// <summary>The server is on the web, and not inside the game.</summary>
    public static bool IsRemote => PlatformServices.ServerAddress.StartsWith("http");

    public static string PlayerId
    {
        get
        {
            if (ServerManager.Instance is { } manager) return manager.GetUserID();
            return Preferences.GetText(ServerManager.UserIdKey) is { Length: > 0 } known ? known : PlatformServices.Device.Id;
        }
    }

    /// <summary>Creates the clients, once in a run. They outlive the scenes.</summary>
    public static void Start()
    {
        if (isStarted.Value) return;
        isStarted.Value = true;
        if (!GameAnaliticsManager.IsOffHere)
        {
            var analytics = Keep<GameAnaliticsManager>().Object;
            analytics.Add<AnalyticsSdkInit>();
            analytics.Add<AttributionSdkInit>();
        }
        Keep<AnalyticsTimerService>();
        Keep<SessionManager>();
        if (LogAddress.Value != "") Keep<RemoteLogger>().url = LogAddress.Value;
        if (!IsConfigured) return;
        Keep<ServerManager>();
        Keep<PendrixSDK>();
        Keep<SocialManager>();
        Keep<FriendsController>();
        Keep<TournamentController>();
        if (YooKassaPaymentService.IsAvailable) Keep<YooKassaPaymentService>();
    }

    public static Task<WebAnswer> Get(string path, float timeout = UsualTimeout) => Send(path, null, "", timeout);

    public static Task<WebAnswer> Post(string path, string json, float timeout = UsualTimeout) => Send(path, json, "application/json", timeout);

    public static Task<WebAnswer> Send(string path, string? body, string kind, float timeout) => IsConfigured
        ? PlatformServices.Web.Send(new(PlatformServices.ServerAddress + path, body, kind, timeout))
        : Task.FromResult(new WebAnswer(false, 0, "No server", ""));

    /// <summary>Waits for an answer and reads it as a record. A failure of <paramref name="onSuccess"/> counts as an unreadable answer.</summary>
    /// <param name="operation">Begins the log line of an unreadable answer.</param>
    public static IEnumerator<Wait> Read<T>(Task<WebAnswer> request, string operation, Action<T>? onSuccess, Action<string>? onError)
    {
        yield return Wait.For(request);
        if (!request.Result.Succeeded)
        {
            onError?.Invoke(request.Result.Error);
            yield break;
        }
        try
        {
            var record = JsonHelper.ReadRecord<T>(request.Result.Body);
            onSuccess?.Invoke(record);
        }
        catch (Exception error)
        {
            Log.Error($"{operation} parse error: {error.Message}");
            onError?.Invoke("Parse error: " + error.Message);
        }
    }

    /// <summary>A compact JSON object with these members, in their order.</summary>
    public static string Json(params ReadOnlySpan<(string Key, object? Value)> members)
    {
        var ordered = new OrderedDictionary<string, object?>();
        foreach (var (key, value) in members) ordered[key] = value;
        return JsonSerializer.Serialize(ordered, JsonHelper.Plain);
    }

    /// <summary>A value of a query or a form.</summary>
    public static string Escape(string value) => System.Web.HttpUtility.UrlEncode(value);

    /// <summary>An ID is all that proves who a player is, so the log shows only its beginning.</summary>
    public static string Shortened(string id) => id.Length > 4 ? id[..4] + "..." : id;

    /// <summary>Reads "key=value&amp;key=value".</summary>
    /// <returns>None when a value is missing or a key is repeated.</returns>
    public static Dictionary<string, string>? ReadPairs(string text)
    {
        var pairs = new Dictionary<string, string>();
        foreach (string piece in text.Split('&', StringSplitOptions.RemoveEmptyEntries))
            if (piece.Split('=', StringSplitOptions.RemoveEmptyEntries) is not [var key, var value, ..] || !pairs.TryAdd(key, value)) return null;
        return pairs;
    }

    private static T Keep<T>() where T : Component, new()
    {
        var client = new SceneObject(typeof(T).Name).Add<T>();
        Scenes.Keep(client.Object);
        return client;
    }
}
