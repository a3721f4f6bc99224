using Tavrel.Game.Characters;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>A letter leads to a bag. The bag falls to pieces over a second letter, and those who have written it come for the reader.</summary>
public sealed class WellWishersQuestHelper : QuestScript
{
    public const string MESSAGE = "Well_Wishers", PARAMETR_StartQuest = "StartQuest", PARAMETR_FIND_BAG = "FindTheBag";

    public string baseQuest = "";
    public SceneObject? letter, letter_2;

    /// <summary>With a <see cref="DissolveEnemyHelper"/>.</summary>
    public SceneObject? bag;
    public SimpleWaveSpawn? spawner;

    /// <summary>The second letter can't be read before the bag is gone.</summary>
    public IEnumerator<Wait> DoActions_FindBag_Corotune()
    {
        letter_2.OrNone()?.SetActive(true);
        AllowReading(false);
        if (bag.OrNone()?.Get<DissolveEnemyHelper>() is { } crumbling)
        {
            crumbling.Dissolve();
            yield return Wait.Seconds(crumbling.timeToDissolve);
        }
        AllowReading(true);
    }

    protected override void Describe()
    {
        var quest = Journal(baseQuest);
        AtStart.If(quest.Absent).Show(letter).Stop();
        AtStart.If(quest.Successful).Hide(Object).Stop();
        AtStart.If(quest.At("ToFindTheBag")).Show(bag);
        AtStart.If(quest.At("ToKillAGR")).If(() => LocationManager.Instance is { isNew: true }).Do(() => spawner.OrNone()?.StartWave());
        AtStart.If(quest.At("ToTakeLetter")).Show(letter_2);
        On(MESSAGE, PARAMETR_StartQuest).Show(bag);
        On(MESSAGE, PARAMETR_FIND_BAG).Do(() => StartRoutine(DoActions_FindBag_Corotune()));
    }

    private void AllowReading(bool isAllowed) => letter_2.OrNone()?.GetInChildren<InteractionObject>()?.CanInteract = isAllowed;
}
