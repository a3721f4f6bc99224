namespace Kestrin.Holdfast;

/// <summary>How something is made: what it takes, and what comes of it.</summary>
public sealed class CraftingBlueprint
{
    /// <summary>By which learned blueprints are stored.</summary>
    public int _ID { get; init; }
    public string name { get; init; } = "";
    public string description { get; init; } = "";
    public ItemAmountRow[] requiredItems { get; init; } = [];

    /// <summary>The first is what the blueprint is for.</summary>
    public ItemAmountRow[] resultItems { get; init; } = [];

    /// <summary>Of a building.</summary>
    public int level { get; init; }

    /// <summary>It stands in the hero's book, whether he has spent points on it or not.</summary>
    public bool playerLearnedBlueprint { get; set; } = true;

    /// <summary>The level that learning it needs, and the points that it costs. One that costs none needs no learning.</summary>
    public int accessLevel { get; init; }
    public int accessPoints { get; init; }

    public override string ToString() => name;
}

/// <summary>The blueprints of one bench or one page of the book.</summary>
public sealed class CraftingCategory
{
    public string name { get; init; } = "";
    public string? icon { get; init; }
    public CraftingBlueprint[] blueprints { get; init; } = [];
}

/// <summary>Where the categories stand in the database.</summary>
public enum BlueprintCategory
{
    Weapons = 0, Clothes = 1, Resources = 3, Furniture = 5, Building = 6, Mechanism = 7, Trader = 9, CarpetWeavingMachine = 34, HomeFurniture = 35,
}
