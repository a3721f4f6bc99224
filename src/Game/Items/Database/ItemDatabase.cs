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
