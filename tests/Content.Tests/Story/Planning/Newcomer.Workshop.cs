/*
 * Works through the jobs of a bill in order, each by hand, at a bench, at a desk, or by putting up
 * or upgrading furniture. Carry raises the shared errands table for as long as the work lasts, and
 * Do picks the way for each job after checking place, bag space and materials. RunBench, RunDesk
 * and Install open furniture through OpenBench, drive its window with keys and clicks, and judge
 * success by what the game shows afterwards. A false from any of them ends the bill at that job.
 */
using Tavrel.Content.Tests.Story;
using Cell = Tavrel.Game.Building.Cell;

namespace Tavrel.Content.Tests.FirstHour;

/// <summary>The work of a <see cref="Bill"/>: in the book, at benches and at desks, which he puts up and upgrades.</summary>
internal sealed partial class Newcomer
{
    private static BuildingAssistant Builder => BuildingAssistant.Instance!;

    /// <returns>Whether all its jobs are done.</returns>
    private bool Carry(Bill bill)
    {
        // For each taken item, errands holds the number owned plus what these jobs will make: with
        // 3 owned and a job of 2 runs yielding 5 each, that is 13. It is a copy, so putting the
        // old table back drops these entries.
        var before = errands;
        errands = new(before);
        foreach (var item in bill.Taken.Keys) errands[item] = Owned(item) + bill.Jobs.Sum(job => Output(job, item));
        // TrueForAll stops at the first job that fails, so later jobs, which may need its product,
        // aren't tried.
        bool isDone = bill.Jobs.TrueForAll(Do);
        errands = before;
        return isDone;

        static int Output(Job job, ItemName item) => job.Recipe?.resultItem!.ID == (uint)item ? job.Runs * (int)job.Recipe.resultItems[0].amount : 0;
    }

    private bool Do(Job job)
    {
        if (IsHunted) Brawl();
        Settle();
        if (game.Here != "Home") return false;
        // Stow is asked for four free slots, but one is enough to go on; only a full bag ends the
        // job.
        if (Bag.GetEmptySlotsCount() < 4) Stow(room: 4);
        if (Bag.GetEmptySlotsCount() == 0) return false;
        // Without a recipe the job is the furniture itself, so such a job must name a bench.
        if (job.Recipe is not { } recipe) return Install(job.Bench!);
        // The parts for all runs are checked together, so a shortage shows before the first run is
        // begun.
        if (!HomeStock.Has(recipe.requiredItems, (uint)job.Runs)) return false;

        var item = (ItemName)recipe.resultItem!.ID;
        Diary.Note($"makes {job.Runs} x {item}");
        using var waiting = Ledger!.Spend(Expense.Benches);
        if (job.Bench is { IsDesk: false }) return RunBench(job.Bench, recipe, job.Runs);
        // RunBench takes all runs in one visit, but a desk or the bare hands make one run at a
        // time, and he settles before each.
        for (int run = 0; run < job.Runs; run++)
        {
            Settle();
            if (job.Bench == null) game.Craft(item);
            else if (!RunDesk(job.Bench, recipe)) return false;
        }
        return true;
    }

    /// <summary>Opens that bench, or the higher one that it has become.</summary>
    private bool OpenBench(Bench bench, Func<bool> isOpen)
    {
        // An upgraded bench no longer stands under its old item, so the search climbs level by
        // level. This bench or a higher one has to stand.
        var built = Builder.buildedItemsGO.Find(built => built.buildingItem.BuildingInventoryItem.resultItem!.ID == (uint)bench.Item);
        if (built == null) return OpenBench(Benches.Of((ItemName)UpgradeDialog.NextLevel((int)bench.Item)!.resultItem!.ID), isOpen);
        return OpenAtHome(built.buildingItemGO.GetInChildren<InteractionObject>()!, isOpen);
    }

