/*
 * Works the crafting benches and desks at home through their windows. RunBench lays parts into a
 * bench and either waits for each piece or leaves it at work; StartDesk sets a desk going and
 * leaves. Work left behind is entered in loads by NoteLoad, with the time when it will be ready,
 * and Unload later waits for that time, opens the bench and takes the product out. OpenBench finds
 * the bench that stands now, even if it has been upgraded since.
 */
using Tavrel.Content.Tests.Story;

namespace Tavrel.Content.Tests.Playing;

/// <summary>At the open bench or desk: laying in, waiting or leaving, and taking out.</summary>
internal sealed partial class Newcomer
{
    /// <summary>The benches that he has left at work, each under its first tier.</summary>
    private readonly Dictionary<Bench, Load> loads = [];

    /// <summary>
    /// Ready is an estimate from the crafting time, not something read from the bench.
    /// </summary>
    private sealed record Load(ItemSet Makes, DateTime Ready);

    private static CraftingWindowLayout Slots => InventoryManager.instance!.craftingLayout!;

    /// <summary>Empties the benches that have finished.</summary>
    /// <returns>Whether there was any.</returns>
    private bool UnloadFinished() => loads.Keys.ToArray().Count(bench => loads[bench].Ready <= TrustedClock.Now && Unload(bench)) > 0;

    /// <summary>Waits for the end of its work, if need be.</summary>
    private bool Unload(Bench bench)
    {
        // Needs an entry in loads for this bench; the lookup below fails without one.
        if (!GetReadyToWork()) return false;
        // Loads are kept under the first tier, so an upgrade in the meantime doesn't lose them.
        bench = FirstTier(bench);
        using (Ledger!.Spend(Expense.Waiting))
            Linger((float)(loads[bench].Ready - TrustedClock.Now).TotalSeconds, () => false);
        if (!OpenBench(bench, () => bench.IsDesk ? Book.window.isVisible : Slots.window.isVisible)) return false;
        // Removed only once the window is open; if it can't be opened, the load stays noted for
        // another try.
        loads.Remove(bench);
        if (bench.IsDesk)
        {
            if (Book.offer.Action == CraftAction.PickUp) game.Press(GameKeys.TakeAll);
            CloseBook();
            Tend();
        }
        else
        {
            ClearBench();
            CloseBag();
        }
        return true;
    }

    /// <summary>Opens that bench, or the higher one that it has become.</summary>
    private bool OpenBench(Bench bench, Func<bool> isOpen)
    {
        // If this tier isn't standing, it climbs to the next until one is found. Some tier has to
        // stand, since there is no next level to follow past the last.
        var built = Builder.buildedItemsGO.Find(built => built.buildingItem.BuildingInventoryItem.resultItem!.ID == (uint)bench.Item);
        if (built == null) return OpenBench(Benches.Of((ItemName)UpgradeDialog.NextLevel((int)bench.Item)!.resultItem!.ID), isOpen);
        return OpenAtHome(built.buildingItemGO.GetInChildren<InteractionObject>()!, isOpen);
    }

    private bool OpenAtHome(InteractionObject thing, Func<bool> isOpen)
    {
        // The first try may be cut short on the way, so there is a second.
        for (int tries = 0; tries < 2 && !isOpen() && !Hero.IsDead; tries++) UseOn(thing, isOpen);
        if (!isOpen()) Diary.Note($"can't open {thing.Prompt} at {thing.Position:0.0}");
        game.Wait(0.4f);
        return isOpen();
    }

