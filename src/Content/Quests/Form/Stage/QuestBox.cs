namespace Tavrel.Content.Quests;

/// <summary>A container that the place remembers like any other. It comes back, without its loot, while a step still needs what was in it.</summary>
internal sealed class QuestBox(QuestStory story, string name, Spot spot, string container, ItemSet[] items) : QuestThing(story, name, spot)
{
    private const float SameSpot = 1.5f;

    /// <summary>The term of what its quest calls it; without one, it has the name of its kind.</summary>
    private readonly string? ownName = story.TermIfAny(name + "/Name");

    /// <summary>The term of what he thinks who tries it before its step.</summary>
    private readonly string? locked = story.TermIfAny(name + "/Locked");

    public string Container => container;

    /// <summary>As it stands after a verb.</summary>
    public string Title => Translations.Format(ownName ?? Containers.ObjectName(container));

    public ItemSet[] Items => items;

    /// <summary>What it is, where that isn't one of the usual containers.</summary>
    public ContainerShape? Shape { get; private set; }

    /// <summary>Lies in it until it is first opened, in place of the usual loot: for a box that is spoken of before it can be opened.</summary>
    private ItemSet[] finds = [];

    private (ItemName Find, ItemName Other)? spare;

    private (ItemName Find, int Left)? worn;

    public QuestBox Holding(params ItemSet[] things)
    {
        finds = things;
        return this;
    }

    /// <summary>Whoever wears that find already has the other one instead.</summary>
    public QuestBox ForWhoeverWears(ItemName find, ItemName other)
    {
        spare = (find, other);
        return this;
    }

    /// <summary>This find is good for only so many more blows or shots until it is mended.</summary>
    public QuestBox Worn(ItemName find, int left)
    {
        worn = (find, left);
        return this;
    }

    /// <summary>What the hero will find in it.</summary>
    public IEnumerable<InventoryItemBase> Ahead => HasBeenOpened ? [] : finds.Select(static find => ItemManager.database[find.item]);

    /// <summary>Comes out of the ground or out of a pocket, so nobody has seen it before.</summary>
    public bool IsHidden { get; set; }

    public QuestBox LooksLike(ContainerShape shape)
    {
        Shape = shape;
        return this;
    }

    /// <summary>From then on the place remembers it.</summary>
    public bool HasBeenPut => Story.Running?.HasTag(FilledTag) == true;

    /// <summary>The quest hears of it half a second later, and by then the hero may have emptied it.</summary>
    public bool HasBeenOpened => Story.Running?.HasTag(OpenedTag) == true || Object?.GetInChildren<ContainerObject>() is { IsCheked: true };

    public override bool IsWanted => base.IsWanted || HasWhatHeLacks;

    public bool HasWhatHeLacks => Lacking.Any();

    /// <summary>Nothing of the quest's is left in it, since the hero wears it or has put it into his pocket.</summary>
    public bool IsEmptiedIntoHisPockets => HasBeenOpened && Object?.GetInChildren<BoxTrigger>() is { } box
        && Array.TrueForAll(items, set => OnHim(set.item) >= set.amount && !box.ExistItem((int)set.item));

    /// <summary>It is open before him, and what the quest has put into it still lies there.</summary>
    public bool IsLookedInto => InventoryManager.instance?.box is { Shown: { } open } window && Object?.GetInChildren<BoxTrigger>() == open
        && Array.Exists(items, set => window.Find((uint)set.item) != null);

    private string FilledTag => "Filled_" + Name;
    private string OpenedTag => "Opened_" + Name;

    private bool WasSearched => Story.Running?.Nodes.Exists(node =>
        node is { State: QuestNodeState.True, Objective: Objective.Search search } && search.Box == this) == true;

    /// <summary>A step waits for it to be searched, or for what it holds.</summary>
    private bool IsSought => Story.Running?.Nodes.Exists(node => node.State == QuestNodeState.Active
        && this == ((node.Objective as Objective.Search)?.Box ?? (node.Objective as Objective.Use)?.Source)) == true;

