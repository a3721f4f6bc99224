using static Tavrel.Content.Crafting.CraftingViews;

namespace Tavrel.Content.Crafting;

/// <summary>The chosen recipe: what it still lacks, and how its parts get from the bag and the boxes into the grid.</summary>
internal sealed partial class BenchPanel
{
    /// <summary>What lay in the grid when the recipe was chosen.</summary>
    private uint[] laidBefore = [];

    private uint[] LaidKinds => [.. window.mainItemsCollection.Held.Select(static item => item.ID)];

    /// <summary>
    /// Of the ways to lay it, such as one for each fuel, that for which the least is lacking, and then that to which the least in the grid is strange.
    /// </summary>
    private CraftingBlueprintLayout? Way => hinted?.blueprintLayouts.Where(static layout => layout.enabled)
        .MinBy(layout => (layout.Required.Count(cell => Lacking(cell) > 0), Strangers(layout).Count()));

    /// <summary>For how many more pieces of the chosen recipe the parts are at hand, and have room in the grid. What lies there already is for the first.</summary>
    private uint AtHand
    {
        get
        {
            if (Way is not { } way) return 0;
            uint laid = Pieces(way);
            bool isOpen = window.bench is { isCrafting: true } ? !Strangers(way).Any() : laid == 0;
            return isOpen ? Possible(way) - laid : 0;
        }
    }

    /// <summary>For how many of them the key lays in parts: one, or as many as a task or the book's blueprint lacks. A generator gets all that it can burn.</summary>
    private uint Next
    {
        get
        {
            if (window.generator) return AtHand;
            return window.bench is { isCrafting: true } ? 1 : Math.Clamp(RunsFor(hinted!), 1, Math.Max(1, AtHand));
        }
    }

    /// <summary>
    /// For how many of them another key lays in parts: it leaves what other work will take from him. With no more than that left, it lays in all,
    /// once the bench is at work.
    /// </summary>
    private uint ToSpare
    {
        get
        {
            if (Way is not { } way || hinted is not { resultItem: { } made } recipe) return 0;
            var needed = InventoryManager.instance!.box!.Provisions();
            long lacking = Math.Max(0, needed.GetValueOrDefault((ItemName)made.ID) - HomeStock.Count(made.ID)), times = lacking / recipe.resultItems[0].amount;
            long toSpare = way.Required.Min(cell =>
            {
                long others = Math.Max(0, needed.GetValueOrDefault((ItemName)cell.Item.ID) - times * cell.Amount);
                return (HomeStock.Count(cell.Item.ID) - others) / cell.Amount;
            });
            uint all = AtHand;
            if (toSpare > 0) return (uint)Math.Min(toSpare, all);
            return window.bench is { isCrafting: true } ? all : 0;
        }
    }

    /// <summary>The blueprint that was last chosen in the book.</summary>
    private static CraftingBlueprint? Plan => InventoryManager.instance?.craftingStandard?.Plan;

    private CraftingBlueprint? LackedRecipe => Array.Find(recipes, recipe => LackedByTasks(recipe) > 0) ?? Array.Find(recipes, recipe => Lacked(recipe) > 0);

    /// <summary>The first that has room for all that lies in the grid, and whose other parts are there, too, if there is one.</summary>
    private CraftingBlueprint? BegunRecipe => recipes
        .Where(recipe => Array.Exists(recipe.blueprintLayouts, layout => layout.enabled && !Strangers(layout).Any())).OrderByDescending(IsReady).FirstOrDefault();

    private CraftingBlueprint? ReadyRecipe => Array.Find(recipes, IsReady);

    /// <summary>Whether grid, bag and boxes hold the parts for one, with fuel.</summary>
    private bool IsReady(CraftingBlueprint recipe) => Array.Exists(recipe.blueprintLayouts, way => way.enabled && Possible(way) > 0);

    /// <summary>How many of what a recipe makes are lacking for a task, or else for the blueprint in the book.</summary>
    private uint Lacked(CraftingBlueprint recipe) => LackedByTasks(recipe) is > 0 and var lacked ? lacked : Lacking(recipe,
        (uint)(Plan?.requiredItems.Where(part => part.item.ID == recipe.resultItem!.ID).Sum(static part => part.amount) ?? 0));

    private uint LackedByTasks(CraftingBlueprint recipe) => Lacking(recipe,
        (uint)QuestBook.AskedFor().Where(set => (uint)set.item == recipe.resultItem!.ID).Select(static set => (int)set.amount).DefaultIfEmpty().Max());

    private uint Lacking(CraftingBlueprint recipe, uint needed)
    {
        uint made = recipe.resultItem!.ID;
        return needed - Math.Min(needed, HomeStock.Count(made) + window.storeRewardUIItemsInCollection.GetItemCount(made));
    }

    /// <summary>How often the recipe has to be made for that: some give several at once.</summary>
    private uint RunsFor(CraftingBlueprint recipe) => (Lacked(recipe) + recipe.resultItems[0].amount - 1) / recipe.resultItems[0].amount;

