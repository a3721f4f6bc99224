namespace Tavrel.Content.Quests;

/// <summary>Johnny's four loads, whatever his sheet says this time. He gives them out together, and takes them in any order.</summary>
internal sealed class FerryLoads(string name) : QuestTable("JohnnyBoat2WayAdditional", name)
{
    private const string Signed = "Signed";

    protected override void List()
    {
        Quest("01", Fetch);
        Quest("02", () => { });
        Quest("03", () => { });
        Quest("04", Fetch);
    }

    protected override void Begin()
    {
        StartsByScript(level: JohnnysBoat.LeastLevel, after: TheTollQuest.QuestId);
        Definition.GiverId = JohnnyFork2WayObject.GiverId;
        Definition.Counters.Add(new(Signed, max: 1) { Messages = [new(Id, JohnnyFork2WayObject.CloseSuppliesQuest)] });
        OnStart(new SetCounterQuestAction(Signed, 0));
    }

    protected override void End()
    {
        In(SceneName.Home);
        Step("Return", new LoadObjective(this, IsSearch: false), new CounterQuestCondition(Signed));
        Reward(experience: 400, gold: 5);
    }

    /// <summary>The goods lie in the place that the sheet names. Who has some of his own can hand them in at once.</summary>
    private void Fetch()
    {
        Step(AdventurerQuestsItemsSpawner.SpawnItem, new LoadObjective(this, IsSearch: true),
            On($"{Id}:{AdventurerQuestsItemsSpawner.SpawnItem}")).Or(new CounterQuestCondition(Signed));
        Step("Find", new LoadObjective(this, IsSearch: true),
            new TestQuestCondition(load => JohnnyFork2WayObject.DemandOf(load) is { } goods && QuestItems.Has([goods])))
            .Or(new CounterQuestCondition(Signed));
        if (Id != JohnnyFork2WayObject.quests[0]) return;
        foreach (var scene in Ferryman.Places) Furnish(scene, _ => new SceneObject("Johnny's goods").Add<JohnnyForkBoat2WayItemsSpawner>());
    }
}

/// <summary>Find what that load asks for, or hand it to Johnny.</summary>
internal sealed record LoadObjective(QuestStory Load, bool IsSearch) : Objective
{
    public ItemSet? Goods => JohnnyFork2WayObject.DemandOf(Load.Running);

    public override SceneName? NextPlace =>
        IsSearch && Enum.TryParse(Load.Running?.GetTag(JohnnyFork2WayObject.PlaceTag), out SceneName place) ? place : null;

    public override ItemSet[] Needs => !IsSearch && Goods is { } goods ? [goods] : [];

    public override Vector3? Target => IsSearch ? Hiding?.Position : World.Find<JohnnyFork2WayObject>()?.Position;

    /// <summary>What holds the goods in the open place.</summary>
    public BoxTrigger? Hiding => !IsSearch || Goods is not { } goods || NextPlace?.ToString() != Scenes.Active.Name ? null
        : AdventurerQuestsItemsSpawner.HolderOf((int)goods.item)?.boxTrigger;
}
