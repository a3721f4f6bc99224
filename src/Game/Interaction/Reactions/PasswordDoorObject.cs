using Tavrel.Game.Characters;

namespace Tavrel.Game.Interaction;

/// <summary>Asks for a code, and tells the quests when the right one was given.</summary>
public sealed class PasswordDoorObject : EventOnApplyInteraction, IQuestListener
{
    public const string Opened = "PasswordDoorWasOpened";

    /// <summary>Together they tell its answer from those that are meant for other locks.</summary>
    public string questID = "";
    public int dealID;
    public string password = "";

    /// <summary>The term of what is written on it.</summary>
    public string hint = "";

    public override void OnApply() => NpcUIController.Instance?.ShowNpcPasswordPopup(questID, password, dealID, hint);

    public void Heard(QuestMessage message)
    {
        if (message.Parameter != questID || !Equals(message.Value, dealID)) return;
        Log.Detail("DoorWasOpened");
        QuestBus.Send(this, Opened);
    }

    protected override void SwitchedOn() => QuestBus.Listen(this, NpcPasswordPopupContoller.Confirmed);

    protected override void SwitchedOff() => QuestBus.Leave(this);
}