    /// <summary>A step sends the hero to look into it for the first time. What he has from elsewhere doesn't matter then.</summary>
    private bool IsYetToBeSearched => !HasBeenOpened && Story.Running?.Nodes.Exists(node =>
        node is { State: QuestNodeState.Active, Objective: Objective.Search search } && search.Box == this) == true;

    /// <summary>Whoever parts with such an item finds another one in it.</summary>
    public bool Replaces(ItemName item) => Array.Exists(items, set => set.item == item) && IsWantedNow(item);

    public override void Put()
    {
        base.Put();
        if (Object?.GetInChildren<BoxTrigger>() is not { } box) return;
        Dress(Object, box);
        if (HasBeenPut && !WasSearched && !HasBeenOpened)
        {
            foreach (var find in finds) box.FillUpTo(Choice(find, box));
            WearDown(box);
        }
        if (box.needSaveOnClose) return;
        foreach (var set in Lacking) box.FillUpTo(set);
        if (HasBeenOpened && box.IsEmpty) Object.GetInChildren<ContainerObject>()?.MarkSearched();
    }

    private void WearDown(BoxTrigger box)
    {
        if (worn is not { } used || box.items.FirstOrDefault(inside => inside?.ID == (uint)used.Find) is not { } piece) return;
        piece.durability = piece.MaxDurability - used.Left;
        box.saveableObject?.Save();
    }

    /// <summary>It is made once: what lies in the box already stays the one.</summary>
    private ItemSet Choice(ItemSet find, BoxTrigger box)
    {
        if (spare is not { } pair || pair.Find != find.item || box.ExistItem((int)pair.Find)) return find;
        return box.ExistItem((int)pair.Other) || InventoryManager.IsWorn((uint)pair.Find) ? new(pair.Other, find.amount) : find;
    }

    /// <summary>What the place has kept of it is still that thing when the quest is long done.</summary>
    public override void Retire()
    {
        if (Shape != null && Object == null && Spot.Find() is { } place && Kept(place) is { } old && old.GetInChildren<BoxTrigger>() is { } box)
            Dress(old, box);
        base.Retire();
    }

    protected override void OnUse()
    {
        Story.Running?.SetTag(OpenedTag, "1");
        base.OnUse();
    }

    protected override SceneObject? Make()
    {
        if ((PlaceAhead ?? Locate(Name)) is not { } place) return null;
        if (Kept(place) is { } restored) return restored;

        var made = Catalogue.Template(container)!.Copy(place, Euler.Of(Spot.Turn));
        made.Need<InteractionObject>().QuestName = Story.Id;
        made.Need<LocationSavingObject>().AssingID();
        if (Story.Running is { } quest && !HasBeenPut && made.GetInChildren<InventoryItemPercentageLootGenerator>() is { } loot)
        {
            quest.SetTag(FilledTag, "1");
            if (finds.Length > 0) return made;
            loot.GeneratorSettings = LootTables.ByHero(container, Atlas.IslandOf(made.Scene)).Current;
            loot.GenerateLoot();
        }
        return made;
    }

    protected override SceneObject? MakeAhead(Vector3 place)
    {
        if (IsHidden || HasBeenPut || (Shape ?? Catalogue.Template(container)?.Get<ContainerLook>()?.Shape) is not { } shape) return null;
        var closed = new SceneObject(Key + ", locked") { LocalPosition = place, LocalRotation = Euler.Of(Spot.Turn) };
        Containers.Close(closed, shape);
        closed.Answers("Verb/Try", ownName ?? Containers.ObjectName(container));
        closed.Add<NamesTheStepBefore>(say => say.Box = this);
        return closed;
    }

    private SceneObject? Kept(Vector3 place) => World.FindAll<InteractionObject>().Find(thing =>
        thing.QuestName == Story.Id && thing is ISaveable && Vector3.Distance(thing.Position, place) < SameSpot).OrNone()?.Object;

    private void Dress(SceneObject thing, BoxTrigger box)
    {
        if (Shape != null) thing.GetInChildren<ContainerLook>()?.Become(Shape);
        if (ownName == null) return;
        foreach (var part in thing.GetAllInChildren<InteractionObject>()) part.NameTerm = ownName;
        box.Title = char.ToUpperInvariant(Title[0]) + Title[1..];
    }

