/*
 * Turns a wanted item into crafting or building. Make picks a recipe, sees that the parts are at
 * hand, goes home and then either crafts from the book or works at a bench, which Erect puts up
 * first if there is none. When PlansAhead is set, Make hands the whole job to Produce instead.
 */
namespace Tavrel.Content.Tests.Playing;

/// <summary>Making things, from the book or at a bench that he puts up first, and building.</summary>
internal sealed partial class Newcomer
{
    private static bool IsInBook(CraftingBlueprint plan) => Book.craftingCategories.Any(page => Book.Page(page).Contains(plan));

    private static Bench? BenchFor(CraftingBlueprint plan) =>
        Array.Find(Benches.All, bench => !bench.IsDesk && ItemManager.database.Crafting(bench.Category)?.blueprints.Contains(plan) == true);

    /// <summary>
    /// True sorts above false, so a recipe in the book wins over one that needs a bench. The result
    /// is null if neither kind exists at his level, and Make throws on that.
    /// </summary>
    private static CraftingBlueprint? Recipe(ItemName item) =>
        ItemSources.Blueprints(item, State.LVL).Where(plan => IsInBook(plan) || BenchFor(plan) != null).MaxBy(IsInBook);

    /// <summary>One run of the recipe.</summary>
    private void Make(ItemName item, QuestStory story)
    {
        if (PlansAhead)
        {
            Produce(item);
            return;
        }
        var plan = Recipe(item) ?? throw new InvalidOperationException($"without a recipe for {item}");
        var bench = IsInBook(plan) ? null : BenchFor(plan);
        if (bench != null && QuestBuildings.CountByResult(bench.Item) == 0) Erect(bench.Item, story);
        // Parts that lie in the boxes at home needn't be fetched for work by hand. For a bench
        // they have to be obtained, since he lays them in himself.
        bool isInBoxes = bench == null && game.Here == "Home" && HomeStock.Has(plan.requiredItems);
        if (!isInBoxes && !Obtain(ItemSources.PartsOf(plan), story) || !TravelTo("Home")) return;
        // Marks the item as needed, so that KeepHouse doesn't store it as spare.
        needed.Add(item);
        Settle();
        if (bench == null) MakeByHand(item);
        else WorkAt(bench, plan);
    }

    /// <summary>The work in hand goes on while he fights or listens.</summary>
    private void MakeByHand(ItemName item, int times = 1)
    {
        // Hunters are dealt with and talk is heard out first, because either would disturb the
        // crafting as soon as it began.
        if (Hunters.Any()) Brawl();
        Listen();
        game.Craft(item, times, isDisturbed: () => IsHunted || QuestWindows.IsAnyVisible || Popup != null);
        Listen();
        CloseBook();
        Linger(400, () => !Book.progressContainer.isCrafting);
    }

    private void WorkAt(Bench bench, CraftingBlueprint plan)
    {
        var work = World.FindAll<CraftingLayout>().Find(layout => layout.craftingCategory == ItemManager.database.Crafting(bench.Category));
        if (work == null) return;
        UseOn(work.Object.Need<BenchObject>(), () => IsBagOpen);
        if (!IsBagOpen) return;
        var made = InventoryManager.instance!.craftingLayout!.storeRewardUIItemsInCollection;
        game.Lay([.. ItemSources.PartsOf(plan).Select(set => set.item)]);
        // Waits for the recipe's own time and 10 seconds more, and stops early if the window
        // closes.
        Keep(() => { }, () => made.Held.Any() || !IsBagOpen, plan.craftingTimeDuration + 10, "waiting at the bench");
        if (IsBagOpen) game.Press(GameKeys.TakeAll);
        CloseBag();
    }

    private static bool IsRepairOpen => ItemWindows.Existing<RepairUI>() is { window.isVisible: true };

    /// <summary>In the kit's open window, on the first that is worn enough.</summary>
    private void UseRepairKit()
    {
        // Tries the entries from 1 upwards until one can be repaired; if that holds at once,
        // nothing is clicked.
        for (int listed = 1; !ItemWindows.Existing<RepairKitUI>()!.CanRepair(); listed++) game.Click($"Listed {listed}");
        game.Click("RepairButton");
        Listen();
        game.Press(Key.Escape);
    }

    private void Erect(ItemName piece, QuestStory story)
    {
        if (!Obtain(ItemSources.PartsToBuild(piece), story) || !TravelTo("Home")) return;
        Settle();
        // If the first part of the piece is the piece itself, it is an item to put up and not
        // something to build from materials.
        if (PlansAhead && ItemSources.PartsToBuild(piece)[0].item == piece) PutUp(piece);
        else game.Build(piece);
    }
}
