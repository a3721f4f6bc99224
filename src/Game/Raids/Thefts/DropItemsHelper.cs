/*
 * Picks stacks for a theft and cuts them out of the saved container contents and the start box.
 * DropFrom gathers the stacks, drops the worthless ones named in saveItems, splits the rest into
 * weapons, clothes and others, and passes these lists to its local functions with limits set by
 * the scheme and isPayer. The picks work on the same stack objects, so a stack cut by one is
 * skipped by the next. The result holds clones that carry the amounts taken.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Building;
using Tavrel.Game.Commerce;
using Tavrel.Game.Items;
using Tavrel.Inventory;
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Game.Raids;

public enum DropItemsScheme { raiders, eventLooting }

/// <summary>Takes from the stored contents of the home's containers, for a thief. Call it before the containers have loaded, or from afar.</summary>
public static class DropItemsHelper
{
    /// <summary>Raiders leave a home with fewer stacks alone.</summary>
    private const int LeastStacks = 20;

    /// <summary>Spared while they are worth nothing: the reanimator, repair kits, mixtures and plans.</summary>
    private static readonly HashSet<ItemName> saveItems =
    [
        Heal_Reanimator, Resources_ArmorRepairKit, Resources_WeaponRepairKit, Resources_DevilsBrew, Resources_FlaskofDubiousLiquid,
        Resources_CalmingMixture, Resources_WakingMixture, Resources_TemperedGlassBottle, Resources_BlueprintSteeldoganchor,
        Resources_BlueprintSignalJammer, Resources_BlueprintElectricGenerator, Resources_BlueprintDistiller, Resources_BlueprintWatermill,
        Resources_BlueprintFishingSpider, Resources_BlueprintImprovedRadio,
        .. Enum.GetValues<ItemName>().Where(item => item is >= Resources_BlueprintUnionGavelTier1 and <= Resources_BlueprintStormRifleTier5),
    ];

    private static readonly Comparer<ItemsLooting> cheapestFirst = Comparer<ItemsLooting>.Create(ItemsLooting.OrderByDescending);

    /// <returns>What was taken, each record with the amount taken.</returns>
    public static List<ItemsLooting> DropFrom(IEnumerable<BuildingItem> containers, DropItemsScheme strategy)
    {
        var startBox = new StartBoxRecord();
        var stacks = containers.SelectMany(container => ObjectSaverLoader.GetSaved(container.uniqueName, container.BuildingInventoryItem.isBox))
            .Concat(startBox.Stacks).Where(stack => stack.coins > 0 || !saveItems.Contains((ItemName)stack.ID)).ToList();
        var byKind = stacks.ToLookup(stack => ItemPieces.Definition(stack.ID).categoryName is var kind && kind is "Weapons" or "Clothes" ? kind : "");
        List<ItemsLooting> weapons = [.. byKind["Weapons"]], clothes = [.. byKind["Clothes"]], others = [.. byKind[""]];
        // Counted after the spared stacks are dropped: with 19 left raiders take nothing, with 20
        // they do. The eventLooting scheme has no such minimum.
        bool isPoor = strategy == DropItemsScheme.raiders && stacks.Count < LeastStacks;
        if (isPoor) Log.Detail($"У игрока меньше 20 предметов - {stacks.Count}. Не будем этого нищеброда грабить.");
        bool isPayer = Store.PurchasersCountHaveBought != 0 && Purchaser.Company == null; // an order in gold buys no mercy
        // The limits add up to the same for a payer and anyone else, 15 stacks for raiders and 9
        // for eventLooting; a payer loses fewer weapons and clothes but more of the rest. They are
        // upper bounds, as a list may run out sooner.
        return strategy switch
        {
            DropItemsScheme.raiders when isPoor => [],
            DropItemsScheme.raiders =>
            [
                .. LootingBestItems(weapons, isPayer ? 2 : 4), .. LootingBestItems(clothes, isPayer ? 3 : 5),
                .. LootingRandomItems(others, isPayer ? 10 : 6),
            ],
            DropItemsScheme.eventLooting =>
            [
                .. DropItemsFrom(weapons.Order(cheapestFirst), 1), .. LootingRandomItems(weapons, isPayer ? 1 : 2),
                .. DropItemsFrom(clothes.Order(cheapestFirst), 1), .. LootingRandomItems(clothes, isPayer ? 3 : 4),
                .. LootingRandomItems(others, isPayer ? 3 : 1),
            ],
            _ => throw new ArgumentException("Не указана схема воровства"),
        };

        // The cheapest first, and never the most valuable.
        List<ItemsLooting> LootingBestItems(List<ItemsLooting> items, int count)
        {
            // Stacks that tie for the highest price are all left out: of coins 5, 9 and 9 only the
            // 5 can go, and if all are equal none can. The 0 is there because Max throws on an
            // empty list.
            float most = items.Count == 0 ? 0 : items.Max(stack => stack.coins);
            return DropItemsFrom(items.Where(stack => stack.coins < most).Order(cheapestFirst), count);
        }

        List<ItemsLooting> LootingRandomItems(List<ItemsLooting> items, int count)
        {
            Chance.Shuffle(items);
            return DropItemsFrom(items, count);
        }

        // From a fifth to a half of each stack, rounded up. No stack is cut twice.
        List<ItemsLooting> DropItemsFrom(IEnumerable<ItemsLooting> itemsLoot, int count)
        {
            List<ItemsLooting> taken = [];
            foreach (var stack in itemsLoot.Where(stack => stack.nameCointainer.Length > 0))
            {
                if (taken.Count == count) break;
                // A stack of 10 at a roll of 33 gives 3.3 and loses 4; a single item always goes
                // whole, since any fraction rounds up to 1.
                int amount = (int)MathF.Ceiling(Chance.Range(20f, 51f) / 100 * stack.amount);
                // The start box is tried first, then the saved containers. If neither can make the
                // cut, the stack does not count towards the limit and the next one is tried.
                if (!startBox.Cut(stack, amount) && !ObjectSaverLoader.CutItemFromSaved(stack, amount)) continue;
                // Clearing the name is what makes the filter above skip this stack in later picks.
                // The clone is made afterwards, so it has no container name either, and only the
                // clone gets the reduced amount.
                stack.nameCointainer = "";
                taken.Add(stack.Clone());
                taken[^1].amount = (uint)amount;
            }
            return taken;
        }
    }
}
