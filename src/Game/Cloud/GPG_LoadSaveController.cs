using System.Text;
using Tavrel.Game.Backend;
using Tavrel.Game.Core;

namespace SaveToCloud;

public enum AuthenticateStatus { none, singIn, singOut }

public enum LoadingStatus { none, Ok, Error }

public enum SavingStatus { none, InProcessing, Ok, Error }

/// <summary>Carries copies of the progress to and from the platform's saved games: a main slot, and a second one in case that fails.</summary>
public sealed class GPG_LoadSaveController : Component
{
    private const string Main = CloudSaveController.SaveName, Added = Main + "Added", Owner = "Player";
    private const float StampSeconds = 3;

    private static readonly InstanceHolder<GPG_LoadSaveController> only = new();

    private SavingStatus savingStatus;
    private bool oneMoreSave;

    public static GPG_LoadSaveController Instance => only.Value ?? new SceneObject("SavedGames").Add<GPG_LoadSaveController>();

    /// <summary>None in a run that has left out the start, and so has never signed in.</summary>
    public static GPG_LoadSaveController? Existing => only.Value;

    /// <summary>What the last load found.</summary>
    public DataPlayerPerfs? LocalData { get; private set; }

    /// <summary>By which the server knows whoever made the copies; none when that isn't told.</summary>
    public string? OwnerId { get; private set; }
    public AuthenticateStatus singStatus { get; private set; }
    public LoadingStatus loadingStatus { get; private set; }

    public SavingStatus GetSavingStatus() => savingStatus;

    public void SingIn() => StartRoutine(SignIn());

    public void Load() => StartRoutine(Read());

    /// <summary>Looks on the server for the copy of somebody who plays on another computer too.</summary>
    public void LoadFromServer(string playerId) => StartRoutine(Fetch(playerId));

    /// <summary>Saves that are asked for while one runs become a single one after it.</summary>
    public void Save(bool preSaveToLocal)
    {
        if (savingStatus == SavingStatus.InProcessing) oneMoreSave = true;
        else StartRoutine(Write(preSaveToLocal));
    }

    protected override void Created()
    {
        only.Keep(this);
        Every(StampSeconds, () =>
        {
            if (GameManager.Instance != null) GameManager.TimeLastSaveOnDevice = GameManager.CurrentDate;
        });
    }

    /// <summary>The second slot counts when the main one is missing, empty or unreadable.</summary>
    private static async Task<string?[]> ReadSlots(ISavedGames slots)
    {
        var texts = new List<string?>();
        foreach (string slot in (string[])[Main, Added, Owner])
        {
            try
            {
                texts.Add(Encoding.UTF8.GetString(await slots.Read(slot).ConfigureAwait(false) ?? []));
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                texts.Add(null);
            }
        }
        return [.. texts];
    }

    private static Task WriteSlots(ISavedGames slots, DataPlayerPerfs snapshot, string owner) => Task.Run(() =>
    {
        byte[] content = Encoding.UTF8.GetBytes(snapshot.SerializeToXML());
        return Task.WhenAll(slots.Write(Added, content), slots.Write(Main, content), slots.Write(Owner, Encoding.UTF8.GetBytes(owner)));
    });

    private IEnumerator<Wait> SignIn()
    {
        singStatus = AuthenticateStatus.none;
        var asked = PlatformServices.SavedGames.SignIn();
        if (!asked.IsCompleted) yield return Wait.For(asked);
        singStatus = asked is { IsCompletedSuccessfully: true, Result: true } ? AuthenticateStatus.singIn : AuthenticateStatus.singOut;
    }

    private IEnumerator<Wait> Read()
    {
        loadingStatus = LoadingStatus.none;
        var reading = ReadSlots(PlatformServices.SavedGames);
        if (!reading.IsCompleted) yield return Wait.For(reading);
        string?[] texts = reading.IsCompletedSuccessfully ? reading.Result[..2] : [null];
        OwnerId = reading.IsCompletedSuccessfully && reading.Result[2] is { Length: > 0 and <= 64 } id && id.All(char.IsAsciiLetterOrDigit)
            ? id : null;
        LocalData = texts.Select(DataPlayerPerfs.CreateFromXML).FirstOrDefault(snapshot => snapshot != null);
        bool isUnreadable = LocalData == null && texts.Contains(null);
        if (BackEnd.IsRemote) yield return Wait.For(Fetch(BackEnd.PlayerId));
        loadingStatus = isUnreadable && LocalData == null ? LoadingStatus.Error : LoadingStatus.Ok;
    }

    /// <summary>The server's copy takes the place of an older one.</summary>
    private IEnumerator<Wait> Fetch(string playerId)
    {
        loadingStatus = LoadingStatus.none;
        var asked = ServerManager.AskForCopy(playerId);
        if (!asked.IsCompleted) yield return Wait.For(asked);
        var answer = asked.Result;
        var copy = answer is { Succeeded: true, Body: not "block" } ? DataPlayerPerfs.CreateFromXML(answer.Body) : null;
        if (copy != null && copy.timeOfSave > (LocalData?.timeOfSave ?? 0)) (LocalData, OwnerId) = (copy, playerId);
        loadingStatus = LoadingStatus.Ok;
    }

    private IEnumerator<Wait> Write(bool preSaveToLocal)
    {
        savingStatus = SavingStatus.InProcessing;
        for (int frame = 0; frame < 3; frame++) yield return Wait.Frame;
        yield return Wait.RealSeconds(.1f);
        oneMoreSave = false;
        var writing = Begin(preSaveToLocal);
        yield return Wait.For(writing);
        savingStatus = writing.IsCompletedSuccessfully ? SavingStatus.Ok : SavingStatus.Error;
        if (writing.Exception is { } failure) Log.Warn("### Error saving game: " + failure.GetBaseException().Message);
        if (oneMoreSave) Save(true);
    }

    /// <summary>Whatever fails ends up in the task. Only the gathering is done on the game's thread.</summary>
    private static async Task Begin(bool preSaveToLocal)
    {
        if (!PlatformServices.SavedGames.IsSignedIn) throw new IOException("User is not Authenticated");
        await WriteSlots(PlatformServices.SavedGames, DataPlayerPerfs.CreateCurrentState(preSaveToLocal), BackEnd.PlayerId)
            .ConfigureAwait(false);
    }
}
