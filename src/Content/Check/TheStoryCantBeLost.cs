namespace Tavrel.Content.Check;

/// <summary>No event runs out while the hero is on his way with it, and each step of the story says where to go.</summary>
public sealed class TheStoryCantBeLost : Rule
{
    public override IEnumerable<Fault> Check()
    {
        foreach (var story in QuestBook.Stories)
        {
            var nodes = story.Definition.Nodes;
            var schedule = new QuestSchedule();
            story.Enlist(schedule);
            if (schedule.Events is [{ keepsAfter: "" } record])
                foreach (var node in nodes.Where(node => node.Place != null && !IsThere(node.Place, record.nameScene)))
                    yield return Fault.In(story.GetType(), $"{node.Id} leads out of the event's place, and may run out on the way: see keepsAfter");
            if (!story.Definition.Labels.Contains("Main")) continue;
            foreach (var node in nodes.Where(node => node.Place == null && IsBoundToASpot(node.Objective as Objective)))
                yield return Fault.In(story.GetType(), $"{node.Id} has no mark on the map");
        }
    }

    private static bool IsBoundToASpot(Objective? objective) => objective is Objective.Reach or Objective.Use or Objective.Answer or Objective.EnterCode
        or Objective.Search or Objective.Defeat or Objective.Escort or Objective.Stand or Objective.Cross;

    /// <summary>Whether the scene is that place, or lies below it.</summary>
    private static bool IsThere(string place, SceneName scene)
    {
        var at = GameManager.ConvertToSceneName(place);
        return at == scene || Atlas.Above(at)?.Scene == scene;
    }
}
