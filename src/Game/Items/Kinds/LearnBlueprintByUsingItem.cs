namespace Kestrin.Holdfast;

/// <summary>Stands beside a consumable that teaches how something is made.</summary>
public sealed class LearnBlueprintByUsingItem : Component
{
    /// <summary>The item that can be made afterwards. Its blueprint is found where it stands in the database.</summary>
    public ItemName teaches;

    /// <summary>How many pieces of the plan it takes.</summary>
    public uint blueprintCount = 1;

    public CraftingBlueprint? blueprint => ItemManager.database.craftingCategories
        .SelectMany(category => category?.blueprints ?? [])
        .FirstOrDefault(blueprint => blueprint.resultItems is [var first, ..] && first.item.ID == (uint)teaches);
}
