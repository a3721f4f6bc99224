using Kestrin.Holdfast;
using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;
using Tavrel.Game.Commerce;

namespace Tavrel.Game.Quests;

public readonly record struct MailItemInfo(uint ID, uint stackSize, IReadOnlyList<WeaponModification> modificators);

/// <summary>Pays loot for the hero's tier: money at once, things to the mailbox. The premium loot is only drawn, for a window to offer.</summary>
/// <param name="lootTable">The key of its tables in the catalogue.</param>
public sealed class SendLootByMailQuestAction(string lootTable, string premiumLootTable = SendLootByMailQuestAction.DefaultPremiumLootTable)
    : QuestAction
{
    public const string DefaultPremiumLootTable = "LevelDependingSettings/DefaultPremiumLootTable";

    private const int MostDraws = 20;

    private static readonly PerRun<List<MailItemInfo>> sent = new(() => []), extra = new(() => []), money = new(() => []);

    /// <summary>What the last run sent, and what it drew to be offered for gold and for an advert.</summary>
    public static List<MailItemInfo> lastLoot => sent.Value;
    public static List<MailItemInfo> lastLootExtra => extra.Value;
    public static List<MailItemInfo> lastLootMoney => money.Value;

    public string LootTable => lootTable;

    /// <summary>The store's record has to be saved afterwards.</summary>
    public static void Pay(MailItemInfo loot)
    {
        if (GameManager.Instance is not { } game) return;
        int count = (int)loot.stackSize;
        switch ((ItemName)loot.ID)
        {
            case ItemName.Heal_Reanimator:
                game.reanimator += count;
                break;
            case ItemName.Resources_Gold:
                game.SaveGold(game.gold + QuestRewardManager.ScaleGoldReward(count));
                GameAnaliticsManager.gold_earned += count;
                break;
            case ItemName.Resources_XpBoosters:
                Store.AddXP(count);
                break;
            case ItemName.Resources_Cap:
                game.Cap += count;
                GameAnaliticsManager.cap_earned += count;
                break;
            case ItemName.Resources_Credit:
                game.Credit += count;
                GameAnaliticsManager.credit_earned += count;
                break;
            default:
                bool isWeapon = ItemManager.database.items[loot.ID].categoryName == "Weapons";
                StoreMailBox.NewMailItem((int)loot.ID, count, false, isWeapon ? loot.modificators : null);
                break;
        }
    }

    public override void Execute()
    {
        if (Catalogue.Find<LootLevelDependingSettings>(lootTable) is not { } tables) return;
        var premium = Catalogue.Find<LootLevelDependingSettings>(premiumLootTable);
        bool paysNothing = tables.Loot.Length == 0 || premium is { Loot.Length: 0 };
        sent.Value = paysNothing ? [] : Draw(tables);
        var offers = paysNothing || premium == null ? [] : DrawOffers(premium);
        extra.Value = [.. offers.Take(1)];
        money.Value = [.. offers.Skip(1).Take(1)];
        lastLoot.ForEach(Pay);
        StoreSaver.Current.Save();
    }

    /// <summary>Nobody buys a second sword like the one in his hand, so something else is drawn for gold, if there is anything.</summary>
    private static List<MailItemInfo> DrawOffers(LootLevelDependingSettings premium)
    {
        var offers = Draw(premium);
        for (int more = 0; more < MostDraws && offers is [var forGold, ..] && IsOwned(forGold.ID); more++) offers = Draw(premium);
        return offers;
    }

    private static bool IsOwned(uint item) => ItemManager.database.items[item].categoryName is "Weapons" or "Clothes"
        && (QuestItems.Count((int)item) > 0 || Array.Exists(InventoryManager.WornNow, worn => worn.ID == item));

    private static List<MailItemInfo> Draw(LootLevelDependingSettings tables) => tables.Current.GetLootID().ConvertAll(item =>
    {
        var info = new MailItemInfo(item.ID, item.currentStackSize, [.. item.InstalledWeaponModifications ?? []]);
        if (item.IsInstanceObject()) item.Object.Destroy();
        return info;
    });
}
