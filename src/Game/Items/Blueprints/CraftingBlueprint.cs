namespace Kestrin.Holdfast;

/// <summary>How something is made: what it takes, and what comes of it.</summary>
public sealed partial class CraftingBlueprint
{
    /// <summary>The line of its table, for whoever has to mend it.</summary>
    public (string File, int Line) WrittenAt { get; init; }

    /// <summary>The number under which it is stored that the blueprint was learned or found.</summary>
    public int _ID { get; init; }

    /// <summary>Shared by the tiers of one found design.</summary>
    public int _ID_group { get; init; }

    /// <summary>The blueprint's place in its category.</summary>
    public int ID { get; init; }

    /// <summary>A term. Without one it is called after what it makes.</summary>
    public string customName { get; set; } = "";
    public string customDescription { get; init; } = "";

    public ItemAmountRow[] requiredItems { get; init; } = [];

    /// <summary>The first is what the blueprint is for.</summary>
    public ItemAmountRow[] resultItems { get; init; } = [];

    /// <summary>The ways in which it can be laid into a grid.</summary>
    public CraftingBlueprintLayout[] blueprintLayouts { get; init; } = [];

    public StatRequirement[] usageRequirement { get; init; } = [];
    public CurrencyDecorator craftingCost { get; init; } = new();
    public float craftingTimeDuration { get; init; }
    public float successChanceFactor { get; init; } = 1;

    /// <summary>Each further piece of a batch takes the time of the one before, divided by this.</summary>
    public float craftingTimeSpeedupFactor { get; init; } = 1;

    /// <summary>Whether the blueprint is offered at all, whether or not the hero has spent points on it.</summary>
    public bool playerLearnedBlueprint { get; set; } = true;

    /// <summary>The level that learning it needs, and the points that it costs. One that costs none needs no learning.</summary>
    public int accessLevel { get; init; }
    public int accessPoints { get; init; }

    /// <summary>Whether the blueprint is listed only once it has been found.</summary>
    public bool isFinding { get; init; }

    /// <summary>Whether the blueprint is listed only once the found one with the same result has been found.</summary>
    public bool specialBlueprint { get; init; }

    /// <summary>Lower ones stand first in the book; 0 stands last.</summary>
    public int orderBy { get; init; }

    public bool useItemResultNameAndDescription => customName.Length == 0;
    public InventoryItemBase? resultItem => resultItems is [var first, ..] ? first.item : null;

    /// <summary>The key of what is built from it in the record of the home.</summary>
    public string name => storedName ?? (useItemResultNameAndDescription ? ResultNames : customName);

    private string ResultNames => field ??= string.Join(", ", resultItems.Select(row => row.item.name));

    public string nameLocalize => useItemResultNameAndDescription
        ? string.Join(", ", resultItems.Select(row => row.item.nameLocalize)) : Translations.Find(customName) ?? customName;

    public string description => useItemResultNameAndDescription ? resultItem?.description ?? "" : customDescription;

    public override string ToString() => name;
}

/// <summary>One way to lay a blueprint's items into a grid: a cell for each slot, row after row. A cell without an item asks for nothing.</summary>
public sealed record CraftingBlueprintLayout(ItemAmountRow?[] cells, bool enabled = true)
{
    /// <summary>The cells that ask for something.</summary>
    public (uint Slot, InventoryItemBase Item, uint Amount)[] Required { get; } =
        [.. cells.Index().Where(cell => cell.Item?.amount > 0).Select(cell => ((uint)cell.Index, cell.Item!.Value.item, cell.Item.Value.amount))];
}
