namespace Tavrel.Content.Quests;

/// <summary>All quests. Each is found by its class, or in its table, and written once in a process.</summary>
[ContentModule]
internal static class QuestBook
{
    /// <summary>The ordinary tables for <see cref="SendLootByMailQuestAction"/>.</summary>
    public const string MailedLoot = "LevelDependingSettings/QuestParcel";

    /// <summary>Metres around each spot of a quest in which nothing grows.</summary>
    private const float Room = 1.6f;

    private static readonly Lazy<QuestStory[]> written = 
        new(() => [.. ContentTypes.Instances<QuestStory>().Concat(QuestTable.All).Select(story => story.Written())]);
    private static readonly List<QuestStory> stories = [];

    public static IReadOnlyList<QuestStory> Stories => stories;

    /// <summary>Whether those who offer quests stand in the places.</summary>
    public static bool HasGivers { get; private set; }

    public static QuestStory? Find(string id) => stories.Find(story => story.Id == id);

    /// <summary>The icon of a task that now asks for an item of which the hero carries too few.</summary>
    public static string? WhoAsksFor(ItemName item) => IconOfFirst((node, objective) => node.State == QuestNodeState.Active
        && Array.Exists(objective.Sought, set => set.item == item && QuestItems.Count((int)item) < set.amount));

    /// <summary>Whether a task sends him to somebody who buys what he brings.</summary>
    public static bool HasHimSell => WhoHasHimSellSomething != null;

    private static string? WhoHasHimSellSomething => IconOfFirst(static (node, objective) => node.State != QuestNodeState.True && objective is SellObjective);

    /// <summary>The icon of that task, for what he had better take along.</summary>
    public static string? WhoHasHimSell(InventoryItemBase item) => InventoryManager.instance!.box!.SellsWell(item) ? WhoHasHimSellSomething : null;

    /// <summary>Whether it is a part of what a task now asks him to make or build, and there is too little of it, also at home.</summary>
    public static bool LacksPart(ItemName item) => IconOfFirst((node, objective) => node.State == QuestNodeState.Active
        && ((objective as Objective.Craft)?.Item ?? (objective as Objective.Build)?.Item) is { } made
        && Array.Exists(Objective.Craft.PartsOf(made.item), part => part.item == item && QuestItems.Count((int)item, withHome: true) < part.amount)) != null;

    /// <summary>The icon of a task, of a kit at home, or of something broken on the way of a task, for which the hero has too few.</summary>
    public static string? WhoLacks(ItemName item)
    {
        if (WhoAsksFor(item) is { } asking) return asking;
        if (LacksPart(item)) return WhoHasUseFor(item);
        if (OpenKits.Lack((uint)item)) return "mechanism";
        return Repairs.IsPartFor(item, isLacking: true) ? "repair" : null;
    }

    /// <summary>The icon of a task that now asks him to make or build one, or for more of them than he has.</summary>
    public static string? WhoHasHimMake(ItemName item) => IconOfFirst((node, objective) => node.State == QuestNodeState.Active
        && (objective is Objective.Craft craft && craft.Item.item == item || objective is Objective.Build build && build.Item.item == item
            || Array.Exists(objective.Sought, set => set.item == item && QuestItems.Count((int)item, withHome: true) < set.amount)));

    /// <summary>Whether a task now asks him to use such an item.</summary>
    public static bool AsksToUse(ItemName item) => IconOfFirst((node, objective) =>
        node.State == QuestNodeState.Active && objective is Objective.Apply apply && apply.Item == item) != null;

    /// <summary>Whether the next step of a task is in that place.</summary>
    public static bool LeadsTo(SceneName place) =>
        First((node, _) => node.State == QuestNodeState.Active && node.Place == GameManager.Scenes[place]) != null;

    public static bool AsksToUpgradeTheBike => IconOfFirst(static (node, objective) => node.State == QuestNodeState.Active && objective is UpgradeObjective) != null;

    /// <summary>The icon of a task that will yet want such an item of the hero, now or in a later step.</summary>
    public static string? WhoWants(ItemName item) => IconOfFirst((node, objective) => Wants(node, objective, item));

