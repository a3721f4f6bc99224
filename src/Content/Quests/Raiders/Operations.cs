using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>One of the three things to build against marauders. Its plan is taught when the quest begins.</summary>
internal abstract class Operation(string id) : QuestStory(id)
{
    protected Step Erect(ItemName piece, string? after = null)
    {
        StartsByScript("Side", EventsReturnStolenController.LeastLevel, after);
        OnStart(new LearnBlueprintQuestAction(() => ItemManager.database.Crafting(BlueprintCategory.Found)?.Making((uint)piece)));
        return Build("Build", piece);
    }
}

/// <summary>What he has just built works at once, for a few hours. By then he can have a generator.</summary>
internal sealed class ItHums() : Operation("OperationSignalJammer")
{
    private const string BatteryKey = "JammerBattery";
    private const int HoursOfBattery = 4;

    /// <summary>Only the battery keeps the jammer humming. Fuel in a generator sets another time.</summary>
    private static bool IsOnBattery => PlayerPrefsExtend.GetDate(BatteryKey) is > 0 and var end && end == PlayerPrefsExtend.GetDate(CraftingLayout.GeneratorKey);

    /// <summary>The generator takes over, and wants fuel.</summary>
    public static void TakeBatteryOut()
    {
        if (IsOnBattery) PlayerPrefsExtend.SetDate(CraftingLayout.GeneratorKey, 0);
    }

    protected override void Write()
    {
        Lists(schedule => schedule.HasMarauders = true);
        Erect(Furniture_SignalJammer).OnDone(new CallQuestAction(static _ => PutBatteryIn()));
        OnStart(new CallQuestAction(_ => StoreMailBox.NewMailItem((int)Resources_RadioValve, 2, true))); // nothing else in the plan is rare
        Reward(experience: 600, gold: 5, (Resources_Credit, 250), (Resources_CopperBar, 3));
    }

    private static void PutBatteryIn()
    {
        if (EventsReturnStolenController.isJammerActive) return;
        long end = GameManager.CurrentDate + HoursOfBattery * 3600;
        PlayerPrefsExtend.SetDate(BatteryKey, end);
        PlayerPrefsExtend.SetDate(CraftingLayout.GeneratorKey, end);
    }
}

internal sealed class Spirits() : Operation("OperationDistiller")
{
    protected override void Write()
    {
        Erect(Furniture_Distiller, after: "OperationSignalJammer");
        Reward(experience: 600, gold: 5, (Resources_Credit, 250), (Resources_Biofuels, 3));
    }
}

internal sealed class LightAtHome() : Operation("OperationElectricGenerator")
{
    protected override void Write()
    {
        Erect(Furniture_ElectricGenerator, after: "OperationDistiller").OnDone(new CallQuestAction(static _ => ItHums.TakeBatteryOut()));
        Step("Fuel", new Objective.Feed(BlueprintCategory.Generator, Resources_Biofuels),
            new TestQuestCondition(_ => EventsReturnStolenController.isJammerActive));
        Reward(experience: 800, gold: 5, (Resources_Credit, 400), (Resources_Biofuels, 3));
    }
}
