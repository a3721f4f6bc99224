/*
 * Chains three building quests through the ids passed as "after": the jammer names no predecessor,
 * the distiller names the jammer, and the generator names the distiller. Each Write calls Erect
 * for the start, the plan and the build step, then adds what is its own. The ids are repeated as
 * plain strings, so renaming one breaks the chain without a compile error.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>One of the three things to build against marauders. Its plan is taught when the quest begins.</summary>
internal abstract class Operation(string id) : QuestStory(id)
{
    protected void Erect(ItemName piece, string? after = null)
    {
        StartsByScript("Side", EventsReturnStolenController.LeastLevel, after);
        // The lookup is handed over as a function; a missing Found category makes it return null
        // instead of throwing.
        OnStart(new LearnBlueprintQuestAction(() => ItemManager.database.Crafting(BlueprintCategory.Found)?.Making((uint)piece)));
        Build("Build", piece);
    }
}

internal sealed class ItHums() : Operation("OperationSignalJammer")
{
    protected override void Write()
    {
        Lists(schedule => schedule.HasMarauders = true);
        Erect(Furniture_SignalJammer);
        OnStart(new CallQuestAction(_ => StoreMailBox.NewMailItem((int)Resources_RadioValve, 2, true))); // nothing else in the plan is rare
        Reward(experience: 600, gold: 5, (Resources_Credit, 250), (Resources_CopperBar, 3));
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
        Erect(Furniture_ElectricGenerator, after: "OperationDistiller");
        // Tests isJammerActive, not the amount of fuel fed in.
        Step("Fuel", new Objective.Feed(BlueprintCategory.Generator, Resources_Biofuels),
            new TestQuestCondition(_ => EventsReturnStolenController.isJammerActive));
        Reward(experience: 800, gold: 5, (Resources_Credit, 400), (Resources_Biofuels, 3));
    }
}
