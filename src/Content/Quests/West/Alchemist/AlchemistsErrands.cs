/*
 * Declares the quests that AlchimistQuestController drives: the search for the hidden laboratory,
 * and the requests of the alchemist and the medic. The steps here only mirror the controller's
 * state, which they read anew through its Instance. Completing steps doesn't finish these quests;
 * IsEndedByDeletion leaves that to the controller.
 */
namespace Tavrel.Content.Quests;

/// <summary>The three quests that the alchemist's controller starts, fills in and deletes.</summary>
internal sealed class BehindTheSmoothWall() : QuestStory(AlchimistQuestController.alchemistFindQuest)
{
    protected override void Write()
    {
        StartsByScript(level: 12, after: "BadSignal1Isle");
        IsEndedByDeletion = true;
        Definition[QuestState.Active].Journal.Add(new IconContent("door"));

        Go("Location", SceneName.Singing_Caves);
        // Reads the saved state, so a door found earlier counts. Without a controller the
        // comparison is false.
        Step("FindDoor", new Objective.Reach(At("LabDoor")), new TestQuestCondition(_ =>
            AlchimistQuestController.Instance?.saved.alchemistFindQuestState == FindAlchemistQuestState.Done));
    }
}

/// <summary>Its one step lasts as long as the request does.</summary>
/// <param name="person">The name of his object in the place.</param>
internal abstract class SupplyRequest(string id, SceneName? counter, TypeCharacter who, string person) : QuestStory(id)
{
    protected override void Write()
    {
        StartsByScript(level: 12);
        IsEndedByDeletion = true;
        Definition.Counters.Add(new(AlchimistQuestController.TimeLimitCounter, AlchimistQuestController.questDuration));
        Definition[QuestState.Active].Journal.Add(new IconContent(Speakers.PictureOf(who)));

        if (counter is { } scene) In(scene);
        // The condition is false for good, so the step can't complete by itself. Position and
        // goods are passed as functions and looked up when asked for; if no object has the name in
        // person, there is no position.
        var step = Step("Exchange", new Objective.Wait { At = () => World.FindObject(person)?.Position, For = Wanted }, new TestQuestCondition(_ => false));
        Suffix(step.Node, _ => string.Concat(Wanted().Select(set => CountOf(step.Node, set))));

        // An empty list stands in for a missing controller, and the suffix is then empty too.
        ItemSet[] Wanted() => AlchimistQuestController.Instance?.Awaited(who) ?? [];
    }
}

internal sealed class TwoHoursPlease()
    : SupplyRequest(AlchimistQuestController.alchemistSupplyQuest, SceneName.Alchimist, TypeCharacter.Alchemist, TheAlchemist.Person);

internal sealed class TamsinsList()
    : SupplyRequest(AlchimistQuestController.medicSupplyQuest, SceneName.Flooded_Village, TypeCharacter.Medic, nameof(TypeCharacter.Medic));
