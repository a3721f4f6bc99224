using Tavrel.Game.Items;

namespace Kestrin.Holdfast;

/// <summary>Every item of the game, and what items refer to. An item's id is its index; saves and quests rely on it.</summary>
public sealed class ItemDatabase
{
    private HeroStatDefinitions? hero;

    public InventoryItemBase[] items { get; init; } = [];
    public ItemRarity[] rarities { get; init; } = [];
    public ItemCategory[] categories { get; init; } = [];
    public StatDefinition[] statDefinitions { get; init; } = [];
    public EquipmentType[] equipmentTypes { get; init; } = [];
    public CurrencyDefinition[] currencies { get; init; } = [];

    /// <summary>By the numbers of <see cref="BlueprintCategory"/>; one that nobody has filled is none.</summary>
    public CraftingCategory?[] craftingCategories { get; init; } = [];

    public CraftingCategory? Crafting(BlueprintCategory category) => craftingCategories.ElementAtOrDefault((int)category);

    /// <summary>The stats that rules ask for by their meaning.</summary>
    public HeroStatDefinitions Hero => hero ??= new(statDefinitions);

    public InventoryItemBase this[ItemName name] => items[(int)name];

    public StatDefinition? Stat(string name) => Array.Find(statDefinitions, stat => stat.statName == name);
}

/// <summary>The number is the item's tier.</summary>
public sealed record ItemRarity(uint ID, string name, uint color, string? dropObject = null);

public sealed record ItemCategory(uint ID, string name, string? icon = null, float cooldownTime = 0)
{
    /// <summary>When anything of the kind was last used, in seconds of the scene.</summary>
    public float lastUsageTime { get; set; }
}

/// <param name="blockTypes">What can't be worn together with it.</param>
public sealed record EquipmentType(string name, EquipmentName equipmentName, string[] blockTypes);
