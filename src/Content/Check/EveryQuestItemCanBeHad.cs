/*
 * Follows each story from its start and keeps in given whatever the player has been handed so far.
 * A step is judged against that set as it stands at that moment, or against the level at which the
 * economy yields the item, so the order of the additions is what makes the check work.
 */
namespace Tavrel.Content.Check;

/// <summary>What a step asks for comes from an earlier step or quest, or can be gathered, looted or made at the quest's level.</summary>
public sealed class EveryQuestItemCanBeHad : Rule
{
    public override IEnumerable<Fault> Check()
    {
        int[] levels = new Economy().Levels(withAwaited: false);
        foreach (var story in QuestBook.Stories)
        {
            HashSet<ItemName> given = [.. QuestBook.Before(story).SelectMany(earlier => Given(earlier.Definition[QuestState.Successful]))];
            // Boxes count only from the quest directly before, while rewards count from all the
            // earlier ones.
            if (story.After != null && QuestBook.Find(story.After) is { } previous)
                given.UnionWith(previous.Things.OfType<QuestBox>().SelectMany(box => box.Items).Select(set => set.item));
            given.UnionWith(Given(story.Definition[QuestState.Active]));
            foreach (var node in story.Definition.Nodes)
            {
                given.UnionWith(Given(node[QuestNodeState.Active]));
                // What a step hands out at its start, or through its source, may serve that same
                // step. What its search or its completion yields is added after the judgement and
                // serves only later steps.
                if (node.Objective is Objective.Use { Source: { } source }) given.UnionWith(source.Items.Select(set => set.item));
                bool CanBeHad(ItemSet set) => given.Contains(set.item) || levels[(int)set.item] <= story.Level;
                foreach (string lack in Lacks(node.Objective as Objective, story.Level, CanBeHad))
                    yield return Fault.In(story.GetType(), $"{node.Id} asks for {lack} at level {story.Level}");
                if (node.Objective is Objective.Search search) given.UnionWith(search.Box.Items.Select(set => set.item));
                given.UnionWith(Given(node[QuestNodeState.True]));
            }
        }
    }

    private static IEnumerable<string> Lacks(Objective? objective, int level, Func<ItemSet, bool> canBeHad)
    {
        // One blueprint is enough, but all its parts must be within reach.
        if (objective is Objective.Craft { Item.item: var made }
            && !ItemSources.Blueprints(made, level).Any(plan => ItemSources.PartsOf(plan).All(canBeHad))) yield return $"{made}, which can't be made";
        // An objective of another type arrives as null and lacks nothing.
        foreach (var set in objective is Objective.Build build ? ItemSources.PartsToBuild(build.Item.item) : objective?.Needs ?? [])
            if (!canBeHad(set)) yield return $"{set.item}, which can't be had";
    }

    /// <summary>
    /// Only amounts above zero are gifts, so an action with -2 adds nothing. Names that match no
    /// item drop out.
    /// </summary>
    private static IEnumerable<ItemName> Given(QuestStateInfo state) => state.Actions.OfType<HoldfastItemQuestAction>()
        .Where(action => action.Amount.Literal > 0).Select(action => HoldfastUtility.GetItemFromID(action.ItemName))
        .OfType<InventoryItemBase>().Select(item => (ItemName)item.ID);
}
