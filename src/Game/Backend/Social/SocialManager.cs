/*
 * Waits half a second after start, then sends the device's id to the server and reads the reply in
 * a routine. A failed request ends it silently; an empty reply or "block" is only logged. The
 * login event goes out just for a reply that ReadPairs can turn into pairs.
 */
using Tavrel.Game.Core;

namespace Tavrel.Game.Backend;

/// <summary>Logs the installation in at the server, under a name that friends can find until the player has chosen a nickname.</summary>
public sealed class SocialManager : Component
{
    private const string serverUrl = "api/index2.php", FirstName = "Player";
    private const float SecondsBeforeLogin = .5f;
    private const int LastNameLength = 6;

    protected override void Started() => After(SecondsBeforeLogin, () => StartRoutine(Login(PlatformServices.Device.Id)));

    private static IEnumerator<Wait> Login(string userId)
    {
        // Math.Min keeps the range valid for a short id: "ab" stays "ab", while "abcdefgh" gives
        // "abcdef".
        string lastName = BackEnd.Escape(userId[..Math.Min(userId.Length, LastNameLength)]);
        var request = BackEnd.Get($"{serverUrl}?method=login&user_id={BackEnd.Escape(userId)}&lastname={lastName}&firstname={FirstName}&photo=");
        yield return Wait.For(request);
        if (request.Result is not { Succeeded: true, Body: var body }) yield break;
        if (body == "") Log.Info("Error on the game server! (метод login)");
        else if (body == "block") Log.Info("error_block");
        else if (BackEnd.ReadPairs(body) != null) EventManager.TriggerEvent("FacebookLogInSuccess");
    }
}