    /// <summary>Whoever tries it too early hears what he has to do first.</summary>
    private sealed class NamesTheStepBefore : EventOnApplyInteraction
    {
        public QuestBox Box = null!;

        public override void OnApply()
        {
            string? task = Box.Story.Running is { } quest ? WhereElse(quest) ?? TrackQuestHUDController.GetNextTask(quest) : null;
            Status.Instance?.AddQuestMessage(Translations.Fill(Translations.Format(Box.locked ?? (task == null ? "Quest/BoxWaits" : "Quest/BoxAhead")), ("task", task)));
        }
    }

    /// <summary>The box in which lies what the hero is asked for. The task alone would send him in a circle from one box to the next.</summary>
    private static string? WhereElse(Quest quest) =>
        quest.Nodes.Where(static node => node.State == QuestNodeState.Active).Select(static node => node.Objective).OfType<Objective.Use>()
            .FirstOrDefault(static use => use.Source != null && !QuestItems.AreAtHand(use.Items)) is { Source: { } box }
            ? Translations.Fill(Translations.Format("Quest/LookIn"), ("box", box.Title)) : null;

    /// <summary>How much of the item the step needs, be it as a part of something that is still to be made. The house is mended with whatever is left.</summary>
    private static int AskedBy(Objective objective, ItemName item)
    {
        if (objective is Objective.MendHouse && QuestItems.Count((int)item, withHome: true) > 0) return 0;
        ItemSet? made = (objective as Objective.Craft)?.Item ?? (objective as Objective.Build)?.Item;
        if (made is not { } goal) return objective.Needs.Where(set => set.item == item).Sum(static set => set.amount);
        bool isThere = QuestItems.Count((int)goal.item, withHome: true) + QuestBuildings.CountByResult(goal.item) >= goal.amount;
        if (isThere) return 0;
        int needed = goal.amount * ItemSources.Blueprints(goal.item, int.MaxValue).SelectMany(ItemSources.PartsOf)
            .Where(part => part.item == item).Select(static part => part.amount).DefaultIfEmpty().Max();
        return Math.Max(0, needed - (int)Workplaces.LaidIn(item));
    }

    /// <summary>What the hero lacks of its items, from the step that seeks it for as long as a step ahead asks for them.</summary>
    public IEnumerable<ItemSet> Lacking
    {
        get
        {
            foreach (var (item, amount) in items)
            {
                if (!IsWantedNow(item)) continue;
                if (IsYetToBeSearched)
                {
                    yield return new(item, amount);
                    continue;
                }
                int lacking = (HasBeenOpened ? StillAskedFor(item, amount) : amount) - (int)(HasBeenOpened && IsSought ? OnHim(item) : QuestItems.Count((int)item, withHome: !IsSought));
                if (lacking > 0) yield return new(item, lacking);
            }
        }
    }

    /// <summary>What he has already used up or handed over isn't asked for again.</summary>
    private int StillAskedFor(ItemName item, int amount)
    {
        var quest = Story.Running!;
        if (!IsSought) return Math.Min(amount, quest.Nodes.Where(node => IsAhead(quest, node.Id)).Select(static node => node.Objective).OfType<Objective>()
            .Sum(objective => AskedBy(objective, item)));
        var served = quest.Nodes.FindAll(node => node.Objective is Objective.Use use && use.Source == this);
        if (served.Count < 2) return amount;
        return Math.Min(amount, served.Where(node => node.State == QuestNodeState.Active || IsAhead(quest, node.Id))
            .SelectMany(static node => ((Objective.Use)node.Objective!).Items).Where(set => set.item == item).Sum(static set => set.amount));
    }

    /// <summary>In his bag, in his pocket, and worn.</summary>
    private static uint OnHim(ItemName item) => QuestItems.Count((int)item) + InventoryManager.CountInUse((uint)item);

    private bool IsWantedNow(ItemName item) => Story.Running is { State: QuestState.Active } quest && (IsSought || WasSearched
        && quest.Nodes.Exists(node => node.Objective is Objective objective && AskedBy(objective, item) > 0 && IsAhead(quest, node.Id)));
}