    private bool OpenAtHome(InteractionObject thing, Func<bool> isOpen)
    {
        // The second try is for a use that opened nothing. The answer is read again after the
        // pause, so a window that has closed meanwhile counts as failure.
        for (int tries = 0; tries < 2 && !isOpen() && !Hero.IsDead; tries++) UseOn(thing, isOpen);
        if (!isOpen()) Diary.Note($"can't open {thing.Prompt} at {thing.Position:0.0}");
        game.Wait(0.4f);
        return isOpen();
    }

    private bool RunBench(Bench bench, CraftingBlueprint recipe, int runs)
    {
        var window = InventoryManager.instance!.craftingLayout!;
        if (!OpenBench(bench, () => window.window.isVisible)) return false;
        var grid = window.mainItemsCollection;
        var made = window.storeRewardUIItemsInCollection;
        // Left-over products would end the first wait at once and pass for a finished run.
        if (made.Held.Any()) game.Press(GameKeys.TakeAll);
        ClearGrid();
        // The count falls only after a product has been taken, because the break skips it. If the
        // second of 3 runs fails, 2 are left and the result is false.
        for (; runs > 0 && window.window.isVisible; runs--)
        {
            // One stack may hold less than the slot needs, so more are added until the amount is
            // reached. The limit of six ends the attempt when the part can't be found.
            foreach (var (slot, part, amount) in recipe.blueprintLayouts[0].Required.Reverse())
                for (int stacks = 0; stacks < 6 && (grid[slot].item?.currentStackSize ?? 0) < amount; stacks++) LayInto(slot, part.ID);
            Keep(() => { }, Within(recipe.craftingTimeDuration + 5, () => made.Held.Any() || !IsBagOpen || IsHunted),
                float.MaxValue, "waiting at the bench");
            // A closed bag or a pursuer ends the wait too, so only a product in the window proves
            // the run.
            if (!made.Held.Any()) break;
            game.Press(GameKeys.TakeAll);
        }
        if (runs > 0) Diary.Note($"the bench doesn't work, with {List(grid.Held)}");
        ClearGrid();
        CloseBag();
        return runs == 0;

        void ClearGrid()
        {
            // The stacks are copied first because the clicks change the grid. Indexes count from 0
            // but slot names from 1.
            foreach (var stack in window.window.isVisible ? grid.Held.ToArray() : []) DoubleClick($"Grid/Slot {stack.index + 1}");
        }

        void LayInto(uint slot, uint id)
        {
            if (Bag.Find(id) is { } carried) game.Do($"drag {SlotOf(carried)} to Grid/Slot {slot + 1}");
            else if (window.craftFromBox.Find(id) is { } stored)
            {
                // The box list scrolls, so the slot is brought into view before the drag.
                var boxes = World.FindAll<ScrollView>().Find(view => view.Name == "Boxes")!;
                boxes.Show(boxes.Object.FindDescendant($"Slot {stored.index + 1}")!.Area());
                game.Wait(0.5f);
                game.Do($"drag Boxes/Slot {stored.index + 1} to Grid/Slot {slot + 1}");
            }
        }
    }

    private void DoubleClick(string control)
    {
        game.Wait(0.4f);
        game.Do("double " + control);
    }

    private bool RunDesk(Bench desk, CraftingBlueprint recipe)
    {
        if (!OpenBench(desk, () => Book.window.isVisible)) return false;
        // PickUp means a finished piece, which is taken first; SpeedUp means one in the making,
        // which is only waited for. Otherwise a new one is started.
        if (Book.offer.Action == CraftAction.PickUp) game.Press(GameKeys.TakeAll);
        if (Book.offer.Action != CraftAction.SpeedUp)
        {
            game.Choose((ItemName)recipe.resultItem!.ID);
            game.Click("Details/Assemble");
        }
        Keep(() => { }, () => !Book.window.isVisible || IsHunted || Book.offer.Action != CraftAction.SpeedUp, 1200, "waiting at the desk");
        bool isMade = Book.window.isVisible && Book.offer.Action == CraftAction.PickUp;
        if (isMade) game.Press(GameKeys.TakeAll);
        if (Book.window.isVisible) game.Press(Key.Escape);
        return isMade;
    }

