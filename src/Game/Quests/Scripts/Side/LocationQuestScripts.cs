namespace Tavrel.Game.Quests;

/// <summary>Lets quests of fresh places start in its own place, which otherwise wait for a condition.</summary>
public sealed class InterestPlaceQuestHelper : QuestScript
{
    public List<string> questsCanActivate = [];

    private static List<Quest>? Allowed => MiniQuestsController.Instance?.locationQuestsCompletedConditionForStart;

    protected override void Describe() =>
        AtCreation.Do(() => Allowed?.AddRange(questsCanActivate.Select(QuestDatabase.FindAnywhere).OfType<Quest>()));

    /// <summary>Takes the quests out again, so that they don't follow the hero to the next place.</summary>
    protected override void Destroyed()
    {
        Allowed?.RemoveAll(quest => questsCanActivate.Contains(quest.Id));
        base.Destroyed();
    }
}

/// <summary>What the Institute has left for its study: it is fetched again once the quest is over.</summary>
public sealed class ForTheScienstQuestHelper : EventObject
{
    public ForTheScienstQuestHelper() => questID = "LocationQuest_8_ForTheScience";
}
