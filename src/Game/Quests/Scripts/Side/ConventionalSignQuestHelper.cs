/*
 * Keeps the scene objects of the quest in step with its journal copy. At the start of an active
 * quest, and again at each of the two messages, UpdateState reads the copy afresh, so nothing
 * about progress is held here. It also writes back to the copy, setting the count of found details
 * from the nodes.
 */
namespace Tavrel.Game.Quests;

/// <summary>A map, then what its first sign stands for, then its details, of which those that were found are gone.</summary>
public sealed class ConventionalSignQuestHelper : QuestScript
{
    public const string Stages = "Stages", CountFound = "CountFound";

    public string quest = "", message = "ConventionalSign";

    /// <summary>Shown at the stages 0, 1 and 2.</summary>
    public SceneObject? letter, head, details;

    public SceneObject? questDetail1, questDetail2, questDetail3;

    protected override Listening Listens => Listening.FromStart;

    public void UpdateState()
    {
        if (Journal(quest).Copy is not { } copy) return;
        letter.OrNone()?.SetActive(false);
        // The object whose index equals the counter is switched on and the others off, so stage 1
        // shows only the head and stage 3 none. Without the counter, just the letter is hidden.
        if (copy.GetCounter(Stages) is { } stage)
            foreach (var (index, thing) in new[] { letter, head, details }.Index()) thing.OrNone()?.SetActive(stage.Value == index);

        int left = 0;
        foreach (var (index, detail) in new[] { questDetail1, questDetail2, questDetail3 }.Index())
            if (SetActiveOfDetail(copy, $"FindDetail{index + 1}", detail)) left++;
        // Recomputed from the nodes, so a repeated message can't count a detail twice: with a
        // maximum of 3 and one node True, 2 are left and the value becomes 1.
        if (copy.GetCounter(CountFound) is { } found) found.Value = found.Max - left;
    }

    protected override void Describe()
    {
        AtStart.If(Journal(quest).Active).Do(UpdateState);
        AtStart.If(Journal(quest).Present & !Journal(quest).Active).DestroySelf();
        foreach (string change in (string[])["UpdateStage", "FindDetail"]) On(message, change).Do(UpdateState);
    }

    /// <returns>Whether it is still to be found.</returns>
    private static bool SetActiveOfDetail(Quest copy, string nodeName, SceneObject? detail)
    {
        if (detail == null) return false;
        bool isLeft = copy.GetNode(nodeName)?.State != QuestNodeState.True;
        detail.SetActive(isLeft);
        return isLeft;
    }
}
