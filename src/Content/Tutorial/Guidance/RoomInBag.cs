namespace Tavrel.Content.Tutorial;

/// <summary>A full bag at a step that puts something into it.</summary>
internal static class RoomInBag
{
    /// <summary>It matters only this near to what is to go into the bag.</summary>
    private const float Close = 10;

    /// <summary>Whoever sets out with no more free slots than that is soon done finding things.</summary>
    private const int Little = 2;

    private static readonly Advice[] puttingAway = [TutorialScreen.News("PutAway", "PutAway")],
        binning = [TutorialScreen.News("Stow", "MakeRoom"), TutorialScreen.News("BagBtn", "Full")],
        stowing = [TutorialScreen.News("Stow", "PutAway"), binning[1]], unloading = [stowing[0], TutorialScreen.News("BagBtn", "Unload")], inBag = [stowing[0]];

    public static Advice[] Hints => InventoryManager.instance?.box switch
    {
        { isLoot: false, window.isVisible: true, CanPutAway: true } when InventoryWindow.Instance?.Beside != null => puttingAway,
        { CanStow: true } => stowing,
        _ => binning,
    };

    /// <summary>
    /// For a hero whose way leads out of his home, unless it is to somebody who buys what he brings. The button in the bag stays ringed; what stands
    /// beside the view is for whoever hasn't read it, and covers no window.
    /// </summary>
    public static Advice[] BeforeATrip(bool isRead) => !IsFullForATrip ? [] : isRead || Controls.IsInWindow ? inBag : unloading;

    private static bool IsFullForATrip =>
        InventoryManager.GetCountEmptySlotsInventory() <= Little && InventoryManager.instance?.box is { CanStow: true } && !QuestBook.HasHimSell;

    public static bool IsLackedFor(Objective? objective) => objective is Objective.Take or Objective.Search or Objective.Collect or Objective.Craft
        && !IsEnoughFor(objective) && (objective.Target is not { } thing || Targets.Away(thing) < Close);

    private static bool IsEnoughFor(Objective objective)
    {
        if (objective is Objective.Craft craft) return CraftingAdvice.HasRoomFor(craft.Item.item);
        int lacking = objective.Sought.Count(static set => !InventoryManager.CanAddItemLight(ItemManager.database[set.item]));
        return lacking == 0 || objective switch
        {
            Objective.Take take => InventoryManager.instance!.box!.WouldMakeRoom(take.Box, lacking),
            Objective.Search search => InventoryManager.instance!.box!.WouldMakeRoom(search.Box.Object?.GetInChildren<BoxTrigger>(), lacking),
            _ => false,
        };
    }
}
