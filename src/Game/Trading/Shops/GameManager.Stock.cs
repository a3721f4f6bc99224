using Kestrin.Holdfast;
using Tavrel.Inventory;

namespace Tavrel.Game.Core;

/// <summary>What the shops have on offer. Each stock maps a slot to its offer.</summary>
public sealed partial class GameManager
{
    public const string CapShopKey = "CapShop2", CreditShopKey = "CreditShop2", ReputationShopKey = "ReputationShop";

    private static readonly PerRun<List<int>> offeredDishes = new(() => []);

    public readonly SortedDictionary<int, CapShopItem> capShop = [], creditShop = [], bar = [];

    /// <summary>Item ids.</summary>
    public readonly SortedDictionary<int, int> reputationShop = [];

    /// <summary>The dishes that the bar has offered since its window was opened.</summary>
    public static List<int> showedBarItems => offeredDishes.Value;

    public static List<int> itemsCookedFood => [.. ShopStock.barFoodID];

    /// <summary>That quest is the last finished one of the alchemist's five.</summary>
    public static bool GetQuestStateForAlchemy(int id)
    {
        var quest = Find(id);
        var next = Find(Math.Min(id + 1, ShopStock.AlchemyItems.Length));
        return quest?.State == QuestState.Successful && (next == quest || next?.State != QuestState.Successful);

        static Quest? Find(int number) => Quests.QuestJournal.Instance?.Quests.FirstOrDefault(quest => quest.Id.Contains("Alchemy_" + number));
    }

    /// <summary>New stock for the credit shop also reopens the rows of the scavenger beside it.</summary>
    public void GenarateTheShop(SortedDictionary<int, CapShopItem> shop)
    {
        shop.Clear();
        if (shop == capShop) ShopStock.FillCapShop(shop, Tier);
        else
        {
            ShopStock.FillCreditShop(shop);
            GenarateScavenger(nameof(TypeShopCurrency.Credits));
        }
        SaveShopDataInPP(shop);
    }

    public void SaveShopDataInPP(SortedDictionary<int, CapShopItem> shop)
    {
        if (shop == capShop || shop == creditShop)
            PlayerPrefsExtend.SetString(shop == capShop ? CapShopKey : CreditShopKey, string.Join(';', shop.Values));
    }

    /// <summary>Takes the amount from the offers of that item: from one of just that size, or else from each in turn.</summary>
    public void RemoveItemShop(SortedDictionary<int, CapShopItem> shop, int itemID, int amount)
    {
        foreach (var (slot, entry) in shop.Where(offer => offer.Value.ID == itemID).OrderBy(offer => offer.Value.amount != amount).ToArray())
        {
            if (amount < entry.amount) shop[slot] = entry with { amount = entry.amount - amount };
            else shop.Remove(slot);
            if ((amount -= entry.amount) <= 0) break;
        }
        SaveShopDataInPP(shop);
    }

    /// <summary>Eight dishes that have not been offered yet. When too few are left, all count as new again.</summary>
    public void GenerateBarMenu(int size)
    {
        if (ShopStock.barFoodID.Except(showedBarItems).Count() < ShopStock.Slots) showedBarItems.Clear();
        bar.Clear();
        foreach (var (slot, dish) in ShopStock.AnyOf(ShopStock.barFoodID.Except(showedBarItems)).Index())
        {
            bar[slot] = new(dish, size);
            showedBarItems.Add(dish);
        }
    }

    public void GenarateReputationShop()
    {
        reputationShop.Clear();
        foreach (var (slot, id) in ShopStock.AnyOf(ItemManager.database.items.Where(item => item.ReputationCoins > 0).Select(item => (int)item.ID))
            .Index()) reputationShop[slot] = id;
        SaveReputationShop();
    }

    public void RemoveItemReputationShop(int itemID)
    {
        if (reputationShop.ContainsValue(itemID)) reputationShop.Remove(reputationShop.First(offer => offer.Value == itemID).Key);
        SaveReputationShop();
    }

    private void SaveReputationShop() =>
        PlayerPrefsExtend.SetString(ReputationShopKey, string.Join(';', reputationShop.Select(offer => $"{offer.Key}={offer.Value}")));

    /// <summary>An entry that can't be read leaves its slot empty.</summary>
    private void LoadStocks()
    {
        foreach (var (shop, key) in new[] { (capShop, CapShopKey), (creditShop, CreditShopKey) })
        {
            shop.Clear();
            foreach (var (slot, text) in PlayerPrefsExtend.GetString(key).Split(';').Index())
                if (CapShopItem.Parse(text) is { } entry) shop[slot] = entry;
        }
        reputationShop.Clear();
        foreach (string pair in PlayerPrefsExtend.GetString(ReputationShopKey).Split(';'))
            if (pair.Split('=') is [var place, var item, ..] && int.TryParse(place, out int slot) && int.TryParse(item, out int id))
                reputationShop[slot] = id;
    }
}
