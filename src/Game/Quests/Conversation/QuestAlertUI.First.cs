using Tavrel.Game.Interaction;

namespace Tavrel.Game.Quests;

/// <summary>What there is to say of a step that is done comes before the hero goes on with a task. A fight may have held it up, or his haste.</summary>
public sealed partial class QuestAlertUI
{
    /// <param name="goOn">What he does with a task's thing once he has heard it. One of his own boxes he has only opened by mistake.</param>
    /// <returns>Whether the thing has to wait. People answer for themselves.</returns>
    public bool TellsBefore(InteractionObject thing, Action goOn)
    {
        if (thing is not ({ IsErrand: true } or ContainerObject { boxTrigger.isLoot: false }) or NPC_InteractionObject || IsVisible || IsUnheard || Attention.IsInAFight || Attention.IsThreatened) return false;
        int due = alertMessagesList.FindIndex(alert => alert is { IsOpening: false, Lines.Count: > 0, Quest.State: QuestState.Active } && !IsRemark(alert));
        if (due < 0) return false;
        var alert = alertMessagesList[due];
        alertMessagesList.RemoveAt(due);
        alertMessagesList.Insert(0, alert);
        ShowNextAlert();
        if (thing.IsErrand) StartRoutine(GoOnAfterWords(goOn));
        return true;
    }

    private IEnumerator<Wait> GoOnAfterWords(Action goOn)
    {
        while (IsVisible) yield return Wait.Frame;
        goOn();
    }
}
