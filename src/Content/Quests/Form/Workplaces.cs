namespace Tavrel.Content.Quests;

/// <summary>Where in the open place the hero can make an item, take one apart, gather it, or find whom he hunts.</summary>
internal static class Workplaces
{
    private static readonly PerRun<List<CraftingLayout>> benches = new(() => []);
    private static readonly PerRun<List<CraftingTableTrigger>> desks = new(() => []);

    /// <summary>The bench on which some lie done, or else the nearest that makes it; none for what he makes by hand, out of the book.</summary>
    public static Vector3? BenchFor(ItemName item)
    {
        if (IsMadeByHand(item)) return null;
        World.FindAll(benches.Value);
        World.FindAll(desks.Value);
        Vector3? nearest = null;
        foreach (var bench in benches.Value)
        {
            if (bench.craftingCategory.Making((uint)item) == null) continue;
            if (bench.CountDone((uint)item) > 0) return bench.Position;
            Take(bench.Position, ref nearest);
        }
        foreach (var desk in desks.Value)
            if (desk.tableType == TableType.Craft && desk.category.Making((uint)item) != null && desk.IsFor(ItemManager.database[item]))
                Take(desk.Position, ref nearest);
        return nearest;
    }

    /// <summary>A bench is at work on it at this moment.</summary>
    public static bool IsMaking(ItemName item)
    {
        World.FindAll(benches.Value);
        foreach (var bench in benches.Value) if (bench is { isCrafting: true, currentBlueprint.resultItem: { } made } && made.ID == (uint)item) return true;
        return false;
    }

    /// <summary>How many lie in the benches of this place, to be made into something.</summary>
    public static uint LaidIn(ItemName item)
    {
        World.FindAll(benches.Value);
        uint count = 0;
        foreach (var bench in benches.Value) count += bench.craftingItemsCollection.GetItemCount((uint)item);
        return count;
    }

    /// <summary>The nearest plant or find that gives it, or else the bench that can make it now.</summary>
    public static Vector3? WayTo(ItemName item) => SourceOf(item) ?? (PlansFor(item).Any(static plan => HomeStock.Has(plan.requiredItems)) ? BenchFor(item) : null);

    /// <summary>What to get first for it: the item itself, or what a bench lacks to make it. None unless this place has all of it.</summary>
    public static (ItemName Item, uint Amount)? FirstFor(ItemName item, uint amount)
    {
        if (WayTo(item) != null) return (item, amount);
        if (BenchFor(item) == null) return null;
        foreach (var plan in PlansFor(item))
        {
            var lacking = Array.FindAll(plan.requiredItems, static part => HomeStock.Count(part.item.ID) < part.amount);
            if (lacking.Length > 0 && Array.TrueForAll(lacking, static part => SourceOf((ItemName)part.item.ID) != null))
                return ((ItemName)lacking[0].item.ID, lacking[0].amount);
        }
        return null;
    }

    /// <summary>All that make it and have opened for a hero of his level.</summary>
    private static IEnumerable<CraftingBlueprint> PlansFor(ItemName item) => ItemManager.database.craftingCategories
        .SelectMany(static category => category?.blueprints ?? []).Where(plan => plan.resultItem?.ID == (uint)item && plan.accessLevel <= GameManager.Instance!.LVL);

    /// <summary>The nearest bench that works by that category.</summary>
    public static Vector3? Bench(BlueprintCategory category)
    {
        World.FindAll(benches.Value);
        var kind = ItemManager.database.Crafting(category);
        Vector3? nearest = null;
        foreach (var bench in benches.Value) if (bench.craftingCategory == kind) Take(bench.Position, ref nearest);
        return nearest;
    }

    public static Vector3? DeskFor(TableType work)
    {
        World.FindAll(desks.Value);
        Vector3? nearest = null;
        foreach (var desk in desks.Value) if (desk.tableType == work) Take(desk.Position, ref nearest);
        return nearest;
    }

    /// <summary>The nearest plant, tree, rock or find that gives it. None for which the hero has no tool and could make none now.</summary>
    /// <param name="preferred">Others count only where there is none of that name.</param>
    public static Vector3? SourceOf(ItemName item, string? preferred = null)
    {
        if (LocationSettings.Instance is not { } place) return null;
        Vector3? nearest = null, nearestPreferred = null;
        (RequiredInstrument Plainest, bool IsAtHand) tool = (RequiredInstrument.None, true);
        foreach (var thing in place.Interactables)
        {
            if (thing is not { CanInteract: true, IsSpent: false } || !thing.Gives((uint)item)) continue;
            if (thing.GetRequiredInstruments[^1] != tool.Plainest)
                tool = (thing.GetRequiredInstruments[^1], PlayerMainCharacterController.Instance?.CanGetToolFor(thing) != false);
            if (!tool.IsAtHand) continue;
            Take(thing.Position, ref nearest);
            if (thing.ObjectName == preferred) Take(thing.Position, ref nearestPreferred);
        }
        return nearestPreferred ?? nearest;
    }

    /// <summary>The nearest enemy of that kind, or of any, who is still on his feet.</summary>
    public static Vector3? Quarry(string? kind)
    {
        Vector3? nearest = null;
        foreach (var enemy in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (enemy.OrNone() is EnemyCharacterController { IsDead: false } living && (kind == null || living.LocalizationNameKey == kind))
                Take(living.Position, ref nearest);
        return nearest;
    }

    /// <summary>Whether the item is made, but no blueprint for it has opened yet.</summary>
    public static bool IsBeyondHisLevel(ItemName item)
    {
        bool isMade = false;
        foreach (var category in ItemManager.database.craftingCategories)
            foreach (var plan in category?.blueprints ?? [])
            {
                if (plan.resultItem?.ID != (uint)item) continue;
                if (plan.accessLevel <= GameManager.Instance!.LVL) return false;
                isMade = true;
            }
        return isMade;
    }

    public static bool IsMadeByHand(ItemName item)
    {
        foreach (var page in Economy.Book)
            if (ItemManager.database.Crafting(page)?.Making((uint)item) is { } plan && CraftingWindowStandard.BookOffer(plan).Action != CraftAction.Notice) return true;
        return false;
    }

    private static void Take(Vector3 place, ref Vector3? nearest)
    {
        if (PlayerMainCharacterController.Instance is not { } hero) return;
        if (nearest is not { } other || Vector3.DistanceSquared(place, hero.Position) < Vector3.DistanceSquared(other, hero.Position)) nearest = place;
    }
}
