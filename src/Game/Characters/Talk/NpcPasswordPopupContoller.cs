using Kestrin.General;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Characters;

/// <summary>Asks for a password, and tells the right one to whoever has asked for it.</summary>
public sealed class NpcPasswordPopupContoller : NpcPopup
{
    public const string Template = "UI/NpcPasswordPopup", Confirmed = NpcEvents.MESSAGE_NpcPasswordConfirm;

    private const string Wrong = "NPC_Popup/NpcPasswordPopup/title/passwordIsIncorrect";

    private string password = "", typed = "";

    public Label display = null!, hintLabel = null!;

    public void OnShow(string questID, string titleTerm, string password, int dealID, string hint)
    {
        SetTitle(titleTerm);
        this.questID = questID;
        this.password = password;
        this.dealID = dealID;
        hintLabel.Term = hint;
        Write("");
    }

    public void Append(string letters) => Write(typed + letters);
    public void Erase() => Write(typed.Length > 0 ? typed[..^1] : "");

    public override void OnConfirm()
    {
        if (!IsOpen) return;
        if (typed != password)
        {
            Status.Instance?.AddQuestMessage(Wrong);
            SoundSource.PlayAt(Audio.Clip("door-locked"), PlayerManager.instance?.currentPlayer?.Position ?? default);
            Write("");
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
            if (char.IsDigit(letter) || password.Any(char.IsLetter)) Append(letter.ToString());
        if (Controls.WasPressed(Key.Backspace)) Erase();
    }

    private void Write(string text)
    {
        typed = text[..Math.Min(text.Length, password.Length)];
        display.Text = string.Join("  ", typed.PadRight(password.Length, '_').ToCharArray());
    }
}
