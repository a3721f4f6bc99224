/*
 * Declares a quest that the calendar of sales starts with one of Kinds, and whose single step
 * lasts until enough errands are paid. Write hands the whole table to StartsWithSales and ties the
 * step to the counter by its name, ShareQuestManager.Counter.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>Announces the running sale, and counts the errands that unlock it.</summary>
internal sealed class JillsSale() : QuestStory(ShareQuestManager.shareQuest)
{
    /// <summary>
    /// Day is in seconds, 24 * 60 * 60, so the last sale's 2 * Day makes 172800. Often serves as a
    /// weight for items and for a whole sale.
    /// </summary>
    private const int Day = 86400, Often = 400;

    /// <summary>What each number does is fixed: see <see cref="TimedSale"/>.</summary>
    public static readonly ShareData[] Kinds =
    [
        new(1, Day, percent: 70),
        new(2, Day) { items = Stocked(Heal_Hyperstimulator, Heal_PainkillerSyringe) },
        new(3, Day) { items = Stocked(Weapons_Pistol, Weapons_Revolver, Weapons_MP5Machine, Weapons_PoliceShotgun) },
        new(4, Day, percent: 60) { items = Stocked(Weapons_Machete, Weapons_FireAxe, Weapons_Copperax) },
        new(5, Day, percent: 60) { items = Stocked(Heal_Bandages, Heal_FirstAidKit) },
        new(6, Day, percent: 60, weight: Often) { weapons = [WeaponSubtype.Pistol, WeaponSubtype.Revolver] },
        new(ShareManager.ScavengerSale, 2 * Day, weight: 500),
    ];

    protected override void Write()
    {
        StartsWithSales(Kinds, level: 10);
        // Listens for the payment message without an Id, where JillWantsOne adds its own.
        Definition.Counters.Add(new(ShareQuestManager.Counter, ShareManager.SHARE_TASK) { DrawsMax = true, Messages = [new(TraderUI.ErrandPaidMessage)] });

        In(SceneName.Adventurer);
        Step("Errands", new ErrandObjective(ErrandObjective.Stage.Board), new CounterQuestCondition(ShareQuestManager.Counter));
    }

    /// <summary>
    /// Gives all the items the same weight, 400. An item named twice makes ToDictionary throw, and
    /// the class then fails to initialise.
    /// </summary>
    private static Dictionary<uint, int> Stocked(params ItemName[] items) => items.ToDictionary(item => (uint)item, _ => Often);
}