    /// <param name="leaves">It works on alone, through all that he has laid in.</param>
    private bool RunBench(Bench bench, CraftingBlueprint recipe, int runs, bool leaves)
    {
        if (!OpenBench(bench, () => Slots.window.isVisible)) return false;
        var grid = Slots.mainItemsCollection;
        var made = Slots.storeRewardUIItemsInCollection;
        var cells = recipe.blueprintLayouts[0].Required.Reverse().ToArray();
        uint Laid(uint slot) => grid[slot].item?.currentStackSize ?? 0;
        // Leftovers in the grid would count as laid parts or spoil the recipe.
        ClearBench();
        for (; runs > 0 && Slots.window.isVisible; runs--)
        {
            // Leaving, he lays in parts for the runs still to do, but no more than one full stack
            // a cell: 10 runs of 2 with a stack limit of 15 aim at 15, not 20. Three drags at
            // most, as LayInto does nothing when the part has run out.
            foreach (var (slot, part, amount) in cells)
                for (int stacks = 0; stacks < 3 && Laid(slot) < Math.Min(amount * (leaves ? runs : 1), part.maxStackSize); stacks++)
                    LayInto(slot, part.ID);
            if (leaves && Slots.bench is { isCrafting: true })
            {
                // The scarcest cell sets the number of runs: 15 laid at 2 each and 10 at 1 each
                // make 7.
                NoteLoad(bench, recipe, (int)cells.Min(cell => Laid(cell.Item1) / cell.Item3));
                CloseBag();
                return true;
            }
            // Within ends the wait 5 seconds after the crafting time, so a bench that makes
            // nothing leads to the break below instead of an endless wait.
            using (Ledger!.Spend(Expense.Waiting))
                Keep(() => { }, Within(recipe.craftingTimeDuration + 5, () => made.Held.Any() || !IsBagOpen || IsHunted), float.MaxValue, "waiting");
            if (!made.Held.Any()) break;
            game.Press(GameKeys.TakeAll);
        }
        if (runs > 0) Diary.Note($"the bench doesn't work, with {List(grid.Held)}");
        ClearBench();
        CloseBag();
        return runs == 0;
    }

    /// <summary>
    /// Two seconds are added as a margin: 7 runs of 30 seconds are ready after 212.
    /// </summary>
    private void NoteLoad(Bench bench, CraftingBlueprint recipe, int runs) => loads[FirstTier(bench)] =
        new(((ItemName)recipe.resultItem!.ID, runs * (int)recipe.resultItems[0].amount),
            TrustedClock.Now.AddSeconds(runs * recipe.craftingTimeDuration + 2));

    private void ClearBench()
    {
        if (Slots.window.isVisible && Slots.storeRewardUIItemsInCollection.Held.Any()) game.Press(GameKeys.TakeAll);
        // Copied first, because taking a stack out changes the collection that is being walked.
        // Stack indexes start at 0, slot names at 1.
        foreach (var stack in Slots.window.isVisible ? Slots.mainItemsCollection.Held.ToArray() : [])
        {
            game.Wait(0.4f);
            game.Do($"double Grid/Slot {stack.index + 1}");
        }
    }

    /// <summary>
    /// His bag comes before the boxes. A slot in the boxes is scrolled into view first, since the
    /// drag needs it on screen.
    /// </summary>
    private void LayInto(uint slot, uint id)
    {
        if (Bag.Find(id) is { } carried) game.Do($"drag {SlotOf(carried)} to Grid/Slot {slot + 1}");
        else if (Slots.craftFromBox.Find(id) is { } stored)
        {
            var boxes = World.FindAll<ScrollView>().Find(view => view.Name == "Boxes")!;
            boxes.Show(boxes.Object.FindDescendant($"Slot {stored.index + 1}")!.Area());
            game.Wait(0.5f);
            game.Do($"drag Boxes/Slot {stored.index + 1} to Grid/Slot {slot + 1}");
        }
    }

    private bool StartDesk(Bench desk, CraftingBlueprint recipe)
    {
        if (!OpenBench(desk, () => Book.window.isVisible)) return false;
        // A finished piece has to be taken out before the desk offers to make another.
        if (Book.offer.Action == CraftAction.PickUp) game.Press(GameKeys.TakeAll);
        if (Book.offer.Action != CraftAction.SpeedUp)
        {
            game.Choose((ItemName)recipe.resultItem!.ID);
            game.Click("Details/Assemble");
        }
        // The offer to speed up appears only while the desk is working, so it serves as proof that
        // the click took effect.
        bool isAtWork = Book.offer.Action == CraftAction.SpeedUp;
        if (isAtWork) NoteLoad(desk, recipe, runs: 1);
        else Diary.Note($"the desk doesn't work: {Book.offer}");
        CloseBook();
        return isAtWork;
    }

    private void CloseBook()
    {
        // One press may shut only a window on top of the book, hence up to three.
        for (int windows = 0; windows < 3 && Book.window.isVisible; windows++) game.Press(Key.Escape);
    }
}
