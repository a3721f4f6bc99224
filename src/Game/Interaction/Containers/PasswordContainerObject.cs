using Tavrel.Game.Characters;

namespace Tavrel.Game.Interaction;

/// <summary>A box with a combination lock. It asks until it has once been searched.</summary>
public sealed class PasswordContainerObject : ContainerObject, IQuestListener
{
    /// <summary>By these two it knows that a right answer was meant for it.</summary>
    public string questID = "";
    public int dealID;
    public string password = "";

    /// <summary>The term of what is written on it.</summary>
    public string hint = "";

    protected override bool HasLock => true;

    protected override void Used()
    {
        if (boxTrigger is { FirstCheck: true }) NpcUIController.Instance?.ShowNpcPasswordPopup(questID, password, dealID, hint);
        else Interact();
    }

    /// <summary>Past the lock.</summary>
    public void Interact() => Search();

    public void Heard(QuestMessage message)
    {
        if (message.Parameter == questID && message.Value is int deal && deal == dealID) Interact();
    }

    protected override void SwitchedOn()
    {
        base.SwitchedOn();
        QuestBus.Listen(this, NpcPasswordPopupContoller.Confirmed);
    }

    protected override void SwitchedOff()
    {
        QuestBus.Leave(this);
        base.SwitchedOff();
    }
}
