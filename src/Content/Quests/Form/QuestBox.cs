namespace Tavrel.Content.Quests;

/// <summary>A container that the place remembers like any other. It comes back, without its loot, while a step still needs what was in it.</summary>
internal sealed class QuestBox(QuestStory story, string name, Spot spot, string container, ItemSet[] items) : QuestThing(story, name, spot)
{
    private const float SameSpot = 1.5f;

    /// <summary>The term of what its quest calls it; without one, it has the name of its kind.</summary>
    private readonly string? ownName = story.TermIfAny(name + "/Name");

    public string Container => container;

    /// <summary>As it stands after a verb.</summary>
    public string Title => Translations.Format(ownName ?? Containers.ObjectName(container));

    public ItemSet[] Items => items;

    /// <summary>From then on the place remembers it.</summary>
    public bool HasBeenPut => Story.Running?.HasTag(FilledTag) == true;

    public override bool IsWanted => base.IsWanted || HasWhatHeLacks;

    public bool HasWhatHeLacks => Missing().Any();

    private string FilledTag => "Filled_" + Name;

    private bool WasSearched => Story.Running?.Nodes.Exists(node =>
        node is { State: QuestNodeState.True, Objective: Objective.Search search } && search.Box == this) == true;

    /// <summary>A step waits for it to be searched, or for what it holds.</summary>
    private bool IsSought => Story.Running?.Nodes.Exists(node => node.State == QuestNodeState.Active
        && this == ((node.Objective as Objective.Search)?.Box ?? (node.Objective as Objective.Use)?.Source)) == true;

    /// <summary>Whoever parts with such an item finds another one in it.</summary>
    public bool Replaces(ItemName item) => Array.Exists(items, set => set.item == item) && IsWantedNow(item);

    public override void Put()
    {
        base.Put();
        if (Object?.GetInChildren<BoxTrigger>() is not { } box) return;
        if (ownName != null) Label(box, ownName);
        if (box.needSaveOnClose) return;
        foreach (var set in Missing()) box.FillUpTo(set);
    }

    protected override SceneObject? Make()
    {
        if (Locate(Name) is not { } place) return null;
        var restored = World.FindAll<InteractionObject>().Find(thing =>
            thing.QuestName == Story.Id && thing is ISaveable && Vector3.Distance(thing.Position, place) < SameSpot);
        if (restored != null) return restored.Object;

        var made = Catalogue.Template(container)!.Copy(place, Euler.Of(Spot.Turn));
        made.Need<InteractionObject>().QuestName = Story.Id;
        made.Need<LocationSavingObject>().AssingID();
        if (Story.Running is { } quest && !HasBeenPut && made.GetInChildren<InventoryItemPercentageLootGenerator>() is { } loot)
        {
            quest.SetTag(FilledTag, "1");
            loot.GeneratorSettings = LootTables.ByHero(container, Atlas.IslandOf(made.Scene)).Current;
            loot.GenerateLoot();
        }
        return made;
    }

    private void Label(BoxTrigger box, string term)
    {
        foreach (var thing in Object!.GetAllInChildren<InteractionObject>()) thing.NameTerm = term;
        box.Title = char.ToUpperInvariant(Title[0]) + Title[1..];
    }

    /// <summary>Whether the step needs the item, be it as a part of something that is still to be made.</summary>
    private static bool AsksFor(Objective objective, ItemName item)
    {
        ItemSet? made = (objective as Objective.Craft)?.Item ?? (objective as Objective.Build)?.Item;
        if (made is not { } goal) return objective.Needs.Any(set => set.item == item);
        bool isThere = QuestItems.Count((int)goal.item, withHome: true) + QuestBuildings.CountByResult(goal.item) >= goal.amount;
        return !isThere && ItemSources.Blueprints(goal.item, int.MaxValue).SelectMany(ItemSources.PartsOf).Any(part => part.item == item);
    }

    /// <summary>What the hero lacks of its items, from the step that seeks it for as long as a step ahead asks for them.</summary>
    private IEnumerable<ItemSet> Missing()
    {
        foreach (var (item, amount) in items)
        {
            if (!IsWantedNow(item)) continue;
            int lacking = amount - (int)QuestItems.Count((int)item, withHome: !IsSought);
            if (lacking > 0) yield return new(item, lacking);
        }
    }

    private bool IsWantedNow(ItemName item) => Story.Running is { State: QuestState.Active } quest && (IsSought || WasSearched
        && quest.Nodes.Exists(node => node.Objective is Objective objective && AsksFor(objective, item) && IsAhead(quest, node.Id)));
}