    private static bool Wants(QuestNode node, Objective objective, ItemName item) => node.State != QuestNodeState.True
        && (objective is Objective.Build build && build.Item.item == item || Array.Exists(objective.Expected, set => set.item == item));

    /// <summary>The icon of a task that wants it, or has him make or build something that takes such an item.</summary>
    public static string? WhoHasUseFor(ItemName item) => IconOf(TaskFor(item));

    /// <summary>The name of that task.</summary>
    public static string? NameOfTaskFor(ItemName item) => TaskFor(item)?.Title;

    private static Quest? TaskFor(ItemName item) => First((node, objective) => Wants(node, objective, item)) ?? First((node, objective) => node.State != QuestNodeState.True
        && ((objective as Objective.Craft)?.Item ?? (objective as Objective.Build)?.Item) is { } made
        && Array.Exists(Objective.Craft.PartsOf(made.item), part => part.item == item));

    /// <summary>Whether a task now has the hero mend one of these, or the walls of his house.</summary>
    public static bool AsksToMend(List<BuildingItem> things) => IconOfFirst((node, objective) => node.State == QuestNodeState.Active
        && (objective is Objective.Mend mend && things.Exists(thing => thing.uniqueName == mend.PieceName)
            || objective is Objective.MendHouse && things.Exists(BuildingAssistant.Instance!.BuildingDataModel.GetAllConstructions().Contains))) != null;

    /// <summary>Whether the hero says a word of it when he finds it, and a task will yet want it.</summary>
    public static bool WillAskFor(ItemName item) =>
        Translations.Find(InventoryWindow.WordOf((uint)item)) is { Length: > 0 } && WhoExpect(item).Any(story => IsToCome(story, item));

    /// <summary>Whether all tasks that want it are done, so that nothing more is to be said of it.</summary>
    public static bool IsDoneWith(ItemName item)
    {
        QuestStory[] all = [.. WhoExpect(item)];
        if (ItemManager.database[item].isUniqueQuestItem) all = [.. all.Union(stories.Where(story => QuestSupplier.Yields(story).Contains(item)))];
        return all.Length > 0 && !Array.Exists(all, story => IsToCome(story, item));
    }

    private static IEnumerable<QuestStory> WhoExpect(ItemName item) => stories.Where(story => story.Definition.Nodes.Exists(
        node => node.Objective is Objective objective && Array.Exists(objective.Expected, set => set.item == item)));

    /// <summary>One that has yet to begin and gives it itself needs none that he has found before.</summary>
    private static bool IsToCome(QuestStory story, ItemName item) =>
        story.Running is { State: QuestState.Active } || story.Running is null && !QuestSupplier.Yields(story).Contains(item);

    /// <summary>Whether a task now sends him to that box for such an item.</summary>
    public static bool SendsFor(BoxTrigger box, ItemName item) => IconOfFirst((node, objective) => node.State == QuestNodeState.Active
        && (objective is Objective.Take take && take.BoxName == box.uniqueName && take.Items.Contains(item)
            || Array.Exists(objective.Errands, errand => errand.Box == box.uniqueName && errand.Item == item))) != null;

    /// <summary>All that tasks now ask for, and the parts of what they ask him to make, each with how many it takes.</summary>
    public static IEnumerable<ItemSet> AskedFor() =>
        from story in stories
        where story.Running is { State: QuestState.Active }
        from node in story.Running!.Nodes
        where node.State == QuestNodeState.Active && node.Objective is Objective
        from set in node.Objective switch
        {
            Objective.Craft craft => Objective.Craft.PartsOf(craft.Item.item),
            Objective.Gather gather => [gather.Item],
            Objective.Build build => [build.Item, .. Objective.Craft.PartsOf(build.Item.item)],
            Objective objective => objective.Sought,
            _ => [],
        }
        select set;

    private static string? IconOfFirst(Func<QuestNode, Objective, bool> hasSuchAStep) => IconOf(First(hasSuchAStep));

