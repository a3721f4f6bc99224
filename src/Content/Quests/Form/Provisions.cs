namespace Tavrel.Content.Quests;

/// <summary>
/// What the hero's next work will take from him, so that he doesn't throw it away: the running tasks, those that come next, gear whose plan he has
/// learned, the next benches of his level, the water collector and the quad bike.
/// </summary>
internal static class Provisions
{
    /// <summary>How many coming tasks of each line are provided for, and how many benches.</summary>
    private const int Ahead = 2;

    /// <summary>A plank is sawn from a log, but nobody thinks further than that.</summary>
    private const int Depth = 3;

    private static readonly ItemSet petrol = (ItemName.Resources_GasCanister, 4);

    /// <summary>What his water collector fills, or the one that a task has him build. Whoever has water gets bottles by drinking it.</summary>
    private static readonly ItemSet bottles = (ItemName.Trash_EmptyBottle, 4);

    private static readonly QuestStart[] lines = [QuestStart.FirstDays, QuestStart.CraftList, QuestStart.Story];

    /// <summary>How many of each material, with the parts of whatever has to be made first.</summary>
    public static Dictionary<ItemName, int> Needed()
    {
        Dictionary<ItemName, int> needed = [];
        foreach (var set in OfTasks()) Add(needed, set, Depth);
        foreach (var (item, amount) in SmithOrders.Instance?.Ordered?.requiredItems ?? []) Add(needed, ((ItemName)item.ID, (int)amount), Depth);
        foreach (var set in OfLearnedPlans()) Add(needed, set, Depth);
        foreach (var set in OfBenches().Where(set => !needed.ContainsKey(set.item)).ToArray()) Add(needed, set, Depth);
        if (PlayerPrefsX.GetBool("IsTrasportCompleted_ATV")) Add(needed, petrol, 0);
        bool hasCollector = QuestBuildings.CountByResult(ItemName.Furniture_WaterCollector) > 0 || QuestBook.WhoWants(ItemName.Furniture_WaterCollector) != null;
        if (hasCollector && QuestItems.Count((int)ItemName.Food_WaterBottle, withHome: true) < bottles.amount) Add(needed, bottles, 0);
        return needed;
    }

    private static void Add(Dictionary<ItemName, int> needed, ItemSet set, int depth)
    {
        int before = needed.GetValueOrDefault(set.item), owned = (int)(InventoryManager.GetItemCount((uint)set.item) + HomeStock.Stored((uint)set.item));
        needed[set.item] = before + set.amount;
        int lacking = Math.Min(set.amount, before + set.amount - owned);
        if (depth == 0 || lacking <= 0) return;
        foreach (var part in PartsFor(set with { amount = lacking })) Add(needed, part, depth - 1);
    }

    /// <summary>Nothing for what no blueprint makes.</summary>
    private static IEnumerable<ItemSet> PartsFor(ItemSet made)
    {
        if (ItemSources.Blueprints(made.item, int.MaxValue).FirstOrDefault() is not { } plan) return [];
        int each = Math.Max(1, (int)plan.resultItems[0].amount), times = (made.amount + each - 1) / each;
        return ItemSources.PartsOf(plan).Select(part => part with { amount = part.amount * times });
    }

    private static IEnumerable<ItemSet> OfTasks() =>
        from story in QuestBook.Stories.Where(static story => story.Running is { State: QuestState.Active }).Concat(Coming())
        from node in story.Running?.Nodes ?? story.Definition.Nodes
        where node.State != QuestNodeState.True && node.Objective is Objective
        from set in node.Objective switch
        {
            Objective.Craft craft => PartsFor(craft.Item), // those that he has already don't count
            Objective.Build build when IsMade(story, build.Item.item) => [],
            Objective.Build build => ItemSources.PartsToBuild(build.Item.item),
            Objective objective => objective.Expected,
            _ => [],
        }
        where story.Running != null || !QuestSupplier.Yields(story).Contains(set.item) // what a task gives he may have by now
        select set;

    /// <summary>Whether an earlier step has him make what he then puts up.</summary>
    private static bool IsMade(QuestStory story, ItemName piece) =>
        story.Definition.Nodes.Exists(node => node.Objective is Objective.Craft craft && craft.Item.item == piece);

    /// <summary>
    /// Those that begin at Home one after the other, where whatever lies before the latest belongs to another opening and won't come; and the parts of
    /// the story that somebody hands out.
    /// </summary>
    private static IEnumerable<QuestStory> Coming()
    {
        if (!QuestBook.HasGivers) yield break;
        int level = GameManager.Instance!.LVL + 1;
        foreach (var line in lines)
        {
            QuestStory[] all = [.. QuestBook.Stories.Where(story => story.Start == line).OrderBy(static story => story.Order)];
            int latest = Array.FindLastIndex(all, static story => story.Running != null);
            foreach (var story in all[(latest + 1)..].Where(story => story.Level <= level).Take(Ahead)) yield return story;
        }
        foreach (var story in QuestBook.Stories)
            if (story is { Start: QuestStart.Script, After: { } before, Running: null } && story.Level <= level && story.Definition.Labels.Contains("Main")
                && QuestBook.Find(before)?.Running is { State: QuestState.Active or QuestState.Successful }) yield return story;
    }

    /// <summary>Gear on whose plan he has spent points, until he has it or wears what protects him as well.</summary>
    private static IEnumerable<ItemSet> OfLearnedPlans()
    {
        foreach (var category in ItemManager.database.craftingCategories)
            foreach (var plan in category?.blueprints ?? [])
                if (plan.resultItem is EquippableInventoryItem gear && GameManager.Instance!.blueprintPoints.ContainsKey($"{plan._ID}")
                    && (gear.equipmentType?.equipmentName == EquipmentName.Weapon || InventoryManager.IsBetterThanWorn(gear))
                    && QuestItems.Count((int)gear.ID, withHome: true) == 0 && !InventoryManager.IsWorn(gear.ID)) yield return (ItemName)gear.ID;
    }

    /// <summary>He builds the simplest first.</summary>
    private static IEnumerable<ItemSet> OfBenches() =>
        (from bench in Benches.All
         where QuestBuildings.CountByResult(bench.Item) == 0
         let plan = ItemSources.Blueprints(bench.Item, GameManager.Instance!.LVL).FirstOrDefault()
         where plan != null
         orderby plan.accessLevel
         select new ItemSet(bench.Item)).Take(Ahead);
}