    private bool Install(Bench bench)
    {
        if (Bill.Below(bench) is not { } lower) return PutUp(bench.Item);
        Diary.Note($"upgrades to {bench.Item}");
        if (!OpenBench(lower, () => Book.window.isVisible)) return false;
        game.Click("Upgrade");
        game.Click("UpgradeNow");
        game.Wait(1.5f);
        // The upgrade can leave several windows open. Success is then read from what stands, not
        // from the clicks.
        for (int windows = 0; windows < 3 && Book.window.isVisible; windows++) game.Press(Key.Escape);
        return Bill.Stands(bench);
    }

    /// <summary>In the yard, with room to walk around it, on a new floor if it needs one. A desk goes on planks, where it can be upgraded.</summary>
    private bool PutUp(ItemName piece)
    {
        Diary.Note($"puts up {piece}");
        var before = errands;
        for (int tries = 0; tries < 3 && Owned(ItemName.Resources_Wood) < 2; tries++) Fulfil(() => NewBill().With((ItemName.Resources_Wood, 2)));
        // Carry's figures have to hold again for the jobs that follow the fetching of wood.
        errands = before;
        if (!TravelTo("Home")) return false;
        Withdraw(piece);
        var model = Builder.BuildingDataModel;
        var blueprint = Blueprint(piece);
        var house = model.GetBuiltFurniture().Select(built => Builder.WorldPosition(built.CellItem)).First();
        // Counts what covers the cell and its eight neighbours; 0 means that one can walk around
        // it.
        int Around(Cell cell) =>
            (from i in (int[])[-1, 0, 1] from j in (int[])[-1, 0, 1] select model.Covering(cell.mapI + i, cell.mapJ + j).Count()).Sum();
        bool Fits(CraftingBlueprint what, Cell cell) => Builder.IsBuildingPermitted(what, cell, true) && IsOpenTo(Builder.WorldPosition(cell))
            && !Builder.IsBuildingOnCellWithSomeResouce(what, cell) && Vector3.Distance(Builder.WorldPosition(cell), Hero.Position) > 2;
        // This query runs anew at each use, nearest to the house first.
        var yard = Builder.grid.Where(cell => Around(cell) == 0).OrderBy(cell => Vector3.Distance(Builder.WorldPosition(cell), house));

        Cell? spot = null;
        // A desk is upgraded where it stands, so the cell must also take the next level. Among
        // such cells the one with the fewest doors or arches beside it wins: a door at (5,5)
        // counts against (5,6), but not against (6,6).
        if (Benches.All.Any(bench => bench.Item == piece && bench.IsDesk) && UpgradeDialog.NextLevel((int)piece) is { } higher)
            spot = Builder.grid.Where(cell => Fits(blueprint, cell) && Fits(higher, cell)).MinBy(cell => model.GetAllBuildingItems()
                .Count(built => built.blueprintName is "Door" or "Arch"
                    && Math.Abs(built.cellI - cell.mapI) + Math.Abs(built.cellJ - cell.mapJ) < 2));
        spot ??= yard.FirstOrDefault(cell => Fits(blueprint, cell));
        var floor = Blueprint(ItemName.Building_BambooFloor);
        // Only when no cell takes the piece is a floor laid, and the piece then goes on that same
        // cell.
        if (spot == null && HomeStock.Has(floor.requiredItems) && (spot = yard.FirstOrDefault(cell => Fits(floor, cell))) != null)
            game.Build(ItemName.Building_BambooFloor, spot);
        Settle();
        if (Count(piece) > 0) game.Build(piece, spot);
        return QuestBuildings.CountByResult(piece) > 0;

        static CraftingBlueprint Blueprint(ItemName item) =>
            InventoryManager.GetAllBuildingBlueprints().First(one => one.resultItem?.ID == (uint)item);
    }
}
