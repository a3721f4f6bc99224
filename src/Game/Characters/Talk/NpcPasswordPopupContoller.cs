using Kestrin.General;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Characters;

/// <summary>Asks for a password, and tells the right one to whoever has asked for it.</summary>
public sealed class NpcPasswordPopupContoller : NpcPopup
{
    public const string Template = "UI/NpcPasswordPopup", Confirmed = NpcEvents.MESSAGE_NpcPasswordConfirm;

    private const string Wrong = "NPC_Popup/NpcPasswordPopup/title/passwordIsIncorrect";

    /// <summary>What the keys bear when a word is asked for, as on a telephone.</summary>
    private static readonly string[] letters = ["ABC", "DEF", "GHI", "JKL", "MNO", "PQR", "STU", "VWX", "YZ"];

    private string password = "", typed = "", shown = "";

    public Label display = null!, hintLabel = null!;
    public SKColor wrongColor = SKColors.Red;

    /// <summary>From 1 to 9, then 0.</summary>
    public Button[] keys = [];

    /// <summary>Tries the lock, once there is anything to try.</summary>
    public Button confirm = null!;

    /// <summary>Unseen, for the key that has opened the window: it closes it until something is typed.</summary>
    public Button useKey = null!;

    private bool IsWord => password.Any(char.IsLetter);

    public void OnShow(string questID, string titleTerm, string password, int dealID, string hint)
    {
        SetTitle(titleTerm);
        this.questID = questID;
        this.password = password;
        this.dealID = dealID;
        hintLabel.Term = hint;
        for (int key = 0; key < keys.Length; key++) keys[key].Text = IsWord ? letters.ElementAtOrDefault(key) ?? "" : $"{(key + 1) % 10}";
        Clear();
    }

    /// <summary>A key with several letters stands for whichever of them is meant, and doesn't tell which.</summary>
    public void Press(int key)
    {
        if (!IsWord) Append((char)('0' + (key + 1) % 10));
        else if (key < letters.Length && typed.Length < password.Length)
            Append(letters[key].Contains(char.ToUpperInvariant(password[typed.Length])) ? password[typed.Length] : letters[key][0], '*');
    }

    public void Erase()
    {
        if (typed.Length > 0) Write(typed[..^1], shown[..^1]);
    }

    public override void OnConfirm()
    {
        if (!IsOpen) return;
        if (typed != password)
        {
            Status.Instance?.AddQuestMessage(Wrong);
            SoundSource.PlayAt(Audio.Clip("door-locked"), PlayerManager.instance?.currentPlayer?.Position ?? default);
            Clear();
            display.Term = "CodeLock/Error";
            display.Color = wrongColor;
            return;
        }
        Enabled = false;
        OnClose();
        Tell(Confirmed);
    }

    protected override void Frame()
    {
        base.Frame();

        // A lock of numbers takes no letters, such as that of the key which has opened it.
        foreach (char letter in Controls.Typed)
            if (char.IsDigit(letter) || IsWord) Append(letter);
        if (Controls.WasPressed(Key.Backspace)) Erase();
    }

    private void Clear() => Write("", "");

    private void Append(char letter, char? shownAs = null)
    {
        if (typed.Length < password.Length) Write(typed + letter, shown + (shownAs ?? letter));
    }

    private void Write(string letters, string seen)
    {
        (typed, shown) = (letters, seen);
        confirm.IsUsable = typed.Length > 0;
        useKey.Action = typed.Length > 0 || IsWord || Controls.UsesGamepad ? "" : GameKeys.Interact;
        display.Color = Palette.Ink;
        display.Text = string.Join(IsWord ? " " : "  ", shown.PadRight(password.Length, '_').ToCharArray());
    }
}
