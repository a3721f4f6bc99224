namespace Tavrel.Content.Tests.Playing;

/// <summary>The book and the benches, by clicks.</summary>
internal sealed partial class Playthrough
{
    public static CraftingWindowStandard Book => InventoryManager.instance!.craftingStandard!;

    /// <summary>Opens the book, learns the blueprint if need be, makes it and closes the book. The parts must be there.</summary>
    /// <param name="isDisturbed">Then he leaves off.</param>
    public void Craft(ItemName name, int times = 1, Func<bool>? isDisturbed = null)
    {
        Press(GameKeys.Blueprints);
        Click("Pages/" + Book.craftingCategories.First(page => Book.Page(page).Any(plan => plan.resultItem!.ID == (uint)name)).name);
        Choose(name);
        Wait(.4f); // what learning costs is seen first
        if (Book.offer.Action == CraftAction.Learn) Press(GameKeys.TakeAll);
        for (int made = 0; made < times && isDisturbed?.Invoke() != true && (made == 0 || Book.offer.Action == CraftAction.Craft); made++)
        {
            Press(GameKeys.TakeAll);
            Assert.True(Book.progressContainer.isCrafting,
                $"{name} is not being made ({made} of {times} are): {Book.offer}, parts: {Book.HasPartsFor(Book.currentBlueprint!, 1)}, room: {Book.HasRoomFor(Book.currentBlueprint!)}");
            Until(() => !Book.progressContainer.isCrafting || isDisturbed?.Invoke() == true, 400);
            if (made + 1 < times) Wait(.2f);
        }
        if (isDisturbed?.Invoke() != true) Press(Key.Escape);
    }

    /// <summary>Its cell in the open book or at the open desk, which may have to be scrolled to.</summary>
    public void Choose(ItemName name)
    {
        Step();
        var cell = World.Find<BookCells>()!.Object.FindDescendant(name.ToString())!.Area();
        cell.Object.GetInParent<ScrollView>()!.Show(cell);
        Wait(.4f);
        Click(name.ToString());
    }

    /// <summary>At the open bench: sends each from the bag or the boxes into the grid.</summary>
    public void Lay(params ItemName[] names)
    {
        foreach (var name in names)
        {
            var stack = InventoryManager.Find((uint)name);
            uint slot = (stack ?? InventoryManager.instance!.craftingLayout!.craftFromBox.Find((uint)name)!).index + 1;
            Wait(.4f);
            Do($"double {(stack is null ? "Boxes" : "Inventory")}/Slot {slot}");
        }
    }
}
