/*
 * Spends one budget of points on currencies first and then on items, while experience is granted
 * for the full sum and costs nothing. Each reward is entered twice: as content of the offer and as
 * an action of the Successful state. What is given leaves the stock, so a later call on the same
 * object finds less.
 */
using Kestrin.Holdfast;

namespace Tavrel.Game.Quests;

/// <summary>Turns the points that a generated quest is worth into experience, money and items out of a stock.</summary>
public sealed class HoldfastRewardSystem
{
    public string experienceStatCategory = HoldfastUtility.HeroStats, experienceStatName = "Level", experienceLabel = "XP";
    public List<InventoryItemBase> items = [];
    public List<CurrencyDecorator> currencies = [];

    /// <returns>The points that are left over.</returns>
    public int DetermineReward(int points, Quest quest)
    {
        var rewards = quest[QuestState.Successful].Actions;
        quest.OfferContents.Add(new BodyContent($"{points} {experienceLabel}"));
        rewards.Add(new HoldfastXPQuestAction(points) { statCategory = experienceStatCategory, statName = experienceStatName });

        foreach (var offered in currencies)
        {
            // One point buys one unit: 50 points against a stock of 30 give 30 and leave 20 for
            // what follows.
            int amount = Math.Min(points, (int)offered.amount);
            if (amount < 1 || offered.currency is not { } currency) continue;
            offered.amount -= amount;
            quest.OfferContents.Add(currency.icon == null
                ? new BodyContent(currency.ToString(amount, 0, float.MaxValue))
                : new IconContent(currency.icon, amount, currency.pluralName));
            rewards.Add(new HoldfastCurrencyQuestAction($"{currency.ID}", amount));
            if ((points -= amount) <= 0) return 0;
        }

        // Runs backwards, so that removing an item doesn't shift those still to be visited.
        for (int i = items.Count - 1; i >= 0; i--)
        {
            var item = items[i];
            int price = (int)(item.sellPrice?.amount ?? 0);
            if (price > points) continue;
            items.RemoveAt(i);
            quest.OfferContents.Add(item.icon.Length == 0 ? new BodyContent(item.nameLocalize) : new IconContent(item.icon, 1, item.nameLocalize));
            rewards.Add(new HoldfastItemQuestAction((ItemName)item.ID, 1));
            if ((points -= price) < 1) return 0;
        }
        return points;
    }
}
