using Kestrin.General;
using Kestrin.Holdfast;
using Tavrel.Game.Commerce;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Game.Items;

namespace Tavrel.Game.Quests;

/// <summary>Items, currencies and stats by the texts that quests name them with: a number or a name. What is unknown counts 0.</summary>
public static class HoldfastUtility
{
    /// <summary>The category of his health, level and needs in the table of stats.</summary>
    public const string HeroStats = "Hero";

    /// <param name="player">The name of his object; empty for the hero.</param>
    public static InventoryPlayer? GetInventoryPlayer(string player) => player.Length > 0
        ? World.FindAll<InventoryPlayer>().FindLast(found => found.Name == player)
        : PlayerManager.instance?.currentPlayer?.Object.Get<InventoryPlayer>() ?? World.Find<InventoryPlayer>();

    public static Stat? GetStat(string player, string statCategory, string statName) =>
        GetInventoryPlayer(player)?.stats.Get(statCategory, statName);

    public static InventoryItemBase? GetItemFromID(string text) => int.TryParse(text, out int index)
        ? ItemManager.database.items.ElementAtOrDefault(index)
        : Array.Find(ItemManager.database.items, item => item?.name == text);

    public static CurrencyDefinition? GetCurrencyFromID(string text) => Array.Find(ItemManager.database.currencies,
        currency => uint.TryParse(text, out uint id) ? currency.ID == id : currency.singleName == text || currency.pluralName == text);

    /// <summary>
    /// What the bag has no room for goes to the mailbox. Gear is for what comes now, so it waits beside him for room. All that is earned by a hero who has
    /// fallen together with his last enemy is mailed: he may wake without his bag.
    /// </summary>
    public static void AddItem(string name, float amount)
    {
        if (amount < 1 || GetItemFromID(name) is not { } definition) return;
        for (uint left = (uint)amount; left > 0;)
        {
            uint stack = Math.Min(left, Math.Max(1, definition.maxStackSize));
            bool hasRoom = InventoryManager.CanAddItem(new ItemAmountRow(definition, stack));
            var piece = ItemPieces.Of(definition, stack);
            if (!hasRoom && definition is EquippableInventoryItem && !Belongings.AreAtStake)
            {
                RequestedItemsKeeper.Return(piece);
                left -= stack;
                continue;
            }
            if (Belongings.AreAtStake || !(hasRoom ? InventoryManager.AddItem(piece) : InventoryManager.PutIntoPocket(piece)))
            {
                StoreMailBox.NewMailItem((int)definition.ID, (int)left, true);
                string term = Belongings.AreAtStake ? "MailedReward/Fallen" : "MailedReward/NoRoom";
                Status.Instance?.AddMessage(Translations.Fill(Translations.Format(term), ("item", definition.nameLocalize)));
                return;
            }
            left -= stack;
            PlayerMainCharacterController.Instance?.NewGear.Add([piece]);
        }
    }

    public static void RemoveItem(string name, float amount)
    {
        if (amount >= 1 && GetItemFromID(name) is { } definition) InventoryManager.RemoveItem(definition.ID, (uint)amount);
    }

    public static uint GetItemCount(string name) => GetItemFromID(name) is { } definition ? InventoryManager.GetItemCount(definition.ID) : 0;

    public static void AddCurrency(string name, float amount)
    {
        if (GetCurrencyFromID(name) is { } currency) InventoryManager.AddCurrency(currency.ID, amount);
    }

    public static void RemoveCurrency(string name, float amount)
    {
        if (GetCurrencyFromID(name) is { } currency) InventoryManager.RemoveCurrency(currency.ID, amount);
    }

    public static float GetCurrencyCount(string name) => GetCurrencyFromID(name) is { } currency ? InventoryManager.GetCurrencyCount(currency.ID) : 0;
}
