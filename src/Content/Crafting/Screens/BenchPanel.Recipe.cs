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

    /// <summary>Whether bag, boxes and grid hold the parts for one more piece of the chosen recipe, and the grid has room for them.</summary>
    private bool IsAtHand
    {
        get
        {
            if (Way is not { } way || way.Required.Any(cell => Lacking(cell) > 0)) return false;
            if (window.bench is not { isCrafting: true }) return way.Required.Any(cell => Laid(cell) < cell.Amount) || Strangers(way).Any();
            return !Strangers(way).Any() && way.Required.All(cell => Laid(cell) + cell.Amount <= cell.Item.maxStackSize);
        }
    }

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

    /// <summary>
    /// Puts the parts for one more piece into the grid, from the bag before the boxes. What lies in their way goes into the bag. A generator takes
    /// all that it can burn.
    /// </summary>
    private void LayIn(BenchRules rules)
    {
        payableFrom = GameTime.Now + SecondsBeforePaying;
        if (Way is not { } way) return;
        bool isMore = window.bench is { isCrafting: true };
        var goals = way.Required.Select(cell => (cell.Slot, cell.Item.ID, Amount: Goal(cell))).ToArray();
        if (!Strangers(way).ToArray().All(rules.Release)) return;
        foreach (var (slot, id, amount) in goals)
            foreach (var item in InventoryManager.GetItemInventory().Concat(window.craftFromBox.Held).ToArray())
                if (item != null && item.ID == id) rules.FillUp(slot, item, amount);

        uint Goal((uint Slot, InventoryItemBase Item, uint Amount) cell)
        {
            if (window.generator) return cell.Item.maxStackSize;
            return isMore ? Laid(cell) + cell.Amount : cell.Amount;
        }
    }

    /// <summary>Says what the chosen recipe lacks, or else the one that the grid comes nearest to.</summary>
    private string WhyIdle()
    {
        var slots = window.mainItemsCollection;
        if (slots.isEmpty && hinted is null) return Words("Idle");
        if (IsAtHand) return Words("AtHand", hinted!.nameLocalize);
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
