/*
 * Talks to one server address through form posts that carry a JSON envelope of method, user ID,
 * platform and content. The public requests build the content and pass it with a reader to Ask,
 * which fills in the player's ID and starts Request; that routine sorts out failures, empty
 * answers and blocks before the reader sees the body. GetOptions, called at the start, replaces
 * the default energy settings. AskForCopy goes straight to Send, so it needs no instance and its
 * caller handles the answer.
 */
using System.Security.Cryptography;
using SaveToCloud;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;

namespace Tavrel.Game.Backend;

/// <summary>Owns the player's ID, and sends saves, reports and purchases to the game's server. A failed request is not repeated.</summary>
public sealed class ServerManager : Component
{
    public const string UserIdKey = "userID";
    private const string apiUrl = "api/index.php", Tag = "^^^ServerManager^^^ ";
    private const float Timeout = 60, SecondsForCopy = 8, SecondsBeforeId = 10;
    private const string StuckKey = "ShepherdErrorSend";
    private const int StuckLevel = 40;

    private static readonly InstanceHolder<ServerManager> only = new();

    private bool checkBan = true;

    public static ServerManager? Instance => only.Value;

    public bool block { get; private set; }
    /// <summary>
    /// The defaults hold until GetOptions is answered, and stay for a key that the answer lacks.
    /// </summary>
    public int timeOneEnergy { get; private set; } = 300;
    public int maxEnergy { get; private set; } = 100;

    private static (string, object?) Level => ("level", GameManager.Instance?.LVL.ToString() ?? "");
    private static (string, object?) Language => ("language", PlatformServices.Device.Language);

    public static string GetPlatform() => PlatformServices.Device.Platform switch { "macOS" => "ios", "Windows" => "android", _ => "" };

    /// <summary>The copy that a player keeps on the server. It can be had before the game has begun.</summary>
    public static Task<WebAnswer> AskForCopy(string userID) => Send(Envelope("load", userID, BackEnd.Json(("save", "give me save"))), SecondsForCopy);

    public static bool IsConnection() => PlatformServices.Device.IsOnline;

    /// <summary>The ID of this installation, where the platform has one.</summary>
    public string GetUserID()
    {
        // A stored ID wins over the platform's, so the player keeps it even if the device later
        // reports another.
        if (Preferences.GetText(UserIdKey) != "") return Preferences.GetText(UserIdKey);
        if (PlatformServices.Device.Id is not ("" or "0") and var id) Preferences.SetText(UserIdKey, id);
        else GenerateUserID();
        Preferences.Flush();
        return Preferences.GetText(UserIdKey);
    }

    /// <summary>
    /// Overwrites any stored ID; GetUserID calls it when none is stored and the device gives "" or
    /// "0". The result has 21 characters: "a_" and 19 digits, or "g" and 20.
    /// </summary>
    public void GenerateUserID()
    {
        string start = GetPlatform() == "ios" ? "a_" : "g";
        Preferences.SetText(UserIdKey, start + RandomNumberGenerator.GetString("0123456789", 21 - start.Length));
    }

    /// <summary>
    /// Asks as "game", so this request doesn't create a player's ID. The property names are the
    /// keys of the answer, as in "timeOneEnergy=240&amp;maxEnergy=120"; renaming them would break
    /// the match.
    /// </summary>
    public void GetOptions() => Ask("options", "game", BackEnd.Json(("options", "give me options")), Pairs(pairs =>
    {
        if (pairs.TryGetValue(nameof(timeOneEnergy), out string? time)) timeOneEnergy = int.Parse(time);
        if (pairs.TryGetValue(nameof(maxEnergy), out string? most)) maxEnergy = int.Parse(most);
        Log.Detail(Tag + "Get data success!");
    }));

    /// <summary>In these four, an empty ID means the player's own.</summary>
    public void GetUserInfo(string userID = "") => Ask("info", userID, BackEnd.Json(("info", "give me info")), Result("Get data"));

    public void SetSave(string userID, string data, string message, string ver, string num) =>
        Ask("save", userID, BackEnd.Json(("save", data), ("message", message), ("ver", ver), ("num", num), Level, Language), Result("Data upload"));

    /// <summary>A copy in the answer replaces the progress, for which the game starts again.</summary>
    public void SetLoad(string userID = "") => Ask("load", userID, BackEnd.Json(("save", "give me save")), body =>
        Session.AskToRestart((DataPlayerPerfs.CreateFromXML(body) ?? throw new FormatException("It is no copy of a progress.")).RewritePlayerPerfs));

