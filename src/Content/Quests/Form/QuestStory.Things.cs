namespace Tavrel.Content.Quests;

/// <summary>What a quest puts into places, and what it pays.</summary>
internal abstract partial class QuestStory
{
    private readonly List<QuestContent> rewardIcons = [];

    public List<(SceneName Scene, Action<Site> Add)> Furnishings { get; } = [];

    /// <summary>Somebody to talk to. When no step waits for a talk, he says name/Idle/1….</summary>
    protected QuestPerson Person(TypeCharacter who, Spot spot, Bearing? bearing = null, string? name = null) =>
        Keep(new QuestPerson(this, name ?? who.ToString(), spot, who, bearing));

    /// <summary>That person as a follower. In steps before his escort he only stands there.</summary>
    protected QuestCompanion Companion(QuestPerson person)
    {
        person.Vanishes = true;
        return Keep(new QuestCompanion(this, person.Name, person.Spot, Followers.Key(person.Who), Role.Of(person.Who).NameKey, person));
    }

    /// <summary>Marina's dog, as a follower.</summary>
    protected QuestCompanion Postman(Spot spot) => Keep(new QuestCompanion(this, "Postman", spot, Followers.Postman, "Postman"));

    /// <summary>Something to use, called name/Name.</summary>
    /// <param name="verb">A term, such as Verb/Read.</param>
    /// <param name="seconds">How long using it takes.</param>
    protected QuestProp Prop(string name, Model model, Spot spot, string verb = "Verb/Search", float seconds = 0) =>
        Keep(new QuestProp(this, name, spot, model, verb, seconds));

    /// <summary>Something that a step wants him to take along, called name/Name. It is gone then.</summary>
    protected QuestProp Takeable(string name, Model model, Spot spot, float seconds = 0)
    {
        var thing = Prop(name, model, spot, "Verb/Take", seconds);
        thing.Vanishes = true;
        return thing;
    }

    /// <summary>Something to pick up, called name/Name. He takes all of it or, with a full bag, nothing.</summary>
    protected QuestThing LeftLying(string name, Model model, Spot spot, params ItemSet[] items) =>
        Keep(new QuestFind(this, name, spot, model, items));

    /// <summary>A heap of sand, called name/Name, that sinks while it is dug away.</summary>
    protected QuestThing Heap(string name, Spot spot) => Keep(new QuestHeap(this, name, spot));

    /// <summary>
    /// Something or somebody usable that the place or a script has put there, by the name of its object. Between steps he says name/Idle/1….
    /// </summary>
    protected QuestThing Resident(string objectName)
    {
        Lines(objectName + "/Idle");
        return Keep(new QuestResident(this, objectName, At(objectName)));
    }

    /// <summary>A container with its usual loot and these items. Whatever of them is lost before it is handed over lies in it again.</summary>
    /// <param name="container">One of <see cref="Containers"/>.</param>
    protected QuestBox Box(string name, string container, Spot spot, params ItemSet[] items) =>
        Keep(new QuestBox(this, name, spot, container, items));

    /// <summary>Only to be looked at. It is there from the first step that names it in <see cref="Step.With"/> to the last.</summary>
    protected Staged Scenery(Model model, params Spot[] spots) => Keep(new QuestScenery(this, model, spots));

    /// <summary>Footprints along these spots, east and north.</summary>
    protected Staged Footprints(params (float X, float Z)[] way) => Footprints(QuestMarks.Footprint, way);

    protected Staged Footprints(Model print, params (float X, float Z)[] way) =>
        Keep(new QuestTrail(this, print, [.. way.Select(spot => At(spot.X, spot.Z))]));

    /// <summary>Piece after piece in straight lines between these spots.</summary>
    protected Staged Laid(Model piece, params (float X, float Z)[] way) =>
        Scenery(piece, [.. QuestMarks.Pieces(way).Select(place => At(place.X, place.Z, place.Turn))]);

    /// <summary>Builds something into the place whenever it is built, whatever the quest's state: the objects of a scene script.</summary>
    protected void Furnish(SceneName scene, Action<Site> add) => Furnishings.Add((scene, add));

    /// <summary>Paid once, when the quest succeeds.</summary>
    protected void Reward(int experience, int gold = 0, params ItemSet[] items)
    {
        OnSuccess(new HeroExperienceQuestAction(experience));
        rewardIcons.Add(new IconContent("level-up", experience, "Quest/Experience"));
        if (gold > 0)
        {
            OnSuccess(new CoinsQuestAction(gold));
            rewardIcons.Add(new ItemIconContent(ItemName.Resources_Gold, gold));
        }
        foreach (var (item, amount) in items)
        {
            OnSuccess(item switch
            {
                ItemName.Resources_Cap => new CapsQuestAction(amount),
                ItemName.Resources_Credit => new CreditsQuestAction(amount),
                _ => new HoldfastItemQuestAction(item, amount),
            });
            rewardIcons.Add(new ItemIconContent(item, amount));
        }
    }

    /// <summary>Shown among the rewards. Somebody else pays it, and how much depends on the running quest.</summary>
    protected void Promise(ItemName item, Func<Quest, int> amount) => rewardIcons.Add(new ItemIconContent(item, 1) { Promised = amount });

    /// <summary>Wears out an item that the hero has just been given.</summary>
    /// <param name="share">Of its life: 1 is worn out.</param>
    protected static QuestAction Wear(ItemName item, float share) => new CallQuestAction(_ =>
    {
        if (InventoryManager.Find((uint)item) is { } piece) piece.durability = (int)(piece.MaxDurability * share);
    });

    protected void OnStart(params QuestAction[] actions) => Definition[QuestState.Active].Actions.AddRange(actions);

    protected void OnSuccess(params QuestAction[] actions) => Definition[QuestState.Successful].Actions.AddRange(actions);

    protected T Keep<T>(T thing) where T : Staged
    {
        Things.Add(thing);
        return thing;
    }

    /// <summary>On the last node, so that it stands below the objectives, and alone once it has been paid.</summary>
    private void ShowReward(QuestNode success)
    {
        if (rewardIcons.Count == 0) return;
        foreach (var state in (QuestNodeState[])[QuestNodeState.Inactive, QuestNodeState.True])
            success[state].Journal.AddRange([new HeadingContent("Quest/Reward"), .. rewardIcons]);
    }
}

/// <summary>An item's own picture and name, looked up when it is shown.</summary>
internal sealed class ItemIconContent(ItemName item, int count) : IconContent(null, count, $"Items_Name/Item_{(int)item}")
{
    /// <summary>What it comes to for a quest that runs.</summary>
    public Func<Quest, int>? Promised { get; init; }

    public override string? Picture => ItemManager.database[item].icon;
    public override int Count => Promised != null && Quest is { } running ? Promised(running) : base.Count;
}
