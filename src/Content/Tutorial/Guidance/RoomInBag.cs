namespace Tavrel.Content.Tutorial;

/// <summary>A full bag at a step that puts something into it.</summary>
internal static class RoomInBag
{
    /// <summary>It matters only this near to what is to go into the bag.</summary>
    private const float Close = 10;

    private static readonly Advice[] puttingAway = [TutorialScreen.Advice("PutAway", "PutAway")],
        makingRoom = [TutorialScreen.Advice("Stow", "PutAway"), TutorialScreen.Advice("Drop", "MakeRoom"), TutorialScreen.Advice("BagBtn", "Full")];

    public static Advice[] Hints => InventoryWindow.Instance?.Beside != null
        && InventoryManager.instance?.box is { isLoot: false, takesThings: true, window.isVisible: true } ? puttingAway : makingRoom;

    public static bool IsLackedFor(Objective? objective) => objective is Objective.Take or Objective.Search or Objective.Collect or Objective.Craft
        && !IsEnoughFor(objective) && (objective.Target is not { } thing || Targets.Away(thing) < Close);

    private static bool IsEnoughFor(Objective objective) => objective is Objective.Craft craft
        ? CraftingAdvice.HasRoomFor(craft.Item.item)
        : Array.TrueForAll(objective.Sought, static set => InventoryManager.CanAddItemLight(ItemManager.database[set.item]));
}
