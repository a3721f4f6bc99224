namespace Tavrel.Content.Check;

/// <summary>What a step asks for comes from an earlier step or quest, or can be gathered, looted or made at the quest's level.</summary>
public sealed class EveryQuestItemCanBeHad : Rule
{
    public override IEnumerable<Fault> Check()
    {
        foreach (var story in QuestBook.Stories)
        {
            HashSet<ItemName> given = [.. QuestBook.Before(story).SelectMany(earlier => Given(earlier.Definition[QuestState.Successful]))];
            foreach (var node in story.Definition.Nodes)
            {
                given.UnionWith(Given(node[QuestNodeState.Active]));
                foreach (string lack in Lacks(node.Objective as Objective, story.Level, given))
                    yield return new(story.Id, 0, $"{node.Id} asks for {lack} at level {story.Level}");
                if (node.Objective is Objective.Search search) given.UnionWith(search.Box.Items.Select(set => set.item));
                given.UnionWith(Given(node[QuestNodeState.True]));
            }
        }
    }

    private static IEnumerable<string> Lacks(Objective? objective, int level, HashSet<ItemName> given)
    {
        if (objective is Objective.Craft { Item.item: var made } && !ItemSources.CanBeMade(made, level, given))
            yield return $"{made}, which can't be made";
        foreach (var (item, _) in objective is Objective.Build build ? ItemSources.PartsToBuild(build.Item.item) : objective?.Needs ?? [])
            if (!ItemSources.CanBeHad(item, level, given)) yield return $"{item}, which can't be had";
    }

    private static IEnumerable<ItemName> Given(QuestStateInfo state) => state.Actions.OfType<HoldfastItemQuestAction>()
        .Where(action => action.Amount.Literal > 0).Select(action => HoldfastUtility.GetItemFromID(action.ItemName))
        .OfType<InventoryItemBase>().Select(item => (ItemName)item.ID);
}
