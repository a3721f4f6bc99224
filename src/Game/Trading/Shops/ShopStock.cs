/*
 * Fills a shop's dictionary slot by slot. FillCapShop and FillCreditShop build shelves of
 * candidate ids and give Fill a list of shelves for each slot; Fill takes the first that still has
 * ids and passes it to AddItemInShop, which draws one by weight, settles amount and wear, and
 * strikes it off the shelf. Slots may share a shelf, so the order of the slots decides what is
 * left for later ones. Clearing the old stock and saving the new is left to the caller.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Items;

namespace Tavrel.Inventory;

/// <summary>Draws the stock of the cap shop and of the credit shop. A list supplies each of its items once.</summary>
public static partial class ShopStock
{
    public const int Slots = 8, RandomAmount = -1;

    private const int GasCanister = (int)ItemName.Resources_GasCanister, RatPoison = (int)ItemName.Trash_RatPoison, PoisonSlot = 5;

    /// <summary>
    /// Indexed by item id throughout, so the database array must stay in id order.
    /// </summary>
    private static InventoryItemBase[] Items => ItemManager.database.items;

    /// <summary>Up to a shop's worth of different ones, each as likely as the next.</summary>
    public static int[] AnyOf(IEnumerable<int> ids)
    {
        // Works on a copy, so the shuffle leaves the caller's list alone. Fewer than eight ids are
        // all returned.
        List<int> all = [.. ids];
        Chance.Shuffle(all);
        return [.. all.Take(Slots)];
    }

    public static void FillCapShop(SortedDictionary<int, CapShopItem> shop, Tier tier)
    {
        var priced = Array.FindAll(Items, item => item.CapCoins > 0);
        List<int> Of(ItemNameCategory kind, Func<InventoryItemBase, bool> fits) =>
            [.. priced.Where(item => item.category?.ID == (uint)kind && fits(item)).Select(item => (int)item.ID)];
        // An item without a rarity fails this test, since a comparison with null is false.
        bool IsOfTier(InventoryItemBase item) => item.rarity?.ID <= (int)tier;
        // In the first tier, weapons of rarity 2 are let in as well; clothes get no such
        // exception.
        List<int> Weapons(WeaponType type) =>
            Of(ItemNameCategory.Weapons, item => item.weaponType == type && (IsOfTier(item) || tier == Tier.T1 && item.rarity?.ID == 2));

        Shelf melee = new(Weapons(WeaponType.Melee), IsWorn: true), ranged = new([.. Weapons(WeaponType.Range), .. OnSale()], IsWorn: true);
        Shelf heal = new(Of(ItemNameCategory.Heal, _ => true)), clothes = new(Of(ItemNameCategory.Clothes, IsOfTier), IsWorn: true);
        Shelf resources = new(Of(ItemNameCategory.Resources, _ => true), Amount: RandomAmount);
        Shelf[] blades = [melee, ranged, resources], guns = [ranged, melee, resources];
        // The position in this list is the slot number. Slots 1 and 5 try melee first, slots 2 and
        // 4 ranged, and each falls back to the other kind and then to resources.
        Fill(shop, TypeShop.CapShop, [[heal], blades, guns, [resources], guns, blades, [Canisters()], [clothes, resources]]);
    }

    /// <summary>How many of the alchemist's quests are done.</summary>
    private static int AlchemyStage => Enumerable.Range(1, AlchemyItems.Length).FirstOrDefault(GameManager.GetQuestStateForAlchemy);

    /// <summary>What the credit shop keeps for the alchemist's next quest.</summary>
    public static int? DueAlchemyItem => AlchemyStage is > 0 and var stage ? AlchemyItems[stage - 1] : null;

    /// <summary>Puts the item into the last slot, whatever lies there. The first comes with rat poison, as in new stock.</summary>
    public static void PutAlchemyItem(SortedDictionary<int, CapShopItem> shop, int id)
    {
        // Uses the same slot that FillCreditShop gives the poison at stage 1, so a topped-up stock
        // matches a new one.
        if (id == AlchemyItems[0]) AddItemInShop(shop, [RatPoison], PoisonSlot, 1, isDurability: false, TypeShop.CreditShop);
        AddItemInShop(shop, [id], Slots - 1, 1, isDurability: false, TypeShop.CreditShop);
    }

    public static void FillCreditShop(SortedDictionary<int, CapShopItem> shop)
    {
        // Builds a new list each time, because drawing removes ids and must not eat into the
        // static arrays.
        static List<int> Of(int[] ids) => [.. ids.Order().Where(id => Items[id].CreditCoins > 0)];
        int stage = AlchemyStage;
        Shelf weapons = new(Of(weaponID), IsWorn: true);
        Fill(shop, TypeShop.CreditShop,
        [
            [weapons], [new(Of(buildingID))], [new(Of(repareID))], [new(Of(axesID), IsWorn: true)], [weapons],
            [new(stage == 1 ? [RatPoison] : Of(craftResourcesID))], [Canisters()],
            [stage > 0 ? new([AlchemyItems[stage - 1]]) : new(Of(resourcesID), Amount: RandomAmount)],
        ]);
    }

    /// <returns>An index into the list, drawn by the items' weights for that shop.</returns>
    public static int GetItemIDShop(TypeShop typeShop, List<int> itemsList)
    {
        float[] weights = [.. itemsList.Select(id => typeShop == TypeShop.CapShop ? Items[id].ProbabilityCapShop : Items[id].ProbabilityCreditShop)];
        float draw = Chance.Range(1, weights.Sum()), sum = 0;
        // Takes the first item whose running sum reaches the draw: with weights 2, 3 and 5, a draw
        // of 4 passes 2, stops at 5 and gives index 1. If no sum reaches it, the first item is
        // taken.
        return Math.Max(0, Array.FindIndex(weights, weight => (sum += weight) >= draw));
    }

    /// <summary>
    /// The list must not be empty, and it loses the drawn id. Whatever lay in the slot is replaced.
    /// </summary>
    public static void AddItemInShop(
        SortedDictionary<int, CapShopItem> shop, List<int> itemsList, int slot, int theAmount, bool isDurability, TypeShop typeShop)
    {
        int id = itemsList[GetItemIDShop(typeShop, itemsList)];
        var item = Items[id];
        bool isCapShop = typeShop == TypeShop.CapShop;
        bool isWorn = isDurability && !(isCapShop && neverWorn.Contains(id));
        float left = isWorn ? Chance.Range(0.5f, isCapShop ? 0.71f : 0.8f) : 1;
        int amount;
        // A fixed amount wins over the lists; only RandomAmount lets them decide.
        if (theAmount != RandomAmount) amount = theAmount;
        else if ((isCapShop ? capSingles : creditSingles).Contains(id)) amount = 1;
        else if ((isCapShop ? capFives : creditFives).Contains(id)) amount = 5;
        else amount = Chance.Range(1, 6);
        // Stores wear, not what is left: with 0.75 left of 200, the entry gets 50.
        var entry = shop[slot] = new(id, amount, (int)((1 - left) * item.MaxDurability));
        Log.Detail($"=> Added item {item.nameLocalize}, category={item.category?.name}, "
            + $"in cell {slot}, amount = {amount}, durability = {entry.durability}, Tier = {item.rarity?.ID}");
        // Keeps later slots that share this shelf from offering the item again.
        itemsList.Remove(id);
    }

    /// <summary>What the running sale adds to the guns.</summary>
    private static IEnumerable<int> OnSale() => TimedSale.Current switch
    {
        { Number: 2 or 3, IsTaskDone: true, Items: { } listed } => listed.Keys.Select(id => (int)id),
        { Number: 4 or 5, Items: { } listed } => listed.Keys.Select(id => (int)id),
        { Number: 6 } sale => sale.Weapons.SelectMany(kind => Items.Where(item => item.WeaponSubtype == kind && item.ProbabilityCapShop > 0))
            .Select(item => (int)item.ID),
        _ => [],
    };

    private static Shelf Canisters() => new([GasCanister], Amount: Chance.Range(2, 11));

    /// <param name="choices">For each slot, its shelves in order: the first that is not bare supplies it.</param>
    private static void Fill(SortedDictionary<int, CapShopItem> shop, TypeShop kind, Shelf[][] choices)
    {
        // Bareness is checked when the slot's turn comes, after earlier draws. A slot with only
        // bare shelves stays out of the dictionary.
        foreach (var (slot, shelves) in choices.Index())
            if (Array.Find(shelves, shelf => shelf.Ids.Count > 0) is { } shelf)
                AddItemInShop(shop, shelf.Ids, slot, shelf.Amount, shelf.IsWorn, kind);
            else Log.Error($"=> GenarateTheShop({kind}, i={slot}, Count==0)");
    }

    private sealed record Shelf(List<int> Ids, int Amount = 1, bool IsWorn = false);
}
