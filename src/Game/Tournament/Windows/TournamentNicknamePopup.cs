/*
 * Takes a nickname, checks its length here and sends it to the controller, whose answer comes back
 * to OnNicknameResult. The confirm button doubles as the lock: it is unusable while a request is
 * under way. Success runs the caller's callback and closes the window, while a refusal shows its
 * reason and leaves the window open.
 */
using Tavrel.Game.Commerce;
using Tavrel.Game.Interface;

namespace Tavrel.Tournament;

/// <summary>Asks for the name that others see on the list. Which names are allowed is the server's decision.</summary>
public sealed class TournamentNicknamePopup : BasePopup
{
    public const string Template = "UI/Tournament/TournamentNicknamePopup";
    private const int minNicknameLength = 3, maxNicknameLength = 16;

    private Action? saved;

    public InputField nicknameInput = null!;
    public Button confirmButton = null!;
    public Label errorText = null!;

    public static void Show(Action saved) => OfferController.Open(Template)!.Need<TournamentNicknamePopup>().saved = saved;

    public void OnConfirmClick()
    {
        // Trimmed before the length check, so two letters with spaces around them are still too
        // short.
        string nickname = nicknameInput.Text.Trim();
        if (nickname.Length < minNicknameLength) Refuse(Translations.Format("Tournament/NicknameTooShort"));
        else if (confirmButton.IsUsable)
        {
            confirmButton.IsUsable = false;
            TournamentController.Instance!.SetNickname(nickname, OnNicknameResult);
        }
    }

    protected override void Created()
    {
        base.Created();
        nicknameInput.Limit = maxNicknameLength;
        nicknameInput.Changed = _ => errorText.Text = "";
        nicknameInput.Submitted = _ => OnConfirmClick();
    }

    protected override void Started() => nicknameInput.Focus();

    private void OnNicknameResult(bool success, string? result)
    {
        // Runs before the check for a destroyed window, so the caller learns of a saved name even
        // if the window has gone.
        if (success) saved?.Invoke();
        if (IsDestroyed) return;
        confirmButton.IsUsable = true;
        if (success) OnClose();
        else Refuse(result ?? Translations.Format("Tournament/NicknameNotSaved"));
    }

    /// <summary>The player can go on typing at once.</summary>
    private void Refuse(string reason)
    {
        errorText.Text = reason;
        nicknameInput.Focus();
    }
}
