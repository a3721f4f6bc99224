/*
 * Gathers, story by story, the items that quests yield up to and including that story, and reports
 * a needed item that is neither among them nor known to Whereabouts at the story's level.
 */
namespace Tavrel.Content.Check;

/// <summary>Whoever lacks what a step asks for can be told where it is found, unless a quest gives it.</summary>
public sealed class EveryWantHasItsPlace : Rule
{
    public override IEnumerable<Fault> Check()
    {
        foreach (var story in QuestBook.Stories)
        {
            HashSet<ItemName> given = [.. QuestBook.Before(story).Append(story).SelectMany(QuestSupplier.Yields)];
            // What a Collect with a NeededAt looks for counts as given too, whichever node holds
            // it.
            var hidden = story.Definition.Nodes.Select(node => node.Objective).OfType<Objective.Collect>().Where(search => search.NeededAt != null);
            given.UnionWith(hidden.SelectMany(search => search.Items).Select(set => set.item));
            // A Use that has a Source is passed over.
            foreach (var node in story.Definition.Nodes.Where(node => node.Objective is Objective.Use { Source: null } or Objective.Answer))
            foreach (var (item, _) in ((Objective)node.Objective!).Needs)
                if (!given.Contains(item) && !Whereabouts.IsKnown(item, story.Level))
                    yield return Fault.In(story.GetType(), $"{node.Id} asks for {item}, and nothing says where that is found at level {story.Level}");
        }
    }
}
