namespace Tavrel.Content.Quests;

/// <summary>What quests give, hide in their boxes and ask for.</summary>
internal sealed class QuestSupplier : Supplier
{
    /// <summary>A quest gives only once, so no blueprint may count on it for its parts.</summary>
    private const int OnceOnly = 100;

    public override IEnumerable<Supply> Supplies() =>
        from story in QuestBook.Stories
        from item in Yields(story)
        let isPlan = ItemManager.database[item].Object.Get<LearnBlueprintByUsingItem>() != null
        select new Supply(item, isPlan ? Math.Min(story.Level, OnceOnly) : OnceOnly, "TipsPartsFind/ForQuest", story.Definition.TitleTerm);

    public override IEnumerable<ItemName> Demands() => QuestBook.Stories.SelectMany(story => story.Definition.Nodes)
        .SelectMany(node => (node.Objective as Objective)?.Needs ?? [], (_, set) => set.item);

    /// <summary>What it gives, what lies in its boxes, and what it leaves lying about.</summary>
    public static IEnumerable<ItemName> Yields(QuestStory story) => Given(story)
        .Concat(story.Things.OfType<QuestBox>().SelectMany(box => box.Items, (_, set) => set.item))
        .Concat(story.Things.OfType<QuestFind>().SelectMany(find => find.Items, (_, set) => set.item)).Distinct();

    private static IEnumerable<ItemName> Given(QuestStory story) => story.Definition.Parts.OfType<HoldfastItemQuestAction>()
        .Where(action => action.Amount.Literal > 0).Select(action => HoldfastUtility.GetItemFromID(action.ItemName))
        .OfType<InventoryItemBase>().Select(item => (ItemName)item.ID);
}