    private void Choose(CraftingBlueprint recipe)
    {
        if (window.bench is { isCrafting: true } busy && busy.currentBlueprint != recipe) ItemSounds.Refuse(recipe.resultItem!, "Crafting/Busy");
        window.ShowHints(hinted = recipe);
        laidBefore = LaidKinds;
        isStale = true;
    }

    /// <summary>Whoever has since laid in other things has something else in mind.</summary>
    private void ForgetChoice()
    {
        if (hinted != null && !LaidKinds.SequenceEqual(laidBefore) && !hinted.blueprintLayouts.Any(layout => !Strangers(layout).Any())) hinted = null;
    }

    /// <summary>Puts the parts for so many more pieces into the grid, from the bag before the boxes. What lies in their way goes into the bag.</summary>
    private void LayIn(BenchRules rules, uint pieces)
    {
        if (Way is not { } way) return;
        pieces += Pieces(way);
        if (!Strangers(way).ToArray().All(rules.Release)) return;
        foreach (var (slot, part, amount) in way.Required)
            foreach (var item in InventoryManager.GetItemInventory().Concat(window.craftFromBox.Held).ToArray())
                if (item != null && item.ID == part.ID) rules.FillUp(slot, item, amount * pieces);
    }

    /// <summary>Says what the chosen recipe lacks, or else the one that the grid comes nearest to.</summary>
    private string WhyIdle()
    {
        var slots = window.mainItemsCollection;
        if (slots.isEmpty && hinted is null) return Words("Idle");
        if (AtHand > 0)
        {
            if (LackedByTasks(hinted!) is > 0 and var asked) return Words("TaskLacks", asked, hinted!.nameLocalize);
            uint lacked = Lacked(hinted!);
            return lacked > 0 ? Words("Lacks", Plan!.nameLocalize, lacked, hinted!.nameLocalize) : Words("AtHand", hinted!.nameLocalize);
        }
        foreach (var cell in Way?.Required ?? [])
            if (Lacking(cell) is > 0 and var lacking) return Lacks(hinted!, cell.Slot, cell.Item, lacking, isNone: Laid(cell) == 0);
        foreach (var recipe in recipes.OrderBy(recipe => recipe != (window.currentBlueprint ?? hinted)))
        foreach (var layout in recipe.blueprintLayouts)
        {
            if (Strangers(layout).Any()) continue;
            foreach (var cell in layout.Required)
                if (Laid(cell) < cell.Amount) return Lacks(recipe, cell.Slot, cell.Item, cell.Amount - Laid(cell), isNone: Laid(cell) == 0);
            return Words("OutputFull");
        }
        return Words("NoRecipe");
    }

    private string Lacks(CraftingBlueprint recipe, uint slot, InventoryItemBase item, uint amount, bool isNone) =>
        isNone && slot == CraftingCategory.FuelSlot && listed!.burnsFuel ? Words("LacksFuel", recipe.nameLocalize)
            : Words("Lacks", recipe.nameLocalize, amount, item.nameLocalize);

    /// <summary>How many of a part lie in its slot.</summary>
    private uint Laid((uint Slot, InventoryItemBase Item, uint Amount) cell) =>
        window.mainItemsCollection.items.ElementAtOrDefault((int)cell.Slot)?.item is { } there && there.ID == cell.Item.ID ? there.currentStackSize : 0;

    /// <summary>For how many pieces the parts lie in the grid, and nothing else.</summary>
    private uint Pieces(CraftingBlueprintLayout way) => Strangers(way).Any() ? 0 : way.Required.Min(cell => Laid(cell) / cell.Amount);

    /// <summary>For how many pieces grid, bag and boxes hold the parts, as far as they fit into their slots. Some recipes have one thing in two slots.</summary>
    private uint Possible(CraftingBlueprintLayout way) => way.Required.Min(cell =>
    {
        var alike = way.Required.Where(other => other.Item.ID == cell.Item.ID);
        long owned = HomeStock.Count(cell.Item.ID) + alike.Sum(other => Laid(other));
        return Math.Min((uint)(owned / alike.Sum(static other => other.Amount)), cell.Item.maxStackSize / cell.Amount);
    });

    /// <summary>How many of a part are neither in its slot nor at hand, for one more piece.</summary>
    private uint Lacking((uint Slot, InventoryItemBase Item, uint Amount) cell)
    {
        uint there = HomeStock.Count(cell.Item.ID) + (window.bench is { isCrafting: true } ? 0 : Laid(cell));
        return cell.Amount - Math.Min(cell.Amount, there);
    }

    /// <summary>What lies in the grid and has no place there in this layout.</summary>
    private IEnumerable<InventoryItemBase> Strangers(CraftingBlueprintLayout layout) =>
        window.mainItemsCollection.Held.Where(laid => !layout.Required.Any(cell => cell.Slot == laid.index && cell.Item.ID == laid.ID));
}
