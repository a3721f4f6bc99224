namespace Tavrel.Content.Quests;

/// <summary>What the hero is to have, make, mend and use.</summary>
internal abstract partial record Objective
{
    private static bool IsShortOf(ItemSet set) => QuestItems.Count((int)set.item, withHome: true) < set.amount;

    /// <summary>Where it is picked or found here, or else the box that hands it out.</summary>
    private static Vector3? SourceOf(ItemName item, string? preferred = null) =>
        Workplaces.SourceOf(item, preferred) ?? HomeStock.Handout((uint)item)?.Position;

    /// <summary>Mend the piece of the house that has that unique name.</summary>
    public sealed record Mend(string PieceName, ItemSet[] Items) : Objective
    {
        public SceneObject? Piece =>
            BuildingAssistant.Instance?.buildedItemsGO.FirstOrDefault(built => built.buildingItem.uniqueName == PieceName)?.buildingItemGO;

        public override ItemSet[] Needs => Items;
        public override Vector3? Target => Piece?.Position;
    }

    /// <summary>Any part of the house, in its repair window.</summary>
    public sealed record MendHouse(ItemSet[] Items) : Objective
    {
        public override ItemSet[] Needs => Items;
    }

    public sealed record Collect(ItemSet[] Items) : Objective
    {
        /// <summary>Where the step's words say that it is found. That place is starred on the world map while he has too few.</summary>
        public (ItemName Item, SceneName Place)[] FoundIn { get; init; } = [];

        /// <summary>The name of the things of which the step's words speak. While one of them is here, nothing else that gives the item is shown.</summary>
        public string? From { get; init; }

        /// <summary>With this, a script hides the item in a box of the place. The mark is on that box, and here while no box holds it.</summary>
        public Spot? NeededAt { get; init; }

        public override ItemSet[] Needs => Items;
        public override bool IsHad => QuestItems.Serve(Items, withHome: true);
        public override bool IsBeingMade => Array.Find(Items, IsShortOf) is { } next && Workplaces.IsMaking(next.item);

        public override Vector3? Target => NeededAt is not { } spot ? Nearest(item => SourceOf(item) == null && !IsFoundAfar(item) ? Workplaces.BenchFor(item) : null)
            : World.FindAll<ContainerObject>().Find(box => box.boxTrigger?.ExistItem((int)Items[0].item) == true)?.Position ?? spot.Find();

        /// <summary>Nobody is sent elsewhere for what grows here too.</summary>
        public override SceneName? NextPlace
        {
            get
            {
                foreach (var (item, place) in FoundIn)
                    if (Array.Exists(Items, set => set.item == item && IsShortOf(set)))
                        return SourceOf(item) == null ? place : null;
                return null;
            }
        }

        public override Vector3? OneOfMany => NeededAt == null ? Nearest(SourceOf) : null;

        /// <summary>The box from which he is to take what no longer grows here.</summary>
        public BoxTrigger? BoxInstead =>
            Array.Find(Items, IsShortOf) is { } next && Workplaces.SourceOf(next.item) == null ? HomeStock.Handout((uint)next.item) : null;

        private Vector3? SourceOf(ItemName item) => SourceOf(item, From);

        /// <summary>For the first item that he has too few of and that can be had here.</summary>
        private Vector3? Nearest(Func<ItemName, Vector3?> find)
        {
            foreach (var set in Items)
                if (IsShortOf(set) && find(set.item) is { } place) return place;
            return null;
        }

        /// <summary>A bench that could grow it too would lead him away from there.</summary>
        private bool IsFoundAfar(ItemName item) => Array.Exists(FoundIn, way => way.Item == item && way.Place != SceneName.Home);
    }

    public sealed record Craft(ItemSet Item) : Objective
    {
        private ItemSet[]? parts;

        public override Vector3? Target => Workplaces.BenchFor(Item.item);

        /// <summary>The nearest of what gives him a part that he has nowhere.</summary>
        public override Vector3? OneOfMany
        {
            get
            {
                foreach (var part in parts ??= PartsOf(Item.item))
                    if (IsShortOf(part) && Workplaces.LaidIn(part.item) < part.amount && SourceOf(part.item) is { } place) return place;
                return null;
            }
        }

        public override bool IsBeingMade => Workplaces.IsMaking(Item.item);
        public override bool HasToWait => base.HasToWait || Workplaces.IsBeyondHisLevel(Item.item);
        public override SceneName? NextPlace => AreItsPartsAtHome ? SceneName.Home : null;

        /// <summary>He is elsewhere, and what he lacks for it lies in his boxes.</summary>
        private bool AreItsPartsAtHome => Scenes.Active.Name != nameof(SceneName.Home)
            && Array.Exists(parts ??= PartsOf(Item.item), static part => QuestItems.Count((int)part.item) < part.amount)
            && Array.TrueForAll(parts, static part => QuestItems.Count((int)part.item, withHome: true) >= part.amount);

        /// <summary>What one takes; nothing for what no blueprint makes.</summary>
        public static ItemSet[] PartsOf(ItemName item) =>
            ItemSources.Blueprints(item, int.MaxValue).FirstOrDefault() is { } plan ? ItemSources.PartsOf(plan) : [];
    }

    /// <summary>Pick, fell or mine it with his own hands. What he has already doesn't count.</summary>
    public sealed record Gather(ItemSet Item) : Objective
    {
        public override Vector3? OneOfMany => Workplaces.SourceOf(Item.item);
    }

    /// <summary>Take so many apart.</summary>
    public sealed record Strip(ItemSet Item) : Objective
    {
        public override ItemSet[] Needs => [Item];
        public override Vector3? Target => Workplaces.DeskFor(TableType.Disassemble);
    }

    public sealed record Build(ItemSet Item) : Objective
    {
        /// <summary>Where its words say that it is to stand.</summary>
        public Spot? Site { get; init; }

        public override bool HasToWait => base.HasToWait || QuestItems.Count((int)Item.item) == 0 && Workplaces.IsBeyondHisLevel(Item.item);
    }

    /// <summary>Put on, eat, drink or apply.</summary>
    public sealed record Apply(ItemName Item) : Objective
    {
        public override ItemSet[] Needs => [Item];
    }

    /// <summary>Lay an item into a bench at home.</summary>
    public sealed record Feed(BlueprintCategory Bench, ItemName Item) : Objective
    {
        public override ItemSet[] Needs => [Item];
        public override Vector3? Target => Workplaces.Bench(Bench);
    }

    /// <summary>Lay its parts into the window of the mechanism whose object has that name, and finish it.</summary>
    /// <param name="Result">What its blueprint makes.</param>
    public record Assemble(string ObjectName, ItemName Result) : Objective
    {
        /// <summary>Where the mark stands until the object is there.</summary>
        public Spot? Site { get; init; }

        public override Spot? Destination => Site;
        public override Vector3? Target => World.FindObject(ObjectName)?.Position ?? base.Target;

        public override ItemSet[] Needs =>
        [
            .. ItemSources.PartsOf(ItemSources.Blueprints(Result, int.MaxValue).Single()).GroupBy(part => part.item)
                .Select(parts => new ItemSet(parts.Key, parts.Sum(part => part.amount))),
        ];
    }
}