    /// <summary>Sends a copy of the progress: with a message as a report, and without one as the save that <see cref="SetLoad"/> fetches.</summary>
    public void SendProgress(string message = "") => StartRoutine(Upload(DataPlayerPerfs.CreateCurrentState(true), message));

    /// <summary>The first visit of a run asks whether the player is blocked. A hero who is stuck before the first bridge is reported, once.</summary>
    public void OnMapEntered()
    {
        if (PlayerPrefsExtend.GetInt(StuckKey) == 0 && GameManager.Instance!.LVL >= StuckLevel && PlayerPrefsExtend.GetInt("Bridge1Repaired") == 0)
        {
            // Marked before the upload, so a failed report isn't sent again.
            PlayerPrefsExtend.SetInt(StuckKey, 1);
            SendProgress("Ошибка пастуха");
        }
        // The pairs of this answer are just logged; a block shows in Request, as the body "block".
        if (checkBan) GetUserInfo();
        checkBan = false;
    }

    public void SetBuy(string userID, string product, string transaction, decimal summa, string currency, float summa_USD) => Ask("buy", userID,
        BackEnd.Json(("product", product), ("transaction", transaction), ("summa", summa), ("currency", currency), ("summa_USD", summa_USD), Level,
            Language),
        Result("Data send"));

    protected override void Created() => only.Keep(this);

    protected override void Started()
    {
        GetOptions();
        After(SecondsBeforeId, () => GetUserID());
    }

    /// <summary>
    /// Turns a reader of pairs into a reader of the raw body. The exception for a malformed list
    /// ends in Request, which logs it.
    /// </summary>
    private static Action<string> Pairs(Action<Dictionary<string, string>> read) =>
        body => read(BackEnd.ReadPairs(body) ?? throw new FormatException("The answer is no list of pairs."));

    private static Action<string> Result(string what) => Pairs(pairs =>
    {
        if (pairs.GetValueOrDefault("result") is ("success" or "error") and var result) Log.Detail($"{Tag}{what} {result}!");
    });

    /// <summary>
    /// The content is JSON already and goes in as a string, so the server has to parse twice.
    /// </summary>
    private static string Envelope(string method, string userID, string content) =>
        BackEnd.Json(("method", method), ("user_id", userID), ("platform", GetPlatform()), ("content", content));

    private static Task<WebAnswer> Send(string envelope, float timeout) =>
        BackEnd.Send(apiUrl, "data=" + BackEnd.Escape(envelope), "application/x-www-form-urlencoded", timeout);

    private IEnumerator<Wait> Upload(DataPlayerPerfs snapshot, string message)
    {
        // SendProgress took the snapshot before the routine began; just the packing runs on
        // another thread, so it doesn't hold up the frames.
        var packing = Task.Run(snapshot.SerializeToXML);
        yield return Wait.For(packing);
        // A plain save is marked "1"; a report carries its message and an empty num.
        SetSave("", packing.Result, message, PlatformServices.Device.GameVersion, message == "" ? "1" : "");
    }

    private void Ask(string method, string userID, string content, Action<string> read)
    {
        // Built before the test for a connection, so an ID can be created even offline. The
        // request itself is then dropped and the reader not called.
        string envelope = Envelope(method, userID == "" ? GetUserID() : userID, content);
        if (IsConnection()) StartRoutine(Request(method, envelope, read));
    }

    private IEnumerator<Wait> Request(string method, string envelope, Action<string> read)
    {
        var request = Send(envelope, Timeout);
        yield return Wait.For(request);
        var answer = request.Result;
        // The order counts: ReadPairs takes "" for a valid empty list and "block" for a malformed
        // one, so both must be caught before a reader gets them.
        if (!answer.Succeeded) Log.Error($"{Tag}Error on the game server! (method: {method}) - {answer.Error}");
        else if (answer.Body == "")
            Log.Info($"{Tag}{(method == "load" ? "No data on" : "Incorrect data for sending to")} the game server! (method: {method}).");
        else if (answer.Body == "block") Block();
        else
        {
            try
            {
                read(answer.Body);
                // Reached only when the reader has accepted the body; an answer without a date
                // leaves the clock alone.
                if (answer.Date is { } date) TrustedClock.Correct(date.UtcDateTime);
            }
            catch (Exception error) when (error is FormatException or OverflowException)
            {
                Log.Error($"{Tag}Unreadable answer (method: {method}): {error.Message}");
            }
        }
    }

    private void Block()
    {
        Log.Info(Tag + "User banned!");
        // Later "block" answers find the flag set and don't open a second dialog.
        if (!block) OfferController.Open(UserBannedDialog.Template);
        block = true;
    }
}
