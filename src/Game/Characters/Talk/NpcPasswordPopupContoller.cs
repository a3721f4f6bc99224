using Kestrin.General;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Game.Commerce;

namespace Tavrel.Game.Characters;

/// <summary>Opens the windows in which somebody, or some lock, asks the hero something.</summary>
public static class NpcUIController
{
    /// <param name="hint">A term that helps to find the answer.</param>
    public static void ShowNpcPasswordPopup(string questID, string password, int dealID, string hint = "") =>
        OfferController.Open(NpcPasswordPopupContoller.Template)?.Need<NpcPasswordPopupContoller>().OnShow(questID, password, dealID, hint);
}

/// <summary>Asks for a password, and tells the right one to whoever has asked for it.</summary>
public sealed class NpcPasswordPopupContoller : BasePopup
{
    public const string Template = "UI/NpcPasswordPopup", Confirmed = "NpcPasswordConfirm";

    private const string Wrong = "NPC_Popup/NpcPasswordPopup/title/passwordIsIncorrect";

    private string questID = "", password = "", typed = "";
    private int dealID;

    public Label display = null!, hintLabel = null!;

    public void OnShow(string questID, string password, int dealID, string hint)
    {
        this.questID = questID;
        this.password = password;
        this.dealID = dealID;
        hintLabel.Term = hint;
        Write("");
    }

    public void Append(string letters) => Write(typed + letters);
    public void Erase() => Write(typed.Length > 0 ? typed[..^1] : "");

    public void OnConfirm()
    {
        if (typed != password)
        {
            Status.Instance?.AddQuestMessage(Wrong);
            SoundSource.PlayAt(Audio.Clip("door-locked"), PlayerManager.instance?.currentPlayer?.Position ?? default);
            Write("");
            return;
        }
        Enabled = false;
        OnClose();
        QuestBus.Send(this, $"{Confirmed}:{questID}:{dealID}");
    }

    protected override void SwitchedOn() => InputManager.LimitPlayerInputTo(Object);
    protected override void SwitchedOff() => InputManager.RemovePlayerLimitInput(Object);

    protected override void Frame()
    {
        if (PlayerMainCharacterController.Instance is { IsDead: true }) OnClose();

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
