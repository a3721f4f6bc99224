/*
 * Lets chapters and lookups point at quests by a typed value. QuestDataHelper turns a value into
 * its name to search the journal and the database, so the name has to match the quest's id letter
 * for letter, odd spellings included.
 */
namespace Tavrel.Game.Quests;

/// <summary>The main quests. The name of a value is the id of its quest.</summary>
public enum QuestID
{
    /// <summary>
    /// Marks a missing first or last quest of a chapter. The type's default is 0, which is
    /// New_Main_CacheOfTheDeadSergeant, so None has to be set explicitly.
    /// </summary>
    None = -1,
    New_Main_CacheOfTheDeadSergeant, New_Main_08_FallPoint, New_Main_000_Start_Dialogue, Main_YourDefenseSecond, Main_CraftNewAxe,
    Main_OperationStakes, Main_adv_HuntTheHunters_I, Main_MeetJill, Main_RepairFence, Main_adv_HuntTheHunters_2, Main_adv_HuntTheHunters_3,
    /// <summary>
    /// Main_adv_HuntTheHunters_1 has the value 12 and isn't Main_adv_HuntTheHunters_I, which has 6.
    /// </summary>
    Main_adv_RedFlag_1, Main_adv_HuntTheHunters_1, BadSignal1Isle, Main_adv_HuntTheHunters_2_new, Main_DogRaid, Main_DesperateUfology,
    Main_adv_FollowInRicksWake, Main_adv_RadioSetUp, Main_adv_HuntTheHunters_3_new, Main_HuneTheHunters_4_new, Island_Alchemy_1,
    Main_adv_Island_Alchemy_2, Main_adv_Island_Alchemy_3, Main_MysteriousDisappearance, Main_LarsonAndOtherProblems_new,
    Main_LarsonObsessiveIdea, AndNeverthelessItExists, Main_SearchForRebelsAbandonedStation, Main_StationGuide, Main_SearchForProtectiveSuit,
    Main_RepairReactor, Main_adv_Island_Alchemy_4, Main_adv_Island_Alchemy_5, Main_RiftGuardian, Main_RevardForShepherd, Main_adv_Crossing,
    Main_adv_OperationSteelBrackets_v2, Main_RepairBridge, Main_ThirstForEternalLife, Main_SparePartsForOwen, Main_HelpForOwen,
    Main_adv_NewHope, Main_SalvationOfJaneLarson, Main_BigHorde, Main_adv_WhoObservesTheObservers, Main_adv_OffensiveReconnaissance,
    Main_adv_BreakingTheBlockade, Main_adv_SkeletonsInTheCloset, Main_adv_BreakingTheBlockade2, Main_adv_SkeletonsInTheCloset2,
    Main_adv_LunchTime2, Main_KeepYourEyesOpen, Main_ThePromiseShouldBeFulfilled, Main_Lost, Main_DangerousDelicacies, Main_CraftBonfire,
    Main_02_CraftWaterCollector, Main_04_CraftFishingNet, Main_05_CraftSewingTable, Optional_ATVRepair, Optional_ATVUpgrade,
    /// <summary>
    /// A new value put anywhere but at the end shifts the numbers of those after it.
    /// </summary>
    TonyPickaxeQuest_Prologue, TonyPickaxeQuest_Motorhead, OperationSignalJammer, OperationDistiller, OperationElectricGenerator,
}
