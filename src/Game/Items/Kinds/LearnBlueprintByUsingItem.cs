namespace Kestrin.Holdfast;

/// <summary>Stands beside a consumable that teaches how something is made.</summary>
public sealed class LearnBlueprintByUsingItem : Component
{
    /// <summary>The item that can be made afterwards. Among the found blueprints there is exactly one for it.</summary>
    public ItemName teaches;

    /// <summary>How many pieces of the plan it takes.</summary>
    public uint blueprintCount = 1;

    public CraftingBlueprint? blueprint => ItemManager.database.Crafting(BlueprintCategory.Found)?.Making((uint)teaches);
}
