namespace Tavrel.Content.Check;

/// <summary>A full bag sends gifts to the letterbox. So what one step of a task gives for another is no item, or lies there until he has room.</summary>
public sealed class NoTaskWaitsForItsOwnGift : Rule
{
    public override IEnumerable<Fault> Check()
    {
        foreach (var story in QuestBook.Stories)
        {
            HashSet<string> given = [];
            foreach (var node in story.Definition.Nodes)
            {
                foreach (var set in (node.Objective as Objective)?.Needs ?? [])
                    if (given.Contains($"{(int)set.item}") && ItemManager.database[set.item].isUniqueQuestItem)
                        yield return Fault.In(story.GetType(), $"{node.Id} asks for {set.item}, which an earlier step gives");
                given.UnionWith(node[QuestNodeState.True].Actions.OfType<HoldfastItemQuestAction>().Where(static gift => gift.Amount.Literal > 0).Select(static gift => gift.ItemName));
            }
        }
    }
}