    private static string? IconOf(Quest? quest) => quest == null ? null : QuestUtilities.IconOf(quest);

    private static Quest? First(Func<QuestNode, Objective, bool> hasSuchAStep)
    {
        foreach (var story in stories)
            if (story.Running is { State: QuestState.Active } quest
                && quest.Nodes.Exists(node => node.Objective is Objective objective && hasSuchAStep(node, objective))) return quest;
        return null;
    }

    /// <summary>The quests that a hero has finished when this one starts.</summary>
    public static IEnumerable<QuestStory> Before(QuestStory story)
    {
        var after = story.After == null ? null : Find(story.After);
        var earlier = stories.Where(other => ComesBefore(other, story));
        return (after == null ? earlier : [.. Before(after), after, .. earlier]).Where(other => other != story && other.After != story.Id).Distinct();
    }

    /// <summary>The first days come before all others; the story goes by its order, and beside other quests by its level.</summary>
    private static bool ComesBefore(QuestStory one, QuestStory other) => (one.Start, other.Start) switch
    {
        (QuestStart.FirstDays, QuestStart.FirstDays) or (QuestStart.CraftList, QuestStart.CraftList) => one.Order < other.Order,
        (QuestStart.FirstDays, _) => true,
        (QuestStart.Story, QuestStart.Story) => one.Order < other.Order && one.Level <= other.Level,
        (QuestStart.Story, not QuestStart.FirstDays) => one.Level < other.Level,
        _ => false,
    };

    public static void Register()
    {
        stories.Clear();
        QuestDatabase.Registered.Clear();
        QuestDatabase.Registered.Add(new());
        QuestSchedule.Current = new();
        HasGivers = true;
        foreach (string table in (string[])[MailedLoot, SendLootByMailQuestAction.DefaultPremiumLootTable])
            Catalogue.Add(table, () => LootTables.ByHero(table));
        foreach (var story in written.Value.OrderBy(story => story.Order)) Add(story);
    }

    /// <summary>Puts it at the end of the lists that it belongs to.</summary>
    public static void Add(QuestStory story)
    {
        stories.Add(story.Written());
        QuestDatabase.Registered[0].Add(story.Definition);
        foreach (var (scene, add) in story.Furnishings) Atlas.AddTo(scene, add);
        foreach (var spot in story.Spots)
            if (spot is { Scene: { } scene, Ground: { } ground }) Atlas.AddTo(scene, site => site.Take(ground.X, ground.Y, Room));
        foreach (var spot in story.Things.Where(thing => thing is QuestThing and not QuestResident or QuestExtra).Select(thing => thing.Spot))
            if (spot is { Scene: { } scene, IsFixed: true }) Atlas.AddTo(scene, site => Reserve(site, spot));
        story.Enlist(QuestSchedule.Current);
    }

    /// <summary>No quest starts by itself and nobody offers one, until the content is registered again.</summary>
    public static void Close()
    {
        QuestSchedule.Current = new();
        NPC_QuestController.questDatabases.Clear();
        HasGivers = false;
    }

    /// <summary>The components that start and stage quests come with the first scene of a run, and stay.</summary>
    public static void Place()
    {
        if (MiniQuestsController.Instance != null) return;
        var keeper = new SceneObject("Quests");
        keeper.Add<MiniQuestsController>(starts => (starts.greenButtonIcon, starts.redButtonIcon) = ("check", "cross"));
        keeper.Add<LocationEventGiverControl>();
        keeper.Add<TimeScaleForMessage>();
        keeper.Add<QuestStage>();
        keeper.Add<RadioNews>();
        keeper.Add<Guide>();
        keeper.Add<TutorialHomeMessageAnalytics>();
        TheAlchemist.AddController(keeper);
        TheSmith.AddKeeper(keeper);
    }

    private static void Reserve(Site site, Spot spot)
    {
        if (spot.Ground is { } ground) site.Reserve(ground, Room);
        else if (site.Ground.Child(spot.Point!) is { } point) site.Reserve(new(point.Position.X, point.Position.Z), Room);
    }
}
