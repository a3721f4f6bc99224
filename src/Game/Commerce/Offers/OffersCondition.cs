/*
 * Decides whether an offer's condition holds, from quests, level, inventory and the stored
 * charges. Offer.CanBeShow calls Holds as its last check, and most rules there go through Use,
 * which spends the charge in the same step. Asking is therefore not free of effects. The visit
 * count is tested first, so no charge is spent before the second visit to the map.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Commerce;

/// <summary>The rule behind each condition of an offer.</summary>
public static partial class OffersCondition
{
    /// <summary>
    /// A new condition also needs its own case in Holds, or it falls to the default and never
    /// holds.
    /// </summary>
    public enum Condition
    {
        MillitaryBag, PackForBeginner, Revenge, Unbreakable, XP3Days, EnterTheRaiderPath, BunkerResearch, Unshackled, TacticsAndColdCalculation,
        KillTheShepherd, MaraudersCoordinates, SuperKit_50, XP3DAYBOOST_50, SecondChance_50, FortressSet_50, HeadhunterSet_50, Gold_50,
    }

    /// <summary>Uses up the condition's charge when it holds. Nothing holds before the second visit to the map.</summary>
    public static bool Holds(Condition condition) => CountEnterOnGlobalMap > 1 && condition switch
    {
        Condition.MillitaryBag => WasEnteredInKarstCave,
        Condition.PackForBeginner => GameManager.Instance!.LVL < 10,
        Condition.Revenge => Use(ChargeUseFirstReanimator == 1, () => ChargeUseFirstReanimator = 0)
            || Use(ChargeUseLastReanimator >= 1, () => ChargeUseLastReanimator--),
        Condition.Unbreakable => Use(ChargeUnbreakable > 0, () => ChargeUnbreakable--),
        Condition.XP3Days => Use(GameManager.Instance!.LVL >= 10 && WereHomesEnemiesKilled == 1, () => WereHomesEnemiesKilled = 2),
        Condition.EnterTheRaiderPath => Use(ChargeEnterTheRaiderPath > 0, () => ChargeEnterTheRaiderPath--),
        Condition.Unshackled => Use(ChargeUnshackled > 0, () => ChargeUnshackled--),
        Condition.TacticsAndColdCalculation => GetCountAdditionalSlots() == 10 && IsInventoryFull(),
        Condition.KillTheShepherd => IsQuest("Main_adv_Island_Alchemy_5", QuestState.Active) || IsQuest("Main_RiftGuardian", QuestState.Active),
        Condition.MaraudersCoordinates => Use(ChargeMaraudersCoordinates > 0, () => ChargeMaraudersCoordinates--),
        Condition.SuperKit_50 => WasLeftUnbought(Group.Repair),
        Condition.XP3DAYBOOST_50 => WasLeftUnbought(Group.SpeedUp),
        Condition.SecondChance_50 => WasLeftUnbought(Group.Meds),
        Condition.FortressSet_50 => WasLeftUnbought(Group.Building),
        Condition.HeadhunterSet_50 => WasLeftUnbought(Group.Equipment),
        Condition.Gold_50 => WasLeftUnbought(Group.Gold),
        _ => false,
    };

    /// <summary>
    /// No bag, or an item of another type, counts as 0.
    /// </summary>
    public static int GetCountAdditionalSlots() =>
        (int)((InventoryManager.GetCurrentEquippableItem(EquipmentName.Bag) as EquippableInventoryItem)?.extendBySlots ?? 0);

    public static bool IsInventoryFull() => InventoryManager.GetLootToCollections().All(collection => collection.GetEmptySlotsCount() == 0);

    /// <summary>
    /// Without a controller or a journal entry the state is null, which equals no QuestState, so
    /// the answer is false.
    /// </summary>
    private static bool IsQuest(string id, QuestState state) => MiniQuestsController.Instance?.GetQuestFromJournal(id)?.State == state;

    /// <summary>
    /// The stored name is cleared on a match, so one pack left unbought brings one offer.
    /// </summary>
    private static bool WasLeftUnbought(Group group) => Use(GetUnboughtPurchasers == $"{group}", () => GetUnboughtPurchasers = "");

    /// <summary>
    /// The caller works out isCharged before useUp runs, so the result tells the state before
    /// spending. For Revenge, a true first Use ends the "||", and the charge of the last reanimator
    /// is kept.
    /// </summary>
    private static bool Use(bool isCharged, Action useUp)
    {
        if (isCharged) useUp();
        return isCharged;
    }
}
