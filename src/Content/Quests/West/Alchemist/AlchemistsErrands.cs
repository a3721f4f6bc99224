namespace Tavrel.Content.Quests;

/// <summary>The three quests that the alchemist's controller starts, fills in and deletes.</summary>
internal sealed class BehindTheSmoothWall() : QuestStory(AlchimistQuestController.alchemistFindQuest)
{
    protected override void Write()
    {
        StartsByScript(level: 12, after: "BadSignal1Isle");
        IsEndedByDeletion = true;
        Definition[QuestState.Active].Journal.Add(new IconContent(null));

        Go("Location", SceneName.Singing_Caves);
        Step("FindDoor", new Objective.Reach(At("LabDoor")), new TestQuestCondition(_ =>
            AlchimistQuestController.Instance?.saved.alchemistFindQuestState == FindAlchemistQuestState.Done));
    }
}

/// <summary>Its one step lasts as long as the request does.</summary>
internal abstract class SupplyRequest(string id, SceneName? counter, string person) : QuestStory(id)
{
    protected abstract (uint[] Items, uint[] Counts) Wanted(Alchimist_SavedData saved);

    protected override void Write()
    {
        StartsByScript(level: 12);
        IsEndedByDeletion = true;
        Definition.Counters.Add(new(AlchimistQuestController.TimeLimitCounter, AlchimistQuestController.questDuration));
        Definition[QuestState.Active].Journal.Add(new IconContent(null));

        if (counter is { } scene) In(scene);
        var step = Step("Exchange", new Objective.Wait { At = () => World.FindObject(person)?.Position }, new TestQuestCondition(_ => false));
        Suffix(step.Node, _ =>
        {
            if (AlchimistQuestController.Instance is not { } requests) return "";
            var (items, counts) = Wanted(requests.saved);
            return string.Concat(items.Zip(counts, (item, count) => CountOf(step.Node, new((ItemName)item, (int)count))));
        });
    }
}

internal sealed class TwoHoursPlease() : SupplyRequest(AlchimistQuestController.alchemistSupplyQuest, SceneName.Alchimist, TheAlchemist.Person)
{
    protected override (uint[], uint[]) Wanted(Alchimist_SavedData saved) => (saved.alchemistQuestItemsID, saved.alchemistQuestItemsSize);
}

internal sealed class TamsinsList() : SupplyRequest(AlchimistQuestController.medicSupplyQuest, SceneName.Flooded_Village, nameof(TypeCharacter.Medic))
{
    protected override (uint[], uint[]) Wanted(Alchimist_SavedData saved) => (saved.medicQuestItemsID, saved.medicQuestItemsSize);
}
